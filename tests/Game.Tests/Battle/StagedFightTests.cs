/*
 * Leads a StagedFightDirector through scripted fights and checks its stages, flags, healing,
 * results and the queue of the boss's actions. Fight builds a definition from short links, and
 * Scripted adds the same action list to its actors. The director finds the boss by instance name,
 * so a test names the foe before it starts the fight. Most tests move on by calling
 * NextStageInFight; the last one steps the run and ticks the director until the fight is over.
 */
using Battles;
using Game.Battle;
using Proto;
using AimAssistDef = Game.Battle.AimAssistDef;
using static Battles.DungeonRun;
using static Game.Battle.StagedFightDirector;

/// A scripted fight through its stages.
public class StagedFightTests
{
    private const CharacterTypeId Wizard = CharacterTypeId.PellixGenericWizard, Pig = CharacterTypeId.ShieldlessPig;

    /// <summary>
    /// A link reads "tag&gt;next". "First&gt;Second" becomes the stage First with the flag InFirst,
    /// followed by Second; a link without an arrow has null as its next stage and ends the chain.
    /// </summary>
    private static StagedFightDef Fight(params string[] links) => new()
    {
        Name = "Duel", FightFlag = "Duelling",
        Stages = [.. links.Select(link => link.Split('>')).Select(link => new StageDef
        {
            Tag = link[0], NextStageTag = link.ElementAtOrDefault(1), StageFlag = "In" + link[0], HealUpFraction = 0.5f,
            Characters = [new ControlledCharacterDef { TiledName = "Boss" }],
        })],
    };

    [Fact]
    public void Stages_follow_each_other_and_heal_the_boss()
    {
        using var run = new DungeonRun([Wizard], [[Foe(Pig, 4, 8)]]);
        run.Fight();
        var boss = run.Foes[0];
        // The definition says "Boss", so names match without regard to case, as do the flags asked
        // for below.
        boss.InstanceName = "boss";
        var fight = new StagedFightDirector(run.Level, Fight("First>Second", "Second"));
        fight.StartFight();
        Assert.Equal((State.Gameplay, boss, 0.5f), (fight.CurrentState, fight.PrimaryEnemy, boss.HealthNormalised));
        Assert.True(run.Level.LevelVariables!.GetFlag("duelling") && run.Level.LevelVariables.GetFlag("infirst"));

        boss.SetHitpointsFraction(0.2f, "test");
        fight.NextStageInFight();
        // The boss was at 0.2 and is back at 0.5, the HealUpFraction of the stage that has just
        // begun.
        Assert.Equal((true, 0.5f), (fight.IsRunning, boss.HealthNormalised));
        Assert.False(run.Level.LevelVariables.GetFlag("infirst"));
        boss.SetHitpointsFraction(0.25f, "test");
        var result = new StagedFightResult(fight);
        // A finished stage counts as the whole of the boss's health, whatever was left, and the
        // running one as what is missing. With 100 hitpoints at most and a quarter left, that is
        // 100 + 75 = 175. Both parts are cut to whole numbers before they are added.
        Assert.Equal((1, (int)boss.MaxHitpoints + (int)(boss.MaxHitpoints - boss.Hitpoints)), (result.StagesCompleted, result.DamageDealt));

        fight.NextStageInFight();
        Assert.Equal((State.Finished, false), (fight.CurrentState, fight.IsRunning));
        Assert.False(boss.StagedFight!.IsCommandeered);
        Nothing.IsWrong(run.Faults);
    }

    [Fact]
    public void A_chain_that_closes_is_played_once()
    {
        using var run = new DungeonRun([Wizard], [[Foe(Pig, 4, 8)]]);
        run.Fight();
        run.Foes[0].InstanceName = "boss";
        var fight = new StagedFightDirector(run.Level, Fight("a>b", "b>a"));
        fight.StartFight();
        fight.NextStageInFight();
        Assert.True(fight.IsRunning);
        // The stage after b would be a, which has been played, so the fight ends here and does not
        // go round again.
        fight.NextStageInFight();
        Assert.False(fight.IsRunning);

        // A custom sequence replaces the links: b still names a as its next stage, yet the fight
        // is over after b alone.
        fight.SetCustomStageSequence("B");
        fight.StartFight();
        Assert.True(fight.IsRunning);
        fight.NextStageInFight();
        Assert.Equal(State.Finished, fight.CurrentState);
    }

