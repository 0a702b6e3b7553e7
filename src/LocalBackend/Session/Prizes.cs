using Economy;
using Proto;
using static LocalBackend.Refusal;

namespace LocalBackend;

/// Prices and prizes are lists of the same things.
internal static class Prizes
{
    public static Prize Gold(int amount)
    {
        Require(amount != Upgrades.NotAvailable, Error.MisconfiguredProductError, "Nothing sets a price for this.");
        return new Prize { GameCurrencies = { new GameCurrencyStack { CurrencyEnumId = Currencies.Gold, Count = amount } } };
    }

    /// A currency that stands there twice is asked for once.
    public static IEnumerable<(ulong Currency, int Count)> SumOf(Prize? price) =>
        from stack in price?.GameCurrencies ?? []
        where stack.Count > 0
        group stack.Count by stack.CurrencyEnumId into counts
        select (counts.Key, (int)Math.Min(counts.Sum(count => (long)count), int.MaxValue));

    public static Prize Together(IEnumerable<Prize?> prizes)
    {
        var sum = new Prize();
        foreach (var prize in prizes.OfType<Prize>())
        {
            var (keys, pool) = (sum.Keys, sum.ArenaKeyPool);
            var currencies = sum.GameCurrencies.Clone();
            sum.MergeFrom(prize);
            (sum.Keys, sum.ArenaKeyPool) = (keys + prize.Keys, pool + prize.ArenaKeyPool);
            sum.GameCurrencies.Clear();
            sum.GameCurrencies.Add(currencies);
            sum.AddPrize(prize);
        }
        return sum;
    }
}
