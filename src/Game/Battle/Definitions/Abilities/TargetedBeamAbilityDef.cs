/*
 * Defines beams that are tied to targets: three enums for how the beam, its effects and those on
 * characters are turned, and the settings that use them. The class answers with its powers and
 * area and creates the TargetedBeamAct. A catch area has to be authored, or an error is logged.
 * Each enum starts with Invalid, which lets a mod show that it leaves the setting alone.
 */
namespace Game.Battle;

public enum TargetedBeamAngleType { Invalid, TowardsAimDirection, TowardsTargetsCentroid }
public enum TargetedBeamVfxBehavior { Invalid, TowardsAimDirection, TowardsTargetsCentroid, TowardsEachTarget }
public enum TargetedBeamCharacterVfxBehavior { Invalid, NoRotation, TowardsSource }

/// Beams that hold on to their targets; times in seconds.
public sealed class TargetedBeamAbilityDef : AbilityKindDef<TargetedBeamAbilityDef.ModDef>
{
    public PowerDef? Power, PowerAtEnd;
    public float Duration, PowerPeriod = 0.2f;
    public VfxSetupDef[]? StartEffects, PowerTimeEffects, CharacterEffects;
    /// <summary>
    /// This and the next two are set by name because the zero value of their enums is Invalid,
    /// which is no usable setting.
    /// </summary>
    public TargetedBeamVfxBehavior VfxBehavior = TargetedBeamVfxBehavior.TowardsAimDirection;
    public TargetedBeamAngleType AngleType = TargetedBeamAngleType.TowardsAimDirection;
    public TargetedBeamCharacterVfxBehavior CharacterVfxBehavior = TargetedBeamCharacterVfxBehavior.NoRotation;
    public SoundDef AttackSound;
    public CatchAreaDef? CatchArea;
    public bool KeepTargets = true;             // chosen at the start; else when the power lands

    public override PowerDef? GetPowerDef() => Power;
    public override IEnumerable<PowerDef?> GetAllPowerDefs() => [Power, PowerAtEnd];
    /// <summary>
    /// After logging, a missing area is returned as none, so callers have to cope with that.
    /// </summary>
    public override CatchArea GetCatchArea() => OrMissing(CatchArea, "Targeted Beam");
    public override ActBase CreateAct(CharacterGo character, AbilityDef ability, Combat.PowerTags tags) => new TargetedBeamAct(character, ability, tags);

    public sealed class ModDef : IModdableDef.IModDef
    {
        public PowerDef? Power, PowerAtEnd;
        public float Duration = Unset.Float, PowerPeriod = Unset.Float;
        public VfxSetupDef[]? StartEffects, PowerTimeEffects, CharacterEffects;
        public TargetedBeamVfxBehavior VfxBehavior;
        public TargetedBeamAngleType AngleType;
        public TargetedBeamCharacterVfxBehavior CharacterVfxBehavior;
        public SoundDef AttackSound;
        public CatchAreaDef? CatchArea;
        public SerializableBool3 KeepTargets = SerializableBool3.None;
        public PowerDef.ModDef? PowerMod, PowerAtEndMod;
    }
}
