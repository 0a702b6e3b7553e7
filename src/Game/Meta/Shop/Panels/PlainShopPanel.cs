/*
 * Runs the shop panel: it fills the named places with the backend's products and scrolls to what
 * should be seen. The first filling waits until the inventory is there and the shop is unlocked,
 * and is tried both in Update and when the panel appears. Afterwards UpdateButtons runs again when
 * the shop snapshot gets a new generation or billing becomes ready. Scrolling either centres a
 * product the backend wants noticed, once for each, or moves to a tutorial element asked for by
 * id.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.ClientStateSnapshot;

namespace Game.Meta;

/// Goods on shelves. Each place has a name, and shows the product that the backend puts there.
public sealed partial class PlainShopPanel : MainMenuPanelBase
{
    private const int FocusedItemsKept = 10;
    private const float Untouched = 10, ElementTop = 100, CenterTime = 0.5f;      // logical units, seconds

    private UiRect _scrollContentRoot = null!;
    private Column _contentLayout = null!;
    private ClockTimer _dailyDealsTimer = null!;
    private readonly Dictionary<string, MenuShopItem> _shopItemButtons = [];
    private readonly Dictionary<UIElementId, TutorialUiElement> _uiElements = [];
    /// <summary>
    /// _hasBeenSetup tells whether the places were filled since the last OnInit or unlocking;
    /// _shopUnlocked is the state last seen, against which a later unlocking is noticed.
    /// </summary>
    private bool _hasBeenSetup, _shopUnlocked;
    private int _lastKnownShopGeneration;

    public override MenuPanel TutorialPanelId => MenuPanel.Shop;

    protected override void OnCreated()
    {
        base.OnCreated();
        BuildLook();
        // BuildLook must have run, for the places are gathered from the children. Add throws on a
        // name that occurs twice, so each place needs its own, and likewise each tutorial element
        // its id.
        foreach (var item in Object.GetAllInChildren<MenuShopItem>(inactiveToo: true)) _shopItemButtons.Add(item.ShopItemId, item);
        foreach (var element in Object.GetAllInChildren<TutorialUiElement>(inactiveToo: true)) _uiElements.Add(element.Id, element);
        ShowFilledShelves();      // none before the goods are there
    }

    protected override void OnFirstFrame()
    {
        if (Rozaru.Orrish.Get() is { } orrish) orrish.BillingInitializedEvent += UpdateButtons;
        // Takes the present snapshot as known, so that Update reacts only to later ones.
        ReadGeneration();
        _shopUnlocked = ShopPanel.IsUnlocked;
    }

    public override void OnInit(int rootIndex, MainMenuScene menuScene, MainMenuSubPanelBookmark? bookmark)
    {
        base.OnInit(rootIndex, menuScene, bookmark);
        _hasBeenSetup = false;
    }

    private void ReadGeneration() => _lastKnownShopGeneration = Rozaru.Player.Get()?.GetSnapshotGeneration(Subsystem.Shop) ?? 0;

    protected override void Update()
    {
        if (Rozaru.Player.Get() is not { } player) return;
        // The first filling also happens while the panel is hidden. The frame that does it stops
        // here; refreshing and the timer are only for a visible panel.
        if (FillAnew() || !IsVisible) return;
        if (player.HasSnapshotUpdated(Subsystem.Shop, ref _lastKnownShopGeneration)) UpdateButtons();
        _dailyDealsTimer.UpdateTimer((Rozaru.Shop.Get()?.RefreshDailyDealsServerTime ?? 0) - player.ServerTimeRaw);
    }

    private bool FillAnew()
    {
        if (_hasBeenSetup || Rozaru.Player.Get()?.HasShopInventoryBeenSet != true || !ShopPanel.IsUnlocked) return false;
        UpdateButtons();
        // Assigns and returns true, which tells Update that the work of this frame is done.
        return _hasBeenSetup = true;
    }

    /// Places that no product names keep what they show.
    public void UpdateButtons()
    {
        // Read before filling, so that Update doesn't repeat the work for a snapshot already shown
        // here, whoever called.
        ReadGeneration();
        foreach (var product in Rozaru.Player.Get()?.ShopInventoryInfo?.ProductsV2 ?? [])
            if (_shopItemButtons.TryGetValue(product.UiId, out var item)) item.Setup(product);
        ShowFilledShelves();
    }

    public override void OnVisibilityChanged(bool isVisible)
    {
        base.OnVisibilityChanged(isVisible);
        if (!isVisible) return;
        // The shop was unlocked since it was last seen: the fill is forced again before anything
        // is shown.
        if (!_shopUnlocked && ShopPanel.IsUnlocked) (_hasBeenSetup, _shopUnlocked) = (false, true);
        FillAnew();
        _dailyDealsTimer.Show(false, LocalizationEntries.UI_NEW_DEALS_IN);
        // Comes after FillAnew, because only a place with a product can be focused.
        ScrollToFocusedProduct();
    }

    /// Shows once what the backend wants to be seen.
    private void ScrollToFocusedProduct()
    {
        if (Rozaru.SaveGame.Get() is not { } saves) return;
        foreach (var item in _shopItemButtons.Values)
        {
            if (item.ShopProductObject is not { Presentation.FocusOnFirstShopOpen: true } product) continue;
            var focused = (saves.Load().ShopUi ??= new()).LastFocusedShopItems;
            // The save remembers the last ten focused products; one among them isn't scrolled to
            // again, and the search goes on to the next.
            if (focused.Contains(product.UniqueId))
            {
                Log.Shop?.Log($"ScrollToFocusedProduct: skipping recently focused product {product.AnalyticsId}");
                continue;
            }
            // A product counts as focused only if the list really moved to it. If the player has
            // already scrolled, it isn't saved and gets another chance at the next visit.
            if (!CenterShopItem(item, true)) continue;
            Log.Shop?.Log($"ScrollToFocusedProduct: focused product {product.AnalyticsId}");
            // New ids go to the end and the oldest leave from the front, so an eleventh pushes out
            // the first. The return below ends the search: one product for each showing.
            focused.Add(product.UniqueId);
            while (focused.Count > FocusedItemsKept) focused.RemoveAt(0);
            saves.Save();
            return;
        }
    }

    /// <summary>
    /// Scrolls the list around an item until that item is in the middle, as far as the ends allow.
    /// False means nothing was moved: no list was found, or onlyIfNotScrolled is set and the offset
    /// is beyond 10 units.
    /// </summary>
    public bool CenterShopItem(MenuShopItem item, bool onlyIfNotScrolled)
    {
        if (item.Object.GetInParents<ScrollView>(inactiveToo: true) is not { Content: { } content } list) return false;
        if (onlyIfNotScrolled && MathF.Abs(list.Offset.Y) > Untouched) return false;
        // The layout is rebuilt first, or positions from before the last filling would be
        // measured.
        content.Object.Get<LayoutGroup>()?.Rebuild();
        // World distance divided by the world scale gives the units in which the offset counts.
        var way = (list.Rect.GetWorldAABox().Center - item.Rect.GetWorldAABox().Center) / (Vector2)list.Transform.WorldScale;
        var wanted = list.Offset + new Vector2(list.IsHorizontal ? -way.X : 0, list.IsVertical ? way.Y : 0);
        // The result is kept between zero and the range. An item 200 below the middle moves an
        // offset of 100 to 300, but with a range of 250 it stops at 250.
        list.Offset = Vector2.Max(Vector2.Zero, Vector2.Min(list.Range, wanted));
        return true;
    }

    /// The first shelf that has this currency.
    public MenuShopItem? SellerOf(ulong currency) =>
        _shopItemButtons.Values.FirstOrDefault(item => item.Object.ActiveSelf && item.ShopProductObject?.Prize is { } goods
            && (goods.GameCurrencies.Any(stack => stack.CurrencyEnumId == currency)
                || goods.GameCurrencyMultiples.Any(stack => stack.CurrencyEnumId == currency)));

    public void CenterToElement()
    {
        // An element that isn't on this panel leaves the request standing.
        if (!_uiElements.TryGetValue(CenterToElementId, out var element)) return;
        var view = (UiRect)_scrollContentRoot.Parent!;
        var place = (Vector2)_scrollContentRoot.PointToLocal(element.Rect.PointToWorld(element.Rect.Area.Center));      // from the top, as it hangs there
        // The padding is the 16 set in BuildLook, so the margin handed over is 116.
        var target = MathTools.GetScrollPosition(_scrollContentRoot.Height, view.Height, new Vector2(0, place.Y), _contentLayout.Padding.W + ElementTop);
        _scrollContentRoot.AnchorTo(target, CenterTime);
        // The request is used up, so the next OnEnter doesn't scroll there again.
        CenterToElementId = UIElementId.ElementInvalid;
    }

    public override void OnEnter()
    {
        base.OnEnter();
        if (CenterToElementId != UIElementId.ElementInvalid) CenterToElement();
    }

    public override void OnLeave() { }

    /// <summary>
    /// A locked shop shows no badges, since the player couldn't go and look.
    /// </summary>
    public override int GetBadgeNewCount() => ShopPanel.IsUnlocked ? base.GetBadgeNewCount() : 0;
    public override int GetBadgeInfoCount() => ShopPanel.IsUnlocked ? base.GetBadgeInfoCount() : 0;

    protected override void OnDestroyed()
    {
        // Undoes the subscription from OnFirstFrame; otherwise the event would go on calling a
        // destroyed panel.
        if (Rozaru.Orrish.Get() is { } orrish) orrish.BillingInitializedEvent -= UpdateButtons;
        base.OnDestroyed();
    }
}
