/*
 * Runs the battle clock and, on clients, a smooth copy of it with its warnings. SetupTimerRules
 * picks the rules and, on the server, derives start and target from them. Update then moves the
 * clock per frame, while Tick adds up simulated time in fixed steps on the server. A client
 * advances its own ReplicatedTimer between the server's updates, presents it and shows the
 * warnings it has just passed.
 */
using Game.Client;
using Proto.GameData.GameMode;
using static Proto.GameData.GameMode.TimerRules.Types;

namespace Game.Battle;

/// The clock of a battle: up or down, as the rules say. Clients show a smooth copy. Seconds.
public sealed partial class GameTimers : GameModeComponent
{
    /// <summary>
    /// Sent to clients as a number, so the order of the names is part of the stream format.
    /// </summary>
    public enum PlayState : uint { Paused, Playing }

    private const float ClientThreshold = 0.05f;

    private readonly IEnumerable<TimerRules> _timerRules;
    private TimerRules? _chosenRules;
    private float _gameModeRunningTime, _gameModeRealTime;      // simulated and real, without pauses
    private PlayState _gameModeTimerState = PlayState.Playing;
    private float _serverGameModeTimer, _serverGameModeTimeBonus, _clientPrevTimerValue;
    private ReplicatedTimer? _clientGameModeTimer;
    /// <summary>
    /// Until a target is set it is infinite, so the clock counts up and does not arrive.
    /// </summary>
    private float _startTime, _targetTime = float.PositiveInfinity;
    private bool _syncStateChangeToClient;

    public GameTimers(GameModeBase gameMode, IEnumerable<TimerRules> timerRules) : base(gameMode) => _timerRules = timerRules;

    public float GameModeTimer => _levelGo.IsServer ? _serverGameModeTimer : _clientGameModeTimer?.Value ?? _startTime;
    public float GameModeRunningTime => _gameModeRunningTime;
    public float GameModeRealTime => _gameModeRealTime;
    public bool CountsUp => _startTime <= _targetTime;

    public void SetupTimerRules()
    {
        // The first matching rules win, and if none match the earlier choice stays. Clients need
        // the choice for warnings, pauses and time scaling, but get start and target from the
        // server.
        _chosenRules = _timerRules.FirstOrDefault(TimerRulesApply) ?? _chosenRules;
        if (_levelGo.IsClient || _chosenRules is null) return;
        const string reason = "Set up timer rules";
        if (_chosenRules.TimerDirection == TimerDirection.CountDownFromStartValueToZero)
            SetServerStartAndTargetTime(_chosenRules.TimerStartValue, 0, true, reason);
        if (_chosenRules.TimerDirection == TimerDirection.CountUpFromZeroToInfinity) SetServerStartAndTargetTime(0, float.MaxValue, true, reason);
    }

    private bool TimerRulesApply(TimerRules rules)
    {
        if (_levelGo.IsServer) return rules.AppliesForLocalServer;
        var scene = _levelGo.LevelScene;
        if (!(scene.IsEmbeddedServer ? rules.AppliesForLocalServer : rules.AppliesForServerInCloud)) return false;
        // An observer needs both the flag for the kind of server, tested above, and
        // AppliesForObserver.
        return rules.AppliesForObserver || scene is not ClientLevelScene { IsObserver: true };
    }

    public void Tick(LevelGo.PauseMode pauseMode)
    {
        if (_levelGo.IsServer && pauseMode == LevelGo.PauseMode.NotPaused) _gameModeRunningTime += Dt.Fixed;
    }

    public void Update(LevelGo.PauseMode pauseMode)
    {
        bool isPaused = pauseMode != LevelGo.PauseMode.NotPaused, plays = _gameModeTimerState == PlayState.Playing;
        // Without chosen rules both patterns fail, so the clock respects pauses and runs on scaled
        // time. RespectPauseMode set to false lets it run through a pause of the level, but not
        // through PlayState.Paused.
        if (plays && (!isPaused || _chosenRules is { RespectPauseMode: false }))
            Advance(_chosenRules is { RespectTimeScaling: false } ? Clock.UnscaledDelta : Clock.Delta);
        if (_levelGo.IsServer)
        {
            if (plays && !isPaused) _gameModeRealTime += Clock.UnscaledDelta;
            return;
        }
        if (_clientGameModeTimer is null) return;
        Present();
        ShowDueWarnings(_clientGameModeTimer.Value);
        _clientPrevTimerValue = _clientGameModeTimer.Value;      // a clock that stands still warns once
    }

    private void Advance(float delta)
    {
        if (_levelGo.IsServer)
        {
            _serverGameModeTimer += CountsUp ? delta : -delta;
            return;
        }
        // Taken before the step, so that ShowDueWarnings sees the stretch just covered.
        _clientPrevTimerValue = _clientGameModeTimer?.Value ?? 0;
        _clientGameModeTimer?.Tick(delta);
    }

    private void ShowDueWarnings(float now)
    {
        if (_chosenRules is null || now == _clientPrevTimerValue) return;
        var warnings = _chosenRules.Warnings;
        for (int i = 0; i < warnings.Count; i++)
            if (TimerCrossedThreshold(_clientPrevTimerValue, now, warnings[i].DisplayTime)) ShowWarning(warnings[i]);
    }

    /// <summary>
    /// The old value is included and the new one is not, so a threshold met exactly belongs to one
    /// step. Counting down past 10, the step from 10.02 to 10 gives false and the one from 10 to
    /// 9.98 gives true.
    /// </summary>
    public bool TimerCrossedThreshold(float time0, float time1, float threshold) =>
        CountsUp ? time0 <= threshold && threshold < time1 : time1 < threshold && threshold <= time0;

    private void ShowWarning(Warning warning)
    {
        _levelGo.AssertIsClient();
        if (warning.WarningType != Warning.Types.WarningType.UiEvent)
            throw new ArgumentOutOfRangeException(nameof(warning), warning.WarningType, "No such warning can be shown");
        PresentWarning(warning);
    }

    // The showing half, on clients
    partial void Present();
    partial void PresentWarning(Warning warning);

    public override void OnGamePhaseChange(LevelPhase.Phase fromPhase, LevelPhase.Phase toPhase)
    {
        if (fromPhase != LevelPhase.Phase.Preparing || toPhase != LevelPhase.Phase.Running) return;
        if (_levelGo.IsServer) (_gameModeRealTime, _gameModeRunningTime, _serverGameModeTimer) = (0, 0, _startTime);
        else _clientGameModeTimer = new ReplicatedTimer(ClientThreshold, _startTime, _targetTime);
    }

    /// <summary>
    /// Not a test for equality, since a step can pass the target: counting down to 0, a step of
    /// 0.02 from 0.01 gives -0.01, which counts as reached.
    /// </summary>
    public bool CheckTimerReachedTarget() => CountsUp ? _serverGameModeTimer >= _targetTime : _serverGameModeTimer <= _targetTime;
}
