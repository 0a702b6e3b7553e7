using System.Collections;
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using Proto.Api.Game;

namespace Game.App;

public sealed partial class Init
{
    private const int MostSdkRetries = 3;

    private async Task RunInit()
    {
        try { await InitAsync(); }
        catch (SomethingWentWrongException) { }      // the error screen says more than another try would
        catch (Exception error) when (this.Exists())
        {
            if (error is TimeoutException) EngineConsole.Error(error, "Start-up");
            else EngineConsole.Exception(error, "Start-up");
            if (this.Exists()) RestartGame("sww during init", true);      // unless the error screen has taken over
        }
    }

    /// From the first hello to the login.
    public async Task InitAsync()
    {
        Log.Init?.Log("InitAsync - Start");
        GameServices = ClientInterface.GetDefaultGameService();
        var player = Rozaru.Player.Get()!;
        var orrish = ClientInterface.CreateOrrish();
        orrish.Configure(GetShortVersion(), MirethalBuildInfo.BuildTag, Player.EffectiveOrrishParameters);
        Rozaru.Orrish.SetService(orrish, Log.Orrish, Rozaru.Time);

        Log.Init?.Log("InitAsync: init game default service...");
        var gameService = GameServices.InitAsync();

        if (!await CallHello(player)) return;

        await InitOrrish(orrish);
        Log.Init?.Log($"InitAsync: init {GameServices.ServiceName} game service wait...");
        string? fault = await gameService;
        Log.Init?.Log($"InitAsync: init {GameServices.ServiceName} game service: {fault ?? "success"}");
        if (!this.Exists()) return;
        if (fault is not null && !Game.Backend.Sdk.Session.HasRestorableSession())
        {
            InitGuestGameService("", "");
            fault = await GameServices.InitAsync();
            if (!this.Exists()) return;
            if (fault is not null) throw ErrorBroker.FatalClientError(ErrorBroker.ClientErrorCode.GameServiceLoginFailed, fault);
        }

        ClientInterface.CreateShopService();
        Rozaru.Doobers.SetService(Object.GetOrAdd<DooberService>(), Log.Doobers);
        Rozaru.Doobers.Get()?.Configure(UICamera, this);
        Log.Init?.Log("InitAsync: logging in player...");
        player.LoginAsync();
    }

    /// False when the game can't go on from here, which the player has been told.
    private async Task<bool> CallHello(Player player)
    {
        Log.Init?.Log("InitAsync: calling hello...");
        var call = player.APIClient.Queue(Operations.Hello, new() { Hello = "hi" });
        // For who has waited long enough for an answer.
        call.OnFailure = _ => TellsOfTheEnd() ? OnFailureResult.IgnoreError : OnFailureResult.RestartGame;
        var hello = await call.Task;
        if (!this.Exists()) return false;
        bool isGreeted = hello.State == Session.State.Success;
        Log.Init?.Log($"InitAsync: calling hello: {(isGreeted ? "success" : hello.Error.ToString())}");
        if (isGreeted) return true;
        if (!TellsOfTheEnd()) ShowNetworkErrorModal(true);
        return false;
    }

    /// The servers are gone for good, and the player reads so.
    private static bool TellsOfTheEnd()
    {
        if (Defines.ALLOW_CHEATS || Rozaru.Sunset.Get() is not { } sunset || !sunset.IsAfterServerExpiryDate()) return false;
        sunset.OnFailHelloAfterServerShutdown();
        return true;
    }

    private async Task InitOrrish(IOrrishBase orrish)
    {
        for (int retries = 0; this.Exists(); retries++)
        {
            Log.Init?.Log("InitAsync: init orrish...");
            var result = await orrish.InitAsync();
            Log.Init?.Log($"InitAsync: init orrish: {result}");
            if (!this.Exists()) return;
            switch (result)
            {
                case IOrrishBase.InitResult.Ok: return;
                case IOrrishBase.InitResult.Banned: throw ErrorBroker.FatalClientError(ErrorBroker.ClientErrorCode.OrrishLoginError, "The account is banned.");
                case IOrrishBase.InitResult.Retry when retries < MostSdkRetries: await Task.Delay(TimeSpan.FromSeconds(1)); break;
                default: throw new TimeoutException("todo: show something went wrong dialog");
            }
        }
    }

