using System.Collections;
using System.Text;

namespace Core;

/// Digits without allocation, tag lists, joined lists, stamps and digests.
public static partial class StringTools
{
    // A thread has its own, so that tests beside each other don't write into one another's texts.
    [ThreadStatic] private static StringBuilder? _arrayStringBuilder;

    public static string ToCommaSeperatedString(IList data)
    {
        var sb = (_arrayStringBuilder ??= new StringBuilder(64)).Clear();
        for (int i = 0; i < data.Count; i++) sb.Append(i > 0 ? "," : "").Append(data[i]!.ToString());
        return sb.ToString();
    }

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
