/*
 * Counts down tracks on each fixed tick and runs each one's action once; ticks before Start do
 * nothing.
 */
namespace Game.Battle;

/// Actions that start one after another.
public sealed class LevelSequence(GameModeBase gameMode) : GameModeComponent(gameMode)
{
    public sealed class Track(float countdownToStart, Action onStart)
    {
        public float CountdownToStart = countdownToStart;      // seconds
        public bool Started;
        public readonly Action OnStart = onStart;
    }

    private readonly List<Track> _tracks = [];
    private bool _started;

    public void Start(IEnumerable<Track> tracks)
    {
        _tracks.AddRange(tracks);
        _started = true;
    }

    public override void Tick()
    {
        if (!_started) return;
        foreach (var track in _tracks)
        {
            // All countdowns run side by side, not chained: tracks of 1 and 3 seconds fire at
            // about 1 and 3, not 1 and 4.
            if (track.Started || (track.CountdownToStart -= Dt.Fixed) > 0) continue;
            track.Started = true;
            track.OnStart();
        }
    }
}
