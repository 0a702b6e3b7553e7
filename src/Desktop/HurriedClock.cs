/// The device's clock for the embedded backend, which those who work on battles can set ahead.
internal sealed class HurriedClock : TimeProvider
{
    public TimeSpan Ahead { get; set; }

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Ahead;
}
