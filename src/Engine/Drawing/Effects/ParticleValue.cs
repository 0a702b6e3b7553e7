namespace Engine;

public enum ParticleValueMode { Constant, Curve, TwoCurves, TwoConstants }

/// A number of a particle effect: fixed, along a curve, or anywhere between two of either.
[Authored]
public sealed record ParticleValue
{
    public ParticleValueMode Mode { get; init; }
    public float Min { get; init; }

    /// The constant, if there is only one.
    public float Max { get; init; }
    public Curve? MinCurve { get; init; }

    /// The curve, if there is only one.
    public Curve? MaxCurve { get; init; }
    public float Multiplier { get; init; } = 1;

    public static ParticleValue Between(float min, float max) => new() { Mode = ParticleValueMode.TwoConstants, Min = min, Max = max };
    public static ParticleValue Along(Curve curve, float multiplier = 1) => new() { Mode = ParticleValueMode.Curve, MaxCurve = curve, Multiplier = multiplier };
    public static ParticleValue Between(Curve min, Curve max, float multiplier = 1) =>
        new() { Mode = ParticleValueMode.TwoCurves, MinCurve = min, MaxCurve = max, Multiplier = multiplier };

    public ParticleValue Times(float factor) => this with { Min = Min * factor, Max = Max * factor, Multiplier = Multiplier * factor };

    public static implicit operator ParticleValue(float constant) => new() { Min = constant, Max = constant };

    /// `time` and `random` from 0 to 1; `random` says where between the two.
    public float Evaluate(float time, float random = 1) => Mode switch
    {
        ParticleValueMode.Constant => Max,
        ParticleValueMode.Curve => (MaxCurve?.Evaluate(time) ?? 0) * Multiplier,
        ParticleValueMode.TwoCurves => Maths.Lerp(MinCurve?.Evaluate(time) ?? 0, MaxCurve?.Evaluate(time) ?? 0, random) * Multiplier,
        _ => Maths.Lerp(Min, Max, random),
    };
}
