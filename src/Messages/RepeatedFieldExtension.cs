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
}
