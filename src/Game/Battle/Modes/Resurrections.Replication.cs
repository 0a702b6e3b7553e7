/*
 * Carries the resurrection entries from the server to clients. PackSpawn sends the full set, while
 * PackUpdate sends new entries in full, then the state of each entry, then the returns since the
 * last update. The stream has no markers, so each unpacking method must read exactly what its
 * partner wrote, in the same order and under the same conditions.
 */
namespace Game.Battle;

/// What clients learn of those who may come back.
public sealed partial class Resurrections
{
    public override void PackSpawn(TypedBinaryWriter writer)
    {
        writer.WriteInt(_serverEntries.Count);
        foreach (var entry in _serverEntries.Values) Pack(writer, entry);
    }

    public override void UnpackSpawn(TypedBinaryReader reader)
    {
        for (int count = reader.ReadCount(); count > 0; count--) Unpack(reader);
    }

    /// A client who comes late learns of everybody by the next update.
    public void OnClientJoins()
    {
        // Cleared before all ids are added, so that an entry already waiting is not sent twice.
        _newServerEntriesToSync.Clear();
        _newServerEntriesToSync.AddRange(_serverEntries.Keys);
    }

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        writer.WriteInt(_newServerEntriesToSync.Count);
        foreach (var id in _newServerEntriesToSync)
        {
            writer.WriteSyncedObjectId(id);
            Pack(writer, _serverEntries[id]);
        }
        _newServerEntriesToSync.Clear();

        writer.WriteInt(_serverEntries.Count);
        foreach (var (id, entry) in _serverEntries)
        {
            writer.WriteSyncedObjectId(id);
            writer.WriteInt((int)entry.State);
            // Times follow only for a running timer. UnpackUpdate skips them under the same
            // condition, so both must change together.
            if (entry.State != ResurrectionState.TimerRunning) continue;
            writer.WriteFloat(entry.CurrentDelayTime);
            writer.WriteFloat(entry.Timer);
        }

        writer.WriteInt(_resurrectionTriggers.Count);
        foreach (var id in _resurrectionTriggers) writer.WriteSyncedObjectId(id);
        // Emptied once written, so each return is announced in a single update.
        _resurrectionTriggers.Clear();
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        for (int count = reader.ReadCount(); count > 0; count--)
        {
            // Pack writes the id again, so this first copy is only taken out of the stream.
            reader.ReadSyncedObjectId();
            Unpack(reader);
        }
        for (int count = reader.ReadCount(); count > 0; count--)
        {
            var id = reader.ReadSyncedObjectId();
            if (!_clientEntries.TryGetValue(id, out var entry))
            {
                Log.GameMode?.Error($"Resurrections: Tried to update for character SID {(uint)id} but it doesn't have any entry on client!");
                // A throwaway entry lets the reading go on, so the entries after the unknown one
                // still arrive intact.
                entry = new ClientEntry();
            }
            var state = (ResurrectionState)reader.ReadInt();
            bool isNew = state != entry.State;
            entry.State = state;
            if (state != ResurrectionState.TimerRunning) continue;
            entry.CurrentDelayTime = reader.ReadFloat();
            float time = reader.ReadFloat();
            // A timer that has just begun jumps to the sent time, so that it does not glide there
            // from the value of an earlier death. While it runs, the sent time is only a target to
            // follow.
            if (isNew) entry.Timer.SkipTo(time);
            else entry.Timer.SetRabbitValue(time);
        }
        for (int count = reader.ReadCount(); count > 0; count--) _resurrectionTriggers.Add(reader.ReadSyncedObjectId());
    }

    private static void Pack(TypedBinaryWriter writer, ServerEntry entry)
    {
        writer.WriteSyncedObjectId(entry.Character);
        writer.WriteInt((int)entry.State);
        writer.WriteFloat(entry.CurrentDelayTime);
        writer.WriteFloat(entry.Timer);
    }

    private void Unpack(TypedBinaryReader reader)
    {
        var id = reader.ReadSyncedObjectId();
        // A known character keeps its entry and has it overwritten; adding the same id twice would
        // throw.
        if (!_clientEntries.TryGetValue(id, out var entry)) _clientEntries.Add(id, entry = new ClientEntry());
        entry.State = (ResurrectionState)reader.ReadInt();
        entry.CurrentDelayTime = reader.ReadFloat();
        entry.Timer.SkipTo(reader.ReadFloat());
    }
}
