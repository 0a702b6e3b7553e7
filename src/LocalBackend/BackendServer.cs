/*
 * Runs an HTTP and WebSocket server on a loopback port and passes the game's requests to a
 * Backend. Start builds the server, begins to listen and only then learns the address. Answer
 * routes each request by method and path, and either writes a status with a byte reply or keeps a
 * WebSocket open. A login is checked against Key, later API calls against the session cookie that
 * the Backend holds, and chat calls against a token. Dispose stops the web part first, then lets
 * the Backend save, and closes the store last.
 */
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace LocalBackend;

/// Stands in for the game's backend inside the player's own program: the same messages over loopback. Other programs reach the port too:
/// only who was handed the key in this process can log in.
public sealed class BackendServer : IDisposable
{
    /// <summary>
    /// Without a slash in front, because Address ends with one: Address + MapsPath is the whole
    /// URL, and Answer adds the slash itself when it compares.
    /// </summary>
    public const string MapsPath = "maps/all.mpak";
    public const string KeyHeader = "key", CallHeader = "call";
    /// <summary>
    /// Bytes of a request body: 1,048,576 for the whole server, and 1024 for a "hello", which needs
    /// no login.
    /// </summary>
    private const int LargestRequest = 1024 * 1024, LargestGreeting = 1024;

    private readonly WebApplication _web;
    private readonly PlayerStore _store;
    private readonly GameRecords _world;
    private readonly Backend _backend;

    private BackendServer(PlayerStore store, string worldFolder, TimeProvider? time, bool sellsForMoney, bool showsAdverts, bool isForDevelopers,
        Func<bool>? editsMap)
    {
        _store = store;
        _world = GameRecords.Read(worldFolder);
        _backend = new Backend(store, _world, time)
        {
            SellsForMoney = sellsForMoney, ShowsAdverts = showsAdverts, IsForDevelopers = isForDevelopers, EditsMap = editsMap ?? (static () => false),
        };

        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(options =>
        {
            // Port 0 lets the system pick a free port, so several servers can run side by side,
            // but the number is known only after the start.
            options.Listen(System.Net.IPAddress.Loopback, 0);
            options.Limits.MaxRequestBodySize = LargestRequest;
        });
        builder.Services.AddSingleton<IHostLifetime, NoLifetime>();
        _web = builder.Build();
        // Has to come before Run: without it IsWebSocketRequest is false, and the watch path would
        // end in 404.
        _web.UseWebSockets();
        _web.Run(Answer);
    }

    /// With a slash at the end.
    public string Address { get; private set; } = "";

    /// For the client in this process, and nobody else.
    public string Key { get; } = Convert.ToHexString(RandomNumberGenerator.GetBytes(32));

    public static Task<BackendServer> Start(string playerFolder, string worldFolder, TimeProvider? time = null, bool sellsForMoney = false,
        bool showsAdverts = false) =>
        Start(new PlayerStore(playerFolder), worldFolder, time, sellsForMoney, showsAdverts);

    public static async Task<BackendServer> Start(PlayerStore store, string worldFolder, TimeProvider? time = null, bool sellsForMoney = false,
        bool showsAdverts = false, bool isForDevelopers = false, Func<bool>? editsMap = null)
    {
        var server = new BackendServer(store, worldFolder, time, sellsForMoney, showsAdverts, isForDevelopers, editsMap);
        await server._web.StartAsync();
        server.Address = server._web.Urls.First().TrimEnd('/') + "/";
        return server;
    }

    /// For tests: what no operation does.
    internal void Change(Action<Documents> change) => _backend.Change(change);

