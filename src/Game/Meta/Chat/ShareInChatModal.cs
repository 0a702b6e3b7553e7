using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using Slot = Proto.SavedLoadout.Types.SavedLoadoutSlot;

namespace Game.Meta;

/// Shows the clan a team, or a battle.
[Dialog("Clan/ShareInChatModal")]
public sealed class ShareInChatModal : Modal
{
    private ScalingButton _loadoutsTabButton = null!, _playbacksTabButton = null!;
    private UiRect _loadoutsParent = null!, _playbacksParent = null!, _loadoutScroll = null!, _playbacksScroll = null!;
    private SceneObject _noLoadoutsFoundText = null!, _noMatchesFoundText = null!;
    private Action? _onShareSuccessAction;

    public static ShareInChatModal Open() => UIModalService.Open<ShareInChatModal>();
    public void SetOnShareSuccessAction(Action action) => _onShareSuccessAction = action;

    protected override void Build()
    {
        var frame = ClanScreens.Frame(this, 960, out _, LocalizationEntries.UI_SHARE);
        var tabs = ClanScreens.Spread(frame.AddRect("Tabs").Top(120, 90, 44));
        _loadoutsTabButton = ClanScreens.FootButton(tabs, "neutral", LocalizationEntries.UI_TAB_LOADOUTS, SetLoadoutsTab);
        _playbacksTabButton = ClanScreens.FootButton(tabs, "neutral", LocalizationEntries.MENU_BATTLES, SetPlaybacksTab);
        (_loadoutScroll, _loadoutsParent, _noLoadoutsFoundText) = Page("Teams", LocalizationEntries.MENU_NO_TEAMS_TO_SHARE);
        (_playbacksScroll, _playbacksParent, _noMatchesFoundText) = Page("Battles", LocalizationEntries.MENU_NO_BATTLES_YET);

        (UiRect, UiRect, SceneObject) Page(string name, LocalizedKey none)
        {
            var page = frame.AddRect(name).Fill(42, 70, 42, 226);
            var rows = Kit.Scroll(page, 10).Content!;
            return (page, rows, NothingHere.Create(page, none).Object);
        }
    }

    public void Setup()
    {
        SetupPlaybacks();
        SetupLoadouts();
        SetLoadoutsTab();
    }

    public void SetLoadoutsTab() => SetTab(true);
    public void SetPlaybacksTab() => SetTab(false);

    private void SetTab(bool isTeams)
    {
        (_loadoutScroll.Object.ActiveSelf, _playbacksScroll.Object.ActiveSelf) = (isTeams, !isTeams);
        ClanScreens.Choose(_loadoutsTabButton, isTeams);
        ClanScreens.Choose(_playbacksTabButton, !isTeams);
    }

    private void SetupPlaybacks()
    {
        string own = ClanScreens.OwnKey;
        Ask.Backend(ClanScreens.Player.APIClient.Queue(Operations.PlayerArenaHistory, new() { PlayerId = own, ServerTagMustMatch = true }), reply =>
        {
            if (!this.Exists()) return;
            var bars = ArenaHistoryMatchBar.CreateAll(_playbacksParent, reply.Matches, own);
            _noMatchesFoundText.ActiveSelf = bars.Count == 0;
            foreach (var (bar, match, _) in bars)
            {
                bar.ViewPlaybackButton.Object.ActiveSelf = false;
                bar.SetOnShareClicked(() => OnPlaybackShareClick(match));
            }
        });
    }

    private void SetupLoadouts()
    {
        _noLoadoutsFoundText.ActiveSelf = true;
        var teams = ClanScreens.Player.SavedLoadouts;
        for (int i = 0; i < teams.Count; i++)
        {
            if (teams[i] is not { Heroes.Count: > 0, Spells.Count: > 0 } team) continue;
            _noLoadoutsFoundText.ActiveSelf = false;
            var slot = (Slot)i;
            var tile = Kit.Frame(_loadoutsParent, "row");
            tile.SetSize(-1, 200);
            var name = ClanScreens.Written(tile.Transform, 30);
            name.Rect.Place(new Vector2(0, 1), new Vector2(24, -12), new Vector2(420, 40));
            if (team.GivenName.Length > 0) name.SetNonLocalizedText(team.GivenName);
            else name.SetLocalizationReference(LocalizationEntries.UI_TEAM_NR, i);
            var heroes = tile.Transform.AddRect("Heroes").Place(Vector2.Zero, new Vector2(20, 14), new Vector2(580, 136));
            ClanScreens.ShowHeroes(heroes, team.Heroes.Select(hero => hero.HeroId));
            if (team.Heroes.Count > 4) heroes.LocalScale = Vector3.One * 0.84f;
            var share = GameKit.Round<ScalingButton>(tile.Transform, "share", () => OnLoadoutShareClick(slot));
            share.Rect.Center(new Vector2(1, 0.5f), new Vector2(-64, 2), share.Rect.Size);
            tile.Object.Add<ScalingButton>(button => button.DownScale = 0.97f).OnClick.AddListener(() => OnLoadoutShareClick(slot));
        }
    }

    public void OnPlaybackShareClick(string matchId) =>
        Ask.Backend(ClanScreens.Player.APIClient.Queue(Operations.SharePlayback, new() { MatchId = matchId }), reply => Finish(reply.Error), (error, _) =>
        {
            if (error == Error.TimerNotReady) SayWait();
            else if (!ArenaHistoryModal.SayWhyNot(error)) return false;
            Close();
            return true;
        }, Close);

    public void OnLoadoutShareClick(Slot slotIndex)
    {
        if (!ClanScreens.Player.IsClanMember) return;
        Ask.Backend(ClanScreens.Player.APIClient.Queue(Operations.ShareLoadout, new() { SlotToShare = slotIndex }), reply => Finish(reply.Error), (error, _) =>
        {
            if (error != Error.TimerNotReady) return false;
            SayWait();
            Close();
            return true;
        }, Close);
    }

    private void Finish(ResponseError? answer)
    {
        if (answer is not null)
        {
            _onShareSuccessAction?.Invoke();
            ConfirmShared();
        }
        Close();
    }

    /// The line itself is there a moment later.
    internal static void ConfirmShared()
    {
        TolvenarkFloatingTextManager.ShowToastText("share_chat", LocalizationEntries.MSG_SHARED);
        if (ClanScreens.Player.ClanInfo is { } clan) Rozaru.Chat.Get()?.AskForClanMessages(clan.ClanDbKey);
    }

    private static void SayWait() => TolvenarkFloatingTextManager.ShowToastText("share_chat", LocalizationEntries.MSG_SHARE_WAIT_NOTIME);
    public override void OnBackPressed() => OnClosePressed();
}
