/*
 * Finds how far a circle can go on a straight line before something stops it, without moving it.
 * TraceCollision runs the tests that the mask asks for, each over the whole way from start to end,
 * and keeps the stop nearest to the start. The order of the tests therefore doesn't affect the
 * result. The tests share the circles, limits and path finder that ResolveCollisions uses, and
 * each gives back end itself when nothing is in the way.
 */
namespace Game.Battle;

/// Tells where a straight move must end.
public sealed partial class SimpleCollision
{
    public CollisionTraceResult TraceCollision(CollisionCircle collision, Vector2 end, out Vector2 result, Mask mask,
        CharacterCharacterCollisionTraceType characterCharacterType) =>
        TraceCollision(collision, collision.Position, end, out result, mask, characterCharacterType);

    public CollisionTraceResult TraceCollision(CollisionCircle collision, Vector2 start, Vector2 end, out Vector2 result, Mask mask,
        CharacterCharacterCollisionTraceType characterCharacterType)
    {
        result = end;
        var outcome = CollisionTraceResult.ReachedEnd;
        // A move of no length has no direction to trace along, so it ends here, even for a circle
        // that overlaps something.
        if (start == end) return outcome;

        if ((mask & Mask.CharacterCharacter) != 0
            && TraceCharacterCharacterCollision(collision, start, end, out var stop, characterCharacterType) == CollisionTraceResult.StoppedEarly)
            Stop(stop, ref result, ref outcome);
        if ((mask & Mask.CharacterWorld) != 0 && TraceCharacterWorldCollision(collision, start, end, out stop) == CollisionTraceResult.StoppedEarly)
            Stop(stop, ref result, ref outcome);
        if ((mask & Mask.CharacterDistanceField) != 0
            && TraceCharacterDistanceFieldCollision(collision, start, end, out stop) == CollisionTraceResult.StoppedEarly)
            Stop(stop, ref result, ref outcome);
        if ((mask & Mask.CharacterBounds) != 0 && TraceCharacterBoundsCollision(collision, start, end, out stop) == CollisionTraceResult.StoppedEarly)
            Stop(stop, ref result, ref outcome);
        return outcome;

        void Stop(Vector2 at, ref Vector2 nearest, ref CollisionTraceResult outcome)
        {
            outcome = CollisionTraceResult.StoppedEarly;
            // Squared lengths are enough for comparing. Since nearest begins as end, a stop
            // exactly at the end changes the outcome but not the point.
            if ((at - start).SqrLength < (nearest - start).SqrLength) nearest = at;
        }
    }

    /// Who is inside another already may leave.
    public CollisionTraceResult TraceCharacterCharacterCollision(CollisionCircle collision, Vector2 start, Vector2 end, out Vector2 result,
        CharacterCharacterCollisionTraceType type)
    {
        result = end;
        float length = (end - start).Length, nearest = length;
        var direction = (end - start).Normalized;
        var outcome = CollisionTraceResult.ReachedEnd;
        foreach (var other in _circles)
        {
            if (other == collision || other.Disabler.IsOpen() || !ShouldTestCharacterCharacterCollision(collision.CollisionSort, other.CollisionSort, type))
                continue;
            // The mover is traced as a point against a circle of the summed radii, so the entry
            // point is where its centre stops. The team alone picks the radii here.
            float radius = other.Team == collision.Team ? collision.FriendlyRadius + other.FriendlyRadius : collision.Radius + other.Radius;
            if (!GeomTools.CircleLineIntersection(other.Position, radius, start, direction, out var entry, out float distance, out _, out _)) continue;
            // A negative distance puts the entry behind the start, as for a mover already inside;
            // at a radius of 50, one standing 30 from the centre and heading straight out has its
            // entry 80 behind. An entry at or past the full length isn't reached by this move.
            if (distance < 0 || distance >= length) continue;
            outcome = CollisionTraceResult.StoppedEarly;
            if (distance < nearest) (result, nearest) = (entry, distance);
        }
        return outcome;
    }

    /// <summary>
    /// Here c0 is the mover and c1 the one in its way, and lower values are heavier. A mover is
    /// thus stopped by its own category under CollisionsWithEqualOrHeavier but not under
    /// CollisionsWithHeaver, so swapping the arguments turns the rule round.
    /// </summary>
    public bool ShouldTestCharacterCharacterCollision(CollisionCategory c0, CollisionCategory c1, CharacterCharacterCollisionTraceType type) => type switch
    {
        CharacterCharacterCollisionTraceType.AllCollisions => true,
        CharacterCharacterCollisionTraceType.CollisionsWithHeaver => c1 < c0,
        CharacterCharacterCollisionTraceType.CollisionsWithEqualOrHeavier => c1 <= c0,
        CharacterCharacterCollisionTraceType.CollisionsWithImmovable => c1 == CollisionCategory.Immovable,
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "Characters don't collide this way."),
    };

    /// Walls push, but stop no move.
    public CollisionTraceResult TraceCharacterWorldCollision(CollisionCircle collision, Vector2 start, Vector2 end, out Vector2 result)
    {
        result = end;
        return CollisionTraceResult.ReachedEnd;
    }

    public CollisionTraceResult TraceCharacterDistanceFieldCollision(CollisionCircle collision, Vector2 start, Vector2 end, out Vector2 result)
    {
        result = end;
        // The trace below goes through the level, so it only counts while the level still uses the
        // path finder that was added here. Otherwise the field stops nothing.
        if (_pathFinder is null || _pathFinder != _levelGo.PathFinder) return CollisionTraceResult.ReachedEnd;
        if (_levelGo.TraceCollision(start, end, false, out var stop) == AStar.TraceLineResult.ReachedEndPos) return CollisionTraceResult.ReachedEnd;
        result = stop;
        return CollisionTraceResult.StoppedEarly;
    }

    public CollisionTraceResult TraceCharacterBoundsCollision(CollisionCircle collision, Vector2 start, Vector2 end, out Vector2 result)
    {
        result = end;
        if (IsPointInWorld(end)) return CollisionTraceResult.ReachedEnd;
        result = start;
        // Who starts outside the limits and would also end outside doesn't move at all; a move
        // that ends inside has already been let through.
        if (!IsPointInWorld(start)) return CollisionTraceResult.StoppedEarly;
        // The axis that leaves the room first decides, and both are cut by the same share to keep
        // the direction. Going from X 50 to 150 with a maximum of 100 gives (100 - 50) / (150 -
        // 50) = 0.5, so the move ends halfway on both axes.
        float share = MathF.Min(ShareInside(start.X, end.X, _worldBoundMinX, _worldBoundMaxX), ShareInside(start.Y, end.Y, _worldBoundMinY, _worldBoundMaxY));
        result = start + (end - start) * Math.Clamp(share, 0, 1);
        return CollisionTraceResult.StoppedEarly;
    }

    /// <summary>
    /// Needs a start within min and max: an end outside them then differs from start, so the
    /// division is never by zero.
    /// </summary>
    private static float ShareInside(float start, float end, float min, float max) =>
        end < min ? (min - start) / (end - start) : end > max ? (max - start) / (end - start) : 1;
}
