/*
 * Holds two floats as a range, compares them exactly and draws random values between them; a
 * default instance runs from 0 to 0.
 */
using Engine;

namespace Core;

[Authored]
public partial struct FloatRange(float min, float max) : IEquatable<FloatRange>
{
    public float Min = min, Max = max;

    /// Both ends are possible.
    public readonly float Random() => Rng.Range(Min, Max);

    public static bool operator ==(FloatRange a, FloatRange b) => a.Min == b.Min && a.Max == b.Max;
    public static bool operator !=(FloatRange a, FloatRange b) => !(a == b);

    public readonly bool Equals(FloatRange other) => this == other;
    public override readonly bool Equals(object? other) => other is FloatRange range && this == range;
    /// <summary>
    /// A sum ignores order: 1 to 2 and 2 to 1 share a hash but stay unequal.
    /// </summary>
    public override readonly int GetHashCode() => Min.GetHashCode() + Max.GetHashCode();
}

