/*
 * Shifts and integrates a sin(bx + c) + d through its antiderivative, which divides by _b and so
 * needs it non-zero.
 */
namespace Core;

public sealed partial class SinusoidFunction
{
    public override void TranslateOutputDimension(float offset) => _d += offset;

    public override float IntegrateBetween(float lowerLimit, float upperLimit) =>
        (upperLimit - lowerLimit) * _d - _a / _b * (MathF.Cos(_b * upperLimit + _c) - MathF.Cos(_b * lowerLimit + _c));
}
