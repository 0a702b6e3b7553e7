namespace Engine;

/// A claim on an asset that is loading or loaded. Release it once; the asset stays until the next purge after the last claim.
public abstract class AssetHandle : IWait
{
    internal AssetHandle(string address) => Address = address;

    public string Address { get; }

    /// Not released yet.
    public bool IsValid { get; internal set; } = true;
    public bool IsDone { get; private set; }
    public float Progress { get; internal set; }
    public Exception? Error { get; private set; }
    public bool Succeeded => IsDone && Error is null;
    public bool KeepWaiting => !IsDone;

    /// On the main thread; at once for who joins after the end.
    public event Action<AssetHandle> Completed
    {
        add { if (IsDone) value(this); else _completed += value; }
        remove => _completed -= value;
    }

    private Action<AssetHandle>? _completed;

    internal void Finish(Exception? error)
    {
        if (IsDone) return;
        (IsDone, Progress, Error) = (true, 1, error);
        foreach (var listener in _completed?.GetInvocationList() ?? [])
            Host.Guard((Action<AssetHandle>)listener, l => l(this));
        _completed = null;
    }
}

public sealed class AssetHandle<T> : AssetHandle where T : class
{
    internal AssetHandle(string address) : base(address) { }

    /// None until done, and after a failure.
    public T? Result { get; internal set; }

    public Task<T?> AsTask()
    {
        var source = new TaskCompletionSource<T?>();
        Completed += _ => source.TrySetResult(Result);
        return source.Task;
    }
}
