/*
 * Counts the gold or gems in a chest as a minimum and a maximum. Both go through CountCurrency and
 * differ only in the currency; the chest may be null.
 */
using Game.Backend;
using static Proto.Chest.Types;

namespace Game.Meta;

public static partial class RewardTools
{
    public static (int Min, int Max) CountGold(ChestContents? chestContents) => CountCurrency(chestContents, InventoryExtension.GameCurrencyEnumIdGold);

    public static (int Min, int Max) CountGems(ChestContents? chestContents) => CountCurrency(chestContents, InventoryExtension.GameCurrencyEnumIdGems);
}
