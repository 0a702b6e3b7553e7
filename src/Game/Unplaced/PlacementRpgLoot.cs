/*
 * Keeps amounts by currency for what was collected, overall and in the current room, and for what
 * was spent.
 */
using Proto;

namespace Game.Battle;

public sealed partial class PlacementRpgLoot
{
    /// Never more than is left.
    public void RemoveCurrencyCollected(GameCurrencyStack stack)
    {
        _levelGo.AssertIsServer();
        CurrencyEnum currency = stack.CurrencyEnumId;
        // Capped at the net amount: asking for 50 with 30 left removes 30.
        int removed = Math.Min(stack.Count, GetNetCurrencyCollected(currency));
        // This also keeps a negative count from adding currency through the subtraction below.
        if (removed < 1) return;
        if (_currenciesCollected.ContainsKey(currency)) _currenciesCollected[currency] -= removed;
        if (_currenciesCollectedInCurrentRoom.ContainsKey(currency)) _currenciesCollectedInCurrentRoom[currency] -= removed;
    }

    /// <summary>
    /// Gives 0 for a currency without an entry.
    /// </summary>
    public int GetTotalCurrencySpent(CurrencyEnum currency) => _currenciesSpent.GetValueOrDefault(currency);
    public void OnDevJumpToRoom(int prevRoomsCompleted, int newRoomsCompleted) { }
}
