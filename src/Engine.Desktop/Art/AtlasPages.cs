using System.Buffers;

namespace Engine.Desktop;

/// Textures that pictures and letters share, so that an interface goes out in few calls.
public sealed class AtlasPages
{
    private const int Side = 4096, LargestPicture = 1024;      // pixels
    private const int FurtherPage = 2048;      // high: the first one holds nearly everything
    private const int Gap = 2;          // keeps neighbours from bleeding into each other

    private readonly List<Page> _pages = [];

    private sealed class Page(Texture texture)
    {
        public readonly Texture Texture = texture;
        public readonly List<Shelf> Shelves = [];
        public int Top, Pictures;
    }

    private sealed class Shelf
    {
        public int Y, Height, X;
    }

    public int Count => _pages.Count;

    /// Straight alpha, rows from the top. The outermost pixels are repeated around the picture: its edges stay sharp when it is scaled.
    public (Texture Texture, RectInt Area) Add(int width, int height, ReadOnlySpan<Color32> pixels)
    {
        if (width > LargestPicture || height > LargestPicture)
            return (new Texture("Large picture", new Vector2Int(width, height), pixels), new RectInt(0, 0, width, height));

        int outerWidth = width + 2, outerHeight = height + 2;
        var (page, place) = Find(outerWidth, outerHeight);
        page.Pictures++;
        var framed = ArrayPool<Color32>.Shared.Rent(outerWidth * outerHeight);
        for (int row = 0; row < outerHeight; row++)
        {
            var from = pixels.Slice(Math.Clamp(row - 1, 0, height - 1) * width, width);
            var to = framed.AsSpan(row * outerWidth, outerWidth);
            from.CopyTo(to[1..]);
            (to[0], to[^1]) = (from[0], from[^1]);
        }
        page.Texture.Update(new RectInt(place.X, place.Y, outerWidth, outerHeight), framed.AsSpan(0, outerWidth * outerHeight));
        ArrayPool<Color32>.Shared.Return(framed);
        return (page.Texture, new RectInt(place.X + 1, place.Y + 1, width, height));
    }

    /// A page is used again when none of its pictures is needed.
    public void Remove(Texture texture)
    {
        if (_pages.Find(page => page.Texture == texture) is not { } page) texture.Destroy();
        else if (--page.Pictures == 0)
        {
            page.Shelves.Clear();
            page.Top = 0;
        }
    }

    /// Throws everything away.
    public void Clear()
    {
        foreach (var page in _pages) page.Texture.Destroy();
        _pages.Clear();
    }

    private (Page, Vector2Int) Find(int width, int height)
    {
        foreach (var page in _pages)
            if (Find(page, width, height) is { } place) return (page, place);
        _pages.Add(new Page(new Texture($"Atlas {_pages.Count + 1}", new Vector2Int(Side, _pages.Count == 0 ? Side : FurtherPage), [])));
        return (_pages[^1], Find(_pages[^1], width, height)!.Value);
    }

    /// The lowest shelf that fits without wasting much of its height, or a new one.
    private static Vector2Int? Find(Page page, int width, int height)
    {
        Shelf? best = null;
        foreach (var shelf in page.Shelves)
            if (shelf.Height >= height && shelf.Height <= height * 5 / 4 + 4 && shelf.X + width + Gap <= Side && (best is null || shelf.Height < best.Height))
                best = shelf;
        if (best is null)
        {
            if (page.Top + height + Gap > page.Texture.Size.Y) return null;
            page.Shelves.Add(best = new Shelf { Y = page.Top, Height = height });
            page.Top += height + Gap;
        }
        best.X += width + Gap;
        return new Vector2Int(best.X - width - Gap, best.Y);
    }
}
