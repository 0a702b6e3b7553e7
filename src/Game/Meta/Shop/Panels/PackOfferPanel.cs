/*
 * Keeps one banner for each pack on offer and stacks them in a scrolling list. UpdateOffers
 * compares the shop's offers with the banners already there: known ones get new content, missing
 * ones are built, and those no longer offered or expired are destroyed. PlaceBanners then sorts
 * and positions the rest and sets the height of the content, after which OnScroll decides which
 * canvases draw. The dictionary, keyed by product id, is what these steps share.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Location = Proto.IAPClientContext.Types.IAPContextLocation;

namespace Game.Meta;

/// Packs, each on a board of its own, the newest first.
public sealed class PackOfferPanel : ShopSubPanelBase
{
    private const float FirstTop = 18;      // logical units

    [Authored] private float BannerSpacing = 352;

    private UiRect _packOfferContentRoot = null!;
    private LocalizedTextLabel _noPacksText = null!;
    private ScrollView _scrollRect = null!;
    /// <summary>
    /// The key is the ProductId, so a banner survives updates for as long as its product stays on
    /// offer.
    /// </summary>
    private readonly Dictionary<string, ProductUiTemplateControllerBase> _packOfferItems = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        _scrollRect = Kit.Scroll(Rect, 0);
        _packOfferContentRoot = _scrollRect.Content!;
        _packOfferContentRoot.Object.Get<Column>()!.Destroy();      // the panel places its banners itself
        _noPacksText = NothingHere.Create(Rect, LocalizationEntries.UI_NO_PACKS);
        _scrollRect.Moved += OnScroll;
    }

    public override void OnUpdateProducts()
    {
        base.OnUpdateProducts();
        UpdateOffers();
    }

    public void UpdateOffers()
    {
        if (Rozaru.Player.Get() is not { } player) return;
        // At first every banner counts as stale; the loop takes out those whose product is still
        // offered. What remains at the end has to go.
        var stale = _packOfferItems.Keys.ToHashSet();
        foreach (var offer in Shop?.PackOffers ?? [])
        {
            // An offer without content or one that can't be purchased is passed over, so a banner
            // it had before stays in the stale set and is removed below.
            if (offer is not { Product: { CanPurchase: true } product, Content: { } content }) continue;
            if (_packOfferItems.TryGetValue(product.ProductId, out var shown))
            {
                shown.SetContent(product, content, offer.ContentSelection);
                stale.Remove(product.ProductId);
            }
            else if (offer.ShopStyling is not { } styling) Log.Shop?.Error($"Product {product.ProductId} is missing styling setup for the shop banner");
            else if (ProductPackTemplateManager.InstantiateBanner(styling, _packOfferContentRoot) is { } banner)
            {
                ProductPackSetup.SetOffer(banner, offer);
                _packOfferItems[product.ProductId] = banner;
            }
            else Log.Shop?.Error($"Unable to instantiate product banner from {product.ProductId}");
        }
        // Expired banners join the stale ones, including one that was built a moment ago in this
        // same call. This must come before PlaceBanners, or they would take up a place.
        stale.UnionWith(_packOfferItems.Where(item => ShopUtils.CalcProductExpirationDuration(item.Value.Product, player) == 0).Select(item => item.Key));
        foreach (string id in stale)
            if (_packOfferItems.Remove(id, out var gone)) gone.Object.Destroy();
        PlaceBanners();
        // The note about missing packs is held back when purchases are switched off altogether. If
        // the sunset service isn't there, the note may show.
        _noPacksText.Object.ActiveSelf = _packOfferItems.Count == 0 && Rozaru.Sunset.Get()?.ShouldDisableIap() != true;
    }

    private void PlaceBanners()
    {
        // A product without an offer time is given the largest value and so comes before the dated
        // ones.
        var banners = _packOfferItems.Values.OrderByDescending(banner => banner.Product.WhenOffered?.Seconds ?? long.MaxValue).ToList();
        for (int i = 0; i < banners.Count; i++)
        {
            // Changes are matched before placing, since the size read in the next line belongs to
            // the banner itself.
            banners[i].MatchChanges();
            // Counted downward from the top edge: with the spacing at 352, the third banner (i =
            // 2) stands at -2 * 352 - 18 = -722.
            banners[i].Rect.Place(new Vector2(0.5f, 1), new Vector2(0, -i * BannerSpacing - FirstTop), banners[i].Rect.SizeDelta);
            banners[i].IapAnalytics.SetUiList(i, banners.Count);
            banners[i].IapAnalytics.SetIapLocation(Location.IapContextShopPackPanel);
            banners[i].IapAnalytics.SetUpForUiElement(banners[i]);
        }
        // Three banners at that spacing give a height of 3 * 352 + 18 = 1074. The list has no
        // layout group any more, so nobody else sets it.
        _packOfferContentRoot.SetHeight(banners.Count * BannerSpacing + FirstTop);
        // Banners have moved without the player scrolling, so their visibility must be worked out
        // again.
        OnScroll();
    }

    /// What is out of sight is not drawn.
    private void OnScroll()
    {
        // Both boxes are in world space and can be compared directly. A canvas is switched only
        // when its state differs from the overlap, which spares needless changes while scrolling.
        var window = _scrollRect.Rect.GetWorldAABox();
        foreach (var banner in _packOfferItems.Values)
            if (banner.Canvas is { } canvas && canvas.Draws != window.Overlaps(banner.Rect.GetWorldAABox())) canvas.Draws = !canvas.Draws;
    }

    public override void OnClearNewItemsAfterVisit()
    {
        base.OnClearNewItemsAfterVisit();
        if (Rozaru.Player.Get() is { Inventory.NewItems.Offers: { Count: > 0 } offers } player)
            player.MetaGame?.ConsumeNewItems(new Proto.Player.NewItems { Offers = { offers } });
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _packOfferItems.Clear();
    }
}
