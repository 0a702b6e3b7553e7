/*
 * Answers the questions of a hit shape for a circle: the intersection tests pass its radius on to
 * `GeomTools`, and the rim questions follow from the distance to the centre. The radius is its
 * only state and is fixed at construction, so one instance can serve at several positions.
 */
using Engine;

namespace Core;

public sealed partial class ShapeCircle(float radius) : ShapeBase
{
    private readonly float _radius = radius;

    public override void DebugDraw(Vector2 selfPos, Color color) => DebugTools.DrawCircle(selfPos, _radius, color);

    /// <summary>
    /// `radius` is the other circle's here and hides the constructor's parameter; the shape's own
    /// is `_radius`.
    /// </summary>
    public override bool IntersectsCircle(Vector2 selfPos, Vector2 pos, float radius) =>
        GeomTools.CircleCircleIntersection(selfPos, _radius, pos, radius);

    /// <summary>
    /// Needs `dir` with the length 1, and a line that only touches is no hit, unlike a touching
    /// circle.
    /// </summary>
    public override bool IntersectsLine(Vector2 selfPos, Vector2 pos, Vector2 dir) =>
        GeomTools.CircleLineIntersection(selfPos, _radius, pos, dir);

    public override bool IntersectsLineSegment(Vector2 selfPos, Vector2 pos, Vector2 dir, float width, float length) =>
        GeomTools.CircleLineSegmentIntersection(selfPos, _radius, pos, dir, width, length);

    public override bool IntersectsCone(Vector2 selfPos, Vector2 conePos, Vector2 coneDir, float angle, float minWidth, float length) =>
        GeomTools.CircleConeIntersection(selfPos, _radius, conePos, coneDir, angle, minWidth, length);

    public override bool ContainsPoint(Vector2 selfPos, Vector2 p) => MathTools.Distance(selfPos, p) <= _radius;

    /// The centre for a point at the centre.
    public override Vector2 GetClosestPointOnRim(Vector2 selfPos, Vector2 p, float offsetResultFromRim = 0) =>
        selfPos + (p - selfPos).Normalized * (_radius + offsetResultFromRim);

    /// <summary>
    /// Lies across the centre from `p`: with radius 2 at (0, 0) and `p` at (5, 0) it is (-2, 0), or
    /// (-3, 0) with an offset of 1.
    /// </summary>
    public override Vector2 GetFurthestPointOnRim(Vector2 selfPos, Vector2 p, float offsetResultFromRim = 0) =>
        selfPos - (p - selfPos).Normalized * (_radius + offsetResultFromRim);

    /// <summary>
    /// Runs from -`_radius` at the centre through 0 on the rim.
    /// </summary>
    public override float GetDistanceToRim(Vector2 selfPos, Vector2 p) => MathTools.Distance(selfPos, p) - _radius;
    public override float EnclosingCircleRadius() => _radius;
    public override float InscribedCircleRadius() => _radius;

    public override ShapeCircle Clone() => new(_radius);
}
