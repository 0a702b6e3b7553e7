using Game.Battle;
using Game.Client;
using Game.Floor;
using static Game.Floor.LocalizationEntries;

namespace Game.Meta;

/// Puts into words what a skill does at a rank.
public sealed partial class InspectPassiveAbilityModal
{
    private const string Whole = "{0:0}", Tenths = "{0:0.#}", Percent = "{0:0.#}%";

    private int GameplayLevel =>
        World.GetHeroDef(_hero.Id) is { } record ? Player.MetaGame!.GetRarityCorrectedHeroLevel(record.Rarity, _hero.Level) : _hero.Level;

    private static string Text(string format, float value) => string.Format(Engine.Texts.Culture, format, value);

    /// What the placeholders of its description stand for.
    public Dictionary<string, string> InterpretDescriptionString(PassiveDef passive, int passiveLevel)
    {
        var map = new Dictionary<string, string> { ["HERO_NAME"] = _heroAsset?.LocalizedName.GetLocalizedString() ?? "" };
        Put("T_CHANCE", passive.TriggerChances, value => Text(Percent, value * 100));
        Put("T_VALUE", passive.TriggerValues, value => Text(Percent, value * 100));
        Put("T_COUNT", passive.TriggerCounts, value => $"{value}");
        Put("T_EVERYCOUNT", passive.TriggerEveryCounts, value => $"{value}");
        Put("T_COOLDOWN", passive.TriggerCooldowns, value => Text(Tenths, value));
        Put("T_SAMETARGETCOUNT", passive.TriggerSameTargetHitCounts, value => $"{value}");
        if (PassiveDef.ForLevel(passive.StatBonuses, passiveLevel) is { } bonus) PutBonus(map, bonus);
        if (PassiveDef.ForLevel(passive.PowerDefs, passiveLevel) is { } power) PutPower(map, power);
        foreach (var part in PassiveDef.ForLevel(passive.PassiveAbilities, passiveLevel)?.GetAllPowerDefs().OfType<PowerDef>() ?? [])
            if (part.Healing > 0) map.TryAdd("PWR_HEAL", Text(Whole, CombatMaths.CalculateScaledHealing(part, GameplayLevel, 1)));
            else if (part.BaseDamage > 0) map.TryAdd("PWR_DMG", Text(Whole, CombatMaths.CalculateScaledDamage(part, GameplayLevel, 1)));
        return map;

        void Put<T>(string name, T[]? byLevel, Func<T, string> write)
        {
            if (byLevel is { Length: > 0 }) map[name] = write(PassiveDef.ForLevel(byLevel, passiveLevel)!);
        }
    }

    private static void PutBonus(Dictionary<string, string> map, StatBonusDef bonus)
    {
        foreach (var (name, abs, percent) in ((string, float, float)[])
        [
            ("DMG", bonus.DamageAbs, bonus.DamagePercent), ("HEA", bonus.HealingAbs, bonus.HealingPercent), ("DEF", bonus.DefenseAbs, bonus.DefensePercent),
            ("HP", bonus.HitpointsAbs, bonus.HitpointsPercent), ("CRTDMG", bonus.CriticalDamageAbs, bonus.CriticalDamagePercent),
            ("CRTHEA", bonus.CriticalHealingAbs, bonus.CriticalHealingPercent), ("CRTRATE", bonus.CriticalRateAbs, bonus.CriticalRatePercent),
        ])
        {
            map[$"STAT_{name}_ABS"] = Text(Whole, abs);
            map[$"STAT_{name}_PCT"] = Text(Percent, percent * 100);
        }
        map["STAT_CRTRST_PCT"] = Text(Percent, bonus.CriticalResistancePercent * 100);
        map["STAT_AREA_PCT"] = Text(Percent, bonus.AbilityAreaSizePercent * 100);
    }

    private void PutPower(Dictionary<string, string> map, PowerDef power)
    {
        map["SIDEEFFECT_TYPE"] = LocalizationGlobals.GetLocalizedKey(power.SideEffectId).GetLocalizedString();
        map["SIDEEFFECT_TIME"] = Text(Tenths, CombatMaths.CalculateSideEffectTimer(_hero.Level, StatsOutputTools.RulesOfSideEffects, power));
        map["PWR_CHARGE"] = Text(Percent, power.DirectChargeGain * 100);
        map["PWR_DMG"] = Text(Whole, CombatMaths.CalculateScaledDamage(power, GameplayLevel, 1));
        map["PWR_HEAL"] = Text(Whole, CombatMaths.CalculateScaledHealing(power, GameplayLevel, 1));
        map["PWR_CRTDMG"] = Text(Whole, CombatMaths.CalculateScaledCritDamageMultiplier(power, GameplayLevel, 1));
        map["PWR_CRTRATE"] = Text(Tenths, CombatMaths.CalculateScaledCritChance(power, GameplayLevel, 1));
    }

