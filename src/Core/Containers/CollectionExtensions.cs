namespace Core;

/// Helpers over lists, arrays and sequences.
public static partial class CollectionExtensions
{
    public static T First<T>(this IList<T> list) => list[0];
    public static T First<T>(this T[] array) => array[0];
    public static T Last<T>(this IList<T> list) => list[list.Count - 1];
    public static T Last<T>(this T[] array) => array[array.Length - 1];

    public static bool InBounds<T>(this IList<T>? list, int index) => list is not null && (uint)index < (uint)list.Count;
    public static bool InBounds<T>(this T[]? array, int index) => array is not null && (uint)index < (uint)array.Length;
    public static T At<T>(this IList<T>? list, int index, T fallback) => list.InBounds(index) ? list![index] : fallback;

    public static void Push<T>(this IList<T> list, T item) => list.Add(item);

    public static T Pop<T>(this IList<T> list)
    {
        if (list.Count == 0) throw new InvalidOperationException("list is empty");
        var last = list[^1];
        list.RemoveAt(list.Count - 1);
        return last;
    }

    public static T RemoveLast<T>(this List<T> list)
    {
        var last = list[^1];
        list.RemoveAt(list.Count - 1);
        return last;
    }

    public static void RemoveLastN<T>(this List<T> list, int count) => list.RemoveRange(list.Count - count, count);

    /// In constant time; the order is not kept.
    public static void RemoveAtByMovingLast<T>(this IList<T> list, int removeIndex)
    {
        int last = list.Count - 1;
        list[removeIndex] = list[last];
        list.RemoveAt(last);
    }

    public static void RemoveAllButIndex<T>(this List<T> list, int keepIndex)
    {
        list[0] = list[keepIndex];
        list.RemoveRange(1, list.Count - 1);
    }

    public static void ForEach<T>(this IEnumerable<T> source, Action<T> action)
    {
        foreach (var item in source) action(item);
    }

    /// What is new in the updated collection, and what is gone. `cmp` gets the element in question first.
    public static void CompareRange<T>(this IEnumerable<T> list, IEnumerable<T> updatedList,
        out List<T> addedEntries, out List<T> removedEntries, Func<T, T, bool> cmp)
    {
        addedEntries = Missing(updatedList, list);
        removedEntries = Missing(list, updatedList);

        List<T> Missing(IEnumerable<T> from, IEnumerable<T> other)
        {
            var missing = new List<T>();
            foreach (var item in from)
                if (!other.Contains(candidate => cmp(item, candidate))) missing.Add(item);
            return missing;
        }
    }
}
