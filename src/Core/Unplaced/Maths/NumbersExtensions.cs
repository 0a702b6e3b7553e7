/*
 * Counts the set bits of an unsigned integer: binary 1011 gives 3.
 */
using System.Numerics;

namespace Core;

public static class NumbersExtensions
{
    public static int CountBits(this uint v) => BitOperations.PopCount(v);
}
