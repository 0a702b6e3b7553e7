/*
 * Changes the standard battle rules before a run starts and checks how the battle obeys them. With
 * does the changing, on the world data the run is built from; the tests then kill heroes by hand
 * and watch either the state of the run or the hero's return.
 */
using Battles;
using Engine;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Proto;
using Proto.GameData.GameMode;
using static Battles.DungeonRun;
using static Proto.GameData.GameMode.ResurrectionRules.Types;
using TeamId = Game.Battle.CombatMaths.TeamId;

/// Rules that a battle can have beside those of the campaign.
public class BattleRulesTests
{
    private const CharacterTypeId Wizard = CharacterTypeId.PellixGenericWizard, Warrior = CharacterTypeId.BrodmarGenericWarrior,
        Pig = CharacterTypeId.ShieldlessPig;

    /// <summary>
    /// Single throws unless exactly one set of rules has this Id, so a change cannot go unnoticed
    /// into the wrong set.
    /// </summary>
    private static DungeonRun With(Action<BattleRules> change) =>
        new([Wizard, Warrior], [[Foe(Pig, 4, 10)]], arrange: (_, world) => change(world.BattleRules.Single(rules => rules.Header.Id == StandardRules)));

    [Fact]
    public void Where_no_team_is_named_everybody_has_to_be_down()
    {
        using var run = With(rules =>
        {
            foreach (var condition in rules.VictoryConditions.Entries[^1].Conditions) condition.TeamMask = new TeamMask();
        });
        run.Fight();
        run.Step(10);
        Assert.Equal(IPlacementStateHandler.State.Battle, run.State);
        foreach (var hero in run.Heroes) hero.DieOnServer(null, TeamId.None, "test", false);
        run.Step(10);
        Assert.Equal(IPlacementStateHandler.State.Battle, run.State);      // the foe still stands
    }

    [Fact]
    public void The_dead_come_back_as_often_as_the_rules_allow()
    {
        using var run = With(rules => rules.Resurrections = new ResurrectionRules
        {
            Entries =
            {
                new Entry
                {
                    TeamMask = new TeamMask { Includes = { Proto.TeamId.HeroesA } }, DelayTimes = { 2 }, MaxResurrectionsPerCharacter = 1,
                    LevelAddPerResurrection = 0.5f,
                    Position = new() { PositionType = ResurrectionPosition.Types.PositionType.InitialRoomPosition },
                },
            },
        });
        // The return is later recognised by its effect, so the pools are loaded and filled before
        // the fight.
        var pools = Assets.LoadNow<Template>("Assets/Startup/Pools").Result!.Instantiate<PoolManager>();
        var client = run.Join();
        Assert.True(run.Host.RunUntil(pools.IsPreloadingDone));
        run.Fight();
        // Without this the other hero could win the room before the dead one is due back.
        run.Foes[0].SetInvulnerable(true);
        var hero = run.Heroes[0];
        float level = hero.Level;
        hero.DieOnServer(null, TeamId.None, "test", false);
        // 40 steps are about 1.1 of the 2 seconds of delay, so progress should be near 0.57; the
        // wide range leaves room for the client's lag.
        run.Step(40);
        Assert.True(hero.IsDead());
        Assert.InRange(client.GameMode.Resurrections.GetResurrectProgress(hero.SyncedObjectId), 0.2f, 0.9f);

        Assert.True(run.StepUntil(() => !hero.IsDead(), 2));
        Assert.Equal(level + 0.5f, hero.Level);
        Assert.True(run.StepUntil(() => run.Host.Scenes.FindAll<RootVfx>().Any(effect => effect.IsPlaying() && effect.Name == "Puff"), 1), "it is seen");

        hero.DieOnServer(null, TeamId.None, "test", false);
        // The one return allowed is used up, so the hero stays dead for twice the delay.
        Assert.False(run.StepUntil(() => !hero.IsDead(), 4));
        Nothing.IsWrong(run.Faults);
    }
}
