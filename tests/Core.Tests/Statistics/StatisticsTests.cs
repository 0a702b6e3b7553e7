/*
 * Checks a moving average and a collector of sample statistics with numbers small enough to work
 * out by hand.
 */
namespace Core.Tests;

public class StatisticsTests
{
    [Fact]
    public void The_average_of_the_last_samples()
    {
        var average = new MovingAverage(3);
        // No average is given until three samples are in: (1+2+3)/3 = 2, then 1 drops out and
        // (2+3+10)/3 = 5.
        foreach (var (sample, value, isThere) in new[] { (1f, 0f, false), (2, 0, false), (3, 2, true), (10, 5, true) })
        {
            average.SubmitSample(sample);
            Assert.Equal((value, isThere), (average.Value, average.CalculatedAverage));
        }
    }

    [Fact]
    public void Mean_and_spread()
    {
        var stats = new NumericSampleStats();
        // The squared distances from the mean 5 add up to 32; 32/8 = 4 gives the deviation 2, so
        // the division is by N.
        foreach (double sample in new double[] { 2, 4, 4, 4, 5, 5, 7, 9 }) stats.AddSample(sample);
        Assert.Equal("mean=5.0000, stddev=2.0000, range=2.0000-9.0000, N=8", stats.GetDebugString());
        stats.Clear();
        stats.AddSample(3);
        Assert.Equal((3, 0, 0, 3), (stats.Mean, stats.Variance, stats.StdDev, stats.Max));
    }
}
