using Engine.Ui;
using Game.Floor;
using Proto.GameData.Quests;

namespace Game.Ui;

/// The base of every dialog: it slides in and out, closes by its button, by a tap beside it and by the back key,
/// and tells the top bar and the sound that it is open. Its first child is the content.
public abstract partial class Modal : Component
{
    /// How a hero or a spell is shown: as the player's, as one still to be found, or for a look.
    public enum InspectModalViewMode { Owned, NotOwned, Examine }

    private const float DontCare = -1;

    [Authored] private string _modalName = "";
    [Authored] private bool _fullScreen, _tapOutsideToClose, _backButtonClosesModal;
    [Authored] private bool _useDefaultFade = true;

    private Canvas? _canvas;
    private UiRect? _root;
    private Bool3 _tapOutsideToCloseOverride = Bool3.None;
    private float _originalFadeOutAlpha = DontCare, _customFadeOutAlpha = DontCare;
    private bool _closeButtonDisabled, _hasStarted;

    // Sliding
    private int _fadeDirection;      // 1 while it comes, -1 while it goes
    private float _fadeProgress;

    // Surroundings
    [Authored] private string _audioState = "";
    [Authored] private TopBarLayoutConfig? _customTopBarLayoutConfig;
    private SerializableBool3 _visibleTopBar2 = SerializableBool3.None;
    private string _previousAudioState = "";
    private int _topBarLayoutTicket;

    /// Its address too.
    public string ModalName => _modalName;

    internal void Follow(DialogAttribute dialog) =>
        (_modalName, _fullScreen, IsPage, _tapOutsideToClose, _backButtonClosesModal, _useDefaultFade) =
            (dialog.Name, dialog.FullScreen, dialog.IsPage, dialog.TapOutsideToClose, dialog.BackButtonClosesModal, dialog.UseDefaultFade);

    /// Covers the whole screen from the moment that it opens: no backdrop, and what the main scene shows is switched off.
    public bool IsFullScreenModal => _fullScreen;

    /// As large as the window, but it comes in over what the main scene shows. It stays in sight behind other dialogs.
    internal bool IsPage { get; private set; }

    public ButtonBase? CloseButton { get; set; }

    [NotAuthored] public bool UseDefaultFade { get => _useDefaultFade; set => _useDefaultFade = value; }
    [NotAuthored] public bool IsClosing { get; set; }
    [NotAuthored] public bool IsSystemModal { get; set; }

    /// Once, when the dialog has closed and before it is gone.
    public Action? OnClosedCallback { get; set; }

    public Canvas Canvas => _canvas ??= Get<Canvas>()!;
    public UiRect? Root => _root;
    public bool InputEnabled { get => Canvas.TakesHits; set => Canvas.TakesHits = value; }
    public bool IsInputEnabled => InputEnabled;
    public bool HasUiFocus => Rozaru.Modals.Get()?.GetTopModal(true) == this;

    /// Asked before it is in the scene: false keeps the dialog from opening.
    public virtual bool CanOpen() => true;

    /// Fills a dialog that no template fills.
    protected virtual void Build() { }

    /// For dialogs that a quest opens to show where to go.
    public virtual void SetupUsingQuestMetaData(QuestDefinition.Types.MetaData metaData) { }

    protected override void OnCreated()
    {
        Shell.Instance?.SetCanvasCamera(Canvas);
        if (Transform.Children.Count == 0) Build();
        FindRoot();
        if (SlidesItself) Slide(0);      // not seen in its place before it comes in
    }

    protected override void OnFirstFrame()
    {
        Rozaru.Analytics.Get()?.ScreenOpened(GetType().Name);
        FindRoot();
        (IsClosing, _hasStarted) = (false, true);
        if (CloseButton is { } button)
        {
            button.OnClick.AddListener(OnClosePressed);
            button.SetClickSfx(ButtonBase.Sfx.None);      // closing has a sound of its own
        }
        StartSlidingIn();
        SetModalAudioState();
        TakeBackdrop();
        ShowTopBar();
    }

    protected override void Update()
    {
        MoveSlide();
        if (!Host.Input.WasPressed(Key.Escape) || !CanTriggerBackPress()) return;
        Host.Input.Use(Key.Escape);
        OnBackPressed();
    }

    protected override void OnDestroyed()
    {
        GiveBackdropBack();
        HideCovered(0);
        Rozaru.Modals.Get()?.Forget(this);
    }

    private void FindRoot() => _root = Transform.Children.Count > 0 ? Transform.Children[0] as UiRect : null;

    public void Close()
    {
        if (IsDestroyed || _fadeDirection < 0 && SlidesItself) return;      // it is gone, or on its way
        IsClosing = true;
        OnClosing();
        Rozaru.Modals.Get()?.OnCloseModal(this, true);
        if (SlidesItself && _hasStarted) StartSlidingOut();
        else FinishClosing();      // also what nobody has seen yet
        if (_hasStarted) UnsetModalAudioState();
    }

    private void FinishClosing()
    {
        OnClosedCallback?.Invoke();
        if (Rozaru.Modals.Get() is { } modals) modals.DestroyModal(this, true);
        else Object.Destroy();
    }

    public virtual void OnClosePressed() => Close();

    public virtual void OnClosing()
    {
        HideTopBar();
        AudioWrapper.Instance?.PostEvent("play_ui_gen_button_back");
    }

    /// The back key does what the close button does, and closes whatever a tap beside it closes.
    public virtual void OnBackPressed()
    {
        if (_tapOutsideToCloseOverride == Bool3.None ? _backButtonClosesModal || _tapOutsideToClose || CloseButton is not null : _tapOutsideToCloseOverride)
            OnClosePressed();
    }

    public bool CanTriggerBackPress() =>
        HasUiFocus && InputEnabled && !_closeButtonDisabled
        && !Shell.ClientInterface.TutorialInProgress() && !Shell.ClientInterface.DialogueInProgress()
        && Rozaru.Orrish.Get()?.AnyAdIsShowing() != true;

    /// Decides for taps beside the dialog and for the back key.
    public Modal SetTapOutsideToClose(bool closes)
    {
        _tapOutsideToCloseOverride = new Bool3(closes);
        return this;
    }

    public Modal SetShowCloseButton(bool show)
    {
        if (CloseButton is { } button) button.Object.ActiveSelf = show;
        _closeButtonDisabled = !show;
        return this;
    }

    public bool IsCloseButtonDisabled => _closeButtonDisabled;

    public void MoveCloseButton(UiRect parent) => CloseButton?.Transform.SetParent(parent, keepWorld: false);

    public void CameraShake() => _root?.ShakePosition(new Vector3(5, 10, 0), 0.1f, rate: 1000, randomness: 1, calmsDown: false);

    /// The first finger, or the mouse, came down in this frame, or a key that found no button to press.
    public bool CheckTapOnScreen()
    {
        if (HasUiFocus && (Host.Input.WasPressed(Key.Enter) || Host.Input.WasPressed(Key.Space))) return true;
        foreach (var pointer in Host.Input.Pointers)
            if (pointer is { Id: 0, Phase: PointerPhase.Pressed }) return true;
        return false;
    }
}
