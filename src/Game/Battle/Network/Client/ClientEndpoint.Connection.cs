using Game.Floor;

namespace Game.Battle;

/// Coming, staying and coming back. A connection that fails or falls silent is replaced by a new one of the same kind.
public partial class ClientEndpoint
{
    private const float RetryTimeout = 10, FailTimeout = 30;      // seconds of silence
    private const float RetryPause = 1;      // seconds after a connection that never got as far as a login
    private const int MostRefusals = 5;      // connections in a row that ended before the login was answered

    public void SetTransport(IClientTransport? transport)
    {
        _transport?.Disconnect();
        _transport = null;
        _lastConnectAt = _retryAt = -1;

        // The new connection's stream starts anew, and its login answer comes plain.
        _inflateStream?.Dispose();
        _inflateStream = null;
        if (transport is null) return;

        _transport = transport;
        State = ConnectState.Connecting;
        _lastConnectAt = Clock.SinceSceneLoad;
        if (_lastRecvAt < 0) _lastRecvAt = _lastConnectAt;
    }

    public void Disconnect()
    {
        SetTransport(null);
        State = ConnectState.Disconnected;
    }

    public void Reconnect()
    {
        if (_transport is null) return;
        Log.NetClient?.Warning("Reconnecting...");
        var successor = (IClientTransport)Activator.CreateInstance(_transport.GetType())!;
        if (_transport.CurrentConnectArgs is { } connectArgs) successor.Connect(connectArgs);
        SetTransport(successor);
    }

    public void UpdateNetwork()
    {
        if (_transport is null || (!_transport.IsObserver && IsStale(Clock.SinceSceneLoad))) return;

        _transport.Update();
        while (_transport is not null && _transport.GetNextMessage(out var eventType, out var data) && eventType != EventType.Nothing)
        {
            if (eventType != EventType.ErrorEvent) _lastRecvAt = Clock.SinceSceneLoad;
            switch (eventType)
            {
                case EventType.ConnectEvent: OnConnect(); break;
                case EventType.DisconnectEvent: OnDisconnect(); break;
                case EventType.DataEvent: OnDataEvent(data); break;
                case EventType.ErrorEvent: OnError(); break;
                default: throw new ArgumentOutOfRangeException(nameof(eventType), eventType, "No client transport reports this.");
            }
        }
    }

    /// A recording may pause as long as it likes; everybody else must hear something.
    private bool IsStale(double now)
    {
        if (_lastRecvAt >= 0 && now >= _lastRecvAt + FailTimeout)
        {
            if (_state != ConnectState.ConnectFailed) Log.NetClient?.Warning("failing connection due to timeout");
            State = ConnectState.ConnectFailed;
            return true;
        }
        bool isSilent = Math.Max(_lastConnectAt, _lastRecvAt) is >= 0 and var last && now >= last + RetryTimeout;
        if (isSilent) Log.NetClient?.Warning("retrying connection due to timeout");
        if (!isSilent && (_retryAt < 0 || now < _retryAt)) return false;
        Reconnect();
        return true;
    }

    private void OnConnect()
    {
        EngineConsole.Info("NetClient.OnConnect");
        if (_state != ConnectState.Connecting)
            throw ErrorBroker.FatalClientError(ErrorBroker.ClientErrorCode.GenericError, $"OnConnect was called in invalid state {_state}");
        if (!_transport!.IsObserver) SendCmd(new LoginReqCmd(AuthCookie, _recvPacketCount));
        State = ConnectState.Authenticating;
    }

    private void OnDisconnect()
    {
        EngineConsole.Info("NetClient.OnDisconnect");
        if (IsOver) Log.NetClient?.Warning($"OnDisconnect was called in invalid state ({_state})");
        else State = ConnectState.Disconnected;
    }

    /// A server that refuses a login just hangs up, so asking again and again must end.
    private void OnError()
    {
        if (IsOver) return;
        if (_state == ConnectState.Connected)
        {
            Reconnect();
            return;
        }
        if (_state == ConnectState.Authenticating && ++_refusals >= MostRefusals)
        {
            Log.NetClient?.Warning($"{_refusals} connections in a row ended before the login was answered");
            SetTransport(null);
            State = ConnectState.ConnectFailed;
            return;
        }
        _retryAt = Clock.SinceSceneLoad + RetryPause;
    }

    private void OnLoginResp(LoginRespCmd response)
    {
        if (response.Error != LoginRespCmd.ErrorCode.Success)
        {
            if (response.Error == LoginRespCmd.ErrorCode.FailedQuickConnect) State = ConnectState.ConnectFailed;
            LeaveBattle("LoginRespCmd error code " + response.Error);
            return;
        }
        _refusals = 0;
        _clientId = response.ClientId;
        if (response.UseDeflate) _inflateStream ??= new MessageInflater();
        State = ConnectState.Connected;
    }

    /// Shows what happened and goes back to where the player came from.
    protected virtual void LeaveBattle(string devMessage)
    {
        ErrorBroker.ReportClientError(ErrorBroker.ClientErrorCode.FailedToConnectToMultiplayerServer, devMessage);
        Shell.Instance?.PopSceneStackAndLoad();
    }
}
