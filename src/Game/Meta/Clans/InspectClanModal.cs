using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;

namespace Game.Meta;

/// A clan from inside: what it is about, who is in it, and the way in and out.
[Dialog("Clan/InspectClanModal")]
public sealed partial class InspectClanModal : Modal
{
    private readonly List<MenuClanMemberBar> _clanMemberBars = [];
    private int _playerCount;
    private string _displayedClanDbKey = "";
    private ClanMemberRole _roleOfLocalPlayer;
    private bool _localPlayerHasInvite, _joinRequestIsPending;
    private ClanShortInfo? _clanInfo;
    private Action<string, StatusChangeType>? _callback = null;

    private static Player Player => ClanScreens.Player;
    private static int Capacity => ClanScreens.Rules.MemberCapacity;

    public static InspectClanModal Open() => UIModalService.Open<InspectClanModal>();

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Rozaru.Player.Get() is { } player) player.PlayerClanInfoChangedEvent += OnPlayerClanInfoRefreshed;
    }

    protected override void OnDestroyed()
    {
        if (Rozaru.Player.Get() is { } player) player.PlayerClanInfoChangedEvent -= OnPlayerClanInfoRefreshed;
        base.OnDestroyed();
    }

    public void Setup(string clanDbKey)
    {
        _displayedClanDbKey = clanDbKey;
        Ask.Backend(Player.APIClient.Queue(Operations.ClanInfo, new() { ClanKey = clanDbKey }), Show, (error, _) =>
        {
            if (error != Error.ClanNotFound) return false;
            ClanScreens.SayClanIsGone();
            ClanBrowserPanel.SetClanListUpdatePending();
            Close();
            return true;
        });
    }

    private void Show(ClanInfoResponse reply)
    {
        if (!this.Exists() || IsClosing || reply.Clan is not { } clan) return;
        (_clanInfo, _roleOfLocalPlayer) = (clan, reply.RoleOfPlayer);
        ClanNameText.SetNonLocalizedText(clan.Name);
        ClanDescriptionText.SetNonLocalizedText(reply.Description);
        ClanScreens.ShowBanner(BannerImage, clan.BannerIcon);
        StatsText.Object.ActiveSelf = true;
        StatsText.SetLocalizationReference(LocalizationEntries.MENU_CLAN_STATS, clan.MemberCount, Capacity,
            LocalizationGlobals.GetLocalizedClanType(clan.ClanType), MathTools.ParseUnixTime(reply.CreatedTimeUnix).ToString("d", Engine.Texts.Culture));
        ClanTrophyCountText.SetNumber(clan.TrophyCount);
        ShowMembers(reply, clan);
        (_playerCount, _localPlayerHasInvite) = (reply.PlayerDbKeys.Count, reply.LocalPlayerHasInvite);
        ShowButtons(reply, clan);
    }

    private void ShowMembers(ClanInfoResponse reply, ClanShortInfo clan)
    {
        for (int i = 0; i < reply.PlayerDbKeys.Count; i++)
        {
            if (i == _clanMemberBars.Count) _clanMemberBars.Add(MenuClanMemberBar.Create(MemberBarsRoot));
            var bar = _clanMemberBars[i];
            bar.Object.ActiveSelf = true;
            bar.Setup(reply.PlayerNames[i], clan, reply.PlayerTrophies[i], reply.PlayerDbKeys[i], reply.PlayerRoles[i], _roleOfLocalPlayer, false);
            bar.SetLastLogin(reply.PlayerLastLoginTimeUnix[i]);
            bar.SetPlayerIconAndFrame((PlayerIconEnum)reply.PlayerIconsV2[i], (PlayerIconFrameEnum)reply.PlayerIconFramesV2[i]);
        }
        foreach (var gone in _clanMemberBars.Skip(reply.PlayerDbKeys.Count)) gone.Object.ActiveSelf = false;
        var hierarchy = ClanScreens.Rules.ClanHierarchy;
        Number(_clanMemberBars.Where(bar => bar.Object.ActiveSelf).OrderByDescending(bar => hierarchy.IndexOf(bar.ClanMemberRole))
            .ThenByDescending(bar => bar.TrophyCount));
    }

    internal static void Number(IEnumerable<MenuClanMemberBar> sorted)
    {
        int number = 0;
        foreach (var bar in sorted.ToList())
        {
            bar.Transform.SiblingIndex = number;
            bar.AssignListNumber(++number);
        }
    }

    private void ShowButtons(ClanInfoResponse reply, ClanShortInfo clan)
    {
        var (role, rules) = (_roleOfLocalPlayer, Player.MetaGame!);
        // The clan may have answered while the player looks at it.
        CancelJoinRequestButton.Object.ActiveSelf = _joinRequestIsPending = false;
        if (role != ClanMemberRole.NotMember || Player.IsClanMember) JoinButton.Object.ActiveSelf = false;
        else if (reply.LocalPlayerHasInvite) ShowJoin("ui:clan_accept_join");
        else if (reply.LocalPlayerHasPendingRequest)
        {
            CancelJoinRequestButton.Object.ActiveSelf = _joinRequestIsPending = true;
            Label("ui:clan_cancel_join");
        }
        else ShowJoin(clan.ClanType == ClanType.Closed ? "ui:clan_request_join" : "ui:join");
        ClanMessageButton.Object.ActiveSelf = rules.CanChangeClanMessage(role);
        LeaveButton.Object.ActiveSelf = role != ClanMemberRole.NotMember;
        EditButton.Object.ActiveSelf = rules.CanEditClanSettings(role);
        RequestsButton.Object.ActiveSelf = rules.CanHandleJoinRequests(role) && clan.ClanType == ClanType.Closed;
    }

    private void ShowJoin(string label)
    {
        JoinButton.Object.ActiveSelf = true;
        Label(label);
    }

    private void Label(string key) =>
        JoinButton.Object.GetInChildren<LocalizedTextLabel>(inactiveToo: true)!.SetLocalizationReference(LocalizationGlobals.General(key));

    public void OnJoinButtonPressed()
    {
        if (_clanInfo is not { } clan || !ClanScreens.MayJoin()) return;
        if (_playerCount >= Capacity) ClanScreens.Say("ui:clan_is_full_title", "ui:clan_is_full_message");
        else if (clan.ClanType != ClanType.Closed) Join();
        else if (!_joinRequestIsPending) ChangeJoinRequestState(true);
        else MessageBoxSmallModal.Confirm(LocalizationEntries.UI_CLAN_JOIN_REQUEST_TITLE, LocalizationEntries.UI_CLAN_JOIN_REQUEST_MESSAGE,
            () => ChangeJoinRequestState(false));
    }

    private void Join()
    {
        var request = new ClanMemberStatusChangeRequest { StatusChangeType = StatusChangeType.Join, TargetClanKey = _displayedClanDbKey };
        Ask.Backend(Player.APIClient.Queue(Operations.JoinClan, request), OnJoined, (error, reply) =>
        {
            if (error != Error.AlreadyMemberOfClan) return false;
            ClanScreens.Say("ui:error", "ui:join_fail_already_in_clan", reply.PlayerClanInfo?.ClanInfo?.Name ?? "");
            Player.TakeOver(reply, "Member of another clan");
            OnJoined(reply);
            return true;
        });

        void OnJoined(JoinClanResponse reply)
        {
            _callback?.Invoke("", StatusChangeType.Join);
            Close();
        }
    }

    private void ChangeJoinRequestState(bool requestToJoin)
    {
        var request = new RequestToJoinClanRequest { TargetClanKey = _clanInfo!.ClanDbKey, WantsToJoin = requestToJoin };
        Ask.Backend(Player.APIClient.Queue(Operations.JoinClanRequest, request), _ =>
        {
            if (requestToJoin) ClanScreens.Say("ui:clan_request_sent_title", "ui:clan_request_sent_message");
            CancelJoinRequestButton.Object.ActiveSelf = _joinRequestIsPending = requestToJoin;
            JoinButton.Object.ActiveSelf = !requestToJoin;
            Label(requestToJoin ? "ui:clan_cancel_join" : "ui:clan_request_join");
        }, (error, _) =>
        {
            if (error != Error.ClanNotFound) return false;
            ClanScreens.SayClanIsGone();
            Close();
            return true;
        });
    }

    public void OnLeaveButtonPressed()
    {
        string kind = _roleOfLocalPlayer != ClanMemberRole.Leader ? "leaving" : _playerCount == 1 ? "delete" : "leaving_leader";
        MessageBoxSmallModal.Confirm(LocalizationGlobals.General($"ui:clan_{kind}_title"), LocalizationGlobals.General($"ui:clan_{kind}_message"), () =>
            Ask.Backend(Player.APIClient.Queue(Operations.LeaveClan, new() { StatusChangeType = StatusChangeType.Leave }), _ =>
            {
                _callback?.Invoke("", StatusChangeType.Leave);
                Player.UpdatePlayerClanInfoByServer(null, "Leave clan");
                ClanBrowserPanel.SetClanListUpdatePending();
                Close();
            }));
    }

    private void OnClanMessagePressed()
    {
        const int longest = 100;
        var box = DevInputBoxModal.Open().SetLocalizedMessage(LocalizationEntries.UI_SET_CLAN_MESSAGE_TITLE, LocalizationEntries.UI_SET_CLAN_MESSAGE, "ui:ok");
        box.SetInputCharacterLimit(longest);
        box.SetOnClick(text =>
        {
            SendChangeMessageRequest(text);
            box.Close();
        });
    }

    public void SendChangeMessageRequest(string newMessage)
    {
        if (!Player.MetaGame!.CanChangeClanMessage(_roleOfLocalPlayer) || newMessage == (Player.PlayerClanInfo?.ClanMessageInfo?.Message ?? "")) return;
        Ask.Backend(Player.APIClient.Queue(Operations.ChangeClanMessage, new() { NewMessage = newMessage }), _ => Close(), (error, _) =>
        {
            if (error != Error.ClanMessageHasProfanity) return false;
            ClanScreens.Say("ui:clan_msg_profanity_title", "ui:clan_msg_profanity_body", newMessage.Trim());
            return true;
        });
    }

    public void OnEditButtonPressed() => CreateClanModal.Open().Setup(true, Player.ClanInfo, ClanDescriptionText.Text);
    public void OnRequestsButtonPressed() => ClanRequestsModal.Open().Setup(Player.ClanInfo!);

    /// The list may have changed with the clan: it is loaded anew. Until then the old one stays, and so does where it was scrolled to.
    private void OnPlayerClanInfoRefreshed(PlayerClanInfo? old, PlayerClanInfo? now)
    {
        if (Player.ClanInfo?.ClanDbKey is not { Length: > 0 } key || key != _displayedClanDbKey) return;
        Setup(key);
    }

    public override void OnBackPressed() => OnClosePressed();
}
