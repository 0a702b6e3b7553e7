/*
 * Checks the enum helpers: reading names and numbers, stepping through members, splitting masks
 * and making names readable. The private enums supply the awkward cases, such as a gap in the
 * numbers, a value too large for int and a member that combines two flags.
 */
namespace Core.Tests;

public class EnumToolsTests
{
    private enum Element { Fire, Water, HeroA1 = 3 }
    private enum Speed { Slow, Normal, Fast }
    private enum Wide : uint { Most = uint.MaxValue }
    [Flags] private enum Side { None = 0, X = 1, Y = 2, XY = 3 }

    /// <summary>
    /// Case is ignored, but "3" is not read as HeroA1: digits, empty text and null all give the
    /// fallback.
    /// </summary>
    [Theory]
    [InlineData("FIRE", "Fire")]
    [InlineData("heroa1", "HeroA1")]
    [InlineData("3", "Water")]
    [InlineData("", "Water")]
    [InlineData(null, "Water")]
    public void Names_are_read(string? text, string member) => Assert.Equal(member, EnumTools.Parse(text, Element.Water).ToString());

    [Fact]
    public void Numbers_are_converted()
    {
        Assert.Equal(Element.HeroA1, EnumTools.FromInt(3, Element.Fire));
        // No member has the number 2, so FromInt returns its fallback, while Cast, which takes
        // none, returns Fire, the member with number 0.
        Assert.Equal(Element.Water, EnumTools.FromInt(2, Element.Water));
        Assert.Equal(Wide.Most, EnumTools.FromInt(-1, Wide.Most));
        Assert.Equal(Element.HeroA1, EnumTools.Cast<Element>(3));
        Assert.Equal(Element.Fire, EnumTools.Cast<Element>(2));
        // uint.MaxValue does not fit int, and the conversion throws instead of wrapping to -1.
        Assert.Throws<OverflowException>(() => Wide.Most.ToInt());
        Assert.Null(((Element)7).ValueName());
        Assert.Equal("7", ((Element)7).ToNumberString());
        Assert.Equal("3", Element.HeroA1.ToNumberString());
    }

    [Fact]
    public void Members_go_round()
    {
        Assert.Equal([Speed.Normal, Speed.Fast, Speed.Slow], new[] { Speed.Slow, Speed.Normal, Speed.Fast }.Select(EnumTools.CycleOne));
        // Stepping on from the last member, 2, starts again at 0.
        Assert.Equal(0, EnumTools.CycleOne(2, typeof(Speed)));
    }

    [Fact]
    public void Masks_are_taken_apart()
    {
        // A member belongs to the mask if its bits are all contained in it. That holds for None,
        // which has no bits, and for the combined XY as well as its parts.
        Assert.Equal([Side.None, Side.X, Side.Y, Side.XY], EnumTools.DeconstructMask(Side.XY));
        Assert.Equal([Side.None], EnumTools.DeconstructMask(Side.None));
    }

    [Fact]
    public void Names_are_split_into_words()
    {
        // A new word starts at a capital, not at a digit, so A1 stays together.
        Assert.Equal("Hero_A1", EnumTools.GetOriginalEnumName(Element.HeroA1));
        Assert.Equal("Hero A1", EnumTools.PascalCaseToFormattedText(Element.HeroA1));
        Assert.Equal("Fire", EnumTools.GetOriginalEnumName(Element.Fire));
    }
}
