/*
 * Checks what moves a character against its will: impacts, pulls and changes of altitude. Each
 * test builds its stage through OneFoe, gives the only foe an order through the component
 * concerned, and then steps the stage until that component reports that it has finished. The
 * orders do nothing visible by themselves, so positions are compared only after stepping. Where
 * two orders compete, the tests fix which of them wins.
 */
using Engine;
using Game.Battle;
using Proto;

namespace Game.Tests.Battle.Characters;

public class BeingMovedTests
{
    /// <summary>
    /// The caller owns the stage and disposes it. Single also guards the setup: it throws if the
    /// room holds any other number of foes.
    /// </summary>
    private static BattleStage OneFoe(out CharacterGo foe)
    {
        var stage = new BattleStage([CharacterTypeId.DravekGenericBarbarian], [BattleStage.Foe(CharacterTypeId.SmallSpearPig, 3, 8)]).Fight();
        foe = stage.Foes.Single();
        return stage;
    }

    /// <summary>
    /// The end is a cell's middle, so the distance is rounded to whole cells of 100 by 140. 40 to
    /// the right becomes 100, 260 to the left becomes 300, and -200 along (0, -1) is 200 downwards
    /// in y, which ends one row on at 140.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 40, 100, 0)]          // never less than a cell
    [InlineData(-1, 0, 260, -300, 0)]
    [InlineData(0, -1, -200, 0, 140)]       // a negative distance pulls
    public void Knock_backs_end_in_the_middle_of_a_cell(float x, float y, float distance, float movedX, float movedY)
    {
        using var stage = OneFoe(out var foe);
        var from = foe.Position;
        foe.Impacts.TriggerImpact(new Vector2(x, y), distance, 400);
        // This comes while the first impact still runs and must be ignored; otherwise its 500
        // would show in the final position.
        foe.Impacts.TriggerImpact(new Vector2(y, x), 500, 400);     // one at a time
        Assert.Equal(0, foe.CalculateWalkSpeedMultiplier());
        Assert.True(stage.RunUntil(() => !foe.Impacts.HasImpacts, 3));
        Assert.True(Vector2.Distance(from + new Vector2(movedX, movedY), foe.Position) < 0.1f, $"{from} {foe.Position}");
        Assert.False(foe.RemoteControl.IsRemoteControlled);
    }

    [Fact]
    public void A_pull_without_time_takes_one_step()
    {
        using var stage = OneFoe(out var foe);
        var target = foe.Position + new Vector2(150, 0);
        // With a time of zero the pull must still finish instead of dividing by it or staying in
        // the list for good.
        foe.Pulls.TriggerPull(target, 0, 0, PullComponent.DefaultCollisionParams, PullComponent.PullRequest.PullType.ConstantTime);
        Assert.True(stage.RunUntil(() => !foe.Pulls.HasPullsLeft, 1));

        target = foe.Position + new Vector2(-150, 0);
        foe.Pulls.TriggerPullPercentage(target, 0, 1, PullComponent.DefaultCollisionParams);
        stage.Step();
        Assert.True(Vector2.Distance(target, foe.Position) < 0.1f, $"{target} {foe.Position}");
    }

    [Fact]
    public void The_pull_with_the_top_priority_moves_alone()
    {
        using var stage = OneFoe(out var foe);
        var from = foe.Position;
        // Paused, the pull holds its place at the top without moving the foe, and it returns a
        // handle that Start needs later. A second request for the top is turned down with null.
        var top = foe.Pulls.TriggerTopPriorityPull(from + new Vector2(100, 0), 1, true, null, PullComponent.DefaultCollisionParams, paused: true)!;
        Assert.Null(foe.Pulls.TriggerTopPriorityPull(from, 1, true, null, PullComponent.DefaultCollisionParams, false));
        foe.Pulls.TriggerPull(from + new Vector2(0, 140), 0.5f, 300, PullComponent.DefaultCollisionParams, PullComponent.PullRequest.PullType.ConstantSpeed);
        // The ordinary pull lasts half a second. It runs out while the top one blocks it, so it
        // can't add its 140 once the top one starts.
        stage.Step(35);
        Assert.Equal(from, foe.Position);       // held, and the other pull's time is over

        top.Start();
        Assert.True(stage.RunUntil(() => !foe.Pulls.HasPullsLeft, 2));
        Assert.True(Vector2.Distance(from + new Vector2(100, 0), foe.Position) < 4, $"{from} {foe.Position}");
    }

    [Fact]
    public void Characters_fall_to_lower_ground()
    {
        using var stage = OneFoe(out var foe);
        var altitude = foe.Altitude;
        Assert.True(altitude.SetAltitude(2, false, "test"));
        Assert.Equal(2, altitude.SecondaryAltitude);                // up is at once
        Assert.True(altitude.SetAltitude(0, false, "test"));
        // Falling takes time: after one step the foe has speed but still counts as standing at 2.
        stage.Step();
        Assert.Equal((2, 14.3f), (altitude.SecondaryAltitude, MathF.Round(altitude.CurrentWorldVelocity, 1)));
        Assert.True(stage.RunUntil(() => !altitude.IsFalling, 2));
        Assert.Equal(0, altitude.SecondaryAltitude);

        altitude.SetAltitude(2, false, "test");
        altitude.SetAltitude(0, false, "test");
        stage.Step();
        altitude.SetAltitude(3, false, "test");                     // lifted while it falls
        Assert.Equal((3, false), (altitude.SecondaryAltitude, altitude.IsFalling));
        altitude.SetAltitude(0, true, "test");

        // Remote control is exclusive. Whoever gets the ticket keeps ordinary altitude changes out
        // until it is handed back, and a wrong ticket moves nothing.
        Assert.True(altitude.StartRemoteControl(out uint ticket));
        Assert.False(altitude.StartRemoteControl(out _));
        Assert.False(altitude.SetAltitude(1, true, "test"));        // the slingshot has it
        Assert.False(altitude.PerformRemoteControl(ticket + 1, 3, 3));
        altitude.EndRemoteControl(ticket);
        Assert.True(altitude.SetAltitude(1, true, "test"));
    }
}
