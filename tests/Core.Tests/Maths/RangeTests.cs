/*
 * Checks the small value types that content is authored with: ranges, shape definitions and
 * booleans with a third, unset state. They are tried directly and once through a template, whose
 * text fills the fields of Puff by name.
 */
using Engine;

namespace Core.Tests;

public class RangeTests
{
    [Fact]
    public void Float_ranges()
    {
        var range = new FloatRange(2, 4);
        // Unclamped, 1.5 gives 2 + 1.5 * 2 = 5.
        Assert.Equal([4, 2, 5], [range.Lerp(1.5f), range.Lerp(-1), range.Lerp(1.5f, false)]);
        Assert.True(range == new FloatRange(2, 4) && !range.IsZero());
    }

    [Fact]
    public void Multiplying_an_authored_range_changes_it()
    {
        var range = new MinMaxRange(1, 3);
        // The operator scales the object in place and returns it, so multiplying a shared range
        // changes it for everyone holding it.
        Assert.Same(range, range * 2);
        Assert.Equal(new Vector2(2, 6), (Vector2)range);
    }

    public sealed class Puff : Component
    {
        public MinMaxRange Size = new();
        public ShapeDef Hit = new();
        public SerializableBool3 IsLoud = SerializableBool3.None;
    }

    [Fact]
    public void Ranges_shapes_and_overrides_are_written_in_templates()
    {
        using var content = new ContentFolder(("Puff.template",
            "/Puff\n    Puff Size = { Min = 1, Max = 3 }, Hit = { Type = Circle, Radius = 2 }, IsLoud = { Value = 1 }\n"));
        var puff = Assets.LoadNow<Template>("Puff").Result!.Instantiate().Get<Puff>()!;
        Assert.Equal((3, 2, true), (puff.Size.Max, puff.Hit.Radius, (bool)puff.IsLoud));
        Assert.IsType<ShapeCircle>(MathTools.CreateShapeFromShapeDef(puff.Hit));
    }

    [Fact]
    public void Three_valued_booleans()
    {
        Assert.False(Bool3.None);
        Assert.True(Bool3.True);
        // An unknown value prints as None yet is not equal to it.
        Assert.Equal("None", new Bool3(7).ToString());
        Assert.True(new Bool3(7) != Bool3.None);

        // Parsing is case-sensitive: "true" counts as unset, "True" as 1.
        Assert.Equal(SerializableBool3.None, new SerializableBool3("true"));
        Assert.False(SerializableBool3.None.HasValue);
        // The default struct holds a value and so differs from None; fields must be set to None
        // explicitly.
        Assert.True(default(SerializableBool3).HasValue);
        Assert.Equal(1, new SerializableBool3("True").value);
    }
}
