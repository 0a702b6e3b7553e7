/*
 * Holds what a marker needs to be drawn: who strikes, the aimed area and the time left. Only the
 * timer changes after construction, falling by one fixed step with each Tick. Serialize and
 * Deserialize carry an entry from the server to clients, which build their own copy around their
 * own level.
 */
namespace Game.Battle;

public sealed partial class AbilitySignposting
{
    /// One marker, for one strike.
    public sealed partial class Entry(LevelGo level, SyncedObjectId characterSid, AimResult processedAim, float timer, float roundTripTime, float sizeExtension)
    {
        private readonly LevelGo _level = level;
        private readonly SyncedObjectId _characterSid = characterSid;
        private readonly AimResult _processedAim = processedAim;        // with the area that it covers
        private readonly float _roundTripTime = roundTripTime;          // seconds
        private readonly float _sizeExtension = sizeExtension;          // world units around the area
        private float _timer = timer;                                   // until the strike

        public SyncedObjectId CharacterSid => _characterSid;

        /// <summary>
        /// Nothing stops the timer at zero, so it turns negative once the strike is due.
        /// </summary>
        public void Tick() => _timer -= Dt.Fixed;

        /// <summary>
        /// The order must match Deserialize, and a change in the fields also calls for a look at
        /// LeastEntryBytes. The timer goes out as it stands now, so a client that joins late gets
        /// the time that is really left.
        /// </summary>
        public void Serialize(TypedBinaryWriter writer)
        {
            writer.WriteSyncedObjectId(_characterSid);
            AimResult.Serialize(_processedAim, writer);
            writer.WriteFloat(_roundTripTime);
            writer.WriteFloat(_timer);
            writer.WriteFloat(_sizeExtension);
        }

        public static Entry Deserialize(TypedBinaryReader reader, LevelGo level)
        {
            var sid = reader.ReadSyncedObjectId();
            var aim = AimResult.Deserialize(reader, level);
            // These are read in the order of writing, round trip before timer, although the
            // constructor takes the timer first.
            float roundTripTime = reader.ReadFloat(), timer = reader.ReadFloat(), sizeExtension = reader.ReadFloat();
            return new Entry(level, sid, aim, timer, roundTripTime, sizeExtension);
        }
    }
}
