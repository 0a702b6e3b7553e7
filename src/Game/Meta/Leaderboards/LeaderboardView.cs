using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Google.Protobuf.Collections;
using Proto;
using Proto.Api.Game;
using Proto.Config.Protoworld;
using Proto.GameData.Leaderboard;
using BoardType = Proto.LeaderboardTypes.Types.Type;

namespace Game.Meta;

/// One board: who leads it, and where the player stands.
public sealed partial class LeaderboardView : Component
{
    [Authored] private LocalizedTextLabel _yourScoreText = null!, _yourRankText = null!;
    [Authored] private Label _previousRank1Text = null!, _previousRank2Text = null!, _previousRank3Text = null!;
    [Authored] private SceneObject _previousLeaderboardView = null!, _emptyText = null!, _messageText = null!;
    [Authored] private LeaderboardButton _previousButton = null!;
    [Authored] private SceneObject? _debugCheaterLeaderboardIndicator;
    [Authored] private RecyclingList _scrollController = null!;

    private Params _currentLeaderBoard = new();
    private Params? _previousLeaderBoard;
    private bool _canPullAtBottom, _hasSoloType, _hasClanType;

    private static string SuffixOf(ELeaderboardTabs tab) => tab == ELeaderboardTabs.Clans ? ":clan" : "";

    public bool CanPullData => _hasSoloType || _hasClanType;

    public void Setup(Params currentLeaderBoard, Params? previousLeaderBoard)
    {
        (_currentLeaderBoard, _previousLeaderBoard) = (currentLeaderBoard, previousLeaderBoard);
        var config = currentLeaderBoard.LeaderBoardConfig ??= Rozaru.Player.Get()?.MetaGame?.GetLeaderboardConfigById(currentLeaderBoard.BoardPayoutId);
        (_hasSoloType, _hasClanType) = (config?.Type == BoardType.Player, config?.Type == BoardType.Clan);
        _titleText.SetLocalizationReference(currentLeaderBoard.LocalizedTitle ?? LocalizationEntries.EMPTY);
        (_playerRank, _playerScore) = (None, None);
        ShowOwn();
        _payoutsButton.Object.ActiveSelf = config is not null;
        _previousLeaderboardView.ActiveSelf = false;
        (_emptyText.ActiveSelf, _messageText.ActiveSelf) = (_entries.Count == 0, !CanPullData && _entries.Count > 0);
        _previousButton.Setup(previousLeaderBoard, null);
        // A board counts players or clans, never both.
        if (!_hasSoloType) _tabController.SetButtonState((int)ELeaderboardTabs.Solo, false, true, false);
        if (!_hasClanType) _tabController.SetButtonState((int)ELeaderboardTabs.Clans, false, true, false);
        if (CanPullData) _tabController.SwitchTab(_hasSoloType ? ELeaderboardTabs.Solo : ELeaderboardTabs.Clans);
        else if (previousLeaderBoard is not null) RequestPage();
    }

    /// From the first entry on.
    private void ShowTab(ELeaderboardTabs tab)
    {
        if (!CanPullData) return;
        TabStrips.Join(_tabController, tab, 0);
        pullOffset = 0;
        _entries.Clear();
        _scrollController.Count = 0;
        var segment = Segment;
        _tierText.SetLocalizationReference(TitleOf(segment));
        _scoreInfoText.Object.ActiveSelf = segment is { MaxContribution: not 0 } || CountsTrophies;
        if (segment is { MaxContribution: not 0 }) _scoreInfoText.SetLocalizationReference(LocalizationEntries.UI_LB_MAX_CONTRIBUTION, segment.MaxContribution);
        else if (CountsTrophies) _scoreInfoText.SetLocalizationReference(LocalizationEntries.EVENTS_WHERE_TROPHIES_ARE);
        RequestPage();
    }

    /// As only the boards of seasons do, which are called after them.
    private bool CountsTrophies => Rozaru.Player.Get()?.GameConfiguration is { } known && (IsOf(known.CurrentSeason) || IsOf(known.PrevSeason));

    private bool IsOf(RawSeason? season) =>
        season?.Season is { Id.Length: > 0 } asked && _currentLeaderBoard.BoardId.StartsWith(asked.Id, StringComparison.Ordinal);

    private BoardType TypeOfTab => _tabController.CurrentTab == ELeaderboardTabs.Clans ? BoardType.Clan : BoardType.Player;
    private Segment? Segment =>
        Rozaru.Player.Get()?.MetaGame?.GetLeaderboardConfigSegmentByType(_currentLeaderBoard.BoardId, _currentLeaderBoard.LeaderBoardConfig, TypeOfTab,
            _isInCheaterSegment);

    internal static LocalizedKey TitleOf(Segment? segment) =>
        segment?.Title is { } title && new LocalizedKey(title) is var own && own.GetLocalizedString().Length > 0 ? own : LocalizationEntries.UI_GLOBAL_TIER;

    private void ShowPayouts() => LeaderboardPayoutModal.Open()?.Setup(Segment, _currentLeaderBoard.LocalizedTitle, TypeOfTab, _playerRank, _playerScore);

    /// The empty one in front makes room for the last season's best.
    private void FillRow(SceneObject row, int index)
    {
        bool hasPrevious = _previousLeaderBoard is not null;
        bool isShown = index < _entries.Count && !(hasPrevious && index == 0);
        var member = row.Get<LeaderboardMember>()!;
        row.Transform.Children[0].Object.ActiveSelf = isShown;
        if (!isShown) return;
        member.SetupBoardParams(_currentLeaderBoard);
        member.Setup(hasPrevious ? index : index + 1, _entries[index],
            _tabController.CurrentTab == ELeaderboardTabs.Clans ? LeaderboardMember.EMemberType.Clan : LeaderboardMember.EMemberType.Player,
            new(ShowClanForPlayer: false));
    }

    protected override void Update()
    {
        long left = ExpireAt - (Rozaru.Player.Get()?.ServerTimeRaw ?? 0);
        _endTimer.Object.ActiveSelf = left > 0;
        if (left > 0) _endTimer.UpdateTimer(left);
    }

    private void RequestPage()
    {
        if (_isPulling) return;
        (_isPulling, _playerRank, _playerScore) = (true, None, None);
        var call = Rozaru.Player.Get()!.APIClient.Queue(Operations.GetLeaderBoard, new()
        {
            BoardId = _currentLeaderBoard.BoardId + SuffixOf(_tabController.CurrentTab),
            Offset = pullOffset,
            Limit = pullCount,
            PreviousBoardId = pullOffset == 0 ? _previousLeaderBoard?.BoardId ?? "" : "",
        });
        Ask.Backend(call, OnPageReceived, failed: () => _isPulling = false);
    }

    /// Names are shown as they were typed.
    public void TopUpPreviousRank(int index, RepeatedField<LeaderboardEntry> previousMembers)
    {
        var (label, score) = (index switch { 0 => _previousRank1Text, 1 => _previousRank2Text, _ => _previousRank3Text }, _previousScores[index]);
        var player = index < previousMembers.Count ? previousMembers[index].PlayerEntry?.PlayerData : null;
        label.Transform.Parent!.Object.ActiveSelf = player is not null;
        label.IsRich = false;
        if (player is not null) (label.Text, score.Text) = ($"{index + 1}. {player.PlayerName}", $"{previousMembers[index].Score}");
    }
}
