namespace Engine;

public sealed partial class Host
{
    private readonly UpdateList _fixed = new(static c => c.FixedUpdate(), static c => ref c.Slots.Fixed);
    private readonly UpdateList _updates = new(static c => c.Update(), static c => ref c.Slots.Update);
    private readonly UpdateList _late = new(static c => c.LateUpdate(), static c => ref c.Slots.Late);
    private readonly Dictionary<Type, RunningList> _running = [];
    private readonly List<Component> _fresh = [], _moved = [];
    private readonly List<EngineObject> _destroyed = [];

    /// All running components of a type, in no order. Kept by type, so it may be asked every frame; what comes and goes
    /// while you walk over the answer does not change it.
    public ArraySegment<T> Running<T>() where T : class => ListOf<T>().Members;

    /// The same without a copy, for whoever neither starts nor ends anything meanwhile.
    internal List<T> RunningNow<T>() where T : class => ListOf<T>().Now;

    private RunningList<T> ListOf<T>() where T : class
    {
        if (_running.TryGetValue(typeof(T), out var known)) return (RunningList<T>)known;
        var list = new RunningList<T>();
        foreach (var component in Scenes.FindAll<Component>())
            if (component.IsRunning) list.Add(component);
        _running[typeof(T)] = list;
        return list;
    }

    internal void Schedule(Component component)
    {
        if (component.HadFirstFrame) Enlist(component);
        else if (!HookSet.Of(component).IsIdle) _fresh.Add(component);
        foreach (var list in _running.Values) list.Add(component);
    }

    private void Enlist(Component component)
    {
        var hooks = HookSet.Of(component);
        if (hooks.FixedUpdate) _fixed.Add(component, hooks.Order);
        if (hooks.Update) _updates.Add(component, hooks.Order);
        if (hooks.LateUpdate) _late.Add(component, hooks.Order);
    }

    internal void Unschedule(Component component)
    {
        Delist(component);
        foreach (var list in _running.Values) list.Remove(component);
    }

    private void Delist(Component component)
    {
        _fixed.Remove(component);
        _updates.Remove(component);
        _late.Remove(component);
    }

    /// The object stands at another depth of the tree now. It changes its place among the updates between two rounds of them:
    /// nobody is called twice.
    internal void Relist(Component component)
    {
        if (component.HadFirstFrame) _moved.Add(component);
    }

    private void Run(UpdateList updates)
    {
        foreach (var component in _moved)
        {
            if (!component.IsRunning || component.IsDestroyed) continue;
            Delist(component);
            Enlist(component);
        }
        _moved.Clear();
        updates.Run();
    }

    /// Nothing is updated before its first-frame hook. Components that such a hook makes have theirs in the same frame.
    private void RunFirstFrames()
    {
        for (int i = 0; i < _fresh.Count; i++)
        {
            var component = _fresh[i];
            if (component.HadFirstFrame || !component.IsRunning || component.IsDestroyed) continue;
            component.HadFirstFrame = true;
            Enlist(component);
            if (HookSet.Of(component).FirstFrame) Guard(component, static c => c.OnFirstFrame());
        }
        _fresh.Clear();
    }

    private void RunFixedSteps()
    {
        while (Clock.FixedDue >= Clock.FixedDelta && Clock.FixedDelta > 0)
        {
            Clock.FixedDue -= Clock.FixedDelta;
            Run(_fixed);
        }
    }

    internal void Bury(EngineObject destroyed) => _destroyed.Add(destroyed);

    /// Destroy hooks may destroy more.
    internal void BuryDestroyed()
    {
        for (int i = 0; i < _destroyed.Count; i++)
            if (_destroyed[i] is SceneObject tree) tree.BuryTree();
            else if (_destroyed[i] is Component component) component.Bury();
        _destroyed.Clear();
    }
}
