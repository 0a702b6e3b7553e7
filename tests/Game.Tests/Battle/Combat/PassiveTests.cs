/*
 * Checks when passives act and what holds them back. Make builds a passive for a trigger, AddBonus
 * gives it to the duel's hero, something happens, and ConsumePassivesTriggered answers how many
 * acted since it was last asked. The Events table feeds one theory, which runs each row in a duel
 * of its own. The other tests alter what Make returns, to add limits, stat bonuses or summons, and
 * some of them measure the result by damage dealt or by the number of characters.
 */
using Game.Battle;
using static Game.Battle.Combat;
using static Game.Battle.CombatMaths;
using Trigger = Game.Battle.PassiveDef.TriggerType;

public class PassiveTests
{
    /// What happens, and how often a passive of the hero with the trigger (and its value) acts on it.
    public static TheoryData<string, Trigger, float, Action<Duel>, int> Events => new()
    {
        { "a hit", Trigger.PassiveOwnerTakesDamage, 0, duel => duel.Hit(duel.Foe, duel.Hero, 100), 1 },
        { "a hit", Trigger.PassiveOwnerLosesHealth, 0, duel => duel.Hit(duel.Foe, duel.Hero, 100), 1 },
        { "a hit", Trigger.PassiveOwnerLosesArmor, 0, duel => duel.Hit(duel.Foe, duel.Hero, 100), 0 },
        { "a hit to 45 %, and to 35 %", Trigger.TakeDamageWhenCrossedThreshold, 0.5f,
            duel => { duel.Hit(duel.Foe, duel.Hero, 550); duel.Hit(duel.Foe, duel.Hero, 100); }, 1 },
        { "a hit to 45 %, and to 35 %", Trigger.TakeDamageWhenBelowThreshold, 0.5f,
            duel => { duel.Hit(duel.Foe, duel.Hero, 550); duel.Hit(duel.Foe, duel.Hero, 100); }, 2 },
        { "dealing 10 %, then 30 %", Trigger.TakeDamagePercentage, 0.2f,
            duel => { duel.Hit(duel.Hero, duel.Foe, 100); duel.Hit(duel.Hero, duel.Foe, 300); }, 1 },
        { "a special hit", Trigger.TakeDamageSpecialAbility, 0, duel => duel.Hit(duel.Hero, duel.Foe, 100, PowerTags.SpecialAbility), 1 },
        { "a special kill", Trigger.TakeDamageSpecialAbility, 0, duel => duel.Hit(duel.Hero, duel.Foe, 2000, PowerTags.SpecialAbility), 0 },
        { "a special kill", Trigger.HeroKilledSomeoneBySpecialAbility, 0, duel => duel.Hit(duel.Hero, duel.Foe, 2000, PowerTags.SpecialAbility), 1 },
        { "a kill", Trigger.HeroKilledSomeoneByRegularAttack, 0, duel => duel.Hit(duel.Hero, duel.Foe, 2000), 1 },
        { "a friend's kill", Trigger.HeroKilledSomeoneByRegularAttack, 0, duel => duel.Hit(duel.Heroes[1], duel.Foe, 2000), 0 },
        { "a friend's kill", Trigger.AnyHeroKilledSomeone, 0, duel => duel.Hit(duel.Heroes[1], duel.Foe, 2000), 1 },
        { "a friend's kill", Trigger.AnyOnHeroTeamKilledSomeone, 0, duel => duel.Hit(duel.Heroes[1], duel.Foe, 2000), 1 },
        { "a critical hit", Trigger.HeroPerformedCriticalHit, 0, duel => duel.Hit(duel.Hero, duel.Foe, Critical), 1 },
        { "a friend's critical hit", Trigger.AnyHeroPerformedCriticalHit, 0, duel => duel.Hit(duel.Heroes[1], duel.Foe, Critical), 1 },
        { "six hits, every third counts", Trigger.TakeDamageRegularAttackSameTarget, 3,
            duel => { for (uint i = 1; i <= 6; i++) duel.Hit(duel.Hero, duel.Foe, new PowerDef { BaseDamage = 1 }, cluster: i); }, 2 },
        { "a stunned foe", Trigger.EnemyDebuffed, 0, duel => duel.Put(duel.Foe, SideEffectId.Stunned), 1 },
        { "a hit on a stunned foe", Trigger.TakeDamageDebuffed, 0, duel => { duel.Put(duel.Foe, SideEffectId.Stunned); duel.Hit(duel.Hero, duel.Foe, 1); }, 1 },
        { "a stun", Trigger.DebuffReceived, 0, duel => duel.Put(duel.Hero, SideEffectId.Stunned), 1 },
        { "a slow-down", Trigger.DebuffReceived, 0, duel => duel.Put(duel.Hero, SideEffectId.Slowed), 0 },
        { "a buff", Trigger.BuffReceived, 0, duel => duel.Put(duel.Hero, SideEffectId.Speed), 1 },
        { "a buff", Trigger.AnotherHeroBuffed, 0, duel => duel.Put(duel.Hero, SideEffectId.Speed), 0 },
        { "a friend's buff", Trigger.AnotherHeroBuffed, 0, duel => duel.Put(duel.Heroes[1], SideEffectId.Speed), 1 },
        { "healing by 30, then 60", Trigger.HealedByAtLeast, 50, duel => { Heal(duel, 30); Heal(duel, 60); }, 1 },
        { "special healing", Trigger.HeroHealedFromSpecialAbility, 0,
            duel => duel.Hit(duel.Hero, duel.Heroes[1], new PowerDef { DirectHealing = 5 }, PowerTags.SpecialAbility), 1 },
        { "a friend at 40 % for a second", Trigger.ContinuousWhileTeamHeroHPBelow, 0.5f,
            duel => { duel.Hit(duel.Foe, duel.Heroes[1], 600); duel.Wait(1.1f); }, 2 },
        { "a second", Trigger.Continuous, 0, duel => duel.Wait(1.1f), 2 },
        { "the room's start", Trigger.RoomStart, 0, duel => duel.Scene.PassiveBonuses.OnPlacementRoomStarted(), 1 },
        { "the hero's birth", Trigger.Creation, 0, duel => duel.Scene.PassiveBonuses.OnCharacterCreated(duel.Hero), 1 },
    };

