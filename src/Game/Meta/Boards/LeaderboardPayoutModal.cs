using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.GameData.Leaderboard;
using BoardType = Proto.LeaderboardTypes.Types.Type;

namespace Game.Meta;

/// What a board brings at its end, place by place.
[Dialog("Leaderboard/LeaderboardPayoutModal")]
public sealed class LeaderboardPayoutModal : Modal
{
    private LocalizedTextLabel _titleText = null!, _tierText = null!, _yourText = null!, _minContributionText = null!;
    private UiRect _payoutsRoot = null!;

    public static LeaderboardPayoutModal? Open() => UIModalService.Open<LeaderboardPayoutModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Body.Spacing = new Vector2(0, 12);
        (_titleText, _tierText, _yourText) = (frame.Title, frame.AddText(28, isSecond: true), frame.AddText(32));
        _minContributionText = frame.AddText(26, isSecond: true);
        _payoutsRoot = Kit.Scroll(frame.AddRoom("Payouts", 760), 8).Content!;
        frame.Buttons.Object.ActiveSelf = false;
    }

    public void Setup(Segment? boardPayout, LocalizedKey? title, BoardType payoutType, long playerRank, long playerScore)
    {
        if (boardPayout is null) return;
        _titleText.SetLocalizationReference(title ?? LocalizationEntries.EVENTS_BOARD_REWARDS);
        bool isClan = payoutType == BoardType.Clan;
        var (score, rank) = isClan
            ? (LocalizationEntries.UI_CLAN_SCORE, LocalizationEntries.UI_CLAN_RANK) : (LocalizationEntries.UI_YOUR_SCORE, LocalizationEntries.UI_YOUR_RANK);
        string place = playerRank != -1 ? $"{playerRank + 1}" : playerScore > 0 ? "1000+" : "-";
        _yourText.SetNonLocalizedText($"{score.GetLocalizedString()}: {(playerScore == -1 ? "-" : $"{playerScore}")}   {rank.GetLocalizedString()}: {place}");
        _tierText.SetLocalizationReference(LeaderboardView.TitleOf(boardPayout));
        _minContributionText.Object.ActiveSelf = boardPayout.MinContribution != 0;
        _minContributionText.SetLocalizationReference(LocalizationEntries.EVENTS_MINIMUM_CONTRIBUTION, boardPayout.MinContribution);
        foreach (var reward in boardPayout.Rewards) LeaderboardPayout.Create(_payoutsRoot).Setup(reward, playerRank);
    }
}
