/*
 * Rewrites the list of visited rooms when a developer jumps to another number of completed rooms,
 * forwards or back, and then marks it for syncing.
 */
namespace Game.Battle;

public sealed partial class DungeonRoomTracker
{
    public void OnDevJumpToRoom(int prevRoomsCompleted, int newRoomsCompleted)
    {
        if (prevRoomsCompleted == newRoomsCompleted) return;
        if (prevRoomsCompleted < newRoomsCompleted)
        {
            _roomsVisited[prevRoomsCompleted].Completed = true;
            // From 2 to 4, entry 2 is completed above, then room 3 is added as completed and room
            // 4 as open. Numbers that give no valid room are skipped.
            for (int i = prevRoomsCompleted + 1; i <= newRoomsCompleted; i++)
                if (ConvertNumRoomsCompletedToRoom(i, true) is var room && room.IsValid()) _roomsVisited.Add(new RoomState(room, i < newRoomsCompleted));
        }
        else
        {
            // At least one entry stays. From 4 to 2 with five entries, two go and the last one
            // left, entry 2, is open again.
            int gone = Math.Min(prevRoomsCompleted - newRoomsCompleted, _roomsVisited.Count - 1);
            _roomsVisited.RemoveRange(_roomsVisited.Count - gone, gone);
            _roomsVisited[Math.Min(newRoomsCompleted, _roomsVisited.Count - 1)].Completed = false;
        }
        _syncRoomsVisited = true;
    }
}
