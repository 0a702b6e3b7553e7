/*
 * Follows a staged fight on the client. ClientStageSetup fills the UI and finds the actors, Update
 * refreshes it each frame, and OnClientEndStage brings back what the setup hid. The bar depends on
 * _currentServerState: in the intro it follows the timer that FollowIntro feeds, in gameplay the
 * health from FollowHealth, otherwise it is 0. A setup whose main actor isn't there yet waits in
 * _missingClientSetup.
 */
using Game.Client;
using Game.Floor;
using static Game.Client.LevelUiMaster;

namespace Game.Battle;

/// What a player sees of a staged fight: its stages, the boss's health, and what the boss is about to do to whom.
public sealed partial class StagedFightDirector
{
    /// <summary>
    /// Goes with both the hiding and the showing of UI elements, so the two must use the same name.
    /// </summary>
    private const string Requester = "StagedFight";
    private const float ProgressSpeed = 20, FlashTime = 0.5f, IntroTime = 1;       // seconds

    private LevelUiMaster? LevelUi => _levelGo.ClientLevelScene?.LevelUi;

    private void OnClientStartFight()
    {
        _levelGo.AssertIsClient();
        _clientProgress = new LerpedRange(0, 1);
        _clientProgress.SetTargetValue(1);
        // Snapped, so that the fight begins with a full bar and not with one on its way there.
        _clientProgress.SnapToTarget();
        _clientProgressBarAnimTimer = new ReplicatedTimer(0.05f, 0, float.PositiveInfinity);
    }

    /// Again in every frame until the main actor is there.
    private void ClientStageSetup(ClientSetup setup)
    {
        (_title, _currentStage) = (setup.Title, FindStage(setup.StageName));
        _ui = LevelUi?.EnableStagedFightUi();
        _ui?.SetProgressValue(1, 1);
        _ui?.SetNextAttackCharge(0, 1);
        // A lone stage is 1 of 1, wherever it stands in Stages. Otherwise index 2 shows as 3, and
        // a name that isn't found gives -1, which is raised to 0 and shows as 1.
        int index = _stageSequence.Count == 1 ? 0 : Array.FindIndex(Stages, stage => stage.Tag == setup.StageName);
        _ui?.SetStageText(Math.Max(index, 0) + 1, _stageSequence.Count);
        LevelUi?.SetVisible(Element.EncounterDots, false, Requester);
        LevelUi?.SetVisible(Element.RoomHealthBar, false, Requester);

        _mainActor = _levelGo.FindSyncedObjectWithId<CharacterGo>(setup.MainActorSid);
        // An invalid id means that no main actor is expected, and the setup goes on. A valid one
        // that isn't found is tried again from Update, so what stands above must bear being
        // repeated.
        if (_mainActor is null && setup.MainActorSid != SyncedObjectId.Invalid)
        {
            _missingClientSetup ??= setup;
            return;
        }
        _missingClientSetup = null;
        _mainActor?.ShowHealthAndLevelBar(false);
        if (_mainActor is not null && NewCharacterAssets.Instance?.GetCharacterAsset(_mainActor.TypeId, true) is { } asset) _ui?.SetName(asset.LocalizedName);
        var actors = new List<ControlledCharacter>();
        // Only the main actor is waited for: others that aren't found are left out. One without a
        // matching definition is kept, but has no effects to play.
        foreach (var id in setup.ControlledCharacters)
            if (_levelGo.FindSyncedObjectWithId<CharacterGo>(id) is { } character)
                actors.Add(new ControlledCharacter(character, _currentStage?.Characters?.FirstOrDefault(def => def.TiledName == character.InstanceName)));
        ChangeControlledCharacters(actors);
        foreach (var actor in actors)
            if (actor.Def?.Effects is { } effects) actor.Character.Renderer?.PlayEffects(effects);
    }

