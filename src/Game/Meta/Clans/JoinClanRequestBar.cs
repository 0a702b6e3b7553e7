using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;

namespace Game.Meta;

/// Somebody who wants to join: in or out.
public sealed class JoinClanRequestBar : Component
{
    private LocalizedTextLabel _nameText = null!, _acceptedRejectedText = null!;
    private ScalingButton _bgBarButton = null!, _rejectButton = null!, _acceptButton = null!;
    private string _playerDbKey = "", _clanDbKey = "";
    private Action? _callback;

    public static JoinClanRequestBar Create(Transform parent)
    {
        var row = Kit.Frame(parent, "row");
        row.SetSize(-1, 112);
        var bar = row.Object.Add<JoinClanRequestBar>();
        bar._bgBarButton = row.Object.Add<ScalingButton>(button => button.DownScale = 0.97f);
        bar._nameText = ClanScreens.Written(row.Transform, 32);
        bar._nameText.Rect.Place(new Vector2(0, 0.5f), new Vector2(26, 2), new Vector2(350, 48));
        bar._rejectButton = GameKit.Icon(row.Transform, "close");
        bar._rejectButton.Rect.Place(new Vector2(1, 0.5f), new Vector2(-112, 2), new Vector2(96, 96));
        bar._acceptButton = GameKit.Round<ScalingButton>(row.Transform, "check");
        bar._acceptButton.Rect.Place(new Vector2(1, 0.5f), new Vector2(-10, 2), bar._acceptButton.Rect.Size);
        var outcome = bar._acceptedRejectedText = GameKit.Print(row.Transform, 28, isSecond: true);
        outcome.Rect.Place(new Vector2(1, 0.5f), new Vector2(-14, 2), new Vector2(200, 96));
        (outcome.Wraps, outcome.SmallestSize, outcome.TakesHits) = (false, 20, true);
        outcome.Object.Add<InvisibleButton>(button => button.SetClickSfx(ButtonBase.Sfx.None));      // takes what was still meant for the buttons
        outcome.Object.ActiveSelf = false;
        return bar;
    }

    public void Setup(string playerName, string playerDbKey, string clanDbKey)
    {
        _nameText.SetNonLocalizedText(playerName);
        (_playerDbKey, _clanDbKey) = (playerDbKey, clanDbKey);
        _bgBarButton.OnClick.AddListener(() => InspectPlayerModal.Open()
            .Setup(playerName, playerDbKey, ClanMemberRole.NotMember, ClanScreens.Player.ClanInfo, ClanMemberRole.Leader));
        _rejectButton.OnClick.AddListener(() => AcceptReject(false));
        _acceptButton.OnClick.AddListener(() => AcceptReject(true));
    }

    public void OnAcceptCancelledCallback(Action callback) => _callback = callback;

    public void AcceptReject(bool accepted)
    {
        var request = new RequestToJoinClanAnswerRequest { TargetPlayerKeys = { _playerDbKey }, Accept = accepted };
        Ask.Backend(ClanScreens.Player.APIClient.Queue(Operations.JoinClanAnswer, request), reply =>
        {
            if (reply.PlayersAlreadyInClanKeys.Count > 0) Vanish();
            else ShowOutcome(accepted);
        }, (error, _) =>
        {
            if (error == Error.AlreadyMemberOfClan) Vanish();
            else if (accepted && error == Error.ClanIsFull) ClanScreens.Say("ui:clan_is_full_title", "ui:clan_is_full_message");
            else return false;
            return true;
        });
    }

    private void ShowOutcome(bool accepted)
    {
        if (this.Exists())
        {
            _rejectButton.Object.ActiveSelf = _acceptButton.Object.ActiveSelf = false;
            _acceptedRejectedText.Object.ActiveSelf = true;
            _acceptedRejectedText.SetLocalizationReference(LocalizationGlobals.General(accepted ? "ui:accepted" : "ui:deleted"));
        }
        _callback?.Invoke();
    }

    private void Vanish()
    {
        if (this.Exists()) Object.Destroy();
        _callback?.Invoke();
    }
}
