namespace Game.Ui;

/// Tells when a finger is drawn across to one side.
public sealed class Swipe : Component, Engine.Ui.IDragged
{
    private const float Enough = 70;      // logical units

    [NotAuthored] public Action? Left { get; set; }
    [NotAuthored] public Action? Right { get; set; }

    public void OnDrag(Engine.Ui.PointerEvent pointer) { }

    public void OnDragEnd(Engine.Ui.PointerEvent pointer)
    {
        var way = pointer.Way / MathF.Max(0.01f, Host.Screen.Scale);
        if (MathF.Abs(way.X) < Enough || MathF.Abs(way.X) < MathF.Abs(way.Y)) return;
        (way.X < 0 ? Left : Right)?.Invoke();
    }
}
