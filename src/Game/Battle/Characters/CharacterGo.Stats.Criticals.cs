using Game.Battle.Definitions;
using static Game.Battle.Combat;

namespace Game.Battle;

/// Critical hits come at a steady rate near their chance.
public abstract partial class CharacterGo
{
    public float CalculateCriticalHitChance(PowerDef powerDef, float level, bool ignoreSideEffects) => throw new NotImplementedException();
    public float CalculateCriticalDamagePercent(PowerDef powerDef, float level, float starRank, PowerTags powerTags) => throw new NotImplementedException();
    public float CalculateCriticalHealingPercent(PowerDef powerDef, float level, float starRank, PowerTags powerTags) => throw new NotImplementedException();
    public float GetCriticalDamageAbs(PowerTags powerTags) => throw new NotImplementedException();
    public float GetCriticalHealingAbs(PowerTags powerTags) => throw new NotImplementedException();
    public PowerDef[]? GetStatBonusOnCriticalHitPower() => throw new NotImplementedException();
    public bool LogAndCheckForCriticalHit(PowerDef powerDef, float level) => throw new NotImplementedException();
}
