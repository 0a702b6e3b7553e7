using Google.Protobuf.Collections;

namespace Proto.Extensions;

public static class RepeatedFieldExtension
{
    /// The first entry that fits the key. With a static lambda it leaves no garbage, which counts where badges ask about every hero again and again.
    public static T? Find<T, TKey>(this RepeatedField<T> entries, TKey key, Func<T, TKey, bool> fits) where T : class
    {
        for (int i = 0; i < entries.Count; i++)
            if (fits(entries[i], key)) return entries[i];
        return null;
    }

    public static T? Find<T>(this RepeatedField<T> entries, Func<T, bool> fits) where T : class => entries.Find(fits, static (entry, fits) => fits(entry));

    /// To walk over without leaving garbage, as the field's own enumerator does.
    public static Entries<T> Each<T>(this RepeatedField<T> entries) => new(entries);

    public struct Entries<T>(RepeatedField<T> entries)
    {
        private int _at = -1;

        public readonly T Current => entries[_at];
        public readonly Entries<T> GetEnumerator() => this;
        public bool MoveNext() => ++_at < entries.Count;
    }
}
