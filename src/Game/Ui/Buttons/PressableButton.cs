/*
 * Turns pointer events into the clicks and holds of a visible button, and draws its state. The
 * pointer methods and setters change flags and call `UpdateState`, which derives the target scale,
 * the overlay and the face from them. `Update` then brings the scale closer to its target and
 * counts the time of a hold. A click has to pass the checks in `OnPointerClick`, and one that ends
 * a completed hold is dropped.
 */
using Engine.Ui;

namespace Game.Ui;

/// A button that is seen: it shrinks or sinks under the finger, dims when it can't be pressed, and tells clicks and holds.
public abstract partial class PressableButton : ButtonBase
{
    private const float Chase = 0.3f;                 // share of the remaining way in each frame
    private const float SmallestStep = 1e-10f;        // squared
    private const float RefusalTurn = 3, RefusalTime = 0.35f;      // degrees, seconds

    [Authored] private float _downScale = 0.9f, _downScaleInactive = 0.96f;
    [Authored] private float _timeInvokeHold = 0.7f;      // seconds
    [Authored] private bool _dimIfNotInteractable = true;

    /// <summary>
    /// The authored size, read on the first frame; the press scale is multiplied onto it, so that
    /// uneven proportions survive.
    /// </summary>
    private Vector2 _defaultScaledScale = Vector2.One;
    private Vector3 _lastScale;
    private float _targetScale = 1, _scale = 1;
    private float _holdTime;      // seconds of the game's time: nothing is held while it stands still
    private bool _isDown, _isInside, _dimmed, _holdInvoked;
    private Tween? _refusal;

    /// What shrinks.
    public SceneObject? ScaledRoot { get; set; }
    public SceneObject? DimmedOverlay { get; set; }
    public SceneObject? ToggleOnObject { get; set; }
    public SceneObject? ToggleOffObject { get; set; }

    /// What has pictures for each state.
    public ButtonFace? Face { get; set; }

    /// Tells what is missing when somebody taps the button while it is grey.
    [NotAuthored] public Action? SaysWhyNot { get; set; }

    public float DownScale { get => _downScale; set => _downScale = value; }
    public bool DimIfNotInteractable { get => _dimIfNotInteractable; set => _dimIfNotInteractable = value; }
    public bool IsDown => _isDown;

    public override bool Interactable
    {
        get => base.Interactable;
        set
        {
            base.Interactable = value;
            // The property may be set before the component has an object; `OnCreated` catches up
            // on the drawing.
            if (Object is not null) UpdateState();
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        UpdateState();
        SetToggle(false);
    }

    protected override void OnFirstFrame()
    {
        if (ScaledRoot is { } root) _defaultScaledScale = (Vector2)root.Transform.LocalScale;
    }

    public void UpdateState()
    {
        // A button that is switched off under the finger forgets the press, so no hold can follow.
        if (!Interactable) _isDown = false;
        // Off in looks only: `SetDimmed` greys the button even while it is interactable, whereas
        // the other reason also needs `_dimIfNotInteractable`.
        bool isSunk = _isDown && _isInside, isOff = !Interactable && _dimIfNotInteractable || _dimmed;
        // Full size unless the finger is down and inside; then 0.9 by default, or the slighter
        // 0.96 when dimmed.
        _targetScale = !isSunk ? 1 : _dimmed ? _downScaleInactive : _downScale;
        if (DimmedOverlay is { } overlay) overlay.ActiveSelf = isOff;
        Face?.Show(isSunk, isOff);
    }

    protected override void Update()
    {
        if (ScaledRoot is { } root) Scale(root.Transform);
        // The order matters: time is added only when all tests before it have passed. Without
        // listeners for a hold none is ever completed, so even a long press still ends as a click.
        if (!_isDown || _holdInvoked || !IsHoldAllowed || !OnHold.HasListeners || (_holdTime += Clock.Delta) < _timeInvokeHold) return;
        // Allows one hold for each press, and makes `OnPointerClick` ignore the click that comes
        // when the finger lifts.
        _holdInvoked = true;
        PlayHoldSfx();
        OnHold.Invoke();
    }

    private void Scale(Transform root)
    {
        // From 1 towards 0.9 this gives 0.97, 0.949, 0.934 and so on: quick at first, then ever
        // slower. It goes by frames, not by time.
        _scale += (_targetScale - _scale) * Chase;
        var wanted = new Vector3(_defaultScaledScale.X * _scale, _defaultScaledScale.Y * _scale, _scale);
        // Stops writing to the transform once the change is too small to matter. `_lastScale`
        // starts at zero, so the first frame does write.
        if ((wanted - _lastScale).SqrLength >= SmallestStep) root.LocalScale = _lastScale = wanted;
    }

    /// Forgets the press, and stands at its full size at once.
    protected void ComeUp()
    {
        _isDown = _holdInvoked = false;
        UpdateState();
        // Only after `UpdateState`, which has set the target back to 1.
        _scale = _targetScale;
        if (ScaledRoot is { } root) root.Transform.LocalScale = _lastScale = new Vector3(_scale, _scale, _scale);
    }

    public override void OnPress(PointerEvent pointer)
    {
        // Further fingers are ignored, so they can't start the time of a hold over again.
        if (!Interactable || !IsFirst(pointer)) return;
        (_holdTime, _holdInvoked, _isDown) = (0, false, true);
        UpdateState();
    }

    public override void OnRelease(PointerEvent pointer)
    {
        // Nothing is left to release here, since `UpdateState` dropped the press when the button
        // was switched off.
        if (!Interactable) return;
        _isDown = false;
        UpdateState();
    }

    public override void OnEnter(PointerEvent pointer) => SetInside(true);
    public override void OnExit(PointerEvent pointer) => SetInside(false);

    private void SetInside(bool isInside)
    {
        _isInside = isInside;
        UpdateState();
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        // These cases end without any answer. The ones below answer: a grey button tells why, and
        // a price that is too fresh to have been read makes the button shake.
        if (!IsClickAllowed || !IsFirst(pointer) || _holdInvoked) return;
        if (!Interactable)
        {
            SaysWhyNot?.Invoke();
            return;
        }
        if (!IsPriceRead)
        {
            Refuse();
            return;
        }
        // From here the price counts as unread again, so the second half of a double tap is
        // refused. This happens before the listeners run, so one that calls `ReadPriceAnew` with a
        // longer time has the last word.
        if (!IsPressedInARow) ReadPriceAnew();
        PlayClickSfx();
        OnClick.Invoke();
    }

    /// Shakes its head: the tap was felt, and does nothing.
    public void Refuse()
    {
        // Goes back to the resting angle first, or the new shake would start from a tilted button
        // and keep that tilt.
        if (_refusal is { IsDone: false }) _refusal.Rewind();
        _refusal = Transform.PunchTurn(new Vector3(0, 0, RefusalTurn), RefusalTime, swings: 4).SetTime(TweenTime.Unscaled);
    }

    /// <summary>
    /// Changes looks and press scale only; clicks and holds still go through.
    /// </summary>
    public void SetDimmed(bool isDimmed)
    {
        _dimmed = isDimmed;
        UpdateState();
    }

    public bool HasToggle() => ToggleOnObject is not null && ToggleOffObject is not null;

    /// <summary>
    /// Keeps no state of its own: which object is active is the state. Either object may be
    /// missing, though `HasToggle` asks for both.
    /// </summary>
    public void SetToggle(bool isOn)
    {
        if (ToggleOnObject is { } on) on.ActiveSelf = isOn;
        if (ToggleOffObject is { } off) off.ActiveSelf = !isOn;
    }
}
