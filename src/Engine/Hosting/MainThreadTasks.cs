/*
 * Posted work collects in a thread-safe queue until `Run` drains it; `Send` from another thread
 * queues too, then blocks until its work has run.
 */
using System.Collections.Concurrent;

namespace Engine;

/// Continues awaited tasks on the main thread, once a frame.
public sealed class MainThreadTasks : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Work, object? State)> _waiting = new();
    /// <summary>
    /// Whoever constructs this decides which thread counts as main.
    /// </summary>
    private readonly Thread _mainThread = Thread.CurrentThread;

    public override void Post(SendOrPostCallback work, object? state) => _waiting.Enqueue((work, state));

    public override void Send(SendOrPostCallback work, object? state)
    {
        // Waiting here would block the thread that has to empty the queue.
        if (Thread.CurrentThread == _mainThread)
        {
            work(state);
            return;
        }
        using var done = new ManualResetEventSlim();
        // Wakes the sender even when the work throws; the exception surfaces in `Run`, not in the
        // sender.
        Post(s => { try { work(s); } finally { done.Set(); } }, state);
        done.Wait();
    }

    public override SynchronizationContext CreateCopy() => this;

    /// What is posted while these run waits for the next frame.
    internal void Run()
    {
        // The count is taken once, so work that posts itself again cannot keep this loop going.
        for (int left = _waiting.Count; left > 0 && _waiting.TryDequeue(out var next); left--)
            try { next.Work(next.State); }
            catch (Exception error) { EngineConsole.Exception(error, "Awaited task"); }
    }
}
