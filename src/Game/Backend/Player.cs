namespace Game.Backend;

/// The player's session: login, documents, and the way to the backend.
public sealed partial class Player : Service<IOrrishBase, SaveGameService, TimeService>
{
    public override void OnInitService(ServiceRef<IOrrishBase> orrishBase, ServiceRef<SaveGameService> saveGameService, ServiceRef<TimeService> timeService) => SignalReady();

    public override void OnDestroyService() { }
}
