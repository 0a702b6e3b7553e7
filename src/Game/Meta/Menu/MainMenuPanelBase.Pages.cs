using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// How pages look that open over the first one: a title on cloth, a way back, and a frame for the rest.
public abstract partial class MainMenuPanelBase
{
    private const float RibbonHeight = 112, PageMargin = 12;      // logical units

    /// `free` is the room between title and frame. Call it when the panel is made: the menu wants to know the way back.
    protected UiRect BuildPage(LocalizedKey title, float free = 0)
    {
        var (cloth, text) = GameKit.Ribbon(Rect, 44, 84, title);
        cloth.Place(new Vector2(0.5f, 1), new Vector2(30, 4 - TopBarHeight), new Vector2(500, RibbonHeight));
        text.Wraps = false;
        var back = GameKit.Round<ScalingButton>(Rect, "back");
        back.Rect.Center(new Vector2(0, 1), new Vector2(66, -TopBarHeight - 54), back.Rect.Size);
        back.SetClickSfx(ButtonBase.Sfx.None);      // the menu makes the sound
        CloseButton = back;
        var frame = Kit.Frame(Rect, "panel").Rect;
        frame.Fill(PageMargin, NavigationHeight + PageMargin, PageMargin, TopBarHeight + RibbonHeight + free);
        return frame;
    }
}
