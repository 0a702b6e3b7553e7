namespace Engine;

public sealed partial class Host
{
    public Screen Screen { get; } = new();
    public PointerInput Input { get; } = new();

    /// Grows when interface objects come, go or change places: lists made from their tree are then made anew.
    internal int InterfaceVersion;

    /// The display stays on although nobody touches anything. The window sees to it.
    public bool KeepsAwake { get; set; }

    /// The window is minimised or the system sleeps: no frames run.
    public bool IsPaused { get; private set; }

    public event Action<bool>? PausedChanged;

    public void SetPaused(bool paused)
    {
        if (IsPaused == paused) return;
        IsPaused = paused;
        PausedChanged.Tell(paused);
    }

    /// Another window may have the keys, and cover this one, which goes on.
    public bool IsInFront { get; private set; } = true;

    public event Action<bool>? FrontChanged;

    public void SetInFront(bool isInFront)
    {
        if (IsInFront == isInFront) return;
        IsInFront = isInFront;
        FrontChanged.Tell(isInFront);
    }
}
