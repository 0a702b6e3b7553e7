namespace Game.Client;

/// Plays a fixed list of tracks and effects by name.
public sealed partial class SimpleAudio_Manager : Component
{
    public static SimpleAudio_Manager? instance { get; private set; }

    public void PlaySFX(string name, bool allow_interrupt) { }
    public void StopSFX(string name) { }
    public void PlayMusic(string name) { }
    public void StopMusic() { }
    public void MuteMusic(bool mute) { }
    public void MuteSFX(bool mute) { }
    public void MuteSystem(bool mute) { }
}
