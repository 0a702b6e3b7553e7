using Game.Floor;

namespace Game.Battle;

/// One thing that a character can do: how it looks, when it hits, and the kind that says what it does. Times in seconds.
public sealed partial class AbilityDef : ModdableDef<AbilityModDef>
{
    public string? Id, DisplayName;
    public string InitialDelayPose = "CombatStand", Pose = "Attack";
    public bool DisplayChargeProgress;
    public float PowerTime = 0.5f, RecoveryTime;
    public bool AddsCharge = true;
    public AbilityTags[] AdditionalTags = [];
    public VfxRefDef AbilityEffect;
    public float TimeToFillUpCharge = -1;
    public float AnimMoveStartDelay, AnimMoveEndDelay;
    public bool DoSpecialCountdown;

    // An ability has one kind. The order counts where it has more.
    public CloseCombatAbilityDef? CloseCombat;
    public RangedAbilityDef? RangedCombat;
    public IncantationAbilityDef? Incantation;
    public SuicideAbilityDef? Suicide;
    public GoldenFistAbilityDef? GoldenFist;
    public ChargeAbilityDef? Charge;
    public ChargeChainAbilityDef? ChargeChain;
    public BeamAbilityDef? Beam;
    public TargetedBeamAbilityDef? TargetedBeam;
    public LineAttackAbilityDef? LineAttack;
    public CastMagicAbilityDef? CastMagic;
    public TransformAbilityDef? Transform;
    public JumpAttackAbilityDef? JumpAttack;
    public MoveAttackAbilityDef? MoveAttack;
    public TeleportAttackAbilityDef? TeleportAttack;
    public GeminiAbilityDef? GeminiAttack;

    public TriggeredActComponentDef[]? Triggers;
    public AbilitySignpostingDef? Signposting;
    public AimAssistDef[]? AimAssist;
    public AimFilterDef? AimFilters;
    public CatchAreaDef? CatchAreaOverrideForAiming;
    public TargetFilterDef? TargetFilters;
    public TargetProcessingDef? TargetProcessing;
    public bool ShowTargetPreview;

    private LocalizedKey? _localizedName;
}

[Flags]
public enum AbilityTags { None = 0, MovesUser = 1 }

/// The marker that warns players before a power lands.
public sealed class AbilitySignpostingDef
{
    public float SignpostTime;
    public float SizeExtension = -1;        // beyond the catch area; negative: 30
}