    private async Task Answer(HttpContext context)
    {
        const string root = "/api/", chat = "/chat/", watch = "/api/ws/mm/watch";
        string path = context.Request.Path.Value ?? "";
        // The first arm that fits wins, so the Origin check stands before all others, and a plain
        // GET of the watch path falls through to 404. Prefixes are cut off: "/api/login" reaches
        // Call as "login".
        var (status, reply) = (context.Request.Method, path) switch
        {
            _ when context.Request.Headers.ContainsKey("Origin") => (403, []),      // a page in a browser
            ("GET", "/" + MapsPath) => (200, _world.Maps),
            ("GET", watch) when context.WebSockets.IsWebSocketRequest => IsLoggedIn(context.Request) ? (101, []) : (401, []),
            ("POST", _) when path.StartsWith(root, StringComparison.Ordinal) => await Call(path[root.Length..], context.Request),
            ("POST", _) when path.StartsWith(chat, StringComparison.Ordinal) => await Chat(path[chat.Length..], context.Request),
            _ => (404, []),
        };
        // Here 101 is only a mark for "open the socket". Accepting the socket sends the real
        // answer, so neither status nor length may be set before.
        if (status == 101)
        {
            await Watch(context);
            return;
        }
        context.Response.StatusCode = status;
        context.Response.ContentLength = reply.Length;
        await context.Response.Body.WriteAsync(reply);
    }

    /// An empty update: nobody ever waits for a match here.
    private static async Task Watch(HttpContext context)
    {
        using var socket = await context.WebSockets.AcceptWebSocketAsync();
        await socket.SendAsync(ReadOnlyMemory<byte>.Empty, WebSocketMessageType.Binary, true, context.RequestAborted);
        var ignored = new byte[1024];
        // What the client sends is read and dropped until it closes. The loop keeps the request,
        // and with it the socket, alive; a broken connection cancels the token and leaves by an
        // exception.
        while ((await socket.ReceiveAsync(ignored, context.RequestAborted)).MessageType != WebSocketMessageType.Close) { }
        await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, "", context.RequestAborted);
    }

    /// <summary>
    /// As long as the Backend holds no cookie, nobody counts as logged in.
    /// </summary>
    private bool IsLoggedIn(HttpRequest request) => _backend.Cookie is { } cookie && IsSame(request.Cookies["ses"], cookie);

    private async Task<(int Status, byte[] Reply)> Call(string path, HttpRequest request)
    {
        bool isAllowed = path == "login"
            ? IsSame(request.Headers[KeyHeader].ToString(), Key) : path == "hello" || IsLoggedIn(request);
        if (!isAllowed) return (401, []);
        // The limit must be lowered before BodyOf reads the first byte, as it can't be changed
        // once reading has begun.
        if (path == "hello")
            request.HttpContext.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize =
                LargestGreeting;      // everybody may send one

        return _backend.Answer(path, await BodyOf(request), request.Headers[CallHeader].ToString());
    }

    private async Task<(int Status, byte[] Reply)> Chat(string operation, HttpRequest request)
    {
        string token = request.Headers["token"].ToString();
        // The body is read only after the token was accepted, so a refused call costs no memory
        // for it.
        return _backend.IsToken(token) ? _backend.Chat(operation, await BodyOf(request), token) : (401, []);
    }

    /// <summary>
    /// Holds the whole body in memory. Its size is bounded by the limit in force for the request; a
    /// larger one makes the copying throw.
    /// </summary>
    private static async Task<byte[]> BodyOf(HttpRequest request)
    {
        using var body = new MemoryStream();
        await request.Body.CopyToAsync(body);
        return body.ToArray();
    }

    /// <summary>
    /// The time taken doesn't tell where the first difference lies. Texts of different length are
    /// unequal at once, and a missing value is compared as an empty one.
    /// </summary>
    private static bool IsSame(string? given, string secret) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(given ?? ""), Encoding.UTF8.GetBytes(secret));

    /// Away from the main thread, which may no longer continue what waits for it.
    public void Dispose() => Task.Run(async () =>
    {
        // An open Watch would otherwise hold up the stop for longer; after one second the waiting
        // is cut short.
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(1));
        try
        {
            await _web.StopAsync(patience.Token);
            await _web.DisposeAsync();
        }
        finally      // whatever became of the connections
        {
            // The Backend was built on this store, so it has to save before the store is disposed.
            // Being in the finally block, both happen even if stopping throws; Wait then passes
            // the exception on to the caller.
            _backend.SaveTheRest();
            _store.Dispose();
        }
    }).Wait();

    /// Signals that end the process are the game's business.
    private sealed class NoLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
