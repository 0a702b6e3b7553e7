/*
 * Takes the scene from loading to a battle that runs. AsyncInit is a coroutine that waits for the
 * level, opens the network, waits for the replicated objects and for their assets, and finally
 * runs Begin, which sets _asyncInitDone. IsAsyncInitComplete reports this progress to whoever
 * polls it, out of the same flags. WaitFor also returns when the connection breaks, so code behind
 * such a wait has to ask HasLostConnection before it counts on what it waited for.
 */
using System.Collections;
using Game.Battle;
using Game.Floor;
using GameSpeedMode = Proto.SaveGame.Types.Options.Types.GameSpeedMode;
using static Game.Floor.ErrorBroker;
using ConnectState = Game.Battle.ClientEndpoint.ConnectState;

namespace Game.Client;

/// From an empty stage to a battle that runs, behind the loading screen.
public sealed partial class ClientLevelScene
{
    private const int FramesForFigures = 30;      // after they were read; who is missing still then is never seen

    /// <summary>
    /// Failures are asked first, so a connection that breaks after the start had finished still
    /// turns the answer from Ready to Failed.
    /// </summary>
    public override InitCompleteResult IsAsyncInitComplete()
    {
        if (HasLostConnection)
        {
            // The flag keeps this to one log line, however often the method is polled after the
            // loss.
            if (!_reportedLostConnection) EngineConsole.Info($"ClientLevelScene: network failed ${_netClient!.State} failed during async init");
            _reportedLostConnection = true;
            return InitCompleteResult.Failed;
        }
        if (_reportedFatalError) return InitCompleteResult.Failed;
        // Three things must meet: the coroutine has run through Begin, the director is ready, and
        // a Backdrop has been set. A missing director gives null, which is not true, and so counts
        // as not ready.
        if (!_asyncInitDone || _director?.IsReady() != true || _backdrop is null) return InitCompleteResult.NotReady;
        if (!_start2FadeTimerStopped) ReportLoading("CLS:AsyncDone");
        _start2FadeTimerStopped = true;
        return InitCompleteResult.Ready;
    }

    /// <summary>
    /// While _netClient is null the state is null and matches neither value, so nothing counts as
    /// lost before there is an endpoint.
    /// </summary>
    private bool HasLostConnection => _netClient?.State is ConnectState.ConnectFailed or ConnectState.Disconnected;

    private IEnumerator AsyncInit()
    {
        ReportLoading(">CLS:AsyncInit");
        yield return null;
        _effectPool.PreloadGlobalEffects();
        // Only a loader that answers false holds this up. Without a loader the comparison is null
        // != false, which is true, and the wait ends at once.
        yield return WaitFor("level to load", static () => LevelLoader?.IsDoneLoading() != false);
        ReportLoading("CLS:MapReady");
        if (LevelLoader?.HadErrors() == true)
        {
            GiveUpStart(ClientErrorCode.LevelFailedToLoad, "map failed to load");
            TakeOwnershipOfLevelLoader().Release("CLIENT");
            yield break;
        }
        // Asked of _startArgs directly, because the GameplayConfig property would answer with
        // EmptyConfig and hide that the match came without one.
        if (_startArgs is { MatchmakingMatch: not null, GameplayConfig: null })
        {
            GiveUpStart(ClientErrorCode.IncompleteResponse, "the match has no battle to play");
            TakeOwnershipOfLevelLoader().Release("CLIENT");
            yield break;
        }

        // The pool learns its types before InitNetwork, so it is set up by the time the connection
        // can bring objects.
        _syncedObjectPool.ConfigureBattleTypes(Transform, MagicParent);
        Log.LevelLoader?.Log(_syncedObjectPool.GetDebugStats());
        InitNetwork();
        yield return WaitFor("server connection to be established", () => _netClient!.State == ConnectState.Connected);
        // The state is logged because the wait above also ends on a failed connection; the loop
        // below sorts that out.
        Log.LevelLoader?.Log($"waiting for connection: {_netClient!.State}");
        if (IsRemoteServer) RememberTransport();

        // The connection may break at any of these
        foreach (var wait in new[] { WaitForTheBattle(), WaitForItsLooks() })
        {
            // Both stages are iterators, so building the array runs none of their code;
            // WaitForItsLooks reads _director only after WaitForTheBattle has ended. The
            // connection is asked before each stage, as an earlier wait may have ended by losing
            // it, and again after, as the stage itself may have.
            if (!HasLostConnection) yield return wait;
            if (!HasLostConnection) continue;
            ReportLostStart();
            yield break;
        }
        Dice.ForCopies(Begin);
    }

