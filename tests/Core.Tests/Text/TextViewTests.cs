/*
 * Checks ReadOnlyString, a view over a string, a char array or a StringBuilder, and the builder
 * that replaces tags in braces. The builder hands a tag to Writer, which takes an argument through
 * consumeArg and returns whether it knew the tag.
 */
using System.Text;

namespace Core.Tests;

public class TextViewTests
{
    [Fact]
    public void Views_are_compared_by_their_characters()
    {
        var views = new[] { ReadOnlyString.CreateRef("abc"), ReadOnlyString.CreateRef(['a', 'b', 'c']), ReadOnlyString.CreateRef(new StringBuilder("abc")) };
        foreach (var a in views)
            foreach (var b in views) Assert.True(a.Compare(b.Clone()));

        Assert.False(views[0].Compare(ReadOnlyString.CreateRef("abd")));
        Assert.True(ReadOnlyString.Compare(ReadOnlyString.Empty, ReadOnlyString.Empty));
        // Compare tells Empty and ZeroLength apart: the first matches itself but not a view
        // without characters.
        Assert.False(ReadOnlyString.Compare(ReadOnlyString.Empty, ReadOnlyString.ZeroLength));
        Assert.True(ReadOnlyString.Compare(ReadOnlyString.ZeroLength, ReadOnlyString.CreateRef("")));
        Assert.Throws<ArgumentOutOfRangeException>(() => ReadOnlyString.Empty[0]);
    }

    [Fact]
    public void A_view_follows_its_source_and_a_clone_does_not()
    {
        var source = new StringBuilder("ab");
        var view = ReadOnlyString.CreateRef(source);
        var clone = view.Clone();
        source.Append('c');
        Assert.Equal(("abc", "ab"), (view.ConvertToString(), clone.ConvertToString()));
        string text = "same";
        Assert.Same(text, ReadOnlyString.CreateRef(text).ConvertToString());
    }

    private sealed class Writer : IStructuredTextSupplier
    {
        public bool InterpretTag(StringBuilder text, string tag, int numArgs, Func<string?> consumeArg)
        {
            if (tag == "x") text.Append(consumeArg()).Append('/').Append(numArgs);
            return tag == "x";
        }
    }

    /// <summary>
    /// With one argument, the first x prints 1 and a count of 1, the second gets null and a count
    /// of 0, which makes 1/1 and /0. An unknown tag stays as written, and an unclosed one is
    /// dropped.
    /// </summary>
    [Theory]
    [InlineData("a{x}b", "a1/1b")]
    [InlineData("{x}{x}", "1/1/0")]
    [InlineData("a{y}b}", "a{y}b}")]
    [InlineData("a{x", "a")]
    public void Tags_are_expanded(string input, string output) => Assert.Equal(output, StructuredTextBuilder.Build(input, ["1"], new Writer()));
}
