/*
 * Keeps a sine wave as amplitude, frequency, phase and centre height. One Setup takes these
 * directly, the other derives them from a point, a later crossing of the centre line and the
 * highest output.
 */
using Engine;

namespace Core;

/// y = a sin(b x + c) + d
public sealed partial class SinusoidFunction : SingleVariableFunctionBase
{
    private float _a, _b, _c, _d;

    public float A => _a;
    public float B => _b;
    public float C => _c;
    public float D => _d;

    public SinusoidFunction Setup(float a, float b, float c, float d)
    {
        (_a, _b, _c, _d) = (a, b, c, d);
        return this;
    }

    /// Through p0, crossing its centre line at `pCenterLine` after so many half waves.
    public SinusoidFunction Setup(Vector2 p0, Vector2 pCenterLine, float maxOutput, int harmonic)
    {
        float amplitude = maxOutput - pCenterLine.Y;
        // p0 may lie no further from the centre line than the amplitude, or Asin gives NaN.
        float phase = MathF.Asin((p0.Y - pCenterLine.Y) / amplitude);
        // Each half wave adds half a turn: harmonic 1 gives π, 2 gives 2π, and 3 gives 3π. The
        // integer division counts the whole turns.
        float endPhase = harmonic / 2 * MathF.Tau + (harmonic % 2 == 1 ? MathF.PI : 0);
        float frequency = (endPhase - phase) / (pCenterLine.X - p0.X);
        return Setup(amplitude, frequency, phase - p0.X * frequency, pCenterLine.Y);
    }

    public override void ScaleInputDimension(float scale) => _b /= scale;
    public override void ScaleOutputDimension(float scale) => (_a, _d) = (_a * scale, _d * scale);
    /// <summary>
    /// The phase takes up the shift, as b (x - offset) + c.
    /// </summary>
    public override void TranslateInputDimension(float offset) => _c -= _b * offset;

    public override float SampleAt(float val) => _d + _a * MathF.Sin(_b * val + _c);
    public override float DerivativeAt(float val) => _a * _b * MathF.Cos(_b * val + _c);

    public override SinusoidFunction Clone() => new SinusoidFunction().Setup(_a, _b, _c, _d);
}
