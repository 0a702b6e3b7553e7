/*
 * Builds level triggers by hand and ticks them without help from the level, to see when their
 * conditions hold and their effects run. Effects raise flags in the level's variables, and those
 * flags are what the tests read and what one trigger can use to set off another. Raise makes such
 * an effect and Place puts a trigger into the level of a battle.
 */
using Engine;
using Game.Battle;
using Proto;
using static Battles.Fighter;

/// Scripted areas of a level: conditions, then effects in their time.
public class LevelTriggerTests
{
    private const int ASecond = 35;      // steps

    private static TriggerEffect Raise(string flag, float delay = 0) => new() { EffectType = EffectType.RaiseFlag, Variable = flag, Delay = delay };

    /// <summary>
    /// The identity matrix leaves the area of 700 by 300 unmoved and unturned. Each trigger gets a
    /// single condition and as many effects as are passed.
    /// </summary>
    private static LevelTrigger Place(Battles.Battle battle, TriggerCondition condition, params TriggerEffect[] effects) =>
        new(battle.Level, new Game.Battle.Trigger { Id = "t", matrix = Matrix.Identity, inverse = Matrix.Identity, size = new Vector2(700, 300),
            conditions = [condition], effects = effects });

    [Fact]
    public void Effects_run_once_each_after_its_delay()
    {
        using var battle = Battles.Battle.With(seed: 7, Hero(CharacterTypeId.PellixGenericWizard, x: 3, y: 2), Enemy(CharacterTypeId.MagicWizardPig, 3, 9));
        var flags = battle.Level.LevelVariables!;
        var trigger = Place(battle, new() { ConditionType = ConditionType.OnStart }, Raise("now"), Raise("later", 1));
        trigger.Tick();
        Assert.Equal((true, false), (flags.GetFlag("now"), flags.GetFlag("later")));
        // Lowered by hand, so that an effect running a second time would show. The 36 ticks that
        // follow cover the delay of one second.
        flags.LowerFlag("now");
        for (int i = 0; i < ASecond + 1; i++) trigger.Tick();
        Assert.Equal((false, true), (flags.GetFlag("now"), flags.GetFlag("later")));
    }

    [Fact]
    public void Areas_notice_heroes_and_flags_each_other()
    {
        using var battle = Battles.Battle.With(seed: 7, Hero(CharacterTypeId.PellixGenericWizard, x: 3, y: 6), Enemy(CharacterTypeId.MagicWizardPig, 3, 9));
        var flags = battle.Level.LevelVariables!;
        var (area, chained) = (Place(battle, new() { ConditionType = ConditionType.AllHeroesInside }, Raise("inside")),
            Place(battle, new() { ConditionType = ConditionType.FlagRaised, Variable = "inside" }, Raise("chained")));
        area.Tick();
        Assert.False(flags.GetFlag("inside"));
        // Half of 700 by 300, which is inside the area. The hero's first place was not.
        battle.Heroes[0].SetInitialPosition(new Vector2(350, 150));
        area.Tick();
        // Ticked after the area, so the flag raised just before is already there to be seen.
        chained.Tick();
        Assert.True(flags.GetFlag("chained"));
    }

    [Fact]
    public void A_wounded_foe_and_a_dead_one_are_noticed()
    {
        using var battle = Battles.Battle.With(seed: 7, Hero(CharacterTypeId.PellixGenericWizard, x: 3, y: 2, level: 20),
            Enemy(CharacterTypeId.MagicWizardPig, 3, 9));
        var foe = battle.Enemies[0];
        foe.GameplayTags.SetupTags = "prey";
        var flags = battle.Level.LevelVariables!;
        LevelTrigger[] triggers =
        [
            Place(battle, new() { ConditionType = ConditionType.AnyWithTagTakesDamage, TargetTag = "prey", Threshold = 0.9f }, Raise("wounded")),
            Place(battle, new() { ConditionType = ConditionType.AllDeadWithTag, TargetTag = "prey" }, Raise("dead")),
        ];
        // Ticks both triggers and then reads one flag. Given to StepUntil as its condition, it
        // keeps the triggers going while the battle runs.
        bool Ticked(string flag)
        {
            foreach (var trigger in triggers) trigger.Tick();
            return flags.GetFlag(flag);
        }
        // Nobody is hurt yet, so the first tick must raise nothing.
        Assert.False(Ticked("wounded"));
        Assert.True(battle.StepUntil(() => Ticked("wounded")));
        Assert.True(battle.StepUntil(() => Ticked("dead")));
        Assert.True(foe.IsDead());
    }
}
