/*
 * Checks the things a routine can wait for and the tools that run routines with and without
 * frames. The wait objects are read through KeepWaiting, which turns false once a result, a
 * rejection or a timeout is there. RunRoutine works through a whole routine in one call, whereas a
 * Host moves its routines on with Step.
 */
using System.Collections;
using Core.Tests.Logging;
using Engine;

namespace Core.Tests.Waits;

public class WaitTests
{
    [Fact]
    public void A_future_is_settled_by_the_last_word()
    {
        var future = new MyFirstFuture<string, int>();
        Assert.Equal("Future not ready", Assert.Throws<InvalidOperationException>(future.Get).Message);
        Assert.True(future.KeepWaiting);
        // A value may come along with the error, but Get throws until SetValue replaces the
        // rejection.
        future.SetError(5, "v");
        Assert.Equal((true, "v", 5, false), (future.Rejected, future.Value, future.Error, future.KeepWaiting));
        Assert.Equal("Future was rejected: 5", Assert.Throws<InvalidOperationException>(future.Get).Message);
        future.SetValue("w");
        Assert.Equal(("w", true), (future.Get(), future.Completed));

        var failing = new MyFirstFuture<string, Exception>();
        // An error that is itself an exception is thrown as it is, not put into a message.
        failing.SetError(new TimeoutException(), "");
        Assert.Throws<TimeoutException>(failing.Get);
    }

    [Fact]
    public void A_routine_waits_for_a_task_and_gets_its_error()
    {
        var source = new TaskCompletionSource<int>();
        var wait = new TaskWaitStep<int>(source.Task);
        Assert.True(wait.KeepWaiting);
        source.SetResult(3);
        Assert.Equal((false, 3), (wait.KeepWaiting, wait.Result));
        // Reading KeepWaiting is enough to throw the task's own exception.
        Assert.Throws<TimeoutException>(() => new TaskWaitStep(Task.FromException(new TimeoutException())).KeepWaiting);
    }

    [Fact]
    public void Routines_run_without_frames()
    {
        using var console = new Listener();
        var order = new List<int>();
        var promise = new RoutineTools.Promise<int>();
        RoutineTools.RunRoutine(Outer());
        Assert.Equal([1, 2, 3, 4], order);
        Assert.Equal(["RunRoutine: got unknown value: 7"], console.Lines);

        IEnumerator Outer()
        {
            order.Add(1);
            yield return Inner();
            order.Add(3);
            // The promise is released from another thread while RunRoutine holds this one, so the
            // call has to wait for it.
            _ = Task.Run(() => promise.IsWaiting = false);
            yield return promise;
            // An unknown value is reported on the console, and the routine goes on to add 4.
            yield return 7;
            order.Add(4);
        }

        IEnumerator Inner()
        {
            yield return null;
            order.Add(2);
        }
    }

    [Fact]
    public void An_action_is_delayed_by_a_frame()
    {
        using var host = new Host();
        bool isDone = false;
        host.Routines.Start(null, RoutineTools.DelayOneFrame(() => isDone = true));
        Assert.False(isDone);
        host.Step(0.1f);
        Assert.True(isDone);
    }

    [Fact]
    public void A_routine_is_given_up_after_its_time()
    {
        using var host = new Host();
        var owner = new SceneObject("Owner").Add<Waiter>();
        int steps = 0;
        var quick = owner.StartRoutineWithTimeout(Steps(2), 60);
        var endless = owner.StartRoutineWithTimeout(Steps(int.MaxValue), 0.02f);
        for (int i = 0; i < 4; i++) host.Step(0.1f);
        // The limit of 0.02 s runs in real time, not in the host's steps, so the endless routine
        // may or may not have been given up by now; both are accepted.
        Assert.Equal((false, true), (quick.KeepWaiting, endless.KeepWaiting || endless.Timeout));

        // 30 ms are more than the limit of 20 ms, so the routine must be over now and a further
        // step must not move it.
        Thread.Sleep(30);
        Assert.Equal((false, true), (endless.KeepWaiting, endless.Timeout));
        int before = steps;
        host.Step(0.1f);
        Assert.Equal(before, steps);

        IEnumerator Steps(int count)
        {
            for (int i = 0; i < count; i++)
            {
                steps++;
                yield return null;
            }
        }
    }

    private sealed class Waiter : Component;
}
