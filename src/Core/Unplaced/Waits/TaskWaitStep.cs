namespace Core;

/// Lets a routine wait for a task. A failed task throws its error into the routine.
public class TaskWaitStep(Task task) : WaitStep
{
    public Task Task { get; } = task;

    public override bool KeepWaiting
    {
        get
        {
            if (Task.IsFaulted) Task.GetAwaiter().GetResult();
            return !Task.IsCompleted;
        }
    }
}

public sealed class TaskWaitStep<T>(Task<T> task) : TaskWaitStep(task)
{
    public new Task<T> Task { get; } = task;
    public T Result => Task.Result;
}
