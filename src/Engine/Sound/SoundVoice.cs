using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// One sound that plays.
public sealed class SoundVoice(SoundClip clip, bool loops, float volume)
{
    internal readonly SoundClip Clip = clip;
    internal readonly bool Loops = loops;
    internal readonly List<SoundVoice> Layers = [];      // they take their place from this one
    internal double Position;
    internal float Loudness = volume, FadeStep;

    private int _length;

    /// Of its sound, in seconds.
    public float Time => (float)(Position / SoundClip.Rate);

    public float Volume { get; set; } = volume;
    public float Pitch { get; set; } = 1;
    public bool IsDone { get; internal set; }

    /// Keeps its place, and is silent.
    public bool IsHeld { get; set; }
    internal bool IsEnding { get; private set; }

    public void Stop(float fadeOut = 0)
    {
        FadeStep = fadeOut > 0 ? 1 / (fadeOut * SoundClip.Rate) : 0;
        (Volume, IsEnding) = (0, true);
        foreach (var layer in Layers) layer.Stop(fadeOut);
    }

    internal void Enter()
    {
        Clip.Enter();
        foreach (var layer in Layers) layer.Enter();
    }

    internal void Leave()
    {
        Clip.Leave();
        foreach (var layer in Layers) layer.Leave();
    }

    /// Its samples are there, and it has any.
    internal bool IsReady([NotNullWhen(true)] out SoundSamples? samples)
    {
        samples = Clip.Samples;
        _length = samples?.Length ?? 0;
        if (_length > 0) Move(0);      // it may have been told to begin beyond its end
        else if (samples is not null) IsDone = true;
        return _length > 0;
    }

    internal void Move(double samples)
    {
        Position += samples;
        if (Position < _length) return;
        if (Loops) Position %= _length;
        else IsDone = true;
    }
}
