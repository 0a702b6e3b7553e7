namespace Game.Ui;

/// The game's usual button.
public partial class ScalingButton : PressableButton
{
    // Hit area
    [Authored] private Vector2 _hitBoxLeftTopMargin, _hitBoxRightBottomMargin;
    private bool _hasMargins;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        UpdateHitbox();
    }

    protected override void OnDisabled() => ComeUp();

    /// Dims and blocks at once, without the tween of the other way.
    public void SetDimmedInactive(bool isInactive)
    {
        SetInteractableSilently(!isInactive);
        SetDimmed(isInactive);
    }

    /// Shows this instead of what was on the button.
    public void SetButtonContent(UiRect content)
    {
        if (ScaledRoot is not { } root) return;
        foreach (var child in root.Transform.Children) child.Object.ActiveSelf = false;
        content.SetParent(root.Transform, keepWorld: false);
    }
}
