/*
 * Builds aims from a source, a filter and a wanted point. The shared method applies the steps in a
 * fixed order: offset, aim usage, grid snapping, level collision, then the check of the minimum
 * range. Each step works on the point left by the one before, so changing the order changes where
 * aims land. For filters that aim in a direction or scale the area, the point ends up back at the
 * source and the distance goes into a custom catch area instead. The overload for characters then
 * decides whether the aim may name its target.
 */
using static Game.Battle.AimFilterDef;

namespace Game.Battle;

/// Every aim goes through here: the aim filter moves the point, and the level cuts the way to it.
public static partial class Targeting
{
    /// An aim that was cut short or that is a direction can't name its character as the target, but keeps it in mind.
    public static void CreateAimResultWithAimFilterModifiers(
        CharacterGo source, AimFilterDef aimFilter, in CatchArea catchArea, CharacterGo target, bool isManualAim, out AimResult aimResult)
    {
        // Uses the target's position at this moment and learns whether the level was in the way.
        bool hitCollision = CreateAimResultWithAimFilterModifiersShared(source, aimFilter, catchArea, target.Position3D, isManualAim, out aimResult);
        if (!aimResult.IsValid()) return;

        // The target is named only if the way was free and the aim is a position. Otherwise a
        // filter that demands a target rejects the aim, and other filters just note the character.
        if (!hitCollision && aimFilter.AimUsage == AimUsageModifier.AsAimPosition)
            aimResult = AimResult.Create(target, aimResult.Position3D, aimResult.Direction3D, aimResult.CustomCatchArea);
        else if (aimFilter.TargetRestrictions == AimTargetRestrictions.MustHaveTarget)
            aimResult = AimResult.NoneResults;
        else
            aimResult.Character = target;
    }

    public static void CreateAimResultWithAimFilterModifiers(
        CharacterGo source, AimFilterDef aimFilter, in CatchArea catchArea, Vector2 targetPos, bool isManualAim, out AimResult aimResult) =>
        CreateAimResultWithAimFilterModifiersShared(source, aimFilter, catchArea, (Vector3)targetPos, isManualAim, out aimResult);

    /// Returns whether the level was in the way.
    public static bool CreateAimResultWithAimFilterModifiersShared(
        CharacterGo source, AimFilterDef aimFilter, in CatchArea catchArea, Vector3 targetPos, bool isManualAim, out AimResult aimResult)
    {
        var from = source.Position3D;
        // A target exactly at the source gives no direction, so the way the source faces is used,
        // which also avoids dividing by zero below.
        var way = (Vector2)targetPos == source.Position ? (Vector3)source.Forward : targetPos - from;
        // Length is measured flat, without height, and direction is scaled by it: a way of (3, 4,
        // 2) has length 5 and gives (0.6, 0.8, 0.4).
        float length = ((Vector2)way).Length;
        var direction = way / length;

        var point = targetPos;
        if (aimFilter.OffsetInAimDirection != 0)
        {
            // A negative offset must not pull the point into the source or below the minimum
            // range. With length 10, offset -8 and a least distance of 3, the point lies at 3 and
            // not at 2.
            float least = MathF.Max(aimFilter.MinTargetRange, CharacterShape.Of(source).InscribedCircleRadius());
            point = from + direction * MathF.Max(length + aimFilter.OffsetInAimDirection, least);
        }
        point = CalcAimPosFromAimUsage(source, aimFilter, catchArea, point);
        // Snapping comes before the collision trace, so the trace runs to the snapped point and
        // has the last word.
        var snapped = CalcAimPositionFromGridSpaceSnapping(source, aimFilter, point);
        var aimPos = CalcAimPosFromLevelCollisionModifier(source, aimFilter, out bool hitCollision, snapped);

        // Tested on the final point, since a wall may have brought it too close. The collision
        // flag is still returned.
        if (aimFilter.AimInMinTargetRangeIsInvalid && IsPositionInMinAimRange(source, aimPos, aimFilter))
        {
            aimResult = AimResult.NoneResults;
            return hitCollision;
        }
        var customArea = CatchArea.None;
        if (aimFilter.AimUsage != AimUsageModifier.AsAimPosition)
        {
            // Size is the distance still open after the collision, maxDistance the one to the
            // wanted point. Both must be taken before aimPos goes back to the source. A line of
            // length 100 stopped at 60 is scaled to 60 here.
            float size = MathTools.Distance(source.Position, aimPos), maxDistance = MathTools.Distance(source.Position, (Vector2)targetPos);
            customArea = ModifyCatchAreaForLevelCollisionModifier(ScaleCatchArea(catchArea, size), size, aimFilter, source, source.Position, aimPos,
                maxDistance);
            aimPos = source.Position;
        }
        // Direction is the one towards the wanted point, even if snapping moved the aim a little
        // aside.
        aimResult = AimResult.Create(aimPos, direction, source.LevelGo.ResolveWorldPosToAltitude(aimPos), customArea);
        return hitCollision;
    }

