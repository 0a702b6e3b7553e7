using Game.Floor;

namespace Game.Meta;

/// The bar of page buttons: the selected one is wider, with a larger icon, and all settle in the first half of a move.
public sealed partial class MainMenuScene
{
    private const string ComingSoon = "coming_soon";

    /// For pages that need all of the window for a while.
    public void ShowNavigation(bool show) => BottomPanel.Object.ActiveSelf = show;

    /// Badges look when the inventory changes. Talk comes and is read without that.
    private void CountMessages()
    {
        int unread = Rozaru.Player.Get()?.ClanInfo is { } clan && Rozaru.Chat.Get() is { } chat ? chat.GetClanChatUnreadCount(clan.ClanDbKey) : 0;
        if (unread == _unreadMessages) return;
        _unreadMessages = unread;
        foreach (var root in PanelRoots) root.ButtonRoot.ForceBadgeCheckConditions();
    }

    private void UpdateBottomBar()
    {
        var selector = BottomSelectorIndicator.Rect;
        float wide = selector.Width, narrow = (BottomPanel.Width - wide) / (PanelRoots.Length - 1);
        selector.AnchoredPosition = selector.AnchoredPosition.WithX(Maths.Clamp01(HorizontalNormalizedPosition) * PanelRoots.Length * narrow);

        bool isMoving = _animState == AnimState.HorizontalFocusChange && _focusPanel != _prevFocusPanel;
        float ahead = isMoving ? 1 - Easing.ExpoEaseOut(MathF.Min(2 * _focusAnim / _focusTotalTime, 1)) : 0;      // of the buttons' way
        float left = 0;
        for (int i = 0; i < PanelRoots.Length; i++)
        {
            bool isFocused = i == _focusPanel, wasFocused = isMoving && i == _prevFocusPanel;
            float width = isFocused ? wide : narrow, chosen = isFocused ? 1 - ahead : wasFocused ? ahead : 0, middle = left + width / 2;
            // The bar is laid out as it will be. The two that change come there from where they were.
            if (isFocused || wasFocused) middle += MathF.Sign(_focusPanel - _prevFocusPanel) * ahead * (wide - narrow) / 2;

            var button = PanelRoots[i].ButtonRoot;
            button.Place(middle, new Vector2(width, selector.Height));
            button.SetSelectionScale(1 + chosen * (BottomIconMaxScale - 1));
            button.SetSelectionOffset(chosen * BottomIconMaxMoveUp);
            button.SetCaptionAlpha(isFocused ? chosen : 0);
            button.Interactable = !(_animState == AnimState.Idle && isFocused && _panelStack[i].Stack.Count == 1);
            left += width;
        }
    }

    private void UpdateBackLook()
    {
        for (int i = 0; i < PanelRoots.Length; i++)
        {
            var button = PanelRoots[i].ButtonRoot;
            if (i == _focusPanel && _panelStack[i].Stack.Count > 1) button.Show(BackSprite, LocalizationEntries.UI_BACK);
            else button.SetOriginal();
        }
    }

    private bool CanOpenPage(int root) =>
        Rozaru.Features.Get()?.IsFeatureUnlockedAndEnabledWithToastText(PanelRoots[root].FeatureId, ComingSoon) ?? true;

    private void OnPageTapped(int root)
    {
        if (_newFeatures.ConsumeCached(PanelRoots[root].Announced)) ShowNewFeatures();
        if (!CanOpenPage(root)) return;
        if (root == _focusPanel && _panelStack[root].Stack.Count > 1) PopStack(root, 1);
        else SetStateFocusPanel(root, true);
    }
}
