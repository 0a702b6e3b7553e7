using Battles;
using Game.Battle;
using Proto;
using Entry = Proto.EnemyLayout.Types.Entry;

namespace Game.Tests.Battle;

/// A single room of a dungeon, for scenes that only need a fight:
///     using var battle = new BattleStage([CharacterTypeId.Orvik], [BattleStage.Foe(CharacterTypeId.ShieldlessPig, 4, 8)]).Fight();
public sealed class BattleStage(IEnumerable<CharacterTypeId> heroes, IEnumerable<Entry> foes, float heroLevel = 1, int seed = 1)
    : DungeonRun(heroes, [[.. foes]], heroLevel, seed)
{
    public GameModePlacementRpg Run => Mode;

    public new BattleStage Place()
    {
        base.Place();
        return this;
    }

    public new BattleStage Fight()
    {
        base.Fight();
        return this;
    }

    /// The fight is on, but nobody attacks or walks unless the test says so.
    public BattleStage FightByHand()
    {
        Fight();
        foreach (var character in Scene.Registry.AllCharacters)
        {
            var usual = character._resolveBrainPriority!;
            character._resolveBrainPriority = wanted =>
                usual(wanted) is var brain && brain is CharacterGo.BrainId.Fighting or CharacterGo.BrainId.LookForFight ? CharacterGo.BrainId.Turnip : brain;
            character.ActivateBrain(CharacterGo.BrainId.Turnip, true, "test");
        }
        return this;
    }

    public bool RunUntil(Func<bool> done, float within = 120) => StepUntil(done, within);
    public void AssertNoErrors() => Nothing.IsWrong(Faults);
}
