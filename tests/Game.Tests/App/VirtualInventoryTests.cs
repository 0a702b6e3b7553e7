/*
 * Tests that VirtualInventory books prizes, gold and debits on a copy, keeps balances within their
 * bounds and leaves the served inventory untouched. xUnit builds a new instance for each case, so
 * each starts from the same _served.
 */
using Game.Backend;
using Proto;
using Proto.GameCurrency;
using Proto.Player;
using static Game.Backend.InventoryExtension;

public class VirtualInventoryTests
{
    /// <summary>
    /// Gold starts at 20 of 100 and there is no entry for gems at all. The two tokens differ only
    /// in the number owned.
    /// </summary>
    private readonly Inventory _served = new()
    {
        HeroesNotOwned = { (CharacterTypeId)6001, (CharacterTypeId)6002 },
        SpellIdsNotOwned = { (SpellTypeId)3 },
        GameCurrencies = { new Inventory.Types.GameCurrency { CurrencyEnumId = GameCurrencyEnumIdGold, Count = 20, Cap = 100 } },
        ElementalTokens = { Token(1), Token(2) },
    };

    private static Inventory.Types.ElementalToken Token(int owned) =>
        new() { ElementalType = ElementalType.Fire, TokenType = TokenType.Essence, NumberOwned = owned };

    private int Gold(VirtualInventory copy) => copy.Inventory.GetGameCurrency(GameCurrencyEnumIdGold)!.Count;

    [Fact]
    public void A_prize_is_added_to_the_copy_alone()
    {
        // Messages compare by value, so a clone taken beforehand shows any change to _served.
        var before = _served.Clone();
        var copy = new VirtualInventory(_served);
        copy.ApplyPrize(new Prize
        {
            HeroCards = { new HeroCardStack { Id = (CharacterTypeId)6001, Count = 3 }, new HeroCardStack { Id = (CharacterTypeId)6001, Count = 4 } },
            SpellCards = { new SpellCardStack { TypeId = (SpellTypeId)3, Count = 5 } },
            ElementalTokens = { new ElementalTokenStack { ElementalType = ElementalType.Fire, TokenType = TokenType.Essence, Count = 10 } },
            PlayerIconsV2 = { 7, 7 },
            Keys = 2,
        });

        var inventory = copy.Inventory;
        // Both stacks of hero 6001 end in one entry: 3 + 4 = 7.
        Assert.Equal(7, Assert.Single(inventory.HeroCards).CardsOwned);
        Assert.Equal([(CharacterTypeId)6002], inventory.HeroesNotOwned);
        Assert.Equal((1, 5), (inventory.Spells[0].Level, inventory.Spells[0].CardsOwned));
        // Unlike the hero, the spell stays in its list of those not owned.
        Assert.Single(inventory.SpellIdsNotOwned);
        // The 10 tokens go to both matching entries: 1 + 10 and 2 + 10.
        Assert.Equal([11, 12], inventory.ElementalTokens.Select(token => token.NumberOwned));
        Assert.Equal([7UL], inventory.Customizations.PlayerIconsV2);
        Assert.Equal(2, inventory.Rewards.DailyModeKeys);
        Assert.Equal(before, _served);
    }

    /// <summary>
    /// From 20, 5 more gives 25, 500 stops at 100 and -50 stops at 0. With int.MaxValue a plain int
    /// sum would wrap to a negative number, yet the cap is expected.
    /// </summary>
    [Theory]
    [InlineData(5, 25)]
    [InlineData(500, 100)]              // no more than the cap
    [InlineData(int.MaxValue, 100)]
    [InlineData(-50, 0)]
    public void Gold_stays_between_nothing_and_its_cap(int count, int expected)
    {
        var copy = new VirtualInventory(_served);
        copy.ApplyGold(count);
        Assert.Equal(expected, Gold(copy));
    }

    [Fact]
    public void Only_what_was_taken_is_booked()
    {
        var copy = new VirtualInventory(_served);
        // After 3 and 4 only 13 are left for the 30, so 3 + 4 + 13 = 20 is booked, not what was
        // asked.
        foreach (int amount in new[] { 3, 4, 0, -5, 30 }) copy.Debit(GameCurrencyEnumIdGold, amount);
        // Without a balance nothing is taken, so gems must not appear in the totals.
        copy.Debit(GameCurrencyEnumIdGems, 5);

        Assert.Equal(0, Gold(copy));
        Assert.Equal([((ulong)GameCurrencyEnumIdGold, 20)], copy.GetRunningDebitTotals());
        // Any stops at the first element, and the totals are cleared only once the sequence has
        // been read to its end, as ToArray does below.
        Assert.True(copy.ConsumeRunningDebitTotals().Any());       // not read to the end
        Assert.Equal(1, copy.GetRunningDebitTotalsCount());
        Assert.Single(copy.ConsumeRunningDebitTotals().ToArray());
        Assert.Equal(0, copy.GetRunningDebitTotalsCount());
    }

    [Fact]
    public void A_price_needs_a_balance_in_each_of_its_currencies()
    {
        var copy = new VirtualInventory(_served);
        Assert.True(copy.CanAffordPrice(new GameCurrencyPrice()));
        Assert.True(copy.CanAffordPrice(Price(GameCurrencyEnumIdGold, 20)));
        Assert.False(copy.CanAffordPrice(Price(GameCurrencyEnumIdGold, 21)));
        // Even a price of 0 fails where the currency has no entry, whereas a price without items
        // can be paid.
        Assert.False(copy.CanAffordPrice(Price(GameCurrencyEnumIdGems, 0)));

        static GameCurrencyPrice Price(ulong currency, int amount) =>
            new() { Items = { new GameCurrencyPriceItem { CurrencyEnumId = currency, Amount = amount } } };
    }
}
