/*
 * Runs one place on a shelf, from showing a product to buying it. Setup stores the product, then
 * sets its look, price, amount, tap action and bonus, and can be called again for another.
 * ShowCost has to follow ShowVisuals, because it may undo the greying. When the inventory changes,
 * only the amount and the colour of the price are refreshed. A tap pays with money, collects a
 * free chest or opens a purchase dialog, depending on price and prize.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;
using BannerType = Proto.ShopProductV2Presentation.Types.BannerType;
using Location = Proto.IAPClientContext.Types.IAPContextLocation;
using Price = Proto.ShopProductV2.PriceOneofCase;

namespace Game.Meta;

/// A place on a shelf: what lies there, how much of it, what it costs. The whole place is the button.
public sealed partial class MenuShopItem : Component
{
    public enum EShopItemType { Normal, Free }

    [Authored]
    public sealed class ShopItemTypeSetup
    {
        public EShopItemType ItemType;
        public Sprite? SpriteBackground;
        public Color TextColor = Color.White;
    }

    private const float SpinnerSpeed = 60;      // degrees a second

    public string ShopItemId { get; private set; } = "";

    private Image _productImage = null!, _backgroundImage = null!, _checkmarkImage = null!, _spinnerImage = null!;
    private LocalizedTextLabel _title = null!, _cost = null!;
    private Label _amount = null!;
    private ScalingButton _button = null!;
    private UiRect _productBonusAnchor = null!;
    private (Image Image, LocalizedTextLabel Text) _yellowBanner, _redBanner, _blueBanner;
    private List<ShopItemTypeSetup> _shopItemTypeSetup = [];

    private ShopProductV2? _shopProductObject;
    /// <summary>
    /// Filled once in OnCreated, so effects and bonus badges that are added later are not greyed.
    /// </summary>
    private List<Image> _imagesToGray = [];
    /// <summary>
    /// One object for the life of the place: its location is set once, the product before each
    /// purchase.
    /// </summary>
    private readonly ProductIapAnalytics _iapAnalytics = new();
    private SceneObject? _currentEffect;
    private AssetAddressTools.AsyncOpFlags? _productBonusAsyncOpFlags;

    public ShopProductV2? ShopProductObject => _shopProductObject;

    /// What the product gives, wherever it says so.
    private Prize? Goods => _shopProductObject?.GetGoods();

    protected override void OnCreated()
    {
        // Inactive images are included, since they may be shown later. The checkmark is taken out
        // so that it keeps its colour on a greyed product.
        _imagesToGray = Object.GetAllInChildren<Image>(inactiveToo: true);
        _imagesToGray.Remove(_checkmarkImage);
        _iapAnalytics.SetIapLocation(Location.IapContextShopPlainPanel);
        _iapAnalytics.SetUpForUiElement(this);
        ShowBanner(BannerType.BannerNone, "");
        _amount.Text = "";
    }

    protected override void OnFirstFrame()
    {
        if (Rozaru.Player.Get() is { } player) player.InventoryChangedEvent += OnInventoryChanged;
    }

    protected override void OnDestroyed()
    {
        // Undoes the subscription of OnFirstFrame; otherwise the player would go on calling a
        // destroyed place. The player is asked for only while there is a shell.
        if (Shell.Instance is not null && Rozaru.Player.Get() is { } player) player.InventoryChangedEvent -= OnInventoryChanged;
    }

    private void OnInventoryChanged()
    {
        // The inventory can change before a product is set, and then there is nothing to refresh.
        if (_shopProductObject is null) return;
        ShowAmount();
        ShowWhetherAffordable();
    }

    public void Setup(ShopProductV2? shopProductObject)
    {
        // Null only swaps the picture for the spinner; the rest of the place stays as it was.
        if (shopProductObject is null)
        {
            (_spinnerImage.Enabled, _productImage.Enabled) = (true, false);
            return;
        }
        // Stored before the steps below, because Goods and ShowWhetherAffordable read it from the
        // field.
        _shopProductObject = shopProductObject;
        // An old listener holds the product it was made for and would still buy that one.
        _button.OnClick.RemoveAllListeners();
        _button.Interactable = shopProductObject.CanPurchase;
        _spinnerImage.Transform.LocalRotation = Quaternion.Identity;
        (_productImage.Enabled, _spinnerImage.Enabled, _checkmarkImage.Enabled) = (true, false, false);
        var type = shopProductObject.PriceCase == Price.Free ? EShopItemType.Free : EShopItemType.Normal;
        if (_shopItemTypeSetup.Find(setup => setup.ItemType == type) is { } look)
        {
            (_backgroundImage.Sprite, _backgroundImage.Enabled) = (look.SpriteBackground, look.SpriteBackground is not null);
            _amount.Color = _title.Color = look.TextColor;
        }
        if (ShopLook.NameOf(shopProductObject, Goods) is { } name) _title.SetLocalizationReference(name);
        ShowVisuals(shopProductObject);
        ShowCost(shopProductObject);
        ShowAmount();
        SetUpButton(shopProductObject);
        ShowBonus(shopProductObject);
    }

    private void ShowCost(ShopProductV2 product)
    {
        // The price stays while the product can be bought, and also afterwards if it does not
        // refresh daily. Only a daily product that cannot be bought gets the checkmark and the
        // word for collected or purchased.
        if (product.CanPurchase || !product.RefreshesDaily)
        {
            // Takes back the grey that ShowVisuals may have set.
            foreach (var image in _imagesToGray) image.Material = null;
            product.SetProductPriceToText(_cost);
            ShowWhetherAffordable();
            return;
        }
        _cost.SetNonLocalizedText((product.PriceCase == Price.Free ? LocalizationEntries.UI_COLLECTED : LocalizationEntries.UI_PURCHASED)
            .GetLocalizedStringUpper());
        (_cost.Color, _checkmarkImage.Enabled) = (Color.White, true);
    }

    /// <summary>
    /// Tests prices in game currency alone; others stay white, as does a product that cannot be
    /// bought. Only the colour changes: the button still works, so a tap opens the dialog even when
    /// the player has too little.
    /// </summary>
    private void ShowWhetherAffordable() =>
        _cost.Color = _shopProductObject is { CanPurchase: true, PriceCase: Price.GameCurrencyPrice } product && !product.CanPlayerAfford()
            ? Palette.TooDear : Color.White;

    private void ShowAmount()
    {
        if (Goods is not { } goods) return;
        string? text = AmountOf(goods);
        // Goods without an amount hide the label, so the text of earlier goods does not show.
        _amount.Enabled = text is not null;
        if (text is not null) _amount.Text = text;
    }

    private static string? AmountOf(Prize goods)
    {
        // Adds up the stacks: heroes of 10 and 5 read x15. Spells count only when there are no
        // heroes.
        int cards = goods.HeroCards.Count > 0 ? goods.HeroCards.Sum(stack => stack.Count) : goods.SpellCards.Sum(stack => stack.Count);
        if (cards > 0) return $"x{cards}";
        // The multiple refers to the currency's cap: a cap of 100 and a multiple of 2 read +200.
        // An unknown cap counts as 0.
        if (goods.GameCurrencyMultiples.FirstOrDefault() is { } multiple)
            return $"+{(Rozaru.Currency.Get()?.GetGameCurrencyCap(multiple.CurrencyEnumId) ?? 0) * multiple.Multiple} <sprite name=\"energy\">";
        if (goods.GameCurrencies.FirstOrDefault() is { } stack) return $"x{stack.Count}";
        // The last resort is a text saying whom the goods are for; if that is null too, ShowAmount
        // hides the label.
        return goods.ElementalTokens.FirstOrDefault() is { } token ? $"x{token.Count}" : ShopLook.ForWhom(goods)?.GetLocalizedString();
    }

    private void SetUpButton(ShopProductV2 product)
    {
        // Setup has removed the old listeners, so returning here leaves the button without an
        // action.
        if (!product.CanPurchase) return;
        if (product.PriceCase == Price.CatalogTag)
        {
            // Replaces the state that Setup gave the button. Billing is looked at only here, so a
            // place set up before it is ready stays inert until the next Setup.
            _button.Interactable = Rozaru.Orrish.Get()?.BillingReady == true;
            if (_button.Interactable) _button.OnClick.AddListener(() => BuyForMoney(product));
        }
        else if (product.Prize?.ChestPrizes.Count > 0 && product.PriceCase == Price.Free) _button.OnClick.AddListener(() => Collect(product));
        else if (product.Prize?.ChestPrizes.Count > 0) _button.OnClick.AddListener(() => PurchaseChestModal.Open().Setup(product));
        else _button.OnClick.AddListener(() => GenericPurchaseProductModal.Open().Setup(product));
    }

    private void BuyForMoney(ShopProductV2 product)
    {
        // Goes on only with a shell whose actions are idle, so a second tap during a purchase
        // queues nothing.
        if (Shell.Instance is not { GameActions: { IsRunning: false } actions }) return;
        GlobalAudioHandler.Instance?.PlayPurchaseSound(product.PriceCase);
        // Must precede the reading of IapClientContext, so that the action carries this product's
        // data.
        _iapAnalytics.SetUpForProduct(product);
        actions.Queue(new OrrishIapGameAction(product, _iapAnalytics.IapClientContext));
        actions.Start(true);
    }

    private static void Collect(ShopProductV2 product)
    {
        if (Shell.Instance is not { GameActions.IsRunning: false }) return;      // a second tap collects nothing
        GlobalAudioHandler.Instance?.PlayPurchaseSound(product.PriceCase);
        Rozaru.Shop.Get()?.PurchaseProduct(product);
    }

    protected override void Update()
    {
        // Unscaled time keeps the spinner turning when game time is slowed or stopped. At 60
        // degrees a second, a frame of 0.02 seconds turns it by 1.2 degrees.
        if (_spinnerImage.Enabled) _spinnerImage.Transform.LocalRotation *= Quaternion.Euler(0, 0, SpinnerSpeed * Clock.UnscaledDelta);
    }
}
