/*
 * Finds a spell's aim from a list of AimAssistDef rules. DoSpellAimAssist fills in the catch area
 * and rules that the caller left out, ResolveSpellAimAssistInternal tries the rules in order until
 * one gives a valid aim, and ResolveSpellAimAssistSingle carries one out, either by sorting for
 * the best target or through AimAtCrowd. Work goes on in the shared lists reusableTargetList and
 * ReusableClusterResults, which are emptied after use, while the predicted targets are put in new
 * lists because they leave with the result.
 */
using static Game.Battle.CombatMaths;
using static Game.Battle.AimAssistDef;

namespace Game.Battle;

/// Chooses where a player's spell is cast when no finger does.
public static partial class Targeting
{
    /// <summary>
    /// These arrays are handed out as they are and shared by all spells, so a caller that changed
    /// one would change it for the others. Prioritize has an effect for BestSingleTarget; a crowd
    /// is chosen without reading it.
    /// </summary>
    private static readonly AimAssistDef[]
        SingleTargetDamageSpellAim = Rule(TargetSelectionType.BestSingleTarget, SortingType.HighestMaxHealth),
        MultiTargetDamageSpellAim = Rule(TargetSelectionType.MaximizeTargetCount, SortingType.None),
        SingleTargetHealSpellAim = Rule(TargetSelectionType.BestSingleTarget, SortingType.MostHealthLostAbs),
        MultiTargetHealSpellAim = Rule(TargetSelectionType.MaximizeTargetCount, SortingType.MostHealthLostAbs),
        SingleTargetDamageSpellAimWithoutBuildings = Rule(TargetSelectionType.BestSingleTarget, SortingType.HighestMaxHealth, false),
        MultiTargetDamageSpellAimWithoutBuildings = Rule(TargetSelectionType.MaximizeTargetCount, SortingType.None, false),
        SingleTargetHealSpellAimWithoutBuildings = Rule(TargetSelectionType.BestSingleTarget, SortingType.MostHealthLostAbs, false);

    private static AimAssistDef[] Rule(TargetSelectionType selection, SortingType prioritize, bool buildings = true) =>
        [new AimAssistDef { Selection = selection, Prioritize = prioritize, CanAimAtBuildings = buildings }];

    public static AimAssistDef[] GetSpellAimAssists(SpellDef spell, CatchArea catchArea)
    {
        // An empty list counts as no list, here as well as in DoSpellAimAssist.
        if (spell.AimAssist is { Length: > 0 } authored) return authored;
        // DoSpellAimAssist relies on this: it passes no area even when it has an override, so the
        // default rules follow from the spell's own area.
        if (catchArea.IsNone()) catchArea = GetCatchAreaForSpell(spell, null);
        // A circle with a target cap of 1 is single as well, since covering more characters would
        // gain nothing.
        bool single = spell.TargetCap == 1 || catchArea.AreaShape == CatchArea.Shape.AimTarget;
        // Healing several uses the same rule whether or not buildings can be targeted. Team
        // filters other than these two throw, so such spells need authored rules.
        return (spell.TeamFilter, single, spell.CanTargetBuildings) switch
        {
            (TargetTeam.OpponentTeam, true, true) => SingleTargetDamageSpellAim,
            (TargetTeam.OpponentTeam, true, false) => SingleTargetDamageSpellAimWithoutBuildings,
            (TargetTeam.OpponentTeam, false, true) => MultiTargetDamageSpellAim,
            (TargetTeam.OpponentTeam, false, false) => MultiTargetDamageSpellAimWithoutBuildings,
            (TargetTeam.SameTeam, true, true) => SingleTargetHealSpellAim,
            (TargetTeam.SameTeam, true, false) => SingleTargetHealSpellAimWithoutBuildings,
            (TargetTeam.SameTeam, false, _) => MultiTargetHealSpellAim,
            _ => throw new NotImplementedException($"Spell {spell.Id} needs aim assists of its own: there are none for {spell.TeamFilter}."),
        };
    }

    /// What is none or empty comes from the spell.
    public static void DoSpellAimAssist(
        SpellDef spell, CatchArea catchAreaOverride, AimAssistDef[]? aimAssistOverrides, Query validTargets, PlayerGo player, float lookAheadTime,
        out SpellAimResultWrapper results) =>
        ResolveSpellAimAssistInternal(
            spell, 0, catchAreaOverride.IsNone() ? GetCatchAreaForSpell(spell, null) : catchAreaOverride,
            aimAssistOverrides is { Length: > 0 } ? aimAssistOverrides : GetSpellAimAssists(spell, CatchArea.None), player, validTargets, lookAheadTime,
            out results);

    public static void ResolveSpellAimAssistInternal(
        SpellDef spell, int sourceAltitude, in CatchArea catchArea, AimAssistDef[] aimAssists, PlayerGo player, Query validTargets, float lookAheadTime,
        out SpellAimResultWrapper results)
    {
        foreach (var rule in aimAssists)
        {
            ResolveSpellAimAssistSingle(spell, sourceAltitude, catchArea, rule, player, validTargets, lookAheadTime, out results);
            // The order of the rules is their rank: the first valid aim ends the search, even if a
            // later rule would find a better one.
            if (results.IsValid && results.AimResult.IsValid()) return;
        }
        // Reached when all rules have failed or there are none.
        results = SpellAimResultWrapper.Invalid;
    }

