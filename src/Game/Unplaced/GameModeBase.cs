/*
 * Answers questions about the teams of a running game mode, such as names, colours, crews and who
 * is still alive, and offers a few server actions on them. The lookups work on _teams, keyed by
 * TeamId, and often compare by mask, since one value can cover several teams. Two factory methods
 * build the tables of allies, opponents and AI crews, one for rival players and one for players
 * who cooperate.
 */
using Proto.Config;
using Proto.Level.GameResult;
using static Game.Battle.CombatMaths;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

public partial class GameModeBase
{
    public int TeamCount => _teams.Count;

    public TeamId GetTeamIdForClientId(ClientId clientId)
    {
        foreach (var team in _teams.Values)
            if (team.ClientId == clientId) return team.TeamId;
        // None stands for a client without a team.
        return TeamId.None;
    }

    public string GetTeamDisplayName(TeamId teamMask)
    {
        var names = _teams.Values.Where(team => IsTeamInMask(team.TeamId, teamMask)).Select(team => team.Player?.DisplayName ?? "Unknown").ToList();
        // One name stands alone, while Ann and Bo give "Team Ann + Bo"; no match gives "Unknown".
        return names.Count switch { 0 => "Unknown", 1 => names[0], _ => "Team " + string.Join(" + ", names) };
    }

    public Color GetTeamColor(TeamId team, Color defaultColor)
    {
        if (!IsMultiplayerMode()) return defaultColor;
        // If the team itself is not listed, the first listed team among its allies lends its
        // colour.
        var found = _teams.GetValueOrDefault(team) ?? _teams.Values.FirstOrDefault(other => IsTeamInMask(other.TeamId, GetAllyTeamMask(team)));
        if (found is null) return defaultColor;
        // Packed as alpha, red, green, blue from the top byte down: 0x80FF0000 gives red 1, green
        // 0, blue 0 and alpha 128/255, about 0.5.
        uint argb = found.ColorOverlay;
        return new Color((argb >> 16 & 255) / 255f, (argb >> 8 & 255) / 255f, (argb & 255) / 255f, (argb >> 24) / 255f);
    }

    /// <summary>
    /// Searches the table backwards, from team to crew; a team not found there falls back to
    /// PlayerCrew1.
    /// </summary>
    public AiCrew ConvertPlayerTeamToCrew(TeamId team)
    {
        foreach (var (crew, lookup) in _aiCrewTranslator)
            if (lookup.PlayerLogic == team) return crew;
        return AiCrew.PlayerCrew1;
    }

    /// <summary>
    /// Compares teams exactly, not by mask. Destroyed characters are skipped, so a team with none
    /// left counts as dead.
    /// </summary>
    public bool AreAllCharactersDead(TeamId team) =>
        !_levelGo.LevelScene.Registry.AllCharacters.Exists(character => character.Exists() && character.Team == team && !character.IsDead());

    /// <summary>
    /// True for an empty sequence as well.
    /// </summary>
    public static bool AreAllDead(IEnumerable<CharacterGo> characters) => !characters.Any(character => character.Exists() && !character.IsDead());

    /// <summary>
    /// Answers false whatever the team.
    /// </summary>
    public static bool IsTeamInCombat(Team team) => false;

    public void KillAllCharactersInTeam(TeamId team)
    {
        // A team without a player is left alone.
        if (GetPlayer(team) is not { } player) return;
        foreach (var character in player.ControlledCharacters.Characters) player.HandleKillCharacter(character.SyncedObjectId);
    }

    public void CheatSkipStagedFightStage()
    {
        _levelGo.AssertIsServer();
        // A null list is treated as empty, and only fights that are running move on.
        foreach (var fight in _stagedFights ?? [])
            if (fight.IsRunning) fight.NextStageInFight();
    }

    /// <summary>
    /// Needs at least one team, since First throws on an empty collection.
    /// </summary>
    public Vector2 GetAnyTeamSpawnPoint() => _teams.Values.First().SpawnCenter;

    public void SetAvgTrophies(TrophyProgress.Types.Item.Types.Bonus? bonus) => _mpAvgTrophies = bonus;

