using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;

namespace Game.Meta;

/// Who has won how much for the clan's chest, this week and last.
[Dialog("Clan/InspectClanTotalizerChestModal")]
public sealed class InspectClanTotalizerChestModal : Modal
{
    public enum ClanTab { Progress, LastWeek, Info }

    private LocalizedTextLabel _clanNameText = null!, _previousWeekTotalText = null!;
    private Image _bannerImage = null!;
    private ClanTotalizerChest _clanTotalizerChest = null!;
    private UiRect _currentWeekListRoot = null!, _previousWeekListRoot = null!, _infoRoot = null!, _currentMemberBarRoot = null!,
        _previousMemberBarRoot = null!;
    private ScrollView _currentScrollRect = null!;
    private readonly List<ScalingButton> _tabs = [];
    private readonly List<MenuClanMemberBar> _currentWeekClanMemberBars = [], _previousWeekClanMemberBars = [];
    private ClanChestInfo? _clanChestInfo;
    private ClanTab _currentTab;
    private string _displayedClanDbKey = "";

    public static InspectClanTotalizerChestModal Open() => UIModalService.Open<InspectClanTotalizerChestModal>();

    protected override void Build()
    {
        var frame = ClanScreens.Frame(this, 1190, out _clanNameText);
        (_clanNameText.IsRich, _clanNameText.SmallestSize) = (false, 26);
        _bannerImage = frame.AddRect("Banner").Place(new Vector2(0, 1), new Vector2(40, -58), new Vector2(80, 92))
            .Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        _bannerImage.Object.ActiveSelf = false;
        var tabs = ClanScreens.Spread(frame.AddRect("Tabs").Place(new Vector2(0, 1), new Vector2(130, -64), new Vector2(540, 120)));
        foreach (string caption in new[] { "ui:this_week", "ui:last_week", "ui:rules" })
        {
            var tab = (ClanTab)_tabs.Count;
            _tabs.Add(ClanScreens.FootButton(tabs, "neutral", LocalizationGlobals.General(caption), () => SetTab(tab), 28));
        }
        var chest = frame.AddRect("Chest").Top(440, 190, 42);
        _clanTotalizerChest = ClanTotalizerChest.Create(chest, isSmall: true);
        _currentWeekListRoot = frame.AddRect("This week").Fill(42, 70, 42, 640);
        _currentScrollRect = Kit.Scroll(_currentWeekListRoot, 8);
        _currentMemberBarRoot = _currentScrollRect.Content!;
        _previousWeekListRoot = frame.AddRect("Last week").Fill(42, 70, 42, 196);
        _previousWeekTotalText = GameKit.Print(_previousWeekListRoot, 32);
        _previousWeekTotalText.Rect.Top(54);
        _previousMemberBarRoot = Kit.Scroll(_previousWeekListRoot.AddRect("List").Fill(0, 0, 0, 62), 8).Content!;
        _infoRoot = frame.AddRect("Rules").Fill(42, 70, 42, 640);
        GameKit.Print(_infoRoot, 32, LocalizationEntries.UI_CLAN_TOTALIZER_RULES).Rect.Top(130);
        BuildLadder(_infoRoot.AddRect("Ladder").Top(190, 170));
    }

    /// Every step with its chest, and how many wins lead there.
    private static void BuildLadder(UiRect row)
    {
        var steps = ClanScreens.Rules.TotalizerChests;
        for (int i = 0, wins = 0; i < steps.Count; i++)
        {
            wins += steps[i].WinRequirement;
            var step = row.AddRect("Step");
            (step.AnchorMin, step.AnchorMax) = (new Vector2(i / (float)steps.Count, 0), new Vector2((i + 1f) / steps.Count, 1));
            (step.OffsetMin, step.OffsetMax) = (new Vector2(6, 0), new Vector2(-6, 0));
            var chest = step.AddRect("Chest").Top(110).Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
            Shell.Instance?.LoadSpriteFromAddress(chest, Globals.GetChestSpriteAddressById(steps[i].ChestId));
            var count = GameKit.Print(step, 32);
            count.Rect.Top(48, 118);
            count.SetNumber(wins);
        }
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        SetTab(ClanTab.Progress);
        if (Rozaru.Player.Get() is { } player) player.PlayerClanInfoChangedEvent += OnPlayerClanInfoRefreshed;
    }

