/*
 * Extension methods that put a further enemy on the stage of a running battle, or kill a character
 * with the calls that the tests share.
 */
using Engine;
using Game.Battle;
using Proto;

namespace Game.Tests.Battle.Characters;

/// More characters for a battle that runs.
internal static class Arrivals
{
    public static CharacterGo Add(this BattleStage stage, CharacterTypeId type, int x, int y, Action<Entity>? arrange = null, CharacterGo? parent = null)
    {
        // Cells are 100 wide and 140 high, and the half puts the character in the middle: cell (3,
        // 8) gives x 350 and y 1190.
        var entity = new Entity { type = type.ToString(), x = (x + 0.5f) * 100, y = (y + 0.5f) * 140, mode = AiMode.LookForFight };
        arrange?.Invoke(entity);
        // The origin has to agree with the parent that is passed on below.
        var origin = parent is null ? CharacterOriginStructure.FromMapEnemies() : CharacterOriginStructure.FromSummon(1);
        return stage.Scene.SpawnEnemyCharacter(entity, Vector2.Zero, CombatMaths.TeamId.Enemies, origin, parent, false, CharacterLevel.Create(1),
            TargetFinder.Shape.Circular, 0, Blackboard.ArrivalBehaviourType.None, null);
    }

    public static void Kill(this CharacterGo character) => character.DieOnServer(null, CombatMaths.TeamId.None, "test", true);
}
