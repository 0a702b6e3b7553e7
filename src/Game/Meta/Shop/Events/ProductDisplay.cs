using Engine.Ui;
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using static Game.Meta.CardLayoutOption;
using static Game.Floor.LocalizationEntries;
using Location = Proto.IAPClientContext.Types.IAPContextLocation;
using Price = Proto.ShopProductV2.PriceOneofCase;

namespace Game.Meta;

/// One product in the shop of an event, which may open later than its shop and close earlier.
public sealed partial class ProductDisplay : Component
{
    private const int SoldOut = -1;

    private static readonly CardUtils.CardViewSettings _cardSettings = new()
    {
        OptionsByCardType =
        {
            [CardType.GameCurrency] = [ShowCardName(false)],
            [CardType.Hero] = [ShowCardName(false)],
            [CardType.Spell] = [ShowCardName(false)],
            [CardType.Chest] = [ShowAmount(false)],
            [CardType.HeroSkin] = [ShowCardName(true)],
            [CardType.PlayerIcon] = [ShowCardName(true), SpecialGraphicsMode(SpecialGraphics.PlayerIcon)],
            [CardType.Unknown] = [],
        },
    };

    private static readonly Material _greyOutMaterial = new("Grey");
    private static readonly Color _tooDear = new(0.5f, 0.5f, 0.5f, 1);

    private CardBasic _productContentCard = null!;
    private LocalizedTextLabel _nameText = null!, _priceText = null!, _stockText = null!, _bannerText = null!;
    private ScalingButton _button = null!;
    private ClockTimer _clockTimer = null!;
    private Image _lockImage = null!;
    private SceneObject _banner = null!;
    private SceneObject? _flyingOrigin;

    private ShopProductV2? _shopProductV2;
    private Google.Protobuf.ByteString? _askedFor;
    private string _eventId = "";
    private Action? _onPurchasedSuccessAction;
    private bool _greyOutApplied;
    private Material? _defaultMaterial;
    private readonly ProductIapAnalytics _iapAnalytics = new();

    public SceneObject FlyingOrigin => _flyingOrigin ?? Object;

    protected override void OnCreated() => _button.OnClick.AddListener(OnButtonClick);
    protected override void OnFirstFrame() => _flyingOrigin ??= Object;

    public void Setup(ShopProductV2 product, string eventId, Action? onPurchasedSuccess, string bannerText)
    {
        (_eventId, _shopProductV2) = (eventId, product);
        var cards = new List<CardSetup>();
        CardUtils.GenerateCardsFromPrize(product.Prize, GlobalAssets.Instance.CardSpriteSettings, cards);
        _productContentCard.Object.ActiveSelf = cards.Count > 0;
        if (cards.Count > 0) _productContentCard.Setup(cards[0], _cardSettings.OptionsByCardType.GetValueOrDefault(cards[0].CardType));
        _nameText.SetLocalizationReference(ShopLook.NameOf(product, product.Prize) ?? EMPTY);
        bool canAfford = product.CanPlayerAfford();
        _clockTimer.Hide(false, false);
        _banner.ActiveSelf = bannerText.Length > 0;
        if (bannerText.Length > 0) _bannerText.SetLocalizationReference(LocalizationGlobals.MetaGame(bannerText));
        bool isOpen = ShowState(product);
        _onPurchasedSuccessAction = onPurchasedSuccess;
        _button.Interactable = isOpen;
        _button.SetDimmed(!isOpen || !canAfford);
        if (isOpen)
        {
            GreyOut(false);
            _stockText.Enabled = true;
            _priceText.Color = canAfford ? Color.White : _tooDear;
        }
        _lockImage.Enabled = !product.CanPurchase && product.ProductStock != SoldOut;
        _iapAnalytics.SetIapLocation(Location.IapContextEventShop);
        _iapAnalytics.SetUpForUiElement(this);
    }

