/*
 * Tests points and other rectangles against one placed by a matrix.
 */
using Engine;

namespace Core;

public sealed partial class RectangleTrs
{
    public bool Contains(Vector2 p0)
    {
        // In the rectangle's own space it is centred on 0, so half the size bounds each axis.
        Vector2 local = inverse.MultiplyPoint3x4(p0), half = size * 0.5f;
        return local.X >= -half.X && local.X <= half.X && local.Y >= -half.Y && local.Y <= half.Y;
    }

    /// As if it were not turned.
    public Rect ToRect() => new((Vector2)matrix.Position - size * 0.5f, size);

    public bool Overlaps(RectangleTrs otherRectangle) => ToRect().Overlaps(otherRectangle.ToRect());
}
