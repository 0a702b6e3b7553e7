/*
 * Decides where a payload goes when a drag ends or a slot is clicked, and has the manager, which
 * must be set, carry it out.
 */
namespace Game.Ui;

public sealed partial class DragDropSlot
{
    private void ReturnToSelf()
    {
        // The manager only redraws on a return, so the state is restored here.
        _state = State.Full;
        _manager!.HandleReturnToSlot(this);
    }

    private void Leave(SlotAction action)
    {
        switch (action)
        {
            case SlotAction.Clear: _manager!.HandleClearSlot(this); break;
            case SlotAction.ReturnToSpawner: _manager!.HandleReturnToOriginalSlot(this); break;
            // None ends here as well, so callers rule it out first.
            default: throw new ArgumentOutOfRangeException(nameof(action), action, null);
        }
    }

    private void CompleteDrop(DragDropSlot target)
    {
        // An empty target takes the payload, a full one that isn't a swap target refuses it, and
        // two swap targets exchange.
        if (!target.IsFull) _manager!.HandleMoveSlot(this, target, _lastDragPos);
        else if (!target.IsASwapTarget) ReturnToSelf();
        else if (IsASwapTarget) _manager!.HandleSwapSlots(this, target);
        else
        {
            // Only the target allows swapping, so its payload is sent away before the move.
            target.Leave(target.DragAwayAction == SlotAction.None ? SlotAction.ReturnToSpawner : target.DragAwayAction);
            _manager!.HandleMoveSlot(this, target, _lastDragPos);
        }
    }

    private void CancelDrag()
    {
        if (DragAwayAction == SlotAction.None) ReturnToSelf();
        else Leave(DragAwayAction);
    }
}
