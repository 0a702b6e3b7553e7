/*
 * Gives shapes their bounds, and the base class derives overlap and rim directions from the Meets
 * and GetClosestPointOnRim of each shape. Shapes hold no position; the caller passes it in.
 */
using Engine;

namespace Core;

public abstract partial class ShapeBase
{
    public virtual void Cache(Vector2 direction) { }
    /// <summary>
    /// Y points up, so topLeft has the larger Y: a circle of radius 2 at (5, 5) gives (3, 7) and
    /// (7, 3).
    /// </summary>
    public abstract void GetAABB(Vector2 selfPos, out Vector2 topLeft, out Vector2 bottomRight);

    /// <summary>
    /// Only the yes or no of Meets counts here; its further result is dropped.
    /// </summary>
    public virtual bool IntersectsShape(Vector2 selfPos, ShapeBase otherShape, Vector2 otherPos) =>
        Meets(selfPos, otherShape, otherPos, out _);

    /// Not normalised.
    public virtual Vector2 GetDirectionFromRimToPoint(Vector2 selfPos, Vector2 point) => point - GetClosestPointOnRim(selfPos, point);

    /// Not normalised.
    public virtual Vector2 GetDirectionFromRimToRim(Vector2 selfPos, ShapeBase otherShape, Vector2 otherPos) =>
        otherShape.GetClosestPointOnRim(otherPos, selfPos) - GetClosestPointOnRim(selfPos, otherPos);
}

public sealed partial class ShapeCircle
{
    public override void GetAABB(Vector2 selfPos, out Vector2 topLeft, out Vector2 bottomRight) =>
        (topLeft, bottomRight) = (selfPos + new Vector2(-_radius, _radius), selfPos + new Vector2(_radius, -_radius));
}

public sealed partial class ShapeEllipse
{
    public override void GetAABB(Vector2 selfPos, out Vector2 topLeft, out Vector2 bottomRight) =>
        (topLeft, bottomRight) = (selfPos + new Vector2(-_radius.X, _radius.Y), selfPos + new Vector2(_radius.X, -_radius.Y));
}
