using Engine;

namespace Proto.Math;

public sealed partial class FloatRange
{
    public static implicit operator FloatRange(Vector2 v) => new() { Min = v.X, Max = v.Y };
}

public sealed partial class IntRange
{
    public static implicit operator IntRange(Vector2Int v) => new() { Min = v.X, Max = v.Y };
}
