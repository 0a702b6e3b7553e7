/*
 * Keeps at most one active marker per attacker, keyed by the attacker's id. On the server,
 * BookSignposting and ClearSignposting change the dictionary and queue the same change for
 * clients, which apply it when they unpack the next update. Tick runs the timers on either side,
 * while Update animates markers on clients only. A marker that the server has ended lives on in
 * _clientEntriesWaitingForRemoval until it has faded.
 */
namespace Game.Battle;

/// Marks where abilities are about to strike. Acts book a marker on the server; clients draw it.
public sealed partial class AbilitySignposting(LevelGo level)
{
    private const float DEFAULT_SIZE_EXTENSION = 30;

    private readonly LevelGo _level = level;
    private readonly Dictionary<SyncedObjectId, Entry> _entryDict = [];                 // by the attacker
    private readonly Queue<EntrySyncState> _entriesToSync = [];                         // on the server
    private readonly List<Entry> _clientEntriesWaitingForRemoval = [];                  // fading out
    private bool _syncStopAll;

    /// False when the attacker has one already.
    public bool BookSignposting(CharacterGo source, ActBase act, AimResult processedAimWithCatchArea, float timeToPower, float roundTripTime)
    {
        _level.AssertIsServer();
        if (ContainsBooking(source)) return false;
        float extension = act.Def?.Signposting?.SizeExtension ?? -1;
        // A missing or negative extension means the default, while zero is kept as a real choice:
        // -1 gives 30, 0 gives 0.
        var entry = new Entry(_level, source.SyncedObjectId, processedAimWithCatchArea, timeToPower, roundTripTime,
            extension >= 0 ? extension : DEFAULT_SIZE_EXTENSION);
        _entryDict.Add(source.SyncedObjectId, entry);
        _entriesToSync.Enqueue(new EntrySyncState(EntrySyncState.SyncMode.EntryAddition, entry, source.SyncedObjectId));
        return true;
    }

    public bool ClearSignposting(CharacterGo source)
    {
        _level.AssertIsServer();
        // Without a booking nothing is queued; otherwise clients would be told to remove a marker
        // they don't have, and log a warning.
        if (!_entryDict.Remove(source.SyncedObjectId)) return false;
        _entriesToSync.Enqueue(new EntrySyncState(EntrySyncState.SyncMode.EntryRemoval, null, source.SyncedObjectId));
        return true;
    }

    public bool ContainsBooking(CharacterGo source)
    {
        _level.AssertIsServer();
        return _entryDict.ContainsKey(source.SyncedObjectId);
    }

    public void StopAllSignposts()
    {
        foreach (var entry in _entryDict.Values) entry.StopMarkers();
        foreach (var entry in _clientEntriesWaitingForRemoval) entry.StopMarkers();
        _entryDict.Clear();
        _clientEntriesWaitingForRemoval.Clear();
        // Queued changes concern entries that are gone now, so the single flag replaces them. A
        // client leaves the flag down, as it has nobody to tell.
        _entriesToSync.Clear();
        _syncStopAll = _level.IsServer;
    }

    /// The least wind-up that lets players see the marker for long enough.
    public float CalculateMinTimeBeforeAbilityPower(AbilitySignpostingDef def, float roundTripTime) => def.SignpostTime + roundTripTime;

    public void Tick(LevelGo.PauseMode pauseMode)
    {
        if (pauseMode != LevelGo.PauseMode.NotPaused) return;
        foreach (var entry in _entryDict.Values) entry.Tick();
        foreach (var entry in _clientEntriesWaitingForRemoval) entry.Tick();
    }

    public void Update(LevelGo.PauseMode pauseMode)
    {
        // Only a hard pause freezes the picture. In any other pause the markers keep pulsing,
        // although Tick has halted their timers.
        if (pauseMode == LevelGo.PauseMode.HardPause || _level.IsServer) return;
        foreach (var entry in _entryDict.Values) entry.Pulse();
        // Goes backwards so that RemoveAt doesn't shift entries still to be visited.
        for (int i = _clientEntriesWaitingForRemoval.Count - 1; i >= 0; i--)
        {
            var entry = _clientEntriesWaitingForRemoval[i];
            entry.Pulse();
            if (!entry.HasFaded) continue;
            entry.StopMarkers();
            _clientEntriesWaitingForRemoval.RemoveAt(i);
        }
    }
}
