/*
 * Binds a parent and its children into one squad that can share a target and a charge, as its
 * definition says. On the server Setup comes first, then AddChild for each half, and Tick fills
 * the shared charger and runs down the target priority. A member proposes a target through
 * OnMemberSetsCurrentTarget, and the others get it from GetAttackOrderTarget. On a client the
 * lists are filled from the network, and Tick does nothing.
 */
namespace Game.Battle;

/// A hero that split itself, and its halves: they act as one, and join again at the end of a room.
public sealed partial class GeminiSquad(DirectorGo director) : ISquad
{
    public const float ON_PUT_DOWN_TARGET_SETTING_PRIORITY_TIME = 2;        // seconds

    private readonly DirectorGo _director = director;
    private GeminiSquadDef _def = new();
    private CharacterGo? _parent;
    private readonly List<CharacterGo> _children = [], _allMembers = [];    // the parent first
    /// <summary>
    /// The first makes the next PackUpdate send all the children, and the second asks the director
    /// to drop the squad.
    /// </summary>
    private bool _resyncChildren, _shouldRemove;
    private CharacterGo? _attackOrderTarget;
    private SpecialCharger? _specialCharger;
    /// <summary>
    /// The member that was put down last and may now choose the target for all. Invalid means that
    /// nobody has this right.
    /// </summary>
    private SyncedObjectId _giveTargetSettingPriorityTo;
    private float _targetSettingPriorityTimer;
    private string _debugName = "GeminiSquad()";

    // A client's: members whom it doesn't know yet
    private SyncedObjectId _awaitedParent;
    private readonly List<SyncedObjectId> _awaitedChildren = [];

    public ISquad.SquadType Type => ISquad.SquadType.GeminiSquad;
    public bool ShouldRemove => _shouldRemove;
    public SpecialCharger? SpecialCharger => _specialCharger;
    public CharacterGo? Parent => _parent;
    public IReadOnlyList<CharacterGo> Members => _allMembers;
    public override string ToString() => _debugName;

    private bool SharesTarget => _def.TargetSharing == GeminiSquadDef.TargetSharingType.AllMembersShareSingleTarget;
    private bool SharesCharge => _def.SpecialCharging == GeminiSquadDef.SpecialChargingType.AllMembersShareSingleCharge;
    private bool UndoesSplit => _def.OnRoomEnd == GeminiSquadDef.OnRoomEndType.UndoParentSplit;
    /// <summary>
    /// Takes null and characters that are gone, which count as not living.
    /// </summary>
    private static bool Lives(CharacterGo? character) => character.Exists() && character.IsActiveAndNotDead();

    public void Setup(GeminiSquadDef def, CharacterGo parent)
    {
        _def = def;
        // The shared charge begins where the parent's own stood, so splitting neither wins nor
        // loses any.
        if (SharesCharge) (_specialCharger = new SpecialCharger()).SetCharge(parent.GetSpecialCharger().ChargeNormalized);
        TakeParent(parent);
    }

    private void TakeParent(CharacterGo parent)
    {
        _parent = parent;
        parent.SetSquad(this);
        // Goes in at the front because a client may have taken children before it knew the parent.
        _allMembers.Insert(0, parent);
        _debugName = $"GeminiSquad({parent})";
    }

    public void AddChild(CharacterGo child)
    {
        TakeChild(child);
        // Raised here and not in TakeChild, which clients use as well for children they were told
        // of.
        _resyncChildren = true;
    }

    private void TakeChild(CharacterGo child)
    {
        _children.Add(child);
        _allMembers.Add(child);
        child.SetSquad(this);
    }

    /// <summary>
    /// Lets a caller find out whether this squad already stands for the same split.
    /// </summary>
    public bool HasParentAndSetup(GeminiSquadDef def, CharacterGo parent) => _def == def && _parent == parent;
    public bool CharacterIsGeminiChild(CharacterGo character) => character.GetSquad() == this && character != _parent;

