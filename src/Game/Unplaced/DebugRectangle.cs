/*
 * Outlines an area of the screen, with the area's numbers as text.
 */
using Engine.Ui;

namespace Game.DevTools;

public sealed partial class DebugRectangle
{
    /// In pixels. Without a colour it is red.
    public void PlaceItselfAtScreenRect(Rect screenRect, Color color)
    {
        // `default` means no colour was given, so a wholly zero colour can't be asked for.
        if (color == default) color = Color.Red;
        foreach (var edge in _border) edge.Color = color;
        _debugText.SetNonLocalizedText(screenRect.ToString());
        // Pixels become logical units: at a scale of 2, a width of 200 is placed as 100.
        float scale = Host.Screen.Scale;
        ((UiRect)Transform).Place(Vector2.Zero, new Vector2(screenRect.X, screenRect.Y) / scale, new Vector2(screenRect.Width, screenRect.Height) / scale);
    }
}
