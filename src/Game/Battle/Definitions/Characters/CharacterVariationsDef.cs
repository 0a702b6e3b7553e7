namespace Game.Battle;

/// Another shape of a character, with stats of its own.
public sealed class CharacterVariationsDef
{
    public string Id = "";
    public string StandAnim = "", WalkAnim = "", AttackAnim = "", SpecialAnim = "", DeathAnim = "", CombatStandAnim = "", CombatRunAnim = "",
        TransformIn = "", TransformOut = "";
    public int Health;
    public float Armor, Defense, MagicalResistance, CriticalResistance;
    public float WalkSpeed = 100, RunSpeed, ChargeSpeed;
    public CharacterDef.HealthBarKind HealthBarType = CharacterDef.HealthBarKind.Normal;
    public float HealthBarOffsetY = 3;
    public string RegularAttackId = "RegularAttack";        // among the actions
    public SoundDef AwakeSound, TakeDamageSound, DeathSound;
    public CharacterDef.TargetableType TargetableSpecialAbilityType = CharacterDef.TargetableType.Position;

    /// What a character starts as. Its stats are the definition's own.
    public bool IsDefault => Id == "default";
}
