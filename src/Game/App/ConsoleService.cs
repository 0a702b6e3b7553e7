namespace Game.App;

/// Keeps the engine's last messages for the developer console.
public sealed partial class ConsoleService : Service<TimeService>
{
    public override void OnInitService(ServiceRef<TimeService> timeService) => SignalReady();

    public override void OnDestroyService() { }
}
