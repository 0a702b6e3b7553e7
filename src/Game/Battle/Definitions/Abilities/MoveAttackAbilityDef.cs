/*
 * Holds the settings of a run that ends in a strike, and creates the MoveAttackAct that performs
 * it. One power is for the end and another for the run itself. It defines no area, so the
 * inherited default, the aimed target, applies.
 */
namespace Game.Battle;

/// Runs at the target and hits whoever is in the way.
public sealed class MoveAttackAbilityDef : AbilityKindDef<MoveAttackAbilityDef.ModDef>
{
    public VfxSetupDef? MoveEffect, StartEffect, EndEffect;
    public PowerDef? PowerAtEnd;
    public string? AnimStart, AnimLoop, AnimLoopStop, AnimEnd;
    public SoundDef AbilityStartSound;
    public bool TrackTarget = true;
    public float MoveSpeed = 100, AnimEndPowerTime, AttackDistance = 100, MoveDamageSweepWidth;
    public PowerDef? PowerWhileMoving;

    /// <summary>
    /// The power at the end counts as the main one; PowerWhileMoving shows up only in
    /// GetAllPowerDefs.
    /// </summary>
    public override PowerDef? GetPowerDef() => PowerAtEnd;
    public override IEnumerable<PowerDef?> GetAllPowerDefs() => [PowerAtEnd, PowerWhileMoving];
    public override AbilityTags GetAbilityTags() => AbilityTags.MovesUser;
    public override ActBase CreateAct(CharacterGo character, AbilityDef ability, Combat.PowerTags tags) => new MoveAttackAct(character, ability, tags);

    public sealed class ModDef : IModdableDef.IModDef
    {
        public VfxSetupDef? MoveEffect, StartEffect, EndEffect;
        public PowerDef? PowerAtEnd;
        public string? AnimStart, AnimLoop, AnimLoopStop, AnimEnd;
        public SoundDef AbilityStartSound;
        public SerializableBool3 TrackTarget = SerializableBool3.None;
        public float MoveSpeed = Unset.Float, AnimEndPowerTime = Unset.Float, AttackDistance = Unset.Float, MoveDamageSweepWidth = Unset.Float;
        public PowerDef? PowerWhileMoving;
        /// <summary>
        /// One mod for each of the two powers, where kinds with a single power have one PowerMod.
        /// </summary>
        public PowerDef.ModDef? PowerAtEndMod, PowerWhileMovingMod;
    }
}
