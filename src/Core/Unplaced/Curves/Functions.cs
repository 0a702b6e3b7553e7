/*
 * Shifts functions of one variable along the output axis and integrates them by formula: a line, a
 * chain of line pieces, a parabola and a sinusoid. A shift changes the function in place by adding
 * to its constant term. An integral is the antiderivative at the upper limit minus that at the
 * lower one, and the piecewise function sums such integrals over its pieces.
 */
using Engine;

namespace Core;

public partial interface ISingleVariableFunction<TInput, TOutput>
{
    void ScaleInputDimension(float scale);
    void ScaleInputDimension(float scale, TInput scaleAbout);
    void ScaleOutputDimension(float scale);
    void ScaleOutputDimension(float scale, TOutput scaleAbout);
    void TranslateInputDimension(TInput offset);
    void TranslateOutputDimension(TOutput offset);
    TOutput SampleAt(TInput val);
    TOutput DerivativeAt(TInput val);
    TOutput IntegrateBetween(TInput lowerLimit, TInput upperLimit);
}

public abstract partial class SingleVariableFunctionBase
{
    /// <summary>
    /// Moves scaleAbout to zero, scales, and moves back, so that this one output stays fixed.
    /// Scaling by 2 about 3 takes an output of 5 to 2, then 4, then 7.
    /// </summary>
    public virtual void ScaleOutputDimension(float scale, float scaleAbout)
    {
        TranslateOutputDimension(-scaleAbout);
        ScaleOutputDimension(scale);
        TranslateOutputDimension(scaleAbout);
    }

    public abstract void TranslateOutputDimension(float offset);
    public abstract float IntegrateBetween(float lowerLimit, float upperLimit);
}

public sealed partial class LinearFunction
{
    public override void TranslateOutputDimension(float offset) => _c += offset;

    /// <summary>
    /// From the antiderivative m/2 x² + c x: with m = 2 and c = 1, the limits 0 and 3 give 9 + 3 =
    /// 12.
    /// </summary>
    public override float IntegrateBetween(float lowerLimit, float upperLimit) =>
        (upperLimit * upperLimit - lowerLimit * lowerLimit) * (_m / 2) + (upperLimit - lowerLimit) * _c;
}

public sealed partial class PiecewiseLinearFunction
{
    public int NumFunctions => _linearFunctions.Count;
    public float GetGradient(int fnIndex) => _linearFunctions[fnIndex].Gradient;
    public float GetIntercept(int fnIndex) => _linearFunctions[fnIndex].Intercept;

    public override void TranslateOutputDimension(float offset)
    {
        // Pieces and points describe the same curve twice, so both must move by the same offset or
        // they no longer match.
        foreach (var piece in _linearFunctions) piece.TranslateOutputDimension(offset);
        for (int i = 0; i < _points.Count; i++) _points[i] += new Vector2(0, offset);
    }

    public override float IntegrateBetween(float lowerLimit, float upperLimit)
    {
        // The limits must be in ascending order, since the loop only walks upwards from the first
        // piece to the last.
        int first = GetFunctionIndexForInput(lowerLimit), last = GetFunctionIndexForInput(upperLimit);
        float sum = 0;
        // Piece i lies between points i - 1 and i. Inner pieces count over their full width, while
        // the first and last are cut at the limits; if both limits fall in one piece, it is
        // integrated once between them.
        for (int i = first; i <= last; i++)
            sum += _linearFunctions[i].IntegrateBetween(i == first ? lowerLimit : _points[i - 1].X, i == last ? upperLimit : _points[i].X);
        return sum;
    }
}

public sealed partial class QuadraticFunction
{
    public Vector2 TurningPoint
    {
        get
        {
            // The slope 2ax + b is zero here. This needs _a to be nonzero; a float division by
            // zero would not throw but give an infinite x or NaN.
            float x = _b / (-2 * _a);
            return new Vector2(x, SampleAt(x));
        }
    }

    public override void TranslateOutputDimension(float offset) => _c += offset;

    public override float IntegrateBetween(float lowerLimit, float upperLimit)
    {
        float lowerSq = lowerLimit * lowerLimit, upperSq = upperLimit * upperLimit;
        return (upperLimit - lowerLimit) * _c + ((upperSq * upperLimit - lowerSq * lowerLimit) * (_a / 3) + (upperSq - lowerSq) * (_b / 2));
    }
}

public sealed partial class SinusoidFunction
{
    public override void TranslateOutputDimension(float offset) => _d += offset;

    /// <summary>
    /// The amplitude is divided by _b because of the chain rule, so _b must not be zero.
    /// </summary>
    public override float IntegrateBetween(float lowerLimit, float upperLimit) =>
        (upperLimit - lowerLimit) * _d - _a / _b * (MathF.Cos(_b * upperLimit + _c) - MathF.Cos(_b * lowerLimit + _c));
}
