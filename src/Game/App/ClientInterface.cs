/*
 * Gives shared code access to the client's features through IClientInterface, so that it needs no
 * reference to the client's own types. GetInstance makes the one object on first use, and its
 * methods create services, open screens and modals, or pass calls on to NetManager.
 * CreateShopService has to run before UpdateServices has a shop to update; until a service is
 * there, its update is skipped.
 */
using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Meta;
using Proto;
using Proto.Level.GameResult;
using Proto.Matchmaker;

namespace Game.App;

/// The client's features, for code that does not know the client.
public sealed partial class ClientInterface : IClientInterface
{
    private static ClientInterface? _instance;

    public static IClientInterface GetInstance() => _instance ??= new ClientInterface();

    public bool IsInLevelScene { get; set; }

    public IGameService GetDefaultGameService() => GameService.GetDefaultGameService();
    /// <summary>
    /// A new guest service for each call, so a caller that needs to keep its state must hold on to
    /// it.
    /// </summary>
    public IGameService GetGuestGameService() => new GuestGameService();
    public AnalyticsBase CreateAnalytics() => new Analytics();
    public IOrrishBase CreateOrrish() => new OrrishIntegration();
    public void CreateShopService() => Rozaru.Shop.SetService(new ShopService(), Log.Shop, Rozaru.Orrish, Rozaru.Player);

    public void UpdateServices()
    {
        Rozaru.Shop.Get()?.Update();
        Rozaru.Player.Get()?.Update();
    }

    public void ShowSettingsModalLevelMode() => SettingsModal.Open(SettingsModal.Mode.Level);
    public void CloseSettingsModal() => SettingsModal.CloseSettingsModalInstance();
    public bool RateTheGameModalShouldOpen() => RateTheGameModal.ShouldOpen();

    public IClientTransport PlaybackClientTransport(PlaybackReaderBase playbackReader) =>
        new PlaybackClientTransport(new PlaybackClientTransport.ConnectArgs(playbackReader));

    public IClientTransport? NetManagerGetMatchTransport(PlayerAssignment assignment) => NetManager.GetMatchTransport(assignment);
    public IClientTransport? NetManagerStartEmbeddedServer(GameplayConfig config, out byte[] cookie) => NetManager.StartEmbeddedServer(config, out cookie);
    /// <summary>
    /// The parameter has the shared type, but the cast demands a BattleClientLevelFlow; another
    /// kind of flow throws InvalidCastException.
    /// </summary>
    public void OpenPostRunSummaryScene(ClientLevelFlow battleClientLevelFlow, ResolvedGameResult? resolvedGameResult) =>
        PostRunSummaryScene.Open((BattleClientLevelFlow)battleClientLevelFlow, resolvedGameResult);

    /// Its beginning may take a while to arrive; the game goes on meanwhile.
    public void ShowPlayback(Shell.PlaybackStartArgs playbackArgs)
    {
        // The shell must exist by now. The playback is queued first and then the queue is started,
        // so the call returns without waiting for it.
        var actions = Shell.Instance!.GameActions;
        actions.Queue(new GameActionShowPlayback(playbackArgs));
        actions.Start(false);
    }
}
