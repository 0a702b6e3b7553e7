/*
 * Stands as a small web server between the game and a real BackendServer, so that tests can
 * replace, change, delay or count answers. A call to Address is first offered to Spoil; if that
 * gives null, it is copied with its needed headers to the backend, and a successful answer passes
 * through Forge on its way back. The constructor starts the backend and then the front, and
 * Dispose stops them the other way round. The clock is shared with the backend, which lets a test
 * move the backend's time.
 */
using System.Net;
using Google.Protobuf;
using LocalBackend;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;

namespace Play.Tests;

/// Stands before the real backend and answers some calls itself, badly.
internal sealed class SpoiltBackend : IDisposable
{
    // Shows tests that lean on fast answers: 300 is like a busy machine.
    private static readonly int Delay = int.Parse(Environment.GetEnvironmentVariable("BACKEND_DELAY_MS") ?? "0");

    private readonly BackendServer _backend;
    private readonly WebApplication _web;
    private readonly MovedClock _time;
    /// <summary>
    /// With its own cookie handling the client would keep cookies itself and not send a Cookie
    /// header that was set by hand. Cookies are the game's business here and are only passed on.
    /// </summary>
    private readonly HttpClient _client = new(new HttpClientHandler { UseCookies = false });
    /// <summary>
    /// Calls are answered on several threads at once, therefore it is changed with Interlocked and
    /// read with Volatile.
    /// </summary>
    private int _openCalls;

    /// For a new player, or for one with these documents.
    public SpoiltBackend(Documents? documents = null, bool sellsForMoney = false, MovedClock? time = null)
    {
        _time = time ?? new MovedClock();
        string folder = Directory.CreateTempSubdirectory().FullName;
        // The store is closed by its using before the backend opens the same folder. The documents
        // have to be on the disk by then.
        if (documents is not null)
            using (var store = new PlayerStore(folder)) store.Save("", documents);
        _backend = BackendServer.Start(folder, Path.Combine(Engine.ContentIndex.Default.Folder!, "world"), _time, sellsForMoney).GetAwaiter().GetResult();
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        // Port 0 lets the system choose a free one, so several backends can run side by side. The
        // real number is known only after the start, which is why Address is read last.
        builder.WebHost.UseKestrelCore().ConfigureKestrel(options => options.Listen(IPAddress.Loopback, 0));
        _web = builder.Build();
        _web.Run(async context =>
        {
            Interlocked.Increment(ref _openCalls);
            try
            {
                // The wait lies inside the counted part, so IsAsked is already true while a slow
                // answer is held back.
                await Task.Delay(Delay);
                await Answer(context);
            }
            finally { Interlocked.Decrement(ref _openCalls); }
        });
        // Started on the thread pool, away from the test's synchronization context. Blocking here
        // cannot then hold up the continuations that it waits for.
        Task.Run(() => _web.StartAsync()).Wait();
        Address = _web.Urls.First().TrimEnd('/') + "/";
    }

    public string Address { get; }

    /// Somebody waits for an answer.
    public bool IsAsked => Volatile.Read(ref _openCalls) > 0;

    /// What to answer instead of the truth, by path; null lets a call through.
    public Func<string, Reply?> Spoil { get; set; } = _ => null;

    /// Changes true answers on their way.
    public Func<string, byte[], byte[]> Forge { get; set; } = (_, reply) => reply;

    internal sealed record Reply(int Status, params byte[] Body)
    {
        /// <summary>
        /// The body starts with a byte of 2, followed by the message. Forge gets whole bodies of
        /// the real backend, not messages.
        /// </summary>
        public static Reply Of(IMessage message) => new(200, [2, .. message.ToByteArray()]);
    }

    private async Task Answer(HttpContext context)
    {
        string path = context.Request.Path.Value!.Replace("/api/", "", StringComparison.Ordinal);
        // Asked once for each call, which is why tests may count in it. A spoilt call does not
        // reach the backend, so nothing changes there whatever the answer claims.
        if (Spoil(path) is { } spoilt)
        {
            context.Response.StatusCode = spoilt.Status;
            context.Response.Headers["cid"] = "77ab";
            await context.Response.Body.WriteAsync(spoilt.Body);
            return;
        }
        if (path == "gamemode/end") _time.Wait(1 / 60d);      // tests fight faster than anybody could
        // The path loses its leading slash because the backend's address is expected to end with
        // one. The method and the path are carried over, a query string is not.
        using var request = new HttpRequestMessage(new HttpMethod(context.Request.Method), _backend.Address + context.Request.Path.Value!.TrimStart('/'));
        if (context.Request.Method == "POST") request.Content = new StreamContent(context.Request.Body);
        if (context.Request.Headers.Cookie.Count > 0) request.Headers.Add("Cookie", (IEnumerable<string>)context.Request.Headers.Cookie!);
        if (context.Request.Headers["token"] is { Count: > 0 } token) request.Headers.Add("token", (IEnumerable<string>)token!);      // of the chat
        request.Headers.Add(BackendServer.KeyHeader, _backend.Key);
        request.Headers.Add(BackendServer.CallHeader, (IEnumerable<string>)context.Request.Headers[BackendServer.CallHeader]!);
        using var answer = await _client.SendAsync(request);
        context.Response.StatusCode = (int)answer.StatusCode;
        byte[] reply = await answer.Content.ReadAsByteArrayAsync();
        // Refusals of the backend keep their status and body; only successful answers are offered
        // to Forge.
        await context.Response.Body.WriteAsync(answer.IsSuccessStatusCode ? Forge(path, reply) : reply);
    }

    public void Dispose()
    {
        // The token is cancelled already, so stopping does not wait for open calls to end. The
        // front goes first, so that no new call is sent on to a backend that is closing.
        Task.Run(() => _web.StopAsync(new CancellationToken(true))).Wait();
        _client.Dispose();
        _backend.Dispose();
    }
}
