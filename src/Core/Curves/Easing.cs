namespace Core;

/// Ways from 0 to 1 over a normalised time, and waves.
/// The forms with four arguments take the time, the first value, the change and the duration.
public static partial class Easing
{
    /// From 0 to 1 and back, so many times.
    public static float Sine01(double t, float periods) => (float)Math.Sin((t * periods - 0.25) * Math.Tau) * 0.5f + 0.5f;

    /// Starts a thousandth above 0.
    public static float ExpoEaseIn(float t) => MathF.Pow(2, 10 * (t - 1));

    /// Ends a thousandth below 1.
    public static float ExpoEaseOut(float t) => 1 - MathF.Pow(2, -10 * t);

    public static float CubicEaseIn(float t) => t * t * t;

    public static float CubicEaseOut(float t) => Cube(t - 1) + 1;

    public static float CubicEaseInOut(float t) => t * 2 < 1 ? 0.5f * Cube(t * 2) : 0.5f * (Cube(t * 2 - 2) + 2);

    public static float QuadEaseOut(float t) => -(t - 2) * t;

    /// Level at both ends. Not limited to the range.
    public static float SmoothStep(float t) => t * t * t * (t * (6 * t - 15) + 10);

    private static float Cube(float a) => a * a * a;
}
