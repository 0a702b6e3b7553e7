/*
 * Checks the plane geometry: winding, triangles, crossings of lines, circles, cones and
 * rectangles, clipping, and nearest points. Many cases lie right on an edge or a little beside it,
 * since whether touching counts differs between the methods. Corners are expected clockwise with y
 * pointing up, and several tests share one unit square for that. The last test makes sure that a
 * few of the queries allocate no memory.
 */
using Engine;

namespace Core.Tests;

public class GeomToolsTests
{
    private static readonly Vector2[] Square = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];      // clockwise

    [Fact]
    public void Winding()
    {
        // The copy keeps the shared square intact, as MakeCW reverses the array in place. It
        // returns whether it had to, so the second call gives false. Clockwise areas are positive.
        Vector2[] reversed = [.. Square.Reverse()];
        Assert.Equal((1, -1), (GeomTools.Area(Square), GeomTools.Area(reversed)));
        Assert.True(GeomTools.MakeCW(reversed));
        Assert.Equal(Square, reversed);
        Assert.False(GeomTools.MakeCW(reversed));
    }

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(0.5f, 0.5f, true)]
    [InlineData(0.6f, 0.6f, false)]
    public void Edges_belong_to_a_triangle(float x, float y, bool inside)
    {
        // The corners 0, 1 and 3 form the clockwise lower left half, and (0.5, 0.5) lies on its
        // long side.
        Assert.Equal(inside, GeomTools.PointInTriangle(new Vector2(x, y), Square[0], Square[1], Square[3]));
        // In counterclockwise order even a point well within the triangle is reported as outside.
        Assert.False(GeomTools.PointInTriangle(new Vector2(0.2f, 0.2f), Square[3], Square[1], Square[0]));
        Assert.True(GeomTools.PointInPolygon(new Vector2(x, y), Square));
    }

    [Fact]
    public void Polygons_are_cut_into_triangles()
    {
        Assert.Equal([2, 3, 0, 0, 1, 2], GeomTools.Triangulate(Square));

        Vector2[] arrow = [new(0, 0), new(2, 4), new(4, 0), new(2, 1)];      // a corner points inwards
        int[] indices = GeomTools.Triangulate(arrow);
        // Triangles wound the wrong way count as 0 and can't cancel an excess. The arrow has 8 - 2
        // = 6; a triangle laid across the notch would raise the sum above that.
        float area = indices.Chunk(3).Sum(i => MathF.Max(0, GeomTools.Area(arrow[i[0]], arrow[i[1]], arrow[i[2]])));
        Assert.Equal(GeomTools.Area(arrow), area);

        // Counterclockwise corners and fewer than three are refused, so callers have to run MakeCW
        // first.
        Assert.Throws<ArgumentException>(() => GeomTools.Triangulate([.. Square.Reverse()]));
        Assert.Throws<ArgumentException>(() => GeomTools.Triangulate(Square[..2]));
    }

    [Theory]
    [InlineData(0, true, 3, 7)]
    [InlineData(2, true, 5, 5)]      // touches
    [InlineData(3, false, 0, 0)]
    public void A_line_through_a_circle(float y, bool hits, float first, float second)
    {
        Vector2 start = new(-5, y), circle = Vector2.Zero;
        // The line starts 5 left of the centre, so radius 2 is met after 3 and 7. At y = 2 both
        // hits fall together at 5, and without a hit the out values are zero.
        Assert.Equal(hits, GeomTools.CircleLineIntersection(circle, 2, start, Vector2.Right, out var point1, out float dist1, out _, out float dist2));
        Assert.Equal((first, second), (dist1, dist2));
        Assert.Equal(hits ? new Vector2(first - 5, y) : default, point1);
        // The short overload is stricter: merely touching is no hit here.
        Assert.Equal(y < 2, GeomTools.CircleLineIntersection(circle, 2, start, Vector2.Right));
    }

    /// <summary>
    /// Touching an end counts: 11 is the length of 10 plus the radius of 1. A width of 2 adds 1 to
    /// each side, so 1.9 hits beside the line. Near the end the corner (10, 1) decides: it is 0.9
    /// away on both axes, about 1.27 in all.
    /// </summary>
    [Theory]
    [InlineData(11, 0, 0, true)]
    [InlineData(-1, 0, 0, true)]
    [InlineData(11.1f, 0, 0, false)]
    [InlineData(5, 1.1f, 0, false)]
    [InlineData(5, 1.9f, 2, true)]
    [InlineData(10.9f, 1.9f, 2, false)]      // off the square corner
    public void A_circle_and_a_piece_of_a_line(float x, float y, float width, bool hits) =>
        Assert.Equal(hits, GeomTools.CircleLineSegmentIntersection(new Vector2(x, y), 1, Vector2.Zero, Vector2.Right, width, 10));

    /// <summary>
    /// Normalizing a zero direction by division would give NaN and spoil the comparisons; the near
    /// circle has to hit all the same, as the start lies within its radius.
    /// </summary>
    [Theory]
    [InlineData(0.9f, true)]
    [InlineData(300, false)]
    public void A_line_without_a_direction_is_a_point(float x, bool hits) =>
        Assert.Equal(hits, GeomTools.CircleLineSegmentIntersection(new Vector2(x, 0), 1, Vector2.Zero, Vector2.Zero, 80, 100));

    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(0, 1.1f, false)]
    [InlineData(10, 10.9f, true)]      // opened by 10 to each side
    [InlineData(10, 11.1f, false)]
    [InlineData(10.1f, 0, false)]
    public void Cones(float x, float y, bool inside)
    {
        // The half width is 1 at the start and, with 45 degrees to each side, 1 + 10 = 11 at the
        // far end.
        Assert.Equal(inside, GeomTools.PointInCone(new Vector2(x, y), Vector2.Zero, Vector2.Right, 90, 2, 10));
        // The points outside miss by about 0.1, so a circle of 0.2 reaches the cone in each row.
        Assert.True(GeomTools.CircleConeIntersection(new Vector2(x, y), 0.2f, Vector2.Zero, Vector2.Right, 90, 2, 10));
    }

    [Fact]
    public void Lines_cross()
    {
        // A shared end point counts as a crossing, but pieces that overlap on the same line do
        // not, since they have no single point in common.
        Assert.True(GeomTools.LineSegmentLineSegmentIntersection(new(0, 0), new(2, 2), new(2, 2), new(4, 0), out var point));
        Assert.Equal(new Vector2(2, 2), point);
        Assert.False(GeomTools.LineSegmentLineSegmentIntersection(new(0, 0), new(2, 0), new(1, 0), new(3, 0), out _));
        // The lines would meet at (0, 2), beyond the end of the piece at (0, 1); the same pair as
        // endless lines does cross there.
        Assert.False(GeomTools.LineSegmentLineIntersection(new(0, 0), new(0, 1), new(5, 2), Vector2.Right, out _));
        Assert.True(GeomTools.LineLineIntersection(new(0, 0), Vector2.Up, new(5, 2), Vector2.Right, out point));
        Assert.Equal(new Vector2(0, 2), point);

        // The mirror lies on y = 0 and faces up. It stops what comes from its front and lets the
        // way back pass.
        Assert.True(GeomTools.RaySegmentOneWayMirrorIntersection(new(1, 2), new(1, -2), Vector2.Zero, Vector2.Up, out point));
        Assert.Equal(new Vector2(1, 0), point);
        Assert.False(GeomTools.RaySegmentOneWayMirrorIntersection(new(1, -2), new(1, 2), Vector2.Zero, Vector2.Up, out _));
    }

    /// <summary>
    /// The type tells where the ends lie, not whether the rectangle is hit: the last row passes
    /// above it and has the same type as the one that crosses twice.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 2, 2, LineSegmentRectCollisionType.StartsEndsInside, 0)]
    [InlineData(1, 1, 9, 1, LineSegmentRectCollisionType.StartsInsideEndsOutside, 1)]
    [InlineData(-1, 1, 2, 1, LineSegmentRectCollisionType.StartsOutsideEndsInside, 1)]
    [InlineData(-1, 1, 9, 1, LineSegmentRectCollisionType.StartsEndsOutside, 2)]
    [InlineData(-1, 5, 9, 5, LineSegmentRectCollisionType.StartsEndsOutside, 0)]
    public void A_line_and_a_rectangle(float x1, float y1, float x2, float y2, LineSegmentRectCollisionType type, int count)
    {
        Assert.Equal(type, GeomTools.LineSegmentRectangleIntersection(new(x1, y1), new(x2, y2), new Rect(0, 0, 4, 4), out int crossings, out _, out _));
        Assert.Equal(count, crossings);
    }

    [Fact]
    public void Polygons_are_clipped()
    {
        // Clipping a convex shape by four sides adds at most one corner per side, so 4 + 4 places
        // are enough. The array is used again and again, and just the returned number of entries
        // is valid.
        var room = new Vector2[8];
        Assert.Equal(4, GeomTools.Clip(new Rect(-1, -1, 3, 3), Square, 4, room));
        Assert.Equal(Square, room[..4]);
        Assert.Equal(0, GeomTools.Clip(new Rect(5, 5, 1, 1), Square, 4, room));
        Assert.Equal(0, GeomTools.Clip(new Rect(5, 5, 1, 1), Square, 1, room));

        // The overlap runs from 0.5 to 1 in x and 0.25 to 0.75 in y: 0.5 * 0.5 = 0.25.
        int count = GeomTools.Clip(new Rect(0.5f, 0.25f, 9, 0.5f), Square, 4, room);
        Assert.Equal(0.25f, GeomTools.Area(room, count));
    }

    [Fact]
    public void Near_and_far_points()
    {
        Assert.Equal(new Vector2(1, 0), GeomTools.GetClosestPoint(new(2, 0), Square));
        // (0, 1) is the square root of 5 away, more than the 2 of (0, 0).
        Assert.Equal(new Vector2(0, 1), GeomTools.GetFurthestPoint(new(2, 0), Square));
        Assert.Equal(Vector2.One, GeomTools.GetFurthestPoint(Vector2.One, [Vector2.One]));
        // With no points to choose from, the point asked about comes back.
        Assert.Equal(Vector2.One, GeomTools.GetClosestPoint(Vector2.One, []));
    }

    [Fact]
    public void Corners_stay_on_the_stack()
    {
        Assert.Equal(0, Garbage.Of(Ask, times: 100));

        static void Ask()
        {
            // The circles lie at 20, far past the length of 10, so an early hit can't cut the work
            // short.
            GeomTools.CircleConeIntersection(new(20, 0), 1, Vector2.Zero, Vector2.Right, 90, 2, 10);
            GeomTools.CircleLineSegmentIntersection(new(20, 0), 1, Vector2.Zero, Vector2.Right, 2, 10);
            GeomTools.LineSegmentRectangleIntersection(new(-1, 0), new(9, 0), new Rect(0, 0, 4, 4), out _, out _, out _);
        }
    }
}
