/*
 * Turns pointer events on an object into calls of registered actions. Apart from the start of a
 * drag, each interface method names its kind and goes through Raise, which has Call run the
 * matching entries and passes the event up if there are none. The start of a drag is decided by
 * three kinds at once. AddTrigger fills the Triggers list that all of this reads.
 */
using Engine;
using Engine.Ui;

namespace Core;

public enum EventTriggerType { PointerEnter, PointerExit, PointerDown, PointerUp, PointerClick, BeginDrag, Drag, EndDrag, Drop, Scroll }

/// Calls whoever asked for a kind of pointer event on this object. What nobody asked for goes to the objects above.
public sealed class EventTrigger : Component, IEntered, IExited, IPressed, IReleased, IClicked, IDragged, IDropTarget, IScrolled
{
    public sealed class Entry(EventTriggerType eventId)
    {
        public EventTriggerType EventId { get; } = eventId;
        public List<Action<PointerEvent>> Callbacks { get; } = [];
    }

    [NotAuthored] public List<Entry> Triggers = [];

    void IEntered.OnEnter(PointerEvent pointer) => Raise(EventTriggerType.PointerEnter, pointer);
    void IExited.OnExit(PointerEvent pointer) => Raise(EventTriggerType.PointerExit, pointer);
    void IPressed.OnPress(PointerEvent pointer) => Raise(EventTriggerType.PointerDown, pointer);
    void IReleased.OnRelease(PointerEvent pointer) => Raise(EventTriggerType.PointerUp, pointer);
    void IClicked.OnClick(PointerEvent pointer) => Raise(EventTriggerType.PointerClick, pointer);
    void IDragged.OnDrag(PointerEvent pointer) => Raise(EventTriggerType.Drag, pointer);
    void IDragged.OnDragEnd(PointerEvent pointer) => Raise(EventTriggerType.EndDrag, pointer);
    void IDropTarget.OnDrop(PointerEvent pointer) => Raise(EventTriggerType.Drop, pointer);
    void IScrolled.OnScroll(PointerEvent pointer) => Raise(EventTriggerType.Scroll, pointer);

    /// Who takes the start of a drag gets the rest of it too.
    void IDragged.OnDragStart(PointerEvent pointer)
    {
        // An entry for Drag or EndDrag is enough to keep the drag here, even if nobody asked for
        // BeginDrag; passing the start up would give the later events away.
        if (!Triggers.Exists(entry => entry.EventId is EventTriggerType.BeginDrag or EventTriggerType.Drag or EventTriggerType.EndDrag)) pointer.PassUp();
        else Call(EventTriggerType.BeginDrag, pointer);
    }

    private void Raise(EventTriggerType kind, PointerEvent pointer)
    {
        if (!Call(kind, pointer)) pointer.PassUp();
    }

    private bool Call(EventTriggerType kind, PointerEvent pointer)
    {
        bool isHeard = false;
        // An index instead of foreach, so a callback may add entries meanwhile. One added at the
        // end for the same kind still runs in this pass.
        for (int i = 0; i < Triggers.Count; i++)
        {
            if (Triggers[i].EventId != kind) continue;
            // Set by the entry, not by its callbacks: an entry with an empty list also keeps the
            // event from going up.
            isHeard = true;
            // Loops over a copy, so a callback can change this list without breaking the loop.
            // What it adds here waits for the next event.
            foreach (var callback in Triggers[i].Callbacks.ToArray()) callback(pointer);
        }
        return isHeard;
    }
}

public static class EventTriggerExtensions
{
    /// Always a new entry, also for a kind that has one.
    public static void AddTrigger(this EventTrigger trigger, EventTriggerType eventId, Action<PointerEvent> action) =>
        trigger.Triggers.Add(new EventTrigger.Entry(eventId) { Callbacks = { action } });

    /// <summary>
    /// Wraps the action in one that ignores the pointer event.
    /// </summary>
    public static void AddTrigger(this EventTrigger trigger, EventTriggerType eventId, Action action) => trigger.AddTrigger(eventId, _ => action());
}
