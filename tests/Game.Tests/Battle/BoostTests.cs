/*
 * Builds small runs whose boost pool holds just the named boosts, then checks what is offered,
 * what a pick does to the heroes and how long it lasts. Offer writes the pool and selections into
 * the world data, Offers reads the current draw and Win ends a room so that the next draw is made.
 * The later tests also exercise the pity timer, the comparer and the naming directly, on
 * definitions built in code.
 */
using Battles;
using Game.Battle;
using Proto;
using Proto.GameData.Boosts;
using Proto.GameData.Dungeons;
using static Battles.DungeonRun;
using static Game.Battle.BoostComparer;
using static Game.Battle.IPlacementStateHandler;
using PityTimer = Game.Battle.BoostPityTimer;
using StatBonusDef = Game.Battle.StatBonusDef;
using TeamId = Game.Battle.CombatMaths.TeamId;

/// Boosts between the rooms of a run: what is offered, and what it does.
public class BoostTests
{
    private const CharacterTypeId Wizard = CharacterTypeId.PellixGenericWizard, Warrior = CharacterTypeId.BrodmarGenericWarrior,
        Pig = CharacterTypeId.ShieldlessPig;

    /// Offers these boosts in every room, `select` of `draw` at a time. "a+b" is a pair.
    private static DungeonRun Offer(string[] boosts, int draw = 3, int select = 1, int rooms = 4, int learnt = 0,
        Action<GameplayConfig.Types.PlacementRpgParams, BoostSelection>? change = null, KeptRun? kept = null)
    {
        var room = new[] { Foe(Pig, 4, 8) };
        return new DungeonRun([Wizard, Warrior], [.. Enumerable.Repeat(room, rooms)], arrange: (args, world) =>
        {
            ulong IdOf(string name) => world.Boosts.First(boost => boost.ReadableId == name).Header.Id;
            var run = args.GameConfig.ParamsPlacementRpg;
            // A copy, so the selection it is taken from stays as it was. The id 77 ties it to the
            // dungeon's setups below, and the missing filter lets the whole pool through.
            var selection = world.BoostSelections[0].Clone();
            (selection.Header.Id, selection.Header.Guid, selection.NumberToDraw, selection.NumberToSelect, selection.Filter) = (77, "77", draw, select, null);
            world.BoostSelections.Add(selection);
            // With 4 rooms the setups come after 0, 1, 2 and 3 completed ones, so a selection is
            // already due before the first fight.
            world.Dungeons[^1].Boosts = new BoostSetup { BoostSelections = { Enumerable.Range(0, rooms)
                .Select(i => new BoostSelectionSetup { SelectionId = "77", AfterNumRoomsCompleted = i }) } };
            // The pool keeps the order of the names, and tests rely on that when they take entries
            // by index. A name with more than one plus is looked up whole, and First throws if no
            // boost is called that.
            run.BoostPool = new BoostPool
            {
                Entries =
                {
                    boosts.Select(name => name.Split('+') is [var positive, var negative]
                        ? new BoostInstance { PositiveNegativeBoostPair = new PositiveNegativeBoostPair { PositiveBoostId = IdOf(positive),
                            NegativeBoostId = IdOf(negative) } }
                        : new BoostInstance { BoostId = IdOf(name) }),
                },
            };
            foreach (var hero in args.Players[0].Inventory.Heroes) hero.SpecialAbilityLevel = learnt;
            // Comes last, so that a test's change sees the filled pool and can override what was
            // set above.
            change?.Invoke(run, selection);
        }, kept: kept);
    }

    private static string[] Offers(DungeonRun run)
    {
        var names = new List<string>();
        run.Mode.Boosts.GetCurrentBoostsForSelectionForAnalytics(names);
        // Sorted, so that the assertions don't depend on the order of the draw. A pair shows up as
        // two names.
        return [.. names.Order()];
    }