    /// Ends too when the connection breaks.
    private IEnumerator WaitFor(string what, Func<bool> isDone)
    {
        const int betweenReports = 100;      // frames
        // A condition that already holds costs no frame and logs nothing. Otherwise the warning
        // comes in the first frame of waiting and then in frames 100, 200 and so on.
        for (int frames = 0; !isDone() && !HasLostConnection; frames++)
        {
            if (frames % betweenReports == 0) Log.LevelLoader?.Warning($"ClientLevelScene:AsyncInit: waiting for {what}");
            yield return null;
        }
    }

    private IEnumerator WaitForTheBattle()
    {
        ReportLoading("CLS:Connected");
        Object.Name = $"ClientLevelScene [{LocalPlayerClientId}]";
        yield return WaitFor("all replicated objects", () => IsWholeBattleThere);
        ReportLoading("CLS:HaveCoreObj");
    }

    /// <summary>
    /// Requests characters and effects first and waits afterwards, so the waits cover all that was
    /// asked for. Without a camera it stops after the requests.
    /// </summary>
    private IEnumerator WaitForItsLooks()
    {
        foreach (var (character, variant) in _director!.LevelResources?.characters
            ?? []) NewCharacterAssets.Instance?.PreloadCharacterResources(character, variant);
        // IsUiReady counts from this frame, and the tutorial in Step depends on it.
        _uiCreatedCounter = Clock.Frame;
        if (_slingshotTemplate is not null && _localPlayer!.Slingshot.SlingshotIsEnabled())
        {
            _slingshot = Copy(_slingshotTemplate);
            _slingshot.Transform.LocalPosition = _localPlayer.Slingshot.GetSlingshotWorldSpacePosition();
            _slingshot.Setup(_localPlayer);
        }
        foreach (var player in Registry.AllPlayers)
        {
            player.CameraOperator?.ResetCameraController(player);
            player.CameraOperator?.CameraController.SetCamera(_camera);
            player.CameraOperator?.CameraController.SetRoomLayout(GameMode.GetCurrentRoomLayout());
        }
        if (LocalCamera is { } camera) CalcRootTransform(camera);
        _skeletalAnimations.Preload();
        PreloadEffects();
        if (_camera is null) yield break;      // nobody looks

        // Without a NewCharacterAssets instance the test is null != true, so there is nothing to
        // wait for.
        yield return WaitFor("preload of character resources", static () => NewCharacterAssets.Instance?.CharacterResourcesAreLoading() != true);
        ReportLoading("CLS:CharResourcesReady");
        yield return WaitFor("preloading of assets", static () => PoolManager.Instance?.IsPreloadingDone() != false);
        ReportLoading("CLS:PoolReady");
        // Puts an end to the sprite wait: if it starts in frame 1000, latest is 1030 and the wait
        // gives up in frame 1031, whatever is still missing.
        int latest = Clock.Frame + FramesForFigures;
        yield return WaitFor("character sprites", () => AreAllCharactersReady() || Clock.Frame > latest);
        ReportLoading("CLS:CharsReady");
        // Runs as well when the waits above were cut short by a lost connection; AsyncInit notices
        // the loss only after this stage has returned.
        NewCharacterAssets.Instance?.ReleaseUnusedCharacterResources();
        TiledAssetBundle.ReleaseUnusedLevelSprites();
    }

    /// <summary>
    /// A character without a renderer gives null, which is not false, and so doesn't hold up the
    /// others.
    /// </summary>
    private bool AreAllCharactersReady()
    {
        foreach (var character in Registry.AllCharacters)
            if (character._charRender?.IsDataLoaded() == false) return false;
        return true;
    }

    /// <summary>
    /// The last step of AsyncInit. IsWholeBattleThere has held by now, which is why the player and
    /// the director are used here without a check.
    /// </summary>
    private void Begin()
    {
        var player = _localPlayer!;
        Log.LevelLoader?.Log("ClientLevelScene: asyncInitDone!");
        // From here on Step goes past its first line, and IsAsyncInitComplete can answer Ready.
        _asyncInitDone = true;
        GlobalAudioHandler.Instance?.EnterGame();
        _director!.OnClientLoadComplete(LocalPlayerClientId);
        GameMode.OnClientReady();
        _bottomLayout?.AssignPlayer(player);
        ShowControls();
        if (_levelIdText is not null) _levelIdText.Text = "Playing: " + NameOfDungeon(_startArgs!);
        ShowDeveloperInfo();
        DebugOutputLogger.Reset();
        (DebugOutputLogger.UniqueMatchId, DebugOutputLogger.LevelStartTime) = (MatchId, Clock.Time);

        if (player.FowIsEnabled && !IsObserver) _levelUi?.FogOfWarUi.Cover(player, ScreenToRootPoint);
        foreach (var character in Registry.AllCharacters) character.SetupHealthBar();
        Shell.Instance?.Onboarding?.OnLevelStarted("");
        MatchRecordingMode();
        ReportLoading("<CLS:AsyncInit");
    }

