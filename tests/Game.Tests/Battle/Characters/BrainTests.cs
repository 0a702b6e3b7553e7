/*
 * Checks how a character picks its brain, meaning the behaviour that runs at the moment. The first
 * tests call the choosing methods directly: ResolveBrainPriorityHero weighs what the brain wants
 * against what is happening to the hero, and SetDefaultBrain filters what may become the fallback.
 * The others let whole battles run and watch CurrentBrainId change as targets appear, vanish or
 * are held by the player. The last one measures the memory that idle characters use. Brains are
 * thought over while the battle steps, so a changed flag needs steps or an explicit reevaluation
 * before it shows.
 */
using Battles;
using Game.Battle;
using Proto;
using static Battles.Fighter;
using static Game.Battle.CharacterGo;
using BrainId = Game.Battle.CharacterGo.BrainId;

public sealed class BrainTests
{
    private const CharacterTypeId Wizard = CharacterTypeId.PellixGenericWizard, Pig = CharacterTypeId.ShieldlessPig;

    /// <summary>
    /// Words in the state string switch conditions on, and two together show which one wins: death
    /// beats the slingshot, a stun beats the pause, and debugging beats death. A minicut takes over
    /// from Fighting but leaves a SpecialAbility running.
    /// </summary>
    [Theory]
    [InlineData("", BrainId.Travelling, BrainId.Travelling)]
    [InlineData("flying", BrainId.Fighting, BrainId.Slingshot)]
    [InlineData("flying dead", BrainId.Fighting, BrainId.Death)]
    [InlineData("held", BrainId.Fighting, BrainId.PickUp)]
    [InlineData("minicut", BrainId.SpecialAbility, BrainId.SpecialAbility)]
    [InlineData("minicut", BrainId.Fighting, BrainId.MiniCutActor)]
    [InlineData("paused", BrainId.Fighting, BrainId.Turnip)]
    [InlineData("stunned paused", BrainId.Fighting, BrainId.ExternalInfluence)]
    [InlineData("debugged dead", BrainId.Fighting, BrainId.BrainDebug)]
    public void What_happens_to_a_hero_comes_before_what_its_brain_wants(string state, BrainId wanted, BrainId runs)
    {
        using var battle = Battle.With(Hero(Wizard, 3, 2));
        var hero = battle.Heroes[0];
        hero.Blackboard.BeingSlingshot = state.Contains("flying");
        hero.Blackboard.BeingPickedUp = state.Contains("held");
        // These fields are written directly, so no real cutscene or death has to be played to
        // reach the state.
        if (state.Contains("minicut")) hero._isInMinicut = "scene";
        if (state.Contains("dead")) hero._alive = AliveState.Dying;
        hero._isDebuggingBrain = state.Contains("debugged");
        if (state.Contains("paused")) battle.Level.GameMode.LevelPhase.RequestPhase(LevelPhase.Phase.Intermission);
        if (state.Contains("stunned"))
            hero.SideEffectComponent.TriggerSideEffect(0, 1, new CharacterLevel(), CombatMaths.TeamId.None,
                new PowerDef { SideEffectId = CombatMaths.SideEffectId.Stunned, SideEffectTimer = 5 }, true);
        // The step gives the requested phase and the stun a chance to take hold before the brain
        // is resolved.
        battle.Step();
        // Set once more, so that the result doesn't depend on what the step did to the flag.
        hero.Blackboard.BeingPickedUp = state.Contains("held");
        Assert.Equal(runs, hero.ResolveBrainPriorityHero(wanted));
    }

    [Fact]
    public void Only_a_brain_that_the_character_has_becomes_its_default()
    {
        using var battle = Battle.With(Hero(Wizard, 3, 2));
        var hero = battle.Heroes[0];
        // Both of these calls must leave the default untouched, which is why LookForFight is still
        // there afterwards. HoldPosition then shows that the setter does accept a brain the wizard
        // has.
        hero.SetDefaultBrain(BrainId.Sleeping, "test");
        hero.SetDefaultBrain(BrainId.None, "test");
        Assert.Equal(BrainId.LookForFight, hero.DefaultBrain);
        hero.SetDefaultBrain(BrainId.HoldPosition, "test");
        Assert.Equal(BrainId.HoldPosition, hero.DefaultBrain);
    }

