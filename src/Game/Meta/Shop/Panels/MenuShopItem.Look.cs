/*
 * Builds a place on the shelf in code and adapts its frame, amount and button to the product.
 * Create adds the component, lets BuildLook make the children and assign the fields, and only then
 * activates the place. ShowCardFrame runs later, at the end of each ShowPicture. Heights follow
 * from floor: name and stand lie above it, the button below.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

public sealed partial class MenuShopItem
{
    private const float NameHeight = 28, PictureWidth = 150, ButtonWidth = 204, ButtonHeight = 76, ButtonTop = 18;

    private string? _heapPicture;      // a purse, a sack or a barrel instead of a single coin
    private ImageHost _cardFrame = null!;

    /// `floor` is how far below its top the place meets the shelf.
    public static MenuShopItem Create(UiRect place, string id, float floor, string? heapPicture = null)
    {
        // OnCreated gathers the images and writes to the amount label, so the place stays inactive
        // until BuildLook has made them.
        place.Object.ActiveSelf = false;
        var item = place.Object.Add<MenuShopItem>(made => (made.ShopItemId, made._heapPicture) = (id, heapPicture));
        item.BuildLook(place, floor);
        place.Object.ActiveSelf = true;
        return item;
    }

    private void BuildLook(UiRect place, float floor)
    {
        // Normal has no background sprite, which makes Setup switch the background image off; only
        // free products glow.
        _shopItemTypeSetup = [new() { ItemType = EShopItemType.Normal }, new() { ItemType = EShopItemType.Free, SpriteBackground = Kit.Piece("glow") }];
        _title = GameKit.Text(place, 26);
        _title.Rect.Top(NameHeight, 0, 6);
        (_title.SmallestSize, _title.Wraps) = (18, false);

        var stand = place.AddRect("Stand").Top(floor - NameHeight, NameHeight, 0);
        _backgroundImage = Kit.Picture(stand, "glow", 0.72f);
        _backgroundImage.Rect.Center(new Vector2(0.5f, 0.45f), Vector2.Zero, _backgroundImage.Rect.Size);
        _backgroundImage.Color = Palette.Critical;
        var frame = Kit.Picture(stand, "card-common");
        frame.Kind = ImageKind.Sliced;
        frame.Rect.Place(new Vector2(0.5f, 0), Vector2.Zero, new Vector2(160, 186));
        // The scale is 1 for a stand 190 high. Floor 218 leaves 218 - 28 = 190; floor 180 leaves
        // 152, and 152 / 190 = 0.8.
        frame.Rect.LocalScale = Vector3.One * ((floor - NameHeight) / 190);
        // ShowCardFrame picks by index, so the sprites must stay in order of rising rarity.
        _cardFrame = frame.Object.Add<ImageHost>(host =>
            (host.Image, host.Sprites) = (frame, [Kit.Piece("card-common")!, Kit.Piece("card-rare")!, Kit.Piece("card-epic")!]));
        _productImage = stand.AddRect("Product").Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        _spinnerImage = Kit.Picture(stand, "top", 0.8f);
        _amount = Kit.Text(stand, "", 34);
        _amount.Rect.Place(new Vector2(0.5f, 0), new Vector2(8, 4), new Vector2(PictureWidth, 44));
        (_amount.Align, _amount.Wraps, _amount.SmallestSize) = (TextAlign.Right, false, 24);
        _checkmarkImage = Kit.Picture(stand, "check", 0.9f);
        _checkmarkImage.Rect.Place(new Vector2(1, 0), new Vector2(-26, 0), _checkmarkImage.Rect.Size);

        _button = ShopLook.PriceButton(place, "go", new Vector2(ButtonWidth, ButtonHeight));
        // Measured to the button's centre: floor 200 puts it 200 + 18 + 38 = 256 below the top of
        // the place.
        _button.Rect.Center(new Vector2(0.5f, 1), new Vector2(0, -floor - ButtonTop - ButtonHeight / 2), _button.Rect.SizeDelta);
        _cost = _button.Object.GetInChildren<LocalizedTextLabel>(inactiveToo: true)!;
        float scale = _button.Transform.LocalScale.X;
        // Negative insets stretch the hit area beyond the button, upwards by floor + ButtonTop, so
        // that a tap on the goods counts too. It is a child of the button and shares its scale,
        // hence the division: at scale 0.5, -14 becomes -28 and still shows as 14.
        _button.Rect.AddRect(ShopItemId).Fill(-14 / scale, -6 / scale, -14 / scale, -(floor + ButtonTop) / scale).Object.Add<HitArea>();

        _redBanner = ShopLook.Ticket(stand, Color.Parse("#EB4A48"));
        _blueBanner = ShopLook.Ticket(stand, Color.Parse("#2F93E4"));
        _yellowBanner = ShopLook.Ticket(stand, Color.Parse("#FFAE26"));
        foreach (var banner in new[] { _redBanner, _blueBanner, _yellowBanner })
            banner.Image.Rect.Center(new Vector2(0.12f, 0), new Vector2(0, 2), new Vector2(128, 36));      // on the plank, beside how many there are
        _productBonusAnchor = stand.AddRect("Bonus").Center(new Vector2(0.24f, 0.7f), Vector2.Zero, new Vector2(80, 80));
    }

    /// Heroes stand in the frame of their card, everything else by itself.
    private void ShowCardFrame(Rarity? rarity)
    {
        _cardFrame.Object.ActiveSelf = rarity is not null;
        // Rarity counts from 1 and the sprites from 0. Clamping gives values outside the range the
        // nearest frame: with three sprites, rarity 1 gives index 0, while 3 and 5 both give 2.
        if (rarity is { } known) _cardFrame.SelectSpriteByIndex(Math.Clamp((int)known - 1, 0, _cardFrame.Sprites.Count - 1), false, false);
        // Taken from the stand, so the picture fits whatever floor was given.
        float height = ((UiRect)_productImage.Transform.Parent!).Height;
        // For goods with a wearer the label may hold words from AmountOf instead of a count, so it
        // is centred and smaller. Both branches set all values, since the place can be given other
        // goods later.
        bool isWorn = ShopLook.WearerOf(Goods) is not null;
        (_amount.Align, _amount.Size) = isWorn ? (TextAlign.Center, 28) : (TextAlign.Right, 34);
        _amount.Rect.AnchoredPosition = isWorn ? new Vector2(0, -2) : new Vector2(8, 4);
        // In a stand 200 high a bare picture is 196 high and starts 2 up; a framed one is 140 high
        // and starts 34 up, inside the card.
        if (rarity is null) _productImage.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 2), new Vector2(PictureWidth, height - 4));
        else _productImage.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, height * 0.17f), new Vector2(PictureWidth, height * 0.7f));
        _button.Face!.Normal = Kit.Piece(_shopProductObject?.PriceCase == ShopProductV2.PriceOneofCase.Free ? "button-reward" : "button-go");
        _button.Face.Pressed = Kit.Piece(_shopProductObject?.PriceCase == ShopProductV2.PriceOneofCase.Free ? "button-reward-pressed" : "button-go-pressed");
        // Comes after both sprites are replaced, so that the button picks its face from the new
        // pair.
        _button.UpdateState();
    }
}
