namespace Engine;

/// What a wide window shows beside the game. Whoever changes the picture lets it cover the last one bit by bit.
public sealed class Wings
{
    /// The left side above the right one, each as high as the game. Where a side is wider, it goes on mirrored.
    public Texture? Picture { get; set; }
    public Texture? Last { get; set; }

    /// Of the picture's covering the last one.
    public float Share { get; set; } = 1;
}
