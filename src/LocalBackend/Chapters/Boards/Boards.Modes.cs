using System.Globalization;
using Proto.GameData.GameMode;
using Proto.GameData.Leaderboard;
using Proto.Level.GameResult;
using Proto.Player.Progress;
using Proto.TickTimer;
using static LocalBackend.People;
using Counted = Proto.GameData.GameMode.Leaderboard;

namespace LocalBackend;

/// Boards of game modes: what everybody's battles add up to, from one of a mode's cycles to the next.
internal sealed partial class Boards
{
    /// `Counts` says what is counted, `Config` what it brings.
    private sealed record ModeBoard(GameMode Mode, Counted Counts, LeaderboardConfig Config, long Start, long End);

    /// One that runs now, or where the player took part: others may have made-up ends.
    private ModeBoard? FindModeBoard(string id)
    {
        if (id.Split('/') is not [var config, var cycle] || !ulong.TryParse(config, CultureInfo.InvariantCulture, out ulong configId)
            || !long.TryParse(cycle, CultureInfo.InvariantCulture, out long end))
            return null;
        foreach (var (slot, mode) in Records.Modes)
        {
            if (mode is not { Timing: { } timing } || mode.Leaderboards.FirstOrDefault(board => board.ConfigId == configId) is not { } counts
                || Records.Find<LeaderboardConfig>(configId) is not { } rewards)
                continue;
            if (id != GameModes.BoardOf(counts, _modes.ProgressOf(slot)) && FindBoard(id) is null) continue;
            int offset = timing.Clock == Clock.PlayerClock ? Local.UtcOffset : 0;
            return new(mode, counts, rewards, Calendar.StartOf(timing.Rule, Calendar.CycleAt(timing.Rule, end - 1 + offset)) - offset, end);
        }
        return null;
    }

    public void PostScores(GameMode mode, GameModeProgress progress)
    {
        var sum = progress.AggregateGameResultStats;
        foreach (var board in mode.Leaderboards)
            PostScore(GameModes.BoardOf(board, progress),
                board.StatToTrack == GameResultStat.DamageDealt ? (long)sum.TotalDamageDealt : sum.TotalRoomsCompleted);
    }

    /// Every second battle that somebody wins is one of these.
    private long ScoreOf(Person person, ModeBoard board)
    {
        int battles = (_people.WinsOf(person, board.Start, Math.Min(board.End, Now + 1)) + 1) / 2;
        float luck = (Chance.HashOf((ulong)person.Index, (ulong)board.End) >> 40) / (float)(1 << 24);
        return (long)(battles * Records.People.ScoresOfABattle.GetValueOrDefault(board.Config.Header.Id)
            * (0.7f + 0.4f * _people.TalentOf(person) + 0.2f * luck));
    }

    public void Settle()
    {
        foreach (var board in (Progress.LeaderBoardProgress?.Boards ?? []).Where(board => !board.PayoutDone).ToList())
            if (FindModeBoard(board.LeaderboardId) is { } ended && ended.End <= Now) PayBoard(board, board.LeaderboardId, ended.Config, "inbox:mode_board");
    }
}
