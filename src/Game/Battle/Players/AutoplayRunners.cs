/*
 * Lets autoplay press a button after the player has had time to see the screen. AutoplayComponent
 * calls Run once and then Update regularly. Both runners count down while their screen is open,
 * press through the component, and reset themselves for the next screen. They don't override
 * IsDone, so they stay in the component's list.
 */
using Proto;
using static Game.Battle.IPlacementStateHandler;

namespace Game.Battle;

/// One thing that autoplay waits for, and then does.
public abstract class AutoplayRunnerBase(PlayerGo player)
{
    protected readonly PlayerGo _player = player;

    public virtual bool IsDone => false;
    public virtual void Run() { }
    public virtual void Update() { }

    protected AutoplayComponent Autoplay => _player.Autoplay!;
    protected GameModePlacementRpg? RunInPlacement => _player.PlacementRpg is { CurrentState: State.Placement } run ? run : null;
}

/// Picks boosts at random, once each selection has been seen for a while.
public sealed class TimedBoostSelectionContinue(PlayerGo player, float continueTime) : AutoplayRunnerBase(player)
{
    private readonly float _continueTime = continueTime;        // seconds, at any game speed
    private float _continueTimer;
    private BoostSelectionKey? _currentBoostSelectionKey;

    public override void Run() => Reset();
    public void Reset() => (_continueTimer, _currentBoostSelectionKey) = (_continueTime, null);

    public override void Update()
    {
        // No run in its placement state gives null, which counts as not selecting. Any
        // interruption makes the wait start over.
        if (!Autoplay.Active || RunInPlacement?.IsSelectingBoost() != true)
        {
            Reset();
            return;
        }
        var shown = _player.ClientLevelScene?.LevelUi?.BoostSelectUi?.SelectionKey;
        // Another selection restarts the wait, even if the screen didn't close in between.
        if (!Equals(shown, _currentBoostSelectionKey)) (_currentBoostSelectionKey, _continueTimer) = (shown, _continueTime);
        if (_continueTimer > 0)
        {
            // The press comes in the Update after the one that reaches 0. With 1 second and steps
            // of 0.4 the timer goes 0.6, 0.2, 0, and the fourth Update presses.
            _continueTimer = MathF.Max(0, _continueTimer - Clock.UnscaledDelta);
            return;
        }
        Autoplay.PressBoosts();
        // If a selection is still open after the press, it gets a full wait before the next one.
        Reset();
    }
}

/// Starts the battle of a room, once the room has been seen for a while.
public sealed class TimedPlacementContinue(PlayerGo player, float continueTime) : AutoplayRunnerBase(player)
{
    private readonly float _continueTime = continueTime;        // seconds, at any game speed
    private float _continueTimer;
    private bool _currentlyShowingStartButton;

    public override void Run() => Reset();
    public void Reset() => (_continueTimer, _currentlyShowingStartButton) = (_continueTime, false);

    public override void Update()
    {
        if (!Autoplay.Active || RunInPlacement is not { } run || run.IsSelectingBoost() || _player.Slingshot.SlingshotIsUsedForRoomStart())
        {
            Reset();
            return;
        }
        // The flag marks the first Update in which the battle could be started, so the wait is
        // counted from there.
        if (!_currentlyShowingStartButton) (_currentlyShowingStartButton, _continueTimer) = (true, _continueTime);
        if (_continueTimer > 0)
        {
            _continueTimer = MathF.Max(0, _continueTimer - Clock.UnscaledDelta);
            return;
        }
        Autoplay.PressStart();
        // If the room is still in placement afterwards, start is pressed again after another full
        // wait.
        Reset();
    }
}

