using Engine;

namespace Core;

[Authored]
public struct FloatRange(float min, float max) : IEquatable<FloatRange>
{
    public float Min = min, Max = max;

    /// Both ends are possible.
    public readonly float Random() => Rng.Range(Min, Max);

    public readonly float Lerp(float val, bool limit = true) => Min + (Max - Min) * (limit ? Maths.Clamp01(val) : val);

    public readonly bool IsZero() => Min == 0 && Max == 0;

    public static bool operator ==(FloatRange a, FloatRange b) => a.Min == b.Min && a.Max == b.Max;
    public static bool operator !=(FloatRange a, FloatRange b) => !(a == b);

    public readonly bool Equals(FloatRange other) => this == other;
    public override readonly bool Equals(object? other) => other is FloatRange range && this == range;
    public override readonly int GetHashCode() => Min.GetHashCode() + Max.GetHashCode();
}

/// The bounds that an editor offers for a field.
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class FloatRangeAttribute(float min, float max) : Attribute
{
    public float Min { get; } = min;
    public float Max { get; } = max;
}
