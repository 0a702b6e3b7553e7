/*
 * Collects the changes that an upgrade makes to an ability: general ones such as pose, timing and
 * aiming, and one optional slot for each kind of ability. A slot holds the mod type nested in that
 * kind's class, so what can be changed is declared next to the settings themselves. Nothing is
 * applied here; the class only carries data.
 */
namespace Game.Battle;

/// What an upgrade changes of an ability.
public sealed partial class AbilityModDef : IModdableDef.IModDef
{
    public string? Pose;
    /// <summary>
    /// Starts as Unset.Float because 0 is itself a possible time.
    /// </summary>
    public float PowerTime = Unset.Float;

    public CloseCombatAbilityDef.ModDef? CloseCombat;
    public RangedAbilityDef.ModDef? RangedCombat;
    public IncantationAbilityDef.ModDef? Incantation;
    public SuicideAbilityDef.ModDef? Suicide;
    public GoldenFistAbilityDef.ModDef? GoldenFist;
    public ChargeAbilityDef.ModDef? Charge;
    public ChargeChainAbilityDef.ModDef? ChargeChain;
    public BeamAbilityDef.ModDef? Beam;
    public TargetedBeamAbilityDef.ModDef? TargetedBeam;
    public LineAttackAbilityDef.ModDef? LineAttack;
    public CastMagicAbilityDef.ModDef? CastMagic;
    public TransformAbilityDef.ModDef? Transform;
    public JumpAttackAbilityDef.ModDef? JumpAttack;
    public MoveAttackAbilityDef.ModDef? MoveAttack;
    public TeleportAttackAbilityDef.ModDef? TeleportAttack;
    public GeminiAbilityDef.ModDef? GeminiAttack;

    public TriggeredActComponentDef[]? AdditionalTriggers;
    public AimAssistDef[]? AimAssist;
    public AimFilterDef? AimFilters;
    public CatchAreaDef? CatchAreaOverrideForAiming;
    public TargetFilterDef? TargetFilters;
    public TargetProcessingDef? TargetProcessing;
}
