/*
 * Checks helpers for comma-separated tags and lists, text likeness, markup, hashing and time
 * stamps. The tables pin down how empty pieces and blanks are treated, which differs from one
 * helper to the next.
 */
using Engine;

namespace Core.Tests;

public class StringToolsTests
{
    /// <summary>
    /// A comma at the end of the added tags is dropped and an empty piece in the middle stays, but
    /// with null or empty tags the added text comes back unchanged.
    /// </summary>
    [Theory]
    [InlineData("b,c", "a", "a,b,c")]
    [InlineData("b,,c", "a", "a,b,,c")]
    [InlineData("b,c,", "a", "a,b,c")]
    [InlineData("", "a", "a")]
    [InlineData("b,", "", "b,")]
    [InlineData("b", null, "b")]
    public void Tags_are_appended(string added, string? tags, string result) => Assert.Equal(result, StringTools.AddTags(added, tags));

    /// <summary>
    /// Pieces are compared whole and untrimmed, so the blank in "a, b" hides b, and a trailing
    /// comma leaves an empty piece to be found.
    /// </summary>
    [Theory]
    [InlineData("b", "a,b", true)]
    [InlineData("b", "a, b", false)]
    [InlineData("a", "ab", false)]
    [InlineData("", "a,", true)]
    [InlineData("a", "", false)]
    public void Tags_are_found(string tag, string tags, bool found) => Assert.Equal(found, StringTools.ContainsTag(tag, tags));

    [Fact]
    public void Lists_are_taken_apart()
    {
        StringTools.Undelimit(" a , b,,c ", out var pieces);
        Assert.Equal(["a", "b", "c"], pieces);
        // A piece of blanks is kept as an empty one here, while a piece without characters is
        // dropped; the overload that returns its result drops both.
        StringTools.Undelimit("a, ,b", out pieces);
        Assert.Equal(["a", "", "b"], pieces);
        Assert.Equal(["a", "b"], StringTools.Undelimit(",a,,b , "));
    }

    [Theory]
    [InlineData("path/to/file", new[] { "path/to", "file" })]
    [InlineData("file", new[] { "file" })]
    [InlineData("dir/", new[] { "dir", "" })]
    public void The_last_separator_splits(string text, string[] pieces) => Assert.Equal(pieces, text.SplitLast('/'));

    [Fact]
    public void Lists_are_joined()
    {
        int[] numbers = [1, 2, 3];
        Assert.Equal("1,2,3", StringTools.ToCommaSeparatedString(numbers));
        Assert.Equal("01,02,03", StringTools.ToCommaSeperatedString(numbers, "00"));
        Assert.Equal("1, 2, 3", StringTools.ArrayToString(numbers));
        Assert.Equal("Monday, , x", StringTools.ArrayToString<object?>([DayOfWeek.Monday, null, "x"]));
        Assert.Equal("1,x", StringTools.ToCommaSeperatedString(new List<object> { 1, "x" }));
    }

    /// <summary>
    /// Likeness is 1 minus the edits over the longer length: flaw becomes lawn in two edits, so 1 -
    /// 2/4 = 0.5. Two empty texts count as equal.
    /// </summary>
    [Theory]
    [InlineData("flaw", "lawn", 0.5f)]
    [InlineData("same", "same", 1)]
    [InlineData("abc", "", 0)]
    [InlineData("", "", 1)]
    public void Likeness(string a, string b, float likeness) => Assert.Equal(likeness, StringTools.LevenshteinDistance(a, b));

    [Fact]
    public void Markup_and_names()
    {
        Assert.Equal("<color=#FF0000>x</color>", TextTools.Color("x", Color.Red));
        Assert.Equal("<size=12><b>x</b></size>", TextTools.Size(TextTools.Bold("x"), 12));
        Assert.Equal(" Hello World", StringTools.CamelCaseSplit("HelloWorld"));
        Assert.Equal("A9-99-3E-36-47-06-81-6A-BA-3E-25-71-78-50-C2-6C-9C-D0-D8-9D", StringTools.GetSHA1HexDigest("abc"));
        // The clock decides the digits, so only the shape is checked.
        Assert.Matches(@"^\d\d\.\d\d\.\d\d$", StringTools.GetTimeStamp(true));
        Assert.Matches(@"^\d{4}_\d\d_\d\d_\d\d\.\d\d$", StringTools.GetDateTimeStamp());
    }
}
