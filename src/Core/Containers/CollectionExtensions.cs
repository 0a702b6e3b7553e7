/*
 * Lets a list serve as a stack whose top is its end, and reads or removes elements by way of that
 * last place.
 */
namespace Core;

/// Helpers over lists, arrays and sequences.
public static partial class CollectionExtensions
{
    public static T Last<T>(this IList<T> list) => list[list.Count - 1];
    public static T Last<T>(this T[] array) => array[array.Length - 1];

    public static void Push<T>(this IList<T> list, T item) => list.Add(item);

    public static T Pop<T>(this IList<T> list)
    {
        if (list.Count == 0) throw new InvalidOperationException("list is empty");
        var last = list[^1];
        list.RemoveAt(list.Count - 1);
        return last;
    }

    /// In constant time; the order is not kept.
    public static void RemoveAtByMovingLast<T>(this IList<T> list, int removeIndex)
    {
        // The last element fills the gap, so nothing shifts: removing index 1 from a, b, c, d
        // leaves a, d, c.
        int last = list.Count - 1;
        list[removeIndex] = list[last];
        list.RemoveAt(last);
    }
}
