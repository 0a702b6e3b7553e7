namespace Game.App;

/// The client's features, for code that does not know the client.
public sealed partial class ClientInterface : IClientInterface
{
    private static ClientInterface? _instance;

    public static IClientInterface GetInstance() => _instance ??= new ClientInterface();

    public bool IsInLevelScene { get; set; }

    public IGameService GetDefaultGameService() => GameService.GetDefaultGameService();
    public IGameService GetGuestGameService() => new GuestGameService();
    public AnalyticsBase CreateAnalytics() => new();
    public IOrrishBase CreateOrrish() => new OrrishIntegration();
    public void CreateShopService() => Rozaru.Shop.SetService(new ShopService(), Log.Shop, Rozaru.Orrish, Rozaru.Player);
    public void UpdateServices()
    {
        Rozaru.Shop.Get()?.Update();
        Rozaru.Player.Get()?.Update();
    }

    public bool TutorialInProgress() => false;
    public bool DialogueInProgress() => false;
    public void SetTutorialCheckPending() { }
    public void SetDialoguesCheckPending() { }
    public void DismissReminder() { }
}
