/*
 * Exposes the checkpoint's prize without letting callers replace it.
 */
using Proto;

namespace Game.Meta;

public sealed partial class RewardCheckpoint
{
    public Prize Prize => _prize;
}
