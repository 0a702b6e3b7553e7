/*
 * Keeps a squad's leader, its member count and the target it was ordered to attack.
 */
namespace Game.Battle;

public abstract partial class EnemySquad
{
    public CharacterGo? SquadLeader
    {
        // A dead or inactive leader reads as null, but the field keeps it, so the answer can
        // change without a new assignment.
        get => _squadLeader.Exists() && _squadLeader.IsActiveAndNotDead() ? _squadLeader : null;
        set => _squadLeader = value;
    }

    public int NumMembers => _members.Count;
    public virtual void SetAttackOrderTarget(CharacterGo? target, int interactionId) => _attackOrderTarget = target;
}
