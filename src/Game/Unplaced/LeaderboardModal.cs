/*
 * Hands its set-up unchanged to the leaderboard view it holds, which does the work.
 */
using Game.Floor;

namespace Game.Meta;

public sealed partial class LeaderboardModal
{
    public void Setup(string boardId, ulong boardPayoutId, LocalizedKey title, LeaderboardView.ELeaderboardTabs tab) =>
        _leaderboardView.Setup(boardId, boardPayoutId, title, tab);
}