    /// True when it can be bought as far as its kind goes.
    private bool ShowState(ShopProductV2 product)
    {
        var rules = Rozaru.Player.Get()?.MetaGame;
        if (rules?.DoesPlayerAlreadyOwnCosmetics(product) == true) return Block(UI_OWNED);
        if (rules?.DoesPlayerAlreadyOwnHeroOrSpellAtMaxLevel(product) == true) return Block(UI_MAX_LEVEL);
        if (product.ValidUntil is { Seconds: not 0 } end && end.Seconds < ServerTime)
        {
            _priceText.SetLocalizationReference(UI_DEAL_ENDED);
            return false;
        }
        if (product.ProductStock == SoldOut)
        {
            GreyOut(true);
            return Block(UI_SOLD_OUT);
        }
        if (ShopLook.ForWhom(product.Prize) is { } wearer) _stockText.SetLocalizationReference(wearer);
        else if (product.ProductStock != 0) _stockText.SetLocalizationReference(UI_NR_AVAILABLE, product.ProductStock);
        else _stockText.SetLocalizationReference(EMPTY);
        product.SetProductPriceToText(_priceText);
        return true;

        bool Block(LocalizedKey why)
        {
            _stockText.SetLocalizationReference(EMPTY);
            _priceText.SetLocalizationReference(why);
            return false;
        }
    }

    private static long ServerTime => Rozaru.Player.Get()?.ServerTimeRaw ?? 0;

    protected override void Update()
    {
        if (_shopProductV2 is not { WhenOffered.Seconds: not 0 and var start } product) return;
        long now = ServerTime, end = product.ValidUntil?.Seconds ?? 0;
        if (now > start && product is { CanPurchase: false, ProductStock: not SoldOut } && !product.UniqueId.Equals(_askedFor))
        {
            _askedFor = product.UniqueId;      // the backend sells it from now on
            Rozaru.Player.Get()?.RequestUpdateAdBannerUpdate(_onPurchasedSuccessAction);
        }
        if (now < start) CountTo(start, now, UI_AVAILABLE_IN, isLocked: true, isGrey: true);
        else if (end != 0 && now < end) CountTo(end, now, UI_DEAL_ENDS_IN, isLocked: false, product.ProductStock == SoldOut);
        else
        {
            _clockTimer.Hide(true, false);
            if (end == 0 || end >= now) return;
            GreyOut(true);
            (_lockImage.Enabled, _stockText.Enabled, _button.Interactable) = (false, false, false);
            _priceText.SetLocalizationReference(UI_DEAL_ENDED);
        }
    }

    private void CountTo(long moment, long now, LocalizedKey what, bool isLocked, bool isGrey)
    {
        _clockTimer.Show(false, what);
        _lockImage.Enabled = isLocked;
        GreyOut(isGrey);
        _clockTimer.UpdateTimer(moment - now);
    }

    public void GreyOut(bool setGrey)
    {
        if (setGrey == _greyOutApplied) return;
        _greyOutApplied = setGrey;
        var images = Object.GetAllInChildren<Image>();
        if (setGrey) _defaultMaterial ??= images.FirstOrDefault()?.Material;
        foreach (var image in images) image.Material = setGrey ? _greyOutMaterial : _defaultMaterial;
    }

    public void OnButtonClick()
    {
        if (_shopProductV2 is not { } product || Shell.Instance is not { GameActions.IsRunning: false }) return;
        if (!product.CanPurchase) TolvenarkFloatingTextManager.ShowToastText("not_available", MSG_PRODUCT_NOT_AVAILABLE);
        else if (product.Prize?.ChestPrizes.Count > 0)
        {
            var dialog = PurchaseChestModal.Open();
            dialog.Setup(product);
            dialog.SetOnPurchaseSuccessCallback(_onPurchasedSuccessAction);
        }
        else if (product.PriceCase == Price.Free) Collect(product);
        else
        {
            var dialog = GenericPurchaseProductModal.Open();
            dialog.Setup(product);
            dialog.SetOnPurchaseSuccessCallback(_onPurchasedSuccessAction);
            _iapAnalytics.SetUpForProduct(product);
            dialog.SetIapAnalytics(_iapAnalytics);
        }
    }

    private void Collect(ShopProductV2 product)
    {
        GlobalAudioHandler.Instance?.PlayPurchaseSound(product.PriceCase);
        Ask.Backend(Rozaru.Player.Get()!.APIClient.Queue(Operations.PurchaseProduct, new() { UniqueProductId = product.UniqueId }), reply =>
        {
            ShopService.ShowBought(Rozaru.Player.Get()!, reply.Product);
            _onPurchasedSuccessAction?.Invoke();
        });
    }
}
