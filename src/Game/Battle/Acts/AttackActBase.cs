/*
 * Carries the state and life cycle on which the concrete attacks build. Run resets an instance so
 * that it can be used again, the derived Tick calls the base one and then advances _timer itself,
 * and End closes the act on server and client. _cancelled and _done are private, so derived acts
 * finish only through Cancel or Complete. _hasStartedResolvingPowers decides whether End gives a
 * paid charge back.
 */
using AttackRangeType = Proto.AttackRangeType;
using PowerTags = Game.Battle.Combat.PowerTags;

namespace Game.Battle;

/// What the sixteen kinds of attacks have in common: an aim, poses, the moment of the power, and the damage booked ahead of it.
public abstract partial class AttackActBase : ActBase
{
    protected new readonly AbilityDef _ability;
    protected PowerTags _tagsToPassAlong;                   // on every power that the act resolves

    protected bool _hasStartedResolvingPowers, _powerHasBeenExecuted;
    private bool _cancelled, _done;
    protected AttackActParameters _actParameters = AttackActParameters.NoneParameters;

    // Seconds
    protected float _timer;                                 // since the start
    /// <summary>
    /// The part of the demanded warning that the power time does not cover: a warning of 1.5 with a
    /// power time of 0.4 gives 1.1, a warning of 0.3 gives 0.
    /// </summary>
    protected float _initialDelayTime;                      // before the main pose
    protected float _animTime;                              // of the main pose; 0 until it starts
    protected float _powerTime;                             // since the start of the main pose
    protected bool _startedMainAnim;

    // For those that need them
    protected AutoImpactComponent? _autoImpact;
    protected readonly ActTriggersComponent? _triggers;
    protected MultiTargetList? _targetList;                 // the server's, as are the bookings
    protected IDamageBookingHelper? _bookingHelper;
    protected readonly List<CharacterGo> _targetsListCache = [];

    protected AttackActBase(CharacterGo character, string name, AbilityDef ability, PowerTags tagsToPassAlong) : base(character, name, ability)
    {
        _ability = ability;
        _tagsToPassAlong = tagsToPassAlong;
        if (character.Def.CalculateAttackRangeType(ability, character.GetCurVariation()) == AttackRangeType.AttackMelee) _tagsToPassAlong |= PowerTags.Melee;
        if (ability.Triggers is { Length: > 0 } triggers) _triggers = new ActTriggersComponent(triggers, character, this);
        (_pose, _initialDelayPose) = (ability.Pose, ability.InitialDelayPose);
    }

    public override bool Cancelled => _cancelled;
    public override bool IsDone() => _done;
    /// <summary>
    /// Setting replaces all the tags, including the Melee one that the constructor may have added
    /// and the one that IsSpecialAbility reads.
    /// </summary>
    public PowerTags TagsToPassAlong { get => _tagsToPassAlong; set => _tagsToPassAlong = value; }
    public bool HasStartedAttack => _hasStartedResolvingPowers;
    private bool MovesUser => (_ability.GetAbilityTags() & AbilityTags.MovesUser) != 0;
    protected bool IsSpecialAbility => (_tagsToPassAlong & PowerTags.SpecialAbility) != 0;
    protected Combat Combat => ServerScene.Combat;

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        // Null or parameters of another kind become the shared empty ones, so _actParameters is
        // never null after this.
        _actParameters = runParams as AttackActParameters ?? AttackActParameters.NoneParameters;
        _hasStartedResolvingPowers = _cancelled = _done = _powerHasBeenExecuted = false;
        _timer = 0;
        _autoImpact?.Clear();
        _triggers?.Reset();
        if (MovesUser) _character.Blackboard.HasMovedFromInitialPosition = true;
    }

    public override void Tick()
    {
        if (IsServer) _autoImpact?.Tick();
        _triggers?.Tick();
    }

    public override void End()
    {
        _autoImpact?.Clear();
        _triggers?.End();
        if (IsServer)
        {
            // Judged by the start of the powers and not by _done: an act that completed without
            // starting them gives its charge back too.
            if (!_hasStartedResolvingPowers) Refund();
            if (!_done) Cancel();
        }
        else EndStartedVfx(false);
        base.End();
    }

    public override void Cancel()
    {
        // A finished act stays as it ended: cancelling after Complete leaves Cancelled false.
        if (!_done) _cancelled = _done = true;
    }

    public override void Complete()
    {
        // Leaves _cancelled alone, so an act that is cancelled first and completed afterwards
        // still counts as cancelled.
        _done = true;
        if (IsServer && MovesUser) _character.LeaveBlockedCells();
    }

    public override void PackUpdate(TypedBinaryWriter w)
    {
        // Each flag tells the reader whether a component's data follows. UnpackUpdate must read in
        // this same order.
        w.WriteBool(_autoImpact is not null);
        _autoImpact?.PackUpdate(w);
        w.WriteBool(_triggers is not null);
        _triggers?.PackUpdate(w);
    }

    public override void UnpackUpdate(TypedBinaryReader r)
    {
        // A set flag without a component here has to throw: nobody could read the data that
        // follows, and the rest of the stream would be misread.
        if (r.ReadBool()) (_autoImpact ?? throw NotReady("Auto impact")).UnpackUpdate(r);
        if (r.ReadBool()) (_triggers ?? throw NotReady("Act Triggers")).UnpackUpdate(r);
    }

    private UnexpectedNetworkStreamStateException NotReady(string component) =>
        new($"{component} component not ready for act '{Name}' in character {_character.SyncedObjectId} '{_character.TypeId}'");

    public virtual void UpdateAttackProgressBar()
    {
        if (IsServer || !_ability.DisplayChargeProgress || IsSpecialAbility || _character.IsDead()) return;
        _character.HealthBar?.SetAttackProgressBar(_powerHasBeenExecuted ? 0 : _timer / MathF.Min(_powerTime, _animTime));
    }
}
