using Engine;

namespace Core;

/// Smooth noise in the plane: it wanders, and is the same at the same place. 0.5 at every whole place.
public static class Noise
{
    /// 0 to 1.
    public static float Perlin(float x, float y)
    {
        int left = (int)MathF.Floor(x), low = (int)MathF.Floor(y);
        float u = x - left, v = y - low;
        float lower = Maths.Lerp(Slope(left, low, u, v), Slope(left + 1, low, u - 1, v), Smooth(u));
        float upper = Maths.Lerp(Slope(left, low + 1, u, v - 1), Slope(left + 1, low + 1, u - 1, v - 1), Smooth(u));
        return Maths.Clamp01(0.5f + Maths.Lerp(lower, upper, Smooth(v)) * 0.7071068f);
    }

    private static float Smooth(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    /// Each corner of the grid leans its own way.
    private static float Slope(int x, int y, float dx, float dy)
    {
        uint hash = (uint)x * 0x9E3779B1 ^ (uint)y * 0x85EBCA77;
        hash = (hash ^ hash >> 15) * 0x2C1B3C6D;
        var (sin, cos) = MathF.SinCos((hash ^ hash >> 13) * (MathF.Tau / uint.MaxValue));
        return cos * dx + sin * dy;
    }
}
