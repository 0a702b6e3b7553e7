using Engine;

namespace Core;

/// Numbered values that follow their keys on one clock, for small effects of the interface.
public sealed class TimelineAnim(TimelineAnim.UpdateFn? updateFn = null, bool loop = false)
{
    public delegate float RemapFn(float t);
    public delegate void UpdateFn(TimelineAnim anim);

    private readonly record struct KeyDef(float Time, float Value, RemapFn? RemapFn);

    private sealed class TimelineDef
    {
        public readonly List<KeyDef> Keys = [];
        public int NextKey = -1;      // how many keys the clock has passed
    }

    private readonly Dictionary<int, TimelineDef> _timelines = [];
    private readonly UpdateFn? _updateFn = updateFn;
    private readonly bool _loop = loop;
    private float _timer, _totalTime;
    private bool _animating;

    public bool Animating => _animating;
    public float Time => _timer;
    public float Progress => MathF.Max(_timer, 0) / _totalTime;

    /// Keys of one timeline come in the order of their times. `remapFn` eases the way towards this key.
    public void AddKey(int timeline, float time, float value, RemapFn? remapFn = null)
    {
        _timelines.GetOrAdd(timeline).Keys.Add(new KeyDef(time, value, remapFn));
        _totalTime = MathF.Max(_totalTime, time);
    }

    /// A negative offset is a delay.
    public void Start(float startTimeOffset = 0)
    {
        _animating = true;
        Rewind(startTimeOffset);
    }

    public void Update() => Update(Clock.Delta);

    public void Update(float delta)
    {
        if (!_animating) return;

        _timer += delta;
        if (_timer > _totalTime)
        {
            _animating = _loop;
            _timer = _loop ? _timer - _totalTime : _totalTime;
        }
        Advance();
        _updateFn?.Invoke(this);
    }

    /// Shows the last values, or the first ones.
    public void Stop(bool spoolToEnd = false)
    {
        _animating = false;
        if (!spoolToEnd)
        {
            Rewind(0);
            return;
        }
        _timer = _totalTime;
        Advance();
        _updateFn?.Invoke(this);
    }

    public void Restart()
    {
        Stop();
        Start();
    }

    public float GetValue(int timeline)
    {
        var def = _timelines[timeline];
        var (keys, next) = (def.Keys, def.NextKey);
        if (keys.Count == 0) return 0;
        if (next < 1 || keys.Count == 1) return keys[0].Value;
        if (next == keys.Count) return keys[^1].Value;

        KeyDef from = keys[next - 1], to = keys[next];
        float time = MathF.Max(_timer, 0);
        return to.RemapFn is null
            ? MathTools.RemapClamped(time, from.Time, to.Time, from.Value, to.Value)
            : from.Value + to.RemapFn((time - from.Time) / (to.Time - from.Time)) * (to.Value - from.Value);
    }

    private void Rewind(float time)
    {
        _timer = time;
        foreach (var def in _timelines.Values) def.NextKey = 0;
        Advance();
        _updateFn?.Invoke(this);
    }

    /// After a loop a timeline keeps its last value until the clock has passed its first key again.
    private void Advance()
    {
        foreach (var def in _timelines.Values)
            for (int i = 0; def.Keys.Count > 1 && i < def.Keys.Count && _timer > def.Keys[i].Time; i++) def.NextKey = i + 1;
    }
}
