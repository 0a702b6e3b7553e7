/*
 * Checks that a watching client ends up with the same characters as the server. DungeonRun plays
 * the server's side, Watch attaches a client, and the copies are matched to their heroes by
 * SyncedObjectId. One test lets a whole fight run and compares both sides when it is over; the
 * other gives single commands and looks for each on the copy. Changes travel while the run steps,
 * so the tests step before they compare.
 */
using Battles;
using Engine;
using Game.Battle;
using Proto;
using static Battles.DungeonRun;

public sealed class MirrorTests
{
    private static readonly CharacterTypeId[] Team =
        [CharacterTypeId.DravekGenericBarbarian, CharacterTypeId.BrodmarGenericWarrior, CharacterTypeId.PellixGenericWizard,
            CharacterTypeId.OswennaGenericArcher, CharacterTypeId.Ruzevu];
    private static readonly CharacterTypeId[] Kinds = [CharacterTypeId.ShieldlessPig, CharacterTypeId.BullChargerPig, CharacterTypeId.MagicWizardPig,
        CharacterTypeId.ArcherPig];

    /// In the end both sides stand still, and nothing is on its way any more.
    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 300)]      // a client that comes late sees the same
    public void A_client_sees_the_fight_that_the_server_has(int seed, int stepsBeforeWatching)
    {
        // Eight foes stand in two rows of four, two cells apart. Number 5, for example, is of kind
        // 1 and stands at column 2, row 10.
        using var run = new DungeonRun(Team, [[.. Enumerable.Range(0, 8).Select(i => Foe(Kinds[i % 4], i % 4 * 2, 8 + i / 4 * 2))]], 5, seed);
        // The early client has to watch before the fight starts; the late one joins only after 300
        // steps and must be given the state as it is by then.
        if (stepsBeforeWatching == 0) run.Watch();
        run.Fight();
        run.Step(stepsBeforeWatching);
        // The early client was attached above, so here its scene is only looked up. Calling Watch
        // again would attach another.
        var client = stepsBeforeWatching == 0 ? Game.Client.ClientLevelScene.FindCurrentClientScene()! : run.Watch();
        Assert.True(run.StepUntil(() => run.State != IPlacementStateHandler.State.Battle, 200));
        // Lets the last changes arrive and the walking end before the two sides are compared.
        run.Step(40);

        Nothing.IsWrong(run.Faults);
        Assert.Equal(run.Heroes.Select(hero => (hero.SyncedObjectId, hero.IsDead(), hero.Hitpoints, hero.MaxHitpoints, hero.CurrentActSlotId)),
            run.Heroes.Select(hero => client.Registry.AllCharacters.Find(copy => copy.SyncedObjectId == hero.SyncedObjectId)!)
                .Select(copy => (copy.SyncedObjectId, copy.IsDead(), copy.Hitpoints, copy.MaxHitpoints, copy.CurrentActSlotId)));
        // Positions may differ by up to the width of a cell, while the values above must be equal.
        Assert.All(run.Heroes, hero => Assert.InRange((client.Registry.AllCharacters.Find(copy => copy.SyncedObjectId == hero.SyncedObjectId)!.Position
            - hero.Position).Length, 0, 100));
    }

    [Fact]
    public void Commands_reach_the_copies()
    {
        using var run = new DungeonRun(Team, [[Foe(Kinds[0], 3, 10)]], 5);
        var client = run.Watch();
        run.Place();
        run.Step(20);
        // The copy is a different object in the client's registry; only the id links it to the
        // hero.
        var (hero, copy) = (run.Heroes[0], client.Registry.AllCharacters.Find(character => character.SyncedObjectId == run.Heroes[0].SyncedObjectId)!);

        hero.ChangeCharacterLevel(new CharacterLevel { BaseLevel = 9, StarRank = 2 });
        hero.JumpToPosition(new Vector2(150, 210), false, 45);
        run.Step(10);
        // The maximum is compared with the hero's own, so the copy must have worked out or
        // received the effect of the new level and stars as well.
        Assert.Equal((9, 2, hero.MaxHitpoints, new Vector2(150, 210)), (copy.Level, copy.StarRank, copy.MaxHitpoints, copy.Position));

        hero.DieOnServer(null, CombatMaths.TeamId.None, "test", true);
        run.Step(10);
        Assert.Equal((CharacterGo.AliveState.Dead, 0), (copy.Alive, copy.Hitpoints));

        // Revived at a new place, so that the test can tell the arrival of this command from the
        // earlier jump.
        hero.Revive(new Vector2(350, 350), 90, true);
        run.Step(10);
        Assert.Equal((CharacterGo.AliveState.Alive, true, new Vector2(350, 350)), (copy.Alive, copy.IsActive(), copy.Position));
    }
}
