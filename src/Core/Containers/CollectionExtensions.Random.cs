using Engine;

namespace Core;

public static partial class CollectionExtensions
{
    public static T GetRandom<T>(this IList<T> list) => list[Rng.Range(0, list.Count)];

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
}
