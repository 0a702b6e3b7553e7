namespace Game.Battle;

public abstract partial class EnemySquad
{
    public CharacterGo? SquadLeader
    {
        get => _squadLeader.Exists() && _squadLeader.IsActiveAndNotDead() ? _squadLeader : null;
        set => _squadLeader = value;
    }
}
