/*
 * Checks the lenient JSON reading: comments and trailing commas are stripped, objects keep
 * defaults for what is left out, and a fault is reported with its line.
 */
using Engine;
using Google.Protobuf;
using Google.Protobuf.WellKnownTypes;

namespace Core.Tests;

public class JsonToolsTests
{
    /// <summary>
    /// Marks inside strings stay, even after an escaped quote. The line break after a comment stays
    /// but its \r goes, an unclosed comment runs to the end, and a lone slash is lost only as the
    /// last character.
    /// </summary>
    [Theory]
    [InlineData("a // b\r\nc", "a \nc")]
    [InlineData("\"//\\\"/*\" /* a*b **/ 1/2", "\"//\\\"/*\"  1/2")]
    [InlineData("a/", "a")]
    [InlineData("a /* b", "a ")]
    public void Comments_go(string text, string result) => Assert.Equal(result, JsonTools.StripComments(text));

    /// <summary>
    /// Only the comma is taken, not the blanks after it, and only one of two. The end of the text
    /// counts like a closing bracket.
    /// </summary>
    [Theory]
    [InlineData("[1, 2, ]", "[1, 2 ]")]
    [InlineData("{\"a\": \",]\",\n}", "{\"a\": \",]\"\n}")]
    [InlineData("[1,,]", "[1,]")]
    [InlineData("1,  ", "1  ")]
    public void Trailing_commas_go(string text, string result) => Assert.Equal(result, JsonTools.StripTrailingCommas(text));

    [Fact]
    public void Messages_may_have_comments()
    {
        var read = JsonTools.DeserializeProtoJson<Api>("{ \"name\": \"x\", // why\n \"unknown\": [1, ], }");
        Assert.Equal("x", read.Name);
        // A comment between the last comma and the bracket keeps that comma from being stripped,
        // and the parser then refuses it.
        Assert.Throws<InvalidJsonException>(() => JsonTools.DeserializeProtoJson<ListValue>("[1, /* last */ ]"));
    }

    private sealed class Boost
    {
        public string Name = "none";
        /// <summary>
        /// Not 0, so that a default kept can be told from a value never set.
        /// </summary>
        public float Strength = 7;
        public DayOfWeek Day = DayOfWeek.Sunday;
        public List<Boost>? Parts = null;
    }

    [Fact]
    public void Plain_objects_keep_their_defaults()
    {
        var boost = JsonTools.DeserializeWithErrorParsing<Boost>("""{ "Name": "a", "Day": "Friday", "Parts": [ { "Day": 2 } ] }""", "World/Boosts")!;
        Assert.Equal(("a", 7, DayOfWeek.Friday), (boost.Name, boost.Strength, boost.Day));
        Assert.Equal(("none", DayOfWeek.Tuesday), (boost.Parts![0].Name, boost.Parts[0].Day));
    }

    [Fact]
    public void A_fault_names_its_line()
    {
        string report = "";
        // The event is static and may carry other texts, so only the report on this context is
        // kept.
        void Listen(string text, string stack, ConsoleKind kind) => report = text.StartsWith("Error in json\n'World/Boosts'") ? text : report;

        EngineConsole.Written += Listen;
        var error = Assert.Throws<InvalidDataException>(() => JsonTools.DeserializeWithErrorParsing<Boost>("{\n\n?\n4\n5\n6\n7\n8\n9\n10", "World/Boosts"));
        EngineConsole.Written -= Listen;

        Assert.Equal("Error in json 'World/Boosts' around line 3", error.Message);
        Assert.StartsWith("Error in json\n'World/Boosts':3\n", report);
        // Two lines on either side of the faulty third one, so 1 to 5 of the 10.
        Assert.EndsWith("\nSurrounding lines:\n{\n\n?\n4\n5\n", report);
    }
}
