/*
 * Runs the menu scene: it holds the state that the paging, stack, entry and bookmark code shares,
 * and drives that code from Update. OnCreated builds the look; OnFirstFrame makes the stacks,
 * starts on the middle page and has the panels loaded. Update then waits for panels and character
 * assets, runs InitPanels once and, as soon as the modals are ready too, RunEntryActions once.
 * Page keys, periodic checks and new-feature updates have to wait for InitPanels. _bookmark and
 * FirstVisitToMainMenu are static and carry over from one menu to the next.
 */
global using MenuPanel = Proto.MainMenuScene.Types.Panel;

using Engine.Ui;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// The home between battles: five pages side by side, each with a stack of panels.
public sealed partial class MainMenuScene : SceneRoot
{
    public enum EPanelPlacementGroup { FarLeft, Left, Middle, Right, FarRight }
    public enum AnimState { Idle, HorizontalFocusChange, Dragging }

    // Authored
    public float FocusAnimTime { get; set; } = 0.5f;              // seconds
    public float BottomIconMaxScale { get; set; } = 1.2f;
    public float BottomIconMaxMoveUp { get; set; }                // logical units
    public Sprite? BackSprite { get; set; }

    private Canvas _rootCanvas = null!;
    private SceneObject _defaultPanelBackground = null!;
    private UiRect _panelsRoot = null!;
    private Image BottomSelectorIndicator = null!;
    private UiRect BottomPanel = null!;

    // Moves from page to page
    private int _focusPanel, _prevFocusPanel;
    /// <summary>
    /// Seconds since the move began, its length, and the share of the strip at which it began.
    /// </summary>
    private float _focusAnim, _focusTotalTime, _fromNormPos;
    private AnimState _animState;

    /// <summary>
    /// Empty until OnFirstFrame; StoreBookmark and OnScreenResized test for that.
    /// </summary>
    private PanelBaseEntry[] _panelStack = [];
    private NewFeatureMarks _newFeatures = null!;
    private int _initFrameTicker;
    private int _unreadMessages;
    /// <summary>
    /// _panelsLoadingDone opens the way to _isInitialized, and that to _asyncInitComplete.
    /// </summary>
    private bool _isInitialized, _asyncInitComplete, _panelsLoadingDone, _hasOffersLeft;
    private Game.Backend.Sdk.PurchaseInfo? _latePayment;

    // After something that was tapped away
    private SceneObject _restCover = null!;
    private float _restLeft, _longestRestLeft;
    private Action? _opensOnceQuiet;
    /// <summary>
    /// The panel that was current when OpenOnceQuiet was called; if another one is current later,
    /// the action is dropped.
    /// </summary>
    private MainMenuPanelBase? _opensOn;

    // These outlive the scene
    private static MainMenuScene? _instance;
    private static MainMenuBookmark? _bookmark = new();
    /// <summary>
    /// Turns false when the first menu is destroyed, so it holds for the whole of that first visit.
    /// </summary>
    public static bool FirstVisitToMainMenu { get; private set; } = true;

    public static MainMenuScene? Instance => _instance.Exists() ? _instance : null;

    /// One for each page, from left to right.
    [NotAuthored]
    public PanelStackEntry[] PanelRoots { get; private set; } = [];

    protected override void OnCreated()
    {
        _instance = this;
        DebugGlobals.DevLaunchMechanism = default;
        BuildLook();
        Shell.Instance?.SetCanvasCamera(_rootCanvas, (int)UiSortingOrder.SceneRoot);
        Rozaru.Modals.Get()?.AddPrimaryFullScreenCanvas(_rootCanvas);
        ApplyOptions();
    }

    private static void ApplyOptions()
    {
        if (Rozaru.SaveGame.Get()?.Load().Options is not { } options) return;
        Haptics.Enabled = !options.DisableHaptics;
        if (SimpleAudio_Manager.instance is not { } audio) return;
        audio.MuteMusic(options.MuteMusic);
        audio.MuteSFX(options.MuteSfx);
        audio.PlayMusic("menu_theme");
    }

    protected override void OnFirstFrame()
    {
        _panelStack = [.. PanelRoots.Select(_ => new PanelBaseEntry())];
        // The middle page, index 2 of five; RestoreBookmark may move the focus.
        _focusPanel = _prevFocusPanel = PanelRoots.Length / 2;
        for (int i = 0; i < PanelRoots.Length; i++)
        {
            // A copy for each button: the lambdas would otherwise share i and see its last value,
            // 5.
            int root = i;
            PanelRoots[i].ButtonRoot.OnClick.AddListener(() => OnPageTapped(root));
        }
        SizeRoots();
        _newFeatures = new NewFeatureMarks([.. PanelRoots.Select(root => root.Announced)]);
        ShowNewFeatures();
        _newFeatures.ConsumeAtServer();
        PreloadPanels();
        Rozaru.TopBar.Get()?.SetSceneLayoutConfig(true, null);
    }

