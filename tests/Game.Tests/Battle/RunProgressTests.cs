/*
 * Checks how a run keeps count of its lives, its states, its completed rooms and the continues
 * offered after a defeat. NewRun builds a run with one hero and one pig in each room, and rewrites
 * the standard rules for the end of a game before the run starts. Some tests drive the small
 * classes behind the run directly, with a Diary to hear of changes of state; the others lose
 * fights and go on, by command of a client or by calls on the mode.
 */
using Battles;
using Game.Battle;
using Proto;
using Proto.GameData.Config;
using static Battles.DungeonRun;
using static Game.Battle.IPlacementStateHandler;
using TeamId = Game.Battle.CombatMaths.TeamId;

/// The record of a run: its states, lives, rooms, and second chances.
public class RunProgressTests
{
    private const CharacterTypeId Wizard = CharacterTypeId.PellixGenericWizard, Pig = CharacterTypeId.ShieldlessPig;

    private sealed class Diary : IPlacementStateHandler
    {
        public readonly List<string> Entries = [];
        public void OnEnterState(State newState) => Entries.Add($"enter {newState}");
        public void OnLeaveState(State oldState) => Entries.Add($"leave {oldState}");
    }

    /// <summary>
    /// An offer passed in continues is only known to the world. It can be used in the run once its
    /// id is also in GameoverContinueIds, which is emptied here and refilled by change. That
    /// callback runs last, so it can override the lives as well.
    /// </summary>
    private static DungeonRun NewRun(int rooms = 1, int lives = 3, Action<Proto.GameData.GameMode.GameOverRules>? change = null,
        params GameoverContinue[] continues) =>
        new([Wizard], [.. Enumerable.Repeat(new[] { Foe(Pig, 4, 8) }, rooms)], arrange: (_, world) =>
        {
            world.GameoverContinues.AddRange(continues);
            var rules = world.BattleRules.Single(rules => rules.Header.Id == DungeonRun.StandardRules).GameOver;
            rules.NumLives = lives;
            rules.GameoverContinueIds.Clear();
            change?.Invoke(rules);
        });

    /// <summary>
    /// Two lives are spent, then five added. From 3 that leaves 1 and refills to the starting 3,
    /// not 6. From 1 it goes to -1, which is out, and back to 1. A start of 0 means endless lives:
    /// spending changes nothing and nobody is ever out.
    /// </summary>
    [Theory]
    [InlineData(3, 1, false, 3)]
    [InlineData(1, -1, true, 1)]
    [InlineData(0, 0, false, 0)]        // without end
    public void Lives_run_out_and_come_back(int lives, int left, bool isOut, int refilled)
    {
        using var run = NewRun(lives: lives);
        var states = new PlacementRpgStates(run.Mode, new Diary(), 5);
        states.SpendLife();
        states.SpendLife();
        Assert.Equal((left, isOut), (states.Lives, states.OutOfLives));
        states.AddLives(5);
        Assert.Equal(refilled, states.Lives);
        states.AddLives(-10);
        // A large negative addition stops at 0 and doesn't go below, unlike spending.
        Assert.Equal(0, states.Lives);
    }

    [Fact]
    public void The_last_request_counts_and_keeps_its_time()
    {
        using var run = NewRun();
        var diary = new Diary();
        var states = new PlacementRpgStates(run.Mode, diary, 5);
        states.RequestState(State.RoomFailed, 5);
        // Asking for the same state again with no delay doesn't shorten the wait of 5 that the
        // first request set, so the tick below changes nothing.
        states.RequestState(State.RoomFailed, 0);
        states.Tick();
        Assert.Empty(diary.Entries);
        // A different state replaces the waiting one and brings its own delay, here none.
        // RoomFailed is therefore never entered.
        states.RequestState(State.DungeonFailed, 0);
        states.Tick();
        Assert.Equal(["leave NotStarted", "enter DungeonFailed"], diary.Entries);
    }

    /// <summary>
    /// A jump to room n makes the list hold n completed rooms, whether it goes forwards or back.
    /// </summary>
    [Fact]
    public void Jumps_rewrite_the_list_of_rooms()
    {
        using var run = NewRun(rooms: 5);
        run.Place();
        int Completed() => run.Mode.Tracker.GetCompletedRoomIds().Count();
        void JumpTo(int room) => run.Mode.RequestGameModeCheat(GameModeBase.Cheat.PlacementRpgJumpToRoom, room);
        JumpTo(3);
        Assert.Equal((3, 3, new RoomPointer(0, 3)), (Completed(), run.Mode.CurrentRoomIndex, run.Mode.Tracker.ConvertNumRoomsCompletedToRoom(3, false)));
        // Going back to 1 cuts the list, so a count of 2 has no room any more. With true as second
        // argument a count beyond the completed ones is answered too: 4 gives the last room, index
        // 4, while 5 lies past the end.
        JumpTo(1);
        Assert.Equal((1, RoomPointer.Invalid, new RoomPointer(0, 4)),
            (Completed(), run.Mode.Tracker.ConvertNumRoomsCompletedToRoom(2, false), run.Mode.Tracker.ConvertNumRoomsCompletedToRoom(4, true)));
        Assert.False(run.Mode.Tracker.ConvertNumRoomsCompletedToRoom(5, true).IsValid());
        run.Mode.Tracker.OnCheatWin();
        Assert.Equal(5, Completed());
        Nothing.IsWrong(run.Faults);
    }

