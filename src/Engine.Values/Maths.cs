namespace Engine;

/// Single-precision helpers. Rounding is half to even.
public static class Maths
{
    public const float Deg2Rad = MathF.PI / 180;
    public const float Rad2Deg = 180 / MathF.PI;

    public static float Clamp01(float a) => a < 0 ? 0 : a > 1 ? 1 : a;
    public static float Lerp(float a, float b, float t) => a + (b - a) * Clamp01(t);
    public static float LerpUnclamped(float a, float b, float t) => a + (b - a) * t;
    public static float InverseLerp(float a, float b, float value) => a == b ? 0 : Clamp01((value - a) / (b - a));
    public static float SmoothStep(float a, float b, float t) { t = Clamp01(t); return a + (b - a) * (t * t * (3 - 2 * t)); }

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

    public static float LerpAngle(float a, float b, float t) => a + DeltaAngle(a, b) * Clamp01(t);

    public static float MoveTowards(float from, float to, float most)
    {
        if (MathF.Abs(to - from) <= most) return to;
        return to > from ? from + most : to < from ? from - most : from;
    }

    public static float MoveTowardsAngle(float from, float to, float most)
    {
        float delta = DeltaAngle(from, to);
        return -most < delta && delta < most ? to : MoveTowards(from, from + delta, most);
    }

    public static bool Approximately(float a, float b) =>
        MathF.Abs(b - a) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8);

    /// Follows a target as a critically damped spring would; `velocity` is kept between calls.
    public static float SmoothDamp(float from, float to, ref float velocity, float smoothTime, float step, float mostSpeed = float.PositiveInfinity)
    {
        if (step <= 0) return from;
        float omega = 2 / MathF.Max(0.0001f, smoothTime), x = omega * step;
        float fade = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        float most = mostSpeed * MathF.Max(0.0001f, smoothTime), change = Math.Clamp(from - to, -most, most), goal = from - change;
        float push = (velocity + omega * change) * step;
        velocity = (velocity - omega * push) * fade;
        float result = goal + (change + push) * fade;
        if (to - from > 0 == result > to)
        {
            result = to;
            velocity = 0;
        }
        return result;
    }
}
