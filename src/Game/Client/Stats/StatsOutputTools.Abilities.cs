/*
 * Builds the stat list for a hero's ability. CreateStatsOutput first takes the one branch that
 * fits, in the order transformation, beam, targeted beam and plain power, then adds a cast spell
 * and any aimed powers whichever branch ran. The helpers write into the same list, and Put keeps
 * only the first entry of a type, so the order of the calls decides which value is shown. Absent
 * parts of an ability are skipped without an error.
 */
using Game.Battle;
using Game.Floor;
using static Game.Battle.CombatMaths;
using static Game.Floor.LocalizationEntries;
using static Game.Client.StatsOutputTools.StatsOutputData;

namespace Game.Client;

/// What heroes can do.
public static partial class StatsOutputTools
{
    public static StatsOutputData CreateStatsOutput(AbilityDef abilityDef, CharacterDef characterDef, int gameplayLevel, int displayLevel, float starRank,
        StatBonusDef statBonuses, bool showChargeTime)
    {
        var list = new StatsOutputData(DataType.AbilityDef, ": ");
        // Fixes levels, rank and flags so that each power of the ability is described alike; only
        // the bonuses vary.
        StatsOutputData Of(PowerDef power, StatBonusDef? bonuses) => CreateStatsOutput(power, gameplayLevel, displayLevel, starRank, true, false, bonuses);
        // Time is the inverse of speed, and the bonus is a fraction: speed 0.1 with 0.25 gives 1 /
        // 0.1 / 1.25 = 8 seconds. The check for above 0 also keeps the division valid.
        if (showChargeTime && characterDef.GetChargeSpeed(null) is > 0 and var speed)
            list.Put(StatType.ChargeTime, 1 / speed / (1 + statBonuses.ChargeRatePercent), Tenths, UI_STATS_FORMAT_SEC);

        var power = abilityDef.GetPowerDef();
        // The first match wins, and a beam without a Power falls through to the later branches.
        if (abilityDef.Transform is { } transform) PutTransform(list, transform, characterDef, gameplayLevel, starRank, statBonuses);
        else if (abilityDef.Beam is { Power: { } beamPower } beam)
        {
            list.Put(StatType.Target, STS_SHAPE_LINE);
            // A period of 0 tells PutBeam to show one hit and not a rate. The cast cuts the star
            // rank down, so 3.5 counts as 3.
            PutBeam(list, beamPower, gameplayLevel, (int)starRank, statBonuses, beam.OnlyDamageOnce ? 0 : beam.DamagePeriodTime);
            // Here a single hit is passed as 1, not as the 0 that PutBeam takes.
            PutChargePerSecond(list, beamPower, gameplayLevel, (int)starRank, beam.OnlyDamageOnce ? 1 : beam.DamagePeriodTime);
            if (!beam.OnlyDamageOnce) list.Put(StatType.Duration, beam.EndDelay, Tenths, UI_STATS_FORMAT_SEC);
            if (CreateStatsOutputForSideEffects(beamPower, 1, 1, 0, gameplayLevel, displayLevel, starRank, statBonuses) is { } sideEffects)
                list.AddAll(sideEffects);
        }
        else if (abilityDef.TargetedBeam is { } held)
        {
            AddArea(list, abilityDef, true);
            if (held.Power is { } heldPower) PutBeam(list, heldPower, gameplayLevel, (int)starRank, statBonuses, held.PowerPeriod);
            if (held.PowerAtEnd is { } last) list.AddAll(Of(last, statBonuses));
            if (held.Duration > 0) list.Put(StatType.Duration, held.Duration, Tenths, UI_STATS_FORMAT_SEC);
        }
        else if (power is { SpellId: 0 })
        {
            // The flight power gets its own nested list, and null bonuses.
            if (abilityDef.RangedCombat?.FlightPower is { } flight) list.AddNested(Of(flight, null), STS_FLIGHT_PATH);
            // A power that summons a character shows no area.
            if (power.Summon is not { CharacterId: not 0 }) AddArea(list, abilityDef, true);
            list.AddAll(Of(power, statBonuses));
        }

        // Powers with a SpellId were passed over by the last branch and are handled here. If the
        // spell is not found, neither its stats nor the power's own are added.
        if (power is { SpellId: not 0 } && SpellOf(power.SpellId) is { } spell) AddCastSpell(list, abilityDef, power, spell, Of(power, statBonuses),
            CreateStatsOutput(spell.Def, gameplayLevel, displayLevel, starRank, power.SpellModIds, statBonuses));
        foreach (var aimed in (abilityDef.JumpAttack?.AimedPowers ?? []).Concat(abilityDef.GoldenFist?.AimedPowers ?? []))
            list.AddAll(CreateStatsOutput(aimed, gameplayLevel, displayLevel, starRank, statBonuses));
        return list;
    }

