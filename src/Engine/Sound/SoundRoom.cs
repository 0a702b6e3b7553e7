namespace Engine;

/// The sounds of a host: named events on objects, banks, buses and states. Names that nobody authored do nothing.
public sealed partial class SoundRoom
{
    private readonly Host _host = Host.Current;
    private readonly Dictionary<string, SoundBus> _buses = [];
    private readonly Dictionary<string, string> _states = [];
    private readonly Dictionary<string, float> _parameters = [];
    private readonly List<Played> _playing = [];
    private readonly List<(double At, string Name, object? Owner, Action? Ended)> _later = [];

    /// Copies of a sound that begin together don't sound like two, but loud and hollow.
    private const double LeastBetweenCopies = 0.03;      // seconds

    private sealed class Played(SoundEvent made, string name, object? owner, SoundVoice voice, List<SoundLayer> layers, float share, double beganAt,
        Action? ended)
    {
        public readonly float Share = share;      // of its event's volume
        public readonly double BeganAt = beganAt;
        public readonly SoundEvent Event = made;
        public readonly List<SoundLayer> Layers = layers;
        public readonly string Name = name;
        public readonly object? Owner = owner;
        public readonly SoundVoice Voice = voice;
        public Action? Ended = ended;
    }

    public SoundRoom()
    {
        _host.At(FramePhase.Animate, Step);
        _host.PausedChanged += isPaused => Mixer.IsPaused = isPaused;
    }

    public SoundMixer Mixer { get; } = new();

    /// Samples of something that should be heard are still being made.
    public bool IsMaking => _playing.Exists(static played =>
        played.Voice.Clip.Samples is null || played.Voice.Layers.Exists(static layer => layer.Clip.Samples is null));

    public SoundBus Bus(string name) => _buses.TryGetValue(name, out var bus) ? bus : _buses[name] = new SoundBus();

    public void SetState(string group, string state) => _states[group] = state;
    public string StateOf(string group) => _states.GetValueOrDefault(group, "");

    /// Events that follow it sound higher or lower.
    public void SetParameter(string name, float value) => _parameters[name] = value;
    public float ParameterOf(string name) => _parameters.GetValueOrDefault(name);

    /// After `delay` seconds of real time. `ended` is told once, also when there is nothing to hear.
    public void Post(string name, object? owner = null, float delay = 0, Action? ended = null)
    {
        if (delay > 0)
        {
            _later.Add((_host.Clock.UnscaledTime + delay, name, owner, ended));
            return;
        }
        if (Find(name) is not { } made || !Play(made, name, owner, ended)) ended.Tell();
    }

    private bool Play(SoundEvent made, string name, object? owner, Action? ended)
    {
        var clip = Choose(made);
        // A loop that is asked for again goes on.
        if (made.Loops && FindLoop(made, clip, owner) is { } same)
        {
            same.Ended += ended;
            return true;
        }
        foreach (var silent in made.Stops) Stop(silent, null, made.FadeOut);
        if (clip is null || !made.Loops && HasJustBegun(clip)) return false;

        float pitch = (made.Pitch + Rng.Range(-made.PitchSpread, made.PitchSpread)) * made.NextStep(_host.Clock.UnscaledTime, ParameterOf(made.Follows));
        float share = MathF.Pow(made.Crowded, CountPlaying(made));
        var voice = new SoundVoice(clip, made.Loops, made.Volume * share * LoudnessOf(made)) { Pitch = pitch };
        var choice = made.Sounds.Contains(clip) ? null : made.Choices.Find(choice => choice.Sound == clip);
        var layers = choice is null ? made.Layers : choice.Layers;
        clip.IsKept |= choice?.IsKept == true;
        foreach (var layer in layers)
            if (layer.Sound is { } over) voice.Layers.Add(new SoundVoice(over, made.Loops, IsSet(layer.Group, layer.States) ? voice.Volume : 0));
        Mixer.Add(voice);
        _playing.Add(new Played(made, name, owner, voice, layers, share, _host.Clock.UnscaledTime, ended));
        return true;
    }

    private Played? FindLoop(SoundEvent made, SoundClip? clip, object? owner) =>
        _playing.Find(played => played.Event == made && played.Owner == owner && played.Voice.Clip == clip && !played.Voice.IsEnding);

    private bool HasJustBegun(SoundClip clip)
    {
        foreach (var played in _playing)
            if (played.Voice.Clip == clip && played.Voice is { IsEnding: false, IsDone: false }
                && _host.Clock.UnscaledTime - played.BeganAt < LeastBetweenCopies)
                return true;
        return false;
    }

    private int CountPlaying(SoundEvent made)
    {
        int count = 0;
        foreach (var played in _playing) count += played.Event == made && !played.Voice.IsEnding ? 1 : 0;
        return count;
    }

    private SoundClip? Choose(SoundEvent made)
    {
        foreach (var choice in made.Choices)
            if (StateOf(choice.Group) == choice.State) return choice.Sound;
        return made.Sounds.Count == 0 ? null : made.Sounds[Rng.Range(0, made.Sounds.Count)];
    }

    /// Without an event, from so many seconds on; the caller keeps the voice, and its volume.
    public SoundVoice PlayClip(SoundClip clip, bool loops = false, float volume = 1, float pitch = 1, float from = 0)
    {
        var voice = new SoundVoice(clip, loops, volume) { Pitch = pitch, Position = from * SoundClip.Rate };
        Mixer.Add(voice);
        return voice;
    }

    /// All that sounds under a name or on a bus, of one owner or of all.
    public void Stop(string name, object? owner = null, float fadeOut = 0)
    {
        foreach (var played in _playing)
            if ((played.Name == name || played.Event.Bus == name) && (owner is null || played.Owner == owner)) played.Voice.Stop(fadeOut);
    }

    /// Holds sounds where they are, or lets them go on.
    public void Hold(string name, bool isHeld)
    {
        foreach (var played in _playing)
            if (played.Name == name || played.Event.Bus == name) played.Voice.IsHeld = isHeld;
    }

    public bool IsPlaying(string name, object? owner = null) =>
        _playing.Exists(played => played.Name == name && (owner is null || played.Owner == owner) && !played.Voice.IsEnding);

    private void Step()
    {
        for (int i = 0; i < _later.Count; i++)
        {
            var (at, name, owner, ended) = _later[i];
            if (at > _host.Clock.UnscaledTime) continue;
            _later.RemoveAt(i--);
            Post(name, owner, 0, ended);
        }
        if (!Mixer.HasOutput) Mixer.Pass(_host.Clock.UnscaledDelta);
        Duck(_host.Clock.UnscaledDelta);
        for (int i = _playing.Count - 1; i >= 0; i--)
        {
            var played = _playing[i];
            if (played.Voice.IsDone)
            {
                _playing.RemoveAt(i);
                played.Ended.Tell();
            }
            else if (played.Event.Loops && played.Owner is EngineObject { IsDestroyed: true }) played.Voice.Stop(played.Event.FadeOut);
            else if (!played.Voice.IsEnding) Balance(played);
        }
    }
}
