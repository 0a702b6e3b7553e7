namespace Core;

/// Its output follows its input only after the input has kept still for a while.
public sealed class Debounce<T>(T initialValue, float defaultThresholdTime) where T : notnull
{
    private readonly float _defaultTimeThreshold = defaultThresholdTime;
    private Dictionary<T, float>? _alternateTimeThresholds;
    private T _rawValue = initialValue;
    private T _filteredValue = initialValue;
    private float _timer;

    public T Output => _filteredValue;

    public T Input
    {
        get => _rawValue;
        set
        {
            if (EqualityComparer<T>.Default.Equals(value, _rawValue)) return;
            _rawValue = value;
            _timer = _alternateTimeThresholds?.GetOrDefault(value, _defaultTimeThreshold) ?? _defaultTimeThreshold;
            if (_timer <= 0) Reset(value);
        }
    }

    /// Changes to `val` take this long instead. Answers itself, for chaining.
    public Debounce<T> SetAlternateTimeThreshold(T val, float timeThreshold)
    {
        (_alternateTimeThresholds ??= [])[val] = timeThreshold;
        return this;
    }

    public void Advance(float dt)
    {
        if (_timer <= 0) return;
        _timer -= dt;
        if (_timer <= 0) Reset(_rawValue);
    }

    public void Reset(T val)
    {
        _rawValue = _filteredValue = val;
        _timer = 0;
    }
}
