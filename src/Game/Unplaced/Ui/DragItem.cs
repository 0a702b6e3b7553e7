/*
 * Gives read access to the drag state held in _dragItemState.
 */
namespace Game.Ui;

public abstract partial class DragItem<T>
{
    public DragItemState GetDragItemState() => _dragItemState;
}
