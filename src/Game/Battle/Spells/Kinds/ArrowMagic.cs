/*
 * Shoots arrows at a group of targets in volleys, on the server, until each target still in play
 * has had its number of arrows. BookDamage can reserve the expected damage ahead of time, Start
 * fixes the targets and sets their counts to 0, and Tick fires a volley whenever the delay has
 * passed. Shoot takes one reservation per arrow and either launches a projectile or applies the
 * power directly. The counts in _arrowTargets decide both who is shot next and when the spell is
 * done.
 */
namespace Game.Battle;

/// Volleys of arrows, until every target has had its share.
public sealed partial class ArrowMagic(MagicInstanceGo magicInstance, ArrowMagicDef def) : MagicBase(magicInstance, def.Power)
{
    private const float MAX_DELAY_FOR_PREDICTIVE_DAMAGE_BOOKING = 1;       // seconds
    private const float SamePlace = 0.0001f;                               // squared distance

    private readonly ArrowMagicDef _arrowMagicDef = def;
    private float _timer, _nextArrowTime;
    private int _nextArrowTargetIdx;
    private uint _powerClusterTicket;
    private readonly Dictionary<CharacterGo, int> _arrowTargets = [];
    private string? _projectileId;

    private SpellDef Spell => _magicInstance.SpellDef;

    public override void BookDamage(float startDelay)
    {
        // Targets searched for now may not be the ones found at the start, so nothing is booked if
        // that is more than a second away. Kept targets are known already and are booked whatever
        // the delay.
        if (!Spell.KeepTargets && startDelay > MAX_DELAY_FOR_PREDICTIVE_DAMAGE_BOOKING) return;
        var expected = _targets;
        if (!Spell.KeepTargets) FindTargets(ref expected);
        if (expected.Count == 0 || _powerDef is null) return;

        _bookingHelper = new MultiDamageBookingHelper(_magicInstance, GetLevel(), GetStarRank(), true);
        // One booking per arrow, since Shoot retrieves one each time: 3 targets with 2 arrows each
        // make 6.
        foreach (var target in expected)
            for (int i = 0; i < _arrowMagicDef.numArrowsCharacter; i++) _bookingHelper.Book(target, _powerDef, _magicInstance.PowerTags);
    }

    private void FindTargets(ref List<CharacterGo> targets) => Targeting.FindTargetsForSpell(
        ref targets, _magicInstance.Source, Spell, _magicInstance.Position, _magicInstance.Direction, _magicInstance.Altitude, _magicInstance.LevelScene,
        _magicInstance.Team);

    public override void Start()
    {
        if (IsClient) return;
        if (!Spell.KeepTargets) FindTargets(ref _targets);
        // A target listed twice gets one entry, and so one share of arrows.
        foreach (var target in _targets)
            if (target.Exists()) _arrowTargets[target] = 0;
        // All arrows of this spell carry the same ticket; it is 0 without a Combat.
        _powerClusterTicket = Combat?.GetPowerClusterTicket() ?? 0;
        _projectileId = _magicInstance.Source is { } caster
            ? NewCharacterAssets.GenerateProjectileId(caster.Def.CharTypeId, _arrowMagicDef.projectileIdx)
            : NewCharacterAssets.GenerateProjectileId(Spell.Id, _arrowMagicDef.projectileIdx);
    }

    public override void Tick()
    {
        if (IsDone()) return;
        _timer += Dt.Fixed;
        // The first volley waits for Delay alone, as _nextArrowTime begins at 0.
        if (IsClient || _timer < _arrowMagicDef.Delay || _timer < _nextArrowTime) return;

        int shot = 0;
        // Goes round the list at most once per volley and carries on where the last one stopped.
        // With 5 waiting targets and 2 arrows a volley, the indices are 0 and 1, then 2 and 3,
        // then 4 and 0. An empty list skips the loop, so the remainder never divides by zero.
        for (int examined = 0; examined < _targets.Count && shot < _arrowMagicDef.numArrows; examined++)
        {
            var target = _targets[_nextArrowTargetIdx % _targets.Count];
            _nextArrowTargetIdx = (_nextArrowTargetIdx + 1) % _targets.Count;
            if (!IsWaiting(target)) continue;
            // Counted before the shot and whatever comes of it; otherwise a spell without a power
            // would never be done.
            _arrowTargets[target]++;
            shot++;
            Shoot(target);
        }
        _nextArrowTime = _timer + _arrowMagicDef.arrowDelay;
    }

    private bool IsWaiting(CharacterGo? target) =>
        target.Exists() && target.IsActiveAndNotDead() && _arrowTargets.TryGetValue(target, out int arrows) && arrows < _arrowMagicDef.numArrowsCharacter;

    /// Without a caster the arrows come from the spell. Whoever stands where they come from is hit at once.
    private void Shoot(CharacterGo target)
    {
        if (_powerDef is null) return;
        var caster = _magicInstance.Source;
        var from = caster.Exists() ? caster.Position : _magicInstance.Position;
        // Taken before the way of hitting is chosen, so the projectile and the direct hit both
        // pass the ticket on. 0 stands for no booking.
        uint booking = _bookingHelper?.RetrieveBooking(target, _powerDef, _magicInstance.PowerTags) ?? 0;
        // A missing projectile definition also leads to the direct hit below, so the target gets
        // its power either way.
        if (MathTools.DistanceSq(from, target.Position) > SamePlace && NewCharacterAssets.Instance?.GetProjectileDef(_projectileId!) is not null)
        {
            var projectiles = _magicInstance.LevelGo.Projectiles;
            var shot = new Shot(_projectileId!, caster.Exists() ? caster : null)
            {
                PowerDef = _powerDef, TagsToPassAlong = _magicInstance.PowerTags, DamageBookingTicket = booking, ClusterTicket = _powerClusterTicket,
                FireInstantly = true,
            };
            if (caster.Exists()) projectiles.CreateProjectile(caster, Vector2.Zero, target, shot);
            else projectiles.CreateProjectile(from, _magicInstance.Altitude, Vector2.Zero, target, shot);
            return;
        }
        var parcel = NewPowerParcel();
        (parcel.Power, parcel.Target, parcel.DamageBookingTicket, parcel.PowerCluster) = (_powerDef, target, booking, _powerClusterTicket);
        parcel.Aim = AimResult.Create(target.Position, caster.Exists() ? caster.Forward : _magicInstance.Direction, target.Altitude.FundamentalAltitude,
            CatchArea.None);
        Combat?.ResolvePower(parcel);
    }

    /// <summary>
    /// True as soon as the last arrow is shot, not when it lands. Targets that die or vanish no
    /// longer count. An empty table is done at once, as after a Start that found nobody or that
    /// returned early on a client.
    /// </summary>
    public override bool IsDone()
    {
        foreach (var target in _arrowTargets.Keys)
            if (IsWaiting(target)) return false;
        return true;
    }
}
