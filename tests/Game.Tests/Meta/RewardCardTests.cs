/*
 * Checks how prizes and chest contents turn into card setups, and what RewardTools counts in a
 * chest or reads from a filter. The card tests create a made-up player first, then let CardUtils
 * fill a list that the test owns and compare its entries in order. The counting and filter tests
 * work on bare messages and need no player.
 */
using Game.Client;
using Game.Meta;
using Proto;
using static Game.Client.CardSetup;
using static Proto.Chest.Types;

/// Which cards rewards make, and how much a chest can hold.
[Collection("Player")]
public class RewardCardTests
{
    private const CharacterTypeId Odo = CharacterTypeId.CorvanGenericPaladin, Ambrose = CharacterTypeId.PellixGenericWizard;

    [Fact]
    public void A_prize_shows_its_heroes_by_rarity_before_its_currencies()
    {
        using var player = new MadeUpPlayer();
        player.Hero(Odo, Rarity.Common, 1, 1, 0);
        player.Hero(Ambrose, Rarity.Epic, 1, 1, 0);
        // The epic hero is listed first on purpose: the common one with 3 cards must still come
        // out ahead of it, so the order cannot stem from the prize itself.
        var prize = new Prize
        {
            HeroCards = { new HeroCardStack { Id = Ambrose, Count = 2 }, new HeroCardStack { Id = Odo, Count = 3 } },
            GameCurrencies = { new GameCurrencyStack { CurrencyEnumId = MadeUpPlayer.Gold }, new GameCurrencyStack { Count = 7 } },
        };
        var cards = new List<CardSetup>();
        CardUtils.GenerateCardsFromPrize(prize, null, cards);
        // Gold without a count still makes a card, with amount 0, while the stack of 7 that names
        // no currency makes none.
        Assert.Equal([(CardType.Hero, 3), (CardType.Hero, 2), (CardType.GameCurrency, 0)], cards.Select(card => (card.CardType, card.Amount)));
        cards.Clear();
        CardUtils.GenerateCardsFromPrize(null, null, cards);
        Assert.Empty(cards);
    }

    /// <summary>
    /// A fixed 5 is added to both ends, so 10 to 20 becomes 15 to 25. Where both ends are equal the
    /// card has one amount, and its maximum is NotSet. A range that begins at 0 with nothing fixed
    /// makes no card.
    /// </summary>
    [Theory]
    [InlineData(10, 20, 5, 15, 25, FormatType.Plain)]
    [InlineData(10, 10, 0, 10, NotSet, FormatType.SmallCross)]
    [InlineData(0, 20, 0, null, null, null)]      // perhaps nothing
    public void What_a_chest_holds_for_certain_counts_into_its_range(int min, int max, int certain, int? shown, int? shownMax, FormatType? format)
    {
        using var player = new MadeUpPlayer();
        var chest = new ChestContents { GameCurrency = { new GameCurrencyReward { CurrencyEnumId = MadeUpPlayer.Gold, CountMin = min, CountMax = max } } };
        if (certain > 0) chest.FixedReward = new Prize { GameCurrencies = { new GameCurrencyStack { CurrencyEnumId = MadeUpPlayer.Gold, Count = certain } } };
        var cards = new List<CardSetup>();
        CardUtils.GenerateCardsFromChestContents(chest, null, cards);
        Assert.Equal(shown is null ? [] : [(shown.Value, shownMax!.Value, format!.Value)],
            cards.Select(card => (card.Amount, card.AmountRangeMax, card.AmountFormatType)));
        // The count does not depend on a card being made: the last row has none and still counts 0
        // to 20.
        Assert.Equal((min + certain, max + certain), RewardTools.CountCurrency(chest, MadeUpPlayer.Gold));
    }

    [Fact]
    public void Random_cards_are_counted_by_rarity()
    {
        var chest = new ChestContents { CommonHeroes = new() { MinCards = 1, MaxCards = 2 }, RareHeroes = new() { MaxCards = 1 },
            RareSpells = new() { MinCards = 4, MaxCards = 4 } };
        // Rarity.Invalid adds up the rarities: 1 to 2 common and 0 to 1 rare heroes give 1 to 3.
        Assert.Equal((1, 3), RewardTools.CountRandomHeroCards(chest, Rarity.Invalid));
        Assert.Equal((0, 0), RewardTools.CountRandomHeroCards(chest, Rarity.Legendary));
        // Heroes and spells count together here, 0 to 1 and 4 to 4, which makes 4 to 5.
        Assert.Equal((4, 5), RewardTools.CountRandomCards(chest, Rarity.Rare));
        Assert.Equal((0, 0), RewardTools.CountRandomCards(null, Rarity.Invalid));
    }

    [Fact]
    public void Only_filters_that_name_their_heroes_are_understood()
    {
        var filter = new RewardFilter { IncludedHeroes = { Odo, Ambrose }, ExcludedHeroes = { Ambrose } };
        Assert.Equal([Odo], RewardTools.EnumerateIncludedHeroIds(filter));
        // The lists would still leave Odo, but an ownership condition cannot be answered from
        // them, so the result is empty rather than a guess.
        filter.OwnershipFilter = RewardFilter.Types.OwnershipFilter.Owned;
        Assert.Empty(RewardTools.EnumerateIncludedHeroIds(filter));
    }
}
