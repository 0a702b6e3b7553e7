namespace Game.Meta;

/// Moves from page to page. Nothing is locked meanwhile: another move starts from where the pages are.
public sealed partial class MainMenuScene
{
    /// 0 shows the first page, 1 ÷ count the second.
    [NotAuthored]
    public float HorizontalNormalizedPosition
    {
        get => -_panelsRoot.AnchoredPosition.X / _panelsRoot.Width;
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
        _focusPanel = Math.Clamp(root, 0, PanelRoots.Length - 1);
        StartMove(_focusPanel == _prevFocusPanel ? 0 : FocusAnimTime);
        if (storeNewBookmark) StoreBookmark();
        UpdateBackLook();
        GetCurrentPanel(_prevFocusPanel)?.OnLeave();
        if (GetCurrentPanel() is not { } panel) return;
        ShowOnTop(panel);
        panel.OnEnter();
    }

    private void StartMove(float time)
    {
        (_focusAnim, _focusTotalTime, _fromNormPos) = (0, time, HorizontalNormalizedPosition);
        _chosen.CopyTo(_chosenBefore, 0);
        _animState = AnimState.HorizontalFocusChange;
    }

    /// From 0 to 1; a move without length has ended.
    private float MoveShare(float speed = 1) =>
        _animState != AnimState.HorizontalFocusChange || speed * _focusAnim >= _focusTotalTime ? 1 : Easing.ExpoEaseOut(speed * _focusAnim / _focusTotalTime);

    private void UpdatePaging()
    {
        if (_animState == AnimState.HorizontalFocusChange)
        {
            float goal = _focusPanel / (float)PanelRoots.Length;
            _focusAnim = MathF.Min(_focusAnim + Clock.UnscaledDelta, _focusTotalTime);
            HorizontalNormalizedPosition = Maths.Lerp(_fromNormPos, goal, MoveShare());
            if (_focusAnim >= _focusTotalTime) GoIdle();
        }
        if (_animState != AnimState.Idle) ShowPagesInSight();
    }

    private void ShowPagesInSight()
    {
        float at = HorizontalNormalizedPosition * PanelRoots.Length;
        for (int i = 0; i < _panelStack.Length; i++) ShowStack(i, i == _focusPanel || i == _prevFocusPanel || MathF.Abs(at - i) < 1);
    }

    private void GoIdle()
    {
        _animState = AnimState.Idle;
        for (int i = 0; i < _panelStack.Length; i++) ShowStack(i, i == _focusPanel);
        _prevFocusPanel = _focusPanel;
        _defaultPanelBackground.ActiveSelf = GetCurrentPanel()?.ShowDefaultBackground ?? true;
        AskTriggersAgain();
    }

    private void ShowStack(int root, bool isShown)
    {
        foreach (var panel in _panelStack[root].All) panel.OnSetStackActive(isShown);
    }
}
