/*
 * Runs the shop page: it opens or closes the shop with its feature, switches between four sub
 * panels and keeps the first purchase banner up to date. OnCreated builds the look, registers the
 * sub panels and starts the tabs; a tab change then arrives in SetShopTab. SetActiveSubPanels
 * settles what is seen, and Update repeats it until the first tab could be set. Other screens lead
 * here through OfferMore, which looks for a shelf that sells the wanted currency.
 */
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.ClientStateSnapshot;
using Proto.GameData.Features;

namespace Game.Meta;

/// The shop's page: four tabs, and above them a banner while a first purchase brings a gift.
public sealed partial class ShopPanel : MainMenuPanelBase
{
    public enum ShopPanelTabs { StandardShop, PackOffer, ScheduledDeals, Plans }

    private UiRect _shopLockedView = null!, _panelTabParent = null!, _panelTabPurchaseBonusParent = null!;
    private ShopPanelTabController _tabController = null!;
    private PlainShopPanel _plainShopPanel = null!;
    private PackOfferPanel _packOfferPanel = null!;
    private ScheduledDealShopPanel _scheduledDealShopPanel = null!;
    private MonthlyPlanShopPanel _monthlyPlanShopPanel = null!;
    private PurchaseBonusBanner _firstPurchaseBanner = null!;
    /// <summary>
    /// _shopUnlocked remembers what the panel last acted on, while IsUnlocked asks anew each time.
    /// </summary>
    private bool _shopUnlocked, _hasSetTab;
    private UIElementId _centerToElementId;
    private int _lastKnownShopGeneration;

    /// <summary>
    /// The order is that of ShopPanelTabs, because SetShopTab turns the tab into an index.
    /// </summary>
    private MainMenuPanelBase[] SubPanels => [_plainShopPanel, _packOfferPanel, _scheduledDealShopPanel, _monthlyPlanShopPanel];

    public override MenuPanel TutorialPanelId => MenuPanel.Shop;

    internal static ShopPanel? Current => MainMenuScene.Instance?.GetPanel(MenuPanel.Shop) as ShopPanel;
    internal static bool IsUnlocked => Rozaru.Features.Get()?.IsFeatureUnlockedAndEnabled(FeatureId.Shop) == true;

