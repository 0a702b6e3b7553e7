/*
 * Gives menu pages access to their scene: panel stacks, safe area and focus by tutorial id. A page
 * passes its own root index with each stack call, and these calls do nothing while it has no
 * MenuScene.
 */
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

public sealed partial class MainMenuPageButton
{
    public void Setup() => SetOriginal();
}

public abstract partial class MainMenuPanelBase
{
    public TopBarLayoutConfig? TopBarLayout => _topBarLayout;

    public int MenuRootIndex => _myMenuRootIndex;

    public virtual bool ShowsEnergyInUpperPosition() => false;
    /// <summary>
    /// Without a scene there is no bottom bar to subtract, so the whole safe area is used.
    /// </summary>
    public Rect GetMenuPanelSafeAreaRect() => MenuScene?.GetMenuPanelSafeAreaRect() ?? Shell.SafeArea;
    public MainMenuPanelBase? GetPanel(MenuPanel id) => MenuScene?.GetPanel(id);
    public void PopStack() => MenuScene?.PopStack(_myMenuRootIndex, 1);
    /// <summary>
    /// An id that finds no panel pushes nothing.
    /// </summary>
    public void PushStack(MenuPanel id) { if (GetPanel(id) is { } panel) PushStack(panel); }
    public void PushStack(MainMenuPanelBase panel) => MenuScene?.PushStack(_myMenuRootIndex, panel);
    public void PushStack(IEnumerable<MainMenuPanelBase> panels) => MenuScene?.PushStack(_myMenuRootIndex, panels);
}

public sealed partial class MainMenuScene
{
    public void ClearBookmark() => _bookmark = null;

    /// Taps the page button that has this name in tutorials, and tells its page what to bring into view.
    public void ForceFocusToPanel(UIElementId panelButtonElementId, UIElementId centerElementId)
    {
        // The index found here serves both PanelRoots and _panelStack, so the two must keep the
        // same order.
        int root = Array.FindIndex(PanelRoots, entry => entry.ButtonRoot.Get<TutorialUiElement>()?.Id == panelButtonElementId);
        if (root < 0) return;
        // The click goes first, so its listeners have run before the root's panel is read.
        PanelRoots[root].ButtonRoot.OnClick.Invoke();
        if (_panelStack[root].AnimRoot is { } panel) panel.CenterToElementId = centerElementId;
    }

    /// Pixels of the window, without the bar of page buttons.
    public Rect GetMenuPanelSafeAreaRect()
    {
        var area = Shell.SafeArea;
        // Turns the bar height into pixels. A bar of 150 at scale 1.2 takes 180, so an area with Y
        // 0 and height 1920 becomes Y 180 and height 1740.
        float bar = BottomPanel.Height * Host.Screen.Scale;
        return new Rect(area.X, area.Y + bar, area.Width, area.Height - bar);
    }
}