    private static void Win(DungeonRun run)
    {
        // Tests may call this during placement or in mid-battle; a fight that is already on is not
        // started again.
        if (run.State != State.Battle) run.Fight();
        foreach (var foe in run.Foes) foe.DieOnServer(null, TeamId.None, "test", false);
        // The next offers exist only once the run has left the battle, so callers can read them
        // right after this.
        Assert.True(run.StepUntil(() => run.State is State.Placement or State.DungeonCompleted, 10), run.State.ToString());
    }

    [Fact]
    public void A_boost_knows_its_heroes_however_their_kind_is_spelt()
    {
        using var run = Offer(["hearty_breakfast"], draw: 1);
        bool Reaches(string kind, BoostTargetDef target) => BoostTools.CharacterPassesBoostTargetFilter(new CharacterDef { CharTypeId = kind },
            run.Player.Team, target, run.Player.Team, run.Level);

        var wizards = new BoostTargetDef { Team = CombatMaths.TargetTeam.SameTeam, CharactersAllowed = [Wizard] };
        // Each role but the wizard's own, so a wizard that passes this filter was not recognised
        // by its kind.
        var others = new BoostTargetDef { Team = CombatMaths.TargetTeam.SameTeam,
            RolesAllowed = [.. Enum.GetValues<HeroRoleType>().Where(role => role != World.GetHeroDef(Wizard)!.RoleType)] };
        foreach (string kind in new[] { "PellixGenericWizard", "pellixgenericwizard" })
        {
            Assert.True(Reaches(kind, wizards));
            Assert.False(Reaches(kind, others));
        }
        Assert.False(Reaches("brodmargenericwarrior", wizards));
    }

    [Fact]
    public void A_picked_boost_works_in_every_later_room_and_once_at_a_time()
    {
        using var run = Offer(["hearty_breakfast"], draw: 1);
        run.Place();
        // Read after placing but before picking, so this is the value without the boost.
        float before = run.Heroes[0].MaxHitpoints;
        run.PickBoosts();
        Win(run);
        // With 1000 hitpoints this is 1150. Were the boost applied anew in each room, the second
        // fight would show about 1322.
        Assert.Equal(before * 1.15f, run.Heroes[0].MaxHitpoints, 1f);
        run.Fight();                                             // without picking a second one
        Assert.Equal(before * 1.15f, run.Heroes[0].MaxHitpoints, 1f);
        Nothing.IsWrong(run.Faults);
    }

    [Fact]
    public void Short_boosts_end_and_grades_replace_each_other()
    {
        using var run = Offer(["borrowed_time", "elbow_grease_1", "elbow_grease_2"], draw: 3, select: 2);
        // The number after the name is the count of rooms remaining. The grades show 0 here and
        // are active all the same.
        string[] Active() =>
            [.. run.Mode.Boosts.GetCurrentlyActiveBoosts(run.Mode.CurrentRoomIndex).Select(status => $"{status.Boost.ReadableId} {status.NumRoomsRemaining}")
                .Order()];
        run.Place();
        Assert.Equal(["borrowed_time", "elbow_grease_1"], Offers(run));       // the second grade comes after the first
        run.PickBoosts();
        Assert.Equal(["borrowed_time 2", "elbow_grease_1 0"], Active());
        Win(run);
        Assert.Equal(["borrowed_time", "elbow_grease_2"], Offers(run));
        run.Mode.SelectBoost(Array.IndexOf(["borrowed_time", "elbow_grease_2"], "elbow_grease_2"), run.Player, false);
        run.PickBoosts();
        // Picking the second grade removes the first, although that had not run out.
        Assert.Contains("elbow_grease_2 0", Active());
        Assert.DoesNotContain("elbow_grease_1 0", Active());
    }

    [Fact]
    public void A_boost_for_two_rooms_ends_after_two()
    {
        using var run = Offer(["borrowed_time"], draw: 1);
        var worth = new List<float>();
        run.Place();
        run.PickBoosts();      // in the first room only
        for (int room = 0; room < 3; room++)
        {
            run.Fight();
            worth.Add(run.Heroes[0].CalculateChargeRate());
            Win(run);
        }
        // The third room comes after the boost has ended, so its rate serves as the plain value:
        // the first two have to be 1.8 times as high.
        Assert.Equal([worth[2] * 1.8f, worth[2] * 1.8f, worth[2]], worth);
    }

