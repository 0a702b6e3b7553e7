/*
 * Opens chests: finds the contents for the player's level, draws a prize from them, grants it and
 * wraps it as a ChestReward. Open leads through ContentsOf and DrawFrom to Grant, and Grant calls
 * Open again for chests within a prize. DrawFrom takes its pools from HeroesFor and SpellsFor and
 * its luck from Chance, whose saved state moves with each draw. PossibleIn reads the same pools
 * without drawing, to tell beforehand what may come.
 */
using Proto;
using Proto.Config;
using Proto.Extensions;
using static LocalBackend.Refusal;
using static Proto.Chest.Types;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;
using ChestGeneratorRules = Proto.ServerSideMetaGame.Types.ChestGeneratorRules;
using NewCardBoost = Proto.ServerSideMetaGame.Types.ChestGeneratorRules.Types.NewCardBoost;

namespace LocalBackend;

/// What chests hold is drawn when they are opened.
internal sealed partial class Session
{
    private static readonly ElementalType[] Elements = [ElementalType.Air, ElementalType.Mirethal, ElementalType.Earth, ElementalType.Fire,
        ElementalType.Aether, ElementalType.Water];

    public ChestReward Open(ChestPrize chest, ChestSource source = ChestSource.Unknown) => Open(chest.Id, source, chest.DropTableId);

    public ChestReward Open(string id, ChestSource source, string dropTable = "")
    {
        var tier = ContentsOf(id) ?? throw new Refusal(Error.UnableToGenerateChest, $"There is no chest \"{id}\".");
        var reward = Open(tier, source);
        // Stays 0 if the contents came early. With contents for levels 5 and 10, a player of level
        // 7 gets 5, one of level 12 gets 10, and one of level 3 opens those for 5 but has 0
        // written here.
        int level = tier.AvailableAtPlayerLevel <= Inventory.Player.Level ? tier.AvailableAtPlayerLevel : 0;
        (reward.ChestId, reward.ChestLevel, reward.DropTableId) = (id, level, dropTable);
        return reward;
    }

    /// What it holds for somebody of the player's level. Where all is for later, the first comes early: what was won must open.
    private ChestContents? ContentsOf(string chest)
    {
        var contents = Records.World.ChestData?.Chests.FirstOrDefault(known => known.Id == chest)?.Contents ?? [];
        // MaxBy answers null when nothing is left for this level, and only then the first in the
        // list is taken, whatever its level. An unknown chest has no contents at all and gives
        // null.
        return contents.Where(tier => tier.AvailableAtPlayerLevel <= Inventory.Player.Level).MaxBy(tier => tier.AvailableAtPlayerLevel)
            ?? contents.FirstOrDefault();
    }

    /// <summary>
    /// A product either names a chest, whose contents then depend on the player's level, or carries
    /// the contents itself. Null if it does neither.
    /// </summary>
    public ChestContents? ContentsOf(ProductContent? content) =>
        content?.ContentCase == ProductContent.ContentOneofCase.ChestId ? ContentsOf(content.ChestId) : content?.ChestContent;

    /// Whom and what it can bring, for texts that name them.
    public PossibleChestContents? PossibleIn(ProductContent? content)
    {
        if (ContentsOf(content) is not { } contents) return null;
        var sure = contents.FixedReward ?? new();
        // Pools are those of a sold chest, widened to the least size, as a purchase would draw
        // from them. Somebody can be in the fixed reward and in a pool, hence Distinct.
        return new()
        {
            Heroes = { sure.HeroCards.Select(stack => stack.Id).Concat(sure.HeroLevelBoosts.Select(boost => boost.HeroId))
                .Concat(HeroesIn(contents).Where(IsFilled).SelectMany(cards => HeroesFor(cards.Group, cards.Rarity, isSold: true))).Distinct() },
            Spells = { sure.SpellCards.Select(stack => stack.TypeId).Concat(sure.SpellLevelBoosts.Select(boost => boost.SpellId))
                .Concat(SpellsIn(contents).Where(IsFilled).SelectMany(cards => SpellsFor(cards.Group, cards.Rarity, isSold: true))).Distinct() },
        };

        // A group that can hold no cards must not put names on the list. A missing group compares
        // as false.
        static bool IsFilled((ContentGroup? Group, Rarity) cards) => cards.Group?.MaxCards > 0;
    }

