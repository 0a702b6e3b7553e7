/*
 * Lets a developer jump a dungeon run to another room on the server, besides exposing its tracker
 * and room data. A count of completed rooms is turned into a room, which becomes current before
 * states, tracker, boosts and loot are told and the encounter is reset.
 */
using Game.Floor;

namespace Game.Battle;

public sealed partial class GameModePlacementRpg
{
    public void ShowPlacementPhase() { }
    public void HideHeroesOnClient() { }
    public void ShowRoomCompleted() => _levelGo.AssertIsServer();
    public void HandleChangedAssets() { }
    public void PreloadAssetsForHotload() { }

    public RawAssetId GetCurrentDungeonId()
    {
        _levelGo.AssertIsServer();
        return _dungeonWrapper.RawId;
    }

    // Developers
    public override void RequestGameModeCheat(Cheat cheat, int value)
    {
        if (cheat != Cheat.PlacementRpgJumpToRoom)
        {
            base.RequestGameModeCheat(cheat, value);
            return;
        }
        _levelGo.AssertIsServer();
        var room = _tracker.ConvertNumRoomsCompletedToRoom(value, true);
        // A count that leads to no room stops here, before any state has changed.
        if (!room.IsValid()) return;
        // Must be read before the room changes, as the later calls compare old and new counts.
        int before = CurrentRoomIndex;
        SetCurrentRoom(room);
        _states.DevJumpToRoom(value);
        _tracker.OnDevJumpToRoom(before, value);
        _boosts.OnDevJumpToRoom(before, value);
        _loot.OnDevJumpToRoom(before, value);
        CheatResetEncounter();
    }

    public DungeonRoomTracker Tracker => _tracker;
    public RoomEnumerator RoomEnumerator => _roomEnumerator;
    public float StateTimer => _stateTimer;
}
