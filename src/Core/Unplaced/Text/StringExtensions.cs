namespace Core;

public static class StringExtensions
{
    /// The texts before and after the last `c`, or the whole text alone.
    public static string[] SplitLast(this string s, char c)
    {
        int at = s.LastIndexOf(c);
        return at < 0 ? [s] : [s[..at], s[(at + 1)..]];
    }
}
