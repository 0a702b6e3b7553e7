using System.Numerics;
using Engine;
using Vector2 = Engine.Vector2;
using Vector3 = Engine.Vector3;

namespace Core;

public static class RectExtensions
{
    public static Vector2 LerpFromMinToMax(this Rect r, Vector2 normalizedPos) =>
        new(r.X + normalizedPos.X * (r.XMax - r.X), r.Y + normalizedPos.Y * (r.YMax - r.Y));

    public static Vector2 Clamp(this Rect r, Vector2 pos) => MathTools.Clamp(pos, r.Min, r.Max);
}

public static class Vector2Extensions
{
    public static Vector2 WithX(this Vector2 v, float x) => new(x, v.Y);
    public static Vector2 WithY(this Vector2 v, float y) => new(v.X, y);
    public static Vector2 AsVector2(this Vector2Int v) => v;
    public static Vector2Int AsVector2Int(this Vector2Int v) => v;
}

public static class Vector3Extensions
{
    public static float LengthInXYPlane(this Vector3 direction) => MathF.Sqrt(direction.X * direction.X + direction.Y * direction.Y);

    /// Divides z too, so that a slope stays a slope.
    public static Vector3 NormalizedInXYPlane(this Vector3 direction)
    {
        float length = direction.LengthInXYPlane();
        return length < float.Epsilon ? direction : direction / length;
    }
}

public static class Matrix4x4Extensions
{
    /// Looks at turn and scale only.
    public static bool ContainsAnyNans(this Matrix mat)
    {
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
                if (float.IsNaN(mat[row, column])) return true;
        return false;
    }
}

public static class ColorExtensions
{
    public static Color CopyWithAlpha(this Color color, float a) => new(color.R, color.G, color.B, a);
}

public static class NumbersExtensions
{
    public static int CountBits(this uint v) => BitOperations.PopCount(v);
}

public static class ImageExtensions
{
    public static void SetAlpha(this Engine.Ui.Image image, float alpha) => image.Alpha = alpha;
}
