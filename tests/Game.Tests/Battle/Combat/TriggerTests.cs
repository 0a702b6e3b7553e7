/*
 * Checks what comes on top of a plain blow: powers set off by a chance, stacked bonuses, rules
 * that wait for a health threshold, and the alarm within a combat group. Every test opens its own
 * Duel and reads the outcome from the damage that Hit returns, from callbacks or from flags. Spark
 * builds the bonus for the two tests about chance.
 */
using Game.Battle;
using static Game.Battle.Combat;
using Condition = Game.Battle.StatBonusComponent.StatBonusCondition;

public class TriggerTests
{
    /// <summary>
    /// The chance works as a bucket, not as a die: with the variance held at 1 each blow adds 0.25,
    /// and the fourth fills it and sets off 50 extra damage. So a blow of 1 counts as 1, 1, 1, 51.
    /// The times parameter repeats one and the same trigger object.
    /// </summary>
    private static StatBonusDef Spark(int times = 1) => new()
    {
        RandomPowerTriggers = [.. Enumerable.Repeat(new RandomPowerTriggerDef
        {
            RandomBucketDef = new() { Chance = 0.25f, VarianceMin = 1, VarianceMax = 1 },
            AimedPowerDef = new() { Powers = [new PowerDef { DirectDamage = 50 }] },
        }, times)],
    };

    [Fact]
    public void Every_fourth_attack_sets_off_the_spark()
    {
        using var duel = new Duel();
        duel.Hero.ApplyPassiveStatBonus(Spark(), Condition.RegularAbility, false);
        // The bonus is bound to regular attacks. If this blow filled the bucket too, the first 51
        // would come one place earlier below.
        duel.Hit(duel.Hero, duel.Foe, 1, PowerTags.SpecialAbility);         // not meant
        // Eight blows make two rounds, which shows that the bucket starts from empty again after
        // it has fired.
        var lost = Enumerable.Range(0, 8).Select(_ => (int)duel.Hit(duel.Hero, duel.Foe, 1)).ToArray();
        Assert.Equal([1, 1, 1, 51, 1, 1, 1, 51], lost);
    }

    [Fact]
    public void A_boost_is_no_stronger_in_later_rooms()
    {
        using var duel = new Duel();
        var boost = Spark();
        // Takes the boost off and puts the same object on again, as if entering three rooms.
        // Triggers left behind would show as more than 51 on the fourth blow.
        for (int room = 0; room < 3; room++)
        {
            duel.Hero.RemoveBoostStatBonuses(false, false);
            duel.Hero.ApplyBoostStatBonus(boost, false, false, false, false);
        }
        // Select is lazy: the four blows fall while the assertion walks through the sequence.
        Assert.Equal([1, 1, 1, 51], Enumerable.Range(0, 4).Select(_ => (int)duel.Hit(duel.Hero, duel.Foe, 1)));
    }

    [Fact]
    public void Bonuses_stack_and_go_one_by_one()
    {
        using var duel = new Duel();
        var bonus = new StatBonusDef { DamagePercent = 0.5f };
        float Strike(PowerTags tags) => duel.Hit(duel.Hero, duel.Foe, 10, tags);

        duel.Hero.ApplyPassiveStatBonus(bonus, Condition.SpecialAbility, false);
        // An equal bonus in an object of its own. The shares are added, 10 * (1 + 0.5 + 0.5) = 20,
        // and not multiplied to 22.5; taking one off leaves 15.
        duel.Hero.ApplyPassiveStatBonus(new StatBonusDef { DamagePercent = 0.5f }, Condition.SpecialAbility, false);
        Assert.Equal((10f, 20f), (Strike(PowerTags.RegularAttack), Strike(PowerTags.SpecialAbility | PowerTags.Melee)));
        duel.Hero.RemovePassiveStatBonus(bonus, Condition.SpecialAbility);
        Assert.Equal(15, Strike(PowerTags.SpecialAbility));
    }

    [Fact]
    public void A_rule_hears_of_a_crossed_threshold_as_often_as_it_wants()
    {
        using var duel = new Duel();
        var heard = new List<string>();
        duel.Foe.RuleTrigger.InstallRule(new() { Threshold = 0.5f }, () => heard.Add("half"));
        duel.Foe.RuleTrigger.InstallRule(new() { Threshold = 0 }, () => heard.Add("dead"));
        // Leaves exactly half of 1000, which does not count as crossed yet; the next 100 do it.
        duel.Hit(duel.Hero, duel.Foe, 500);
        Assert.Empty(heard);
        duel.Hit(duel.Hero, duel.Foe, 100);
        // Lifts the foe from 400 to 800, so that the last blow crosses the half a second time. It
        // is not heard again, as a rule speaks once unless told otherwise.
        duel.Hit(null, duel.Foe, new PowerDef { DirectHealing = 400 });
        duel.Hit(duel.Hero, duel.Foe, 2000);
        Assert.Equal(["half", "dead"], heard);
    }

    [Fact]
    public void Whose_mate_finds_a_target_wakes_up()
    {
        using var duel = new Duel(foes: 3);
        var (group, foes) = (new CombatGroup("guards"), duel.Foes);
        foreach (var foe in foes.Take(2)) group.AddMember(foe);
        foes[1].Def.AlertOthersOn = CharacterDef.AlertOthersOnType.Threat;
        // No member has a target yet, so this tick must leave the group asleep.
        group.Tick();
        Assert.False(group.IsAlerted);

        foes[1].Blackboard.Blind = false;
        foes[1].TargetFinder.InstantTargetSweep();
        group.Tick();
        // Joins after the alarm was raised and is woken all the same.
        group.AddMember(foes[2]);
        Assert.All(foes, foe => Assert.True(foe._alerted));
    }
}
