/*
 * Moves a front along a line or cone, out to its range and, if so defined, back to the spell.
 * Setup turns the catch area into range and width and must run before BookDamage and Tick, which
 * use them. Tick moves _offsetPos on both sides, and on the server Sweep looks for characters in a
 * short zone there and resolves the power on them. Progress is measured by _dist, which decides
 * the turn and the end.
 */
namespace Game.Battle;

/// A wave that rolls ahead, hits whom it meets, and may come back.
public sealed class MovingMagic(MagicInstanceGo magicInstance, MovingMagicDef def) : MagicBase(magicInstance, def.Power)
{
    private const float MIN_TIME_BETWEEN_HITS = 1, MAX_TIME_FOR_PREDICTIVE_DAMAGE_BOOKING = 2;      // seconds
    private const float ShortestHitZone = 80;

    private readonly MovingMagicDef _movingMagicDef = def;
    /// <summary>
    /// _dist is the way covered so far. It keeps growing on the way back, to twice _range.
    /// </summary>
    private float _dist, _width, _angle, _range;
    private Vector2 _offsetPos, _direction;
    private readonly RecentHits _damagedTargets = new();
    private bool _returnPhase, _startedEndPower;
    private float _timer;
    private CatchArea _catchArea;
    private Combat.ResolvePowerParcel _powerParcel;
    private readonly TargetFilterDef _targetFilter = new() { TeamFilter = magicInstance.SpellDef.TeamFilter };

    public override void Setup()
    {
        _catchArea = _magicInstance.CatchArea;
        (_offsetPos, _direction, _angle) = (_magicInstance.Position, _magicInstance.Direction, 0);
        switch (_catchArea.AreaShape)
        {
            case CatchArea.Shape.Line:
                (_range, _width) = (_catchArea.LineLength, _catchArea.LineWidth);
                break;
            case CatchArea.Shape.Cone:
                _angle = _catchArea.ConeAngle;
                // The front is flat, so the range is measured along the middle to where the edges
                // end: length 100 at 60 degrees gives a range of 86.6 and a width of 100 there.
                _range = _catchArea.ConeLength * MathF.Cos(_angle / 2 * Maths.Deg2Rad);
                _width = ConeWidthAt(_range);
                break;
            case > CatchArea.Shape.MultiplePaths or < CatchArea.Shape.None:
                throw new ArgumentOutOfRangeException(nameof(_catchArea), _catchArea.AreaShape, null);
            default:
                // These shapes leave the range at 0, so the first step already ends the spell.
                Log.Magic?.Error($"Catch area shape {_catchArea.AreaShape} not supported in Moving magic yet");
                break;
        }
    }

    private float ConeWidthAt(float distance) => 2 * distance * MathF.Tan(_angle / 2 * Maths.Deg2Rad);

    public override void BookDamage(float startDelay)
    {
        _bookingHelper = new MultiDamageBookingHelper(_magicInstance, GetLevel(), GetStarRank(), true);
        if (_powerDef is null || _catchArea.AreaShape is not (CatchArea.Shape.Line or CatchArea.Shape.Cone)) return;

        List<CharacterGo> expected = [];
        Targeting.GetCharactersInCatchArea(_magicInstance.LevelGo, _magicInstance.Team, _targetFilter, AimAt(_magicInstance.Position, _direction), _catchArea,
            true, expected);
        foreach (var target in expected)
        {
            float fraction = _catchArea.GetArealFractionForPosition(target.Position, _magicInstance.Position, _direction);
            // wayBack is the time between the two passes over a target. With range 600, speed 600
            // and fraction 0.4 the first comes at 0.4 s and the second 1.2 s later. As 1.2 is at
            // least 1 and the sum of 1.6 at most 2, both are booked.
            float arrival = fraction * _range / _movingMagicDef.Speed + startDelay, wayBack = (1 - fraction) * 2 * _range / _movingMagicDef.Speed;
            if (arrival <= MAX_TIME_FOR_PREDICTIVE_DAMAGE_BOOKING) _bookingHelper.Book(target, _powerDef, _magicInstance.PowerTags);
            if (_movingMagicDef.ReturnToCaster && wayBack >= MIN_TIME_BETWEEN_HITS && arrival + wayBack <= MAX_TIME_FOR_PREDICTIVE_DAMAGE_BOOKING)
                _bookingHelper.Book(target, _powerDef, _magicInstance.PowerTags);
        }
    }

