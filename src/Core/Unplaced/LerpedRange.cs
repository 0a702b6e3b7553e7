/*
 * Lets callers read the range's upper value.
 */
namespace Core;

public sealed partial class LerpedRange
{
    public float MaxValue => _maxValue;
}
