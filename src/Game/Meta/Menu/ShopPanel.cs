/*
 * Shows the shop's goods on titled shelves in a scrolling window. OnCreated builds the empty
 * window, and Update compares the shop's snapshot generation with the one on show. When they
 * differ, FillShelves throws the old content away and builds it anew through AddShelf, AddLine and
 * ShopItemTile.
 */
using Engine.Ui;
using Proto;
using Proto.ClientStateSnapshot;

namespace Game.Meta;

/// Shelves of goods for the game's own currencies.
public sealed class ShopPanel : MainMenuPanelBase
{
    private UiRect _shelves = null!;
    /// <summary>
    /// Generation of the goods on show; -1 stands for none yet, so the first inventory that arrives
    /// fills the shelves.
    /// </summary>
    private int _shownGeneration = -1;

    public override MenuPanel TutorialPanelId => MenuPanel.Shop;

    protected override void OnCreated()
    {
        base.OnCreated();
        var panel = Kit.Frame(Rect, "panel");
        panel.Rect.Fill(12, NavigationHeight + 12, 12, TopBarHeight + 60);
        _shelves = Kit.Scroll(panel.Rect.AddRect("Window").Fill(34, 34, 34, 60)).Content!;
        GameKit.Ribbon(Rect, 44, 84, Key("menu:shop")).Cloth.Place(new Vector2(0.5f, 1), new Vector2(0, 4 - TopBarHeight), new Vector2(470, 112));
    }

    protected override void Update()
    {
        if (Rozaru.Player.Get() is not { HasShopInventoryBeenSet: true } player || player.GetSnapshotGeneration(Subsystem.Shop) == _shownGeneration) return;
        // Noted before filling, so the shelves are rebuilt once per change and not in each frame.
        _shownGeneration = player.GetSnapshotGeneration(Subsystem.Shop);
        FillShelves(player.ShopInventoryInfo);
    }

    private void FillShelves(ShopInventoryInfo shop)
    {
        // Goes through a copy, because destroying children may change the list being walked.
        foreach (var old in _shelves.Children.ToList()) old.Object.Destroy();
        // Goods that refresh daily share this shelf with the daily deals. The next shelf takes the
        // remaining goods, so none of ProductsV2 stands on both.
        AddShelf("menu:shop_today", shop.ProductsV2.Where(product => product.RefreshesDaily).Concat(Deals(ScheduledDealCycleId.Daily)));
        AddShelf("menu:shop_goods", shop.ProductsV2.Where(product => !product.RefreshesDaily));
        AddShelf("menu:shop_week", Deals(ScheduledDealCycleId.Weekly));
        AddShelf("menu:shop_month", Deals(ScheduledDealCycleId.Monthly));
        AddLine("menu:shop_no_money", 26, 84);

        IEnumerable<ShopProductV2> Deals(ScheduledDealCycleId cycle) => shop.ScheduledDeals.Where(deal => deal.CycleId == cycle).SelectMany(deal => deal.Products);
    }

    private void AddShelf(string title, IEnumerable<ShopProductV2> products)
    {
        var goods = products.ToList();
        // An empty shelf gets no title either.
        if (goods.Count == 0) return;
        AddLine(title, 36, 48);
        var shelf = _shelves.AddRect("Shelf");
        shelf.Object.Add<Grid>(grid => (grid.Cell, grid.Columns, grid.Spacing, grid.Alignment) = (ShopItemTile.Size, 3, new Vector2(8, 12), new Vector2(0.5f, 1)));
        foreach (var product in goods) ShopItemTile.Create(shelf, product);
    }

    private void AddLine(string text, float size, float height)
    {
        var line = GameKit.Print(_shelves, size, Key(text));
        line.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, height));
    }

    /// <summary>
    /// Takes the whole entry, prefix included, unlike the Key of MenuTexts: "menu:shop" and not
    /// "shop".
    /// </summary>
    internal static LocalizedKey Key(string entry) => new("MenuTexts", entry);
}