    [Fact]
    public void Boosts_of_a_power_come_on_top_of_what_the_hero_has_learnt()
    {
        using var run = Offer(["special_power_PellixGenericWizard"], draw: 1, learnt: 3);
        var level = new List<int>();
        for (int room = 0; room < 3; room++)
        {
            run.Place();
            run.PickBoosts();
            run.Fight();
            level.Add(run.Heroes[0].Blackboard.SpecialAbilityLevel);
            Win(run);
        }
        // Starting from 3 learnt, the first pick gives 4 and the second 5; the third room can add
        // nothing.
        Assert.Equal([4, 5, 5], level);     // there is no sixth step
    }

    [Fact]
    public void A_power_that_was_raised_for_one_room_is_as_before_in_the_next()
    {
        const string boost = "special_power_PellixGenericWizard";
        using var run = Offer([boost], draw: 1);
        // Changed once the run has built its data, but before the boost is picked.
        World.BoostIdMap[boost].Duration = 1;
        run.Place();
        // Kept for comparison by reference: while raised the hero holds a different ability
        // object, and afterwards it has to be this very one again.
        var power = run.Heroes[0].SpecialAbility;
        run.PickBoosts();
        run.Fight();
        Assert.NotSame(power, run.Heroes[0].SpecialAbility);
        Win(run);
        run.Fight();
        Assert.Same(power, run.Heroes[0].SpecialAbility);
        Nothing.IsWrong(run.Faults);
    }

    [Fact]
    public void A_run_that_goes_on_offers_the_next_step_of_a_power()
    {
        const string boost = "special_power_PellixGenericWizard";
        KeptRun kept;
        using (var run = Offer([boost], draw: 1))
        {
            run.Place();
            run.PickBoosts();
            Win(run);
            // Taken after the room is won, so it holds the first pick. It is declared outside the
            // block because the first run is disposed before the second begins.
            kept = new KeptRun(run.Mode.Keep(), 0);
        }
        using var later = Offer([boost], draw: 1, kept: kept);
        var client = later.Join();
        later.Place();
        later.Step(5);
        Assert.Single(Offers(later));
        // The step from the kept run has reached the client before anything new is picked; the
        // second pick then makes it 2.
        Assert.Equal(1, client.Registry.AllCharacters.Find(character => character.TypeId == Wizard)!.Blackboard.SpecialAbilityLevel);
        later.PickBoosts();
        later.Fight();
        Assert.Equal(2, later.Heroes[0].Blackboard.SpecialAbilityLevel);
        Nothing.IsWrong(later.Faults);
    }

    [Fact]
    public void A_run_that_goes_on_has_its_boosts_armour_before_the_next_fight()
    {
        KeptRun kept;
        float armour;
        using (var run = Offer(["glue_pot_1"], draw: 1))
        {
            run.Place();
            run.PickBoosts();
            Win(run);
            armour = run.Heroes[0].Armor;
            // Makes sure the comparison below isn't one of zero with zero.
            Assert.True(armour > 0);
            kept = new KeptRun(run.Mode.Keep(), 0);
        }
        using var later = Offer(["glue_pot_1"], draw: 1, kept: kept);
        later.Place();
        // A single step and no fight: the armour has to be there during placement already.
        later.Step();
        Assert.Equal(armour, later.Heroes[0].Armor);
    }

