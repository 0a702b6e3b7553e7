namespace Engine.Ui;

public partial class Label : ILayoutElement
{
    private const float SmallerForOneLine = 0.7f;      // of the size; further down, two lines read better

    [ThreadStatic] private static TextLayout? _layout;

    private Vector2? _wish;
    private float _wrappedWidth = -1, _wrappedHeight;

    /// The room that the text takes on as few lines as it has.
    public Vector2 PreferredSize => _wish ??= MeasureFor(float.PositiveInfinity);

    /// The room that the text takes when it may be so wide.
    public Vector2 MeasureFor(float width) => Arrange(width, _size, cutsWords: !Shrinks).Size;

    /// Of the first so many characters, in one line; for carets.
    internal float WidthOf(int characters)
    {
        if (characters <= 0) return 0;
        Span<char> start = characters < 256 ? stackalloc char[characters + 1] : new char[characters + 1];
        _text.AsSpan(0, Math.Min(characters, _length)).CopyTo(start);
        start[characters] = '|';      // spaces at the end of a line have no width
        return Measure(start) - Measure("|");

        float Measure(ReadOnlySpan<char> text)
        {
            var layout = _layout ??= new TextLayout();
            layout.Set(text, new TextStyle { Size = _size, Font = _isBold ? FontStyle.Bold : 0 }, false, float.PositiveInfinity, _isRightToLeft,
                Host.Part<WordCache>());
            return layout.Size.X;
        }
    }

    internal float LeftOfText => _align switch
    {
        TextAlign.Left => Rect.Area.X,
        TextAlign.Right => Rect.Area.XMax - PreferredSize.X,
        _ => Rect.Area.Center.X - PreferredSize.X / 2,
    };

    Vector2 ILayoutElement.Minimum => Vector2.Zero;
    Vector2 ILayoutElement.Flexible => new(-1, -1);

    Vector2 ILayoutElement.Preferred
    {
        get
        {
            var (wish, width) = (PreferredSize, Rect.Width);
            if (!_wraps || wish.X <= width + 0.5f) return wish;
            if (_wrappedWidth != width) (_wrappedWidth, _wrappedHeight) = (width, MeasureFor(width).Y);
            return new Vector2(wish.X, _wrappedHeight);
        }
    }

    private bool Shrinks => _smallest > 0 && _smallest < _size;

    private TextLayout Arrange(float width, float size, bool cutsWords = false)
    {
        var style = new TextStyle
        {
            Size = size, Color = Color, LineHeight = _lineHeight, Align = _align, Underline = _isUnderlined,
            Font = (_isBold ? FontStyle.Bold : 0) | (_isItalic ? FontStyle.Italic : 0),
        };
        var layout = _layout ??= new TextLayout();
        layout.Set(_text.AsSpan(0, _length), style, _isRich, width, _isRightToLeft, Host.Part<WordCache>(), cutsWords);
        return layout;
    }

    /// Centred lines get about the same length, so that no word is left alone on the last one.
    private TextLayout Balance(TextLayout layout, float size, ref float width)
    {
        if (!_wraps || _align != TextAlign.Center || layout.Lines.Count < 2) return layout;
        float height = layout.Size.Y, low = width / 2, whole = width;
        for (int i = 0; i < 6; i++)
        {
            float middle = (low + width) / 2;
            var tried = Arrange(middle, size).Size;
            if (tried.X <= middle + 0.5f && tried.Y <= height + 0.5f) width = middle;
            else low = middle;
        }
        return Arrange(width, size, cutsWords: width == whole);
    }

    /// In its own size, or the largest that fits. What may shrink does so before it breaks into two lines, and long before a word is cut.
    private TextLayout Fit(Vector2 room, out float size)
    {
        float width = _wraps ? room.X : float.PositiveInfinity;
        size = _size;
        if (!Shrinks) return Arrange(width, _size, cutsWords: true);
        var layout = Arrange(width, _size);
        bool fits = Fits(layout, room), hasTwoLines = layout.Lines.Count == 2;
        if (fits && !hasTwoLines) return layout;
        float high = _size, small = MathF.Max(_smallest, SmallerForOneLine * _size);
        bool keepsLine = hasTwoLines && Arrange(width, small).Lines.Count == 1;
        if (fits && !keepsLine) return Arrange(width, _size);
        size = keepsLine ? small : _smallest;
        for (int i = 0; i < 7 && high - size > 0.2f; i++)
        {
            float middle = (size + high) / 2;
            var tried = Arrange(width, middle);
            if (Fits(tried, room) && (!keepsLine || tried.Lines.Count == 1)) size = middle;
            else high = middle;
        }
        return Arrange(width, size, cutsWords: size == _smallest);

        static bool Fits(TextLayout tried, Vector2 room) => tried.Size.X <= room.X + 0.5f && tried.Size.Y <= room.Y + 0.5f;
    }
}
