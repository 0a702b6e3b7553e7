/*
 * Tracks inventory changes on the client ahead of the server's word. LocalInventoryService passes
 * its questions to a virtual inventory that may be absent, and VirtualInventory turns energy and
 * gold into currency stacks for ApplyGameCurrency.
 */
using Proto;
using Proto.GameCurrency;
using Proto.Player;

namespace Game.Backend;

public static partial class InventoryExtension
{
    public static readonly CurrencyEnum GameCurrencyEnumIdBerries = 0x895C9EE97558, GameCurrencyEnumIdFlour = 0x78D0E81E5E3E,
        GameCurrencyEnumIdFruit = 0x8F9CA699CB83, GameCurrencyEnumIdWood = 0xF6D37D52E307, GameCurrencyEnumIdMetal = 0x6A8D6951B263,
        GameCurrencyEnumIdHoney = 0xDC4E69F1DA4A, GameCurrencyEnumIdVegetables = 0x8A2BFC569D6E, GameCurrencyEnumIdChilies = 0xA9B7131F1C62,
        GameCurrencyEnumIdEvent = 0x9615F47F5678;

    public static bool HasStickyBit(this Inventory inventory, Inventory.Types.ClientStickyBitsType stickyBit) =>
        IsSet(inventory.ClientStickyBits, (int)stickyBit);
}

public sealed partial class LocalInventoryService
{
    /// <summary>
    /// Without a virtual inventory the debit is dropped.
    /// </summary>
    public void DebitLocalInventory(GameCurrencyPrice price) => _virtualInventory?.Debit(price);

    /// <summary>
    /// Null means that there is no virtual inventory, which is not the same as having no totals.
    /// </summary>
    public IEnumerable<(ulong CurrencyEnumId, int Amount)>? GetRunningDebitTotalsFromLocalInventory() => _virtualInventory?.GetRunningDebitTotals();

    public IEnumerable<(ulong CurrencyEnumId, int Amount)>? ConsumeRunningDebitTotalsFromLocalInventory() => _virtualInventory?.ConsumeRunningDebitTotals();

    /// <summary>
    /// Without an inventory nothing is affordable, not even a price of zero.
    /// </summary>
    public bool LocalInventoryCanAffordPrice(GameCurrencyPrice price) => _virtualInventory?.CanAffordPrice(price) ?? false;
}

public sealed partial class VirtualInventory
{
    /// <summary>
    /// Wrapped as a stack, energy takes the same path as other currencies.
    /// </summary>
    public void ApplyEnergy(int count) =>
        ApplyGameCurrency(new GameCurrencyStack { CurrencyEnumId = InventoryExtension.GameCurrencyEnumIdEnergy, Count = count });

    // Boosts are the server's to give.
    public void ApplyHeroLevelBoosts(IEnumerable<HeroLevelBoost> heroLevelBoosts) { }

    /// <summary>
    /// Empty like the hero boosts above, so calling it changes nothing.
    /// </summary>
    public void ApplySpellLevelBoosts(IEnumerable<SpellLevelBoost> spellLevelBoosts) { }

    /// <summary>
    /// Counts currencies and not amounts: totals of 5, 0 and 2 give 2.
    /// </summary>
    public int GetRunningDebitTotalsCount() => _runningDebitTotals.Values.Count(amount => amount > 0);

    public void ApplyGold(int count) =>
        ApplyGameCurrency([new GameCurrencyStack { CurrencyEnumId = InventoryExtension.GameCurrencyEnumIdGold, Count = count }]);
}
