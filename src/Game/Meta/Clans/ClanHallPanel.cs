using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// The hall of the own clan: who it is, and behind three tabs what its members do together.
public sealed class ClanHallPanel : MainMenuPanelBase
{
    public enum ClanHallTab { Chat, Quests, Shop }

    private const float HeadTop = TopBarHeight + 4, TabsTop = 292, TabsHeight = 108, Edge = 6;

    private ScalingButton _clanBannerButton = null!;
    private ClanHallPanelTabController _tabController = null!;
    private ClanChatPanel _chatPanel = null!;
    private ClanQuestsPanel _questsPanel = null!;
    private ClanShopPanel _shopPanel = null!;
    private LocalizedTextLabel _clanNameText = null!, _clanTrophyCount = null!, _memberCount = null!;
    private Image _clanBannerIcon = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        BuildHead();
        var sheet = Kit.Frame(Rect, "panel").Rect.Fill(12, NavigationHeight - 30, 12, TabsTop + TabsHeight - 20);
        var strip = Rect.AddRect("Tabs").Top(TabsHeight, TabsTop, 38);
        _tabController = TabStrips.Build<ClanHallPanelTabController, ClanHallTab>(strip, 0.84f, LocalizationEntries.MENU_CLAN_CHAT,
            LocalizationEntries.UI_QUESTS, LocalizationEntries.UI_SHOP);
        var pages = sheet.AddRect("Pages").Fill(20, 44, 20, 26);
        AddPanelBaseAsTab(_chatPanel = pages.AddRect("Chat").Fill().Object.Add<ClanChatPanel>());
        AddPanelBaseAsTab(_questsPanel = pages.AddRect("Quests").Fill().Object.Add<ClanQuestsPanel>());
        AddPanelBaseAsTab(_shopPanel = pages.AddRect("Shop").Fill().Object.Add<ClanShopPanel>());
        _tabController.OnInit(SetTab, ClanHallTab.Chat);
        TutorialUiElement.Mark(_tabController.GetTabButton(ClanHallTab.Quests)!.Object, UIElementId.ElementMainmenuClanpanelChest);
        _clanBannerButton.OnClick.AddListener(ShowClanInfo);
    }

    private void BuildHead()
    {
        var head = Rect.AddRect("Clan").Top(150, HeadTop, 24);
        var banner = head.AddRect("Banner").Place(new Vector2(0, 1), Vector2.Zero, new Vector2(132, 150));
        banner.Object.Add<HitArea>();
        _clanBannerIcon = banner.AddRect("Picture").Fill().Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        _clanBannerButton = banner.Object.Add<ScalingButton>(button => button.DownScale = 0.94f);
        _clanNameText = ClanScreens.Written(head, 44, isOnColour: true);
        _clanNameText.Rect.Place(new Vector2(0, 1), new Vector2(146, -18), new Vector2(460, 56));
        _clanTrophyCount = ClanScreens.Count(head, "trophy", new Vector2(146, -80), 180, 32, isOnColour: true);
        _memberCount = ClanScreens.Count(head, "page-heroes", new Vector2(340, -80), 200, 32, isOnColour: true);
        var info = GameKit.Round<ScalingButton>(head, "info", ShowClanInfo);
        info.Rect.Place(new Vector2(1, 1), new Vector2(0, -24), info.Rect.Size);
        TolvenarkBadge.Create(info.Transform).AddInfoGetter(ClanRequestsModal.CountWaiting);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        _tabController.SwitchTab(ClanHallTab.Chat);
        OnClanInfoChanged(Rozaru.Player.Get()?.PlayerClanInfo);
    }

    public override void OnLeave()
    {
        base.OnLeave();
        CleanUp();
    }

    public void OnClanInfoChanged(PlayerClanInfo? info)
    {
        if (info?.ClanInfo is not { ClanDbKey.Length: > 0 } clan) return;
        _clanTrophyCount.SetNumber(clan.TrophyCount);
        _memberCount.SetNonLocalizedText($"{clan.MemberCount}/{ClanScreens.Rules.MemberCapacity}");
        _clanNameText.SetNonLocalizedText(clan.Name);
        ClanScreens.ShowBanner(_clanBannerIcon, clan.BannerIcon);
        _chatPanel.OnClanInfoChanged(info);
        _questsPanel.OnPlayerClanChanged(info);
    }

    public void SetTab(ClanHallTab newTab)
    {
        SetCurrentPanelBaseTab((int)_tabController.CurrentTab);
        TabStrips.Join(_tabController, _tabController.CurrentTab, Edge);
    }

    public void Setup(PlayerClanInfo playerClanInfo) => _chatPanel.Setup(playerClanInfo);
    public void CleanUp() => _chatPanel.CleanUp();

    public void ShowClanInfo()
    {
        if (Rozaru.Player.Get()?.ClanInfo is { } clan) InspectClanModal.Open().Setup(clan.ClanDbKey);
    }

    public override int GetBadgeInfoCount() => base.GetBadgeInfoCount() + ClanRequestsModal.CountWaiting();
}

public sealed class ClanHallPanelTabController : PanelTabController<ClanHallPanel.ClanHallTab>
{
    protected override void OnFirstFrame()
    {
        GetTabButton(ClanHallPanel.ClanHallTab.Quests)?.Badge?.AddInfoGetter(ClanTotalizerChest.CountWaiting);
        GetTabButton(ClanHallPanel.ClanHallTab.Shop)?.Badge?.AddNewGetter(ClanShopPanel.CountGifts);
    }
}
