/*
 * Drives whole dungeon runs on the server, from placement through battles to the result, and
 * checks lives, wounds, resurrections, scaffolds and the continuing of a run that was kept. A
 * DungeonRun is built from heroes and a list of foes for each room; Place or Fight bring it to the
 * wanted state, Kill decides the battle, and StepUntil waits for the state that follows. Joined
 * clients show whether the other side knows the same. Faults gathered on the way are checked with
 * Nothing.IsWrong.
 */
using Engine;
using Game.Backend;
using Game.Battle;
using Battles;
using Proto;
using Proto.Level.GameResult;
using static Game.Battle.IPlacementStateHandler;
using static Battles.DungeonRun;
using Entry = Proto.EnemyLayout.Types.Entry;
using TeamId = Game.Battle.CombatMaths.TeamId;

/// A dungeon run from room to room. Who wins is decided by decree here.
public class DungeonRunTests
{
    private const CharacterTypeId Wizard = CharacterTypeId.PellixGenericWizard, Warrior = CharacterTypeId.BrodmarGenericWarrior,
        Pig = CharacterTypeId.ShieldlessPig;

    /// <summary>
    /// Lets characters die without a killer or a killing team, so that these deaths depend on no
    /// damage, defence or invulnerability. The copy is needed because dying may change the very
    /// list that is being walked through.
    /// </summary>
    private static void Kill(IEnumerable<CharacterGo> characters)
    {
        foreach (var character in characters.ToArray()) character.DieOnServer(null, TeamId.None, "test", false);
    }

    [Fact]
    public void Heroes_and_foes_take_their_places()
    {
        // Two foes share a cell on purpose, and the third asks for column 20, which lies outside
        // the grid.
        using var run = new DungeonRun([Wizard, Warrior], [[Foe(Pig, 4, 8), Foe(Pig, 4, 8), Foe(Pig, 20, 9)]]);
        run.Place();
        Nothing.IsWrong(run.Faults);
        Assert.Equal([new Vector2Int(4, 2), new Vector2Int(2, 1)],
            run.Heroes.OrderByDescending(hero => hero.Position.Y).Select(hero => hero.GridSpacePosition));
        Assert.Equal([Warrior, Wizard], run.Heroes.OrderByDescending(hero => hero.Position.Y)
            .Select(hero => hero.TypeId));      // who reaches least far stands in front
        // The shared cell is kept for both, and column 20 is drawn in to 8. That the two do not
        // stand inside each other is checked by their exact positions below.
        Assert.Equal(["(4, 8)", "(4, 8)", "(8, 9)"], run.Foes.Select(foe => foe.GridSpacePosition.ToString()));
        Assert.NotEqual(run.Foes.First().Position, run.Foes.ElementAt(1).Position);
    }

    [Fact]
    public void Heroes_whom_the_town_makes_stronger_begin_in_full_health()
    {
        // Plays the same placement with and without a perk that raises hitpoints. The perk is
        // looked up by its effect, so the test does not depend on a certain one.
        float Health(bool isTrained)
        {
            using var run = new DungeonRun([CharacterTypeId.Orvik], [[Foe(Pig, 4, 8)]], arrange: (args, world) =>
            {
                var perk = world.Perks.First(perk => perk.PlayerStatBonus?.StatBonus.HitpointsPercent > 0);
                if (isTrained) args.GameConfig.ParamsPlacementRpg.PerkAssetIds.Add(perk.Header.Id);
            });
            run.Place();
            // Full health must hold in both cases. If the perk raised the maximum after the
            // hitpoints were filled, the trained hero would begin below 1.
            Assert.Equal(1, run.Heroes[0].HealthNormalised);
            return run.Heroes[0].Hitpoints;
        }

        Assert.True(Health(true) > Health(false));
    }