    [Fact]
    public void Who_returns_in_mid_battle_has_what_was_picked_meanwhile()
    {
        using var run = Offer(["hearty_breakfast"], draw: 1);
        run.Fight();
        var hero = run.Heroes[0];
        // No boost has been picked yet, so this is the plain value. The hero then dies and is
        // still down when the boost is chosen.
        float before = hero.MaxHitpoints;
        hero.DieOnServer(null, TeamId.None, "test", false);
        Win(run);
        run.Mode.SelectBoost(0, run.Player, false);
        run.Fight();
        // With one side unable to lose and the other unable to win, the battle lasts until the
        // dead hero is back.
        run.Foes[0].SetInvulnerable(true);
        run.Heroes[1].SetInvulnerable(true);
        Assert.True(run.StepUntil(() => !hero.IsDead(), 16));
        // The hero returns with full health measured against the raised maximum, not against the
        // old one.
        Assert.Equal((before * 1.15f, 1), (hero.MaxHitpoints, hero.HealthNormalised));
        Nothing.IsWrong(run.Faults);
    }

    [Fact]
    public void A_battle_begun_without_picking_offers_the_same_number_again()
    {
        using var run = Offer(["hearty_breakfast", "thick_socks", "whetstone", "tail_wind"]);
        run.Place();
        Assert.Equal(3, Offers(run).Length);
        // Fights the first room with its selection still open. That leaves two due, but the draw
        // still shows 3 offers and not 6.
        Win(run);
        Assert.Equal(3, Offers(run).Length);
        run.Mode.SelectBoost(99, run.Player, false);                 // the nearest
        Assert.True(run.Mode.IsSelectingBoost());                    // two selections are due: this room's, and the one that was missed
        run.PickBoosts();
        // One pick was made by index and the other by PickBoosts, so both selections have been
        // used by the second room.
        Assert.Equal(2, run.Mode.Boosts.GetCurrentlyActiveBoosts(1).Count());
    }

    [Fact]
    public void Healing_is_offered_to_the_hurt_and_comes_once_a_room()
    {
        using var run = Offer(["packed_lunch"], draw: 1);
        run.Place();
        // The heroes are unhurt, so the only boost in the pool is held back and nothing is
        // offered.
        Assert.Empty(Offers(run));
        // Set before the room is won, because the next offers are made after it and have to find
        // the hero hurt.
        run.Heroes[0].SetHitpointsFraction(0.35f, "test");
        Win(run);
        Assert.Equal(["packed_lunch"], Offers(run));
        run.Mode.SelectBoost(0, run.Player, false);
        run.Fight();
        // The boost adds 0.4 of full health as the fight starts: 0.35 becomes 0.75.
        Assert.Equal(0.75f, run.Heroes[0].HealthNormalised, 0.02f);
        run.Heroes[0].SetHitpointsFraction(0.3f, "test");
        // The same room index as before, so the healing must not come twice; otherwise 0.3 would
        // become 0.7.
        run.Mode.Boosts.ApplyBoosts([run.Heroes[0]], 1);             // the room is played again
        Assert.Equal(0.3f, run.Heroes[0].HealthNormalised, 0.02f);
    }

    [Fact]
    public void Halfway_through_later_dungeons_all_that_is_offered_has_its_price()
    {
        // Uses a dungeon from the content with its own boosts, not the small pool of Offer.
        using var run = Through("workshop_1", [Wizard, Warrior], 40);
        for (int room = 0; room < 5; room++)
        {
            run.Place();
            run.PickBoosts();
            Win(run);
        }
        Assert.Equal(6, Offers(run).Length);        // three to choose from, with two names each
        run.PickBoosts();
        // These are the negative halves of pairs: picking an offer has to bring its price along.
        Assert.Contains(run.Mode.Boosts.GetCurrentlyActiveBoosts(5), active => active.Boost.ReadableId is "woodworm" or "loose_screw" or "noisy_shoes");
        Nothing.IsWrong(run.Faults);
    }

