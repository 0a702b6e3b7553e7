namespace Engine;

/// Single-precision helpers. Rounding is half to even.
public static class Maths
{
    public const float Deg2Rad = MathF.PI / 180;
    public const float Rad2Deg = 180 / MathF.PI;

    public static float Clamp01(float a) => a < 0 ? 0 : a > 1 ? 1 : a;
    public static float Lerp(float a, float b, float t) => a + (b - a) * Clamp01(t);
    public static float LerpUnclamped(float a, float b, float t) => a + (b - a) * t;

    public static int RoundToInt(float a) => (int)MathF.Round(a);
    public static int FloorToInt(float a) => (int)MathF.Floor(a);
    public static int CeilToInt(float a) => (int)MathF.Ceiling(a);

    /// From 0 up to, but not including, `length`; also for negative values.
    public static float Repeat(float a, float length)
    {
        float rest = a - MathF.Floor(a / length) * length;
        return rest < 0 || rest >= length ? 0 : rest;      // rounding may reach either end
    }

    public static float PingPong(float a, float length) => length - MathF.Abs(Repeat(a, length * 2) - length);

    /// Degrees from one angle to another by the shorter way.
    public static float DeltaAngle(float from, float to)
    {
        float delta = Repeat(to - from, 360);
        return delta > 180 ? delta - 360 : delta;
    }

    public static float MoveTowards(float from, float to, float most)
    {
        if (MathF.Abs(to - from) <= most) return to;
        return to > from ? from + most : to < from ? from - most : from;
    }
}
