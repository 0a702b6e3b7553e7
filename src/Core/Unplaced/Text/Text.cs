/*
 * Compares two texts character by character, whatever they are kept in, and wraps strings in bold
 * or italic tags.
 */
using System.Text;

namespace Core;

public partial struct ReadOnlyString
{
    /// No characters, but not `Empty`.
    public static readonly ReadOnlyString ZeroLength = CreateRef(Array.Empty<char>());

    public static ReadOnlyString CreateRef(StringBuilder sb) => new(sb, Mode.StringBuilder);
    public bool IsEmpty() => _mode == Mode.Empty;
    public bool Compare(ReadOnlyString text) => Compare(this, text);

    /// Whether both have the same characters. `Empty` equals itself only.
    public static bool Compare(ReadOnlyString a, ReadOnlyString b)
    {
        // The mode settles this before any counting, so `Empty` against `ZeroLength` gives false,
        // though neither has a character.
        if (a.IsEmpty() || b.IsEmpty()) return a.IsEmpty() && b.IsEmpty();

        // Equal counts make each index below valid in both.
        int count = a.Count;
        if (count != b.Count) return false;
        for (int i = 0; i < count; i++)
            if (a[i] != b[i]) return false;
        return true;
    }
}

public static partial class TextTools
{
    public static string Bold(string text) => "<b>" + text + "</b>";
    public static string Italic(string text) => "<i>" + text + "</i>";
}
