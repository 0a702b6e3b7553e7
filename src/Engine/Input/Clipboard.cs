namespace Engine;

/// What was copied last. The window's assembly joins it to the system's.
public class Clipboard
{
    public virtual string Text { get; set; } = "";
}
