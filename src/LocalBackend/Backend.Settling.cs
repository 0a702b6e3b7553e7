using Proto.ClientStateSnapshot;

namespace LocalBackend;

/// What time has changed since the last operation, and when it changes the next thing.
public sealed partial class Backend
{
    /// Each by a moment of its own that the documents hold: settling twice at the same moment changes nothing.
    private void Settle() { }

    /// What follows from the changes of an operation. Asked before replies are made, more than once.
    private void Finish() { }

    /// When clients should ask again. A subsystem without such a moment is left out.
    private IEnumerable<SnapshotSubsystemRefreshTime> RefreshTimes() => [];
}
