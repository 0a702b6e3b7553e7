namespace Game.Ui;

/// A place for one item of a list. It shows a copy of what the item carries.
public abstract class DropSlot<T> : Component where T : class
{
    private DragItem<T>? _source, _dragItem;
    private int _index;

    public int Index => _index;

    /// `dragItem` is what the slot shows its content with.
    public virtual void Setup(int index, DragItem<T> dragItem)
    {
        (_index, _dragItem) = (index, dragItem);
        dragItem.Object.ActiveSelf = false;
    }

    public DragItem<T>? GetSource() => _source;
    public DragItem<T>? GetTarget() => _dragItem;

    public virtual void SetSource(DragItem<T>? dragItem)
    {
        _source = dragItem;
        if (_dragItem is not { } target) return;
        if (dragItem is not null) target.SetDragItemConfig(dragItem.GetDragItemConfig());
        target.Object.ActiveSelf = dragItem is not null;
    }
}
