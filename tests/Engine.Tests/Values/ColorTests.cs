/*
 * Reads text with Color.TryParse and writes the result back through Color32: without alpha digits
 * FF is added, #F80 doubles to FF8800, and null stands for a refusal.
 */
namespace Engine.Tests.Values;

public class ColorTests
{
    [Theory]
    [InlineData("#FF8000", "#FF8000FF")]
    [InlineData("ff800040", "#FF800040")]
    [InlineData("#F80", "#FF8800FF")]
    [InlineData("#FF80", null)]
    [InlineData("# FF800", null)]
    [InlineData("#GG8000", null)]
    [InlineData("", null)]
    [InlineData(null, null)]
    public void Reads_hexadecimal_colours(string? text, string? read) =>
        Assert.Equal(read, Color.TryParse(text, out var color) ? ((Color32)color).ToString() : null);
}
