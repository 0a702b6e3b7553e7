/*
 * Checks the reports that a run sends about its rooms, and the warnings and final giving up of a
 * player who does nothing. Reports takes the place of the analytics service and keeps what is
 * sent, so that the order and the values can be compared after two rooms are won. The other test
 * steps a run together with an InactivityForfeitTrigger and reads the player's activity timer at
 * each change.
 */
using Battles;
using Game.Battle;
using Game.Floor;
using Proto;
using static Battles.DungeonRun;
using static Game.Battle.IPlacementStateHandler;
using TeamId = Game.Battle.CombatMaths.TeamId;

/// What a run reports about its rooms, and what it says to players who have left.
public class RunReportTests
{
    private sealed class Reports : AnalyticsBase
    {
        public readonly List<(string Type, Dictionary<string, object> Values)> Sent = [];
        public override void SendGameEvent(string type, Dictionary<string, object> evnt) => Sent.Add((type, evnt));
    }

    [Fact]
    public void Each_room_reports_its_start_and_its_end_once()
    {
        using var run = new DungeonRun([CharacterTypeId.PellixGenericWizard, CharacterTypeId.BrodmarGenericWarrior],
            [[Foe(CharacterTypeId.ShieldlessPig, 4, 8)], [Foe(CharacterTypeId.ShieldlessPig, 4, 8)]]);
        var reports = new Reports();
        // Set before the client joins and the first fight begins, so that no report about a room
        // is missed.
        Rozaru.Analytics.SetService(reports);
        var client = run.Join();
        run.Place();
        run.StepUntil(() => ((GameModePlacementRpg)client.GameMode).CurrentState == State.Placement, 5);
        for (int room = 0; room < 2; room++)
        {
            run.Fight();
            run.Step(20);
            run.Foes.First(foe => !foe.IsDead()).DieOnServer(null, TeamId.None, "test", false);
            // The first room leads on to another placement, the last one to DungeonCompleted, so
            // the wait accepts either.
            run.StepUntil(() => run.State is State.Placement or State.DungeonCompleted, 20);
            run.Step(20);
        }
        Nothing.IsWrong(run.Faults);
        var sent = reports.Sent.FindAll(report => report.Type.StartsWith("stage_", StringComparison.Ordinal));
        Assert.Equal(["stage_start 0", "stage_end 0", "stage_start 1", "stage_end 1"], sent.Select(report => $"{report.Type} {report.Values["stage_index"]}"));
        // The end of the first room names the heroes in alphabetical order, not in the order in
        // which the run was given them.
        Assert.Equal(("BrodmarGenericWarrior,PellixGenericWizard", "win", 2, false),
            (sent[1].Values["hero_team_comp"], sent[1].Values["end_reason"], sent[1].Values["max_stage"], sent[2].Values["autoplay_start"]));
        // One number with one decimal for each of the two heroes, parted by a comma.
        Assert.Matches(@"^\d+\.\d,\d+\.\d$", (string)sent[1].Values["damage_taken"]);
    }

    [Fact]
    public void Who_does_nothing_is_warned_and_then_gives_up()
    {
        using var run = new DungeonRun([CharacterTypeId.PellixGenericWizard], [[Foe(CharacterTypeId.ShieldlessPig, 4, 8, 30)]], 30);
        var player = run.Join().LocalPlayer!;
        run.Place();
        // Warnings come after 1 and 2 seconds of idleness. The 3 is counted from the last warning,
        // not from the last action.
        player.LevelScene.GameConfiguration!.DynamicMetaGameSetup.InactivityForfeiting = new() { MasterSwitch = true, InactivityForfeitTime = 3,
            InactivityWarningTimes = { 1, 2 } };
        var trigger = new InactivityForfeitTrigger(player);
        run.Fight();
        player.UserActivityTimer!.OnAction();
        // Steps the run and the trigger side by side until the condition holds and returns how
        // long the player has been idle. It gives up after 350 steps, about ten seconds, and then
        // returns a time that fits none of the expected ones.
        float Wait(Func<bool> done)
        {
            for (int steps = 0; steps < 35 * 10 && !done(); steps++)
            {
                run.Step();
                trigger.Update();
            }
            return player.UserActivityTimer.UnscaledTimeSinceLastInteraction;
        }
        Assert.Equal(1, Wait(() => trigger.NextWarningIdxToShow == 1), 0.2f);
        Assert.Equal(2, Wait(trigger.AllWarningsHaveBeenShown), 0.2f);
        // Any action starts the count anew, and the next update sets the warnings back to the
        // first.
        player.UserActivityTimer.OnAction();
        Wait(() => trigger.NextWarningIdxToShow == 0);               // it begins again
        Assert.Equal(2, Wait(trigger.AllWarningsHaveBeenShown), 0.2f);
        Assert.False(trigger.Triggered);
        // The last warning at 2 and the 3 after it make 5.
        Assert.Equal(5, Wait(() => trigger.Triggered), 0.2f);       // three seconds after the last warning
    }
}
