/*
 * Tracks the rooms of a dungeon run and whether each is completed, and tells which room belongs to
 * a number of completed rooms. Visiting appends a room, completing marks the last one, and
 * CompleteAll fills in the rest of the run. Position in the list stands for the number of rooms
 * completed before, so rooms have to be added in the order of play, without gaps. The server
 * changes the list and sends it whole when the flag is set, and clients replace theirs.
 */
using System.Text;
using Game.Floor;
using Proto.GameData.Dungeons;

namespace Game.Battle;

/// The rooms that a dungeon run has visited, the oldest first: the one at `i` is played after `i` completed rooms.
public sealed partial class DungeonRoomTracker(GameModeBase gameMode, DungeonWrapper? dungeonWrapper, RoomEnumerator roomEnumerator)
    : GameModeComponent(gameMode)
{
    public sealed class RoomState(RoomPointer room, bool completed)
    {
        public RoomPointer Room { get; } = room;
        public bool Completed { get; set; } = completed;

        public void Serialize(TypedBinaryWriter writer)
        {
            Room.Serialize(writer);
            writer.WriteBool(Completed);
        }

        /// <summary>
        /// Arguments are evaluated from left to right, so the room is read before the flag, as
        /// Serialize wrote them.
        /// </summary>
        public static RoomState Deserialize(TypedBinaryReader reader, DungeonWrapper? dungeonWrapper) =>
            new(RoomPointer.Deserialize(reader), reader.ReadBool());

        /// <summary>
        /// Completed rooms show in green, the others in red, by rich text tags.
        /// </summary>
        public string GetDebugString(Dungeon dungeon) =>
            $"<color={(Completed ? "#00ff00" : "#ff0000")}>[{Room.ChainIdx},{Room.IdxInChain}] {Room.GetRoomWrapper(dungeon)?.DebugName}</color>";
    }

    private readonly List<RoomState> _roomsVisited = [];
    private bool _syncRoomsVisited;
    private StringBuilder? _debugStringBuilder;

    public GameModePlacementRpg? PlacementGameMode => _gameMode as GameModePlacementRpg;

    public void OnVisitRoom(int numRoomsCompleted, RoomPointer room)
    {
        _levelGo.AssertIsServer();
        _roomsVisited.Add(new RoomState(room, false));
        _syncRoomsVisited = true;
    }

    public void OnCompleteRoom(int numRoomsCompleted, RoomPointer room)
    {
        _levelGo.AssertIsServer();
        // Marks the last visited room, so OnVisitRoom must have run for it before.
        _roomsVisited[^1].Completed = true;
        _syncRoomsVisited = true;
    }

    /// <summary>
    /// Rooms already visited come from the list. Beyond it the enumerator is followed from the last
    /// visited room, which therefore has to exist. With 3 rooms visited (0 to 2), a call for 5
    /// steps on with 2, 3 and 4 and returns the room at 5. The result is invalid if there is no
    /// dungeon, if extrapolation isn't allowed, or if the path ends earlier.
    /// </summary>
    public RoomPointer ConvertNumRoomsCompletedToRoom(int numRoomsCompleted, bool extrapolateIntoUncompletedRooms)
    {
        if (dungeonWrapper is null) return RoomPointer.Invalid;
        if (numRoomsCompleted < _roomsVisited.Count) return _roomsVisited[numRoomsCompleted].Room;
        if (!extrapolateIntoUncompletedRooms) return RoomPointer.Invalid;

        var room = _roomsVisited[^1].Room;
        for (int completed = _roomsVisited.Count - 1; completed < numRoomsCompleted && room.IsValid(); completed++)
            room = roomEnumerator.GetNextRoom(completed, room);
        return room;
    }

    public void OnCheatWin() => CompleteAll();

    /// Whoever wins by a script, or by cheating, is through with the rooms that were left, too.
    public void CompleteAll()
    {
        foreach (var room in _roomsVisited) room.Completed = true;
        // A comparison with null is false, so in another game mode nothing is added. Each added
        // room becomes the last one, from which the next is found in one step: with 2 visited out
        // of 5, this adds 2, 3 and 4.
        for (int i = _roomsVisited.Count; i < PlacementGameMode?.NumRooms; i++)
            if (ConvertNumRoomsCompletedToRoom(i, true) is var room && room.IsValid()) _roomsVisited.Add(new RoomState(room, true));
        _syncRoomsVisited = true;
    }

    /// <summary>
    /// Evaluated lazily, so it shows the list as it is when enumerated. The dungeon must not be
    /// null once a room is completed.
    /// </summary>
    public IEnumerable<ulong> GetCompletedRoomIds() =>
        _roomsVisited.Where(state => state.Completed).Select(state => (ulong)state.Room.GetRoomId(dungeonWrapper!.Data));

    public string GetDebugString()
    {
        _debugStringBuilder ??= new StringBuilder();
        _debugStringBuilder.Clear();
        foreach (var room in _roomsVisited) _debugStringBuilder.Append(room.GetDebugString(dungeonWrapper!.Data)).Append('\n');
        return _debugStringBuilder.ToString();
    }

    /// For one new client: the others still wait for the change.
    public override void PackSpawn(TypedBinaryWriter writer) => PackRooms(writer);
    public override void UnpackSpawn(TypedBinaryReader reader) => UnpackRooms(reader);

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        writer.WriteBool(_syncRoomsVisited);
        if (_syncRoomsVisited) PackRooms(writer);
        // Reset only after the list was written, so a change stays pending until an update carries
        // it.
        _syncRoomsVisited = false;
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        if (reader.ReadBool()) UnpackRooms(reader);
    }

    private void PackRooms(TypedBinaryWriter writer)
    {
        writer.WriteInt(_roomsVisited.Count);
        foreach (var room in _roomsVisited) room.Serialize(writer);
    }

    private void UnpackRooms(TypedBinaryReader reader)
    {
        // The list comes whole each time, so the old entries must go first.
        _roomsVisited.Clear();
        for (int count = reader.ReadCount(); count > 0; count--) _roomsVisited.Add(RoomState.Deserialize(reader, dungeonWrapper));
    }
}
