/*
 * Idles with the automatic target finder off and calls LookForTarget itself at intervals; a
 * success requests the fighting brain.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Stands and watches for targets.
public sealed class BrainSeek : BrainBase
{
    private const float SweepInterval = 0.5f;       // seconds

    private float _timer;

    public BrainSeek(CharacterGo character) : base(character, BrainId.Seek) => _enableTargetFinder = false;

    public override void OnEnterState() => Idle("Enter seek state");

    public override void Tick()
    {
        // Entering doesn't reset the timer, so the first look can come sooner than a full
        // interval.
        if ((_timer += Dt.Fixed) <= SweepInterval) return;
        _timer = 0;
        if (LookForTarget()) Request(BrainId.Fighting, "Encountered target");
    }
}
