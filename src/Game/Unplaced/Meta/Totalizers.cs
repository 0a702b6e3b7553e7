/*
 * Adds overloads and read access to the tracks, bars and checkpoints for callers that need a
 * simpler form.
 */
using Proto;

namespace Game.Meta;

public abstract partial class CheckpointTrack
{
    /// <summary>
    /// The cast picks the overload for long; without it the method would call itself.
    /// </summary>
    public void SetRange(int min, int max) => SetRange((long)min, max);
}

public sealed partial class GameProgressBar
{
    public void Setup(float progress, int numGradations, GoalParams goalParams) => Setup(progress, null, numGradations, goalParams);
}

public sealed partial class RewardCheckpoint
{
    public Prize Prize => _prize;
}

public sealed partial class UITotalizer
{
    public long CurrentPointCount => _currentPointCount;
}
