/*
 * Keeps a straight line as gradient and intercept, from which it answers samples and slopes.
 * Scaling and moving rewrite these two numbers in place, and Clone gives an independent copy.
 */
using Engine;

namespace Core;

/// y = m x + c
public sealed partial class LinearFunction : SingleVariableFunctionBase
{
    private float _m, _c;

    public float Gradient => _m;
    public float Intercept => _c;

    public LinearFunction Setup(float gradient, float intercept)
    {
        (_m, _c) = (gradient, intercept);
        return this;
    }

    public LinearFunction Setup(Vector2 p0, Vector2 p1)
    {
        // The points need different x values. (1, 2) and (3, 6) give gradient 2 and intercept 0.
        float gradient = (p1.Y - p0.Y) / (p1.X - p0.X);
        return Setup(gradient, p0.Y - p0.X * gradient);
    }

    public override void ScaleInputDimension(float scale) => _m /= scale;
    public override void ScaleOutputDimension(float scale) => (_m, _c) = (_m * scale, _c * scale);
    /// <summary>
    /// Moving the graph right means sampling at x - offset, so m * offset leaves the intercept.
    /// </summary>
    public override void TranslateInputDimension(float offset) => _c -= _m * offset;

    public override float SampleAt(float val) => _m * val + _c;
    public override float DerivativeAt(float val) => _m;

    public override LinearFunction Clone() => new LinearFunction().Setup(_m, _c);
}
