/*
 * Keeps the members, the leader and the common target of a group of enemies, and times their
 * special abilities. RemoveFromSquad also clears out the dead, and drops the target when nobody is
 * left alive. A subclass that sets _useSpecialAbilityCooldown gets the timing: Tick moves the
 * clock, TriggerSpecialAbilityCooldown starts a wait and IsSpecialAbilityCooldownReady tests it.
 * Without that flag an ability is ready at any time.
 */
namespace Game.Battle;

/// Enemies of one trait and one combat group. They join on the server only, and clients don't know of them.
public abstract partial class EnemySquad : ISquad
{
    private const float TargetCooldown = 1, SquadCooldown = 0.5f;       // seconds

    protected CharacterGo? _squadLeader, _attackOrderTarget;
    protected bool _useSpecialAbilityCooldown;
    private readonly List<CharacterGo> _members = [];
    /// <summary>
    /// Seconds left, counted down in Tick, whereas the waits for single targets are kept as end
    /// times. Starting below zero means ready at once.
    /// </summary>
    private float _coordinatedSpecialAbilityCooldown = -1;
    private readonly Dictionary<SyncedObjectId, double> _targetSpecificSpecialAbilityCooldown = [];     // when it ends by the squad's clock
    /// <summary>
    /// Seconds of ticks so far. It stands still unless the squad uses cooldowns.
    /// </summary>
    private double _clock;

    public abstract ISquad.SquadType Type { get; }
    public bool ShouldRemove => false;
    public IReadOnlyList<CharacterGo> Members => _members;

    public int NumberAlive
    {
        get
        {
            int alive = 0;
            foreach (var member in _members)
                if (member.IsActiveAndNotDead()) alive++;
            return alive;
        }
    }

    /// Of the dead, too.
    public Vector2 SquadCenterPosition
    {
        get
        {
            var sum = Vector2.Zero;
            foreach (var member in _members) sum += member.Position;
            // An empty squad gives zero, which avoids dividing by no members. Members at (0, 0)
            // and (4, 0) give (2, 0).
            return _members.Count == 0 ? sum : sum / _members.Count;
        }
    }

    public void AddToSquad(CharacterGo member)
    {
        // Keeps each member in the list once, so that a single Remove is enough and nobody counts
        // twice.
        if (!_members.Contains(member)) _members.Add(member);
    }

    public void RemoveFromSquad(CharacterGo member)
    {
        if (_members.Remove(member))
        {
            // The dead stay in the list until a member leaves. Walking backwards keeps the indices
            // still to come valid after a removal.
            for (int i = _members.Count - 1; i >= 0; i--)
                if (_members[i].IsDead()) Trim(i);
            // Counts the living, because the list may still hold inactive members. The call is
            // virtual, and a ghost squad lifts its curse there.
            if (NumberAlive == 0) ClearAttackOrderTarget();
        }
        // Stands outside the block, so a leader who isn't in the list is forgotten too.
        if (member == _squadLeader) _squadLeader = null;
    }

    private void Trim(int index)
    {
        if (_members[index] == _squadLeader) _squadLeader = null;
        _members.RemoveAt(index);
    }

    public CharacterGo? GetAttackOrderTarget(CharacterGo member) => _attackOrderTarget;
    public virtual void ClearAttackOrderTarget() => _attackOrderTarget = null;
    public virtual void OnMemberSetsCurrentTarget(CharacterGo? target, CharacterGo member) { }

    public void Tick()
    {
        // Both waits stand still for squads that don't use them, so the ticks cost next to
        // nothing.
        if (!_useSpecialAbilityCooldown) return;
        _clock += Dt.Fixed;
        if (_coordinatedSpecialAbilityCooldown > 0) _coordinatedSpecialAbilityCooldown -= Dt.Fixed;
    }

    public void TriggerSpecialAbilityCooldown(CharacterGo? target)
    {
        if (!_useSpecialAbilityCooldown) return;
        // Bars this target alone. Triggered at clock 10 it ends at 11, and the ability is ready
        // again once the clock has passed 11.
        if (target is not null) _targetSpecificSpecialAbilityCooldown[target.SyncedObjectId] = _clock + TargetCooldown;
        else _coordinatedSpecialAbilityCooldown = SquadCooldown;
    }

    public bool IsSpecialAbilityCooldownReady(CharacterGo? target)
    {
        if (!_useSpecialAbilityCooldown) return true;
        // A target with a wait of its own is judged by that alone. One without falls through to
        // the wait of the whole squad.
        if (target is not null && _targetSpecificSpecialAbilityCooldown.TryGetValue(target.SyncedObjectId, out double end)) return _clock > end;
        return _coordinatedSpecialAbilityCooldown <= 0;
    }

    public bool CalcPositionRelativeToSquad(CharacterGo character, float maxDist, out Vector2 position)
    {
        // These squads keep no formation, so the answer is where the character already stands,
        // whatever maxDist is.
        position = character.Position;
        return true;
    }

    public void OnPutCharacterDown(CharacterGo member) { }
    public void CollectAnalyticsOnRoomEnd() { }
    public virtual void OnRoomChanged() { }

    public virtual void PackSpawn(TypedBinaryWriter writer) { }
    public virtual void UnpackSpawn(TypedBinaryReader reader) { }
    public virtual void PackUpdate(TypedBinaryWriter writer) { }
    public virtual void UnpackUpdate(TypedBinaryReader reader) { }
}
