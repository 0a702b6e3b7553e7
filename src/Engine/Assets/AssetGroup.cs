/*
 * Starts a load for each address and counts the handles down as they complete, whether they
 * succeed or fail. At zero the group is done and tells its listeners.
 */
namespace Engine;

/// Several assets loaded as one: wait for it, then look at the parts.
public sealed class AssetGroup<T> : IWait where T : class
{
    private int _left;
    private Action<AssetGroup<T>>? _completed;

    internal AssetGroup(IEnumerable<string> addresses)
    {
        var handles = new List<AssetHandle<T>>();
        Handles = handles;
        // The extra one belongs to the constructor: a handle already done reports at once, and
        // would otherwise end the group before the rest are added. It also lets an empty group
        // finish.
        _left = 1;
        foreach (var address in addresses)
        {
            _left++;
            var handle = Assets.Load<T>(address);
            handles.Add(handle);
            handle.Completed += _ => OneLess();
        }
        OneLess();
    }

    /// In the order of the addresses.
    public IReadOnlyList<AssetHandle<T>> Handles { get; }
    /// <summary>
    /// Failed or unfinished parts are skipped, so positions may not match `Handles`.
    /// </summary>
    public IEnumerable<T> Results => Handles.Select(handle => handle.Result).OfType<T>();
    public bool IsDone => _left == 0;
    public bool KeepWaiting => !IsDone;
    public float Progress => Handles.Count == 0 ? 1 : Handles.Average(handle => handle.Progress);
    public bool Succeeded => Handles.All(handle => handle.Succeeded);
    public Exception? Error => Handles.FirstOrDefault(handle => handle.Error is not null)?.Error;

    public event Action<AssetGroup<T>> Completed
    {
        add { if (IsDone) value.Tell(this); else _completed += value; }
        remove => _completed -= value;
    }

    private void OneLess()
    {
        if (--_left == 0) _completed.Tell(this);
    }

    public void Release()
    {
        foreach (var handle in Handles) handle.Release();
    }
}
