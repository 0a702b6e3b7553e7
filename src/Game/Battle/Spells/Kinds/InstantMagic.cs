/*
 * Waits for a delay, shows the effects on its targets and resolves its power once, in the same
 * tick or later. Tick advances _timer on both sides, but only the server calls Strike, where two
 * flags keep the effects and the power to one time each. BookDamage books the expected damage
 * ahead, from the same delays.
 */
namespace Game.Battle;

/// Strikes once, after a delay.
public sealed partial class InstantMagic(MagicInstanceGo magicInstance, InstantMagicDef def) : MagicBase(magicInstance, def.Power)
{
    private const float MAX_DELAY_FOR_PREDICTIVE_DAMAGE_BOOKING = 1;       // seconds

    private readonly InstantMagicDef _instantMagicDef = def;
    private float _timer;
    private bool _effectsPlayed, _done, _clearedTargetVfx, _powerResolved;
    private Combat.ResolvePowerParcel _powerParcel;
    private readonly CatchArea _catchArea = Targeting.GetCatchAreaForSpell(magicInstance.SpellDef, null);
    private readonly TargetFilterDef _targetFilter = Targeting.GetTargetFilterForSpell(magicInstance.SpellDef);

    private SpellDef Spell => _magicInstance.SpellDef;

    public override void BookDamage(float startDelay)
    {
        if (!_instantMagicDef.TargetCharacters) return;
        // The power lands at the later of the two delays: 0.3 and 0.5 with a start delay of 0.2
        // give 0.7 s. Above 1 s nothing is booked unless the targets are kept, since others may
        // stand in the area by then.
        float delay = MathF.Max(MathF.Max(_instantMagicDef.Delay, _instantMagicDef.PowerDelay), 0) + startDelay;
        if (delay <= 0 || delay > MAX_DELAY_FOR_PREDICTIVE_DAMAGE_BOOKING && !Spell.KeepTargets) return;

        _bookingHelper = new SingleDamageBookingHelper(_magicInstance, GetLevel(), GetStarRank(), true);
        List<CharacterGo> expected = _targets;
        // The last argument puts a fresh list into expected, so that the search doesn't overwrite
        // _targets.
        if (!Spell.KeepTargets)
            Targeting.GetCharactersInCatchArea(_magicInstance.LevelGo, _magicInstance.Team, _targetFilter, AimAtSpell(), _catchArea, true, expected = []);

        if (_powerDef is not null)
            foreach (var target in expected)
                if (IsFit(target)) _bookingHelper.Book(target, _powerDef, _magicInstance.PowerTags);
        if (_instantMagicDef.CenterPower is { } centerPower && FindCenter(expected) is { } center)
            _bookingHelper.Book(center, centerPower, _magicInstance.PowerTags);
    }

    public override void Start()
    {
        _timer = 0;
        if (IsServer) _powerParcel = NewPowerParcel();
    }

    public override void Tick()
    {
        if (_done) return;
        _timer += Dt.Fixed;
        if (_timer < _instantMagicDef.Delay) return;

        if (IsServer) Strike();
        // Compares as strictly as Strike does, so the server can't be done before the power is
        // resolved. It also stays while HasHits is true.
        _done = _timer > _instantMagicDef.PowerDelay && (IsClient || !HasHits);
    }

    private void Strike()
    {
        // Searched anew each tick until both steps are done. With Delay 0.3 and PowerDelay 0.8 the
        // effects go to those present at 0.3 s, the power to those present just after 0.8 s.
        if (!Spell.KeepTargets && (!_effectsPlayed || !_powerResolved))
            Targeting.GetCharactersInCatchAreaForSpell(Spell, _magicInstance.LevelGo, _magicInstance.Team, _targetFilter, AimAtSpell(), _catchArea,
                true, _targets);
        if (!_effectsPlayed)
        {
            _effectsPlayed = true;
            foreach (var target in _targets)
                if (target.Exists()) _pendingCharacterVfx.Add(target);
            if (_targets.Count == 0 && Spell.MissedCharacterEffect.IsSet) _pendingMissedCharacterVfx.Add(_magicInstance.Position);
        }
        if (_powerResolved || _timer <= _instantMagicDef.PowerDelay) return;

        _powerResolved = true;
        if (!_instantMagicDef.TargetCharacters || _targets.Count == 0)
        {
            Resolve(ref _powerParcel, _powerDef, null, AimAtSpell());
            return;
        }
        // Chosen before anybody is hit, so the strike itself can't change who it is. The center is
        // left out of the loop and gets CenterPower last, in place of _powerDef.
        var center = _instantMagicDef.CenterPower is null ? null : FindCenter(_targets);
        for (int i = 0; i < _targets.Count; i++)
            if (_targets[i] != center && IsFit(_targets[i])) Hit(_targets[i], _powerDef);
        if (center is not null) Hit(center, _instantMagicDef.CenterPower);
    }

    private void Hit(CharacterGo target, PowerDef? power) =>
        Resolve(ref _powerParcel, power, target, _instantMagicDef.PlaceAimOnTargets ? AimAt(target) : AimAtSpell());

    /// <summary>
    /// Only a strictly smaller distance replaces the current one, so the first of two equally near
    /// wins. Null comes back when nobody in the list is fit.
    /// </summary>
    private CharacterGo? FindCenter(List<CharacterGo> characters)
    {
        CharacterGo? nearest = null;
        float nearestSq = float.PositiveInfinity;
        foreach (var character in characters)
            if (IsFit(character) && MathTools.DistanceSq(character.Position, _magicInstance.Position) is var distanceSq && distanceSq < nearestSq)
                (nearest, nearestSq) = (character, distanceSq);
        return nearest;
    }

    private static bool IsFit(CharacterGo? character) => character.Exists() && character.IsActiveAndNotDead();

    public override void Update()
    {
        if (_clearedTargetVfx || _timer < _instantMagicDef.Delay) return;
        _clearedTargetVfx = true;
        if (IsClient) ClearTargetMarks();
    }

    public override bool IsDone() => _done;
}
