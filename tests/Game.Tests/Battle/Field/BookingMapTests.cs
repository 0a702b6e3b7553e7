/*
 * Checks who holds a grid cell when several objects book it, and for how long. Each test makes a
 * map with one HandleToCellMapping, books cells for A and B and reads the holder back through At.
 * Time passes only through Tick, and CurrentGeneration shows whether holders have changed.
 */
using Engine;
using Game.Battle;
using Proto;
using static Game.Battle.GridSpaceBookingMap;

public class BookingMapTests
{
    private const SyncedObjectId A = (SyncedObjectId)1, B = (SyncedObjectId)2;
    private static readonly Vector2Int Here = new(1, 1), There = new(2, 1);

    private readonly RoomLayout _room = new() { GridSpaceWidth = 4, GridSpaceHeight = 3 };

    /// <summary>
    /// Turns a failed lookup into Invalid, so that a cell without a holder can be compared like the
    /// others.
    /// </summary>
    private static SyncedObjectId At(SidGridSpaceBookingMap map, Vector2Int cell) => map.GetHandleAt(cell, out var handle) ? handle : SyncedObjectId.Invalid;

    [Fact]
    public void A_cell_for_one_keeps_its_holder_and_the_loser_gives_up_its_old_place()
    {
        var map = new SidGridSpaceBookingMap(HandleToCellMapping.Single, _room);
        Assert.True(map.BookAt(Here, A, 1));
        Assert.True(map.BookAt(There, B, 1));
        int before = map.CurrentGeneration;
        Assert.True(map.BookAt(There, B, 1));
        Assert.Equal(before, map.CurrentGeneration);      // renewed: paths stay valid

        // A refused booking still costs B its former cell, so B holds nothing afterwards.
        Assert.False(map.BookAt(Here, B, 1));
        Assert.Equal((A, SyncedObjectId.Invalid), (At(map, Here), At(map, There)));
        // Column 4 lies outside a room 4 wide. This refusal, unlike the one above, leaves the old
        // booking in place.
        Assert.False(map.BookAt(new Vector2Int(4, 0), A, 1));
        Assert.Equal(A, At(map, Here));
        // In Single mapping a handle has one place, so booking There frees Here.
        Assert.True(map.BookAt(There, A, 0));
        Assert.Equal(SyncedObjectId.Invalid, At(map, Here));
    }

    [Fact]
    public void Behind_the_first_booker_waits_the_next()
    {
        var map = new SidGridSpaceBookingMap(HandleToCellMapping.Hybrid, _room);
        map.BookAt(Here, A, 1);
        map.BookAt(Here, B, 1);
        Assert.Equal(A, At(map, Here));
        // A's move takes it out of the queue at Here, and B moves up without booking again.
        map.BookAt(There, A, 1);
        Assert.Equal((B, A), (At(map, Here), At(map, There)));
    }

    [Fact]
    public void A_footprint_takes_what_is_free_and_frees_only_that()
    {
        var map = new SidGridSpaceBookingMap(HandleToCellMapping.Single, _room);
        map.BookAt(Here, A, 1);
        var wide = new LocatedGridShape(Here, new GridShapeDef { Width = 2, Height = 1 });
        // The shape covers Here and There. Here is A's, yet the booking succeeds with the one free
        // cell.
        Assert.True(map.BookAt(wide, B, 1));
        Assert.Equal((A, B), (At(map, Here), At(map, There)));
        // A time of 0 does not free the cell at once; the next Tick does.
        map.BookAt(wide, B, 0);
        Assert.Equal(B, At(map, There));                  // the same place again only changes its time
        map.Tick();
        Assert.Equal((A, SyncedObjectId.Invalid), (At(map, Here), At(map, There)));
    }

    [Fact]
    public void Bookings_run_out_and_a_new_room_has_none()
    {
        // With ticks of 0.5, A's booking of 1 lasts two ticks and B's of 2 lasts four.
        Dt.Fixed = 0.5f;
        var map = new SidGridSpaceBookingMap(HandleToCellMapping.Multi, _room);
        map.BookAt(Here, A, 1);
        map.BookAt(Here, B, 2);
        map.Tick();
        Assert.Equal(A, At(map, Here));
        int before = map.CurrentGeneration;
        map.Tick();
        // Multi lets both hold the cell; when A runs out B is left, and the change raises the
        // generation by one.
        Assert.Equal((B, before + 1, false), (At(map, Here), map.CurrentGeneration, map.ContainsHandle(A)));
        map.OnSetRoomLayout(_room);
        // The return value says that the cell lies in the room, the out value whether it is
        // booked.
        Assert.True(map.IsBookedAt(Here, out bool any) && !any);
        map.OnSetRoomLayout(new RoomLayout { GridSpaceWidth = 9, GridSpaceHeight = 9 });
        Assert.True(map.BookAt(new Vector2Int(8, 8), A, 1));
    }
}
