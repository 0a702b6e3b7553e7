using System.Net;

namespace Game.Tests.App;

/// Answers every call the same way.
internal sealed class FakeBackend : IDisposable
{
    private readonly HttpListener _listener = new();

    public FakeBackend(int status, byte[] body, string format = "", int? port = null)
    {
        Address = $"http://127.0.0.1:{port ?? Ports.Free()}/";
        _listener.Prefixes.Add(Address);
        _listener.Start();
        _ = Task.Run(async () =>
        {
            while (_listener.IsListening)
            {
                var context = await _listener.GetContextAsync();
                Cookies.Add(context.Request.Headers["Cookie"] ?? "");
                using (var asked = new MemoryStream())
                {
                    await context.Request.InputStream.CopyToAsync(asked);
                    Requests.Add(asked.ToArray());
                }
                context.Response.StatusCode = status;
                context.Response.Headers["cid"] = "77ab";
                if (format.Length > 0) context.Response.Headers["format"] = format;
                context.Response.Close(body, false);
            }
        });
    }

    public string Address { get; }
    public List<string> Cookies { get; } = [];
    public List<byte[]> Requests { get; } = [];

    public void Dispose() => _listener.Close();
}

internal static class Ports
{
    public static int Free()
    {
        using var socket = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0);
        socket.Start();
        return ((IPEndPoint)socket.LocalEndpoint).Port;
    }
}
