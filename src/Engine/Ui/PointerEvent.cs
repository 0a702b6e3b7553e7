namespace Engine.Ui;

/// What a pointer does, on its way up from the object it touches. The first object that takes it keeps it, unless it passes it up.
public sealed class PointerEvent
{
    public int Id { get; internal set; }

    /// Pixels of the window from the lower left.
    public Vector2 Position { get; internal set; }
    public Vector2 Start { get; internal set; }

    /// Since the last frame. The first one of a drag is all the way since the press.
    public Vector2 Movement { get; internal set; }

    /// Since the press.
    public Vector2 Way => Position - Start;

    /// Seconds since it last moved.
    public float RestTime { get; internal set; }

    /// What was pressed.
    public Graphic? Pressed { get; internal set; }

    /// What is under the pointer now.
    public Graphic? Under { get; internal set; }

    public float Scroll { get; internal set; }
    public bool IsDragging { get; internal set; }

    /// Until the finger is lifted, whatever became of its press.
    public bool IsDown { get; internal set; } = true;

    /// The release will be no click any more.
    public bool IsClickCancelled { get; private set; }

    internal bool IsPassedUp;
    internal Component? PressTaker, ClickTaker, DragTaker;
    internal readonly List<Component> Hovered = [];

    /// Lets the next object above take the event.
    public void PassUp() => IsPassedUp = true;

    /// For lists: whoever scrolls does not press what lies under the finger. That comes up again at once.
    public void CancelClick() => IsClickCancelled = true;
}

public interface IPressed { void OnPress(PointerEvent pointer); }
/// Hears of every press below it, before whoever takes that.
public interface ITouchedBelow { void OnTouchBelow(PointerEvent pointer); }
public interface IReleased { void OnRelease(PointerEvent pointer); }
public interface IEntered { void OnEnter(PointerEvent pointer); }
public interface IExited { void OnExit(PointerEvent pointer); }
public interface IClicked { void OnClick(PointerEvent pointer); }
public interface IScrolled { void OnScroll(PointerEvent pointer); }
public interface IDropTarget { void OnDrop(PointerEvent pointer); }

public interface IDragged
{
    void OnDragStart(PointerEvent pointer) { }
    void OnDrag(PointerEvent pointer);
    void OnDragEnd(PointerEvent pointer) { }
}
