/*
 * Answers what the next step of a hero or spell costs in gold and cards, where its levels end, and
 * whether the player can take the step now. Costs and limits come from the setup, rarities and
 * finished upgrades from the definitions, and holdings from the inventory. Methods that take an id
 * look the thing up and pass it to the overload that does the work. For something the player does
 * not own, those checks answer false, which does not mean that levels are left.
 */
using Economy;
using Game.Backend;
using Game.Battle;
using Proto;
using Proto.Player;
using EvolveCost = Proto.DynamicMetaGameSetup.Types.HeroEvolveMeta.Types.EvolveCost;

namespace Game.Client;

/// What upgrades cost, and where they end.
public sealed partial class MetaGameTools
{
    public const int HighestStarRank = Upgrades.HighestStarRank;

    /// <summary>
    /// Gold depends on level and rarity alone, so the id serves only to find the rarity. An unknown
    /// hero gives NotAvailable.
    /// </summary>
    public int GetGoldRequiredForLevelingUpCard(int currentLevel, CharacterTypeId characterTypeId) =>
        World.GetHeroDef(characterTypeId) is { } hero ? GetGoldRequiredForLevelingUpCard(currentLevel, hero.Rarity) : NotAvailable;
    public int GetGoldRequiredForLevelingUpCard(int currentLevel, SpellTypeId spellTypeId) =>
        World.GetSpellDef(spellTypeId) is { } spell ? GetGoldRequiredForLevelingUpCard(currentLevel, spell.Rarity) : NotAvailable;

    public int GetGoldRequiredForLevelingUpCard(int currentLevel, Rarity rarity) => Setup.CardGold(currentLevel, rarity);

    public int GetGoldRequiredForUpgradingHeroSpecialAbility(int currentSpecialAbilityLevel, CharacterTypeId characterTypeId) =>
        World.GetHeroDef(characterTypeId) is { } hero ? GetGoldRequiredForUpgradingHeroSpecialAbility(currentSpecialAbilityLevel, hero.Rarity) : NotAvailable;

    public int GetGoldRequiredForUpgradingHeroSpecialAbility(int currentSpecialAbilityLevel, Rarity rarity) =>
        Setup.AbilityGold(currentSpecialAbilityLevel, rarity);

    /// <summary>
    /// Where the list has nothing for the level, the square of the next level is taken: 25 cards at
    /// level 4.
    /// </summary>
    public int GetCardsRequiredForLevelingUpCard(int currentLevel) =>
#pragma warning disable CS0612      // these rules have no newer place
        Upgrades.ByLevel(Setup.PlayerLevel?.LevelUpCardsRequirements, currentLevel) ?? (currentLevel + 1) * (currentLevel + 1);
#pragma warning restore CS0612
    public int GetCardsRequiredForUpgradingHeroSpecialAbility(int currentSpecialAbilityLevel) =>
        Setup.AbilityCards(currentSpecialAbilityLevel);
    /// <summary>
    /// 0 when there is no setup or it names no number for this rarity.
    /// </summary>
    public int GetCardsRequiredForUnlocking(Rarity rarity) =>
        _player.MetaGameSetup?.CardsToUnlock(rarity) ?? 0;

    public EvolveCost? GetEvolveCost(int toStarRank, Rarity rarity) => Setup.EvolveCost(toStarRank, rarity);
    /// <summary>
    /// Costs are kept under the rank they lead to: a hero of rank 2 needs the entry for 3. Without
    /// an entry the answer is -1, which any number of cards would satisfy, so callers must test for
    /// it first.
    /// </summary>
    public int GetCardsRequiredForEvolving(int currentStarRank, Rarity rarity) => GetEvolveCost(currentStarRank + 1, rarity)?.CardsRequired ?? -1;

    public bool IsMaxHeroLevel(int level, int starRank) => Setup.IsHighestHeroLevel(level, starRank);
    public bool IsOwnedHeroMaxLevel(CharacterTypeId heroId) => Inventory.FindHero(heroId) is { } hero && IsMaxHeroLevel(hero.Level, hero.StarRank);

    /// <summary>
    /// Asks for the limit that the player's own level sets, not the one from the hero's stars.
    /// Without a player the level counts as 0.
    /// </summary>
    public bool IsOwnedHeroMaxLevelForPlayerLevel(CharacterTypeId heroId) =>
        Inventory.FindHero(heroId) is { } hero && Setup.IsHighestHeroLevelForPlayer(hero.Level, Inventory.Player?.Level ?? 0);

