/*
 * Adds default values to the authored definitions of abilities and spells, and links each
 * specialisation to the member that holds it. SetSpecialization chooses the member by the runtime
 * type of the object it gets. GetModForSpecialization uses the same type to find the matching mod,
 * so a definition and its mod are paired without a stored tag. A new kind needs a case in both
 * switches of its family; without them the first ignores it silently and the second finds no mod
 * for it.
 */
using Proto;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

public sealed partial class AbilityDef
{
    public void SetSpecialization(IAbilityDefSpecialisation? kind)
    {
        // A null or unlisted kind matches no case and leaves the definition as it was, without an
        // error. The variable set is the object already cast to its own type, so each case can
        // assign it directly.
        switch (kind)
        {
            case CloseCombatAbilityDef set: CloseCombat = set; break;
            case RangedAbilityDef set: RangedCombat = set; break;
            case IncantationAbilityDef set: Incantation = set; break;
            case SuicideAbilityDef set: Suicide = set; break;
            case GoldenFistAbilityDef set: GoldenFist = set; break;
            case ChargeAbilityDef set: Charge = set; break;
            case ChargeChainAbilityDef set: ChargeChain = set; break;
            case BeamAbilityDef set: Beam = set; break;
            case TargetedBeamAbilityDef set: TargetedBeam = set; break;
            case LineAttackAbilityDef set: LineAttack = set; break;
            case CastMagicAbilityDef set: CastMagic = set; break;
            case TransformAbilityDef set: Transform = set; break;
            case JumpAttackAbilityDef set: JumpAttack = set; break;
            case MoveAttackAbilityDef set: MoveAttack = set; break;
            case TeleportAttackAbilityDef set: TeleportAttack = set; break;
            case GeminiAbilityDef set: GeminiAttack = set; break;
        }
    }
}

public sealed partial class AbilityModDef
{
    /// What this changes of a kind; none where it changes nothing.
    public IModdableDef.IModDef? GetModForSpecialization(IAbilityDefSpecialisation? kind) => kind switch
    {
        CloseCombatAbilityDef => CloseCombat,
        RangedAbilityDef => RangedCombat,
        IncantationAbilityDef => Incantation,
        SuicideAbilityDef => Suicide,
        GoldenFistAbilityDef => GoldenFist,
        ChargeAbilityDef => Charge,
        ChargeChainAbilityDef => ChargeChain,
        BeamAbilityDef => Beam,
        TargetedBeamAbilityDef => TargetedBeam,
        LineAttackAbilityDef => LineAttack,
        CastMagicAbilityDef => CastMagic,
        TransformAbilityDef => Transform,
        JumpAttackAbilityDef => JumpAttack,
        MoveAttackAbilityDef => MoveAttack,
        TeleportAttackAbilityDef => TeleportAttack,
        GeminiAbilityDef => GeminiAttack,
        _ => null,
    };
}

public sealed partial class AimFilterDef
{
    /// <summary>
    /// Turns the rules for aiming into rules for being affected, so both judge team, kind of
    /// target, health and altitude alike. The auto aim range is not carried over. Each call builds
    /// a new filter, so this has to run again after a change here. A new aiming limit that should
    /// also apply to targets needs its own line.
    /// </summary>
    public TargetFilterDef ToTargetFilters() => new()
    {
        TeamFilter = TeamFilter,
        AffectsSelf = CanAimAtSelf,
        AffectsBuildings = CanAimAtBuildings,
        AffectsCharacters = CanAimAtCharacters,
        BelowHealthFraction = BelowHealthFraction,
        MinRelativeAltitude = MinRelativeAltitude,
        MaxRelativeAltitude = MaxRelativeAltitude,
    };

    public void SetAutoAimRangeForAssetConverter(float range) => AutoAimRange = range;

    /// <summary>
    /// A shallow copy: plain values such as AutoAimRange can be changed in the copy alone, while
    /// any object that a field refers to is shared by both.
    /// </summary>
    public AimFilterDef Clone() => (AimFilterDef)MemberwiseClone();
}

