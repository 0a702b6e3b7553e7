/*
 * Triggers its power on characters or on a place, once for each entry in a list of waiting times.
 * Setup must fill the list before Start lets Tick run. Tick counts _timer against the current
 * entry and calls Trigger, which hits on the server, moves on to the next entry and replaces the
 * old bookings with those for the next trigger. RunForever wraps round to the first entry;
 * otherwise a fade-out can hold the spell open after the last.
 */
namespace Game.Battle;

/// Works again and again.
public sealed partial class PeriodicMagic(MagicInstanceGo magicInstance, PeriodicMagicDef def) : MagicBase(magicInstance, def.Power)
{
    private readonly PeriodicMagicDef _periodicMagicDef = def;
    private int _currentPhase;
    private float _timer;
    private readonly List<float> _phases = [];      // seconds
    private bool _phasesSetToLoop, _hasStarted, _isFadingOut;
    private readonly CharacterDamageTracker _damagedCharacters = new();
    private CatchArea _catchArea;
    private Combat.ResolvePowerParcel _powerParcel;
    private TargetFilterDef _targetFilter = null!;
    private readonly List<CharacterGo> _expectedTargets = [];

    private SpellDef Spell => _magicInstance.SpellDef;

    public override void Setup()
    {
        _hasStarted = false;
        (_targetFilter, _catchArea) = (Targeting.GetTargetFilterForSpell(Spell), Targeting.GetCatchAreaForSpell(Spell, null));
        _phases.Clear();
        // One entry for each trigger: Delay 0.5, Phase 2 and three triggers give 0.5, 2, 2, so the
        // spell works just after 0.5, 2.5 and 4.5 s. The first entry is there even if the count is
        // 0.
        _phases.Add(_periodicMagicDef.Delay);
        for (int i = _periodicMagicDef.GetTriggerCount(GetLevel()); i > 1; i--) _phases.Add(_periodicMagicDef.Phase);
    }

    public override void Start()
    {
        (_currentPhase, _timer, _hasStarted) = (0, 0, true);
        if (_magicInstance.CatchArea.AreaShape is not CatchArea.Shape.Circle and var shape)
            Log.Magic?.Error($"Catch area shape {shape} not currently supported in PeriodicMagic");
        if (IsServer) _powerParcel = NewPowerParcel();
        else ClearTargetMarks();
    }

    public override void Tick()
    {
        if (!_hasStarted || IsDone()) return;
        _timer += Dt.Fixed;
        // The fade must be asked for first, as _currentPhase is past the end of _phases by then.
        if (_isFadingOut) _isFadingOut = _timer <= _periodicMagicDef.FadeOutTime;
        else if (_timer > _phases[_currentPhase]) Trigger();
    }

    private void Trigger()
    {
        if (IsServer && _periodicMagicDef.TargetCharacters) HitCharacters();
        else if (IsServer) HitPlace();

        // What the timer has run over is carried on, so the rhythm doesn't drift: 0.52 against a
        // phase of 0.5 leaves 0.02. The index moves only after the hit, which picks its power by
        // it.
        _timer -= _phases[_currentPhase++];
        if (_periodicMagicDef.RunForever && _currentPhase >= _phases.Count)
        {
            _currentPhase = 0;
            // The starting delay counts only once: for the second round 0.5, 2, 2 becomes 2, 2, 2.
            if (!_phasesSetToLoop) _phases[0] = _periodicMagicDef.Phase;
            _phasesSetToLoop = true;
        }
        if (IsServer)
        {
            // Done after the index has moved and wrapped, so that it is the coming trigger that
            // gets booked.
            ReleaseBookings();
            if (_currentPhase < _phases.Count) BookTrigger(_currentPhase);
        }
        if (_periodicMagicDef.FadeOutTime <= 0 || _currentPhase < _phases.Count) return;
        (_isFadingOut, _timer) = (true, 0);
    }

