using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Wakes only when hurt.
public sealed class BrainSleeping : BrainBase
{
    public BrainSleeping(CharacterGo character) : base(character, BrainId.Sleeping) => _enableTargetFinder = false;

    public override void OnEnterState() => Idle("Enter sleep state");
    public override void OnDamageTaken(Combat.DamageParcel damage) => WakeByDamage("Sleeping brain took damage");
}
