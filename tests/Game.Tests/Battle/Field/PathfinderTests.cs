/*
 * Checks the grid pathfinder: ways round walls and bookings, islands, wall distances, line and
 * circle tests, and stamps that block cells for a while. Field turns a drawing into an AStar, and
 * Way runs a search and writes the result as pairs of digits, so the expected ways can be read off
 * the drawing. Bookings come from a separate map that the field is given when it is made. The last
 * tests cover the stamp's binary form and the memory a search takes.
 */
using Core;
using Engine;
using Game.Battle;
using Proto;

/// Fields are drawn with the highest row first: `#` is a wall, `.` free.
public class PathfinderTests
{
    private const SyncedObjectId Nobody = SyncedObjectId.Invalid;

    private static AStar Field(string rows, IGridSpaceBookingMap<SyncedObjectId>? bookings = null)
    {
        var lines = rows.Split('/');
        var field = new AStar(lines[0].Length, lines.Length, bookings);
        // Row 0 is the lowest and so the last line of the drawing, hence the index from the end.
        for (int y = 0; y < lines.Length; y++)
            for (int x = 0; x < lines[0].Length; x++)
                if (lines[^(y + 1)][x] == '#') field.SetBlocked(x, y, true);
        return field;
    }

    /// <summary>
    /// Each cell becomes two digits, X then Y, which is readable only for coordinates from 0 to 9.
    /// Bookings held by the ignored handle do not count.
    /// </summary>
    private static string Way(AStar field, (int X, int Y) from, (int X, int Y) to, SyncedObjectId ignored = Nobody) =>
        string.Join(' ', field.FindPath(new(from.X, from.Y), new(to.X, to.Y), 0, false, true, "test", ignored)
            .points.Select(point => $"{point.pos.X}{point.pos.Y}"));

    [Theory]
    [InlineData("..../..../....", 0, 0, 0, 0, "00")]
    [InlineData("..../..../....", 0, 0, 3, 2, "00 10 21 32")]      // the last cheapest way found wins
    [InlineData(".#../.#../....", 0, 2, 2, 2, "02 01 10 21 22")]   // corners may be cut
    [InlineData("#.../..../....", 0, 2, 1, 2, "02 01 12")]         // out of a wall
    [InlineData("...#/..../....", 0, 2, 3, 2, "02 12 22")]         // as near to one as can be
    [InlineData(".#../.#../.#..", 0, 0, 3, 0, "00")]               // another island: to the nearest cell of one's own
    [InlineData("..../..../....", -9, -9, 9, 0, "00 10 20 30")]
    public void Ways_lead_round_walls_and_as_near_as_possible(string rows, int fromX, int fromY, int toX, int toY, string way)
    {
        string found = Way(Field(rows), (fromX, fromY), (toX, toY));
        // From four cells on (11 characters) several ways can cost the same, so only the first
        // cell, the last cell and the length are compared. Up to three cells the way must match
        // exactly.
        if (way.Length > 9) Assert.Equal((way[..2], way[^2..], way.Length), (found[..2], found[^2..], found.Length));
        else Assert.Equal(way, found);
    }

    [Fact]
    public void Booked_cells_are_crossed_only_where_there_is_no_way_round()
    {
        var room = new RoomLayout { GridSpaceWidth = 5, GridSpaceHeight = 3 };
        var bookings = new SidGridSpaceBookingMap(GridSpaceBookingMap.HandleToCellMapping.Single, room);
        var (open, corridor) = (Field("...../...../.....", bookings), Field("#####/...../#####", bookings));
        // This way has to be found before the booking, as the test is whether the change makes it
        // invalid.
        var before = open.FindPath(new(0, 1), new(4, 1), 0, false, true, "", Nobody);
        bookings.BookAt(new Vector2Int(2, 1), (SyncedObjectId)7, 1);
        // The field takes in changed bookings here; the way found earlier is no longer valid
        // afterwards.
        open.UpdateBookings();

        Assert.False(before.Valid);
        Assert.DoesNotContain("21", Way(open, (0, 1), (4, 1)));
        // A booked cell is dearer, not closed: the corridor has no other way, so the search goes
        // through 21.
        Assert.Equal("01 11 21 31 41", Way(corridor, (0, 1), (4, 1)));
        Assert.Equal("01 11 21 31 41", Way(open, (0, 1), (4, 1), ignored: (SyncedObjectId)7));
    }

    [Fact]
    public void A_field_without_a_free_cell_fails_calmly()
    {
        var field = Field("##/##");
        // With nowhere to go the result is still two points, both the starting cell, and not an
        // empty way.
        Assert.Equal("00 00", Way(field, (0, 0), (1, 1)));
        Assert.Equal((0, false), (field.Islands, field.WalkOut(0, 0, 9, out _, out _)));
    }

