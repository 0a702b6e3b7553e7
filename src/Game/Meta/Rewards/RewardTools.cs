/*
 * Works out what a prize or a chest can give, without changing either. A chest joins a
 * FixedReward, whose amounts are certain, with random groups and currency rewards that have a
 * least and a greatest amount, so chest totals for random cards and currencies are Min and Max
 * pairs. The Enumerate methods select, mostly lazily, and the Count methods add up what they
 * select. A null prize, chest or filter counts as empty.
 */
using Proto;
using static Proto.Chest.Types;
using static Proto.Chest.Types.RewardFilter.Types;

namespace Game.Meta;

/// How much of something a reward gives, and which heroes it can give. Invalid rarities and ids of 0 stand for all.
public static partial class RewardTools
{
    // Cards of which only the rarity is known

    public static IEnumerable<ContentGroup> EnumerateRandomHeroCards(ChestContents? chestContents, Rarity rarity) =>
        OfRarity(rarity, chestContents?.CommonHeroes, chestContents?.RareHeroes, chestContents?.EpicHeroes);

    public static IEnumerable<ContentGroup> EnumerateRandomSpellCards(ChestContents? chestContents, Rarity rarity) =>
        OfRarity(rarity, chestContents?.CommonSpells, chestContents?.RareSpells, chestContents?.EpicSpells);

    /// <summary>
    /// Heroes come before spells, and within each kind the order is common, rare, epic.
    /// </summary>
    public static IEnumerable<ContentGroup> EnumerateRandomCards(ChestContents? chestContents, Rarity rarity) =>
        EnumerateRandomHeroCards(chestContents, rarity).Concat(EnumerateRandomSpellCards(chestContents, rarity));

    /// <summary>
    /// The `or` joins patterns and not conditions, so the null check covers both rarities in its
    /// line. Rarity.Invalid yields each group that is there, Rarity.Rare yields at most the rare
    /// one, and a rarity without a line here yields nothing.
    /// </summary>
    private static IEnumerable<ContentGroup> OfRarity(Rarity rarity, ContentGroup? common, ContentGroup? rare, ContentGroup? epic)
    {
        if (common is not null && rarity is Rarity.Invalid or Rarity.Common) yield return common!;
        if (rare is not null && rarity is Rarity.Invalid or Rarity.Rare) yield return rare!;
        if (epic is not null && rarity is Rarity.Invalid or Rarity.Epic) yield return epic!;
    }

    public static (int Min, int Max) CountRandomHeroCards(ChestContents? chestContents, Rarity rarity) => Sum(EnumerateRandomHeroCards(chestContents, rarity));
    public static (int Min, int Max) CountRandomSpellCards(ChestContents? chestContents, Rarity rarity) =>
        Sum(EnumerateRandomSpellCards(chestContents, rarity));
    public static (int Min, int Max) CountRandomCards(ChestContents? chestContents, Rarity rarity) => Sum(EnumerateRandomCards(chestContents, rarity));

    /// <summary>
    /// Adds the lower and upper bounds separately: groups of 2 to 4 and 1 to 3 cards give 3 to 7.
    /// No groups give 0 to 0.
    /// </summary>
    private static (int, int) Sum(IEnumerable<ContentGroup> groups)
    {
        var (min, max) = (0, 0);
        foreach (var group in groups) (min, max) = (min + group.MinCards, max + group.MaxCards);
        return (min, max);
    }

    // Currencies

    /// The first stack of the currency counts.
    public static int CountCurrency(Prize? prize, ulong currencyEnumId) =>
        prize?.GameCurrencies.FirstOrDefault(stack => stack.CurrencyEnumId == currencyEnumId)?.Count ?? 0;

    /// <summary>
    /// The certain amount raises both ends. A fixed 100 with a random 20 to 50 gives 120 to 150.
    /// Unlike the stacks of a prize, random rewards of the same currency add up.
    /// </summary>
    public static (int Min, int Max) CountCurrency(ChestContents? chestContents, ulong currencyEnumId)
    {
        int certain = CountCurrency(chestContents?.FixedReward, currencyEnumId);
        var (min, max) = (certain, certain);
        foreach (var reward in chestContents?.GameCurrency ?? Enumerable.Empty<GameCurrencyReward>())
            if (reward.CurrencyEnumId == currencyEnumId) (min, max) = (min + reward.CountMin, max + reward.CountMax);
        return (min, max);
    }

