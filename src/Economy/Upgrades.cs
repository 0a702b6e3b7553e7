/*
 * Answers what a step of a hero, spell, power or passive costs, what it rewards and whether it is
 * the last, by looking it up in the rules it is given. Nothing is stored or spent here. Some
 * methods take the level before the step, others the level or star rank that it reaches, named
 * `toLevel` or `toStarRank`. Absent rules don't throw: they yield null, 0, `NotAvailable` or a
 * computed price, depending on the method. The `CardsToFinish` methods add up single steps until
 * the matching highest-level check says stop.
 */
using Proto;
using Proto.Config;
using Proto.Extensions;
using Proto.GameCurrency;
using Proto.Player;
using EvolveCost = Proto.DynamicMetaGameSetup.Types.HeroEvolveMeta.Types.EvolveCost;
using HeroLevelCost = Proto.DynamicMetaGameSetup.Types.HeroLevelUpPerLevelMeta.Types.Cost.Types.CostPerLevel;

namespace Economy;

/// What steps of heroes and spells cost, and where they end.
public static class Upgrades
{
    /// What costs that nothing sets and levels that nothing reaches answer.
    public const int NotAvailable = int.MaxValue;

    /// <summary>
    /// Ends the sum over stars in `CardsToFinish`.
    /// </summary>
    public const int HighestStarRank = 5;
    private const int GoldPerLevel = 50;        // where no table tells

    /// None when no table prices the next level.
    public static GameCurrencyPrice? HeroLevelPrice(this DynamicMetaGameSetup rules, int level, Rarity rarity)
    {
        // `level` is the one the hero has now: at level 4 the row with `ToLevel` 5 is priced.
        if (rules.HeroLevelCost(level, rarity) is not { } cost) return null;
        return new GameCurrencyPrice
        {
            Items =
            {
                new GameCurrencyPriceItem { CurrencyEnumId = Currencies.Gold, Amount = cost.GoldPerLevel },
                new GameCurrencyPriceItem { CurrencyEnumId = Currencies.HeroExperience, Amount = cost.XpPerLevel },
            },
        };
    }

    /// A rarity may have several tables.
    public static HeroLevelCost? HeroLevelCost(this DynamicMetaGameSetup rules, int level, Rarity rarity)
    {
        var tables = rules.HeroLevelUpPerLevel?.CostPerRarityAndLevel;
        // Without tables the comparison with null is false and the loop never runs. A table of the
        // right rarity that lacks the level doesn't end the search, as a later one may have it.
        for (int i = 0; i < tables?.Count; i++)
            if (tables[i].Rarity == rarity && tables[i].CostPerLevel.Find(level + 1, static (cost, to) => cost.ToLevel == to) is { } cost)
                return cost;
        return null;
    }

    /// <summary>
    /// Takes the level reached, unlike `HeroLevelPrice`: a step from 4 to 5 is priced with 4 and
    /// rewarded with 5.
    /// </summary>
    public static Prize? HeroLevelReward(this DynamicMetaGameSetup rules, int toLevel, Rarity rarity) =>
        rules.HeroLevelUpPerLevel?.LevelUpRewards.FirstOrDefault(reward => reward.Rarity == rarity && reward.ToLevel == toLevel)?.Prize;

    /// 0 for a star rank without a limit: it has no levels to gain.
    public static int HighestHeroLevel(this DynamicMetaGameSetup rules, int starRank) =>
        rules.HeroLevelUpPerLevel?.StarRankLimits.Find(starRank, static (limit, rank) => limit.StarRank == rank)?.MaxLevel ?? 0;

    /// <summary>
    /// A star rank without a limit has 0 as its highest level, so a hero of that rank counts as
    /// finished, not as unlimited.
    /// </summary>
    public static bool IsHighestHeroLevel(this DynamicMetaGameSetup rules, int level, int starRank) => level >= rules.HighestHeroLevel(starRank);

