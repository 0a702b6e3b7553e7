namespace Engine;

/// Events that are loaded together. Programs only name events; what is heard stands here.
[Authored]
public sealed class SoundBank
{
    public List<SoundEvent> Events = [];
    public List<SoundQuiet> Quiets = [];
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

    /// They lie over `Sounds`, and are heard while their state is set.
    public List<SoundLayer> Layers = [];

    public string Bus = "sfx";
    public float Volume = 1, Pitch = 1, PitchSpread;
    public bool Loops;

    /// Half tones up or down: one by chance, but never the same twice.
    public List<float> Steps = [];
    public float Climbs;              // seconds within which the next post takes the next step
    public string Follows = "";       // a parameter from 0 to 1 that picks the step

    /// Times its volume for each that still sounds: a crowd is no louder than a few.
    public float Crowded = 1;

    /// Share that music and ambience keep while it sounds.
    public float Ducks = 1;

    /// Buses and events that fall silent.
    public List<string> Stops = [];
    public float FadeOut = 0.4f;      // seconds

    private int _step = -1;
    private double _steppedAt = double.NegativeInfinity;

    /// Times its pitch. `followed` is the value of the parameter that it follows.
    internal float NextStep(double now, float followed)
    {
        if (Steps.Count == 0) return 1;
        if (Follows.Length > 0) _step = (int)MathF.Round(Maths.Clamp01(followed) * (Steps.Count - 1));
        else if (Climbs > 0) _step = now - _steppedAt > Climbs ? 0 : Math.Min(_step + 1, Steps.Count - 1);
        else if (_step < 0 || Steps.Count == 1) _step = Rng.Range(0, Steps.Count);
        else _step = (_step + Rng.Range(1, Steps.Count)) % Steps.Count;
        _steppedAt = now;
        return MathF.Pow(2, Steps[_step] / 12);
    }
}

[Authored]
public sealed class SoundChoice
{
    public string Group = "", State = "";
    public SoundClip? Sound;

    /// A loop that comes back often: made once, it stays in memory.
    public bool IsKept;

    /// They lie over it, as those of the event lie over `Sounds`.
    public List<SoundLayer> Layers = [];
}

/// A loop as long as the sound that it lies over, in step with it.
[Authored]
public sealed class SoundLayer
{
    public string Group = "";
    public List<string> States = [];
    public SoundClip? Sound;
    public float Fade = 1.5f;         // seconds
}

/// While one of the states is set, music and ambience keep only a share.
[Authored]
public sealed class SoundQuiet
{
    public string Group = "";
    public List<string> States = [];
    public float Share = 1;
}
