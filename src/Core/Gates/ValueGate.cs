/*
 * Keeps one value per requester id in a dictionary and leaves it to a subclass to reduce them to
 * `Value`. `Open`, `Close` and `Clear` change the dictionary first and then call `Reevaluate`, so
 * a subclass can cache its result there. The returned `StateChange` is about the number of
 * requests, not about `Value`.
 */
namespace Core;

/// A value that several requesters want to influence, each under its own id, without knowing of each other.
public abstract partial class ValueGate<TOperator, TValue>(TValue defaultValue) where TOperator : notnull
{
    public enum StateChange { NoChange = 0, OpenedFirstTime = 1, Opened = 2, Closed = 3 }

    protected readonly Dictionary<TOperator, TValue> _requesters = [];
    protected readonly TValue _defaultValue = defaultValue;

    /// What the open requests make of it.
    public abstract TValue Value { get; }
    /// <summary>
    /// Must cope with an empty dictionary, as after the last `Close`.
    /// </summary>
    protected abstract void Reevaluate();

    public bool IsOpen() => _requesters.Count > 0;
    public bool IsOpenByOperator(TOperator requestId) => _requesters.ContainsKey(requestId);

    public StateChange Open(TOperator requestId) => Open(requestId, _defaultValue);

    public StateChange Open(TOperator requestId, TValue value)
    {
        int before = _requesters.Count;
        _requesters[requestId] = value;
        Reevaluate();
        // For an id already open the count stays, so this is NoChange even though `Value` may
        // differ.
        if (_requesters.Count == before) return StateChange.NoChange;
        return before == 0 ? StateChange.OpenedFirstTime : StateChange.Opened;
    }

    public StateChange Close(TOperator requestId)
    {
        if (!_requesters.Remove(requestId)) return StateChange.NoChange;
        Reevaluate();
        return _requesters.Count == 0 ? StateChange.Closed : StateChange.NoChange;
    }

    public void Clear()
    {
        _requesters.Clear();
        Reevaluate();
    }

    public bool GetValueOfOperator(TOperator requestId, out TValue result)
    {
        if (_requesters.TryGetValue(requestId, out result!)) return true;
        result = _defaultValue;
        return false;
    }

    /// <summary>
    /// Reads the live dictionary lazily: opening a new id during the loop makes the enumeration
    /// throw.
    /// </summary>
    public IEnumerable<TOperator> GetOperators()
    {
        foreach (var id in _requesters.Keys) yield return id;
    }
}
