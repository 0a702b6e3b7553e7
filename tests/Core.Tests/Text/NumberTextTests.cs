/*
 * Checks number formatting that writes digits into a caller's array or StringBuilder, or returns a
 * new string. The tables give the exact text for each value, including the limits of long and the
 * special floats. The other tests cover where the digits land, the errors for a bad place and
 * writing without allocation.
 */
using System.Text;

namespace Core.Tests;

public class NumberTextTests
{
    /// <summary>
    /// long.MinValue has no positive counterpart, so a conversion that only negates the number
    /// would fail on it.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(-45, "-45")]
    [InlineData(long.MaxValue, "9223372036854775807")]
    [InlineData(long.MinValue, "-9223372036854775808")]
    public void Whole_numbers(long number, string text) => Assert.Equal(text, StringTools.IntegerToNewString(number));

    /// <summary>
    /// With 0 decimals the fraction is cut off, so 1.96 becomes 1. A given count is not filled up
    /// with zeros: 1.5 with 3 stays 1.5.
    /// </summary>
    [Theory]
    [InlineData(0.1f, -1, "0.1")]
    [InlineData(2.5f, -1, "2.5")]
    [InlineData(3.0f, -1, "3")]
    [InlineData(-2.5f, -1, "-2.5")]
    [InlineData(-0.5f, -1, "-0.5")]
    [InlineData(-0.0f, -1, "0")]
    [InlineData(0.001f, -1, "0.001")]
    [InlineData(12345678.9f, -1, "12345680")]
    [InlineData(3f, 2, "3.0")]
    [InlineData(1.5f, 3, "1.5")]
    [InlineData(1.0001f, 2, "1.00")]
    [InlineData(1.96f, 0, "1")]
    [InlineData(0.25f, 1, "0.2")]      // half stays down
    [InlineData(0.26f, 1, "0.3")]
    [InlineData(0.96f, 1, "0.9")]      // no carry
    [InlineData(-0.37f, 1, "-0.4")]
    [InlineData(float.NaN, -1, "NaN")]
    [InlineData(float.NegativeInfinity, -1, "-Inf")]
    [InlineData(float.PositiveInfinity, -1, "+Inf")]
    [InlineData(1e20f, -1, "Ovf")]
    [InlineData(float.MinValue, -1, "Ovf")]
    public void Fractions(float number, int decimals, string text) => Assert.Equal(text, StringTools.FloatToNewString(number, decimals, -1));

    /// <summary>
    /// The last argument is the index of the point: three spaces go before 1.5 so that it stands at
    /// 4.
    /// </summary>
    [Fact]
    public void The_point_can_stand_at_a_fixed_place() => Assert.Equal("   1.5", StringTools.FloatToNewString(1.5f, 1, 4));

    [Fact]
    public void Digits_go_where_they_are_wanted()
    {
        var room = new char[5];
        Assert.Equal(3, StringTools.IntegerToString(123, room, 2));
        Assert.Equal("123", new string(room, 2, 3));
        // The last argument allows the exponent form for a number that otherwise gives Ovf.
        Assert.Equal(5, StringTools.FloatToString(1e20f, -1, -1, room, 0, true));
        Assert.Equal("1E+20", new string(room));
    }

    /// <summary>
    /// 123 from index 2 needs five places and there are four; -5 needs two, for sign and digit,
    /// where one is left.
    /// </summary>
    [Theory]
    [InlineData(123, 4, 2)]
    [InlineData(-5, 3, 2)]
    public void Too_little_room_is_an_error(long number, int room, int start)
    {
        var error = Assert.Throws<ArgumentException>(() => StringTools.IntegerToString(number, new char[room], start));
        Assert.StartsWith("destination array is not large enough", error.Message);
        Assert.Equal("dest", error.ParamName);
    }

    [Fact]
    public void A_bad_start_is_an_error() =>
        Assert.StartsWith("startIndex is out of bounds",
            Assert.Throws<ArgumentOutOfRangeException>(() => StringTools.IntegerToString(1, new char[2], 2)).Message);

    [Fact]
    public void A_counter_costs_no_memory()
    {
        // The capacity holds the nine characters of one round, so the builder need not grow.
        var label = new StringBuilder(64);
        Assert.Equal(0, Garbage.Of(Write, times: 100));

        void Write()
        {
            label.Clear();
            label.AppendNoAlloc(-1234L);
            label.AppendNoAlloc(59.94f, 1);
        }
    }
}
