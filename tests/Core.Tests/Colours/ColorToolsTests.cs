/*
 * Checks that colours are read from packed numbers, fractions and texts, with opaque black for
 * unreadable text.
 */
using Engine;

namespace Core.Tests;

public class ColorToolsTests
{
    [Fact]
    public void Colours_from_numbers()
    {
        Assert.Equal(new Color32(255, 0, 0, 128), ColorTools.FromHex(0x80FF0000));
        // Fractions are cut, not rounded (127.5 to 127), and not clamped: 1.5 gives 382, which
        // wraps to 126.
        Assert.Equal(new Color32(255, 127, 0, 126), ColorTools.FromRgba(1, 0.5f, 0, 1.5f));
    }

    [Theory]
    [InlineData("#FF0000", "#FF0000FF")]
    [InlineData("#FF000080", "#FF000080")]
    [InlineData("Lime", "#00FF00FF")]
    [InlineData("no colour", "#000000FF")]
    [InlineData("", "#000000FF")]
    [InlineData("#what", "#000000FF")]
    public void Colours_from_texts(string text, string colour) => Assert.Equal(colour, ((Color32)ColorTools.ColorFromString(text)).ToString());
}
