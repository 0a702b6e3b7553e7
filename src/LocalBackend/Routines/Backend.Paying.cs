/*
 * Takes prices out of the player's balances and records what was spent. Pay wants the whole price
 * to be there; PayOrBuy takes what is there and pays for the rest in other currencies, calling
 * itself for that price. Both go through SumOf, which merges stacks of the same currency and drops
 * counts of zero or less, so an empty or null price costs nothing.
 */
using Proto;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;

namespace LocalBackend;

/// Prices are paid all or nothing.
public sealed partial class Backend
{
    /// <summary>
    /// Ends the chain when currencies are priced in each other: a purchase may need a second and
    /// that a third, but no fourth.
    /// </summary>
    private const int DeepestPurchase = 3;

    private void Pay(Prize? price, Kind kind = Kind.Payment)
    {
        foreach (var (currency, count) in SumOf(price))
        {
            Require(BalanceOf(currency) >= count, Error.NotEnoughFunds, $"It costs {count} {NameOf(currency)}, and the player has {BalanceOf(currency)}.");
            Take(currency, count);
            CountSpent(currency, count, kind);
        }
    }

    /// What is missing is bought at its price in other currencies: the button has asked the player about it.
    private void PayOrBuy(Prize? price, Kind kind = Kind.Payment) => PayOrBuy(price, kind, DeepestPurchase);

    private void PayOrBuy(Prize? price, Kind kind, int depth)
    {
        var missing = new List<(ulong Currency, int Count)>();
        foreach (var (currency, count) in SumOf(price))
        {
            // With a price of 100 and a balance of 60, 60 are taken and 40 are noted as missing.
            int there = Math.Min(BalanceOf(currency), count);
            if (there > 0) Take(currency, there);
            if (there < count) missing.Add((currency, count - there));
            // Counts the full price, also the part that is bought, since that part never enters
            // the balance.
            CountSpent(currency, count, kind);
        }
        // Only after the loop above, so a purchase can't use up a currency that the price itself
        // still needs.
        foreach (var (currency, count) in missing)
        {
            var cost = depth > 0 ? RecordOf(currency)?.DirectBuyCost : null;
            Require(cost is { GameCurrencies.Count: > 0 }, Error.NotEnoughFunds, $"{count} {NameOf(currency)} are missing.");
            PayOrBuy(cost * count, Kind.Payment, depth - 1);
        }
    }

    /// A currency that stands there twice is asked for once.
    private static IEnumerable<(ulong Currency, int Count)> SumOf(Prize? price) =>
        from stack in price?.GameCurrencies ?? []
        where stack.Count > 0
        group stack.Count by stack.CurrencyEnumId into counts
        select (counts.Key, (int)Math.Min(counts.Sum(count => (long)count), int.MaxValue));

    private string NameOf(ulong currency) => _world.ValuesOf(Proto.GameData.GameDataEnums.Types.EnumType.Currency).FirstOrDefault(value => value.Id == currency)?.Name ?? currency.ToString();
}
