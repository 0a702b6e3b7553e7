/*
 * Works out a hit in stages. CalculateBaseDamage builds the attacker's side, CalculateDamageDealt
 * applies the target's defence, then the scales from the rules, then direct damage, and the second
 * CalculateDamageReceived trims the result for a hero low on health. The first
 * CalculateDamageReceived runs these stages in that order and hands a DamageStruct from one to the
 * next. Healing takes a single step of its own in CalculateFinalHealing.
 */
using Proto.GameData.GameMode;
using static Game.Battle.Combat;
using Modifier = Proto.CombatModifier.Types.CombatModifierType;

namespace Game.Battle;

/// What a hit does: its base damage, what the defence lets through, and what a last stand takes off.
public static partial class CombatMaths
{
    /// <summary>
    /// The share let through is 1000 / (3 * defence + 1000): all of it at defence 0, 0.4 at 500 and
    /// a quarter at 1000.
    /// </summary>
    private const float DefenseScale = 1000, DefenseWeight = 3;

    public static DamageStruct CalculateDamageReceived(RuntimeBattleRules battleRules, CharacterGo? source, float sourceLevel, float sourceStarRank,
        CharacterGo target, PowerDef? power, PowerTags powerTags, bool applyArmorResidualDamageToHealth)
    {
        var damage = CalculateBaseDamage(battleRules, source, sourceLevel, sourceStarRank, target, power, powerTags);
        return CalculateDamageReceived(CalculateDamageDealt(damage, battleRules, source, target, power), target, battleRules, applyArmorResidualDamageToHealth);
    }

    public static DamageStruct CalculateBaseDamage(RuntimeBattleRules battleRules, CharacterGo? source, float sourceLevel, float sourceStarRank,
        CharacterGo target, PowerDef? power, PowerTags powerTags)
    {
        var damage = new DamageStruct { DamageType = power?.TypeOfAttack ?? AttackType.Normal };
        // No attack or critical damage for a Protected target. Direct damage is added later, in
        // CalculateDamageDealt, and doesn't pass this check.
        if (power is null || target.SideEffectComponent.HasSideEffect(SideEffectId.Protected)) return damage;

        // Without a source the power's own damage counts at star rank 1, whatever sourceStarRank
        // says. A hit on oneself uses the power's self damage instead of the attack.
        damage.AttackDamage = source is null ? CalculateScaledDamage(power, sourceLevel, 1)
            : source == target ? CalculateScaledSelfDamage(power, sourceLevel, sourceStarRank) * source.CalculateDamageMultiplier()
            : source.CalculateAttack(power, sourceLevel, sourceStarRank, powerTags) * source.CalculateDamageMultiplier();
        if (source is null) return damage;

        if (source.SideEffectComponent.HasSideEffect(SideEffectId.Taunted)) damage.AttackDamage *= battleRules.SideEffects?.TauntedDamageMultiplier ?? 1;
        if (IsTeamInMask(source.Team, TeamId.AllEnemies))
            damage.AttackDamage *= battleRules.CombatModifiers.GetValue(Modifier.EnemyAndSummonsDamageOutputScale);
        // StatBonus together with CriticalAttack rules the critical part out. It comes on top of
        // AttackDamage, which already holds the factors above: attack 200, percent 0.5 and
        // absolute 10 give 110 extra.
        if ((powerTags & (PowerTags.CriticalAttack | PowerTags.StatBonus)) == PowerTags.CriticalAttack)
            damage.CriticalDamage = damage.AttackDamage * source.CalculateCriticalDamagePercent(power, sourceLevel, sourceStarRank, powerTags)
                + source.GetCriticalDamageAbs(powerTags);
        return damage;
    }

