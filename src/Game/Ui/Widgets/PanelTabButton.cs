namespace Game.Ui;

/// One tab of a strip.
public sealed class PanelTabButton : Component
{
    [Authored] private ButtonBase button = null!;
    [Authored] private ImageHost? background;
    [Authored] private TolvenarkBadge? newBadge;

    private Rect _selectedRect, _unselectedRect;      // shares of the strip
    private bool _sizingParamsSet;

    public ButtonBase Button => button;
    public TolvenarkBadge? Badge => newBadge;
    public bool IsOn { get; private set; }

    public static PanelTabButton Create(ButtonBase button, ImageHost? background = null, TolvenarkBadge? badge = null) =>
        button.Object.Add<PanelTabButton>(made => (made.button, made.background, made.newBadge) = (button, background, badge));

    public void SetSizingParams(Rect selected, Rect unselected) => (_selectedRect, _unselectedRect, _sizingParamsSet) = (selected, unselected, true);

    public void SetToggle(bool isOn)
    {
        IsOn = isOn;
        if (button is PressableButton pressable && pressable.HasToggle()) pressable.SetToggle(isOn);
        background?.SelectSpriteByIndex(isOn ? 1 : 0, false, false);
        if (!_sizingParamsSet) return;
        var place = isOn ? _selectedRect : _unselectedRect;
        (Rect.AnchorMin, Rect.AnchorMax) = (place.Min, place.Max);
    }

    public void SetInteractable(bool isInteractable)
    {
        if (button is not null) button.Interactable = isInteractable;
    }

    public void TrySetDimmed(bool isDimmed) => (button as ScalingButton)?.SetDimmed(isDimmed);
}
