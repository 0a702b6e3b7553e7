/*
 * Checks the arithmetic that the extensions give to prizes: turning a price into stacks, adding,
 * scaling by a factor and asking what is inside. The helper builds a prize that holds nothing but
 * currency stacks, and the tests compare whole messages with `Assert.Equal`, so a stray stack or
 * card fails them too.
 */
using Proto;
using Proto.Extensions;
using Proto.GameCurrency;

public class PrizeTests
{
    private const ulong Gold = 1, Gems = 2;

    private static Prize Of(params (ulong Currency, int Count)[] stacks) => new()
    {
        GameCurrencies = { stacks.Select(stack => new GameCurrencyStack { CurrencyEnumId = stack.Currency, Count = stack.Count }) },
    };

    [Fact]
    public void A_price_becomes_one_stack_for_each_currency()
    {
        Prize prize = new GameCurrencyPrice { Items = { Item(Gold, 5), Item(Gems, 3), Item(Gold, 2) } };
        Assert.Equal(Of((Gold, 7), (Gems, 3)), prize);

        static GameCurrencyPriceItem Item(ulong currency, int amount) => new() { CurrencyEnumId = currency, Amount = amount };
    }

    /// <summary>
    /// Rounding goes towards positive infinity, so -1.5 becomes -1. The product is rounded to a
    /// float first: 10 * 1.1f falls back to exactly 11, while 100 * 0.3f lands just above 30 and
    /// gives 31.
    /// </summary>
    [Theory]
    [InlineData(3, 0.5f, 2)]
    [InlineData(10, 0.25f, 3)]
    [InlineData(7, 0.1f, 1)]
    [InlineData(3, -0.5f, -1)]
    [InlineData(10, 1.1f, 11)]
    [InlineData(100, 0.3f, 31)]         // the factor is a little more than it seems
    [InlineData(int.MaxValue, 2f, int.MaxValue)]
    public void Shares_of_a_price_round_up(int count, float factor, int expected) =>
        Assert.Equal(Of((Gold, expected)), Of((Gold, count)) * factor);

    [Fact]
    public void Sums_and_products_reach_currencies_only_and_leave_their_operands()
    {
        var cards = new Prize { SpellCards = { new SpellCardStack { Count = 1 } } };
        var other = Of((Gold, 2));
        other.SpellCards.Add(new SpellCardStack { Count = 9 });

        // The right side's nine spell cards must not arrive, and the left side's one must not be
        // tripled; gold alone becomes (0 + 2) * 3 = 6.
        var expected = cards.Clone();
        expected.AddCurrency(Gold, 6);
        Assert.Equal(expected, (cards + other)! * 3);
        Assert.Empty(cards.GameCurrencies);

        Assert.Null((Prize?)null + null);
        Assert.Equal(other, null + other);
        Assert.NotSame(other, null + other);
    }

    [Fact]
    public void Counts_stop_at_their_limits()
    {
        var rich = Of((Gold, int.MaxValue - 1));
        Assert.Equal(Of((Gold, int.MaxValue)), rich + Of((Gold, 5)));
        Assert.Equal(Of((Gold, int.MaxValue)), rich * 2);
        // The product lies below the range of an int, so it stops at the lower limit in place of
        // wrapping.
        Assert.Equal(Of((Gold, int.MinValue)), rich * -2);
    }

    [Fact]
    public void Only_what_storages_and_stars_can_give_makes_a_prize_worth_showing()
    {
        Assert.True(((Prize?)null).IsEmpty());
        Assert.True(Of((Gold, 0), (Gems, -4)).IsEmpty());
        Assert.True(new Prize { Keys = 3, SpellCards = { new SpellCardStack { Count = 1 } } }.IsEmpty());
        Assert.False(Of((Gold, 1)).IsEmpty());
        Assert.False(new Prize { HeroCards = { new HeroCardStack() } }.IsEmpty());

        // An empty stack must not hide a filled one of the same currency behind it.
        Assert.True(Of((Gold, 0), (Gold, 5)).HasCurrencyType(Gold));
        Assert.False(Of((Gold, 0), (Gems, 5)).HasCurrencyType(Gold));
    }
}
