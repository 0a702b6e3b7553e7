/*
 * Copies a colour with another alpha and keeps its other channels.
 */
using Engine;

namespace Core;

public static class ColorExtensions
{
    public static Color CopyWithAlpha(this Color color, float a) => new(color.R, color.G, color.B, a);
}