    /// How far heroes may run ahead of their player.
    public static bool IsHighestHeroLevelForPlayer(this DynamicMetaGameSetup rules, int level, int playerLevel) =>
        rules.HeroLevelUpPerLevel?.PlayerLevelLimits.Find(playerLevel, static (limit, level) => limit.PlayerLevel == level) is { } limit
            && level >= limit.MaxLevel;

    public static EvolveCost? EvolveCost(this DynamicMetaGameSetup rules, int toStarRank, Rarity rarity) =>
        rules.HeroEvolve?.EvolveCosts.Find((rarity, toStarRank), static (cost, to) => cost.Rarity == to.rarity && cost.ToStarRank == to.toStarRank);

    public static Prize? EvolveReward(this DynamicMetaGameSetup rules, int toStarRank, Rarity rarity) =>
        rules.HeroEvolve?.EvolveRewards.FirstOrDefault(reward => reward.Rarity == rarity && reward.ToStarRank == toStarRank)?.Prize;

    /// For all stars and steps of the power that are left.
    public static int CardsToFinish(this DynamicMetaGameSetup rules, Inventory.Types.Hero hero, Rarity rarity, int upgradesMade)
    {
        int cards = 0;
        // At rank 3 this adds the costs of ranks 4 and 5. A rank that has no cost set adds
        // nothing.
        for (int star = hero.StarRank + 1; star <= HighestStarRank; star++) cards += rules.EvolveCost(star, rarity)?.CardsRequired ?? 0;
        // Ends at `upgradesMade` at the latest. From level 1, with 3 upgrades made and a limit no
        // lower, levels 1 and 2 are added.
        for (int level = hero.SpecialAbilityLevel; !rules.IsHighestAbilityLevel(level, upgradesMade); level++) cards += rules.AbilityCards(level);
        return cards;
    }

    public static int CardsToUnlock(this DynamicMetaGameSetup rules, Rarity rarity) =>
        rules.HeroUnlock?.HeroUnlockRequirements.FirstOrDefault(rule => rule.Rarity == rarity)?.CardsRequired ?? 0;

    public static int CardGold(this DynamicMetaGameSetup rules, int level, Rarity rarity)
    {
#pragma warning disable CS0612      // these rules have no newer place
        var table = rules.PlayerLevel;
#pragma warning restore CS0612
        // The fallback serves only a missing or empty table or another rarity; a short table
        // repeats its last entry instead. At level 3, a rarity with the value 1 falls back to (3 +
        // 1) * 50 = 200.
        return ByLevel(OfRarity(rarity, table?.LevelUpCardGoldRequirements, table?.LevelUpRareCardGoldRequirements,
            table?.LevelUpEpicCardGoldRequirements), level)
            ?? (level + (int)rarity) * GoldPerLevel;
    }

    public static int SpellCards(int level) => (level + 1) * (level + 1);

    /// For all levels that are left.
    public static int CardsToFinish(this DynamicMetaGameSetup rules, Inventory.Types.Spell spell)
    {
        int cards = 0;
        // From level 1 with a cap of 4, the steps take 4 + 9 + 16 = 29 cards.
        for (int level = spell.Level; !rules.IsHighestSpellLevel(level); level++) cards += SpellCards(level);
        return cards;
    }

    /// <summary>
    /// Without caps the highest level is 0, which also ends the loop in `CardsToFinish` at once.
    /// </summary>
    public static bool IsHighestSpellLevel(this DynamicMetaGameSetup rules, int level) => level >= (rules.LevelCaps?.MaxSpellLevel ?? 0);

    public static int AbilityGold(this DynamicMetaGameSetup rules, int abilityLevel, Rarity rarity)
    {
        var table = rules.HeroPowerUpgradeRules;
        // `NotAvailable` is the largest int: compare with it before adding anything, or the sum
        // overflows.
        return ByUpgrade(OfRarity(rarity, table?.UpgradeCommonGoldRequirements, table?.UpgradeRareGoldRequirements, table?.UpgradeEpicGoldRequirements),
            abilityLevel) ?? NotAvailable;
    }

