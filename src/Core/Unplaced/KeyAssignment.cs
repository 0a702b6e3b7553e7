/*
 * Checks a keyboard shortcut against the current input and writes it as text. Setup sets the main
 * key and the modifiers, which IsActive and AsHumanReadable then read.
 */
using Engine;

namespace Core;

public sealed partial class KeyAssignment
{
    private const string TxtPlus = " + ", TxtAlt = "Alt", TxtCtrl = "Ctrl", TxtShift = "Shift";
    private Modifiers _mods;
    /// <summary>
    /// Null leaves the modifiers alone to decide.
    /// </summary>
    private Key? _mainKey;

    public void Setup(Key? main, bool onlyInitialPress, Modifiers mods) =>
        (_mainKey, _onlyInitialPress, _mods, _enabled) = (main, onlyInitialPress, mods, true);

    public override bool IsActive()
    {
        _enabled = true;
        var input = Host.Current.Input;
        if (_mainKey is { } main && !(_onlyInitialPress ? input.WasPressed(main) : input.IsDown(main))) return false;
        // Alt and Ctrl must match exactly: one held without being asked for refuses the shortcut
        // as well.
        if (input.IsDown(Key.Alt) != _mods.HasFlag(Modifiers.Alt) || input.IsDown(Key.Control) != _mods.HasFlag(Modifiers.Ctrl)) return false;

        bool left = input.IsDown(Key.LeftShift), right = input.IsDown(Key.RightShift);
        // Shift accepts either side. Without it each side must match its own flag, so with neither
        // flag set a held shift key refuses the shortcut.
        if (_mods.HasFlag(Modifiers.Shift)) return left || right;
        return left == _mods.HasFlag(Modifiers.LeftShift) && right == _mods.HasFlag(Modifiers.RightShift);
    }

    public override string AsHumanReadable()
    {
        _strBuilder.Clear().Append(_mainKey);
        Add(Modifiers.Alt, TxtAlt);
        Add(Modifiers.Ctrl, TxtCtrl);
        Add(Modifiers.Shift, TxtShift);
        Add(Modifiers.LeftShift, "Left" + TxtShift);
        Add(Modifiers.RightShift, "Right" + TxtShift);
        return _strBuilder.ToString();

        void Add(Modifiers mod, string name)
        {
            if (_mods.HasFlag(mod)) _strBuilder.Append(TxtPlus).Append(name);
        }
    }
}
