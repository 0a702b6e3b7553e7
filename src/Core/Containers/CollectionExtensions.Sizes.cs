namespace Core;

public static partial class CollectionExtensions
{
    /// Negative ends count from the end of the array.
    public static T[] Slice<T>(this T[] array, int from, int to)
    {
        if (from < 0) from += array.Length;
        if (to < 0) to += array.Length;
        return array.AsSpan(from, to - from).ToArray();
    }
}
