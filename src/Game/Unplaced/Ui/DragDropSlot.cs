/*
 * Turns pointer events on one slot into drags and clicks. OnDragStart asks the manager for the
 * shared copy, OnDrag records the position, Update places the copy, and OnDragEnd looks for a slot
 * under the pointer and completes or cancels the drop. _state guards these steps: only a Full slot
 * starts a drag, and the later ones act only while it's FullBeingDragged. The manager answers by
 * calling SetPayload, which sets the state anew.
 */
using Engine.Ui;

namespace Game.Ui;

/// Holds at most one thing. Until a situation takes it in, it passes everything up.
public sealed partial class DragDropSlot : Component, ITouchedBelow, IDragged, IClicked
{
    public enum State { Empty, EmptyHighlight, Full, FullBeingDragged, FullReturning }

    /// What a click does, or a drop where the payload can't go.
    public enum SlotAction { None, Clear, ReturnToSpawner }

    private const float SidewaysDrag = 4;      // times as far to the side as up or down

    [Authored] public UiRect? Content;
    [Authored] public SlotAction ClickAction, DragAwayAction;
    [Authored] public bool IsASwapTarget, IgnoreHorizontalDrag;

    private DragDropSituation? _manager;
    private State _state;
    private DragDropPayload? _payload;
    private UiRect? _dragable;
    private Vector2 _lastDragPos, _initDragPos;
    private bool _ignoringCurrentDrag;

    public DragDropPayload? Payload => _payload;
    /// <summary>
    /// A slot whose payload is being dragged still counts as full until the manager empties it.
    /// </summary>
    public bool IsFull => _state is State.Full or State.FullBeingDragged or State.FullReturning;

    /// <summary>
    /// If SetManager has already run, the slot stays enabled.
    /// </summary>
    protected override void OnCreated() => Enabled = _manager is not null;

    public void SetManager(DragDropSituation situation) => (_manager, Enabled) = (situation, true);

    public void SetPayload(DragDropPayload? payload) => (_payload, _state) = (payload, payload is null ? State.Empty : State.Full);

    /// <summary>
    /// Each slot's own manager is asked about the other slot, so a slot without a manager never
    /// matches.
    /// </summary>
    public static bool IsValidSourceTargetCombination(DragDropSlot source, DragDropSlot target) =>
        target._manager?.IsSourceSlot(source) == true && source._manager?.IsTargetSlot(target) == true;

    /// <summary>
    /// Gives the position in the space where the copy is placed; needs a manager.
    /// </summary>
    private Vector2 PositionOf(PointerEvent pointer) => (Vector2)_manager!.DragContext.PointToLocal(pointer.Position);

    public void OnTouchBelow(PointerEvent pointer)
    {
        if (_manager is null or { DragGoingOn: true }) return;
        (_ignoringCurrentDrag, _initDragPos) = (false, PositionOf(pointer));
    }

    public void OnDragStart(PointerEvent pointer)
    {
        var movement = pointer.Way;
        // With IgnoreHorizontalDrag, a movement of (9, 2) is passed up because 9 > 4 * 2, while
        // (8, 2) still drags.
        _ignoringCurrentDrag = _manager is null or { DragGoingOn: true }
            || IgnoreHorizontalDrag && MathF.Abs(movement.X) > SidewaysDrag * MathF.Abs(movement.Y);
        if (_ignoringCurrentDrag)
        {
            pointer.PassUp();
            return;
        }
        // An empty slot starts nothing, and doesn't pass the event up either.
        if (_state != State.Full) return;
        pointer.CancelClick();
        _state = State.FullBeingDragged;
        _dragable = _manager!.HandleStartedDrag(this);
        _lastDragPos = PositionOf(pointer);
        // Places the copy at once rather than a frame later; _dragable and _lastDragPos must be
        // set by now.
        Update();
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (_state == State.FullBeingDragged) _lastDragPos = PositionOf(pointer);
    }

    protected override void Update()
    {
        if (_state == State.FullBeingDragged && _dragable is { } copy) copy.AnchoredPosition = _lastDragPos;
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        // Drags that were passed up or never started end without effect.
        if (_state != State.FullBeingDragged) return;
        // The pointer may be over a child of a slot, so the parents are searched.
        var target = pointer.Under?.Object.GetInParents<DragDropSlot>();
        _dragable = null;
        // Tested first, because a slot that is both source and target would also pass the check
        // below.
        if (target == this) ReturnToSelf();
        else if (target is not null && IsValidSourceTargetCombination(this, target)) CompleteDrop(target);
        else CancelDrag();
    }

    public void OnClick(PointerEvent pointer)
    {
        // With an action set, a click on a slot that isn't Full stops here without effect.
        if (_manager is null || ClickAction == SlotAction.None) pointer.PassUp();
        else if (_state == State.Full) Leave(ClickAction);
    }

    [Authored] public Image? DecoratorCrown;

    public void EnableDecoratorCrown(bool isShown)
    {
        if (DecoratorCrown is { } crown) crown.Enabled = isShown;
    }
}
