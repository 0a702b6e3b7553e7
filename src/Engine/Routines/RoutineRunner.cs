using System.Collections;

namespace Engine;

/// Steps all routines of a host once a frame, in the order they were started.
public sealed class RoutineRunner
{
    private readonly List<Routine> _running = [];

    /// An owner that is gone or inactive runs nothing.
    public Routine Start(Component? owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (owner is { } component && (component.IsDestroyed || !component.Object.IsActive))
        {
            EngineConsole.Error($"{owner} is {(component.IsDestroyed ? "destroyed" : "inactive")} and can't start a routine.");
            routine.Stop();
            return routine;
        }
        routine.LastFrame = Host.Current.Clock.Frame;
        routine.Step();
        if (!routine.IsDone) _running.Add(routine);
        return routine;
    }

    public void StopAll(Component owner)
    {
        if (_running.Count == 0) return;
        for (int i = 0; i < _running.Count; i++)
            if (_running[i].Owner == owner) _running[i].Stop();
    }

    /// The object went inactive: the routines of its components end.
    internal void Leave(SceneObject owner)
    {
        for (int i = 0; i < _running.Count; i++)
            if (_running[i].Owner?.Object == owner) _running[i].Stop();
    }

    internal void Step()
    {
        int count = _running.Count, frame = Host.Current.Clock.Frame;
        for (int i = 0; i < count; i++)
            if (!_running[i].WaitsForEndOfFrame && _running[i].LastFrame != frame) _running[i].Step();
        _running.RemoveAll(static routine => routine.IsDone);
    }

    internal void EndFrame()
    {
        int count = _running.Count;
        for (int i = 0; i < count; i++)
            if (_running[i].WaitsForEndOfFrame) _running[i].Step();
    }
}
