/*
 * Checks timelines, ranges and movers against values worked out by hand. Some are stepped
 * directly, others read the clock of the host, which Frame moves on by a chosen time before it
 * calls the update. Each test gets its own host and callback count, as xUnit makes a new instance
 * for it, and Dispose ends that host.
 */
using Engine;

namespace Core.Tests;

public class AnimationTests : IDisposable
{
    private readonly Host _host = new();
    private int _updates;

    public void Dispose() => _host.Dispose();

    private void Frame(float step, Action update)
    {
        // The raw step stays at 0.25 and the scale does the rest: for 0.9 the scale is 3.6, and
        // 0.25 * 3.6 = 0.9.
        _host.Clock.Scale = step * 4;      // a raw step is capped
        _host.Step(0.25f);
        update();
    }

    /// <summary>
    /// Track 0 rises from 0 to 10 in one second, so its value is ten times the time.
    /// </summary>
    private TimelineAnim Anim(bool loop = false)
    {
        var anim = new TimelineAnim(_ => _updates++, loop);
        anim.AddKey(0, 0, 0);
        anim.AddKey(0, 1, 10);
        return anim;
    }

    [Fact]
    public void A_timeline_runs_to_its_end()
    {
        var anim = Anim();
        anim.AddKey(1, 0.2f, 7);
        anim.AddKey(2, 0, 0);
        anim.AddKey(2, 1, 10, t => t * t);
        anim.Start();
        Assert.Equal(0, anim.GetValue(0));

        Frame(0.25f, anim.Update);
        // At 0.25, a track with a single key shows that key's value, and the squared easing gives
        // 10 * 0.0625 = 0.625.
        Assert.Equal((2.5f, 7, 0.625f, 0.25f), (anim.GetValue(0), anim.GetValue(1), anim.GetValue(2), anim.Progress));
        Frame(0.9f, anim.Update);
        // 0.25 + 0.9 is past the end, so the time is held at 1 and the animation stops.
        Assert.Equal((10, false, 1), (anim.GetValue(0), anim.Animating, anim.Time));
        Frame(0.25f, anim.Update);
        Assert.Equal(3, _updates);

        anim.Stop();
        Assert.Equal(0, anim.GetValue(0));
        anim.Stop(true);
        // Stop goes back to the start and Stop(true) to the end; together they bring two more
        // callbacks.
        Assert.Equal((10, 5), (anim.GetValue(0), _updates));
        Assert.Throws<KeyNotFoundException>(() => anim.GetValue(9));
    }

    [Fact]
    public void A_loop_goes_on_without_rewinding()
    {
        var anim = Anim(loop: true);
        anim.AddKey(1, 0.2f, 3);
        anim.AddKey(1, 0.5f, 4);
        anim.Start(-0.5f);
        Assert.Equal((0, 0), (anim.GetValue(0), anim.Progress));
        anim.Start();
        Frame(0.75f, anim.Update);
        Frame(0.35f, anim.Update);
        // 0.75 + 0.35 = 1.1 wraps to 0.1 and keeps the remainder, so track 0 shows 1 instead of
        // starting over at 0.
        Assert.Equal((1, 4), (MathF.Round(anim.GetValue(0)), anim.GetValue(1)));      // the second one shows its end until its first key
        Frame(0.11f, anim.Update);
        // At 0.21 the second track is 0.01 into the 0.3 between its keys, so 3 + 1/30.
        Assert.Equal(3.03f, anim.GetValue(1), 1);
    }

    [Fact]
    public void A_range_follows_its_target()
    {
        var range = new LerpedRange(0, 100);
        range.SetTargetValue(50);
        range.Tick(0.5f, 1);
        Assert.Equal(25, range.Value);
        for (int i = 0; i < 5; i++) range.Tick(0.5f, 1);
        // Six halvings of the gap alone would end at 49.21875, so this asks for the value to
        // settle exactly on its target.
        Assert.Equal(50, range.Value);
        range.SetTargetValue(500);
        Frame(5, () => range.Update(1));
        // The target of 500 is held to the range, and a large step doesn't overshoot.
        Assert.Equal(100, range.Value);
    }

    [Fact]
    public void A_range_goes_up_and_down()
    {
        var range = new AnimatedRange(0, 10, t => t * t, t => t / 2);
        range.SetMax(2);
        range.Update(1);
        // One second of two is t = 0.5, squared 0.25, of 10.
        Assert.Equal((2.5f, 10), (range.Value, range.Target));
        range.SetMin(2);
        range.Update(0.5f);
        Assert.Equal(0.625f, range.Value);
        range.Update(5);
        Assert.Equal((0, false, 0), (range.Value, range.Animating, range.Progress));
        range.SetMax(0);
        // A duration of 0 puts the value at the top at once, while Target still answers 0.
        Assert.Equal((10, 0), (range.Value, range.Target));
    }

    [Fact]
    public void A_value_moves_by_the_clock()
    {
        var still = new TimedLerp(5, 9, 0);
        // Without a duration it is done from the start, yet the value stays at 5 and not at the
        // destination.
        Assert.Equal((5, true), (still.Value, still.Done));

        var lerp = new TimedLerp(5, 9, 2);
        Frame(0.5f, () => { });
        Assert.Equal((6, 9, false), (lerp.Value, lerp.Target, lerp.Done));
        Frame(2, () => { });
        Assert.Equal((9, true), (lerp.Value, lerp.Done));
    }

    [Fact]
    public void A_mover_arrives_in_time()
    {
        var mover = new TimedInterpolator(0);
        mover.SetDestination(10, 2);
        Assert.Equal((45, -60, 30), (mover.K, mover.R, mover.I));

        // The places follow 15t² - 10t³ + 1.875t⁴: at 0.5 that is 3.75 - 1.25 + 0.1171875 =
        // 2.6171875, and at 2 it is 10 with no speed left.
        foreach (var (x, v) in new[] { (2.6171875f, 8.4375f), (6.875f, 7.5f), (9.4921875f, 2.8125f), (10, 0) })
        {
            Assert.False(mover.Arrived());
            mover.Update(0.5f);
            Assert.Equal(x, mover.X, 5);
            Assert.Equal(v, mover.V, 5);
        }
        Assert.True(mover.Arrived());

        mover.SetDestinationWithSpeedAndTime(0, -5, 1);
        mover.Update(0.5f);
        var (place, speed) = (mover.X, mover.V);
        // A new destination under way must not make place or speed jump, which the update by 0
        // shows.
        mover.SetDestination(10, 1);
        mover.Update(0);
        Assert.Equal((place, speed), (mover.X, mover.V));

        // So short a time counts as none: the mover stands at its destination at once.
        mover.SetDestination(3, 0.0005f);
        Assert.Equal((3, 0, true), (mover.X, mover.V, mover.Arrived()));
    }

    [Fact]
    public void An_angle_takes_the_shorter_way()
    {
        var mover = new TimedInterpolator(3);
        mover.SetAngleFix(true);
        mover.SetDestination(-3, 1);
        // From 3 to -3 is 6 the long way, so the start is moved by a full turn to 3 - 2π, leaving
        // only 0.283 to go.
        Assert.Equal(-3.2831855f, mover.X, 5);
        for (int i = 0; i < 10; i++)
        {
            // The short way crosses π, so the size of the angle stays near 3; the long way would
            // pass through 0.
            Assert.InRange(MathF.Abs(mover.GetCurrentValue()), 2.99f, MathF.PI);
            mover.Update(0.1f);
        }
    }
}
