/*
 * Checks the geometry of catch areas and their way between server and client. Three shared shapes
 * serve two theories: one walks a fraction of the perimeter and compares the point reached, the
 * other writes an area, reads it back and compares the two. The second also covers the path shapes
 * and two ready-made areas.
 */
using Engine;
using Game.Battle;

public sealed class CatchAreaTests
{
    private static readonly CatchArea
        Circle = new() { AreaShape = CatchArea.Shape.Circle, CircleRadius = 150, MinRelativeAltitude = -1, MaxRelativeAltitude = 2 },
        Line = new() { AreaShape = CatchArea.Shape.Line, LineLength = 100, LineWidth = 40 },
        Cone = new() { AreaShape = CatchArea.Shape.Cone, ConeAngle = 60, ConeLength = 200, ConeMinWidth = 50 };

    /// <summary>
    /// The line's edge measures 2 * (100 + 40) = 280, and the walk starts in the middle of the near
    /// end. So 20 of 280 ends at the near left corner, and half, 140 = 20 + 100 + 20, in the middle
    /// of the far edge.
    /// </summary>
    public static TheoryData<string, CatchArea, float, Vector2> Perimeters => new()
    {
        { "line, start", Line, 0, new(0, 0) },
        { "line, near left corner", Line, 20 / 280f, new(0, 20) },
        { "line, middle of the far edge", Line, 0.5f, new(100, 0) },
        { "line, near right corner", Line, 260 / 280f, new(0, -20) },
        { "line, back at the start", Line, 1, new(0, 0) },
        { "circle, ahead", Circle, 0, new(150, 0) },
        { "circle, counter-clockwise", Circle, 0.25f, new(0, 150) },
        { "cone", Cone, 0.7f, new(0, 0) },
    };

    [Theory]
    [MemberData(nameof(Perimeters))]
    public void Walks_round_its_edge(string place, CatchArea area, float fraction, Vector2 expected)
    {
        // The direction is 7 long, so a point scaled by its length would miss the expected one.
        var at = area.GetFractionalPositionOnPerimeter(fraction, Vector2.Zero, new Vector2(7, 0));
        Assert.True((at - expected).Length < 0.01f, $"{place}: {at}");
    }

    public static TheoryData<CatchArea> Areas => new()
    {
        CatchArea.None, CatchArea.AimTarget, Circle, Line, Cone,
        new CatchArea { AreaShape = CatchArea.Shape.Path, PathScale = 300, PathWidth = 20, SourcePath = Path(1) },
        new CatchArea { AreaShape = CatchArea.Shape.MultiplePaths, PathScale = 300, SourcePathList = [Path(1), Path(2)] },
    };

    private static PathDef Path(float delay) => new() { Delay = delay, PathPoints = [new PathPointDef { Coordinate = [0, 1], CanScale = [true, true] }] };

    [Theory]
    [MemberData(nameof(Areas))]
    public void Travels_between_server_and_client(CatchArea area)
    {
        var writer = new TypedBinaryWriter();
        area.Serialize(writer);
        var reader = new TypedBinaryReader(writer.ArraySegment);
        var read = CatchArea.Deserialize(reader);

        // Bytes left over would mean that reading takes less than writing has put down.
        Assert.Equal(0, reader.Remaining);
        // Paths are left out of this equality and compared by their delays alone.
        Assert.Equal(area with { SourcePath = null, SourcePathList = null }, read with { SourcePath = null, SourcePathList = null });
        Assert.Equal(area.SourcePath?.Delay, read.SourcePath?.Delay);
        Assert.Equal(area.SourcePathList?.Select(path => path.Delay), read.SourcePathList?.Select(path => path.Delay));
    }
}