    private static StagedFightDef Scripted(params string[] actions)
    {
        var def = Fight("First>Second", "Second");
        var nearest = new AimAssistDef { Selection = AimAssistDef.TargetSelectionType.BestSingleTarget, Prioritize = AimAssistDef.SortingType.Closest };
        // Stages and actors are classes of the definition just built, so they are changed in
        // place; the custom action lets the script's "regularattack" be found by its id.
        foreach (var actor in def.Stages!.SelectMany(stage => stage.Characters!))
            (actor.Actions, actor.CustomActions) =
                (actions, [new CustomActionDef { Id = "regularattack", BasedOnAbilityId = "regularattack", AimAssist = [nearest] }]);
        return def;
    }

    [Fact]
    public void A_pause_charges_together_with_what_follows()
    {
        using var run = new DungeonRun([Wizard], [[Foe(Pig, 4, 8)]]);
        run.Fight();
        run.Foes[0].InstanceName = "boss";
        // The blank entry, "--fixed" and "nonsense" yield no action, and spaces within "regular
        // attack : 1" do not matter, which leaves three.
        new StagedFightDirector(run.Level, Scripted(" ", "regular attack : 1", "--fixed", "pause:2", "nonsense", "regularattack:1")).StartFight();
        var actor = run.Foes[0].StagedFight!;
        Assert.Equal(["regularattack", "pause", "regularattack"], actor.DebugActionsForStage.Select(action => action.ActionId));

        void Charge(float seconds, bool isReady)
        {
            actor.Ping(seconds);
            Assert.Equal(isReady, actor.GetChargeState() == StagedFightActor.QueueState.Ready);
        }
        actor.QueueNextAction(out _);
        Charge(1, true);
        actor.ConsumeQueuedAction(out _);
        actor.QueueNextAction(out _);
        // The pause of 2 and the attack of 1 behind it charge as one wait of 3: after 2.9 it is
        // not ready, after 3.1 it is. The attack has then been paid for, so it is ready with no
        // further time once the pause is consumed.
        Charge(2.9f, false);
        Charge(0.2f, true);
        actor.ConsumeQueuedAction(out var pause);
        Assert.Equal(StagedFightActor.PAUSE, pause!.ActionId);
        actor.QueueNextAction(out _);
        Charge(0, true);
    }

    [Fact]
    public void A_boss_follows_its_script_and_ends_each_stage_without_dying()
    {
        using var run = new DungeonRun([Wizard, CharacterTypeId.BrodmarGenericWarrior], [[Foe(Wizard, 4, 5, 22)]], 20);
        run.Fight();
        var boss = run.Foes[0];
        boss.InstanceName = "boss";
        var fight = new StagedFightDirector(run.Level, Scripted("regularattack:0.5"));
        fight.StartFight();
        bool hasAttacked = false, livedThroughTheFirst = false;
        for (int steps = 0; steps < 35 * 120 && fight.CurrentState != State.Finished; steps++)
        {
            run.Step();
            hasAttacked |= boss.IsRegularAttacking();
            // The test made this director itself, so it ticks it by hand after each step of the
            // run.
            fight.Tick(LevelGo.PauseMode.NotPaused);
            // Gathered along the way, since the loop ends only after the boss is dead or the steps
            // run out. The tag is compared in lower case although the script was written with
            // "Second".
            livedThroughTheFirst |= boss.StagedFight!.StageDef?.Tag == "second" && !boss.IsDead();
        }
        Assert.Equal((State.Finished, true, true, true), (fight.CurrentState, hasAttacked, livedThroughTheFirst, boss.IsDead()));
    }
}