    /// Now or later: each star brings some.
    public bool HasLevelsLeft(Inventory.Types.Hero hero) => !IsHeroMaxStarRank(hero.StarRank) || !IsMaxHeroLevel(hero.Level, hero.StarRank);

    public bool IsHeroMaxStarRank(int rank) => rank >= HighestStarRank;
    public bool IsOwnedHeroMaxStarRank(CharacterTypeId heroId) => Inventory.FindHero(heroId) is { } hero && IsHeroMaxStarRank(hero.StarRank);

    /// `checkNumRolledOut` also stops at the last upgrade that has been made for this hero.
    public bool IsMaxHeroSpecialAbilityLevel(int level, CharacterTypeId hero, bool checkNumRolledOut) =>
        Setup.IsHighestAbilityLevel(level, checkNumRolledOut ? UpgradesMadeFor(hero) : int.MaxValue);
    public bool IsOwnedHeroMaxSpecialAbilityLevel(CharacterTypeId heroId) =>
        Inventory.FindHero(heroId) is { } hero && IsMaxHeroSpecialAbilityLevel(hero.SpecialAbilityLevel, heroId, true);

    public bool IsMaxSpellLevel(int level) => Setup.IsHighestSpellLevel(level);
    /// <summary>
    /// Two limits, of which the lower one ends the upgrades: the rules' highest level and, if asked
    /// for, the number of aspects in the spell's definition. Missing rules or a missing definition
    /// count as 0, so that level 0 is already the highest.
    /// </summary>
    public bool IsMaxSpellAspectLevel(int level, SpellTypeId spell, bool checkNumRolledOut) =>
        level >= (Setup.SpellAspectRules?.MaxUpgradeLevel ?? 0)
        || checkNumRolledOut && level >= (NewCharacterAssets.Instance?.GetSpellAsset(spell)?.Def.Aspects?.Length ?? 0);

    public bool HeroMeetsSpecialAbilityUpgradeRequirements(Inventory.Types.Hero hero) =>
        Setup.MayUpgradeAbility(hero, World.GetHeroDef(hero.Id), UpgradesMadeFor(hero.Id));

    /// <summary>
    /// 0 for a hero without a definition or without upgrades. IsMaxHeroSpecialAbilityLevel passes
    /// int.MaxValue in its place when this limit is not wanted.
    /// </summary>
    private static int UpgradesMadeFor(CharacterTypeId hero) => DefinitionOf(hero)?.SpecialAbilityUpgrades?.Length ?? 0;

    public bool CanHeroLevelUp(CharacterTypeId heroId) => Inventory.FindHero(heroId) is { } hero && CanHeroLevelUp(hero);
    /// <summary>
    /// Compares with the highest hero level of the game; the limit for the hero's stars is the
    /// matter of IsMaxHeroLevel. Missing caps count as 0 and refuse every level-up.
    /// </summary>
    public bool CanHeroLevelUp(Inventory.Types.Hero heroStats) =>
        heroStats.Level < (Setup.LevelCaps?.MaxHeroLevel ?? 0)
        && CanAffordHeroCardLevelUp(heroStats)
        && CardsOf(heroStats.Id) >= GetCardsRequiredForLevelingUpCard(heroStats.Level)
        && heroStats.StarRank > 0;

    public bool CanHeroUpgradeSpecialAbility(CharacterTypeId heroId) => Inventory.FindHero(heroId) is { } hero && CanHeroUpgradeSpecialAbility(hero);
    /// <summary>
    /// The requirements come first, then the rules' highest level, gold and cards. Without upgrade
    /// rules the limit is 0, so nothing can be upgraded.
    /// </summary>
    public bool CanHeroUpgradeSpecialAbility(Inventory.Types.Hero heroStats) =>
        HeroMeetsSpecialAbilityUpgradeRequirements(heroStats)
        && heroStats.SpecialAbilityLevel < (Setup.HeroPowerUpgradeRules?.MaxUpgradeLevel ?? 0)
        && CanAffordHeroSpecialAbilityUpgrade(heroStats)
        && CardsOf(heroStats.Id) >= GetCardsRequiredForUpgradingHeroSpecialAbility(heroStats.SpecialAbilityLevel);

    /// <summary>
    /// Gold only; CanHeroLevelUp checks the cards itself.
    /// </summary>
    public bool CanAffordHeroCardLevelUp(Inventory.Types.Hero heroStats) => Gold >= GetGoldRequiredForLevelingUpCard(heroStats.Level, heroStats.Id);
}
