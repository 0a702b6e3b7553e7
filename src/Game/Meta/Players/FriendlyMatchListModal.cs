using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;
using MatchType = Proto.Api.Game.StartMatchmakingRequest.Types.MatchType;

namespace Game.Meta;

/// Who wants to play just now.
[Dialog("Multiplayer/FriendlyMatchListModal")]
public sealed class FriendlyMatchListModal : Modal
{
    private const float LookTime = 0.4f;      // seconds

    private readonly List<FriendlyMatchData> _activeMatches = [];
    private readonly List<FriendlyMatchBar> _bars = [];
    private UiRect _matchBarRoot = null!;
    private ScalingButton _createMatchButton = null!, _autoJoinMatchButton = null!, _refreshButton = null!;
    private LocalizedTextLabel _noMatchesText = null!;
    private MatchType _matchType;

    public static FriendlyMatchListModal Open() => UIModalService.Open<FriendlyMatchListModal>();

    protected override void Build()
    {
        var frame = ClanScreens.Frame(this, 1040, out _, LocalizationEntries.UI_FRIENDLY_MATCH_LIST_TITLE);
        var page = frame.AddRect("Battles").Fill(42, 196, 42, 96);
        _matchBarRoot = Kit.Scroll(page, 10).Content!;
        _noMatchesText = NothingHere.Create(page, LocalizationEntries.MSG_NO_FRIENDLY_BATTLE_AVAILABLE);
        var foot = ClanScreens.Foot(frame);
        _refreshButton = ClanScreens.FootButton(foot, "neutral", LocalizationEntries.MENU_LOOK_AGAIN, Refresh, 30);
        _createMatchButton = ClanScreens.FootButton(foot, "neutral", LocalizationEntries.UI_FRIENDLY_CREATE, () =>
        {
            FriendlyMatchSetupModal.Open().Setup(_matchType);
            Close();
        }, 30);
        _autoJoinMatchButton = ClanScreens.FootButton(foot, "go", LocalizationEntries.UI_FRIENDLY_AUTO_JOIN,
            () => OnJoin(_activeMatches[Random.Shared.Next(_activeMatches.Count)]), 30);
        _autoJoinMatchButton.Interactable = false;
    }

    public void Setup(MatchType matchType)
    {
        _matchType = matchType;
        Refresh();
    }

    public void Refresh()
    {
        _matchBarRoot.Object.ActiveSelf = _noMatchesText.Object.ActiveSelf = false;
        Ask.Backend(ClanScreens.Player.APIClient.Queue(Operations.GetFriendlyMatches, new() { MatchType = _matchType }), Show);
    }

    private void Show(GetFriendlyMatchesResponse reply)
    {
        if (!this.Exists()) return;
        string own = ClanScreens.OwnKey;
        _activeMatches.Clear();
        _activeMatches.AddRange(reply.Matches.Where(match => match.PlayerInfo?.PlayerId != own));
        while (_bars.Count < _activeMatches.Count) _bars.Add(FriendlyMatchBar.Create(_matchBarRoot));
        for (int i = 0; i < _bars.Count; i++)
        {
            _bars[i].Object.ActiveSelf = i < _activeMatches.Count;
            if (i >= _activeMatches.Count) continue;
            var match = _activeMatches[i];
            _bars[i].Setup(match);
            _bars[i].SetOnJoinButtonClicked(() => OnJoin(match));
        }
        _autoJoinMatchButton.Interactable = _activeMatches.Count > 0;
        _autoJoinMatchButton.SetDimmed(_activeMatches.Count == 0);
        // An answer that is the same as before is seen to come, too.
        Tweens.Sequence().InsertCall(LookTime, () =>
        {
            if (this.Exists()) (_matchBarRoot.Object.ActiveSelf, _noMatchesText.Object.ActiveSelf) = (_activeMatches.Count > 0, _activeMatches.Count == 0);
        }).SetTime(TweenTime.Unscaled).SetTarget(this);
    }

    public void OnJoin(FriendlyMatchData matchData)
    {
        Rozaru.BattleFlow.Get()?.PlayLevel(matchData);
        Close();
    }

    public override void OnBackPressed() => OnClosePressed();
}
