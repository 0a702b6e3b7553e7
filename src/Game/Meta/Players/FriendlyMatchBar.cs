using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;

namespace Game.Meta;

/// One who wants to play.
public sealed class FriendlyMatchBar : Component
{
    private PlayerIcon _playerIcon = null!;
    private LocalizedTextLabel _playerNameText = null!, _infoText = null!;
    private ScalingButton _joinButton = null!;
    private Action? _joined;

    public static FriendlyMatchBar Create(Transform parent)
    {
        var row = Kit.Frame(parent, "row");
        row.SetSize(-1, 136);
        var bar = row.Object.Add<FriendlyMatchBar>();
        bar._playerIcon = PlayerIcon.Create(row.Transform, 88);
        bar._playerIcon.Rect.Place(new Vector2(0, 0.5f), new Vector2(18, 2), new Vector2(88, 88));
        bar._playerNameText = ClanScreens.Written(row.Transform, 34);
        bar._playerNameText.Rect.Place(new Vector2(0, 1), new Vector2(118, -20), new Vector2(270, 46));
        bar._infoText = GameKit.Print(row.Transform, 24, isSecond: true);
        bar._infoText.Rect.Place(new Vector2(0, 1), new Vector2(118, -72), new Vector2(270, 40));
        bar._infoText.Align = TextAlign.Left;
        bar._joinButton = GameKit.Button(row.Transform, "go", LocalizationEntries.UI_JOIN, () => bar._joined?.Invoke());
        bar._joinButton.Rect.Place(new Vector2(1, 0.5f), new Vector2(-12, 2), new Vector2(210, 120));
        return bar;
    }

    public void Setup(FriendlyMatchData matchData)
    {
        _playerNameText.SetNonLocalizedText(matchData.PlayerInfo?.DisplayName ?? "");
        _playerIcon.Setup((PlayerIconEnum)(matchData.PlayerInfo?.PlayerIconV2 ?? 0), (PlayerIconFrameEnum)(matchData.PlayerInfo?.PlayerIconFrameV2 ?? 0));
        _infoText.SetLocalizationReference(LocalizationEntries.MENU_FRIENDLY_INFO, LocalizedKey.Empty.GetLocalizedString());
    }

    public void SetOnJoinButtonClicked(Action? action) => _joined = action;
}
