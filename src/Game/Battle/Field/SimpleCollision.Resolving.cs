/*
 * Pushes circles apart and out of walls, the distance field and the room's limits, changing their
 * positions in place. ResolveCollisions runs the steps that the mask asks for, one after another
 * on the same _circles, so each step starts from what the one before left. The limits come last,
 * which keeps a push from an earlier step from leaving a circle outside the room. Circles whose
 * Disabler is open are skipped throughout.
 */
namespace Game.Battle;

/// Moves characters out of what they overlap.
public sealed partial class SimpleCollision
{
    private const int MostPushes = 10;
    private const float FieldCellsAUnit = 3f / 100;

    public void ResolveCollisions(Mask mask, float dt)
    {
        if ((mask & Mask.CharacterCharacter) != 0) ResolvePairs();
        if ((mask & Mask.CharacterWorld) != 0) ResolveWalls();
        if ((mask & Mask.CharacterDistanceField) != 0 && _pathFinder is not null) ResolveField(_pathFinder);
        if ((mask & Mask.CharacterBounds) != 0) ResolveBounds();
    }

    /// The lighter of two gives way.
    private void ResolvePairs()
    {
        for (int i = 0; i < _circles.Count - 1; i++)
        {
            var a = _circles[i];
            if (a.Disabler.IsOpen()) continue;
            var from = a.Position;
            // Each pair is met once, as j starts after i. The distances of a are measured from
            // where it stood before this row, while its pushes add up on its current position.
            for (int j = i + 1; j < _circles.Count; j++)
            {
                var b = _circles[j];
                if (b.Disabler.IsOpen()) continue;
                var way = b.Position - from;
                // Two circles on the same spot have no direction between them, so one is picked at
                // random.
                if (way.X == 0 && way.Y == 0) way = Dice.UnitVector;
                float reach = a.Radius + b.Radius;
                if (reach <= 0 || way.SqrLength >= reach * reach) continue;

                bool bothMove = a.CollisionSort != CollisionCategory.Immovable && b.CollisionSort != CollisionCategory.Immovable;
                float distance = way.Length is var length && length == 0 ? 1 : length;
                if (bothMove && a.Team == b.Team)
                {
                    // Teammates that can both move may stand closer, down to the sum of their
                    // friendly radii. An immovable one keeps its full radius even towards its own
                    // team.
                    reach = a.FriendlyRadius + b.FriendlyRadius;
                    if (distance >= reach) continue;
                }
                float share = ShareOf(a.CollisionSort, b.CollisionSort);
                // The vector points from b to a, because distance - reach is negative. With a
                // reach of 50 and a distance of 30 it is 20 long; a share of 0.8 moves a by 16 and
                // b by 4 the other way.
                var push = way / distance * (distance - reach);
                a.Position += push * share;
                b.Position -= push * (1 - share);
            }
        }
    }

    private static float ShareOf(CollisionCategory own, CollisionCategory other)
    {
        if (own == other) return 0.5f;
        if (own == CollisionCategory.Immovable) return 0;
        if (other == CollisionCategory.Immovable) return 1;
        // A higher category value means lighter, so the higher one takes four fifths of the push.
        // The two shares of a pair must add up to 1 for the overlap to close.
        return own > other ? 0.8f : 0.2f;
    }

    private void ResolveWalls()
    {
        if (_lines.Count == 0) return;
        foreach (var circle in _circles)
        {
            if (circle.Disabler.IsOpen()) continue;
            foreach (var line in _lines)
            {
                float x = circle.Position.X - line.X1, y = circle.Position.Y - line.Y1;
                // Walls work from one side only: for a line that runs towards positive X, circles
                // with a smaller Y than the line are left alone.
                if (y * line.Dx - x * line.Dy < 0) continue;
                // Clamping keeps the nearest point on the segment, so past its ends the circle is
                // pushed away from the end point.
                float along = Math.Clamp((x * line.Dx + y * line.Dy) / line.MagSq, 0, 1);
                var way = new Vector2(line.Dx * along - x, line.Dy * along - y);
                if (way.SqrLength <= float.Epsilon || way.SqrLength >= _environmentDist * _environmentDist) continue;
                float distance = way.Length;
                circle.Position += way / distance * (distance - _environmentDist);
            }
        }
    }

    private void ResolveField(AStar pathFinder)
    {
        foreach (var circle in _circles)
        {
            if (circle.Disabler.IsOpen()) continue;
            // A push out of one place can lead into another, so the test is repeated, but only up
            // to MostPushes times to bound the work.
            for (int i = 0; i < MostPushes; i++)
            {
                Vector2 point = default, normal = default;
                var kind = pathFinder.TestCircleIntersection(circle.Position * FieldCellsAUnit, _environmentDist * FieldCellsAUnit, ref point, ref normal);
                if (kind is AStar.Intersection.Outside or AStar.Intersection.Inside) break;
                // The path finder works in cells, so its point is turned back into world units
                // before the distance is taken.
                float push = _environmentDist - (circle.Position - point / FieldCellsAUnit).Length;
                if (kind == AStar.Intersection.InsideOverlap) (normal, push) = (-normal, push + _environmentDist);
                if (push <= 0.01f) break;
                // The slight excess carries the circle just past the edge, so that rounding
                // doesn't leave it overlapping and use up another round.
                circle.Position += normal * (push * 1.001f);
            }
        }
    }

    private void ResolveBounds()
    {
        foreach (var circle in _circles)
        {
            if (circle.Disabler.IsOpen()) continue;
            ref var position = ref circle.Position;
            if (position.X < _worldBoundMinX) position.X = _worldBoundMinX;
            else if (position.X > _worldBoundMaxX) position.X = _worldBoundMaxX;
            if (position.Y < _worldBoundMinY) position.Y = _worldBoundMinY;
            else if (position.Y > _worldBoundMaxY) position.Y = _worldBoundMaxY;
        }
    }
}
