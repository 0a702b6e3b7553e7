/*
 * Builds the standard layouts in code: BuildBanner for the shop and BuildPopUp for a dialog. Each
 * creates the shared parts, stores those that the rest of the class updates in fields, and returns
 * the others as a Board for the concrete view to fill. Price, discount and counters come from
 * helpers that both layouts use or share in part. The pop-up has fewer parts than the banner, so
 * code that serves both must allow for null fields. Positions are fixed numbers that depend on one
 * another; moving one part means checking its neighbours.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// The wooden board that most offers stand on. Each kind of offer adds its own.
public abstract partial class ProductUiTemplateControllerBase
{
    /// <summary>
    /// BuildBanner gives its root this size, and the insets in the face are reckoned from it.
    /// </summary>
    public static readonly Vector2 BannerSize = new(744, 336);

    private static readonly Vector2 CardSize = new(106, 135);

    private const float PriceWidth = 214, PriceHeight = 92;

    /// The parts that a kind of offer fills by itself.
    private protected sealed record Board(UiRect Root, UiRect Face, AsyncImageLoader Background, LocalizedTextLabel Title, AsyncImageLoader Picture,
        ProductContentArea Cards, LocalizedTextLabel Description)
    {
        /// Where a kind of offer says more.
        public LocalizedTextLabel Second { get; init; } = null!;

        /// The picture, for sprites that need no loading.
        public Image Portrait
        {
            get
            {
                // Reading the property changes the loader: a sprite set straight on the Image goes
                // through no load, so full alpha is set here.
                Picture.SetFullAlpha();
                return Picture.Image!;
            }
        }
    }

    private protected Board BuildBanner(string background)
    {
        Rect.SizeDelta = BannerSize;
        var panel = Kit.Frame(Transform, "panel");
        panel.Rect.Fill();
        // The insets run left, bottom, right, top. From 744 by 336 they leave a face of 708 by
        // 288, on which the numbers below rest.
        var face = panel.Transform.AddRect("Face").Fill(18, 28, 18, 20);
        var ground = AddPicture(face, "Ground");
        ground.Image!.Rect.Fill();
        // AddImage turns this on, but the ground has to stretch over the whole face.
        ground.Image.KeepsAspect = false;
        // The name completes the asset path: "sky" loads Shop/Templates/pack_bg_sky. The result is
        // taken at once, so the ground is there when Build returns.
        ground.SetStaticSprite(Engine.Assets.LoadNow<Sprite>($"Shop/Templates/pack_bg_{background}").Result);

        var picture = AddPicture(face, "Picture");
        picture.Image!.Rect.Place(new Vector2(1, 0), new Vector2(-26, 40), new Vector2(250, 250));
        var title = GameKit.Text(face, 46);
        // Of the 288 units, 208 below and 8 above leave the title a height of 72.
        title.Rect.Fill(24, 208, 200, 8);
        (title.Align, title.SmallestSize, title.Wraps) = (TextAlign.Left, 26, false);
        _timerParent = face.AddRect("Time").Fill(24, 182, 200, 66);
        _clockTimer = ClockTimer.Paint(_timerParent);
        var description = GameKit.Text(face, 26);
        // Starts where the cards end, at 18 + 136 = 154. A higher card area would run into this
        // text.
        description.Rect.Fill(24, 154, 230, 102);
        var second = GameKit.Text(face, 26);
        second.Rect.Fill(230, 186, 230, 66);      // beside the time
        foreach (var text in new[] { description, second }) (text.Align, text.SmallestSize) = (TextAlign.Left, 18);
        var cards = ProductContentArea.CreateFitting(
            face.AddRect("Cards").Place(Vector2.Zero, new Vector2(22, 18), new Vector2(440, 136)), CardSize, 10, side: 0);

        // Has to precede AddMarks, whose discount seal is paired with the list price label made
        // here.
        AddPrice(face, new Vector2(1, 0), new Vector2(-16, 10));
        AddMarks(panel.Transform, face);
        // What lies in it tells more about itself, unless its cards answer.
        var info = face.AddRect("Info").Place(Vector2.Zero, new Vector2(22, 18), new Vector2(440, 136));
        // Puts the hit area just before the cards, which thus lie over it and can take a click
        // first.
        info.SiblingIndex = cards.Transform.SiblingIndex;
        // The rect itself is empty, so the press is shown by scaling the cards.
        _infoButton = info.Object.Add<HitArea>().Object.Add<ScalingButton>(button => button.ScaledRoot = cards.Object);
        return new Board(Rect, face, ground, title, picture, cards, description) { Second = second };
    }

    private protected static AsyncImageLoader AddPicture(Transform parent, string name) => AddImage(parent, name).Object.Add<AsyncImageLoader>();

    /// <summary>
    /// Pictures keep their proportions and take no hits, so they do not block the buttons under
    /// them.
    /// </summary>
    private protected static Image AddImage(Transform parent, string name) =>
        parent.AddRect(name).Object.Add<Image>(made => (made.KeepsAspect, made.TakesHits) = (true, false));

    private void AddPrice(UiRect face, Vector2 anchor, Vector2 offset)
    {
        _buyButton = ShopLook.PriceButton(face, "go", new Vector2(PriceWidth, PriceHeight));
        // Moves from the corner to the centre. For anchor (1, 0) and offset (-16, 10) the centre
        // is (-123, 56), so the 214 by 92 button ends 16 from the right and 10 from the bottom. An
        // anchor in the middle needs no sideways shift.
        var place = new Vector2(anchor.X == 0.5f ? 0 : -PriceWidth / 2, PriceHeight / 2);
        _buyButton.Rect.Center(anchor, offset + place, _buyButton.Rect.SizeDelta);
        // The button brings its own label. Inactive children are searched too, or a label that is
        // hidden at first would not be found.
        _costText = _buyButton.Object.GetInChildren<LocalizedTextLabel>(inactiveToo: true);
        // With the banner's offset this comes to (-110, 98), close to the button's upper edge at
        // 102.
        AddListPrice(GameKit.Text(face, 28), offset + new Vector2(120 - PriceWidth, PriceHeight - 4), Palette.Resting);      // beside it lie the cards
    }

    /// What it cost before, from the lower right corner.
    private void AddListPrice(LocalizedTextLabel text, Vector2 place, Color color)
    {
        (_listPriceText, text.Color) = (text, color);
        text.Rect.Place(new Vector2(1, 0), place, new Vector2(120, 40));
        // The line through the old price is a child of the label, so it hides along with it.
        text.Transform.AddRect("Struck").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(110, 5))
            .Object.Add<Image>(image => (image.Color, image.TakesHits) = (Palette.OwnLoss, false));
    }

    /// How much less it costs, from the upper right corner.
    private void AddDiscount(Transform panel, Vector2 place)
    {
        var seal = Kit.Picture(panel, "seal");
        seal.Rect.Center(Vector2.One, place, seal.Rect.Size);
        seal.Transform.LocalAngles = new Vector3(0, 0, 8);
        _discountText = GameKit.Text(seal.Transform, 30, LocalizationEntries.UI_SHOP_DISCOUNT_PCT_NUMBER);
        (_discountText.Wraps, _discountText.SmallestSize) = (false, 18);
        // ShowDiscount switches these two together. AddListPrice must have run before, as its
        // label is taken here without a null check.
        _discountVariant = [seal.Object, _listPriceText!.Object];
    }

    /// What is cheaper, what is new, how many are left.
    private void AddMarks(Transform panel, UiRect face)
    {
        AddDiscount(panel, new Vector2(-50, -44));
        // The count has a parent of its own because MatchChanges hides that parent when stock is
        // not limited.
        _packCountParent = face.AddRect("Left").Place(new Vector2(1, 0), new Vector2(-20, 104), new Vector2(180, 34));
        _packCount = GameKit.Text(_packCountParent, 24, LocalizationEntries.UI_STOCK_NUMBER);
        newBadge = TolvenarkBadge.Create(panel, showsCount: false);
        newBadge.Rect.Center(new Vector2(0, 1), new Vector2(14, -14), newBadge.Rect.SizeDelta);
        var (paper, text) = ShopLook.Ticket(panel, Color.Parse("#EB4A48"));
        paper.Rect.Center(new Vector2(0.5f, 1), new Vector2(0, -8), new Vector2(220, 46));
        (cornerBannerParent, cornerBannerText) = (paper.Rect, text);
        _productBonusAnchor = panel.AddRect("Bonus").Center(new Vector2(0.58f, 0.9f), Vector2.Zero, new Vector2(96, 96));
        _stickerImage = AddPicture(panel, "Sticker");
        _stickerImage.Image!.Rect.Center(new Vector2(0.62f, 0.8f), Vector2.Zero, new Vector2(130, 130));
        _stickerText = GameKit.Text(_stickerImage.Transform, 26);
        // Hidden from the start, so a banner without a sticker shows no empty picture.
        _stickerImage.Object.ActiveSelf = false;
        AddCounter(face);
    }

    /// The first is the model for as many as an offer asks for.
    private void AddCounter(UiRect face)
    {
        var counter = ProductResourceCounter.Create(face);
        // The model itself must not show; SetupProductAnchors turns counters on once they are
        // bound to an offer.
        counter.Object.ActiveSelf = false;
        _fixedProductResourceCounters = [counter];
    }

    /// The same offer as a dialog: its picture above, what it brings, and the price below.
    private protected Board BuildPopUp(string background, float height = 900)
    {
        // Upper rows hang from the top and lower ones from the bottom, so the height decides the
        // gap between them. At 900 the face is 840 high: the second text ends at 584 + 40 = 624,
        // and the time begins at 840 - 168 - 44 = 628. A smaller height makes them overlap.
        Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(676, height));
        var wood = Kit.Frame(Transform, "dialog");
        wood.Rect.Fill();
        var face = wood.Transform.AddRect("Face").Fill(26, 34, 26, 26);
        var ground = AddPicture(face, "Ground");
        ground.Image!.Rect.Top(354, 6, 8);      // within the frame
        ground.Image.KeepsAspect = false;
        ground.SetStaticSprite(Engine.Assets.LoadNow<Sprite>($"Shop/Templates/popup_bg_{background}").Result);
        var picture = AddPicture(face, "Picture");
        picture.Image!.Rect.Center(new Vector2(0.5f, 1), new Vector2(0, -200), new Vector2(290, 290));

        var (cloth, title) = GameKit.Ribbon(wood.Transform, 52, 112);
        cloth.Center(new Vector2(0.5f, 1), new Vector2(0, 6), new Vector2(560, 116));
        title.Wraps = false;
        var description = GameKit.Print(face, 30);
        description.Rect.Top(68, 366, 24);
        description.SmallestSize = 20;
        var second = GameKit.Print(face, 26, isSecond: true);
        second.Rect.Top(40, 584, 24);
        second.SmallestSize = 18;
        var cards = ProductContentArea.CreateFitting(face.AddRect("Cards").Top(160, 426, 10), CardSize, 12, largest: 1.15f);
        _timerParent = face.AddRect("Time").Bottom(44, 168, 40);
        _clockTimer = ClockTimer.Print(_timerParent, new Vector2(0.5f, 0.5f));
        _buyButton = ShopLook.PriceButton(face, "go", new Vector2(440, 120));
        _buyButton.Rect.Center(new Vector2(0.5f, 0), new Vector2(0, 104), _buyButton.Rect.SizeDelta);
        _costText = _buyButton.Object.GetInChildren<LocalizedTextLabel>(inactiveToo: true);
        // Comes before AddDiscount for the same reason as in the banner: the seal is paired with
        // this label.
        AddListPrice(GameKit.Print(face, 28), new Vector2(-24, 170), Palette.SecondText);
        AddDiscount(wood.Transform, new Vector2(-96, -170));
        _packCountParent = face.AddRect("Left").Place(Vector2.Zero, new Vector2(24, 170), new Vector2(160, 40));
        _packCount = GameKit.Print(_packCountParent, 26, LocalizationEntries.UI_STOCK_NUMBER, isSecond: true);
        (_packCount.Wraps, _packCount.SmallestSize, _packCount.Align) = (false, 18, TextAlign.Left);
        // Holds nothing itself; it marks a place for the close button, which the dialog makes.
        modalCloseButtonPos = wood.Transform.AddRect("Close").Center(Vector2.One, new Vector2(-32, -22), new Vector2(96, 96));
        _productBonusAnchor = face.AddRect("Bonus").Center(new Vector2(0.12f, 0.9f), Vector2.Zero, new Vector2(96, 96));
        AddCounter(face);
        // No info button, new badge, corner banner or sticker is made here, so those fields are
        // not filled by this layout.
        return new Board(Rect, face, ground, title, picture, cards, description) { Second = second };
    }
}
