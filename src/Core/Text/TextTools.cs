/*
 * Wraps label text in colour and size tags and leaves the text itself as it is.
 */
using Engine;

namespace Core;

/// Markup for labels.
public static partial class TextTools
{
    public static string Color(string text, string htmlColor) => "<color=" + htmlColor + ">" + text + "</color>";

    public static string Color(string text, Color color)
    {
        Color32 bytes = color;
        // Two digits a channel: 255, 136, 0 gives "#FF8800". Alpha is left out.
        return Color(text, $"#{bytes.R:X2}{bytes.G:X2}{bytes.B:X2}");
    }

    public static string Size(string text, int size) => string.Format("<size={0}>{1}</size>", size, text);
}
