namespace Engine;

/// Adds up all that sounds. The device asks for samples from a thread of its own; without one, time alone moves the sounds on.
public sealed class SoundMixer
{
    private const float FadePerSample = 1 / (0.01f * SoundClip.Rate);      // no clicks when a volume changes

    private readonly Lock _gate = new();
    private readonly List<SoundVoice> _voices = [];
    private readonly SoundLimiter _limiter = new();
    private float _open = 1;      // 0 while it is paused

    public float Volume { get; set; } = 1;
    public bool IsPaused { get; set; }

    /// Somebody fetches samples.
    public bool HasOutput { get; set; }

    internal void Add(SoundVoice voice)
    {
        voice.Loudness *= Volume;
        voice.Enter();
        lock (_gate) _voices.Add(voice);
    }

    /// Fills pairs of samples for the left and the right.
    public void Mix(Span<float> stereo)
    {
        stereo.Clear();
        if (IsPaused && _open == 0) return;
        lock (_gate)
        {
            foreach (var voice in _voices) Mix(voice, stereo);
            Forget();
        }
        _limiter.Limit(stereo);
        OpenOrClose(stereo);
    }

    /// A pause comes and goes without a click.
    private void OpenOrClose(Span<float> stereo)
    {
        float goal = IsPaused ? 0 : 1;
        if (_open == goal && goal == 1) return;
        for (int i = 0; i < stereo.Length; i += 2)
        {
            _open = Maths.MoveTowards(_open, goal, FadePerSample);
            (stereo[i], stereo[i + 1]) = (stereo[i] * _open, stereo[i + 1] * _open);
        }
    }

    private void Mix(SoundVoice voice, Span<float> stereo)
    {
        if (!voice.IsReady(out var samples)) return;
        double begin = voice.Position;
        Add(voice, samples, stereo);
        foreach (var layer in voice.Layers)
        {
            if (!layer.IsReady(out var over)) continue;
            (layer.Position, layer.Pitch) = (begin % over.Length, voice.Pitch);
            layer.IsHeld = voice.IsHeld;
            Add(layer, over, stereo);
        }
    }

    private void Add(SoundVoice voice, SoundSamples samples, Span<float> stereo)
    {
        float goal = voice.IsHeld ? 0 : voice.Volume * Volume, fade = voice.FadeStep > 0 ? voice.FadeStep : FadePerSample;
        int channels = samples.Channels;
        var piece = new SoundPiece([], 0, 0);
        for (int i = 0; i < stereo.Length && !voice.IsDone; i += 2)
        {
            int at = (int)voice.Position - piece.First;
            if (at < 0 || at >= piece.Count)
            {
                if (samples.Around((int)voice.Position) is not { } there) return;
                (piece, at) = (there, (int)voice.Position - there.First);
            }
            var values = piece.Values;
            voice.Loudness = Maths.MoveTowards(voice.Loudness, goal, fade);
            if (voice.IsHeld && voice.Loudness == 0) return;
            int next = (at + 1) * channels < values.Length ? at + 1 : voice.Loops ? 0 : at;
            float share = (float)(voice.Position - piece.First - at), loudness = voice.Loudness / short.MaxValue;
            float left = values[at * channels];
            left = (left + (values[next * channels] - left) * share) * loudness;
            stereo[i] += left;
            if (channels == 2)
            {
                float right = values[at * 2 + 1];
                stereo[i + 1] += (right + (values[next * 2 + 1] - right) * share) * loudness;
            }
            else stereo[i + 1] += left;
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
            Forget();
        }
    }

    private void Forget()
    {
        for (int i = _voices.Count - 1; i >= 0; i--)
            if (_voices[i].IsDone)
            {
                _voices[i].Leave();
                _voices.RemoveAt(i);
            }
    }
}
