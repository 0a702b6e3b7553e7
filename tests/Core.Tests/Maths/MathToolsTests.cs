/*
 * Pins down the results of MathTools on plain numbers, with the edge cases that callers lean on:
 * empty ranges, zero vectors, values past the ends and missing weights. The tests are independent
 * of one another and call static methods directly. The random ones seed Rng first, which makes
 * their draws repeatable.
 */
using Engine;

namespace Core.Tests;

public class MathToolsTests
{
    [Theory]
    [InlineData(5, 2, 2, 20)]      // no range to speak of
    [InlineData(-1, 0, 1, 10)]
    [InlineData(0.25f, 0, 1, 12.5f)]
    [InlineData(3, 0, 1, 20)]
    public void Remaps(float value, float low, float high, float result) => Assert.Equal(result, MathTools.Remap(value, low, high, 10, 20));

    [Fact]
    public void An_easing_sees_the_whole_position()
    {
        float seen = 0;
        // The easing gets 1.5 unclamped, but its own answer is clamped: 1.2 would lead to 22 and
        // ends at 20.
        Assert.Equal(20, MathTools.RemapFn(1.5f, 0, 1, 10, 20, t => { seen = t; return 1.2f; }));
        Assert.Equal(1.5f, seen);
    }

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0.5f, 5)]
    [InlineData(1.5f, 25)]      // the repeated 1 is a step, no slope
    [InlineData(9, 30)]
    public void Remaps_along_points(float value, float result)
    {
        // 1.5 lies halfway between (1, 20) and (2, 30), hence 25. Beyond the ends both methods
        // hold the first or last result.
        Assert.Equal(result, MathTools.RemapPiecewiseLinear(value, [0, 1, 1, 2], [0, 10, 20, 30]));
        Assert.Equal(result, MathTools.RemapPiecewiseLinearClamped(value, [0, 1, 1, 2], [0, 10, 20, 30]));
    }

    [Fact]
    public void Angles()
    {
        Assert.Equal(4.712389f, MathTools.AngleTowardsX(Vector2.Down));
        Assert.Equal(MathF.PI, MathTools.AngleTowardsX(Vector2.Left));
        Assert.Equal(0, MathTools.AngleTowardsX(Vector2.Zero));
        // Angles between vectors are measured clockwise and stay positive: from right to up is
        // three quarters of a turn, from up to right one quarter.
        Assert.Equal(MathF.Tau - MathTools.PiByTwo, MathTools.AngleBetween(Vector2.Right, Vector2.Up));
        Assert.Equal(MathTools.PiByTwo, MathTools.AngleBetween(Vector2.Up, Vector2.Right));
        Assert.Equal(330, MathTools.ModAngle(-30));
        Assert.Equal(0, MathTools.ModAngle(720));
        // With equal radii the ellipse is a circle of 2 * pi * 2.
        Assert.Equal(MathF.Tau * 2, MathTools.EstimateEllipsePerimeter(2, 2), 5);
    }

    [Theory]
    [InlineData(10, 0, 5)]      // too far
    [InlineData(4, 0, 4)]
    [InlineData(1, 0, 2)]       // too near
    [InlineData(0, 0, 0)]       // no direction to go
    public void Distances_are_capped(float x, float y, float result) =>
        Assert.Equal(new Vector2(result, 0), MathTools.CapAtDistFromSource(Vector2.Zero, new Vector2(x, y), 5, 2));

    [Fact]
    public void Height_follows_a_capped_distance()
    {
        // The flat length of (6, 8) is 10. Capping it at 5 halves the height as well, from 20 to
        // 10.
        Assert.True(new Vector3(3, 4, 10) == MathTools.CapAtDistFromSource(Vector3.Zero, new Vector3(6, 8, 20), 5));
        // Height does not count as distance: the flat length is 1, so 99 is left alone.
        Assert.True(new Vector3(0, 1, 99) == MathTools.CapAtDistFromSource(Vector3.Zero, new Vector3(0, 1, 99), 5));
    }

    [Fact]
    public void Vectors()
    {
        Assert.True(new Vector2(0, 2) == MathTools.Rotate2D(new Vector2(2, 0), MathTools.PiByTwo));
        Assert.True(new Vector2(0, 2) == MathTools.FromAngle(90, 2));
        // Direction and length are blended apart: halfway from 0 to 90 degrees, and halfway from 1
        // to 3.
        Assert.True(MathTools.FromAngle(45, 2) == MathTools.Slerp(Vector2.Right, new Vector2(0, 3), 0.5f));
        Assert.Equal(new Vector2(6, 3), MathTools.ScaleVectorInDirection(new Vector2(2, 3), Vector2.Right, 3));
        // One diagonal step and two straight ones.
        Assert.Equal(MathTools.Sqrt2 + 2, MathTools.OctileDistance(0, 0, 3, 1));
        Assert.Equal(1, MathTools.SignToInt(0));
        // A rectangle with negative size covers the same cells as its positive twin.
        Assert.True(MathTools.Contains(new RectInt(0, 0, 2, 2), new RectInt(2, 2, -2, -2)));
        Assert.Equal(0.75f, MathTools.Frac(-1.25f));
    }

    [Fact]
    public void A_spline_goes_from_its_second_point_towards_its_third()
    {
        var points = MathTools.CatmulRom(new(0, 0), new(1, 0), new(2, 0), new(3, 0), 4);
        Assert.Equal(4, points.Count);
        Assert.True(new Vector2(1, 0) == points[0]);
        // Steps are a quarter of the way, giving 1, 1.25, 1.5 and 1.75. The third point itself is
        // left out, so joined pieces do not repeat it.
        Assert.Equal(1.5f, points[2].X, 5);
    }

    [Fact]
    public void Chance()
    {
        Rng.Seed(7);
        // The upper bound is exclusive, and an empty range gives the bound less one.
        Assert.Equal(4, MathTools.RandomInt(5, 5));
        Assert.Equal(-1, MathTools.RandomSelect(0, null));
        Assert.Equal(-1, MathTools.IndexOfRandomSetBit(0));

        var (ints, bits, even) = (new HashSet<int>(), new HashSet<int>(), new HashSet<int>());
        for (int i = 0; i < 200; i++)
        {
            ints.Add(MathTools.RandomInt(1, 4));
            bits.Add(MathTools.IndexOfRandomSetBit(0b1010_0001));
            // Weights that are all zero count as equal, whereas zero or negative ones beside a
            // positive weight are not drawn.
            even.Add(MathTools.RandomSelect(3, [0, 0, 0]));
            Assert.Equal("c", MathTools.RandomSelect(["a", "b", "c"], [-5, 0, 2]));
        }
        Assert.Equal([1, 2, 3], ints.Order());
        Assert.Equal([0, 5, 7], bits.Order());
        Assert.Equal([0, 1, 2], even.Order());

        var cards = Enumerable.Range(0, 20).ToList();
        MathTools.Shuffle(cards);
        Assert.NotEqual(Enumerable.Range(0, 20), cards);
        // Sorting brings back the full row, so the shuffle neither lost nor doubled a card.
        Assert.Equal(Enumerable.Range(0, 20), cards.Order());
    }

    [Theory]
    [InlineData(125.7f, "02:05")]
    [InlineData(59.9f, "00:59")]
    [InlineData(3600, "60:00")]
    public void Minutes_and_seconds(float seconds, string text) => Assert.Equal(text, MathTools.TimeSpanToString(seconds));

    [Theory]
    [InlineData(-300, 200)]      // 100 below the edge
    [InlineData(-50, 0)]
    [InlineData(-990, 500)]      // the end of the list stays at the bottom
    public void Lists_scroll(float target, float y) =>
        Assert.Equal(new Vector2(3, y), MathTools.GetScrollPosition(1000, 500, new Vector2(3, target), 100));

    [Fact]
    public void Bytes_are_folded()
    {
        byte[] bytes = [.. Enumerable.Range(1, 16).Select(i => (byte)i)];
        Assert.Equal(6152u, MathTools.U16FromByteArray16Xor(bytes));
        // Byte i is combined with byte i + 8: 1 ^ 9 up to 7 ^ 15 give 8, and 8 ^ 16 gives 0x18,
        // which lands in the highest byte.
        Assert.Equal(0x1808080808080808u, MathTools.U64FromByteArray16Xor(bytes));
    }

    [Theory]
    [InlineData("12-28", "12-20", "01-05", true)]
    [InlineData("01-05", "12-20", "01-05", true)]
    [InlineData("06-01", "12-20", "01-05", false)]
    [InlineData("06-01", "05-01", null, true)]
    [InlineData("06-01", "", "05-31", false)]
    public void Days_that_come_back_every_year_may_run_into_the_next(string day, string? from, string? until, bool isWithin) =>
        Assert.Equal(isWithin, MathTools.IsWithinYear(day, from, until));
}
