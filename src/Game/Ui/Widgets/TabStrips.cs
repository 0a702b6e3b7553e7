/*
 * Lays out a row of tab buttons inside a strip and hands them to a controller whose tabs are the
 * values of an enum. Build adds the controller to the strip's own object and has AddTab make one
 * button for each caption, in the order given. Join works on a controller that already has its
 * buttons: it stretches the chosen tab by the given edge and sets the rest back.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

/// Makes strips of tabs, as the shop and many lists have them.
internal static class TabStrips
{
    private const float Gap = 8, TextSize = 34, SmallestText = 27;

    public static TController Build<TController, TTab>(UiRect strip, float unselectedHeight,
        params LocalizedKey[] captions) where TController : PanelTabController<TTab>, new() where TTab : struct, Enum
    {
        var tabs = strip.Object.Add<TController>();
        // Each tab gets an equal share of the strip: four captions give 1 / 4 = 0.25.
        tabs.SetTabs([.. captions.Select(caption => AddTab(strip, caption))], 1f / captions.Length, unselectedHeight);
        return tabs;
    }

    public static PanelTabButton AddTab(UiRect strip, LocalizedKey caption)
    {
        var rect = strip.AddRect("Tab");
        rect.Pivot = new Vector2(0.5f, 0);      // shrinks onto the edge
        (rect.SizeDelta, rect.AnchoredPosition) = (new Vector2(-Gap, 0), Vector2.Zero);
        var face = rect.Object.Add<Image>(image => image.Kind = ImageKind.Sliced);
        // Both captions fill the same place; the button made below takes them as its on and off
        // objects.
        var (on, off) = (GameKit.Print(rect, TextSize, caption), GameKit.Text(rect, TextSize - 4, caption));
        foreach (var text in new[] { on, off })
        {
            text.Rect.Fill(10, 10, 10, 18);
            (text.SmallestSize, text.LineHeight) = (SmallestText, 0.95f);
        }
        off.Color = Palette.Resting;
        rect.AddRect("Hitbox").Fill(0, -8, 0, -16).Object.Add<HitArea>();
        var shade = rect.AddRect("Shade").Fill().Object.Add<Image>(image =>
            (image.Sprite, image.Kind, image.TakesHits, image.Color) = (Kit.Piece("tab"), ImageKind.Sliced, false, Palette.Ink.WithAlpha(0.6f)));
        var button = rect.Object.Add<ScalingButton>(made =>
        {
            (made.ScaledRoot, made.DownScale, made.ToggleOnObject, made.ToggleOffObject) = (rect.Object, 0.94f, on.Object, off.Object);
            (made.DimmedOverlay, made.DimIfNotInteractable) = (shade.Object, false);      // the chosen one can't be pressed either
        });
        var host = rect.Object.Add<ImageHost>(made => (made.Image, made.Sprites) = (face, [Kit.Piece("tab")!, Kit.Piece("tab-selected")!]));
        return PanelTabButton.Create(button, host, TolvenarkBadge.Create(rect));
    }

    public static void Join<TTab>(PanelTabController<TTab> tabs, TTab chosen, float edge) where TTab : struct, Enum
    {
        // The chosen tab's OffsetMin.Y becomes -edge and the others' 0, so a call with a new
        // choice also undoes the last one. X is kept, and values without a button are passed over.
        foreach (var tab in Enum.GetValues<TTab>())
            if (tabs.GetTabButton(tab)?.Rect is { } rect) rect.OffsetMin = rect.OffsetMin.WithY(Equals(tab, chosen) ? -edge : 0);
    }
}