    public static DamageStruct CalculateDamageDealt(DamageStruct baseDamage, RuntimeBattleRules battleRules, CharacterGo? source, CharacterGo? target,
        PowerDef? power)
    {
        var damage = baseDamage;
        if (target is not null) ApplyDamageDefenseScaling(ref damage, source, target);
        damage.Multiply(battleRules.CombatModifiers.GetValue(Modifier.GlobalDamageScale));
        if (target is not null && IsTeamInMask(target.Team, TeamId.AllHeroes))
            damage.Multiply(battleRules.CombatModifiers.GetValue(Modifier.HeroDamageInputScale));

        // Added last, so that neither defence nor the scales above change it. Only a last stand
        // can still lower it.
        if (power is not null) damage.DirectDamage += power.DirectDamage + (target is null ? 0 : power.DamageFractionOfMaxHp * target.MaxHitpoints);
        return damage;
    }

    /// A character doesn't defend itself against itself. Direct damage passes.
    public static void ApplyDamageDefenseScaling(ref DamageStruct damage, CharacterGo? source, CharacterGo target)
    {
        float share = source == target ? 1 : DefenseScale / (DefenseWeight * CalculateDamageDefenseValue(damage.DamageType, source, target) + DefenseScale);
        share *= target.CalculateDamageReceivedMultiplier(false);
        float criticalShare = 1 - target.CalculateCriticalResistance();
        // Checked before the critical part is scaled, so that a resistance of 1, which leaves 0 of
        // it, still sets the flag. Resistance under about 0.01 doesn't count.
        damage.CriticalDamageReduced = damage.CriticalDamage > 0 && criticalShare <= 0.99f;
        damage.AttackDamage *= share;
        damage.CriticalDamage *= share * criticalShare;
    }

    /// <summary>
    /// Psychic attacks meet the weaker of the two defences. An unknown type throws.
    /// </summary>
    public static float CalculateDamageDefenseValue(AttackType attackType, CharacterGo? source, CharacterGo target) => attackType switch
    {
        AttackType.Normal => target.CalculateDefense(false),
        AttackType.Magical => target.CalculateMagicalDefense(false, false),
        AttackType.Psychic => MathF.Min(target.CalculateDefense(false), target.CalculateMagicalDefense(false, false)),
        _ => throw new ArgumentOutOfRangeException(nameof(attackType), $"Unrecognized attack type '{attackType}'"),
    };

    /// Heroes who are nearly dead take less, if the rules say so.
    public static DamageStruct CalculateDamageReceived(DamageStruct damageDealt, CharacterGo target, RuntimeBattleRules battleRules,
        bool applyArmorResidualDamageToHealth)
    {
        if (battleRules.LastStand is not { Mode: LastStandRules.Types.LastStandMode.ReduceDamageWhenHpFractionBelowThreshold } rules
            || !target.HasRulesOfHeroes)
            return damageDealt;
        // While armour is left, the reduction applies only if the caller lets the rest of a hit go
        // through to health.
        if (target.HealthNormalised >= rules.HpFractionThreshold || target.Armor > 0 && !applyArmorResidualDamageToHealth) return damageDealt;

        float total = damageDealt.TotalDamage, pastArmor = total - target.Armor;
        // Only the part past the armour shrinks. Total 100, armour 40 and multiplier 0.5 give 0.6
        // * -0.5 + 1 = 0.7, so 70 remain: 40 for the armour and 30 of the other 60.
        if (pastArmor > 0 && total > 0) damageDealt.Multiply(Maths.Clamp01(pastArmor / total) * (rules.DamageMultiplier - 1) + 1);
        return damageDealt;
    }

    /// <summary>
    /// A critical heal raises only the scaled healing, and needs a source. Healing 100 with percent
    /// 0.5 and absolute 20 becomes 170; direct healing and the share of maximum hitpoints are added
    /// after that, unraised.
    /// </summary>
    public static float CalculateFinalHealing(CharacterGo? source, CharacterGo? target, PowerDef power, float level, float starRank, PowerTags powerTags)
    {
        float healing = source?.CalculateHealing(power, level, starRank, powerTags) ?? CalculateScaledHealing(power, level, starRank);
        if (source is not null && (powerTags & PowerTags.CriticalHeal) != 0)
            healing = healing * (1 + source.CalculateCriticalHealingPercent(power, level, starRank, powerTags)) + source.GetCriticalHealingAbs(powerTags);
        return healing + power.DirectHealing + (target is null ? 0 : power.HealingFractionOfMaxHp * target.MaxHitpoints);
    }
}
