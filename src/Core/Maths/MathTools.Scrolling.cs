using Engine;

namespace Core;

public static partial class MathTools
{
    /// Where a list stands that shows `centerTo` at its top, `yOffset` below the edge, without leaving a gap at its end.
    public static Vector2 GetScrollPosition(float contentHeight, float viewHeight, Vector2 centerTo, float yOffset)
    {
        float y = -centerTo.Y - yOffset;
        float shown = contentHeight - y;
        if (shown < viewHeight) y -= viewHeight - shown;
        return new Vector2(centerTo.X, MathF.Max(y, 0));
    }
}
