namespace Game.Battle;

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
