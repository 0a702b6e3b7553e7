/*
 * Checks the helpers for dictionaries, lists, arrays, weighted draws and byte comparison, mostly
 * at their edges: missing keys, null arguments, empty lists and offsets out of range.
 */
using Engine;

namespace Core.Tests.Containers;

public class CollectionExtensionsTests
{
    [Fact]
    public void Counting_answers_the_number_from_before()
    {
        var counts = new Dictionary<string, int>();
        Assert.Equal(0, counts.AddOrCombine("a", 1));
        Assert.Equal(1, counts.AddOrCombine("a", 1));
        // Answers the old 2 and stores Math.Max(2, 5), so 5 and not the sum 7.
        Assert.Equal(2, counts.AddOrCombine("a", 5, Math.Max));
        Assert.Equal(5, counts["a"]);
    }

    [Fact]
    public void Only_GetOrAdd_adds()
    {
        var lists = new Dictionary<int, List<int>>();
        Assert.Empty(lists.GetOrDefault(1, () => []));
        Assert.Null(lists.GetOrDefault(1));
        Assert.Empty(lists);
        lists.GetOrAdd(1).Add(7);
        // The factory would throw if it were called, which proves that it is left alone for a key
        // that exists.
        Assert.Equal([7], lists.GetOrAdd(1, () => throw new InvalidOperationException()));
    }

    [Fact]
    public void Sizes_are_set_from_the_end()
    {
        List<int> list = [1, 2, 3, 4, 5];
        list.EnsureSize(3);
        // EnsureSize only grows: five elements stay five when three are asked for.
        Assert.Equal(5, list.Count);
        list.SetSize(2);
        // The filler gets the index, so the new places 2 and 3 become 20 and 30.
        list.SetSize(4, i => i * 10);
        Assert.Equal([1, 2, 20, 30], list);
        list.SetSize(2);
        list.SetSize(3);                      // nothing of what was there before
        Assert.Equal([1, 2, 0], list);

        int[] array = [1];
        // Passed by ref, because an array can't grow and has to be replaced.
        CollectionExtensions.EnsureSize(ref array, 3, i => i);
        Assert.Equal([1, 1, 2], array);
        Assert.Equal([4, 4], CollectionExtensions.ListOfSize(2, 4));
    }

    /// <summary>
    /// The end is exclusive and a negative number counts from the back: 1 to -1 in five letters is
    /// 1 to 4, so "bcd".
    /// </summary>
    [Theory]
    [InlineData(1, -1, "bcd")]
    [InlineData(-2, 5, "de")]
    [InlineData(3, 3, "")]
    public void Slices_count_from_both_ends(int from, int to, string slice) => Assert.Equal(slice, new string("abcde".ToCharArray().Slice(from, to)));

    [Fact]
    public void Elements_are_removed_without_keeping_order()
    {
        List<char> list = [.. "abcd"];
        // The last element fills the gap: "abcd" without b becomes "adc".
        list.RemoveAtByMovingLast(1);
        Assert.Equal("adc", string.Concat(list));
        list.RemoveAllButIndex(2);
        Assert.Equal("c", string.Concat(list));
        Assert.Equal('c', list.Pop());
        Assert.Equal("list is empty", Assert.Throws<InvalidOperationException>(() => list.Pop()).Message);
        Assert.Throws<ArgumentOutOfRangeException>(() => list.RemoveLast());
    }

    [Fact]
    public void Queries_take_a_missing_predicate()
    {
        List<int> list = [1, 2, 3];
        // A null predicate counts everything, yet below it finds nothing in Contains and FindAll.
        Assert.Equal(3, list.Count(null));
        Assert.Equal(2, list.Count(i => i > 1));
        Assert.Equal(1, new HashSet<int>(list).Count(i => i > 2));
        Assert.False(list.Contains((Func<int, bool>?)null));
        Assert.True(list.Contains(i => i == 3));
        Assert.Empty(CollectionExtensions.FindAll(list, null));
        Assert.True(new[] { 1, 2 }.ContainsAny([5, 2]));
        Assert.Equal(9, ((List<int>?)null).At(0, 9));
        Assert.False(list.InBounds(-1));
        // Against [1, 2, 3], the new list brings 4 and lacks 1.
        list.CompareRange([2, 3, 4], out var added, out var removed, (a, b) => a == b);
        Assert.Equal((4, 1), (added.Single(), removed.Single()));
    }

    [Fact]
    public void Weights_decide_the_chance()
    {
        Rng.Seed(1);
        var drawn = new Dictionary<char, int>();
        for (int i = 0; i < 4000; i++) drawn.AddOrCombine("abc".GetRandomFromWeightedList(c => c switch { 'a' => 0, 'b' => 3, _ => 1 }, 'x'), 1);
        Assert.Equal("bc", string.Concat(drawn.Keys.Order()));
        // b has 3 of 4 parts, so about 3000 of 4000 draws. The fixed seed makes the outcome
        // repeatable, and a, with weight 0, must not turn up.
        Assert.InRange(drawn['b'], 2850, 3150);
        Assert.Equal('x', "abc".GetRandomFromWeightedList(_ => 0, 'x'));
    }

    /// <summary>
    /// Bytes count as unsigned, so 128 is above 127. A prefix comes before the longer array, and
    /// null before an empty one.
    /// </summary>
    [Theory]
    [InlineData("1,2", "1,2,0", -1)]
    [InlineData("128", "127", 1)]
    [InlineData("5,6", "5,6", 0)]
    [InlineData(null, null, 0)]
    [InlineData(null, "", -1)]
    [InlineData("", null, 1)]
    public void Bytes_compare_like_words(string? a, string? b, int order)
    {
        Assert.Equal(order, Bytes(a).Compare(Bytes(b)));
        Assert.Equal(order == 0, Bytes(a).IsEqual(Bytes(b)));

        static byte[]? Bytes(string? text) => text?.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(byte.Parse).ToArray();
    }

    [Fact]
    public void Ranges_of_bytes_are_checked()
    {
        byte[] a = [1, 2, 3], b = [2, 3];
        Assert.Equal(0, a.Compare(1, b, 0, 2));
        // A count of 0 is refused too, and reported against the first offset.
        Assert.Equal("aOffset", Assert.Throws<ArgumentOutOfRangeException>(() => a.Compare(0, b, 0, 0)).ParamName);
        Assert.Equal("bOffset", Assert.Throws<ArgumentOutOfRangeException>(() => a.Compare(0, b, 1, 2)).ParamName);
        // int.MaxValue + 1 would wrap to a negative number, so this shows that the range check
        // withstands overflow.
        Assert.Equal("aOffset", Assert.Throws<ArgumentOutOfRangeException>(() => a.Compare(int.MaxValue, b, 0, 1)).ParamName);
    }
}
