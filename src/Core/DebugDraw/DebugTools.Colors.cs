/*
 * Keeps ready-made colours, given as red, green and blue from 0 to 255, in fields that cannot be
 * reassigned.
 */
using Engine;

namespace Core;

public static partial class DebugTools
{
    public static readonly Color32
        orange = new(255, 140, 35),
        darkOrange = new(219, 147, 30),
        purple = new(255, 0, 140),
        grey70 = new(179, 179, 179),
        neonGreen = new(25, 255, 57),
        brightBlue = new(76, 177, 236),
        white = new(255, 255, 255);
}
