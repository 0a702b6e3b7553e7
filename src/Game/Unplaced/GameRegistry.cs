/*
 * Searches the registered players and characters and counts the synced objects. Searches return
 * the first match in list order, or null.
 */
using static Game.Battle.CombatMaths;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

public sealed partial class GameRegistry
{
    public PlayerGo? GetPlayerOwner(TeamId team)
    {
        foreach (var player in AllPlayers)
            if (IsTeamInMask(player.Team, team)) return player;
        return null;
    }

    public CharacterGo? FindFirstCharacter(string tag, TeamId team)
    {
        foreach (var character in AllCharacters)
            if (character.Exists() && character.HasTag(tag) && IsTeamInMask(character.Team, team)) return character;
        return null;
    }

    /// Takes no more filters.
    public Query QueryAllCharactersWp(bool onlyActive) => QueryAllCharacters(onlyActive).Protect();

    /// <summary>
    /// Single objects count 1 if present: 5 characters, 2 players, a director and a level make 9.
    /// </summary>
    public int CountSyncedGos() =>
        AllCharacters.Count + AllPlayers.Count + AllMagic.Count + AllCameras.Count + (Director is null ? 0 : 1) + (Level is null ? 0 : 1)
            + (CheatManager is null ? 0 : 1);
}
