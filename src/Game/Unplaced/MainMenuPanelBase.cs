/*
 * Gives main menu panels their way to the menu scene, for finding other panels and for stacking
 * them. A panel pushes and pops on the stack of its own root, given by _myMenuRootIndex. Without a
 * menu scene, lookups give null and stack calls do nothing.
 */
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public abstract partial class MainMenuPanelBase
{
    public TopBarLayoutConfig? TopBarLayout => _topBarLayout;

    public int MenuRootIndex => _myMenuRootIndex;

    public virtual bool ShowsEnergyInUpperPosition() => false;
    /// <summary>
    /// The shell's safe area stands in while there is no menu scene.
    /// </summary>
    public Rect GetMenuPanelSafeAreaRect() => MenuScene?.GetMenuPanelSafeAreaRect() ?? Shell.SafeArea;
    public MainMenuPanelBase? GetPanel(MenuPanel id) => MenuScene?.GetPanel(id);
    public void PopStack() => MenuScene?.PopStack(_myMenuRootIndex, 1);
    /// <summary>
    /// An id that leads to no panel is ignored, so null never reaches the stack.
    /// </summary>
    public void PushStack(MenuPanel id) { if (GetPanel(id) is { } panel) PushStack(panel); }
    public void PushStack(MainMenuPanelBase panel) => MenuScene?.PushStack(_myMenuRootIndex, panel);
    public void PushStack(IEnumerable<MainMenuPanelBase> panels) => MenuScene?.PushStack(_myMenuRootIndex, panels);
}
