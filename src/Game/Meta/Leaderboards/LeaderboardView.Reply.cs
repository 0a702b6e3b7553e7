using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using Proto.GameData.Leaderboard;

namespace Game.Meta;

public sealed partial class LeaderboardView
{
    public enum ELeaderboardTabs { Solo, Clans }

    /// Which board, and from where.
    public sealed class Params
    {
        public string BoardId = "";
        public ulong BoardPayoutId;
        public LocalizedKey? LocalizedTitle;
        public ELeaderboardTabs SelectedTab;
        public LeaderboardConfig? LeaderBoardConfig;
    }

    public const int pullCount = 100;

    private const int CheaterSegment = 1_000_000, UsualPlayersCount = 1000, PreviousRanks = 3;
    private const long None = -1;

    private long _playerRank = None, _playerScore = None;
    private int _playerSegmentIndex = -1;
    private bool _isInCheaterSegment, _isPulling;
    private uint pullOffset;
    private readonly List<LeaderboardEntry> _entries = [];

    public long ExpireAt { get; private set; }

    /// A page of the board has come.
    private void OnPageReceived(GetLeaderBoardResponse reply)
    {
        if (!this.Exists()) return;
        (_playerRank, _playerScore, _playerSegmentIndex) = (reply.PlayerRank, reply.PlayerScore, reply.PlayerSegmentIdx);
        _isInCheaterSegment = _playerSegmentIndex == CheaterSegment;
        ShowOwn();
        _debugCheaterLeaderboardIndicator?.ActiveSelf = false;
        ExpireAt = reply.ExpireAt;

        bool isFirst = pullOffset == 0;
        if (isFirst) _podium.Show(reply.Entries);
        if (isFirst && _previousLeaderBoard is not null)
        {
            for (int i = 0; i < PreviousRanks; i++) TopUpPreviousRank(i, reply.PreviousEntries);
            _previousLeaderboardView.ActiveSelf = true;
            _entries.Add(new LeaderboardEntry());
        }
        if (reply.Entries.Count > 0)
        {
            _entries.AddRange(reply.Entries);
            pullOffset += (uint)reply.Entries.Count;
        }
        _scrollController.Count = _entries.Count;
        _canPullAtBottom = reply.Entries.Count == pullCount;
        _isPulling = false;
        _emptyText.ActiveSelf = _entries.Count == 0;
    }

    private void ShowOwn()
    {
        _yourScoreText.SetLocalizationReference(CountsTrophies ? LocalizationEntries.UI_LB_TROPHIES : LocalizationEntries.UI_LB_BEST_DAMAGE,
            ScoreText(_playerScore));
        _yourRankText.SetLocalizationReference(LocalizationEntries.UI_LB_RANK, RankText(_playerRank, _playerScore, _currentLeaderBoard.LeaderBoardConfig));
    }

    public static string ScoreText(long score) => score == None ? "-" : ShortScaleFormatting.IntToShortScaleFormattedString(score, "0.0", 1);

    /// Whoever has a score but no rank stands behind all that are ranked.
    public static string RankText(long rank, long score, LeaderboardConfig? config) =>
        rank != None ? $"{rank + 1}" : score == None ? "-" : $"{(config is { MaxPlayersCount: > 0 and var ranked } ? ranked : UsualPlayersCount)}+";
}
