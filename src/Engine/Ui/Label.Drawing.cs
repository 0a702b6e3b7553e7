namespace Engine.Ui;

public partial class Label
{
    private const float ThinnestOutline = 3.5f;      // logical units
    private const float Thickening = 0.015f;         // of the size, on each side of outlined letters

    /// The links of this text, where they are; kept only while there are any.
    private List<(Rect Area, string Link)>? _links;

    /// Finds the pictures that stand in texts: pieces of the kit, or those of other folders by their address.
    public static Func<string, Sprite?> Sprites { get; set; } = static name => name.Contains('[') ? Assets.LoadNow<Sprite>(name).Result : Kit.Piece(name);

    /// A link of the text was clicked.
    public event Action<string>? LinkClicked;

    internal bool HasLinks => _links is { Count: > 0 };

    protected override bool SnapsToPixels => true;

    protected override void Build(QuadList quads)
    {
        _links?.Clear();
        if (_length == 0) return;

        var layout = Place(out var corner, out float size);
        if (_outline > 0)
        {
            float stroke = MathF.Max(ThinnestOutline, _outline * size) + Thickening * size;
            Color32 ink = _outlineColor.WithAlpha(_outlineColor.A * Color.A * Color.A * Color.A);
            AddLetters(quads, layout, corner - new Vector2(0, _shadow * size), stroke, ink);
            AddLines(quads, layout, corner - new Vector2(0, _shadow * size), stroke, ink);
            if (_shadow > 0) quads.Repeat(new Vector2(0, _shadow * size));
            quads.EndOfBehind();
        }
        AddLetters(quads, layout, corner, _outline > 0 ? Thickening * size : 0, null);
        AddLines(quads, layout, corner, 0, null);

        foreach (var (name, place) in layout.Sprites)
            if (Sprites(name) is { } sprite) AddSprite(quads, sprite, Moved(place, corner));
        foreach (var (place, link) in layout.LinkAreas) (_links ??= []).Add((Moved(place, corner), layout.Links[link]));
    }

    /// Where the letters come to lie within the rectangle, or beyond it, and how large they are.
    public Rect Written(out float size)
    {
        var layout = Place(out var corner, out size);
        float left = !_wraps ? corner.X : _align switch
        {
            TextAlign.Left => Rect.Area.X, TextAlign.Right => Rect.Area.XMax - layout.Size.X, _ => Rect.Area.Center.X - layout.Size.X / 2,
        };
        return new Rect(left, corner.Y - layout.Size.Y, layout.Size.X, layout.Size.Y);
    }

    public bool HasCutWord => Place(out _, out _).HasCutWord;

    /// The corner is the upper left one.
    private TextLayout Place(out Vector2 corner, out float size)
    {
        var area = Rect.Area;
        float width = area.Width;
        var layout = Balance(Fit(area.Size, out size), size, ref width);
        var room = layout.Size;
        float top = _anchor switch { TextAnchor.Top => area.YMax, TextAnchor.Bottom => area.Y + room.Y, _ => area.Center.Y + room.Y / 2 };

        // Where the text does not wrap, its lines were aligned among themselves.
        float left = _wraps
            ? area.Center.X - width / 2 : _align switch { TextAlign.Left => area.X, TextAlign.Right => area.XMax - room.X, _ => area.Center.X - room.X / 2 };
        corner = new Vector2(left, top);
        return layout;
    }

    private void AddLetters(QuadList quads, TextLayout layout, Vector2 corner, float stroke, Color32? color)
    {
        var typesetter = Host.Part<WordCache>().Typesetter;
        float scale = Host.Screen.ArtScale;
        foreach (var placed in layout.Glyphs)
        {
            if (!typesetter.Draw(placed.Glyph, placed.Size * scale, stroke * scale, out var picture) || picture.IsColored && color is not null) continue;
            var pen = corner + placed.Pen + new Vector2(placed.Glyph.X, placed.Glyph.Y) * (placed.Size / 1000);
            var area = new Rect(pen.X + picture.Area.X / scale, pen.Y + picture.Area.Y / scale, picture.Area.Width / scale, picture.Area.Height / scale);
            quads.Add(area, picture.Uv, picture.IsColored ? new Color32(255, 255, 255, placed.Color.A) : color ?? placed.Color, picture.Texture);
        }
    }

    private static void AddLines(QuadList quads, TextLayout layout, Vector2 corner, float stroke, Color32? color)
    {
        foreach (var (line, own) in layout.Underlines) quads.Add(Moved(line, corner).Grown(stroke), default, color ?? own);
    }

    private void AddSprite(QuadList quads, Sprite sprite, Rect place)
    {
        float scale = MathF.Min(place.Width / sprite.Size.X, place.Height / sprite.Size.Y);
        sprite = sprite.Redrawn?.Invoke(Host.Screen.ArtScale * scale) ?? sprite;
        quads.Add(new Rect(place.Center - sprite.Size * scale / 2, sprite.Size * scale), sprite.Uv, new Color(1, 1, 1, Color.A), sprite.Texture.DeviceId);
    }

    private static Rect Moved(Rect place, Vector2 by) => place with { X = place.X + by.X, Y = place.Y + by.Y };

    /// The link at a point of the window, if any.
    public string? LinkAt(Vector2 screen)
    {
        if (_links is null) return null;
        Vector2 local = Transform.PointToLocal(screen);
        foreach (var (area, link) in _links)
            if (area.Contains(local)) return link;
        return null;
    }

    void IClicked.OnClick(PointerEvent pointer)
    {
        if (LinkAt(pointer.Position) is { } link) LinkClicked.Tell(link);
        else pointer.PassUp();
    }
}
