/*
 * Stores an ability's specialization in the property that belongs to its type, so that callers
 * holding only the common interface needn't know which one that is.
 */
namespace Game.Battle;

public sealed partial class AbilityDef
{
    public void SetSpecialization(IAbilityDefSpecialisation? kind)
    {
        // The runtime type picks the property. Null and types without a case change nothing, and a
        // property set earlier for another type keeps its value, so setting a second kind doesn't
        // clear the first.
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
