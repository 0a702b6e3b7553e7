/*
 * Derives a character's combat numbers on demand. CombatMaths scales the authored value by level
 * and star rank, and the methods here add what applies to this character: bonuses, battle rules,
 * level modifications and side effect factors. Results are returned and not stored, except that
 * CalculateMaxHitpoints may replace _health. The rules come from the current game mode, so the
 * methods that read them need one to be set.
 */
using static Game.Battle.Combat;
using static Game.Battle.CombatMaths;
using static Proto.CombatModifier.Types;

namespace Game.Battle;

/// A character's numbers: the authored ones at its level, changed by bonuses, rules and side effects.
public abstract partial class CharacterGo
{
    /// <summary>
    /// Shared by all characters as the empty bonus, so nobody may write to it.
    /// </summary>
    private static readonly StatBonusDef _noBonus = new();

    private RuntimeBattleRules Rules => LevelScene.GameMode!.BattleRules;

    /// Only the server keeps bonuses.
    private StatBonusDef Bonus => StatBonusComponent?.GetStatBonus(StatBonusComponent.DefaultContext) ?? _noBonus;
    private StatBonusDef BonusFor(PowerTags powerTags) => StatBonusComponent?.GetStatBonus(new StatBonusComponent.StatBonusContext(powerTags)) ?? _noBonus;
    private bool Has(SideEffectId sideEffect) => SideEffectComponent.HasSideEffect(sideEffect);

    /// `hitpointsDrainSpeed` in hit points a second.
    public void CalculateMaxHitpoints(out float maxHitpoints, out float hitpointsDrainSpeed)
    {
        maxHitpoints = CalculateScaledHitpointsWithStatBonus(_def, Bonus, Level, StarRank, _curVariation);
        // The level's multiplier and the health rule stack, for characters without a controlling
        // player only: 100 * 1.5 * 2 gives 300.
        if (!_isPlayerControlled)
        {
            if (_setup?.statsModifications?.multipliers is { } multipliers) maxHitpoints *= multipliers.maxHitpointsMultiplier;
            maxHitpoints *= Rules.CombatModifiers.GetValue(CombatModifierType.EnemyAndSummonsHealthScale);
        }
        // Both factors must be positive, or nothing drains. A share of 0.02 with multiplier 1 and
        // 500 hit points drains 10.
        hitpointsDrainSpeed = _def.HealthDrainPercent > 0 && Blackboard.HealthDrainMultiplier > 0
            ? Blackboard.HealthDrainMultiplier * _def.HealthDrainPercent * maxHitpoints : 0;
        // Beyond the threshold the pool moves to double precision, and nothing here moves it back.
        // Callers set the capacity after this call, so that it reaches the new object.
        if (maxHitpoints > thresholdForDoublePrecisionHealth && _health is HealthSinglePrecision) _health = new HealthDoublePrecision(_health);
    }

    public float CalculateCharacterArmor()
    {
        // Bonuses are missing on a client, so armor worked out there would be too low or wrong.
        AssertIsServer();
        return CalculateScaledCharacterArmorWithStatBonus(_def, Bonus, Level, StarRank, _curVariation, Blackboard.InitialMaxHitpoints);
    }

    public float CalculateAttack(PowerDef powerDef, float level, float starRank, PowerTags powerTags)
    {
        var bonus = BonusFor(powerTags);
        float damage = CalculateScaledDamage(powerDef, level, starRank) * (1 + bonus.DamagePercent);
        // A power that deals no damage gets no absolute bonus either, so it can't start to hurt.
        if (damage <= 0) return 0;

        // Side effects scale the absolute bonus too: 100 with 20 percent, 10 absolute and a factor
        // of 0.5 gives (120 + 10) * 0.5 = 65.
        damage = (damage + bonus.DamageAbs) * SideEffectComponent.Factor(static kind => kind.DamageDealt);
        if (Has(SideEffectId.Weakened)) damage -= SubtractedFromWeakened(Rules.SideEffects);
        // The subtraction for weakness can exceed a small hit, and negative damage must not come
        // out.
        return Math.Max(damage, 0);
    }