    private void HitCharacters()
    {
        Targeting.GetCharactersInCatchAreaForSpell(Spell, _magicInstance.LevelGo, _magicInstance.Team, _targetFilter, AimAtSpell(), _catchArea, true, _targets);
        var power = PowerOf(_currentPhase);
        for (int i = 0; i < _targets.Count; i++)
        {
            var target = _targets[i];
            if (!target.Exists() || IsSpared(target)) continue;
            if (_periodicMagicDef.OnlyDamageOnce) _damagedCharacters.OnDamageCharacter(target);
            _pendingCharacterVfx.Add(target);
            Resolve(ref _powerParcel, power, target, _periodicMagicDef.PlaceAimOnTargets ? AimAt(target) : AimAtSpell());
        }
        // Spared characters still count as found, so no miss is shown when they are the only ones
        // there.
        if (_targets.Count == 0 && Spell.MissedCharacterArea is { } missedArea)
            _pendingMissedCharacterVfx.Add(missedArea.Convert().GetRandomPositionInArea(_magicInstance.Position, _magicInstance.Direction));
    }

    private void HitPlace()
    {
        var position = _periodicMagicDef.TargetlessPosition is { } rule
            ? _catchArea.ResolveToPosition(rule, _magicInstance.Position, _magicInstance.Direction) : _magicInstance.Position;
        Resolve(ref _powerParcel, PowerOf(_currentPhase), null, AimAt(position, _magicInstance.Direction));
        _pendingMissedCharacterVfx.Add(position);
    }

    private bool IsSpared(CharacterGo target) => _periodicMagicDef.OnlyDamageOnce && _damagedCharacters.HasDamagedCharacterOrTheirScaffoldStack(target, false);

    /// <summary>
    /// A missing list, one that is too short or an empty entry falls back to _powerDef: with the
    /// powers A and null, trigger 0 gets A, while 1 and 2 get _powerDef.
    /// </summary>
    private PowerDef? PowerOf(int trigger) =>
        _periodicMagicDef.TriggerPowers is { } powers && trigger < powers.Length && powers[trigger] is { } power ? power : _powerDef;

    public override void BookDamage(float startDelay)
    {
        _bookingHelper = new SingleDamageBookingHelper(_magicInstance, GetLevel(), GetStarRank(), true);
        BookTrigger(0);
    }

    /// Where the spell can't take everybody, nobody knows whom it will take.
    private void BookTrigger(int trigger)
    {
        if (!_periodicMagicDef.TargetCharacters || PowerOf(trigger) is not { } power || _bookingHelper is null) return;
        Targeting.GetCharactersInCatchArea(_magicInstance.LevelGo, _magicInstance.Team, _targetFilter, AimAtSpell(), _catchArea, true, _expectedTargets);
        // Runs backwards, as RemoveAt shifts the entries behind the removed one.
        for (int i = _expectedTargets.Count - 1; i >= 0; i--)
            if (IsSpared(_expectedTargets[i])) _expectedTargets.RemoveAt(i);
        // All or nobody: with a cap of 3, three expected targets are booked, but of four not one
        // is.
        if (_expectedTargets.Count <= Spell.TargetCap)
            foreach (var target in _expectedTargets) _bookingHelper.Book(target, power, _magicInstance.PowerTags);
        _expectedTargets.Clear();
    }

    public override void Update()
    {
        if (IsClient) _magicInstance.GetRunningVfx()?.SetPos(_magicInstance.Position + _magicInstance.SceneOffset);
    }

    /// <summary>
    /// Before Setup the list is empty and 0 &gt;= 0 would pass for done, which _hasStarted
    /// prevents.
    /// </summary>
    public override bool IsDone() => _hasStarted && _currentPhase >= _phases.Count && !_isFadingOut;

    public override void DebugDraw() => _catchArea.DebugDraw(_magicInstance.Position, _magicInstance.Direction);
}
