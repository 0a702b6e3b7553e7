using System.Globalization;
using Engine;
using Engine.Ui;
using Game.App;
using Game.Backend.Sdk;
using Game.Floor;
using Game.Ui;
using MainMenuScene = Game.Meta.MainMenuScene;
using LocalBackend;
using Proto;
using Proto.Api.Game;

namespace Game.Tests.App;

/// The game from its first scene to the menu, without a window.
public class GameStartTests
{
    [Fact]
    public async Task A_player_reaches_the_menu_and_finds_their_team_again()
    {
        string folder = GameFiles.Folder = Directory.CreateTempSubdirectory().FullName;
        using (var backend = await BackendServer.Start(Path.Combine(folder, "backend"), World))
        using (var host = Start(backend))
        {
            Assert.True(host.RunUntil(() => host.Scenes.FindFirst<MainMenuScene>()?.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.Ready));
            Assert.True(host.RunUntil(() => Game.Backend.MapPak.Instance.HasPak));
            var call = Rozaru.Player.Get()!.APIClient.Queue(Operations.SetActiveTeam, new() { Slot = SavedLoadout.Types.SavedLoadoutSlot.Two });
            var stored = Rozaru.Player.Get()!.APIClient.Queue(Operations.StoreSavedLoadout, new()
            {
                Slot = SavedLoadout.Types.SavedLoadoutSlot.Two,
                Loadout = new SavedLoadout { GivenName = "Owls",
                    Heroes = { Rozaru.Player.Get()!.Inventory.Heroes.Select(hero => new SavedLoadout.Types.SavedLoadoutHero { HeroId = hero.Id }) } },
            });
            _ = (call.Task, stored.Task);
            Assert.True(host.RunUntil(() => !stored.KeepWaiting));
            Assert.Equal(Error.InvalidData, call.Response!.Error.Error);      // there was no team yet
            Assert.Null(stored.Response!.Error);
        }

        using (var backend = await BackendServer.Start(Path.Combine(folder, "backend"), World))
        using (var host = Start(backend))
        {
            Assert.True(host.RunUntil(() => Rozaru.Player.Get() is { IsLoggedIn: true }));
            Assert.Equal("Owls", Rozaru.Player.Get()!.SavedLoadouts[2].GivenName);
            Assert.Equal(2, Rozaru.Player.Get()!.TotalNumLogins);
        }
    }

    [Fact]
    public async Task Nobody_plays_before_they_accept_the_terms()
    {
        string folder = GameFiles.Folder = Directory.CreateTempSubdirectory().FullName;
        Consents.Asked = [new Consent(Consents.TosConsentKey, "1")];
        try
        {
            using var backend = await BackendServer.Start(Path.Combine(folder, "backend"), World);
            using var host = Start(backend);
            Answer(LocalizationEntries.UI_NO);
            Answer(LocalizationEntries.UI_OK);      // it was asked again
            Assert.True(host.RunUntil(() => MainMenuScene.Instance is not null));

            void Answer(Game.Floor.LocalizedKey answer)
            {
                Assert.True(host.RunUntil(() => NativeAlert.IsOpen));
                Assert.Null(MainMenuScene.Instance);
                string text = answer.GetLocalizedString();
                host.Scenes.FindAll<Button>().Last(button => button.Object.GetInChildren<Label>()?.Text == text).Click();
            }
        }
        finally { Consents.Asked = []; }
    }

    [Fact]
    public void A_damaged_save_game_is_set_aside_and_the_game_starts()
    {
        GameFiles.Folder = Directory.CreateTempSubdirectory().FullName;
        using var host = new Host();
        byte[] damaged = [0x0A, 0xFF, 0xFF, 0x01];
        File.WriteAllBytes(GameFiles.PathOf("save.bin"), damaged);
        var save = SaveGameWrapper.Load(100);
        Assert.Equal((1, true), (save.Version, save.Options.UseMultiPlayerTcpTransport));
        Assert.Equal(damaged, File.ReadAllBytes(Assert.Single(Directory.GetFiles(GameFiles.Folder, "save.bin.damaged-*"))));

        save.Options.HideDamageNumbers = true;
        for (int i = 0; i < 2; i++) SaveGameWrapper.Save(100);
        string last = GameFiles.PathOf("save.bin.last");
        GameFiles.Folder = Directory.CreateTempSubdirectory().FullName;
        File.Copy(last, GameFiles.PathOf("save.bin.last"));
        File.WriteAllBytes(GameFiles.PathOf("save.bin"), []);
        Assert.True(SaveGameWrapper.Load(100).Options.HideDamageNumbers);
    }

    [Theory]
    [InlineData("2027-01-18T23:59:59Z", "Etc/UTC", "2027-01-19T00:00:00Z")]
    [InlineData("2027-07-18T22:30:00Z", "Europe/Berlin", "2027-07-19T22:00:00Z")]       // in summer
    [InlineData("2027-03-27T23:30:00Z", "Europe/Berlin", "2027-03-28T22:00:00Z")]       // a day of 23 hours
    [InlineData("2027-01-18T08:00:00Z", "America/Los_Angeles", "2027-01-19T08:00:00Z")]
    public void A_day_of_play_ends_at_midnight(string now, string zone, string midnight) =>
        Assert.Equal(DateTimeOffset.Parse(midnight, CultureInfo.InvariantCulture).ToUnixTimeSeconds(),
            SaveGameWrapper.NextMidnight(DateTimeOffset.Parse(now, CultureInfo.InvariantCulture).ToUnixTimeSeconds(),
                TimeZoneInfo.FindSystemTimeZoneById(zone)));

