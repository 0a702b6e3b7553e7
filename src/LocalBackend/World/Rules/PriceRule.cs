/*
 * Compares prices with the most that a player can hold of a currency. FindLost gathers the caps
 * and prices of the whole world; FindFaults looks at timed refills alone.
 */
using Proto;
using Proto.GameCurrency;
using Proto.GameData.Currency;
using Proto.GameData.HomeBase;

namespace LocalBackend;

/// Nothing costs more than players can ever have.
internal sealed class PriceRule : WorldRule
{
    /// <summary>
    /// Currencies without refill rules, or without time between refills, don't match the pattern
    /// and pass.
    /// </summary>
    protected override IEnumerable<string> FindFaults(AuthoredWorld world) =>
        from currency in world.All<Currency>()
        where currency.Part.TimedRefillRules is { SecondsBetweenRefills: > 0, CurrencyPerRefill: not 1 }
        select $"{currency.Place} currency_per_refill {currency.Part.TimedRefillRules.CurrencyPerRefill}; screens foresee 1.";

    protected override IEnumerable<string> FindLost(AuthoredWorld world)
    {
        var purses = world.All<GameCurrencyCap>().ToLookup(static cap => cap.Part.CurrencyEnumId, static cap => (long)cap.Part.AbsoluteNewCap);
        // The limit is the highest of the initial cap and the caps found in the data: 100 with
        // caps of 200 and 500 gives 500, so a price of 500 passes and 501 doesn't. Prepend also
        // keeps Max from running on an empty sequence. Prices in an unknown currency are skipped.
        return from price in world.All<GameCurrencyPriceItem>().Select(static item => (item.Place, Currency: item.Part.CurrencyEnumId, Amount: (long)item.Part.Amount))
                   .Concat(world.All<ResourcesExchange>().SelectMany(static exchange => Prizes.SumOf(exchange.Part.Cost + exchange.Part.InputResources)
                       .Select(cost => (exchange.Place, cost.Currency, Amount: (long)cost.Count))))
               let currency = world.Records.RecordOf(price.Currency)
               where currency is not null
               let most = purses[price.Currency].Prepend(currency.InitialCap).Max()
               where price.Amount > most
               select $"{price.Place} asks for {price.Amount} of {world.NameOf(currency.Header.Id)}, of which nobody can have more than {most}.";
    }
}