    public void InitGuestGameService(string playerId, string displayName) => GameServices = ClientInterface.GetGuestGameService();

    /// Sound and texts, beside the login.
    private static IEnumerator GameInitializeFlow()
    {
        yield return AudioInitialize();
        Rozaru.Profiling.Get()?.SceneEvent(">InitLoc", false);
        yield return Engine.Texts.Preload(LocalizationEntries.PreloadTables);
        Rozaru.Profiling.Get()?.SceneEvent("<InitLoc", false);
        GlobalAudioHandler.Instance?.EnterSplashScreen();
    }

    private static IEnumerator AudioInitialize()
    {
        Rozaru.Profiling.Get()?.SceneEvent(">InitAudio", false);
        var audio = GlobalAudioHandler.GetOrCreate();
        if (AudioWrapper.Instance is null) audio.Object.Add<EngineAudioWrapper>();
        while (!GlobalAudioHandler.IsInitBankLoaded()) yield return null;
        audio.InitAudio();
        AudioEventHandler.GetOrCreate();
        while (!GlobalAudioHandler.IsBankLoaded("Global")) yield return null;
        Rozaru.Profiling.Get()?.SceneEvent("<InitAudio", false);
    }

    /// The services that need the game's data are made anew after each login.
    private void OnPlayerLoggedInEvent()
    {
        var player = Rozaru.Player.Get()!;
        OnAppConfigChangedEvent();
        foreach (var old in new IServiceRef[] { Rozaru.HomeBase, Rozaru.Features, Rozaru.Heroes, Rozaru.GameModes, Rozaru.PlayerIcon, Rozaru.Currency,
            Rozaru.TopBar, Rozaru.GameData, Rozaru.Chat })
            old.DestroyService();
        if (Rozaru.Orrish.Get()?.Session is { } session) Rozaru.Chat.SetService(new ChatService(session, player.GetChatConfig()), Log.Chat);
        bool hasLocalFiles = Defines.PLATFORM_EDITOR && DebugGlobals.GameDataSource == DebugGlobals.GameDataSourceTypes.DiskWithHotLoading;
        // The registry empties the lists it is given when it goes: it gets its own.
        Rozaru.GameData.SetService(new GameDataService(player.GameConfiguration.Clone(), hasLocalFiles, Log.GameData), Log.GameData);
        Rozaru.TopBar.SetService(Object.GetOrAdd<TopBarService>(), Log.Init);
        Rozaru.Currency.SetService(new CurrencyService(), Log.GameData, Rozaru.GameData, Rozaru.Player);
        Rozaru.PlayerIcon.SetService(new PlayerIconService(), Log.GameData, Rozaru.GameData);
        Rozaru.GameModes.SetService(new GameModeService(), Log.GameData, Rozaru.GameData, Rozaru.Player);
        Rozaru.Heroes.SetService(new HeroesService(), Log.GameData, Rozaru.GameData, Rozaru.Player);
        Rozaru.Features.SetService(new FeaturesService(), Log.GameData, Rozaru.GameData, Rozaru.Player);
        Rozaru.HomeBase.SetService(new HomeBaseService(), Log.GameData, Rozaru.GameData, Rozaru.Player);
    }

    private static void OnAppConfigChangedEvent() => Rozaru.Sunset.Get()?.OnSunsetConfigAvailable(Rozaru.Player.Get()?.AppConfiguration?.Client?.Sunset);

    public void ShowNetworkErrorModal(bool showChangeServer)
    {
        var box = MessageBoxSmallModal.Open();
        LoginDialogs.BringForward(box);
        box.SetLocalizedTitle(LocalizationEntries.MSG_CONNECTION_ERROR_TITLE);
        box.SetLocalizedMessage(LocalizationEntries.MSG_CONNECTION_ERROR);
        box.SetLocalizedButtonText(LocalizationEntries.UI_RETRY);
        box.SetShowCloseButton(false);
        box.SetClickHandler(() => RestartGame("network error modal", true));
    }
}
