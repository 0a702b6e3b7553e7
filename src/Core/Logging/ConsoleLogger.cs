/*
 * Subscribes to the engine console, stamps each entry through the supplied clock, stores it in
 * Logs and passes it to the attached UI callback. SetTimeStampGetter must come before
 * StartLogging, and StartLogging must run on the main thread, because it remembers the calling
 * thread as the one that may touch Logs. Ending stops the intake but leaves the stored entries.
 */
using Engine;

namespace Core;

/// Keeps the latest entries of the engine's console for the developer console.
public sealed class ConsoleLogger : IDisposable
{
    private const int LogLimit = 100;
    private const int RemovedAtOnce = 20;

    private bool _started;
    private Action<ConsoleLog>? _attachedUIAction;
    private Func<long>? _timeStampGetterFunc;
    private SynchronizationContext? _mainThread;
    private int _mainThreadId;

    /// Oldest first.
    public readonly List<ConsoleLog> Logs = [];

    public void SetTimeStampGetter(Func<long> getUnixTime) => _timeStampGetterFunc = getUnixTime;

    /// The one who is told of every new entry.
    public void AttachUI(Action<ConsoleLog> onLogAction) => _attachedUIAction = onLogAction;
    public void DetachUI() => _attachedUIAction = null;

    public void StartLogging()
    {
        if (_started) return;
        if (_timeStampGetterFunc is null) throw new InvalidOperationException("Missing timestamp getter func");
        (_mainThread, _mainThreadId) = (SynchronizationContext.Current, Environment.CurrentManagedThreadId);
        EngineConsole.Written += OnLogMessage;
        _started = true;
    }

    public void EndLogging()
    {
        if (!_started) return;
        _started = false;
        EngineConsole.Written -= OnLogMessage;
    }

    public void Dispose() => EndLogging();

    /// Entries from other threads arrive on the main thread a little later.
    private void OnLogMessage(string condition, string trace, ConsoleKind type)
    {
        // A posted entry checks _started again, since EndLogging may have run before its turn
        // came.
        if (Environment.CurrentManagedThreadId == _mainThreadId) Add(condition, trace, type);
        else _mainThread?.Post(_ => { if (_started) Add(condition, trace, type); }, null);
    }

    private void Add(string condition, string trace, ConsoleKind type)
    {
        // The stamp is taken here, so a posted entry carries its arrival time.
        var log = new ConsoleLog(_timeStampGetterFunc!(), condition, trace, type);
        Logs.Add(log);
        _attachedUIAction?.Invoke(log);
        // The 101st entry drops the oldest 20 and leaves 81, so the list is shifted only once in
        // 20 entries.
        if (Logs.Count > LogLimit) Logs.RemoveRange(0, RemovedAtOnce);
    }
}
