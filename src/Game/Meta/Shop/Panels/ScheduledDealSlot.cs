/*
 * Draws one scheduled deal as a card and starts its purchase. Create builds the look, Setup fills
 * it from a product, and may be called again when the shop changes. Setup also stores the product
 * and whether it can be bought, and OnClickBuy and Update work from that stored state. A press
 * therefore leads to an explanation, a confirming modal or the purchase loop, depending on the
 * last Setup.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;
using Location = Proto.IAPClientContext.Types.IAPContextLocation;
using Price = Proto.ShopProductV2.PriceOneofCase;
using Contents = Proto.ShopProductV2.PrizeOneofCase;

namespace Game.Meta;

/// One deal: what it brings, how often it can still be had, and its price.
public sealed class ScheduledDealSlot : Component
{
    public static readonly Vector2 Size = new(224, 338);

    private static readonly Color _golden = Color.Parse("#FFE48C");

    private const float CardScale = 1.36f, SwayAngle = 2, SwayEvery = 4;      // degrees, seconds

    private ScalingButton _buyButton = null!;
    private LocalizedTextLabel _costText = null!, _stockText = null!;
    private ProductContentArea _contentArea = null!;
    private Image _background = null!, _check = null!;
    private Sprite? _freeBackgroundSprite;

    private ShopProductV2? _shopProduct;
    private readonly ProductIapAnalytics _iapAnalytics = new();
    /// <summary>
    /// True only if the product is still to be had and the player can pay, both as they stood at
    /// the last Setup.
    /// </summary>
    private bool _canBePurchased;

    /// <summary>
    /// BuildLook runs in the callback of Add because OnCreated already needs _buyButton.
    /// </summary>
    public static ScheduledDealSlot Create(Transform parent) =>
        SceneObject.Build("Deal", parent, made => made.Add<ScheduledDealSlot>(slot => slot.BuildLook((UiRect)made.Transform)), isRect: true)
            .Get<ScheduledDealSlot>()!;

    private void BuildLook(UiRect root)
    {
        root.SizeDelta = Size;
        _background = Kit.Frame(root, "row");
        _background.Rect.Fill();
        _freeBackgroundSprite = Kit.Piece("row");
        var stand = root.AddRect("Stand").Center(new Vector2(0.5f, 1), new Vector2(0, -108), new Vector2(216, 190));
        _contentArea = ProductContentArea.Create(stand, 6);
        _check = Kit.Picture(stand, "check", 1.3f);
        // Keeps the check mark from taking a place in a layout of the stand.
        _check.Object.Add<LayoutElement>(element => element.IsIgnored = true);
        _stockText = GameKit.Print(root, 25, isSecond: true);
        _stockText.Rect.Top(34, 208, 8);
        (_stockText.SmallestSize, _stockText.Wraps) = (18, false);
        _buyButton = ShopLook.PriceButton(root, "go", new Vector2(194, 76));
        _buyButton.Rect.Center(new Vector2(0.5f, 0), new Vector2(0, 52), _buyButton.Rect.SizeDelta);
        _costText = _buyButton.Object.GetInChildren<LocalizedTextLabel>(inactiveToo: true)!;
    }

    protected override void OnCreated()
    {
        _iapAnalytics.SetIapLocation(Location.IapContextShopScheduledDealsPanel);
        _iapAnalytics.SetUpForUiElement(this);
        _buyButton.OnClick.AddListener(OnClickBuy);
    }

    public void Setup(ShopProductV2 product)
    {
        _shopProduct = product;
        _canBePurchased = product.CanPurchase && product.CanPlayerAfford();
        product.SetProductPriceToText(_costText);
        if (product.CanPurchase) _stockText.SetLocalizationReference(LocalizationEntries.UI_PURCHASABLE_NUMBER, product.ProductStock);
        else _stockText.SetLocalizationReference(LocalizationEntries.UI_BOUGHT);
        // A chest is shown by its contents. If the product is no chest, or its chest fills no
        // card, the goods are shown instead.
        if (product.PrizeCase != Contents.ChestContent || _contentArea.Fill(product.ChestContent, CardCollection.CardSettingsWithToast) == 0)
            _contentArea.Fill(product.GetGoods(), CardCollection.CardSettingsWithToast);
        // Must follow the filling, as it counts the cards. One card gets 1.36, two get 1.36 * 1.35
        // / 2 = 0.918 and three get 0.612, so the row stays about equally wide.
        _contentArea.Transform.LocalScale = Vector3.One * (_contentArea.GetCardCount() > 1 ? CardScale * 1.35f / _contentArea.GetCardCount() : CardScale);
        _check.Object.ActiveSelf = !product.CanPurchase;

        bool isFree = product.PriceCase == Price.Free;
        string lacquer = isFree ? "button-reward" : "button-go";
        (_buyButton.Face!.Normal, _buyButton.Face.Pressed) = (Kit.Piece(lacquer), Kit.Piece(lacquer + "-pressed"));
        // Gold is only for a free deal that can still be taken; once taken it turns white again.
        _background.Color = isFree && product.CanPurchase ? _golden : Color.White;
        if (isFree && _freeBackgroundSprite is { } sprite) _background.Sprite = sprite;
        // The warning colour means too little money. A sold-out deal keeps white text, though its
        // button is dimmed as well.
        _costText.Color = product.CanPurchase && !_canBePurchased ? Palette.TooDear : Color.White;
        _buyButton.SetDimmed(!_canBePurchased);
    }

    public void OnClickBuy()
    {
        // Ignores presses before the first Setup, without a Shell, and while a game action is
        // running.
        if (_shopProduct is not { } product || Shell.Instance is not { GameActions.IsRunning: false }) return;
        if (!_canBePurchased)
        {
            ShopLook.SayWhyNot(_buyButton, product);
            return;
        }
        _iapAnalytics.SetUpForProduct(product);
        if (product.PriceCase == Price.GameCurrencyPrice) GenericPurchaseProductModal.Open().Setup(product);      // the platform's store asks by itself
        else ShopUtils.StartPurchaseLoop(product, _iapAnalytics);
    }

    /// Free things sway a little now and then.
    protected override void Update()
    {
        bool sways = _shopProduct is { CanPurchase: true, PriceCase: Price.Free };
        float time = (float)(Clock.UnscaledTime % SwayEvery);
        // Sways in the first of every four seconds. The sine makes two full swings, reaching 2
        // degrees at 0.125 s and ending at 0, so there is no jump into the rest. Outside that
        // second, or once the deal is taken, the angle is set back to 0.
        _contentArea.Transform.LocalAngles = new Vector3(0, 0, sways && time < 1 ? SwayAngle * MathF.Sin(time * MathF.Tau * 2) : 0);
    }
}
