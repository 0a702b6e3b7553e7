/*
 * Small vector helpers that return new values and leave their argument alone.
 */
using Vector2 = Engine.Vector2;
using Vector3 = Engine.Vector3;

namespace Core;

public static partial class Vector2Extensions
{
    public static Vector2 WithX(this Vector2 v, float x) => new(x, v.Y);
    public static Vector2 WithY(this Vector2 v, float y) => new(v.X, y);
}

public static class Vector3Extensions
{
    public static float LengthInXYPlane(this Vector3 direction) => MathF.Sqrt(direction.X * direction.X + direction.Y * direction.Y);

    /// Divides z too, so that a slope stays a slope.
    public static Vector3 NormalizedInXYPlane(this Vector3 direction)
    {
        float length = direction.LengthInXYPlane();
        // Only a length of exactly 0 is below `Epsilon`; returning the input avoids dividing by
        // it. (3, 4, 10) has length 5 and becomes (0.6, 0.8, 2).
        return length < float.Epsilon ? direction : direction / length;
    }
}

