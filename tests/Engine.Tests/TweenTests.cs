/*
 * Checks tweens and sequences by stepping a host by hand and comparing positions and counted calls
 * with values worked out from the step lengths. Each test makes its host first, since scene
 * objects and tweens live in it, and disposes of it at the end. Tests that check a position midway
 * use a linear ease, so that half the time means half the way. Callbacks are counted or listed,
 * because calls made twice, skipped or out of order would not show in the final position.
 */
using Engine;

public class TweenTests
{
    private static readonly Vector3 Right = new(10, 0, 0);

    [Fact]
    public void A_tween_reads_its_start_when_it_first_moves_and_tells_its_end_once()
    {
        using var host = new Host();
        var box = new SceneObject("box").Transform;
        int ends = 0;
        box.MoveLocalTo(Right, 1).SetEase(Ease.Linear).SetDelay(0.5f).OnEnd(() => ends++);
        host.Step(0.25f);
        // Moved while the delay still runs. The start is read only when the delay ends at 0.5 s,
        // so half a second later the box is halfway from 6 to 10, at 8; a start read at creation
        // would give 5.
        box.LocalPosition = new Vector3(6, 0, 0);
        host.Step(0.25f);
        host.Step(0.5f);
        Assert.Equal(8, box.LocalPosition.X, 3);
        host.Step(0.5f);
        // One step past the end, to show that OnEnd is not called again.
        host.Step(0.5f);
        Assert.Equal((10f, 1), (box.LocalPosition.X, ends));
    }

