using Engine;
using Game.Client;
using Game.Floor;
using Google.Protobuf;
using Google.Protobuf.WellKnownTypes;
using Proto;
using Proto.Api.Game;
using Proto.Config.Protoworld;
using MainMenuScene = Game.Meta.MainMenuScene;
using Panel = Proto.MainMenuScene.Types.Panel;

namespace Play.Tests;

/// The whole game under a player's finger: what they see, what they touch, and what must come of it.
public sealed class WholeGameTests : IDisposable
{
    private readonly SpoiltBackend _backend = new();

    public void Dispose() => _backend.Dispose();

    [Fact]
    public void A_player_walks_all_pages_changes_settings_and_finds_them_again()
    {
        string folder;
        using (var player = new PlayerOfTheGame(_backend.Address))
        {
            folder = GameFiles.Folder;
            player.ReachMenu();
            foreach (var (page, panel) in new[] { ("Shop", Panel.Shop), ("Heroes", Panel.Heroes), ("Home", Panel.HomeBase), ("Clan", Panel.Clan),
                ("Battle", Panel.Battle) })
            {
                player.Press(page);
                player.Until(() =>
                    MainMenuScene.Instance!.GetCurrentPanel() is { } shown && (shown.TutorialPanelId == panel || shown.IsPanelTab(panel)), page, 2);
            }

            player.Press("more");
            player.Press("Settings");
            player.Press("Music");
            player.Press("English");
            player.Press("Deutsch");
            player.Until(() => player.Sees("Geschenke"), "The menu in German");      // the game has begun anew
            player.ReachMenu();
        }

        using (var player = new PlayerOfTheGame(_backend.Address, folder))
        {
            player.ReachMenu();
            Assert.True(Rozaru.SaveGame.Get()!.Load().Options.MuteMusic);
            player.Press("more");
            player.Press("Optionen");
            player.Press("Deutsch");
            player.Press("English");
            player.Until(() => player.Sees("Gifts"), "The menu in English");
        }
    }

    [Theory]
    [InlineData("hello fails", "Check your connection", "Try again")]
    [InlineData("login is refused for now", "C11", "OK")]
    [InlineData("maintenance", "We are sweeping the dungeon", "Try again")]
    public void What_passes_is_told_and_tried_again(string trouble, string told, string button)
    {
        using var player = new PlayerOfTheGame(_backend.Address);
        _backend.Spoil = path => (trouble, path) switch
        {
            ("hello fails", "hello") => new(503),
            ("login is refused for now", "login") => SpoiltBackend.Reply.Of(new LoginResponse { Error = LoginError.TempAuthFailed }),
            ("maintenance", "login") =>
                SpoiltBackend.Reply.Of(new LoginResponse { Error = LoginError.Ok,
                    LoginAction = new() { Action = LoginAction.Types.Action.ShowMaintenanceMsg } }),
            _ => null,
        };
        player.Until(() => player.Sees(told), told);
        _backend.Spoil = _ => null;
        player.Press(button);
        player.ReachMenu();
    }

    public static TheoryData<string, byte[]> Faults => new()
    {
        { "R1SLG", [2, 255, 255, 1] },
        { "C7", [2, .. new LoginResponse().ToByteArray()] },
        { "C5", [2, .. new LoginResponse { Error = LoginError.Ok, GameConfigurationBytes = ByteString.CopyFrom(1, 2, 3) }.ToByteArray()] },
        { "C5", [2, .. new LoginResponse { Error = LoginError.Ok, GameConfigurationBytes = OneBadRecord.ToByteString() }.ToByteArray()] },
    };

    private static GameConfiguration OneBadRecord =>
        new() { World = new() { Currencies = { new Proto.GameData.Currency.Currency() } }, DynamicMetaGameSetup = new() };

    [Theory]
    [MemberData(nameof(Faults))]
    public void What_is_fatal_shows_its_code_and_a_way_back(string code, byte[] login)
    {
        using var player = new PlayerOfTheGame(_backend.Address);
        _backend.Spoil = path => path == "login" ? new(200, login) : null;
        player.Until(() => player.Sees("Error Code: " + code), code);
        _backend.Spoil = _ => null;
        player.Press("Restart");
        player.ReachMenu();
    }

