using Economy;
using Game.Backend;
using Game.Battle;
using Proto;
using Proto.Config;
using Proto.Extensions;
using Proto.GameCurrency;
using Proto.Player;

namespace Game.Client;

/// Heroes as a whole: what their next steps cost, and how many could take one.
public sealed partial class MetaGameTools
{
    /// None when no table prices the next level; no price can always be paid.
    public GameCurrencyPrice? GetHeroLevelUpPrice(int currentLevel, Rarity rarity) => Setup.HeroLevelPrice(currentLevel, rarity);

    private static bool CanAfford(GameCurrencyPrice? price) => Currencies?.CanAfford(price) ?? price is null;

    /// Held back by neither stars nor the player's own level, and with a price to pay.
    public bool CanAffordHeroLevelUp(Inventory.Types.Hero heroStats) =>
        World.GetHeroDef(heroStats.Id) is { } definition && !IsMaxHeroLevel(heroStats.Level, heroStats.StarRank)
        && !Setup.IsHighestHeroLevelForPlayer(heroStats.Level, Inventory.Player?.Level ?? 0)
        && Setup.HeroLevelCost(heroStats.Level, definition.Rarity) is { } cost
        && Gold >= cost.GoldPerLevel && BalanceOf(InventoryExtension.GameCurrencyEnumIdHeroXp) >= cost.XpPerLevel;

    public bool CanAffordHeroSpecialAbilityUpgrade(Inventory.Types.Hero heroStats) =>
        Gold >= GetGoldRequiredForUpgradingHeroSpecialAbility(heroStats.SpecialAbilityLevel, heroStats.Id);

    /// Owned heroes that can be evolved or levelled up now.
    public int HeroesCountToUpgrade()
    {
        int count = 0;
        foreach (var hero in Inventory.Heroes.Each())
            if (CanBeUpgraded(hero)) count++;
        return count;
    }

    private bool CanBeUpgraded(Inventory.Types.Hero hero)
    {
        if (World.GetHeroDef(hero.Id) is not { } definition) return false;
        if (!IsHeroMaxStarRank(hero.StarRank))
        {
            if (GetEvolveCost(hero.StarRank + 1, definition.Rarity) is { } cost && CardsOf(hero.Id) >= cost.CardsRequired && CanAfford(cost.Price)) return true;
            if (hero.StarRank < 1) return false;
        }
        return CanAffordHeroLevelUp(hero);
    }

    public int HeroesCountToUnlock()
    {
        int count = 0;
        foreach (var cards in Inventory.HeroCards.Each())
            if (Inventory.FindHero(cards.Id) is null && CanAffordUnlockHero(cards.Id)) count++;
        return count;
    }

    public bool CanAffordUnlockHero(CharacterTypeId id) =>
        Inventory.FindHeroCards(id) is { } cards && World.GetHeroDef(id) is { } definition
            && cards.CardsOwned >= GetCardsRequiredForUnlocking(definition.Rarity);

    public int HeroesNewCount() => Inventory.NewItems?.Heroes.Count ?? 0;

    public bool ShowHeroPowerUpgradesAsNew(CharacterTypeId heroId) =>
        Inventory.FindHero(heroId) is { } hero && HeroMeetsSpecialAbilityUpgradeRequirements(hero)
            && Inventory.NewItems?.HeroPowerUpgrades.Contains(heroId) == true;

    /// An invalid rarity stands for all.
    public bool HeroMatchesRarity(Hero? heroDef, Rarity rarity) => heroDef is not null && (rarity == Rarity.Invalid || heroDef.Rarity == rarity);

    /// Known or with cards, but not owned. One that is both is listed twice.
    public void GetUncollectedHeroIds(out List<CharacterTypeId> uncollected, Rarity rarity) =>
        uncollected = [.. Inventory.HeroCards.Select(cards => cards.Id).Where(id => Inventory.FindHero(id) is null).Concat(Inventory.HeroesNotOwned)
            .Where(id => HeroMatchesRarity(World.GetHeroDef(id), rarity))];

    /// Never heard of.
    public void GetLockedHeroIds(out List<CharacterTypeId> locked, Rarity rarity) =>
        locked = [.. WorldConfiguration.Heroes?.Heroes_.Where(hero => HeroMatchesRarity(hero, rarity)).Select(hero => hero.Id)
            .Where(id => Inventory.FindHero(id) is null && Inventory.FindHeroCards(id) is null && !Inventory.HeroesNotOwned.Contains(id)) ?? []];

    public bool CanAffordEvolveHero(CharacterTypeId id) =>
        Inventory.FindHero(id) is { } hero
        && World.GetHeroDef(id) is { } definition
        && GetEvolveCost(hero.StarRank + 1, definition.Rarity) is { } cost
        && Inventory.FindHeroCards(id) is { } cards
        && CanAfford(cost.Price) && cards.CardsOwned >= cost.CardsRequired;

    /// The level that power and stats are computed with.
    public int GetRarityCorrectedHeroLevel(Rarity rarity, int level)
    {
        var rules = Setup.CharacterRarity;
        int increase = rarity switch
        {
            Rarity.Common => rules?.LevelIncreaseCommon ?? 0,
            Rarity.Rare => rules?.LevelIncreaseRare ?? 0,
            Rarity.Epic => rules?.LevelIncreaseEpic ?? 0,
            _ => throw new ArgumentOutOfRangeException(nameof(rarity), rarity, null),
        };
        return Math.Max(0, level + increase);
    }
}
