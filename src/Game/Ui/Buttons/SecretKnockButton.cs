/*
 * Counts clicks on its object and raises OnClick once the count reaches the authored number, while
 * presses, releases, entering and leaving are answered with nothing.
 */
using Engine.Ui;

namespace Game.Ui;

/// Clicks only with every fifth tap: a door for developers.
public class SecretKnockButton : ButtonBase
{
    [Authored] private int _tapsRequired = 5;

    private int _secretKnock;

    /// Behind a line of text.
    public static void AddTo(Label line, Action open)
    {
        line.Object.Add<HitArea>();
        line.Object.Add<SecretKnockButton>().OnClick.AddListener(open);
    }

    public override void OnPress(PointerEvent pointer) { }
    public override void OnRelease(PointerEvent pointer) { }
    public override void OnEnter(PointerEvent pointer) { }
    public override void OnExit(PointerEvent pointer) { }

    public override void OnPointerClick(PointerEvent pointer)
    {
        // The count rises before it is compared, so with 5 required the fifth tap gets through,
        // and with 1 each tap does.
        if (++_secretKnock < _tapsRequired) return;
        _secretKnock = 0;
        OnClick.Invoke();
    }
}
