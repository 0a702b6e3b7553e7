/*
 * Makes colours from channel values or from text. `ColorFromString` answers with its fallback when
 * it can't read the text, so callers get no exception for a misspelt colour.
 */
using Engine;

namespace Core;

public static partial class ColorTools
{
    public static readonly Color32 Black = new(0, 0, 0), White = new(255, 255, 255);
    public static Color32 FromRgba(byte r, byte g, byte b, byte a) => new(r, g, b, a);

    /// Values above 1 are not limited but start again.
    public static Color32 FromRgba(float r, float g, float b, float a) => new(ToByte(r), ToByte(g), ToByte(b), ToByte(a));

    public static Color ColorFromString(string? txt) => ColorFromString(txt, Color.Black);

    /// "#FF8800" and the like, or a colour's English name.
    public static Color ColorFromString(string? txt, Color fallback)
    {
        if (string.IsNullOrEmpty(txt)) return fallback;
        if (txt[0] == '#') return Color.TryParse(txt, out var color) ? color : fallback;

        // An unknown name doesn't throw here but yields a colour that isn't known. System colours
        // are refused too, since they depend on the desktop's settings.
        var named = System.Drawing.Color.FromName(txt);
        return named is { IsKnownColor: true, IsSystemColor: false } ? new Color32(named.R, named.G, named.B, named.A) : fallback;
    }

    /// <summary>
    /// The fraction is cut off, not rounded: 0.5 gives 127.
    /// </summary>
    private static byte ToByte(float share) => (byte)(int)(share * 255);
}

/// <summary>
/// Replaces the alpha of a colour in a copy.
/// </summary>
public static class ColorExtensions
{
    public static Color CopyWithAlpha(this Color color, float a) => new(color.R, color.G, color.B, a);
}
