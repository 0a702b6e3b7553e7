using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// A page of a picture book.
public sealed partial class StorySequencePlayer
{
    private const float TextRoom = 340, Margin = 36, Dot = 20;      // logical units

    private Image _fadeOverlay = null!, _stepImage = null!;
    private LocalizedTextLabel _textBoxText = null!, _clickToContinueText = null!;
    private ScalingButton _skipButton = null!;
    private UiRect _dots = null!;

    private static readonly Color Table = Color.Parse("#6B4A35");

    public static StorySequencePlayer Create(Transform parent) => parent.AddRect("Story").Fill().Object.Add<StorySequencePlayer>();

    protected override void OnCreated()
    {
        GameKit.Cover(Transform, Table);
        var page = Transform.AddRect("Page").Fill(10, 22, 10, 12);
        page.Object.Add<Image>(image => (image.Color, image.CornerRadius) = (Palette.Ink, 30));
        page.AddRect("Paper").Fill(5, 5, 5, 5).Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.Birch, 26, false));

        var frame = page.AddRect("Frame").Fill(Margin - 12, TextRoom, Margin - 12, Margin - 12);
        frame.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.Ink, 24, false));
        _stepImage = frame.AddRect("Picture").Fill(6, 6, 6, 6)
            .Object.Add<Image>(image => (image.CornerRadius, image.TakesHits, image.Color) = (20, false, Palette.NightDark));

        _textBoxText = GameKit.Print(page, 40);
        _textBoxText.Rect.Bottom(TextRoom - 130, 118, 44);
        _textBoxText.SmallestSize = 32;      // two lines have room, and read better than one in small print
        _dots = page.AddRect("Pages").Bottom(Dot, 82);
        _dots.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(14, 0), new Vector2(0.5f, 0.5f)));
        _clickToContinueText = GameKit.Print(page, 28, LocalizationEntries.MENU_TURN_THE_PAGE, isSecond: true);
        _clickToContinueText.Rect.Bottom(40, 28);
        _clickToContinueText.Alpha = 0;

        var touch = Transform.AddRect("Continue").Fill();
        touch.Object.Add<HitArea>();
        touch.Object.Add<InvisibleButton>(page => page.SetClickSfx(ButtonBase.Sfx.Tab)).OnClick.AddListener(PlayerInitiatedSkipStep);
        _skipButton = GameKit.Button(Transform, "neutral", LocalizationEntries.MENU_SKIP, AskToSkip, 32);
        _skipButton.OnlyWhenMeant = true;
        _skipButton.Rect.Place(Vector2.One, new Vector2(-58, -56), new Vector2(224, 92));
        _fadeOverlay = GameKit.Cover(Transform, Color.Black);
        _fadeOverlay.TakesHits = false;
    }

    private void ShowStep()
    {
        if (Current is not { } story || story.Steps.ElementAtOrDefault(_currentStepIndex) is not { } step
            || !_images.TryGetValue(step.ImageName, out var bytes))
            return;
        ShowPicture(step.ImageName, bytes);
        _textBoxText.SetLocalizationReference("StoryTexts", step.Text);
        ShowDots(story.Steps.Count);
    }

    /// Cut to the frame, around the middle.
    private void ShowPicture(string name, byte[] bytes)
    {
        if (_texture2D?.Name == name || !Host.TryPart<IPictureDecoder>(out var decoder)) return;
        var (size, pixels) = decoder.Decode(bytes, name);
        var old = _texture2D;
        _texture2D = new Texture(name, size, pixels);
        var room = _stepImage.Rect.Size;
        float scale = MathF.Min(size.X / MathF.Max(1, room.X), size.Y / MathF.Max(1, room.Y));
        var cut = room.X > 0 && room.Y > 0 ? new Vector2Int((int)(room.X * scale), (int)(room.Y * scale)) : size;
        _stepImage.Sprite = new Sprite(name, _texture2D, new RectInt((size.X - cut.X) / 2, (size.Y - cut.Y) / 2, cut.X, cut.Y));
        _stepImage.Color = Color.White;
        old?.Destroy();
    }

    private void ShowDots(int count)
    {
        while (_dots.Children.Count < count)
        {
            var dot = _dots.AddRect("Dot");
            dot.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(Dot, Dot));
            dot.Object.Add<Image>(image => (image.CornerRadius, image.TakesHits) = (Dot / 2, false));
        }
        for (int i = 0; i < _dots.Children.Count; i++)
        {
            _dots.Children[i].Object.ActiveSelf = count > 1 && i < count;
            _dots.Children[i].Object.Get<Image>()!.Color = i == _currentStepIndex ? Palette.Critical : Color.Parse("#D9B98C");
        }
    }
}
