/*
 * Decides from the authored entries whether a battle is won, and by whom. CheckForVictory tries
 * them by priority and reports the first that is satisfied; an entry needs all its conditions at
 * once, while one entry is enough for victory. Nothing is remembered between calls, so each answer
 * reflects the present state of characters, timers and rooms.
 */
using Proto.GameData.GameMode;
using static Proto.GameData.GameMode.VictoryConditions.Types;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// Tells whether somebody has won, the room or the whole level.
public sealed class VictoryConditionChecker(GameModeBase gameMode, VictoryConditions? victoryConditions) : GameModeComponent(gameMode)
{
    // Those of a whole level first
    private readonly Entry[] _victoryConditions = [.. (victoryConditions?.Entries ?? []).OrderByDescending(GetPriority)];

    /// <summary>
    /// If the last room's fall satisfies a room entry and a level entry together, 2 goes before 1
    /// and the level victory is reported. Entries of equal priority keep their authored order, as
    /// the sort is stable.
    /// </summary>
    public static int GetPriority(Entry entry) => entry.VictoryType switch { VictoryType.LevelVictory => 2, VictoryType.RoomVictory => 1, _ => 0 };

    public bool CheckForVictory(out TeamId victor, out VictoryType victoryType)
    {
        foreach (var entry in _victoryConditions)
        {
            if (!VictoryConditionsAreSatisfied(entry)) continue;
            (victor, victoryType) = (entry.VictoriousTeam.ToTeamId(), entry.VictoryType);
            return true;
        }
        (victor, victoryType) = (TeamId.None, VictoryType.Invalid);
        return false;
    }

    public bool VictoryConditionsAreSatisfied(Entry entry)
    {
        var conditions = entry.Conditions;
        for (int i = 0; i < conditions.Count; i++)
            if (!VictoryConditionIsSatisfied(conditions[i])) return false;
        // An entry without conditions never wins; otherwise it would end the battle at once.
        return conditions.Count > 0;
    }

    /// <summary>
    /// Lives and rooms count only in a GameModePlacementRpg and are false elsewhere, as is an
    /// unknown type. With 5 rooms, the index must reach 5; at 4 the last room is still to be done.
    /// </summary>
    public bool VictoryConditionIsSatisfied(Condition condition) => condition.Type switch
    {
        Condition.Types.Type.NoneAliveOnTeam => !AnyAlive(condition.TeamMask?.ToTeamId() ?? TeamId.None, condition.ExcludeScaffolds),
        Condition.Types.Type.GameModeTimerReachedTarget => _gameMode.Timers.CheckTimerReachedTarget(),
        Condition.Types.Type.OutOfLives => _gameMode is GameModePlacementRpg { OutOfLives: true },
        Condition.Types.Type.CompleteRequiredRooms => _gameMode is GameModePlacementRpg run && run.CurrentRoomIndex >= run.NumRooms,
        _ => false,
    };

    /// A mask of no team means everybody.
    private bool AnyAlive(TeamId teams, bool excludeScaffolds)
    {
        var characters = _levelGo.LevelScene.Registry.AllCharacters;
        for (int i = 0; i < characters.Count; i++)
        {
            var character = characters[i];
            if (character.Exists() && !character.IsDead() && (teams == TeamId.None || CombatMaths.IsTeamInMask(character.Team, teams))
                && !(excludeScaffolds && character.ScaffoldComponent.ActingAsScaffold))
                return true;
        }
        // Also the answer for a level without characters, so NoneAliveOnTeam then holds.
        return false;
    }
}
