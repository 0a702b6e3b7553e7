/*
 * Moves the strip _panelsRoot so that the focused page fills the window. SetStateFocusPanel notes
 * where the strip is and starts a move; UpdatePaging, called from Update, carries it on through
 * Move until GoIdle ends it. Positions are shares of the whole strip, so page i of n lies at i / n
 * at any window size. While the strip moves, the previous and the focused page both count as
 * active; at rest only the focused one does.
 */
namespace Game.Meta;

/// Moves from page to page. Nothing is locked meanwhile: another move starts from where the pages are.
public sealed partial class MainMenuScene
{
    /// 0 shows the first page, 1 ÷ count the second.
    [NotAuthored]
    public float HorizontalNormalizedPosition
    {
        get => MathF.Abs(_panelsRoot.AnchoredPosition.X) / _panelsRoot.Width;
        // With five pages of 400 the strip is 2000 wide: 0.4 puts it at X = -800, where the third
        // page shows.
        set => _panelsRoot.AnchoredPosition = new Vector2(-_panelsRoot.Width * value, _panelsRoot.AnchoredPosition.Y);
    }

    private void SizeRoots()
    {
        float width = _rootCanvas.Rect.Width;
        _panelsRoot.SizeDelta = new Vector2(width * PanelRoots.Length, 0);
        for (int i = 0; i < PanelRoots.Length; i++)
        {
            var root = PanelRoots[i].PanelRoot;
            root.AnchoredPosition = new Vector2(width * i, 0);
            root.SizeDelta = new Vector2(width, 0);
        }
    }

    private void OnScreenResized()
    {
        if (_panelStack.Length == 0) return;
        SizeRoots();
        // After a finished move _focusAnim equals _focusTotalTime, so the next Move puts the strip
        // straight at its goal. A move under way goes on for the time it has left.
        _animState = AnimState.HorizontalFocusChange;
        UpdateBottomBar();
    }

    public void SetStateFocusPanel(MenuPanel id)
    {
        int root = Array.FindIndex(_panelStack, entry => entry.All.Exists(panel => panel.TutorialPanelId == id));
        if (root >= 0) SetStateFocusPanel(root, true);
    }

    public void OnPageButton(int root) => SetStateFocusPanel(root, true);

    public void SetStateFocusPanel(int root, bool storeNewBookmark)
    {
        _prevFocusPanel = _focusPanel;
        // Out of range stops at the first or last page: TurnPagesByKey counts on that.
        _focusPanel = Math.Clamp(root, 0, PanelRoots.Length - 1);
        (_focusAnim, _focusTotalTime, _fromNormPos) = (0, _focusPanel == _prevFocusPanel ? 0 : FocusAnimTime, HorizontalNormalizedPosition);
        _animState = AnimState.HorizontalFocusChange;
        if (storeNewBookmark) StoreBookmark();
        UpdateBackLook();
        GetCurrentPanel(_prevFocusPanel)?.OnLeave();
        if (GetCurrentPanel() is not { } panel) return;
        ShowOnTop(panel);
        panel.OnEnter();
    }

    private void UpdatePaging()
    {
        if (_animState == AnimState.HorizontalFocusChange) Move();
        // Move may just have ended in GoIdle, which has shown the stacks already.
        if (_animState == AnimState.Idle) return;
        ShowStacks();
    }

    private void Move()
    {
        float goal = _focusPanel / (float)PanelRoots.Length;
        _focusAnim += Clock.UnscaledDelta;
        // A total of 0, as for a move to the same page, jumps to the goal and avoids the division.
        if (_focusAnim <= _focusTotalTime && _focusTotalTime > 0)
        {
            HorizontalNormalizedPosition = Maths.Lerp(_fromNormPos, goal, Easing.ExpoEaseOut(_focusAnim / _focusTotalTime));
            return;
        }
        _focusAnim = _focusTotalTime;
        HorizontalNormalizedPosition = goal;
        GoIdle();
    }

    private void GoIdle()
    {
        _animState = AnimState.Idle;
        // Has to come before ShowStacks, or the page just left would still count as active.
        _prevFocusPanel = _focusPanel;
        ShowStacks();
        _defaultPanelBackground.ActiveSelf = GetCurrentPanel()?.ShowDefaultBackground ?? true;
        AskTriggersAgain();
    }

    /// A panel may lie on the stack of another page than its own: it goes to where it is seen.
    private void ShowStacks()
    {
        for (int i = 0; i < _panelStack.Length; i++)
            foreach (var panel in _panelStack[i].All)
                Lay(panel, GetCurrentPanel(_focusPanel) == panel ? _focusPanel : GetCurrentPanel(_prevFocusPanel) == panel ? _prevFocusPanel : i);
        foreach (var entry in _panelStack)
            foreach (var panel in entry.All) panel.OnSetStackActive(RootOf(panel) is var root && (root == _focusPanel || root == _prevFocusPanel));
    }

    /// Tabs stay with their panel.
    private void Lay(MainMenuPanelBase panel, int root)
    {
        // Looks at the direct parent alone, which gives -1 for a tab inside a panel.
        int now = Array.FindIndex(PanelRoots, page => page.PanelRoot == panel.Transform.Parent);
        if (now < 0 || now == root) return;
        panel.Transform.SetParent(PanelRoots[root].PanelRoot, keepWorld: false);
        panel.Rect.Fill();
    }

    private int RootOf(MainMenuPanelBase panel)
    {
        for (var at = panel.Transform.Parent; at is not null; at = at.Parent)
            if (Array.FindIndex(PanelRoots, page => page.PanelRoot == at) is >= 0 and var root) return root;
        return -1;
    }
}
