/*
 * Checks circles and ellipses through their shared base class: rim points, distances and hits by
 * lines, cones and other shapes. Shapes hold their size but no place, so the centre is passed with
 * each call and one static instance serves several tests. Distances are measured to the rim and
 * turn negative inside.
 */
using Engine;

namespace Core.Tests;

public class ShapeTests
{
    private static readonly ShapeBase Circle = new ShapeCircle(1), Ellipse = new ShapeEllipse(2, 1);

    [Fact]
    public void A_circle()
    {
        Assert.True(Circle.ContainsPoint(Vector2.Zero, Vector2.Right));
        Assert.Equal(2, Circle.GetDistanceToRim(Vector2.Zero, new Vector2(3, 0)));
        // The last argument moves the point outwards from the rim, 1 + 0.5.
        Assert.Equal(new Vector2(1.5f, 0), Circle.GetClosestPointOnRim(Vector2.Zero, new Vector2(3, 0), 0.5f));
        Assert.Equal(new Vector2(-1, 0), Circle.GetFurthestPointOnRim(Vector2.Zero, new Vector2(3, 0)));
        // From the centre no direction is nearest, and the circle answers with the centre itself.
        Assert.Equal(Vector2.Zero, Circle.GetClosestPointOnRim(Vector2.Zero, Vector2.Zero));
        // The line just touches the top. A circle does not count that as a hit, an ellipse does.
        Assert.False(Circle.IntersectsLine(Vector2.Zero, new Vector2(-5, 1), Vector2.Right));
    }

    [Fact]
    public void An_ellipse()
    {
        var at = new Vector2(10, 10);
        Assert.Equal(new Vector2(12, 10), Ellipse.GetClosestPointOnRim(at, new Vector2(14, 10)));
        Assert.Equal(new Vector2(7.5f, 10), Ellipse.GetFurthestPointOnRim(at, new Vector2(14, 10), 0.5f));
        // From its centre an ellipse has a nearest rim point, the end of the short axis. The extra
        // 0.3 is not added in this case.
        Assert.Equal(new Vector2(10, 11), Ellipse.GetClosestPointOnRim(at, at, 0.3f));
        Assert.Equal((2, -1), (Ellipse.GetDistanceToRim(at, new Vector2(14, 10)), Ellipse.GetDistanceToRim(at, at)));
        Assert.Equal((2, 1), (Ellipse.EnclosingCircleRadius(), Ellipse.InscribedCircleRadius()));
        Ellipse.GetAABB(at, out var topLeft, out var bottomRight);
        // With y pointing up, the top left corner has the larger y.
        Assert.Equal((new Vector2(8, 11), new Vector2(12, 9)), (topLeft, bottomRight));
        Assert.True(Ellipse.IntersectsLine(Vector2.Zero, new Vector2(-5, 1), Vector2.Right));
    }

    [Theory]
    [InlineData(2.9f, 0, true)]
    [InlineData(3.1f, 0, false)]
    [InlineData(0, 1.9f, true)]
    [InlineData(0, 2.1f, false)]
    public void An_ellipse_and_what_comes_near(float x, float y, bool hits)
    {
        // The ellipse reaches 2 in x and 1 in y, so a circle of radius 1 meets it below 3 and 2.
        // The lines and the cone start 4 further out and run 5 towards the centre, ending 1 nearer
        // to it than the point. They therefore share the same limits: 2.9 - 1 = 1.9 is inside, 3.1
        // - 1 = 2.1 is not.
        var at = new Vector2(x, y);
        var away = at.Normalized;
        Assert.Equal(hits, Ellipse.IntersectsCircle(Vector2.Zero, at, 1));
        Assert.Equal(hits, Ellipse.IntersectsLineSegment(Vector2.Zero, at + away * 4, -away, 0, 5));
        Assert.Equal(hits, Ellipse.IntersectsLineSegment(Vector2.Zero, at + away * 4, -away, 0.1f, 5));
        Assert.Equal(hits, Ellipse.IntersectsCone(Vector2.Zero, at + away * 4, -away, 20, 0, 5));
    }

    [Theory]
    [InlineData(2, true, 0)]
    [InlineData(3, false, 1)]
    [InlineData(1.5f, true, -0.5f)]
    public void Two_circles(float x, bool meet, float distance)
    {
        var other = new Vector2(x, 0);
        // Touching counts as meeting here. The distance is x less both radii, so 1.5 - 2 = -0.5,
        // and the direction between the rims points backwards once the circles overlap.
        Assert.Equal(meet, Circle.IntersectsShape(Vector2.Zero, Circle.Clone(), other));
        Assert.Equal(distance, Circle.GetDistanceToShape(Vector2.Zero, Circle, other), 5);
        Assert.Equal(new Vector2(x - 2, 0), Circle.GetDirectionFromRimToRim(Vector2.Zero, Circle, other));
    }

    [Fact]
    public void Shapes_from_their_definitions()
    {
        // Radius acts as the least value for both axes: the larger of 3 and 1 is 3, the larger of
        // 3 and 5 is 5.
        var ellipse = MathTools.CreateShapeFromShapeDef(new ShapeDef { Radius = 3, RadiusX = 1, RadiusY = 5 });
        Assert.Equal((5, 3), (ellipse.EnclosingCircleRadius(), ellipse.InscribedCircleRadius()));
        Assert.IsType<ShapeCircle>(MathTools.CreateShapeFromShapeDef(new ShapeDef { Type = ShapeDef.ShapeType.Circle, Radius = 3 }));
        // A number that names no shape type is refused instead of falling back to some shape.
        Assert.Throws<ArgumentOutOfRangeException>(() => MathTools.CreateShapeFromShapeDef(new ShapeDef { Type = (ShapeDef.ShapeType)9 }));
    }
}
