namespace Game.App;

/// Knows when the game's servers close for good.
public sealed partial class SunsetService : Service<SaveGameService>
{
    public override void OnInitService(ServiceRef<SaveGameService> saveGameService) => SignalReady();

    public override void OnDestroyService() { }
}