    [Fact]
    public void Rooms_won_lead_to_the_end_of_the_dungeon()
    {
        using var run = new DungeonRun([Wizard], [[Foe(Pig, 4, 8)], [Foe(Pig, 2, 7), Foe(Pig, 6, 7)]]);
        run.Fight();
        Kill(run.Foes);
        Assert.True(run.StepUntil(() => run.State == State.Placement, 10), run.State.ToString());
        // Room indices count from zero, so 1 is the second room. The living are counted, as the
        // list may still hold the dead.
        Assert.Equal((1, 2), (run.Mode.CurrentRoomIndex, run.Foes.Count(foe => !foe.IsDead())));

        run.Fight();
        Kill(run.Foes);
        Assert.True(run.StepUntil(() => run.State == State.DungeonCompleted, 10), run.State.ToString());
        // Completing the dungeon and ending the level are two steps: the state changes first, and
        // the phase reaches Done after the closing sequence.
        Assert.True(run.StepUntil(() => run.Phase == LevelPhase.Phase.Done, 20), run.Phase.ToString());
        Nothing.IsWrong(run.Faults);

        var result = run.Scene.GetCachedGameResult(TeamId.HeroesA)!;
        // Two rooms completed, all 3 lives kept, last room reached 2. That last number counts from
        // one, unlike CurrentRoomIndex.
        Assert.Equal((GameResult.Types.Outcome.Won, 2, 3, 2),
            (result.Outcome, result.PlacementRpgParams.CompletedRoomIds.Count, result.PlacementRpgParams.LivesLeft, result.PlacementRpgParams.LastRoomReached));
    }

    [Fact]
    public void A_level_does_not_wait_for_an_ending_that_never_comes()
    {
        using var run = new DungeonRun([Wizard], [[Foe(Pig, 4, 8)]]);
        run.Mode.StartEndLevelSequence(GameModeBase.EndLevelSequenceVariation.Multiplayer, false, TeamId.HeroesB, TeamId.HeroesA);
        Assert.True(run.Mode.LevelPhase.TotalCompletedPhaseTime > 1000);      // the winners' sequence ends it
        // Stands for a sequence that has set its end. The second call, for another pair of teams,
        // must leave this 2 alone; putting the long time back would keep the level from ending.
        run.Mode.LevelPhase.SetCompletedPhaseTime(2);
        run.Mode.StartEndLevelSequence(GameModeBase.EndLevelSequenceVariation.Multiplayer, false, TeamId.HeroesA,
            TeamId.HeroesC);      // the winners are still busy
        Assert.Equal(2, run.Mode.LevelPhase.TotalCompletedPhaseTime);
    }

    [Fact]
    public void A_lost_room_costs_a_life_and_leaves_its_foes_as_they_were()
    {
        using var run = new DungeonRun([Wizard], [[Foe(Pig, 2, 8), Foe(Pig, 4, 8), Foe(Pig, 6, 8)]]);
        run.Fight();
        // One foe dead, one untouched, one at 0.4: three cases to tell apart after the room is
        // lost.
        Kill([run.Foes.First()]);
        run.Foes.Last().SetHitpointsFraction(0.4f, "test");
        Kill(run.Heroes);
        Assert.True(run.StepUntil(() => run.State == State.Placement, 20), run.State.ToString());
        Nothing.IsWrong(run.Faults);
        Assert.Equal((2, 1), (run.Mode.LivesLeft, run.Mode.CurrentRoomAttemptIndex));
        // Two foes are left: the dead one does not come back, and the wounded one is not healed.
        Assert.Equal([1, 0.4f], run.Foes.Select(foe => MathF.Round(foe.HealthNormalised, 2)));
        Assert.False(run.Heroes[0].IsDead());

        // Two of the three lives are left, so the first pass ends in Placement and the second in
        // DungeonFailed. The waiting accepts both, and the state is checked after the loop.
        for (int life = 2; life > 0; life--)
        {
            run.Fight();
            Kill(run.Heroes);
            run.StepUntil(() => run.State is State.Placement or State.DungeonFailed, 20);
        }
        Assert.Equal(State.DungeonFailed, run.State);
        // A failed dungeon does not close by itself here: the run is given up first, and then the
        // phase goes to Done.
        run.GiveUp();
        Assert.True(run.StepUntil(() => run.Phase == LevelPhase.Phase.Done, 20));
        Nothing.IsWrong(run.Faults);
        var result = run.Scene.GetCachedGameResult(TeamId.HeroesA)!;
        Assert.Equal(GameResult.Types.Outcome.Lost, result.Outcome);
        // The sum is 1 for the foe killed in the first attempt. The two survivors vanish with the
        // level and must not be added.
        Assert.Equal(1, result.GameplayResult.KillCounts.Sum(kill => kill.Count));      // who was cleared away wasn't killed
    }

