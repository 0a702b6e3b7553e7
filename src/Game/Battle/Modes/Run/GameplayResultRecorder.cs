using Proto.Level.GameResult;

namespace Game.Battle;

/// What a battle's result tells of the fights: kills by trait, damage, shots.
public sealed partial class GameplayResultRecorder(GameModeBase gameMode) : GameModeComponent(gameMode)
{
    public void OnRoomStart() => throw new NotImplementedException();
    public void OnCharacterDied(CharacterGo charGo, CombatMaths.TeamId sourceTeam) => throw new NotImplementedException();
    public void OnSlingshotFired(CombatMaths.TeamId sourceTeam) => throw new NotImplementedException();
    public float GetTotalDamageDealt(PlayerGo player) => throw new NotImplementedException();
    public float GetTotalDamageDealt(CombatMaths.TeamId playerTeam) => throw new NotImplementedException();
    public float GetTotalDamageDealtInRoom(CombatMaths.TeamId playerTeam) => throw new NotImplementedException();
    public GameplayResult GetGameplayResult(CombatMaths.TeamId playerTeam) => throw new NotImplementedException();
}
