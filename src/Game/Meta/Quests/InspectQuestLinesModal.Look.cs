using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class InspectQuestLinesModal
{
    private const float PanelHeight = 690, SpeechHeight = 430;      // with quests; with a word from the narrator

    private QuestGroupDisplay _questGroupDisplay = null!;
    private SceneObject _questGroupRoot = null!;
    private AsyncImageLoader _narratorImage = null!;
    private LocalizedTextLabel _titleText = null!, _progressText = null!, _summaryText = null!, _introOutroText = null!, _controllText = null!;
    private UIGenericButton _controllButton = null!;
    private UiRect _panel = null!;

    protected override void Build()
    {
        var content = Transform.AddRect("Content").Fill();
        var narrator = content.AddRect("Narrator");
        narrator.Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        _narratorImage = narrator.Object.Add<AsyncImageLoader>();
        (var cloth, _titleText) = GameKit.Ribbon(content, 48, 100);
        cloth.Place(new Vector2(0.5f, 1), new Vector2(0, -96), new Vector2(660, 112));
        _titleText.Wraps = false;
        var close = GameKit.Icon(content, "close");
        close.Rect.Center(Vector2.One, new Vector2(-62, -226), close.Rect.Size);
        CloseButton = close;

        var panel = _panel = Kit.Frame(content, "panel").Rect;
        Arrange(PanelHeight);
        var head = panel.AddRect("Head").Top(56, 34, 38);
        _summaryText = GameKit.Print(head, 32);
        _summaryText.Rect.Fill(0, 0, 110, 0);
        (_summaryText.Align, _summaryText.SmallestSize) = (TextAlign.Left, 22);
        _progressText = GameKit.Print(head, 32, isSecond: true);
        _progressText.Align = TextAlign.Right;
        var scroll = Kit.Scroll(panel.AddRect("Quests").Fill(26, 46, 26, 98), 8);
        _questGroupRoot = scroll.Object;
        _questGroupDisplay = scroll.Content!.Object.Add<QuestGroupDisplay>();
        _introOutroText = GameKit.Print(panel, 36);
        _introOutroText.Rect.Fill(50, 170, 50, 74);
        _controllButton = GameKit.Button<UIGenericButton>(panel, "go", textSize: 42);
        _controllButton.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 44), new Vector2(330, 124));
        _controllText = _controllButton.Object.GetInChildren<LocalizedTextLabel>(inactiveToo: true)!;
    }

    /// Who speaks stands large above what is said.
    private void Arrange(float height)
    {
        _panel.Bottom(height, 60, 18);
        _narratorImage.Rect.Fill(30, height + 56, 30, 230);
    }
}
