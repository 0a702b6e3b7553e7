using Game.Battle.Definitions;
using Game.Battle.Levels;

namespace Game.Battle;

/// What only characters without a player need: their place in the level, their squad and the way they arrive.
public abstract partial class CharacterGo
{
    public void SetupEnemy(Entity entityData, Vector2 spawnOffset, CombatMaths.TeamId team, CharacterOriginStructure origin, CharacterGo? parentCharacter,
        CharacterLevel levelOverride, TargetFinder.Shape targetFinderShape, float timeEvolutionsAlive, Blackboard.ArrivalBehaviourType arrivalBehaviour,
        ISquad? ownedBySquad) => throw new NotImplementedException();

    public void SetupEnemyProperties(bool isBoss, GameplayTags? gameplayTags, Blackboard.ArrivalBehaviourType arrivalBehaviour, string appearEffectOverride,
        bool isActiveInTiled, bool isEnabledForEncounter, DistanceFieldStamp? collisionStamp, bool moveWhenSpawned, float stayInsideRadius,
        ISquad? ownedBySquad) => throw new NotImplementedException();

    public static DistanceFieldStamp? BuildStampFromShapeDef(LevelGo level, ShapeDef shape, Vector2 atPosition) => throw new NotImplementedException();
}
