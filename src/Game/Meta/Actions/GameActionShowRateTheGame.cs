using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// Asks for a rating once the player is back in the main menu.
public sealed class GameActionShowRateTheGame(ClientLevelFlow? flow, string matchId) : GameActionBase
{
    private bool _done;

    public override void OnStart()
    {
        _done = false;
        EngineConsole.Info("Waiting for main menu to be loaded to show rate the game modal");
    }

    public override bool OnTick()
    {
        _done = MainMenuScene.Instance is { } menu && menu.IsAsyncInitComplete() != SceneRoot.InitCompleteResult.NotReady;
        if (_done && !Shell.ClientInterface.TutorialInProgress()) QueueAfter(new GameActionCreateModal(() => RateTheGameModal.Open(flow, matchId), true));
        return !_done;
    }
}
