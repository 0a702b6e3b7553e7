/*
 * Runs drag and drop between slots that share one copy under the finger. Slots report starts,
 * drops, cancels and clicks through the Handle methods, which move payloads and tell the owner by
 * callback what to draw. The owner must call Register before the first drag or ConfigureAllSlots,
 * since the callbacks are null until then. _dragableInUse marks a running drag and keeps other
 * slots from starting one.
 */
using Engine.Ui;

namespace Game.Ui;

/// Slots whose contents can be dragged from one to another, one at a time. It draws nothing: its owner draws slots and the copy under the finger.
public sealed partial class DragDropSituation : Component
{
    public enum SlotState { Empty, Full, BeingDragged }

    public delegate void OnConfigureDragable(UiRect dragable, DragDropSlot source);
    public delegate void OnConfigureSlot(DragDropSlot target, SlotState state);

    /// Before the slot takes it. None: it becomes empty.
    public delegate void OnPayloadChanged(DragDropSlot source, DragDropPayload? newPayload);

    [Authored] private UiRect _dragContext = null!, _dragable = null!;
    [Authored] private DragDropSlot[] _targets = [], _sources = [];

    private readonly List<DragDropSlot> _allTargets = [], _allSources = [];
    private bool _dragableInUse;
    private OnConfigureDragable _configDragable = null!;
    private OnConfigureSlot _configSlot = null!;
    private OnPayloadChanged _payloadChanged = null!;

    public UiRect DragContext => _dragContext;
    public bool DragGoingOn => _dragableInUse;

    /// For screens that are built by code: the area in which things are dragged, and what is seen under the finger.
    public static DragDropSituation Create(UiRect dragContext, UiRect dragable) =>
        dragContext.Object.Add<DragDropSituation>(made => (made._dragContext, made._dragable) = (dragContext, dragable));

    /// <summary>
    /// The context fills its parent with a zero pivot, and the copy is anchored to the zero corner,
    /// so a position local to the context can serve as its AnchoredPosition.
    /// </summary>
    protected override void OnCreated()
    {
        (_dragContext.AnchorMin, _dragContext.AnchorMax, _dragContext.Pivot, _dragContext.AnchoredPosition) =
            (Vector2.Zero, Vector2.One, Vector2.Zero, Vector2.Zero);
        (_dragable.AnchorMin, _dragable.AnchorMax, _dragable.Pivot) = (Vector2.Zero, Vector2.Zero, new Vector2(0.5f, 0.5f));
        _dragable.Object.GetOrAdd<CanvasGroup>().TakesHits = false;      // what lies under the finger is below the copy
        EndDrag();
        foreach (var slot in _targets) AddTarget(slot);
        foreach (var slot in _sources) AddSource(slot);
    }

    public void Register(OnConfigureDragable configDragable, OnConfigureSlot configSlot, OnPayloadChanged payloadChanged) =>
        (_configDragable, _configSlot, _payloadChanged) = (configDragable, configSlot, payloadChanged);

    /// <summary>
    /// Taking a slot in also enables it. A slot that should both give and receive must be added as
    /// source and as target.
    /// </summary>
    public void AddTarget(DragDropSlot slot)
    {
        _allTargets.Add(slot);
        slot.SetManager(this);
    }

    public void AddSource(DragDropSlot slot)
    {
        _allSources.Add(slot);
        slot.SetManager(this);
    }

    public bool IsTargetSlot(DragDropSlot slot) => _allTargets.Contains(slot);
    public bool IsSourceSlot(DragDropSlot slot) => _allSources.Contains(slot);

    public void ConfigureAllSlots()
    {
        // A slot in both lists comes up twice, so _configSlot must bear repeated calls.
        foreach (var slot in _allTargets.Concat(_allSources)) _configSlot(slot, slot.IsFull ? SlotState.Full : SlotState.Empty);
    }

    private void EndDrag() => _dragable.Object.ActiveSelf = _dragableInUse = false;

    private void Give(DragDropSlot slot, DragDropPayload? payload)
    {
        // During the callback slot.Payload is still the old one; SetPayload then also sets the
        // slot to Full or Empty.
        _payloadChanged(slot, payload);
        slot.SetPayload(payload);
    }

    public UiRect HandleStartedDrag(DragDropSlot source)
    {
        _dragable.Object.ActiveSelf = true;
        _configDragable(_dragable, source);
        _configSlot(source, SlotState.BeingDragged);
        // Set last, so DragGoingOn is still false inside both callbacks.
        _dragableInUse = true;
        return _dragable;
    }

    public void HandleReturnToSlot(DragDropSlot source)
    {
        // No payload changes hands here, so the slot is only redrawn.
        _configSlot(source, SlotState.Full);
        EndDrag();
    }

    public void HandleMoveSlot(DragDropSlot source, DragDropSlot target, Vector2 position)
    {
        // Read before Give empties the source.
        var payload = source.Payload;
        Give(source, null);
        Give(target, payload);
        _configSlot(source, SlotState.Empty);
        _configSlot(target, SlotState.Full);
        EndDrag();
    }

    public void HandleSwapSlots(DragDropSlot source, DragDropSlot target)
    {
        // Both payloads are read before either slot is written: with A in source and B in target,
        // source ends with B and target with A.
        var (dragged, other) = (source.Payload, target.Payload);
        Give(source, other);
        Give(target, dragged);
        _configSlot(source, SlotState.Full);
        _configSlot(target, SlotState.Full);
        EndDrag();
    }

    public void HandleClearSlot(DragDropSlot slot)
    {
        // Clicks lead here too; with no drag running there is nothing to undo.
        EndDrag();
        Give(slot, null);
        _configSlot(slot, SlotState.Empty);
    }

    public void HandleReturnToOriginalSlot(DragDropSlot slot)
    {
        EndDrag();
        // The slot must be full, because the payload names the slot to return to.
        var payload = slot.Payload!;
        // Emptying comes before filling, so a slot that is its own original ends up full, and is
        // drawn Full last.
        Give(slot, null);
        Give(payload.OriginalSlot, payload);
        _configSlot(slot, SlotState.Empty);
        _configSlot(payload.OriginalSlot, SlotState.Full);
    }

    /// <summary>
    /// Only the list is emptied: the slots keep their manager and stay enabled.
    /// </summary>
    public void ClearTargets() => _allTargets.Clear();

    public void ClearSources() => _allSources.Clear();
}
