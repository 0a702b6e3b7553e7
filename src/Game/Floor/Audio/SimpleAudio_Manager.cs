/*
 * Plays authored clips by name, apart from the event system. Effects start at once, while
 * PlayMusic only queues a track; Update fades the current one to silence, stops it and starts the
 * queued one. Mutes turn the volume to 0 and let the voices run on, so that sound can return in
 * the middle of a clip.
 */
namespace Game.Floor;

/// A track or an effect of the audio manager.
[Authored]
public sealed class SimpleAudio_Sound
{
    public string name = "";
    public SoundClip? clip;
    public bool loop;
    public float volume = 1, pitch = 1;

    /// <summary>
    /// Null until the sound is first played; afterwards the latest voice, which may already be
    /// done.
    /// </summary>
    internal SoundVoice? source;
}

/// Plays a fixed list of tracks and effects by name. The first one stays; others that scenes bring go at once.
public sealed partial class SimpleAudio_Manager : Component
{
    /// <summary>
    /// A track at volume 1 takes four seconds to fade, one at 0.5 takes two.
    /// </summary>
    private const float FadeSpeed = 0.25f;      // of the volume, each second of game time

    public SimpleAudio_Sound[] sfx = [], music = [];

    private static SimpleAudio_Manager? _instance;
    private SimpleAudio_Sound? currentMusic, queuedMusic;
    /// <summary>
    /// The track's level without the mute. The fade goes on while muted, and unmuting returns to
    /// this level.
    /// </summary>
    private float _musicVolume;
    private bool muteMusic, muteSFX;

    public static SimpleAudio_Manager? instance => _instance.Exists() ? _instance : null;

    protected override void OnCreated()
    {
        // A later manager destroys its whole object, not just this component.
        if (instance is not null)
        {
            Object.Destroy();
            return;
        }
        _instance = this;
        Host.Scenes.KeepThroughLoads(Object);
    }

    public void PlaySFX(string name, bool allow_interrupt)
    {
        // Without allow_interrupt, a sound that is still playing is left alone and the new request
        // is dropped.
        if (Find(name) is not { } sound || !allow_interrupt && sound.source is { IsDone: false }) return;
        sound.source?.Stop();
        Play(sound, muteSFX);
    }

    private SimpleAudio_Sound? Find(string name)
    {
        var sound = Array.Find(sfx, sound => sound.name == name);
        if (sound is null) EngineConsole.Warning($"SimpleAudio_Manager: sfx '{name}' not found");
        return sound;
    }

    private static void Play(SimpleAudio_Sound sound, bool isMuted)
    {
        if (sound.clip is not { } clip) return;
        sound.source = Sounds.Room.PlayClip(clip, sound.loop, isMuted ? 0 : sound.volume, sound.pitch);
    }

    /// The track that plays fades out first.
    public void PlayMusic(string name)
    {
        // A later request replaces one still queued, and a name not in the list empties the queue.
        // The track already playing is not queued again.
        if (currentMusic?.name != name) queuedMusic = Array.Find(music, sound => sound.name == name);
    }

    protected override void Update()
    {
        if (queuedMusic is null) return;
        if (currentMusic is { } fading)
        {
            _musicVolume -= Clock.Delta * FadeSpeed;
            ApplyMusicVolume();
            // The old track stays current until silent, so the change below waits for a later
            // frame.
            if (_musicVolume > 0) return;
            fading.source?.Stop();
        }
        (currentMusic, queuedMusic) = (queuedMusic, null);
        _musicVolume = currentMusic.volume;
        Play(currentMusic, muteMusic);
    }

    private void ApplyMusicVolume()
    {
        // The last step of a fade can fall below 0, hence the lower bound.
        if (currentMusic?.source is { } source) source.Volume = muteMusic ? 0 : MathF.Max(0, _musicVolume);
    }

    public void MuteMusic(bool mute)
    {
        muteMusic = mute;
        ApplyMusicVolume();
    }

    public void MuteSFX(bool mute)
    {
        muteSFX = mute;
        foreach (var sound in sfx)
            if (sound.source is { IsDone: false } source) source.Volume = mute ? 0 : sound.volume;
    }

    /// <summary>
    /// Acts on the room's mixer and leaves muteMusic and muteSFX as they are.
    /// </summary>
    public void MuteSystem(bool mute) => Sounds.Room.Mixer.Volume = mute ? 0 : 1;
}
