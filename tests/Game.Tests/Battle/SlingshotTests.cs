/*
 * Flings heroes from the slingshot in small staged battles, and checks the arithmetic of a flight
 * on bare trajectory segments. A battle test builds a BattleStage, starts it with FightByHand and
 * calls Fling, which returns once the hero is in the slingshot act. Where the rest matters, Land
 * waits until the slingshot brain has let go and then puts the hero to idle, so it belongs after
 * Fling. Tests that count hits do so inside the condition given to RunUntil, which therefore has
 * side effects.
 */
using Core;
using Engine;
using Game.Battle;
using Proto;
using Game.Tests.Battle;
using static Game.Battle.CharacterGo;

public class SlingshotTests
{
    private const CharacterTypeId Nix = CharacterTypeId.Tulve, Odo = CharacterTypeId.CorvanGenericPaladin, Tansy = CharacterTypeId.OswennaGenericArcher;
    private const CharacterTypeId Pig = CharacterTypeId.ShieldlessPig;

    private static Vector2 SlingshotOf(BattleStage battle) => battle.Player.Slingshot.GetSlingshotWorldSpacePosition();

    /// Pulls the hero back as a finger would, and lets go.
    private static CharacterGo Fling(BattleStage battle, Vector2 direction, float magnitude = 1, int hero = 0)
    {
        var (player, flung) = (battle.Player, battle.Heroes[hero]);
        // The pull starts 100 units below the slingshot. The marker test works out its start from
        // the same offset, so the two must change together.
        var below = SlingshotOf(battle) - new Vector2(0, 100);
        player.Pickups.PickUpHero(flung, below, false);
        battle.Step(10);
        player.Pickups.MovePickingUp(below);
        battle.Step(2);
        // Only the direction is taken from the vector, so callers may pass a raw offset such as
        // foe minus slingshot; the strength comes from magnitude alone.
        player.Pickups.SlingshotHero(new SlingshotInputParams(direction.Normalized, magnitude));
        Assert.True(battle.RunUntil(() => flung.CurrentActSlotId == ActSlotId.Slingshot, 1), "It does not fly.\n" + battle.Faults);
        return flung;
    }

    /// And stays where it lies.
    private static void Land(BattleStage battle, CharacterGo hero)
    {
        Assert.True(battle.RunUntil(() => hero.CurrentBrainId != BrainId.Slingshot, 15), $"{hero.TypeId} does not land: {hero.CurrentAct?.GetDebugString()}");
        // Idle is started by hand, so that the two checks below are about a hero at rest and not
        // about what its next brain chooses to do.
        hero.StartAct(ActSlotId.Idle, IdleActParameters.NoneParameters, "test");
        Assert.False(hero.Blackboard.BeingSlingshot);
        Assert.Equal(0, hero.Altitude.SecondaryAltitude);
    }

    [Fact]
    public void A_loop_comes_down_from_its_side_by_the_way_it_is_high()
    {
        const float width = 400, height = 200;
        float length = SlingshotTrajectorySegment.CalculateLoopTheLoopDistanceTravelled(0, 0, width, height);
        var loop = SlingshotTrajectorySegment.CreateLoopTheLoop(new(Vector2.Zero, 0), 0, 0, length, new Vector2(width, 0), height, 100, 100, true,
            AnimationId.Stand, true, null, false, default);
        // Near its end the loop is as high as the distance still to go, with 100 units of distance
        // to one of altitude. With height 200, 100 units before the end give altitude 1, and 50
        // units before the end give 0.5.
        Assert.Equal(height / 2 / 100, loop.Play(length - height / 2).GetAltitude(), 0.01f);
        Assert.Equal(height / 4 / 100, loop.Play(length - height / 4).GetAltitude(), 0.01f);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(900, 0)]      // ever slower, never there
    [InlineData(900, 700)]
    [InlineData(float.NaN, 0)]
    public void Every_flight_ends(float startSpeed, float endSpeed)
    {
        // Speed depends on the distance covered: from 900 to 0 it has halved to 450 at 300 units
        // and nears zero towards 600. The sum of such steps alone would never arrive, and with 0
        // or NaN at the start it would not even set off, so the flight itself has to force an end.
        var speed = new LinearFunction().Setup(Vector2.Zero with { Y = startSpeed }, new Vector2(600, endSpeed));
        var altitude = new LinearFunction().Setup(Vector2.Zero, new Vector2(600, 0));
        var flight = SlingshotTrajectorySegment.CreateWithSpeedAltitudeFunctions(new(Vector2.Zero, 0), new(new Vector2(0, 600), 0), 0, 600,
            new SlingshotDef.TrajectoryDef(), true, speed, altitude, TrajectoryTags.None).Play(0);
        // These 210 steps make six seconds. The flight from 900 to 700 needs less than one, so it
        // is advanced long after it is done and must still stand at exactly 600.
        for (int step = 0; step < 35 * 6; step++) flight.Advance(1 / 35f);
        Assert.Equal((true, 600), (flight.IsDone, flight.DistanceTravelled));
    }