    /// <summary>
    /// Answers 0 without a table, since `CardsToFinish` adds these up and `NotAvailable` would
    /// overflow its sum.
    /// </summary>
    public static int AbilityCards(this DynamicMetaGameSetup rules, int abilityLevel) =>
        ByUpgrade(rules.HeroPowerUpgradeRules?.UpgradeCardRequirements, abilityLevel) ?? 0;

    /// `upgradesMade` counts those that the hero's character has.
    public static bool IsHighestAbilityLevel(this DynamicMetaGameSetup rules, int abilityLevel, int upgradesMade) =>
        abilityLevel >= (rules.HeroPowerUpgradeRules?.MaxUpgradeLevel ?? 0) || abilityLevel >= upgradesMade;

    /// Fully trained for its stars, with every passive at a level.
    public static bool MayUpgradeAbility(this DynamicMetaGameSetup rules, Inventory.Types.Hero hero, Hero? definition, int upgradesMade)
    {
        // Rank 0 is ruled out by itself, because a rank without a limit would pass the level
        // check.
        if (hero.StarRank == 0 || !rules.IsHighestHeroLevel(hero.Level, hero.StarRank)) return false;
        int passiveLevel = rules.HeroPowerUpgradeRules?.MinPassiveLevel ?? 0;
        // A passive that isn't owned compares as null and fails, and so does a missing definition.
        // A definition without passives passes.
        if (passiveLevel > 0 && definition?.Passives.All(id => hero.PassivesOwned.FirstOrDefault(passive => passive.Id == id)?.Level >= passiveLevel) != true)
            return false;
        // The power's own level isn't looked at; `IsHighestAbilityLevel` answers for that.
        return upgradesMade > 0;
    }

    /// Passive slots count from 0.
    public static int PassiveHeroLevel(this DynamicMetaGameSetup rules, int slot) =>
        rules.PassiveRules?.HeroLevelRequirements is { } levels && slot >= 0 && slot < levels.Count ? levels[slot] : NotAvailable;

    public static (int Essence, int PureEssence, int PrimalEssence) PassiveCost(this DynamicMetaGameSetup rules, int toLevel, int slot)
    {
        var table = rules.PassiveRules;
        var costs = slot switch { 0 => table?.SkillOneLevelUpCost, 1 => table?.SkillTwoLevelUpCost, 2 => table?.SkillThreeLevelUpCost,
            3 => table?.SkillFourLevelUpCost, _ => null };
        // Levels count from 1, so `toLevel` 2 reads entry 1. Any slot or level outside the tables
        // makes all three amounts `NotAvailable` together.
        return costs is null || toLevel is < 1 or > 3 || toLevel > costs.Count ? (NotAvailable, NotAvailable, NotAvailable)
            : (costs[toLevel - 1].Essence, costs[toLevel - 1].PureEssence, costs[toLevel - 1].PrimalEssence);
    }

    /// <summary>
    /// Null for other rarities passes through `ByLevel` and `ByUpgrade`, so that the caller's
    /// fallback applies.
    /// </summary>
    public static IList<int>? OfRarity(Rarity rarity, IList<int>? common, IList<int>? rare, IList<int>? epic) =>
        rarity switch { Rarity.Common => common, Rarity.Rare => rare, Rarity.Epic => epic, _ => null };

    // Levels count from 1 and upgrades from 0. Beyond the ends, the first and the last entry hold.
    public static int? ByLevel(IList<int>? table, int level) => ByUpgrade(table, level - 1);
    /// <summary>
    /// The count is checked first, as clamping to an upper end of -1 would throw. With 4 entries,
    /// upgrade -1 reads entry 0 and upgrade 9 reads entry 3.
    /// </summary>
    public static int? ByUpgrade(IList<int>? table, int upgrade) => table is { Count: > 0 } ? table[Math.Clamp(upgrade, 0, table.Count - 1)] : null;
}
