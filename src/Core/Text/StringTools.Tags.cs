/*
 * Joins and searches tag lists as plain text. Nothing is trimmed, sorted or checked for repeats,
 * so the lists keep their order and blanks.
 */
namespace Core;

/// A tag list is one text of tags with commas between them.
public static partial class StringTools
{
    public static string? AddTags(string? tagsToAdd, string? originalTags)
    {
        if (string.IsNullOrEmpty(tagsToAdd)) return originalTags;
        if (string.IsNullOrEmpty(originalTags)) return tagsToAdd;
        // One comma at the end of the addition is dropped: "a" and "b," give "a,b".
        return originalTags + "," + (tagsToAdd[^1] == ',' ? tagsToAdd[..^1] : tagsToAdd);
    }

    public static bool ContainsTag(string? tagToCheck, string originalTags)
    {
        ArgumentNullException.ThrowIfNull(originalTags);
        if (tagToCheck is null) return false;

        var tags = originalTags.AsSpan();
        // Whole pieces are compared, with case, so "red" isn't found in "darkred,Red".
        foreach (var piece in tags.Split(','))
            if (tags[piece].SequenceEqual(tagToCheck)) return true;
        return false;
    }
}
