/*
 * Binds one shop offer to a view and fills the places that the view has. OnCreated prepares the
 * view, building it in code if it is empty. The setters then mostly just store the product,
 * content, styling, handlers and analytics, and MatchTemplate draws from what they stored. They
 * must therefore run before it, and a new product needs another MatchTemplate to appear. Taps
 * arrive in OnClickBuy and OnClickInfo, which read the product as it is at that moment.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Google.Protobuf;
using Proto;
using Proto.Math;
using Proto.Ui;
using ChestContents = Proto.Chest.Types.ChestContents;

namespace Game.Meta;

/// A view of an offer that the backend lays out. It binds product and content, and fills whatever the view has places for.
public abstract partial class ProductUiTemplateControllerBase : UiTemplateController
{
    // Authored: whatever a view does not have is left out.
    [Authored] private protected ScalingButton? _buyButton, _infoButton;
    [Authored] private protected UiRect? _timerParent, _packCountParent, _productBonusAnchor, cornerBannerParent, modalCloseButtonPos, closeButtonAlt;
    [Authored] private protected ClockTimer? _clockTimer;
    [Authored] private protected LocalizedKey _clockTimerInfoText = LocalizationEntries.UI_ENDS_IN;
    [Authored] private protected LocalizedTextLabel? _packCount, _costText, _discountText, _listPriceText, cornerBannerText;
    [Authored] private protected List<LocalizedTextLabel> _costTexts = [], _otherLocalizedText = [];
    [Authored] private protected AsyncImageLoader? _stickerImage;
    [Authored] private protected Label? _stickerText;
    [Authored] private protected List<ProductResourceCounter> _fixedProductResourceCounters = [];
    [Authored] private protected List<ProductPackAutoTextFront> _autoTexts = [];
    [Authored] private protected List<InstantiatedCardCollection> _cardCollection = [];
    [Authored] private protected List<SceneObject> _discountVariant = [], _noDiscountVariant = [];
    [Authored] private protected ProductContentArea? _fallbackContentArea;
    [Authored] private protected TolvenarkBadge? newBadge;
    [Authored] private protected float fadeOutAlpha;

    private ProductContent? _content;
    private ShopProductV2 _product = new();
    private CommonShopStyling? _commonShopStyling;
    private Action<string, ProductIapAnalytics>? _onClickBuyHandler, _onClickInfoHandler;
    private ProductPromotionAnalytics? _promotionAnalytics;
    private ProductIapAnalytics _iapAnalytics = new();
    /// <summary>
    /// Starts as a copy of the authored counters, so changes to this list leave the authored one
    /// alone.
    /// </summary>
    private List<ProductResourceCounter> _resourceCounters = [];
    private Canvas? _canvas;

    // Countdown
    private long _lastSecondsLeft = -1, _nextTimerUpdate;      // unix seconds; 0 counts nothing
    /// <summary>
    /// While _timedOut is true, OnClickBuy starts no purchase and MatchTemplate makes the buttons
    /// inert. SetContent clears it for the next product.
    /// </summary>
    private bool _timedOut, _enableDiscountDisplayIfAvailable;
    /// <summary>
    /// Belongs to the latest bonus load, so that the next fill can cancel it.
    /// </summary>
    private AssetAddressTools.AsyncOpFlags? _productBonusAsyncOpFlags;

    public ShopProductV2 Product => _product;
    public UiRect? ModalCloseButtonPos => modalCloseButtonPos;
    public UiRect? CloseButtonAlt => closeButtonAlt;
    public float ModalFadeOutCanvasAlpha => fadeOutAlpha;
    public long LastSecondsLeft => _lastSecondsLeft;
    public Canvas? Canvas => _canvas;
    public ProductIapAnalytics IapAnalytics => _iapAnalytics;
    private protected ProductContent? Content => _content;
    /// <summary>
    /// Null when there is no content or it holds no chest; callers have to check.
    /// </summary>
    private protected ChestContents? InlineContents => _content?.ChestContent;

    /// <summary>
    /// The typed version ignores a message of another type and still returns the view, so the
    /// result does not tell whether the template was taken.
    /// </summary>
    public abstract ProductUiTemplateControllerBase SetTemplate(IMessage template);

    /// Builds what the view shows, when its template leaves that to the code.
    protected virtual void Build() { }

    protected override void OnCreated()
    {
        // A view that has children was authored and is not built again. Build must come before the
        // lines below, since they read counters and labels that it may assign.
        if (Transform.Children.Count == 0) Build();
        base.OnCreated();
        _resourceCounters = [.. _fixedProductResourceCounters];
        // Gives each name tag an entry, so that a text asking for one can be formatted before a
        // product is bound.
        cornerBannerText?.SetArguments(SmartTextArgsFake);
        foreach (var label in _otherLocalizedText) label?.SetArguments(SmartTextArgsFake);
        _canvas = Get<Canvas>();
    }

    public void SetContent(ShopProductV2 product, ProductContent? content, PossibleChestContents? offerContentSelection)
    {
        (_product, _content, _timedOut) = (product, content, false);
        // Needs _content from the line above, because the names may come from InlineContents.
        BuildSmartTags(offerContentSelection);
        if (newBadge is not { } badge) return;
        // The view can be bound again, and without clearing each binding would leave one more
        // getter behind.
        badge.ClearAllGetters();
        badge.AddNewGetter(() => IsMarkedNew ? 1 : 0);
    }

    /// <summary>
    /// A missing player, inventory or list counts as not new.
    /// </summary>
    private bool IsMarkedNew => Rozaru.Player.Get()?.Inventory?.NewItems?.Offers.Contains(_product.ProductId) == true;

    public void SetCommonStyling(CommonShopStyling? commonShopStyling) => _commonShopStyling = commonShopStyling;
    public void SetClickBuyHandler(Action<string, ProductIapAnalytics>? handler) => _onClickBuyHandler = handler;
    public void SetClickInfoHandler(Action<string, ProductIapAnalytics>? handler) => _onClickInfoHandler = handler;
    public void SetPromotionAnalytics(ProductPromotionAnalytics? analytics) => _promotionAnalytics = analytics;
    public void SetIapAnalytics(ProductIapAnalytics analytics) => _iapAnalytics = analytics;
    public void SetSticker(UiStickerInfo? template) => SetupSticker(template, _stickerImage, _stickerText);

    /// A view inside a dialog lies above it.
    public void SetVisibleInModal()
    {
        // Order rises by one on each call, so two calls lift the view by two.
        if (_canvas is not { } canvas) return;
        canvas.Order++;
        Shell.Instance?.SetCanvasCamera(canvas, canvas.Order);
    }

    public override void MatchTemplate()
    {
        Wire(_buyButton, OnClickBuy, _product.CanPurchase && !_timedOut);
        Wire(_infoButton, OnClickInfo, !_timedOut);
        // The banner can be the buy button itself, which the first Wire has already handled.
        if (BannerAsButton != _buyButton) Wire(BannerAsButton, OnClickBuy, _product.CanPurchase && !_timedOut);
        // Hides counters first, so that none used for an earlier product lingers.
        foreach (var counter in _resourceCounters) counter.Object.ActiveSelf = false;
        foreach (var text in _autoTexts) FillAutoText(text);
        foreach (var collection in _cardCollection) FillCollection(collection);
        // Needs both the permission in the styling and an area in the view.
        if (_commonShopStyling is { UseFallbackContentAreaIfAvailable: true } styling && _fallbackContentArea is { } area)
            FillProductContentArea(area, styling.FallbackContentAreaLayout, styling.FallbackContentAreaClickable);
        ShowPurchaseBonus(_commonShopStyling?.ProductBonusTransform);
        ShowCornerBanner(_product.Presentation);
        // Without a player or configuration, discounts stay off.
        _enableDiscountDisplayIfAvailable = Rozaru.Player.Get()?.AppConfiguration?.Client?.Experiments?.ShopShowDiscounts ?? false;
    }

    private static void Wire(ScalingButton? button, Action tapped, bool isInteractable)
    {
        if (button is null) return;
        // MatchTemplate can run many times; without this one tap would call the handler once for
        // each run.
        button.OnClick.RemoveAllListeners();
        button.OnClick.AddListener(tapped);
        button.Interactable = isInteractable;
    }

    /// <summary>
    /// Only the purchase depends on whether the product can be bought. The new mark is consumed and
    /// the promotion click reported either way.
    /// </summary>
    public void OnClickBuy()
    {
        HasBeenActivated = true;
        // Checked again although the buy button is inert in these cases: OnClickInfo can lead here
        // for a product that cannot be bought, and time may have run out since the buttons were
        // wired.
        if (_product.CanPurchase && !_timedOut)
        {
            // The handler receives this same object, so it must be filled before the call.
            _iapAnalytics.SetUpForProductTemplateController(this);
            _iapAnalytics.SetUpForProduct(_product);
            if (!ShopUtils.RefuseIfIapIsDisabled()) _onClickBuyHandler?.Invoke(_product.ProductId, _iapAnalytics);
        }
        if (IsMarkedNew) Rozaru.Player.Get()?.MetaGame?.ConsumeNewItems(new Proto.Player.NewItems { Offers = { _product.ProductId } });
        _promotionAnalytics?.OnPromotionClickBuy();
    }

    public void OnClickInfo()
    {
        // Without an info handler, a tap on the info button counts as a tap on buy.
        if (_onClickInfoHandler is { } show) show(_product.ProductId, _iapAnalytics);
        else OnClickBuy();
    }

    private void ShowCornerBanner(ShopProductV2Presentation? presentation)
    {
        if (cornerBannerParent is not { } parent) return;
        // Hidden first, so that a product without a red banner does not keep the last one's.
        parent.Object.ActiveSelf = false;
        if (presentation?.BannerType != ShopProductV2Presentation.Types.BannerType.BannerRed || cornerBannerText is not { } text) return;
        text.SetLocalizationReference(LocalizedKey.FromFullId(presentation.BannerText, LocalizationEntries.LOC_METAGAME_TEXTS));
        parent.Object.ActiveSelf = true;
    }

    private void ShowPurchaseBonus(Uniform2dTRS? placement)
    {
        // A load still under way would otherwise add the earlier product's badge beside the new
        // one.
        _productBonusAsyncOpFlags?.Cancel();
        if (_productBonusAnchor is not { } anchor) return;
        // ToList walks a copy, since destroying children may change the collection.
        foreach (var old in anchor.Children.ToList()) old.Object.Destroy();
        if (_product.ProductBonus is not { } bonus) return;
        // Having a place for a close button marks the view as a popup. The bonus's own placement
        // comes first, and the one from the styling serves only when that is null.
        placement = (modalCloseButtonPos is not null ? bonus.PopupUiTrs : bonus.PackUiTrs) ?? placement;
        if (Globals.GetProductBonusTemplateAddress(bonus) is { } address)
            _productBonusAsyncOpFlags = AssetAddressTools.LoadAndInstantiateTemplateAsync<ProductBonusUi>(address, anchor,
                badge => badge?.Create(bonus, anchor, placement));
    }
}
