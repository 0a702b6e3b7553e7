/*
 * Blends between the range's ends: from 10 to 20, 0.25 gives 12.5.
 */
using Engine;

namespace Core;

public partial struct FloatRange
{
    /// <summary>
    /// Without the limit, values outside 0 to 1 run past the ends.
    /// </summary>
    public readonly float Lerp(float val, bool limit = true) => Min + (Max - Min) * (limit ? Maths.Clamp01(val) : val);
    public readonly bool IsZero() => Min == 0 && Max == 0;
}