    /// <summary>
    /// A rate of 10 is far above certainty, so the hit is critical whatever the dice say.
    /// </summary>
    private static PowerDef Critical => new() { BaseDamage = 10, CanLandCriticalHit = true, CriticalRate = 10, CriticalDamage = 1 };

    /// <summary>
    /// The second hero does the healing, so the duel needs two. In the table the healed hero is
    /// unhurt, so HealedByAtLeast goes by the healing given, not by the health gained: 60 reaches
    /// the 50, 30 doesn't.
    /// </summary>
    private static void Heal(Duel duel, float by) => duel.Hit(duel.Heroes[1], duel.Hero, new PowerDef { DirectHealing = by });

    /// <summary>
    /// The value goes in twice, as a threshold and, cut to a whole number, as a hit count; the
    /// trigger decides which matters. Stunned is the sole debuff listed, so being slowed sets
    /// nothing off. Ticks of 0.5 seconds give two in a wait of 1.1. The empty power lets a passive
    /// act without changing anybody's health.
    /// </summary>
    private static PassiveDef Make(Trigger trigger, float value = 0) => new()
    {
        Trigger = trigger, TriggerValues = [value], TriggerSameTargetHitCounts = [(int)value], DebuffTypes = [SideEffectId.Stunned],
        ContinuousTriggerTickTimes = [0.5f],
        Effect = PassiveDef.EffectType.ResolvePower, PowerDefs = [new PowerDef()],
    };

