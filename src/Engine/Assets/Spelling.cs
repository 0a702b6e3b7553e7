/*
 * Compares a word with each known one by edit distance, ignoring case, and gives the closest, or
 * null if none is near enough to suggest.
 */
namespace Engine;

/// Finds the word that somebody may have meant.
public static class Spelling
{
    public static string? Nearest(string word, IEnumerable<string> known)
    {
        string? nearest = null;
        // One more than the edits allowed: a word of 12 letters starts at 5, so 4 pass.
        int least = Math.Max(2, word.Length / 3) + 1;
        foreach (var candidate in known)
        {
            int distance = Distance(word.ToLowerInvariant(), candidate.ToLowerInvariant(), least);
            if (distance < least) (least, nearest) = (distance, candidate);
        }
        return nearest;
    }

    /// The end of a sentence: a full stop, or the question.
    public static string DidYouMean(string? near) => near is null ? "." : $"; did you mean \"{near}\"?";

    private static int Distance(string a, string b, int limit)
    {
        // The difference in length alone takes that many edits.
        if (Math.Abs(a.Length - b.Length) >= limit) return limit;
        var row = new int[b.Length + 1];
        for (int j = 0; j <= b.Length; j++) row[j] = j;
        for (int i = 1; i <= a.Length; i++)
        {
            int corner = row[0];
            row[0] = i;
            for (int j = 1; j <= b.Length; j++)
            {
                // `corner` is the cell above and to the left; `row[j]` still holds the row above,
                // `row[j - 1]` already this one.
                int change = corner + (a[i - 1] == b[j - 1] ? 0 : 1);
                corner = row[j];
                row[j] = Math.Min(change, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[b.Length];
    }
}
