/*
 * Carries markers from the server to clients in two ways. PackSpawn sends all current entries,
 * while PackUpdate empties the queue of additions and removals that booking and clearing have
 * filled, then adds the flag for stopping everything. On the client, Add shows a marker at once,
 * and FadeOut moves it to the list of those waiting for removal.
 */
namespace Game.Battle;

/// How clients hear of the markers.
public sealed partial class AbilitySignposting
{
    /// The shortest cases; a state may only name whose marker goes.
    private const int LeastEntryBytes = 19, LeastStateBytes = 4;

    /// <summary>
    /// EntryToAdd is null for a removal. SidToRemove is filled in for both modes but only written
    /// for a removal.
    /// </summary>
    private readonly record struct EntrySyncState(EntrySyncState.SyncMode Mode, Entry? EntryToAdd, SyncedObjectId SidToRemove)
    {
        public enum SyncMode { EntryAddition, EntryRemoval }
    }

    public void PackSpawn(TypedBinaryWriter writer)
    {
        writer.WriteInt(_entryDict.Count);
        foreach (var entry in _entryDict.Values) entry.Serialize(writer);
    }

    public void UnpackSpawn(TypedBinaryReader reader)
    {
        for (int left = reader.ReadCount(LeastEntryBytes); left > 0; left--) Add(Entry.Deserialize(reader, _level));
    }

    public void PackUpdate(TypedBinaryWriter writer)
    {
        writer.WriteInt(_entriesToSync.Count);
        // Changes leave in the order they were made, so booking, clearing and booking again
        // between two updates ends with the marker shown. An entry is written as it stands now,
        // with the time that has passed since booking already taken off.
        while (_entriesToSync.TryDequeue(out var state))
        {
            // The enum's number goes over the wire, so reordering SyncMode changes the format.
            writer.WriteInt((int)state.Mode);
            if (state.Mode == EntrySyncState.SyncMode.EntryAddition) state.EntryToAdd!.Serialize(writer);
            else writer.WriteSyncedObjectId(state.SidToRemove);
        }
        writer.WriteBool(_syncStopAll);
        _syncStopAll = false;
    }

    public void UnpackUpdate(TypedBinaryReader reader)
    {
        for (int left = reader.ReadCount(LeastStateBytes); left > 0; left--)
            switch ((EntrySyncState.SyncMode)reader.ReadInt())
            {
                case EntrySyncState.SyncMode.EntryAddition: Add(Entry.Deserialize(reader, _level)); break;
                case EntrySyncState.SyncMode.EntryRemoval: FadeOut(reader.ReadSyncedObjectId()); break;
                case var other: throw new ArgumentOutOfRangeException(nameof(EntrySyncState.Mode), other, null);
            }
        if (reader.ReadBool()) StopAllSignposts();
    }

    private void Add(Entry entry)
    {
        // An attacker has one marker at most, so an older one is stopped at once, without fading,
        // before the new one takes its key.
        if (_entryDict.Remove(entry.CharacterSid, out var before)) before.StopMarkers();
        _entryDict.Add(entry.CharacterSid, entry);
        entry.ShowMarkers();
    }

    private void FadeOut(SyncedObjectId sid)
    {
        if (!_entryDict.Remove(sid, out var entry))
        {
            Log.Signposting?.Warning($"Client instructed to remove signposting for SID {sid} but it doesn't exist!");
            return;
        }
        entry.OnClientHearsEndedOnServer();
        // Outside the dictionary, the fading marker leaves the attacker's key free for a new one.
        // Update drops it once it has faded.
        _clientEntriesWaitingForRemoval.Add(entry);
    }
}
