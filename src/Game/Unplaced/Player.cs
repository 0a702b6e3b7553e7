/*
 * Shifts server time by the player's UTC offset, in an ahead and a behind variant, and reports on
 * login and snapshot refreshes.
 */
using Proto.ClientStateSnapshot;

namespace Game.Backend;

public sealed partial class Player
{
    public long ServerPlayerTimeClientAhead => ServerTimeClientAhead + _utcOffset;

    public long ServerPlayerTimeClientBehind => ServerTimeClientBehind + _utcOffset;

    public long TimeMachineOffset => 0;

    /// <summary>
    /// Without any login request so far this is false, since the pattern does not match null.
    /// </summary>
    public bool IsLoggingIn => _lastLoginRequest is { KeepWaiting: true };

    public void CancelSnapshotRefresh(Subsystem subsystem)
    {
        // Zero clears the schedule before propagation, which then sees the cancelled state.
        GetSnapshotSubsystemState(subsystem).scheduledRefresh = 0;
        PropagateNewRefreshRequest();
    }
}
