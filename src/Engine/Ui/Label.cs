using System.Globalization;

namespace Engine.Ui;

/// A text. Tags style parts of it; text that players wrote is shown as it is, with `IsRich` off.
public partial class Label : Graphic, IClicked
{
    private const int LongestNumber = 20;      // characters

    private char[] _text = [];
    private int _length;
    private string? _string = "";
    private float _size = 32, _smallest, _lineHeight = 1, _outline, _shadow;
    private bool _isRich = true, _wraps = true, _isBold = true, _isItalic, _isUnderlined, _isRightToLeft;
    private TextAlign _align = TextAlign.Center;
    private TextAnchor _anchor = TextAnchor.Middle;
    private Color _outlineColor = Palette.Ink;

    public Label() => TakesHits = false;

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

    /// Without a string: for texts that change all the time.
    public void SetText(ReadOnlySpan<char> text)
    {
        if (text.SequenceEqual(_text.AsSpan(0, _length))) return;
        Store(text);
        _string = null;
    }

    public void SetNumber(long number)
    {
        Span<char> text = stackalloc char[LongestNumber];
        number.TryFormat(text, out int length, provider: CultureInfo.InvariantCulture);
        SetText(text[..length]);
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

    /// Times the height that the type has by itself.
    public float LineHeight { get => _lineHeight; set => Set(ref _lineHeight, value); }

    /// Width of the outline, as a share of the size; the outlined shape is repeated downwards by `Shadow` of the size.
    public float Outline { get => _outline; set => Set(ref _outline, value); }
    public float Shadow { get => _shadow; set => Set(ref _shadow, value); }
    public Color OutlineColor { get => _outlineColor; set => Set(ref _outlineColor, value); }

    /// Off: what looks like a tag is shown.
    public bool IsRich { get => _isRich; set => Set(ref _isRich, value); }
    public bool IsBold { get => _isBold; set => Set(ref _isBold, value); }
    public bool IsItalic { get => _isItalic; set => Set(ref _isItalic, value); }
    public bool IsUnderlined { get => _isUnderlined; set => Set(ref _isUnderlined, value); }
    public bool Wraps { get => _wraps; set => Set(ref _wraps, value); }

    /// For languages that are written so; else the first letter decides.
    public bool IsRightToLeft { get => _isRightToLeft; set => Set(ref _isRightToLeft, value); }
    public TextAlign Align { get => _align; set => Set(ref _align, value); }
    public TextAnchor Anchor { get => _anchor; set => Set(ref _anchor, value); }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Changed();
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        LayoutGroup.MarkAbove(Transform);
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        LayoutGroup.MarkAbove(Transform);
    }

    private void Changed()
    {
        MarkDirty();
        (_wish, _wrappedWidth) = (null, -1);
        if (Object is not null) LayoutGroup.MarkAbove(Transform);
    }
}
