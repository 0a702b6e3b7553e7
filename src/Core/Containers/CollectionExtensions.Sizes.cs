using System.Runtime.InteropServices;

namespace Core;

public static partial class CollectionExtensions
{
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

    /// Negative ends count from the end of the array.
    public static T[] Slice<T>(this T[] array, int from, int to)
    {
        if (from < 0) from += array.Length;
        if (to < 0) to += array.Length;
        return array.AsSpan(from, to - from).ToArray();
    }

    public static T[] Concat<T>(this T[] array, T append) => [.. array, append];
    public static T[] ConcatAll<T>(this T[] array, T[] append) => [.. array, .. append];
}
