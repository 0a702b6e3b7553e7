/*
 * Tests how the currency service derives balances, countdowns, missing amounts and price texts
 * from the held currencies of a made-up player. Tests put a held currency into the inventory with
 * Start or Has and then ask the service, which works from that same live message. The player
 * registers shared services, so it has to be disposed, and the "Player" collection keeps classes
 * that do so from running at once.
 */
using Google.Protobuf.WellKnownTypes;
using Proto;
using Proto.GameCurrency;
using Proto.Player;
using Modifier = Proto.Player.Inventory.Types.GameCurrency.Types.Modifier;

[Collection("Player")]
public class CurrencyServiceTests
{
    // Energy refills by one each 600 seconds.
    [Theory]
    [InlineData(3, 5, 1300, 1, 1, 5)]       // two refills
    [InlineData(3, 5, 1300, 2, 1, 5)]       // four, but there is room for two
    [InlineData(3, 9, 1300, 2, 1, 7)]
    [InlineData(3, 5, 100, 1, 2, 3)]
    [InlineData(3, 5, 400, 1, 2, 4)]
    [InlineData(9, 5, 1300, 1, 1, 9)]       // a reward went beyond the cap
    [InlineData(3, 5, -700, 1, 1, 1)]       // the server's clock was ahead
    public void A_balance_counts_the_refills_since_the_last_update(int count, int cap, int secondsAgo, float refill, float rate, int expected)
    {
        using var player = new MadeUpPlayer();
        // With a rate of 2 a refill takes 300 seconds, so 400 seconds give one and 3 becomes 4. A
        // timer 700 seconds ahead has to round down to -2 refills, which leaves 1; rounding toward
        // zero would leave 2.
        Start(player, count, cap, secondsAgo, Of(refill: refill), Of(rate: rate));
        Assert.Equal(expected, player.Currencies.GetGameCurrencyBalance(MadeUpPlayer.Energy));
    }

    [Fact]
    public void The_countdown_goes_by_the_rate_and_ends_at_the_cap()
    {
        using var player = new MadeUpPlayer();
        var held = Start(player, 3, 5, 100, Of(rate: 2));
        // The range leaves room for the clock to tick between the setup and the question.
        Assert.InRange(player.Currencies.SecondsToNextRefill(MadeUpPlayer.Energy), 198, 200);      // twice as fast: 300 seconds, of which 100 are over
        held.Count = 5;
        Assert.Equal(0, player.Currencies.SecondsToNextRefill(MadeUpPlayer.Energy));
        Assert.True(player.Currencies.IsAtCap(MadeUpPlayer.Energy));
    }

    [Fact]
    public void Modifiers_go_when_they_expire_and_stay_without_an_end()
    {
        using var player = new MadeUpPlayer();
        var expired = Of(refill: 5);
        expired.TimeValidity = new TimeRange { To = new Timestamp { Seconds = player.Now - 1 } };
        var endless = Of(refill: 2);
        endless.TimeValidity = new TimeRange();
        var held = Start(player, 0, 50, 600, endless, Of(rate: 1), expired);

        // One interval has passed, so the multiplier of 2 gives 2. Asking for the balance is also
        // what drops the expired modifier, so it must come before the count below.
        Assert.Equal(2, player.Currencies.GetGameCurrencyBalance(MadeUpPlayer.Energy));
        Assert.Equal(2, held.Modifiers.Count);
    }

    [Fact]
    public void Costs_are_lines_that_show_what_is_missing()
    {
        using var player = new MadeUpPlayer();
        player.Has(MadeUpPlayer.Gold, 30);
        var price = new GameCurrencyPrice { Items = { new GameCurrencyPriceItem { CurrencyEnumId = MadeUpPlayer.Gold, Amount = 20 },
            new GameCurrencyPriceItem { CurrencyEnumId = MadeUpPlayer.HeroXp, Amount = 5 } } };
        var currencies = player.Currencies;

        Assert.False(currencies.CanAfford(price));
        Assert.True(currencies.CanAfford((GameCurrencyPrice?)null));
        Assert.Equal(5, currencies.GetMissingAmount(MadeUpPlayer.HeroXp, 5));
        // Gold shows price before holdings, and the 5 hero XP are coloured because a currency
        // without an inventory entry counts as 0.
        Assert.Equal("<nobr><gold> 20/30</nobr>  <nobr><heroXp> <color=#FF9797>5</color>/0</nobr>  ", currencies.GameCurrencyCostString(price, true, true));
        Assert.Equal("+ <nobr><gold> 20</nobr>  <nobr><heroXp> 5</nobr>  ", currencies.GameCurrencyPrizeString(price));
        // The colour falls on the holdings, {2}, when the format shows them, and otherwise on the
        // amount, {1}, as the next line expects.
        Assert.Equal("<color=#FF9797>30</color>/40", currencies.GetGameCurrencyStringFormat(MadeUpPlayer.Gold, 40, true, "{2}/{1}"));
        Assert.Equal("<gold> x<color=#FF9797>40</color>", currencies.GetGameCurrencyStringFormat(MadeUpPlayer.Gold, 40, true, "{0} x{1}"));
    }

    [Fact]
    public void Counters_ask_every_frame_without_leaving_garbage()
    {
        using var player = new MadeUpPlayer();
        Start(player, 3, 50, 100, Of(rate: 2), Of(refill: 1));
        Assert.Equal(0, Garbage.Of(Ask, times: 1000));

        void Ask()
        {
            player.Currencies.GetGameCurrencyBalance(MadeUpPlayer.Energy);
            player.Currencies.SecondsToNextRefill(MadeUpPlayer.Energy);
        }
    }

    private static Inventory.Types.GameCurrency Start(MadeUpPlayer player, int count, int cap, int secondsAgo, params Modifier[] modifiers)
    {
        var held = player.Has(MadeUpPlayer.Energy, count, cap);
        (held.TimerStarted, held.RefillTimer) = (1, player.Now - secondsAgo);
        held.Modifiers.Add(modifiers);
        return held;
    }

    /// <summary>
    /// A refill multiplier wins if both are given, and with neither the missing rate throws.
    /// </summary>
    private static Modifier Of(float? refill = null, float? rate = null) => new()
    {
        Modifier_ = refill is { } r
            ? new() { RefillMultiplier = new() { Multiplier = r } } : new() { RefillRateMultiplier = new() { Multiplier = rate!.Value } },
    };
}
