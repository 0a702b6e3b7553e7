/*
 * Runs the countdown titles on clients, led by the level's phase. OnGamePhaseChange sets
 * _raceModeTimer when preparation begins or turns into the battle, Tick derives the title from the
 * time left, and SetTitleState passes it to Show only when it differs from the last one. A
 * negative timer means idle, and Tick then does nothing.
 */
namespace Game.Battle;

/// Presents players who fight each other, and counts down to the start. Only clients show it.
public sealed partial class RaceIntro : GameModeComponent
{
    public enum TitleState { Unknown, ShowPlayers, GetReady, C3, C2, C1, Go, Off }

    private const float Countdown3Time = 0.6f, Countdown2Time = 0.6f, Countdown1Time = 0.7f, PlayersTime = 1.5f;      // seconds
    private const float Idle = -1;

    // Seconds before the start at which a title begins
    private const float C1At = Countdown1Time, C2At = C1At + Countdown2Time, C3At = C2At + Countdown3Time, GetReadyAt = 3.9f;

    private readonly float _preparePhaseTotalTime, _goShownTime;      // seconds
    private TitleState _state;
    private float _raceModeTimer = Idle;                              // seconds left
    private List<PlayerGo>? _players;

    public RaceIntro(GameModeBase gameMode, float preparePhaseTotalTime, float goShownTime) : base(gameMode)
    {
        (_preparePhaseTotalTime, _goShownTime) = (preparePhaseTotalTime, goShownTime);
        if (_levelGo.IsClient) Prepare();
    }

    partial void Prepare();

    public void SetPlayers(List<PlayerGo>? players) => _players = players;

    public override void OnGamePhaseChange(LevelPhase.Phase fromPhase, LevelPhase.Phase toPhase)
    {
        if (_levelGo.IsServer) return;
        // Idle comes first, so a change to any other phase also ends a countdown in progress.
        _raceModeTimer = Idle;
        // A client that enters late starts with the remainder: 2 seconds into a phase of 5 leaves
        // 3. If the time is already used up, the timer stays idle.
        if (toPhase == LevelPhase.Phase.Preparing && _preparePhaseTotalTime > _gameMode.LevelPhase.CurrentTimer)
            _raceModeTimer = _preparePhaseTotalTime - _gameMode.LevelPhase.CurrentTimer;
        if (fromPhase == LevelPhase.Phase.Preparing && toPhase == LevelPhase.Phase.Running) _raceModeTimer = _goShownTime;
    }

    public override void Tick()
    {
        if (_raceModeTimer < 0) return;
        switch (_gameMode.LevelPhase.CurrentPhase)
        {
            case LevelPhase.Phase.Running:
                _raceModeTimer -= Dt.Fixed;
                SetTitleState(TitleState.Go);
                if (_raceModeTimer <= 0) SetTitleState(TitleState.Off);
                break;
            case LevelPhase.Phase.Preparing:
                // Computed afresh from the phase's timer instead of counted down, so it cannot
                // drift from it. The limit at 0 matters, since a negative value would count as
                // idle and stop the titles.
                _raceModeTimer = MathF.Max(_preparePhaseTotalTime - _gameMode.LevelPhase.ClientTimer, 0);
                // The first match wins, so the limits must fall: 3.9, 1.9, 1.3, 0.7. With 5
                // seconds left the players are shown, or GetReady if there are none; 1.5 gives C3,
                // 1.0 gives C2 and 0.5 gives C1.
                SetTitleState(_raceModeTimer switch
                {
                    >= GetReadyAt when _players is { Count: > 0 } => TitleState.ShowPlayers,
                    >= C3At => TitleState.GetReady,
                    >= C2At => TitleState.C3,
                    >= C1At => TitleState.C2,
                    _ => TitleState.C1,
                });
                break;
        }
    }

    public void SetTitleState(TitleState newState)
    {
        // Tick asks for a title at each step; this keeps Show from starting it again.
        if (newState == _state) return;
        Log.GameMode?.LogFormat("Setting countdown to {0}", newState);
        _state = newState;
        Show(newState);
    }

    partial void Show(TitleState state);
}
