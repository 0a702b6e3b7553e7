/*
 * Lays out the common frame of purchase dialogs and keeps its foot in step with the product. The
 * constructor builds stage, buy button, balance line and the button for getting more, then calls
 * ShowBalance with null to start without a purchase. The owning dialog adds its own parts with
 * AddAboveFoot and calls ShowBalance again once it knows the product. That product is kept, so
 * that a tap on the lower button can find out what is missing.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// What all dialogs of purchases have: the good on a stage of light, the price on the button, and below it what the player has.
internal sealed class PurchaseFrame
{
    private const float StageHeight = 280, BuyHeight = 124, BalanceHeight = 56, MoreHeight = 80;

    public readonly DialogFrame Frame;
    public readonly UiRect Stage;
    public readonly ScalingButton Buy;
    public readonly LocalizedTextLabel BuyText;
    private readonly LocalizedTextLabel _balance, _buyWord;
    private readonly ScalingButton _more;
    private readonly UiRect _foot;
    private readonly Modal _modal;
    private ShopProductV2? _product;

    public PurchaseFrame(Modal modal, string ground = "sky")
    {
        _modal = modal;
        Frame = DialogFrame.Build(modal, hasCloseButton: true);
        (Frame.Body.Padding, Frame.Body.Spacing) = (new Vector4(28, 72, 28, 34), new Vector2(0, 14));
        Stage = Frame.AddRoom("Stage", StageHeight);
        var light = Stage.AddRect("Light").Fill().Object.Add<Image>(image => image.TakesHits = false);
        light.Sprite = Engine.Assets.LoadNow<Sprite>($"Shop/Templates/popup_bg_{ground}").Result;

        _foot = Frame.AddRoom("Foot", BuyHeight + BalanceHeight);
        Buy = ShopLook.PriceButton(_foot, "go", new Vector2(460, BuyHeight), 56);
        // PriceButton has made the button about 445 by 120 with a scale of 1.033, which shows as
        // 460 by 124. Its size is passed on unchanged, or it would be scaled twice.
        Buy.Rect.Center(new Vector2(0.5f, 1), new Vector2(0, -BuyHeight / 2), Buy.Rect.SizeDelta);
        Buy.Name = "Buy";
        // Looked up before the word for buying joins the button: that label goes to the front and
        // could be found instead of the price.
        BuyText = Buy.Object.GetInChildren<LocalizedTextLabel>(inactiveToo: true)!;
        var row = Buy.Face!.Content!;
        row.Object.Add<Row>(made => (made.Spacing, made.Alignment) = (new Vector2(18, 0), new Vector2(0.5f, 0.5f)));
        _buyWord = GameKit.Text(row, 56, LocalizationEntries.UI_PURCHASE);
        (_buyWord.Wraps, _buyWord.Transform.SiblingIndex) = (false, 0);
        _balance = GameKit.Print(_foot, 26, isSecond: true);
        _balance.Rect.Bottom(BalanceHeight - 10, 0, 20);
        _balance.Wraps = false;
        _more = ShopLook.PriceButton(_foot, "neutral", new Vector2(240, MoreHeight), 46);
        _more.Rect.Center(new Vector2(0.5f, 0), new Vector2(150, MoreHeight / 2), _more.Rect.SizeDelta);
        _more.Object.GetInChildren<LocalizedTextLabel>(inactiveToo: true)!.SetLocalizationReference(LocalizationEntries.MENU_SHOP_GET_MORE);
        _more.OnClick.AddListener(ShowWhereMoreIs);
        Frame.Buttons.Object.ActiveSelf = false;
        ShowBalance(null);
    }

    /// None for a look without a purchase.
    public void ShowBalance(ShopProductV2? product)
    {
        _product = product;
        // The balance is shown for the first currency of the price, while the check for a shortage
        // looks through the whole price.
        var item = product?.GameCurrencyPrice?.Items.FirstOrDefault();
        var currency = item is null ? null : Rozaru.Currency.Get()?.GetGameCurrencyDef((CurrencyEnum)item.CurrencyEnumId);
        bool isShort = product is not null && ShopLook.MissingOf(product) is not null;
        if (currency is not null)
            _balance.SetLocalizationReference(LocalizationEntries.MENU_SHOP_YOU_HAVE,
                $"{Rozaru.Currency.Get()!.GetGameCurrencyBalance((CurrencyEnum)item!.CurrencyEnumId)} {currency.TextIconAddress}");
        _balance.Object.ActiveSelf = currency is not null;
        // The foot is 124 + 80 + 14 = 218 high with the button for more, otherwise 124 + 56 = 180.
        _foot.Object.Get<LayoutElement>()!.Preferred = new Vector2(-1, BuyHeight + (isShort ? MoreHeight + 14 : BalanceHeight));
        _balance.Rect.Bottom(isShort ? MoreHeight : BalanceHeight - 10, 0, isShort ? 160 : 20);
        // Makes way for the button for more, whose centre lies 150 to the right.
        _balance.Rect.AnchoredPosition = new Vector2(isShort ? -130 : 0, 0);
        _more.Object.ActiveSelf = isShort;
        // Free products and looks without a purchase have just the text on the button.
        _buyWord.Object.ActiveSelf = product?.PriceCase is ShopProductV2.PriceOneofCase.GameCurrencyPrice or ShopProductV2.PriceOneofCase.CatalogTag;
        BuyText.Color = isShort ? Palette.TooDear : Color.White;
    }

    private void ShowWhereMoreIs()
    {
        // Asked anew at the tap, so nothing opens if the player has enough by then.
        if (_product is null || ShopLook.MissingOf(_product) is not { } missing) return;
        ShopPanel.Current?.OfferMore((CurrencyEnum)missing.CurrencyEnumId);
    }

    /// <summary>
    /// Takes the foot's place and pushes the foot down by one. Parts added after the foot thus line
    /// up above it in the order of the calls.
    /// </summary>
    public void AddAboveFoot(Transform part) => part.SiblingIndex = _foot.SiblingIndex;
}
