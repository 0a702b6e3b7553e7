using System.Collections;
using System.Security.Cryptography;
using System.Text;

namespace Core;

/// Digits without allocation, tag lists, joined lists, stamps and digests.
public static partial class StringTools
{
    // A thread has its own, so that tests beside each other don't write into one another's texts.
    [ThreadStatic] private static StringBuilder? _cachedSb, _arrayStringBuilder;

    /// Joined by a comma and a space.
    public static string ArrayToString<T>(IReadOnlyList<T> input)
    {
        var sb = (_cachedSb ??= new StringBuilder(128)).Clear();
        sb.AppendArray(input);
        return sb.ToString();
    }

    public static string ToCommaSeperatedString(float[] data, string format) => Join(data, format);
    public static string ToCommaSeperatedString(int[] data, string format) => Join(data, format);

    public static string ToCommaSeperatedString(IList data)
    {
        var sb = (_arrayStringBuilder ??= new StringBuilder(64)).Clear();
        for (int i = 0; i < data.Count; i++) sb.Append(i > 0 ? "," : "").Append(data[i]!.ToString());
        return sb.ToString();
    }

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

    /// Despite its name a similarity: 1 for equal texts, 0 for those that share nothing.
    public static float LevenshteinDistance(string s, string t)
    {
        int longest = Math.Max(s.Length, t.Length);
        if (longest == 0) return 1;

        var previous = new int[t.Length + 1];
        var current = new int[t.Length + 1];
        for (int j = 0; j <= t.Length; j++) previous[j] = j;

        for (int i = 0; i < s.Length; i++)
        {
            current[0] = i + 1;
            for (int j = 0; j < t.Length; j++)
                current[j + 1] = Math.Min(Math.Min(current[j], previous[j + 1]) + 1, previous[j] + (s[i] == t[j] ? 0 : 1));
            (previous, current) = (current, previous);
        }
        return 1 - previous[t.Length] / (float)longest;
    }
}
