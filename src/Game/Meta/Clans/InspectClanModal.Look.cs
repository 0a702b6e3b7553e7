using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class InspectClanModal
{
    private const float Height = 1190;

    private LocalizedTextLabel ClanNameText = null!, ClanDescriptionText = null!, StatsText = null!, ClanTrophyCountText = null!;
    private Image BannerImage = null!;
    private UiRect MemberBarsRoot = null!;
    private ScalingButton JoinButton = null!, CancelJoinRequestButton = null!, EditButton = null!, LeaveButton = null!, RequestsButton = null!,
        ClanMessageButton = null!;

    protected override void Build()
    {
        var frame = ClanScreens.Frame(this, Height, out ClanNameText);
        (ClanNameText.IsRich, ClanNameText.SmallestSize) = (false, 26);
        BannerImage = frame.AddRect("Banner").Place(new Vector2(0, 1), new Vector2(46, -92), new Vector2(116, 130))
            .Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        BannerImage.Object.ActiveSelf = false;
        ClanDescriptionText = GameKit.Print(frame, 28);
        ClanDescriptionText.Rect.Place(new Vector2(0, 1), new Vector2(180, -76), new Vector2(376, 84));
        (ClanDescriptionText.Align, ClanDescriptionText.IsRich, ClanDescriptionText.SmallestSize) = (TextAlign.Left, false, 18);
        StatsText = GameKit.Print(frame, 24, isSecond: true);
        StatsText.Rect.Place(new Vector2(0, 1), new Vector2(180, -160), new Vector2(476, 56));
        (StatsText.Align, StatsText.SmallestSize, StatsText.LineHeight) = (TextAlign.Left, 22, 0.95f);
        StatsText.Object.ActiveSelf = false;
        ClanTrophyCountText = ClanScreens.Count(frame, "trophy", new Vector2(180, -226), 240);
        ClanMessageButton = GameKit.Round<ScalingButton>(frame, "bell", OnClanMessagePressed);
        ClanMessageButton.Rect.Place(Vector2.One, new Vector2(-46, -84), ClanMessageButton.Rect.Size);

        MemberBarsRoot = Kit.Scroll(frame.AddRect("Members").Fill(42, 198, 42, 278), 8).Content!;
        var foot = ClanScreens.Foot(frame);
        RequestsButton = ClanScreens.FootButton(foot, "neutral", LocalizationEntries.UI_REQUESTS, OnRequestsButtonPressed);
        TolvenarkBadge.Create(RequestsButton.Transform).AddInfoGetter(ClanRequestsModal.CountWaiting);
        EditButton = ClanScreens.FootButton(foot, "neutral", LocalizationEntries.UI_EDIT, OnEditButtonPressed);
        LeaveButton = ClanScreens.FootButton(foot, "stop", LocalizationEntries.UI_LEAVE, OnLeaveButtonPressed);
        JoinButton = ClanScreens.FootButton(foot, "go", LocalizationEntries.UI_JOIN, OnJoinButtonPressed, 44);
        UnlockFeatureSignpost.AddTo(JoinButton, Proto.GameData.Features.FeatureId.Clan);
        CancelJoinRequestButton = ClanScreens.FootButton(foot, "stop", LocalizationEntries.UI_CLAN_CANCEL_JOIN, OnJoinButtonPressed);
        foreach (var button in new[] { RequestsButton, EditButton, LeaveButton, JoinButton, CancelJoinRequestButton, ClanMessageButton })
            button.Object.ActiveSelf = false;
    }
}
