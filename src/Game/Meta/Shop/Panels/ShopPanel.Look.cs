/*
 * Builds what the shop panel looks like and moves its parts when the banner comes or goes.
 * BuildLook runs once and fills the fields that the rest of the class uses: tabs, pages, banner
 * and the closed view. ShowBanner then places the sheet and the tab row and hangs the pages under
 * one of two parents, which differ only in how far down they start.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.GameData.Features;

namespace Game.Meta;

public sealed partial class ShopPanel
{
    private const float AwningTop = TopBarHeight - 4, AwningHeight = 92;
    private const float TabsTop = 222, TabsHeight = 110, TabsSide = 26, TabsOfStrip = 0.84f;
    /// <summary>
    /// With the banner the tabs start at 222 + 158 = 380, just below the banner's lower edge at 190
    /// + 186 = 376.
    /// </summary>
    private const float BannerTop = 190, BannerHeight = 186, BannerRoom = 158;      // how much it moves what is below it
    private const float Edge = 6;
    private const float SignPlace = 0.64f, GroundHeight = 150;      // while the shop is closed

    private UiRect _sheet = null!, _tabRow = null!;

    private void BuildLook()
    {
        _sheet = Rect.AddRect("Sheet");
        _sheet.Object.Add<Image>(image => image.Color = Palette.Birch);
        _sheet.AddRect("Edge").Top(Edge).Object.Add<Image>(image => (image.Color, image.TakesHits) = (Palette.Ink, false));

        _tabRow = Rect.AddRect("Tabs");
        // The captions follow the order of ShopPanelTabs.
        _tabController = TabStrips.Build<ShopPanelTabController, ShopPanelTabs>(_tabRow, TabsOfStrip,
            LocalizationEntries.UI_SHOP, LocalizationEntries.UI_PACKS, LocalizationEntries.UI_SPECIAL_DEALS, LocalizationEntries.UI_MONTHLY_CARDS);

        // Pages start at 222 + 110 = 332 here, and 158 lower under the second parent.
        _panelTabParent = Rect.AddRect("Pages").Fill(0, NavigationHeight, 0, TabsTop + TabsHeight);
        _panelTabPurchaseBonusParent = Rect.AddRect("Pages below the banner").Fill(0, NavigationHeight, 0, TabsTop + TabsHeight + BannerRoom);
        _plainShopPanel = AddPage<PlainShopPanel>();
        _packOfferPanel = AddPage<PackOfferPanel>();
        _scheduledDealShopPanel = AddPage<ScheduledDealShopPanel>();
        _monthlyPlanShopPanel = AddPage<MonthlyPlanShopPanel>();

        _firstPurchaseBanner = PurchaseBonusBanner.Create(Rect);
        _firstPurchaseBanner.Rect.Top(BannerHeight, BannerTop, 12);
        _shopLockedView = BuildLockedView();

        var awning = Kit.Picture(Rect, "awning");
        awning.Kind = ImageKind.Tiled;
        awning.Rect.Top(AwningHeight, AwningTop);
        // Also gives the sheet and the tab row their first place, which they have not had until
        // now. It needs the pages and the banner to exist.
        ShowBanner(false);
    }

    /// <summary>
    /// A new page starts under the parent without banner room; ShowBanner moves it when needed.
    /// </summary>
    private T AddPage<T>() where T : MainMenuPanelBase, new()
    {
        var page = _panelTabParent.AddRect(typeof(T).Name).Fill();
        return page.Object.Add<T>();
    }

    /// The shutters are down, and the team waits in front of them.
    private UiRect BuildLockedView()
    {
        var view = Rect.AddRect("Closed").Fill(0, NavigationHeight - 20, 0, AwningTop + 40);
        // The shutters take hits, unlike the ground, kerb and ropes drawn with them.
        var shutters = Kit.Picture(view, "shutter");
        (shutters.Kind, shutters.TakesHits) = (ImageKind.Tiled, true);
        shutters.Rect.Fill();

        view.AddRect("Ground").Bottom(GroundHeight).Object.Add<Image>(ground => (ground.Color, ground.TakesHits) = (Color.Parse("#9FD98B"), false));
        view.AddRect("Kerb").Bottom(Edge, GroundHeight).Object.Add<Image>(kerb => (kerb.Color, kerb.TakesHits) = (Palette.Ink, false));

        foreach (int side in new[] { -1, 1 })
        {
            var rope = view.AddRect("Rope").Center(new Vector2(0.5f, SignPlace), new Vector2(side * 210, 0), new Vector2(12, 0));
            // Raising only the upper anchor stretches the rope from the middle of the sign to the
            // top of the view, whatever its height. The size of 0 adds nothing to that.
            rope.AnchorMax = new Vector2(0.5f, 1);
            rope.Object.Add<Image>(image => (image.Color, image.TakesHits) = (Palette.Ink, false));
        }
        var sign = view.AddRect("Sign").Center(new Vector2(0.5f, SignPlace), Vector2.Zero, new Vector2(600, 270));
        Kit.Frame(sign, "panel").Rect.Fill();
        var door = Kit.Picture(sign, "lock", 1.5f);
        door.Rect.Center(new Vector2(0.5f, 1), new Vector2(0, 6), door.Rect.Size);
        GameKit.Print(sign, 36, LocalizationEntries.MENU_SHOP_CLOSED).Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, 12), new Vector2(520, 90));
        // Printed without a caption, and handed to PanelLockedView together with the feature it
        // stands for.
        var condition = GameKit.Print(sign, 30, isSecond: true);
        condition.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, -56), new Vector2(520, 50));
        view.Object.Add<PanelLockedView>(locked => locked.Create(FeatureId.Shop, condition));
        return view;
    }

    private void ShowBanner(bool isShown)
    {
        float by = isShown ? BannerRoom : 0;
        _firstPurchaseBanner.Object.ActiveSelf = isShown;
        // The sheet starts one Edge above the bottom of the tabs, at 326 without the banner and
        // 484 with it, so the two overlap and the chosen tab can join it.
        _sheet.Fill(0, NavigationHeight - 20, 0, TabsTop + TabsHeight + by - Edge);
        _tabRow.Top(TabsHeight, TabsTop + by, TabsSide);
        // Without keeping the world position, a page takes on the area of its new parent, which is
        // what moves it down or up.
        foreach (var panel in SubPanels) panel.Transform.SetParent(isShown ? _panelTabPurchaseBonusParent : _panelTabParent, keepWorld: false);
    }

    /// The chosen tab runs into the birch.
    private void ShowChosenTab() => TabStrips.Join(_tabController, _tabController.CurrentTab, Edge);
}
