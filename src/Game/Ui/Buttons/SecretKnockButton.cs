using Engine.Ui;

namespace Game.Ui;

/// Clicks only with every fifth tap: a door for developers.
public class SecretKnockButton : ButtonBase
{
    [Authored] private int _tapsRequired = 5;

    private int _secretKnock;

    public override void OnPress(PointerEvent pointer) { }
    public override void OnRelease(PointerEvent pointer) { }
    public override void OnEnter(PointerEvent pointer) { }
    public override void OnExit(PointerEvent pointer) { }

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (++_secretKnock < _tapsRequired) return;
        _secretKnock = 0;
        OnClick.Invoke();
    }
}
