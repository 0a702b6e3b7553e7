/*
 * Drives the player at two paces. Tick advances bot, mana, spells, pickups and slingshot in fixed
 * steps while the level isn't paused; Update runs each frame, also during a pause. Both wait until
 * the level is known. The placement phases are watched even when paused: the server reacts to a
 * change of state, the local client reports once that its assets are loaded. The partial methods
 * at the end vanish with their calls where no body is given.
 */
namespace Game.Battle;

/// What a player does in every step and frame.
public sealed partial class PlayerGo
{
    private const float DragFollowSpeed = 5;        // share of the way left, a second

    public bool ShouldTick() => _hasStarted && this.Exists() && Object.IsActive;

    public void Tick()
    {
        if (_levelGo is not { } level) return;
        if (level.CurrentPauseMode == LevelGo.PauseMode.NotPaused)
        {
            TickBot();
            // With a regeneration of 0 this only enforces the cap: a charge set to 12 drops to 10
            // in the next unpaused step.
            if (IsServer) _manaCharge = Math.Min(_manaCharge + ManaRegeneration * Dt.Fixed, MANA_CHARGE_MAX);
            PlayerSpells.Tick();
            Pickups.Tick();
            Slingshot.Tick();
        }
        if (PlacementRpg is { } run) MonitorPlacementRpgPhases(run);
    }

    private void MonitorPlacementRpgPhases(GameModePlacementRpg run)
    {
        var state = run.CurrentState;
        if (IsServer)
        {
            // Without this check the phase start would be triggered again in every step.
            if (state == _prevState) return;
            _prevState = state;
            if (state == IPlacementStateHandler.State.Placement) TriggerInteractivePhaseStart(state);
            return;
        }
        // Only the local player reports, only in the loading state and only once.
        if (_hasReportedAssetLoadingComplete || !IsLocalPlayer || state != IPlacementStateHandler.State.LoadingHeroAssets) return;
        if (ClientLevelScene is not { ActiveResourceLoader: { IsDone: true } loader } scene) return;
        // A failed load is logged and then reported as complete like any other.
        if (loader.Exception is { } exception) Log.GameMode?.ErrorFormat("Caught exception while loading dynamic game resources: '{0}'", exception);
        ReportAssetLoadingComplete(state);
        scene.ResetLevelResourceLoader();
        _hasReportedAssetLoadingComplete = true;
    }

    protected override void Update()
    {
        if (_levelGo is null) return;
        if (IsClient) UpdateMirroredDrags();
        PlayerSpells.Update();
        Slingshot.Update();
        Autoplay?.Update();
        UpdateRunningSpellVisuals();
        if (IsServer) TotalDamageDealt = _levelGo.GameMode?.GameplayResultRecorder?.GetTotalDamageDealt(this) ?? 0;
        _botActionRunner?.Update();
        _botEmoter?.Update();
        _userActivityTimer?.Update();
        _inactivityForfeit?.Update();
    }

    private void UpdateMirroredDrags()
    {
        // Unscaled time, so the game speed doesn't change how fast these run down. They may fall
        // below zero.
        _syncDragSpellSendCmdTimeout -= Clock.UnscaledDelta;
        _syncDragAbilitySendCmdTimeout -= Clock.UnscaledDelta;
        if (IsLocalPlayer || _syncDraggingSpellId == 0 && _syncDraggingHeroSpecialId == 0) return;
        // At 0.02 seconds a frame it covers a tenth of the remaining way. The limit of 1 keeps
        // frames longer than 0.2 seconds from overshooting.
        _syncDraggingSpellRenderPos += (_syncDraggingSpellTargetPos - _syncDraggingSpellRenderPos) * Math.Min(1, Clock.Delta * DragFollowSpeed);
        // Shown only while this copy of the player has the dragged spell in hand.
        if (_syncDraggingSpellId != 0 && GetAssignedSpellWithId(_syncDraggingSpellId) is { } spell) ShowMirroredSpellDrag(spell);
    }

    // The showing half, on clients
    partial void UpdateRunningSpellVisuals();
    partial void ShowTutorialStep(TutorialStep? step);
    partial void ShowTutorialMsgBox(uint index, Game.Battle.MsgBox msgBox);
    partial void HideTutorialMsgBox(uint index);
    partial void BeginMirroredSpellDrag(NewSpellAsset spell);
    partial void ShowMirroredSpellDrag(NewSpellAsset spell);
    partial void EndMirroredSpellDrag();
    partial void EndMirroredAbilityDrag();
}