    /// <summary>
    /// DrawFrom goes through the groups in this order, so another order would hand the same luck to
    /// other rarities.
    /// </summary>
    private static (ContentGroup? Group, Rarity Rarity)[] HeroesIn(ChestContents contents) =>
        [(contents.CommonHeroes, Rarity.Common), (contents.RareHeroes, Rarity.Rare), (contents.EpicHeroes, Rarity.Epic)];
    private static (ContentGroup? Group, Rarity Rarity)[] SpellsIn(ChestContents contents) =>
        [(contents.CommonSpells, Rarity.Common), (contents.RareSpells, Rarity.Rare), (contents.EpicSpells, Rarity.Epic)];

    /// <summary>
    /// Without rules all chances and least sizes are 0 and no boost is there, so draws go by the
    /// group's own numbers.
    /// </summary>
    private ChestGeneratorRules ChestRules => Records.World.MetaGame?.ChestGeneratorRules ?? new();

    /// <summary>
    /// Any rarity other than Rare and Epic counts as common, here and for the two boosts below.
    /// </summary>
    private float CatchUpChanceOf(Rarity rarity) => rarity switch
    {
        Rarity.Rare => ChestRules.CardCatchupChanceRare, Rarity.Epic => ChestRules.CardCatchupChanceEpic, _ => ChestRules.CardCatchupChanceCommon,
    };

    private NewCardBoost? HeroBoostOf(Rarity rarity) => rarity switch
    {
        Rarity.Rare => ChestRules.NewHeroCardBoostRare, Rarity.Epic => ChestRules.NewHeroCardBoostEpic, _ => ChestRules.NewHeroCardBoostCommon,
    };

    private NewCardBoost? SpellBoostOf(Rarity rarity) => rarity switch
    {
        Rarity.Rare => ChestRules.NewSpellCardBoostRare, Rarity.Epic => ChestRules.NewSpellCardBoostEpic, _ => ChestRules.NewSpellCardBoostCommon,
    };

    private ChestReward Open(ChestContents contents, ChestSource source)
    {
        var inside = DrawFrom(contents, isSold: source == ChestSource.Purchase);
        // A message with nothing set has the size 0. The check stands before the granting, so a
        // refused chest has put nothing into the inventory.
        Require(inside.CalculateSize() > 0, Error.UnableToGenerateChest, "The chest would be empty.");
        // The box shows the prize that Grant answers, with multiplied counts and marks for new
        // cards, not the one that was drawn.
        return Boxed(Grant(inside, Kind.InsideOfChest).Prize, source);
    }

    /// One reward as a chest that is shown opened.
    public ChestReward Boxed(Prize given, ChestSource source) => new(given.Boxed())
    {
        PlayerLevel = Inventory.Player.Level, Source = source, RewardContext = new() { InventoryTransactionTypes = { Kind.InsideOfChest } },
    };

