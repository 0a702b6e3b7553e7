/*
 * Turns a tween's linear share into an eased one. At splits an ease into a curve and a direction;
 * In holds the curves as they gain speed, and the Out and InOut directions mirror it, or join two
 * halves of it. Bounce is written as it dies down, so In mirrors it back.
 */
namespace Engine;

/// How a movement gains and loses speed.
public enum Ease
{
    /// <summary>
    /// At computes with these positions: after Linear come threes of In, Out, InOut, in the order
    /// of the cases of In.
    /// </summary>
    Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc, InBack, OutBack, InOutBack, InElastic, OutElastic, InOutElastic, InBounce, OutBounce, InOutBounce,
}

public static class Eases
{
    public const float UsualOvershoot = 1.70158f;

    /// `overshoot` is how far the Back kinds go beyond the end.
    public static float At(this Ease ease, float t, float overshoot = UsualOvershoot)
    {
        if (t <= 0) return 0;
        if (t >= 1) return 1;
        if (ease == Ease.Linear) return t;
        // OutCubic is 8, so kind 2 and remainder 1: t = 0.5 gives 1 - 0.125 = 0.875.
        int kind = ((int)ease - 1) / 3;
        return (((int)ease - 1) % 3) switch
        {
            0 => In(kind, t, overshoot),
            1 => 1 - In(kind, 1 - t, overshoot),
            _ => t < 0.5f ? In(kind, t * 2, overshoot * 1.525f) / 2 : 1 - In(kind, 2 - t * 2, overshoot * 1.525f) / 2,
        };
    }

    private static float In(int kind, float t, float overshoot) => kind switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
        6 => 1 - MathF.Sqrt(MathF.Max(0, 1 - t * t)),
        7 => t * t * ((overshoot + 1) * t - overshoot),
        8 => t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f),
        _ => 1 - Bounce(1 - t),
    };

    private static float Bounce(float t)
    {
        const float steep = 7.5625f, span = 2.75f;
        if (t < 1 / span) return steep * t * t;
        // The first factor lowers t before the second reads it, which makes a square: 0.5 becomes
        // about -0.045 and gives 0.766.
        if (t < 2 / span) return steep * (t -= 1.5f / span) * t + 0.75f;
        if (t < 2.5f / span) return steep * (t -= 2.25f / span) * t + 0.9375f;
        return steep * (t -= 2.625f / span) * t + 0.984375f;
    }
}
