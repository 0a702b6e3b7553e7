/*
 * Works out critical chances and amounts, and decides which hits are critical. Instead of rolling
 * for each hit, LogAndCheckForCriticalHit adds up chances in _criticalHitBucket, which keeps its
 * content between hits and which Setup starts partly full.
 */
using static Game.Battle.Combat;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Critical hits come at a steady rate near their chance.
public abstract partial class CharacterGo
{
    public float CalculateCriticalHitChance(PowerDef powerDef, float level, bool ignoreSideEffects)
    {
        var bonus = Bonus;
        // The percentage scales only the power's own chance; the absolute rate is added as it is.
        // A chance of 0.2 with 50 percent and 0.1 absolute gives 0.4.
        return bonus.CriticalRateAbs + CalculateScaledCritChance(powerDef, level, StarRank) * (1 + bonus.CriticalRatePercent);
    }

    public float CalculateCriticalDamagePercent(PowerDef powerDef, float level, float starRank, PowerTags powerTags) =>
        CalculateScaledCritDamageMultiplier(powerDef, level, starRank) + BonusFor(powerTags).CriticalDamagePercent;
    public float CalculateCriticalHealingPercent(PowerDef powerDef, float level, float starRank, PowerTags powerTags) =>
        CalculateScaledCritHealingMultiplier(powerDef, level, starRank) + BonusFor(powerTags).CriticalHealingPercent;
    public float GetCriticalDamageAbs(PowerTags powerTags) => BonusFor(powerTags).CriticalDamageAbs;
    public float GetCriticalHealingAbs(PowerTags powerTags) => BonusFor(powerTags).CriticalHealingAbs;
    public List<PowerDef> GetStatBonusOnCriticalHitPower() => Bonus.OnCriticalHitPower;

    /// Every hit fills a bucket by about its chance; a full bucket makes a critical hit.
    public bool LogAndCheckForCriticalHit(PowerDef powerDef, float level)
    {
        // The cheat returns before the bucket is touched, so it doesn't disturb the count.
        if (powerDef.CanLandCriticalHit && IsOfPlayers && HasCheat(CheatManagerGo.StateCheats.Crits100)) return true;
        // The random factor hides the rhythm: a chance of 0.4 adds 0.2 to 0.6, so the third hit or
        // so is critical.
        _criticalHitBucket += CalculateCriticalHitChance(powerDef, level, false) * Dice.Range(0.5f, 1.5f);
        if (_criticalHitBucket < 1) return false;
        if (_criticalHitBucket > 1) _criticalHitBucket -= 1;
        return true;
    }
}
