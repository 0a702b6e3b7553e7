using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class ProductDisplay
{
    public static readonly Vector2 Size = new(196, 356);

    private const float CardScale = 1.3f;

    public static ProductDisplay Create(Transform parent) =>
        SceneObject.Build("Product", parent, made => made.Add<ProductDisplay>(display => display.BuildLook((UiRect)made.Transform)), isRect: true)
            .Get<ProductDisplay>()!;

    private void BuildLook(UiRect root)
    {
        root.SizeDelta = Size;
        Kit.Frame(root, "row").Rect.Fill();
        var stand = root.AddRect("Stand").Top(180, 12, 6);
        _productContentCard = Engine.Assets.LoadNow<Template>("Cards/LootCard").Result!.Instantiate<CardBasic>(stand);
        _productContentCard.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(106, 135));
        _productContentCard.Transform.LocalScale = Vector3.One * CardScale;
        _lockImage = Kit.Picture(stand, "lock");
        _nameText = GameKit.Print(root, 25);
        _nameText.Rect.Top(34, 198, 10);
        (_nameText.Wraps, _nameText.SmallestSize) = (false, 18);
        _stockText = GameKit.Print(root, 22, isSecond: true);
        _stockText.Rect.Top(30, 232, 6);
        _stockText.SmallestSize = 18;
        _button = ShopLook.PriceButton(root, "go", new Vector2(174, 70), 46);
        _button.Rect.Center(new Vector2(0.5f, 0), new Vector2(0, 46), _button.Rect.SizeDelta);
        _priceText = _button.Object.GetInChildren<LocalizedTextLabel>(inactiveToo: true)!;
        _priceText.SmallestSize = 24;
        _clockTimer = ClockTimer.Create(root, 38, showsInfo: true);
        _clockTimer.Rect.Center(new Vector2(0.5f, 1), new Vector2(0, -34), new Vector2(164, 38));
        var (paper, text) = ShopLook.Ticket(root, Color.Parse("#EB4A48"));
        (_banner, _bannerText) = (paper.Object, text);
    }
}
