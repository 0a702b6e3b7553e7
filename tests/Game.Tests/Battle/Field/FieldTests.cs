/*
 * Checks the geometry of the battlefield: snapping to cells, finding room for a block, values per
 * cell, and circles that push or stop each other. The tests share no state; each builds its own
 * small map or world and compares exact positions worked out by hand.
 */
using Engine;
using Game.Battle;
using Proto;
using static Game.Battle.SimpleCollision;

public class FieldTests
{
    /// <summary>
    /// Cells are 100 wide with centres at 50, 150 and so on. 200 lies between cells 1 and 2 and
    /// goes to 2, centre 250; 100 goes to cell 0. A block two wide is centred on a border: 250
    /// would start at cell 1.5, which becomes 2, so its centre is 300.
    /// </summary>
    [Theory]
    [InlineData(150, 1, 150)]
    [InlineData(200, 1, 250)]       // a border goes to the neighbour with the even number
    [InlineData(100, 1, 50)]
    [InlineData(250, 2, 300)]
    [InlineData(-900, 2, 100)]      // never beyond the room
    [InlineData(9000, 1, 550)]
    public void Places_snap_to_whole_cells(float x, int size, float snapped) =>
        Assert.Equal(snapped, GridSpaceTools.SnapWorldPositionToGridSpaceInternal(new(x, 70), new(size, 1),
            size == 1 && x is > 0 and < 900 ? null : new RectInt(0, 0, 6, 4)).X);

    [Fact]
    public void A_place_is_the_nearest_that_fits()
    {
        var map = new PlacementMap(new RectInt(2, 2, 4, 4));
        map.AnchorTo(new Vector2(3.5f, 3.4f), default, 1);
        Assert.True(map.FindClosestValidBlock(Vector2Int.One, out var block));
        Assert.Equal(new RectInt(3, 3, 1, 1), block);
        // The blocked area may reach beyond the map. It leaves columns 4 and 5 free, so a block
        // two wide fits and one three wide does not.
        map.Block(new RectInt(0, 0, 4, 9));
        Assert.True(map.FindClosestValidBlock(new(2, 2), out block));
        // Starting at row 2 the block's centre is at height 3, 0.4 from the anchor; starting at
        // row 3 it would be 0.6 away.
        Assert.Equal(new RectInt(4, 2, 2, 2), block);
        Assert.False(map.FindClosestValidBlock(new(3, 1), out block));
        Assert.Equal(PlacementMap.ZeroBlock, block);
    }

    [Fact]
    public void Contributions_to_a_cell_come_together_and_go_alone()
    {
        var room = new RoomLayout { GridSpaceWidth = 3, GridSpaceHeight = 3 };
        // Math.Max joins the values of different handles and 0 is the starting value. Each
        // contribution is kept by handle, so the 3 shows again when the 5 goes.
        var heights = new GridSpaceValueMap<int, uint>(room, 0, Math.Max);
        var cell = new Vector2Int(1, 1);
        heights.SetValue(cell, 3, 1);
        heights.SetValue(cell, 5, 2);
        Assert.Equal(5, Of(heights));
        heights.RemoveAllWithHandle(2);
        Assert.Equal(3, Of(heights));
        // Column 3 is outside a room 3 wide, so nothing is stored.
        Assert.False(heights.SetValue(new(3, 0), 9, 1));
        heights.OnSetRoomLayout(room);
        Assert.Equal(0, Of(heights));

        // The -1 for a failed lookup keeps it apart from a cell whose value is 0.
        int Of(GridSpaceValueMap<int, uint> map) => map.GetValue(cell, out int value) ? value : -1;
    }

    /// <summary>
    /// Two radii of 10 at a distance of 15 overlap by 5, and the shifts share out that 5: Normal
    /// gives way 4 to Heavy's 1, Light the whole 5 to Immovable, and two equals 2.5 each.
    /// </summary>
    [Theory]
    [InlineData(CollisionCategory.Normal, CollisionCategory.Heavy, -4, 16)]
    [InlineData(CollisionCategory.Immovable, CollisionCategory.Light, 0, 20)]
    [InlineData(CollisionCategory.Immovable, CollisionCategory.Immovable, -2.5f, 17.5f)]
    public void The_lighter_gives_way(CollisionCategory first, CollisionCategory second, float firstX, float secondX)
    {
        var world = new SimpleCollision(null!);
        CollisionCircle a = new() { Radius = 10, CollisionSort = first, Team = CombatMaths.TeamId.HeroesA },
            b = new() { Radius = 10, CollisionSort = second, Position = new(15, 0) };
        world.AddCircle(a);
        world.AddCircle(b);
        world.ResolveCollisions(Mask.CharacterCharacter, 0);
        Assert.Equal((firstX, secondX), (a.Position.X, b.Position.X));
    }

    [Fact]
    public void Moves_end_at_the_edge_of_the_world_and_at_others()
    {
        var world = new SimpleCollision(null!);
        world.SetWorldLimits(0, 100, 0, 100);
        CollisionCircle mover = new() { Radius = 5, Position = new(10, 50) },
            rock = new() { Radius = 5, Position = new(60, 50), CollisionSort = CollisionCategory.Immovable, Team = CombatMaths.TeamId.Enemies };
        world.AddCircle(mover);
        world.AddCircle(rock);

        Assert.Equal(CollisionTraceResult.StoppedEarly, Trace(Mask.CharacterBounds, new(10, 150), out var stop));
        // The limit holds for the centre: the radius of 5 is not taken off the 100.
        Assert.Equal(new Vector2(10, 100), stop);
        Assert.Equal(CollisionTraceResult.StoppedEarly, Trace(Mask.Everything, new(150, 50), out stop));
        // The circles touch at 60 - 5 - 5 = 50. The height is still 50 because a trace only
        // reports a place and leaves the mover where it was.
        Assert.Equal(new Vector2(50, 50), stop);
        // An opened Disabler takes the rock out of collisions, so the same line now runs through
        // to its end.
        rock.Disabler.Open("flight");
        Assert.Equal(CollisionTraceResult.ReachedEnd, Trace(Mask.CharacterCharacter, new(90, 50), out _));

        mover.Position = new(-20, 120);
        world.ResolveCollisions(Mask.CharacterBounds, 0);
        Assert.Equal(new Vector2(0, 100), mover.Position);

        CollisionTraceResult Trace(Mask mask, Vector2 to, out Vector2 at) =>
            world.TraceCollision(mover, to, out at, mask, CharacterCharacterCollisionTraceType.CollisionsWithImmovable);
    }
}
