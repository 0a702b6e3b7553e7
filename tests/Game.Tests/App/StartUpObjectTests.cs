/*
 * Tests the start-up object, its restart, scene stack, delayed actions and error screen, on a host
 * without a backend. The constructor sets the static values of Shell and Settings, loads the start
 * scene and waits until Shell.Instance is there; the tests then act on that Init or on Shell
 * itself. Because Shell, Settings and Player keep static state, the class shares the collection
 * "Player", whose tests xUnit does not run side by side.
 */
using Engine;
using Engine.Ui;
using Game.App;
using Game.Floor;

/// The start-up object by itself: no backend answers it.
[Collection("Player")]
public sealed class StartUpObjectTests : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor's body, so the folder is there before the host
    /// starts; Dispose takes them down in the opposite order.
    /// </summary>
    private readonly GameFolder _folder = new();
    private readonly Host _host;
    private readonly Init _init;

    public StartUpObjectTests()
    {
        _host = new Host();
        // The factory and the address are set before the scene is loaded, so that they are in
        // place when the start-up object comes alive.
        Shell.ClientInterfaceFactory = ClientInterface.GetInstance;
        Settings.DefaultServerUrl = "http://127.0.0.1:9/";
        _ = Shell.LoadSceneAsyncAndActivateRootObjects();
        Assert.True(_host.RunUntil(() => Shell.Instance is not null));
        _init = (Init)Shell.Instance!;
    }

    public void Dispose()
    {
        _host.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void A_restart_takes_every_scene_and_service_and_begins_anew()
    {
        var (player, battle) = (Rozaru.Player.Get(), _host.Scenes.Create("Battle"));
        var gone = new SceneObject("Hero", scene: battle);
        var pulse = Tweens.Value(0, 1, 1, static _ => { }).SetLoops(-1);
        Shell.RestartGame("test", true);
        // A second call during a restart must not begin another one: at the end there is exactly
        // one Init.
        Shell.RestartGame("test again", true);
        // No frame has passed since the call, so the scene and its object are gone at once, while
        // the new start-up object takes longer.
        Assert.Equal((false, true, true, false), (battle.IsLoaded, !gone.Exists(), Shell.IsRestartingGame, Shell.IsItSasfe));
        Assert.Same(_init, Shell.Instance);      // it stays until the next one is there

        Assert.True(_host.RunUntil(() => !Shell.IsRestartingGame));
        Assert.NotSame(_init, Shell.Instance);
        Assert.True(pulse.IsDone);
        Assert.NotNull(Rozaru.Player.Get());
        Assert.NotSame(player, Rozaru.Player.Get());
        Assert.Single(_host.Scenes.FindAll<Init>());
    }

    [Fact]
    public void Delayed_actions_run_when_they_are_due()
    {
        var ran = new List<string>();
        // The outer action runs in the first step. What it adds with a delay of 0 still runs
        // within that step, and a delay of 1 waits for the next.
        _init.AddDelayedAction(() =>
        {
            _init.AddDelayedAction(0, () => ran.Add("at once"));
            _init.AddDelayedAction(1, () => ran.Add("next frame"));
        });
        _host.Step(0.1f);
        Assert.Equal(["at once"], ran);
        _host.Step(0.1f);
        Assert.Equal(["at once", "next frame"], ran);
    }

    [Fact]
    public void Memory_is_flushed_once_for_each_scene()
    {
        // The counter is static and may have been raised before, so the test compares with its
        // value from here.
        int flushed = Shell.CountFlushCaches;
        _host.TellMemoryLow();
        _host.TellMemoryLow();
        // Both warnings are counted, but only the first one flushes.
        Assert.Equal((2, flushed + 1), (_init.CountOnLowMemory, Shell.CountFlushCaches));
    }

    [Fact]
    public void The_way_back_is_remembered()
    {
        _init.PushSceneStack(Globals.MAINMENU_SCENE_PATH);
        _init.PushSceneStack(Globals.LEVEL_SCENE_PATH);
        _init.PushSceneStack(Globals.LEVEL_SCENE_PATH);
        // The latest scene comes first, and pushing the scene that is already on top adds nothing.
        Assert.Equal("The scene stack is now: Assets/Scenes/Level,Assets/Scenes/MainMenu", _init.GetSceneStackString());
        Assert.Equal((true, false), (_init.ShouldShowHint(Globals.LEVEL_SCENE_PATH), _init.ShouldShowHint(Globals.MAINMENU_SCENE_PATH)));

        _init.PopSceneStack();
        // The first pop left only the main menu. This one removes that as well, and with an empty
        // stack it restarts the game instead of loading a scene.
        _init.PopSceneStackAndLoad();      // there is nowhere to go back to
        Assert.Equal(("", true), (_init.PeekSceneStack(), Shell.IsRestartingGame));
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(4, true)]
    [InlineData(5, false)]
    public void Four_fingers_ask_for_another_backend(int fingers, bool asks)
    {
        // The touches have different ids and are all held down together. Exactly four open the
        // choice: three are too few, and five do not count as four.
        for (int id = 1; id <= fingers; id++) _host.Input.Touch(id, Vector2.Zero, isDown: true);
        Assert.Equal(asks, _init.MaybeOpenServerSelectionModal());
    }

    [Fact]
    public void Another_app_of_the_publisher_starts_with_another_player()
    {
        Preferences.Set("Orrish.refreshToken", "secret");
        // An empty id is taken as the one in use, so nothing changes and the token stays. Only the
        // change to "beta" drops it.
        Shell.DevSetOrrishAppId("");      // the one in use
        Assert.True(Preferences.Has("Orrish.refreshToken"));
        Shell.DevSetOrrishAppId("beta");
        Shell.DevSetServerAddress("http://127.0.0.1:10/", restart: false);
        Assert.False(Preferences.Has("Orrish.refreshToken"));
        Assert.Equal(("beta", "http://127.0.0.1:10/"), (Rozaru.SaveGame.Get()!.Load().Dev.OrrishAppId, Game.Backend.Player.EffectiveServerUrl));
        // What is no address is not used, and the default comes back into force.
        Shell.DevSetServerAddress("nowhere", restart: false);
        Assert.Equal(Settings.DefaultServerUrl, Game.Backend.Player.EffectiveServerUrl);
    }

    [Fact]
    public void The_error_screen_names_the_latest_error_and_leads_to_a_fresh_start()
    {
        ErrorBroker.FatalClientError(ErrorBroker.ClientErrorCode.NetworkError, "first");
        // The first error has no screen yet when this one comes, so it is answered with the double
        // exception, and the screen shows C8, the code of the first.
        Assert.IsType<SomethingWentWrongDoubleException>(ErrorBroker.FatalClientError(ErrorBroker.ClientErrorCode.SyncError, "too early"));
        _host.Step(0.1f);
        Assert.True(Shows("Error Code: C8"));
        // The error screen has taken the place of the start-up object, which is why the restart
        // below has to bring a new one.
        Assert.Null(Shell.Instance);

        // Now that the screen is up, another error is accepted and its code replaces the one
        // shown.
        ErrorBroker.FatalClientError(ErrorBroker.ClientErrorCode.SyncError, "second");
        for (int i = 0; i < 3; i++) _host.Step(0.1f);
        Assert.True(Shows("Error Code: C12"));
        Shell.RestartGame("from sww", true);
        Assert.True(_host.RunUntil(() => Shell.Instance is not null));
        Assert.Null(_host.Scenes.FindFirst<SomethingWentWrong>());
    }

    /// <summary>
    /// Looks for a label with exactly this text, so a longer text that contains it does not count.
    /// </summary>
    private bool Shows(string text) => _host.Scenes.FindAll<Label>().Any(label => label.Text == text);
}
