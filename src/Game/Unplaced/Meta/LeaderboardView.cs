/*
 * Two shorter ways to set up a leaderboard, both packing their arguments into Params for the main
 * Setup. One gives a payout id and title, the other a config with the EMPTY title.
 */
using Game.Floor;
using Proto.GameData.Leaderboard;

namespace Game.Meta;

public sealed partial class LeaderboardView
{
    public void Setup(string boardId, ulong boardPayoutId, LocalizedKey title, ELeaderboardTabs defaultSelectedTab) =>
        Setup(new Params { BoardId = boardId, BoardPayoutId = boardPayoutId, LocalizedTitle = title }, null);

    public void Setup(string boardId, LeaderboardConfig leaderboardConfig, ELeaderboardTabs defaultSelectedTab) =>
        Setup(new Params { BoardId = boardId, LeaderBoardConfig = leaderboardConfig, LocalizedTitle = LocalizationEntries.EMPTY }, null);
}
