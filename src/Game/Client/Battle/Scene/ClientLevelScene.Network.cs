using System.Globalization;
using Game.Backend;
using Game.Battle;
using Game.Floor;
using static Game.Floor.ErrorBroker;

namespace Game.Client;

/// The connection to the battle's server, and the copies that it keeps up to date.
public sealed partial class ClientLevelScene
{
    private const float ShortlyAfterResume = 1;      // seconds

    /// The first road that the arguments offer; without any, a server starts in this process.
    private void InitNetwork()
    {
        var args = _startArgs!;
        if (args.NetClient is { } ready)
        {
            (_netClient, args.NetClient) = (ready, null);
            ready.SetDelegate(this);
            return;
        }
        _netClient = new ClientEndpoint(this);
        if (args.MatchmakingMatch is { } match)
        {
            _netClient.AuthCookie = match.AuthCookie.ToByteArray();
            _netClient.SetTransport(Shell.ClientInterface.NetManagerGetMatchTransport(match));
            args.GameplayConfig = match.Assignment?.Extensions?.MatchConfig;
            _needsOwnServer = !match.IsElsewhere();
            args.MatchmakingMatch = null;
        }
        else if (args.PlaybackReader is { } recording)
        {
            _netClient.SetTransport(Shell.ClientInterface.PlaybackClientTransport(recording));
            args.GameplayConfig = recording.GetMeta()?.StartArgs?.GameConfig ?? args.GameplayConfig;
            (_recording, args.PlaybackReader) = (recording, null);
        }
        else
        {
            var transport = Shell.ClientInterface.NetManagerStartEmbeddedServer(GameplayConfig, out byte[] cookie);
            _netClient.AuthCookie = cookie;
            _netClient.SetTransport(transport);
            _needsOwnServer = true;
        }
    }

    /// False when the rest of the frame has nothing to show any more.
    private bool UpdateNetwork()
    {
        if (_netClient is null) return true;
        PaceRecording();
        try { _netClient.UpdateNetwork(); }
        catch (Exception error) when (error is NetworkStreamException or EndOfStreamException or IOException)
        {
            OnUnreadable(error);
            return false;
        }
        catch (InvalidDataException error)      // a recording may tell of a dungeon that is gone
        {
            _netClient.Disconnect();
            EngineConsole.Error(error, "The battle can't be shown");
            GiveUpStart(ClientErrorCode.LevelFailedToLoad, error.Message);
            return false;
        }
        if (_scenePopTriggered) return true;
        if (_netClient.State is ClientEndpoint.ConnectState.NotConnected or ClientEndpoint.ConnectState.Disconnected && IsObserver) CleanExit();
        bool hasServerEnded = _needsOwnServer && _netClient.State == ClientEndpoint.ConnectState.Disconnected;
        if (!_asyncInitDone || !hasServerEnded && _netClient.State != ClientEndpoint.ConnectState.ConnectFailed) return true;
        OnConnectionLost();
        return false;
    }

    private void OnUnreadable(Exception error)
    {
        bool wasLocal = _netClient!.IsLocalConnection;
        _netClient.Disconnect();
        if (DevNetworkErrors) throw error;
        if (!IsCurrentClientScene) return;
        Log.Init?.Log("Disconnect! " + PodText);
        string text = $"{error.GetType().Name}: {error.Message}. Callstack: {error.StackTrace}";
        Log.Init?.Error(text);
        CrashReporter.LogException(error);
        if (!_reportedFatalError) ReconnectToMatch(wasLocal ? ClientErrorCode.LocalSyncError : ClientErrorCode.SyncError, $"{text}, {PodText}");
        _reportedFatalError = true;
    }

    private void OnConnectionLost()
    {
        bool isDueToSuspension = Clock.SinceSceneLoad - _lastFocusEventAt < ShortlyAfterResume && IsRemoteServer;
        Log.Init?.Log($"Seconds since last focus event: {Clock.SinceSceneLoad - _lastFocusEventAt}, suspend flag {isDueToSuspension}");
        Log.Init?.Log("Disconnect! " + PodText);
        if (_reportedFatalError)
        {
            CleanExit();
            return;
        }
        CrashReporter.LogException(new ReportingException($"Client disconnected from server. Due to app suspension {isDueToSuspension}"));
        if (isDueToSuspension) Log.Init?.Log("Disconnecting from multiplayer session because application had lost focus for too long");
        ReconnectToMatch(ClientErrorCode.ConnectionToMultiplayerServerLost,
            $"{(isDueToSuspension ? "(OnPausedChanged) " : "")}Net client state {_netClient!.State}. {PodText}");
        _reportedFatalError = true;
    }

    /// Where and when, for those who look for the server's log.
    private string PodText => $"Pod ID {_podName}, UTC {DateTime.UtcNow.ToString("o", CultureInfo.InvariantCulture)}, Server {Player.EffectiveServerUrl}";

    private static readonly bool DevNetworkErrors;      // set by developers who look for the first of many

    /// The next match tries the other kind of connection when this one failed.
    private void RememberTransport()
    {
        const int longest = 50;
        if (Rozaru.SaveGame.Get() is not { } save || save.Load().Options is not { } options) return;
        bool isConnected = _netClient!.State == ClientEndpoint.ConnectState.Connected, isTcp = options.UseMultiPlayerTcpTransport;
        string history = options.TransportConnectHistory
            + (isTcp, isConnected) switch { (true, true) => "T", (true, false) => "t", (false, true) => "U", _ => "u" };
        options.TransportConnectHistory = history[Math.Max(0, history.Length - longest)..];

        if (!isConnected || options.AutoSwitchedTransportDueToNetError)
        {
            if (!isConnected && options.AutoSwitchedTransportDueToNetError) EngineConsole.Info("Connection failed again after transport switch");
            Rozaru.Analytics.Get()?.SendGameEvent("match_connect", new Dictionary<string, object>
            {
                ["failure"] = !isConnected, ["transport"] = isTcp ? "tcp" : "udp", ["was_auto_switch"] = options.AutoSwitchedTransportDueToNetError,
                ["connect_history"] = options.TransportConnectHistory,
            });
            options.AutoSwitchedTransportDueToNetError = !isConnected;
            if (!isConnected) options.UseMultiPlayerTcpTransport = !isTcp;
        }
        save.Save();
    }

    // What the server shows

    public NetworkBehaviour OnCreateNewSyncedGo(int type)
    {
        var go = _syncedObjectPool.Get((SyncedObjectTypes.Type)type);
        Registry.AddGo(go);
        return go;
    }

    public void OnSpawnedNewSyncedGo(NetworkBehaviour go)
    {
        switch (go)
        {
            case DirectorGo director: _director ??= director; break;
            case LevelGo level: _levelGo ??= level; break;
            case PlayerGo player when _localPlayer is null && (player.ClientId == LocalPlayerClientId || LocalPlayerClientId == ClientId.Observer):
                _localPlayer = player;
                _levelTutorialRunner.Setup(_levelUi, _camera, player);
                player.SetUpInactivityForfeit();
                break;
        }
    }

    public void OnDeletedSyncedGo(SyncedObjectId id, bool deleteNow) => Registry.RemoveGo(id);
}
