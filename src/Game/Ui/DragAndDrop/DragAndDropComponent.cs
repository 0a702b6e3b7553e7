/*
 * Runs a drag from a registered list of items to a list of slots. Setup comes first, because it
 * clears the items, slots, callbacks and the copy, which are registered after it. DragItem
 * forwards its pointer events here: the begin call checks the direction and locks the source, the
 * drag call moves the copy, and the end call looks for a slot under the pointer. _draggingItem
 * ties these together, as only the item held in it can move or end the drag.
 */
using Engine.Ui;

namespace Game.Ui;

/// Carries items from a list into slots, one at a time.
public abstract class DragAndDropComponent<T> : Component where T : class
{
    /// Which way items are pulled out of the list, which scrolls the other way.
    public enum DragDirection { None, Horizontal, Vertical }

    public delegate void OnDropItemInSlot(DragItem<T> dragItem, int slotIndex, DragItem<T>? previousDragItem);

    /// <summary>
    /// Widens the range of directions that count as a drag. At 4 a vertical drag may go sideways by
    /// just under four times its vertical way: (30, 10) starts one, (40, 10) doesn't.
    /// </summary>
    [Authored] private float _beginDragDirectionMultiplier = 4;

    private readonly List<DragItem<T>> _dragItems = [];
    private readonly List<DropSlot<T>> _dropSlots = [];
    private Action<DragItem<T>>? _onStartDragItem, _onCancelDragItem;
    private OnDropItemInSlot? _onDropItemInSlot;
    private DragDirection _dragDirection;
    private bool _allowSlotSwap;
    private DragItem<T>? _draggableItem, _draggingItem;      // the copy under the finger, and what it shows

    /// Starts anew without items, slots and listeners.
    public void Setup(DragDirection dragDirection, ScrollView? dragItemsScrollView, bool allowSlotSwap)
    {
        (_dragDirection, _allowSlotSwap) = (dragDirection, allowSlotSwap);
        // With None the list keeps its axes, and CanBeginDrag then refuses all drags.
        if (dragItemsScrollView is { } list && dragDirection != DragDirection.None)
            (list.IsHorizontal, list.IsVertical) = (dragDirection == DragDirection.Vertical, dragDirection == DragDirection.Horizontal);
        (_onStartDragItem, _onCancelDragItem, _onDropItemInSlot, _draggableItem, _draggingItem) = (null, null, null, null, null);
        _dragItems.Clear();
        _dropSlots.Clear();
    }

    public void RegisterCallbacks(Action<DragItem<T>>? onStartDragItem, Action<DragItem<T>>? onCancelDragItem, OnDropItemInSlot? onDropItemInSlot) =>
        (_onStartDragItem, _onCancelDragItem, _onDropItemInSlot) = (onStartDragItem, onCancelDragItem, onDropItemInSlot);

    public void AddDragItem(DragItem<T>? dragItem)
    {
        if (dragItem is null) return;
        _dragItems.Add(dragItem);
        dragItem.SetDragAndDropComponent(this);
    }

    public void AddDropSlot(DropSlot<T>? dropSlot)
    {
        // The position in this list is the slotIndex that the drop callback gets, so the order of
        // the calls matters; DropSlot.Index isn't read here.
        if (dropSlot is not null) _dropSlots.Add(dropSlot);
    }

    public DropSlot<T>? GetDropSlot(int index) => index >= 0 && index < _dropSlots.Count ? _dropSlots[index] : null;

    public void SetDraggableItem(DragItem<T>? draggableItem)
    {
        _draggableItem = draggableItem;
        if (draggableItem is null) return;
        // Hidden until a drag begins. The centred pivot below makes the middle of the copy follow
        // the pointer.
        draggableItem.Object.ActiveSelf = false;
        var rect = draggableItem.Rect;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new Vector2(0.5f, 0.5f), new Vector2(0.5f, 0.5f), new Vector2(0.5f, 0.5f));
    }

    /// These tell whether the event was taken.
    public bool OnDragItemBeginDrag(DragItem<T> dragItem, PointerEvent pointer)
    {
        if (!CanBeginDrag(dragItem, pointer.Way)) return false;
        _draggingItem = dragItem;
        pointer.CancelClick();
        dragItem.SetDragItemState(DragItem<T>.DragItemState.NonDraggable);
        // The copy gets its content before it is shown, so it doesn't appear with that of the drag
        // before.
        _draggableItem?.SetDragItemConfig(dragItem.GetDragItemConfig());
        if (_draggableItem is { } copy) copy.Object.ActiveSelf = true;
        MoveCopy(pointer);
        _onStartDragItem?.Invoke(dragItem);
        return true;
    }

    private bool CanBeginDrag(DragItem<T> dragItem, Vector2 movement)
    {
        // Refuses a second drag while one runs, an item that says it can't be dragged, and one
        // that wasn't added with AddDragItem.
        if (_draggingItem is not null || !dragItem.CanBeDragged() || !_dragItems.Contains(dragItem)) return false;
        // Only the sizes count, so up and down are alike. A movement of zero starts nothing,
        // because 0 < 0 is false.
        float x = MathF.Abs(movement.X), y = MathF.Abs(movement.Y);
        return _dragDirection switch
        {
            DragDirection.Vertical => x < _beginDragDirectionMultiplier * y,
            DragDirection.Horizontal => y < _beginDragDirectionMultiplier * x,
            _ => false,
        };
    }

    public bool OnDragItemDrag(DragItem<T> dragItem, PointerEvent pointer)
    {
        if (dragItem != _draggingItem) return false;
        MoveCopy(pointer);
        return true;
    }

    private void MoveCopy(PointerEvent pointer)
    {
        if (_draggableItem is { } copy) copy.Transform.Position = pointer.Position;
    }

    public bool OnDragItemEndDrag(DragItem<T> dragItem, PointerEvent pointer)
    {
        if (dragItem != _draggingItem) return false;
        // Cleared before the callbacks run, so a listener already finds the component free for the
        // next drag.
        _draggingItem = null;
        if (_draggableItem is { } copy) copy.Object.ActiveSelf = false;

        for (int i = 0; i < _dropSlots.Count; i++)
        {
            var slot = _dropSlots[i];
            var before = slot.GetSource();
            // The pointer is brought into the slot's own coordinates before the test. A filled
            // slot is passed over when swapping is off, and the search goes on, so of several
            // slots under the pointer the first registered one that may take the item wins.
            if (before is not null && !_allowSlotSwap || !slot.Rect.Area.Contains((Vector2)slot.Transform.PointToLocal(pointer.Position))) continue;
            // Only the displaced item is unlocked. The dropped one stays NonDraggable from the
            // start of its drag, until a later drop pushes it out of the slot or other code sets
            // its state.
            before?.SetDragItemState(DragItem<T>.DragItemState.Draggable);
            slot.SetSource(dragItem);
            _onDropItemInSlot?.Invoke(dragItem, i, before);
            return true;
        }
        // No slot took the item, so it can be dragged again by the time the cancel listener hears
        // of it.
        dragItem.SetDragItemState(DragItem<T>.DragItemState.Draggable);
        _onCancelDragItem?.Invoke(dragItem);
        return true;
    }
}
