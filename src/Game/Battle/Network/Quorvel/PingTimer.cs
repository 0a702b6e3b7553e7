/*
 * Times the pings of one connection and folds each round trip into a smoothed average.
 * ShouldSendPing starts the stopwatch, OnPongReceived stops it and hands the microseconds to Add.
 * A pong owed to the other side is a separate flag, set by QueuePong and taken by ShouldSendPong.
 */
using System.Diagnostics;

namespace Game.Battle.Quorvel;

/// The round trips of one connection. At most one ping is on its way, and at most one a second leaves.
public sealed partial class PingTimer
{
    private const int Interval = 1000;      // milliseconds

    private readonly Stopwatch _lastPingTimer = new();      // runs while a ping is on its way
    private long _nextPingAt;
    private long _lastPingUS, _weightedAvgPingUS;
    private int _receivedPongs;
    private int _queuedPong;

    public long LastPingUS => Interlocked.Read(ref _lastPingUS);
    public long WeightedAvgPingUS => Interlocked.Read(ref _weightedAvgPingUS);

    public void QueuePong() => Volatile.Write(ref _queuedPong, 1);
    /// <summary>
    /// The exchange reads and clears the flag in one step, so several QueuePong calls before it
    /// give one pong.
    /// </summary>
    public bool ShouldSendPong() => Interlocked.Exchange(ref _queuedPong, 0) == 1;

    public bool ShouldSendPing()
    {
        lock (_lastPingTimer)
        {
            long now = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
            if (_lastPingTimer.IsRunning || now < _nextPingAt) return false;
            _lastPingTimer.Restart();
            _nextPingAt = now + Interval;
            return true;
        }
    }

    public void OnPongReceived()
    {
        long microseconds;
        lock (_lastPingTimer)
        {
            if (!_lastPingTimer.IsRunning)
            {
                Engine.EngineConsole.Warning("received spurious pong");
                return;
            }
            _lastPingTimer.Stop();
            microseconds = (long)_lastPingTimer.Elapsed.TotalMicroseconds;
        }
        Add(microseconds);
    }

    public void Add(long microseconds)
    {
        Interlocked.Increment(ref _receivedPongs);
        Interlocked.Exchange(ref _lastPingUS, microseconds);
        long average = WeightedAvgPingUS;
        // An average of 0 counts as no sample yet, so the next value is taken whole. After 8000, a
        // sample of 16000 gives (7 * 8000 + 16000) / 8 = 9000.
        Interlocked.Exchange(ref _weightedAvgPingUS, average == 0 ? microseconds : (7 * average + microseconds) / 8);
    }
}
