using Game.Battle.Network;

namespace Game.Battle;

/// A developer's log of what a character's brains did, newest first.
public sealed class AiDebug(SyncedObjectId sid)
{
    public enum MessageType { Verbose, Info, Warning, Error }

    public static bool CaptureDebugLog;

    private readonly SyncedObjectId _sid = sid;
    private readonly int _logSize = 0;      // characters
    private string _log = "";

    public string Text => _log;

    public void LogError(string value)
    {
        if (CaptureDebugLog) _log = $"{Clock.Frame}: ERROR: {value}\n{_log}";
        EngineConsole.Error($"AI Error ({(uint)_sid}): {value}");
    }

    /// A log that grows too long keeps its newest fifth.
    public void LogMessageFormatInternal(string value)
    {
        if (!CaptureDebugLog) return;
        _log = $"{Clock.Frame}: {value}\n{_log}";
        if (_log.Length > _logSize) _log = _log[..(_logSize / 5)];
    }
}
