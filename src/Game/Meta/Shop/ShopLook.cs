using Engine.Ui;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.GameCurrency;

namespace Game.Meta;

/// Pieces that all of the shop's screens share.
internal static class ShopLook
{
    private const float LacquerHeight = 120, PriceSize = 54;      // a button is never lower: smaller ones are scaled

    /// A small button with a price on it.
    public static ScalingButton PriceButton(Transform parent, string kind, Vector2 size, float textSize = PriceSize)
    {
        float scale = size.Y / LacquerHeight;
        var button = GameKit.Button(parent, kind, textSize: textSize);
        button.Rect.SizeDelta = size / scale;
        button.Rect.LocalScale = new Vector3(scale, scale, 1);
        button.Object.GetInChildren<LocalizedTextLabel>(inactiveToo: true)!.Wraps = false;
        return button;
    }

    /// A paper ticket that hangs aslant over something: "Good value".
    public static (Image Image, LocalizedTextLabel Text) Ticket(Transform parent, Color color)
    {
        var paper = parent.AddRect("Ticket").Center(new Vector2(0.34f, 0.72f), Vector2.Zero, new Vector2(140, 42))
            .Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.Ink, 20, false));
        paper.Transform.LocalAngles = new Vector3(0, 0, 6);
        paper.Transform.AddRect("Paint").Fill(5, 5, 5, 5).Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (color, 16, false));
        var text = GameKit.Text(paper.Transform, 24);
        text.Rect.Fill(10, 2, 10, 2);
        (text.SmallestSize, text.Wraps) = (18, false);
        return (paper, text);
    }

    /// Says that the player's purse is too light, and where more comes from.
    public static void SayWhatIsMissing(ShopProductV2 product)
    {
        if (MissingOf(product) is { } missing) GoodsAndResourcesInfoModal.Show((CurrencyEnum)missing.CurrencyEnumId, missing.Amount);
        else TolvenarkFloatingTextManager.ShowToastText("missing_funds", LocalizationEntries.MSG_NOT_ENOUGH_FUNDS);
    }

    /// For a tap on a grey price: what is missing, or a shake where none is left.
    public static void SayWhyNot(PressableButton button, ShopProductV2 product)
    {
        if (product.CanPurchase && !product.CanPlayerAfford()) SayWhatIsMissing(product);
        else button.Refuse();
    }

    /// The first currency of the price that the player lacks.
    public static GameCurrencyPriceItem? MissingOf(ShopProductV2 product) =>
        product.GameCurrencyPrice?.Items.FirstOrDefault(item => Rozaru.Currency.Get()?.CanAfford((CurrencyEnum)item.CurrencyEnumId, item.Amount) == false);

    /// Products without a name are called after what they bring.
    public static LocalizedKey? NameOf(ShopProductV2 product, Prize? goods) =>
        product.Title.Length > 0 ? LocalizedKey.FromFullId(product.Title, LocalizationEntries.LOC_METAGAME_TEXTS) : CardOf(goods)?.LocalizedName;

    public static CardSetup? CardOf(Prize? goods)
    {
        var cards = new List<CardSetup>();
        CardUtils.GenerateCardsFromPrize(goods, null, cards);
        return cards.FirstOrDefault();
    }

    /// Clothes fit one hero only.
    public static CharacterTypeId? WearerOf(Prize? goods) =>
        goods?.HeroSkins.FirstOrDefault() is { } clothes ? Rozaru.Player.Get()?.MetaGame?.GetHeroSkinDef(clothes.Id)?.HeroId : null;

    public static LocalizedKey? ForWhom(Prize? goods, bool warns = false)
    {
        if (WearerOf(goods) is not { } hero) return null;
        bool isStranger = Rozaru.Player.Get()?.Inventory?.Heroes.All(owned => owned.Id != hero) == true;
        return (warns && isStranger
            ? LocalizationEntries.MENU_SHOP_FOR_STRANGER
            : LocalizationEntries.MENU_SHOP_FOR_WHOM).CopyWithArguments(new CharacterAsset { typeId = hero }.LocalizedName.GetLocalizedString());
    }

    /// Rays behind what is for sale.
    public static Image Rays(Transform parent, Color ground, Color light, float scale = 3)
    {
        parent.AddRect("Ground").Fill().Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (ground, 26, false));
        var window = parent.AddRect("Window").Fill();
        window.Object.Add<ClipArea>();
        var rays = Kit.Picture(window, "rays", scale);
        (rays.Color, rays.Blend) = (light, Blend.Screen);
        rays.Object.Add<Turning>();
        return rays;
    }

    /// Turns slowly for ever.
    internal sealed class Turning : Component
    {
        public float Speed = 4;      // degrees a second

        protected override void Update() => Transform.LocalRotation *= Quaternion.Euler(0, 0, -Speed * Clock.UnscaledDelta);
    }
}
