using Engine;

namespace Core.DebugDraw;

/// What developers draw with.
public static partial class Colors
{
    public static readonly Color
        White = Of(255, 255, 255), Black = Of(0, 0, 0), Pink = Of(255, 50, 150),
        BrightGreen = Of(120, 255, 120);

    private static uint _checkerIdx;

    private static Color Of(byte red, byte green, byte blue) => new(red / 255f, green / 255f, blue / 255f, 1);

    /// In turn, on one counter for both patterns.
    public static Color CheckerBlackWhite => _checkerIdx++ % 2 == 0 ? White : Black;
}
