using Engine.Ui;
using Proto.Api.Game;

namespace Game.Meta;

/// What each member brought to a clan's score.
public sealed class LeaderboardClanContributionModal : Modal
{
    private UiRect _members = null!;
    private LocalizedTextLabel _total = null!;

    public static LeaderboardClanContributionModal? Open() => UIModalService.Open<LeaderboardClanContributionModal>("Leaderboard/LeaderboardClanContributionModal");

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetLocalizationReference(LocalizationEntries.UI_CLAN_SCORE);
        _total = frame.AddText(40);
        _members = Kit.Scroll(frame.AddRoom("Members", 700), 8).Content!;
        frame.Buttons.Object.ActiveSelf = false;
    }

    public void Setup(string boardId, string clanKey) =>
        EventCalls.Send(Rozaru.Player.Get()!.APIClient.GetLeaderBoardContribution(new GetLeaderBoardClanContributionRequest { BoardId = boardId, ClanId = clanKey }), reply => reply.Error, reply =>
        {
            if (!this.Exists()) return;
            _total.SetNonLocalizedText($"{reply.TotalScore}");
            for (int i = 0; i < reply.Entries.Count; i++)
            {
                var member = LeaderboardMember.Create(_members);
                member.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, 100));
                member.Setup(i + 1, reply.Entries[i], LeaderboardMember.EMemberType.Player, new(ShowClanForPlayer: false));
            }
        });
}