    // Certain heroes and spells

    public static IEnumerable<HeroCardStack> Enumerate(Prize? prize, CharacterTypeId characterTypeId) =>
        prize?.HeroCards.Where(stack => characterTypeId == 0 || stack.Id == characterTypeId) ?? [];
    /// <summary>
    /// An id of 0 adds up the stacks of all heroes.
    /// </summary>
    public static int CountHeroCards(Prize? prize, CharacterTypeId characterTypeId) => Enumerate(prize, characterTypeId).Sum(stack => stack.Count);
    /// <summary>
    /// Counts the fixed reward alone, since a random group tells how many cards come but not how
    /// many of one hero. CountSpellCards does the same for spells.
    /// </summary>
    public static int CountHeroCards(ChestContents? chestContents, CharacterTypeId characterTypeId) =>
        CountHeroCards(chestContents?.FixedReward, characterTypeId);

    public static IEnumerable<SpellCardStack> Enumerate(Prize? prize, SpellTypeId spellTypeId) =>
        prize?.SpellCards.Where(stack => spellTypeId == 0 || stack.TypeId == spellTypeId) ?? [];
    public static int CountSpellCards(Prize? prize, SpellTypeId spellTypeId) => Enumerate(prize, spellTypeId).Sum(stack => stack.Count);
    public static int CountSpellCards(ChestContents? chestContents, SpellTypeId spellTypeId) => CountSpellCards(chestContents?.FixedReward, spellTypeId);

    // Which heroes there can be

    /// Only filters that name their heroes one by one are understood.
    public static IEnumerable<CharacterTypeId> EnumerateIncludedHeroIds(RewardFilter? filter)
    {
        // A null filter fails this pattern as well. One rule about ownership, restrictions,
        // elements or roles is enough for an empty answer, as the named heroes alone would not
        // then tell who can come.
        if (filter is not
            {
                OwnershipFilter: OwnershipFilter.InvalidOwnership or OwnershipFilter.AllOwnership,
                RestrictionFilter: RestrictionFilter.InvalidRestriction or RestrictionFilter.IgnoreRestrictions,
                ExcludedElements.Count: 0, IncludedElements.Count: 0, ExcludedHeroRoles.Count: 0, IncludedHeroRoles.Count: 0,
            })
            return [];
        // The set starts out empty, so the included heroes are the whole choice: 3 and 5 included
        // with 5 excluded leaves 3.
        if (filter.BaseSet is BaseSet.InvalidBase or BaseSet.Nothing) return filter.IncludedHeroes.Where(hero => !filter.ExcludedHeroes.Contains(hero));
        // This method is no iterator, so the error is logged at the call. Through the chest
        // overload that happens when the enumeration reaches the group, and again each time the
        // result is enumerated.
        EngineConsole.Error($"Reward filter base set {filter.BaseSet} not supported in rewards tools");
        return [];
    }

    public static IEnumerable<CharacterTypeId> EnumerateIncludedHeroIds(Prize? prize) => prize?.HeroCards.Select(stack => stack.Id) ?? [];

    /// <summary>
    /// Fixed heroes come first, then those of the random groups of any rarity. A hero found in both
    /// appears twice.
    /// </summary>
    public static IEnumerable<CharacterTypeId> EnumerateIncludedHeroIds(ChestContents? chestContents) =>
        EnumerateIncludedHeroIds(chestContents?.FixedReward)
            .Concat(EnumerateRandomHeroCards(chestContents, Rarity.Invalid).SelectMany(group => EnumerateIncludedHeroIds(group.Filter)));

    /// <summary>
    /// A snapshot that can be read repeatedly without running the filters again. Duplicates stay
    /// in.
    /// </summary>
    public static List<CharacterTypeId> BuildIncludedHeroIds(ChestContents? chestContents) => [.. EnumerateIncludedHeroIds(chestContents)];
}
