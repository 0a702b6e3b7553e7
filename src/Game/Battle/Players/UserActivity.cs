/*
 * Measures how long the user has been idle, while UserActivityCounter gives a fixed answer. Update
 * adds the frame's time to separate clocks for touches and actions, each scaled and unscaled. A
 * touch or OnAction sets its own pair back to 0.
 */
namespace Game.Battle;

/// Tells whether anybody plays. Humans always count as inactive.
public sealed class UserActivityCounter
{
    public void CountAction() { }
    public bool WasUserActive() => false;
}

/// How long ago the user last did something. Seconds of the running battle.
public sealed partial class UserActivityTimer(PlayerGo player)
{
    private readonly PlayerGo _player = player;
    private float _scaledTimeSinceLastScreenTouch, _unscaledTimeSinceLastScreenTouch, _scaledTimeSinceLastAction, _unscaledTimeSinceLastAction;

    /// <summary>
    /// The more recent of the two counts: a touch 3 seconds ago and an action 8 seconds ago give 3.
    /// </summary>
    public float UnscaledTimeSinceLastInteraction => MathF.Min(_unscaledTimeSinceLastAction, _unscaledTimeSinceLastScreenTouch);

    public void OnAction() => _scaledTimeSinceLastAction = _unscaledTimeSinceLastAction = 0;

    public void Update()
    {
        if (_player.LevelGo is not { CurrentPauseMode: LevelGo.PauseMode.NotPaused } level
            || level.GameMode?.LevelPhase.CurrentPhase != LevelPhase.Phase.Running)
            return;
        // Set to 0 before the frame's time is added, so during a touch the clocks show one frame
        // rather than 0. The server reads no touches.
        if (_player.IsClient && IsScreenTouched) _scaledTimeSinceLastScreenTouch = _unscaledTimeSinceLastScreenTouch = 0;
        _scaledTimeSinceLastScreenTouch += Clock.Delta;
        _scaledTimeSinceLastAction += Clock.Delta;
        _unscaledTimeSinceLastScreenTouch += Clock.UnscaledDelta;
        _unscaledTimeSinceLastAction += Clock.UnscaledDelta;
    }

    private static bool IsScreenTouched
    {
        get
        {
            // A finger held still counts as a touch in every frame.
            foreach (var pointer in Host.Current.Input.Pointers)
                if (pointer.Phase != PointerPhase.Released) return true;
            return false;
        }
    }
}
