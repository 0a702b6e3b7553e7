using System.Reflection;

namespace Engine;

/// A claim on an asset that is loading or loaded. Release it once; the asset stays until the next purge after the last claim.
public abstract class AssetHandle : IWait, IDisposable
{
    internal AssetHandle(string address) => Address = address;

    /// For a type that is known only now.
    internal static AssetHandle Of(Type type, string address) =>
        (AssetHandle)Activator.CreateInstance(typeof(AssetHandle<>).MakeGenericType(type), BindingFlags.Instance | BindingFlags.NonPublic, null,
            [address], null)!;

    public string Address { get; }

    /// Not released yet.
    public bool IsValid { get; private set; } = true;
    public bool IsDone { get; private set; }
    public float Progress => IsDone ? 1 : Entry?.Progress ?? 0;
    public Exception? Error { get; private set; }
    public bool Succeeded => IsDone && Error is null;
    public bool KeepWaiting => !IsDone;

    /// Why it failed, or what it has to do without: a line each, with file and place.
    public IEnumerable<string> Faults => Error switch
    {
        null => Entry?.File.Missing ?? [],
        AssetException => Error.Message.Split(Environment.NewLine),
        _ => [$"content/{Address}: {Error.Message}"],
    };

    internal AssetEntry? Entry;
    internal abstract Type AssetType { get; }
    internal abstract object? Asset { get; }

    /// On the main thread; at once for who joins after the end.
    public event Action<AssetHandle> Completed
    {
        add { if (IsDone) value.Tell(this); else _completed += value; }
        remove => _completed -= value;
    }

    private Action<AssetHandle>? _completed;

    /// Drops the claim. A second call does nothing.
    public void Release()
    {
        if (!IsValid) return;
        IsValid = false;
        if (Entry is { } entry) entry.Claims--;
    }

    void IDisposable.Dispose() => Release();

    internal virtual void Finish(object? asset, Exception? error)
    {
        if (IsDone) return;
        (IsDone, Error) = (true, error);
        _completed.Tell(this);
        _completed = null;
    }
}

public sealed class AssetHandle<T> : AssetHandle where T : class
{
    internal AssetHandle(string address) : base(address) { }

    /// None until done, and after a failure.
    public T? Result { get; private set; }

    internal override Type AssetType => typeof(T);
    internal override object? Asset => Result;

    internal override void Finish(object? asset, Exception? error)
    {
        if (!IsDone) Result = (T?)asset;
        base.Finish(asset, error);
    }

    public Task<T?> AsTask()
    {
        var source = new TaskCompletionSource<T?>();
        Completed += _ => source.TrySetResult(Result);
        return source.Task;
    }
}
