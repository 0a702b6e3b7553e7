/*
 * Runs the state machine of a battle. On the server, Update adds up real time and ends Preparing
 * and Completed when their time is over, while other changes come in through RequestPhase. Both
 * end in SetPhase, which stores the phase, tells the game mode and then the level, and last
 * restarts the timer. On a client, Update only advances the displayed timer, and the phase comes
 * from the server's messages.
 */
namespace Game.Battle;

/// How far a level has come. The server decides; clients follow once they are ready.
public sealed partial class LevelPhase
{
    public enum Phase { Starting, Preparing, Running, Intermission, GameOver, Completed, Done }

    private const float TimerThreshold = 0.05f;      // seconds

    private Phase _currentPhase, _clientsShadowedServerPhase;
    private bool _hasReceivedReady;
    private float _serverTimer, _currentTimeout;      // seconds; a time-out of 0 never comes
    private ReplicatedTimer? _clientTimer;
    private readonly LevelGo _levelGo;
    /// <summary>
    /// In seconds, and in force until a setter replaces them.
    /// </summary>
    private float _serverPreparePhaseTime = 1, _serverCompletedPhaseTime = 2;

    public LevelPhase(LevelGo level)
    {
        _levelGo = level;
        if (level.IsClient) StartClientTimer(0);
    }

    public Phase CurrentPhase => _currentPhase;
    public float CurrentTimer => _serverTimer;
    public float TotalCompletedPhaseTime => _serverCompletedPhaseTime;

    public float ClientTimer
    {
        get
        {
            _levelGo.AssertIsClient();
            return _clientTimer!.Value;
        }
    }

    public bool IsCurrentPhaseSoftPause() => IsSoftPausePhase(_currentPhase);
    public static bool IsSoftPausePhase(Phase phase) => phase != Phase.Running;

    /// Changes the running phase's end too, but not the time that it has had.
    public void SetPreparePhaseTime(float time)
    {
        // With 3 seconds gone, a new time of 5 leaves 2 more, and a new time of 2 ends the phase
        // at the next Update.
        _serverPreparePhaseTime = time;
        if (_currentPhase == Phase.Preparing) _currentTimeout = time;
    }

    public void SetCompletedPhaseTime(float time) => _serverCompletedPhaseTime = time;

    public void RequestPhase(Phase newPhase)
    {
        _levelGo.AssertIsServer();
        // Asking for the current phase does nothing, so the hooks do not run again and the timer
        // is not set back.
        if (newPhase != _currentPhase) SetPhase(newPhase);
    }

    public void SetPhase(Phase newPhase)
    {
        var from = _currentPhase;
        string who = _levelGo.IsServer ? "[Server]" : _levelGo.LevelScene.RootTransform.Object.Name;
        Log.LevelPhase?.Log($"{who} Changing level phase from {from} to {newPhase}");
        // The check only logs; the change goes ahead either way.
        if (_levelGo.IsServer && !CanFollow(from, newPhase)) Log.LevelPhase?.Error($"{who} Invalid state transition! From {from} to {newPhase}");

        // Stored before the hooks run, so that they see the new phase and may themselves move on
        // to another.
        _currentPhase = newPhase;
        _levelGo.GameMode.OnGamePhaseChange(from, newPhase);
        _levelGo.OnGamePhaseChange(from, newPhase);
        // The inner call has set the timer and time-out of its own phase by now. If a hook of
        // Intermission went on to Preparing, carrying on here would replace its time-out of 1 with
        // 0 and end it at the next Update.
        if (_currentPhase != newPhase) return;      // a hook went on already

        _serverTimer = 0;
        if (_levelGo.IsClient) StartClientTimer(0);
        _currentTimeout = Known(newPhase) switch
        {
            Phase.Preparing => _serverPreparePhaseTime,
            Phase.Completed => _serverCompletedPhaseTime,
            _ => 0,
        };
    }

    private static bool CanFollow(Phase from, Phase to) => from switch
    {
        Phase.Starting => true,
        Phase.Preparing => to == Phase.Running,
        Phase.Running => to is Phase.Intermission or Phase.GameOver or Phase.Completed,
        Phase.Intermission => to is Phase.Preparing or Phase.Running or Phase.GameOver or Phase.Completed,
        Phase.GameOver => to is Phase.Running or Phase.Completed,
        Phase.Completed => to == Phase.Done,
        _ => false,
    };

    /// <summary>
    /// Relies on the order of the enum: a new phase must be declared between Starting and Done, or
    /// it is rejected here.
    /// </summary>
    private static Phase Known(Phase phase) =>
        phase is >= Phase.Starting and <= Phase.Done ? phase : throw new ArgumentOutOfRangeException("newPhase", phase, "A level has no such phase.");

    /// In real time, whatever the speed of the game.
    public void Update()
    {
        if (_levelGo.IsClient)
        {
            _clientTimer!.Tick(Clock.UnscaledDelta);
            return;
        }
        _serverTimer += Clock.UnscaledDelta;
        // Phases without a time-out have 0 and get past this test at each Update, but the branches
        // below act on Preparing and Completed alone.
        if (_serverTimer < _currentTimeout) return;
        if (_currentPhase == Phase.Preparing) SetPhase(Phase.Running);
        else if (_currentPhase == Phase.Completed) SetPhase(Phase.Done);
    }

    public void Tick() { }

    /// <summary>
    /// Each restart makes a new timer, so nobody should hold on to the old one.
    /// </summary>
    private void StartClientTimer(float at) => _clientTimer = new ReplicatedTimer(TimerThreshold, at, float.PositiveInfinity);
}
