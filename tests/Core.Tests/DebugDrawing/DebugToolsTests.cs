/*
 * Checks what the debug drawing calls leave in DebugLines.Current, the shared list of segments. A
 * host is set up for each test case and disposed after it. Drawing adds segments and a host step
 * removes them, so a test has to look before it steps.
 */
using Engine;

namespace Core.Tests.DebugDrawing;

public sealed class DebugToolsTests : IDisposable
{
    private readonly Host _host = new();
    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(10, -1, 16)]
    [InlineData(400, -1, 50)]
    [InlineData(1000, -1, 60)]
    [InlineData(10, 0, 0)]
    [InlineData(10, 5, 5)]
    public void Circles_have_as_many_segments_as_they_need(float radius, int segments, int drawn)
    {
        // With -1 the count follows from the radius; zero or more is taken as it stands, so 0
        // draws nothing.
        DebugTools.DrawCircle(Vector2.Zero, radius, DebugTools.orange, segments);
        Assert.Equal(drawn, DebugLines.Current.Segments.Count);
        _host.Step(0.1f);
        Assert.Empty(DebugLines.Current.Segments);
    }

    [Fact]
    public void Shapes_are_made_of_segments()
    {
        // The third argument of DrawDir is added to the length, 7 - 1 = 6, while the 0 given to
        // DrawDirOffset leaves no length. An offset of 2 lies to the right of the direction, here
        // at y = -2.
        Check("0,0>6,0", () => DebugTools.DrawDir(Vector2.Zero, new(7, 0), -1, Color.Red));
        Check("0,0>7,0", () => DebugTools.DrawDir(Vector2.Zero, new(7, 0), 0, Color.Red));
        Check("0,-2>0,-2", () => DebugTools.DrawDirOffset(Vector2.Zero, new(7, 0), 0, 2, Color.Red));
        Check("0,-2>7,-2", () => DebugTools.DrawLineOffset(Vector2.Zero, new(7, 0), 2, Color.Red));
        Check("0,0>9,0 7,0>7,-2 7,0>7,2 7,-2>9,0 7,2>9,0", () => DebugTools.DrawArrow(Vector2.Zero, new(9, 0), 2, Color.Red));
        Check("-2,1>2,1 2,1>2,-1 2,-1>-2,-1 -2,-1>-2,1", () => DebugTools.Draw2DRect(Vector2.Zero, new(4, 2), Color.Red));
        Check("1,0>2,0", () => DebugTools.DrawPolygon(Color.Red, new Vector2(1, 0), new Vector2(2, 0)));
        // The near edge is 2 wide, so it reaches 1 to each side; at length 5 a half angle of 45
        // degrees adds 5 more, giving 6.
        Check("1,0>-1,0 -1,0>-6,5 -6,5>6,5 6,5>1,0", () => DebugTools.DrawCone(Vector2.Zero, Vector2.Up, 90, 2, 5, Color.Red));
        Assert.Throws<ArgumentOutOfRangeException>(() => DebugTools.DrawShape(new ShapeDef { Type = ShapeDef.ShapeType.Circle }, default, Color.Red));
    }

    [Theory]
    [InlineData(0, 90, 4 + 3)]
    [InlineData(0, -10, 3)]
    [InlineData(0, 800, 16 + 3)]
    public void A_pie_has_an_arc_and_two_sides(float start, float end, int segments)
    {
        // A circle of radius 10 has 16 segments, so 90 degrees take 16 * 90 / 360 = 4 beside the
        // fixed 3. A sweep of 800 degrees stops at the 16 of a full circle, and a negative one
        // adds none.
        DebugTools.DrawPie(Vector2.Zero, 10, start, end, Color.Red);
        Assert.Equal(segments, DebugLines.Current.Segments.Count);
    }

    /// <summary>
    /// Compares segments in the order they were drawn. Rounding hides the small errors of sine and
    /// cosine, and the step at the end empties the list, without which the next check would find
    /// these segments too.
    /// </summary>
    private void Check(string segments, Action draw)
    {
        draw();
        Assert.Equal(segments, string.Join(' ', DebugLines.Current.Segments.Select(s => $"{At(s.From)}>{At(s.To)}")));
        _host.Step(0.1f);

        static string At(Vector3 place) => $"{Maths.RoundToInt(place.X)},{Maths.RoundToInt(place.Y)}";
    }
}
