/*
 * Builds the text of the debug panel from the run's present state: room, lives, the living on both
 * sides, active boosts and visited rooms. It is put together anew on each call and changes nothing
 * in the run.
 */
using System.Text;
using Game.Floor;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// What developers read about a run.
public sealed partial class GameModePlacementRpg
{
    public override string GetDebugPanelInfo()
    {
        var data = Rozaru.GameData.Get();
        string room = _currentRoom.IsValid() ? data?.GetPrintableNameByGuid(_currentRoom.GetRoomInstance(Dungeon).RoomId) ?? "" : "";
        // The index counts from 0 and may stand past the last room, so it is capped: with 5 rooms,
        // index 4 and index 5 both read 5 / 5.
        var text = new StringBuilder($"{data?.GetPrintableName((RawAssetId)Dungeon.Header.Id)}: {room}\nState: {CurrentState}\nRoom: {Math.Min(NumRooms, CurrentRoomIndex + 1)} / {NumRooms}\n");
        text.Append($"Room Pointer: {_currentRoom}\nLives: {LivesLeft} / {_states.MaxLives}");
        // The head counts are left out while there is no level scene or registry.
        if (_levelGo.LevelScene is { Registry: { } registry })
            text.Append($"\nHeroes: {registry.AllCharacters.Count(static hero => hero.Team == TeamId.HeroesA && hero.IsActiveAndNotDead())}\nEnemies: {registry.AllCharacters.Count(static foe => foe.Team == TeamId.Enemies && foe.IsActiveAndNotDead())}");
        text.Append("\nActive Boosts:");
        foreach (var status in _boosts.GetCurrentlyActiveBoosts(CurrentRoomIndex))
        {
            // A boost without a definition still gets its line, with an empty name, and the number
            // of rooms follows only from 1 upwards.
            text.Append($"\n- {(BoostTools.GetBoostDefForBoost(status.Boost) is { } boost ? BoostTools.GetBoostNameString(boost, false, null, TeamId.None, null) : "")}");
            if (status.NumRoomsRemaining >= 1) text.Append($" [{status.NumRoomsRemaining}]");
        }
        return text.Append($"\nRooms {TextTools.Color("Visited", "#ff0000")}/{TextTools.Color("Completed", "#00ff00")}:\n{_tracker.GetDebugString()}")
            .ToString();
    }
}
