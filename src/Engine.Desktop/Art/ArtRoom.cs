using System.Diagnostics;

namespace Engine.Desktop;

/// All letters and vector art of a host. They are drawn for the scale of the window, and anew when that has changed and the window rests.
internal sealed class ArtRoom
{
    private const float Rest = 0.25f;        // seconds without a change
    private const int SparePages = 8;        // filled up with rare letters and sizes: then all is drawn anew

    private readonly Host _host;
    private readonly AtlasPages _pages = new();
    private readonly Dictionary<Sprite, Piece> _pieces = [];
    private readonly List<(Sprite Main, Piece Piece, int Step, float Scale, Task<(Vector2Int Size, Color32[] Pixels)> Task)> _drawing = [];
    private readonly Stopwatch _sinceChange = new();
    private float _seen, _next;
    private int _mostPages = 1 + SparePages;
    private Task<List<(Sprite, Vector2Int, Color32[])>>? _redrawing;

    private sealed record Piece(VectorArt Art)
    {
        public readonly Dictionary<int, Sprite> Sizes = [];
    }

    public ArtRoom(Host host)
    {
        _host = host;
        Scale = _seen = host.Screen.Scale;
        host.Screen.ArtWasDrawn(Scale);
        Letters = new SkiaTypesetter(_pages);
        host.At(FramePhase.Layout, Watch);
    }

    /// Pixels a unit.
    public float Scale { get; private set; }

    public SkiaTypesetter Letters { get; }

    public Sprite Hang(string name, VectorArt art, float scale, Vector2Int size, Color32[] pixels)
    {
        if (scale != Scale) (size, pixels) = art.Draw(Scale);      // the window has changed meanwhile
        var piece = new Piece(art);
        var (texture, area) = _pages.Add(size.X, size.Y, pixels);
        Sprite made = null!;
        made = new Sprite(name, texture, area) { Size = art.Size, PixelsPerUnit = Scale, Border = art.Border,
            Redrawn = pixelsPerUnit => Redraw(made, piece, pixelsPerUnit) };
        _pieces[made] = piece;
        return made;
    }

    public bool TakeDown(Sprite sprite)
    {
        if (!_pieces.Remove(sprite, out var piece)) return false;
        foreach (var other in piece.Sizes.Values)
            if (other != sprite) _pages.Remove(other.Texture);
        _pages.Remove(sprite.Texture);
        return true;
    }

    /// In steps of a fifth, never coarser than asked for. Drawn in the background; until then the picture that there is stands in.
    private Sprite Redraw(Sprite main, Piece piece, float pixelsPerUnit)
    {
        float finest = piece.Art.FinestScale, drawn = MathF.Min(Scale, finest);
        int step = (int)MathF.Ceiling(MathF.Log2(MathF.Max(0.05f, MathF.Min(pixelsPerUnit, finest) / drawn)) * 4 - 0.1f);
        if (step == 0) return main;
        if (piece.Sizes.TryGetValue(step, out var known)) return known;
        float scale = drawn * MathF.Pow(2, step / 4f);
        _drawing.Add((main, piece, step, scale, DrawLater(piece.Art, scale)));
        return piece.Sizes[step] = main;
    }

    // On its own, as what a lambda takes along is made at the start of its method: here at each question for a size.
    private static Task<(Vector2Int, Color32[])> DrawLater(VectorArt art, float scale) => Task.Run(() => art.Draw(scale));

    /// All at once: what is shown is put together anew after it.
    private void HangSizes()
    {
        if (_drawing.Count == 0 || !_drawing.TrueForAll(drawing => drawing.Task.IsCompleted)) return;
        foreach (var (main, piece, step, scale, task) in _drawing)
        {
            if (!task.IsCompletedSuccessfully || _pieces.GetValueOrDefault(main) != piece) continue;
            var (size, pixels) = task.Result;
            var (texture, area) = _pages.Add(size.X, size.Y, pixels);
            piece.Sizes[step] = new Sprite(main.Name, texture, area) { Size = piece.Art.Size, PixelsPerUnit = scale, Border = main.Border };
        }
        _drawing.Clear();
        _host.Screen.ArtWasDrawn(Scale);
    }

    /// A window that is dragged stretches what there is.
    private void Watch()
    {
        HangSizes();
        if (_redrawing is { IsCompleted: true }) Rehang();
        if (_redrawing is not null) return;

        if (_seen != _host.Screen.Scale)
        {
            _seen = _host.Screen.Scale;
            _sinceChange.Restart();
        }
        bool isStale = _seen != Scale && _sinceChange.Elapsed.TotalSeconds > Rest;
        if (isStale || _pages.Count > _mostPages) DrawAnew(_next = _seen);
    }

    private void DrawAnew(float scale)
    {
        var pieces = _pieces.ToArray();
        _redrawing = Task.Run(() => pieces.AsParallel().Select(piece =>
        {
            var (size, pixels) = piece.Value.Art.Draw(scale);
            return (piece.Key, size, pixels);
        }).ToList());
    }

    private void Rehang()
    {
        var drawn = _redrawing!.IsCompletedSuccessfully ? _redrawing.Result : [];
        if (_redrawing.Exception is { } error) EngineConsole.Error(error.InnerException!, "Drawing the interface's art anew");
        _redrawing = null;
        Scale = _next;
        _pages.Clear();
        Letters.Forget();
        _drawing.Clear();
        foreach (var piece in _pieces.Values) piece.Sizes.Clear();
        var left = new HashSet<Sprite>(_pieces.Keys);
        foreach (var (sprite, size, pixels) in drawn)
            if (left.Remove(sprite)) Put(sprite, size, pixels);
        foreach (var sprite in left)      // loaded meanwhile
        {
            var (size, pixels) = _pieces[sprite].Art.Draw(Scale);
            Put(sprite, size, pixels);
        }
        _mostPages = _pages.Count + SparePages;
        _host.Screen.ArtWasDrawn(Scale);
    }

    private void Put(Sprite sprite, Vector2Int size, Color32[] pixels)
    {
        var (texture, area) = _pages.Add(size.X, size.Y, pixels);
        sprite.Move(texture, area, Scale);
    }
}
