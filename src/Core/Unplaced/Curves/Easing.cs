/*
 * Turns progress into shaped values for animation. The one-argument curves take progress as t, and
 * the forms with b, c and d divide the time t by the duration d, scale the curve by the change c
 * and add the start b. Those forms don't guard the division, so d must not be zero.
 */
using Engine;

namespace Core;

public static partial class Easing
{
    /// <summary>
    /// Peaks at 1 for t = 0.5 and is 0 at t = 0 and t = 1; beyond these it turns negative.
    /// </summary>
    public static float TriangleWave(float t) => 1 - MathF.Abs(2 * t - 1);
    public static float SquareWave(float t, float leadIn) => t < leadIn ? 0 : 1;
    public static float SineWave(float t, float periods) => MathF.Sin(t * periods * MathF.Tau);
    public static float ExpoEaseIn(float t, float b, float c, float d) => b + c * ExpoEaseIn(t / d);
    /// <summary>
    /// Ends a little short of b + c: at t = d the factor is 1 - 2^-10, about 0.999.
    /// </summary>
    public static float ExpoEaseOut(float t, float b, float c, float d) => b + c * (1 - MathF.Pow(2, t * -10 / d));
    public static float CubicEaseIn(float t, float b, float c, float d) => b + c * CubicEaseIn(t / d);
    public static float CubicEaseOut(float t, float b, float c, float d) => b + c * CubicEaseOut(t / d);
    public static float CubicEaseInOut(float t, float b, float c, float d) => b + c * CubicEaseInOut(t / d);
    public static float QuadEaseIn(float t) => t * t;
    public static float QuadEaseIn(float t, float b, float c, float d) => b + c * QuadEaseIn(t / d);
    public static float QuadEaseOut(float t, float b, float c, float d) => b + c * QuadEaseOut(t / d);

    /// Rises above 1 and settles there.
    public static float EaseOutBack(float t)
    {
        float t2 = t * t, t3 = t2 * t, t4 = t2 * t2, t5 = t4 * t;
        // The coefficients add up to 1, so t = 1 lands exactly on the target; at t = 0.5 the value
        // is already about 1.027.
        return 5.75f * t + (9.6f * t3 + (-2.7f * t4 + -0.15f * t5) + -11.5f * t2);
    }

    public static float EaseOutBack(float t, float b, float c, float d) => b + c * EaseOutBack(t / d);

    /// Starts more gently than `EaseOutBack`.
    public static float EaseOutBack2(float t)
    {
        float t2 = t * t, t3 = t2 * t, t4 = t2 * t2, t5 = t4 * t;
        // These coefficients also add up to 1. There is no linear term, so the curve leaves 0 with
        // no slope, where EaseOutBack starts with a slope of 5.75.
        return 1.5f * t2 + (16.195f * t3 + (-31.8925f * t4 + 15.1975f * t5));
    }

    public static float EaseOutBack2(float t, float b, float c, float d) => b + c * EaseOutBack2(t / d);

    /// Fits the shape of a tween's own ease; only the time counts.
    public static float SmoothStepTween(float t, float duration, float overshootOrAmplitude, float period) => Maths.Clamp01(SmoothStep(t));

    public static float BounceEaseout(float time) => BounceEaseout(time, 1);

    public static float BounceEaseout(float time, float duration)
    {
        float x = time / duration;
        // 7.5625 is 2.75 squared, so this parabola reaches 1 at x = 1 / 2.75. The later hops also
        // start and end at 1, which keeps the curve unbroken; they dip to 0.75, 0.9375 and
        // 0.984375 in between.
        if (x < 1 / 2.75f) return x * (x * 7.5625f);
        if (x < 2 / 2.75f) return Hop(x - 0.5454546f, 0.75);
        if (x < 2.5f / 2.75f) return Hop(x - 0.8181818f, 0.9375);
        return Hop(x - 0.9545454f, 0.984375);

        static float Hop(double fromTop, double top) => (float)(7.5625 * fromTop * fromTop + top);
    }

    public static float Linear(float t) => t;
}
