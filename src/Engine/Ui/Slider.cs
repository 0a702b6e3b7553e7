/*
 * Turns a press, a drag or an arrow into a number between two limits, and shows it through the
 * anchors of a knob and a fill. Input goes through Value, which tells Changed when the stored
 * number differs; SetSilently stores and draws without telling. A new limit redraws too.
 */
namespace Engine.Ui;

/// A value that is dragged along a bar.
public sealed class Slider : Component, IPressed, IDragged, IChoosable
{
    private const float ArrowStep = 0.05f;      // of the whole bar

    private float _value, _min, _max = 1;

    public UiRect? Knob { get; set; }
    public UiRect? FillRect { get; set; }
    public bool HasWholeNumbers { get; set; }
    public bool IsInteractable { get; set; } = true;
    public float Min { get => _min; set { _min = value; Show(); } }
    public float Max { get => _max; set { _max = value; Show(); } }

    public event Action<float>? Changed;

    public float Value
    {
        get => _value;
        set
        {
            float old = _value;
            SetSilently(value);
            // Compared after rounding and limiting, so a drag on beyond the end tells nothing
            // more.
            if (_value != old) Changed.Tell(_value);
        }
    }

    public float Share => _max == _min ? 0 : (_value - _min) / (_max - _min);

    public void SetSilently(float value)
    {
        // Math.Clamp throws when its lower bound is the greater, so the limits are ordered first:
        // a bar may run from 10 down to 0.
        _value = Math.Clamp(HasWholeNumbers ? MathF.Round(value) : value, MathF.Min(_min, _max), MathF.Max(_min, _max));
        Show();
    }

    protected internal override void OnFirstFrame() => Show();

    public void OnPress(PointerEvent pointer) => Follow(pointer);
    public void OnDrag(PointerEvent pointer) => Follow(pointer);

    bool IChoosable.TakesArrow(Vector2 way)
    {
        if (way.X == 0 || !IsInteractable) return false;
        Value += way.X * (HasWholeNumbers ? 1 : (_max - _min) * ArrowStep);
        return true;
    }

    private void Follow(PointerEvent pointer)
    {
        if (!IsInteractable || !CanvasGroup.LetsPlay(Object)) return;
        var area = Rect.Area;
        // With an area from -100 and 200 wide, a local 50 gives 0.75; the least width of 1
        // prevents a division by zero.
        float at = (Transform.PointToLocal(pointer.Position).X - area.X) / MathF.Max(1, area.Width);
        Value = _min + (_max - _min) * Maths.Clamp01(at);
    }

    private void Show()
    {
        float share = Share;
        if (Knob is { } knob)
        {
            (knob.AnchorMin, knob.AnchorMax) = (new Vector2(share, 0.5f), new Vector2(share, 0.5f));
            knob.AnchoredPosition = new Vector2(0, knob.AnchoredPosition.Y);
        }
        if (FillRect is { } fill) fill.AnchorMax = new Vector2(share, fill.AnchorMax.Y);
    }
}
