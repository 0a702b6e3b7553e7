/*
 * Moves and integrates the line _m * x + _c.
 */
namespace Core;

public sealed partial class LinearFunction
{
    public override void TranslateOutputDimension(float offset) => _c += offset;

    /// <summary>
    /// With _m 2 and _c 1, from 0 to 3 gives 9 + 3 = 12.
    /// </summary>
    public override float IntegrateBetween(float lowerLimit, float upperLimit) =>
        (upperLimit * upperLimit - lowerLimit * lowerLimit) * (_m / 2) + (upperLimit - lowerLimit) * _c;
}
