/*
 * Wraps a two-state button for automatic play, where false is off with sprite 0 and true is on
 * with sprite 1. Both states carry the same text, amount/cap, which SetAutoPlayButtonText rebuilds
 * when a number changes. SetState only displays what the caller decides, and presses reach the
 * caller through AddOnClickListener.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Client;

/// Lets the game play for the player, and tells how often it still may.
public sealed class AutoPlayUi : LevelUiBase
{
    [Authored] private StateButton<bool> _button = null!;
    [Authored] private Image? _buttonBackgroundOn, _buttonBackgroundOff;

    /// <summary>
    /// Null until the first call, so that even 0 of 0 is written once.
    /// </summary>
    private (int Amount, int Cap)? _shown;

    protected override void OnCreated() =>
        _button.SetStates([State(false, 0, LocalizationEntries.EMPTY), State(true, 1, LocalizationEntries.EMPTY)]);

    private static StateButton<bool>.ButtonState State(bool isOn, int sprite, LocalizedKey text) => new() { index = isOn, spriteIndex = sprite, text = text };

    public void SetAutoPlayButtonText(int amount, int cap)
    {
        // Spares rebuilding both states when the caller passes the same numbers again.
        if (_shown == (amount, cap)) return;
        _shown = (amount, cap);
        var text = LocalizationGlobals.General($"raw:{amount}/{cap}");
        _button.UpdateButtonStates([State(false, 0, text), State(true, 1, text)]);
    }

    public void AddOnClickListener(Action listener) => _button.OnClick.AddListener(listener);
    public bool GetState() => _button.CurrentStateIndex;
    public void SetInteractable(bool interactable) => _button.Interactable = interactable;

    public void SetState(bool autoplayActive)
    {
        // Sets the state without invoking the button, so that showing it isn't taken for a press.
        _button.SetWithoutInvoke(autoplayActive);
        if (_buttonBackgroundOn is { } on) on.Object.ActiveSelf = autoplayActive;
        if (_buttonBackgroundOff is { } off) off.Object.ActiveSelf = !autoplayActive;
    }
}
