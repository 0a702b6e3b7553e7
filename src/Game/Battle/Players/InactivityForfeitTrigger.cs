/*
 * Watches how long the player has been idle, shows the configured warnings one after another, and
 * then asks the server to forfeit. Update does the work on the client while the level runs
 * unpaused. With warnings at 20 and 40 seconds and the forfeit at 60, it warns twice, sends the
 * first request at 60, and repeats it about every 5 seconds while the player stays idle. Any
 * interaction starts the sequence over.
 */
using static Proto.DynamicMetaGameSetup.Types;

namespace Game.Battle;

/// Warns a player who does nothing, and gives the match up in the end. The server has the last word.
public sealed partial class InactivityForfeitTrigger(PlayerGo player) : PlayerComponentBase(player)
{
    private const float MinTimeSinceLastWarningBeforeForfeit = 3, ForfeitAttemptPeriod = 5, WarningMessageDuration = 3;       // seconds

    private readonly InactivityForfeiting? _calibration = player.LevelScene.GameConfiguration?.DynamicMetaGameSetup?.InactivityForfeiting;
    private int _lastWarningIdxShown = -1, _forfeitAttemptCounter;
    private float _lastTimerValue, _timeSinceLastWarning, _forfeitAttemptTimer;        // seconds

    public int NextWarningIdxToShow => _lastWarningIdxShown + 1;
    /// <summary>
    /// An empty list of warnings counts as shown, since -1 &gt;= -1. The forfeit then comes without
    /// a warning.
    /// </summary>
    public bool AllWarningsHaveBeenShown() => _calibration is null || _lastWarningIdxShown >= _calibration.InactivityWarningTimes.Count - 1;

    /// <summary>
    /// Without an activity timer the player counts as not idle.
    /// </summary>
    private float IdleTime => _player.UserActivityTimer?.UnscaledTimeSinceLastInteraction ?? 0;

    public void Update()
    {
        if (_calibration is not { MasterSwitch: true } || _player.LevelGo is not { CurrentPauseMode: LevelGo.PauseMode.NotPaused } level) return;
        if (level.GameMode.LevelPhase.CurrentPhase != LevelPhase.Phase.Running) return;

        float idle = IdleTime;
        // Idle time just grows until the player does something, so a smaller value than last time
        // means an interaction.
        if (idle < _lastTimerValue)
        {
            OnTimerReset();
            return;
        }
        _lastTimerValue = idle;
        if (!AllWarningsHaveBeenShown())
        {
            // At most one warning is shown per Update. If idle time jumps past two of them, the
            // second follows in the next Update.
            if (idle >= _calibration.InactivityWarningTimes[NextWarningIdxToShow]) ShowWarning();
        }
        else if (idle >= _calibration.InactivityForfeitTime && _timeSinceLastWarning >= MinTimeSinceLastWarningBeforeForfeit)
        {
            if (_forfeitAttemptTimer > 0) _forfeitAttemptTimer -= Clock.UnscaledDelta;
            else
            {
                AttemptForfeit();
                _forfeitAttemptTimer = ForfeitAttemptPeriod;
            }
        }
        _timeSinceLastWarning += Clock.UnscaledDelta;
    }

    /// <summary>
    /// -1 stands for no warning shown, which makes NextWarningIdxToShow 0.
    /// </summary>
    public void OnTimerReset() => (_lastWarningIdxShown, _lastTimerValue, _timeSinceLastWarning, _forfeitAttemptTimer) = (-1, 0, 0, 0);

    public void ShowWarning()
    {
        _player.AssertIsClient();
        Log.Player?.WarningFormat("Showing warning for inactivity ({0}s) for player {1}, team {2}", IdleTime, _player.SyncedObjectId, _player.Team);
        _player.ClientLevelScene?.UiEvents?.Display(UiEvent.Default(_player.Team, "gm:inactivity_forfeit_warning", WarningMessageDuration));
        _timeSinceLastWarning = 0;
        // This moves on to the next warning time, and must happen once per warning, or the same
        // one would show again.
        _lastWarningIdxShown++;
    }

    public void AttemptForfeit()
    {
        Log.Player?.WarningFormat("Attempting to forfeit due to inactivity ({0}s) for player {1}, team {2}", IdleTime, _player.SyncedObjectId, _player.Team);
        _player.SendInactivityForfeitCmd();
        _forfeitAttemptCounter++;
    }
}
