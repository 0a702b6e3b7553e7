/*
 * Answers a battle's questions about teams, crews, colours and spawn points from the shared team
 * table and the crew translator, and spawns enemies on the server. Team ids are bit flags, so one
 * value can cover several teams; some lookups test by mask and others by plain equality, which
 * matters when a combined value is passed. The two static builders fill the ally, opponent and
 * crew tables for versus and co-op play. SpawnEnemyForHeroTeam runs through both SpawnEnemy
 * overloads into the level, which turns the crew back into a team.
 */
using Game.Floor;
using Proto;
using Proto.Config;
using Proto.Level.GameResult;
using static Game.Battle.CombatMaths;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

public partial class GameModeBase
{
    protected bool _allowLevelRestarts = true, _autoSpawnEnemiesInLevel = true, _enableSquadOrderTimeout = true;
    protected bool _enableAutoEncounters, _enableColoringOpponentCharacters;
    private TrophyProgress.Types.Item.Types.Bonus? _mpAvgTrophies;
    private const float SpawnScatter = 15;      // world units

    public int TeamCount => _teams.Count;

    /// <summary>
    /// A client that owns no team yields TeamId.None rather than an exception, so callers must be
    /// ready for it.
    /// </summary>
    public TeamId GetTeamIdForClientId(ClientId clientId)
    {
        foreach (var team in _teams.Values)
            if (team.ClientId == clientId) return team.TeamId;
        return TeamId.None;
    }

    /// <summary>
    /// Collects the names of all teams inside the mask: two matches give "Team X + Y", one gives
    /// the bare name, none gives "Unknown". A matching team without a player still counts, under
    /// the name "Unknown".
    /// </summary>
    public string GetTeamDisplayName(TeamId teamMask)
    {
        var names = _teams.Values.Where(team => IsTeamInMask(team.TeamId, teamMask)).Select(team => team.Player?.DisplayName ?? "Unknown").ToList();
        return names.Count switch { 0 => "Unknown", 1 => names[0], _ => "Team " + string.Join(" + ", names) };
    }

    public Color GetTeamColor(TeamId team, Color defaultColor)
    {
        if (!IsMultiplayerMode()) return defaultColor;
        // A team without an entry of its own borrows the colour of the first listed team in its
        // ally mask.
        var found = _teams.GetValueOrDefault(team) ?? _teams.Values.FirstOrDefault(other => IsTeamInMask(other.TeamId, GetAllyTeamMask(team)));
        if (found is null) return defaultColor;
        // The overlay is packed as ARGB, one byte each, while Color takes alpha last. Shifts bind
        // tighter than &, so each byte is moved down before it is masked: 0x80FF0000 becomes red
        // 1, green 0, blue 0 and alpha 128/255, about 0.5.
        uint argb = found.ColorOverlay;
        return new Color((argb >> 16 & 255) / 255f, (argb >> 8 & 255) / 255f, (argb & 255) / 255f, (argb >> 24) / 255f);
    }

    /// <summary>
    /// Compares by equality, not by mask, so a combined team matches only an entry with that same
    /// combination. Without a match the answer is PlayerCrew1.
    /// </summary>
    public AiCrew ConvertPlayerTeamToCrew(TeamId team)
    {
        foreach (var (crew, lookup) in _aiCrewTranslator)
            if (lookup.PlayerLogic == team) return crew;
        return AiCrew.PlayerCrew1;
    }

    /// <summary>
    /// Looks for one living character and negates the result, so a team with no characters at all
    /// also counts as dead. The team must be equal; a wider mask does not gather its members.
    /// </summary>
    public bool AreAllCharactersDead(TeamId team) =>
        !_levelGo.LevelScene.Registry.AllCharacters.Exists(character => character.Exists() && character.Team == team && !character.IsDead());

    /// <summary>
    /// Characters that no longer exist count as dead, and an empty sequence gives true.
    /// </summary>
    public static bool AreAllDead(IEnumerable<CharacterGo> characters) => !characters.Any(character => character.Exists() && !character.IsDead());

    public static bool IsTeamInCombat(Team team) => false;

    public void KillAllCharactersInTeam(TeamId team)
    {
        // A team without a player has nobody to kill for, so the call does nothing.
        if (GetPlayer(team) is not { } player) return;
        foreach (var character in player.ControlledCharacters.Characters) player.HandleKillCharacter(character.SyncedObjectId);
    }

    public void CheatSkipStagedFightStage()
    {
        _levelGo.AssertIsServer();
        // Modes without staged fights leave the list null, which is treated as empty; fights that
        // are not running keep their stage.
        foreach (var fight in _stagedFights ?? [])
            if (fight.IsRunning) fight.NextStageInFight();
    }

    /// <summary>
    /// Needs at least one team, because First throws on an empty table.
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
    /// Builds the versus tables, where sides A and B oppose each other as well as the shared
    /// enemies. The ally relation is one-way: EnemiesA lists HeroesA as an ally, but HeroesA lists
    /// only itself. Spells take over the allies and opponents of their side's heroes.
    /// </summary>
    protected static void CreateTwoPlayerTeamAffiliations(out Dictionary<TeamId, TeamId> allies, out Dictionary<TeamId, TeamId> opponents,
        out Dictionary<AiCrew, AiCrewLookup> crews)
    {
        const TeamId foesOfA = TeamId.Enemies | TeamId.AllPlayerB, foesOfB = TeamId.Enemies | TeamId.AllPlayerA;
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
        // Each crew pairs a player team with an enemy team, so PlayerCrew1 stands for HeroesA or
        // EnemiesA depending on which side is asked for. The default crew has no player team.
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
        // Keys are taken from the ally table, so a team added there gets an opponent entry too.
        // Only Enemies fights the players; everyone else, EnemiesA and EnemiesB included, fights
        // Enemies alone.
        opponents = allies.Keys.ToDictionary(team => team, team => team == TeamId.Enemies ? TeamId.AllPlayerA | TeamId.AllPlayerB : TeamId.Enemies);
        // With no entries, a translator filled from this table sends each team to the fallback
        // crews.
        crews = [];
    }

