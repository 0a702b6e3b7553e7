using System.Collections;
using Game.Floor;
using Google.Protobuf;
using Proto.Api.Game;

namespace Game.Backend;

/// The one gateway to the backend. Calls run strictly one after another, a step a frame.
public sealed partial class APIClient
{
    public const string SessionCookieName = "ses";
    private const string OldCookieKey = "sessionCookie";

    private readonly Uri _baseUri, _apiUri, _apiLongPollUri, _apiWebSocketUri;
    private readonly Queue<ApiCallBase> _callQueue = new();
    private (ApiCallBase Call, IEnumerator Steps)? _currentCall;

    public APIClient(string serverAddress, Proto.SaveGame.Types.DevOptions? options = null)
    {
        _baseUri = WithPath(new Uri(serverAddress), "/");
        _apiUri = WithPath(new Uri(serverAddress), "/api/");
        _apiLongPollUri = WithPath(_apiUri, "/api/");
        _apiWebSocketUri = new UriBuilder(WithPath(_apiUri, "/api/ws/")) { Scheme = _apiUri.Scheme == "http" ? "ws" : "wss" }.Uri;
        Preferences.Delete(OldCookieKey);      // earlier games wrote it down

        static Uri WithPath(Uri address, string path) => new UriBuilder(address) { Path = path, Query = "", Fragment = "" }.Uri;
    }

    public Uri Uri => _baseUri;

    /// In memory alone: it opens the session to whoever has it, and each start logs in anyway.
    public string SessionCookieValue { get; private set; } = "";

    private string CookieHeader => $"{SessionCookieName}={SessionCookieValue}";

    public void Update() => UpdateCurrentRequest();

    public ApiCall<TReq, TResp> Queue<TReq, TResp>(Operation<TReq, TResp> operation, TReq req, bool responseIsRaw = false, string? reason = null)
        where TReq : class, IMessage where TResp : class, IMessage, new()
    {
        Log.SessionClient?.Log($"{operation.Path}: queued");
        var call = new ApiCall<TReq, TResp>(operation.Code, new Uri(_apiUri, operation.Path), req)
        {
            ResponseIsRaw = responseIsRaw, Reason = reason ?? operation.Reason,
        };
        _callQueue.Enqueue(call);
        if (_currentCall is null) DequeNext();
        return call;
    }

    /// Runs beside the queue, from this frame on.
    public ApiCall<TReq, TResp> QueueLongPoll<TReq, TResp>(Operation<TReq, TResp> operation, TReq req)
        where TReq : class, IMessage where TResp : class, IMessage, new()
    {
        Log.SessionClient?.Log($"{operation.Path}: longpoll");
        var call = new ApiCall<TReq, TResp>(operation.Code, new Uri(_apiLongPollUri, operation.Path), req) { FailOnTimeout = false };
        call.RequestHeaders["Cookie"] = CookieHeader;
        Host.Current.Routines.Start(Shell.Instance, call.RunAsync());
        return call;
    }

    public ApiCall<LoginRequest, LoginResponse> Login(LoginRequest request)
    {
        var call = Queue(Operations.Login, request);
        if (Settings.DefaultServerUrl == Uri.AbsoluteUri) call.RequestHeaders["key"] = Settings.DefaultServerKey;
        return call;
    }

    /// Watches the matches that wait for players: each message is a `WatchMatchmakingUpdate`.
    public WebSocketClient WatchMatchmaking(string serverTag, Proto.GameplayConfig.Types.GameModeType gameMode, string levelRef) =>
        WebSocket($"mm/watch?tag={Uri.EscapeDataString(serverTag)}&mode={gameMode}&level={Uri.EscapeDataString(levelRef)}", []);

    public WebSocketClient WebSocket(string urlPath, IReadOnlyList<(string Name, string Value)> requestHeaders) =>
        new(new Uri(_apiWebSocketUri, urlPath), SessionCookieValue, requestHeaders);

    private void DequeNext()
    {
        while (_currentCall is null && _callQueue.TryDequeue(out var call))
        {
            if (call.Error == Session.Error.Aborted) continue;
            Log.SessionClient?.Log($"{call.Url}: dequeuing");
            // Taken now, not when the call was queued: a login in between brought a new cookie.
            call.RequestHeaders["Cookie"] = CookieHeader;
            _currentCall = (call, call.RunAsync());
        }
    }

    private void UpdateCurrentRequest()
    {
        if (_currentCall is not var (call, steps)) return;
        if (steps.MoveNext())
        {
            if (steps.Current is { } odd) throw new InvalidOperationException($"got unexpected value from RunAsync() enumerator {odd.GetType()}");
            return;
        }
        if (call is { Response: LoginResponse login, State: Session.State.Success }) SessionCookieValue = login.Cookie;
        _currentCall = null;
        DequeNext();
    }
}
