namespace Game.Ui;

/// What lies in a slot. It knows the slot that it goes back to.
public class DragDropPayload(DragDropSlot originalSlot)
{
    public DragDropSlot OriginalSlot { get; } = originalSlot;
}

