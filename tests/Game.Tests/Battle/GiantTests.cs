using Battles;
using Proto;
using static Game.Battle.IPlacementStateHandler;

/// The giant of the day: a fight against the clock in which nobody stays down, so that the strong deal more damage than it has health.
public class GiantTests
{
    private const ulong GiantRules = 5003;

    [Theory]
    [InlineData("boss_moss")]
    [InlineData("boss_workshop")]
    [InlineData("boss_grotto")]
    [InlineData("boss_harbour")]
    public void Giants_come_back_until_the_time_is_up(string dungeon)
    {
        using var run = DungeonRun.Through(dungeon, [CharacterTypeId.Bramm, CharacterTypeId.Orvik, CharacterTypeId.PellixGenericWizard], 40,
            change: args => args.GameConfig.ParamsPlacementRpg.BattleRulesId = GiantRules);
        run.Fight();
        var giant = run.Foes.Single(foe => foe.IsBoss);
        Assert.True(run.StepUntil(() => giant.IsDead(), 50));
        Assert.Equal(State.Battle, run.State);
        Assert.True(run.StepUntil(() => !giant.IsDead(), 3));
        Assert.True(run.StepUntil(() => run.State == State.DungeonCompleted, 62), run.State.ToString());
        Assert.True(run.Player.TotalDamageDealt > giant.MaxHitpoints);
        Nothing.IsWrong(run.Faults);
    }
}
