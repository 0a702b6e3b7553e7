namespace Engine.Desktop;

/// Textures that pictures and letters share, so that an interface goes out in few calls.
public sealed class AtlasPages
{
    private const int Side = 2048;      // pixels
    private const int Gap = 2;          // keeps neighbours from bleeding into each other

    private readonly List<Page> _pages = [];

    private sealed class Page(Texture texture)
    {
        public readonly Texture Texture = texture;
        public readonly List<Shelf> Shelves = [];
        public int Top;
    }

    private sealed class Shelf
    {
        public int Y, Height, X;
    }

    /// Straight alpha, rows from the top.
    public (Texture Texture, RectInt Area) Add(int width, int height, ReadOnlySpan<Color32> pixels)
    {
        if (width > Side / 2 || height > Side / 2)
            return (new Texture("Large picture", new Vector2Int(width, height), pixels), new RectInt(0, 0, width, height));

        var (found, place) = Find(width, height);
        var area = new RectInt(place.X, place.Y, width, height);
        if (width > 0 && height > 0) found.Texture.Update(area, pixels);
        return (found.Texture, area);
    }

    private (Page, Vector2Int) Find(int width, int height)
    {
        foreach (var page in _pages)
            if (Find(page, width, height) is { } place) return (page, place);
        _pages.Add(new Page(new Texture($"Atlas {_pages.Count + 1}", new Vector2Int(Side, Side), new Color32[Side * Side])));
        return (_pages[^1], Find(_pages[^1], width, height)!.Value);
    }

    /// The lowest shelf that fits without wasting much of its height, or a new one.
    private static Vector2Int? Find(Page page, int width, int height)
    {
        Shelf? best = null;
        foreach (var shelf in page.Shelves)
            if (shelf.Height >= height && shelf.Height <= height * 5 / 4 + 4 && shelf.X + width + Gap <= Side && (best is null || shelf.Height < best.Height)) best = shelf;
        if (best is null)
        {
            if (page.Top + height + Gap > Side) return null;
            page.Shelves.Add(best = new Shelf { Y = page.Top, Height = height });
            page.Top += height + Gap;
        }
        best.X += width + Gap;
        return new Vector2Int(best.X - width - Gap, best.Y);
    }
}
