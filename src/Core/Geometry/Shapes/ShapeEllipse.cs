/*
 * Answers the questions of a hit shape for an ellipse whose axes lie along x and y, mostly by
 * scaling the input and using the circle tests of `GeomTools`. Wide segments and cones become
 * corners in world space first and are scaled afterwards in `IntersectsPolygon`, because widths
 * and right angles do not survive the scaling. Rim results are scaled back before they are
 * returned.
 */
using Engine;

namespace Core;

/// Does its tests in circle space: with x scaled so that it becomes a circle of its y radius.
/// Its rim points are therefore not quite the nearest ones.
public sealed partial class ShapeEllipse(float radiusX, float radiusY) : ShapeBase
{
    private readonly Vector2 _radius = new(radiusX, radiusY);
    /// <summary>
    /// Radii 4 and 2 give 0.5, which takes the rim point (4, 0) to (2, 0). Both radii must be above
    /// 0, since the scale is divided by later.
    /// </summary>
    private readonly float _scaledToCircleXAxisScale = radiusY / radiusX;

    public override void DebugDraw(Vector2 selfPos, Color color) => DebugTools.DrawEllipse(selfPos, _radius.X, _radius.Y, color);

    /// The ellipse grown by the radius, which is a little less than the circle reaches.
    public override bool IntersectsCircle(Vector2 selfPos, Vector2 pos, float radius)
    {
        // Divides each axis by its own grown radius: radii 4 and 2 with a circle of 1 give 5 and
        // 3, so a centre at (5, 0) just counts. Circle space would not help, as the other circle
        // would become an ellipse there.
        var away = (pos - selfPos) / (_radius + new Vector2(radius, radius));
        return away.SqrLength <= 1;
    }

    /// <summary>
    /// Scaling changes the length of `dir`, so it is normalized again to make the cross product a
    /// distance.
    /// </summary>
    public override bool IntersectsLine(Vector2 selfPos, Vector2 pos, Vector2 dir) =>
        MathF.Abs(Vector2.Cross(ToCircleSpace(selfPos - pos), ToCircleSpace(dir).Normalized)) <= _radius.Y;

    public override bool IntersectsLineSegment(Vector2 selfPos, Vector2 pos, Vector2 dir, float width, float length)
    {
        if (width <= 0)
        {
            // Scales the end point instead of the length, as the change depends on the direction:
            // at a scale of 0.5, a length of 10 becomes 5 along x but stays 10 along y.
            Vector2 start = ToCircleSpace(pos), way = ToCircleSpace(pos + dir * length) - start;
            float scaledLength = way.Length;
            return scaledLength > 0 && GeomTools.CircleLineSegmentIntersection(ToCircleSpace(selfPos), _radius.Y, start, way / scaledLength, scaledLength);
        }
        Span<Vector2> corners = stackalloc Vector2[4];
        GeomTools.LineCorners(corners, pos, dir, width, length);
        return IntersectsPolygon(selfPos, corners);
    }

    public override bool IntersectsCone(Vector2 selfPos, Vector2 conePos, Vector2 coneDir, float angle, float minWidth, float length)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        GeomTools.ConeCorners(corners, conePos, coneDir, angle, minWidth, length);
        return IntersectsPolygon(selfPos, corners);
    }

    public override Vector2 GetClosestPointOnRim(Vector2 selfPos, Vector2 p, float offsetResultFromRim = 0) =>
        GetPointOnRim(selfPos, p, 1, offsetResultFromRim);

    public override Vector2 GetFurthestPointOnRim(Vector2 selfPos, Vector2 p, float offsetResultFromRim = 0) =>
        GetPointOnRim(selfPos, p, -1, offsetResultFromRim);

    public override float GetDistanceToRim(Vector2 selfPos, Vector2 p)
    {
        var away = ToCircleSpace(p - selfPos);
        float distance = away.Length;
        // The centre has no direction to follow; the y radius fits the top point that
        // `GetPointOnRim` gives for it.
        if (distance <= 0) return -_radius.Y;

        // The way from the rim to the point, with x then scaled back to world units. For radii 4
        // and 2 and a point 6 to the right, `away` is (3, 0), this is (1, 0) and the result is 2.
        var fromRim = away * ((distance - _radius.Y) / distance);
        fromRim.X /= _scaledToCircleXAxisScale;
        // The sign is decided in circle space, the length measured in world units.
        return distance < _radius.Y ? -fromRim.Length : fromRim.Length;
    }

    public override float EnclosingCircleRadius() => MathF.Max(_radius.X, _radius.Y);
    public override float InscribedCircleRadius() => MathF.Min(_radius.X, _radius.Y);

    public override ShapeEllipse Clone() => new(_radius.X, _radius.Y);

    /// The top for a point at the centre.
    private Vector2 GetPointOnRim(Vector2 selfPos, Vector2 p, float side, float offset)
    {
        var away = ToCircleSpace(p - selfPos);
        float distance = away.Length;
        if (distance <= 0) return selfPos + new Vector2(0, _radius.Y);

        // `side` is 1 for the near rim and -1 for the far one. With radii 4 and 2 and a point 8 to
        // the right, `away` is (4, 0), this gives (2, 0), and scaling back gives (4, 0).
        var toRim = away * (side * _radius.Y / distance);
        toRim.X /= _scaledToCircleXAxisScale;
        // Added after scaling back, so the offset is in world units, along the ray from the
        // centre.
        return selfPos + toRim + toRim.Normalized * offset;
    }

    private bool IntersectsPolygon(Vector2 selfPos, Span<Vector2> corners)
    {
        // Overwrites the caller's corners. A positive scale on x keeps them convex and clockwise,
        // as the polygon test requires.
        foreach (ref var corner in corners) corner = ToCircleSpace(corner);
        return GeomTools.CirclePolygonIntersection(ToCircleSpace(selfPos), _radius.Y, corners);
    }

    /// <summary>
    /// Scales about the world's origin, so everything that takes part in one test has to pass
    /// through here.
    /// </summary>
    private Vector2 ToCircleSpace(Vector2 v) => new(v.X * _scaledToCircleXAxisScale, v.Y);
}
