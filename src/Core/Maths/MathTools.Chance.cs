/*
 * Picks numbers, list entries and set bits at random, with Rng as the source. The list overload of
 * RandomSelect relies on the index one, and Shuffle on RandomInt.
 */
using System.Numerics;
using Engine;

namespace Core;

public static partial class MathTools
{
    /// `minIncl - 1` for an empty range.
    public static int RandomInt(int minIncl, int maxExcl)
    {
        int picked = minIncl + (int)(Rng.Value * (maxExcl - minIncl));
        return Math.Min(Math.Max(picked, minIncl), maxExcl - 1);
    }

    /// An index, the likelier the greater its weight; all alike without any weight. -1 for none to choose from.
    public static int RandomSelect(int count, IReadOnlyList<float>? weights)
    {
        // With fewer weights than entries, the entries beyond them are never drawn unless the
        // total is 0. Negative weights count as 0.
        int weighted = Math.Min(count, weights?.Count ?? 0);
        float total = 0;
        for (int i = 0; i < weighted; i++) total += MathF.Max(weights![i], 0);

        if (total <= 0) return Math.Min((int)(Rng.Value * count), count - 1);

        // Weights 1, 0, 3 with left at 2.5 go to 1.5, 1.5, -1.5 and give index 2.
        float left = Rng.Range(0, total);
        for (int i = 0; i < weighted; i++)
            if ((left -= MathF.Max(weights![i], 0)) < 0) return i;
        // Reached when left equals the total or rounding leaves a rest.
        return weighted - 1;
    }

    public static T? RandomSelect<T>(IReadOnlyList<T>? list, IReadOnlyList<float>? weights = null)
    {
        if (list is null) return default;
        int index = RandomSelect(list.Count, weights);
        return index >= 0 && index < list.Count ? list[index] : default;
    }

    public static void Shuffle<T>(IList<T> list)
    {
        for (int last = list.Count - 1; last > 0; last--)
        {
            // The + 1 lets an entry stay in place.
            int other = RandomInt(0, last + 1);
            (list[other], list[last]) = (list[last], list[other]);
        }
    }

    /// -1 for 0.
    public static int IndexOfRandomSetBit(uint v)
    {
        if (v == 0) return -1;
        // Each step clears the lowest set bit: 0b10110 with one skip becomes 0b10100, giving 2.
        for (int skip = Rng.Range(0, BitOperations.PopCount(v)); skip > 0; skip--) v &= v - 1;
        return BitOperations.TrailingZeroCount(v);
    }
}
