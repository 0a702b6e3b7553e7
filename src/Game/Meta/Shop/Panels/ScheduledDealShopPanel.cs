/*
 * Shows the scheduled deals on three pages, one per cycle, with a row of tabs to move between
 * them. OnCreated builds the pages first and the tabs after them, and a tab change comes back
 * through SetShopTab. The base class decides when to call OnUpdateProducts, which hands the deals
 * of a cycle to its page.
 */
using Engine.Ui;
using Game.Floor;
using Proto;

namespace Game.Meta;

/// Deals that change every day, every week and every month.
public sealed class ScheduledDealShopPanel : ShopSubPanelBase
{
    public enum ScheduledDealPage { Daily, Weekly, Monthly }

    private const float TabsHeight = 92, Side = 40, TabsTop = 16;

    private ScheduledDealPanelTabController _tabController = null!;
    private ScheduledDealPanelPage _dailyPage = null!, _weeklyPage = null!, _monthlyPage = null!;
    private UiRect _pageParent = null!;
    private bool _hasSetTab;

    protected override void OnCreated()
    {
        base.OnCreated();
        _pageParent = Rect.AddRect("Pages").Fill(0, 0, 0, TabsTop + TabsHeight);
        // The pages are added in the order of ScheduledDealPage, since SetShopTab uses the enum
        // value as the index of the page.
        _dailyPage = AddPage(LocalizationEntries.UI_DAILY_DEALS_DESC);
        _weeklyPage = AddPage(LocalizationEntries.UI_WEEKLY_DEALS_DESC);
        _monthlyPage = AddPage(LocalizationEntries.MENU_SHOP_EVERY_MONTH);
        _tabController = ScheduledDealPanelTabController.Create(Rect.AddRect("Cycles").Top(TabsHeight, TabsTop, Side));
        _tabController.OnInit(SetShopTab, ScheduledDealPage.Daily);
    }

    private ScheduledDealPanelPage AddPage(LocalizedKey rhythm)
    {
        var page = _pageParent.AddRect(rhythm.ToString()).Fill().Object.Add<ScheduledDealPanelPage>();
        page.SetRhythm(rhythm);
        AddPanelBaseAsTab(page, _pageParent);
        return page;
    }

    /// <summary>
    /// Opens the starting tab once, on the first Update. After that _hasSetTab keeps the player's
    /// choice from being touched.
    /// </summary>
    protected override void Update()
    {
        base.Update();
        if (_hasSetTab) return;
        _tabController.SwitchTab(_tabController.CurrentTab);
        _hasSetTab = true;
    }

    public void SetShopTab(ScheduledDealPage newTab) => SetCurrentPanelBaseTab((int)_tabController.CurrentTab);

    public override void OnUpdateProducts()
    {
        base.OnUpdateProducts();
        // Without a shop the loop runs over an empty list and the pages stay as they were.
        foreach (var deals in Shop?.ScheduledDeals ?? [])
            switch (deals.CycleId)
            {
                case ScheduledDealCycleId.Daily: _dailyPage.Setup(deals); break;
                case ScheduledDealCycleId.Weekly: _weeklyPage.Setup(deals); break;
                case ScheduledDealCycleId.Monthly: _monthlyPage.Setup(deals); break;
                default: Log.Shop?.Error($"Unknown Scheduled Deal Cycle Id {deals.CycleId}"); break;
            }
    }
}
