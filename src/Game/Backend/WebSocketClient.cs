using System.Net;
using System.Net.WebSockets;
using Google.Protobuf;

namespace Game.Backend;

/// Whole binary messages pushed by the backend. Its maker closes it. Everything it tells comes on the main thread.
public sealed class WebSocketClient
{
    private const int RecvBufferHeadroom = 4096;

    private readonly Uri _uri;
    private ClientWebSocket? _socket;
    private byte[] _recvBuffer = new byte[RecvBufferHeadroom];
    private int _recvBufferOffset;

    public WebSocketClient(Uri url, string sessionCookie, IReadOnlyList<(string Name, string Value)> requestHeaders)
    {
        _uri = url;
        _socket = new ClientWebSocket();
        _socket.Options.KeepAliveInterval = TimeSpan.FromSeconds(30);
        _socket.Options.Cookies = new CookieContainer();
        _socket.Options.Cookies.Add(new Cookie(APIClient.SessionCookieName, sessionCookie, "/", url.Host));
        foreach (var (name, value) in requestHeaders) _socket.Options.SetRequestHeader(name, value);
        _ = Connect(_socket);
    }

    ~WebSocketClient()
    {
        if (_socket is null) return;
        EngineConsole.Warning("WebSocketClient: Close was not called!");
        _socket.Abort();
    }

    public Action? OnConnectSuccess { get; set; }
    public Action? OnNetworkError { get; set; }

    /// The segment is good during the call only.
    public Action<ArraySegment<byte>>? OnRecv { get; set; }

    private async Task Connect(ClientWebSocket socket)
    {
        try { await socket.ConnectAsync(_uri, CancellationToken.None); }
        catch (Exception error)
        {
            Log.SessionClient?.Log($"[websock] connect failed. Uri={_uri} Fault={error.Message}");
            Fail();
            return;
        }
        Log.SessionClient?.Log($"[websock] connect complete. Uri={_uri}");
        OnConnectSuccess?.Invoke();
        while (_socket == socket && await Receive(socket)) { }
    }

    private async Task<bool> Receive(ClientWebSocket socket)
    {
        if (_recvBuffer.Length - _recvBufferOffset < RecvBufferHeadroom) Array.Resize(ref _recvBuffer, _recvBuffer.Length * 2);
        WebSocketReceiveResult result;
        try { result = await socket.ReceiveAsync(new ArraySegment<byte>(_recvBuffer, _recvBufferOffset, _recvBuffer.Length - _recvBufferOffset), CancellationToken.None); }
        catch (Exception error)
        {
            if (_socket != socket) return false;      // closed here
            Log.SessionClient?.Log($"[websock] recv failed. Uri={_uri}  Fault={error.Message}");
            Fail();
            return false;
        }
        if (result.MessageType == WebSocketMessageType.Close)
        {
            Fail();
            return false;
        }

        _recvBufferOffset += result.Count;
        if (!result.EndOfMessage) return true;
        var message = new ArraySegment<byte>(_recvBuffer, 0, _recvBufferOffset);
        _recvBufferOffset = 0;
        try { OnRecv?.Invoke(message); }
        catch (Exception error) { EngineConsole.Error(error, "websocket OnRecv failed"); }
        return _socket == socket;
    }

    public void SendAsync(IMessage message) => SendAsync(message.ToByteArray());

    public async void SendAsync(byte[] data, int count = -1)
    {
        if (_socket is not { } socket) return;
        try { await socket.SendAsync(new ArraySegment<byte>(data, 0, count < 0 ? data.Length : count), WebSocketMessageType.Binary, true, CancellationToken.None); }
        catch (Exception error)
        {
            if (_socket != socket) return;
            Log.SessionClient?.Log($"[websock] send failed. Uri={_uri}  Fault={error.Message}");
            Fail();
        }
    }

    private void Fail()
    {
        OnNetworkError?.Invoke();
        Close();
    }

    public void Close()
    {
        if (_socket is not { } socket) return;
        _socket = null;
        (OnConnectSuccess, OnNetworkError, OnRecv) = (null, null, null);
        if (socket.State == WebSocketState.Open) _ = Finish(socket);
        else socket.Abort();
        GC.SuppressFinalize(this);

        static async Task Finish(ClientWebSocket socket)
        {
            try { await socket.CloseAsync(WebSocketCloseStatus.NormalClosure, "", CancellationToken.None); }
            catch (WebSocketException) { socket.Abort(); }
            finally { socket.Dispose(); }
        }
    }
}

public static class ArraySegmentExtensions
{
    public static T As<T>(this ArraySegment<byte> segment) where T : IMessage, new()
    {
        var message = new T();
        message.MergeFrom(segment.AsSpan());
        return message;
    }
}
