/*
 * Sends heroes along column 3 of the grid and checks how their walks end. Stage sets up a battle
 * with a hero on (3, 2) whose brain is stilled, and Send finds a path, starts the walk and returns
 * its act. The tests keep that act and step the battle until it is done, then read its result and
 * the walker's place.
 */
using Battles;
using Engine;
using Game.Battle;
using Proto;
using static Battles.Fighter;
using static Game.Battle.GridBasedMovementAct;

public class WalkingTests
{
    private static readonly Vector2Int Goal = new(3, 8);

    private static Battle Stage(params Fighter[] others)
    {
        var battle = Battle.With([Hero(CharacterTypeId.ShieldPig, 3, 2), .. others]);
        foreach (var character in battle.Characters) ActScene.HoldStill(character);
        return battle;
    }

    private static GridBasedMovementAct Send(CharacterGo walker, Vector2Int goal)
    {
        // The path is found once, here, so what a test puts in the way afterwards is not known to
        // it.
        walker.StartAct(CharacterGo.ActSlotId.GridBasedMovement, new GridBasedMovementParameters(goal, walker.FindGridSpacePathTo(goal)), "test");
        return (GridBasedMovementAct)walker.CurrentAct!;
    }

    [Fact]
    public void A_walk_ends_on_its_cell()
    {
        using var battle = Stage();
        var walk = Send(battle.Heroes[0], Goal);
        Assert.True(battle.StepUntil(walk.IsDone, 15));
        Assert.Equal(Result.PathComplete, walk.CurrentResult);
        Assert.InRange(Vector2.Distance(battle.Heroes[0].Position, LevelGo.FromGridSpaceTile(Goal)), 0, 20);
    }

    [Fact]
    public void A_walk_that_is_cut_short_ends_at_the_next_cell()
    {
        using var battle = Stage();
        var hero = battle.Heroes[0];
        var walk = Send(hero, Goal);
        // The walk is cut while the hero is on row 4. He may finish the step to row 5, but must
        // not go on towards row 8.
        battle.StepUntil(() => hero.GridSpacePosition.Y == 4);
        walk.CutShort("test");
        Assert.True(battle.StepUntil(walk.IsDone, 5));
        Assert.Equal(Result.PathCutShort, walk.CurrentResult);
        Assert.InRange(hero.GridSpacePosition.Y, 4, 5);
    }

    [Fact]
    public void Two_who_meet_in_a_file_keep_a_cell_between_them()
    {
        using var battle = Stage(Hero(CharacterTypeId.ShieldPig, 3, 3));
        CharacterGo behind = battle.Heroes[0], ahead = battle.Heroes[1];
        var first = Send(ahead, Goal);
        // The one ahead gets the goal itself and the one behind the cell before it, so that both
        // walks can be completed.
        var second = Send(behind, Goal - new Vector2Int(0, 1));
        float nearest = float.MaxValue;
        Assert.True(battle.StepUntil(() =>
        {
            // Measured at each test of the condition, so the smallest distance of the whole walk
            // counts, not only that at the end. Cells are 100 units apart, which leaves some slack
            // above 80.
            nearest = MathF.Min(nearest, Vector2.Distance(ahead.Position, behind.Position));
            return first.IsDone() && second.IsDone();
        }, 30));
        Assert.Equal((Result.PathComplete, Result.PathComplete), (first.CurrentResult, second.CurrentResult));
        Assert.True(nearest > 80, $"came as near as {nearest}");
    }

    [Fact]
    public void A_walker_gives_up_before_a_cell_that_somebody_has_taken_for_good()
    {
        using var battle = Stage();
        var hero = battle.Heroes[0];
        var walk = Send(hero, Goal);
        battle.StepUntil(() => hero.GridSpacePosition.Y == 3);
        // Booked when the hero is already under way, for an id that is not his, and for 60
        // seconds, far longer than the 15 he is given. He must stop on (3, 5), the last free cell
        // before it.
        battle.Level.PermanentOccupancyBookings!.BookAt(new Vector2Int(3, 6), (SyncedObjectId)9999, 60);
        Assert.True(battle.StepUntil(walk.IsDone, 15));
        Assert.Equal(Result.StoppedUnexpectedBlockage, walk.CurrentResult);
        Assert.Equal(new Vector2Int(3, 5), hero.GridSpacePosition);
    }

    [Fact]
    public void A_walk_without_a_way_is_over_at_once()
    {
        using var battle = Stage();
        // A null path must end the walk while it starts: the result is read without a single step.
        battle.Heroes[0].StartAct(CharacterGo.ActSlotId.GridBasedMovement, new GridBasedMovementParameters(Goal, null), "test");
        Assert.Equal(Result.StoppedError, ((GridBasedMovementAct)battle.Heroes[0].CurrentAct!).CurrentResult);
    }
}
