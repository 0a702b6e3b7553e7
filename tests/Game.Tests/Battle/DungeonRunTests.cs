using Game.Battle;
using Game.Tests.Battle;
using Proto;
using static Game.Battle.IPlacementStateHandler;

public class DungeonRunTests
{
    [Fact]
    public void Heroes_and_foes_take_their_places()
    {
        using var battle = new BattleStage([CharacterTypeId.PellixGenericWizard], [BattleStage.Foe(CharacterTypeId.ShieldlessPig, 4, 8)]);
        battle.Place();
        battle.AssertNoErrors();
        Assert.Single(battle.Heroes);
        Assert.Single(battle.Foes);
    }
}
