/*
 * Moves the character along a path and hits those it touches within a window of time. Run lays out
 * a private copy of the path and creates the flight, whose callbacks mark the start and end of
 * path points and of the path. Each Tick moves first and then, on the server, looks for contacts
 * at the new position. _powerParcel is shared by the path's own power, the hit and the second
 * power, so each user sets target, power and aim anew. Run changes collision and targeting of the
 * character, and SetDone restores them.
 */
using Game.Client;
using static Game.Battle.Combat;

namespace Game.Battle;

/// Rushes along an authored path and hits whoever comes near.
public sealed partial class ChargeAct : AttackActBase
{
    /// <summary>
    /// As PowerTimeEnd, this lets the power last until the main pose ends. StartMainPose replaces
    /// it by the pose's length.
    /// </summary>
    private const float WithMainAnimation = -1;

    private readonly ChargeAbilityDef _def;
    private bool _pathDone, _powerDone;
    private float _powerTimeEnd, _endSpecialAnimTime, _moveTime;                            // seconds
    private readonly CharacterDamageTracker? _damagedEnemies;
    private FlightData? _flightData;
    private CatchArea _catchArea;
    /// <summary>
    /// _path is the copy whose speeds this act may change, _sourcePath the authored one that it was
    /// made from.
    /// </summary>
    private PathDef? _path, _sourcePath;
    private AimResult _processedAim;
    private ResolvePowerParcel _powerParcel;
    private VfxHandle _startEffect, _movingEffect, _endEffect;                              // a client's

    public ChargeAct(CharacterGo character, AbilityDef ability, PowerTags tagsToPassAlong) : base(character, "Charge", ability, tagsToPassAlong)
    {
        _def = ability.Charge!;
        if (IsServer) _damagedEnemies = new CharacterDamageTracker();
        if (_def.AbilityHitEffect is { } hit) _autoImpact = new AutoImpactComponent(character, this, hit);
    }

    /// As far as the flight goes now; the way the character looks while it has no direction.
    private Vector2 MoveDirection => _flightData!.MoveDirection.Normalized;

    protected override void StartMainPose()
    {
        base.StartMainPose();
        // Only now is the length of the pose known. If the character waits in the initial pose
        // first, this happens in a later tick than Run.
        if (_def.PowerTimeEnd == WithMainAnimation) _powerTimeEnd = _animTime;
    }

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        LogAim();
        // Has to come before StartPoses, which may start the main pose at once and put the pose's
        // length here.
        _powerTimeEnd = _def.PowerTimeEnd;
        StartPoses(_actParameters.MinTimeBeforePower);
        // Done before the aim is checked, so a cancelled run has changed the character too. End
        // calls SetDone, which puts this and the targeting priority back.
        _character.EnableCollision(false);
        (_startEffect, _movingEffect, _endEffect) = (default, default, default);
        _powerDone = _pathDone = false;
        _flightData = null;
        _damagedEnemies?.Reset();
        if (!_def.CanBeTargetedWhenMoving) _character.SetTargetingPriority(CharacterGo.PriorityChanger.Acts, CharacterDef.PriorityType.None);
        if (!ProcessAim(out _processedAim))
        {
            Cancel();
            return;
        }

        _catchArea = CatchAreaFor(_processedAim);
        // The flight needs authored points, so any other shape, or a path without points, cancels
        // the act.
        if (_catchArea is not { AreaShape: CatchArea.Shape.Path, SourcePath.PathPoints: not null })
        {
            Log.Combat?.Error($"Invalid catch area shape {_catchArea.AreaShape} in Charge ability");
            Cancel();
            return;
        }
        LayOutPath(_catchArea.SourcePath);
        _triggers?.Trigger(TriggerType.ActStart);
        BookSignpost(_processedAim, _catchArea);
        StartFlight();

