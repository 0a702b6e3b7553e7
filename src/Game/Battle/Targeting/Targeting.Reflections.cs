/*
 * Replaces the authored points of a path by the corners it gets when it bounces off walls.
 * ModifyCatchAreaForLevelCollisionModifier sends the single path or the list of paths in a catch
 * area through CreateModifiedPathForLevelCollisionModifier. That one lets Reflect gather world
 * positions in the shared list _reflectedWay, then converts them into legs relative to the aim
 * direction. The list is cleared at the start of a path and read until its end, so paths must be
 * built one after the other.
 */
using static Game.Battle.AimFilterDef;

namespace Game.Battle;

/// Paths that bounce off the walls of the level.
public static partial class Targeting
{
    private static readonly List<Vector2> _reflectedWay = [];

    public static CatchArea ModifyCatchAreaForLevelCollisionModifier(
        in CatchArea catchArea, float catchAreaScale, AimFilterDef aimFilter, CharacterGo sourceCharacter, Vector2 sourcePos, Vector2 aimPos, float maxDistance)
    {
        var area = catchArea;
        switch (aimFilter.LevelCollisionBehavior)
        {
            case LevelCollisionBehaviorType.Stop: break;
            case LevelCollisionBehaviorType.Reflect:
                if (area is { AreaShape: CatchArea.Shape.Path, SourcePath: { } path })
                    area.SourcePath = CreateModifiedPathForLevelCollisionModifier(path, catchAreaScale, aimFilter, sourceCharacter, sourcePos, aimPos,
                        maxDistance);
                else if (area is { AreaShape: CatchArea.Shape.MultiplePaths, SourcePathList: { } paths })
                {
                    // A new array, because writing into the old one would change the paths of
                    // whoever else holds it.
                    area.SourcePathList = new PathDef[paths.Length];
                    for (int i = 0; i < paths.Length; i++)
                        area.SourcePathList[i] = CreateModifiedPathForLevelCollisionModifier(paths[i], catchAreaScale, aimFilter, sourceCharacter, sourcePos,
                            aimPos, maxDistance);
                }
                break;
            default: throw new ArgumentOutOfRangeException(nameof(aimFilter), aimFilter.LevelCollisionBehavior, null);
        }
        return area;
    }

    public static PathDef CreateModifiedPathForLevelCollisionModifier(
        PathDef path, float pathScale, AimFilterDef aimFilter, CharacterGo sourceCharacter, Vector2 sourcePos, Vector2 aimPos, float maxDistance)
    {
        _reflectedWay.Clear();
        _reflectedWay.Add(aimPos);
        // What is left after the way to the aim, scaled for the bounces: a maximum of 300, an aim
        // 100 away and a multiplier of 0.5 leave 100.
        float first = MathTools.Distance(sourcePos, aimPos), rest = (maxDistance - first) * aimFilter.LevelCollisionReflectDistanceMultiplier;
        if (first > 0 && rest >= aimFilter.LevelCollisionMinReflectionDistance) Reflect(aimFilter, sourceCharacter, sourcePos, aimPos, rest);

        // Snaps the last point alone; moving a corner would take it off its wall.
        if (ModifyPositionForGridSpaceSnapping(sourceCharacter, aimFilter, _reflectedWay[^1], out var snapped)) _reflectedWay[^1] = snapped;

        // The first point is the model for all new ones and further authored points are dropped. A
        // path without points comes back unchanged.
        if (path.PathPoints is not [var model, ..]) return path;
        var ahead = (aimPos - sourcePos).Normalized;
        var points = new PathPointDef[_reflectedWay.Count];
        for (int i = 0; i < points.Length; i++)
        {
            // A leg starts at the point before it, not at the source. Dividing by the scale makes
            // up for later scaling: at scale 2, a leg of 100 straight ahead becomes (0, 50). A
            // scale of 0 or less gives zero legs.
            var leg = pathScale > 0 ? (_reflectedWay[i] - (i == 0 ? sourcePos : _reflectedWay[i - 1])) / pathScale : Vector2.Zero;
            points[i] = model.CopyWithCoordsScalingAndSegmentType(
                [Vector2.Dot(leg, MathTools.PerpCw(ahead)), Vector2.Dot(leg, ahead)], [true, true], PathPointDef.SegmentTypes.Linear);
        }
        return path.CopyWithPoints(points);
    }

    private static void Reflect(AimFilterDef aimFilter, CharacterGo sourceCharacter, Vector2 previous, Vector2 current, float rest)
    {
        const int MostReflections = 100;        // for authored "any number"
        int most = aimFilter.MaxNumLevelCollisionReflections < 1 ? MostReflections : aimFilter.MaxNumLevelCollisionReflections;
        bool hit = rest > 0;
        for (int made = 0; made < most && hit; made++)
        {
            var direction = (current - previous).Normalized;
            var cell = LevelGo.ToPathFinderTile(current);
            // Without a wall beside the tile there is nothing to bounce off, so an aim that ended
            // in the open gets no reflection.
            if (!sourceCharacter.LevelGo.PathFinder.SearchForAdjacentWall(cell, direction, true, out var wall)) return;

            var normal = ((Vector2)(cell - wall)).Normalized;
            // Mirrors the direction at the wall: (0.6, 0.8) against a normal of (0, -1) has a dot
            // product of -0.8 and becomes (0.6, -0.8).
            var reflected = (direction - normal * (2 * Vector2.Dot(direction, normal))).Normalized;
            hit = TraceCollision(sourceCharacter, current, current + reflected * rest, false, out var next);
            _reflectedWay.Add(next);

            float went = MathTools.Distance(current, next);
            rest -= went;
            // The point just added stays in the list. A leg of no length would leave the next
            // round without a direction.
            if (went <= 0 || rest < aimFilter.LevelCollisionMinReflectionDistance) return;
            (previous, current) = (current, next);
        }
    }
}