    public CharacterGo? SpawnEnemy(CharacterTypeId characterId, float level, Vector2 spawnPos, Vector2 targetPos, TeamId team) =>
        SpawnEnemy(characterId, CharacterLevel.Create(level), spawnPos, targetPos, team);

    /// <summary>
    /// The level spawns from entities, so the team travels as a crew and is converted back there; a
    /// team the translator lacks therefore arrives as DefaultEnemyCrew. Passing a level explicitly
    /// keeps the level from computing one out of the entity. The result can be null, in which case
    /// no target is set.
    /// </summary>
    public CharacterGo? SpawnEnemy(CharacterTypeId characterId, CharacterLevel level, Vector2 spawnPos, Vector2 targetPos, TeamId team)
    {
        _levelGo.AssertIsServer();
        var entity = new Entity
        {
            type = characterId.ToString(), x = spawnPos.X, y = spawnPos.Y, mode = AiMode.LookForFight, crew = ConvertEnemyTeamToCrew(team),
        };
        var enemy = _levelGo.SpawnEnemy(entity, true, level, CharacterOriginStructure.FromGameMode(1), null, TargetFinder.Shape.Circular,
            Blackboard.ArrivalBehaviourType.None, true);
        enemy?.SetLevelTarget(targetPos);
        return enemy;
    }

    public virtual void SpawnEnemyForHeroTeam(CharacterTypeId characterId, float level, int count, TeamId heroTeam)
    {
        // Widens the hero team to its whole side, then keeps just the enemy bits of it.
        var team = ExpandToTrueTeam(heroTeam) & TeamId.AllEnemies;
        for (int i = 0; i < count; i++)
        {
            // A single enemy lands exactly on the spawn point; several are scattered up to 15
            // units around it so that they don't stack. A count of zero or less spawns nothing.
            var offset = count == 1 ? Vector2.Zero : Dice.InsideUnitCircle * SpawnScatter;
            SpawnEnemy(characterId, level, GetTeamSpawnPoint(heroTeam) + offset, GetTeamDestination(heroTeam), team);
        }
    }

    public virtual bool AddElements(object debugPage) => false;

    /// <summary>
    /// PlacementRpgJumpToRoom has no case here and throws, so a mode that supports it must handle
    /// it before calling the base.
    /// </summary>
    public virtual void RequestGameModeCheat(Cheat cheat, int value)
    {
        switch (cheat)
        {
            case Cheat.SkipEncounter: CheatEndEncounter(); break;
            case Cheat.ResetEncounter: CheatResetEncounter(); break;
            case Cheat.PreviousEncounter: CheatGoToPreviousEncounter(); break;
            default: throw new ArgumentOutOfRangeException(nameof(cheat), cheat, null);
        }
    }

    protected virtual void CheatGoToPreviousEncounter() { }
    protected virtual void CheatResetEncounter() { }
    protected virtual void CheatEndEncounter() { }
    public virtual void CheatWin(TeamId team) { }

    /// <summary>
    /// Takes the first other team that has a player, whatever its allegiance, and gives an empty
    /// rectangle if there is none.
    /// </summary>
    public virtual Rect GetEnemyHeroTeamDestinationArea(TeamId team) =>
        _teams.Values.FirstOrDefault(other => other.TeamId != team && other.Player is not null)?.DestinationArea ?? default;

    public virtual bool PickRandomRespawnPoint(TeamId team, Vector2 fallback, out Vector2 position)
    {
        _levelGo.AssertIsServer();
        // The indexer throws for a team that is not in the table.
        var areas = _teams[team].RespawnAreas;
        // Set before the early return, so the caller gets a usable position even when the result
        // is false.
        position = fallback;
        if (areas.Count == 0) return false;
        var area = areas[Dice.Range(0, areas.Count)];
        var half = area.size * 0.5f;
        // The point is drawn in the area's own space around its centre, then the matrix places it
        // in the level. A size of 10 by 4 gives x from -5 to 5 and y from -2 to 2 before that.
        position = area.matrix.MultiplyPoint3x4(new Vector2(Dice.Range(-half.X, half.X), Dice.Range(-half.Y, half.Y)));
        return true;
    }

    public bool IsInStagedFight => _stagedFights?.Exists(fight => fight.IsRunning) ?? false;
    public virtual int GetValidInteractionAreaId(PlayerGo localPlayer) => -1;
    public virtual void GatherAnalytics(object flow, ulong modeId, bool didWin, GameOverProperties.ReasonType reason) { }
    public virtual TeamId GetTeamMaskOwnedByPlayer(TeamId playerTeam) => ExpandToTrueTeam(playerTeam);

    /// <summary>
    /// The enemy-side counterpart of ConvertPlayerTeamToCrew, also by equality, with
    /// DefaultEnemyCrew when nothing matches.
    /// </summary>
    public AiCrew ConvertEnemyTeamToCrew(TeamId team)
    {
        foreach (var (crew, lookup) in _aiCrewTranslator)
            if (lookup.EnemyTeam == team) return crew;
        return AiCrew.DefaultEnemyCrew;
    }

    public enum Cheat { SkipEncounter, ResetEncounter, PreviousEncounter, PlacementRpgJumpToRoom }
}