    private static GameoverContinue Offer(ulong id, int uses) =>
        new() { Header = new() { Id = id, Guid = id.ToString(), Source = $"export/gameover_continues/C{id}.asset" }, MaxNumUses = uses, ExtraLife = 1,
            HeroesReviveHealthFraction = 0.5f };

    /// <summary>
    /// Two limits apply at once. Offer 71 may be used once, and the rules allow two continues in
    /// all. Offer 72 has MaxNumUses 0 and is available all the same, and 73 is never listed because
    /// the rules don't name it.
    /// </summary>
    [Fact]
    public void Who_lost_may_go_on_as_often_as_the_rules_allow()
    {
        using var run = NewRun(1, 1, rules =>
        {
            rules.NumGameOverContinues = 2;
            rules.GameoverContinueIds.AddRange([71, 72]);
        }, Offer(71, 1), Offer(72, 0), Offer(73, 0));
        var client = run.Join();
        void Lose()
        {
            run.Fight();
            foreach (var hero in run.Heroes.ToArray()) hero.DieOnServer(null, TeamId.None, "test", false);
            Assert.True(run.StepUntil(() => run.Phase is LevelPhase.Phase.GameOver or LevelPhase.Phase.Completed, 20), run.Phase.ToString());
            // The extra steps give the client time to hear of the defeat before its offers are
            // read.
            run.Step(10);
        }
        void Continue(ulong offer)
        {
            // The choice goes through the client's command as a player's would: first the yes,
            // then the id of the offer.
            client.LevelGo.BuildCommand(LevelGo.CmdContinue).WriteBool(true).WriteULong(offer).Send();
            Assert.True(run.StepUntil(() => run.State == State.Placement || run.Phase == LevelPhase.Phase.Completed, 20), run.State.ToString());
        }

        Lose();
        Assert.Equal([71ul, 72], ((GameModePlacementRpg)client.GameMode).GameOverContinues.GetResurrectionsAvailable().Select(offer => offer.Header.Id));
        Continue(71);
        // The only life was spent, and the ExtraLife of the offer makes it one again. The hero
        // returns with the offer's half of his health.
        Assert.Equal((State.Placement, 1, 0.5f), (run.State, run.Mode.LivesLeft, run.Heroes[0].HealthNormalised));
        Lose();
        Assert.Equal([72ul], run.Mode.GameOverContinues.GetResurrectionsAvailable().Select(offer => offer.Header.Id));
        Continue(72);
        Lose();
        // Both continues are used up now, so the third defeat is final.
        Assert.False(run.Mode.CanContinueFromGameOver);
        Assert.Equal(2, run.Mode.GameOverContinues.TotalContinuesUsed);
        Nothing.IsWrong(run.Faults);
    }

    /// <summary>
    /// The reduced health belongs to the return itself. It must not be applied again when the next
    /// room is prepared.
    /// </summary>
    [Fact]
    public void A_bought_return_weakens_once()
    {
        using var run = NewRun(2, 1, rules => rules.GameoverContinueIds.Add(71), Offer(71, 1));
        run.Fight();
        run.Heroes[0].DieOnServer(null, TeamId.None, "test", false);
        Assert.True(run.StepUntil(() => run.Phase == LevelPhase.Phase.GameOver, 20));
        Assert.True(run.Mode.TryContinueFromGameover(Offer(71, 1)));
        run.Mode.OnContinueFromGameover(Offer(71, 1));
        Assert.True(run.StepUntil(() => run.State == State.Placement, 20), run.State.ToString());
        Assert.Equal(0.5f, run.Heroes[0].HealthNormalised);

        run.Fight();
        // 0.9 is well away from the 0.5 of the offer, so a second weakening would show in the next
        // placement.
        run.Heroes[0].SetHitpointsFraction(0.9f, "test");
        run.Foes[0].DieOnServer(null, TeamId.None, "test", false);
        Assert.True(run.StepUntil(() => run.State == State.Placement, 20), run.State.ToString());
        Assert.Equal(0.9f, run.Heroes[0].HealthNormalised, 0.01f);
    }

    /// <summary>
    /// Offer 73 is known to the world but not named by the rules, and null is no offer. The one use
    /// of 71 then leaves nothing available.
    /// </summary>
    [Fact]
    public void What_the_rules_do_not_offer_is_refused()
    {
        using var run = NewRun(1, 1, rules => rules.GameoverContinueIds.Add(71), Offer(71, 1), Offer(73, 0));
        var continues = run.Mode.GameOverContinues;
        Assert.False(continues.TrySpendGameoverContinue(Offer(73, 0)));
        Assert.False(continues.TrySpendGameoverContinue(null));
        Assert.True(continues.TrySpendGameoverContinue(Offer(71, 1)));
        Assert.False(continues.HasAnyResurrectionsAvailable());
    }
}
