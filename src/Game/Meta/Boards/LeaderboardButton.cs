using Game.Floor;
using Game.Ui;
using Proto.Config.Protoworld;

namespace Game.Meta;

/// Opens a board, with the one before it.
public sealed partial class LeaderboardButton : Component
{
    private LeaderboardView.Params? _currentLeaderBoardParams, _previousLeaderBoardParams;

    public void Setup(LeaderboardView.Params? currentLeaderBoard, LeaderboardView.Params? previousLeaderBoard)
    {
        var button = Object.Get<ScalingButton>()!;
        button.OnClick.RemoveAllListeners();
        button.OnClick.AddListener(OnTapped);
        (_currentLeaderBoardParams, _previousLeaderBoardParams) = (currentLeaderBoard, previousLeaderBoard);
    }

    /// The trophies of this season and the last.
    public void SetupSeasonButton(LeaderboardView.ELeaderboardTabs selectedLeaderboardType)
    {
        var seasons = Rozaru.Player.Get()!.GameConfiguration;
        var current = BoardOf(seasons.CurrentSeason);
        current?.SelectedTab = selectedLeaderboardType;
        Setup(current, BoardOf(seasons.PrevSeason));
    }

    internal static LeaderboardView.Params? BoardOf(RawSeason? season) => season?.Season is not { } known ? null
        : new() { BoardId = known.Id, BoardPayoutId = known.TrophyLeaderboardPayoutId, LocalizedTitle = LocalizationEntries.UI_ARENA_TROPHIES };

    private void OnTapped()
    {
        if (_currentLeaderBoardParams is { BoardId.Length: > 0 } current) LeaderboardModal.Open()?.Setup(current, _previousLeaderBoardParams);
    }
}