    /// <summary>
    /// Without a Modals service there is no preloading to wait for.
    /// </summary>
    public override InitCompleteResult IsAsyncInitComplete() =>
        _isInitialized && Rozaru.Modals.Get() is not { IsModalsPreloadingDone: false } ? InitCompleteResult.Ready : InitCompleteResult.NotReady;

    protected override void Update()
    {
        base.Update();
        // Before UpdateQuiet, which waits while the cover is up: a cover that ends now holds
        // nothing back for another frame.
        UpdateRest();
        UpdateQuiet();
        UpdatePaging();
        UpdateBottomBar();
        if (Clock.Frame % 30 == 0) CountMessages();
        if (!_isInitialized)
        {
            // At least the second Update, with the panels placed and none still loading. Character
            // assets that are missing count as not ready, since null != true holds.
            if (++_initFrameTicker < 2 || !_panelsLoadingDone || _panelStack.Any(entry => entry.All.Any(panel => panel.IsLoading))
                || NewCharacterAssets.Instance?.HasInitCompleted() != true)
                return;
            InitPanels();
            _isInitialized = true;
        }
        // In the frame in which it is ready: rewards come before whoever explains the menu.
        if (!_asyncInitComplete && IsAsyncInitComplete() == InitCompleteResult.Ready)
        {
            _asyncInitComplete = true;
            RunEntryActions();
            Rozaru.Player.Get()?.RegisterAdPlacements();
        }
        if (HasUiFocus && !Shell.ClientInterface.DialogueInProgress())
        {
            TurnPagesByKey();
            CheckPeriodically();
        }
        Rozaru.Player.Get()?.CheckScheduledSnapshotRefresh();
        if (!_newFeatures.Update()) return;
        ShowNewFeatures();
        _newFeatures.ConsumeAtServer();
    }

    /// For developers.
    private void TurnPagesByKey()
    {
        if (GetCurrentPanel() is { Fullscreen: true } || Rozaru.DebugInput.Get() is not { } keys) return;
        if (keys.CheckKey(DebugInputIntents.Intent.NavigatePanelRight, Key.Right)) SetStateFocusPanel(_focusPanel + 1, true);
        else if (keys.CheckKey(DebugInputIntents.Intent.NavigatePanelLeft, Key.Left)) SetStateFocusPanel(_focusPanel - 1, true);
    }

    private void ShowNewFeatures()
    {
        foreach (var root in PanelRoots) root.ButtonRoot.SetupUnlockTween(_newFeatures.IsNew(root.Announced));
    }

    private void InitPanels()
    {
        _newFeatures.Begin();
        for (int i = 0; i < _panelStack.Length; i++)
        {
            var stack = _panelStack[i].Stack;
            // False for every page when RestoreBookmark has dropped the bookmark; the panels then
            // get null.
            bool isMarked = _bookmark?.CurrentPanelRoot == i;
            // Stack and marks have the same order, so the panel at index 1 gets mark 1. Where the
            // stack is longer than the marks, the rest get null.
            if (isMarked)
                for (int at = 0; at < stack.Count; at++)
                    if (_panelStack[i].All.Contains(stack[at]))      // what is lent is set up at home
                        stack[at].OnInit(i, this, _bookmark!.CurrentPanelStackBookmarks.ElementAtOrDefault(at));
            foreach (var panel in _panelStack[i].All)
                if (!isMarked || !stack.Contains(panel)) panel.OnInit(i, this, null);
        }
        foreach (var root in PanelRoots) root.ButtonRoot.ForceBadgeCheckConditions();
        // After OnInit, so that a restored top panel is entered only once it has been set up.
        EnterRestoredPanel();
        UpdateBackLook();
        // The move to the bookmarked page was cut short by GoIdle, so the strip is placed
        // directly: index 2 of five gives 0.4.
        HorizontalNormalizedPosition = _focusPanel / (float)PanelRoots.Length;
        StoreBookmark();
    }

    protected override void OnDisabled()
    {
        // A restart keeps the bookmark as it last was.
        if (!Shell.IsRestartingGame) StoreBookmark();
    }

    protected override void OnDestroyed()
    {
        GlobalAudioHandler.Instance?.SetTransitionState(false, false, true, true, false, false);
        if (_instance == this) _instance = null;      // the next one may be there already
        FirstVisitToMainMenu = false;
        if (Rozaru.Modals.Get() is { } modals) modals.RemovePrimaryFullScreenCanvas(_rootCanvas);
    }
}
