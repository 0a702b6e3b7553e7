using Proto.GameData.GameMode;

namespace Game.Battle;

/// The clock of a battle: up or down, as the rules say.
public sealed partial class GameTimers(GameModeBase gameMode, IEnumerable<TimerRules> timerRules) : GameModeComponent(gameMode)
{
    public enum PlayState : uint { Paused, Playing }

    private readonly IEnumerable<TimerRules> _timerRules = timerRules;

    public float GameModeTimer => throw new NotImplementedException();
    public float GameModeRunningTime => throw new NotImplementedException();
    public float GameModeRealTime => throw new NotImplementedException();
    public bool CountsUp => throw new NotImplementedException();
    public bool CountsDown => !CountsUp;

    public void Tick(LevelGo.PauseMode pauseMode) => throw new NotImplementedException();
    public void Update(LevelGo.PauseMode pauseMode) => throw new NotImplementedException();
    public void SetupTimerRules() => throw new NotImplementedException();
    public bool CheckTimerReachedTarget() => throw new NotImplementedException();
    public void ApplyBonusTime(float bonus) => throw new NotImplementedException();
    public void SetGameModeTimerState(PlayState newState) => throw new NotImplementedException();
    public void PauseServerTimer(string debugReason) => throw new NotImplementedException();
    public void ResumeServerTimer(string debugReason) => throw new NotImplementedException();
    public void DebugSetTimersToTarget() => throw new NotImplementedException();
    public void ResetServerTimer(string debugReason) => throw new NotImplementedException();
}
