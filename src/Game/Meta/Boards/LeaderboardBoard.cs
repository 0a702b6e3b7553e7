using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;

namespace Game.Meta;

/// One board of the list: how the player stands there, and when it ends.
public sealed class LeaderboardBoard : Component
{
    private const float Height = 190, Left = 150;

    private LocalizedTextLabel _nameText = null!, _endedText = null!;
    private Label _rankText = null!, _scoreText = null!;
    private ClockTimer _endInTimer = null!;
    private BoardEntry? _boardEntry;
    private LeaderboardView.Params _params = new();

    private static long Now => Rozaru.Player.Get()?.ServerTimeClientAhead ?? 0;

    public bool HasEnded => _boardEntry is { ExpireAt: not 0 } entry && Now >= entry.ExpireAt;

    public static LeaderboardBoard Create(Transform parent) => SceneObject.Build("Board", parent, made =>
    {
        made.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, Height));
        made.Add<LeaderboardBoard>().BuildLook();
    }, isRect: true).Get<LeaderboardBoard>()!;

    private void BuildLook()
    {
        var row = Kit.Frame(Transform, "row").Rect.Fill();
        var cup = Kit.Picture(row, "medal");
        cup.Rect.Center(new Vector2(0, 0.5f), new Vector2(76, 4), new Vector2(96, 96));
        cup.KeepsAspect = true;
        _nameText = GameKit.Print(row, 34);
        _nameText.Rect.Fill(Left, Height - 66, 20, 14);
        (_nameText.Align, _nameText.Wraps, _nameText.SmallestSize) = (TextAlign.Left, false, 24);
        Line(LocalizationEntries.UI_YOUR_RANK, 70, out _rankText);
        Line(LocalizationEntries.UI_YOUR_SCORE, 104, out _scoreText);
        _endInTimer = ClockTimer.Print(row.AddRect("Ends").Fill(Left, 12, 24, Height - 52), new Vector2(0, 0.5f));
        _endedText = GameKit.Print(row, 26, LocalizationEntries.UI_ENDED_AT, isSecond: true);
        _endedText.Rect.Fill(Left, 12, 24, Height - 52);
        _endedText.Align = TextAlign.Left;
        row.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (row.Object, 0.97f))
            .OnClick.AddListener(() => LeaderboardModal.Open()?.Setup(_params, null));

        void Line(LocalizedKey caption, float top, out Label value)
        {
            var place = row.AddRect("Line").Top(34, top);
            (place.OffsetMin, place.OffsetMax) = (place.OffsetMin.WithX(Left), place.OffsetMax.WithX(-30));
            GameKit.Print(place, 26, caption, isSecond: true).Align = TextAlign.Left;
            value = Kit.Print(place, "", 30);
            value.Align = TextAlign.Right;
        }
    }

    public void Setup(BoardEntry entry)
    {
        _boardEntry = entry;
        // A board without a name of its own is the season's.
        var title = entry.Title is { } own ? new LocalizedKey(own) : LocalizationEntries.UI_SEASON_LEADERBOARD;
        _params = new() { BoardId = entry.BoardId, BoardPayoutId = entry.LeaderboardConfigId, LocalizedTitle = title };
        _nameText.SetLocalizationReference(title);
        _rankText.Text = entry.PlayerRank != 0 ? $"{entry.PlayerRank}" : entry.PlayerScore != 0 ? "1000+" : "-";
        _scoreText.Text = entry.PlayerScore != 0 ? $"{entry.PlayerScore}" : "-";
        _endInTimer.SetInfoText(LocalizationEntries.UI_ENDS_IN);
        var end = DateTimeOffset.FromUnixTimeSeconds(entry.ExpireAt).LocalDateTime;
        _endedText.SetLocalizationReference(LocalizationEntries.UI_ENDED_AT,
            $"{end.ToString("dd MMM", Engine.Texts.Culture)}, {end.ToString("t", Engine.Texts.Culture)}");
        ShowEnd();
    }

    private void ShowEnd() => (_endedText.Object.ActiveSelf, _endInTimer.Object.ActiveSelf) = (HasEnded, !HasEnded && _boardEntry?.ExpireAt > 0);

    protected override void Update()
    {
        ShowEnd();
        if (!HasEnded && _boardEntry is { } entry) _endInTimer.UpdateTimer(entry.ExpireAt - Now);
    }
}