    /// <summary>
    /// Only draws: the inventory stays as it is until somebody grants the prize. The generator
    /// moves on, however, so a second call brings something else.
    /// </summary>
    public Prize DrawFrom(ChestContents contents, bool isSold = false)
    {
        // A copy, because the fixed reward belongs to the records and the draws below are added to
        // it.
        var prize = contents.FixedReward?.Clone() ?? new Prize();
        // Each group gets a list of its own, as Draw takes out of it what it has drawn. New means
        // not owned yet, even if the player already has some cards of that hero.
        foreach (var (group, rarity) in HeroesIn(contents))
            foreach (var (hero, count) in Draw(group, [.. HeroesFor(group, rarity, isSold)], id => FindHero(id) is null, CardsOf,
                CatchUpChanceOf(rarity), HeroBoostOf(rarity)))
                prize.HeroCards.Add(new HeroCardStack { Id = hero, Count = count });
        foreach (var (group, rarity) in SpellsIn(contents))
            foreach (var (spell, count) in Draw(group, [.. SpellsFor(group, rarity, isSold)], id => FindSpell(id) is null,
                id => FindSpell(id)?.CardsOwned ?? 0, CatchUpChanceOf(rarity), SpellBoostOf(rarity)))
                prize.SpellCards.Add(new SpellCardStack { TypeId = spell, Count = count });

        // Both ends of the range can come; a count of 0 leaves no empty stack behind.
        foreach (var currency in contents.GameCurrency)
            if (Chance.Draw(currency.CountMin, currency.CountMax) is > 0 and var count) prize.AddCurrency(currency.CurrencyEnumId, count);
        // With RandomizeAllElements each stack picks its element anew, so two stacks can end up
        // with the same one.
        foreach (var stack in contents.ElementalReward?.Stacks ?? [])
            if (Chance.Draw(stack.MinTokens, stack.MaxTokens) is > 0 and var count)
                prize.ElementalTokens.Add(new ElementalTokenStack { TokenType = stack.TokenType, Count = count,
                    ElementalType = contents.ElementalReward!.RandomizeAllElements ? Chance.Pick(Elements) : stack.ElementalType });
        return prize;
    }

    /// So many cards of so many kinds: each kind gets one, the rest fall at random. The boost says from how many cards on the first of them, the second and so
    /// on are rather new ones.
    private IEnumerable<(T Kind, int Count)> Draw<T>(ContentGroup? group, List<T> pool, Func<T, bool> isNew, Func<T, int> cardsOf,
        float catchUpChance, NewCardBoost? boost) where T : notnull
    {
        // The number of cards is drawn last, so without a group or a pool no luck is used up.
        if (group is null || pool.Count == 0 || Chance.Draw(group.MinCards, group.MaxCards) is not (> 0 and var cards)) return [];
        int kinds = Math.Max(1, group.MinUnique);
        while (kinds < group.MaxUnique && Chance.Happens(group.UniqueChance)) kinds++;
        // There cannot be more kinds than cards, as each gets one, nor more than the pool holds,
        // or the loop below would pick from an empty list. With 4 kinds, 10 cards and a pool of 3,
        // it is 3.
        kinds = Math.Min(kinds, Math.Min(cards, pool.Count));

        var drawn = new List<(T Kind, int Count)>();
        while (drawn.Count < kinds)
        {
            // Looked up anew for each kind, since the pool has shrunk by the last one.
            var unknown = pool.FindAll(kind => isNew(kind));
            // With the least counts 10 and 50, a draw of 20 cards boosts the first kind but not
            // the second. Beyond the end of that list ElementAtOrDefault gives 0, which any number
            // reaches, so its length is checked, too. The boost never lowers the group's own
            // chance.
            float newCardChance = cards >= boost?.MinCardCount.ElementAtOrDefault(drawn.Count) && drawn.Count < boost.MinCardCount.Count
                ? Math.Max(group.NewCardChance, boost.NewCardChance) : group.NewCardChance;
            // First the chance for a new one, then the chance to catch up, which takes the one
            // with the fewest cards, and otherwise anybody from the pool, new ones included.
            var kind = unknown.Count > 0 && Chance.Happens(newCardChance)
                ? Chance.Pick(unknown) : Chance.Happens(catchUpChance) ? pool.MinBy(cardsOf)! : Chance.Pick(pool);
            // No kind can come twice, so each entry in the result is a different one.
            pool.Remove(kind);
            drawn.Add((kind, 1));
        }
        // Each kind already has its first card: of 10 cards for 3 kinds, 7 are left to fall here,
        // and the sum is again 10.
        for (int i = kinds; i < cards; i++)
        {
            int at = Chance.Draw(0, kinds - 1);
            drawn[at] = (drawn[at].Kind, drawn[at].Count + 1);
        }
        return drawn;
    }
}
