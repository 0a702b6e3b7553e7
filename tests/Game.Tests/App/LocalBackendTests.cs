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
        Assert.Equal(Error.GenericError, (await Ask<HeroLevelUpResponse>(backend, "hero_levelup", new HeroLevelUpRequest())).Error.Error);
        Assert.Equal(Error.GenericError, (await Ask<PlayerLevelUpResponse>(backend, "levelup", new PlayerLevelUpRequest())).Error);
        await Ask<LoginResponse>(backend, "login", new LoginRequest());
        Assert.Equal(401, (await Post(backend, "ping", new EmptyRequest())).Status);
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
    }

    [Fact]
    public async Task A_disk_that_takes_nothing_refuses_the_login_until_it_does()
    {
        Directory.Delete(_folder);
        File.WriteAllText(_folder, "in the way");
        using var backend = await Start();
        Assert.Equal(500, (await Post(backend, "login", new LoginRequest())).Status);
        File.Delete(_folder);
        Assert.Equal(LoginError.Ok, (await Ask<LoginResponse>(backend, "login", new LoginRequest())).Error);
    }

    [Theory]
    [InlineData(0, 300)]      // what a power cut can leave
    [InlineData(255, 300)]
    [InlineData(0, 0)]
    public async Task Damaged_documents_are_set_aside(byte content, int length)
    {
        File.WriteAllBytes(Path.Combine(_folder, "player.bin"), [.. Enumerable.Repeat(content, length)]);
        using var backend = await Start();
        Assert.NotEmpty((await Ask<LoginResponse>(backend, "login", new LoginRequest())).ClientState.SnapshotUpdate.Inventory.Heroes);
        Assert.Single(Directory.GetFiles(_folder, "player.bin.damaged*"));
    }

    private Task<BackendServer> Start() => BackendServer.Start(_folder, Path.Combine(ContentIndex.Default.Folder!, "world"));

    private async Task<T> Ask<T>(BackendServer backend, string path, IMessage request) where T : IMessage<T>, new()
    {
        var (status, body) = await Post(backend, path, request);
        Assert.Equal((200, 2), (status, body[0]));
        return new MessageParser<T>(() => new T()).ParseFrom(body, 1, body.Length - 1);
    }

    private async Task<(int Status, byte[] Body)> Post(BackendServer backend, string path, IMessage request)
    {
        using var message = new HttpRequestMessage(HttpMethod.Post, backend.Address + "api/" + path) { Content = new ByteArrayContent(request.ToByteArray()) };
        message.Headers.Add("Cookie", _cookie);
        using var answer = await _client.SendAsync(message);
        return ((int)answer.StatusCode, await answer.Content.ReadAsByteArrayAsync());
    }
}
