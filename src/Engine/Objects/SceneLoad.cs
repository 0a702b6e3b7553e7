namespace Engine;

public enum SceneMode
{
    /// All other scenes go.
    Single,
    /// The others stay, and stay active.
    Beside,
}

/// A scene on its way. Yield it from a routine to wait for it.
public sealed class SceneLoad : IWait
{
    private readonly AssetHandle _source;
    private Action<SceneLoad>? _completed;

    internal SceneLoad(AssetHandle source) => _source = source;

    public bool IsDone { get; private set; }
    public bool KeepWaiting => !IsDone;
    public float Progress => IsDone ? 1 : _source.Progress * 0.9f;

    /// None until done, and after a failure, which leaves all other scenes as they were.
    public Scene? Scene { get; private set; }
    public Exception? Error { get; private set; }

    public event Action<SceneLoad> Completed
    {
        add { if (IsDone) value.Tell(this); else _completed += value; }
        remove => _completed -= value;
    }

    internal void Finish(Scene? scene, Exception? error)
    {
        (IsDone, Scene, Error) = (true, scene, error);
        _completed.Tell(this);
    }
}