    [Fact]
    public void Forced_boosts_and_those_overdue_come_for_sure()
    {
        string[] all = ["hearty_breakfast", "thick_socks", "whetstone", "tail_wind", "lucky_button", "good_wood"];
        for (int seed = 0; seed < 5; seed++)
        {
            // Inside the lambda, `run` means the placement parameters and not the DungeonRun.
            // Entry 4 is "lucky_button", the fifth name above, so it has to come although six
            // boosts compete for one place.
            using var run = Offer(all, draw: 1, change: (run, selection) => run.ForcedBoosts.Add(new ForcedBoost
            {
                BoostSelectionKey = new BoostSelectionKey { BoostSelectionId = selection.Header.Id },
                Entries = { new ForcedBoost.Types.Entry { BoostInstance = run.BoostPool.Entries[4] } },
            }));
            run.Place();
            Assert.Equal(["lucky_button"], Offers(run));
        }

        // Needed only for its pool, from which the timer below gets real boosts.
        using var data = Offer(all);
        var timer = new PityTimer(new Proto.BoostPityTimer { SelectionThreshold = 3, Filter = new() { Filter = new() { RaritiesAllowed = { Rarity.Epic } } },
            TimerSubtractOnDontPick = new() { Min = 1, Max = 1 } });
        var pool = data.Mode.Boosts.GetBoostsInPool();
        // Relies on the last name being of epic rarity and the first not, since the timer's filter
        // lets only epic ones through.
        var (epic, common) = (pool[5], pool[0]);
        var guarantees = new List<bool>();
        void Draw(BoostInstance[] picked, BoostInstance[] offered)
        {
            timer.OnCreateBoostDraw();
            // Read between counting the draw and reporting the choice, because the choice changes
            // the count.
            guarantees.Add(timer.TryToGuaranteeBoostDraw);
            timer.OnBoostsChosenFromSelection(picked, offered);
        }
        Draw([common], [common]);
        Draw([common], [common]);
        Draw([common], [common, epic]);      // passed over: one draw less
        Draw([epic], [epic]);
        Draw([common], [common]);
        // The count goes 1, 2, 3, and 3 reaches the threshold. Passing the epic one over takes off
        // 1, so the next draw is at 3 again; picking it starts anew, and the last draw is at 1.
        Assert.Equal([false, false, true, true, false], guarantees);
    }

    /// <summary>
    /// A missing or empty list means no restriction, so it beats a list with one entry. For a
    /// negative boost the result turns round, as fewer targets are then better. The same entries in
    /// another order count as Mixed, so order matters.
    /// </summary>
    [Theory]
    [InlineData(new[] { 1 }, new[] { 1, 2 }, BoostBias.Positive, ComparisonResult.Inferior)]
    [InlineData(new[] { 1, 2 }, new[] { 1 }, BoostBias.Positive, ComparisonResult.Superior)]
    [InlineData(new[] { 1 }, new[] { 1, 2 }, BoostBias.Negative, ComparisonResult.Superior)]
    [InlineData(null, new[] { 1 }, BoostBias.Positive, ComparisonResult.Superior)]
    [InlineData(null, new int[0], BoostBias.Positive, ComparisonResult.Same)]
    [InlineData(new[] { 1, 2 }, new[] { 2, 1 }, BoostBias.Positive, ComparisonResult.Mixed)]
    public void More_targets_are_better_for_who_helps(int[]? x, int[]? y, BoostBias bias, ComparisonResult expected) =>
        Assert.Equal(expected, CompareTargetFilterLists(x, y, bias));

    /// <summary>
    /// Percentages are fractions, 0.2 being 20 percent, and a duration of 0 sets no limit. The
    /// targets are left alike so that a comparison turns on the effect, the duration and the bias.
    /// </summary>
    private static BoostDef Bonus(float damage, float health = 0, int duration = 0, BoostBias bias = BoostBias.Positive) =>
        new() { Bias = bias, Duration = duration, Target = new(),
            Effect = new() { Type = BoostEffect.ApplyStatBonus, StatBonus = new StatBonusDef { DamagePercent = damage, HitpointsPercent = health } } };
    private static BoostDef Effect(CombatMaths.SideEffectId id) =>
        new() { Bias = BoostBias.Positive, Target = new(),
            Effect = new() { Type = BoostEffect.ApplyPower, Power = new PowerDef { SideEffectId = id, SideEffectTimer = 2 } } };

