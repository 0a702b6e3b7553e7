using Engine.Ui;

namespace Game.Meta;

/// Takes sideways drags on the pages. Lists that scroll up and down leave these to it.
public sealed class PageSwipe : Component, IDragged
{
    private const float ClickSlack = 12;      // logical units that a finger may tremble on a button

    private bool _isHeld;
    private float _way, _speed;

    public Action? Started { get; set; }

    /// By so many logical units to the right.
    public Action<float>? Moved { get; set; }

    /// With the speed at the end, in logical units a second.
    public Action<float>? Ended { get; set; }

    public void OnDragStart(PointerEvent pointer)
    {
        var way = pointer.Position - pointer.Start;
        _isHeld = MathF.Abs(way.X) > MathF.Abs(way.Y);
        (_way, _speed) = (0, 0);
        if (_isHeld) Started?.Invoke();
        else pointer.PassUp();
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!_isHeld) return;
        float step = pointer.Movement.X / MathF.Max(0.01f, Transform.WorldScale.X);
        if ((_way += MathF.Abs(step)) > ClickSlack) pointer.CancelClick();
        if (Clock.UnscaledDelta > 0) _speed = Maths.Lerp(_speed, step / Clock.UnscaledDelta, 0.4f);
        Moved?.Invoke(step);
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        if (!_isHeld) return;
        _isHeld = false;
        Ended?.Invoke(pointer.Movement.X == 0 ? _speed / 2 : _speed);
    }
}
