using Game.Battle.Definitions;
using static Game.Battle.Combat;

namespace Game.Battle;

/// A character's numbers: the authored ones at its level, changed by bonuses, rules and side effects.
public abstract partial class CharacterGo
{
    public void CalculateMaxHitpoints(out float maxHitpoints, out float hitpointsDrainSpeed) => throw new NotImplementedException();
    public float CalculateCharacterArmor() => throw new NotImplementedException();
    public float CalculateAttack(PowerDef powerDef, float level, float starRank, PowerTags powerTags) => throw new NotImplementedException();
    public float CalculateHealing(PowerDef powerDef, float level, float starRank, PowerTags powerTags) => throw new NotImplementedException();
    public float CalculateDamageMultiplier() => throw new NotImplementedException();
    public float CalculateHealingReceivedMultiplier(bool ignoreSideEffects) => throw new NotImplementedException();
    public float CalculateDamageReceivedMultiplier(bool ignoreSideEffects) => throw new NotImplementedException();
    public float CalculateDefense(bool ignoreSideEffects) => throw new NotImplementedException();
    public float CalculateMagicalDefense(bool ignoreSideEffects, bool ignoreStatBonuses) => throw new NotImplementedException();
    public float CalculateCriticalResistance() => throw new NotImplementedException();
    public float CalculateArmorDrainRate() => 0;
    public float CalculateAttackSpeedMultiplier(bool ignoreSideEffects) => throw new NotImplementedException();
    public float CalculateChargeRate() => throw new NotImplementedException();
    public float CalculateSurvivability() => throw new NotImplementedException();
    public float GetSummonLevelAddAbs() => throw new NotImplementedException();
}