    /// <summary>
    /// With a threshold of 0.5, a hit of 550 leaves 45 % and crosses it; the next 100 leaves 35 %,
    /// which is below but no new crossing, hence 1 and 2. Of six hits with every third counting,
    /// the third and the sixth act; each has its own cluster, so they don't pass for one attack.
    /// </summary>
    [Theory, MemberData(nameof(Events))]
    public void A_passive_waits_for_its_moment(string what, Trigger trigger, float value, Action<Duel> happen, int times)
    {
        using var duel = new Duel(heroes: 2);
        duel.Scene.PassiveBonuses.AddBonus(duel.Hero, Make(trigger, value), 1, null);
        // Empties the count, so that anything set off while the bonus was added isn't put down to
        // the event.
        duel.Scene.PassiveBonuses.ConsumePassivesTriggered();
        happen(duel);
        // The description takes part in the comparison so that a failure names its row.
        Assert.Equal((what, times), (what, duel.Scene.PassiveBonuses.ConsumePassivesTriggered()));
    }

    [Fact]
    public void Stock_cooldown_and_every_so_many_attempts_hold_it_back()
    {
        using var duel = new Duel();
        // It may act twice in all, at least a second apart, and on every third attempt.
        var passive = Make(Trigger.PassiveOwnerTakesDamage);
        (passive.TriggerCounts, passive.TriggerCooldowns, passive.TriggerEveryCounts) = ([2], [1], [3]);
        duel.Scene.PassiveBonuses.AddBonus(duel.Hero, passive, 1, null);

        var acted = new List<int>();
        foreach (float pause in new[] { 0, 1.1f, 1.1f, 1.1f })
        {
            // The later pauses of 1.1 seconds outlast the cooldown. The first two rounds use up
            // the stock of 2, so the last two stay at 0 although the cooldown is over.
            duel.Wait(pause);
            for (int i = 0; i < 4; i++) duel.Hit(duel.Foe, duel.Hero, 1);       // the fourth comes too early
            acted.Add(duel.Scene.PassiveBonuses.ConsumePassivesTriggered());
        }
        Assert.Equal([1, 1, 0, 0], acted);
    }

    [Fact]
    public void A_bonus_of_the_weak_ends_when_they_recover()
    {
        using var duel = new Duel();
        // A DamagePercent of 1 adds the whole damage once more, so a strike of 10 becomes 20 while
        // the bonus holds.
        var passive = Make(Trigger.TakeDamageWhenCrossedAndStayBelowThreshold, 0.3f);
        (passive.Effect, passive.StatBonuses) = (PassiveDef.EffectType.GainStats, [new StatBonusDef { DamagePercent = 1 }]);
        duel.Scene.PassiveBonuses.AddBonus(duel.Hero, passive, 1, null);

        float Strike() => duel.Hit(duel.Hero, duel.Foe, 10);
        Assert.Equal(10, Strike(), 0.01f);
        duel.Hit(duel.Foe, duel.Hero, 710);
        // The first hit left 290 of 1000, below the threshold of 300. This one strikes below it
        // again and must not add a second bonus, or the strike would do 30.
        duel.Hit(duel.Foe, duel.Hero, 10);
        Assert.Equal(20, Strike(), 0.01f);
        duel.Hit(null, duel.Hero, new PowerDef { DirectHealing = 25 });     // 30.5 %: within the margin
        Assert.Equal(20, Strike(), 0.01f);
        // 305 + 15 = 320, or 32 %, which is past the margin above the threshold, so the bonus
        // ends.
        duel.Hit(null, duel.Hero, new PowerDef { DirectHealing = 15 });
        Assert.Equal(10, Strike(), 0.01f);
    }

    [Fact]
    public void A_passive_that_summons_does_not_upset_the_others()
    {
        using var duel = new Duel();
        var (bonuses, summoning) = (duel.Scene.PassiveBonuses, Make(Trigger.PassiveOwnerTakesDamage));
        // The summoned character joins the battle while the passives for the same hit are still
        // being worked through. All three must get their turn all the same.
        summoning.PowerDefs = [new PowerDef { Summon = new SummonDef { CharacterId = Proto.CharacterTypeId.ShieldlessPig } }];
        for (int i = 0; i < 3; i++) bonuses.AddBonus(duel.Hero, summoning, 1, null);
        // Counted just before the hit, so the difference is what the passives summoned.
        int before = duel.Characters.Count;
        duel.Hit(duel.Foe, duel.Hero, 1);
        Assert.Equal(before + 3, duel.Characters.Count);
    }
}
