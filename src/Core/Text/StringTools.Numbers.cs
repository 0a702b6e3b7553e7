using System.Globalization;

namespace Core;

/// For labels that change every frame: digits go straight into an array.
public static partial class StringTools
{
    private const int SignificantDigits = 7;
    private const string TooSmall = "destination array is not large enough";
    private const string _overflow = "Ovf", _nan = "NaN", _posInf = "+Inf", _negInf = "-Inf";

    [ThreadStatic] private static char[]? _charCache;

    private static char[] SharedChars => _charCache ??= new char[32];

    /// Read the array before the next call: everybody shares it.
    public static (char[] Chars, int Count) IntegerToSharedCharArray(long n) => (SharedChars, IntegerToString(n, SharedChars, 0));

    public static string IntegerToNewString(long n) => new(SharedChars, 0, IntegerToString(n, SharedChars, 0));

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

    /// Read the array before the next call: everybody shares it.
    public static (char[] Chars, int Count) FloatToSharedCharArray(float n, int decimalPlaces = -1, int alignRight = -1) =>
        (SharedChars, FloatToString(n, decimalPlaces, alignRight, SharedChars, 0, false));

    public static string FloatToNewString(float n, int decimalPlaces = -1, int alignRight = -1) =>
        new(SharedChars, 0, FloatToSharedCharArray(n, decimalPlaces, alignRight).Count);

    /// Writes up to seven significant digits and returns how many characters were written.
    /// `decimalPlaces`: the most decimals to write; below 0 as many as there are, without zeros at the end.
    /// `decimalAt`: the index at which the point stands, with spaces in front; 0 or less for the shortest text.
    public static int FloatToString(float input, int decimalPlaces, int decimalAt, char[] dest, int startIndex, bool allocatingFallbackForLargeValues)
    {
        CheckDestination(dest, startIndex);
        if (float.IsNaN(input)) return WriteCut(_nan, dest, startIndex);
        if (float.IsInfinity(input)) return WriteCut(input > 0 ? _posInf : _negInf, dest, startIndex);

        decimal rounded = MathF.Abs(input) < 1e19f ? (decimal)input : decimal.MaxValue;
        if (rounded is > long.MaxValue or < long.MinValue)
            return allocatingFallbackForLargeValues
                ? WriteWhole(input.ToString(CultureInfo.InvariantCulture), dest, startIndex) : WriteCut(_overflow, dest, startIndex);

        long whole = (long)rounded;
        int end = startIndex + (rounded < 0 && whole == 0 ? WriteWhole("-0", dest, startIndex) : IntegerToString(whole, dest, startIndex));
        int significant = SignificantDigits - (whole == 0 ? 0 : end - startIndex - (whole < 0 ? 1 : 0));
        end = AlignRight(dest, startIndex, end, decimalAt);

        decimal fraction = Math.Abs(rounded - whole);
        if (decimalPlaces == 0 || (decimalPlaces < 0 && fraction == 0)) return end - startIndex;
        return WriteFraction(fraction, decimalPlaces, significant, dest, end) - startIndex;
    }

    public static string FromIntWithLocalizedThousandSeparator(int value, CultureInfo? culture = null) =>
        value.ToString("N0", culture ?? CultureInfo.CurrentCulture);

    /// Returns the index after the last digit that counts. The last digit is rounded for itself, without carrying: 0.96 shows as 0.9.
    private static int WriteFraction(decimal fraction, int decimalPlaces, int significant, char[] dest, int point)
    {
        if (point >= dest.Length) throw new ArgumentException(TooSmall, nameof(dest));
        dest[point] = '.';

        int end = point;
        for (int i = 0; i < significant; i++)
        {
            fraction *= 10;
            int digit = (int)fraction;
            fraction -= digit;
            bool isLast = i == significant - 1 || i == decimalPlaces - 1;
            if (isLast && fraction > 0.5m && digit < 9) digit++;

            int at = point + 1 + i;
            if (at >= dest.Length) throw new ArgumentException(TooSmall, nameof(dest));
            dest[at] = (char)('0' + digit);
            if (digit != 0 || i < decimalPlaces) end = at + 1;
            if (isLast || fraction == 0) break;
        }
        return end;
    }

    private static int AlignRight(char[] dest, int start, int end, int decimalAt)
    {
        if (decimalAt <= 0 || end >= decimalAt) return end;
        if (decimalAt > dest.Length) throw new ArgumentException(TooSmall, nameof(dest));
        int length = end - start;
        Array.Copy(dest, start, dest, decimalAt - length, length);
        Array.Fill(dest, ' ', start, decimalAt - length - start);
        return decimalAt;
    }

    private static int WriteWhole(string text, char[] dest, int startIndex)
    {
        if (startIndex + text.Length > dest.Length) throw new ArgumentException(TooSmall, nameof(dest));
        text.CopyTo(0, dest, startIndex, text.Length);
        return text.Length;
    }

    private static int WriteCut(string text, char[] dest, int startIndex)
    {
        int count = Math.Min(text.Length, dest.Length - startIndex);
        text.CopyTo(0, dest, startIndex, count);
        return count;
    }

    private static void CheckDestination(char[] dest, int startIndex)
    {
        if (dest is null) throw new ArgumentException("destination array is null", nameof(dest));
        if (startIndex < 0 || startIndex >= dest.Length) throw new ArgumentOutOfRangeException(nameof(startIndex), startIndex, "startIndex is out of bounds");
    }
}
