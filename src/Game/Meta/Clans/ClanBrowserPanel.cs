using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Google.Protobuf.Collections;
using Proto;
using Proto.Api.Game;

namespace Game.Meta;

/// Clans to join: those that fit the player, or those he has searched for.
public sealed partial class ClanBrowserPanel : MainMenuPanelBase
{
    private const float _clanListRefreshDelay = 60;      // seconds

    private static bool _updateClanList;

    private readonly List<MenuClanBar> _menuClanBars = [];
    private UiRect _rows = null!;
    private float _forceRefreshTimer;

    /// The list is loaded again as soon as it is seen.
    public static void SetClanListUpdatePending() => _updateClanList = true;

    protected override void OnCreated()
    {
        base.OnCreated();
        GameKit.Ribbon(Rect, 56, 100, LocalizationEntries.UI_CLANS_TITLE)
            .Cloth.Place(new Vector2(0.5f, 1), new Vector2(0, 4 - TopBarHeight), new Vector2(550, 116));
        var frame = Kit.Frame(Rect, "panel").Rect.Fill(12, NavigationHeight + 146, 12, TopBarHeight + 120);
        var find = GameKit.Button(frame, "neutral", LocalizationEntries.UI_FIND_CLAN, OnFindClanClicked);
        find.Rect.Place(new Vector2(0, 1), new Vector2(30, -30), new Vector2(556, 120));
        var again = GameKit.Round<ScalingButton>(frame, "auto", OnRefreshClanListClicked);
        again.OnClick.AddListener(() => again.Face!.Content!.TurnBy(new Vector3(0, 0, -360), 0.6f)
            .SetTime(TweenTime.Unscaled));      // also when the same clans come again
        again.Rect.Place(Vector2.One, new Vector2(-32, -40), again.Rect.Size);
        _rows = Kit.Scroll(frame.AddRect("Window").Fill(26, 40, 26, 160), 8).Content!;
        var create = GameKit.Button(Rect, "go", LocalizationEntries.UI_CREATE_CLAN, OnCreateClanClicked, 50);
        create.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, NavigationHeight + 14), new Vector2(500, 126));
        UnlockFeatureSignpost.AddTo(create, Proto.GameData.Features.FeatureId.Clan);
    }

    private MenuClanBar AddBar()
    {
        var bar = MenuClanBar.Create(_rows);
        _menuClanBars.Add(bar);
        return bar;
    }

    public void PopulateClanList(RepeatedField<ClanShortInfo> clans)
    {
        while (_menuClanBars.Count < clans.Count) AddBar();
        for (int i = 0; i < _menuClanBars.Count; i++)
        {
            _menuClanBars[i].Object.ActiveSelf = i < clans.Count;
            if (i >= clans.Count) continue;
            var clan = clans[i];
            _menuClanBars[i].Setup(clan.Name, clan.MemberCount, clan.TrophyCount, clan.BannerIcon, clan.ClanDbKey, clan.ClanType == ClanType.Closed);
        }
    }

    public void RefreshClanList()
    {
        _updateClanList = false;
        Ask.Backend(ClanScreens.Player.APIClient.Queue(Operations.ClanInfoList, new()), reply =>
        {
            if (this.Exists()) PopulateClanList(reply.Clans);
        });
    }

    protected override void Update()
    {
        if (_forceRefreshTimer > 0) _forceRefreshTimer -= Clock.Delta;
        if (_updateClanList && IsVisible) RefreshClanList();
    }

    public void OnRefreshClanListClicked()
    {
        if (_forceRefreshTimer >= 1)
        {
            ClanScreens.Say("ui:clan_refresh_title", "ui:clan_refresh_message", (int)_forceRefreshTimer);
            return;
        }
        _forceRefreshTimer = _clanListRefreshDelay;
        _updateClanList = true;
    }

    public void OnFindClanClicked() => ClanSearchModal.Open().SetOnSearchSuccess(PopulateClanList);
    public void OnCreateClanClicked()
    {
        if (ClanScreens.MayJoin()) CreateClanModal.Open().Setup(false, null, "");
    }
}
