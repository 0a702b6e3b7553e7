/*
 * Searches an array for an item by its default equality, and counts the items of a collection that
 * pass a test.
 */
namespace Core;

public static partial class CollectionExtensions
{
    public static bool Contains<T>(this T[] array, T item) => Array.IndexOf(array, item) >= 0;

    /// Bare sequences use the `Count` of System.Linq, which this must not collide with.
    public static int Count<T>(this IReadOnlyCollection<T> collection, Func<T, bool>? predicate)
    {
        if (predicate is null) return collection.Count;

        int count = 0;
        // Going by index spares the enumerator that foreach would allocate through the interface.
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
}
