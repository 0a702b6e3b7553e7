using Game.Battle.Definitions;
using Proto;
using Proto.Player;
using EvolveCost = Proto.DynamicMetaGameSetup.Types.HeroEvolveMeta.Types.EvolveCost;

namespace Game.Meta;

/// What upgrades cost, and where they end.
public sealed partial class MetaGameTools
{
    public const int HighestStarRank = 5;
    private const int GoldPerLevel = 50;        // where no table tells

    public int GetGoldRequiredForLevelingUpCard(int currentLevel, CharacterTypeId characterTypeId) =>
        World.GetHeroDef(characterTypeId) is { } hero ? GetGoldRequiredForLevelingUpCard(currentLevel, hero.Rarity) : NotAvailable;
    public int GetGoldRequiredForLevelingUpCard(int currentLevel, SpellTypeId spellTypeId) =>
        World.GetSpellDef(spellTypeId) is { } spell ? GetGoldRequiredForLevelingUpCard(currentLevel, spell.Rarity) : NotAvailable;

    public int GetGoldRequiredForLevelingUpCard(int currentLevel, Rarity rarity)
    {
        var rules = Setup.PlayerLevel;
        return ByLevel(OfRarity(rarity, rules?.LevelUpCardGoldRequirements, rules?.LevelUpRareCardGoldRequirements, rules?.LevelUpEpicCardGoldRequirements), currentLevel)
            ?? (currentLevel + (int)rarity) * GoldPerLevel;
    }

    public int GetGoldRequiredForUpgradingHeroSpecialAbility(int currentSpecialAbilityLevel, CharacterTypeId characterTypeId) =>
        World.GetHeroDef(characterTypeId) is { } hero ? GetGoldRequiredForUpgradingHeroSpecialAbility(currentSpecialAbilityLevel, hero.Rarity) : NotAvailable;

    public int GetGoldRequiredForUpgradingHeroSpecialAbility(int currentSpecialAbilityLevel, Rarity rarity)
    {
        var rules = Setup.HeroPowerUpgradeRules;
        return ByUpgrade(OfRarity(rarity, rules?.UpgradeCommonGoldRequirements, rules?.UpgradeRareGoldRequirements, rules?.UpgradeEpicGoldRequirements), currentSpecialAbilityLevel)
            ?? NotAvailable;
    }

    public int GetGoldRequiredForUpgradingSpellAspect(int currentAspect, SpellTypeId spellTypeId) =>
        World.GetSpellDef(spellTypeId) is { } spell ? GetGoldRequiredForUpgradingSpellAspect(currentAspect, spell.Rarity) : NotAvailable;

    public int GetGoldRequiredForUpgradingSpellAspect(int currentAspect, Rarity rarity)
    {
        var rules = Setup.SpellAspectRules;
        return ByUpgrade(OfRarity(rarity, rules?.UpgradeCommonGoldRequirements, rules?.UpgradeRareGoldRequirements, rules?.UpgradeEpicGoldRequirements), currentAspect)
            ?? NotAvailable;
    }

    public int GetCardsRequiredForLevelingUpCard(int currentLevel) =>
        ByLevel(Setup.PlayerLevel?.LevelUpCardsRequirements, currentLevel) ?? (currentLevel + 1) * (currentLevel + 1);
    public int GetCardsRequiredForUpgradingHeroSpecialAbility(int currentSpecialAbilityLevel) =>
        ByUpgrade(Setup.HeroPowerUpgradeRules?.UpgradeCardRequirements, currentSpecialAbilityLevel) ?? 0;
    public int GetCardsRequiredForUnlocking(Rarity rarity) =>
        _player.MetaGameSetup?.HeroUnlock?.HeroUnlockRequirements.FirstOrDefault(rule => rule.Rarity == rarity)?.CardsRequired ?? 0;

    public EvolveCost? GetEvolveCost(int toStarRank, Rarity rarity) =>
        Setup.HeroEvolve?.EvolveCosts.FirstOrDefault(cost => cost.Rarity == rarity && cost.ToStarRank == toStarRank);
    public int GetCardsRequiredForEvolving(int currentStarRank, Rarity rarity) => GetEvolveCost(currentStarRank + 1, rarity)?.CardsRequired ?? -1;

    private static IList<int>? OfRarity(Rarity rarity, IList<int>? common, IList<int>? rare, IList<int>? epic) =>
        rarity switch { Rarity.Common => common, Rarity.Rare => rare, Rarity.Epic => epic, _ => null };

    // Levels count from 1 and upgrades from 0. Beyond the ends, the first and the last entry hold.
    private static int? ByLevel(IList<int>? table, int level) => ByUpgrade(table, level - 1);
    private static int? ByUpgrade(IList<int>? table, int upgrade) => table is { Count: > 0 } ? table[Math.Clamp(upgrade, 0, table.Count - 1)] : null;

