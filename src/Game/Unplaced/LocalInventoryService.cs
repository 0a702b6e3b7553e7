/*
 * Forwards debits and price checks to a virtual inventory that may be absent. Without one, a debit
 * does nothing and the running totals are null, which differs from an empty list.
 */
using Proto.GameCurrency;

namespace Game.Backend;

public sealed partial class LocalInventoryService
{
    public void DebitLocalInventory(GameCurrencyPrice price) => _virtualInventory?.Debit(price);

    public IEnumerable<(ulong CurrencyEnumId, int Amount)>? GetRunningDebitTotalsFromLocalInventory() => _virtualInventory?.GetRunningDebitTotals();

    public IEnumerable<(ulong CurrencyEnumId, int Amount)>? ConsumeRunningDebitTotalsFromLocalInventory() => _virtualInventory?.ConsumeRunningDebitTotals();

    /// <summary>
    /// Without a virtual inventory the answer is false for every price, even one of nothing.
    /// </summary>
    public bool LocalInventoryCanAffordPrice(GameCurrencyPrice price) => _virtualInventory?.CanAffordPrice(price) ?? false;
}
