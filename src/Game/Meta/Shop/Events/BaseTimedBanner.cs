using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Ui;
using static Game.Floor.LocalizationEntries;

namespace Game.Meta;

/// The board of an event or an advert: a picture with a title, and a clock that says when it begins or ends.
public abstract partial class BaseTimedBanner : TolvenarkFiniteStateMachine
{
    public enum ModeState { Waiting, Started, Ended, Disabled, ComingSoon }

    public sealed partial class ModeParams
    {
        public LocalizedKey? Title, Subtitle, Description;      // without a description there is no info button
        public BannerOffsets? BannerOffsets;
        public string BannerImageAddress = "";
        public long StartTime, EndTime;                         // unix seconds
        public bool UsesTimer = true, Interactable, ShowLiveIcon;
        public LocalizedKey? EndsInTimerText;
        public Vector2 BadgePositionOffset;
        public List<UiTemplateTextEx> FloatingTexts = [];
        public List<UiStickerInfoEx> Stickers = [];

        public override string ToString() => $"{Title}";
    }

    // Authored: each may be missing
    [Authored] private ScalingButton? _button, _infoButton;
    [Authored] private SceneObject? _liveSticker, _onEndedElements;
    [Authored] private ClockTimer? _clockTimer;
    [Authored] private Label? _comingSoonText, _newEventSoonText;
    [Authored] private TolvenarkBadge? _notificationBadge;
    [Authored] private AsyncImageLoader? _imageLoader;
    [Authored] private LocalizedTextLabel? modeNameText, _descriptionText;
    [Authored] private UiRect? _infoContainer;
    [Authored] private bool _showNotificationBadge;

    private ModeParams _currentModeParams = new();
    private UiTemplateBannerExtensions? _controller;

    public TolvenarkBadge? Badge => _notificationBadge;
    public ModeParams CurrentModeParams => _currentModeParams;
    protected ScalingButton? BannerButton => _button;

    private static long ServerTime => Rozaru.Player.Get()?.ServerTimeRaw ?? 0;

    protected override void OnCreated()
    {
        if (Transform.Children.Count == 0) BuildLook();
        _button?.OnClick.AddListener(OnClick);
        _infoButton?.OnClick.AddListener(ShowInfo);
        CreateState(ModeState.Waiting, CountToStart, OnWaiting, null);
        CreateState(ModeState.Disabled, () => { }, OnClosed, null);
        CreateState(ModeState.Ended, () => { }, OnOver, null);
        CreateState(ModeState.Started, CountToEnd, OnStarted, null);
        CreateState(ModeState.ComingSoon, null, OnClosed, null);
        _notificationBadge?.AddNewGetter(() => _showNotificationBadge ? 1 : 0);
    }

    protected override void OnFirstFrame()
    {
        if (Rozaru.Player.Get() is { } player) player.InventoryChangedEvent += OnInventoryChanged;
    }

    protected override void OnDestroyed()
    {
        if (Shell.Instance is not null && Rozaru.Player.Get()?.MetaGame is { } rules) rules.InventoryChangedEvent -= OnInventoryChanged;
    }

    protected virtual void OnClick() { }
    protected virtual void OnInventoryChanged() { }

    private void ShowInfo()
    {
        if (_currentModeParams.Description is { } text) MessageBoxSmallModal.Open().SetLocalizedMessage(text);
    }

    protected virtual void SetupInternal(ModeParams modeParams)
    {
        ClearState();
        _currentModeParams = modeParams;
        if (_button is { } button) button.Interactable = modeParams.Interactable;
        if (modeParams.Subtitle is { } subtitle) _descriptionText?.SetLocalizationReference(subtitle);
        if (modeParams.Title is { } title) modeNameText?.SetLocalizationReference(title);
        if (_infoButton is { } info) info.Object.ActiveSelf = modeParams.Description is not null;
        SetInitialState();
        if (modeParams.BannerImageAddress.Length > 0) _imageLoader?.LoadSpriteFromAddress(modeParams.BannerImageAddress, true);
        if (modeParams.BannerOffsets is { } offsets) Place(offsets);
        ShowExtras(modeParams);
        if (_notificationBadge is not { } badge) return;
        badge.SetOffset(modeParams.BadgePositionOffset.X, modeParams.BadgePositionOffset.Y);
        OnInventoryChanged();
        badge.ForceCheckConditions();
    }

    /// One that has not begun yet counts down to its beginning.
    protected virtual void SetInitialState()
    {
        var mode = _currentModeParams;
        if (mode.UsesTimer && (mode.StartTime < 0 || mode.EndTime <= 0)) ChangeState(ModeState.Disabled);
        else ChangeState(mode.UsesTimer && mode.StartTime > ServerTime ? ModeState.Waiting : ModeState.Started);
    }

    /// Another banner takes down what the last one had drawn over the picture.
    private void ShowExtras(ModeParams mode)
    {
        if (_controller is { } old) old.Clear();
        if (mode.FloatingTexts.Count + mode.Stickers.Count == 0 || _imageLoader is not { } picture) return;
        _controller ??= picture.Object.Add<UiTemplateBannerExtensions>();
        _controller.SetParentForComponents(picture.Rect);
        foreach (var text in mode.FloatingTexts) _controller.AddFloatingText(text);
        foreach (var sticker in mode.Stickers) _controller.AddSticker(sticker);
    }

    // States

    private void Show(bool isDimmed, bool isLive, bool isSoon, bool hasEnded, bool hasText)
    {
        _button?.SetDimmed(isDimmed);
        if (_liveSticker is { } live) live.ActiveSelf = isLive;
        if (_comingSoonText is { } soon) soon.Object.ActiveSelf = isSoon;
        if (_onEndedElements is { } ended) ended.ActiveSelf = hasEnded;
        if (_descriptionText is { } text) text.Enabled = hasText;
    }

    private void OnWaiting(FSMState? from)
    {
        _clockTimer?.Show(false, UI_STARTING_IN);
        Show(isDimmed: true, isLive: false, isSoon: false, hasEnded: false, hasText: true);
    }

    private void OnStarted(FSMState? from)
    {
        if (_currentModeParams.UsesTimer) _clockTimer?.Show(from == ModeState.Waiting, _currentModeParams.EndsInTimerText ?? UI_ENDS_IN);
        else _clockTimer?.Hide(false, false);
        Show(isDimmed: false, _currentModeParams.ShowLiveIcon, isSoon: false, hasEnded: false, hasText: true);
        OnInventoryChanged();
    }

    private void OnOver(FSMState? from)
    {
        _clockTimer?.Hide(from == ModeState.Started, false);
        Show(isDimmed: true, isLive: false, isSoon: false, hasEnded: true, hasText: false);
    }

    /// Neither open nor about to be.
    private void OnClosed(FSMState? from)
    {
        _clockTimer?.Hide(false, false);
        Show(isDimmed: true, isLive: false, isSoon: true, hasEnded: false, hasText: false);
    }

    private void CountToStart()
    {
        if (_currentModeParams.StartTime < 1) return;
        if (ServerTime >= _currentModeParams.StartTime) ChangeState(ModeState.Started);
        else _clockTimer?.UpdateTimer(_currentModeParams.StartTime - ServerTime);
    }

    private void CountToEnd()
    {
        if (_currentModeParams.EndTime < 1) return;
        if (ServerTime >= _currentModeParams.EndTime) ChangeState(ModeState.Ended);
        else _clockTimer?.UpdateTimer(_currentModeParams.EndTime - ServerTime);
    }
}