public sealed partial class CharacterAsset
{
    [NotAuthored] public Texture? ColorRemapTexture;            // none: figures bring their colours
}

public sealed partial class CharacterDef
{
    /// <summary>
    /// Written as #rrggbb; a character without an authored colour gets white.
    /// </summary>
    public string Color = "#ffffff";
}

public sealed partial class LineAttackAbilityDef
{
    /// <summary>
    /// Applies to line attacks whose data names no type.
    /// </summary>
    public AbilityType Type = AbilityType.MoveOutMoveBack;
}

public sealed partial class MovingMagicDef
{
    /// <summary>
    /// Has no initial value, so when unset it is the member of FollowType that equals 0. Reordering
    /// that enum would change what such definitions mean; the same goes for Range below.
    /// </summary>
    public FollowType Follow;
    public RangeCategory Range;
}

public sealed partial class PassiveDef
{
    /// <summary>
    /// False when unset, so a passive has to ask for this explicitly.
    /// </summary>
    public bool EnabledWhileDead;
}

public sealed partial class PeriodicMagicDef
{
    public FollowType Follow;
}

public sealed partial class ProjectileDef
{
    public VfxRefDef ImpactEffect;
}

public sealed partial class SlingshotChainBounceDef
{
    /// <summary>
    /// The enum has a single member, which equals 0, so an unset field already means
    /// BounceToRandomValidPosition.
    /// </summary>
    public EndBehaviorType EndBehavior;

    public enum EndBehaviorType { BounceToRandomValidPosition }
}

public sealed partial class SlingshotDef
{
    public sealed partial class EndBehavior
    {
        /// <summary>
        /// Optional, so whoever handles the end of the slingshot has to check for null first.
        /// </summary>
        public PowerDef? Power;
    }
}

public sealed partial class SpellDef
{
    /// <summary>
    /// Gives a spell without an authored name something to show instead of null.
    /// </summary>
    public string DisplayName = "Spell";
    public ElementalType ElementalType = ElementalType.Neutral;
    public bool SingleInstance;

    /// <summary>
    /// Works like its counterpart in AbilityDef: a null or unlisted kind is passed over, so a call
    /// may leave the spell without any kind. Code that needs one has to check afterwards.
    /// </summary>
    public void SetSpecialization(ISpellDefSpecialisation? kind)
    {
        switch (kind)
        {
            case InstantMagicDef set: Instant = set; break;
            case PeriodicMagicDef set: Periodic = set; break;
            case TriggerMagicDef set: Trigger = set; break;
            case MovingMagicDef set: Moving = set; break;
            case TornadoMagicDef set: Tornado = set; break;
            case ArrowMagicDef set: Arrow = set; break;
            case ChainMagicDef set: ChainMagic = set; break;
            case PathMagicDef set: PathMagic = set; break;
            case SummonMagicDef set: Summon = set; break;
        }
    }
}

public sealed partial class SpellModDef
{
    /// <summary>
    /// Null can mean that no kind was given, that the kind is not listed, or that this mod holds
    /// nothing for it. The caller cannot tell these apart and can treat each as no change to the
    /// kind.
    /// </summary>
    public ISpellModDefSpecialisation? GetModForSpecialization(ISpellDefSpecialisation? kind) => kind switch
    {
        InstantMagicDef => Instant,
        PeriodicMagicDef => Periodic,
        TriggerMagicDef => Trigger,
        MovingMagicDef => Moving,
        TornadoMagicDef => Tornado,
        ArrowMagicDef => Arrow,
        ChainMagicDef => ChainMagic,
        PathMagicDef => PathMagic,
        SummonMagicDef => Summon,
        _ => null,
    };
}

public sealed partial class StatBonusConditions
{
    /// <summary>
    /// Equality rests on the required tags alone. A condition added to this class has to be
    /// compared here too, or different conditions would pass for the same. The argument must not be
    /// null.
    /// </summary>
    public bool IsEquivalentTo(StatBonusConditions other) => RequiredPowerTags == other.RequiredPowerTags;
}
