using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Core;

public static partial class StringTools
{
    private const int SignificantDigits = 7;
    private const string _overflow = "Ovf", _nan = "NaN", _posInf = "+Inf", _negInf = "-Inf";
    [ThreadStatic] private static StringBuilder? _cachedSb;

    public static string IntegerToNewString(long n) => new(SharedChars, 0, IntegerToString(n, SharedChars, 0));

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

    /// Also adds a tag that is there already.
    public static string AddTag(string tagToAdd, string? originalTags) =>
        string.IsNullOrEmpty(originalTags) ? tagToAdd : originalTags + "," + tagToAdd;

    /// Trims spaces only, and keeps a piece that has nothing else.
    public static void Undelimit(string input, out List<string> output) =>
        output = [.. input.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(piece => piece.Trim(' '))];

    /// Trims all white space, and skips a piece that has nothing else.
    public static IEnumerable<string> Undelimit(string input)
    {
        for (int start = 0; start <= input.Length;)
        {
            int end = input.IndexOf(',', start);
            if (end < 0) end = input.Length;
            var piece = input.AsSpan(start, end - start).Trim();
            if (piece.Length > 0) yield return piece.ToString();
            start = end + 1;
        }
    }

    /// Joined by a comma and a space.
    public static string ArrayToString<T>(IReadOnlyList<T> input)
    {
        var sb = (_cachedSb ??= new StringBuilder(128)).Clear();
        sb.AppendArray(input);
        return sb.ToString();
    }

    public static string ToCommaSeperatedString(float[] data, string format) => Join(data, format);
    public static string ToCommaSeperatedString(int[] data, string format) => Join(data, format);
    public static string ToCommaSeparatedString<T>(T[] array) => string.Join(",", array);

    private static string Join<T>(T[] data, string format) where T : IFormattable
    {
        var sb = (_arrayStringBuilder ??= new StringBuilder(64)).Clear();
        for (int i = 0; i < data.Length; i++) sb.Append(i > 0 ? "," : "").Append(data[i].ToString(format, null));
        return sb.ToString();
    }

    /// A space before every capital from A to Z, also before the first character.
    public static string CamelCaseSplit(string txt)
    {
        var sb = new StringBuilder(txt.Length + 8);
        foreach (char c in txt) (char.IsAsciiLetterUpper(c) ? sb.Append(' ') : sb).Append(c);
        return sb.ToString();
    }

    /// The local time of day: 08.47.55, or 08.47.55.1234567.
    public static string GetTimeStamp(bool stripMilli)
    {
        string time = DateTime.Now.TimeOfDay.ToString();
        if (stripMilli) time = time.Split('.')[0];
        return time.Replace(':', '.');
    }

    /// The local date and time: 2026_12_18_08.47.
    public static string GetDateTimeStamp()
    {
        var now = DateTime.Now;
        return string.Format("{0:D2}_{1:D2}_{2:D2}_{3:D2}.{4:D2}", now.Year, now.Month, now.Day, now.Hour, now.Minute);
    }

    public static byte[] GetSHA1Digest(string s) => SHA1.HashData(Encoding.UTF8.GetBytes(s));
    public static string GetSHA1HexDigest(string s) => BitConverter.ToString(GetSHA1Digest(s));
}
