using System.Globalization;

namespace Core;

/// For labels that change every frame: digits go straight into an array.
public static partial class StringTools
{
    private const string TooSmall = "destination array is not large enough";

    [ThreadStatic] private static char[]? _charCache;

    private static char[] SharedChars => _charCache ??= new char[32];

    /// Read the array before the next call: everybody shares it.
    public static (char[] Chars, int Count) IntegerToSharedCharArray(long n) => (SharedChars, IntegerToString(n, SharedChars, 0));

    /// Returns how many characters were written.
    public static int IntegerToString(long n, char[] dest, int startIndex)
    {
        CheckDestination(dest, startIndex);
        int end = startIndex;
        if (n < 0) dest[end++] = '-';

        int first = end;
        do
        {
            if (end >= dest.Length) throw new ArgumentException(TooSmall, nameof(dest));
            dest[end++] = (char)('0' + Math.Abs(n % 10));      // the lowest number has no positive twin
            n /= 10;
        }
        while (n != 0);
        Array.Reverse(dest, first, end - first);
        return end - startIndex;
    }

    public static string FromIntWithLocalizedThousandSeparator(int value, CultureInfo? culture = null) =>
        value.ToString("N0", culture ?? CultureInfo.CurrentCulture);

    private static void CheckDestination(char[] dest, int startIndex)
    {
        if (dest is null) throw new ArgumentException("destination array is null", nameof(dest));
        if (startIndex < 0 || startIndex >= dest.Length) throw new ArgumentOutOfRangeException(nameof(startIndex), startIndex, "startIndex is out of bounds");
    }
}
