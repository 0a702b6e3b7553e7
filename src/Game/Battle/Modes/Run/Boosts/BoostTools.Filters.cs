/*
 * Answers two questions: whether a boost may be offered under a filter, and whether a character
 * falls under a boost's target. The first goes from the instance to each of its boosts and down to
 * BoostPassesFilter, where all criteria must hold together. For the second, the overloads for a
 * hypothesis and for an enemy entry find the CharacterDef and leave the decision to the overload
 * that takes one.
 */
using Proto;
using Proto.GameData.Boosts;
using static Game.Battle.CombatMaths;
using RecordTools = Game.Floor.BoostTools;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// Which boosts may be offered, and which characters they are for. An empty list and a bound of 0 ask for nothing.
public static partial class BoostTools
{
    /// <summary>
    /// With a null filter the boosts are still checked for validity. Of a pair both halves must
    /// pass.
    /// </summary>
    public static bool BoostInstanceIsValidAndPassesFilter(BoostInstance instance, BoostInstanceFilter? filter, RecordTools tool)
    {
        if (filter is { TypesAllowed.Count: > 0 } && !filter.TypesAllowed.Contains(tool.GetBoostInstanceType(instance))) return false;
        foreach (var boost in tool.GetBoostsForBoostInstance(instance))
            if (!BoostIsValidAndPassesFilter(boost, filter?.Filter, tool)) return false;
        return true;
    }

    /// <summary>
    /// A boost without a definition fails here even if there is no filter.
    /// </summary>
    public static bool BoostIsValidAndPassesFilter(Boost boost, BoostFilter? filter, RecordTools tool) =>
        GetBoostDefForBoost(boost) is { DebugExcludeFromUse: false } def && (filter is null || BoostPassesFilter(boost, def, filter, tool));

    /// <summary>
    /// A missing effect is matched as Invalid, and a missing target fails every Requires that asks
    /// for something. A duration of 0 meets any minimum but no maximum: with bounds 2 and 3 it is
    /// refused, with 2 and no maximum it passes.
    /// </summary>
    public static bool BoostPassesFilter(Boost boost, BoostDef boostDef, BoostFilter filter, RecordTools tool) =>
        Allows(filter.RaritiesAllowed, boostDef.Rarity) && Allows(filter.BiasesAllowed, boostDef.Bias)
        && Allows(filter.EffectsAllowed, boostDef.Effect?.Type ?? BoostEffect.Invalid)
        && Requires(filter.TargetElementsRequired, boostDef.Target?.ElementsAllowed) && Requires(filter.TargetRolesRequired, boostDef.Target?.RolesAllowed)
        && Requires(filter.TargetTraitsRequired, boostDef.Target?.TraitsAllowed) && Requires(filter.TargetRangesRequired, boostDef.Target?.RangesAllowed)
        && IsWithin(boostDef.Duration, filter.MinDuration, filter.MaxDuration)
        && IsWithin(boostDef.NumTimesCanBeApplied, filter.MinTimesCanBeApplied, filter.MaxTimesCanBeApplied)
        && PassesIds(boost.Header, filter) && PassesChains(boost, filter, tool);

    private static bool Allows<T>(IList<T> allowed, T value) => allowed.Count == 0 || allowed.Contains(value);
    /// <summary>
    /// One shared value is enough: required 1 and 2 against 2 and 3 passes, against null it fails.
    /// </summary>
    private static bool Requires<T>(IList<T> required, T[]? has) => required.Count == 0 || has is not null && has.Any(required.Contains);

    /// Of a boost, 0 means without end.
    private static bool IsWithin(int value, int min, int max) => (min <= 0 || value <= 0 || value >= min) && (max <= 0 || value > 0 && value <= max);

    private static bool PassesIds(Proto.Vantor.AssetHeader header, BoostFilter filter)
    {
        // A boost also answers to the id of its source. The test for 0 keeps boosts without a
        // source from matching a 0 in the list. An id that is both allowed and forbidden is
        // refused.
        bool IsIn(IList<ulong> ids) => ids.Contains(header.Id) || header.SourceId != 0 && ids.Contains(header.SourceId);
        return (filter.BoostIdsAllowed.Count == 0 || IsIn(filter.BoostIdsAllowed)) && !IsIn(filter.BoostIdsForbidden);
    }

    private static bool PassesChains(Boost boost, BoostFilter filter, RecordTools tool)
    {
        if (filter.BoostChainIdsAllowed.Count == 0 && filter.BoostChainIdsForbidden.Count == 0) return true;
        // A boost outside any chain can't meet a list of allowed chains, but forbidden chains
        // don't concern it.
        if (!tool.GetChainForBoost(boost, out var chain, out _)) return filter.BoostChainIdsAllowed.Count == 0;
        return Allows(filter.BoostChainIdsAllowed, chain.Header.Id) && !filter.BoostChainIdsForbidden.Contains(chain.Header.Id);
    }

    public static bool CharacterPassesBoostTargetFilter(CharacterHypothesis character, BoostTargetDef? boostTarget, TeamId playerTeam, LevelGo level) =>
        character.GetCharacterDef() is { } def && CharacterPassesBoostTargetFilter(def, character.GetTeam(), boostTarget, playerTeam, level);

    /// <summary>
    /// An entry that resolves to type 0 or to no definition is nobody's target.
    /// </summary>
    public static bool CharacterPassesBoostTargetFilter(EnemyLayout.Types.Entry enemy, EnemyTypeResolver resolver, TeamId team, BoostTargetDef? boostTarget,
        TeamId playerTeam, LevelGo level) =>
        resolver.Resolve(enemy) is var type && type != 0 && NewCharacterAssets.Instance?.GetCharacterDef(type, "") is { } def
        && CharacterPassesBoostTargetFilter(def, team, boostTarget, playerTeam, level);

    public static bool CharacterPassesBoostTargetFilter(CharacterDef characterDef, TeamId team, BoostTargetDef? boostTarget, TeamId playerTeam, LevelGo level)
    {
        // The target's team is relative to the player's, and the game mode turns it into a mask of
        // actual teams. Without a target nobody is reached.
        if (boostTarget is null || !IsTeamInMask(team, level.GameMode.GetTeamMaskFromFilter(playerTeam, boostTarget.Team))) return false;
        var type = NewCharacterAssets.CharacterTypeIdConverter(characterDef.CharTypeId);
        // Element and role are known only for types with a hero definition; for others these two
        // conditions are passed over.
        if (World.GetHeroDef(type) is { } hero && !(Suits(boostTarget.ElementsAllowed, hero.ElementalType) && Suits(boostTarget.RolesAllowed, hero.RoleType)))
            return false;
        // One fitting trait is enough, and the traits come from the character's own definition.
        return (boostTarget.TraitsAllowed is not { Length: > 0 } traits || traits.Any(characterDef.Traits.Contains))
            && Suits(boostTarget.CharactersAllowed, type)
            && (boostTarget.RangesAllowed is not { Length: > 0 } ranges || ranges.Contains(characterDef.CalculateAttackRangeType(null)));
    }

    private static bool Suits<T>(T[]? allowed, T value) => allowed is not { Length: > 0 } || allowed.Contains(value);
}
