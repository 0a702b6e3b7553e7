using System.Net.WebSockets;
using Engine;
using Google.Protobuf;
using LocalBackend;
using Proto;
using Proto.Api.Game;

namespace Game.Tests.App;

/// The embedded backend, as a client sees it on the line.
public sealed class LocalBackendTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly HttpClient _client = new(new HttpClientHandler { UseCookies = false });
    private string _cookie = "ses=";

    public void Dispose() => _client.Dispose();

    [Fact]
    public async Task Only_the_last_login_is_served_and_nothing_seems_to_succeed()
    {
        using var backend = await Start();
        Assert.Equal(401, (await Post(backend, "ping", new EmptyRequest())).Status);
        _cookie = "ses=" + (await Ask<LoginResponse>(backend, "login", new LoginRequest())).Cookie;
        Assert.Equal(200, (await Post(backend, "ping", new EmptyRequest())).Status);
        Assert.NotEqual(Error.Ok, (await Ask<HeroLevelUpResponse>(backend, "hero_levelup", new HeroLevelUpRequest())).Error.Error);
        Assert.NotEqual(Error.Ok, (await Ask<PlayerLevelUpResponse>(backend, "levelup", new PlayerLevelUpRequest())).Error);
        await Ask<LoginResponse>(backend, "login", new LoginRequest());
        Assert.Equal(401, (await Post(backend, "ping", new EmptyRequest())).Status);
    }

    [Fact]
    public async Task Every_operation_is_answered()
    {
        using var backend = await Start();
        _cookie = "ses=" + (await Ask<LoginResponse>(backend, "login", new LoginRequest())).Cookie;
        foreach (var field in typeof(Operations).GetFields())
        {
            string path = (string)field.FieldType.GetProperty("Path")!.GetValue(field.GetValue(null))!;
            if (path != Operations.Login.Path) Assert.True((await Post(backend, path, new EmptyRequest())).Status == 200, $"Nobody answers {field.Name}.");
        }
    }

    [Fact]
    public async Task Strangers_and_pages_in_browsers_are_kept_out()
    {
        using var backend = await Start();
        _cookie = "ses=" + (await Ask<LoginResponse>(backend, "login", new LoginRequest())).Cookie;
        Assert.Equal(401, (await Post(backend, "login", new LoginRequest(), (BackendServer.KeyHeader, "0"))).Status);
        Assert.Equal(403, (await Post(backend, "ping", new EmptyRequest(), ("Origin", "http://127.0.0.1"))).Status);
        Assert.Equal(200, (await Post(backend, "ping", new EmptyRequest())).Status);      // the player's session goes on
    }

    [Fact]
    public async Task Who_watches_for_matches_has_logged_in_and_hears_that_none_wait()
    {
        using var backend = await Start();
        await Assert.ThrowsAsync<WebSocketException>(Watch);
        _cookie = "ses=" + (await Ask<LoginResponse>(backend, "login", new LoginRequest())).Cookie;
        using var socket = await Watch();
        var update = await socket.ReceiveAsync(new byte[16], CancellationToken.None);
        Assert.Equal((0, true, WebSocketMessageType.Binary), (update.Count, update.EndOfMessage, update.MessageType));
        await socket.CloseAsync(WebSocketCloseStatus.NormalClosure, "", CancellationToken.None);

        async Task<ClientWebSocket> Watch()
        {
            var socket = new ClientWebSocket();
            socket.Options.SetRequestHeader("Cookie", _cookie);
            await socket.ConnectAsync(new Uri(backend.Address.Replace("http", "ws") + "api/ws/mm/watch?tag=latest"), CancellationToken.None);
            return socket;
        }
    }

    [Fact]
    public async Task Later_replies_bring_documents_as_whole_as_the_login_does()
    {
        using var backend = await Start();
        var login = await Ask<LoginResponse>(backend, "login", new LoginRequest());
        _cookie = "ses=" + login.Cookie;
        var inventory = login.ClientState.SnapshotUpdate.Inventory;
        Assert.NotNull(inventory.Rewards);
        Assert.All(inventory.GameCurrencies, held => Assert.InRange(held.Count, 0, held.Cap));      // a prize would empty what has no room
        Assert.Equal(inventory, (await Ask<CompletedStoryResponse>(backend, "completed_story", new CompletedStoryRequest())).Inventory);

        var again = await Ask<LoginResponse>(backend, "login", new LoginRequest());
        Assert.Equal(login.ClientState.SnapshotUpdate.ActiveGameModes, again.ClientState.SnapshotUpdate.ActiveGameModes);
        Assert.NotNull(again.ClientState.SnapshotUpdate.ShopInventory);
    }

    [Fact]
    public async Task What_cannot_be_saved_now_is_saved_later()
    {
        using var backend = await Start();
        _cookie = "ses=" + (await Ask<LoginResponse>(backend, "login", new LoginRequest())).Cookie;
        Directory.Move(_folder, _folder + ".away");
        File.WriteAllText(_folder, "in the way");
        var story = new CompletedStoryRequest { StoryIds = { StoryId.Story2Start } };
        Assert.NotEmpty((await Ask<CompletedStoryResponse>(backend, "completed_story", story)).Inventory.StoriesSeenBitmask);
        File.Delete(_folder);
        Directory.Move(_folder + ".away", _folder);
        await Ask<EmptyResponse>(backend, "ping", new EmptyRequest());
        using (var store = new PlayerStore(_folder)) Assert.NotEmpty(store.Load("")!.State.SnapshotUpdate.Inventory.StoriesSeenBitmask);
        Assert.NotNull((await Ask<GameModeStartResponse>(backend, "gamemode/start",
            new GameModeStartRequest { SlotId = BackendPlayer.Campaign,
                RequestType = GameModeStartRequest.Types.RequestType.BySlot })).SnapshotUpdate.Progress);
    }

    [Fact]
    public async Task A_request_that_comes_again_is_answered_again_but_done_once()
    {
        using var backend = await Start();
        var first = await Post(backend, "login", new LoginRequest(), (BackendServer.CallHeader, "a"));
        Assert.Equal(first.Body, (await Post(backend, "login", new LoginRequest(), (BackendServer.CallHeader, "a"))).Body);
        Assert.Equal(2, (await Ask<LoginResponse>(backend, "login", new LoginRequest())).TotalNumLogins);
    }

    [Fact]
    public async Task A_heart_is_paid_once_though_the_game_was_closed_in_between()
    {
        var heart = new ConsumeGameoverContinueRequest { GameoverContinueId = "00000000000000000000000000001edd" };      // 10 gems
        var gems = new List<int>();
        foreach (string call in new[] { "", "first", "first", "second" })
        {
            using var backend = await Start();
            var login = await Ask<LoginResponse>(backend, "login", new LoginRequest());
            _cookie = "ses=" + login.Cookie;
            if (call.Length > 0) Assert.Equal(200, (await Post(backend, "gameover_continue/consume", heart, (BackendServer.CallHeader, call))).Status);
            else await Ask<GameModeStartResponse>(backend, "gamemode/start",
                new GameModeStartRequest { SlotId = BackendPlayer.Campaign, RequestType = GameModeStartRequest.Types.RequestType.BySlot });
            backend.Change(documents => gems.Add(documents.State.SnapshotUpdate.Inventory.GameCurrencies.First(held =>
                held.CurrencyEnumId == Economy.Currencies.Gems).Count));
        }
        Assert.Equal([gems[0], gems[0] - 10, gems[0] - 10, gems[0] - 20], gems);
    }

    [Fact]
    public async Task Nested_unknown_fields_and_long_names_are_not_stored()
    {
        using (var backend = await Start())
        {
            var login = await Ask<LoginResponse>(backend, "login", new LoginRequest());
            _cookie = "ses=" + login.Cookie;
            var team = login.ClientState.SnapshotUpdate.LoadoutInfo.SavedLoadouts[1];
            // Groups within groups, 97 deep, of a field that a team doesn't have.
            byte[] nested = [.. Enumerable.Repeat((byte)(15 << 3 | 3), 97), .. Enumerable.Repeat((byte)(15 << 3 | 4), 97)];
            var deep = SavedLoadout.Parser.ParseFrom([.. team.ToByteArray(), .. nested]);
            Assert.Null((await Ask<StoreSavedLoadoutResponse>(backend, "store_saved_loadout",
                new StoreSavedLoadoutRequest { Loadout = deep, Slot = SavedLoadout.Types.SavedLoadoutSlot.Two })).Error);
            var loud = new SavedLoadout(team) { GivenName = new string('a', 900_000) };
            Assert.Equal(Error.InvalidData, (await Ask<StoreSavedLoadoutResponse>(backend, "store_saved_loadout",
                new StoreSavedLoadoutRequest { Loadout = loud, Slot = SavedLoadout.Types.SavedLoadoutSlot.Two })).Error.Error);
        }
        using var again = await Start();
        Assert.Equal(2, (await Ask<LoginResponse>(again, "login", new LoginRequest())).TotalNumLogins);
        Assert.InRange(new FileInfo(Path.Combine(_folder, "player.bin")).Length, 1, 20_000);
    }

    [Theory]
    [InlineData(0, 300)]      // what a power cut can leave
    [InlineData(255, 300)]
    [InlineData(0, 0)]
    public async Task Damaged_documents_are_set_aside_for_the_last_good_copy(byte content, int length)
    {
        string path = Path.Combine(_folder, "player.bin");
        var heard = new List<StoreTrouble>();
        for (int logins = 1; logins <= 2; logins++)
        {
            using var backend = await Start();
            await Ask<LoginResponse>(backend, "login", new LoginRequest());
        }
        await Damage(path, expected: 2);       // the copy is from before the second login
        Assert.Equal([StoreTrouble.Restored], heard);
        File.Delete(path + ".last");
        await Damage(path, expected: 1);
        Assert.Equal([StoreTrouble.Restored, StoreTrouble.Lost], heard);
        Assert.NotEmpty(Directory.GetFiles(_folder, "player.bin.damaged*"));

        async Task Damage(string path, int expected)
        {
            File.WriteAllBytes(path, [.. Enumerable.Repeat(content, length)]);
            var store = new PlayerStore(_folder);
            store.Troubled += (trouble, _) => heard.Add(trouble);
            using var backend = await BackendServer.Start(store, World);
            Assert.Equal(expected, (await Ask<LoginResponse>(backend, "login", new LoginRequest())).TotalNumLogins);
        }
    }

    /// The head says which version wrote the file; a damaged one must not be taken for a newer game's.
    [Fact]
    public async Task A_flipped_bit_anywhere_costs_no_more_than_the_last_step()
    {
        string path = Path.Combine(_folder, "player.bin");
        for (int logins = 1; logins <= 2; logins++)
        {
            using var backend = await Start();
            await Ask<LoginResponse>(backend, "login", new LoginRequest());
        }
        byte[] whole = File.ReadAllBytes(path), last = File.ReadAllBytes(path + ".last");
        using var store = new PlayerStore(_folder);
        for (int bit = 0; bit < 8 * 60; bit++)
        {
            byte[] flipped = [.. whole];
            flipped[bit / 8] ^= (byte)(1 << bit % 8);
            File.WriteAllBytes(path, flipped);
            File.WriteAllBytes(path + ".last", last);
            Assert.Equal(1, store.Load("")?.Account.TotalNumLogins);
        }
    }

    [Fact]
    public void Whose_documents_have_vanished_is_told_so()
    {
        var heard = new List<StoreTrouble>();
        using (var store = new PlayerStore(_folder)) store.Save("ada", new BackendPlayer().Documents);
        File.Delete(Path.Combine(_folder, "player-ada.bin"));
        using var again = new PlayerStore(_folder);
        again.Troubled += (trouble, _) => heard.Add(trouble);
        Assert.Null(again.Load("ada"));
        Assert.Null(again.Load("bob"));
        Assert.Equal([StoreTrouble.Gone], heard);
    }

    [Fact]
    public async Task Strangers_can_greet_but_not_at_length()
    {
        using var backend = await Start();
        Assert.Equal(200, (await Post(backend, "hello", new HelloRequest { Hello = "hi" })).Status);
        Assert.Equal(413, (await Post(backend, "hello", new HelloRequest { Hello = new string('a', 2000) })).Status);
    }

    [Fact]
    public async Task Files_of_the_first_version_go_on()
    {
        using (var file = File.Create(Path.Combine(_folder, "player.bin")))
        {
            new Proto.Player.DbPlayer { TotalNumLogins = 4 }.WriteDelimitedTo(file);
            new Proto.ClientStateSnapshot.ClientStateSnapshot { SnapshotUpdate = new() { Inventory = new() { Player = new() { Level = 6 } } } }
                .WriteDelimitedTo(file);
        }
        using var backend = await Start();
        var login = await Ask<LoginResponse>(backend, "login", new LoginRequest());
        var state = login.ClientState.SnapshotUpdate;
        Assert.Equal((5, 6), (login.TotalNumLogins, state.Inventory.Player.Level));
        Assert.NotEmpty(state.Inventory.GameCurrencies);
        Assert.NotEmpty(state.HomeBase.Cities);
    }

    [Fact]
    public async Task A_second_game_leaves_the_files_alone()
    {
        using var first = await Start();
        using (var second = new PlayerStore(_folder)) Assert.True(second.IsTaken);
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(_folder, "player.lock")));
    }

    private static string World => Path.Combine(ContentIndex.Default.Folder!, "world");

    private Task<BackendServer> Start() => BackendServer.Start(_folder, World);

    private async Task<T> Ask<T>(BackendServer backend, string path, IMessage request) where T : IMessage<T>, new()
    {
        var (status, body) = await Post(backend, path, request);
        Assert.Equal((200, 2), (status, body[0]));
        return new MessageParser<T>(() => new T()).ParseFrom(body, 1, body.Length - 1);
    }

    private async Task<(int Status, byte[] Body)> Post(BackendServer backend, string path, IMessage request, params (string Name, string Value)[] headers)
    {
        using var message = new HttpRequestMessage(HttpMethod.Post, backend.Address + "api/" + path) { Content = new ByteArrayContent(request.ToByteArray()) };
        message.Headers.Add("Cookie", _cookie);
        if (!headers.Any(header => header.Name == BackendServer.KeyHeader)) message.Headers.Add(BackendServer.KeyHeader, backend.Key);
        foreach (var (name, value) in headers) message.Headers.Add(name, value);
        using var answer = await _client.SendAsync(message);
        return ((int)answer.StatusCode, await answer.Content.ReadAsByteArrayAsync());
    }
}
