/*
 * Narrows questions about a chest to one currency or to its fixed reward, and leaves the counting
 * and enumerating to more general overloads.
 */
using Game.Backend;
using Proto;
using static Proto.Chest.Types;

namespace Game.Meta;

public static partial class RewardTools
{
    public static (int Min, int Max) CountGold(ChestContents? chestContents) => CountCurrency(chestContents, InventoryExtension.GameCurrencyEnumIdGold);

    public static (int Min, int Max) CountGems(ChestContents? chestContents) => CountCurrency(chestContents, InventoryExtension.GameCurrencyEnumIdGems);

    /// <summary>
    /// Looks through the fixed reward alone; a null chest passes null on.
    /// </summary>
    public static IEnumerable<HeroCardStack> Enumerate(ChestContents? chestContents, CharacterTypeId characterTypeId) =>
        Enumerate(chestContents?.FixedReward, characterTypeId);

    public static IEnumerable<SpellCardStack> Enumerate(ChestContents? chestContents, SpellTypeId spellTypeId) =>
        Enumerate(chestContents?.FixedReward, spellTypeId);
}
