/*
 * Checks a timer that follows a server's value, a counter of time spent in each state, and a value
 * that is shown only after a rest. All are driven by hand with Tick or Advance, so the tests need
 * no real time. ReplicatedTimer takes news through SetRabbitValue and moves towards it on Tick,
 * unless the difference is so large that it jumps.
 */
using Core.Tests.Logging;

namespace Core.Tests.Timers;

public class TimerTests
{
    [Fact]
    public void A_timer_without_news_slows_down_to_six_tenths()
    {
        var timer = new ReplicatedTimer(0.05f, 0, float.PositiveInfinity);
        // Twenty ticks without SetRabbitValue let the speed settle; the next 0.1 then moves the
        // value by about 0.06.
        for (int i = 0; i < 20; i++) timer.Tick(0.1f);
        float before = timer.Value;
        timer.Tick(0.1f);
        Assert.InRange(timer.Value - before, 0.055f, 0.061f);
        Assert.Equal((0, 0, false), (timer.Progress, timer.ActualProgress, timer.IsDone));
    }

    [Theory]
    [InlineData(0, 20, 0.5f)]
    [InlineData(20, 0, -0.5f)]
    public void It_catches_up_with_the_server_smoothly(float start, float target, float ahead)
    {
        var timer = new ReplicatedTimer(0.05f, start, target);
        float server = start + ahead, longestStep = 0;
        for (int i = 0; i < 100; i++)
        {
            server += MathF.Sign(ahead) * 0.1f;
            timer.SetRabbitValue(server);
            float before = timer.Value;
            timer.Tick(0.1f);
            longestStep = MathF.Max(longestStep, MathF.Abs(timer.Value - before));
        }
        Assert.InRange(MathF.Abs(timer.Value - server), 0, 0.2f);      // one step and the tolerated difference
        Assert.InRange(longestStep, 0.1f, 0.145f);
    }

    [Fact]
    public void Only_a_large_difference_makes_it_jump()
    {
        using var console = new Listener();
        var timer = new ReplicatedTimer(0.05f, 0, 100);
        // A difference of 5 is left for the ticks to make up, while 6 is taken over at once and
        // reported.
        timer.SetRabbitValue(5);
        Assert.Equal(0, timer.Value);
        timer.SetRabbitValue(6);
        Assert.Equal(6, timer.Value);
        Assert.Equal(["Skipping in replicated timer"], console.Lines);
    }

    [Fact]
    public void A_countdown_stops_at_its_end()
    {
        var timer = new ReplicatedTimer(0.05f, 1, 1);
        Assert.True(timer.IsDone);
        timer.Reset(10, 0);
        // 2.5 on the way from 10 to 0 is a progress of 7.5/10 = 0.75.
        timer.SkipTo(2.5f);
        Assert.Equal((0.75f, 1), (timer.Progress, timer.ActualProgress));
        timer.Tick(11);
        Assert.Equal((0, true), (timer.Value, timer.IsDone));
    }

    [Fact]
    public void Time_is_added_up_by_state()
    {
        var timer = new StateTimer<bool>();
        timer.Advance(true, 1);
        timer.Advance(false, 3);
        // Negative time is ignored: the total stays 4, and 1 of 4 is 0.25.
        timer.Advance(false, -3);
        Assert.Equal((1, 0.25f, 0.75f), (timer.GetTimeSpentInState(true), timer.GetTimeFractionSpentInState(true), timer.GetTimeFractionSpentInState(false)));
        timer.Reset();
        Assert.Equal(0, timer.GetTimeFractionSpentInState(true));
    }

    [Fact]
    public void A_flickering_value_is_shown_when_it_rests()
    {
        // True is shown at once, but false has to rest for 0.2: the waits of 0.1 and 0.11 together
        // are enough.
        var shown = new Debounce<bool>(false, 0).SetAlternateTimeThreshold(false, 0.2f);
        shown.Input = true;
        Assert.True(shown.Output);
        shown.Input = false;
        shown.Advance(0.1f);
        shown.Input = false;      // the same again does not restart the wait
        Assert.True(shown.Output);
        shown.Advance(0.11f);
        Assert.False(shown.Output);

        shown.Input = true;
        shown.Input = false;
        // Reset also drops the false that was still waiting, so true is still shown after the next
        // Advance.
        shown.Reset(true);
        shown.Advance(1);
        Assert.Equal((true, true), (shown.Input, shown.Output));
    }
}
