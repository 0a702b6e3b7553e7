/*
 * Compares saved teams, and looks up storage upgrades by level. Two missing teams are equal, and a
 * missing one differs from any that exists.
 */
using Proto;
using Proto.GameCurrency;
using StorageUpgrade = Proto.DynamicMetaGameSetup.Types.GameCurrencyStorageUpgrade;

namespace Game.Client;

/// Saved teams, and storages.
public sealed partial class MetaGameTools
{
    /// The same heroes in another order are another team.
    public bool AreSavedLoadoutsDifferent(SavedLoadout? loadout1, SavedLoadout? loadout2) =>
        loadout1 is null || loadout2 is null
            ? loadout1 != loadout2
            : !loadout1.Heroes.Equals(loadout2.Heroes) || !loadout1.Spells.Equals(loadout2.Spells) || loadout1.HeroLeader != loadout2.HeroLeader;

    /// <summary>
    /// Matches the level stored in the entry, not its position in the list; null means that no
    /// upgrade has that level.
    /// </summary>
    public StorageUpgrade? GetGameCurrencyStorageUpgrade(uint storageLevel) =>
        Setup.GameCurrencyStorageUpgrades.FirstOrDefault(upgrade => upgrade.UpgradeLevel == storageLevel);
    public GameCurrencyPrice? GetGameCurrencyStorageUpgradePrice(uint storageLevel) => GetGameCurrencyStorageUpgrade(storageLevel)?.Price;
}
