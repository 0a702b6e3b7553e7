using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

/// A value within a range, as a fill and as words. What has begun shows at least its left margin, what isn't done leaves the right one free.
public sealed partial class UIProgressBar : Component
{
    [Authored] private UiRect _back = null!;
    [Authored] private UiRect? _overlay;
    [Authored] private Image? _fillImage;
    [Authored] private LocalizedTextLabel? _label;
    [Authored] private string _labelFormat = "{0}/{1}";      // value and end of the range
    [Authored] private bool _useLocalizedLabelFormat;
    [Authored] private LocalizedKey? _localizedLabelFormat;
    [Authored] private Vector2 _overlayMargin = new(4, 4);   // left, right
    [Authored] private float _valueRangeMin, _valueRangeMax = 1;

    private float _sizeMax, _lastValue;
    private long _customRange;
    private bool _progressTextEnabled = true;

    public float Value => _lastValue;

    /// A bar of the kit with its text on it. `fill` is bar-fill, bar-fill-ready or bar-fill-mana.
    public static UIProgressBar Create(Transform parent, float textSize = 30, string fill = "bar-fill", string frame = "bar") =>
        Create(parent, null, textSize, fill, frame);

    /// The text stands elsewhere.
    public static UIProgressBar Create(Transform parent, LocalizedTextLabel label, string fill = "bar-fill") => Create(parent, label, 0, fill, "bar");

    private static UIProgressBar Create(Transform parent, LocalizedTextLabel? label, float textSize, string fill, string frame)
    {
        var back = Kit.Picture(parent, frame);
        back.Kind = ImageKind.Sliced;
        var room = back.Transform.AddRect("Room").Fill(6, 6, 6, 6);
        var front = Kit.Picture(room, fill);
        front.Kind = ImageKind.Sliced;
        (front.Rect.AnchorMin, front.Rect.AnchorMax, front.Rect.Pivot) = (Vector2.Zero, new Vector2(0, 1), new Vector2(0, 0.5f));
        (front.Rect.AnchoredPosition, front.Rect.SizeDelta) = (Vector2.Zero, Vector2.Zero);
        if (label is null)
        {
            label = GameKit.Text(back.Transform, textSize);
            (label.Wraps, label.SmallestSize) = (false, MathF.Min(textSize, 18));
        }
        float ends = front.Sprite is { } sprite ? MathF.Min(sprite.Border.X + sprite.Border.Z, 30) : 4;
        return back.Object.Add<UIProgressBar>(made =>
            (made._back, made._overlay, made._label, made._overlayMargin) = (room, front.Rect, label, new Vector2(ends, 0)));
    }

    /// Green: all is done.
    internal void ShowReady(bool isReady)
    {
        if (_overlay?.Object.Get<Image>() is { } fill) fill.Sprite = Kit.Piece(isReady ? "bar-fill-ready" : "bar-fill");
    }

    protected override void OnCreated()
    {
        _back ??= Rect;
        _sizeMax = _fillImage is not null ? 1 : _back.Width;
        _label?.Object.ActiveSelf = _progressTextEnabled;
        SetValue(_lastValue);
    }

    protected override void OnResized()
    {
        if (_fillImage is not null || _back is null || (int)_back.Width == (int)_sizeMax) return;
        _sizeMax = _back.Width;
        SetValue(_lastValue);
    }

    public void SetRange(float min, float max) => (_valueRangeMin, _valueRangeMax) = (min, max);
    public void SetLabelFormat(LocalizedKey key) => (_localizedLabelFormat, _useLocalizedLabelFormat) = (key, true);

    public void EnableProgressText(bool isEnabled)
    {
        _progressTextEnabled = isEnabled;
        _label?.Object.ActiveSelf = isEnabled;
    }

    /// Stands in the text instead of the end of the range; 0 gives that back.
    public void SetCustomDisplayedRange(long value) => _customRange = value;

    /// Gives how much is filled, as a share or in logical units.
    public float SetValue(float value)
    {
        _lastValue = value;
        float amount = AmountOf(value);
        if (_fillImage is not null) _fillImage.Fill = Maths.Clamp01(amount);
        if (_overlay is not null)
        {
            _overlay.SetWidth(amount);
            _overlay.Object.ActiveSelf = amount > 0;
        }
        WriteLabel(value);
        return amount;
    }

    private float AmountOf(float value)
    {
        float range = _valueRangeMax - _valueRangeMin;
        return range == 0 ? 0 : SizeOf((value - _valueRangeMin) / range, _sizeMax, _overlayMargin.X, _overlayMargin.Y);
    }

    /// Within the margins, unless the bar is empty or full.
    public static float SizeOf(float share, float most, float left, float right)
    {
        if (!(share > 0)) return 0;      // nor is what isn't a number
        if (share >= 1) return most;
        if (share < left / most) return left;
        return share > (most - right) / most ? most - right : left + share * (most - left - right);
    }

    private void WriteLabel(float value)
    {
        if (_label is not { } label) return;
        int whole = Maths.FloorToInt(value);
        float end = _customRange >= 1 ? _customRange : _valueRangeMax;
        if (_useLocalizedLabelFormat) label.SetLocalizationReference(_localizedLabelFormat, whole, end);
        else label.SetNonLocalizedText(string.Format(Engine.Texts.Culture, _labelFormat, whole, end));
    }
}
