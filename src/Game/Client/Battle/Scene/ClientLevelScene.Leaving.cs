using System.Collections;
using Game.Backend;
using Game.Battle;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using Proto.Api.Game;
using Proto.Matchmaker;
using static Game.Floor.ErrorBroker;

namespace Game.Client;

/// Out of the battle: when it is over, and when something has gone wrong. What was won goes along.
public sealed partial class ClientLevelScene
{
    public void DisconnectFromServer()
    {
        EngineConsole.Info("disconnecting from server");
        _needsOwnServer = false;
        _netClient?.Disconnect();
    }

    private void GiveUpStart(ClientErrorCode code, string devMessage)
    {
        CleanExit();      // first: the dialog is seen when the loading screen has gone
        if (!_reportedFatalError) Shell.Instance?.GameActions.Queue(new GameActionWaitForModal(ReportClientError(code, devMessage)));
        _reportedFatalError = true;
    }

    private void ReportLostStart()
    {
        if (_netClient!.IsLocalConnection || _netClient.Transport is null)
        {
            GiveUpStart(ClientErrorCode.ResourceError, $"Error starting single player level. Net client State: {_netClient.State}");
            return;
        }
        Log.Init?.Log("Disconnect! " + PodText);
        CrashReporter.LogException(new ReportingException($"Client disconnected from server (during AsyncInit): {_netClient.State}"));
        _reportedFatalError = true;
        CleanExit();
    }

    /// The backend knows whether the battle goes on somewhere.
    private void ReconnectToMatch(ClientErrorCode code, string devMessage)
    {
        EngineConsole.Warning($"Attempting to reconnect to the match. Code={code}. Dev msg={devMessage}. Scene pop triggered={_scenePopTriggered}");
        if (_scenePopTriggered || Shell.Instance is not { } init) return;
        var call = Rozaru.Player.Get()!.APIClient.Queue(Operations.MatchReconnect, new());
        call.OnFailure = static _ => OnFailureResult.IgnoreError;
        init.GameActions.Queue(GameActionWaitForServer.New(call, _ =>
        {
            if (call.Response?.Assignment is { } assignment) Reload(assignment);
            else CleanExit();
        }, _ => CleanExit()));
        init.GameActions.Start(true);
    }

    private void Reload(PlayerAssignment assignment)
    {
        if (_scenePopTriggered) return;
        _scenePopTriggered = true;
        var loading = new LoadingScreen.StartArgs { HintOverride = new Hints.Hint { LocalizedTitle = LocalizationEntries.UI_RECONNECTING } };
        Shell.Instance!.StartRoutine(ReloadRoutine(this, assignment, ClientFlow!, loading));
    }

    private static IEnumerator ReloadRoutine(ClientLevelScene old, PlayerAssignment assignment, ClientLevelFlow flow, LoadingScreen.StartArgs loading)
    {
        yield return Wait.EndOfFrame;
        Scenes.Unload(old.Scene);
        yield return Wait.EndOfFrame;
        LoadScene(assignment, flow, loading);
    }

    /// Back to where the player came from.
    private void CleanExit()
    {
        EngineConsole.Info("CLEAN EXIT TRIGGERED");
        if (_scenePopTriggered || Shell.Instance is not { } init) return;
        _scenePopTriggered = true;
        if (!TryReportRun()) QueueWayBack();
        init.GameActions.Start(false);
    }

    public void QueueWayBack()
    {
        if (Shell.Instance is not { GameActions: { } actions }) return;
        actions.Queue(new GameActionPopSceneStackAndLoadAndWait());
        if (ClientFlow is ObserverClientLevelFlow { Left: { } left }) actions.Queue(new GameActionCallback(_ => left()));
    }

    /// A battle that broke off in this process still knows what was won so far.
    private bool TryReportRun()
    {
        if (!_asyncInitDone || !IsCurrentClientScene || ClientFlow is not BattleClientLevelFlow flow || _localPlayer is not { } player
            || ServerLevelScene.Instance is not { } server || !server.Exists())
            return false;
        try
        {
            if (server.GetCachedGameResult(player.Team) is null)
            {
                server.GameMode.EndGame(CombatMaths.TeamId.Enemies, "The battle broke off", false, GameOverProperties.ReasonType.Aborted);
                server.CacheGameResults(server.GameMode.GetGameResults());
            }
            flow.OnLevelEnded(GameMode, GameMode.GameOverProperties, server.GetCachedGameResult(player.Team));
            return true;
        }
        catch (Exception error)
        {
            EngineConsole.Exception(error, "Reporting a broken battle");
            return false;
        }
    }

    private void OnPausedChanged(bool isPaused)
    {
        if (!isPaused) _lastFocusEventAt = Clock.SinceSceneLoad;
    }

    protected override void OnEnabled() => Host.PausedChanged += OnPausedChanged;
    protected override void OnDisabled() => Host.PausedChanged -= OnPausedChanged;

    protected override void OnDestroyed()
    {
        Rozaru.SmokeTest.Get()?.OnDestroyClientLevelScene();
        if (GlobalAudioHandler.Instance is { } audio)
        {
            audio.SetTransitionState(false, false, false, true, false, false);
            audio.CloseIngameBanks();
        }
        if (Shell.IsItSasfe) Shell.ClientInterface.IsInLevelScene = false;
        if (Rozaru.GameTime.Get() is { } time)
            foreach (var requester in new[] { GameTimeService.Requester.FastForward, GameTimeService.Requester.GameSpeed,
                GameTimeService.Requester.PlaybackSpeed })
                time.CancelTimeScale(requester, 0);
        _levelTutorialRunner.End();

        if (_instance == this) (_instance, Host.KeepsAwake) = (null, false);
        if (BattleView.MainCamera == _camera) BattleView.MainCamera = null;
        Registry = new GameRegistry();
        if (_netClient is { State: not ClientEndpoint.ConnectState.NotConnected }) _netClient.Disconnect();
        _netClient = null;
        if (IsCurrentClientScene && Shell.IsItSasfe) Shell.ClientInterface.CloseSettingsModal();
        Log.LevelLoader?.Log("Client: " + _syncedObjectPool.GetDebugStats());
        CrashReporter.SetCustomKey("pod_id", "");
    }
}
