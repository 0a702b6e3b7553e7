/*
 * Finds leaderboard configurations, the player's progress on a board, and the segment that applies
 * to the player. The instance overload determines the player's level and passes it to the static
 * one, which selects the segment.
 */
using Proto.GameData.Leaderboard;
using Board = Proto.Player.Progress.LeaderBoardProgress.Types.Board;
using BoardType = Proto.LeaderboardTypes.Types.Type;

namespace Game.Client;

/// Boards and the rewards of their segments. A player stays in the segment of the level at which the first score was posted.
public sealed partial class MetaGameTools
{
    public LeaderboardConfig? GetLeaderboardConfigById(ulong id) => WorldConfiguration.Leaderboards.FirstOrDefault(board => board.Header?.Id == id);
    public Board? GetLeaderBoardProgress(string boardId) =>
        _player.GameProgress.LeaderBoardProgress?.Boards.FirstOrDefault(board => board.LeaderboardId == boardId);

    public static Segment? GetLeaderboardConfigSegmentByType(LeaderboardConfig? leaderBoardPayouts, BoardType payoutType, uint playerLevel,
        bool isInCheaterSegment)
    {
        // A configuration of another type gives no segment.
        if (leaderBoardPayouts is null || leaderBoardPayouts.Type != payoutType) return null;
        var segments = leaderBoardPayouts.Segments;
        // The flag selects the first segment whatever the level. Otherwise both bounds are
        // inclusive: with 1 to 10 and 11 to 20, level 10 falls in the first.
        return isInCheaterSegment && segments.Count > 0 ? segments[0]
            : segments.FirstOrDefault(segment => segment.MinPlayerLevel <= playerLevel && playerLevel <= segment.MaxPlayerLevel);
    }

    public Segment? GetLeaderboardConfigSegmentByType(string boardId, LeaderboardConfig? leaderboardConfig, BoardType payoutType, bool isInCheaterSegment) =>
        GetLeaderboardConfigSegmentByType(leaderboardConfig, payoutType,
            GetLeaderBoardProgress(boardId)?.PlayerLevelAtFirstPost ?? (uint)Inventory.Player.Level, isInCheaterSegment);
}
