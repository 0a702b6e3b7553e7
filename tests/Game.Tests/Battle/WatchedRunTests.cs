/*
 * Plays dungeon runs on a server scene and checks what a client that watches them is shown. The
 * tests build a DungeonRun from heroes and rooms, mostly let a client join or watch it, and then
 * move time on by steps or until a condition holds. See turns the mode and the characters of one
 * scene into text, and Compare sets the server's text against the client's, so that any difference
 * in state, place, health or death appears as a difference between two strings.
 */
using Battles;
using Engine;
using Game.Battle;
using Game.Client;
using Game.Ui;
using Proto;
using static Battles.DungeonRun;
using static Game.Battle.IPlacementStateHandler;
using TeamId = Game.Battle.CombatMaths.TeamId;

/// A dungeon run as the player's client sees it.
public class WatchedRunTests
{
    private const CharacterTypeId Wizard = CharacterTypeId.PellixGenericWizard, Warrior = CharacterTypeId.BrodmarGenericWarrior,
        Pig = CharacterTypeId.ShieldlessPig;

    /// <summary>
    /// The characters are sorted because the two registries may hold them in different orders, and
    /// the heading is put in front only after sorting so that it stays first. Health is rounded to
    /// one decimal, which lets tiny differences pass. The var pattern only gives the cast mode a
    /// name within the expression, so the empty branch is never taken.
    /// </summary>
    private static string See(GameModeBase mode, GameRegistry registry) => string.Join('\n', ((GameModePlacementRpg)mode) is var run
        ? registry.AllCharacters.Where(character => character.Exists())
            .Select(character => $"{character.TypeId} {character.Team} {character.GridSpacePosition} {character.HealthNormalised:0.0} {(character.IsDead() ? "dead" : "")}").Order()
            .Prepend($"{run.CurrentState} room {run.CurrentRoomIndex} of {run.NumRooms}, {run.LivesLeft} lives, over {run.IsGameOver}")
        : []);

    [Fact]
    public void A_client_sees_the_run_as_it_is_also_when_it_comes_back()
    {
        using var run = new DungeonRun([Wizard, Warrior], [[Foe(Pig, 4, 8)], [Foe(Pig, 2, 7), Foe(Pig, 6, 7)]]);
        var client = run.Join();
        Compare(run, client);
        run.Fight();
        run.Step(100);
        // Killing the whole first room ends its battle, and the return to Placement shows that the
        // run has moved on to its second room.
        foreach (var foe in run.Foes) foe.DieOnServer(null, TeamId.None, "test", false);
        Assert.True(run.StepUntil(() => run.State == State.Placement, 10));
        Compare(run, client);
        // This client joins late and has seen none of the earlier events, so it must build the
        // same picture from the present state alone.
        Compare(run, run.Join());
        // A hero who died before the join must look the same to a newcomer as on the server.
        run.Heroes[0].DieOnServer(null, TeamId.None, "test", false);
        Compare(run, run.Join());
    }

    [Fact]
    public void Who_has_chosen_a_team_goes_on_to_the_first_room()
    {
        CharacterTypeId[] others = [CharacterTypeId.CorvanGenericPaladin, CharacterTypeId.OswennaGenericArcher, CharacterTypeId.DravekGenericBarbarian];
        // The inventory gets three heroes beyond the two of the team, and the test then expects
        // the run to stop at TeamSelection instead of going straight to Placement.
        using var run = new DungeonRun([Wizard, Warrior], [[Foe(Pig, 4, 8)]],
            arrange: (args, _) => args.Players[0].Inventory.Heroes.Add(others.Select(id => new Proto.Player.Inventory.Types.Hero { Id = id, Level = 1,
                StarRank = 1 })));
        var client = run.Join();
        Assert.True(run.StepUntil(() => ((GameModePlacementRpg)client.GameMode).CurrentState == State.TeamSelection, 10));
        // The button is pressed on the client, but the wait below looks at the server's state, so
        // the choice has to travel there first.
        client.LocalPlayer!.HandleTeamSelectorStartButton();
        Assert.True(run.StepUntil(() => run.State == State.Placement, 10), run.Faults);
    }