    [Fact]
    public void A_flung_hero_hits_who_is_in_its_way_and_lands()
    {
        using var battle = new BattleStage([Odo, Tansy], [BattleStage.Foe(Pig, 4, 4, level: 5)]);
        battle.FightByHand();
        var foe = battle.Foes.First();
        float before = foe.Hitpoints;

        var hero = Fling(battle, foe.Position - SlingshotOf(battle));
        Assert.False(battle.Player.Slingshot.SlingshotIsReady());
        // Read while the hero is still in the air; after the landing the priority must be
        // something other than None again.
        Assert.Equal(CharacterDef.PriorityType.None, hero.PriorityType);
        Land(battle, hero);
        Assert.True(foe.Hitpoints < before);
        Assert.NotEqual(CharacterDef.PriorityType.None, hero.PriorityType);
        Assert.False(hero.CollisionObject.Disabler.IsOpen());
    }

    [Fact]
    public void Who_is_flung_comes_down_on_the_marker()
    {
        using var battle = new BattleStage([Odo], [BattleStage.Foe(Pig, 1, 12, level: 60)])
            .FightByHand();
        var hero = battle.Heroes[0];
        var pull = new SlingshotInputParams(Vector2.Up, 0.3f);
        var start = SlingshotOf(battle) - new Vector2(0, 100);
        // The distance counts from the pull point, not from the slingshot. A magnitude of 0.3 lies
        // three tenths of the way from the least to the greatest distance, so limits of 100 and
        // 200 would give 130.
        var marker = start + pull.Direction * Maths.Lerp(hero.Def.Slingshot!.Distance.Min, hero.Def.Slingshot.Distance.Max, pull.Magnitude);
        Fling(battle, pull.Direction, pull.Magnitude);
        // Waits for the act to end and not for the brain, because the position has to be read
        // before the hero walks on.
        Assert.True(battle.RunUntil(() => hero.CurrentActSlotId != ActSlotId.Slingshot, 15));
        Assert.Equal(marker.Y, hero.Position.Y, 1f);
    }

    /// Players see a flight a moment late: numbers and falls wait for the hero.
    [Fact]
    public void Nobody_is_seen_to_be_hit_before_the_hero_is_there()
    {
        using var battle = new BattleStage([Odo], [BattleStage.Foe(Pig, 4, 9, level: 60)])
            .FightByHand();
        var client = battle.Join();
        var hero = Fling(battle, battle.Foes.First().Position - SlingshotOf(battle));
        var (seenHero, seenFoe) = (Copy(hero), Copy(battle.Foes.First()));
        // At this moment the server's foe has lost health while the client's copy must still be
        // whole. The copy then has 0.3 to follow, and by then the hero's copy must be within 150
        // units of it.
        Assert.True(battle.StepUntil(() => battle.Foes.First().HealthMissing > 0, 3));
        Assert.Equal(1, seenFoe.HealthNormalised);
        Assert.True(battle.StepUntil(() => seenFoe.HealthNormalised < 1, 0.3f));
        Assert.InRange((seenHero.Position - seenFoe.Position).Length, 0, 150);

        // Copies are matched by the synced id. Single throws when the client has no such
        // character, or two of them.
        CharacterGo Copy(CharacterGo of) => client.Registry.AllCharacters.Single(copy => copy.SyncedObjectId == of.SyncedObjectId);
    }

