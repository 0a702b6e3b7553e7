/*
 * Turns a list of aim rules into one aim. The DoAimAssist overloads lead to
 * ResolveAimAssistInternal, which tries the rules in order through ResolveAimAssistSingle and
 * stops at the first valid result. Each rule picks a character, a place or a squad position and
 * leaves the result empty when it finds nothing. Aims at a character or the ground are built by
 * CreateAimResultWithAimFilterModifiers, which can still reject them. _candidates and
 * _matchesCache are shared working lists, so a validity callback must not start a search of its
 * own.
 */
using static Game.Battle.AimAssistDef;
using static Game.Battle.SizeComponent;

namespace Game.Battle;

/// Aims an ability without the player's help: the first rule that finds something decides.
public static partial class Targeting
{
    /// <summary>
    /// Reads rules, filter and catch area from the ability, with the area as the source's modifiers
    /// leave it.
    /// </summary>
    public static void DoAimAssist(
        CharacterGo source, AbilityDef abilityDef, float targetDetectRangeOrZero, ref AimResult result, bool isSpecialAbility,
        TargetValidityFn? validityFn = null, Query? validTargets = null, bool useManualAimRange = false) =>
        ResolveAimAssistInternal(
            source, abilityDef.AimAssist, abilityDef.AimFilters ?? AimFilterDef.Default,
            source.GetModifiedAbilityCatchAreaForAiming(abilityDef, isSpecialAbility),
            targetDetectRangeOrZero, ref result, validityFn, validTargets, useManualAimRange);

    public static void DoAimAssist(
        CharacterGo source, AimAssistDef[]? targetingOverride, AimFilterDef aimFilter, in CatchArea catchArea, float targetDetectRangeOrZero,
        ref AimResult result, TargetValidityFn? validityFn = null, Query? validTargets = null, bool useManualAimRange = false) =>
        ResolveAimAssistInternal(source, targetingOverride, aimFilter, catchArea, targetDetectRangeOrZero, ref result, validityFn, validTargets,
            useManualAimRange);

    /// <summary>
    /// The order of the list is the order of preference. A null or empty list gives no aim.
    /// </summary>
    public static void ResolveAimAssistInternal(
        CharacterGo source, AimAssistDef[]? aimAssistList, AimFilterDef aimFilter, in CatchArea catchArea, float targetDetectRangeOrZero, ref AimResult result,
        TargetValidityFn? validityFn = null, Query? validTargets = null, bool useManualAimRange = false)
    {
        foreach (var rule in aimAssistList ?? [])
        {
            ResolveAimAssistSingle(source, catchArea, rule, aimFilter, targetDetectRangeOrZero, ref result, validityFn, validTargets, useManualAimRange);
            if (result.IsValid()) return;
        }
        // Whatever the last failed rule left behind is wiped, so callers get a plain empty result.
        result = AimResult.NoneResults;
    }