    /// A star rank without a limit has no levels to gain.
    public bool IsMaxHeroLevel(int level, int starRank) =>
        Setup.HeroLevelUpPerLevel?.StarRankLimits.FirstOrDefault(limit => limit.StarRank == starRank) is not { } limit || level >= limit.MaxLevel;
    public bool IsOwnedHeroMaxLevel(CharacterTypeId heroId) => Inventory.FindHero(heroId) is { } hero && IsMaxHeroLevel(hero.Level, hero.StarRank);

    public bool IsOwnedHeroMaxLevelForPlayerLevel(CharacterTypeId heroId) =>
        Inventory.FindHero(heroId) is { } hero
        && Setup.HeroLevelUpPerLevel?.PlayerLevelLimits.FirstOrDefault(limit => limit.PlayerLevel == Inventory.Player?.Level) is { } limit
        && hero.Level >= limit.MaxLevel;

    public bool IsHeroMaxStarRank(int rank) => rank >= HighestStarRank;
    public bool IsOwnedHeroMaxStarRank(CharacterTypeId heroId) => Inventory.FindHero(heroId) is { } hero && IsHeroMaxStarRank(hero.StarRank);

    /// `checkNumRolledOut` also stops at the last upgrade that has been made for this hero.
    public bool IsMaxHeroSpecialAbilityLevel(int level, CharacterTypeId hero, bool checkNumRolledOut) =>
        level >= (Setup.HeroPowerUpgradeRules?.MaxUpgradeLevel ?? 0) || checkNumRolledOut && level >= (DefinitionOf(hero)?.SpecialAbilityUpgrades?.Length ?? 0);
    public bool IsOwnedHeroMaxSpecialAbilityLevel(CharacterTypeId heroId) =>
        Inventory.FindHero(heroId) is { } hero && IsMaxHeroSpecialAbilityLevel(hero.SpecialAbilityLevel, heroId, true);

    public bool IsMaxSpellLevel(int level) => level >= (Setup.LevelCaps?.MaxSpellLevel ?? 0);
    public bool IsMaxSpellAspectLevel(int level, SpellTypeId spell, bool checkNumRolledOut) =>
        level >= (Setup.SpellAspectRules?.MaxUpgradeLevel ?? 0)
        || checkNumRolledOut && level >= (NewCharacterAssets.Instance?.GetSpellAsset(spell)?.Def.Aspects?.Length ?? 0);
    public bool SpellMeetsAspectUpgradeRequirements(Inventory.Types.Spell spell) => IsMaxSpellLevel(spell.Level);

    public bool HeroMeetsSpecialAbilityUpgradeRequirements(Inventory.Types.Hero hero)
    {
        if (hero.StarRank == 0 || !IsMaxHeroLevel(hero.Level, hero.StarRank)) return false;
        int passiveLevel = Setup.HeroPowerUpgradeRules?.MinPassiveLevel ?? 0;
        if (passiveLevel > 0)
        {
            if (World.GetHeroDef(hero.Id) is not { } definition) return false;
            foreach (var id in definition.Passives)
                if (hero.PassivesOwned.FirstOrDefault(passive => passive.Id == id) is not { } owned || owned.Level < passiveLevel) return false;
        }
        return DefinitionOf(hero.Id)?.SpecialAbilityUpgrades is { Length: > 0 };
    }

    public bool CanHeroLevelUp(CharacterTypeId heroId) => Inventory.FindHero(heroId) is { } hero && CanHeroLevelUp(hero);
    public bool CanHeroLevelUp(Inventory.Types.Hero heroStats) =>
        heroStats.Level < (Setup.LevelCaps?.MaxHeroLevel ?? 0)
        && CanAffordHeroCardLevelUp(heroStats)
        && CardsOf(heroStats.Id) >= GetCardsRequiredForLevelingUpCard(heroStats.Level)
        && heroStats.StarRank > 0;

    public bool CanHeroUpgradeSpecialAbility(CharacterTypeId heroId) => Inventory.FindHero(heroId) is { } hero && CanHeroUpgradeSpecialAbility(hero);
    public bool CanHeroUpgradeSpecialAbility(Inventory.Types.Hero heroStats) =>
        HeroMeetsSpecialAbilityUpgradeRequirements(heroStats)
        && heroStats.SpecialAbilityLevel < (Setup.HeroPowerUpgradeRules?.MaxUpgradeLevel ?? 0)
        && CanAffordHeroSpecialAbilityUpgrade(heroStats)
        && CardsOf(heroStats.Id) >= GetCardsRequiredForUpgradingHeroSpecialAbility(heroStats.SpecialAbilityLevel);

    public bool CanAffordHeroCardLevelUp(Inventory.Types.Hero heroStats) => Gold >= GetGoldRequiredForLevelingUpCard(heroStats.Level, heroStats.Id);
}
