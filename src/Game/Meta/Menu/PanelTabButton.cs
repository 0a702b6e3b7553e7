/*
 * Switches one tab between its selected and unselected look: SetToggle sets the button's toggle,
 * the background sprite and, once SetSizingParams has run, the tab's share of the strip.
 */
using Engine.Ui;

namespace Game.Meta;

/// One tab of a strip.
public sealed class PanelTabButton : Component
{
    private Rect _selectedRect, _unselectedRect;      // shares of the strip
    private bool _sizingParamsSet;

    public ButtonBase Button { get; set; } = null!;
    public ImageHost? Background { get; set; }
    public TolvenarkBadge? Badge { get; set; }

    public void SetSizingParams(Rect selected, Rect unselected) => (_selectedRect, _unselectedRect, _sizingParamsSet) = (selected, unselected, true);

    public void SetToggle(bool isOn)
    {
        if (Button is PressableButton button && button.HasToggle()) button.SetToggle(isOn);
        Background?.SelectSpriteByIndex(isOn ? 1 : 0, false, false);
        // Without sizes the tab keeps the anchors it was laid out with.
        if (!_sizingParamsSet) return;
        // The shares become anchors: x from 0 to 0.4 gives the tab the left 40 percent of the
        // strip.
        var place = isOn ? _selectedRect : _unselectedRect;
        (Rect.AnchorMin, Rect.AnchorMax) = (place.Min, place.Max);
    }

    public void SetInteractable(bool isInteractable)
    {
        if (Button is { } button) button.Interactable = isInteractable;
    }

    public void TrySetDimmed(bool isDimmed) => (Button as ScalingButton)?.SetDimmed(isDimmed);
}
