/*
 * Checks curves and gradients against values worked out by hand, inside their keys and beyond
 * them.
 */
namespace Engine.Tests.Values;

public class CurveTests
{
    /// <summary>
    /// PingPong mirrors time where Loop restarts it: -0.25 becomes 0.25 and gives 2.5, while Loop
    /// makes it 0.75 and gives 7.5.
    /// </summary>
    [Theory]
    [InlineData(CurveWrap.Clamp, 2.5f, 10)]
    [InlineData(CurveWrap.Loop, 2.5f, 5)]
    [InlineData(CurveWrap.PingPong, 1.25f, 7.5f)]
    [InlineData(CurveWrap.PingPong, -0.25f, 2.5f)]
    [InlineData(CurveWrap.Loop, -0.25f, 7.5f)]
    public void Goes_on_beyond_its_ends(CurveWrap wrap, float time, float value)
    {
        var curve = Curve.Linear(0, 0, 1, 10);
        (curve.Before, curve.After) = (wrap, wrap);
        Assert.Equal(value, curve.Evaluate(time), 3);
    }

    [Fact]
    public void Follows_its_slopes_and_steps()
    {
        // 3t² - 2t³ at 0.25 is 0.1875 - 0.03125.
        Assert.Equal(0.15625f, Curve.EaseInOut().Evaluate(0.25f), 5);
        Assert.Equal(0.25f, new Curve(new(0, 0, 0, 1), new(1, 0, -1, 0)).Evaluate(0.5f), 5);

        // The keys come in the wrong order on purpose, and the infinite slope holds 2 until the
        // next key.
        var steps = new Curve(new(1, 5), new(0, 2, 0, float.PositiveInfinity));
        Assert.Equal((2, 5), (steps.Evaluate(0.999f), steps.Evaluate(1)));
        Assert.Equal(0, new Curve().Evaluate(1));
    }

    [Fact]
    public void A_gradient_blends_between_its_stops()
    {
        var gradient = new ColorGradient((1, Color.White), (0.5f, Color.Black));

        Assert.Equal(Color.Black, gradient.Evaluate(0));
        Assert.Equal(new Color(0.5f, 0.5f, 0.5f), gradient.Evaluate(0.75f));
        Assert.Equal(Color.White, gradient.Evaluate(2));
    }
}
