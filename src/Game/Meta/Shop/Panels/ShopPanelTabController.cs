/*
 * Gives the shop's tabs their badge numbers by hanging a getter on each badge in the first frame.
 * The getters read the current player when they run, and give 0 without one.
 */
using Game.Backend;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// The shop's tabs, each with a badge for what is new behind it.
public sealed class ShopPanelTabController : PanelTabController<ShopPanel.ShopPanelTabs>
{
    protected override void OnFirstFrame()
    {
        // Shows 1 however many free products wait, and leaves out those that the clan shop sells.
        Count(ShopPanel.ShopPanelTabs.StandardShop,
            player => player.ShopInventoryInfo?.ProductsV2.Any(product => product is { Free: true, CanPurchase: true } && !ClanShopPanel.Sells(product)) == true
                ? 1 : 0);
        // Counts no offers while the inventory's shop version has changed.
        Count(ShopPanel.ShopPanelTabs.PackOffer, player => player.InventoryShopVersionChanged ? 0 : player.Inventory?.NewItems?.Offers.Count ?? 0);
        Count(ShopPanel.ShopPanelTabs.ScheduledDeals, player => player.NewItemsScheduledDealsAny ? 1 : 0);
        Count(ShopPanel.ShopPanelTabs.Plans, player => player.Inventory?.NewItems?.Plans.Count ?? 0);
    }

    private void Count(ShopPanel.ShopPanelTabs tab, Func<Player, int> count) =>
        GetTabButton(tab)?.Badge?.AddNewGetter(() => Rozaru.Player.Get() is { } player ? count(player) : 0);
}