    public override void Start()
    {
        (_dist, _timer) = (0, 0);
        _damagedTargets.Clear();
        if (IsServer) _powerParcel = NewPowerParcel();
    }

    public override void Tick()
    {
        if (IsDone()) return;
        if (_movingMagicDef.ReturnToCaster && !_returnPhase && _dist >= _range) TurnBack();
        // Aimed anew each tick, so the wave finds back to a spell that has moved. The test keeps a
        // zero vector from being normalized.
        if (_returnPhase && _magicInstance.Position != _offsetPos) _direction = (_magicInstance.Position - _offsetPos).Normalized;

        _timer += Dt.Fixed;
        float step = _movingMagicDef.Speed * Dt.Fixed;
        var side = MathTools.PerpCw(_magicInstance.Direction);
        // The sway changes the position but isn't counted in _dist, so it doesn't use up any of
        // the range.
        _offsetPos += _direction * step + side * (_movingMagicDef.OffsetMagnitude * MathF.Sin(_timer * _movingMagicDef.OffsetFrequency));
        _dist += step;
        if (IsServer) Sweep(step);
    }

    /// From now on everybody can be hit once more.
    private void TurnBack()
    {
        _returnPhase = true;
        _damagedTargets.Clear();
        if (IsClient) _magicInstance.GetRunningVfx()?.SetDirection(-_magicInstance.Direction);
    }

    private void Sweep(float step)
    {
        _damagedTargets.Tick();
        if (_catchArea.AreaShape == CatchArea.Shape.Cone) _width = ConeWidthAt(_dist);
        // The zone is at least as long as one step, so a fast wave leaves no gap: a step of 30
        // gives 80, a step of 100 gives 100. Zones of neighbouring ticks can overlap, which is why
        // _damagedTargets is asked below.
        var zone = new CatchArea
        {
            AreaShape = CatchArea.Shape.Line, LineWidth = _width, LineLength = MathF.Max(step, ShortestHitZone),
            MinRelativeAltitude = _catchArea.MinRelativeAltitude, MaxRelativeAltitude = _catchArea.MaxRelativeAltitude,
        };
        var aim = AimAt(_offsetPos, _direction);
        Targeting.GetCharactersInCatchArea(_magicInstance.LevelGo, _magicInstance.Team, _targetFilter, aim, zone, true, _targets);
        for (int i = 0; i < _targets.Count; i++)
        {
            var target = _targets[i];
            if (!target.Exists() || target == _magicInstance.Source || _damagedTargets.Contains(target)) continue;
            _pendingCharacterVfx.Add(target);
            Resolve(ref _powerParcel, _powerDef, target, aim);
            if (target.Exists() && target.IsActiveAndNotDead()) _damagedTargets.Add(target, MIN_TIME_BETWEEN_HITS);
        }
        // The step of this tick may have ended the spell. From the next tick on Tick returns
        // before it gets here, so this is the only chance for the last power.
        if (_startedEndPower || !IsDone()) return;
        _startedEndPower = true;
        Resolve(ref _powerParcel, _movingMagicDef.PowerWhenDone, null, aim);
    }

    public override void Update()
    {
        if (IsClient && !IsDone() && !_movingMagicDef.KeepEffectInPlace) _magicInstance.GetRunningVfx()?.SetPos(_offsetPos + _magicInstance.SceneOffset);
    }

    public override void End() => _damagedTargets.Clear();

    /// What doesn't move ends at once.
    public override bool IsDone() => _dist > _range * (_movingMagicDef.ReturnToCaster ? 2 : 1) || _movingMagicDef.Speed <= 0;

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        base.PackUpdate(writer);
        // Only the server works out a cone's width again as the wave moves, so a client gets it
        // from here.
        writer.WriteFloat(_width);
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        base.UnpackUpdate(reader);
        _width = reader.ReadFloat();
    }

    public override void DebugDraw() => _catchArea.DebugDraw(_offsetPos, _direction);
}
