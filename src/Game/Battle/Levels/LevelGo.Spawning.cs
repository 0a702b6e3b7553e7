/*
 * Turns entries of a room's layout into characters through the server scene's SpawnEnemyCharacter,
 * so both methods need a server scene. Enemies get their team from the entity's crew, scaffolds
 * from the caller.
 */
using Proto;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// Brings characters into the battle that no player owns.
public sealed partial class LevelGo
{
    /// <summary>
    /// An entity with an arrival path follows it in; an empty path means no arrival behaviour.
    /// </summary>
    public CharacterGo? SpawnPlacementEnemy(EnemyLayout.Types.Entry roomEntry, Entity entity, CharacterLevel characterLevel) =>
        ServerLevelScene!.SpawnEnemyCharacter(entity, Vector2.Zero, _gameMode.ConvertCrewToEnemyTeam(entity.crew),
            CharacterOriginStructure.FromRoomEnemies(roomEntry), null, false, characterLevel, TargetFinder.Shape.Elliptical, 0,
            entity.arrivalPath.Length > 0 ? Blackboard.ArrivalBehaviourType.FollowPath : Blackboard.ArrivalBehaviourType.None, null);

    public CharacterGo? SpawnPlacementScaffold(EnemyLayout.Types.Scaffold scaffoldEntry, Entity entity, TeamId team, CharacterLevel characterLevel)
    {
        // Without a definition nothing is spawned and the entity stays as it was.
        if (NewCharacterAssets.Instance?.GetCharacterDef(scaffoldEntry.CharacterType, "") is not { } def) return null;
        (entity.type, entity.crew) = (scaffoldEntry.CharacterType.ToString(), AiCrew.None);
        // Overwrites the placement of the caller's entity: a 2 by 1 shape at (4, 3) takes the
        // cells (4, 3) and (5, 3).
        entity.placement = new GridSpaceOccupancy(new RectInt(scaffoldEntry.AbsolutePosition, (def.GridShape ?? GridShapeDef.UnitSquare).Size),
            new Vector2(0.5f, 0.5f));
        return ServerLevelScene!.SpawnEnemyCharacter(entity, Vector2.Zero, team, CharacterOriginStructure.FromRoomScaffolds(scaffoldEntry), null,
            false, characterLevel, TargetFinder.Shape.Circular, 0, Blackboard.ArrivalBehaviourType.None, null);
    }
}
