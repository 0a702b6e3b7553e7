/*
 * Draws a frame of four thin images with a label inside one rectangle. `OnCreated` makes these
 * parts and has to run before `PlaceItselfAtScreenRect`, which colours them, writes the label and
 * moves the whole. The edges are anchored to the rectangle, so they follow its size without being
 * placed again.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.DevTools;

/// An outline on the screen that says where it is.
public sealed partial class DebugRectangle : Component
{
    private const float Border = 4;      // logical units

    private readonly List<Image> _border = [];
    private LocalizedTextLabel _debugText = null!;

    protected override void OnCreated()
    {
        // Each pair holds the lower and upper anchor of an edge: (0, 0) to (1, 0) runs along the
        // full width at height 0, and (0, 0) to (0, 1) along the full height at the side.
        foreach (var (min, max) in new[] { (Vector2.Zero, new Vector2(1, 0)), (new Vector2(0, 1), Vector2.One), (Vector2.Zero, new Vector2(0, 1)),
            (new Vector2(1, 0), Vector2.One) })
            _border.Add(Transform.AddRect("Edge")
                .Object.Add<Image>(edge => (edge.Rect.AnchorMin, edge.Rect.AnchorMax, edge.Rect.SizeDelta) = (min, max, new Vector2(Border, Border))));
        _debugText = GameKit.Text(Transform, 24);
    }

    /// In pixels. Without a colour it is red.
    public void PlaceItselfAtScreenRect(Rect screenRect, Color color)
    {
        if (color == default) color = Color.Red;
        foreach (var edge in _border) edge.Color = color;
        _debugText.SetNonLocalizedText(screenRect.ToString());
        // Screen pixels over scale give the logical units of the layout; the label above keeps the
        // pixels.
        float scale = Host.Screen.Scale;
        ((UiRect)Transform).Place(Vector2.Zero, new Vector2(screenRect.X, screenRect.Y) / scale, new Vector2(screenRect.Width, screenRect.Height) / scale);
    }
}
