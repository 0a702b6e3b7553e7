/*
 * Appends numbers and lists to a builder, copying numbers from an array that StringTools shares
 * instead of making a string for each.
 */
using System.Text;

namespace Core;

public static class StringBuilderExtensions
{
    public static void AppendNoAlloc(this StringBuilder sb, long n)
    {
        // Copy at once, before another call overwrites the array, and only the first count
        // characters.
        var (chars, count) = StringTools.IntegerToSharedCharArray(n);
        sb.Append(chars, 0, count);
    }

    public static void AppendNoAlloc(this StringBuilder sb, float n, int decimalPlaces = -1, int decimalAt = -1)
    {
        var (chars, count) = StringTools.FloatToSharedCharArray(n, decimalPlaces, decimalAt);
        sb.Append(chars, 0, count);
    }

    /// Joined by a comma and a space.
    public static void AppendArray<T>(this StringBuilder sb, IReadOnlyList<T> input)
    {
        for (int i = 0; i < input.Count; i++)
        {
            if (i > 0) sb.Append(", ");
            // A null element adds no text but keeps its separator: 1, null and 2 give "1, , 2".
            sb.Append(input[i]?.ToString());
        }
    }
}
