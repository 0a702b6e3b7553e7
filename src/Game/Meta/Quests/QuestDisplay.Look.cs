using Engine.Ui;

namespace Game.Meta;

public sealed partial class QuestDisplay
{
    private const float Height = 134, ButtonWidth = 190;

    private UIGenericButton _button = null!;
    private LocalizedTextLabel _goalText = null!, _rightSideText = null!;
    private CardBasic _rewardCard = null!;
    private SceneObject _completedIndicator = null!;
    private UIProgressBar _progressBar = null!;

    public static QuestDisplay Create(Transform parent) => SceneObject.Build("Quest", parent, made =>
    {
        made.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, Height));
        made.Add<QuestDisplay>().BuildLook();
    }, isRect: true).Get<QuestDisplay>()!;

    private void BuildLook()
    {
        var row = Kit.Frame(Transform, "row").Rect.Fill();
        _rewardCard = EventPage.AddCard(row, new Vector2(0, 0.5f), new Vector2(62, 3), 0.84f);
        _goalText = GameKit.Print(row, 28);
        _goalText.Rect.Fill(124, 58, ButtonWidth + 26, 12);
        (_goalText.Align, _goalText.SmallestSize, _goalText.LineHeight) = (TextAlign.Left, 20, 0.95f);
        _progressBar = UIProgressBar.Create(row, 26);
        _progressBar.Rect.Bottom(40, 20);
        (_progressBar.Rect.OffsetMin, _progressBar.Rect.OffsetMax) = (new Vector2(122, 20), new Vector2(-ButtonWidth - 26, 60));
        _button = GameKit.Button<UIGenericButton>(row, "neutral", textSize: 34);
        _button.Rect.Center(new Vector2(1, 0.5f), new Vector2(-ButtonWidth / 2 - 12, 4), new Vector2(ButtonWidth, 100));
        _rightSideText = _button.Object.GetInChildren<LocalizedTextLabel>(inactiveToo: true)!;
        _rightSideText.Wraps = false;

        var done = row.AddRect("Done").Center(new Vector2(1, 0.5f), new Vector2(-ButtonWidth / 2 - 12, 4), new Vector2(ButtonWidth, 60));
        var check = Kit.Picture(done, "check", 0.8f);
        check.Rect.Center(new Vector2(0, 0.5f), new Vector2(34, 0), check.Rect.Size);
        var text = GameKit.Print(done, 28, LocalizationEntries.UI_DONE, isSecond: true);
        text.Rect.Fill(62, 0, 0, 0);
        text.Wraps = false;
        _completedIndicator = done.Object;
    }

    private void ShowFace(string kind)
    {
        if (_button.Face is not { } face) return;
        (face.Normal, face.Pressed) = (Kit.Piece($"button-{kind}"), Kit.Piece($"button-{kind}-pressed"));
        if (face.Image is { } image) image.Sprite = face.Normal;
    }
}
