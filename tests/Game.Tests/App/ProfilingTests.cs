/*
 * Drives Profiling by hand with frame lengths, memory warnings and loading marks, and reads the
 * result from GetReport. ResetCounters begins a period, and its flag and name decide which marks
 * are taken up and how the report is titled.
 */
using Core;
using Engine;
using Game.Floor;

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
        // This frame comes before ResetCounters, so the report must show 100 frames and not 101.
        profiling.Update(frame);        // nothing is counted before the first period
        profiling.ResetCounters(false, "menu");
        for (int i = 0; i < 100; i++) profiling.Update(frame);

        var report = profiling.GetReport();
        Assert.Equal((100, 100), (report.Frames, report.FpsCounts[refreshes]));
        Assert.Equal(percentile, report.Deltatime90Percentile, 0.11f);
        Assert.Equal(percentile, report.DeltatimeAvg, 0.11f);
        // The highest value is not capped: frames of 0.25 s give 250 ms here, while the percentile
        // and the average stop near 99.9.
        Assert.Equal(frame * 1000, report.DeltatimeHighest, 0.01f);
        Assert.InRange(report.DeltatimeStdDev, 0, 0.01f);
    }

    [Fact]
    public void A_machine_that_runs_out_of_memory_is_reported()
    {
        using var host = new Host();
        var analytics = new ServiceDefinition<AnalyticsBase>();
        var definition = new ServiceDefinition<Profiling, AnalyticsBase>();
        analytics.SetService(new AnalyticsBase());
        definition.SetService(new Profiling(), analytics);
        var profiling = definition.Get()!;
        host.TellMemoryLow();
        Assert.Equal(1, profiling.GetReport().OnLowMemory);
        // A destroyed service must no longer hear the host, so the second warning leaves its count
        // at 1.
        definition.DestroyService();
        host.TellMemoryLow();
        Assert.Equal(1, profiling.GetReport().OnLowMemory);
    }

    [Fact]
    public void Marks_wait_for_their_kind_of_period()
    {
        using var host = new Host();
        var profiling = new Profiling();
        profiling.ResetCounters(false, "menu");
        // The mark is made in a period begun with false, and shows up only once one begins with
        // true.
        profiling.LoadingEvent("<Level");
        Assert.Null(profiling.GetReport().Events);
        profiling.ResetCounters(true, "battle");
        Assert.Equal("<Level", Assert.Single(profiling.GetReport().Events!).Title);
        Assert.Equal(("menu", "battle"), (profiling.GetReport().StartName, profiling.GetReport().EndName));
    }
}
