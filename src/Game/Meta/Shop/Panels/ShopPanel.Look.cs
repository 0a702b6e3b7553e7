using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.GameData.Features;

namespace Game.Meta;

public sealed partial class ShopPanel
{
    private const float AwningTop = TopBarHeight - 4, AwningHeight = 92;
    private const float TabsTop = 222, TabsHeight = 110, TabsSide = 26, TabsOfStrip = 0.84f;
    private const float BannerTop = 190, BannerHeight = 186, BannerRoom = 158;      // how much it moves what is below it
    private const float Edge = 6;

    private UiRect _sheet = null!, _tabRow = null!;

    private void BuildLook()
    {
        _sheet = Rect.AddRect("Sheet");
        _sheet.Object.Add<Image>(image => image.Color = Palette.Birch);
        _sheet.AddRect("Edge").Top(Edge).Object.Add<Image>(image => (image.Color, image.TakesHits) = (Palette.Ink, false));

        _tabRow = Rect.AddRect("Tabs");
        _tabController = TabStrips.Build<ShopPanelTabController, ShopPanelTabs>(_tabRow, TabsOfStrip,
            LocalizationEntries.UI_SHOP, LocalizationEntries.UI_PACKS, LocalizationEntries.UI_SPECIAL_DEALS, LocalizationEntries.UI_MONTHLY_CARDS);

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
        ShowBanner(false);
    }

    private T AddPage<T>() where T : MainMenuPanelBase, new()
    {
        var page = _panelTabParent.AddRect(typeof(T).Name).Fill();
        return page.Object.Add<T>();
    }

    private UiRect BuildLockedView()
    {
        var view = Rect.AddRect("Closed").Fill(60, NavigationHeight, 60, TabsTop);
        var door = Kit.Picture(view, "lock", 2);
        door.Rect.Center(new Vector2(0.5f, 0.6f), Vector2.Zero, door.Rect.Size);
        GameKit.Print(view, 34, LocalizationEntries.MENU_SHOP_CLOSED).Rect.Center(new Vector2(0.5f, 0.6f), new Vector2(0, -150), new Vector2(600, 120));
        var condition = GameKit.Print(view, 28, isSecond: true);
        condition.Rect.Center(new Vector2(0.5f, 0.6f), new Vector2(0, -240), new Vector2(600, 90));
        view.Object.Add<PanelLockedView>(locked => locked.Create(FeatureId.Shop, condition));
        return view;
    }

    private void ShowBanner(bool isShown)
    {
        float by = isShown ? BannerRoom : 0;
        _firstPurchaseBanner.Object.ActiveSelf = isShown;
        _sheet.Fill(0, NavigationHeight - 20, 0, TabsTop + TabsHeight + by - Edge);
        _tabRow.Top(TabsHeight, TabsTop + by, TabsSide);
        foreach (var panel in SubPanels) panel.Transform.SetParent(isShown ? _panelTabPurchaseBonusParent : _panelTabParent, keepWorld: false);
    }

    /// The chosen tab runs into the birch.
    private void ShowChosenTab() => TabStrips.Join(_tabController, _tabController.CurrentTab, Edge);
}
