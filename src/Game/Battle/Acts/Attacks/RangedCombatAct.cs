/*
 * Shoots at a character or a point in two steps, with the server deciding. In Run the server
 * creates the projectiles unfired and keeps their tickets; at the power time ExecutePower releases
 * them, or hits directly when the target is too near for a flight. PackUpdate sends the aim point,
 * the new tickets and the power flag to clients, where UnpackUpdate stores them. A client's Tick
 * holds back power and completion until that flag has arrived. End cancels or fires what is still
 * waiting, depending on how the act ended.
 */
using static Game.Battle.Combat;

namespace Game.Battle;

/// Shoots. The projectiles are made with the start, wait for the moment of the power, and then fly on their own.
public sealed class RangedCombatAct : AttackActBase
{
    // Who stands this near is hit without a projectile. World units, squared.
    private const float PointBlankSq = 0.01f, SamePlaceSq = 1e-4f;
    private const float BlindShotDistance = 10;             // world units

    private readonly RangedAbilityDef _def;
    private readonly string _projectileId;
    private CharacterGo? _target;
    private Vector2 _customTargetPos;
    private readonly List<uint> _projectilesAwaitingActivation = [], _newProjectiles = [];
    private uint _powerClusterTicket;
    private bool _serverHasExecutedPower;                   // as a client has heard
    private AimResult _processedAim;

    public RangedCombatAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : base(character, "Ranged Combat", ability, tagsToPassAlong)
    {
        _def = ability.RangedCombat!;
        _projectileId = GenerateProjectileId();
        if (IsServer) _targetList = new MultiTargetList(character);
        if (NewCharacterAssets.Instance?.GetProjectileDef(_projectileId) is null)
            Log.Combat?.Error($"Projectile {_projectileId} not found on character SID {character.SyncedObjectId} of type {character.TypeId}");
    }

    private Projectiles Projectiles => _character.LevelScene.LevelGo.Projectiles;
    private string GenerateProjectileId() => NewCharacterAssets.GenerateProjectileId(_character.Def.CharTypeId, _def.ProjectileIndex);
    /// <summary>
    /// A client takes a valid aim as it is; the server also tests an aimed character with
    /// ValidateSingleTarget.
    /// </summary>
    private bool AimIsValid() =>
        _processedAim.IsValid() && (IsClient || _processedAim.Mode != AimResult.ModeType.Character || ValidateSingleTarget(_processedAim.Character));

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        LogAim();
        StartPoses(_actParameters.MinTimeBeforePower);
        _target = null;
        _serverHasExecutedPower = false;
        ProcessAim(out _processedAim);
        if (!AimIsValid())
        {
            Cancel();
            return;
        }

        _customTargetPos = _processedAim.Position;
        if (_processedAim.Mode == AimResult.ModeType.Character) _target = _processedAim.Character;
        _triggers?.Trigger(TriggerType.ActStart);
        if (IsServer) BookSignpost(_processedAim, Targeting.GetCatchAreaForPower(_def.Power));
        // An aim at the shooter's own place gives no direction to fly or face, so a point 10 units
        // off is taken, along the aim or, if that has next to no length, straight ahead.
        if (MathTools.DistanceSq(_customTargetPos, _character.Position) < SamePlaceSq * SamePlaceSq)
            _customTargetPos = _character.Position
                + BlindShotDistance * (_processedAim.Direction.SqrLength > SamePlaceSq ? _processedAim.Direction : _character.Forward);

