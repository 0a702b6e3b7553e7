namespace Engine;

/// The window as the game sees it.
public sealed class Screen
{
    private float _artScale;

    /// In pixels. The window's assembly keeps it up to date; tests set it.
    public Vector2Int Size { get; set; } = new(768, 1365);

    /// The window is wider than the game, and shows its `Wings`.
    public bool HasWings { get; set; }

    /// The game fills the whole screen. The window obeys, and remembers it for the next start.
    public bool IsFull { get; set; }

    /// Pictures a second that the display can show.
    public int RefreshRate { get; set; } = 60;

    /// Pixels an inch.
    public float Density { get; set; } = 96;

    /// Pixels for each logical unit of the interface, which is 768 units wide.
    public float Scale => Size.X / LogicalWidth;

    public const float LogicalWidth = 768;

    /// Pixels a unit that letters and vector art are drawn with. Follows `Scale` once the window has come to rest.
    public float ArtScale { get => _artScale > 0 ? _artScale : Scale; private set => _artScale = value; }

    /// Grows when letters and vector art were drawn anew, and when pictures were freed: what was made from them is stale.
    public int ArtVersion { get; private set; }

    public void ArtWasDrawn(float scale)
    {
        ArtScale = scale;
        ArtVersion++;
    }

    internal void ArtWasFreed() => ArtVersion++;
}
