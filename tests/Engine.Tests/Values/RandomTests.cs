/*
 * Checks the random numbers for repeatability, for their limits and for an even spread. The
 * sources start from fixed seeds or states, so a run gives the same draws each time and the
 * statistical limits cannot fail by chance.
 */
namespace Engine.Tests.Values;

public class RandomTests
{
    /// The same on every machine and in every version: recorded battles lean on it.
    [Fact]
    public void A_seed_repeats_its_numbers()
    {
        Rng.Seed(42);
        Assert.Equal("908 330 950 204 342 91", string.Join(" ", Enumerable.Range(0, 6).Select(_ => Rng.Range(0, 1000))));

        var state = Rng.Source.State;
        // Tuple members are read from left to right, so both tuples draw in the same order from
        // the same state.
        var first = (Rng.InsideUnitCircle, Rng.InsideUnitSphere, Rng.OnUnitSphere, Rng.Rotation);
        Rng.Source.State = state;
        Assert.Equal(first, (Rng.InsideUnitCircle, Rng.InsideUnitSphere, Rng.OnUnitSphere, Rng.Rotation));
    }

    [Fact]
    public void Both_ends_of_a_float_range_are_possible()
    {
        // The initialiser replaces the seeded state by one whose next draw is the extreme value, 1
        // here and 0 below.
        var highest = new RandomSource(0) { State = (0, ulong.MaxValue) };
        var lowest = new RandomSource(0) { State = (0, 1) };

        Assert.Equal((0, 1), (lowest.Value, highest.Value));
        // Reading Value moved the state on, so it is set again before Range draws.
        highest.State = (0, ulong.MaxValue);
        lowest.State = (0, 1);
        Assert.Equal((-3, 7), (lowest.Range(-3f, 7f), highest.Range(-3f, 7f)));
    }

    /// <summary>
    /// The second argument is left out even when it is the smaller one: from 2 to 0 gives 1 or 2.
    /// </summary>
    [Theory]
    [InlineData(3, 6, 3, 5)]
    [InlineData(4, 4, 4, 4)]
    [InlineData(-1, 1, -1, 0)]
    [InlineData(2, 0, 1, 2)]
    [InlineData(0, int.MinValue, int.MinValue + 1, 0)]
    [InlineData(int.MinValue, int.MaxValue, int.MinValue, int.MaxValue - 1)]
    public void A_whole_range_leaves_out_its_end(int min, int max, int lowest, int highest)
    {
        var source = new RandomSource(5);
        var drawn = Enumerable.Range(0, 200).Select(_ => source.Range(min, max)).ToHashSet();

        Assert.All(drawn, number => Assert.InRange(number, lowest, highest));
        // Only small ranges can be drawn completely in 200 tries. Without the cast the widest
        // range would overflow to -2 and pass for a small one.
        if ((long)highest - lowest < 10) Assert.Equal(highest - lowest + 1, drawn.Count);
    }

    [Fact]
    public void Points_fill_the_disc_and_the_sphere_evenly()
    {
        var source = new RandomSource(9);
        int inner = 0, core = 0, upper = 0, turned = 0;
        for (int i = 0; i < 4000; i++)
        {
            var (disc, ball, shell, turn) = (source.InsideUnitCircle, source.InsideUnitSphere, source.OnUnitSphere, source.Rotation);
            Assert.True(disc.Length <= 1 && ball.Length <= 1);
            Assert.Equal(1, shell.Length, 1e-5f);
            Assert.Equal(1, Quaternion.Dot(turn, turn), 1e-5f);
            // Half the disc's area lies within a squared radius of 0.5, and half the ball's volume
            // within the cube root of 0.5, about 0.7937: 2000 of 4000 each.
            if (disc.SqrLength < 0.5f) inner++;
            if (ball.Length < 0.7937f) core++;
            // A sphere's area is spread evenly along an axis, so the part above 0.5 is a quarter,
            // about 1000 hits. A turned unit vector must follow the same rule.
            if (shell.Z > 0.5f) upper++;
            if ((turn * Vector3.Right).Y > 0.5f) turned++;
        }
        Assert.InRange(inner, 1850, 2150);
        Assert.InRange(core, 1850, 2150);
        Assert.InRange(upper, 850, 1150);
        Assert.InRange(turned, 850, 1150);
    }
}
