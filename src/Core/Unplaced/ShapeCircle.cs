/*
 * Gives the circle's bounding box with y upwards: radius 2 around the origin gives (-2, 2) and (2,
 * -2).
 */
using Engine;

namespace Core;

public sealed partial class ShapeCircle
{
    public override void GetAABB(Vector2 selfPos, out Vector2 topLeft, out Vector2 bottomRight) =>
        (topLeft, bottomRight) = (selfPos + new Vector2(-_radius, _radius), selfPos + new Vector2(_radius, -_radius));
}
