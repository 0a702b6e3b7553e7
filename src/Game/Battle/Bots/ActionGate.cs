namespace Game.Battle;

/// Opens and closes what a bot may use. Each module pushes it up or down with one entry, for a while or for good.
public sealed partial class ActionGate(string id, int defaultValue) : ActionPickerModuleBase(id)
{
    public const int WeakPositive = 1, Neutral = 0, WeakNegative = -1, StrongNegative = -2;

    private sealed class GateEntry(object identifier)
    {
        public readonly object identifier = identifier;
        public int value;
        public float timer;         // seconds
        public bool permanent;
    }

    private readonly int _defaultValue = defaultValue;      // counts only without entries
    private readonly List<GateEntry> _entries = [];
    private int _value = defaultValue;

    public int Value => _value;

    /// A negative time lasts for ever, and none changes nothing.
    public void SetValue(int value, object identifier, float time)
    {
        if (time == 0) return;
        var entry = _entries.Find(known => ReferenceEquals(known.identifier, identifier));
        if (entry is null) _entries.Add(entry = new GateEntry(identifier));
        (entry.value, entry.timer, entry.permanent) = (value, time, time < 0);
        RecalculateTotalValue();
    }

    public override void Tick()
    {
        foreach (var entry in _entries)
            if (!entry.permanent) entry.timer -= Dt.Fixed;
        if (_entries.RemoveAll(static entry => !entry.permanent && entry.timer <= 0) > 0) RecalculateTotalValue();
    }

    public void RecalculateTotalValue() => _value = _entries.Count == 0 ? _defaultValue : _entries.Sum(static entry => entry.value);
}