    [Fact]
    public void Only_boosts_that_cannot_be_compared_are_offered_together()
    {
        var comparer = new BoostComparer();
        // After 2 of 5 rooms three remain. A duration of 4 outlasts them and equals no limit,
        // while a duration of 1 ends earlier, so a stronger but shorter bonus is Mixed.
        comparer.SetContext(2, 5);
        (BoostDef X, BoostDef Y, ComparisonResult Expected)[] cases =
        [
            (Bonus(0.2f), Bonus(0.1f), ComparisonResult.Superior),
            (Bonus(0.2f), Bonus(0.1f, 0.1f), ComparisonResult.Mixed),
            (Bonus(0.2f, duration: 1), Bonus(0.1f), ComparisonResult.Mixed),
            (Bonus(0.2f, duration: 4), Bonus(0.2f), ComparisonResult.Same),            // three rooms are left
            (Bonus(-0.2f, bias: BoostBias.Negative), Bonus(-0.1f, bias: BoostBias.Negative), ComparisonResult.Superior),
            (Effect(CombatMaths.SideEffectId.Frozen), Effect(CombatMaths.SideEffectId.Stunned), ComparisonResult.Same),
            (Effect(CombatMaths.SideEffectId.Frozen), Effect(CombatMaths.SideEffectId.Slowed), ComparisonResult.Superior),
        ];
        // The result is seen from x: Superior means that x is the better of the two.
        foreach (var (x, y, expected) in cases) Assert.Equal(expected, comparer.CompareBoostDefs(x, y));
    }

    [Fact]
    public void A_boost_without_a_name_is_called_after_what_it_does()
    {
        using var run = Offer(["hearty_breakfast"]);
        string NameOf(BoostDef boost) => BoostTools.GetBoostNameString(boost, false, null, TeamId.None, null);
        Assert.Contains("20", NameOf(Bonus(0.2f)));
        // Two bonuses in one boost still have to make a name of a single line.
        Assert.DoesNotContain('\n', NameOf(Bonus(0.2f, 0.1f)));
        Assert.NotEqual("", NameOf(Effect(CombatMaths.SideEffectId.Frozen)));
    }

    [Fact]
    public void A_client_shows_each_set_of_offers_once_and_has_the_picked_boosts()
    {
        using var run = Offer(["hearty_breakfast+woodworm", "thick_socks", "whetstone"], select: 2);
        // Joins before the heroes are placed, so the client is there when the first offers are
        // made.
        var client = run.Join();
        run.Place();
        var boosts = ((GameModePlacementRpg)client.GameMode).Boosts;
        Assert.True(run.StepUntil(() => boosts.IsRunningBoostSelection, 2));
        Assert.True(boosts.TryConsumeBoostSelections(out _, out var offers, out int toSelect, out int chosen, out _, out int selections, out bool showVisuals));
        // Three offers, two to pick, none chosen so far, one selection, and visuals to be shown
        // because it is new.
        Assert.Equal((3, 2, 0, 1, true), (offers.Count, toSelect, chosen, selections, showVisuals));
        Assert.NotNull(boosts.GetRandomJunkBoost());

        // The index is found in the client's list but used on the server, so both have to hold the
        // offers in the same order.
        run.Mode.SelectBoost(offers.FindIndex(offer => offer.BoostCase == BoostInstance.BoostOneofCase.PositiveNegativeBoostPair), run.Player, false);
        run.Step(20);
        // One of two picks is still open, yet the set was already consumed and must not be shown
        // again.
        Assert.False(boosts.TryConsumeBoostSelections(out _, out _, out _, out _, out _, out _, out _));
        // The pair counts as one pick but is active as two boosts, and the client knows both.
        Assert.Equal(["hearty_breakfast", "woodworm"], boosts.GetCurrentlyActiveBoosts(0).Select(status => status.Boost.ReadableId));
        Nothing.IsWrong(run.Faults);
    }
}
