using Proto;

namespace Game.Backend;

public sealed partial class VirtualInventory
{
    public void ApplyEnergy(int count) =>
        ApplyGameCurrency(new GameCurrencyStack { CurrencyEnumId = InventoryExtension.GameCurrencyEnumIdEnergy, Count = count });

    // Boosts are the server's to give.
    public void ApplyHeroLevelBoosts(IEnumerable<HeroLevelBoost> heroLevelBoosts) { }

    public void ApplySpellLevelBoosts(IEnumerable<SpellLevelBoost> spellLevelBoosts) { }

    public int GetRunningDebitTotalsCount() => _runningDebitTotals.Values.Count(amount => amount > 0);

    public void ApplyGold(int count) =>
        ApplyGameCurrency([new GameCurrencyStack { CurrencyEnumId = InventoryExtension.GameCurrencyEnumIdGold, Count = count }]);
}