    [Fact]
    public void A_damaged_save_game_is_told_and_the_game_goes_on()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        File.WriteAllBytes(Path.Combine(folder, "save.bin"), [0x0A, 0xFF, 0xFF, 0x01]);
        using var player = new PlayerOfTheGame(_backend.Address, folder);
        player.Until(() => player.Sees("C10"), "What happened to the files");
        player.Press("OK");
        player.ReachMenu();
    }

    [Fact]
    public void Folders_in_the_place_of_files_keep_nobody_out()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        foreach (string name in new[] { "save.bin", "game-cfg.bin", "preferences.json", "all.mpak", "save.bin.tmp", "preferences.json.last" })
            File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(folder, name)).FullName, "x"), "x");
        using var player = new PlayerOfTheGame(_backend.Address, folder);
        player.ReachMenu();
    }

    [Fact]
    public void A_developer_who_asks_for_another_server_still_gets_in()
    {
        using var player = new PlayerOfTheGame(_backend.Address);
        _backend.Spoil = path => path == "login" ? SpoiltBackend.Reply.Of(new LoginResponse { Error = LoginError.Ok, Developer = true }) : null;
        for (int finger = 1; finger <= 4; finger++) player.Host.Input.Touch(finger, Vector2.Zero, isDown: true);
        player.Until(() => player.Sees("Please select server"), "The choice of servers");
        for (int finger = 1; finger <= 4; finger++) player.Host.Input.Touch(finger, Vector2.Zero, isDown: false);
        _backend.Spoil = _ => null;
        player.Press("Log in");
        player.ReachMenu();
    }

    [Fact]
    public void A_session_that_ended_begins_anew()
    {
        using var player = new PlayerOfTheGame(_backend.Address);
        player.ReachMenu();
        var menu = MainMenuScene.Instance;
        _backend.Spoil = path => path == "ping" ? new(401) : null;
        _ = Rozaru.Player.Get()!.APIClient.Queue(Operations.Ping, new());
        player.Until(() => !menu.Exists(), "A new start");
        _backend.Spoil = _ => null;
        player.ReachMenu();
    }

    [Fact]
    public void A_lost_connection_is_told_after_some_quiet_retries()
    {
        using var player = new PlayerOfTheGame(_backend.Address);
        player.ReachMenu();
        _backend.Spoil = _ => new(504);
        _ = Rozaru.Player.Get()!.APIClient.Queue(Operations.Ping, new());
        WaitForTheQuestion(player);
        _backend.Spoil = _ => null;
        player.Press("Restart");
        player.ReachMenu();
    }

    private static void WaitForTheQuestion(PlayerOfTheGame player) => player.Until(() =>
    {
        player.Host.Clock.SkipRealTime(0.05);      // it tries for ten seconds
        return player.Sees("We can't reach the game right now");
    }, "The question");

    [Fact]
    public void Who_finds_no_server_after_the_last_day_reads_why()
    {
        using var player = new PlayerOfTheGame(_backend.Address);
        player.ReachMenu();
        Rozaru.Sunset.Get()!.OnSunsetConfigAvailable(new() { ExpectedShutdownDate = Timestamp.FromDateTimeOffset(DateTimeOffset.UtcNow.AddDays(-1)) });
        _backend.Spoil = _ => new(504);
        Shell.Instance!.AddDelayedAction(() => Shell.RestartGame("test", true));
        WaitForTheQuestion(player);
        player.Press("Restart");
        player.Until(() => player.Sees(LocalizationEntries.MSG_SUNSET_NOTICE_3_TITLE.GetLocalizedString()), "The last notice");
    }

    [Fact]
    public void A_thousand_blind_touches_do_no_harm()
    {
        var thrown = new List<string>();
        void Listen(string text, string stack, ConsoleKind kind) { if (kind == ConsoleKind.Exception) thrown.Add(text); }

        using var player = new PlayerOfTheGame(_backend.Address);
        player.ReachMenu();
        EngineConsole.Written += Listen;
        var random = new Random(7);
        for (int i = 0; i < 1000; i++) player.TouchBlindly(random);
        EngineConsole.Written -= Listen;
        Nothing.IsWrong(thrown);
        player.Until(() =>
        {
            if (player.IsInMenu || player.Host.Scenes.FindFirst<ClientLevelScene>() is { AsyncLoadingDone: true }) return true;
            if (!player.TryPress("Collect")) player.TapAnywhere();      // a new level, a hero's feast, a chest
            return false;
        }, "The menu, or a battle");
    }
}
