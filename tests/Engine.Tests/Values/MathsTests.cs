/*
 * Pins the scalar helpers at the values where simpler formulas go wrong.
 */
namespace Engine.Tests.Values;

public class MathsTests
{
    /// <summary>
    /// Adding 0.5 and cutting off would fail here: 0.49999997 + 0.5 rounds up to 1 as a float, and
    /// 8388609 has no room left for a half.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0)]
    [InlineData(1.5f, 2)]
    [InlineData(2.5f, 2)]
    [InlineData(-1.5f, -2)]
    [InlineData(0.49999997f, 0)]
    [InlineData(8388609f, 8388609)]
    public void Rounds_half_to_even(float value, int rounded) => Assert.Equal(rounded, Maths.RoundToInt(value));

    /// <summary>
    /// 360 - 1e-9 is 360 again as a float, which would break the rule that the result stays below
    /// the length.
    /// </summary>
    [Theory]
    [InlineData(370, 10)]
    [InlineData(-10, 350)]
    [InlineData(360, 0)]
    [InlineData(-1e-9f, 0)]      // too little to be told from a full circle
    public void Repeats_below_the_length(float value, float repeated) => Assert.Equal(repeated, Maths.Repeat(value, 360));

    [Theory]
    [InlineData(350, 10, 20)]
    [InlineData(10, 350, -20)]
    [InlineData(0, 180, 180)]
    [InlineData(0, 540, 180)]
    public void Angles_take_the_shorter_way(float from, float to, float delta) => Assert.Equal(delta, Maths.DeltaAngle(from, to), 3);

    [Theory]
    [InlineData(0, 10, 3, 3)]
    [InlineData(0, -10, 3, -3)]
    [InlineData(9, 10, 3, 10)]
    [InlineData(float.NaN, 10, 3, float.NaN)]
    public void Moves_at_most_so_far(float from, float to, float most, float reached) => Assert.Equal(reached, Maths.MoveTowards(from, to, most));
}
