/*
 * Picks the list of star prizes for a dungeon from its mode and its node, as the node's override
 * type tells.
 */
using Proto;
using Proto.Extensions;
using Proto.GameData.GameMode;

namespace Economy;

public static class Stars
{
    /// One prize a star: the mode's own, unless the dungeon has others.
    public static IEnumerable<Prize> Rewards(GameMode? mode, DungeonNode? node)
    {
        if (mode is null || node?.OverrideStarRewards == StarRewardOverrideType.OverrideAll) return node?.StarRewards ?? [];
        if (node is null || node.OverrideStarRewards == StarRewardOverrideType.Unspecified) return mode.StarRewards;
        if (node.OverrideStarRewards != StarRewardOverrideType.OverrideNonEmpty) return [];
        // With 3 prizes in the mode and only a first, non-empty one in the node, star 1 pays the
        // node's and stars 2 and 3 the mode's.
        return Enumerable.Range(0, Math.Max(node.StarRewards.Count, mode.StarRewards.Count))
            .Select(i => node.StarRewards.ElementAtOrDefault(i) is { } own && !own.IsEmpty() ? own : mode.StarRewards.ElementAtOrDefault(i) ?? new Prize());
    }
}
