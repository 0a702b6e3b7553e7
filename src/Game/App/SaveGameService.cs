namespace Game.App;

/// Holds the one local save game.
public sealed partial class SaveGameService : Service<TimeService>
{
    public override void OnInitService(ServiceRef<TimeService> timeService) => SignalReady();

    public override void OnDestroyService() { }
}