    [Fact]
    public void Who_was_beaten_in_another_shape_stays_beaten()
    {
        // The Doll holds the Inner one, which comes out when the Doll is beaten.
        const CharacterTypeId Doll = CharacterTypeId.ShieldlessPigLieutenant, Inner = CharacterTypeId.ShieldPigLieutenant;
        using var run = new DungeonRun([Wizard], [[Foe(Doll, 4, 8), Foe(CharacterTypeId.FlamethrowerPig, 2, 8)]]);
        // First the Doll falls, and after the lost room its inner shape and the other pig are
        // left, 2 in all. Then the inner shape falls and 1 is left. If the Doll itself came back,
        // the count would be 2 as well, but the second pass would find no Inner to beat.
        foreach (var (beaten, left) in new[] { (Doll, 2), (Inner, 1) })
        {
            run.Fight();
            // The last argument is true here, unlike in Kill, since this death has to bring out
            // what is inside.
            run.Foes.First(foe => foe.TypeId == beaten).DieOnServer(null, TeamId.None, "test", true);
            run.Step(35);                       // what was inside comes out
            Kill(run.Heroes);
            Assert.True(run.StepUntil(() => run.State == State.Placement, 20), run.State.ToString());
            Assert.Equal(left, run.Foes.Count(foe => !foe.IsDead()));
        }
        Nothing.IsWrong(run.Faults);
    }

    [Fact]
    public void Who_fell_in_a_won_room_stays_down_until_one_is_lost()
    {
        using var run = new DungeonRun([Wizard, Warrior, CharacterTypeId.Orvik], [[Foe(Pig, 4, 8)], [Foe(Pig, 4, 8)]]);
        var client = run.Join();
        run.Fight();
        Kill([run.Heroes[0]]);
        run.Heroes[1].SetHitpointsFraction(0.05f, "test");
        Kill(run.Foes);
        // A few steps let the client hear of the deaths while the next placement has not begun. It
        // must foresee by itself who will be there.
        run.Step(4);
        Assert.Equal([Warrior, CharacterTypeId.Orvik],
            ((GameModePlacementRpg)client.GameMode).HypothesizeHeroesAliveAtNextPlacementPhase().Select(hero => hero.GetCharacterType()));
        Assert.True(run.StepUntil(() => run.State == State.Placement, 10), run.State.ToString());
        // After a won room the dead stay dead and wounds are carried over: 0, 0.05 and 1. After
        // the lost room below all three are back at 1.
        Assert.Equal([0, 0.05f, 1], Health());

        run.Fight();
        Kill(run.Heroes);
        Assert.True(run.StepUntil(() => run.State == State.Placement, 20), run.State.ToString());
        Assert.Equal([1, 1, 1], Health());
        Nothing.IsWrong(run.Faults);

        IEnumerable<float> Health() => run.Heroes.Select(hero => MathF.Round(hero.HealthNormalised, 2));
    }

    [Fact]
    public void Each_hero_returns_once_a_run_and_a_lost_room_does_not_use_that_up()
    {
        using var run = new DungeonRun([Wizard, Warrior], [[Foe(Pig, 4, 8)]]);
        run.Fight();
        var hero = run.Heroes[0];
        Fall();
        // The hero's return is under way when the room is lost, or has just been used; in both
        // cases the loss must wipe it out.
        run.Step(35 * 10);
        Kill(run.Heroes);
        Assert.True(run.StepUntil(() => run.State == State.Placement, 20), run.State.ToString());
        run.Fight();
        run.Step(35 * 10);
        // The hero stands again because the room was reset and not by a resurrection, so the count
        // is 0. The extra 35 * 10 steps would bring to light a return left over from the first
        // attempt.
        Assert.Equal((0, false), (run.Mode.Resurrections.GetNumTimesResurrected(hero), hero.IsDead()));

        Fall();
        // Narrows down the time of the return: not within 14, but within the 2 that follow.
        Assert.False(run.StepUntil(() => !hero.IsDead(), 14));
        Assert.True(run.StepUntil(() => !hero.IsDead(), 2));
        Kill([hero]);
        // The one return of this run is spent. Waiting for 20 is longer than the 16 at most that
        // the first one took.
        Assert.False(run.StepUntil(() => !hero.IsDead(), 20));
        Nothing.IsWrong(run.Faults);

        // Everyone but the hero is made invulnerable, so that neither side can win while he lies
        // dead. Kill gets past invulnerability, which is why the room can still be lost on purpose
        // above.
        void Fall()
        {
            foreach (var fighter in run.Foes.Append(run.Heroes[1])) fighter.SetInvulnerable(true);
            Kill([hero]);
        }
    }

