/*
 * Keeps a parabola as three coefficients, set directly or solved from points and a turning point.
 * The solving forms end in the plain Setup, and report to the console when no such curve exists.
 * Scaling and moving then rewrite the coefficients in place.
 */
using Engine;

namespace Core;

/// y = a x² + b x + c
public sealed partial class QuadraticFunction : SingleVariableFunctionBase
{
    private float _a, _b, _c;

    public float A => _a;
    public float B => _b;
    public float C => _c;

    public QuadraticFunction Setup(float a, float b, float c)
    {
        (_a, _b, _c) = (a, b, c);
        return this;
    }

    public QuadraticFunction Setup(Vector2 p0, Vector2 turningPoint)
    {
        float widthSq = MathTools.Sq(p0.X - turningPoint.X);
        if (widthSq == 0)
        {
            EngineConsole.Error("Quadratic function error case - ensure p0 and the turning point don't have the same x value!");
            return Setup(0, 0, 0);
        }
        // The slope 2 a x + b must be 0 at the turning point, which gives b. From (0, 0) with the
        // turning point (2, 4), a is -1, b is 4 and c is 0.
        float a = (p0.Y - turningPoint.Y) / widthSq, b = turningPoint.X * (-2 * a);
        return Setup(a, b, p0.Y - p0.X * (p0.X * a) - p0.X * b);
    }

    /// Through both points, with its turning point at that height, between them or not.
    public QuadraticFunction Setup(Vector2 p0, Vector2 p1, float outputAtTurningPoint, bool turningPointBetweenP0AndP1)
    {
        // Both points give a and c by b; the height then leaves k2 b² + k1 b + k0 = 0.
        float x0 = p0.X, y0 = p0.Y, top = outputAtTurningPoint;
        float dx = p1.X - x0, dy = p1.Y - y0, square = x0 * x0, dSquare = p1.X * p1.X - square;
        float k2 = x0 * dx / dSquare + (-0.25f - dx * (square * dx) / (dSquare * dSquare));
        float k1 = dx * top / dSquare + (dx * (2 * square * dy) / (dSquare * dSquare) - y0 * dx / dSquare - x0 * dy / dSquare);
        float k0 = y0 * dy / dSquare - dy * (square * dy) / (dSquare * dSquare) - dy * top / dSquare;

        float e = k0 * (4 * k2);
        // No real b solves the equation, as for (0, 0) and (1, 2) with height 1, which a parabola
        // would have to cross. The simpler form takes p1 as the turning point.
        if (e > k1 * k1)
        {
            EngineConsole.Warning("Quadratic function error case - falling back to simpler case");
            return Setup(p0, p1);
        }

        float root = MathF.Sqrt(k1 * k1 - e), r1 = (root - k1) / (2 * k2), r2 = (-k1 - root) / (2 * k2);
        // The first comparison binds before ==. For (0, 0), (4, 0), height 4 and a turning point
        // between them, the roots are 0 and 4; the larger gives y = -x² + 4x, with its top at x =
        // 2.
        float b = y0 <= top == turningPointBetweenP0AndP1 ? MathF.Max(r1, r2) : MathF.Min(r1, r2);
        float a = (dy - dx * b) / dSquare;
        return Setup(a, b, y0 - square * a - x0 * b);
    }

    public override void ScaleInputDimension(float scale) => (_a, _b) = (_a / (scale * scale), _b / scale);
    public override void ScaleOutputDimension(float scale) => (_a, _b, _c) = (_a * scale, _b * scale, _c * scale);
    /// <summary>
    /// Expands a (x - offset)² + b (x - offset) + c. The tuple reads the old _b for both results;
    /// separate assignments would put the new one into _c.
    /// </summary>
    public override void TranslateInputDimension(float offset) => (_b, _c) = (_b - 2 * _a * offset, _c + (_a * offset * offset - _b * offset));

    public override float SampleAt(float val) => _c + (_a * val * val + _b * val);
    public override float DerivativeAt(float val) => _b + 2 * _a * val;

    public override QuadraticFunction Clone() => new QuadraticFunction().Setup(_a, _b, _c);
}
