using Game.Floor;

namespace Game.Battle;

/// A sound to post, after a delay in seconds.
public struct SoundDef(string? path)
{
    public string? Path = path;
    public float Delay;
    public AudioEvent? audioEvent;

    public readonly bool IsSet => !string.IsNullOrEmpty(Path);
}
