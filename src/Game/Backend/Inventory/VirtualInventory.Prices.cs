using Proto.GameCurrency;

namespace Game.Backend;

/// What prices take, and how much that was.
public sealed partial class VirtualInventory
{
    public bool CanAffordPrice(GameCurrencyPrice price)
    {
        foreach (var item in price.Items)
            if (_inventory.GetGameCurrency(item.CurrencyEnumId) is not { } held || held.Count < item.Amount) return false;
        return true;
    }

    public void Debit(GameCurrencyPrice price)
    {
        foreach (var item in price.Items) Debit(item.CurrencyEnumId, item.Amount);
    }

    /// Takes what there is, at most.
    public void Debit(ulong currencyEnumId, int amount)
    {
        if (_inventory.GetGameCurrency(currencyEnumId) is not { } held) return;
        int taken = Math.Min(amount, held.Count);
        if (taken <= 0) return;
        held.Count -= taken;
        _runningDebitTotals.AddOrCombine(currencyEnumId, taken);
    }

    public IEnumerable<(ulong CurrencyEnumId, int Amount)> GetRunningDebitTotals()
    {
        foreach (var (currency, amount) in _runningDebitTotals)
            if (amount > 0) yield return (currency, amount);
    }

    /// Forgets the totals once they have been read to the end.
    public IEnumerable<(ulong CurrencyEnumId, int Amount)> ConsumeRunningDebitTotals()
    {
        foreach (var total in GetRunningDebitTotals()) yield return total;
        _runningDebitTotals.Clear();
    }
}