    [Fact]
    public void Fighters_walk_into_reach_take_cells_of_their_own_and_attack()
    {
        // The seed keeps the run repeatable, and level 9 helps the brute to outlast the walk of
        // two heroes towards it.
        using var battle = Battle.With(seed: 3, Hero(CharacterTypeId.DravekGenericBarbarian, 1, 2), Hero(CharacterTypeId.BrodmarGenericWarrior, 5, 2),
            Enemy(CharacterTypeId.LargeBrutePig, 3, 9, level: 9));
        var brute = battle.Enemies[0];
        brute.SetDefaultBrain(BrainId.Turnip, "test");
        Assert.True(battle.StepUntil(() => battle.Heroes.All(hero => hero.IsRegularAttacking()), 20));
        Assert.All(battle.Heroes, hero => Assert.True(AttackReachTools.IsWithinAttackReach(hero, brute, false)));
        // Both go for the same target, so without separate bookings they could end up in one cell.
        Assert.NotEqual(battle.Heroes[0].GridSpacePosition, battle.Heroes[1].GridSpacePosition);
    }

    [Fact]
    public void With_nobody_to_fight_a_hero_walks_on_and_keeps_looking()
    {
        using var battle = Battle.With(Hero(Wizard, 3, 2));
        // Long enough to show that the search doesn't give up when it finds nobody; the pig that
        // is added next must still be noticed.
        battle.Step(70);
        Assert.Equal(BrainId.LookForFight, battle.Heroes[0].CurrentBrainId);
        battle.Add(Enemy(Pig, 3, 11));
        Assert.True(battle.StepUntil(() => battle.Heroes[0].CurrentBrainId == BrainId.Fighting, 3));
    }

    [Fact]
    public void An_enemy_follows_the_last_hero_while_the_player_holds_it()
    {
        using var battle = Battle.With(Hero(Wizard, 0, 1), Enemy(Pig, 6, 12));
        var (hero, pig) = (battle.Heroes[0], battle.Enemies[0]);
        // A held hero draws no attention, so the pig has no normal target left. The priority is
        // kept under the key PickUpHeroes, and the same key has to clear it below.
        hero.SetTargetingPriority(PriorityChanger.PickUpHeroes, CharacterDef.PriorityType.None);
        hero.Blackboard.BeingPickedUp = true;
        hero.ReevaluateCurrentBrain("test");
        Assert.True(battle.StepUntil(() => pig.CurrentBrainId == BrainId.ChaseDanglingEnemy, 30));

        hero.ClearTargetingPriority(PriorityChanger.PickUpHeroes);
        hero.Blackboard.BeingPickedUp = false;
        // Putting the hero down undoes the priority and the flag first; only then can the default
        // brain start without being overruled by PickUp again.
        hero.ActivateDefaultBrain("test", true);
        Assert.True(battle.StepUntil(() => pig.CurrentBrainId == BrainId.Fighting, 5));
    }

    [Fact]
    public void Characters_that_find_nobody_to_fight_cost_no_memory()
    {
        using var battle = Battle.With(Hero(Wizard, 1, 1), Hero(CharacterTypeId.DravekGenericBarbarian, 3, 1),
            Hero(CharacterTypeId.OswennaGenericArcher, 5, 1));
        // A warm-up, so that what is allocated once at the start doesn't count in the measurement.
        battle.Step(700);
        // One measured run covers 350 steps, hence the division: up to 35,000 bytes in all still
        // pass.
        Assert.InRange(Garbage.Of(() => battle.Step(350), times: 1) / 350, 0, 100);      // bytes a step, for an idle thought now and then
    }
}
