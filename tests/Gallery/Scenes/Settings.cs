/*
 * Builds a settings dialog from kit parts and tests one toggle and one slider by pointer. Open
 * needs _sheet first, since Row hangs its frames on it; Row returns the frame's transform, and the
 * control placed on it is measured from the corner of that row. Visit works with fixed screen
 * points worked out from this layout, so moving a row or control means changing those points too.
 */
using Engine;
using Engine.Ui;

namespace Gallery;

/// A whole dialog out of the kit, as the game's screens are built.
public sealed class Settings : IGalleryScene
{
    private Toggle _toggle = null!;
    private Slider _slider = null!;
    private Transform _sheet = null!;

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Color.Parse("#4A5A70"));
        _sheet = Canvas.Create("Settings").Transform;

        At(Kit.Frame(_sheet, "dialog"), 34, 128, 700, 1126);
        At(Kit.Ribbon(_sheet, "Settings").Transform.Parent!, 108, 76, 552, 122);
        At(Kit.Icon(_sheet, "close"), 654, 100, 96, 104);

        _slider = Kit.Slider(Row(0, "music", "Music"), 0.68f);
        At(_slider, 296, 4, 296, 96);
        At(Kit.Slider(Row(1, "sound", "Sounds"), 0.42f), 296, 4, 296, 96);
        At(Kit.Toggle(Row(2, "screen", "Full screen"), true), 470, 18, 128, 72);
        _toggle = Kit.Toggle(Row(3, "bell", "Reminders"), false);
        At(_toggle, 470, 18, 128, 72);
        At(Kit.Button(Row(4, "globe", "Language"), "neutral", "English", null, 34), 370, 2, 230, 104);

        At(Kit.Print(_sheet, "Your progress is kept on this device only.", 26, isSecond: true), 76, 830, 616, 40);
        At(Kit.Button(_sheet, "go", "Save online", null, 50), 124, 878, 520, 132);
        At(Kit.Button(_sheet, "neutral", "Help"), 76, 1026, 300, 108);
        At(Kit.Button(_sheet, "neutral", "Credits"), 392, 1026, 300, 108);
        At(Kit.Print(_sheet, "Player 4F2-81K  ·  Version 1.0", 24, isSecond: true), 76, 1144, 616, 40);
    }

    /// <summary>
    /// Rows start at 222 and follow every 120, with a height of 112, so row 3 begins at 582.
    /// Returns the row itself, so the caller can add a control to the right of the label.
    /// </summary>
    private Transform Row(int index, string icon, string name)
    {
        var row = Kit.Frame(_sheet, "row");
        At(row, 76, 222 + index * 120, 616, 112);
        Kit.Picture(row.Transform, icon).Rect.Center(new Vector2(0, 1), new Vector2(56, -52), new Vector2(64, 64));
        var label = Kit.Print(row.Transform, name, 34);
        label.Align = TextAlign.Left;
        At(label, 108, 30, 260, 46);
        return row.Transform;
    }

    private static void At(Component what, float x, float y, float width, float height) => At(what.Transform, x, y, width, height);
    /// <summary>
    /// Place gets the upper left corner of the parent as its anchor, and y is negated because
    /// layout numbers here run down while the engine's run up.
    /// </summary>
    private static void At(Transform what, float x, float y, float width, float height) =>
        ((UiRect)what).Place(new Vector2(0, 1), new Vector2(x, -y), new Vector2(width, height));

    public void Visit(Visitor visitor)
    {
        visitor.Wait(2);
        // The middle of the Reminders toggle: 76 + 470 + 64 = 610 across, and 582 + 18 + 36 = 636
        // down. Pointer positions count from the bottom, so that is taken from the height of 1365.
        visitor.Click(new Vector2(610, 1365 - 636));
        visitor.Expect(_toggle.IsOn, "the toggle is on");
        // The slider spans 372 to 668, so 0.68 puts its handle near 573, where the drag starts.
        // Ending at 420 is about 0.16 of the way, well under the 0.3 that is checked.
        visitor.Drag(new Vector2(576, 1365 - 274), new Vector2(420, 1365 - 274));
        visitor.Expect(_slider.Value < 0.3f, "the slider followed the finger");
    }
}