    /// <summary>
    /// The number of hearts lost while away decides how the run goes on. A room lost earlier leaves
    /// 2 of 3 lives. With 0 lost, the 2 lives, the wound of 0.6 and the charge of 0.5 are kept.
    /// With 1 lost, 1 life is left, and the heroes start healed and without charge.
    /// </summary>
    [Theory]
    [InlineData(0, 2, 0.6f)]
    [InlineData(1, 1, 1)]      // as after any lost room
    public void A_run_goes_on_where_the_game_was_closed(int heartsLost, int lives, float health)
    {
        Entry[][] rooms = [[Foe(Pig, 4, 8)], [Foe(Pig, 4, 8), Foe(Pig, 2, 8)]];
        KeptRun kept;
        // The first run is closed before the later one opens; what passes between them is the kept
        // state.
        using (var run = new DungeonRun([Wizard, Warrior], rooms))
        {
            run.Fight();
            Kill(run.Heroes);
            Assert.True(run.StepUntil(() => run.State == State.Placement, 20));
            run.Fight();
            run.Heroes[0].SetHitpointsFraction(0.6f, "test");
            run.Mode.Loot.OnCurrencyCollected(InventoryExtension.GameCurrencyEnumIdGold, 48);
            Kill(run.Foes);
            Assert.True(run.StepUntil(() => run.State == State.Placement, 10));
            run.Heroes[0].GetSpecialCharger().SetCharge(0.5f);
            // Taken in the placement of the second room, after the wound, the gold and the charge
            // were set, so all of them have to be in it.
            kept = new KeptRun(run.Mode.Keep(), heartsLost);
            // Seen from here the run counts as aborted with one room completed, which is the
            // result if nobody goes on.
            Assert.Equal((GameResult.Types.Outcome.Abort, 1),
                (run.Mode.GetResultSoFar().Outcome, run.Mode.GetResultSoFar().PlacementRpgParams.CompletedRoomIds.Count));
        }

        using var later = new DungeonRun([Wizard, Warrior], rooms, kept: kept);
        var client = later.Join();
        later.Place();
        later.Step(5);
        Nothing.IsWrong(later.Faults);
        Assert.Equal((1, lives, 2), (later.Mode.CurrentRoomIndex, later.Mode.LivesLeft, later.Foes.Count));
        // The client joined a run that was already under way, so it has to learn room, lives and
        // gold from the server.
        Assert.Equal((1, lives, 48), (((GameModePlacementRpg)client.GameMode).CurrentRoomIndex, ((GameModePlacementRpg)client.GameMode).LivesLeft,
            ((GameModePlacementRpg)client.GameMode).Loot.GetNetCurrencyCollected(InventoryExtension.GameCurrencyEnumIdGold)));
        Assert.Equal([health, 1], later.Heroes.Select(hero => MathF.Round(hero.HealthNormalised, 2)));
        Assert.Equal(heartsLost > 0 ? 0 : 0.5f, later.Heroes[0].GetSpecialCharger().ChargeNormalized);

        later.Fight();
        Kill(later.Foes);
        Assert.True(later.StepUntil(() => later.Phase == LevelPhase.Phase.Done, 20), later.State.ToString());
        Nothing.IsWrong(later.Faults);
        // The room won in the first sitting and the one won now are counted together.
        Assert.Equal(2, later.Scene.GetCachedGameResult(TeamId.HeroesA)!.PlacementRpgParams.CompletedRoomIds.Count);
    }

