using Engine;

namespace Core;

public static partial class MathTools
{
    /// Where `_in` stands from `inStart` (0) to `inEnd` (1); 1 where both are the same.
    public static float GetLerp(float _in, float inStart, float inEnd) => inStart == inEnd ? 1 : (_in - inStart) / (inEnd - inStart);

    public static float Remap(float _in, float inLow, float inHigh, float outLow, float outHigh) =>
        outLow + (outHigh - outLow) * Maths.Clamp01(GetLerp(_in, inLow, inHigh));

    public static float RemapClamped(float _in, float inLow, float inHigh, float outLow, float outHigh) =>
        Remap(_in, inLow, inHigh, outLow, outHigh);

    /// The easing sees the position as it is; only its result is kept within the range.
    public static float RemapFn(float _in, float inLow, float inHigh, float outLow, float outHigh, EaseFn easeFn) =>
        outLow + (outHigh - outLow) * Maths.Clamp01(easeFn(GetLerp(_in, inLow, inHigh)));

    public static float RemapClampedFn(float _in, float inLow, float inHigh, float outLow, float outHigh, EaseFn easeFn) =>
        RemapFn(_in, inLow, inHigh, outLow, outHigh, easeFn);

    /// Along a line through points whose `inValues` ascend.
    public static float RemapPiecewiseLinear(float _in, IReadOnlyList<float> inValues, IReadOnlyList<float> outValues)
    {
        int n = Math.Min(inValues.Count, outValues.Count), i = 1;
        while (i < n - 1 && (inValues[i - 1] == inValues[i] || inValues[i] < _in)) i++;
        i = Math.Min(i, n - 1);
        return Remap(_in, inValues[i - 1], inValues[i], outValues[i - 1], outValues[i]);
    }

    public static float RemapPiecewiseLinearClamped(float _in, IReadOnlyList<float> inValues, IReadOnlyList<float> outValues)
    {
        int n = Math.Min(inValues.Count, outValues.Count);
        if (inValues[0] >= _in) return outValues[0];
        if (inValues[n - 1] <= _in) return outValues[n - 1];
        return RemapPiecewiseLinear(_in, inValues, outValues);
    }
}