    private void OnClientEndStage()
    {
        foreach (var actor in _controlled ?? [])
            if (actor.Def?.Effects is { } effects) actor.Character.Renderer?.StopEffects(effects);
        if (_mainActor.Exists()) _mainActor.ShowHealthAndLevelBar(true);
        // Lets the next intro start a new timer and the next health value snap instead of slide.
        _currentServerState = State.None;
        LevelUi?.DisableStagedFightUi();
        LevelUi?.SetVisible(Element.EncounterDots, true, Requester);
        LevelUi?.SetVisible(Element.RoomHealthBar, true, Requester);
    }

    private void FollowIntro(float serverTime)
    {
        // True only at the first call of an intro, so the state must change to Intro after this
        // call and not before it. Later calls just pass the server's time on.
        if (_currentServerState != State.Intro)
        {
            _clientProgressBarAnimTimer = new ReplicatedTimer(0.05f, 0, IntroTime);
            _clientProgressBarAnimTimer.SkipTo(serverTime);
        }
        _clientProgressBarAnimTimer?.SetRabbitValue(serverTime);
    }

    private void FollowHealth(float health)
    {
        // Compared before the new target is set, or the loss couldn't be seen: 0.8 to 0.6 flashes,
        // 0.6 to 0.8 doesn't.
        if (health < _clientProgress.Target) _ui?.FlashProgressBar(FlashTime);
        _clientProgress.SetTargetValue(health);
        // Before gameplay the bar jumps to the value; during it, Update slides it there.
        if (_currentServerState != State.Gameplay) _clientProgress.SnapToTarget();
    }

    public void Update()
    {
        if (!_levelGo.Exists() || _levelGo.IsServer) return;
        float progress = 0;
        if (_currentServerState == State.Intro)
        {
            _clientProgressBarAnimTimer?.Update();
            // The bar fills with the timer, but not beyond the boss's health: with the timer at
            // 0.9 and health at 0.7 it shows 0.7.
            progress = MathF.Min(_clientProgressBarAnimTimer?.Progress ?? 0, _mainActor?.HealthNormalised ?? 1);
        }
        else if (_currentServerState == State.Gameplay)
        {
            _clientProgress.Update(ProgressSpeed);
            progress = _clientProgress.Value;
        }
        // Stands before the check of _ui, because the setup is what fetches it.
        if (_missingClientSetup is { } missing) ClientStageSetup(missing);
        if (_ui is null) return;

        if (_mainActor.Exists() && _mainActor.StagedFight is { } actor)
        {
            _ui.SetNextAttack(actor.GetQueuedActionDisplayName() ?? LocalizationEntries.EMPTY);
            _ui.SetNextAttackCharge(actor.GetChargeProgress());
            // An aim is consumed once, so the indicator is rebuilt only for a new one and
            // otherwise stays.
            if (actor.ConsumeAimResultForDisplay(out var aim)) ShowNextTarget(aim);
        }
        else
        {
            _ui.SetNextAttack(LocalizationEntries.EMPTY);
            _ui.SetNextAttackCharge(0);
            EndTargetIndicator();
        }
        _ui.SetProgressValue(progress);
    }

    private void ShowNextTarget(AimResult aim)
    {
        // Comes before the check of the new aim, so that an invalid one also clears the old
        // indicator.
        EndTargetIndicator();
        _nextTarget = aim;
        if (!aim.IsValid()) return;
        _nextTargetIndicator = _levelGo.ClientLevelScene?.Effects?.BorrowEffect(GlobalEffectId.UiBossTargetIndicator);
        if (_nextTargetIndicator is null) return;
        // On a character it hangs from their transform and plays at its origin, so it goes where
        // they go. Otherwise it stays at the aimed position.
        if (aim.Mode == AimResult.ModeType.Character) _nextTargetIndicator.Transform.SetParent(aim.Character!.Transform, keepWorld: false);
        _nextTargetIndicator.Play(aim.Mode == AimResult.ModeType.Character ? Vector3.Zero : aim.Position3D);
    }

    private void EndTargetIndicator()
    {
        if (_nextTargetIndicator.Exists()) _nextTargetIndicator.RunToEnd();
        _nextTargetIndicator = null;
    }
}
