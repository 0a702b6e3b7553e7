/*
 * Holds the easing curves to known values, each within a small tolerance.
 */
namespace Core.Tests;

public class EasingTests
{
    [Fact]
    public void Known_points()
    {
        (float Is, float ShouldBe)[] points =
        [
            (Easing.ExpoEaseIn(0), 0.0009765625f),
            (Easing.ExpoEaseOut(1), 0.9990234f),
            (Easing.ExpoEaseOut(2, 5, 10, 2), 14.990234f),
            (Easing.CubicEaseInOut(0.5f), 0.5f),
            (Easing.CubicEaseInOut(1, 10, 20, 2), 20),
            (Easing.CubicEaseOut(0.5f), 0.875f),
            (Easing.QuadEaseOut(0.5f), 0.75f),
            (Easing.EaseOutBack(1), 1),
            (Easing.EaseOutBack2(1), 1),
            (Easing.SmoothStep(0.5f), 0.5f),
            (Easing.SmoothStepTween(1.2f, 0, 0, 0), 1),
            (Easing.BounceEaseout(1), 1),
            (Easing.BounceEaseout(0.5f), 0.765625f),
            (Easing.BounceEaseout(0.25f), 0.47265625f),
            (Easing.Sine01(0, 1), 0),
            (Easing.Sine01(0.5f, 1), 1),
            (Easing.TriangleWave(0.25f), 0.5f),
            (Easing.SquareWave(0.3f, 0.3f), 1),
        ];
        // The tolerance is absolute because expected values such as 0.9990234f are rounded: 1 -
        // 2^-10 is 0.9990234375. The index and the pair in the message tell which row failed,
        // since one loop covers the whole table.
        for (int i = 0; i < points.Length; i++) Assert.True(MathF.Abs(points[i].Is - points[i].ShouldBe) < 1e-5f, $"point {i}: {points[i]}");
        // The cubic 3t² - 2t³ would give 0.864 at 1.2, so this needs a curve that goes on rising
        // past 1 without being clamped.
        Assert.True(Easing.SmoothStep(1.2f) > 1);
    }
}