    [Fact]
    public void A_hero_flies_from_foe_to_foe()
    {
        using var battle = new BattleStage([Nix, Tansy], [BattleStage.Foe(Pig, 4, 3, 30), BattleStage.Foe(Pig, 2, 4, 30), BattleStage.Foe(Pig, 8, 9, 30)]);
        battle.FightByHand();
        var hero = Fling(battle, battle.Foes.First().Position - SlingshotOf(battle));
        var hits = new List<float>();
        battle.RunUntil(() =>
        {
            float health = battle.Foes.Sum(foe => foe.HealthNormalised);
            // The first entry is the untouched sum and each drop adds one more, so four hits leave
            // five entries. Two hits within one step would count as one.
            if (hits.Count == 0 || health < hits[^1]) hits.Add(health);
            return hero.CurrentBrainId != BrainId.Slingshot;
        }, 10);
        Assert.Equal(4, hits.Count - 1);                                        // back and forth between the two that are close
        Assert.Equal(2, battle.Foes.Count(foe => foe.HealthNormalised < 1));
        Land(battle, hero);
    }

    [Fact]
    public void An_archer_shoots_from_the_air()
    {
        using var battle = new BattleStage([Tansy, Odo], [BattleStage.Foe(Pig, 4, 6, 30)]);
        battle.FightByHand();
        var foe = battle.Foes.First();
        var hero = Fling(battle, Vector2.Up);
        var health = new HashSet<float>();
        // Add comes first in the condition, so health is recorded on each check. It returns false
        // for a value already seen, which ends the run only when health has not just changed and
        // the hero is down.
        battle.RunUntil(() => !health.Add(foe.HealthNormalised) && hero.CurrentBrainId != BrainId.Slingshot, 5);
        Assert.Equal(4, health.Count);       // whole, and after each of three arrows
    }

    [Fact]
    public void Walls_throw_heroes_back()
    {
        using var battle = new BattleStage([Odo, Tansy], [BattleStage.Foe(Pig, 8, 10)]);
        battle.FightByHand();
        var hero = Fling(battle, new Vector2(-1, 0.4f));
        float left = hero.Position.X;
        // Follows the hero to its leftmost point: while x does not grow, left takes the new value.
        // With x at 50, 20 and 30 it stops at 30 and left stays 20. A hero that gets below 0 also
        // ends the run, and fails the range check.
        battle.RunUntil(() => hero.Position.X > left || (left = hero.Position.X) < 0, 3);
        Assert.InRange(left, 0, 60);
        Land(battle, hero);
        Assert.True(hero.Position.X > left);
    }

    public static TheoryData<CharacterTypeId> Flyers => new(new[]
    {
        "Bramm", "Orvik", "OswennaGenericArcher", "CorvanGenericPaladin", "Tulve", "Ruzevu",
    }.Select(Enum.Parse<CharacterTypeId>));

    [Theory]
    [MemberData(nameof(Flyers))]
    public void Every_flight_ends_on_free_ground(CharacterTypeId type)
    {
        for (int seed = 1; seed <= 6; seed++)
        {
            // The second hero must differ from the one under test, so Tansy stands in when that is
            // Odo.
            using var battle = new BattleStage([type, Odo == type ? Tansy : Odo],
                [BattleStage.Foe(Pig, 2, 4, 40), BattleStage.Foe(Pig, 4, 5, 40), BattleStage.Foe(Pig, 6, 4, 40)], seed: seed);
            battle.FightByHand();
            // With y fixed at 1 and x between -1 and 1, the throw goes upwards and leans 45
            // degrees at most.
            var hero = Fling(battle, new Vector2(Dice.Range(-1f, 1f), 1), Dice.Value);
            Land(battle, hero);
            Assert.True(battle.Level.PathFinder.IsValidCoordinate(LevelGo.ToPathFinderTile(hero.Position)), $"{type} of seed {seed} lies at {hero.Position}.");
            Assert.DoesNotContain(battle.Foes, foe => foe.LocatedGridSpaceShape.GetBoundingRect().Overlaps(hero.LocatedGridSpaceShape.GetBoundingRect()));
        }
    }
}
