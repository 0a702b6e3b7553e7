/*
 * Builds a tutorial's speech bubble and lays it out. Create makes the label and picture for each
 * variant up front; Setup then shows those that fit the config, loads the picture and sets size
 * and place. SelectText, SelectImage and UpdateSize read the config that Setup stores, so Setup
 * has to come first. Callers give pixels, which SetSizeAndPosition turns into logical units, and
 * LateUpdate repeats the layout once afterwards.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Style = Proto.Tutorial.MessageBox.Types.Style;

namespace Game.Meta;

/// A bubble with a short line, who says it, and a way on.
public sealed class TutorialMessageBoxV2 : Component
{
    private const float HeadSize = 150, Margin = 34, ButtonWidth = 196, ButtonHeight = 92, Air = 8, SmallestText = 26;      // logical units
    private const float BehindBubble = 60;    // so far down a picture goes that stands there
    private const float BubbleEdge = 16;      // what the bubble's picture leaves free beside it, for its tip

    private AsyncImageLoader _fullBodyImage = null!, _fullBodyImageFront = null!, _headImage = null!;
    private LocalizedTextLabel _nameText = null!, _text = null!, _textWithHead = null!, _textWithButton = null!, _textWithHeadAndButton = null!,
        _currentText = null!;
    private ScalingButton _button = null!;
    private UiRect _bubble = null!, _head = null!;
    private TutorialMessageBoxConfig _config = null!;
    private AsyncImageLoader? _currentImage;
    /// <summary>
    /// _dirty starts true, so Setup must run before the first LateUpdate: UpdateSize would find no
    /// _currentText.
    /// </summary>
    private bool _buttonEnabled, _dirty = true;
    /// <summary>
    /// In logical units. A negative _height means that the text decides.
    /// </summary>
    private float _width, _height;

    public UiRect RectTransform => Rect;

    public static TutorialMessageBoxV2 Create(Transform parent)
    {
        var rect = parent.AddRect("TutorialMessageBoxV2");
        (rect.AnchorMin, rect.AnchorMax) = (Vector2.Zero, Vector2.Zero);
        var box = rect.Object.Add<TutorialMessageBoxV2>();
        box.Build(rect);
        return box;
    }

    private void Build(UiRect rect)
    {
        // What is added later lies on top: this picture goes before the bubble, its twin for
        // CharacterInFront after the texts.
        _fullBodyImage = AddPicture(rect, new Vector2(0.2f, 1), new Vector2(360, 420));
        _fullBodyImage.Rect.AnchoredPosition = new Vector2(0, -BehindBubble);
        var bubble = Kit.Frame(rect, "chat-other");
        _bubble = bubble.Rect.Fill();
        (_text, _textWithHead, _textWithButton, _textWithHeadAndButton) =
            (AddText(0, 0), AddText(HeadSize, 0), AddText(0, ButtonHeight), AddText(HeadSize, ButtonHeight));
        _fullBodyImageFront = AddPicture(rect, new Vector2(0.2f, 1), new Vector2(360, 420));

        _head = rect.AddRect("Head").Place(new Vector2(0, 1), new Vector2(-6, 4), new Vector2(HeadSize, HeadSize));
        _headImage = AddPicture(_head, new Vector2(0.5f, 0.5f), new Vector2(104, 98));
        _headImage.Image!.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, 6), new Vector2(104, 98));
        var frame = Kit.Picture(_head, "portrait", HeadSize / 160);
        frame.Rect.AnchoredPosition = Vector2.Zero;
        // The frame is made after the portrait, so it is moved to the bottom to lie beneath it.
        frame.Transform.SiblingIndex = 0;
        _nameText = GameKit.Text(_head, 26);
        _nameText.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, -26), new Vector2(HeadSize + 20, 34));
        _nameText.Wraps = false;

        _button = GameKit.Button(rect, "neutral", textSize: 32);
        _button.Rect.Place(new Vector2(1, 0), new Vector2(-BubbleEdge - 16, 14), new Vector2(ButtonWidth, ButtonHeight));
    }

    private LocalizedTextLabel AddText(float left, float bottom)
    {
        var label = GameKit.Print(Transform, 36);
        // Room for head and button is kept free here: beside a head the text begins at 150 + 34 =
        // 184, above a button at 92 + 24 = 116 instead of 26.
        label.Rect.Fill(left + Margin, bottom + (bottom > 0 ? 24 : 26), Margin + BubbleEdge, 26);
        return label;
    }

    private static AsyncImageLoader AddPicture(Transform parent, Vector2 anchor, Vector2 size)
    {
        var rect = parent.AddRect("Character").Place(anchor, Vector2.Zero, size);
        // The pivot is at the middle of the lower edge, so a picture stands on its anchor and
        // scales upwards from there.
        rect.Pivot = new Vector2(0.5f, 0);
        rect.Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        var loader = rect.Object.Add<AsyncImageLoader>();
        // Hidden until SelectImage chooses it.
        rect.Object.ActiveSelf = false;
        return loader;
    }

    /// In pixels; a negative height fits the text.
    public void Setup(Vector2 pos, Vector2 pivot, float width, TutorialMessageBoxConfig config, float height)
    {
        // Stored first, since the steps below read it.
        _config = config;
        // Text and action are both needed for a button. SelectText chooses the label by this flag,
        // so it is set before that call.
        _buttonEnabled = !string.IsNullOrEmpty(config.ButtonText) && config.ButtonAction is not null;
        _button.Object.ActiveSelf = _buttonEnabled;
        if (_buttonEnabled)
        {
            _button.Object.GetInChildren<LocalizedTextLabel>()!.SetLocalizationReference("TutorialTexts", config.ButtonText);
            _button.OnClick.AddListener(config.ButtonAction!);
        }
        SelectText();
        bool hasName = config is { Style: Style.Head, CharacterNameLocId.Length: > 0 };
        _nameText.Object.ActiveSelf = hasName;
        if (hasName) _nameText.SetLocalizationReference((LocalizedKey)config.CharacterNameLocId);
        SelectImage();
        // Loading happens here alone; SelectImage by itself just switches pictures on and off.
        if (_currentImage is { } picture) Show(picture);
        SetSizeAndPosition(pos, pivot, width, height);
    }

    /// <summary>
    /// The four labels differ in the room they leave free. A head without a button, for example,
    /// takes _textWithHead, and the other three are switched off.
    /// </summary>
    public void SelectText()
    {
        bool hasHead = _config.Style == Style.Head;
        _currentText = (hasHead, _buttonEnabled) switch { (true, true) => _textWithHeadAndButton, (true, false) => _textWithHead,
            (false, true) => _textWithButton, _ => _text };
        foreach (var label in (ReadOnlySpan<LocalizedTextLabel>)[_text, _textWithHead, _textWithButton, _textWithHeadAndButton])
            label.Object.ActiveSelf = label == _currentText;
        _currentText.SetLocalizationReference("TutorialTexts", _config.Text);
        _currentText.Align = _config.TextAlignment switch { TutorialMessageBoxConfig.LeftAligned => TextAlign.Left,
            TutorialMessageBoxConfig.RightAligned => TextAlign.Right, _ => TextAlign.Center };
        _head.Object.ActiveSelf = hasHead;
        // Beside a head the bubble begins at 150 - 22 = 128, so the head overlaps it by 22.
        _bubble.Fill(hasHead ? HeadSize - 22 : 0);
    }

    public void SelectImage()
    {
        _currentImage = string.IsNullOrEmpty(_config.CharacterImage) ? null : _config.Style switch
        {
            Style.FullBody => _config.CharacterInFront ? _fullBodyImageFront : _fullBodyImage,
            Style.Head => _headImage,
            _ => null,
        };
        // Without a picture _currentImage is null, equals none of the three, and all are hidden.
        foreach (var picture in (ReadOnlySpan<AsyncImageLoader>)[_fullBodyImage, _fullBodyImageFront, _headImage])
            picture.Object.ActiveSelf = picture == _currentImage;
    }

    private void Show(AsyncImageLoader picture)
    {
        picture.LoadSpriteFromAddress($"TutorialPopups/{_config.CharacterImage}.png", true);
        // With both offsets 0 the anchor from Build stays. Otherwise both axes are replaced: (0.3,
        // 0.1) gives the anchor (0.3, 0.6).
        if (_config.CharacterOffsetX != 0 || _config.CharacterOffsetY != 0)
            picture.Rect.AnchorMin = picture.Rect.AnchorMax = new Vector2(_config.CharacterOffsetX, _config.CharacterOffsetY + 0.5f);
        // A scale of 0 or less leaves the size as it is.
        if (_config.CharacterScale > 0) picture.Transform.LocalScale = new Vector3(_config.CharacterScale, _config.CharacterScale, 1);
    }

    public void SetSizeAndPosition(Vector2 pos, Vector2 pivot, float width, float height)
    {
        float scale = Host.Screen.Scale;
        // Set before the position, because LocalPosition says where the pivot lies.
        Rect.Pivot = pivot;
        // 600 pixels at a scale of 2 become 300 units. Dividing keeps the sign, so a negative
        // height still asks for a fit.
        Rect.LocalPosition = (Vector2)Transform.Parent!.PointToLocal(pos);
        (_width, _height, _dirty) = (width / scale, height / scale, true);
        _currentText.SmallestSize = _height >= 0 ? SmallestText : 0;      // a bubble that grows needs no smaller words
        UpdateSize();
    }

    public void UpdateSize()
    {
        // SizeDelta is negative, minus the label's margins: a box 400 wide without a head leaves
        // 400 - 84 = 316 for the text. The 1 keeps the width above zero in a very narrow box.
        float height = _height >= 0 ? _height : _currentText.MeasureFor(MathF.Max(1, _width + _currentText.Rect.SizeDelta.X)).Y;
        // Subtracting the negative value adds the margins, for a given height too: without a
        // button the box becomes 26 + 26 = 52 taller than its text.
        height -= _currentText.Rect.SizeDelta.Y;
        // With a head the box is at least 150 + 8 = 158 high.
        Rect.SetSize(new Vector2(_width, _config.Style == Style.Head ? MathF.Max(height, HeadSize + Air) : height));
        KeepOnScreen();
    }

    /// Beside a spot at the edge there may be no room.
    private void KeepOnScreen()
    {
        var room = ((UiRect)Transform.Parent!).Area;
        // The box's lower edge: at Y 50 with pivot 0.5 and height 200 it is -50. In a room that
        // begins at 0 the lowest place is 8, so the box moves up by 58.
        float low = Rect.LocalPosition.Y - Rect.Pivot.Y * Rect.Height, lowest = room.Y + Air;
        // Math.Clamp throws if its upper bound is below the lower one, as it would be for a box
        // taller than the room. Max prevents that, and such a box stays at the bottom.
        float wanted = Math.Clamp(low, lowest, MathF.Max(lowest, room.YMax - Rect.Height - Air));
        Rect.LocalPosition += new Vector3(0, wanted - low, 0);
    }

    protected override void LateUpdate()
    {
        // Measuring text in each frame is spared: one pass follows each SetSizeAndPosition.
        if (!_dirty) return;
        UpdateSize();
        _dirty = false;
    }
}
