/*
 * Drives the battle frame by frame once it has loaded. Update runs Step, which serves the network,
 * advances the battle by as many ticks as are due, and then brings titles, effects, layouts,
 * tutorial and shake up to date. LateUpdate takes over the camera's position and recalculates the
 * root transform from it. InteractionsEnabled decides for several of these steps whether the
 * player may act.
 */
using Game.Battle;
using Game.Floor;
using static Game.Battle.IPlacementStateHandler;

namespace Game.Client;

/// What a running battle does in each frame.
public sealed partial class ClientLevelScene
{
    /// <summary>
    /// Kept so that Update creates the delegate once and not in each frame.
    /// </summary>
    private Action? _step;

    private CameraController? LocalCamera => _localPlayer?.CameraOperator?.CameraController;

    protected override void Update()
    {
        base.Update();
        Dice.ForCopies(_step ??= Step);
    }

    private void Step()
    {
        // UpdateNetwork stands first so that it runs during loading too; AsyncInit waits for what
        // the network brings.
        if (!UpdateNetwork() || !_asyncInitDone) return;

        if (IsRemoteServer) Rozaru.GameTime.Get()?.SetTimeScale(GameTimeService.Requester.GameSpeed, _director!.DesiredGameSpeedTimeScale, 0);
        // Taken before the ticks. UpdateLayouts asks again after them, so the two answers can
        // differ in a frame in which the battle ends.
        bool isInteractive = InteractionsEnabled();
        MatchAutoPlayButtonToState();
        if (_levelUi?.GameSpeedButton is { IsRunning: false } && _localPlayer!.CurrentGameSpeedMode == Proto.SaveGame.Types.Options.Types.GameSpeedMode.Speed2X)
            SetNewGameSpeedState(Proto.SaveGame.Types.Options.Types.GameSpeedMode.Speed1X);
        MatchGameSpeedButtonToState();

        // Beside its server it takes the same steps; a recording has none.
        _tickManager.BeginFrame(IsRemoteServer || ServerLevelScene.Instance is null);
        while (_tickManager.DoStep()) _tickManager.TickRegistry();
        _tickManager.EndFrame();
        // The double negation is true in State.Battle and also when the player has no PlacementRpg
        // at all.
        _elbowRoom.Make(Registry.AllCharacters, _localPlayer!.PlacementRpg is not { CurrentState: not State.Battle });

        if (isInteractive) CountPlayTime();
        UpdateTitles();
        _levelUi?.UpdateFadeOverlay();
        _effectPool.Update();
        _bottomLayout?.UpdateUi(_levelTutorialRunner.CurrentTutorialStep, HasUiFocus && isInteractive, IsObserver);
        if (!IsObserver) UpdateLayouts();
        _skeletalAnimations.UpdateSkeletalAnims();
        _levelTutorialRunner.UpdateTutorial(IsUiReady);
        if (IsRemoteServer) ShowConnectionQuality();
        if (_levelGo!.CurrentPauseMode != LevelGo.PauseMode.HardPause) _shock.Update();
        if (Rozaru.Modals.Get()?.IsModalOpen() == true) _shock.Clear();
        _syncedObjectPool.Update();
    }

    /// <summary>
    /// Uses unscaled time, so a real second counts as one second at double speed too.
    /// </summary>
    private void CountPlayTime()
    {
        PlayDuration += Clock.UnscaledDelta;
        if (_localPlayer!.Autoplay?.Active == true) AutomodeDuration += Clock.UnscaledDelta;
        if (_localPlayer.CurrentGameSpeedMode == Proto.SaveGame.Types.Options.Types.GameSpeedMode.Speed2X) DoubleSpeedModeDuration += Clock.UnscaledDelta;
    }

    /// What the player's fingers may do now.
    private void UpdateLayouts()
    {
        var run = _localPlayer!.PlacementRpg;
        var options = Rozaru.SaveGame.Get()?.Load().Dev;
        bool isInteractive = HasUiFocus && InteractionsEnabled(), canPickUp = options?.EnablePickUpHeroes ?? true;
        bool places = run is { CurrentState: State.Placement } && _levelUi?.BoostSelectUi?.ShouldDisableHeroPlacement() != true;
        bool casts = run is { CurrentState: State.Battle or State.BoostVisuals };
        bool picksUp = run is { CurrentState: State.Battle } && canPickUp;
        // Picking up excludes killing, and canPickUp is true without saved options, so touch kills
        // need EnablePickUpHeroes to be switched off.
        bool kills = run is { CurrentState: State.Battle } && options?.EnableTouchKillHeroes == true && !picksUp;

        _levelUi?.PlacementLayout?.UpdateUi(places && isInteractive, run?.IsSelectingBoost() == true, casts && isInteractive, picksUp && isInteractive,
            kills && isInteractive);
    }

    private void ShowConnectionQuality()
    {
        if (_levelUi?.ConnectionQualityUi is not { } sign) return;
        if (Shell.Instance?.GameActions.IsRunning == true) sign.EnableValueOverride(ConnectionQualityUi.QualityDisplayLevel.Fair);
        else sign.DisableValueOverride();
        // Seconds since the last network update: 15,000,000 ticks make 1.5. Without a director it
        // is 0.
        float age = _director is null ? 0 : (DateTime.UtcNow.Ticks - _director.TimeAtLastNetworkUpdate) / (float)TimeSpan.TicksPerSecond;
        sign.SetConnectionStats(_netClient!.GetRoundtripTime() * 1000, age);
    }

    protected override void LateUpdate()
    {
        if (LocalCamera is not { } controller) return;
        (_cameraPos, _cameraFocalPos) = (controller.CameraPos, controller.CameraFocalPos);
        CalcRootTransform(controller);
        _levelUi?.FogOfWarUi?.UpdateVfx();
    }

    /// <summary>
    /// False without a level or game mode and after the game is over. A pause blocks the player
    /// except during Intermission, while an open dialogue blocks in that phase too.
    /// </summary>
    public bool InteractionsEnabled()
    {
        if (_levelGo is not { GameMode: { } mode } level || mode.IsGameOver) return false;
        bool isPaused = level.CurrentPauseMode != LevelGo.PauseMode.NotPaused && mode.LevelPhase.CurrentPhase != LevelPhase.Phase.Intermission;
        return !isPaused && !(Shell.IsItSasfe && Shell.ClientInterface.DialogueInProgress());
    }
}
