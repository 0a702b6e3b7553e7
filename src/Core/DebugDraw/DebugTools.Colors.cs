using Engine;

namespace Core;

public static partial class DebugTools
{
    public static readonly Color32
        orange = new(255, 140, 35),
        darkOrange = new(219, 147, 30),
        brightOrange = new(255, 186, 4),
        purple = new(255, 0, 140),
        grey30 = new(76, 76, 76),
        grey70 = new(179, 179, 179),
        darkGreen = new(7, 67, 15),
        green = new(18, 129, 34),
        brightGreen = new(27, 211, 53),
        neonGreen = new(25, 255, 57),
        red255 = new(255, 0, 0),
        darkRed = new(166, 5, 5),
        desaturatedBrightRed = new(255, 100, 100),
        brightRed = new(255, 45, 45),
        neonYellow = new(255, 251, 45),
        yellow = new(217, 214, 20),
        brightBlue = new(76, 177, 236),
        blue = new(18, 121, 182),
        darkBlue = new(10, 66, 100),
        white = new(255, 255, 255);
}
