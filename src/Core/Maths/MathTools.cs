using Engine;

namespace Core;

/// Numbers, grids, vectors, angles and chance.
public static partial class MathTools
{
    public delegate float EaseFn(float t);

    public const float Sqrt2 = 1.4142135f;

    public static float Clamp(float v, float min, float max) => v <= min ? min : v >= max ? max : v;
    public static int Clamp(int v, int min, int max) => min >= v ? min : v < max ? v : max;

    public static float Sq(float v) => v * v;
    public static long Sq(long v) => v * v;

    /// 1 for zero, too.
    public static int SignToInt(float v) => v >= 0 ? 1 : -1;

    public static int ManhattanDistance(Vector2Int a, Vector2Int b) => Math.Abs(b.X - a.X) + Math.Abs(b.Y - a.Y);

    /// The length of a way over a grid that may go diagonally.
    public static float OctileDistance(int aX, int aY, int bX, int bY)
    {
        int dx = Math.Abs(aX - bX), dy = Math.Abs(aY - bY);
        int diagonal = Math.Min(dx, dy);
        return diagonal * Sqrt2 + (Math.Max(dx, dy) - diagonal);
    }

    /// Touching edges count as inside.
    public static bool Contains(RectInt rect, RectInt other) =>
        other.XMin >= rect.XMin && other.XMax <= rect.XMax && other.YMin >= rect.YMin && other.YMax <= rect.YMax;
}