        if (IsServer)
        {
            _character.TargetFinder.LoseCurrentTarget("Charge");
            _powerParcel = NewParcel(null);
            return;
        }
        PostSound(ref _def.AttackSound, "_ability.Charge.AttackSound");
        // MoveDirection reads the flight, so this must come after StartFlight.
        _startEffect = TriggerAndTrackVfx(_def.AbilityStartEffect, MoveDirection);
    }

    /// A path of its own: others fly the authored one at the same time, each at its own speed.
    private void LayOutPath(PathDef source)
    {
        // The copy is reused as long as the authored path is the same, which saves copying all
        // points on each run.
        if (source != _sourcePath)
        {
            _sourcePath = source;
            _path = source.CopyWithPoints(Array.ConvertAll(source.PathPoints!,
                point => point.CopyWithCoordsScalingAndSegmentType(point.Coordinate!, point.CanScale!, point.SegmentType)));
        }
        if (_path!.Delay > 0) Log.Combat?.Error("Path delay not supported in charge Charge ability");
        if (_def.Path is not { } own) return;
        // The ability's own path overrides only these two, and on the copy, so the authored path
        // keeps its values.
        _path.Power = own.Power;
        _path.RunningVfx = own.RunningVfx;
    }

    private void StartFlight()
    {
        StartVfx(_path!.RunningVfx, null, _character.Position, Vector3.Zero, NoParameter, false);
        _flightData = new FlightData(_path, _processedAim.Position, _catchArea.GetMaxSize(), _processedAim.Direction, null);
        if (_flightData.InitialMoveDirection != Vector2.Zero) FaceDirection(_flightData.InitialMoveDirection);

        // The movement ends at its authored time or, without one, with the pose.
        _endSpecialAnimTime = _ability.AnimMoveEndDelay > 0 ? _ability.AnimMoveEndDelay : _animTime;
        _moveTime = _endSpecialAnimTime - _ability.AnimMoveStartDelay - _flightData.PathWaitTime;
        // A fixed speed wins. Otherwise the path has to fit the time: an end at 1.2, a start at
        // 0.2 and no wait leave 1 second, so 900 units need a speed of 900. The lower limit of 1
        // keeps the character moving, and without any time left the speed is 1 as well.
        float speed = _def.MoveSpeed > 0 ? _def.MoveSpeed : _moveTime > 0 ? MathF.Max(1, _flightData.PathLength / _moveTime) : 1;
        foreach (var point in _path.PathPoints!) point.Speed = speed;

        _flightData.PathPointStarted = PathPointStarted;
        _flightData.PathPointEnded = PathPointEnded;
        _flightData.PathDone = PathDone;
    }

    public override void Tick()
    {
        base.Tick();
        UpdateAttackProgressBar();
        if (IsDone()) return;
        StartMainPoseWhenDue();
        // Commits the attack once, at the power time. If nobody is left to hit, StartAttack
        // cancels, and the character does not move in this tick.
        if (IsServer && !HasStartedAttack && TimeInPose >= _powerTime && !StartAttack(_processedAim, _catchArea)) return;

        // The movement has its own start delay and does not wait for the power time.
        if (TimeInPose > _ability.AnimMoveStartDelay && !_pathDone) Fly();
        // Both must be over: a short path waits for the pose, and a long path goes on after it.
        if (TimeInPose >= _animTime && _pathDone) SetDone();
        if (IsServer && !_powerDone) ExecutePower();
        _timer += Dt.Fixed;
    }

    private void Fly()
    {
        var flight = _flightData!;
        flight.Update(Dt.Fixed);
        if (IsServer && flight.ShouldTriggerPowerDef)
        {
            // The path's own power has no target, only a place and a direction. The old target
            // must go, as Hit may have left one in the shared parcel.
            _powerParcel.Target = null;
            _powerParcel.Power = flight.PathPowerDef;
            _powerParcel.Aim = AimAt(flight.Position, MoveDirection, _character.Altitude.FundamentalAltitude);
            Combat.ResolvePower(_powerParcel);
        }
        _triggers?.TriggerOnce(TriggerType.StartOfChargePath, this);
        FaceDirection(flight.MoveDirection);
        // Paths may lead up to the walls and beyond, bodies stop before them.
        var halfBody = CombatMaths.GridSpaceTileSize * (Vector2)_character.GridSpaceShape.Size / 2;
        _character.Position = _character.LevelGo.GameMode.LimitPositionToPlayArea(flight.Position, halfBody);
    }

    /// Hits everyone in contact.
    private void ExecutePower()
    {
        // The start belongs to the window, the end does not: with 0.3 and 0.9, contacts count from
        // 0.3 until just before 0.9.
        if (TimeInPose < _powerTime || TimeInPose >= _powerTimeEnd) return;
        ClearSignpost();
        // Contact is a circle around the character's present position, with the path's width as
        // its radius.
        CollectTargets(AimAtSelf(), new CatchArea { AreaShape = CatchArea.Shape.Circle, CircleRadius = _catchArea.PathWidth });
        for (int i = 0; i < _targetsListCache.Count; i++)
        {
            var target = _targetsListCache[i];
            // Those already hit are skipped, or a target would be hit again in each tick of
            // contact.
            if (target.Exists() && target != _character && !_damagedEnemies!.HasDamagedCharacterOrTheirScaffoldStack(target, false)) Hit(target);
        }
        // With OnlyDamageOnce a single check is made, and all whom it finds are hit. Otherwise the
        // checks go on until the window closes.
        if (_def.OnlyDamageOnce) _powerDone = true;
    }

    private void Hit(CharacterGo target)
    {
        var direction = MoveDirection;
        _powerParcel.Target = target;
        _powerParcel.Power = _def.Power;
        // A flight without a direction gives a zero vector, so the way the character looks takes
        // its place.
        _powerParcel.Aim = AimAt(_flightData!.Position, direction == Vector2.Zero ? _character.Forward : direction, _character.Altitude.FundamentalAltitude);
        Combat.ResolvePower(_powerParcel);
        _damagedEnemies!.OnDamageCharacter(target);
        _autoImpact?.Add(target);

        if (_def.SecondPower is null) return;
        // Resolved once for each target hit, at the character itself and without a target: three
        // hits give three second powers.
        _powerParcel.Target = null;
        _powerParcel.Power = _def.SecondPower;
        _powerParcel.Aim = AimAtSelf();
        Combat.ResolvePower(_powerParcel);
    }

    private void PathPointStarted()
    {
        // Each path point starts afresh, so a charge that passes the same enemy on two stretches
        // can hit it on both.
        _damagedEnemies?.Reset();
        if (IsClient)
        {
            // An effect that is still playing is kept, not doubled.
            if (_movingEffect.Playing is null) _movingEffect = TriggerAndTrackVfx(_def.AbilityMovingEffect, MoveDirection);
            if (_def.HideWhenMoving) ShowCharacter(false);
        }
        _triggers?.Trigger(TriggerType.StartOfChargePathPoint);
    }

    private void PathPointEnded()
    {
        if (IsClient)
        {
            RunToEnd(ref _movingEffect);
            if (_def.HideWhenMoving) ShowCharacter(true);
        }
        _triggers?.Trigger(TriggerType.EndOfChargePathPoint);
    }

    private void PathDone()
    {
        // Does not finish the act. Tick stops flying, and completes once the pose is over too.
        _pathDone = true;
        _endEffect = TriggerAndTrackVfx(_def.AbilityEndEffect, MoveDirection);
        _triggers?.Trigger(TriggerType.EndOfChargePath);
    }

    private void SetDone()
    {
        // Reached from Tick and again from End, so each step here must bear being repeated.
        _character.EnableCollision(true);
        if (!_def.CanBeTargetedWhenMoving) _character.ClearTargetingPriority(CharacterGo.PriorityChanger.Acts);
        if (IsClient)
        {
            ShowCharacter(true);
            RunToEnd(ref _startEffect);
            RunToEnd(ref _movingEffect);
            RunToEnd(ref _endEffect);
        }
        Complete();
    }

    public override void End()
    {
        // The base goes first: it cancels an act that is not done. If SetDone came before it, an
        // act broken off halfway would count as completed.
        base.End();
        ClearSignpost();
        SetDone();
    }
}
