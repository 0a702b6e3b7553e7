namespace Game.Meta;

public abstract partial class CheckpointTrack
{
    /// <summary>
    /// Forwards to the long overload; without the cast it would call itself endlessly.
    /// </summary>
    public void SetRange(int min, int max) => SetRange((long)min, max);
}
