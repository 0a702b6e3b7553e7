namespace Game.Battle;

/// Ghosts haunt one target together. With the last of them its curse is gone.
public sealed class GhostSquad : EnemySquad
{
    public override ISquad.SquadType Type => ISquad.SquadType.GhostSquad;

    public override void ClearAttackOrderTarget()
    {
        _attackOrderTarget?.RemoveCurse(this);
        (_squadLeader, _attackOrderTarget) = (null, null);
    }
}
