/*
 * Checks what characters do with the grid of cells: footprints, bookings, putting down, reach,
 * paths and attention. OneFoe gives most tests a running battle between one hero and one foe that
 * starts in cell (3, 8). Tests about bookings first make characters stand still with the Turnip
 * brain and step the stage, because a cell is booked only after that.
 */
using Engine;
using Game.Battle;
using Proto;
using static Game.Battle.CharacterGo;

namespace Game.Tests.Battle.Characters;

public class GridTests
{
    private static BattleStage OneFoe(out CharacterGo hero, out CharacterGo foe)
    {
        var stage = new BattleStage([CharacterTypeId.DravekGenericBarbarian], [BattleStage.Foe(CharacterTypeId.SmallSpearPig, 3, 8)]).Fight();
        (hero, foe) = (stage.Heroes[0], stage.Foes.Single());
        return stage;
    }

    [Fact]
    public void Footprints_list_their_cells_row_by_row()
    {
        // Collected by hand with foreach, which needs only the enumerator pattern. The order
        // matters here: x runs first, then y.
        var cells = new List<Vector2Int>();
        foreach (var cell in new LocatedGridShape(new(5, 7), new GridShapeDef { Width = 2, Height = 2 }).AllPointsWithin) cells.Add(cell);
        Assert.Equal([new(5, 7), new(6, 7), new(5, 8), new(6, 8)], cells);
    }

    [Fact]
    public void Who_stands_still_keeps_its_cell_until_it_dies()
    {
        using var stage = OneFoe(out _, out var foe);
        // The default brain is only a fallback, so it also has to be activated before the foe
        // really stops.
        foe.SetDefaultBrain(BrainId.Turnip, "test");
        foe.ActivateDefaultBrain("test", true);
        stage.Step(12);
        Assert.Equal(foe.SyncedObjectId, HolderOf(foe.GridSpacePosition));
        foe.Kill();
        // The booking is given back while the stage steps, not within Kill itself.
        stage.Step(4);
        Assert.Equal(SyncedObjectId.Invalid, HolderOf(new(3, 8)));

        // An unbooked cell yields the default id, which the test compares with Invalid.
        SyncedObjectId HolderOf(Vector2Int cell) => stage.Level.PermanentOccupancyBookings!.GetHandleAt(cell, out var holder) ? holder : default;
    }

    [Fact]
    public void Heroes_are_put_down_beside_others_and_may_stay_where_they_are()
    {
        using var stage = OneFoe(out var hero, out var foe);
        foreach (var character in new[] { hero, foe })
        {
            character.SetDefaultBrain(BrainId.Turnip, "test");
            character.ActivateDefaultBrain("test", true);
        }
        stage.Step(12);
        // The hero's own booking doesn't block it, so its own cell is the closest one.
        Assert.Equal(hero.GridSpacePosition, ClosestTo(hero.Position + new Vector2(1, 0)));
        // The foe's cell is taken. One unit right of its middle, the right neighbour is 99 away
        // and the left one 101, so the answer is clearly (4, 8).
        Assert.Equal(new Vector2Int(4, 8), ClosestTo(foe.Position + new Vector2(1, 0)));

        Vector2Int ClosestTo(Vector2 place)
        {
            var map = hero.CreatePlacementMap(place, PlacementMapBlocker.PutDownHeroes, 2)!;
            Assert.True(map.FindClosestValidBlock(hero.GridSpaceShape.Size, out var block));
            return block.Position;
        }
    }

    /// <summary>
    /// The gap counts the cells in between, so -1 on both axes means the same cell. A reach of 150
    /// is one and a half cells: the diagonal gap of (1, 1) is about 1.41 and fits, while 2 does
    /// not. Measured in units of 100 by 140, that diagonal would be 172 and miss.
    /// </summary>
    [Theory]
    [InlineData(1, 0, true)]        // cells between attacker and target
    [InlineData(1, 1, true)]
    [InlineData(2, 0, false)]
    [InlineData(-1, -1, true)]
    public void A_reach_of_a_cell_and_a_half_counts_the_cells_between(int gapX, int gapY, bool reaches)
    {
        using var stage = OneFoe(out var hero, out var foe);
        // A gap of (1, 0) puts the attacker two columns and one row away. The hero itself stays
        // where it is, as the method takes the cell to judge from.
        var from = foe.GridSpacePosition - new Vector2Int(gapX + 1, gapY + 1);
        Assert.Equal(reaches, AttackReachTools.IsWithinAttackReach(hero, from, new AimFilterDef { AttackReach = 150 }, CatchArea.None, foe, true));
    }

    [Fact]
    public void Paths_lead_there_and_stay_in_the_room()
    {
        using var stage = OneFoe(out var hero, out _);
        // The goal lies far outside the room, so the path must end in the last cell of the room
        // instead of failing.
        var path = hero.FindGridSpacePathTo(new Vector2Int(99, 99))!;
        var room = stage.Run.GetCurrentRoomLayout();
        Assert.Equal(new Vector2Int(room.GridSpaceWidth - 1, room.GridSpaceHeight - 1), path.converted[^1].GridSpaceCell);
        // The hero's own cell must not be marked as booked, or the hero would wait for itself.
        Assert.All(path.converted, point => Assert.False(point.ExpectBooked && point.GridSpaceCell == hero.GridSpacePosition));
        // Even a path to the cell where the hero stands has a start and an end point.
        Assert.Equal(2, hero.FindGridSpacePathTo(hero.GridSpacePosition)!.converted.Length);
    }

    [Fact]
    public void The_least_attention_that_anybody_asks_for_counts()
    {
        using var stage = OneFoe(out _, out var foe);
        // Priorities are kept per PriorityChanger and the lowest one counts. Clearing this entry
        // therefore brings back Normal rather than whatever was set last.
        foe.SetTargetingPriority(PriorityChanger.Slingshot, CharacterDef.PriorityType.None);
        Assert.Equal(CharacterDef.PriorityType.None, foe.PriorityType);
        foe.ClearTargetingPriority(PriorityChanger.Slingshot);
        Assert.Equal(CharacterDef.PriorityType.Normal, foe.PriorityType);
    }
}
