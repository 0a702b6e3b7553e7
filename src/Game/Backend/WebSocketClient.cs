/*
 * Opens a web socket as soon as it is made and receives until it fails or is closed. OnConnected
 * waits for the connection and starts RecvAsync, which gathers the pieces of a message in
 * _recvBuffer, hands the whole to OnRecv and starts the next receive. Failures go through Fail,
 * which tells the owner and then closes. Close sets _socket to null, and that stops the loop.
 * Waits return to the context they started in, so the client must be made on the main thread.
 */
using System.Net;
using System.Net.WebSockets;
using System.Runtime.CompilerServices;
using Google.Protobuf;

namespace Game.Backend;

/// Whole binary messages pushed by the backend. Its maker closes it. Everything it tells comes on the main thread.
public sealed partial class WebSocketClient
{
    /// <summary>
    /// Free room wanted before each receive, and the buffer's first size.
    /// </summary>
    private const int RecvBufferHeadroom = 4096;

    private readonly Uri _uri;
    private readonly Task _connectTask;
    private ClientWebSocket? _socket;
    private Task<WebSocketReceiveResult>? _recvTask;
    private byte[] _recvBuffer = new byte[RecvBufferHeadroom];
    /// <summary>
    /// Bytes of the unfinished message gathered so far; zero when a new message begins.
    /// </summary>
    private int _recvBufferOffset;

    public WebSocketClient(Uri url, string sessionCookie, IReadOnlyList<(string Name, string Value)> requestHeaders)
    {
        _uri = url;
        _socket = new ClientWebSocket();
        _socket.Options.KeepAliveInterval = TimeSpan.FromSeconds(30);
        _socket.Options.Cookies = new CookieContainer();
        _socket.Options.Cookies.Add(new Cookie(APIClient.SessionCookieName, sessionCookie, "/", url.Host));
        foreach (var (name, value) in requestHeaders) _socket.Options.SetRequestHeader(name, value);
        _connectTask = _socket.ConnectAsync(url, CancellationToken.None);
        // Returns at its first wait, even if the connection is already settled. The maker can
        // therefore set the callbacks right after the constructor and miss nothing.
        OnConnected();
    }

    /// <summary>
    /// Reached only when Close was not called, since Close turns finalization off.
    /// </summary>
    ~WebSocketClient()
    {
        if (_socket is null) return;
        EngineConsole.Warning("WebSocketClient: Close was not called!");
        Close();
    }

    public Action? OnConnectSuccess { get; set; }
    public Action? OnNetworkError { get; set; }

    /// The segment is good during the call only.
    public Action<ArraySegment<byte>>? OnRecv { get; set; }

    public void Update() => Log.SessionClient?.Log($"[websock] update. state={_socket?.State} recv.status={_recvTask?.Status}");

    private async void OnConnected()
    {
        // The wait itself doesn't throw on failure or cancellation, so the task has to be examined
        // afterwards.
        await EndOf(_connectTask);
        Log.SessionClient?.Log($"[websock] {(_connectTask.IsCanceled ? "Task cancelled!" : "connect complete.")} Uri={_uri} {StateOf(_connectTask)}");
        if (_connectTask.IsCanceled) return;
        if (_connectTask.IsFaulted)
        {
            Fail();
            return;
        }
        OnConnectSuccess?.Invoke();
        RecvAsync();
    }

    /// One receive; its end starts the next.
    private async void RecvAsync()
    {
        // Null once closed, so a callback that calls Close ends the loop here.
        if (_socket is not { } socket) return;
        // Doubling once is enough, as the buffer is never smaller than the headroom. After a first
        // piece of 1000 bytes, 3096 of 4096 are free, so it grows to 8192 with 7192 free. Resize
        // keeps the bytes already gathered, and the buffer doesn't shrink again.
        if (_recvBuffer.Length - _recvBufferOffset < RecvBufferHeadroom) Array.Resize(ref _recvBuffer, _recvBuffer.Length * 2);
        var recv = _recvTask = socket.ReceiveAsync(new ArraySegment<byte>(_recvBuffer, _recvBufferOffset, _recvBuffer.Length - _recvBufferOffset),
            CancellationToken.None);
        await EndOf(recv);
        if (recv.IsCanceled)
        {
            Log.SessionClient?.Log($"[websock] recv canceled. Uri={_uri}");
            return;
        }
        if (recv.IsFaulted)
        {
            Log.SessionClient?.Log($"[websock] recv failed. Uri={_uri}  Fault={recv.Exception}");
            Fail();
            return;
        }

        var result = recv.Result;
        Log.SessionClient?.Log($"[websock] recv complete. Uri={_uri}  {StateOf(recv)}  Offset={_recvBufferOffset}  Result.Count={result.Count}");
        _recvBufferOffset += result.Count;
        // Only part of a message: the offset stays, and the next piece lands behind this one.
        if (!result.EndOfMessage)
        {
            RecvAsync();
            return;
        }
        try { OnRecv?.Invoke(new ArraySegment<byte>(_recvBuffer, 0, _recvBufferOffset)); }
        catch (Exception error)
        {
            EngineConsole.Error($"websocket OnRecv failed with {error}");
            throw;
        }
        finally
        {
            // Runs even when OnRecv throws, so one bad message doesn't end the receiving. The
            // offset goes back first, because the next receive writes over the same bytes; that is
            // why the segment can't be kept.
            _recvBufferOffset = 0;
            RecvAsync();
        }
    }

    /// Never goes on at once: what is waiting in the socket would pile up on the stack.
    private static ConfiguredTaskAwaitable EndOf(Task task) =>
        task.ConfigureAwait(ConfigureAwaitOptions.ContinueOnCapturedContext | ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ForceYielding);

    private static string StateOf(Task task) => $"Status={task.Status}  IsFaulted={task.IsFaulted}  IsCompleted={task.IsCompleted}";

    private void Fail()
    {
        // Told before closing, because Close clears the callbacks. The handler may call Close
        // itself; the second call does nothing.
        OnNetworkError?.Invoke();
        Close();
    }

    public void Close()
    {
        if (_socket is not { } socket) return;
        // Cleared first, so a repeated Close returns at once and no callback is told anything from
        // here on.
        _socket = null;
        (OnConnectSuccess, OnNetworkError, OnRecv) = (null, null, null);
        // An open socket says goodbye in the background, and nobody waits for it. In any other
        // state, such as still connecting, it is aborted.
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
    /// <summary>
    /// Parses at once into a new message, so the result may be kept after OnRecv returns, unlike
    /// the segment. Malformed bytes throw, and inside OnRecv that ends in the error log of
    /// RecvAsync.
    /// </summary>
    public static T As<T>(this ArraySegment<byte> segment) where T : IMessage, new()
    {
        var message = new T();
        message.MergeFrom(segment.AsSpan());
        return message;
    }
}
