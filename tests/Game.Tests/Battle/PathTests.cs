/*
 * Checks movement along paths. PathSequence describes a place as a Trolley: a segment, the
 * progress along it and the distance to its side. PathFollower builds on it to keep a target ahead
 * of someone walking, and FlightData moves a projectile along points given relative to its start
 * and direction, step by step through Update.
 */
using Engine;
using Game.Battle;
using Trolley = Game.Battle.PathSequence.Trolley;

public class PathTests
{
    /// <summary>
    /// Two segments of 100 with a corner at (100, 0). A width of 40 allows 20 to each side.
    /// </summary>
    private static readonly PathSequence Corner = new([new(0, 0), new(100, 0), new(100, 100)], width: 40);

    /// <summary>
    /// Progress may be negative or beyond the segment's 100, but the side distance is held within
    /// 20, so 40 becomes 20. Its sign tells the side: y above the first segment is positive, x
    /// beyond 100 on the second is negative.
    /// </summary>
    [Theory]
    [InlineData(-30, 10, 0, -30, 10)]       // before the start
    [InlineData(50, 40, 0, 50, 20)]         // no farther to the side than the way is wide
    [InlineData(120, 150, 1, 150, -20)]     // beyond the end
    public void The_closest_point_lies_on_the_way_or_its_extension(float x, float y, int segment, float progress, float distance)
    {
        Corner.FindClosestPoint(new Vector2(x, y), 0, segment, 1000, 1000, out var found);
        Assert.Equal(new Trolley(segment, progress, distance), found);
    }

    /// <summary>
    /// What is left over at a corner goes on in the next segment: 90 + 30 is 20 past the corner.
    /// The outer ends don't stop a trolley; going back 150 from 20 on the second segment ends 30
    /// before the start.
    /// </summary>
    [Theory]
    [InlineData(1, 20, -150, 0, -30)]
    [InlineData(0, 90, 30, 1, 20)]
    [InlineData(0, 90, 300, 1, 290)]
    public void A_trolley_goes_round_corners(int segment, float progress, float distance, int toSegment, float toProgress)
    {
        Corner.AdvanceTrolleyOnSegment(new Trolley(segment, progress, 0), distance, false, out var moved);
        Assert.Equal(new Trolley(toSegment, toProgress, 0), moved);
        Assert.Equal(Corner.DistanceFromStart(new Trolley(segment, progress, 0)) + distance, Corner.DistanceFromStart(moved), 3);
    }

    [Fact]
    public void Whoever_follows_a_path_has_a_rabbit_ahead()
    {
        var follower = new PathFollower(Corner);
        // The rabbit runs 30 ahead and keeps the walker's distance to the side, so it can lie
        // beyond the end of the path, as at (95, 130).
        follower.Start(new Vector2(10, 5), 30);
        Assert.Equal(new Vector2(40, 5), follower.RabbitPos);
        follower.Advance(new Vector2(95, 100));
        Assert.Equal(new Vector2(95, 130), follower.RabbitPos);
        Assert.True(follower.IsAtEnd());
    }

    private static PathPointDef Point(float x, float y, PathPointDef.SegmentTypes type = PathPointDef.SegmentTypes.Linear, float wait = 0,
        float amplitude = 1) =>
        new() { Coordinate = [x, y], CanScale = [true, true], Speed = 100, SegmentType = type, WaitTime = wait, AmplitudeMultiplier = amplitude };

    [Fact]
    public void A_flight_goes_there_waits_and_comes_back()
    {
        // The second coordinate points along the flight's direction and is scaled by 100, so the
        // flight goes from x = 10 to 110 and back. At speed 100 each way takes a second.
        var flight = new FlightData(new PathDef { PathPoints = [Point(0, 1, wait: 0.5f), Point(0, -1)] }, new Vector2(10, 10), 100, Vector2.Right, null);
        Assert.True(flight.LastPointIsStart);
        Assert.Equal(200, flight.PathLength, 3);

        flight.Update(0.1f);
        Assert.Equal(new Vector2(10, 10), flight.Position);         // the first step only starts
        for (int i = 0; i < 10; i++) flight.Update(0.1f);
        Assert.Equal(110, flight.Position.X, 2);
        // These 0.4 seconds lie within the wait of 0.5, so the flight hasn't moved yet.
        for (int i = 0; i < 4; i++) flight.Update(0.1f);
        Assert.Equal(110, flight.Position.X, 2);
        for (int i = 0; i < 15 && !flight.IsDone(); i++) flight.Update(0.1f);
        Assert.True(flight.IsDone());
        Assert.Equal(new Vector2(10, 10), flight.Position);
    }

    [Theory]
    [InlineData(PathPointDef.SegmentTypes.Curve, 1, 50)]
    [InlineData(PathPointDef.SegmentTypes.HalfCircle, 1, 50)]       // to the left of the way
    [InlineData(PathPointDef.SegmentTypes.HalfCircle, -1, -50)]
    public void Bent_segments_stand_off_by_half_their_length(PathPointDef.SegmentTypes type, float amplitude, float off)
    {
        var flight = new FlightData(new PathDef { PathPoints = [Point(0, 1, type, amplitude: amplitude)] }, Vector2.Zero, 100, Vector2.Right, null);
        // The first update only starts the flight, so six of them make half a second, half of the
        // way. A negative amplitude bends the path to the other side.
        for (int i = 0; i < 6; i++) flight.Update(0.1f);
        Assert.Equal(50, flight.Position.X, 2);
        Assert.Equal(off, flight.Position.Y, 2);
    }
}
