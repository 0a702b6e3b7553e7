/*
 * Holds the config and the draggable state of a list entry and hands its drag events to the
 * DragAndDropComponent that it was added to. The same type also shows the dragged copy and the
 * content of a slot, which receive the entry's config through SetDragItemConfig.
 */
using Engine.Ui;

namespace Game.Ui;

/// Something of a list that can be pulled out of it. What it carries is shown elsewhere: the item itself stays.
public abstract partial class DragItem<T> : Component, IDragged where T : class
{
    public enum DragItemState { Draggable, NonDraggable }

    [Authored] private SceneObject? _nonDraggableOverlay;

    private DragAndDropComponent<T>? _dragAndDropComponent;
    private DragItemState _dragItemState;
    private T? _dragItemConfig;

    protected override void OnCreated()
    {
        // Brings the overlay in line with the state, which starts as Draggable, whatever
        // visibility the overlay was authored with.
        if (_nonDraggableOverlay is { } overlay) overlay.ActiveSelf = _dragItemState == DragItemState.NonDraggable;
    }

    public virtual void SetDragAndDropComponent(DragAndDropComponent<T>? component) => _dragAndDropComponent = component;
    public virtual void SetDragItemConfig(T? config) => _dragItemConfig = config;
    public T? GetDragItemConfig() => _dragItemConfig;
    public virtual bool CanBeDragged() => _dragItemState == DragItemState.Draggable;

    public virtual void SetDragItemState(DragItemState state)
    {
        _dragItemState = state;
        if (_nonDraggableOverlay is { } overlay) overlay.ActiveSelf = state == DragItemState.NonDraggable;
    }

    /// What is no drag scrolls the list.
    void IDragged.OnDragStart(PointerEvent pointer)
    {
        // Without a component the result is null, which isn't true either, so the event is passed
        // up just as after a refusal.
        if (_dragAndDropComponent?.OnDragItemBeginDrag(this, pointer) != true) pointer.PassUp();
    }

    /// <summary>
    /// The answer isn't needed: the component ignores an item other than the one being dragged.
    /// </summary>
    void IDragged.OnDrag(PointerEvent pointer) => _dragAndDropComponent?.OnDragItemDrag(this, pointer);
    void IDragged.OnDragEnd(PointerEvent pointer) => _dragAndDropComponent?.OnDragItemEndDrag(this, pointer);
}
