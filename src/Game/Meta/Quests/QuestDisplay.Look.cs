using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class QuestDisplay
{
    private const float Height = 130, ButtonWidth = 196, PointsWidth = 96, AboveBar = 63;

    private static readonly Material _grey = new("Grey");

    private UIGenericButton _button = null!;
    private LocalizedTextLabel _goalText = null!, _rightSideText = null!;
    private CardBasic _rewardCard = null!;
    private SceneObject _completedIndicator = null!;
    private UIProgressBar _progressBar = null!;
    private UiRect _row = null!, _points = null!, _landing = null!;
    private LocalizedTextLabel _pointsText = null!;

    public static QuestDisplay Create(Transform parent) => SceneObject.Build("Quest", parent, made =>
    {
        made.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, Height));
        made.Add<QuestDisplay>().BuildLook();
    }, isRect: true).Get<QuestDisplay>()!;

    private void BuildLook()
    {
        var row = _row = Kit.Frame(Transform, "row").Rect.Fill();
        _rewardCard = EventPage.AddCard(row, new Vector2(0, 0.5f), new Vector2(62, 3), 0.84f);
        _goalText = GameKit.Print(row, 28);
        _goalText.Rect.Fill(124, AboveBar, ButtonWidth + 26, 10);
        (_goalText.Align, _goalText.SmallestSize, _goalText.LineHeight) = (TextAlign.Left, 20, 0.95f);
        _progressBar = UIProgressBar.Create(row, 26);
        _progressBar.Rect.Bottom(40, 20);
        _points = row.AddRect("Points").Place(new Vector2(1, 0), new Vector2(-ButtonWidth - 16, 20), new Vector2(PointsWidth, 42));
        var sign = Kit.Picture(_points, "quests");
        sign.Rect.Center(new Vector2(1, 0.5f), new Vector2(-20, 0), sign.Rect.Size * (42 / sign.Rect.Height));
        _pointsText = GameKit.Print(_points, 27);
        _pointsText.Rect.Fill(0, 0, 44, 0);
        (_pointsText.Align, _pointsText.Wraps, _pointsText.SmallestSize) = (TextAlign.Right, false, 18);
        _button = GameKit.Button<UIGenericButton>(row, "neutral", textSize: 34);
        _button.Rect.Center(new Vector2(1, 0.5f), new Vector2(-ButtonWidth / 2 - 12, 4), new Vector2(ButtonWidth, 100));
        _landing = _button.Transform.AddRect("Landing").Fill();
        _landing.Object.Add<HitArea>();
        _rightSideText = _button.Object.GetInChildren<LocalizedTextLabel>(inactiveToo: true)!;
        _rightSideText.Wraps = false;

        var done = row.AddRect("Done").Center(new Vector2(1, 0.5f), new Vector2(-ButtonWidth / 2 - 12, 4), new Vector2(ButtonWidth, 60));
        var check = Kit.Picture(done, "check", 0.8f);
        check.Rect.Center(new Vector2(0, 0.5f), new Vector2(34, 0), check.Rect.Size);
        var text = GameKit.Print(done, 32, LocalizationEntries.UI_DONE);
        text.Color = Palette.Gain;
        text.Rect.Fill(62, 0, 0, 0);
        text.Wraps = false;
        _completedIndicator = done.Object;
    }

    /// What it adds to the track above; quests of stories add nothing.
    private void ShowPoints(bool isDone)
    {
        _points.Object.ActiveSelf = TotalizerPoints > 0;
        _pointsText.SetNonLocalizedText($"+{TotalizerPoints}");
        _pointsText.Color = isDone ? Palette.SecondText : Palette.Gain;
        (_progressBar.Rect.OffsetMin, _progressBar.Rect.OffsetMax) =
            (new Vector2(118, 20), new Vector2(-ButtonWidth - 18 - (TotalizerPoints > 0 ? PointsWidth : 0), 62));
        foreach (var image in (Image[])[_row.Object.Get<Image>()!, .. _rewardCard.Object.GetAllInChildren<Image>(inactiveToo: true),
            .. _progressBar.Object.GetAllInChildren<Image>()])
            image.Material = isDone ? _grey : null;
    }
}
