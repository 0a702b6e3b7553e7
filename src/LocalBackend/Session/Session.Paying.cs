/*
 * Takes prices from the player's balances, as they are or with missing currencies bought through
 * others. Both ways go currency by currency, so a refusal can come after something was taken. All
 * or nothing therefore holds only while the documents of a refused operation are dropped without
 * Keep.
 */
using Proto;
using Proto.GameData.HomeBase;
using static LocalBackend.Refusal;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;

namespace LocalBackend;

/// Prices are paid all or nothing.
internal sealed partial class Session
{
    private const int DeepestPurchase = 3;

    public void PayFor(ResourcesExchange? exchange) => PayOrBuy(exchange?.Cost + exchange?.InputResources);

    public void Pay(Prize? price, Kind kind = Kind.Payment)
    {
        foreach (var (currency, count) in Prizes.SumOf(price))
        {
            Require(BalanceOf(currency) >= count, Error.NotEnoughFunds,
                $"It costs {count} {Records.NameOf(currency)}, and the player has {BalanceOf(currency)}.");
            Take(currency, count);
            Count(new Deed.Paid(currency, count, kind));
        }
    }

    /// What is missing is bought at its price in other currencies: the button has asked the player about it.
    public void PayOrBuy(Prize? price, Kind kind = Kind.Payment) => PayOrBuy(price, kind, DeepestPurchase);

    private void PayOrBuy(Prize? price, Kind kind, int depth)
    {
        // All that is there is taken before anything is bought, so that a purchase can't spend
        // what the price itself needs. With 30 of 100 there, 30 go now and 70 are missing.
        var missing = new List<(ulong Currency, int Count)>();
        foreach (var (currency, count) in Prizes.SumOf(price))
        {
            int there = Math.Min(BalanceOf(currency), count);
            if (there > 0) Take(currency, there);
            if (there < count) missing.Add((currency, count - there));
            Count(new Deed.Paid(currency, count, kind));
        }
        foreach (var (currency, count) in missing)
        {
            // A cost may itself lack currencies: depths 3, 2 and 1 can still buy, and 0 refuses,
            // which also ends costs that lead in a circle.
            var cost = depth > 0 ? Records.RecordOf(currency)?.DirectBuyCost : null;
            Require(cost is { GameCurrencies.Count: > 0 }, Error.NotEnoughFunds, $"{count} {Records.NameOf(currency)} are missing.");
            PayOrBuy(cost * count, Kind.Payment, depth - 1);
        }
    }
}