    public Vector2 SquadCenterPosition
    {
        get
        {
            var (sum, alive) = (Vector2.Zero, 0);
            foreach (var member in _allMembers)
            {
                if (!Lives(member)) continue;
                sum += member.Position;
                alive++;
            }
            // With nobody alive the sum is still zero, and is returned undivided.
            return alive == 0 ? sum : sum / alive;
        }
    }

    /// Who may choose the target looks for one itself.
    public CharacterGo? GetAttackOrderTarget(CharacterGo member) => member.SyncedObjectId == _giveTargetSettingPriorityTo ? null : _attackOrderTarget;

    public void OnMemberSetsCurrentTarget(CharacterGo? target, CharacterGo member)
    {
        // A null or dead target is no order, so it doesn't wipe out the one the squad has.
        if (!SharesTarget || target == _attackOrderTarget || !Lives(target)) return;

        bool hasPriority = member.SyncedObjectId == _giveTargetSettingPriorityTo;
        // Without priority, a member may set the target when nobody holds priority and the old
        // target no longer lives. While X lives, a wish for Y is refused, and after X has died Y
        // is taken.
        if (!hasPriority && (_giveTargetSettingPriorityTo != SyncedObjectId.Invalid || Lives(_attackOrderTarget))) return;
        _attackOrderTarget = target;
        if (!hasPriority) return;

        // The others drop the target they had, so that they don't go on fighting it. Brains of
        // another kind are left alone.
        foreach (var other in _allMembers)
            if (other != member && Lives(other) && other.CurrentBrain is BrainGridBasedFighting fighting)
                fighting.ClearCurrentTarget("squad member just set a new attack target");
    }

    public void Tick()
    {
        if (!_director.IsServer) return;
        Charge();
        if (_giveTargetSettingPriorityTo == SyncedObjectId.Invalid) return;
        // The timer runs just while the holder lives, as a dead one ends the priority at once.
        // With steps of 0.5 s, the 2 s are over on the fourth tick. Setting a target doesn't end
        // it, so the holder may choose again until then.
        if (!Lives(_director.FindSyncedObjectWithId<CharacterGo>(_giveTargetSettingPriorityTo)) || (_targetSettingPriorityTimer -= Dt.Fixed) <= 0)
            DropTargetSettingPriority();
    }

    private void Charge()
    {
        // Without a parent or its level the pause mode is null, which isn't NotPaused either, so
        // nothing is charged.
        if (_specialCharger is null || _parent?.LevelGo?.CurrentPauseMode != LevelGo.PauseMode.NotPaused) return;
        foreach (var member in _allMembers)
        {
            if (!Lives(member) || member.Blackboard.BeingPickedUp) continue;
            _specialCharger.AddCharge(_parent.CalculateChargeRate() * Dt.Fixed);
            // One member that lives and isn't being picked up is enough. Stopping here keeps the
            // squad at the parent's single rate, however many halves there are.
            return;
        }
    }

    private void DropTargetSettingPriority() => (_giveTargetSettingPriorityTo, _targetSettingPriorityTimer) = (SyncedObjectId.Invalid, 0);

    public void OnPutCharacterDown(CharacterGo member)
    {
        // Putting another member down hands the priority on and starts the time anew.
        if (!_director.IsServer || !SharesTarget || _def.OnPutDown != GeminiSquadDef.OnPutDownType.SquadRetargetsNextTargetOfPutDownCharacter) return;
        (_giveTargetSettingPriorityTo, _targetSettingPriorityTimer) = (member.SyncedObjectId, ON_PUT_DOWN_TARGET_SETTING_PRIORITY_TIME);
    }

    public void TriggerSpecialAbilityCooldown(CharacterGo? target) { }
    public bool IsSpecialAbilityCooldownReady(CharacterGo? target) => false;

    public bool CalcPositionRelativeToSquad(CharacterGo character, float maxDist, out Vector2 position)
    {
        // There is no place to offer. The value is set because an out parameter needs one, and the
        // result tells callers not to use it.
        position = Vector2.Zero;
        return false;
    }
}