    /// It comes off between the factors: those of weakness and cold still count for it.
    private float SubtractedFromWeakened(Proto.GameData.GameMode.SideEffectRules rules) =>
        rules.WeakenedDamageSubtraction * rules.WeakenedDamageMultiplier * (Has(SideEffectId.Chilled) ? rules.ChilledAttackDamageMultiplier : 1);

    public float CalculateHealing(PowerDef powerDef, float level, float starRank, PowerTags powerTags)
    {
        var bonus = BonusFor(powerTags);
        float healing = CalculateScaledHealing(powerDef, level, starRank) * (1 + bonus.HealingPercent);
        // The absolute bonus goes only to powers that heal at all.
        return healing > 0 ? healing + bonus.HealingAbs : healing;
    }

    /// <summary>
    /// Player characters ignore the level's multiplier; without level data it is 1.
    /// </summary>
    public float CalculateDamageMultiplier() => _isPlayerControlled ? 1 : _setup?.statsModifications?.multipliers?.damageMultiplier ?? 1;

    public float CalculateHealingReceivedMultiplier(bool ignoreSideEffects) =>
        ignoreSideEffects ? 1 : SideEffectComponent.Factor(static kind => kind.HealingTaken);

    public float CalculateDamageReceivedMultiplier(bool ignoreSideEffects) =>
        ignoreSideEffects ? 1 : SideEffectComponent.Factor(static kind => kind.DamageTaken);

    /// Side effects count even when they are to be ignored.
    public float CalculateDefense(bool ignoreSideEffects)
    {
        var bonus = Bonus;
        float defense = CalculateScaledDefense(_def, Level, StarRank, _curVariation) * (1 + bonus.DefensePercent) + bonus.DefenseAbs;
        // The factor also covers the absolute bonus: (50 * 1.2 + 5) * 0.5 gives 32.5.
        return defense * SideEffectComponent.Factor(static kind => kind.Defense);
    }

    public float CalculateMagicalDefense(bool ignoreSideEffects, bool ignoreStatBonuses)
    {
        float resistance = CalculateScaledMagicResistance(_def, Level, StarRank, _curVariation);
        // Returns the scaled value alone, before a bonus is looked up.
        if (ignoreStatBonuses) return resistance;
        var bonus = Bonus;
        return resistance * (1 + bonus.MagicalResistancePercent) + bonus.MagicalResistanceAbs;
    }

    public float CalculateCriticalResistance()
    {
        // An override of 0 or more replaces the scaled value, so 0 is a real setting and a
        // negative one means none. The bonus is still added, and the clamp keeps the sum within 0
        // and 1: 0.9 + 0.3 gives 1.
        float resistance = _setup?.statsModifications?.overrides is { criticalResistanceOverride: >= 0 } overrides
            ? overrides.criticalResistanceOverride : CalculateScaledCriticalResistance(_def, Level, StarRank, _curVariation);
        return Maths.Clamp01(resistance + Bonus.CriticalResistancePercent);
    }

    public float CalculateAttackSpeedMultiplier(bool ignoreSideEffects)
    {
        // The global speed rule holds even when side effects are ignored.
        float speed = Rules.CombatModifiers.GetValue(CombatModifierType.GlobalAttackSpeed);
        return ignoreSideEffects ? speed : speed * SideEffectComponent.Factor(static kind => kind.AttackSpeed);
    }

    /// Of a full charge, a second.
    public float CalculateChargeRate() =>
        (1 + Bonus.ChargeRatePercent) * (HasRulesOfHeroes ? Rules.HeroSpecialAbilities?.HeroChargeRateMultiplier ?? 1 : 1) * _def.GetChargeSpeed(_curVariation);

    public float GetSummonLevelAddAbs() => Bonus.SummonLevelAddAbs;
}
