/*
 * Maps a share, clamped to 0..1, onto the range: from 10 to 20, 0.25 gives 12.5.
 */
using Engine;

namespace Core;

public sealed partial class MinMaxRange
{
    public float Lerp(float value) => Min + Maths.Clamp01(value) * (Max - Min);
}
