using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;

namespace Game.Meta;

/// What each member brought to a clan's score.
[Dialog("Leaderboard/LeaderboardClanContributionModal")]
public sealed class LeaderboardClanContributionModal : Modal
{
    private const float RowHeight = 100;

    private static readonly LeaderboardMember.MemberLayoutOptions _memberLayoutOptions = new(ShowIcon: false, ShowClanForPlayer: false);

    private UiRect _membersRoot = null!;
    private Label ClanNameText = null!, _totalScoreText = null!;
    private LocalizedTextLabel StatsText = null!;
    private Image BannerImage = null!;
    private ClanShortInfo? _clanInfo;

    public static LeaderboardClanContributionModal? Open() => UIModalService.Open<LeaderboardClanContributionModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetLocalizationReference(LocalizationEntries.UI_CLAN_SCORE);
        var head = frame.AddRoom("Clan", 150);
        BannerImage = head.AddRect("Banner").Center(new Vector2(0, 0.5f), new Vector2(70, 0), new Vector2(116, 130))
            .Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        BannerImage.Object.ActiveSelf = false;
        ClanNameText = Kit.Print(head, "", 40);
        ClanNameText.Rect.Fill(146, 96, 0, 4);
        StatsText = GameKit.Print(head, 26, isSecond: true);
        StatsText.Rect.Fill(146, 54, 0, 56);
        var points = GameKit.Print(head, 28, LocalizationEntries.UI_CLAN_SCORE);
        points.Rect.Fill(146, 4, 160, 100);
        _totalScoreText = Kit.Print(head, "", 36);
        _totalScoreText.Rect.Fill(146, 4, 12, 96);
        foreach (var text in new[] { ClanNameText, StatsText, points }) (text.Align, text.Wraps, text.SmallestSize) = (TextAlign.Left, false, 18);
        (_totalScoreText.Align, ClanNameText.IsRich) = (TextAlign.Right, false);
        _membersRoot = Kit.Scroll(frame.AddRoom("Members", 700), 8).Content!;
        frame.Buttons.Object.ActiveSelf = false;
    }

    /// Both answers come when they come.
    public void Setup(string boardId, string clanDbKey)
    {
        _totalScoreText.Text = "0";
        var client = Rozaru.Player.Get()!.APIClient;
        Ask.Backend(client.Queue(Operations.ClanInfo, new() { ClanKey = clanDbKey }), ShowClan, (error, _) =>
        {
            if (error != Error.ClanNotFound) return false;
            ClanScreens.Say("msg:clan_not_found", "msg:clan_no_exists");
            ClanBrowserPanel.SetClanListUpdatePending();
            if (this.Exists()) Close();
            return true;
        });
        Ask.Backend(client.Queue(Operations.GetLeaderBoardContribution, new() { BoardId = boardId, ClanId = clanDbKey }), ShowMembers);
    }

    private void ShowClan(ClanInfoResponse reply)
    {
        if (!this.Exists() || IsClosing || reply.Clan is not { } clan) return;
        _clanInfo = clan;
        ClanNameText.Text = clan.Name;
        BannerImage.Object.ActiveSelf = true;
        ClanScreens.ShowBanner(BannerImage, clan.BannerIcon);
        StatsText.SetLocalizationReference(LocalizationEntries.MENU_CLAN_STATS, clan.MemberCount, ClanScreens.Rules.MemberCapacity,
            LocalizationGlobals.GetLocalizedClanType(clan.ClanType), MathTools.ParseUnixTime(reply.CreatedTimeUnix).ToString("d", Engine.Texts.Culture));
    }

    private void ShowMembers(GetLeaderBoardClanContributionResponse reply)
    {
        if (!this.Exists() || IsClosing) return;
        _totalScoreText.SetNumber(reply.TotalScore);
        int rank = 0;
        foreach (var entry in reply.Entries.OrderByDescending(entry => entry.Score))
        {
            var member = LeaderboardMember.Create(_membersRoot);
            member.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, RowHeight));
            member.Setup(++rank, entry, LeaderboardMember.EMemberType.Player, _memberLayoutOptions);
        }
    }
}
