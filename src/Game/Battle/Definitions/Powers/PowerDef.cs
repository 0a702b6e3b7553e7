using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// What one hit does to one character. "Scaled" values grow by 1.1 with every level of the attacker.
public sealed class PowerDef : ModdableDef<PowerDef.ModDef>
{
    public AttackType TypeOfAttack;
    public bool RespectDefense = true;
    public float BaseDamage, BaseSelfDamage;                            // scaled
    public float CriticalRate, CriticalDamage;
    public bool CanLandCriticalHit;
    public float DirectDamage, DamageFractionOfMaxHp;                   // past all defence
    public float[]? StarBaseDamage;                                     // replaces the base damage, by star rank
    public float Healing;                                               // scaled
    public float DirectHealing, CriticalHealing, HealingFractionOfMaxHp;
    public float Armor, ChargeGain;                                     // scaled
    public float DirectChargeGain;
    public float KnockBackDistance, KnockBackSpeed;
    public DirectionType KnockBackDirection;
    public PullPowerDef? PullPower;                                     // where there is no knock-back

    public SideEffectId SideEffectId;
    public float SideEffectTimer, SideEffectLevelTimeMultiplier = -1;   // seconds, and seconds a level
    public int SideEffectLevelAdd;
    public float SideEffectMinTime;
    public SideEffectParamsDef? SideEffectParams;
    public bool RespectResistance = true, ForceRespectResistance, RespectArchetype = true;
    public SideEffectDef[]? SideEffects;

    public SummonDef? Summon;
    public SpellConditions SpellConditions;
    public Proto.SpellTypeId SpellId;
    public string[]? SpellModIds;
    public HarvesterDef? Harvest;
    public ScaleDef? Scaling;
    public ImpactApplyType ImpactApplied = ImpactApplyType.UseSourceCharacter;

    public bool IsAoe;                                                  // hits every opponent in a circle
    public AreaCategory RangeFilter;
    public int MinRelativeAltitude = int.MinValue, MaxRelativeAltitude = int.MaxValue;

    /// The power's own status effect, to be listed with the others.
    public SideEffectDef ConvertBaseSideEffect() => new()
    {
        SideEffectId = SideEffectId,
        SideEffectTimer = SideEffectTimer,
        SideEffectLevelTimeMultiplier = SideEffectLevelTimeMultiplier,
        SideEffectLevelAdd = SideEffectLevelAdd,
        SideEffectMinTime = SideEffectMinTime,
        SideEffectParams = SideEffectParams,
        RespectResistance = RespectResistance,
        ForceRespectResistance = ForceRespectResistance,
        RespectArchetype = RespectArchetype,
    };

    public sealed class ModDef : IModdableDef.IModDef
    {
        public float BaseDamage = Unset.Float;
        public SideEffectId SideEffectId;
        public float SideEffectTimer = Unset.Float, SideEffectMinTime = Unset.Float;
        public Proto.SpellTypeId SpellId;
        public string[]? SpellModIds;
        public float BaseDamage_Multiplier = 1, SideEffectTimer_Addition;
        public string[]? AdditionalSpellModIds;
        public SummonDef.ModDef? SummonMod;
    }
}
