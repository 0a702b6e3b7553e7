/*
 * Runs the level's parts in a fixed order, Tick for simulation steps and Update for frames. Update
 * chooses the pause mode and stores it in _currentPauseMode, which the steps read: a soft pause
 * stops triggers, scaffold stacks and collisions, a hard pause the server's booking maps as well.
 * Neither does anything before SetLoadedLevel has finished.
 */
using Game.Floor;
using static Game.Floor.GameTimeService;

namespace Game.Battle;

/// What a level does in each simulation step and in each frame.
public sealed partial class LevelGo
{
    private const SimpleCollision.Mask PushedBy = SimpleCollision.Mask.CharacterWorld | SimpleCollision.Mask.CharacterBounds;

    public bool ShouldTick() => !IsDestroyed && _hasStarted && Object.IsActive;

    public void Tick()
    {
        if (!_asyncInitDone) return;
        // The mode at the start of the step decides about triggers, stacks and collisions, even if
        // the field changes during it.
        var pauseMode = _currentPauseMode;
        if (IsServer) TickServer(pauseMode);
        else _gameMode.Tick(_currentPauseMode);

        _bossCharacters.Tick(_currentPauseMode);
        _projectiles.Tick();
        if (pauseMode == PauseMode.NotPaused) _scaffoldStacks.Tick();
        _abilitySignposting.Tick(_currentPauseMode);
        if (pauseMode == PauseMode.NotPaused && TargetTimeScale > 0) _collision.ResolveCollisions(PushedBy, Dt.Fixed);
    }

    private void TickServer(PauseMode pauseMode)
    {
        if (pauseMode == PauseMode.NotPaused && !_gameMode.IsGameOver) _levelTriggers!.Tick();
        _gameMode.Tick(_currentPauseMode);
        if (_currentPauseMode != PauseMode.HardPause)
        {
            _combatPositionBookings!.Tick();
            _tempOccupancyBookings!.Tick();
            _permanentOccupancyBookings!.Tick();
            _movementTargetBookings!.Tick();
            _ambientAnimations!.Tick();
        }
        // Comes after the game mode's tick, so that a game over found there is sent in the same
        // step.
        if (_gameMode.IsGameOver && !_hasSentGameOver) DoEndGame();
    }

    protected override void Update()
    {
        if (!_asyncInitDone) return;      // softly paused until then

        SetPauseMode(ChoosePauseMode());
        _pathFinder.UpdateBookings();
        _gameMode.Update(_currentPauseMode);
        _abilitySignposting.Update(_currentPauseMode);
        _bossCharacters.Update(_currentPauseMode);
    }

    private PauseMode ChoosePauseMode()
    {
        // Time stops only where the battle's server runs in this process and the mode isn't
        // multiplayer; elsewhere an open modal doesn't cause a hard pause.
        if (LevelScene.IsEmbeddedServer && !_gameMode.IsMultiplayerMode() && Rozaru.Modals.Get()?.IsModalOpen() == true) return PauseMode.HardPause;
        return ShouldAiBePaused() ? PauseMode.SoftPause : PauseMode.NotPaused;
    }

    private void SetPauseMode(PauseMode pauseMode)
    {
        if (pauseMode == _currentPauseMode) return;
        // The time scale is requested on entering the hard pause and cancelled on a change to
        // another mode.
        if (pauseMode == PauseMode.HardPause) Rozaru.GameTime.Get()?.SetTimeScale(Requester.GamePaused, 0, 0);
        else Rozaru.GameTime.Get()?.CancelTimeScale(Requester.GamePaused, 0);
        _currentPauseMode = pauseMode;
    }

    private static float TargetTimeScale => Rozaru.GameTime.Get()?.Current ?? Clock.Scale;
}
