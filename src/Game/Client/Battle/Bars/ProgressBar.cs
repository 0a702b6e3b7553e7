using Engine.Ui;
using Game.Ui;

namespace Game.Client;

/// Shows a value as the width of a rectangle, or as how far a picture is filled. Margins keep a little to be seen, and a little free, near the ends.
public sealed class ProgressBar
{
    private const float Margin = 4;      // logical units

    private readonly UiRect? _front, _back;
    private readonly Image? _fillImage;
    private readonly float _sizeMarginMin, _sizeMarginMax, _sizeMax;
    private float _valueRangeMin, _valueRangeMax = 1;

    public ProgressBar(UiRect? front, UiRect? back, float sizeMax, float marginMin, float marginMax) =>
        (_front, _back, _sizeMax, _sizeMarginMin, _sizeMarginMax) = (front, back, sizeMax, marginMin, marginMax);

    public ProgressBar(UiRect front, UiRect? back) : this(front, back, front.Width, Margin, Margin) { }

    public ProgressBar(Image fillImage, float marginMin, float marginMax) : this(null, null, 1, marginMin, marginMax) => _fillImage = fillImage;

    public void SetRange(float min, float max) => (_valueRangeMin, _valueRangeMax) = (min, max);

    /// Answers the size that is shown.
    public float SetValue(float value)
    {
        float size = UIProgressBar.SizeOf((value - _valueRangeMin) / (_valueRangeMax - _valueRangeMin), _sizeMax, _sizeMarginMin, _sizeMarginMax);
        if (_fillImage is { } image) image.Fill = size;
        _front?.SetWidth(size);
        _back?.SetWidth(_sizeMax - size);
        return size;
    }
}
