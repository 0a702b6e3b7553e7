namespace Game.Battle;

/// Who killed how many of whom.
public sealed partial class KillCounter(GameModeBase gameMode) : GameModeComponent(gameMode)
{
    public void OnCharacterDied(CombatMaths.TeamId attackerTeam, CombatMaths.TeamId defenderTeam) => throw new NotImplementedException();
    public int GetKillCount(CombatMaths.TeamId attackerTeam, CombatMaths.TeamId defenderTeam) => throw new NotImplementedException();
    public int GetDeathCount(CombatMaths.TeamId teamId) => throw new NotImplementedException();
}
