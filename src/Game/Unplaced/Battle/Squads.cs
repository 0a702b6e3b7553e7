/*
 * Tells the rest of the battle who leads a squad, how large it is and whom it should attack.
 * ISquad is the common view of squads; the attack order is only stored here, for other squad code
 * to act on.
 */
namespace Game.Battle;

public sealed partial class DirectorGo
{
    public bool ClientLateJoined => _spawnState.IsLateJoin;
}

public abstract partial class EnemySquad
{
    public TargetSharingComponent? TargetSharing => null;

    public CharacterGo? SquadLeader
    {
        // A leader who is gone or dead reads as null, but the field keeps the reference.
        get => _squadLeader.Exists() && _squadLeader.IsActiveAndNotDead() ? _squadLeader : null;
        set => _squadLeader = value;
    }

    public int NumMembers => _members.Count;
    public virtual void SetAttackOrderTarget(CharacterGo? target, int interactionId) => _attackOrderTarget = target;
}

public sealed partial class GeminiSquad
{
    public TargetSharingComponent? TargetSharing => null;

    public int NumMembers => _allMembers.Count;

    public int NumberAlive
    {
        // Counted anew on each read, while NumMembers includes the dead too.
        get
        {
            int alive = 0;
            foreach (var member in _allMembers)
                if (Lives(member)) alive++;
            return alive;
        }
    }

    public void SetAttackOrderTarget(CharacterGo? target, int interactionId) => _attackOrderTarget = target;
}

public partial interface ISquad
{
    TargetSharingComponent? TargetSharing { get; }
    void SetAttackOrderTarget(CharacterGo? target, int interactionId);
    int NumMembers { get; }
    int NumberAlive { get; }
}
