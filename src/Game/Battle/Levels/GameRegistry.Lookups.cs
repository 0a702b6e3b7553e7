/*
 * Answers who is in the battle by walking the registry's lists from the front, so among several
 * matches the one added first wins. Nothing is cached: a call sees the lists as they are at that
 * moment. Sequences run only while the caller loops over them, and adding to or removing from the
 * walked list inside such a loop makes its next step throw.
 */
using Proto;
using static Game.Battle.CombatMaths;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// Finds players and characters.
public sealed partial class GameRegistry
{
    public PlayerGo? GetPlayer(TeamId team)
    {
        foreach (var player in AllPlayers)
            if (player.Team == team) return player;
        return null;
    }

    public IEnumerable<PlayerGo> GetPlayersOnPathfinderIsland(int pfIsland)
    {
        foreach (var player in AllPlayers)
            if (player.MainPathfinderIsland == pfIsland) yield return player;
    }

    /// Bots don't count.
    public bool IsEveryPlayerDeveloper()
    {
        foreach (var player in AllPlayers)
            if (!player.IsBot && !player.Developer) return false;
        // Reached without any human player too, so a battle of bots alone gives true.
        return true;
    }

    /// <summary>
    /// The team asked for is a mask, so it can name several teams at once.
    /// </summary>
    public CharacterGo? FindFirstCharacter(CharacterTypeId typeId, TeamId team)
    {
        foreach (var character in AllCharacters)
            if (character.Exists() && character.TypeId == typeId && IsTeamInMask(character.Team, team)) return character;
        return null;
    }

    public IEnumerable<CharacterGo> GetCharactersWithTag(string? tag)
    {
        // No tag yields nobody, not everybody.
        if (string.IsNullOrEmpty(tag)) yield break;
        foreach (var character in AllCharacters)
            if (character.Exists() && character.HasTag(tag)) yield return character;
    }

    /// <summary>
    /// Unlike the lookups by type and by tag, this one doesn't ask Exists().
    /// </summary>
    public CharacterGo? GetFirstCharacterWithInstanceName(string instanceName)
    {
        foreach (var character in AllCharacters)
            if (character.InstanceName == instanceName) return character;
        return null;
    }

    /// Those that players control.
    public IEnumerable<CharacterGo> GetAllHeroes()
    {
        foreach (var player in AllPlayers)
            foreach (var character in player.ControlledCharacters)
                yield return character;
    }

    public IEnumerable<CharacterGo> GetAllServerControlled()
    {
        foreach (var character in AllCharacters)
            if (character.IsServerControlled) yield return character;
    }

    public Query QueryAllCharacters(bool onlyActive)
    {
        var query = new Query(AllCharacters);
        return onlyActive ? query.Active() : query;
    }
}