    public static void ResolveAimAssistSingle(
        CharacterGo source, in CatchArea catchArea, AimAssistDef aimConstraints, AimFilterDef aimFilter, float targetDetectRangeOrZero, ref AimResult result,
        TargetValidityFn? validityFn = null, Query? validTargets = null, bool useManualAimRange = false)
    {
        // The helpers below write to the result only when they have something, so it must start
        // empty or an aim passed in by the caller would survive.
        result = AimResult.NoneResults;
        switch (aimConstraints.Selection)
        {
            case TargetSelectionType.None: break;
            case TargetSelectionType.CurrentTarget:
                AimAtCurrentTarget(source, catchArea, aimConstraints, aimFilter, targetDetectRangeOrZero, ref result, validityFn, validTargets,
                    useManualAimRange);
                break;
            case TargetSelectionType.BestSingleTarget:
                AimAtBestTarget(source, catchArea, aimConstraints, aimFilter, targetDetectRangeOrZero, ref result, validityFn, validTargets);
                break;
            // validityFn takes no part in this selection; the search for the most targets gets
            // validTargets alone.
            case TargetSelectionType.MaximizeTargetCount:
                AimAtMostTargets(source, catchArea, aimConstraints, aimFilter, targetDetectRangeOrZero, ref result, validTargets, useManualAimRange);
                if (catchArea.AreaShape is CatchArea.Shape.None or CatchArea.Shape.Cone or CatchArea.Shape.Path) return;
                break;
            case TargetSelectionType.Self:
                // The source has to pass the same filters as any other target, and the callback
                // too, but validTargets is not asked.
                if (CanAimAt(source, source, aimFilter, aimConstraints) && (validityFn?.Invoke(source) ?? true))
                    CreateAimResultWithAimFilterModifiers(source, aimFilter, catchArea, source, false, out result);
                break;
            case TargetSelectionType.InFrontOfMyself:
                AimAtGround(source, catchArea, aimFilter, source.GetPointOnRimInFront(0), ref result);
                break;
            case TargetSelectionType.GroundBelowMyFeet:
                AimAtGround(source, catchArea, aimFilter, source.Position, ref result);
                break;
            // Squad positions return at once and so pass by the warning below.
            case TargetSelectionType.MiddleOfSquad or TargetSelectionType.FrontOfSquad or TargetSelectionType.BackOfSquad:
                AimAtSquad(source, catchArea, aimConstraints.Selection, aimFilter, targetDetectRangeOrZero, ref result);
                return;
            case TargetSelectionType.RandomInSquad:
                AimAtRandomMember(source, catchArea, aimFilter, targetDetectRangeOrZero, ref result, validityFn);
                break;
            default: throw new ArgumentOutOfRangeException(nameof(aimConstraints.Selection), aimConstraints.Selection, null);
        }
        // This only reports a mismatch between ability and rule; the aim itself is kept.
        if (aimFilter.TargetRestrictions == AimFilterDef.AimTargetRestrictions.MustHaveTarget && result.IsValid() && result.Character is null)
            Log.Combat?.Warning($"Character {source.TypeId} has an ability which specifies that it requires a target, but has Aim Assist Selection '{aimConstraints.Selection}'");
    }

    /// <summary>
    /// Checks neither filters nor reach beforehand; the caller has already chosen. The aim can
    /// still come out invalid if the filter's modifiers reject it.
    /// </summary>
    public static void GetAimForSpecificTarget(CharacterGo source, AimFilterDef aimFilters, in CatchArea catchArea, CharacterGo target, ref AimResult aim) =>
        CreateAimResultWithAimFilterModifiers(source, aimFilters, catchArea, target, false, out aim);

    /// <summary>
    /// Both must agree: the ability's filter and the single aim assist rule.
    /// </summary>
    private static bool CanAimAt(CharacterGo source, CharacterGo target, AimFilterDef aimFilter, AimAssistDef rule) =>
        DoesTargetFulfilBinaryAimFilter(source, target, aimFilter) && DoesTargetFulfilBinaryAimAssist(source, AltitudeOf(source), target, rule);

    private static void AimAtCurrentTarget(
        CharacterGo source, in CatchArea catchArea, AimAssistDef rule, AimFilterDef aimFilter, float detectRange, ref AimResult result,
        TargetValidityFn? validityFn, Query? validTargets, bool useManualAimRange)
    {
        if (source.CurrentTarget is not { } target || !target.Exists() || !CanAimAt(source, target, aimFilter, rule)) return;
        // A missing callback or query accepts everybody.
        if (!(validityFn?.Invoke(target) ?? true) || !(validTargets?.Contains(target) ?? true)) return;
        // The larger of two limits applies: the detection range, or the automatic aim range plus
        // the size of the area. With a detection range of 0, an aim range of 50 and an area of 10,
        // the limit is 60. EnteringSlack scales the distance before it is compared.
        if (rule.ApplyRangeCheckToCurrentTarget &&
            DistanceBetween(source, target) * EnteringSlack > MathF.Max(detectRange, aimFilter.GetAutoAimRange(useManualAimRange) + catchArea.GetMaxSize()))
            return;
        if (IsInReach(source, aimFilter, catchArea, target)) CreateAimResultWithAimFilterModifiers(source, aimFilter, catchArea, target, false, out result);
    }

