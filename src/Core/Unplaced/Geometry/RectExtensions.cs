/*
 * Maps normalised positions into a rectangle and limits points to it.
 */
using Engine;

namespace Core;

public static class RectExtensions
{
    /// <summary>
    /// Not clamped: (0.5, 0.5) is the centre, 1.5 lies beyond the maximum.
    /// </summary>
    public static Vector2 LerpFromMinToMax(this Rect r, Vector2 normalizedPos) =>
        new(r.X + normalizedPos.X * (r.XMax - r.X), r.Y + normalizedPos.Y * (r.YMax - r.Y));

    public static Vector2 Clamp(this Rect r, Vector2 pos) => MathTools.Clamp(pos, r.Min, r.Max);
}