    [Fact]
    public void A_lost_room_goes_on_with_its_wounds_and_a_bought_heart()
    {
        Entry[][] rooms = [[Foe(Pig, 4, 8), Foe(Pig, 2, 8), Foe(Pig, 6, 8)]];
        KeptRun kept;
        using (var run = new DungeonRun([Wizard, Warrior], rooms))
        {
            run.Fight();
            run.Foes[0].SetHitpointsFraction(0.4f, "test");
            Kill([run.Foes[1]]);
            run.Heroes[0].GetSpecialCharger().SetCharge(1);
            Kill(run.Heroes);
            Assert.True(run.StepUntil(() => run.State == State.RoomFailed, 20));
            // Kept while the room has just failed, before the next placement. Minus one heart lost
            // is one gained: 3 - 1 + 1 = 3 lives.
            kept = new KeptRun(run.Mode.Keep(), HeartsLost: -1);
        }
        using var later = new DungeonRun([Wizard, Warrior], rooms, kept: kept);
        later.Place();
        // The first foe keeps its wound, the second is dead and missing, the third is whole. The
        // heroes, all dead when the run was kept, are back at full health.
        Assert.Equal([0.4f, 1], later.Foes.Select(foe => MathF.Round(foe.HealthNormalised, 2)));
        Assert.Equal((3, 1f, 1f), (later.Mode.LivesLeft, later.Heroes[0].HealthNormalised, later.Heroes[1].HealthNormalised));
        Assert.Equal(0, later.Heroes[0].GetSpecialCharger().ChargeNormalized);      // as for who stays
        Nothing.IsWrong(later.Faults);
    }

    [Fact]
    public void Who_fell_stays_down_when_the_run_goes_on()
    {
        Entry[][] rooms = [[Foe(Pig, 4, 8)], [Foe(Pig, 4, 8)]];
        KeptRun kept;
        using (var run = new DungeonRun([Wizard, Warrior], rooms))
        {
            run.Fight();
            Kill([run.Heroes[0]]);
            Kill(run.Foes);
            Assert.True(run.StepUntil(() => run.State == State.RoomCompleted, 10));
            // Kept before the placement of the next room. The later run must therefore move on to
            // room index 1 itself, and still remember who fell in room 0.
            kept = new KeptRun(run.Mode.Keep(), 0);
        }
        using var later = new DungeonRun([Wizard, Warrior], rooms, kept: kept);
        later.Place();
        Assert.Equal((1, true, false), (later.Mode.CurrentRoomIndex, later.Heroes[0].IsDead(), later.Heroes[1].IsDead()));
        Nothing.IsWrong(later.Faults);
    }

    [Fact]
    public void Who_goes_by_their_own_side_was_slain_by_nobody()
    {
        using var run = new DungeonRun([Wizard], [[Foe(Pig, 2, 8), Foe(Pig, 4, 8)]]);
        run.Fight();
        // The kills are read beforehand because the test asks that they do not change, whatever
        // they were.
        var (team, kills) = (run.Foes[0].Team, run.Mode.KillCounter.GetKillCount(run.Foes[0].Team, run.Foes[0].Team));
        // The victim's own team is given as the killing team. The death is counted, but neither
        // the kill counter nor the result may list it as a kill.
        run.Foes[0].DieOnServer(null, team, "its time is up", false);
        run.Step(1);
        Assert.Empty(run.Mode.GameplayResultRecorder!.GetGameplayResult(team).KillCounts);
        Assert.Equal((kills, 1), (run.Mode.KillCounter.GetKillCount(team, team), run.Mode.KillCounter.GetDeathCount(team)));
    }

    [Fact]
    public void A_room_ends_with_its_boss()
    {
        using var run = new DungeonRun([Wizard], [[Foe(Pig, 2, 8), Foe(Pig, 4, 8)]], arrange: (_, world) =>
        {
            // The rooms of this run are the last ones in the world, so ^1 is the last room of the
            // dungeon. The switch and the mark on entry 0 belong together: the one says that a
            // boss decides, the other who it is.
            world.Rooms[^1].EnemyLayout.RoomClearedOnKillBoss = true;
            world.Rooms[^1].EnemyLayout.Entries[0].IsBoss = true;
        });
        run.Join();
        run.Fight();
        // Entries become foes in the same order, so index 1 is the one without the boss mark. The
        // battle must go on after this death.
        Kill([run.Foes[1]]);                     // the guard
        run.Step(10);
        Assert.Equal(State.Battle, run.State);
        Kill([run.Foes[0]]);
        Assert.True(run.StepUntil(() => run.State == State.DungeonCompleted, 5), run.State.ToString());
        Nothing.IsWrong(run.Faults);
    }

