namespace Engine;

/// Adds up all that sounds. The device asks for samples from a thread of its own; without one, time alone moves the sounds on.
public sealed class SoundMixer
{
    private const float FadePerSample = 1 / (0.01f * SoundClip.Rate);      // no clicks when a volume changes

    private readonly Lock _gate = new();
    private readonly List<SoundVoice> _voices = [];

    public float Volume { get; set; } = 1;
    public bool IsPaused { get; set; }

    /// Somebody fetches samples.
    public bool HasOutput { get; set; }

    internal void Add(SoundVoice voice)
    {
        voice.Loudness *= Volume;
        lock (_gate) _voices.Add(voice);
    }

    /// Fills pairs of samples for the left and the right.
    public void Mix(Span<float> stereo)
    {
        stereo.Clear();
        if (IsPaused) return;
        lock (_gate)
        {
            foreach (var voice in _voices) Mix(voice, stereo);
            _voices.RemoveAll(static voice => voice.IsDone);
        }
        for (int i = 0; i < stereo.Length; i++) stereo[i] = Math.Clamp(stereo[i], -1, 1);
    }

    private void Mix(SoundVoice voice, Span<float> stereo)
    {
        if (!voice.IsReady(out var samples)) return;
        float goal = voice.IsHeld ? 0 : voice.Volume * Volume, fade = voice.FadeStep > 0 ? voice.FadeStep : FadePerSample;
        for (int i = 0; i < stereo.Length && !voice.IsDone; i += 2)
        {
            voice.Loudness = Maths.MoveTowards(voice.Loudness, goal, fade);
            if (voice.IsHeld && voice.Loudness == 0) return;
            int at = (int)voice.Position;
            float share = (float)(voice.Position - at), next = samples[at + 1 < samples.Length ? at + 1 : voice.Loops ? 0 : at];
            float value = (samples[at] + (next - samples[at]) * share) / short.MaxValue * voice.Loudness;
            stereo[i] += value;
            stereo[i + 1] += value;
            voice.Move(voice.Pitch);
            if (voice.IsEnding && voice.Loudness == 0) voice.IsDone = true;
        }
    }

    /// Silent time.
    internal void Pass(float seconds)
    {
        lock (_gate)
        {
            foreach (var voice in _voices)
                if (voice.IsEnding) voice.IsDone = true;
                else if (!voice.IsHeld && voice.IsReady(out _)) voice.Move(seconds * SoundClip.Rate * voice.Pitch);
            _voices.RemoveAll(static voice => voice.IsDone);
        }
    }
}

/// One sound that plays.
public sealed class SoundVoice(SoundClip clip, bool loops, float volume)
{
    internal readonly SoundClip Clip = clip;
    internal readonly bool Loops = loops;
    internal double Position;
    internal float Loudness = volume, FadeStep;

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
    }

    /// Its samples are there, and it has any.
    internal bool IsReady([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out short[]? samples)
    {
        samples = Clip.Samples;
        if (samples is { Length: 0 }) IsDone = true;
        _length = samples?.Length ?? 0;
        return _length > 0;
    }

    private int _length;

    internal void Move(double samples)
    {
        Position += samples;
        if (Position < _length) return;
        if (Loops) Position %= _length;
        else IsDone = true;
    }
}
