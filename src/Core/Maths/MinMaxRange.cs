using Engine;

namespace Core;

/// A range as authored data holds it.
[Authored]
public sealed partial class MinMaxRange
{
    public float Min, Max;

    public MinMaxRange() { }
    public MinMaxRange(float min, float max) => (Min, Max) = (min, max);
    public MinMaxRange(MinMaxRange other) : this(other.Min, other.Max) { }

    public float RandomValue() => Rng.Range(Min, Max);

    public static implicit operator Vector2(MinMaxRange range) => new(range.Min, range.Max);

    /// Changes the range itself, which its users count on; copy it first to keep it.
    public static MinMaxRange operator *(MinMaxRange range, float multiplier)
    {
        range.Min *= multiplier;
        range.Max *= multiplier;
        return range;
    }
}
