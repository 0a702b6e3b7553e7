/*
 * Converts positions to pathfinder tiles and spawns enemies from level entities. A spawn turns the
 * entity's crew into a team, works out level and centre offset, then hands over to the server
 * scene.
 */
namespace Game.Battle;

public sealed partial class LevelGo
{
    public static float PathfinderTileSizeAvg => (PathfinderTileSizeX + PathfinderTileSizeY) / 2;

    public static Vector2 ToPathFinderSubTile(Vector2 pos) => new(ToPathFinderSubTileX(pos.X), ToPathFinderSubTileY(pos.Y));

    /// <summary>
    /// Traces a line over the tiles and returns where it ended, converted back from a tile. The
    /// result is true in every case, so callers must compare positions to notice a shortened path.
    /// </summary>
    public bool CorrectPositionBetter(Vector2 from, Vector2 target, out Vector2 result)
    {
        _pathFinder.TraceLine(ToPathFinderTile(from), ToPathFinderTile(target), false, out var end, false);
        result = FromPathFinderTile(end);
        return true;
    }

    public bool IsDevMode() => LevelScene.GameplayConfig.Dev?.DevMode ?? false;

    /// <summary>
    /// Keeps the fraction: with tiles 20 wide, 50 becomes 2.5.
    /// </summary>
    public static float ToPathFinderSubTileX(float x) => x / PathfinderTileSizeX;

    public static float ToPathFinderSubTileY(float y) => y / PathfinderTileSizeY;

    public static Vector2Int GridSpaceToPathfinderTile(Vector2 pos) => new(GridSpaceToPathfinderTileX(pos.X), GridSpaceToPathfinderTileY(pos.Y));
    public static RectInt GridSpaceToPathfinderTile(Rect rect) => new(GridSpaceToPathfinderTile(rect.Position), GridSpaceToPathfinderTile(rect.Size));

    public CharacterGo? SpawnEnemy(Entity entity, bool triggerSpawnEvent, CharacterLevel? characterLevelOverride, CharacterOriginStructure origin,
        CharacterGo? parentCharacter, TargetFinder.Shape targetFinderShape, Blackboard.ArrivalBehaviourType arrivalBehavior, bool log)
    {
        var team = _gameMode.ConvertCrewToEnemyTeam(entity.crew);
        var def = NewCharacterAssets.Instance?.GetCharacterDef(NewCharacterAssets.CharacterTypeIdConverter(entity.type), "");
        // Without an override, the mode's change is kept apart from the entity's level: 5 modified
        // to 7 gives BaseLevel 5 and AddFromGameMode 2.
        var level = characterLevelOverride ?? new CharacterLevel
        {
            BaseLevel = entity.level,
            AddFromGameMode = _gameMode.ModifyNonHeroLevel(team, entity.level, entity.tags) - entity.level,
        };
        // Negated to cancel the definition's centre offset; an unknown character type gets none.
        var offset = def is null ? Vector2.Zero : new Vector2(-def.CenterOffsetX, -def.CenterOffsetY);
        return ServerLevelScene!.SpawnEnemyCharacter(entity, offset, team, origin, parentCharacter, triggerSpawnEvent, level, targetFinderShape, 0,
            arrivalBehavior, null);
    }
}
