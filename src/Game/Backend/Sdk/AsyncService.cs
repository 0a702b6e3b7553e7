/*
 * Gives the SDK's services a disposal that runs once, and Check, which throws to the caller at
 * once when the service is disposed or a callback is missing.
 */
namespace Game.Backend.Sdk;

/// The base of the SDK's services.
public abstract class AsyncService : IDisposable
{
    public bool IsDisposed { get; private set; }

    public void Dispose()
    {
        if (IsDisposed) return;
        // Set before the override runs, so a nested Dispose call returns at once.
        IsDisposed = true;
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing) { }

    protected void Check(Delegate? onSuccess, Delegate? onFailure, string failureName = "onFailure")
    {
        ObjectDisposedException.ThrowIf(IsDisposed, this);
        if (onSuccess is null) throw new ArgumentNullException(nameof(onSuccess));
        if (onFailure is null) throw new ArgumentNullException(failureName);
    }
}
