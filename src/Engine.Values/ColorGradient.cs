/*
 * Blends linearly between colour stops sorted by position, holds the end colours outside them, and
 * gives white without stops.
 */
namespace Engine;

/// A colour over a share of time or way.
public sealed class ColorGradient(params (float At, Color Color)[] stops)
{
    private readonly (float At, Color Color)[] _stops = [.. stops.OrderBy(stop => stop.At)];

    public static ColorGradient Solid(Color color) => new((0, color));

    public Color Evaluate(float at)
    {
        if (_stops.Length == 0) return Color.White;
        if (at <= _stops[0].At) return _stops[0].Color;
        // With stops at 0 and 0.5, 0.25 lies halfway, so both colours count equally.
        for (int i = 1; i < _stops.Length; i++)
            if (at <= _stops[i].At)
                return Color.Lerp(_stops[i - 1].Color, _stops[i].Color, (at - _stops[i - 1].At) / MathF.Max(1e-6f, _stops[i].At - _stops[i - 1].At));
        return _stops[^1].Color;
    }
}
