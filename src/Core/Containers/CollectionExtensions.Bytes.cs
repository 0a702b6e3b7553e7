/*
 * Orders and compares byte arrays by content, with bytes as unsigned numbers; at equal beginnings
 * the shorter array comes first.
 */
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
        // Subtracting the length, rather than adding it to the offset, can't overflow. An empty
        // range is refused too.
        if (length < 1 || aOffset < 0 || aOffset > a.Length - length) throw new ArgumentOutOfRangeException(nameof(aOffset));
        if (bOffset < 0 || bOffset > b.Length - length) throw new ArgumentOutOfRangeException(nameof(bOffset));
        return Math.Sign(a.AsSpan(aOffset, length).SequenceCompareTo(b.AsSpan(bOffset, length)));
    }

    /// <summary>
    /// If either is null, `==` compares references, so only two nulls are equal.
    /// </summary>
    public static bool IsEqual(this byte[]? a, byte[]? b) =>
        a is null || b is null ? a == b : a.AsSpan().SequenceEqual(b);
}
