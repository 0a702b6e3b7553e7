/*
 * Aims at the heroes a player controls, either at a point of the whole squad or at one random
 * member. AimAtSquad takes the first usable squad from FindSquad, picks a point from its bounding
 * box and tries three aims in turn. AimAtRandomMember gathers fitting members of all players'
 * squads in the shared _matchesCache and draws one. Both leave the result as it was if no squad or
 * member qualifies.
 */
using static Game.Battle.AimAssistDef;
using static Game.Battle.SizeComponent;

namespace Game.Battle;

/// Aims at a player's heroes as a group.
public static partial class Targeting
{
    /// At the first squad that can be aimed at. Whoever stands there is aimed at, else the place, else the member next to it.
    private static void AimAtSquad(CharacterGo source, in CatchArea catchArea, TargetSelectionType selection, AimFilterDef aimFilter, float detectRange,
        ref AimResult result)
    {
        if (FindSquad(source, catchArea, aimFilter, detectRange, out var box) is not { } squad) return;

        // The front is the side with the larger Y. For a box from Y 10 to 20, the front is 20, the
        // back 10 and any other selection 15, each at the middle X.
        var point = new Vector2(box.Center.X, selection switch
        {
            TargetSelectionType.FrontOfSquad => box.YMax,
            TargetSelectionType.BackOfSquad => box.YMin,
            _ => box.Center.Y,
        });
        if (aimFilter.MinTargetRange > 0) point = CapAtMinRange(source, point, aimFilter);

        if (GetCharacterAtPosition(source, aimFilter, point, false, HitTest.Shape) is { } there)
        {
            CreateAimResultWithAimFilterModifiers(source, aimFilter, catchArea, there, false, out result);
            return;
        }
        AimAtGround(source, catchArea, aimFilter, point, ref result);
        // The squad passed as a group, which doesn't prove that this member fits, so it is checked
        // by itself. An aim already set on entry could pass for a ground aim here.
        if (result.IsNone() && squad.GetCharacterClosestToPoint(point) is { } closest && DoesTargetFulfilBinaryAimFilter(source, closest, aimFilter))
            CreateAimResultWithAimFilterModifiers(source, aimFilter, catchArea, closest, false, out result);
    }

    private static CharacterControlGroup? FindSquad(CharacterGo source, in CatchArea catchArea, AimFilterDef aimFilter, float detectRange, out Rect box)
    {
        // The order of AllPlayers decides, not the distance. A squad without a bounding box is
        // passed over, so a returned squad comes with a filled box.
        foreach (var player in source.LevelScene.Registry.AllPlayers)
            if (player.ControlledCharacters is { } squad && DoesControlGroupFulfilBinaryAimFilter(source, squad, aimFilter) &&
                IsControlGroupInRange(source, squad, aimFilter, catchArea, detectRange, false) && squad.GetCharacterBoundingBox(out box))
                return squad;
        box = default;
        return null;
    }

    private static void AimAtRandomMember(CharacterGo source, in CatchArea catchArea, AimFilterDef aimFilter, float detectRange, ref AimResult result,
        TargetValidityFn? validityFn)
    {
        // Cleared before and after, so that no old matches join the draw and no characters are
        // held on to. The validity callback must not start a search that uses this list.
        _matchesCache.Clear();
        foreach (var player in source.LevelScene.Registry.AllPlayers)
        {
            if (player.ControlledCharacters is not { } squad || !DoesControlGroupFulfilBinaryAimFilter(source, squad, aimFilter)) continue;
            foreach (var member in squad)
            {
                if (!member.Exists() || !member.IsActiveAndNotDead() || !(validityFn?.Invoke(member) ?? true)
                    || !IsInReach(source, aimFilter, catchArea, member))
                    continue;
                float distance = DistanceBetween(source, member);
                // A detect range of 0 or less means no upper limit. The slack applies to the
                // minimum alone: if it were 2, a distance of 8 would count as 4.
                if ((detectRange <= 0 || distance < detectRange) && distance / EnteringSlack >= aimFilter.MinTargetRange) _matchesCache.Add(member);
            }
        }
        if (_matchesCache.Count > 0)
            CreateAimResultWithAimFilterModifiers(source, aimFilter, catchArea, _matchesCache[Dice.Range(0, _matchesCache.Count)], false, out result);
        _matchesCache.Clear();
    }
}
