/*
 * Joins a title and a slider in one rect and reports to two callbacks: each change, and the last
 * value once no pointer is down. Create builds the parts, and Show gives them range, value, title
 * and callbacks, and can be called again for another use. OnChanged notes that a pointer is at
 * work, and Update waits for it to lift.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.DevTools;

/// A slider with its title. It tells of each change, and of the finger that lets it go.
public sealed class DebugSliderWidget : Component
{
    private Action<float>? _changed, _released;
    private bool _isHeld;      // a finger has moved it

    public Slider Slider { get; private set; } = null!;
    public LocalizedTextLabel Text { get; private set; } = null!;

    public static DebugSliderWidget Create(Transform parent, Vector2 size)
    {
        var rect = parent.AddRect("Slider");
        rect.SizeDelta = size;
        return rect.Object.Add<DebugSliderWidget>(widget =>
        {
            widget.Text = GameKit.Text(rect, 24);
            widget.Text.Rect.Top(size.Y / 2);
            widget.Slider = Kit.Slider(rect, 0, widget.OnChanged);
            widget.Slider.Rect.Bottom(size.Y / 2);
        });
    }

    /// <summary>
    /// The callbacks are cleared first, so that a change raised while the range is set reaches
    /// neither the former owner nor the new one.
    /// </summary>
    public void Show(float min, float max, float value, string title, Action<float> changed, Action<float> released)
    {
        (_changed, _released) = (null, null);
        (Slider.Min, Slider.Max) = (min, max);
        Slider.SetSilently(value);
        Text.SetNonLocalizedText(title);
        (_changed, _released) = (changed, released);
    }

    private void OnChanged(float value)
    {
        // A change made with no pointer down is still reported, but no release follows it.
        _isHeld = Host.Input.Pointers.Count > 0;
        _changed?.Invoke(value);
    }

    protected override void Update()
    {
        if (!_isHeld || Host.Input.Pointers.Count > 0) return;
        _isHeld = false;
        _released?.Invoke(Slider.Value);
    }
}
