using Proto;
using static Game.Battle.CombatMaths;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// Characters that the mode itself brings into the battle, or takes out of it.
public partial class GameModeBase
{
    private const float SpawnScatter = 15;      // world units

    public void KillAllCharactersInTeamMask(TeamId mask, string debugReason)
    {
        _levelGo.AssertIsServer();
        foreach (var character in _levelGo.LevelScene.Registry.AllCharacters.ToArray())
            if (character.Exists() && character.IsActive() && IsTeamInMask(character.Team, mask)) character.DieOnServer(null, TeamId.None, debugReason, false);
    }

    public CharacterGo? SpawnEnemy(CharacterTypeId characterId, float level, Vector2 spawnPos, Vector2 targetPos, TeamId team) =>
        SpawnEnemy(characterId, CharacterLevel.Create(level), spawnPos, targetPos, team);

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
        var team = ExpandToTrueTeam(heroTeam) & TeamId.AllEnemies;
        for (int i = 0; i < count; i++)
        {
            var offset = count == 1 ? Vector2.Zero : Dice.InsideUnitCircle * SpawnScatter;
            SpawnEnemy(characterId, level, GetTeamSpawnPoint(heroTeam) + offset, GetTeamDestination(heroTeam), team);
        }
    }

    public StatBonusDef GetGameModeStatBonusDef(Entity entity) => _enemyStatsModificationHandler?.CreateStats(entity) ?? StatBonusDef.Empty;
    public virtual float ModifyNonHeroLevel(TeamId team, float level, string tags) => level;
}
