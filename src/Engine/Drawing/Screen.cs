namespace Engine;

/// The window as the game sees it.
public sealed class Screen
{
    /// In pixels. The window's assembly keeps it up to date; tests set it.
    public Vector2Int Size { get; set; } = new(768, 1365);

    /// Pixels for each logical unit of the interface, which is 768 units wide.
    public float Scale => Size.X / LogicalWidth;

    public const float LogicalWidth = 768;
}