    [Fact]
    public void A_chest_that_nobody_broke_opens_for_the_winners()
    {
        // With two rooms ^2 is the first of them, the one that is fought here. The chest stands
        // behind the pig and is never struck.
        using var run = new DungeonRun([Wizard], [[Foe(Pig, 4, 8)], [Foe(Pig, 4, 8)]], arrange: (_, world) =>
            world.Rooms[^2].EnemyLayout.Scaffolds.Add(new EnemyLayout.Types.Scaffold { CharacterType = CharacterTypeId.TestBoxThree,
                AbsolutePosition = new() { X = 4, Y = 9 } }));
        run.Fight();
        var hero = run.Heroes[0];
        hero.SetHitpointsFraction(0.5f, "test");
        // Scaffolds stand among the foes too, so the pig is picked by its type. The room has to be
        // won although the chest is still whole.
        Kill([run.Foes.First(foe => foe.TypeId == Pig)]);
        Assert.True(run.StepUntil(() => run.State == State.RoomCompleted, 5), run.State.ToString());
        // The hero was set to 0.5, so anything above 0.6 shows that the chest has opened and
        // healed.
        Assert.True(hero.HealthNormalised > 0.6f, hero.HealthNormalised.ToString());
        Nothing.IsWrong(run.Faults);
    }

    [Fact]
    public void Nobody_stays_on_a_scaffold_after_a_charge()
    {
        using var run = new DungeonRun([CharacterTypeId.BrodmarGenericWarrior], [[Foe(Pig, 4, 8)]], arrange: (_, world) =>
            world.Rooms[^1].EnemyLayout.Scaffolds.Add(new EnemyLayout.Types.Scaffold { CharacterType = CharacterTypeId.RockScaffoldHeight1,
                AbsolutePosition = new() { X = 4, Y = 5 } }));
        run.Fight();
        var (hero, block) = (run.Heroes[0], run.Foes.First(foe => foe.TypeId == CharacterTypeId.RockScaffoldHeight1));
        // Puts the hero right on the block, as a charge might leave him. LeaveBlockedCells then
        // has to move him to another cell.
        hero.Position = block.Position;
        hero.LeaveBlockedCells();
        Assert.NotEqual(block.GridSpacePosition, hero.GridSpacePosition);
        Nothing.IsWrong(run.Faults);
    }

    [Fact]
    public void Nobody_stays_on_a_scaffold_who_is_stopped_in_a_jump_over_it()
    {
        using var run = new DungeonRun([CharacterTypeId.DravekGenericBarbarian], [[Foe(Pig, 4, 9)]], arrange: (_, world) =>
            world.Rooms[^1].EnemyLayout.Scaffolds.Add(new EnemyLayout.Types.Scaffold { CharacterType = CharacterTypeId.RockScaffoldHeight1,
                AbsolutePosition = new() { X = 4, Y = 6 } }));
        run.Fight();
        var (hero, block) = ((CharacterServerGo)run.Heroes[0], run.Foes.First(foe => foe.TypeId == CharacterTypeId.RockScaffoldHeight1));
        hero.TriggerSpecialAbility(AimResult.Create(run.Foes.First(foe => foe.TypeId == Pig), CatchArea.None), false, false);
        // The jump must be in the air: stopped before the attack has started, it would not be the
        // case that is meant here.
        Assert.True(run.StepUntil(() => hero.CurrentAct is JumpAttackAct { HasStartedAttack: true }, 5));
        hero.Position = block.Position;
        // Another act breaks off the jump above the block. LeaveBlockedCells is not called here,
        // so breaking off must itself bring the hero to a free cell.
        hero.StartAct(CharacterGo.ActSlotId.Reaction, ActParameters.Default, "test");
        Assert.NotEqual(block.GridSpacePosition, hero.GridSpacePosition);
        Nothing.IsWrong(run.Faults);
    }

    [Fact]
    public void Who_gives_up_is_not_offered_to_go_on()
    {
        using var run = new DungeonRun([Wizard], [[Foe(Pig, 4, 8)]]);
        run.Fight();
        // The player ends the level during the battle, with lives left. That makes the outcome
        // Abort and closes the way to go on, whereas a dungeon failed by losing all lives ends as
        // Lost.
        run.Player.EndLevel(GameOverProperties.ReasonType.Aborted);
        Assert.True(run.StepUntil(() => run.Mode.IsGameOver, 20), run.State.ToString());
        run.Step(5);
        Nothing.IsWrong(run.Faults);
        Assert.Equal((GameOverProperties.ReasonType.Aborted, false), (run.Mode.GameOverProperties!.Reason, run.Mode.CanContinueFromGameOver));
        Assert.Equal(GameResult.Types.Outcome.Abort, run.Scene.GetCachedGameResult(TeamId.HeroesA)!.Outcome);
    }
}