        if (IsServer) SpawnProjectiles();
        else ShowStart();
    }

    private void ShowStart()
    {
        TriggerAndTrackVfx(_def.StartEffects, _processedAim.Direction, NoParameter);
        StartAbilityEffect(Vector3.Zero, Vector3.Zero);
        PostSound(ref _def.AttackSound, "_ability.RangedCombat.AttackSound");
    }

    /// <summary>
    /// Creates the shots under one cluster ticket. A booking whose shot was not made is removed at
    /// once, since no projectile will carry it.
    /// </summary>
    private void SpawnProjectiles()
    {
        _projectilesAwaitingActivation.Clear();
        _powerClusterTicket = Combat.GetPowerClusterTicket();
        if (_target is null) ShootAt(_customTargetPos);
        else
        {
            _targetList!.Populate(_target, _def.Power, _tagsToPassAlong);
            if (_targetList.Consume(out var target, out uint ticket) && !ShootAt(target, ticket)) Combat.RemoveBooking(ticket);
        }
        // A copy for the next PackUpdate, because firing empties the other list, perhaps before
        // the update is packed.
        _newProjectiles.Clear();
        _newProjectiles.AddRange(_projectilesAwaitingActivation);
    }

    /// <summary>
    /// False means that no projectile was made, as for the shooter himself or a point-blank target;
    /// the caller then still has the booking on its hands.
    /// </summary>
    private bool ShootAt(CharacterGo target, uint bookingTicket)
    {
        if (target == _character) return false;
        // Any modifier but 1 turns the target into a fixed point on the line through it: with 1.5
        // and a target 100 units away, the shot goes to 150.
        if (_def.TargetPositionModifier != 1)
            return ShootAt(_character.Position + (target.Position - _character.Position) * _def.TargetPositionModifier, bookingTicket);
        if (IsPointBlank(target.Position)) return false;
        _projectilesAwaitingActivation.Add(Create(target, bookingTicket, _powerClusterTicket, false));
        return true;
    }

    private bool ShootAt(Vector2 point, uint bookingTicket = INVALID_TICKET)
    {
        if (IsPointBlank(point)) return false;
        _projectilesAwaitingActivation.Add(Projectiles.CreateProjectile(_character, SpawnOffset, point, NewShot(bookingTicket, _powerClusterTicket, false)));
        return true;
    }

    private uint Create(CharacterGo target, uint bookingTicket, uint powerCluster, bool fireInstantly) =>
        Projectiles.CreateProjectile(_character, SpawnOffset, target, NewShot(bookingTicket, powerCluster, fireInstantly));

    private Shot NewShot(uint bookingTicket, uint powerCluster, bool fireInstantly) => new(_projectileId, _character)
    {
        PowerDef = _def.Power, OnKillPowerDef = _def.OnKillPower, FlightPower = _def.FlightPower, FlightPathWidth = _def.FlightPathWidth,
        TeamMask = TeamMask, TagsToPassAlong = _tagsToPassAlong, DamageBookingTicket = bookingTicket, ClusterTicket = powerCluster,
        FireInstantly = fireInstantly,
    };

    private bool IsPointBlank(Vector2 point) => MathTools.DistanceSq(point, _character.Position) <= PointBlankSq;
    private Vector2 SpawnOffset => _def.GetProjectileSpawnOffset() * _character.SceneNode.LocalScale.X;
    private CombatMaths.TeamId TeamMask =>
        _character.LevelScene.GameMode.GetTeamMaskFromFilter(_character, _ability.AimFilters?.TeamFilter ?? CombatMaths.TargetTeam.OpponentTeam);

    public override void Tick()
    {
        base.Tick();
        UpdateAttackProgressBar();
        if (IsDone()) return;
        // Until the power is out, a target that stops being valid calls the shot off, and End
        // withdraws the waiting projectiles.
        if (IsServer && !_powerHasBeenExecuted && !AimIsValid())
        {
            Cancel();
            return;
        }

        StartMainPoseWhenDue();
        // Follows the target while it exists. Afterwards the last point stays, for FacePoint and
        // the next update.
        if (IsServer && _target.Exists() && MathTools.DistanceSq(_target.Position, _character.Position) > SamePlaceSq) _customTargetPos = _target.Position;
        if (IsServer || _serverHasExecutedPower)
        {
            // If the main animation ends before the power time, the power is forced: with 1.0 s of
            // animation and a power time of 1.2 s, power and completion both come at 1.0 s.
            bool isOver = _startedMainAnim && TimeInPose >= _animTime;
            if (!_powerHasBeenExecuted && (isOver || TimeInPose >= _powerTime)) ExecutePower();
            if (isOver) Complete();
        }
        FacePoint(_customTargetPos);
        _timer += Dt.Fixed;
    }

    private void ExecutePower()
    {
        if (IsServer)
        {
            ClearSignpost();
            if (!HasStartedAttack)
            {
                if (!AimIsValid())
                {
                    Cancel();
                    return;
                }
                MarkStartOfAttack(_timer);
            }
            AddCharge();
            _character.ShowNow();      // a client's projectiles wait for it, and would arrive after their blows
        }

        if (IsServer && _target.Exists() && (_target == _character || IsPointBlank(_target.Position))) HitPointBlank(_target);
        else FireProjectiles();
        _triggers?.Trigger(TriggerType.FireProjectiles);
        // Set after the firing. On a client, UnpackUpdate reads it to release tickets that arrive
        // later.
        _powerHasBeenExecuted = true;
    }

    private void HitPointBlank(CharacterGo target)
    {
        var parcel = NewParcel(_def.Power, NO_POWER_CLUSTER);
        parcel.Target = target;
        parcel.Aim = AimAtSelf();
        // No projectile flies here, so the tag that marks the blow as one is added by hand.
        parcel.PowerTags |= PowerTags.Projectile;
        Combat.ResolvePower(parcel);
    }

    private void FireProjectiles()
    {
        foreach (uint ticket in _projectilesAwaitingActivation) Projectiles.FireProjectile(ticket);
        // Emptied so that a second call fires just what has come since.
        _projectilesAwaitingActivation.Clear();
    }

    public override void End()
    {
        base.End();
        // A cancelled act withdraws the shots that were not fired. A client's act that is ended
        // early without a cancel fires them instead.
        if (Cancelled)
        {
            foreach (uint ticket in _projectilesAwaitingActivation) Projectiles.CancelProjectile(ticket, true);
            _projectilesAwaitingActivation.Clear();
        }
        else if (IsClient && !IsDone()) FireProjectiles();
        _projectilesAwaitingActivation.Clear();
        if (IsClient) return;
        _targetList!.ReleaseBookings();
        _targetList.Reset();
        ClearSignpost();
    }

    /// <summary>
    /// Fires a projectile at the first character straight away, with no booking, cluster or pose.
    /// Run and Tick are not involved, and the fields they use stay untouched.
    /// </summary>
    public override void ExecuteDryRun(ActParameters? runParams)
    {
        _character.AssertIsServer();
        if ((runParams as AttackActParameters)?.GetFirstCharacter() is { IsDestroyed: false } target && target != _character)
            Create(target, INVALID_TICKET, NO_POWER_CLUSTER, true);
        else Log.Combat?.Warning($"No target for RangedCombatAct.ExecuteDryRyn, for character {_character.SyncedObjectId}");
    }

    /// <summary>
    /// UnpackUpdate must read in this same order: base, point, count, tickets, flag.
    /// </summary>
    public override void PackUpdate(TypedBinaryWriter w)
    {
        base.PackUpdate(w);
        w.WriteVector2(_customTargetPos);
        w.WriteInt(_newProjectiles.Count);
        foreach (uint ticket in _newProjectiles) w.WriteUInt(ticket);
        w.WriteBool(_powerHasBeenExecuted);
        // Each ticket is sent once; the next pack writes a count of 0 unless Run has spawned more.
        _newProjectiles.Clear();
    }

    /// The projectiles themselves came with the level's update, which is always first.
    public override void UnpackUpdate(TypedBinaryReader r)
    {
        base.UnpackUpdate(r);
        _customTargetPos = r.ReadVector2AbsPos();
        for (int count = r.ReadCount(); count > 0; count--) _projectilesAwaitingActivation.Add(r.ReadUInt());
        _serverHasExecutedPower = r.ReadBool();
        // The power was worked here before these tickets came, so no later tick would fire them.
        if (_powerHasBeenExecuted && !Cancelled) FireProjectiles();
    }
}
