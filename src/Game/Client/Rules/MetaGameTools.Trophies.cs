/*
 * Tells which rewards on the season's trophy road wait for the player, and how far it is to the
 * next milestone. Rewards go by the best trophy count, while the milestone is chosen by the
 * current one. Without a season the road is empty.
 */
using TrophyItem = Proto.Config.TrophyProgress.Types.Item;

namespace Game.Client;

/// The season's trophy road. What the best trophy count has reached stays reached.
public sealed partial class MetaGameTools
{
    private IList<TrophyItem> TrophyRoad => _player.GameConfiguration.CurrentSeason?.TrophyProgress?.Items ?? (IList<TrophyItem>)[];
    private int MaxTrophies => Inventory.Player?.MaxTrophies ?? 0;
    private bool IsTrophyRewardCollected(uint id) => Inventory.ConsumedTrophyRewardIds.Contains(id);

    public int UncollectedTrophyRewardsCount()
    {
        int count = 0;
        var road = TrophyRoad;
        // Stops at the first reward out of reach, so the road has to be sorted by rising trophies.
        for (int i = 0; i < road.Count && road[i].RequiredTrophies <= MaxTrophies; i++)
            if (!IsTrophyRewardCollected(road[i].Id)) count++;
        return count;
    }

    public bool IsTrophyRewardUncollected(int id)
    {
        foreach (var item in TrophyRoad)
        {
            if (item.Id != id) continue;
            if (item.RequiredTrophies > MaxTrophies) return false;
            if (!IsTrophyRewardCollected(item.Id)) return true;
        }
        return false;
    }

    /// From the last milestone to the next: where the player is, and where he was at his best.
    public void GetTrophyProgressBetweenMilestones(out TrophyItem nextMilestone, out float currentProgressFraction, out float maxProgressFraction,
        out int numGradations, out bool completed)
    {
        var road = TrophyRoad;
        int trophies = Inventory.Player?.Trophies ?? 0, previous = -1;
        for (int i = 0; i < road.Count; i++)
        {
            if (!road[i].Milestone) continue;
            if (trophies >= road[i].RequiredTrophies)
            {
                previous = i;
                continue;
            }
            // With milestones at 100 and 300, 150 trophies now and 250 at best, the start is 100
            // and the span 200, so the fractions are 0.25 and 0.75. Before the first milestone the
            // start is 0.
            int start = previous >= 0 ? (int)road[previous].RequiredTrophies : 0, span = (int)road[i].RequiredTrophies - start;
            nextMilestone = road[i];
            currentProgressFraction = Maths.Clamp01((float)(trophies - start) / span);
            maxProgressFraction = Maths.Clamp01((float)(MaxTrophies - start) / span);
            (numGradations, completed) = (i - previous, false);
            return;
        }
        // Reached when no milestone is left. The search begins one before the end, so that the
        // last item is not its own predecessor; an empty road gives 0 gradations.
        int last = road.Count - 2;
        while (last >= 0 && !road[last].Milestone) last--;
        nextMilestone = road.Count > 0 ? road[^1] : new TrophyItem();
        (currentProgressFraction, maxProgressFraction, numGradations, completed) = (1, 1, road.Count - 1 - Math.Max(-1, last), true);
    }
}
