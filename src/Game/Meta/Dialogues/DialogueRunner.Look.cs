using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// Who speaks stands large behind the words.
public sealed partial class DialogueRunner
{
    private const float BoxFromBelow = 170, SpeakerSize = 640, LeastNameWidth = 250, Nails = 44, Dot = 18;      // logical units

    private readonly List<Image> _dots = [];
    private UiRect _dotsRow = null!, _skip = null!;
    private LocalizedTextLabel _speakerName = null!;

    private void BuildLook()
    {
        var all = Transform.AddRect("Children").Fill();
        _childrenSceneObject = all.Object;
        GameKit.Cover(all, Palette.Ink.WithAlpha(0.45f)).Object.Add<InvisibleButton>().OnClick.AddListener(OnNextStepButtonPressed);

        _messageBox = TutorialUI.MessageBox.Create(all, withButton: false);
        _messageBox.Object.Add<InvisibleButton>().OnClick.AddListener(OnNextStepButtonPressed);
        _messageBox.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, BoxFromBelow), new Vector2(540, 260));
        _messageBox.Background.Sprite = Kit.Piece("panel");
        _messageBox.Background.Rect.Fill(-88, -8, -88, -8);      // wider than the box, and so are the words
        _messageBox.Object.GetInChildren<LocalizedTextLabel>()!.Rect.Fill(-20, 24, -20, 24);

        var speaker = _messageBox.Transform.AddRect("Speaker").Place(new Vector2(0.5f, 1), Vector2.Zero, new Vector2(SpeakerSize, SpeakerSize));
        speaker.Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        _speakerImage = speaker.Object.Add<AsyncImageLoader>();
        speaker.SiblingIndex = 0;

        var plank = Kit.Frame(_messageBox.Transform, "plank");
        plank.Rect.Place(new Vector2(0, 1), new Vector2(-66, 44), new Vector2(LeastNameWidth, 72));
        _speakerName = GameKit.Print(plank.Transform, 38);
        _speakerName.Rect.Fill(Nails, 12, Nails, 8);
        _speakerName.Wraps = false;

        _nextStepButton = GameKit.Round<ScalingButton>(_messageBox.Transform, "next", OnNextStepButtonPressed);
        _nextStepButton.Rect.Center(new Vector2(1, 0), new Vector2(24, 36), _nextStepButton.Rect.Size);
        _dotsRow = _messageBox.Transform.AddRect("Lines").Place(Vector2.Zero, new Vector2(-40, 40), new Vector2(300, Dot));
        _dotsRow.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(12, 0), new Vector2(0, 0.5f)));

        var skip = GameKit.Button(all, "neutral", LocalizationEntries.MENU_SKIP, Skip, 30);
        (_skip, skip.OnlyWhenMeant) = (skip.Rect, true);
        _childrenSceneObject.ActiveSelf = false;
    }

    /// In the corner, below what the player owns.
    private void PlaceSkip() =>
        _skip.Place(Vector2.One, new Vector2(-20, -24 - (Rozaru.TopBar.Get()?.GetTopBarAbsoluteRect(0).Height ?? 0) / Host.Screen.Scale), new Vector2(224, 92));

    /// The plank is as long as the name between its nails.
    private void ShowName(string speaker)
    {
        _speakerName.SetLocalizationReference("DialogueTexts", speaker);
        ((UiRect)_speakerName.Transform.Parent!).SetWidth(MathF.Max(LeastNameWidth, _speakerName.PreferredSize.X + 2 * Nails));
    }

    private AsyncImageLoader AddCustomImage()
    {
        var rect = _messageBox.Transform.AddRect("Picture").Place(new Vector2(0.5f, 1), Vector2.Zero, new Vector2(200, 200));
        rect.Object.Add<Image>(image => image.TakesHits = false);
        return rect.Object.Add<AsyncImageLoader>();
    }

    /// A dot for each line, where there are several.
    private void ShowProgress(int lines)
    {
        while (_dots.Count < lines)
        {
            var dot = _dotsRow.AddRect("Dot");
            dot.SizeDelta = new Vector2(Dot, Dot);
            dot.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(Dot, Dot));
            _dots.Add(dot.Object.Add<Image>(image => (image.CornerRadius, image.TakesHits) = (Dot / 2, false)));
        }
        for (int i = 0; i < _dots.Count; i++)
        {
            _dots[i].Object.ActiveSelf = lines > 1 && i < lines;
            _dots[i].Color = i == stepIndex ? Palette.Critical : i < stepIndex ? Palette.SecondText : Color.Parse("#D9B98C");
        }
    }
}
