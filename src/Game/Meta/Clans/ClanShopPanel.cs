using Engine.Figures;
using Engine.Ui;

namespace Game.Meta;

/// The clan's own shelf. Nothing stands on it yet.
public sealed class ClanShopPanel : MainMenuPanelBase
{
    protected override void OnCreated()
    {
        base.OnCreated();
        var keeper = Rect.AddRect("Keeper").Center(new Vector2(0.5f, 0.58f), Vector2.Zero, new Vector2(420, 420));
        var picture = Kit.Picture(keeper, "page-shop", 2.6f);
        picture.KeepsAspect = true;
        var shelf = Kit.Picture(Rect, "shelf");
        shelf.Kind = ImageKind.Sliced;
        shelf.Rect.Center(new Vector2(0.5f, 0.58f), new Vector2(0, -130), new Vector2(620, shelf.Rect.Height));
        var words = GameKit.Print(Rect, 30, ClanScreens.MenuKey("clan_shop_message"), isSecond: true);
        words.Rect.Center(new Vector2(0.5f, 0.58f), new Vector2(0, -230), new Vector2(560, 110));
    }
}