    [Fact]
    public void A_battle_goes_the_same_way_whether_it_is_watched_or_not()
    {
        Assert.Equal(Play(isWatched: false), Play(isWatched: true));

        static string Play(bool isWatched)
        {
            // Both plays use the same seed, so only the watching can make them differ.
            using var run = new DungeonRun([Wizard, Warrior], [[Foe(Pig, 4, 8), Foe(CharacterTypeId.MagicWizardPig, 2, 9), Foe(Pig, 6, 7)]], seed: 5);
            if (isWatched) run.Watch();
            run.Place();
            run.Step(30);
            run.Fight();
            run.Step(400);
            // The state of the dice is compared too, because one extra random draw could leave the
            // characters alike for now and change the battle later.
            return See(run.Mode, run.Scene.Registry) + "\n" + Dice.State;
        }
    }

    [Fact]
    public void Whoever_is_stopped_in_a_jump_comes_down()
    {
        using var run = new DungeonRun([CharacterTypeId.DravekGenericBarbarian], [[Foe(Pig, 4, 10)]]);
        var client = run.Join();
        run.Fight();
        var hero = (CharacterServerGo)run.Heroes[0];
        // Server and client have separate objects for one hero, and the synced id is what pairs
        // them.
        var seen = client.Registry.AllCharacters.Find(character => character.SyncedObjectId == hero.SyncedObjectId)!;
        hero.TriggerSpecialAbility(AimResult.Create(run.Foes[0], CatchArea.None), false, false);
        Assert.True(run.StepUntil(() => Height() > 60, 5), run.Faults);

        // Both acts start with no step between them, so the Reaction is already replaced when the
        // next step comes. The client must therefore end the jump's offset on hearing of Idle
        // alone.
        hero.StartAct(CharacterGo.ActSlotId.Reaction, ActParameters.Default, "test");
        hero.StartAct(CharacterGo.ActSlotId.Idle, IdleActParameters.NoneParameters, "test");      // clients hear only of this one
        Assert.True(run.StepUntil(() => Height() == 0, 1));

        float Height() => seen.Offsets!.GetOffset(CharacterRenderOffsets.OffsetSource.Acts).Y;
    }

    [Fact]
    public void Nobody_leaps_while_the_game_is_paused()
    {
        using var run = new DungeonRun([Wizard], [[Foe(Pig, 4, 8)]]);
        var client = run.Join();
        var hero = (CharacterClientGo)client.Registry.AllCharacters.Find(character => character.TypeId == Wizard)!;
        // The leap begins before the clock stops, so the unchanged place below shows that a leap
        // under way is held, and the move after the restart shows that it was not lost.
        hero.LeapOff(new SlingshotInputParams(Vector2.Up, 1));
        Clock.Scale = 0;
        var place = hero.Transform.Position;
        run.Step(3);
        Assert.Equal(place, hero.Transform.Position);

        Clock.Scale = 1;
        run.Step(3);
        Assert.NotEqual(place, hero.Transform.Position);
    }

    [Fact]
    public void Nobody_waits_for_a_battle_in_a_dungeon_that_is_gone()
    {
        using var run = new DungeonRun([Wizard], [[Foe(Pig, 4, 8)]]);
        // The client is given a dungeon id that it is expected not to find. Its loading must then
        // end as Failed and not stay pending, or the wait runs out and the test reports the run's
        // faults.
        var client = run.Watch(new GameplayConfig { ParamsPlacementRpg = new() { DungeonId2 = 0xBAD } });
        Assert.True(run.StepUntil(() => client.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.Failed, 10), run.Faults);
    }

    /// <summary>
    /// The steps give the client time to receive the placement before the texts are compared.
    /// Faults are checked first, so an error during the run is reported itself and not as a
    /// puzzling difference in text.
    /// </summary>
    private static void Compare(DungeonRun run, ClientLevelScene client)
    {
        run.Place();
        run.Step(20);
        Nothing.IsWrong(run.Faults);
        Assert.Equal(See(run.Mode, run.Scene.Registry), See(client.GameMode, client.Registry));
    }
}
