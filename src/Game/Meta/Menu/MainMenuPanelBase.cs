using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// A screen of the main menu. The scene says when it is on top and when its page is in sight.
public abstract partial class MainMenuPanelBase : Component
{
    /// What lies over the page at its top and foot, in logical units.
    public const float TopBarHeight = 130, NavigationHeight = 144;

    [Authored] private MainMenuScene.EPanelPlacementGroup _panelPlacement = MainMenuScene.EPanelPlacementGroup.Middle;
    [Authored] private bool _isRootPanel = true, _showDefaultBackground = true;
    [Authored] private TopBarLayoutConfig? _topBarLayout;

    /// The loading screen stays until all pages can be seen.
    public virtual bool IsLoading => false;

    /// Covers the bar of page buttons too.
    public bool Fullscreen { get; set; }
    public ScalingButton? CloseButton { get; set; }

    private bool _isCurrentInStack, _shouldShowPanelStack, _isCurrentTab = true;
    private MainMenuScene? _menuScene;
    private int _myMenuRootIndex;
    private Canvas _canvas = null!;
    private readonly List<MainMenuPanelBase> _tabPanels = [];
    private int _currentTabIdx = -1, _topBarLayoutTicket;

    public UiRect Root => Rect;
    public MainMenuScene.EPanelPlacementGroup PanelPlacement => _panelPlacement;
    public bool IsRootPanel => _isRootPanel;
    public bool ShowDefaultBackground => _showDefaultBackground;
    public MainMenuScene? MenuScene => _menuScene.Exists() ? _menuScene : null;
    public bool IsVisible => _canvas.Draws;
    public bool IsCurrentlyInFocus => _isCurrentInStack && _shouldShowPanelStack && _isCurrentTab;

    public virtual MenuPanel TutorialPanelId => MenuPanel.Invalid;
    public virtual Proto.UIElementId CenterToElementId { get; set; }

    protected override void OnCreated()
    {
        _canvas = Object.Add<Canvas>();
        Draw(false);
        if (Rozaru.Player.Get() is { } player) player.InventoryChangedEvent += OnInventoryChanged;
    }

    protected override void OnDestroyed()
    {
        _menuScene = null;
        if (Rozaru.Player.Get() is { } player) player.InventoryChangedEvent -= OnInventoryChanged;
    }

    public virtual void OnInit(int rootIndex, MainMenuScene menuScene, MainMenuSubPanelBookmark? bookmark) =>
        (_myMenuRootIndex, _menuScene) = (rootIndex, menuScene);

    public virtual void OnVisibilityChanged(bool isVisible)
    {
        if (isVisible) Rozaru.Analytics.Get()?.ScreenOpened(GetType().Name);
    }

    public virtual void OnEnter()
    {
        if (_topBarLayout is null || Rozaru.TopBar.Get() is not { } bar) return;
        bar.PopLayoutConfig(ref _topBarLayoutTicket);      // whoever comes back after a battle enters twice
        bar.PushLayoutConfig(true, _topBarLayout, ref _topBarLayoutTicket);
    }

    public virtual void OnLeave()
    {
        CurrentTab?.OnLeave();
        if (_topBarLayoutTicket != 0) Rozaru.TopBar.Get()?.PopLayoutConfig(ref _topBarLayoutTicket);
    }

    /// The back key ends something on the page itself, if there is anything to end.
    public virtual bool TakeBack() => false;
    public virtual void OnInventoryChanged() { }
    public virtual MainMenuSubPanelBookmark? StoreBookmark() => new();
    public virtual int GetBadgeNewCount() => _tabPanels.Sum(tab => tab.GetBadgeNewCount());
    public virtual int GetBadgeInfoCount() => _tabPanels.Sum(tab => tab.GetBadgeInfoCount());

    public void OnSetCurrentInStack(bool isCurrent)
    {
        _isCurrentInStack = isCurrent;
        UpdateActiveState();
    }

    public void OnSetStackActive(bool isActive)
    {
        _shouldShowPanelStack = isActive;
        UpdateActiveState();
    }

    public void OnSetTabActive(bool isActive)
    {
        _isCurrentTab = _isCurrentInStack = isActive;
        UpdateActiveState();
    }

    /// On top, it lives; only in sight, it draws.
    public void UpdateActiveState()
    {
        bool isActive = _isCurrentInStack && _isCurrentTab, isVisible = isActive && _shouldShowPanelStack;
        if (!isActive) Object.ActiveSelf = false;
        if (isVisible != _canvas.Draws)
        {
            Draw(isVisible);
            OnVisibilityChanged(isVisible);
        }
        if (isActive) Object.ActiveSelf = true;
    }

    private void Draw(bool isVisible) => (_canvas.Draws, _canvas.TakesHits) = (isVisible, isVisible);

    /// For a tutorial's step that points at something of the panel.
    public virtual void CenterOnTutorialElement(Proto.Tutorial.UIElement element) { }

    /// For a quest that shows where to go on.
    public virtual void SetupUsingQuestMetaData(Proto.GameData.Quests.QuestDefinition quest) { }

    public void PushStack<T>() where T : MainMenuPanelBase => MenuScene?.PushStack<T>();
}