    protected override void OnDestroyed()
    {
        if (Rozaru.Player.Get() is { } player) player.PlayerClanInfoChangedEvent -= OnPlayerClanInfoRefreshed;
        base.OnDestroyed();
    }

    public void SetTab(ClanTab clanTab)
    {
        _currentTab = clanTab;
        for (int i = 0; i < _tabs.Count; i++) ClanScreens.Choose(_tabs[i], i == (int)clanTab);
        _currentWeekListRoot.Object.ActiveSelf = clanTab == ClanTab.Progress;
        _previousWeekListRoot.Object.ActiveSelf = clanTab == ClanTab.LastWeek;
        _infoRoot.Object.ActiveSelf = clanTab == ClanTab.Info;
        _clanTotalizerChest.Object.ActiveSelf = clanTab != ClanTab.LastWeek;
    }

    public void Setup(string clanDbKey)
    {
        _displayedClanDbKey = clanDbKey;
        Ask.Backend(ClanScreens.Player.APIClient.Queue(Operations.ClanChestInfo, new() { ClanKey = clanDbKey }), Show, (error, _) =>
        {
            if (error != Error.ClanNotFound) return false;
            ClanScreens.SayClanIsGone();
            Close();
            return true;
        });
    }

    private void Show(ClanChestInfoResponse reply)
    {
        if (!this.Exists() || IsClosing || reply.PlayerClanInfo is not { ClanInfo: { } clan } own) return;
        if (own.ChestInfo?.TallyingInProgress == true)
        {
            Close();
            ClanScreens.Say("ui:clan_tallying_title", "ui:clan_tallying_message");
            return;
        }
        foreach (var bar in _currentWeekClanMemberBars.Concat(_previousWeekClanMemberBars)) bar.Object.ActiveSelf = false;
        for (int i = 0; i < reply.PlayerNames.Count; i++)
        {
            var bar = Take(_currentWeekClanMemberBars, i, _currentMemberBarRoot);
            bar.Setup(reply.PlayerNames[i], clan, reply.PlayerWins[i], reply.PlayerDbKeys[i], reply.PlayerRoles[i], reply.RoleOfPlayer, true);
            bar.SetLastLogin(reply.PlayerLastLoginTimeUnix[i]);
            bar.SetPlayerIconAndFrame((PlayerIconEnum)reply.PlayerIconsV2[i], (PlayerIconFrameEnum)reply.PlayerIconFramesV2[i]);
        }
        InspectClanModal.Number(_currentWeekClanMemberBars.Take(reply.PlayerNames.Count).OrderByDescending(bar => bar.WinCount)
            .ThenByDescending(bar => bar.ClanMemberRole));
        for (int i = 0; i < reply.PreviousNames.Count; i++)
            Take(_previousWeekClanMemberBars, i, _previousMemberBarRoot).SetupSimple(reply.PreviousNames[i], reply.PreviousWins[i]);
        InspectClanModal.Number(_previousWeekClanMemberBars.Take(reply.PreviousNames.Count).OrderByDescending(bar => bar.WinCount));
        _previousWeekTotalText.SetLocalizationReference(LocalizationEntries.MENU_CLAN_TOTAL_WINS, reply.PreviousWins.Sum());
        _clanTotalizerChest.Setup(_clanChestInfo = own.ChestInfo);
        _clanNameText.SetNonLocalizedText(clan.Name);
        ClanScreens.ShowBanner(_bannerImage, clan.BannerIcon);
    }

    private static MenuClanMemberBar Take(List<MenuClanMemberBar> bars, int index, UiRect parent)
    {
        if (index == bars.Count) bars.Add(MenuClanMemberBar.Create(parent));
        bars[index].Object.ActiveSelf = true;
        return bars[index];
    }

    /// Each answer brings the clan along: asking again is for news only.
    private void OnPlayerClanInfoRefreshed(PlayerClanInfo? oldPlayerClanInfo, PlayerClanInfo? newPlayerClanInfo)
    {
        if (Equals(oldPlayerClanInfo, newPlayerClanInfo)) return;
        if (ClanScreens.Player.ClanInfo?.ClanDbKey is not { } key || key != _displayedClanDbKey) return;
        var place = _currentScrollRect.Position;
        Setup(key);
        _currentScrollRect.Position = new Vector2(place.X, Math.Clamp(place.Y, 0, 1));
    }

    public override void OnBackPressed() => OnClosePressed();
}
