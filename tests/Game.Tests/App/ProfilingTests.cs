using Engine;
using Game.App;

public class ProfilingTests
{
    [Theory]
    [InlineData(0.015625f, 15.6f, 1)]
    [InlineData(0.045f, 45f, 3)]
    [InlineData(0.25f, 99.9f, 10)]       // the last place takes everything longer
    public void Frames_are_counted_by_their_length(float frame, float percentile, int refreshes)
    {
        using var host = new Host();
        var profiling = new Profiling();
        profiling.Update(frame);        // nothing is counted before the first period
        profiling.ResetCounters(false, "menu");
        for (int i = 0; i < 100; i++) profiling.Update(frame);

        var report = profiling.GetReport();
        Assert.Equal((100, 100), (report.Frames, report.FpsCounts[refreshes]));
        Assert.Equal(percentile, report.Deltatime90Percentile, 0.11f);
        Assert.Equal(percentile, report.DeltatimeAvg, 0.11f);
        Assert.Equal(frame * 1000, report.DeltatimeHighest, 0.01f);
        Assert.InRange(report.DeltatimeStdDev, 0, 0.01f);
    }

    [Fact]
    public void Marks_wait_for_their_kind_of_period()
    {
        using var host = new Host();
        var profiling = new Profiling();
        profiling.ResetCounters(false, "menu");
        profiling.LoadingEvent("<Level");
        Assert.Null(profiling.GetReport().Events);
        profiling.ResetCounters(true, "battle");
        Assert.Equal("<Level", Assert.Single(profiling.GetReport().Events!).Title);
        Assert.Equal(("menu", "battle"), (profiling.GetReport().StartName, profiling.GetReport().EndName));
    }
}
