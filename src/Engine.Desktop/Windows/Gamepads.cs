/*
 * Answers whether any of the first four gamepads holds down something that stands for a given key.
 * InputPump presses what is held among Keys, and KeyMap asks here too before a key counts as let
 * go.
 */
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine.Desktop;

/// Gamepads stand in for a few keys: the stick and the cross for the arrows, the lower button for Enter, the right one for Escape.
internal static class Gamepads
{
    private const int Most = 4;
    private const float DeadZone = 0.6f;

    /// <summary>
    /// A key needs both an entry here, to be asked for each time, and a case in the switch below.
    /// </summary>
    public static readonly Key[] Keys = [Key.Left, Key.Right, Key.Up, Key.Down, Key.Enter, Key.Escape];

    public static bool IsHeld(Key key)
    {
        for (int pad = 0; pad < Most; pad++)
            if (IsGamepadAvailable(pad) && IsHeld(pad, key)) return true;
        return false;
    }

    /// <summary>
    /// The stick counts only beyond the dead zone: -0.7 on LeftX is Left, -0.5 is nothing. Up is
    /// the negative side of LeftY.
    /// </summary>
    private static bool IsHeld(int pad, Key key) => key switch
    {
        Key.Left => IsGamepadButtonDown(pad, GamepadButton.LeftFaceLeft) || GetGamepadAxisMovement(pad, GamepadAxis.LeftX) < -DeadZone,
        Key.Right => IsGamepadButtonDown(pad, GamepadButton.LeftFaceRight) || GetGamepadAxisMovement(pad, GamepadAxis.LeftX) > DeadZone,
        Key.Up => IsGamepadButtonDown(pad, GamepadButton.LeftFaceUp) || GetGamepadAxisMovement(pad, GamepadAxis.LeftY) < -DeadZone,
        Key.Down => IsGamepadButtonDown(pad, GamepadButton.LeftFaceDown) || GetGamepadAxisMovement(pad, GamepadAxis.LeftY) > DeadZone,
        Key.Enter => IsGamepadButtonDown(pad, GamepadButton.RightFaceDown),
        Key.Escape => IsGamepadButtonDown(pad, GamepadButton.RightFaceRight),
        _ => false,
    };
}
