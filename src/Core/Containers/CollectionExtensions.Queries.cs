namespace Core;

public static partial class CollectionExtensions
{
    public static bool Contains<T>(this T[] array, T item) => Array.IndexOf(array, item) >= 0;

    public static bool Contains<T>(this IEnumerable<T> sequence, Func<T, bool>? predicate)
    {
        if (predicate is null) return false;
        if (sequence is IList<T> list) return list.Contains(predicate);
        foreach (var item in sequence)
            if (predicate(item)) return true;
        return false;
    }

    public static bool Contains<T>(this IList<T> list, Func<T, bool>? predicate)
    {
        if (predicate is null) return false;
        for (int i = 0; i < list.Count; i++)
            if (predicate(list[i])) return true;
        return false;
    }

    public static bool ContainsAny<T>(this T[] array, IEnumerable<T> items)
    {
        foreach (var item in items)
            if (array.Contains(item)) return true;
        return false;
    }

    /// Bare sequences use the `Count` of System.Linq, which this must not collide with.
    public static int Count<T>(this IReadOnlyCollection<T> collection, Func<T, bool>? predicate)
    {
        if (predicate is null) return collection.Count;

        int count = 0;
        if (collection is IReadOnlyList<T> list)
        {
            for (int i = 0; i < list.Count; i++)
                if (predicate(list[i])) count++;
            return count;
        }
        foreach (var item in collection)
            if (predicate(item)) count++;
        return count;
    }

    /// Lazily, and anew for each enumeration.
    public static IEnumerable<T> FindAll<T>(this IEnumerable<T> sequence, Func<T, bool>? predicate) =>
        predicate is null ? [] : sequence.Where(predicate);
}
