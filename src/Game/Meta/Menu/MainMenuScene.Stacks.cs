/*
 * Pushes and pops panels on a page's stack, whose last entry is the current one. Both ways run
 * LeaveTop, change the list, then run EnterTop, so that the old top is told before it is covered
 * or removed. EnterTop lays the panels under the right page, sizes and enters the new top, and
 * then brings the back button, the bookmark and the triggers up to date. OnBackPressed pops, goes
 * to the middle page or offers to leave the game.
 */
using Game.Floor;

namespace Game.Meta;

/// Panels that open over the first one of a page.
public sealed partial class MainMenuScene
{
    public MainMenuPanelBase? PushStack(int root, MainMenuPanelBase panel) => PushStack(root, [panel]);

    /// Also a panel of another page: whoever goes back from it is here again.
    public MainMenuPanelBase? PushStack(MenuPanel id) => GetPanel(id) is { } panel ? PushStack(_focusPanel, panel) : null;

    /// For panels that tutorials have no name for.
    public T? PushStack<T>() where T : MainMenuPanelBase
    {
        // Looks on the focused page only. Null means not found there or on the stack already, and
        // nothing changes.
        if (_panelStack[_focusPanel].All.OfType<T>().FirstOrDefault() is not { } panel || _panelStack[_focusPanel].Stack.Contains(panel)) return null;
        PushStack(_focusPanel, panel);
        return panel;
    }

    /// <summary>
    /// Of several panels only the last is entered; the others lie beneath it until it is popped.
    /// </summary>
    public MainMenuPanelBase? PushStack(int root, IEnumerable<MainMenuPanelBase> panels)
    {
        LeaveTop(root);
        _panelStack[root].Stack.AddRange(panels);
        EnterTop(root);
        if (Shell.Instance is not null) Shell.ClientInterface.DismissReminder();
        return GetCurrentPanel(root);
    }

    public void PopStack(int root, int popCount)
    {
        var stack = _panelStack[root].Stack;
        if (popCount < 0 && stack.Count <= 1) return;
        AudioWrapper.Instance?.PostEvent("play_ui_gen_button_back");
        LeaveTop(root);
        // From a stack of three, 1 removes one panel; 0, -1 or 5 remove two.
        if (popCount < 1 || popCount >= stack.Count) popCount = stack.Count - 1;      // the first panel stays
        stack.RemoveRange(stack.Count - popCount, popCount);
        EnterTop(root);
    }

    public void ResetCurrentPanelStack() => PopStack(_focusPanel, -1);

    public void ResetOtherPanelStacks()
    {
        for (int i = 0; i < _panelStack.Length; i++)
            if (i != _focusPanel) PopStack(i, -1);
    }

    private void LeaveTop(int root)
    {
        if (GetCurrentPanel(root) is not { } top) return;
        top.OnSetCurrentInStack(false);
        top.OnLeave();
    }

    private void EnterTop(int root)
    {
        foreach (var entry in _panelStack) Top(entry)?.OnSetCurrentInStack(true);      // what was lent is on top at home again
        // Before ShowOnTop: Lay fills a panel that it moves, which would undo the full-screen
        // size.
        ShowStacks();
        if (GetCurrentPanel(root) is { } top)
        {
            ShowOnTop(top);
            top.OnEnter();
        }
        UpdateBackLook();
        StoreBookmark();
        AskTriggersAgain();
    }

    private void ShowOnTop(MainMenuPanelBase panel)
    {
        if (panel.Fullscreen)
        {
            bool isActive = panel.Object.ActiveSelf;
            panel.Object.ActiveSelf = false;      // it wakes up with its new size
            (panel.Rect.Pivot, panel.Rect.AnchoredPosition) = (new Vector2(0.5f, 1), Vector2.Zero);
            panel.Rect.SetSize(_rootCanvas.Rect.Size);
            panel.Object.ActiveSelf = isActive;
        }
        BottomPanel.Object.ActiveSelf = !panel.Fullscreen;
        // GoIdle sets this again once the move is over.
        _defaultPanelBackground.ActiveSelf = panel.ShowDefaultBackground || _animState != AnimState.Idle;      // others slide past
    }

    public override void OnBackPressed()
    {
        if (GetCurrentPanel()?.TakeBack() == true) return;
        int middle = PanelRoots.Length / 2;
        if (_panelStack[_focusPanel].Stack.Count > 1) PopStack(_focusPanel, 1);
        else if (_focusPanel == middle) ShowExitGameModal();
        else SetStateFocusPanel(middle, true);
    }
}