    private static void AddArea(StatsOutputData list, AbilityDef ability, bool namesTeam)
    {
        // An ability without an area yields null and leaves the list as it was.
        if (CreateStatsOutput(ability.GetCatchArea(), namesTeam ? ability.TargetFilters?.TeamFilter : null) is { } area) list.AddAll(area);
    }

    /// A spell that says the same things as the power gets a list of its own.
    private static void AddCastSpell(StatsOutputData list, AbilityDef ability, PowerDef power, NewSpellAsset spell, StatsOutputData own, StatsOutputData cast)
    {
        // The area is listed only when the power itself damages or heals, not when it merely casts
        // the spell.
        if (power.BaseDamage != 0 || power.Healing > 0)
        {
            // Ranged attacks say whom they hit in place of a shape, and count as aimed at
            // opponents when no team is set.
            if (ability.RangedCombat is not null) list.Put(StatType.Target, OneOf(ability.TargetFilters?.TeamFilter ?? TargetTeam.OpponentTeam));
            else AddArea(list, ability, false);
        }
        list.AddAll(own);
        if (cast.HasOverlapWith(own)) list.AddNested(cast, spell.LocalizedName);
        else list.AddAll(cast);
    }

    /// A period of 0: it hits once.
    private static void PutBeam(StatsOutputData list, PowerDef power, int level, int star, StatBonusDef statBonuses, float period)
    {
        bool isOnce = period <= 0;
        // Dividing by 1 leaves the amount per hit unchanged. For 30 damage, a period of 0.5 shows
        // 60 per second, while a period of 0 shows 30 as plain damage.
        if (isOnce) period = 1;
        string format = isOnce ? Whole : Tenths;
        if (CalculateScaledDamage(power, level, 1) is > 0 and var damage)
        {
            list.Put(isOnce ? StatType.Damage : StatType.Dps, damage / period, format,
                benefit: GetUpgradeBenefit(CalculateScaledDamage, power, level, star) / period);
            list.Put(StatType.DamageType, LocalizationGlobals.GetLocalizedKey(power.TypeOfAttack));
        }
        if (CalculateScaledHealingWithStatBonus(power, statBonuses, level, 1) is > 0 and var healing)
            list.Put(isOnce ? StatType.Healing : StatType.Hps, healing / period, format,
                benefit: GetUpgradeBenefit(CalculateScaledHealingWithStatBonus, power, statBonuses, level, star) / period);
    }

    private static void PutTransform(StatsOutputData list, TransformAbilityDef transform, CharacterDef character, int level, float star, StatBonusDef bonuses)
    {
        // Without the matching variation nothing is added, not even the duration.
        if (Array.Find(character.CharacterVariations, known => known.Id == transform.TransformedVariationId) is not { } variation) return;
        list.PutText(StatType.Health, Text(CalculateScaledHitpointsWithStatBonus(character, bonuses, level, star, variation), Whole));
        // The percentage applies before the flat amount: 100 with 0.2 and 15 gives 100 * 1.2 + 15
        // = 135.
        list.PutText(StatType.Defense, Text(CalculateScaledDefense(character, level, star, variation) * (1 + bonuses.DefensePercent)
            + bonuses.DefenseAbs, Whole));
        list.PutText(StatType.Protection, Text(CalculateScaledMagicResistance(character, level, star, variation) * (1 + bonuses.MagicalResistancePercent)
            + bonuses.MagicalResistanceAbs, Whole));
        if (character.GetAction(variation.RegularAttackId) is { } attack && attack.GetPowerDef() is { } power)
        {
            float damage = CalculateScaledDamage(power, level, 1) * (1 + bonuses.DamagePercent) + bonuses.DamageAbs;
            list.PutText(StatType.Damage, Text(damage, Whole));
            if (damage > 0) list.Put(StatType.DamageType, LocalizationGlobals.GetLocalizedKey(power.TypeOfAttack));
            // Rounds down to tenths before formatting, which would round to nearest: 1.29 shows as
            // 1.2, not 1.3.
            list.Put(StatType.AttackSpeed, MathF.Floor(attack.RecoveryTime * 10) / 10, Tenths, UI_STATS_FORMAT_SEC);
        }
        list.PutText(StatType.Duration, $"{transform.TimeInState}s.");
    }
}
