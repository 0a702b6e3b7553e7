namespace Engine;

/// Something a routine can wait for: it is asked once a frame.
public interface IWait
{
    bool KeepWaiting { get; }
}

/// What a routine may yield besides null (the next frame), another enumerator, a `Routine` and any `IWait`.
public static class Wait
{
    public static readonly object EndOfFrame = new();

    public static IWait Seconds(float seconds) => new Pause(Host.Current.Clock, seconds, isScaled: true);
    public static IWait UnscaledSeconds(float seconds) => new Pause(Host.Current.Clock, seconds, isScaled: false);
    public static IWait Until(Func<bool> done) => new Condition(done);

    private sealed class Pause(ClockState clock, float seconds, bool isScaled) : IWait
    {
        private readonly double _end = (isScaled ? clock.Time : clock.UnscaledTime) + seconds;
        public bool KeepWaiting => (isScaled ? clock.Time : clock.UnscaledTime) < _end;
    }

    private sealed class Condition(Func<bool> done) : IWait
    {
        public bool KeepWaiting => !done();
    }
}
