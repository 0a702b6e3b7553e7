namespace Core;

/// A tag list is one text of tags with commas between them.
public static partial class StringTools
{
    /// Also adds a tag that is there already.
    public static string AddTag(string tagToAdd, string? originalTags) =>
        string.IsNullOrEmpty(originalTags) ? tagToAdd : originalTags + "," + tagToAdd;

    public static string? AddTags(string? tagsToAdd, string? originalTags)
    {
        if (string.IsNullOrEmpty(tagsToAdd)) return originalTags;
        if (string.IsNullOrEmpty(originalTags)) return tagsToAdd;
        return originalTags + "," + (tagsToAdd[^1] == ',' ? tagsToAdd[..^1] : tagsToAdd);
    }

    public static bool ContainsTag(string? tagToCheck, string originalTags)
    {
        ArgumentNullException.ThrowIfNull(originalTags);
        if (tagToCheck is null) return false;

        var tags = originalTags.AsSpan();
        foreach (var piece in tags.Split(','))
            if (tags[piece].SequenceEqual(tagToCheck)) return true;
        return false;
    }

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
}
