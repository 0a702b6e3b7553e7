using Game.Battle.MiniCuts;

namespace Game.Battle;

/// Plays the scripted moments between rooms and at a battle's end.
public sealed partial class GameMiniCuts(GameModeBase gameMode) : GameModeComponent(gameMode)
{
    public void PlayMiniCut(string id, CombatMaths.TeamId teamMask) => throw new NotImplementedException();
    public void StopMiniCut(string id, CombatMaths.TeamId teamMask, bool spoolRemaining) => throw new NotImplementedException();
    public bool IsRunning(CombatMaths.TeamId teamMask) => throw new NotImplementedException();
    public static MiniCutDef? FindMiniCut(string id) => throw new NotImplementedException();
    public void PreloadMiniCuts() => throw new NotImplementedException();
}

/// Actions that start one after another.
public sealed partial class LevelSequence(GameModeBase gameMode) : GameModeComponent(gameMode);
