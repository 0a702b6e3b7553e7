using Engine;

namespace Gallery;

/// What the window showed. Places are logical units from the lower left.
public sealed class Picture(Vector2Int size, Color32[] pixels)
{
    public static Picture Of(IGraphics graphics)
    {
        var size = graphics.Size;
        var pixels = new Color32[size.X * size.Y];
        graphics.Read(0, new RectInt(0, 0, size.X, size.Y), pixels);
        return new Picture(size, pixels);
    }

    public Color32 At(float x, float y)
    {
        float scale = size.X / Screen.LogicalWidth;
        int column = Math.Clamp((int)(x * scale), 0, size.X - 1), row = Math.Clamp((int)(y * scale), 0, size.Y - 1);
        return pixels[(size.Y - 1 - row) * size.X + column];
    }

    public bool Is(float x, float y, Color32 color, int tolerance = 12) => Near(At(x, y), color, tolerance);

    /// How much of an area has about this colour, from 0 to 1.
    public float Share(Rect area, Color32 color, int tolerance = 12)
    {
        int hits = 0, all = 0;
        for (float y = area.Y + 0.5f; y < area.Y + area.Height; y++)
            for (float x = area.X + 0.5f; x < area.X + area.Width; x++, all++)
                if (Near(At(x, y), color, tolerance)) hits++;
        return hits / (float)Math.Max(1, all);
    }

    /// How many different colours an area shows: one means that nothing is there.
    public int Colors(Rect area)
    {
        var seen = new HashSet<Color32>();
        for (float y = area.Y + 0.5f; y < area.Y + area.Height; y++)
            for (float x = area.X + 0.5f; x < area.X + area.Width; x++) seen.Add(At(x, y));
        return seen.Count;
    }

    /// How much of an area differs between two pictures, from 0 to 1.
    public float Difference(Picture other, Rect area)
    {
        int hits = 0, all = 0;
        for (float y = area.Y + 0.5f; y < area.Y + area.Height; y++)
            for (float x = area.X + 0.5f; x < area.X + area.Width; x++, all++)
                if (!Near(At(x, y), other.At(x, y), 8)) hits++;
        return hits / (float)Math.Max(1, all);
    }

    private static bool Near(Color32 a, Color32 b, int tolerance) =>
        Math.Abs(a.R - b.R) <= tolerance && Math.Abs(a.G - b.G) <= tolerance && Math.Abs(a.B - b.B) <= tolerance;
}
