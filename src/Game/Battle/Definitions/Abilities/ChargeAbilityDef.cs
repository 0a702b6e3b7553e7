/*
 * Describes a charge along an authored path: its powers, the area it covers and the ChargeAct that
 * performs it. The area is built from Path, MaxDistance and PathWidth, so changing one of those
 * changes the targeting too. Powers come from the two fields here and from the path itself.
 */
namespace Game.Battle;

/// Runs along a path through everyone on it.
public sealed class ChargeAbilityDef : AbilityKindDef<ChargeAbilityDef.ModDef>
{
    public PowerDef? Power;
    public float PowerTimeEnd = -1;             // seconds; -1: with the main animation
    public bool HideWhenMoving, OnlyDamageOnce, CanBeTargetedWhenMoving;
    public VfxSetupDef? AbilityStartEffect, AbilityHitEffect, AbilityMovingEffect, AbilityEndEffect;
    public float MaxDistance, PathWidth, MoveSpeed;
    public PowerDef? SecondPower;
    public PathDef? Path;
    public SoundDef AttackSound;

    public override PowerDef? GetPowerDef() => Power;
    /// <summary>
    /// The path's power can only be read when there is a path. Without one the list has two
    /// entries, with one it has three, and any of them may be null.
    /// </summary>
    public override IEnumerable<PowerDef?> GetAllPowerDefs() => Path is null ? [Power, SecondPower] : [Power, SecondPower, Path.Power];
    public override AbilityTags GetAbilityTags() => AbilityTags.MovesUser;

    /// <summary>
    /// MaxDistance goes in as the scale of the path. A null Path is passed on as it is.
    /// </summary>
    public override CatchArea GetCatchArea() =>
        new() { AreaShape = CatchArea.Shape.Path, SourcePath = Path, PathScale = MaxDistance, PathWidth = PathWidth };

    public override ActBase CreateAct(CharacterGo character, AbilityDef ability, Combat.PowerTags tags) => new ChargeAct(character, ability, tags);

    public sealed class ModDef : IModdableDef.IModDef
    {
        public PowerDef? Power;
        public float PowerTimeEnd = Unset.Float;
        public SerializableBool3 HideWhenMoving = SerializableBool3.None, OnlyDamageOnce = SerializableBool3.None,
            CanBeTargetedWhenMoving = SerializableBool3.None;
        public VfxSetupDef? AbilityStartEffect, AbilityHitEffect, AbilityMovingEffect, AbilityEndEffect;
        public float MaxDistance = Unset.Float, PathWidth = Unset.Float, MoveSpeed = Unset.Float;
        public PowerDef? SecondPower;
        public PathDef? Path;
        public SoundDef AttackSound;
        public PowerDef.ModDef? PowerMod;
    }
}