    public static void ResolveSpellAimAssistSingle(
        SpellDef spell, int sourceAltitude, in CatchArea catchArea, AimAssistDef aimAssist, PlayerGo player, Query validTargets, float lookAheadTime,
        out SpellAimResultWrapper results)
    {
        results = SpellAimResultWrapper.Invalid;
        // Narrowed on a clone, because the same query is used again for the next rule.
        var candidates = validTargets.Clone().OnTeam(player.LevelScene.GameMode.GetTeamMaskFromFilter(GetSpellTeamFromPlayer(player.Team), spell.TeamFilter));
        switch (aimAssist.Selection)
        {
            case TargetSelectionType.BestSingleTarget:
                // There is no source character, so null is passed and a rule that sorts by
                // distance would measure from the world's origin. Priorities are on and come
                // before what the rule sorts by.
                SortAndFilter(
                    candidates.Iterate(), GetTargetingFilter<ResolveSpellAimAssistSingleFilter>().SetData(spell, sourceAltitude, aimAssist, player), null,
                    aimAssist.Prioritize, true, 1, ref reusableTargetList);
                // The predicted targets get a list of their own, as the shared one is cleared
                // right after.
                if (reusableTargetList is [var target, ..])
                    results = new SpellAimResultWrapper { IsValid = true, AimResult = AimResult.Create(target, CatchArea.None), PredictedTargets = [target] };
                reusableTargetList.Clear();
                break;
            case TargetSelectionType.MaximizeTargetCount:
                AimAtCrowd(spell, catchArea, player, candidates, lookAheadTime, ref results);
                break;
            case TargetSelectionType.MiddleOfSquad or TargetSelectionType.FrontOfSquad or TargetSelectionType.BackOfSquad or TargetSelectionType.RandomInSquad:
                // These throw instead of failing quietly, so later rules in the list are not
                // tried.
                throw new NotImplementedException($"Spells can't be aimed by {aimAssist.Selection}.");
            default: throw new ArgumentOutOfRangeException(nameof(aimAssist.Selection), aimAssist.Selection, null);
        }
    }

    private static void AimAtCrowd(SpellDef spell, in CatchArea catchArea, PlayerGo player, Query candidates, float lookAheadTime,
        ref SpellAimResultWrapper results)
    {
        // The size of the groups to look for. A line takes half its shorter side, the largest
        // circle that fits into it: 200 wide and 600 long gives 100. Shapes without a radius here
        // throw, so a rule for crowds needs a circle or a line.
        float radius = catchArea.AreaShape switch
        {
            CatchArea.Shape.Circle => catchArea.CircleRadius,
            CatchArea.Shape.Line => MathF.Min(catchArea.LineWidth, catchArea.LineLength) / 2,
            CatchArea.Shape.Cone or CatchArea.Shape.Path or CatchArea.Shape.MultiplePaths =>
                throw new NotImplementedException($"Spells with the catch area {catchArea.AreaShape} can't be aimed at a crowd."),
            _ => throw new ArgumentOutOfRangeException(nameof(catchArea), catchArea.AreaShape, null),
        };
        PerformSimpleClusterAnalysis(radius, candidates, null, ref ReusableClusterResults);
        SortClusters(ReusableClusterResults);
        // Takes the first cluster whose final position is allowed, so the order from SortClusters
        // decides which is preferred.
        foreach (var cluster in ReusableClusterResults)
        {
            var aim = AimResult.Create(cluster.center, Vector3.Zero, 0, CatchArea.None);
            List<CharacterGo> predicted = [];
            // Collected with the aim still on the cluster's centre. The shifts below move the aim
            // but leave this list as it is.
            GetCharactersInCatchArea(player.LevelScene, aim, catchArea, true, candidates).AddTo(predicted);

            var position = cluster.center;
            // Moves the aim back by half the length, against the team's direction along Y, so that
            // a line running forward from there has the cluster at its middle. With a length of
            // 600 and a direction of positive Y, a centre at 1000 becomes 700.
            if (catchArea.AreaShape == CatchArea.Shape.Line)
                position.Y += (player.LevelScene.GameMode.GetMirrorWorldTeamDirectionVector(player.Team).Y < 0 ? 1 : -1) * catchArea.LineLength / 2;
            // Leads the group by its average movement; a time of 0 or less means no lead.
            if (lookAheadTime > 0) position += MeanMovement(predicted, lookAheadTime);
            // Tests the shifted position, not the centre. If no cluster passes, the result stays
            // invalid and the caller goes on to its next rule.
            if (!DoesPositionFulfilSpellBinaryAimFilter(position, spell, player)) continue;

            results = new SpellAimResultWrapper { IsValid = true, AimResult = aim.CopyWithPosition(position), PredictedTargets = predicted };
            break;
        }
        ReusableClusterResults.Clear();
    }

    private static Vector2 MeanMovement(List<CharacterGo> characters, float seconds)
    {
        var sum = Vector2.Zero;
        // Adds up how far they are expected to move, not where they will be: movements of (2, 0)
        // and (0, 4) average to (1, 2).
        foreach (var character in characters) sum += character.GetEstimatedFuturePosition(seconds) - character.Position;
        // Nobody in the list means no movement, and no division by zero.
        return characters.Count > 0 ? sum / characters.Count : sum;
    }
}
