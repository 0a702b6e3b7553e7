namespace Engine;

/// Events that are loaded together. Programs only name events; what is heard stands here.
[Authored]
public sealed class SoundBank
{
    public List<SoundEvent> Events = [];
}

[Authored]
public sealed class SoundEvent
{
    /// By any of which it is posted.
    public List<string> Names = [];

    /// One of them, by chance. None for events that only stop others.
    public List<SoundClip> Sounds = [];

    /// They go before `Sounds` while their state is set: songs follow the place.
    public List<SoundChoice> Choices = [];

    public string Bus = "sfx";
    public float Volume = 1, Pitch = 1, PitchSpread;
    public bool Loops;

    /// Buses and events that fall silent.
    public List<string> Stops = [];
    public float FadeOut = 0.4f;      // seconds
}

[Authored]
public sealed class SoundChoice
{
    public string Group = "", State = "";
    public SoundClip? Sound;
}
