using Engine.Ui;

namespace Game.Ui;

/// A list inside another one: what is dragged across its own direction moves the outer one. Only the first finger counts.
public sealed class RoutingScrollView : ScrollView, IDragged
{
    public bool IsDragging => IsHeld;

    void IDragged.OnDragStart(PointerEvent pointer)
    {
        if (pointer.Id <= 0) OnDragStart(pointer);
    }
}
