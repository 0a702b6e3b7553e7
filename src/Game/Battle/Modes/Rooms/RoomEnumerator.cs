/*
 * Works out which room of a dungeon a run starts in and which ones follow. GetNextRoomOptions
 * holds the rules: the same room again, the next one in sequence, or nothing for other kinds of
 * flow. GetNextRoom takes its first option, and GetAllRoomsCouldBeVisited repeats that step from
 * GetFirstRoom to list the whole way.
 */
using Proto;
using Proto.GameData.Dungeons;

namespace Game.Battle;

/// The way of a run through the rooms of its dungeon.
public sealed class RoomEnumerator(GameModeBase gameMode, RoomFlowInstance roomFlow, Dungeon dungeon) : GameModeComponent(gameMode)
{
    public RoomPointer GetFirstRoom()
    {
        // Indices out of range are pulled to the nearest room: start index 7 in a chain of 5 rooms
        // gives 4. The dungeon needs a chain, and that chain a room, since Math.Clamp throws when
        // the upper end is -1.
        int chain = Math.Clamp(dungeon.FirstRoomChainIdx, 0, dungeon.RoomChains.Count - 1);
        return new RoomPointer(chain, Math.Clamp(roomFlow.StartRoomIndex, 0, dungeon.RoomChains[chain].Rooms.Count - 1));
    }

    public IEnumerable<RoomPointer> GetNextRoomOptions(int numRoomsCompleted, RoomPointer currentRoom)
    {
        if (roomFlow.NextRoom == InstanceNextRoomSelection.SameRoom) yield return currentRoom;
        if (roomFlow.NextRoom != InstanceNextRoomSelection.InSequence) yield break;

        var chain = dungeon.RoomChains[currentRoom.ChainIdx];
        // In a chain of 3 rooms, index 1 leads to 2, and 2 to the first room of the next chain, or
        // to nothing if there is none.
        if (currentRoom.IdxInChain + 1 < chain.Rooms.Count) yield return currentRoom with { IdxInChain = currentRoom.IdxInChain + 1 };
        else if (chain.HasNextRoomChain) yield return new RoomPointer(Math.Clamp(chain.NextRoomChainIdx, 0, dungeon.RoomChains.Count - 1), 0);
    }

    /// <summary>
    /// Invalid means that the way ends here.
    /// </summary>
    public RoomPointer GetNextRoom(int numRoomsCompleted, RoomPointer currentRoom)
    {
        foreach (var room in GetNextRoomOptions(numRoomsCompleted, currentRoom)) return room;
        return RoomPointer.Invalid;
    }

    public IEnumerable<RoomPointer> GetAllRoomsCouldBeVisited()
    {
        if (roomFlow.NextRoom == InstanceNextRoomSelection.SameRoom) yield return GetFirstRoom();
        if (roomFlow.NextRoom != InstanceNextRoomSelection.InSequence) yield break;

        var reached = new HashSet<RoomPointer>();
        int most = roomFlow.RequiredNumberOfRooms > 0 ? roomFlow.RequiredNumberOfRooms : int.MaxValue;
        // Chains may lead back to each other, so a room seen before ends the walk; without that it
        // could run for ever. A positive required number caps it too: 3 gives at most three rooms.
        for (var room = GetFirstRoom(); room.IsValid() && reached.Count < most && reached.Add(room); room = GetNextRoom(reached.Count, room)) yield return room;
    }
}
