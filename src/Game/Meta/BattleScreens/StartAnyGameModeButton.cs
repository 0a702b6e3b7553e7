namespace Game.Meta;

/// Somebody else says what it starts.
public sealed class StartAnyGameModeButton : GameModeButtonBase
{
    public void ExternalSetup(BattleFlowService.BattleStartRequest startRequest)
    {
        _startRequest = startRequest;
        UpdateState();
    }
}
