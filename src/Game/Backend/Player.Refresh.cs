using Game.Floor;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;

namespace Game.Backend;

/// Fetches parts of the documents again when the backend said they would be stale.
public sealed partial class Player
{
    private const int ShortestRefreshGap = 30, RetryAfter = 300, DefaultJitterBound = 59;      // seconds

    public void CalcSnapshotJitter()
    {
        int bound = AppConfiguration?.Client?.ClientStateSnapshotRefreshJitterTime ?? 0;
        _nextSnapshotRefreshJitter = Rng.Range(0, bound >= 1 ? bound : DefaultJitterBound);
    }

    public void ScheduleSnapshotRefresh(SnapshotSubsystemRefreshTime snapshotRefreshTime)
    {
        if (snapshotRefreshTime.EncounteredTimeError)
            Log.Player?.Error(
                $"Server encountered a time error updating snapshot subsystem \"{snapshotRefreshTime.Subsystem}\". This system will not auto refresh");
        else ScheduleSnapshotRefresh(snapshotRefreshTime.Subsystem, snapshotRefreshTime.RefreshTimestamp);
    }

    public void ScheduleSnapshotRefresh(Subsystem subsystem, long refreshPosix)
    {
        var state = GetSnapshotSubsystemState(subsystem);
        state.scheduledRefresh = state.scheduledRefresh > 0 ? Math.Min(state.scheduledRefresh, refreshPosix) : refreshPosix;
        Log.Player?.Log($"Snapshot refresh requested in {state.scheduledRefresh - ServerTimeRaw}s by {subsystem}");
        PropagateNewRefreshRequest();
    }

    private void PropagateNewRefreshRequest()
    {
        _nextSnapshotRefreshAt = 0;
        var earliest = Subsystem.Unspecified;
        foreach (var subsystem in _subSystemOrder)
        {
            long due = _subSystems[subsystem].scheduledRefresh;
            if (due < 1 || _nextSnapshotRefreshAt > 0 && due >= _nextSnapshotRefreshAt) continue;
            (_nextSnapshotRefreshAt, earliest) = (due, subsystem);
        }
        if (_nextSnapshotRefreshAt == 0)
        {
            Log.Player?.Log("No snapshot refresh to schedule");
            return;
        }
        long now = ServerTimeRaw, soonest = _lastSnapshotRefreshAt + ShortestRefreshGap;
        _nextSnapshotRefreshAt = Math.Max(_nextSnapshotRefreshAt, now);
        if (_nextSnapshotRefreshAt < soonest)
        {
            Log.Player?.Warning($"Snapshot refresh clamped by min poll time; poll delayed by {soonest - _nextSnapshotRefreshAt}s");
            _nextSnapshotRefreshAt = soonest;
        }
        Log.Player?.Log($"Scheduling snapshot refresh in {_nextSnapshotRefreshAt - now}(+{_nextSnapshotRefreshJitter})s (earliest system: {earliest})");
    }

    public void CheckScheduledSnapshotRefresh()
    {
        if (!_waitingForSnapshotRefresh && _nextSnapshotRefreshAt != 0 && _nextSnapshotRefreshAt + _nextSnapshotRefreshJitter < ServerTimeRaw)
            RequestSnapshotRefresh();
    }

    public void CheckScheduledSubsystemSnapshotRefresh(Subsystem subsystem)
    {
        if (!_waitingForSnapshotRefresh && _subSystems.TryGetValue(subsystem, out var state) && state.scheduledRefresh != 0
            && ServerTimeRaw >= state.scheduledRefresh)
            RequestSnapshotRefresh();
    }

    /// Everything that is due goes into one request.
    public void RequestSnapshotRefresh() =>
        Refresh("scheduled", [.. _subSystemOrder.Where(subsystem => _subSystems[subsystem].scheduledRefresh <= ServerTimeRaw)], null);

    public void ForceSubsystemSnapshotRefresh(Subsystem subsystem, Action? onSuccess) => Refresh("forced", [subsystem], onSuccess);

    private void Refresh(string reason, List<Subsystem> parts, Action? onSuccess)
    {
        var request = new SnapshotRefreshRequest { DevReason = reason, SubsystemsToUpdate = { parts } };
        foreach (var part in parts) GetSnapshotSubsystemState(part).scheduledRefresh = 0;
        Log.Player?.Log($"{(reason == "forced" ? "Forced request" : "Requesting")} snapshot refresh for {string.Join(", ", parts)}");
        (_waitingForSnapshotRefresh, _lastSnapshotRefreshAt, _nextSnapshotRefreshAt) = (true, ServerTimeRaw, 0);
        var call = APIClient.Queue(Operations.SnapshotRefresh, request);
        Ask.Quietly(call, _ =>
        {
            _waitingForSnapshotRefresh = false;
            CalcSnapshotJitter();
            // Parts that were scheduled for later, and are not in this reply, still have their time.
            PropagateNewRefreshRequest();
            onSuccess?.Invoke();
        }, () =>
        {
            if (call.State == Session.State.Failed) Log.Player?.Error($"API call snapshot inventory refresh failed: {call.Error}");
            _waitingForSnapshotRefresh = false;
            CalcSnapshotJitter();
            _nextSnapshotRefreshAt = ServerTimeRaw + RetryAfter;
        }, refused: error => Log.Player?.Error(
            $"API call snapshot refresh returned error {error.Error}. Postponing snapshot refresh for a little bit: {error.DevError}"));
    }
}