    /// <summary>
    /// Sorts the candidates by the rule's priorities and takes the first one that gives a valid
    /// aim, so a better target that can't be aimed at makes way for the next.
    /// </summary>
    private static void AimAtBestTarget(
        CharacterGo source, in CatchArea catchArea, AimAssistDef rule, AimFilterDef aimFilter, float detectRange, ref AimResult result,
        TargetValidityFn? validityFn, Query? validTargets)
    {
        GatherCandidates(source, detectRange);
        var matches = _matchesCache;
        SortAndFilter(_candidates, GetTargetingFilter<BestSingleTargetFilter>().SetData(AltitudeOf(source), aimFilter, rule), source, rule.Prioritize, true, -1,
            ref matches);
        // The sorted matches are a list of their own, so the candidates can go before the loop.
        _candidates.Clear();

        foreach (var target in matches)
        {
            // Filters that need the caller or the catch area are applied here, after sorting, and
            // only until a target is accepted.
            if (!(validityFn?.Invoke(target) ?? true) || !(validTargets?.Contains(target) ?? true) || !IsInReach(source, aimFilter, catchArea, target))
                continue;
            // The target's own position must be valid in the level and outside the minimum range,
            // whatever the modifiers do to the point later.
            if (!IsPositionValid(source.LevelGo, target.Position, true) || IsPositionInMinAimRange(source, target.Position, aimFilter)) continue;
            CreateAimResultWithAimFilterModifiers(source, aimFilter, catchArea, target, false, out result);
            if (result.IsValid()) break;
        }
        matches.Clear();

        // An aim that became a place may have met somebody else there.
        if (result.Mode != AimResult.ModeType.Position || GetCharacterAtPosition(source, aimFilter, result.Position, false, HitTest.Shape) is not { } there)
            return;
        // The aim is built anew for the one standing there. If that fails, the first aim stays.
        CreateAimResultWithAimFilterModifiers(source, aimFilter, catchArea, there, false, out var aim);
        if (aim.IsValid()) result = aim;
    }

    /// All who may be aimed at, or those whose body is in range.
    private static void GatherCandidates(CharacterGo source, float detectRange)
    {
        // The list is shared, so leftovers of an earlier search must go first.
        _candidates.Clear();
        new CharacterWalk<TouchingCircle>(source.LevelScene.Registry, null, false, new TouchingCircle(source.Position, detectRange)).AddTo(_candidates);
    }

    /// <summary>
    /// Chooses the search by the shape of the catch area, since each shape gathers targets in its
    /// own way. Lines and cones share the fan search. The shapes None and AimTarget are logged as
    /// errors and leave the result empty.
    /// </summary>
    private static void AimAtMostTargets(
        CharacterGo source, in CatchArea catchArea, AimAssistDef rule, AimFilterDef aimFilter, float detectRange, ref AimResult result, Query? validTargets,
        bool useManualAimRange)
    {
        switch (catchArea.AreaShape)
        {
            case CatchArea.Shape.None:
                Log.Combat?.Error($"Character type {source.TypeId} had no catch area defined");
                break;
            case CatchArea.Shape.AimTarget:
                Log.Combat?.Error($"Character type {source.TypeId}: MaximizeTargetCount: Catch area AimTarget not implemented");
                break;
            case CatchArea.Shape.Circle:
                CalcBestCircleAimPos(source, catchArea, rule, aimFilter, detectRange, false, validTargets, ref result);
                break;
            case CatchArea.Shape.Line or CatchArea.Shape.Cone:
                CalcBestAimPosFan(source, catchArea, rule, aimFilter, detectRange, useManualAimRange, validTargets, ref result);
                break;
            case CatchArea.Shape.Path:
                CalcBestPathAimPos(source, catchArea, rule, aimFilter, detectRange, useManualAimRange, validTargets, ref result);
                break;
            case CatchArea.Shape.MultiplePaths:
                CalcBestMultiPathAimPos(source, catchArea, rule, aimFilter, detectRange, useManualAimRange, validTargets, ref result);
                break;
            // A new shape must be given a case here, or aiming with it throws.
            default: throw new ArgumentOutOfRangeException(nameof(catchArea), catchArea.AreaShape, null);
        }
    }

    /// <summary>
    /// Builds the aim first and tests it afterwards, because offset, snapping and collisions may
    /// have moved the point. An aim that fails is emptied again.
    /// </summary>
    private static void AimAtGround(CharacterGo source, in CatchArea catchArea, AimFilterDef aimFilter, Vector2 position, ref AimResult result)
    {
        CreateAimResultWithAimFilterModifiers(source, aimFilter, catchArea, position, false, out result);
        if (!DoesPositionFulfilBinaryAimFilter(source, result, catchArea, aimFilter, false)) result = AimResult.NoneResults;
    }
}
