using Proto;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// A spell: its cost, whom it finds, how it looks, and the kinds that say what it does.
public sealed partial class SpellDef : ModdableDef<SpellModDef>
{
    public SpellTypeId Id;
    public int ManaCost = 1;
    public float BaseSpellPower;

    public TargetTeam TeamFilter;
    public TargetFilter TargetFilter = TargetFilter.None;       // the order in which targets are taken
    public FollowType Follow;
    public ImpactApplyType ImpactsApplied = ImpactApplyType.UseSourceCharacter;
    public AreaShape AreaShape;
    public AreaCategory RangeFilter = AreaCategory.Medium;
    public SpreadCategory AreaSpread = SpreadCategory.Medium;
    public AimAssistDef[]? AimAssist;
    public bool CanTargetSelf = true, CanTargetBuildings = true;
    public int TargetCap = int.MaxValue;
    public bool ShowTargetPreview, OnlyOnHeroPathfinder, KeepTargets;
    public float BelowHealthFraction = 1;                       // leaves out this fraction itself
    public int MinRelativeAltitude = int.MinValue, MaxRelativeAltitude = int.MaxValue;

    public ProjectileDef[]? Projectiles;
    public SpellHarvesterDef? Harvester;

    public InstantMagicDef? Instant;
    public PeriodicMagicDef? Periodic;
    public TriggerMagicDef? Trigger;
    public MovingMagicDef? Moving;
    public TornadoMagicDef? Tornado;
    public ArrowMagicDef? Arrow;
    public ChainMagicDef? ChainMagic;
    public PathMagicDef? PathMagic;
    public SummonMagicDef? Summon;

    public SoundDef CastSound, HitSound, MissedCharacterEffectSound, CharacterEffectSound;
    public VfxRefDef StartEffect, RunningEffect, StopEffect, CharacterEffect, MissedCharacterEffect;
    public Vector2 CharacterEffectStartOffset;
    public CatchAreaDef? CharacterEffectStartArea, MissedCharacterArea;

    public SpellModDef[]? Mods;                                 // a mod's index is its number on the wire
    public SpellAspectDef[]? Aspects;                           // by aspect level, from 1
}

/// One aspect level of a spell.
public sealed class SpellAspectDef
{
    public SpellDef? Override;
    public SpellModDef? Mod;
}

/// How the harvest of a spell happens, and where its projectiles start.
public sealed partial class SpellHarvesterDef
{
    public enum HarvestTimingType { UponDamageDealt, UponSpellEnd }
    public enum ProjectileSourceType { None, FromHarvestTarget, FromSourceSpell }

    public HarvestTimingType HarvestTiming;
    public ProjectileSourceType ProjectileSource = ProjectileSourceType.FromSourceSpell;
    public float[]? SpellProjectileSourceOffset;                // x and y
}
