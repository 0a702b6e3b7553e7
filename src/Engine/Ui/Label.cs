namespace Engine.Ui;

/// A text. Tags style parts of it; text that players wrote is shown as it is with `IsRich` off.
public class Label : Graphic, ILayoutElement, IClicked
{
    private char[] _text = [];
    private int _length;
    private string? _string = "";
    private float _size = 32, _smallest, _lineHeight = 1, _outline, _shadow, _shownSize;
    private bool _isRich = true, _wraps = true, _isBold = true, _isItalic, _isRightToLeft;
    private TextAlign _align = TextAlign.Center;
    private TextAnchor _anchor = TextAnchor.Middle;
    private Color _outlineColor = Color.Parse("#251736");
    private int _drawnVersion = -1;
    private Vector2? _preferred;

    [ThreadStatic] private static TextLayout? _layout;
    private static TextLayout Layout => _layout ??= new TextLayout();

    /// The links of this text, where they are; kept only while there are any.
    private List<(Rect Area, string Link)>? _links;

    /// A link of the text was clicked.
    public event Action<string>? LinkClicked;

    public string Text
    {
        get => _string ??= new string(_text, 0, _length);
        set
        {
            value = Preprocess(value ?? "");
            if (value.AsSpan().SequenceEqual(_text.AsSpan(0, _length))) return;
            Store(value);
            _string = value;
        }
    }

    /// Without a string: for numbers that change all the time.
    public void SetText(ReadOnlySpan<char> text)
    {
        if (text.SequenceEqual(_text.AsSpan(0, _length))) return;
        Store(text);
        _string = null;
    }

    public void SetNumber(long number)
    {
        Span<char> digits = stackalloc char[24];
        number.TryFormat(digits, out int length, provider: System.Globalization.CultureInfo.InvariantCulture);
        SetText(digits[..length]);
    }

    private void Store(ReadOnlySpan<char> text)
    {
        if (_text.Length < text.Length) _text = new char[Math.Max(16, text.Length * 3 / 2)];
        text.CopyTo(_text);
        _length = text.Length;
        Changed();
    }

    /// The last word of a derived label on what is shown.
    protected virtual string Preprocess(string text) => text;

    public float Size { get => _size; set => Set(ref _size, value); }

    /// Above 0, a text that is too large for its rectangle shrinks down to this.
    public float SmallestSize { get => _smallest; set => Set(ref _smallest, value); }
    public float LineHeight { get => _lineHeight; set => Set(ref _lineHeight, value); }

    /// Width of the dark outline, as a share of the size; the outlined shape is repeated downwards by `Shadow` of the size.
    public float Outline { get => _outline; set => Set(ref _outline, value); }
    public float Shadow { get => _shadow; set => Set(ref _shadow, value); }
    public Color OutlineColor { get => _outlineColor; set { _outlineColor = value; MarkDirty(); } }
    public bool IsRich { get => _isRich; set { _isRich = value; Changed(); } }
    public bool IsBold { get => _isBold; set { _isBold = value; Changed(); } }
    public bool IsItalic { get => _isItalic; set { _isItalic = value; Changed(); } }
    public bool Wraps { get => _wraps; set { _wraps = value; Changed(); } }
    public bool IsRightToLeft { get => _isRightToLeft; set { _isRightToLeft = value; Changed(); } }
    public TextAlign Align { get => _align; set { _align = value; Changed(); } }
    public TextAnchor Anchor { get => _anchor; set { _anchor = value; MarkDirty(); } }

    public Label() => TakesHits = false;

    private void Set(ref float field, float value)
    {
        if (field == value) return;
        field = value;
        Changed();
    }

    private void Changed()
    {
        MarkDirty();
        _preferred = null;
        if (Object is not null) LayoutGroup.MarkAbove(Transform);
    }

    protected internal override void OnResized()
    {
        base.OnResized();
        if (_wraps) _preferred = null;
    }

    private TextStyle Style(float size) => new()
    {
        Size = size, Color = Color, LineHeight = _lineHeight, Align = _align,
        Font = (_isBold ? FontStyle.Bold : 0) | (_isItalic ? FontStyle.Italic : 0),
    };

    private TextLayout Arrange(float width, float size)
    {
        Layout.Set(_text.AsSpan(0, _length), Style(size), _isRich, width, _isRightToLeft, Host.Part<WordCache>());
        return Layout;
    }

    /// The room that the text takes when it may be so wide.
    public Vector2 MeasureFor(float width) => Arrange(width, _size).Size;

    public Vector2 PreferredSize => _preferred ??= MeasureFor(float.PositiveInfinity);

