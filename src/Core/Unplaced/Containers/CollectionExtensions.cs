using System.Collections;
using System.Runtime.InteropServices;
using Engine;

namespace Core;

public static partial class CollectionExtensions
{
    /// -1, 0 or 1 in the order of a dictionary; null comes first.
    public static int Compare(this byte[]? a, byte[]? b)
    {
        if (a is null) return b is null ? 0 : -1;
        return b is null ? 1 : Math.Sign(a.AsSpan().SequenceCompareTo(b));
    }

    public static int Compare(this byte[] a, int aOffset, byte[] b, int bOffset, int length)
    {
        if (a is null) throw new ArgumentOutOfRangeException(nameof(a));
        if (b is null) throw new ArgumentOutOfRangeException(nameof(b));
        if (length < 1 || aOffset < 0 || aOffset > a.Length - length) throw new ArgumentOutOfRangeException(nameof(aOffset));
        if (bOffset < 0 || bOffset > b.Length - length) throw new ArgumentOutOfRangeException(nameof(bOffset));
        return Math.Sign(a.AsSpan(aOffset, length).SequenceCompareTo(b.AsSpan(bOffset, length)));
    }

    public static bool IsEqual(this byte[]? a, byte[]? b) =>
        a is null || b is null ? a == b : a.AsSpan().SequenceEqual(b);

    /// Stands for so many copies of one value, to be copied into an array. It can't be enumerated.
    public readonly struct CloneCollection<T>(int count, T value) : ICollection, IEnumerable<T>
    {
        private readonly T _default = value;

        public int Count { get; } = count;

        public void CopyTo(Array array, int index)
        {
            for (int i = Count - 1; i >= 0; i--) array.SetValue(_default, index + i);
        }

        public IEnumerator<T> GetEnumerator() => throw new NotImplementedException();
        IEnumerator IEnumerable.GetEnumerator() => throw new NotImplementedException();
        public object SyncRoot => throw new NotImplementedException();
        public bool IsSynchronized => throw new NotImplementedException();
    }

    /// Adds nothing.
    public static TValue GetOrDefault<TKey, TValue>(this IDictionary<TKey, TValue> dict, TKey key, Func<TValue> create) =>
        dict.TryGetValue(key, out var value) ? value : create();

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

    /// Lazily, and anew for each enumeration.
    public static IEnumerable<T> FindAll<T>(this IEnumerable<T> sequence, Func<T, bool>? predicate) =>
        predicate is null ? [] : sequence.Where(predicate);

    /// The chance of an element is its weight's share of all weights.
    public static T GetRandomFromWeightedList<T>(this IEnumerable<T> list, Func<T, int> getWeight, T defaultValue)
    {
        int total = 0;
        foreach (var item in list) total += getWeight(item);
        if (total < 1) return defaultValue;

        int drawn = Rng.Range(0, total);
        foreach (var item in list)
        {
            int weight = getWeight(item);
            if (drawn < weight) return item;
            drawn -= weight;
        }
        return defaultValue;
    }

    /// Never shrinks. New elements come from `newValueMaker`, which gets their index, or are the default.
    public static void EnsureSize<T>(this IList<T> list, int newSize, Func<int, T>? newValueMaker = null)
    {
        while (list.Count < newSize) list.Add(newValueMaker is null ? default! : newValueMaker(list.Count));
    }

    public static void EnsureSize<T>(this List<T> list, int newSize, Func<int, T>? newValueMaker = null)
    {
        int oldSize = list.Count;
        if (oldSize >= newSize) return;
        CollectionsMarshal.SetCount(list, newSize);
        CollectionsMarshal.AsSpan(list)[oldSize..].Clear();
        if (newValueMaker is null) return;
        for (int i = oldSize; i < newSize; i++) list[i] = newValueMaker(i);
    }

    public static void EnsureSize<T>(ref T[] array, int newSize, Func<int, T>? newValueMaker = null)
    {
        int oldSize = array.Length;
        if (oldSize >= newSize) return;
        Array.Resize(ref array, newSize);
        if (newValueMaker is null) return;
        for (int i = oldSize; i < newSize; i++) array[i] = newValueMaker(i);
    }

    public static void SetSize<T>(this List<T> list, int newSize, Func<int, T>? newValueMaker = null)
    {
        if (newSize < list.Count) list.RemoveRange(newSize, list.Count - newSize);
        else list.EnsureSize(newSize, newValueMaker);
    }

    public static List<T> ListOfSize<T>(int size, T defaultValue)
    {
        var list = new List<T>(size);
        CollectionsMarshal.SetCount(list, size);
        CollectionsMarshal.AsSpan(list).Fill(defaultValue);
        return list;
    }

    public static T[] Concat<T>(this T[] array, T append) => [.. array, append];
    public static T[] ConcatAll<T>(this T[] array, T[] append) => [.. array, .. append];
    public static bool InBounds<T>(this T[]? array, int index) => array is not null && (uint)index < (uint)array.Length;

    public static T RemoveLast<T>(this List<T> list)
    {
        var last = list[^1];
        list.RemoveAt(list.Count - 1);
        return last;
    }

    public static void RemoveLastN<T>(this List<T> list, int count) => list.RemoveRange(list.Count - count, count);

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

    public static T First<T>(this IList<T> list) => list[0];

    public static T First<T>(this T[] array) => array[0];

    public static bool InBounds<T>(this IList<T>? list, int index) => list is not null && (uint)index < (uint)list.Count;

    public static T At<T>(this IList<T>? list, int index, T fallback) => list.InBounds(index) ? list![index] : fallback;

    /// Negative ends count from the end of the array.
    public static T[] Slice<T>(this T[] array, int from, int to)
    {
        if (from < 0) from += array.Length;
        if (to < 0) to += array.Length;
        return array.AsSpan(from, to - from).ToArray();
    }
}
