/// The device's clock for the game and its embedded backend, which those who work on battles can set ahead.
internal sealed class HurriedClock : TimeProvider
{
    private DateTimeOffset? _stoodStillAt;
    private TimeSpan _aheadThen;
    private long _timestampThen;

    public TimeSpan Ahead { get; set; }

    /// From now on only `Ahead` moves it: frames are counted, however long they take.
    public void StandStill()
    {
        if (_stoodStillAt is not null) return;
        (_aheadThen, _timestampThen) = (Ahead, base.GetTimestamp());
        _stoodStillAt = base.GetUtcNow();
    }

    public override DateTimeOffset GetUtcNow() => (_stoodStillAt ?? base.GetUtcNow()) + Ahead;
    public override long GetTimestamp() =>
        _stoodStillAt is null ? base.GetTimestamp() : _timestampThen + (long)((Ahead - _aheadThen).TotalSeconds * TimestampFrequency);
}
