using Engine.Ui;

namespace Game.Ui;

/// An area that answers touches and shows nothing itself. It clicks even when it is not interactable.
public partial class InvisibleButton : ButtonBase, IChoosable
{
    [Authored] private float _timeInvokeHold = 0.7f;      // seconds

    private bool _isDown, _isInside;
    private float _holdTime;

    public bool IsDown => _isDown;

    /// Keys choose it only where nothing else is.
    protected virtual bool IsSeen => false;

    bool IChoosable.IsSeen => IsSeen;

    public override void OnPress(PointerEvent pointer) => _isDown = true;
    public override void OnRelease(PointerEvent pointer) => _isDown = false;
    public override void OnEnter(PointerEvent pointer) => _isInside = true;
    public override void OnExit(PointerEvent pointer) => _isInside = false;

    public override void OnPointerClick(PointerEvent pointer)
    {
        PlayClickSfx();
        OnClick.Invoke();
    }

    protected override void Update()
    {
        if (!_isDown)
        {
            _holdTime = 0;
            return;
        }
        float before = _holdTime;
        _holdTime += Clock.UnscaledDelta;
        if (before >= _timeInvokeHold || _holdTime < _timeInvokeHold) return;
        PlayHoldSfx();
        OnHold.Invoke();
    }
}
