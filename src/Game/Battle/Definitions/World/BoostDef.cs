using Proto;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// An upgrade for a dungeon run.
public sealed class BoostDef
{
    public enum BoostUiBackground { Invalid, Rarity, CharacterIcon, CustomBackground }
    public enum AnalyticsExtra { AffectedHeroIds, SpecialAbilityLevel }

    public bool GenerateForAllHeroes;               // a template for one boost for each hero
    public string? IdToMatchWithBoostAsset;
    public string? OverrideName, OverrideDescription, OverrideTriggerText;
    public Rarity Rarity;
    public BoostBias Bias;
    public BoostTargetDef? Target;
    public int Duration;                            // rooms
    public BoostEffectDef? Effect;
    public int NumTimesCanBeApplied;                // 0: any number
    public bool Unique, DebugExcludeFromUse;
    public string? BoostIconAddress, IconAddress;
    public BoostUiBackground UiBackground = BoostUiBackground.Rarity;
    public string? CustomBackgroundAddress;
    public BoostTriggerVisualsDef? TriggerVisuals;
    public AnalyticsExtra[]? AnalyticsExtras;
}

/// Which characters a boost affects. A list that is missing or empty allows them all.
public sealed class BoostTargetDef
{
    public ElementalType[]? ElementsAllowed;
    public HeroRoleType[]? RolesAllowed;
    public CharacterTrait[]? TraitsAllowed;
    public CharacterTypeId[]? CharactersAllowed;
    public AttackRangeType[]? RangesAllowed;
    public TargetTeam Team = TargetTeam.SameTeam;
}

/// What a boost does; its type says which field counts.
public sealed class BoostEffectDef
{
    public BoostEffect Type;
    public StatBonusDef? StatBonus;
    public PowerDef? Power;
    public PassiveDef? Passive;
    public int SpecialAbilityLevelIncrease;
    public SpellTypeId SpellId;
}

/// What players see when a boost goes off.
public sealed class BoostTriggerVisualsDef
{
    public enum TargetType { EachCharacter, CharactersCentroid }
    public enum DisplayType { None, FireProjectile, TriggerVfx }

    public TargetType Target;
    public DisplayType Display;
    public BoostProjectileDef? ProjectileToFire;
    public VfxSetupDef? VfxToTrigger;
}

public sealed class BoostProjectileDef
{
    public float FlightTime = 0.6f;                 // seconds
    public VfxRefDef Effect;
    public VfxSetupDef? HitEffect;
    public float CurveAmount;
    public SoundDef ImpactSound;
}

/// A file of boosts.
public sealed class BoostItemsDef
{
    public BoostDef[]? Boosts;
}
