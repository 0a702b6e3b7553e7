/*
 * Leads the camera along `_smoothPath` beside the group it follows. FollowPath finds the point of
 * the path nearest to the middle of the group, remembers its segment, and aims LeadingDist further
 * on, past the next corner if need be. GlideTo gives both axes the same time, so they arrive
 * together.
 */
namespace Game.Client;

/// A rail through the level. The camera stays beside the heroes, a little ahead.
public sealed partial class CameraController
{
    private const float LongestGlide = 2, SecondsPerUnit = 0.01f;
    private const float ShortestSegmentSq = 1e-10f;

    public Vector2 GetClosestPointFromSquadToLineSeqment(Vector2 p1, Vector2 p2)
    {
        var way = p2 - p1;
        if (way.SqrLength < ShortestSegmentSq || _targetControlGroup is null || !_targetControlGroup.GetCharacterBoundingBox(out var box)) return p1;
        // From (0, 0) to (10, 0) with the group at (4, 3), the share is 40 / 100 and the point (4,
        // 0). Clamping keeps it between the two ends.
        return p1 + way * Maths.Clamp01(Vector2.Dot(box.Center - p1, way) / way.SqrLength);
    }

    /// Only the neighbourhood of the present segment counts: paths may cross themselves.
    private void FollowPath()
    {
        if (_smoothPath.Count < 2 || _targetControlGroup is null || !_targetControlGroup.GetCharacterBoundingBox(out var box)) return;
        var best = _smoothPath[0];
        float least = float.MaxValue;
        // From segment 5 this tries 3 to 6. Both bounds are fixed at the start, so a better match
        // inside the loop does not move the window.
        for (int i = Math.Max(_currentLineSeqA - 2, 0), end = Math.Min(_currentLineSeqA + 2, _smoothPath.Count - 1); i < end; i++)
        {
            var point = GetClosestPointFromSquadToLineSeqment(_smoothPath[i], _smoothPath[i + 1]);
            float distance = (point - box.Center).Length;
            if (distance >= least) continue;
            (best, least, _currentLineSeqA, _currentLineSeqB) = (point, distance, i, i + 1);
        }

        var corner = _smoothPath[_currentLineSeqB];
        float toCorner = (corner - best).Length;
        if (_currentLineSeqB + 1 < _smoothPath.Count && toCorner < LeadingDist)
        {
            float left = LeadingDist - toCorner;
            // Short remainders are drawn towards half the lead: with a lead of 10 and 7 to the
            // corner, 3 becomes 4, while 6 stays 6.
            if (left <= LeadingDist / 2) left = (left + LeadingDist / 2) / 2;
            _followedPos = corner + (_smoothPath[_currentLineSeqB + 1] - corner).Normalized * left;
        }
        else _followedPos = best + (corner - best).Normalized * LeadingDist;
        _targetPos = _followedPos;
        GlideTo(_targetPos, LongestGlide);
    }

    private void GlideTo(Vector2 target, float longest)
    {
        // 50 units take 0.5 seconds, and from 200 units on the limit of 2 applies.
        float time = Math.Min(SecondsPerUnit * (target - CameraFocalPos).Length, longest);
        _xInterpolator.SetDestination(target.X, time);
        _yInterpolator.SetDestination(target.Y, time);
    }
}
