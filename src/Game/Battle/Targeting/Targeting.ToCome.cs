/*
 * Declares aiming, collision and spell operations whose bodies throw NotImplementedException, so a
 * call that gets here ends in that exception. Squad aiming comes here for CapAtMinRange and
 * CreateAimResultWithAimFilterModifiers, and GetManualAimFilter for GetProcessRuleForTarget. The
 * out parameters compile without being assigned because a throw never returns normally. No ref or
 * out argument is written before the throw, so the caller's variable keeps its value.
 */
using Game.Battle.Definitions;
using static Game.Battle.CombatMaths;
using static Game.Battle.Definitions.TargetProcessingDef;

namespace Game.Battle;

public static partial class Targeting
{
    /// <summary>
    /// The aim is passed by ref, so the caller has to assign it beforehand. The last three
    /// arguments may be left out, which passes null, null and false.
    /// </summary>
    public static void DoAimAssist(CharacterGo source, AbilityDef abilityDef, float targetDetectRangeOrZero, ref AimResult result, bool isSpecialAbility, TargetValidityFn? validityFn = null, Query? validTargets = null, bool useManualAimRange = false) => throw new NotImplementedException();
    /// <summary>
    /// Takes the filter and catch area directly instead of an AbilityDef. The in modifier passes
    /// the area by reference and keeps the body from assigning to it.
    /// </summary>
    public static void DoAimAssist(CharacterGo source, IReadOnlyList<AimAssistDef> targetingOverride, AimFilterDef aimFilter, in CatchArea catchArea, float targetDetectRangeOrZero, ref AimResult result, TargetValidityFn? validityFn = null, Query? validTargets = null, bool useManualAimRange = false) => throw new NotImplementedException();
    public static void GetAimForSpecificTarget(CharacterGo source, AbilityDef ability, CharacterGo target, ref AimResult aim, bool isSpecialAbility) => throw new NotImplementedException();
    public static void GetAimForSpecificTarget(CharacterGo source, AimFilterDef aimFilters, in CatchArea catchArea, CharacterGo target, ref AimResult aim) => throw new NotImplementedException();

    public static void ProcessAimResult(CharacterGo source, TargetProcessingDef? processRules, in AimResult aimResult, out AimResult processedAim) => throw new NotImplementedException();
    /// <summary>
    /// GetManualAimFilter asks this last, after its tests on the aim filter itself, and takes any
    /// answer but Unmodified as a reason to accept the candidate.
    /// </summary>
    public static TargetUsage GetProcessRuleForTarget(CharacterGo source, TargetProcessingDef processRules, CharacterGo? target) => throw new NotImplementedException();
    public static Vector2 CalcNewPositionOffsetFromTargetTowardsSource(Vector2 sourcePos, Vector2 targetPos, float distance) => throw new NotImplementedException();
    public static void GetManualAim(CharacterGo source, AbilityDef ability, Vector2 worldPos, out AimResult aim, bool isSpecialAbility) => throw new NotImplementedException();
    public static Vector2 ApplyManualAimRangeCap(CharacterGo source, AimFilterDef aimFilter, Vector2 worldPos) => throw new NotImplementedException();
    public static bool IsPositionInMinAimRange(CharacterGo source, Vector2 target, AimFilterDef aimFilter) => throw new NotImplementedException();
    /// <summary>
    /// AimAtSquad calls this when MinTargetRange is above 0 and uses the returned point for
    /// everything after it: the search for a character there, the ground aim and the closest
    /// member.
    /// </summary>
    public static Vector2 CapAtMinRange(CharacterGo source, Vector2 target, AimFilterDef aimFilter) => throw new NotImplementedException();

    /// <summary>
    /// Squad aiming hands its own ref result on as the out argument, so a normal return replaces
    /// the caller's whole aim. It passes false for isManualAim.
    /// </summary>
    public static void CreateAimResultWithAimFilterModifiers(CharacterGo source, AimFilterDef aimFilter, in CatchArea catchArea, CharacterGo target, bool isManualAim, out AimResult aimResult) => throw new NotImplementedException();
    /// <summary>
    /// Differs from the overload above in the type of the fourth argument alone: a position instead
    /// of a character.
    /// </summary>
    public static void CreateAimResultWithAimFilterModifiers(CharacterGo source, AimFilterDef aimFilter, in CatchArea catchArea, Vector2 targetPos, bool isManualAim, out AimResult aimResult) => throw new NotImplementedException();
    public static bool TraceCollision(CharacterGo source, Vector2 targetPos, bool ignoreStampedCollision, out Vector2 result) => throw new NotImplementedException();
    /// <summary>
    /// The extra sourcePos sets this apart from the overload above, so the number of arguments
    /// decides which one is called.
    /// </summary>
    public static bool TraceCollision(CharacterGo source, Vector2 sourcePos, Vector2 targetPos, bool ignoreStampedCollision, out Vector2 result) => throw new NotImplementedException();
    public static CatchArea ScaleCatchArea(in CatchArea sourceCatchArea, float newSize) => throw new NotImplementedException();
    public static bool ValidateAimPathRestrictions(LevelGo levelGo, Vector2 sourcePosition, Vector2 targetPosition, AimFilterDef.AimPathRestrictions restrictions, bool ignoreStamped) => throw new NotImplementedException();
    public static bool IsPositionValid(LevelGo levelGo, Vector2 targetPos, bool ignoreStamped) => throw new NotImplementedException();

    public static AimAssistDef[] GetSpellAimAssists(SpellDef spell, CatchArea catchArea) => throw new NotImplementedException();
    public static void DoSpellAimAssist(SpellDef spell, Query validTargets, PlayerGo player, float lookAheadTime, out SpellAimResultWrapper results) => throw new NotImplementedException();
    /// <summary>
    /// The area is given by the caller here, and null is allowed for the aim assists, unlike for
    /// the other references.
    /// </summary>
    public static void DoSpellAimAssist(SpellDef spell, CatchArea catchAreaOverride, AimAssistDef[]? aimAssistOverrides, Query validTargets, PlayerGo player, float lookAheadTime, out SpellAimResultWrapper results) => throw new NotImplementedException();
    public static bool DoesTargetFulfilSpellBinaryAimAssist(CharacterGo target, SpellDef spell, int sourceAltitude, AimAssistDef aimAssist, PlayerGo player) => throw new NotImplementedException();
    public static TargetFilterDef GetTargetFilterForSpell(SpellDef spell) => throw new NotImplementedException();
    public static void FindTargetsForSpell(ref List<CharacterGo> targets, CharacterGo? source, SpellDef spell, Vector2 position, Vector2 direction, int altitude, ILevelScene levelScene, TeamId teamId, SizeComponent.HitTest hitTest) => throw new NotImplementedException();

    private static void TakeForSpell(SpellDef spell, Vector2 center, List<CharacterGo> matches, ICollection<CharacterGo>? exclusions) => throw new NotImplementedException();
    private static void CapTargets(SpellDef spell, List<CharacterGo> matches) => throw new NotImplementedException();
}
