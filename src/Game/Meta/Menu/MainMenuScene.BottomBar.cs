namespace Game.Meta;

/// The bar of page buttons: the selected one is wider, with a larger icon, and all settle in the first half of a move.
public sealed partial class MainMenuScene
{
    private const string ComingSoon = "coming_soon";

    private void UpdateBottomBar()
    {
        int count = PanelRoots.Length;
        float full = BottomPanel.Width, wide = BottomSelectorIndicator.Rect.Width, narrow = (full - wide) / (count - 1);
        BottomSelectorIndicator.Rect.AnchoredPosition = new Vector2(Maths.Clamp01(HorizontalNormalizedPosition) * count * narrow, BottomSelectorIndicator.Rect.AnchoredPosition.Y);

        float settled = MoveShare(speed: 2), left = 0;
        for (int i = 0; i < count; i++)
        {
            bool isFocused = i == _focusPanel;
            _chosen[i] = _animState == AnimState.Dragging
                ? MathF.Max(0, 1 - MathF.Abs(HorizontalNormalizedPosition * count - i))
                : Maths.Lerp(_chosenBefore[i], isFocused ? 1 : 0, settled);
            float width = narrow + (wide - narrow) * _chosen[i];
            var button = PanelRoots[i].ButtonRoot;
            button.Place(left + width / 2, new Vector2(isFocused ? wide : narrow, BarHeight));
            button.SetSelectionScale(1 + _chosen[i] * (BottomIconMaxScale - 1));
            button.SetSelectionOffset(_chosen[i] * BottomIconMaxMoveUp);
            button.SetCaptionShare(_chosen[i]);
            button.Interactable = !(_animState == AnimState.Idle && isFocused && _panelStack[i].Stack.Count <= 1);
            left += width;
        }
    }

    private void UpdateBackLook()
    {
        for (int i = 0; i < PanelRoots.Length; i++)
        {
            var button = PanelRoots[i].ButtonRoot;
            if (i == _focusPanel && _panelStack[i].Stack.Count > 1) button.Show(BackSprite, new LocalizedKey("GeneralTexts", "ui:back"));
            else button.SetOriginal();
        }
    }

    private bool CanOpenPage(int root) =>
        Rozaru.Features.Get()?.IsFeatureUnlockedAndEnabledWithToastText(PanelRoots[root].FeatureId, ComingSoon) ?? true;

    private void OnPageTapped(int root)
    {
        if (_newFeatures.ConsumeCached(PanelRoots[root].FeatureId)) ShowNewFeatures();
        if (!CanOpenPage(root)) return;
        if (root == _focusPanel && _panelStack[root].Stack.Count > 1) PopStack(root, 1);
        else SetStateFocusPanel(root, true);
    }
}