    private void ShowControls()
    {
        const string autoplay = "placement mode auto play toggle", observer = "placement mode observer";
        bool mayChangeSpeed = GameMode.AllowChangingGameSpeed;
        _emoteSelector?.Object.ActiveSelf = GameMode.IsMultiplayerMode() && EmoteBubble.VisibleDuration > 0;
        if (IsRemoteServer) _levelUi?.SetVisible(LevelUiMaster.Element.ConnectionQuality, true, "clientscene");
        if (IsObserver)
        {
            _bottomLayout?.SetEnabled(true);
            _levelUi?.SetVisible(LevelUiMaster.Element.AutoPlayUi, false, observer);
            if (_levelUi is { } ui && _recording is { } recording)
            {
                _recordingUi = RecordingUi.Create(ui, this, recording);
                ui.AddInGamePlayerInfo(_localPlayer!, _recordingUi.Transform);
            }
            _emoteSelector?.OnlyListen();
            if (_levelUi?.SettingsButtonGo is { } pause) pause.ActiveSelf = false;
            if (_slingshot is { } slingshot) slingshot.Object.ActiveSelf = false;
            foreach (var element in (ReadOnlySpan<LevelUiMaster.Element>)[LevelUiMaster.Element.SlingshotUi, LevelUiMaster.Element.PlacementRpgUi])
                _levelUi?.SetVisible(element, false, observer);
        }
        _levelUi?.SetVisible(LevelUiMaster.Element.AutoPlayUi, GameMode.IsAutoPlayEnabled && !IsObserver, autoplay);
        // Autoplay is switched off before PrepareAutoplay, which may switch it on for a
        // developer's bot; the other way round that choice would be lost.
        _localPlayer!.Autoplay?.TrySetNewState(false);
        if (!IsObserver) PrepareAutoplay(_localPlayer);

        // Later choices win: normal speed, then double speed in a ready smoke test, then the saved
        // mode if autoplay is sticky. Without a save the earlier choice stays, and where the mode
        // forbids changes it is always Speed1X.
        var speed = mayChangeSpeed && Rozaru.SmokeTest.IsReady() ? GameSpeedMode.Speed2X : GameSpeedMode.Speed1X;
        if (mayChangeSpeed && HasStickyAutoPlay) speed = Rozaru.SaveGame.Get()?.Load().Options.GameSpeedMode ?? speed;
        if (_levelUi?.GameSpeedButton is { } button) button.Object.ActiveSelf = mayChangeSpeed && !IsObserver;
        SetNewGameSpeedState(speed);
    }

    /// A developer may have chosen a bot that plays from the beginning.
    private static void PrepareAutoplay(PlayerGo player)
    {
        // Without developer tools this is null, and the player gets the AutoplayTemplate bot,
        // which is set up but not started.
        var chosen = DebugGlobals.HasTools ? Rozaru.Player.Get()?.GameProgress?.DevProgress?.DevBotTemplate1 : null;
        player.BotTemplate = chosen ?? new() { TemplateId = BotPersonalities.AutoplayTemplate };
        player.SetUpBotObjects();
        if (chosen is not null) player.Autoplay?.TrySetNewState(true);
    }

    private void ShowDeveloperInfo()
    {
        const int strong = 3, superior = 6;      // levels of power
        if (GameplayConfig.Dev is not { DevMode: true } || _devInfoText is null || Rozaru.SaveGame.Get()?.Load().Dev.LevelBrowser is not { } options) return;
        // Zero stands for no override. With both set, the label gains two parts parted by a space,
        // the first ending in +3 and the second in +6.
        if (options.StrongElementOverride != 0) _devInfoText.Text += $"{options.StrongElementOverride}+{strong} ";
        if (options.SuperiorElementOverride != 0) _devInfoText.Text += $"{options.SuperiorElementOverride}+{superior}";
    }
}
