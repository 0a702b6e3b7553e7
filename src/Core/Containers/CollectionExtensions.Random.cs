/*
 * Draws a random index and answers the list's element there.
 */
using Engine;

namespace Core;

public static partial class CollectionExtensions
{
    public static T GetRandom<T>(this IList<T> list) => list[Rng.Range(0, list.Count)];
}
