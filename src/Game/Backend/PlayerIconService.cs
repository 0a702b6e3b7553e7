namespace Game.Backend;

/// Finds the pictures of player icons and frames.
public sealed partial class PlayerIconService : Service<GameDataService>
{
    public override void OnInitService(ServiceRef<GameDataService> gameDataService) => SignalReady();

    public override void OnDestroyService() { }
}
