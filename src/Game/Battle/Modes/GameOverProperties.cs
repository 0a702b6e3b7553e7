namespace Game.Battle;

/// How a battle ended.
public sealed class GameOverProperties(CombatMaths.TeamId winningTeam, bool canContinue, GameOverProperties.ReasonType reason)
{
    public enum ReasonType : uint { Completed, Aborted, Forfeited, Unknown }

    /// Never none: on the wire that says that the battle goes on.
    public CombatMaths.TeamId WinningTeam { get; } = winningTeam;
    public bool CanContinue { get; } = canContinue;
    public ReasonType Reason { get; } = reason;
}
