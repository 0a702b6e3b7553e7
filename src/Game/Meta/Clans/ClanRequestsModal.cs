using Engine.Ui;
using Game.Backend;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using Game.Floor;

namespace Game.Meta;

/// Who waits at the door of a clan that chooses its members.
[Dialog("Clan/ClanRequestsModal")]
public sealed class ClanRequestsModal : Modal
{
    private readonly Dictionary<string, JoinClanRequestBar> _requestBars = [];
    private readonly List<string> _unhandledRequestPlayerKeys = [];
    private ScalingButton _acceptAllJoinRequestsButton = null!;
    private UiRect JoinRequestsAvailableRoot = null!, NoRequestsAvailableRoot = null!, JoinRequestBarRoot = null!;
    private ClanShortInfo? _clanInfo;

    public static int CountWaiting() => Rozaru.Player.Get()?.PlayerClanInfo?.JoinRequests ?? 0;

    public static ClanRequestsModal Open() => UIModalService.Open<ClanRequestsModal>();

    protected override void Build()
    {
        var frame = ClanScreens.Frame(this, 900, out _, LocalizationEntries.UI_CLAN_REQUESTS_TITLE);
        JoinRequestsAvailableRoot = frame.AddRect("Requests").Fill(42, 196, 42, 96);
        JoinRequestBarRoot = Kit.Scroll(JoinRequestsAvailableRoot, 8).Content!;
        NoRequestsAvailableRoot = frame.AddRect("Nobody").Fill(60, 196, 60, 96);
        GameKit.Print(NoRequestsAvailableRoot, 32, LocalizationEntries.UI_CLAN_NO_REQUESTS, isSecond: true);
        _acceptAllJoinRequestsButton = ClanScreens.FootButton(ClanScreens.Foot(frame), "go", LocalizationEntries.UI_ACCEPT_ALL, OnAcceptAllButtonPressed);
        JoinRequestsAvailableRoot.Object.ActiveSelf = NoRequestsAvailableRoot.Object.ActiveSelf = _acceptAllJoinRequestsButton.Object.ActiveSelf = false;
    }

    public void Setup(ClanShortInfo clanInfo)
    {
        _clanInfo = clanInfo;
        _acceptAllJoinRequestsButton.Object.ActiveSelf = false;
#pragma warning disable CS0612      // backends may still ask for it
        Ask.Backend(ClanScreens.Player.APIClient.Queue(Operations.JoinRequestList, new() { ClanDbKey = clanInfo.ClanDbKey }), Show);
#pragma warning restore CS0612
    }

    private void Show(PlayerJoinRequestListResponse reply)
    {
        if (!this.Exists()) return;
        NoRequestsAvailableRoot.Object.ActiveSelf = reply.PlayerDbKeys.Count == 0;
        JoinRequestsAvailableRoot.Object.ActiveSelf = reply.PlayerDbKeys.Count > 0;
        for (int i = 0; i < reply.PlayerDbKeys.Count; i++)
        {
            string key = reply.PlayerDbKeys[i];
            var bar = JoinClanRequestBar.Create(JoinRequestBarRoot);
            bar.Setup(reply.PlayerNames[i], key, _clanInfo!.ClanDbKey);
            bar.OnAcceptCancelledCallback(() =>
            {
                _unhandledRequestPlayerKeys.Remove(key);
                if (_unhandledRequestPlayerKeys.Count == 0 && this.Exists()) _acceptAllJoinRequestsButton.Object.ActiveSelf = false;
            });
            _unhandledRequestPlayerKeys.Add(key);
            _requestBars[key] = bar;
        }
        _acceptAllJoinRequestsButton.Object.ActiveSelf = _unhandledRequestPlayerKeys.Count > 0
            && _clanInfo!.MemberCount + _unhandledRequestPlayerKeys.Count < ClanScreens.Rules.MemberCapacity;
    }

    public void OnAcceptAllButtonPressed()
    {
        if (_unhandledRequestPlayerKeys.Count == 0) return;
        var request = new RequestToJoinClanAnswerRequest { TargetPlayerKeys = { _unhandledRequestPlayerKeys }, Accept = true };
        Ask.Backend(ClanScreens.Player.APIClient.Queue(Operations.JoinClanAnswer, request, reason: "Accepted all join requests"), _ => Close());
    }

    public override void OnBackPressed() => OnClosePressed();
}
