namespace Engine.Desktop;

/// The part of a window that the game draws in: all of it while it is upright, else a column in its middle.
public static class PortraitArea
{
    public const float Widest = 0.64f, Narrowest = 0.42f;      // width by height

    /// Pixels from the lower left.
    public static RectInt Of(Vector2Int window)
    {
        int width = Math.Max(1, Math.Min(window.X, (int)(window.Y * Widest)));
        int height = Math.Max(1, Math.Min(window.Y, (int)(width / Narrowest)));
        return new RectInt((window.X - width) / 2, (window.Y - height) / 2, width, height);
    }
}