    /// Names what changes from rank to rank.
    public string GetRelevantPassiveLevelText(PassiveDef passiveDef, int level)
    {
        if (PassiveDef.ForLevel(passiveDef.LevelDescriptions, level) is { } description) return LocalizationGlobals.MetaGame(description).GetLocalizedString();
        if (Changes(passiveDef.TriggerCounts, 1)) return Say(UI_TRIGGER_TIMES, passiveDef.TriggerCounts);
        if (Changes(passiveDef.TriggerEveryCounts, -1)) return Say(UI_TRIGGER_EVERY_TIMES, passiveDef.TriggerEveryCounts);
        if (Changes(passiveDef.TriggerSameTargetHitCounts, -1)) return Say(UI_TRIGGER_SAME_TARGET_COUNT, passiveDef.TriggerSameTargetHitCounts);
        if (Changes(passiveDef.TriggerCooldowns, -1)) return Say(UI_TRIGGER_COOLDOWN, passiveDef.TriggerCooldowns);
        if (Changes(passiveDef.ContinuousTriggerTickTimes, -1)) return Say(UI_TRIGGER_COOLDOWN, passiveDef.ContinuousTriggerTickTimes);
        if (Changes(passiveDef.TriggerChances, 1)) return UI_TRIGGER_CHANCE.GetLocalizedString([PassiveDef.ForLevel(passiveDef.TriggerChances, level) * 100]);
        if (Changes(passiveDef.TriggerValues, 1)) return UI_TRIGGER_THRESHOLD.GetLocalizedString([PassiveDef.ForLevel(passiveDef.TriggerValues, level) * 100]);

        if (PassiveDef.ForLevel(passiveDef.StatBonuses, level) is { } bonus) return Joined(StatsOutputTools.CreateString(bonus));
        if (PassiveDef.ForLevel(passiveDef.PowerDefs, level) is { } power)
            return Joined(StatsOutputTools.CreateString(power, GameplayLevel, 1, 1, false, false));
        if (PassiveDef.ForLevel(passiveDef.PassiveAbilities, level)?.GetPowerDef() is { } done)
            return Joined(StatsOutputTools.CreateString(done, GameplayLevel, 1, 1, false, false));

        var character = NewCharacterAssets.Instance?.GetCharacterDef(_hero.Id, "");
        var other = PassiveDef.ForLevel(passiveDef.OverriddenSpecialAbilityIds, level) is { } id
            ? character?.GetAction(id) : PassiveDef.ForLevel(passiveDef.OverriddenSpecialAbilities, level);
        return character?.SpecialAbility?.GetPowerDef() is { } old && other?.GetPowerDef() is { } instead
            ? GetOverridenSpecialAbilityText(old, instead) : "Unable to parse passive";

        string Say<T>(LocalizedKey key, T[] byLevel) => key.GetLocalizedString([PassiveDef.ForLevel(byLevel, level)]);
    }

    /// A list with one entry for all ranks changes nothing.
    private static bool Changes<T>(T[]? byLevel, int way) where T : IComparable<T> =>
        byLevel is { Length: > 1 } && Math.Sign(byLevel[1].CompareTo(byLevel[0])) == way;

    /// Stat lists have a line for each value.
    private static string Joined(string lines) => lines.Trim().Replace("\n", ", ");

    public string GetOverridenSpecialAbilityText(PowerDef oldSpecialDef, PowerDef passivePowerDef)
    {
        string text = Joined(StatsOutputTools.CreateStatsOutput(oldSpecialDef, passivePowerDef, _hero.Level).ToString());
        if (text.Length > 0) return text;
        if (oldSpecialDef.SpellId == passivePowerDef.SpellId) return "Unable to parse special override passive";
        if (NewCharacterAssets.Instance is not { } assets || assets.GetSpellAsset(oldSpecialDef.SpellId)?.Def is not { } old
            || assets.GetSpellAsset(passivePowerDef.SpellId)?.Def is not { } now)
            return "";
        if (old.GetPowerDef() is { } before && now.GetPowerDef() is { } after)
            text = Joined(StatsOutputTools.CreateStatsOutput(before, after, _hero.Level).ToString());
        return text.Length > 0 ? text : Joined(StatsOutputTools.CreateStatsOutput(old, now).ToString());
    }
}
