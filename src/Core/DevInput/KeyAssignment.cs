namespace Core;

/// A key together with exactly the named modifiers, or the modifiers alone.
public sealed partial class KeyAssignment : Assignment
{
    [Flags]
    public enum Modifiers
    {
        None = 0, Alt = 2, Ctrl = 4, LeftShift = 8, RightShift = 16, BothShift = LeftShift | RightShift, Shift = 32,
        CtrlAlt = Ctrl | Alt, AltShift = Alt | Shift, CtrlShift = Ctrl | Shift, CtrlAltShift = Ctrl | Alt | Shift,
    }
}
