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

    [Theory]
    [InlineData("#FF0000", 0, 1, 1)]
    [InlineData("#00FF00", 1 / 3f, 1, 1)]
    [InlineData("#8080FF", 2 / 3f, 0.498f, 1)]
    [InlineData("#333333", 0, 0, 0.2f)]
    public void Hue_saturation_and_value_go_both_ways(string text, float hue, float saturation, float value)
    {
        var color = Color.Parse(text);
        var hsv = color.ToHsv();

        Assert.Equal((hue, saturation, value), hsv, (a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) + MathF.Abs(a.Item3 - b.Item3) < 1e-3f);
        Assert.Equal((Color32)color, (Color32)Color.FromHsv(hsv.Hue, hsv.Saturation, hsv.Value));
    }
}
