/*
 * Idles with the target finder off, counts down to the next snore in Tick, and hands damage to
 * WakeByDamage.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Wakes only when hurt, and snores until then.
public sealed class BrainSleeping : BrainBase
{
    internal const string Snore = "effects/asleep";
    internal const float Breath = 1.5f;      // seconds

    private float _nextSnore;

    public BrainSleeping(CharacterGo character) : base(character, BrainId.Sleeping) => _enableTargetFinder = false;

    public override void OnEnterState() => Idle("Enter sleep state");
    public override void OnDamageTaken(Combat.DamageParcel damage) => WakeByDamage("Sleeping brain took damage");

    public override void Tick()
    {
        // The countdown starts at zero, so the very first tick snores; after that a Breath lies
        // between snores.
        if ((_nextSnore -= Dt.Fixed) > 0) return;
        _nextSnore = Breath;
        _character.Snore();
    }
}
