using Engine;

namespace Core.DebugDraw;

/// What developers draw with.
public static class Colors
{
    public static readonly Color
        Empty = default,
        White = Of(255, 255, 255), Black = Of(0, 0, 0), Grey30 = Of(76, 76, 76), Grey50 = Of(127, 127, 127), Grey80 = new(0.8f, 0.8f, 0.8f, 1),
        Grey70 = Of(179, 179, 179),
        Orange = Of(230, 140, 35), DarkOrange = Of(190, 120, 30), BrightOrange = Of(250, 150, 4), Purple = Of(255, 0, 220), Pink = Of(255, 50, 150),
        BrightGreen = Of(120, 255, 120), DarkGreen = Of(7, 67, 15), Green = Of(18, 129, 34), NeonGreen = Of(25, 255, 57),
        Red255 = Of(255, 0, 0), DarkRed = Of(166, 5, 5), BrightRed = Of(255, 45, 45), NeonYellow = Of(255, 251, 45), Yellow = Of(190, 190, 20),
        NeonBlue = Of(200, 200, 255), BrightBlue = Of(20, 177, 230), Blue = Of(18, 121, 230), DarkBlue = Of(60, 66, 180);

    private static uint _checkerIdx;

    private static Color Of(byte red, byte green, byte blue) => new(red / 255f, green / 255f, blue / 255f, 1);

    /// In turn, on one counter for both patterns.
    public static Color CheckerBlackWhite => _checkerIdx++ % 2 == 0 ? White : Black;
    public static Color CheckerGrey => _checkerIdx++ % 2 == 0 ? Grey80 : Grey50;

    public static void ResetCheckerPattern() => _checkerIdx = 0;
}
