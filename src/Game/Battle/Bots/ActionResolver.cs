/*
 * Turns a source into a concrete action by trying target filters from the hierarchy, first to
 * last, and then all targets without a filter. ResolveToBotAction checks readiness and branches by
 * action type. A spell attempt aims, scores, and lets the custom rules change the outcome, after
 * which the historical scoring may still turn it down. A hero's special ability skips scoring and
 * takes the first filter that yields an aim. ChooseBestBotAction works later, on results collected
 * by the caller.
 */
using Proto.Config;
using Filter = Proto.Config.BotGameplayPersonality.Types.BotAimFilter;
using Result = Proto.Config.BotGameplayPersonality.Types.HistoricalScoringResult;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// Aims one thing that a bot could use, and says what good it would do.
public sealed partial class ActionResolver : ActionPickerModuleBase
{
    private const float SpellLookAheadBaseTime = 2, SpellLookAheadMaxTime = 3;      // seconds
    /// <summary>
    /// Compared with &gt;=, so acceptance depends on the numeric order of the enum's values.
    /// </summary>
    private const Result MinAcceptableScoringResult = Result.Average;
    /// <summary>
    /// Stands for the attempt without a filter, so that its history does not mix with that of level
    /// 0.
    /// </summary>
    private const int NoHierarchyLevel = -1;

    private readonly float _spellScoreMultiplierPerHierarchyLevel;
    private readonly ActionScorer _actionScorer;
    private readonly ActionAimAssistOverrides _actionAimAssists;
    private readonly ActionHistoricalScoring _historicalScoring;
    private readonly ActionPickerModuleBase[] _subModules;

    public ActionResolver(string id, BotGameplayPersonality personality, BotCalibration calibration) : base(id)
    {
        // A negative value in the personality means "use the calibration". 0 is a real choice: it
        // makes spells take the first acceptable level.
        _spellScoreMultiplierPerHierarchyLevel = personality.SpellScoreMultiplierPerHierarchyLevel >= 0
            ? personality.SpellScoreMultiplierPerHierarchyLevel : calibration.SpellScoreMultiplierPerHierarchyLevel;
        _actionScorer = new ActionScorer("action_scorer", personality, calibration);
        _actionAimAssists = new ActionAimAssistOverrides("action_aim_assists", personality);
        _historicalScoring = new ActionHistoricalScoring(calibration);
        // GetSubModules hands these out, so whoever walks the module tree reaches them too; a part
        // left out here would miss its Tick, and the historical memory would not fade.
        _subModules = [_actionScorer, _actionAimAssists, _historicalScoring];
    }

    public override IReadOnlyList<ActionPickerModuleBase> GetSubModules() => _subModules;

    /// What one cast or one special ability is aimed with.
    private readonly record struct Context(ActionSource Source, ActionTargetHierarchy Hierarchy, Rect VisibleRect, PlayerGo Player,
        ActionCustomRules CustomRules);

    public BotAction ResolveToBotAction(ActionSource source, ActionTargetHierarchy targetHierarchy, Rect visibleRect, PlayerGo player,
        ActionCustomRules customRules, out ActionScore score)
    {
        score = ActionScore.Zero;
        return source.IsReadyToUse(player) ? Resolve(new Context(source, targetHierarchy, visibleRect, player, customRules), out score) : BotAction.None;
    }

    /// <summary>
    /// Starts from 0 with a strict comparison, so a total of 0 or less is never chosen and the
    /// earlier source wins a tie. Readiness is asked again because the scores may be older than
    /// this call.
    /// </summary>
    public BotAction ChooseBestBotAction(ActionScoreResults scores, PlayerGo player)
    {
        var (best, bestTotal) = (BotAction.None, 0f);
        foreach (var source in scores.GetSources())
        {
            var (score, action) = scores.GetScore(source);
            if (score.TotalScore > bestTotal && source.IsReadyToUse(player)) (best, bestTotal) = (action, score.TotalScore);
        }
        return best;
    }

    private BotAction Resolve(in Context context, out ActionScore score)
    {
        score = ActionScore.Zero;
        return context.Source.ActionType switch
        {
            BotAction.ActionType.HeroSpecialAbility => ResolveHeroSpecialInternal(context, out score),
            BotAction.ActionType.CastSpell => ResolveSpellInternal(context, out score),
            _ => BotAction.None,
        };
    }

    private static Query FindTargets(in Context context) =>
        context.Player.LevelScene.Registry.QueryAllCharacters(true).Living().NotProtected().NotUntargetable()
            .AddSpatialFilter(new RectFilter(context.VisibleRect)).Bake().Protect();

    /// <summary>
    /// The clone matters: the same base query serves each level and the fallback, so narrowing it
    /// in place would starve the later attempts. The context comes by value because a lambda cannot
    /// capture an `in` parameter.
    /// </summary>
    private static Query Narrow(Query targets, Context context, Filter filter, TeamId referenceTeam) =>
        targets.Clone().Satisfies(character => context.Hierarchy.CharacterPassesBotAimFilter(character, filter, context.Player, referenceTeam)).Bake()
            .Protect();