    [Fact]
    public async Task No_file_lets_a_stranger_into_the_session()
    {
        string folder = GameFiles.Folder = Directory.CreateTempSubdirectory().FullName;
        using var backend = await BackendServer.Start(Path.Combine(folder, "backend"), World);
        using var host = Start(backend);
        Assert.True(host.RunUntil(() => Rozaru.Player.Get() is { IsLoggedIn: true }));
        string cookie = Rozaru.Player.Get()!.APIClient.SessionCookieValue;
        Assert.NotEmpty(cookie);
        for (int i = 0; i < 30; i++) host.Step(1 / 60f);
        foreach (string file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Where(file => !file.EndsWith(".lock", StringComparison.Ordinal)))
            Assert.DoesNotContain(cookie, File.ReadAllText(file));
    }

    [Fact]
    public async Task The_app_configuration_reaches_players_and_their_battles()
    {
        GameFiles.Folder = Directory.CreateTempSubdirectory().FullName;
        string world = Path.Combine(GameFiles.Folder, "world"), texts = Path.Combine(World, "..", "texts");
        foreach (string file in Directory.GetFiles(World, "*.json", SearchOption.AllDirectories)
            .Concat(Directory.GetFiles(texts, "*", SearchOption.AllDirectories)))
        {
            string copy = Path.Combine(world, Path.GetRelativePath(World, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        File.WriteAllText(Path.Combine(world, "backend", "app_configuration.json"), """
            {
              "client": { "sunset": { "state": "SunsetNotice1", "notice1_override_msg": "We close on Friday." } },
              "game": { "fog_of_war": { "enabled": true, "aspect_ratio_width": 3, "aspect_ratio_height": 4 } }
            }
            """);
        using var backend = await BackendServer.Start(Path.Combine(GameFiles.Folder, "backend"), world);
        using var host = Start(backend);
        Assert.True(host.RunUntil(() => host.Scenes.FindAll<Label>().Any(label => label.Text == "We close on Friday.")));
        Assert.True(Rozaru.Player.Get()!.AppConfiguration!.Game.FogOfWar.Enabled);
    }

    [Fact]
    public async Task Slow_frames_dont_uncover_a_menu_that_still_puts_itself_together()
    {
        GameFiles.Folder = Directory.CreateTempSubdirectory().FullName;
        using var backend = await BackendServer.Start(Path.Combine(GameFiles.Folder, "backend"), World);
        using var host = Start(backend);
        Assert.True(host.RunUntil(() => host.Scenes.FindFirst<MainMenuScene>()?.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.Ready));
        int covered = 0;
        while (host.Scenes.FindFirst<StartScene>() is { IsRunning: true } && covered < 60)
        {
            host.Step(0.6f);
            covered++;
        }
        Assert.InRange(covered, 6, 59);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("a stranger")]      // copied from another computer
    [InlineData("the player")]      // without the rest
    public async Task Preferences_that_are_lost_or_of_somebody_else_lose_no_player(string? named)
    {
        string folder = GameFiles.Folder = Directory.CreateTempSubdirectory().FullName, documents = Path.Combine(folder, "backend");
        using (var backend = await BackendServer.Start(documents, World))
        using (var host = Start(backend)) Assert.True(host.RunUntil(() => Rozaru.Player.Get() is { IsLoggedIn: true }));
        foreach (string file in Directory.GetFiles(folder, "preferences.json*")) File.Delete(file);

        GameFiles.Folder = Directory.CreateTempSubdirectory().FullName;      // what is read stays in memory for its folder
        using var store = new PlayerStore(documents);
        if (named is not null) Preferences.Set("Orrish.playerId", named == "the player" ? store.LastPlayer : named);
        using (var backend = await BackendServer.Start(store, World))
        {
            (Settings.LastPlayer, Settings.KnowsPlayer) = (store.LastPlayer, store.Knows);
            try
            {
                using var host = Start(backend);
                Assert.True(host.RunUntil(() => Rozaru.Player.Get() is { IsLoggedIn: true }));
                Assert.Equal(2, Rozaru.Player.Get()!.TotalNumLogins);
            }
            finally { (Settings.LastPlayer, Settings.KnowsPlayer) = ("", static _ => true); }
        }
    }

    [Fact]
    public void Damaged_files_and_full_disks_keep_nobody_from_their_progress()
    {
        using var files = new DamagedFiles();
        foreach (int seed in new[] { 3, 14, 18, 22, 42 }) Assert.Equal("", files.Try(seed));
    }

    [Fact]
    public void What_the_backend_grants_survives_a_kill_at_any_moment()
    {
        for (int i = 0; i < 2; i++) Assert.Equal("", KilledBackend.Try(Directory.CreateTempSubdirectory().FullName, 100 + Random.Shared.Next(300)));
    }

    private static string World => Path.Combine(ContentIndex.Default.Folder!, "world");

    private static Host Start(BackendServer backend)
    {
        var host = new Host();
        (Settings.DefaultServerUrl, Settings.DefaultServerKey) = (backend.Address, backend.Key);
        Shell.ClientInterfaceFactory = ClientInterface.GetInstance;
        Scenes.Load(Globals.BOOTSTRAP_SCENE_PATH);
        return host;
    }
}
