using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Client;

/// Lets the player choose an emote, and shows those of both sides.
public sealed partial class EmoteSelector : Component
{
    private static readonly Vector2 _roomForNames = new(0, -96), _roomForStrip = new(0, 172);      // logical units, in recordings

    [Authored] private EmoteIcons _emoteIcons = new();
    [Authored] private ScalingButton _showHideButton = null!, _imagePrototype = null!, _textPrototype = null!;
    [Authored] private UiRect _layout = null!, _iconLayout = null!, _textLayout = null!;
    [Authored] private EmoteBubble _topBubble = null!, _bottomBubble = null!;

    private InvisibleButton? _closeButton;
    private HitArea? _closeButtonRaycastTarget;

    public Action<EmoteId>? EmoteSelected;

    public ScalingButton ShowHideButton => _showHideButton;

    /// In a recording nobody adds anything, and other things lie at both edges.
    public void OnlyListen()
    {
        _showHideButton.Object.ActiveSelf = false;
        ((UiRect)_topBubble.Transform).AnchoredPosition += _roomForNames;
        ((UiRect)_bottomBubble.Transform).AnchoredPosition += _roomForStrip;
    }

    protected override void OnFirstFrame()
    {
        EngineConsole.Info("Start");
        _closeButton = Object.GetInChildren<InvisibleButton>(inactiveToo: true);
        _closeButtonRaycastTarget = _closeButton?.Get<HitArea>();
        _topBubble.Object.ActiveSelf = _bottomBubble.Object.ActiveSelf = false;
        _closeButton?.OnClick.AddListener(ToggleEmoteSelector);
        _showHideButton.OnClick.AddListener(ToggleEmoteSelector);
        _imagePrototype.Object.ActiveSelf = _textPrototype.Object.ActiveSelf = false;
        Rebuild();
        HideEmoteSelector();
    }

    public void Rebuild()
    {
        EngineConsole.Info("Rebuild");
        Clear(_iconLayout);
        Clear(_textLayout);
        foreach (var emote in _emoteIcons.Emotes)
            if (emote.Icon is { } icon) Add(_imagePrototype, _iconLayout, emote).GetInChildren<Image>()!.Sprite = icon;
            else if (emote.LocalizedText is { } text && text.IsValid())
                Add(_textPrototype, _textLayout, emote).GetInChildren<LocalizedTextLabel>()!.SetLocalizationReference(text);

        static void Clear(UiRect layout)
        {
            while (layout.Children.Count > 1) layout.Children[^1].Object.Destroy();      // the first is the pattern
        }
    }

    private SceneObject Add(ScalingButton prototype, UiRect layout, EmoteIcons.Emote emote)
    {
        var made = prototype.Object.Copy(layout);
        made.ActiveSelf = true;
        made.Get<ScalingButton>()!.OnClick.AddListener(() =>
        {
            EmoteSelected?.Invoke(emote.Id);
            HideEmoteSelector();
            ShowBottomEmote(emote.Id);
        });
        return made;
    }

    public void HideEmoteSelector() => SetOpen(false);
    public void ToggleEmoteSelector() => SetOpen(!_layout.Object.ActiveSelf);

    private void SetOpen(bool isOpen)
    {
        if (_closeButtonRaycastTarget is { } area) area.Enabled = isOpen;
        _layout.Object.ActiveSelf = isOpen;
    }

    public void ShowTopEmote(EmoteId iconId) => Show(_topBubble, iconId);
    public void ShowBottomEmote(EmoteId iconId) => Show(_bottomBubble, iconId);

    private void Show(EmoteBubble bubble, EmoteId iconId)
    {
        if (!_emoteIcons.TryGet(iconId, out var emote)) return;
        bubble.SetEmote(emote!);
        AudioWrapper.Instance?.PostEvent(emote!.Sound);
    }
}
