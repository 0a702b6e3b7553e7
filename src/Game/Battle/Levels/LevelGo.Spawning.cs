using Proto;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// Brings characters into the battle that no player owns.
public sealed partial class LevelGo
{
    public CharacterGo? SpawnEnemy(Entity entity, bool triggerSpawnEvent, CharacterLevel? characterLevelOverride, CharacterOriginStructure origin,
        CharacterGo? parentCharacter, TargetFinder.Shape targetFinderShape, Blackboard.ArrivalBehaviourType arrivalBehavior, bool log)
    {
        var team = _gameMode.ConvertCrewToEnemyTeam(entity.crew);
        var def = NewCharacterAssets.Instance?.GetCharacterDef(NewCharacterAssets.CharacterTypeIdConverter(entity.type), "");
        var level = characterLevelOverride ?? new CharacterLevel
        {
            BaseLevel = entity.level,
            AddFromGameMode = _gameMode.ModifyNonHeroLevel(team, entity.level, entity.tags) - entity.level,
        };
        var offset = def is null ? Vector2.Zero : new Vector2(-def.CenterOffsetX, -def.CenterOffsetY);
        return ServerLevelScene!.SpawnEnemyCharacter(entity, offset, team, origin, parentCharacter, triggerSpawnEvent, level, targetFinderShape, 0,
            arrivalBehavior, null);
    }

    public CharacterGo? SpawnPlacementEnemy(EnemyLayout.Types.Entry roomEntry, Entity entity, CharacterLevel characterLevel) =>
        ServerLevelScene!.SpawnEnemyCharacter(entity, Vector2.Zero, _gameMode.ConvertCrewToEnemyTeam(entity.crew),
            CharacterOriginStructure.FromRoomEnemies(roomEntry), null, false, characterLevel, TargetFinder.Shape.Elliptical, 0,
            entity.arrivalPath.Length > 0 ? Blackboard.ArrivalBehaviourType.FollowPath : Blackboard.ArrivalBehaviourType.None, null);

    public CharacterGo? SpawnPlacementScaffold(EnemyLayout.Types.Scaffold scaffoldEntry, Entity entity, TeamId team, CharacterLevel characterLevel)
    {
        if (NewCharacterAssets.Instance?.GetCharacterDef(scaffoldEntry.CharacterType, "") is not { } def) return null;
        (entity.type, entity.crew) = (scaffoldEntry.CharacterType.ToString(), AiCrew.None);
        entity.placement = new GridSpaceOccupancy(new RectInt(scaffoldEntry.AbsolutePosition, (def.GridShape ?? GridShapeDef.UnitSquare).Size),
            new Vector2(0.5f, 0.5f));
        return ServerLevelScene!.SpawnEnemyCharacter(entity, Vector2.Zero, team, CharacterOriginStructure.FromRoomScaffolds(scaffoldEntry), null,
            false, characterLevel, TargetFinder.Shape.Circular, 0, Blackboard.ArrivalBehaviourType.None, null);
    }
}
