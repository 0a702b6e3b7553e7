/*
 * Finds the turning point of a parabola, shifts it vertically, and integrates it as the difference
 * of its antiderivative at the two limits.
 */
using Engine;

namespace Core;

public sealed partial class QuadraticFunction
{
    public Vector2 TurningPoint
    {
        get
        {
            // The slope 2ax + b is zero here: a = 1 and b = -4 give x = 2. Needs a non-zero _a.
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
