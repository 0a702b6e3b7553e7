using Engine.Ui;
using Game.Floor;
using Proto;
using Proto.GameData.Features;
using Proto.Player;

namespace Game.Meta;

/// The clan's page: its hall for members, clans to join for everybody else.
public sealed partial class ClanPanel : MainMenuPanelBase
{
    public enum ShownPanel { ClanHall, ClanBrowser }

    private ClanHallPanel _clanHallPanel = null!;
    private ClanBrowserPanel _clanBrowserAnimRoot = null!;
    private ShownPanel _currentPanel;

    public override MenuPanel TutorialPanelId => MenuPanel.Clan;

    private static bool IsUnlocked => Rozaru.Features.Get()?.IsFeatureUnlockedAndEnabled(FeatureId.Clan) == true;
    private static ulong NewMark => Rozaru.Features.Get()!.GetFeatureBitMask(FeatureId.Clan);
    private static bool IsNew => (Rozaru.Player.Get()?.Inventory?.NewItems?.Features & NewMark) is > 0;

    protected override void OnCreated()
    {
        base.OnCreated();
        _clanBrowserAnimRoot = Transform.AddRect("Clans").Fill().Object.Add<ClanBrowserPanel>();
        _clanHallPanel = Transform.AddRect("Hall").Fill().Object.Add<ClanHallPanel>();
        AddPanelBaseAsTab(_clanBrowserAnimRoot);
        AddPanelBaseAsTab(_clanHallPanel);
    }

    public override void OnInit(int rootIndex, MainMenuScene menuScene, MainMenuSubPanelBookmark? bookmark)
    {
        base.OnInit(rootIndex, menuScene, bookmark);
        if (Rozaru.Player.Get() is not { } player) return;
        player.InventoryChangedEvent += StayOrChange;      // also before clans open: their level comes while the page is there
        player.PlayerClanInfoChangedEvent += PlayerOnPlayerClanInfoChangedEvent;
    }

    protected override void OnDestroyed()
    {
        if (Rozaru.Player.Get() is { } player)
        {
            player.InventoryChangedEvent -= StayOrChange;
            player.PlayerClanInfoChangedEvent -= PlayerOnPlayerClanInfoChangedEvent;
        }
        base.OnDestroyed();
    }

    public override void OnEnter()
    {
        base.OnEnter();
        if (IsUnlocked && IsNew) Rozaru.Player.Get()!.MetaGame?.ConsumeNewItems(new NewItems { Features = NewMark });
        ShowRightPanel();
    }

    private static ShownPanel RightPanel => Rozaru.Player.Get()?.IsClanMember == true ? ShownPanel.ClanHall : ShownPanel.ClanBrowser;

    public void ShowRightPanel() => SetPanel(RightPanel);

    /// Whoever buys or collects something here stays at the tab.
    private void StayOrChange()
    {
        if (IsVisible && _currentPanel != RightPanel) ShowRightPanel();
    }

    public void SetPanel(ShownPanel panel)
    {
        _currentPanel = panel;
        if (panel == ShownPanel.ClanBrowser)
        {
            SetCurrentPanelBaseTab(0);
            ClanBrowserPanel.SetClanListUpdatePending();
        }
        else
        {
            SetCurrentPanelBaseTab(1);
            _clanHallPanel.Setup(Rozaru.Player.Get()!.PlayerClanInfo!);
        }
    }

    public void PlayerOnPlayerClanInfoChangedEvent(PlayerClanInfo? old, PlayerClanInfo? now)
    {
        _clanHallPanel.OnClanInfoChanged(now);
        // News of the same clan leave the player where he is.
        if (old?.ClanInfo?.ClanDbKey != now?.ClanInfo?.ClanDbKey) ShowRightPanel();
    }

    public override int GetBadgeNewCount()
    {
        if (Rozaru.Player.Get() is not { } player || !IsUnlocked) return 0;
        if (IsNew) return 1;
        return Rozaru.Chat.Get() is { } chat && player.ClanInfo is { } clan ? chat.GetClanChatUnreadCount(clan.ClanDbKey) : 0;
    }
}
