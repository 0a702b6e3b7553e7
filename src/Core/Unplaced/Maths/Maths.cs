using Engine;

namespace Core;

public partial struct FloatRange
{
    public readonly float Lerp(float val, bool limit = true) => Min + (Max - Min) * (limit ? Maths.Clamp01(val) : val);
    public readonly bool IsZero() => Min == 0 && Max == 0;
}

public sealed partial class MinMaxRange
{
    public float Lerp(float value) => Min + Maths.Clamp01(value) * (Max - Min);
}

public partial struct SerializableBool3
{
    /// The choices in an editor's order. What is stored is `value`, whose numbers are others.
    public enum Enum { True, False, None }

    public static readonly SerializableBool3 False = new(0), True = new(1);
    public static SerializableBool3 Parse(string? value) => new(value);
}
