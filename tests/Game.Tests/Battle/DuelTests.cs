/*
 * Runs an arena match in which a bot plays the other side, from the placement over the countdown
 * to the result. Duel sets up the match, Place or Fight bring it to the wanted state, and Step and
 * StepUntil move time on. The tests end by looking through the faults that the run has gathered.
 */
using Battles;
using Game.Battle;
using Proto;
using static Game.Battle.IPlacementStateHandler;

/// Against another player, whose team fights on its own while a bot stands for them.
public class DuelTests
{
    private const CharacterTypeId Wizard = CharacterTypeId.PellixGenericWizard;

    /// <summary>
    /// Adds the opponent as a second player in the start arguments. Its hero stands both in the
    /// loadout, which says who fights, and in the inventory, which gives level and stars. The
    /// spells passed in go into its inventory; without any it has nothing to cast.
    /// </summary>
    private static DungeonRun Duel(params SpellTypeId[] spells) =>
        DungeonRun.Through("arena_1", [Wizard], 10, change: args => args.Players.Add(new MatchServer.StartArgs.Types.Player
    {
        IsBot = true, PlayerId = "sim-1", DisplayName = "Wilma",
        BattleLoadout = new() { Heroes = { new Proto.Level.Battle.Loadout.Types.Hero { HeroId = Wizard } } },
        Inventory = new() { Player = new() { Level = 4 }, Heroes = { new Proto.Player.Inventory.Types.Hero { Id = Wizard, Level = 10, StarRank = 1 } },
            Spells = { spells.Select(spell => new Proto.Player.Inventory.Types.Spell { TypeId = spell, Level = 1 }) } },
    }));

    [Fact]
    public void Both_sides_wait_for_the_countdown_until_the_player_asks_again()
    {
        using var run = Duel();
        run.Place();
        run.Player.SetGameSpeedMode(Proto.SaveGame.Types.Options.Types.GameSpeedMode.Speed2X);
        // The first request does not start the battle, it leaves the countdown running: after 35 *
        // 3 steps the level is still preparing. The second request below cuts the waiting short.
        run.Mode.TriggerInteractivePhaseEnd(State.Placement);
        run.Step(35 * 3);
        Assert.Equal((State.Placement, LevelPhase.Phase.Preparing), (run.State, run.Phase));
        Assert.Equal(1, run.Scene.Director!.DesiredGameSpeedTimeScale);      // it counts in real time
        run.Mode.TriggerInteractivePhaseEnd(State.Placement);
        Assert.True(run.StepUntil(() => run.State == State.Battle, 0.5f), "It counts on.");
        run.Step(1);
        // The double speed chosen during placement was kept back, and takes hold once the battle
        // runs.
        Assert.Equal(2, run.Scene.Director.DesiredGameSpeedTimeScale);
        Assert.True(run.StepUntil(() => run.Foes.Concat(run.Heroes).Any(fighter => fighter.HealthNormalised < 1), 10), "Nobody fights.");
        Nothing.IsWrong(run.Faults);
    }

    [Fact]
    public void The_result_names_the_opponent_who_has_only_one_team()
    {
        using var run = Duel();
        run.Fight();
        Assert.Equal((1, 1), (run.Heroes.Count(), run.Foes.Count()));
        run.Mode.KillAllRemainingRoomEnemies("test");
        // The result is made some time after the last enemy has died, so it has to be waited for.
        // That it is no longer null is what allows the reading below.
        Assert.True(run.StepUntil(() => run.Scene.GetCachedGameResult(CombatMaths.TeamId.HeroesA) is not null, 20), "It has no end.");
        var result = run.Scene.GetCachedGameResult(CombatMaths.TeamId.HeroesA)!;
        Assert.Equal(Proto.Level.GameResult.GameResult.Types.Outcome.Won, result.Outcome);
        Assert.True(Assert.Single(result.Opponents).IsBot);
        Nothing.IsWrong(run.Faults);
    }

    [Fact]
    public void The_opponent_casts_and_flings()
    {
        using var run = Duel(SpellTypeId.Fireball, SpellTypeId.Lightning);
        run.Fight();
        // PlayerMagicInstanceGo is the sign of a spell cast by a player. The waiting for the fling
        // starts when this one ends, so the two limits add up to 90 at most.
        Assert.True(run.StepUntil(() => run.Scene.Registry.AllMagic.Exists(static magic => magic is PlayerMagicInstanceGo), 60), "It casts nothing.");
        Assert.True(run.StepUntil(() => run.Foes.Exists(foe => foe.CurrentActSlotId == CharacterGo.ActSlotId.Slingshot), 30), "It flings nobody.");
        Nothing.IsWrong(run.Faults);
    }
}