    private BotAction ResolveSpellInternal(in Context context, out ActionScore bestScore)
    {
        var referenceTeam = CombatMaths.GetSpellTeamFromPlayer(context.Player.Team);
        var targets = FindTargets(context);
        var hierarchy = context.Hierarchy.SpellHierarchy;
        float perLevel = _spellScoreMultiplierPerHierarchyLevel;
        var best = BotAction.None;
        (bestScore, int bestLevel) = (ActionScore.Zero, 0);
        for (int level = 0; level < hierarchy.Count; level++)
        {
            // A level takes part only by chance, so the same situation need not lead to the same
            // choice twice.
            if (Dice.Value > hierarchy[level].ProbabilityApplied) continue;
            var action = ResolveSpellForSubQuery(context, Narrow(targets, context, hierarchy[level], referenceTeam), level, out var score);
            if (!ShouldAcceptActionResolution(context.Source, action, score, level)) continue;
            // Without a multiplier levels are not weighed against each other: the order of the
            // hierarchy decides, and the first accepted action ends the search.
            if (perLevel <= 0)
            {
                bestScore = score;
                return action;
            }
            // The factor counts the levels between this one and the best so far. With 0.8 a level,
            // a best of 10 at level 0 and 15 at level 2, 0.64 * 15 = 9.6 loses; 16 would give
            // 10.24 and win.
            if (IsBetter(best, bestScore, score, MathF.Pow(perLevel, level - bestLevel))) (best, bestScore, bestLevel) = (action, score, level);
        }
        // Reached also without a multiplier if no level gave an acceptable action; then `best` is
        // still none and the fallback needs only to be accepted.
        var fallback = ResolveSpellForSubQuery(context, targets, NoHierarchyLevel, out var fallbackScore);
        if (ShouldAcceptActionResolution(context.Source, fallback, fallbackScore, NoHierarchyLevel)
            && IsBetter(best, bestScore, fallbackScore, MathF.Pow(perLevel, hierarchy.Count)))
            (best, bestScore) = (fallback, fallbackScore);
        return best;
    }

    /// <summary>
    /// With no action yet, or a best that is worth nothing, the newcomer wins whatever the factor
    /// is.
    /// </summary>
    private static bool IsBetter(in BotAction best, in ActionScore bestScore, in ActionScore score, float factor) =>
        best.IsNone || bestScore.TotalScore <= 0 || factor * score.TotalScore > bestScore.TotalScore;

    private BotAction ResolveHeroSpecialInternal(in Context context, out ActionScore score)
    {
        var targets = FindTargets(context);
        var hierarchy = context.Hierarchy.HeroSpecialHierarchy;
        for (int level = 0; level < hierarchy.Count; level++)
        {
            if (Dice.Value > hierarchy[level].ProbabilityApplied) continue;
            var action = ResolveHeroSpecialForSubQuery(context, Narrow(targets, context, hierarchy[level], context.Player.Team), out score);
            // Any aimed action is enough here, as specials get no score from the scorer. Each
            // attempt writes `score` anew, so nothing of a failed level remains.
            if (!action.IsNone) return action;
        }
        return ResolveHeroSpecialForSubQuery(context, targets, out score);
    }

    private bool ShouldAcceptActionResolution(ActionSource source, in BotAction action, in ActionScore score, int level)
    {
        if (action.IsNone) return false;
        if (action.Action != BotAction.ActionType.CastSpell) return true;
        // The total must be positive, and history must have no verdict or one of at least Average.
        // The scorer has already recorded this attempt, so a first score is measured against
        // itself and not against an empty memory.
        return score.TotalScore > 0 && _historicalScoring.GetScoringResult(source, level, score) is Result.Invalid or >= MinAcceptableScoringResult;
    }

    private BotAction ResolveSpellForSubQuery(in Context context, Query targets, int level, out ActionScore score)
    {
        score = ActionScore.Zero;
        var (spell, player) = (context.Source.Spell!, context.Player);
        float lookAhead = SpellLookAheadBaseTime;
        // Periodic spells look further ahead, by half the span from first to last trigger. Phase
        // 0.5 with 3 triggers gives 2 + 0.5 * 2 * 0.5 = 2.5 seconds; phase 1 with 5 triggers would
        // give 4 and is cut to 3.
        if (spell.Def.Periodic is { } periodic) lookAhead = MathF.Min(SpellLookAheadMaxTime, lookAhead + periodic.Phase * (periodic.Triggers - 1) * 0.5f);
        Targeting.DoSpellAimAssist(spell.Def, CatchArea.None, _actionAimAssists.GetSpellAimAssist(spell.Def), targets, player, lookAhead, out var aimed);
        // Without a valid aim nothing is scored, so history learns nothing from the attempt
        // either.
        if (!aimed.IsValid || !aimed.AimResult.IsValid()) return BotAction.None;

        var action = BotAction.Spell(player.FindSpellChoice(spell), aimed.AimResult.Position, aimed.AimResult.Character);
        // History receives the score as it is here, before the custom rules change it in the last
        // step.
        score = _actionScorer.CalculateActionScore(action, context.Source, player, context.CustomRules, _historicalScoring, aimed.PredictedTargets, level);
        return ModifyActionResolution(context, action, ref score);
    }

    private BotAction ResolveHeroSpecialForSubQuery(in Context context, Query targets, out ActionScore score)
    {
        score = ActionScore.Zero;
        var hero = context.Source.Hero!;
        if (hero.SpecialAbility is not { } ability) return BotAction.None;
        var aim = AimResult.NoneResults;
        Targeting.DoAimAssist(hero, _actionAimAssists.GetHeroAimAssist(hero), ability.AimFilters ?? AimFilterDef.Default,
            hero.GetModifiedAbilityCatchAreaForAiming(ability, true), 0, ref aim, null, targets, true);
        return ModifyActionResolution(context, BotAction.HeroSpecialAbility(hero, aim), ref score);
    }

    private static BotAction ModifyActionResolution(in Context context, BotAction action, ref ActionScore score)
    {
        // No rule is asked about a missing action, so rules can change an aim but not conjure one
        // up where aiming failed.
        if (action.IsNone) return action;
        foreach (var rule in context.CustomRules.GetRulesUsedThisCycle())
            rule.ModifyActionResolution(context.Source, context.Player, context.VisibleRect, ref action, ref score);
        return action;
    }
}