    Vector2 ILayoutElement.Minimum => Vector2.Zero;
    Vector2 ILayoutElement.Preferred => _wraps && Rect.Width > 0 && PreferredSize.X > Rect.Width + 0.5f ? new Vector2(PreferredSize.X, MeasureFor(Rect.Width).Y) : PreferredSize;
    Vector2 ILayoutElement.Flexible => new(-1, -1);

    private TextLayout Fit(Rect area)
    {
        float width = _wraps ? area.Width : float.PositiveInfinity;
        _shownSize = _size;
        var layout = Arrange(width, _size);
        if (_smallest <= 0 || Fits(layout)) return layout;
        float low = _smallest, high = _size;
        for (int i = 0; i < 6 && high - low > 0.25f; i++)
        {
            float middle = (low + high) / 2;
            if (Fits(Arrange(width, middle))) low = middle;
            else high = middle;
        }
        _shownSize = low;
        return Arrange(width, low);

        bool Fits(TextLayout tried) => tried.Size.X <= area.Width + 0.5f && tried.Size.Y <= area.Height + 0.5f;
    }

    protected override bool IsStale => _drawnVersion != Host.Part<WordCache>().Typesetter.Version;

    protected override void Build(List<Quad> quads)
    {
        var typesetter = Host.Part<WordCache>().Typesetter;
        _drawnVersion = typesetter.Version;
        _links = null;
        if (_length == 0) return;

        var area = Rect.Area;
        var layout = Fit(area);
        var size = layout.Size;
        float top = _anchor switch { TextAnchor.Top => area.YMax, TextAnchor.Bottom => area.Y + size.Y, _ => area.Center.Y + size.Y / 2 };

        // Lines were aligned among themselves where the text does not wrap.
        float left = _wraps ? area.X : _align switch { TextAlign.Left => area.X, TextAlign.Right => area.XMax - size.X, _ => area.Center.X - size.X / 2 };
        var corner = new Vector2(left, top);
        float scale = Host.Screen.Scale;

        if (_outline > 0)
        {
            float width = MathF.Max(3.5f, _outline * _shownSize);
            Color32 ink = _outlineColor.WithAlpha(_outlineColor.A * Color.A);
            if (_shadow > 0) Glyphs(quads, layout, typesetter, corner - new Vector2(0, _shadow * _shownSize), scale, width, ink);
            Glyphs(quads, layout, typesetter, corner, scale, width, ink);
        }
        Glyphs(quads, layout, typesetter, corner, scale, _outline > 0 ? _shownSize * 0.015f : 0, null);

        foreach (var (underline, color) in layout.Underlines) quads.Add(Box(Moved(underline), default, color, 0));
        foreach (var (name, place) in layout.Sprites)
            if (Sprites(name) is { } sprite) quads.Add(Box(Moved(place), sprite.Uv, new Color(1, 1, 1, Color.A), sprite.Texture.DeviceId));
        foreach (var (place, link) in layout.LinkAreas) (_links ??= []).Add((Moved(place), layout.Links[link]));

        Rect Moved(Rect place) => place with { X = place.X + corner.X, Y = place.Y + corner.Y };
    }

    /// Finds the pictures that stand in texts.
    public static Func<string, Sprite?> Sprites { get; set; } = static _ => null;

    private static void Glyphs(List<Quad> quads, TextLayout layout, ITypesetter typesetter, Vector2 corner, float scale, float stroke, Color32? color)
    {
        foreach (var placed in layout.Glyphs)
        {
            if (!typesetter.Draw(placed.Glyph, placed.Size * scale, stroke * scale, out var picture)) continue;
            if (picture.IsColored && color is not null) continue;
            var pen = corner + placed.Pen + new Vector2(placed.Glyph.X, placed.Glyph.Y) * (placed.Size / 1000);
            var area = new Rect(pen.X + picture.Area.X / scale, pen.Y + picture.Area.Y / scale, picture.Area.Width / scale, picture.Area.Height / scale);
            quads.Add(Box(area, picture.Uv, picture.IsColored ? new Color32(255, 255, 255, placed.Color.A) : color ?? placed.Color, picture.Texture));
        }
    }

    /// The link at a point of the window, if any.
    public string? LinkAt(Vector2 screen)
    {
        Vector2 local = Transform.PointToLocal(screen);
        foreach (var (area, link) in _links ?? [])
            if (area.Contains(local)) return link;
        return null;
    }

    void IClicked.OnClick(PointerEvent pointer)
    {
        if (LinkAt(pointer.Position) is { } link) LinkClicked?.Invoke(link);
        else pointer.PassUp();
    }
}
