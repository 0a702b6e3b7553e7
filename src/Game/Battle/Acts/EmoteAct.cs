/*
 * Plays an optional lead-in pose and then one emote animation, turning the character towards a
 * target or an angle on the way. The parameters carry the choice and can be packed for the
 * network. A single timer covers both phases: Run sets it below 0 for the lead-in, Tick counts it
 * up and starts the emote at 0, and from then on it measures the emote.
 */
namespace Game.Battle;

/// An animation to play, after a wait in another one. Who or what to look at meanwhile is up to the emote.
public sealed class EmoteActParameters : ActParameters
{
    public CharacterGo? Target;
    public AnimationId? LeadInAnim, EmoteAnim;              // none: standing
    public float TurnToAngleDeg = -1;                       // negative: no turn
    public float InitialDelay;                              // seconds
    public bool TurnDuringLeadIn;

    public EmoteActParameters() => TheType = Type.Emote;

    /// <summary>
    /// Unpack reads the fields in exactly this order, so a new field has to be added to both at the
    /// same place. No target travels as the invalid id.
    /// </summary>
    public override void Pack(TypedBinaryWriter w)
    {
        w.WriteSyncedObjectId(Target?.SyncedObjectId ?? SyncedObjectId.Invalid);
        w.WriteString(EmoteAnim ?? "");
        w.WriteString(LeadInAnim ?? "");
        w.WriteFloat(TurnToAngleDeg);
        w.WriteFloat(InitialDelay);
        w.WriteBool(TurnDuringLeadIn);
    }

    public override void Unpack(TypedBinaryReader r, NetworkBehaviour resolver)
    {
        var target = r.ReadSyncedObjectId();
        Target = target == SyncedObjectId.Invalid ? null : resolver.FindSyncedObjectWithId<CharacterGo>(target);
        EmoteAnim = r.ReadString();
        LeadInAnim = r.ReadString();
        TurnToAngleDeg = r.ReadFloat();
        InitialDelay = r.ReadFloat();
        TurnDuringLeadIn = r.ReadBool();
    }
}

/// Plays one animation: a taunt, a cheer, an arrival.
public sealed partial class EmoteAct(CharacterGo character) : ActBase(character, "Emote", null)
{
    private float _timer, _animTime;                        // seconds; below 0: the lead-in
    private bool _done, _startedAnimation, _turnDuringLeadIn;
    private AnimationId _animationId = AnimationId.Stand;
    private float _targetAngleDeg;
    private CharacterGo? _target;

    public override bool IsDone() => _done;

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        // Missing parameters, or those of another kind, become an emote with the defaults:
        // standing, with no wait and no turn.
        var emote = runParams as EmoteActParameters ?? new EmoteActParameters();
        (_done, _startedAnimation) = (false, false);
        // A delay of 2 starts the timer at -2; zero or a negative delay starts the emote within
        // Run.
        _timer = emote.InitialDelay > 0 ? -emote.InitialDelay : 0;
        (_target, _targetAngleDeg, _turnDuringLeadIn) = (emote.Target, emote.TurnToAngleDeg, emote.TurnDuringLeadIn);
        _animationId = OrStand(emote.EmoteAnim);

        if (_timer < 0) _character.SetAnimation(OrStand(emote.LeadInAnim), 1, false);
        else StartEmote();
    }

    public override void Tick()
    {
        if (_done) return;

        if (!_startedAnimation)
        {
            // The end is checked only in later ticks, because _animTime isn't known before the
            // emote has started.
            if (_timer >= 0) StartEmote();
        }
        else if (_timer > _animTime) _done = true;

        // During the lead-in the character turns only if asked to. A living target goes before the
        // angle, and an angle of 0 is a real direction, so only negative ones mean none.
        if (_turnDuringLeadIn || _timer >= 0)
        {
            if (_target.Exists()) FacePoint(_target.Position);
            else if (_targetAngleDeg >= 0) _character.SetTargetAngle(_targetAngleDeg);
        }
        _timer += Dt.Fixed;
    }

    public override void End()
    {
        // An interrupted emote counts as done too, so a late Tick changes nothing.
        _done = true;
        base.End();
    }

    private void StartEmote()
    {
        _animTime = _character.SetAnimation(_animationId, 1, true);
        _startedAnimation = true;
    }

    private static AnimationId OrStand(AnimationId? pose) => pose is not null && pose.IsValid() ? pose : AnimationId.Stand;
}
