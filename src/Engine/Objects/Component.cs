using System.Collections;

namespace Engine;

/// What an object does. Hooks that a class does not override cost nothing.
public abstract class Component : EngineObject
{
    private bool _enabled = true;

    /// The object that this component belongs to.
    public SceneObject Object { get; internal set; } = null!;

    public Transform Transform => Object.Transform;
    public UiRect Rect => (UiRect)Object.Transform;
    public Scene Scene => Object.Scene;
    public Host Host => Object.Host;

    [NotAuthored]
    public override string Name
    {
        get => Object.Name;
        set => Object.Name = value;
    }

    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            if (Object is not null) Refresh();
        }
    }

    /// Switched on, on an active object, and not destroyed.
    public bool IsRunning { get; private set; }

    internal readonly ComponentSlots Slots = new();
    internal bool WasCreated;
    internal bool HadFirstFrame;

    /// Once, inside the call that makes the object, or when it first becomes active.
    protected internal virtual void OnCreated() { }
    protected internal virtual void OnEnabled() { }
    /// Once, before the first update and never inside the call that made the object: openers configure what they opened first.
    protected internal virtual void OnFirstFrame() { }
    protected internal virtual void FixedUpdate() { }
    protected internal virtual void Update() { }
    protected internal virtual void LateUpdate() { }
    protected internal virtual void OnDisabled() { }
    protected internal virtual void OnDestroyed() { }
    /// The interface rectangle of the object has another size.
    protected internal virtual void OnResized() { }

    public T? Get<T>() where T : class => Object.Get<T>();

    /// Runs an enumerator: its first step at once, then one step a frame, until the object is gone or inactive.
    public Routine StartRoutine(IEnumerator steps) => Host.Routines.Start(this, steps);

    /// Removes only this component.
    public void Destroy()
    {
        if (IsDestroyed) return;
        MarkDestroyed();
        Object.Forget(this);
        Host.Bury(this);
    }

    /// From here on nobody finds it, and it is called no more but to say goodbye.
    internal void MarkDestroyed()
    {
        if (IsDestroyed) return;
        IsDestroyed = true;
        if (IsRunning) Host.Unschedule(this);
    }

    /// Brings the hooks in line with what is switched on now.
    internal void Refresh()
    {
        bool active = Object.IsActive && !IsDestroyed;
        if (active && !WasCreated)
        {
            WasCreated = true;
            Host.Guard(this, static c => c.OnCreated());
            active = Object.IsActive && !IsDestroyed;
        }

        bool run = active && _enabled;
        if (run == IsRunning) return;
        IsRunning = run;
        if (run)
        {
            Host.Schedule(this);
            Host.Guard(this, static c => c.OnEnabled());
        }
        else
        {
            if (!IsDestroyed) Host.Unschedule(this);
            Host.Guard(this, static c => c.OnDisabled());
        }
    }

    internal void Bury()
    {
        MarkDestroyed();
        if (IsRunning)
        {
            IsRunning = false;
            Host.Guard(this, static c => c.OnDisabled());
        }
        Host.Routines.StopAll(this);
        if (WasCreated) Host.Guard(this, static c => c.OnDestroyed());
    }
}
