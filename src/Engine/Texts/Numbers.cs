using System.Globalization;
using System.Text.RegularExpressions;

namespace Engine;

/// Whole numbers as the whole game writes them: 3500, but 12 400.
public static partial class Numbers
{
    public const int LongestNumber = 32;      // characters

    private const char Gap = '\u202F';        // narrow, and no line ends there
    private const int FirstGrouped = 10_000;

    public static string Text(long number)
    {
        Span<char> text = stackalloc char[LongestNumber];
        return new string(text[..Write(number, text)]);
    }

    /// A value in a format such as "{0:0.#}%". Large ones need no decimals.
    public static string Text(string format, double value, CultureInfo culture) =>
        Math.Abs(value) < FirstGrouped
            ? string.Format(culture, format, value) : string.Format(culture, Place().Replace(format, "{0}"), Text((long)Math.Round(value)));

    [GeneratedRegex(@"\{0(:[^}]*)?\}")]
    private static partial Regex Place();

    /// Returns how many characters it took.
    public static int Write(long number, Span<char> text)
    {
        number.TryFormat(text, out int length, provider: CultureInfo.InvariantCulture);
        if (number is > -FirstGrouped and < FirstGrouped) return length;
        for (int at = length - 3, first = number < 0 ? 1 : 0; at > first; at -= 3)
        {
            text[at..length].CopyTo(text[(at + 1)..]);
            text[at] = Gap;
            length++;
        }
        return length;
    }
}
