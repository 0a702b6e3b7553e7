using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// One battle between two players: who won, how long ago, and a button to watch it.
public sealed class ArenaHistoryMatchBar : Component
{
    private ScalingButton _viewPlaybackButton = null!, _shareButton = null!;
    private LocalizedTextLabel _timeSinceText = null!, _player1NameText = null!, _player2NameText = null!, _playbackShareText = null!, _whyNotText = null!;
    private PlayerIcon _player1Icon = null!, _player2Icon = null!;
    private Image _player1Trophy = null!, _player2Trophy = null!;
    private SceneObject _victoryTopBar = null!, _defeatTopBar = null!, _sharePlaybackTopBar = null!;

    public ScalingButton ViewPlaybackButton => _viewPlaybackButton;
    public ScalingButton ShareButton => _shareButton;

    /// One for each battle that has both players, the latest first, with its place in the list.
    public static List<(ArenaHistoryMatchBar Bar, string MatchId, int Place)> CreateAll(Transform parent, IEnumerable<MatchViewResult> matches, string owner)
    {
        var bars = new List<(ArenaHistoryMatchBar, string, int)>();
        foreach (var (place, match) in matches.Index().OrderByDescending(match => match.Item.Timestamp))
        {
            if (match is not { Players.Count: > 1, PlayResults.Count: > 1 }) continue;
            var bar = Create(parent);
            bar.Setup(match, owner);
            bars.Add((bar, match.MatchId, place));
        }
        return bars;
    }

    public static ArenaHistoryMatchBar Create(Transform parent)
    {
        var row = Kit.Frame(parent, "row");
        row.SetSize(-1, 224);
        var bar = row.Object.Add<ArenaHistoryMatchBar>();
        (bar._victoryTopBar, _) = TopBar("#4DBB3A", LocalizationEntries.MENU_BATTLE_WON);
        (bar._defeatTopBar, _) = TopBar("#EB4A48", LocalizationEntries.MENU_BATTLE_LOST);
        (bar._sharePlaybackTopBar, bar._playbackShareText) = TopBar("#2F93E4", LocalizationEntries.MENU_BATTLE_SHARED);
        bar._playbackShareText.IsRich = false;
        bar._timeSinceText = GameKit.Text(row.Transform, 24);
        bar._timeSinceText.Rect.Place(Vector2.One, new Vector2(-24, -8), new Vector2(180, 40));
        bar._timeSinceText.Align = TextAlign.Right;
        (bar._player1Icon, bar._player1NameText, bar._player1Trophy) = Line(-54);
        (bar._player2Icon, bar._player2NameText, bar._player2Trophy) = Line(-134);
        bar._viewPlaybackButton = GameKit.Round<ScalingButton>(row.Transform, "video");
        bar._viewPlaybackButton.Rect.Place(new Vector2(1, 0.5f), new Vector2(-16, -18), bar._viewPlaybackButton.Rect.Size);
        bar._whyNotText = GameKit.Print(row.Transform, 22, LocalizationEntries.MENU_BATTLE_TOO_OLD, isSecond: true);
        bar._whyNotText.Rect.Place(new Vector2(1, 0.5f), new Vector2(-16, -18), new Vector2(116, 110));
        bar._whyNotText.Object.ActiveSelf = false;
        bar._shareButton = GameKit.Round<ScalingButton>(row.Transform, "share");
        bar._shareButton.Rect.Place(new Vector2(1, 0.5f), new Vector2(-16, -18), bar._shareButton.Rect.Size);
        return bar;

        (SceneObject, LocalizedTextLabel) TopBar(string color, LocalizedKey key)
        {
            var cover = row.Transform.AddRect("Outcome").Top(44, 6, 6);
            cover.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Color.Parse(color), 18, false));
            var text = GameKit.Text(cover, 26, key);
            (text.Wraps, text.SmallestSize) = (false, 18);
            return (cover.Object, text);
        }

        (PlayerIcon, LocalizedTextLabel, Image) Line(float y)
        {
            var icon = PlayerIcon.Create(row.Transform, 72);
            icon.Rect.Place(new Vector2(0, 1), new Vector2(20, y), new Vector2(72, 72));
            var name = ClanScreens.Written(row.Transform, 36);
            name.Rect.Top(72, -y);
            (name.Rect.OffsetMin, name.Rect.OffsetMax) = (name.Rect.OffsetMin.WithX(108), name.Rect.OffsetMax.WithX(-178));
            var trophy = Kit.Picture(row.Transform, "trophy");
            trophy.KeepsAspect = true;
            trophy.Rect.Place(Vector2.One, new Vector2(-120, y - 10), new Vector2(52, 52));
            return (icon, name, trophy);
        }
    }

    public void Setup(MatchViewResult matchResult, string ownerPlayerId)
    {
        SetupShared(matchResult);
        int owner = matchResult.Players.ToList().FindIndex(player => player.PlayerId == ownerPlayerId);
        bool hasWon = owner >= 0 && matchResult.PlayResults[owner].DidWin;
        (_victoryTopBar.ActiveSelf, _defeatTopBar.ActiveSelf, _sharePlaybackTopBar.ActiveSelf) = (hasWon, !hasWon, false);
        SetTimeSince(matchResult.Timestamp);
    }

    public void SetupChatMessage(MatchViewResult matchResult, string sharingPlayerName)
    {
        SetupShared(matchResult);
        _player1Trophy.Object.ActiveSelf = _player2Trophy.Object.ActiveSelf = _victoryTopBar.ActiveSelf = _defeatTopBar.ActiveSelf = false;
        _sharePlaybackTopBar.ActiveSelf = true;
        _playbackShareText.SetLocalizationReference(LocalizationEntries.MENU_BATTLE_SHARED, sharingPlayerName);
        _shareButton.Object.ActiveSelf = _timeSinceText.Object.ActiveSelf = false;
    }

    public void SetupShared(MatchViewResult matchResult)
    {
        Show(matchResult.Players[0], matchResult.PlayResults[0].DidWin, _player1Icon, _player1NameText, _player1Trophy);
        Show(matchResult.Players[1], matchResult.PlayResults[1].DidWin, _player2Icon, _player2NameText, _player2Trophy);
    }

    private static void Show(PlayerInfo player, bool hasWon, PlayerIcon icon, LocalizedTextLabel name, Image trophy)
    {
        icon.Setup((PlayerIconEnum)player.PlayerIconV2, (PlayerIconFrameEnum)player.PlayerIconFrameV2);
        name.SetNonLocalizedText(player.DisplayName);
        trophy.Object.ActiveSelf = hasWon;
    }

    /// Recordings play only in the version that made them.
    public void AllowWatching(bool isOwn, bool isPlayable) =>
        (_viewPlaybackButton.Object.ActiveSelf, _whyNotText.Object.ActiveSelf) = (isOwn && isPlayable, isOwn && !isPlayable);

    public void SetTimeSince(long timeStamp) => _timeSinceText.SetNonLocalizedText(ClanScreens.Ago(ClanScreens.Player.ServerTimeRaw - timeStamp));

    public void SetOnViewClicked(Action? clickAction) => _viewPlaybackButton.OnClick.AddListener(() => clickAction?.Invoke());
    public void SetOnShareClicked(Action? clickAction) => _shareButton.OnClick.AddListener(() => clickAction?.Invoke());
}
