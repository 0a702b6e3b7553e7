/*
 * Wraps a text in tags; markup already inside it stays.
 */
namespace Core;

public static partial class TextTools
{
    public static string Bold(string text) => "<b>" + text + "</b>";
    public static string Italic(string text) => "<i>" + text + "</i>";
}
