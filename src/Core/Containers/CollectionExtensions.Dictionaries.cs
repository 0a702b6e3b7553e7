/*
 * Reads and fills dictionaries where a key may be missing. The GetOrAdd forms store what they make
 * for such a key, while the GetOrDefault forms leave the dictionary alone. AddOrCombine merges
 * into the stored value, and its int and float forms hand it a sum.
 */
namespace Core;

public static partial class CollectionExtensions
{
    public static TValue GetOrAdd<TKey, TValue>(this IDictionary<TKey, TValue> dict, TKey key) where TValue : new()
    {
        if (!dict.TryGetValue(key, out var value)) dict.Add(key, value = new TValue());
        return value;
    }

    public static TValue GetOrAdd<TKey, TValue>(this IDictionary<TKey, TValue> dict, TKey key, Func<TValue> create)
    {
        // `create` runs only for a missing key, so a costly value is not built in vain.
        if (!dict.TryGetValue(key, out var value)) dict.Add(key, value = create());
        return value;
    }

    public static TValue? GetOrDefault<TKey, TValue>(this IDictionary<TKey, TValue> dict, TKey key) =>
        dict.TryGetValue(key, out var value) ? value : default;

    public static TValue GetOrDefault<TKey, TValue>(this IDictionary<TKey, TValue> dict, TKey key, TValue def) =>
        dict.TryGetValue(key, out var value) ? value : def;

    /// Answers the value from before: who adds 1 for each event gets the number of the event, counted from 0.
    public static TValue? AddOrCombine<TKey, TValue>(this IDictionary<TKey, TValue> dict, TKey key, TValue value, Func<TValue, TValue, TValue> combine)
    {
        if (dict.TryGetValue(key, out var old)) dict[key] = combine(old, value);
        else dict.Add(key, value);
        // TryGetValue leaves the default in `old` for a missing key: adding 5 to an absent int
        // answers 0, then adding 3 answers 5 and stores 8.
        return old;
    }

    public static int AddOrCombine<TKey>(this IDictionary<TKey, int> dict, TKey key, int value) =>
        dict.AddOrCombine(key, value, static (a, b) => a + b);

    public static float AddOrCombine<TKey>(this IDictionary<TKey, float> dict, TKey key, float value) =>
        dict.AddOrCombine(key, value, static (a, b) => a + b);
}