    public override UIElementId CenterToElementId
    {
        get => _centerToElementId;
        set
        {
            // The element is looked for on the plain shop page, so that tab has to be open. The
            // centering itself waits for OnEnter.
            if (_tabController.CurrentTab != ShopPanelTabs.StandardShop) _tabController.SwitchTab(ShopPanelTabs.StandardShop);
            _centerToElementId = value;
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        BuildLook();
        foreach (var panel in SubPanels) AddPanelBaseAsTab(panel, _panelTabParent);
        _tabController.OnInit(SetShopTab, ShopPanelTabs.StandardShop);
        // Paired with the removal in OnDestroyed, without which the top bar would go on calling a
        // destroyed panel.
        if (Rozaru.TopBar.Get() is { } topBar) topBar.MoreWanted += OfferMore;
    }

    protected override void OnDestroyed()
    {
        if (Rozaru.TopBar.Get() is { } topBar) topBar.MoreWanted -= OfferMore;
        base.OnDestroyed();
    }

    protected override void OnFirstFrame()
    {
        _shopUnlocked = IsUnlocked;
        _lastKnownShopGeneration = Rozaru.Player.Get()?.GetSnapshotGeneration(Subsystem.Shop) ?? 0;
    }

    public override void OnInit(int rootIndex, MainMenuScene menuScene, MainMenuSubPanelBookmark? bookmark)
    {
        base.OnInit(rootIndex, menuScene, bookmark);
        _shopUnlocked = IsUnlocked;
        SetActiveSubPanels();
        UpdatePurchaseBonuses();
    }

    protected override void Update()
    {
        // Setting the tab does nothing until the controller has initialized, so it is tried every
        // frame until it succeeds.
        if (!_hasSetTab && _shopUnlocked) SetActiveSubPanels();
        if (Rozaru.Player.Get()?.HasSnapshotUpdated(Subsystem.Shop, ref _lastKnownShopGeneration) == true) UpdatePurchaseBonuses();
    }

    public override void OnVisibilityChanged(bool isVisible)
    {
        base.OnVisibilityChanged(isVisible);
        // Catches an unlock that came after the panel was set up: the next time it comes into
        // sight, the shutters give way to the tabs.
        if (!isVisible || _shopUnlocked || !IsUnlocked) return;
        _shopUnlocked = true;
        SetActiveSubPanels();
    }

    public override void OnEnter()
    {
        base.OnEnter();
        if (_centerToElementId == UIElementId.ElementInvalid) return;
        _plainShopPanel.CenterToElementId = _centerToElementId;
        _plainShopPanel.CenterToElement();
    }

    private void SetActiveSubPanels()
    {
        bool isUnlocked = IsUnlocked;
        _tabController.Object.ActiveSelf = isUnlocked;
        _shopLockedView.Object.ActiveSelf = !isUnlocked;
        // No tab has the value -1, so a locked shop has no page chosen.
        if (!_shopUnlocked) SetCurrentPanelBaseTab(-1);
        else if (_tabController.HasInitialized)
        {
            _tabController.SwitchTab(_tabController.CurrentTab);
            _hasSetTab = true;
        }
    }

    public void SetShopTab(ShopPanelTabs newTab)
    {
        SetCurrentPanelBaseTab((int)_tabController.CurrentTab);
        ShowChosenTab();
    }

    /// Leads to the shelf that has this currency, or says that it is won elsewhere.
    public void OfferMore(CurrencyEnum currency)
    {
        // Open modals are closed only when there is a shelf to lead to. Otherwise the message box
        // opens and they stay.
        if (ShowWhereSold(currency)) Rozaru.Modals.Get()?.CloseAllModal(false, false);
        else
        {
            var source = LocalizedKey.FromTextRef(Rozaru.Currency.Get()?.GetGameCurrencyDef(currency)?.SourceInfoText);
            // The currency's own text on where it comes from is preferred; if that is empty, the
            // general message is used.
            MessageBoxSmallModal.Open().SetLocalizedTitle(LocalizationEntries.MENU_SHOP_GET_MORE)
                .SetLocalizedMessage(source.GetLocalizedString().Length > 0 ? source : LocalizationEntries.MENU_SHOP_WON_ELSEWHERE);
        }
    }

    public bool Sells(CurrencyEnum currency) => _plainShopPanel.SellerOf(currency) is not null;

    /// <summary>
    /// The order counts: the tab is opened, then the panel, and only then is the shelf centered.
    /// False means that nothing sells the currency or that the centering failed.
    /// </summary>
    private bool ShowWhereSold(CurrencyEnum currency)
    {
        if (_plainShopPanel.SellerOf(currency) is not { } seller) return false;
        if (_tabController.CurrentTab != ShopPanelTabs.StandardShop) _tabController.SwitchTab(ShopPanelTabs.StandardShop);
        MainMenuScene.Instance?.GoToPanel(MenuPanel.Shop);
        return _plainShopPanel.CenterShopItem(seller, false);      // shelves that nobody sees have no place yet
    }

    private void UpdatePurchaseBonuses()
    {
        // Without a player or a shop the banner stays as it is.
        if (Rozaru.Player.Get() is not { ShopInventoryInfo: { } shop } player) return;
        // Notes the generation just read, so that Update does not repeat the work for the same
        // snapshot.
        _lastKnownShopGeneration = player.GetSnapshotGeneration(Subsystem.Shop);
        var running = shop.PurchasedPlans.FirstOrDefault(plan => plan is { Slot: ShopPlanLogic.Types.Slot.FirstPurchaseBonus, Activated: true });
        // Shutting down purchases stops the offer of a bonus, but a bonus that already runs is
        // still shown.
        bool qualifies = player.QualifiesForFirstPurchaseBonus && Rozaru.Sunset.Get()?.ShouldDisableIap() != true;
        if (running is not null) _firstPurchaseBanner.SetupActiveBonusPlan(running);
        else if (qualifies) _firstPurchaseBanner.SetupQualifyingBonus(shop.QualifyingPurchaseBonuses[0]);
        ShowBanner(running is not null || qualifies);
    }

    /// <summary>
    /// A locked shop has no news. Otherwise the controller adds up the badges and is told whether
    /// its row is inactive.
    /// </summary>
    public override int GetBadgeNewCount() => IsUnlocked ? _tabController.GetBadgeNewCount(!_tabController.Object.IsActive) : 0;
}
