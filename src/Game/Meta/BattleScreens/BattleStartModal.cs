namespace Game.Meta;

/// Before a battle: who is there, and what it costs.
public class BattleStartModal : Modal
{
    public void SetGameMode(BattleFlowService.BattleStartRequest request) { }
}
