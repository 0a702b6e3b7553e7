using Engine;

namespace Core;

public static partial class MathTools
{
    /// Radians counter-clockwise from the x axis, from 0 up to a full turn.
    public static float AngleTowardsX(Vector2 v)
    {
        float length = v.Length;
        if (length == 0) return 0;

        float angle = MathF.Acos(Clamp(v.X / length, -1, 1));
        return v.Y >= 0 ? angle : MathF.Tau - angle;
    }

    public static float AngleTowards(Vector2 from, Vector2 to) => AngleTowardsX(to - from);

    /// Radians. Which of both vectors reaches higher decides the side, and not the turn from one to the other: authored data counts on it.
    public static float AngleBetween(Vector2 v0, Vector2 v1)
    {
        float angle = MathF.Acos(Clamp(Vector2.Dot(v0.Normalized, v1.Normalized), -1, 1));
        return v1.Y > v0.Y ? MathF.Tau - angle : angle;
    }

    public static float EstimateEllipsePerimeter(float majorRadius, float minorRadius)
    {
        float sum = majorRadius + minorRadius, h = Sq(majorRadius - minorRadius) / Sq(sum);
        float series = h * 0.25f + 1 + h * h * 0.015625f + h * h * h * 0.00390625f + h * h * h * h * 0.0015258789f;
        return sum * MathF.PI * series;
    }
}