    /// <summary>
    /// With a largest area size of 50, a target 20 away stays at 20 under ScaleCatchArea, but
    /// AsAimDirection stretches the way to 50. A target 80 away comes to 50 under both.
    /// AsAimPosition leaves the point alone.
    /// </summary>
    public static Vector3 CalcAimPosFromAimUsage(CharacterGo source, AimFilterDef aimFilter, in CatchArea catchArea, Vector3 targetPos) =>
        aimFilter.AimUsage switch
    {
        AimUsageModifier.AsAimPosition => targetPos,
        AimUsageModifier.ScaleCatchArea => MathTools.CapAtDistFromSource(source.Position3D, targetPos, catchArea.GetMaxSize()),
        AimUsageModifier.AsAimDirection =>
            source.Position3D + MathTools.ScaledDirectionAlongXYPlane((targetPos - source.Position3D).Normalized, catchArea.GetMaxSize()),
        _ => throw new ArgumentOutOfRangeException(nameof(aimFilter), aimFilter.AimUsage, null),
    };

    /// Where aims reflect, the end of the reflected way is snapped instead.
    public static Vector2 CalcAimPositionFromGridSpaceSnapping(CharacterGo sourceCharacter, AimFilterDef aimFilter, Vector2 targetPos) =>
        aimFilter.LevelCollisionBehavior != LevelCollisionBehaviorType.Reflect
            && ModifyPositionForGridSpaceSnapping(sourceCharacter, aimFilter, targetPos, out var snapped) ? snapped : targetPos;

    /// False when there is no safe place nearby.
    public static bool ModifyPositionForGridSpaceSnapping(CharacterGo sourceCharacter, AimFilterDef aimFilter, Vector2 pos, out Vector2 modifiedPos)
    {
        switch (aimFilter.GridSpaceAimSnap)
        {
            // With snapping off the unchanged position counts as a success.
            case GridSpaceAimSnapType.Off:
                modifiedPos = pos;
                return true;
            case GridSpaceAimSnapType.SnapToClosestGridCellCenter:
                modifiedPos = GridSpaceTools.SnapWorldPositionToGridSpace(pos);
                return true;
            case GridSpaceAimSnapType.SnapBasedOnSourceCharacterSize:
                modifiedPos = GridSpaceTools.SnapWorldPositionToGridSpace(pos, sourceCharacter);
                return true;
            case GridSpaceAimSnapType.SnapToSafePositionForSourceCharacter:
                const int Border = 2;        // grid cells
                var map = sourceCharacter.CreatePlacementMap(pos, CharacterGo.PlacementMapBlocker.SafeForCharacterMovement, Border);
                bool found = false;
                RectInt block = default;
                // The map can be null, and then nothing is found. The block searched for has the
                // source's own size in grid cells.
                if (map is not null) found = map.FindClosestValidBlock(sourceCharacter.GridSpaceShape.Size, out block);
                // Takes the middle of the block; dividing by 2f keeps half cells, so XMin 4 and
                // width 3 give 5.5. When nothing is found, Zero is mere filler, and callers must
                // go by the returned value.
                modifiedPos = found ? LevelGo.FromGridSpaceTile(new Vector2(block.XMin + block.Width / 2f, block.YMin + block.Height / 2f)) : Vector2.Zero;
                return found;
            default: throw new ArgumentOutOfRangeException(nameof(aimFilter), aimFilter.GridSpaceAimSnap, null);
        }
    }

    /// <summary>
    /// Without a collision filter no trace is made and the point stays. Otherwise the point reached
    /// by the trace is returned, and hitCollision tells whether something stopped it.
    /// </summary>
    public static Vector2 CalcAimPosFromLevelCollisionModifier(CharacterGo source, AimFilterDef aimFilter, out bool hitCollision, Vector2 targetPos)
    {
        hitCollision = false;
        switch (aimFilter.LevelCollisionFilter)
        {
            case LevelCollisionRestrictions.None: return targetPos;
            case LevelCollisionRestrictions.All or LevelCollisionRestrictions.IgnoreStamped:
                hitCollision = TraceCollision(source, targetPos, aimFilter.LevelCollisionFilter == LevelCollisionRestrictions.IgnoreStamped, out var reached);
                return reached;
            default: throw new ArgumentOutOfRangeException(nameof(aimFilter), aimFilter.LevelCollisionFilter, null);
        }
    }

    /// An area of the same kind that reaches no further than the new size.
    public static CatchArea ScaleCatchArea(in CatchArea sourceCatchArea, float newSize)
    {
        // Sizes are only ever cut, never raised: a circle of radius 30 stays 30 for a new size of
        // 50 and becomes 12 for a new size of 12.
        var area = sourceCatchArea;
        switch (area.AreaShape)
        {
            // These two have no extent to cut.
            case CatchArea.Shape.None or CatchArea.Shape.AimTarget: break;
            case CatchArea.Shape.Circle: area.CircleRadius = MathF.Min(newSize, area.CircleRadius); break;
            case CatchArea.Shape.Line: area.LineLength = MathF.Min(newSize, area.LineLength); break;
            case CatchArea.Shape.Cone: area.ConeLength = MathF.Min(newSize, area.ConeLength); break;
            case CatchArea.Shape.Path or CatchArea.Shape.MultiplePaths: area.PathScale = MathF.Min(newSize, area.PathScale); break;
            default: throw new ArgumentOutOfRangeException(nameof(sourceCatchArea), area.AreaShape, null);
        }
        return area;
    }
}