    [Fact]
    public void Distances_islands_and_stamps_follow_what_stands_on_the_field()
    {
        var field = Field("...../...../...../...../.....");
        // The edge of the field counts as wall, so a corner cell has distance 1 and the middle of
        // five by five has 3.
        Assert.Equal((1, 1, 3), (field.Islands, field.WallDist(0, 0), field.WallDist(2, 2)));

        var owner = AStar.DfStampOwner.Character((SyncedObjectId)5);
        // The stamp begins at x = -1 and is 6 wide, so its first cell falls outside the field and
        // is ignored. The other five close row 2 and split the field into two islands; a blocked
        // cell has island -1.
        var stamp = new DistanceFieldStamp(-1, 2, 6, 1);
        for (int x = 0; x < 6; x++) stamp.Block(x, 0);
        field.StampTiles(stamp, true, owner);
        Assert.Equal((2, -1, true, false), (field.Islands, field.IslandId(2, 2), field.IsCellStamped(0, 2), field.IsCellStamped(0, 3)));
        // The answer is the other island's cell nearest to the start: straight up from (3, 0),
        // just past the wall.
        Assert.Equal(new Vector2Int(3, 3), field.IslandConnection(3, 0, field.IslandId(3, 4)));
        Assert.Equal(AStar.TraceLineResult.StoppedEarly, field.TraceLine(new(1, 0), new(1, 4), true, out var stop, false));
        Assert.Equal(new Vector2Int(1, 1), stop);

        // The same stamp and owner as before take the wall away again.
        field.StampTiles(stamp, false, owner);
        field.SetFixedIsland(new(4, 4), 1);
        // The fixed cell is an island of its own and counts as wall for the others: (3, 3) touches
        // it diagonally and has distance 1, where the edge alone would give 2.
        Assert.Equal((2, 1, false), (field.Islands, field.WallDist(3, 3), field.IsCellStamped(0, 2)));
    }

    [Fact]
    public void A_line_passes_exact_corners_diagonally()
    {
        var field = Field("..../#.../....");
        // From centre to centre the line meets the corner at (2, 1) exactly and goes from cell (1,
        // 0) to cell (2, 1) without entering a third.
        Assert.Equal(AStar.TraceLineResult.ReachedEndPos, field.TraceLine(new(0, 0), new(3, 1), true, out var end, false));
        Assert.Equal(new Vector2Int(3, 1), end);
        Assert.Equal(AStar.TraceLineResult.StoppedEarly, field.TraceLine(new(0, 1), new(3, 1), true, out var stop, false));
        Assert.Equal(new Vector2Int(0, 1), stop);
        // With true, a line that starts in the wall stops where it starts. With false it may run
        // through wall and stops at the first free cell, (1, 1).
        Assert.Equal(AStar.TraceLineResult.StoppedEarly, field.TraceLine(new(0, 1), new(3, 1), false, out stop, false));
        Assert.Equal(new Vector2Int(1, 1), stop);
    }

    [Fact]
    public void A_circle_touches_the_wall_beside_it()
    {
        var field = Field("...../...#./...../...../.....");
        Vector2 point = default, normal = default;
        Assert.Equal(AStar.Intersection.Outside, field.TestCircleIntersection(new(1.5f, 1.5f), 0.5f, ref point, ref normal));
        // The wall's face is at x = 3, 0.2 from the centre and so within the radius of 0.4. The
        // normal points from the wall towards the circle.
        Assert.Equal(AStar.Intersection.OutsideOverlap, field.TestCircleIntersection(new(2.8f, 3.5f), 0.4f, ref point, ref normal));
        Assert.Equal((new Vector2(3, 3.5f), new Vector2(-1, 0)), (point, normal));
        Assert.True(field.SearchForAdjacentWall(new(2, 3), new(1, 0.1f), false, out var wall));
        Assert.Equal(new Vector2Int(3, 3), wall);
    }

    [Fact]
    public void A_stamp_survives_the_wire_and_a_lying_one_is_refused()
    {
        var stamp = new DistanceFieldStamp(-3, 2, 3, 3);
        stamp.Block(0, 0);
        stamp.Block(2, 1);
        var writer = new TypedBinaryWriter();
        stamp.Write(writer);
        var read = DistanceFieldStamp.Read(new TypedBinaryReader(writer.ArraySegment));
        read.MirrorY(10);
        // Mirroring in a height of 10 counts the stamp's own height: 10 - 2 - 3 = 5.
        Assert.Equal((-3, 5, 3, 3), (read.x, read.y, read.width, read.height));
        // Cells are indexed x + y × width, and the rows turn over within the stamp: row 0 becomes
        // row 2, while row 1 of three stays.
        Assert.True(read.blocked[0 + 2 * 3] && read.blocked[2 + 1 * 3] && !read.blocked[0]);

        writer.Reset();
        // A size of 60000 by 60000 claims 3.6 billion cells with no cell data behind it; reading
        // must throw instead of making room for them.
        foreach (int value in (int[])[0, 0, 60000, 60000]) writer.WriteUInt(value);
        Assert.Throws<NetworkStreamException>(() => DistanceFieldStamp.Read(new TypedBinaryReader(writer.ArraySegment)));
    }

    [Fact]
    public void Searches_cost_no_memory_but_their_result()
    {
        var field = Field(string.Join('/', Enumerable.Repeat("............", 20)));
        // The wall leaves only column 0 open, which forces a long detour and a wide search.
        field.SetRectBlocked(1, 9, 11, 1, true);
        int points = 0;
        long garbage = Garbage.Of(() => points = field.FindPath(new(11, 0), new(11, 19), 0, false, true, "", Nobody).points.Length, times: 100);
        // Per search 16 bytes for each point and 32 more are allowed, so a way of 23 cells may
        // cost 400 bytes. Working memory made anew for each search would go over that.
        Assert.InRange(garbage / 100, 0, points * 16 + 32);
    }
}
