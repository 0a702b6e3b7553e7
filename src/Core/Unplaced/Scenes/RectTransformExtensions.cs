/*
 * Sets the edges of UI rectangles and converts their areas to the space of the parent or the
 * screen. The edge setters replace one coordinate of an offset and keep the other. The screen
 * methods fetch the world corners and project them through the given camera. The parent methods
 * work from offsets, anchors and pivot, and have an answer for a parent that is not a UiRect.
 */
using Engine;

namespace Core;

public static partial class RectTransformExtensions
{
    /// Distances of the own edges from the anchors, inwards.
    public static void SetLeft(this UiRect rt, float left) => rt.OffsetMin = rt.OffsetMin.WithX(left);

    /// <summary>
    /// Offsets grow to the right and upwards, so an inward distance from the right or top changes
    /// its sign: 10 is stored as -10.
    /// </summary>
    public static void SetRight(this UiRect rt, float right) => rt.OffsetMax = rt.OffsetMax.WithX(-right);
    public static void SetTop(this UiRect rt, float top) => rt.OffsetMax = rt.OffsetMax.WithY(-top);
    public static void SetBottom(this UiRect rt, float bottom) => rt.OffsetMin = rt.OffsetMin.WithY(bottom);

    /// <summary>
    /// Copies anchors, position, size and pivot; the parent is not changed, so the same values may
    /// cover another area there.
    /// </summary>
    public static void CopyRectTransform(this UiRect copyTo, UiRect copyFrom)
    {
        copyTo.AnchorMin = copyFrom.AnchorMin;
        copyTo.AnchorMax = copyFrom.AnchorMax;
        copyTo.AnchoredPosition = copyFrom.AnchoredPosition;
        copyTo.SizeDelta = copyFrom.SizeDelta;
        copyTo.Pivot = copyFrom.Pivot;
    }

    public static Vector2 LerpFromMinToMax(this UiRect transform, Vector2 normalizedPos) => transform.Area.LerpFromMinToMax(normalizedPos);

    /// The same in pixels of the screen.
    public static Rect GetScreenAABox(this UiRect transform, Camera cam)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        transform.GetWorldCorners(corners);
        // By reference, so each world corner is overwritten in place by its screen position.
        foreach (ref var corner in corners) corner = cam.WorldToScreen(corner);
        return BoxAround(corners);
    }

    /// From the lower left corner to the upper right one, as they are on the screen: the size of a turned rectangle may be negative.
    public static Rect RectTransformToScreenSpace(this UiRect transform, Camera cam, bool cutDecimals = false)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        transform.GetWorldCorners(corners);
        return Rect.MinMax(OnScreen(corners[0]), OnScreen(corners[2]));

        Vector2 OnScreen(Vector3 corner)
        {
            Vector2 point = cam.WorldToScreen(corner);
            // Cuts towards zero, not down: 3.7 becomes 3 and -3.7 becomes -3.
            return cutDecimals ? new Vector2(MathF.Truncate(point.X), MathF.Truncate(point.Y)) : point;
        }
    }

    public static Rect GetRectInParentSpace(this UiRect transform) => transform.GetRectInParentSpace(transform.Area);

    public static Rect GetRectInParentSpace(this UiRect transform, Rect rect)
    {
        // Finds how far the rectangle moves on its way into the parent's space. For one axis, an
        // OffsetMin of 10, a pivot of 0.5 and a size of 100 give 60.
        var by = transform.OffsetMin + transform.Pivot * rect.Size;
        // The anchor is a share of the parent's size: 0.25 of 400 adds 100. Without a UiRect as
        // parent this part is left out.
        if (transform.Parent is UiRect parent) by += transform.AnchorMin * parent.Area.Size;
        return new Rect(rect.Position + by, rect.Size);
    }

    public static Vector2 GetParentSize(this UiRect transform) => transform.Parent is UiRect parent ? parent.Area.Size : Vector2.Zero;

    /// Shares of the parent's size; nothing without a parent that has one.
    public static Vector2 GetNormalizedPosInParentRect(this UiRect transform, Vector2 pos)
    {
        if (transform.Parent is not UiRect parent || parent.Area.Size == Vector2.Zero) return Vector2.Zero;
        // In a parent from 100 to 500, position 200 gives 0.25. Nothing is clamped, so a position
        // outside gives less than 0 or more than 1.
        return (pos - parent.Area.Min) / parent.Area.Size;
    }
}