    [Fact]
    public void A_sequence_loops_back_and_forth_through_all_its_parts()
    {
        using var host = new Host();
        var box = new SceneObject("box").Transform;
        int calls = 0;
        // One loop lasts 1 s: to 10, the call, back to 0. The second loop plays this backwards,
        // which gives the same positions, but calls are not made on the way back, so the count
        // stays at 1.
        Tweens.Sequence().Append(box.MoveLocalTo(Right, 0.5f).SetEase(Ease.Linear)).AppendCall(() => calls++)
            .Append(box.MoveLocalTo(Vector3.Zero, 0.5f).SetEase(Ease.Linear)).SetLoops(2, TweenLoop.BackAndForth);
        var seen = new List<float>();
        for (int i = 0; i < 8; i++)
        {
            host.Step(0.25f);
            seen.Add(MathF.Round(box.LocalPosition.X, 2));
        }
        Assert.Equal([5, 10, 5, 0, 5, 10, 5, 0], seen);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void A_tween_that_rests_ends_with_its_target()
    {
        using var host = new Host();
        var box = new SceneObject("box");
        // A paused tween does not move, yet the runner keeps it; it has to be dropped because its
        // target is gone, not because it ended.
        box.Transform.MoveLocalTo(Right, 1).SetTarget(box).IsPaused = true;
        host.Step(0.1f);
        Assert.Equal(1, host.Part<TweenRunner>().Count);
        box.Destroy();
        host.Step(0.1f);
        Assert.Equal(0, host.Part<TweenRunner>().Count);
    }

    [Fact]
    public void Calls_of_one_moment_are_made_as_they_were_added()
    {
        using var host = new Host();
        var calls = new List<int>();
        var sequence = Tweens.Sequence().AppendPause(0.1f);
        // Forty calls share the moment 0.1 s. .NET's own sort is not stable but keeps short lists
        // of up to 16 in order, so a handful of calls could not reveal a lost order.
        for (int i = 0; i < 40; i++)
        {
            // Each lambda needs its own copy; a captured i would be 40 for all of them by the time
            // they run.
            int number = i;
            sequence.AppendCall(() => calls.Add(number));
        }
        host.Step(0.2f);
        Assert.Equal(Enumerable.Range(0, 40), calls);
    }

    /// <summary>
    /// One outer loop lasts 0.25 s, two inner runs of 0.125 s. The smallest step, 1/64 s, is exact
    /// in binary and fits eight times into an inner run, while 0.5 s jumps over two outer loops at
    /// once.
    /// </summary>
    [Theory]
    [InlineData(0.015625f)]
    [InlineData(0.5f)]      // over several loops at once
    [InlineData(0)]         // straight to the end
    public void Nested_loops_make_every_call_however_long_the_steps_are(float step)
    {
        using var host = new Host();
        var box = new SceneObject("box").Transform;
        var calls = new List<string>();
        var inner = Tweens.Sequence().AppendCall(() => calls.Add("start")).Append(box.MoveLocalTo(Right, 0.125f).OnEnd(() => calls.Add("there"))).SetLoops(2);
        var outer = Tweens.Sequence().Append(inner).AppendCall(() => calls.Add("out")).SetLoops(3, TweenLoop.BackAndForth);
        if (step == 0) outer.Complete();
        else Assert.True(host.StepUntil(() => outer.IsDone, step: step));
        // The outer loops run forth, back and forth, and only those going forth make calls: five
        // each, ten in all. An odd number of loops also leaves the box at Right.
        Assert.Equal(["start", "there", "start", "there", "out", "start", "there", "start", "there", "out"], calls);
        Assert.Equal(Right, box.LocalPosition);
    }

    [Fact]
    public void A_call_at_the_start_of_a_sequence_is_made_once_a_loop_also_while_time_stands_still()
    {
        using var host = new Host();
        int calls = 0;
        // The call lies at time zero, so the first step makes it even though no time passes;
        // further steps of zero length must not make it again.
        Tweens.Sequence().AppendCall(() => calls++).AppendPause(1).SetLoops(2);
        Clock.Scale = 0;
        for (int i = 0; i < 3; i++) host.Step(0.1f);
        Assert.Equal(1, calls);
        Clock.Scale = 1;
        // Six steps are 1.8 s, well inside the second loop, so exactly one more call is due.
        for (int i = 0; i < 6; i++) host.Step(0.3f);
        Assert.Equal(2, calls);
    }

    /// <summary>
    /// After 0.5 s the box stands at 5. Killing leaves it there without telling the end, completing
    /// jumps to 10 and tells it, rewinding returns to 0 and tells nothing.
    /// </summary>
    [Theory]
    [InlineData("kill", 5, 0)]
    [InlineData("complete", 10, 1)]
    [InlineData("rewind", 0, 0)]
    public void A_tween_stops_in_place_at_the_end_or_at_the_start(string how, float x, int ends)
    {
        using var host = new Host();
        var box = new SceneObject("box").Transform;
        int told = 0;
        var tween = box.MoveLocalTo(Right, 1).SetEase(Ease.Linear).OnEnd(() => told++);
        host.Step(0.5f);
        if (how == "kill") Tweens.Kill(box);
        else if (how == "complete") tween.Complete();
        else tween.Rewind();
        // Had the tween gone on after being stopped, this step would move the box or raise the
        // count.
        host.Step(0.5f);
        Assert.Equal((x, ends), (box.LocalPosition.X, told));
    }

    [Fact]
    public void Stopped_time_holds_only_scaled_tweens_and_steady_ones_leave_nothing_behind()
    {
        using var host = new Host();
        Transform slow = new SceneObject("slow").Transform, free = new SceneObject("free").Transform;
        // The long duration keeps both tweens running during the measurement, so starting and
        // ending them stays out of it.
        slow.MoveLocalTo(Right, 1000).SetEase(Ease.Linear);
        free.MoveLocalTo(Right, 1000).SetEase(Ease.Linear).SetTime(TweenTime.Unscaled);
        Clock.Scale = 0;
        Assert.Equal(0, Garbage.Of(() => host.Step(0.1f), times: 50));
        // The unscaled one covers 0.01 a second, so 0.09 takes more than nine seconds of unscaled
        // time.
        Assert.True(slow.LocalPosition.X == 0 && free.LocalPosition.X > 0.09f);
    }

    [Fact]
    public void A_tween_in_fixed_steps_begins_at_its_start_however_late_that_is()
    {
        using var host = new Host();
        // Four seconds pass before the tween exists; if these counted, it would be at its end with
        // the next step.
        for (int i = 0; i < 10; i++) host.Step(0.4f);
        var box = new SceneObject("box").Transform;
        box.MoveLocalTo(Right, 1).SetEase(Ease.Linear).SetTime(TweenTime.Fixed);
        host.Step(0.25f);
        host.Step(0.25f);
        // The last argument is a tolerance, not a number of decimals: 0.21 is 0.021 s of travel at
        // 10 units a second, room for fixed steps that do not meet the frames.
        Assert.Equal(5, box.LocalPosition.X, 0.21f);
    }

    [Fact]
    public void Every_ease_begins_at_0_and_ends_at_1()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            // Compared exactly, so that a finished tween lands on its target without a rounding
            // error. The ranges below catch an ease that is right at 0 and 1 but jumps next to
            // them, and leave some room for overshoot.
            Assert.Equal((0f, 1f), (ease.At(0), ease.At(1)));
            Assert.InRange(ease.At(0.001f), -0.02f, 0.1f);
            Assert.InRange(ease.At(0.999f), 0.9f, 1.02f);
        }
    }

    [Fact]
    public void A_sequence_that_is_done_plays_again_with_its_calls()
    {
        using var host = new Host();
        var box = new SceneObject("box").Transform;
        int calls = 0;
        var sequence = Tweens.Sequence().AppendCall(() => calls++).Append(box.MoveLocalTo(Right, 0.5f).SetEase(Ease.Linear));
        for (int i = 1; i <= 3; i++)
        {
            host.Step(0.25f);
            Assert.Equal((5f, i), (box.LocalPosition.X, calls));
            host.Step(0.25f);
            Assert.True(sequence.IsDone);
            // So the second restart has to put the sequence back into that list, while the others
            // come in the very frame it ended.
            if (i == 2) host.Step(0.25f);      // it has left the list of those that run
            sequence.Restart();
            // Restart moves the box back at once, without waiting for a step; the opening call is
            // counted after the next one.
            Assert.Equal(0, box.LocalPosition.X);
        }
    }

    [Fact]
    public void A_shake_stays_on_its_line_and_comes_home()
    {
        using var host = new Host();
        var box = new SceneObject("box").Transform;
        // Without randomness and calming the box swings along y at full strength, so each step
        // before the end finds it at 10 or -10 with x untouched.
        box.ShakePosition(new Vector3(0, 10, 0), 0.5f, randomness: 0, calmsDown: false);
        for (int i = 0; i < 4; i++)
        {
            host.Step(0.1f);
            Assert.Equal((0f, 10f), (box.LocalPosition.X, MathF.Abs(box.LocalPosition.Y)));
        }
        host.Step(0.1f);
        Assert.Equal(Vector3.Zero, box.LocalPosition);
    }
}
