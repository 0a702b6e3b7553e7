using Engine.Ui;
using Google.Protobuf.Collections;
using Proto;
using Proto.Api.Game;

namespace Game.Meta;

/// One board: who leads it, and where the player stands.
public sealed partial class LeaderboardView : Component
{
    [Authored] private LocalizedTextLabel _yourScoreText = null!, _yourRankText = null!;
    [Authored] private Label _previousRank1Text = null!, _previousRank2Text = null!, _previousRank3Text = null!;
    [Authored] private SceneObject _previousLeaderboardView = null!, _emptyText = null!;
    [Authored] private SceneObject? _debugCheaterLeaderboardIndicator;
    [Authored] private RecyclingList _scrollController = null!;

    private Params _currentLeaderBoard = new();
    private Params? _previousLeaderBoard;
    private bool _canPullAtBottom;

    private static string SuffixOf(ELeaderboardTabs tab) => tab == ELeaderboardTabs.Clans ? ":clan" : "";

    private void RequestPage(ELeaderboardTabs tab)
    {
        if (_isPulling) return;
        (_isPulling, _playerRank, _playerScore) = (true, None, None);
        var call = Rozaru.Player.Get()!.APIClient.GetLeaderBoard(new GetLeaderBoardRequest
        {
            BoardId = _currentLeaderBoard.BoardId + SuffixOf(tab),
            Offset = pullOffset,
            Limit = pullCount,
            PreviousBoardId = pullOffset == 0 ? _previousLeaderBoard?.BoardId ?? "" : "",
        });
        var actions = Init.Instance!.GameActions;
        actions.Queue(new GameActionWaitForServer2<GetLeaderBoardResponse>(call, action => OnPageReceived(call, action), _ => _isPulling = false));
        actions.Start(false);
    }

    /// Names are shown as they were typed.
    public void TopUpPreviousRank(int index, RepeatedField<LeaderboardEntry> previousMembers)
    {
        var label = index switch { 0 => _previousRank1Text, 1 => _previousRank2Text, _ => _previousRank3Text };
        var player = index < previousMembers.Count ? previousMembers[index].PlayerEntry?.PlayerData : null;
        label.Object.ActiveSelf = player is not null;
        label.IsRich = false;
        if (player is not null) label.Text = $"{index + 1}. {player.PlayerName}   {previousMembers[index].Score}";
    }
}
