/*
 * Checks the function classes by sampling, slope, area and the scaling of their axes. The first
 * tests use hand-computed numbers for one kind at a time. The last runs one set of rules over the
 * four kinds through their shared base class, comparing a changed clone with its untouched source.
 */
using Engine;

namespace Core.Tests;

public class FunctionTests
{
    [Fact]
    public void Straight_pieces_through_points()
    {
        // Outside the points the end values go on flat, which makes two further pieces beside the
        // two between the points, hence 4 functions. At the joint x = 1 the slope is that of the
        // piece on its left, 10 and not 0. The area from -1 to 3 is 0 + 5 + 10 + 10 = 25, and
        // reversed bounds give 0 instead of -25.
        var function = new PiecewiseLinearFunction().Setup([new(0, 0), new(1, 10), new(2, 10)]);
        Assert.Equal([0, 5, 10, 10], new[] { -5, 0.5f, 1.5f, 7 }.Select(function.SampleAt));
        Assert.Equal(10, function.DerivativeAt(1));
        Assert.Equal(25, function.IntegrateBetween(-1, 3));
        Assert.Equal(0, function.IntegrateBetween(3, -1));
        Assert.Equal(4, function.NumFunctions);

        // The clone is taken before the scaling, so that its unchanged 5 at 0.5 shows it shares no
        // points with the source. Scaling by 2 around 1 moves x = 0 to 1 + 2 * (0 - 1) = -1;
        // sampling at 0 then reads the former 0.5, which is 5, plus the shift of 1.
        var copy = function.Clone();
        function.ScaleInputDimension(2, 1);
        function.TranslateOutputDimension(1);
        Assert.Equal((new Vector2(-1, 1), 6), (function.GetPoint(0), function.SampleAt(0)));
        Assert.Equal(5, copy.SampleAt(0.5f));
        Assert.Throws<ArgumentOutOfRangeException>(() => copy.Setup([]));
    }

    [Fact]
    public void Parabolas_by_their_turning_point()
    {
        // The second point is the turning point: 4 - (x - 2)² = -x² + 4x. If both points coincide
        // no parabola is defined, and the result is zero throughout rather than NaN.
        var function = new QuadraticFunction().Setup(new Vector2(0, 0), new Vector2(2, 4));
        Assert.Equal((-1, 4, 0, new Vector2(2, 4)), (function.A, function.B, function.C, function.TurningPoint));
        Assert.Equal(0, new QuadraticFunction().Setup(Vector2.One, Vector2.One).SampleAt(5));
    }

    [Theory]
    [InlineData(true, 1.1716f)]
    [InlineData(false, 6.8284f)]
    public void Parabolas_by_the_height_of_their_turning_point(bool between, float x)
    {
        // Two parabolas with a top of 2 pass through both points. The drops to them are 1 and 0.5,
        // so the distances from the top relate as 1 to 0.7071: 2 / 1.7071 = 1.1716 lies between
        // the points, 2 / 0.2929 = 6.8284 beyond them.
        var function = new QuadraticFunction().Setup(new Vector2(0, 1), new Vector2(2, 1.5f), 2, between);
        Assert.Equal(1, function.SampleAt(0), 4);
        Assert.Equal(1.5f, function.SampleAt(2), 4);
        Assert.Equal(2, function.TurningPoint.Y, 4);
        Assert.Equal(x, function.TurningPoint.X, 3);
    }

    [Fact]
    public void Lines_and_waves()
    {
        var line = new LinearFunction().Setup(new Vector2(1, 1), new Vector2(2, 3));
        line.ScaleInputDimension(2, 1);
        Assert.Equal((1, 3), (line.SampleAt(1), line.SampleAt(3)));

        var wave = new SinusoidFunction().Setup(Vector2.Zero, new Vector2(MathF.PI, 0), 1, 1);
        Assert.Equal((1, 1, 0, 0), (wave.A, wave.B, wave.C, wave.D));
        Assert.Equal(2, wave.IntegrateBetween(0, MathF.PI), 5);
    }

    [Fact]
    public void Every_kind_scales_and_moves_alike()
    {
        SingleVariableFunctionBase[] functions =
        [
            new LinearFunction().Setup(2, 1), new QuadraticFunction().Setup(1, 2, 3), new SinusoidFunction().Setup(2, 3, 1, 1),
            new PiecewiseLinearFunction().Setup([new(0, 1), new(1, 3), new(4, 2)]),
        ];
        foreach (var function in functions)
        {
            var changed = function.Clone();
            changed.ScaleInputDimension(2, 0.5f);
            changed.ScaleOutputDimension(3, 1);
            // Input is stretched around 0.5 and output around 1, so the sample has to be taken at
            // the moved x to meet the same spot of the curve.
            for (float x = -1; x < 3; x += 0.25f) Assert.Equal(3 * (function.SampleAt(x) - 1) + 1, changed.SampleAt(0.5f + 2 * (x - 0.5f)), 3);

            // A central difference serves as the reference slope. 0.75 keeps clear of the joints
            // at 0, 1 and 4, where the piecewise function has no single slope.
            float slope = (function.SampleAt(0.76f) - function.SampleAt(0.74f)) / 0.02f;
            Assert.Equal(slope, function.DerivativeAt(0.75f), 2);
            // The reference area sums 1000 strips of width 1/500, sampled at their middles, which
            // covers 0 to 2.
            float area = Enumerable.Range(0, 1000).Sum(i => function.SampleAt((i + 0.5f) / 500) / 500);
            Assert.Equal(area, function.IntegrateBetween(0, 2), 2);
        }
    }
}
