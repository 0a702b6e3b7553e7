using System.Security.Cryptography;
using Engine;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using LocalBackend.Maps;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Proto;
using Proto.Config.Protoworld;

namespace LocalBackend;

/// Stands in for the game's backend inside the player's own program: the same messages over loopback, one player, documents that last.
public sealed partial class BackendServer : IDisposable
{
    private const int LargestRequest = 1024 * 1024;
    private const string MapsPath = "maps/all.mpak";

    private readonly WebApplication _web;
    private readonly PlayerStore _store;
    private readonly RawWorld _world;
    private readonly ByteString _configuration;
    private readonly byte[] _maps, _mapsDigest;
    private readonly Lock _gate = new();
    private readonly Dictionary<string, Func<byte[], IMessage>> _operations = [];
    private volatile string? _cookie;      // one player, one device

    private BackendServer(string playerFolder, string worldFolder)
    {
        var faults = new List<string>();
        _world = WorldReader.Read(worldFolder, faults);
        foreach (var fault in faults) EngineConsole.Error(fault);
        _configuration = Deflated(WorldReader.ForClients(_world));
        _maps = MapPacker.Pack(ContentIndex.Default);
        _mapsDigest = SHA1.HashData(_maps);
        _store = new PlayerStore(playerFolder);
        if (!_store.Load()) NewPlayer.Fill(_store, _world, Now);
        NewPlayer.FillParts(_store.State, depth: 3);      // the login saves them
        DefineOperations();

        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(options =>
        {
            options.Listen(System.Net.IPAddress.Loopback, 0);
            options.Limits.MaxRequestBodySize = LargestRequest;
        });
        builder.Services.AddSingleton<IHostLifetime, NoLifetime>();
        _web = builder.Build();
        _web.Run(Answer);
    }

    /// With a slash at the end.
    public string Address { get; private set; } = "";

    private static long Now => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    public static async Task<BackendServer> Start(string playerFolder, string worldFolder)
    {
        var server = new BackendServer(playerFolder, worldFolder);
        await server._web.StartAsync();
        server.Address = server._web.Urls.First().TrimEnd('/') + "/";
        return server;
    }

    private static ByteString Deflated(IMessage message)
    {
        using var bytes = new MemoryStream();
        using (var deflate = new System.IO.Compression.DeflateStream(bytes, System.IO.Compression.CompressionLevel.Fastest, leaveOpen: true)) message.WriteTo(deflate);
        return ByteString.CopyFrom(bytes.GetBuffer().AsSpan(0, (int)bytes.Length));
    }

    private void On<TReq>(string path, Func<TReq, IMessage> answer) where TReq : IMessage<TReq>, new() =>
        _operations[path] = body =>
        {
            var request = new TReq();
            request.MergeFrom(body);
            return answer(request);
        };

    private async Task Answer(HttpContext context)
    {
        const string root = "/api/";
        string path = context.Request.Path.Value ?? "";
        var (status, reply) = (context.Request.Method, path) switch
        {
            ("GET", "/" + MapsPath) => (200, _maps),
            ("POST", _) when path.StartsWith(root, StringComparison.Ordinal) => await Call(path[root.Length..], context.Request),
            _ => (404, []),
        };
        context.Response.StatusCode = status;
        context.Response.ContentLength = reply.Length;
        await context.Response.Body.WriteAsync(reply);
    }

    private async Task<(int Status, byte[] Reply)> Call(string path, HttpRequest request)
    {
        if (path is not ("hello" or "login") && (_cookie is null || request.Cookies["ses"] != _cookie)) return (401, []);

        using var body = new MemoryStream();
        await request.Body.CopyToAsync(body);
        try
        {
            // Replies hold the documents themselves: they are written before the next call changes them.
            lock (_gate) return (200, Framed(_operations.TryGetValue(path, out var operation) ? operation(body.ToArray()) : Refuse(path)));
        }
        catch (InvalidProtocolBufferException) { return (400, []); }
        catch (Exception error)
        {
            EngineConsole.Error(error, $"The local backend on {path}");
            return (500, []);
        }
    }

    private static byte[] Framed(IMessage reply)
    {
        var bytes = new byte[reply.CalculateSize() + 1];
        bytes[0] = 2;      // a plain message follows
        reply.WriteTo(bytes.AsSpan(1));
        return bytes;
    }

    /// Nothing seems to succeed that does not happen.
    private static IMessage Refuse(string path)
    {
        if (!Replies.ByPath.TryGetValue(path, out var type)) throw new InvalidOperationException("There is no such operation.");
        var reply = type.Parser.ParseFrom(ByteString.Empty);
        // Most replies say why; two have the bare code.
        foreach (var field in type.Fields.InDeclarationOrder())
            if (field.FieldType == FieldType.Message && field.MessageType == ResponseError.Descriptor) field.Accessor.SetValue(reply, Refusal(Error.GenericError, "The local backend does not do this yet."));
            else if (field.FieldType == FieldType.Enum && field.EnumType == ErrorReflection.Descriptor.FindTypeByName<EnumDescriptor>(nameof(Error))) field.Accessor.SetValue(reply, Error.GenericError);
        return reply;
    }

    private static ResponseError Refusal(Error error, string reason) => new() { Error = error, DevError = reason };

    /// Away from the main thread, which may no longer continue what waits for it.
    public void Dispose() => Task.Run(async () =>
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(1));
        await _web.StopAsync(patience.Token);
        await _web.DisposeAsync();
    }).Wait();

    /// Signals that end the process are the game's business.
    private sealed class NoLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
