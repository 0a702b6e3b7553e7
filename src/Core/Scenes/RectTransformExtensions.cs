using Engine;

namespace Core;

/// Placing and measuring interface rectangles.
public static partial class RectTransformExtensions
{
    /// The upright box around the rectangle in the world.
    public static Rect GetWorldAABox(this UiRect transform)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        transform.GetWorldCorners(corners);
        return BoxAround(corners);
    }

    private static Rect BoxAround(ReadOnlySpan<Vector3> corners)
    {
        Vector2 min = corners[0], max = corners[0];
        foreach (var corner in corners[1..]) (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        return Rect.MinMax(min, max);
    }
}
