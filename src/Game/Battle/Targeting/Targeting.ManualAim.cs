/*
 * Turns a point in the world into an AimResult, on the spot for a finger or again on the server
 * for an aim that a client sent. GetManualAim caps the point to the allowed range, then snaps to a
 * character or checks the bare point; RepeatAim takes target, position or direction from the
 * client but works out area and range itself. Both finish in
 * CreateAimResultWithAimFilterModifiers. SnapToCharacter borrows the shared lists _candidates and
 * _matchesCache and empties them before it returns, so it must not run while another search still
 * uses them.
 */
using static Game.Battle.AimAssistDef;
using static Game.Battle.SizeComponent;

namespace Game.Battle;

/// Aims where the player's finger points.
public static partial class Targeting
{
    private const float FingerRadius = 30;

    public static void GetManualAim(CharacterGo source, AbilityDef ability, Vector2 worldPos, out AimResult aim, bool isSpecialAbility)
    {
        var catchArea = source.GetModifiedAbilityCatchAreaForAiming(ability, isSpecialAbility);
        var aimFilter = ability.AimFilters ?? AimFilterDef.Default;
        var point = ApplyManualAimRangeCap(source, aimFilter, worldPos);

        if (ability.SnapToTarget && SnapToCharacter(source, ability, point) is { } snapped)
        {
            CreateAimResultWithAimFilterModifiers(source, aimFilter, catchArea, snapped, true, out aim);
            // The modifiers can turn the snapped aim into a position where somebody else stands.
            // That character is then aimed at instead, once, without looking again at where the
            // second aim ends up.
            if (aim.Mode == AimResult.ModeType.Position &&
                GetCharacterAtPosition(source, aimFilter, aim.Position, true, HitTest.Shape) is { } there && there != snapped)
                CreateAimResultWithAimFilterModifiers(source, aimFilter, catchArea, there, true, out aim);
            return;
        }
        // Serves the filter check alone, hence no catch area; the aim handed out is built afresh
        // from the point.
        var probe = AimResult.Create(point, (point - source.Position).Normalized, AltitudeOf(source), CatchArea.None);
        if (DoesPositionFulfilBinaryAimFilter(source, probe, catchArea, aimFilter, true))
            CreateAimResultWithAimFilterModifiers(source, aimFilter, catchArea, point, true, out aim);
        else
            aim = AimResult.NoneResults;
    }

    /// Aims on the server at what a client says that it aims at. Neither the area nor the range is the client's to choose.
    public static AimResult RepeatAim(CharacterGo source, AbilityDef ability, in AimResult sent, bool isSpecialAbility)
    {
        float size = sent.CustomCatchArea.GetMaxSize();
        // One distance covers both coordinates: NaN or infinity in either makes it non-finite.
        // This has to come before the size and position are used below.
        if (!sent.IsValid() || !float.IsFinite(size) || !float.IsFinite(MathTools.Distance(source.Position, sent.Position))) return AimResult.NoneResults;
        var catchArea = source.GetModifiedAbilityCatchAreaForAiming(ability, isSpecialAbility);
        var aimFilter = ability.AimFilters ?? AimFilterDef.Default;

        AimResult aim;
        // A character that fails the check does not void the aim; it is repeated as a point
        // instead.
        if (sent.Character is { } target && CanRepeatAimAt(source, aimFilter, catchArea, target))
            CreateAimResultWithAimFilterModifiers(source, aimFilter, catchArea, target, true, out aim);
        else
        {
            // Where the filter aims by position, the sent position is capped to the range.
            // Otherwise the direction counts, and the sent size is held within the server's own
            // area: 500 sent for an area of 300 becomes 300.
            var point = aimFilter.AimUsage == AimFilterDef.AimUsageModifier.AsAimPosition
                ? ApplyManualAimRangeCap(source, aimFilter, sent.Position)
                : source.Position + sent.Direction * MathTools.Clamp(size, 0, catchArea.GetMaxSize());
            CreateAimResultWithAimFilterModifiers(source, aimFilter, catchArea, point, true, out aim);
        }
        return aim;
    }

    /// An ability that aims by itself goes as far as it reaches, a finger as far as its range and to whoever is beside it.
    private static bool CanRepeatAimAt(CharacterGo source, AimFilterDef aimFilter, in CatchArea catchArea, CharacterGo target) =>
        DoesTargetFulfilBinaryAimFilter(source, target, aimFilter) &&
        (aimFilter.ManualAimRange < 0 || IsInReach(source, aimFilter, catchArea, target) ||
         CharacterShape.Of(target).GetDistanceToRim(source.Position) <= aimFilter.ManualAimRange + FingerRadius);

    private static CharacterGo? SnapToCharacter(CharacterGo source, AbilityDef ability, Vector2 point)
    {
        _candidates.Clear();
        GetCharactersInCircle(source.LevelScene.Registry, point, FingerRadius, true, HitTest.HitArea).AddTo(_candidates);
        var matches = _matchesCache;
        // The circle lies around the finger, but Closest is measured from the source: of two
        // characters under the finger, the one nearer to the source tends to win.
        SortAndFilter(_candidates, GetTargetingFilter<GetManualAimFilter>().SetData(ability, source), source, SortingType.Closest, false, 1, ref matches);
        var snapped = matches.Count > 0 ? matches[0] : null;
        matches.Clear();
        _candidates.Clear();
        return snapped;
    }

    /// Neither too far nor too near.
    public static Vector2 ApplyManualAimRangeCap(CharacterGo source, AimFilterDef aimFilter, Vector2 worldPos)
    {
        // A negative range means no cap, while 0 is a real range. The minimum is applied last and
        // so wins if the two conflict.
        var point = aimFilter.ManualAimRange >= 0 ? MathTools.CapAtDistFromSource(source.Position, worldPos, aimFilter.ManualAimRange) : worldPos;
        return aimFilter.MinTargetRange > 0 ? CapAtMinRange(source, point, aimFilter) : point;
    }

    /// <summary>
    /// Dividing by EnteringSlack moves the limit to MinTargetRange times EnteringSlack, measured
    /// from the source's rim. A minimum of 0 or less switches the test off.
    /// </summary>
    public static bool IsPositionInMinAimRange(CharacterGo source, Vector2 target, AimFilterDef aimFilter) =>
        aimFilter.MinTargetRange > 0 && CharacterShape.Of(source).GetDistanceToRim(target) / EnteringSlack < aimFilter.MinTargetRange;

    /// Away from the body, also for a point within it.
    public static Vector2 CapAtMinRange(CharacterGo source, Vector2 target, AimFilterDef aimFilter)
    {
        const float OnRim = 1e-5f;
        var body = CharacterShape.Of(source);
        var rim = body.GetClosestPointOnRim(target);
        float distance = MathTools.Distance(rim, target);
        // On the rim there is no usable direction from rim to target, and inside the body it would
        // point inwards, so the direction from the source's centre is taken. It also keeps the
        // division below from dividing by zero.
        if (distance <= OnRim || body.ContainsPoint(target)) return rim + (target - source.Position).Normalized * aimFilter.MinTargetRange;
        // With the rim at (10, 0), the target at (12, 0) and a minimum of 5, the distance is 2 and
        // the result (15, 0). A target 5 or more away stays where it is.
        return distance < aimFilter.MinTargetRange ? rim + (target - rim) / distance * aimFilter.MinTargetRange : target;
    }
}
