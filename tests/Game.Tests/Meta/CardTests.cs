/*
 * Checks the data behind cards before anything is drawn: what a hero or spell card takes from the
 * inventory and the rules, when two cards are equal, and which look a card gets. The inventory
 * tests fill a MadeUpPlayer first, because the card setups are created from the current player's
 * state without being handed it.
 */
using Game.Client;
using Game.Meta;
using Proto;
using static Game.Client.CardSetup;
using EvolveCost = Proto.DynamicMetaGameSetup.Types.HeroEvolveMeta.Types.EvolveCost;
using UnlockRule = Proto.DynamicMetaGameSetup.Types.HeroUnlockMeta.Types.HeroUnlockRequirements;

[Collection("Player")]
public class CardTests
{
    private const CharacterTypeId Odo = CharacterTypeId.CorvanGenericPaladin;

    /// <summary>
    /// A hero is new when the cards just received explain all the player has. Receiving 7 of 7 is
    /// new, but 3 of 7 means 4 were there before. With an unlock price of 10, receiving 12 and
    /// keeping 2 means these cards unlocked the hero, unless a second star shows earlier progress.
    /// An unknown hero has -1 cards.
    /// </summary>
    [Theory]
    [InlineData(0, 0, null, NotSet, true, 1, 0, -1, 10)]      // never heard of
    [InlineData(0, 0, 7, 7, true, -1, 0, 7, 10)]              // its first cards
    [InlineData(0, 0, 7, 3, false, -1, 0, 7, 10)]
    [InlineData(1, 1, 2, 12, true, -1, 1, 2, 40)]             // these cards unlocked it
    [InlineData(1, 2, 2, 12, false, -1, 2, 2, -1)]
    [InlineData(1, 1, 2, NotSet, false, -1, 1, 2, 40)]
    public void A_heros_card_tells_how_far_the_player_has_come(int level, int stars, int? cards, int amount, bool isNew, int shownLevel, int shownStars,
        int owned, int required)
    {
        using var player = new MadeUpPlayer();
        player.Rules.HeroUnlock = new() { HeroUnlockRequirements = { new UnlockRule { Rarity = Rarity.Rare, CardsRequired = 10 } } };
        // Only the step to star 2 has a price, so a hero who already has two stars requires -1.
        player.Rules.HeroEvolve = new() { EvolveCosts = { new EvolveCost { ToStarRank = 2, Rarity = Rarity.Rare, CardsRequired = 40 } } };
        player.Hero(Odo, Rarity.Rare, level, stars, cards);

        var card = CreateHeroCardFromInventory(Odo, amount, FormatType.Plain, null);
        Assert.Equal((isNew, shownLevel, shownStars, owned, required), (card.IsItNewCard, card.Level, card.StarRank, card.CardsOwned, card.CardsRequired));
        Assert.Equal(10, card.CardsRequiredUnlock);
    }

    [Fact]
    public void Cards_are_equal_when_they_show_the_same_thing()
    {
        // The level is no part of equality, but the kind of card is: hero 1 and spell 1 differ
        // although their numbers agree.
        Assert.Equal(new HeroCardSetup(Odo) { Level = 3 }, new HeroCardSetup(Odo));
        Assert.NotEqual<CardSetup>(new HeroCardSetup((CharacterTypeId)1), new SpellCardSetup((SpellTypeId)1));
        Assert.Equal(new ChestCardSetup("wooden"), new ChestCardSetup("wooden"));
        Assert.Equal("3stars", CardsTools.CombineVisualVariantName("", 3));
    }

    [Fact]
    public void A_legendary_card_looks_like_an_epic_one_and_the_first_look_of_a_currency_counts()
    {
        var (common, epic, gold) = (new CardConfig(), new CardConfig(), new CardConfig());
        var looks = new CardSpriteSettings { CommonHero = common, EpicHero = epic, _serializeEntries = [Of(gold), Of(new CardConfig())] };
        // No look is set for legendary heroes, so the epic one serves.
        Assert.Same(epic, looks.GetHeroCardConfig(Rarity.Legendary));
        Assert.Same(gold, looks.GetCurrencyConfig(MadeUpPlayer.Gold));
        // An unknown rarity falls back to the common look instead of failing.
        Assert.Same(common, looks.GetHeroCardConfig(Rarity.Invalid));      // a newer backend may know more

        static CardSpriteSettings.Currency Of(CardConfig look) => new() { CurrencyId = new() { currentValue = MadeUpPlayer.Gold }, Config = look };
    }

    [Fact]
    public void Spells_ask_for_the_cards_of_their_next_level()
    {
        using var player = new MadeUpPlayer();
        player.Rules.LevelCaps = new() { MaxSpellLevel = 10 };
        player.Inventory.Spells.Add(new Proto.Player.Inventory.Types.Spell { TypeId = SpellTypeId.Fireball, Level = 4, CardsOwned = 3 });
        Assert.Equal(25, CreateSpellCardFromInventory(SpellTypeId.Fireball, NotSet, FormatType.Plain, null).CardsRequired);
        // A negative amount means that the inventory already holds the new level, so the card
        // shows the 16 that were asked for the step just taken, not the 25 for the next.
        Assert.Equal(16, CreateSpellCardFromInventory(SpellTypeId.Fireball, -20, FormatType.Plain, null).CardsRequired);      // just spent
        player.Rules.LevelCaps.MaxSpellLevel = 4;
        // At the highest level there is no next step, which is written as -1.
        Assert.Equal(-1, CreateSpellCardFromInventory(SpellTypeId.Fireball, NotSet, FormatType.Plain, null).CardsRequired);
    }
}