    public GameplayResult? GetCachedGameplayResult(TeamId team) => _gameplayResultCache.GetValueOrDefault(team);

    public bool AllowLevelRestarts => _allowLevelRestarts;

    public bool AutoSpawnEnemiesInLevel => _autoSpawnEnemiesInLevel;

    public bool IsAutoEncounterEnabled => _enableAutoEncounters;

    public bool IsSquadOrderTimeoutEnabled => _enableSquadOrderTimeout;

    public bool EnableColoringOpponentCharacters => _enableColoringOpponentCharacters;

    /// <summary>
    /// Tables for two players against each other, who both also face the common enemies.
    /// </summary>
    protected static void CreateTwoPlayerTeamAffiliations(out Dictionary<TeamId, TeamId> allies, out Dictionary<TeamId, TeamId> opponents,
        out Dictionary<AiCrew, AiCrewLookup> crews)
    {
        // Each player's foes are the common enemies and everything of the other player.
        const TeamId foesOfA = TeamId.Enemies | TeamId.AllPlayerB, foesOfB = TeamId.Enemies | TeamId.AllPlayerA;
        // Not symmetric: EnemiesA counts HeroesA and itself as allies, but HeroesA lists only
        // itself.
        allies = new()
        {
            [TeamId.Enemies] = TeamId.Enemies,
            [TeamId.HeroesA] = TeamId.HeroesA,
            [TeamId.SpellsA] = TeamId.HeroesA,
            [TeamId.EnemiesA] = TeamId.HeroesA | TeamId.EnemiesA,
            [TeamId.HeroesB] = TeamId.HeroesB,
            [TeamId.SpellsB] = TeamId.HeroesB,
            [TeamId.EnemiesB] = TeamId.HeroesB | TeamId.EnemiesB,
        };
        opponents = new()
        {
            [TeamId.Enemies] = TeamId.AllPlayerA | TeamId.AllPlayerB,
            [TeamId.HeroesA] = foesOfA,
            [TeamId.SpellsA] = foesOfA,
            [TeamId.EnemiesA] = foesOfA,
            [TeamId.HeroesB] = foesOfB,
            [TeamId.SpellsB] = foesOfB,
            [TeamId.EnemiesB] = foesOfB,
        };
        // ConvertPlayerTeamToCrew reads such a table in reverse, so a player team should appear
        // under one crew only.
        crews = new()
        {
            [AiCrew.DefaultEnemyCrew] = new(TeamId.None, TeamId.Enemies),
            [AiCrew.PlayerCrew1] = new(TeamId.HeroesA, TeamId.EnemiesA),
            [AiCrew.PlayerCrew2] = new(TeamId.HeroesB, TeamId.EnemiesB),
        };
    }

    protected static void CreateTwoPlayerCoopTeamAffiliations(out Dictionary<TeamId, TeamId> allies, out Dictionary<TeamId, TeamId> opponents,
        out Dictionary<AiCrew, AiCrewLookup> crews)
    {
        // Both players' heroes form one allied group, which their spells and EnemiesA and EnemiesB
        // share too.
        const TeamId heroes = TeamId.HeroesA | TeamId.HeroesB;
        allies = new()
        {
            [TeamId.Enemies] = TeamId.Enemies,
            [TeamId.HeroesA] = heroes,
            [TeamId.SpellsA] = heroes,
            [TeamId.EnemiesA] = heroes | TeamId.EnemiesA,
            [TeamId.HeroesB] = heroes,
            [TeamId.SpellsB] = heroes,
            [TeamId.EnemiesB] = heroes | TeamId.EnemiesB,
        };
        // Built from the keys of allies, so both tables cover the same teams; each one but Enemies
        // has only Enemies as opponent.
        opponents = allies.Keys.ToDictionary(team => team, team => team == TeamId.Enemies ? TeamId.AllPlayerA | TeamId.AllPlayerB : TeamId.Enemies);
        // No crew translation here; a search of an empty table ends in the PlayerCrew1 fallback.
        crews = [];
    }
}
