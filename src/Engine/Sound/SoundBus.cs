namespace Engine;

/// Sounds that are turned down or muted together.
public sealed class SoundBus
{
    public float Volume { get; set; } = 1;
    public bool IsMuted { get; set; }

    internal float Loudness => IsMuted ? 0 : Volume;
}
