/*
 * Writes the remembered enemies to a binary stream and reads them back, so that they outlast the
 * process. Keep and GoOn go through the four collections in the same order, each led by its count;
 * the stream names no fields, so a change to one method needs the same change in the other. Only
 * what the next attempt needs is written, and the rest is rebuilt on reading.
 */
using Google.Protobuf;
using Entry = Proto.EnemyLayout.Types.Entry;

namespace Game.Battle;

/// The same after the game was closed in between.
public sealed partial class EnemyStateCarryOverHelper
{
    public bool HoldsAnything => _entryToStateMap.Count + _scaffoldToStateMap.Count + _additionalEnemyEntries.Count > 0;

    public void Keep(TypedBinaryWriter writer)
    {
        KeepStates(writer, _entryToStateMap);
        KeepStates(writer, _scaffoldToStateMap);
        writer.WriteInt(_parentsOfLivingEnemies.Count);
        foreach (var parent in _parentsOfLivingEnemies) writer.WriteProtoObject(parent);
        writer.WriteInt(_additionalEnemyEntries.Count);
        // The spawn chain isn't written; GoOn makes a new one from the origin.
        foreach (var (origin, (entry, health, _)) in _additionalEnemyEntries)
        {
            writer.WriteProtoObject(origin);
            writer.WriteProtoObject(entry);
            writer.WriteFloat(health);
        }
    }

    private static void KeepStates<T>(TypedBinaryWriter writer, Dictionary<T, EnemyState> states) where T : class, IMessage
    {
        writer.WriteInt(states.Count);
        foreach (var (entry, state) in states)
        {
            writer.WriteProtoObject(entry);
            // The health alone is enough, because a dead enemy is captured with a fraction of 0.
            writer.WriteFloat(state.HpFraction);
        }
    }

    /// <summary>
    /// Adds to what the helper already holds, so start from an empty one or call Reset first.
    /// </summary>
    public void GoOn(TypedBinaryReader reader)
    {
        GoOnWithStates(reader, _entryToStateMap);
        GoOnWithStates(reader, _scaffoldToStateMap);
        for (int count = reader.ReadCount(); count > 0; count--) _parentsOfLivingEnemies.Add(reader.ReadProtoObject<Entry>());
        for (int count = reader.ReadCount(); count > 0; count--)
        {
            var origin = reader.ReadProtoObject<Entry>();
            // Arguments are evaluated from left to right, which matches the order in which Keep
            // wrote entry and health.
            _additionalEnemyEntries[origin] = new(reader.ReadProtoObject<Entry>(), reader.ReadFloat(), SpawnChain.EvolvedFrom(origin));
        }
    }

    private static void GoOnWithStates<T>(TypedBinaryReader reader, Dictionary<T, EnemyState> states) where T : class, IMessage<T>, new()
    {
        for (int count = reader.ReadCount(); count > 0; count--)
        {
            var entry = reader.ReadProtoObject<T>();
            float health = reader.ReadFloat();
            // A health of 0.4 comes back as alive, 0 as dead. The old object's id means nothing in
            // a new battle, so it becomes Invalid.
            states[entry] = new EnemyState(true, health > 0, health, SyncedObjectId.Invalid);
        }
    }
}
