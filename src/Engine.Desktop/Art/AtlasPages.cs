using System.Buffers;

namespace Engine.Desktop;

/// Textures that pictures and letters share, so that an interface goes out in few calls.
public sealed class AtlasPages
{
    private const int LargestPicture = 512;      // pixels: larger ones have a texture of their own
    private const int Width = 4096, FirstHeight = 1536, FurtherHeight = 520;      // the first page holds all of the menu
    private const int Gap = 2;          // keeps neighbours from bleeding into each other

    private readonly List<Page> _pages = [];

    private sealed class Page(Texture texture)
    {
        public readonly Texture Texture = texture;
        public readonly List<Step> Steps = [new Step(0, 0)];      // from left to right
        public int Pictures;
    }

    /// From `X` on, up to the next step, the page is filled down to `Top`.
    private readonly record struct Step(int X, int Top);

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
            page.Steps.Clear();
            page.Steps.Add(new Step(0, 0));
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
        _pages.Add(new Page(new Texture($"Atlas {_pages.Count + 1}", new Vector2Int(Width, _pages.Count == 0 ? FirstHeight : FurtherHeight), [])));
        return (_pages[^1], Find(_pages[^1], width, height)!.Value);
    }

    /// The highest place that is wide enough, flush with a step's left end.
    private static Vector2Int? Find(Page page, int width, int height)
    {
        (width, height) = (width + Gap, height + Gap);
        var steps = page.Steps;
        var (first, top) = (-1, page.Texture.Size.Y - height + 1);
        for (int i = 0; i < steps.Count && steps[i].X + width <= Width; i++)
        {
            int lowest = steps[i].Top;
            for (int next = i + 1; next < steps.Count && steps[next].X < steps[i].X + width && lowest < top; next++) lowest = Math.Max(lowest, steps[next].Top);
            if (lowest < top) (first, top) = (i, lowest);
        }
        if (first < 0) return null;

        int left = steps[first].X, right = left + width, end = first;
        while (end + 1 < steps.Count && steps[end + 1].X <= right) end++;
        var behind = steps[end] with { X = right };
        steps.RemoveRange(first, end - first + 1);
        if (right < Width) steps.Insert(first, behind);
        steps.Insert(first, new Step(left, top + height));
        return new Vector2Int(left, top);
    }
}
