/*
 * Checks how damage, healing, death and bonuses change the numbers of a character. Hit sends a
 * parcel through ReceiveDamage, the same entry for each test that deals damage, and Give first
 * sets health and armour to round values so that the results can be worked out by hand. Further
 * tests follow a hero through death and revival, count critical hits over many tries, and compare
 * attack and hitpoints before and after bonuses.
 */
using Battles;
using Engine;
using Game.Battle;
using Proto;
using static Battles.Fighter;
using static Game.Battle.Combat;
using PowerTags = Game.Battle.Combat.PowerTags;
using Stat = Game.Battle.AnalyticsData.Stat;

public sealed class HealthTests
{
    private const CharacterTypeId Wizard = CharacterTypeId.PellixGenericWizard, Pig = CharacterTypeId.ShieldlessPig;

    /// <summary>
    /// Without an attacker the source is null, which ReceiveDamage has to accept. The tests that
    /// look at the attacker's statistics pass one.
    /// </summary>
    private static void Hit(CharacterGo target, float damage, bool residual = false, PowerTags tags = PowerTags.None, CharacterGo? by = null) =>
        target.ReceiveDamage(new DamageParcel
    {
        Damage = new DamageStruct { AttackDamage = damage }, ApplyResidualDamageToHealth = residual, PowerTags = tags, SourceCharacter = by,
    });

    /// <summary>
    /// The capacity has to be set before filling up, since SetToCapacity fills to whatever the
    /// capacity is at that moment.
    /// </summary>
    private static CharacterGo Give(CharacterGo character, float health, float armor)
    {
        character._health.SetNewCapacity(health);
        character._health.SetToCapacity();
        character._armor.SetNewCapacity(armor);
        character._armor.SetToCapacity();
        return character;
    }

    /// <summary>
    /// With 50 armour, a hit of 80 leaves 30 over. Normally these are lost and health stays at 100;
    /// with residual damage they go on and leave 70.
    /// </summary>
    [Theory]
    [InlineData(50, 80, false, 0, 100)]      // armour takes a whole hit, however large,
    [InlineData(50, 80, true, 0, 70)]        // unless what is left goes on
    [InlineData(50, 30, true, 20, 100)]
    [InlineData(0, 30, false, 0, 70)]
    public void Armour_is_hit_first(float armor, float damage, bool residual, float armorLeft, float healthLeft)
    {
        using var battle = Battle.With(Hero(Wizard, 3, 2));
        var hero = Give(battle.Heroes[0], 100, armor);
        Hit(hero, damage, residual);
        Assert.Equal((armorLeft, healthLeft), (hero.Armor, hero.Hitpoints));
        // Broken armour loses its capacity too, so there is nothing left to refill.
        if (armorLeft == 0) Assert.Equal(0, hero._armor.Capacity);
    }

    /// <summary>
    /// A share of 0.2 of 500 hitpoints adds 100 to the 300 armour. The negative share would take
    /// 100 away but counts as zero.
    /// </summary>
    [Theory]
    [InlineData(0.2f, 100)]
    [InlineData(-0.2f, 0)]      // it never takes any away
    public void Some_bonuses_turn_health_into_armour(float share, float more) =>
        Assert.Equal(300 + more, CombatMaths.CalculateScaledCharacterArmorWithStatBonus(new CharacterDef { Armor = 300 },
            new Game.Battle.StatBonusDef { ArmorPercentOfHitpoints = share }, 1, 1, null, hitpoints: 500));

    /// <summary>
    /// One hit is booked under one kind even when it carries several tags. As the cases show, the
    /// special ability goes before the slingshot, and a critical hit before the special ability.
    /// </summary>
    [Theory]
    [InlineData(PowerTags.None, Stat.BaseDamageDealt)]
    [InlineData(PowerTags.Slingshot, Stat.SlingshotDamageDealt)]
    [InlineData(PowerTags.Slingshot | PowerTags.SpecialAbility, Stat.SpecialAbilityDamageDealt)]
    [InlineData(PowerTags.SpecialAbility | PowerTags.CriticalAttack, Stat.CritDamageDealt)]
    public void A_deadly_hit_counts_only_for_what_was_there(PowerTags tags, Stat stat)
    {
        using var battle = Battle.With(Hero(Wizard, 0, 0), Enemy(Pig, 6, 12));
        var (hero, pig) = (battle.Heroes[0], Give(battle.Enemies[0], 100, 0));
        // Of the 5000 only the 100 hitpoints that the pig had are booked, for the attacker as
        // dealt and for the pig as received.
        Hit(pig, 5000, tags: tags, by: hero);
        Assert.True(pig.IsDead());
        Assert.Equal((100, 100), (hero.Analytics.ServerStats.GetFloat((int)stat), pig.Analytics.ServerStats.GetFloat((int)Stat.DamageReceived)));
    }

    [Fact]
    public void The_dead_feel_nothing_until_they_are_revived()
    {
        using var battle = Battle.With(Hero(Wizard, 3, 2));
        var hero = battle.Heroes[0];
        // Filled before the death, so that the revival can show that the charge was kept.
        hero._specialCharger.SetCharge(1);
        Hit(hero, 1e6f, residual: true);
        // Neither healing nor armour may reach a character without hitpoints; Revive is the only
        // way back used here.
        hero.ReceiveHealing(500, 0, PowerTags.None, "test");
        hero.ReceiveArmor(500);
        Assert.Equal((0, 0), (hero.Hitpoints, hero.Armor));
        // Dying takes time. The test waits for Dead before it revives, so that the revival starts
        // from a finished death.
        Assert.True(battle.StepUntil(() => hero.Alive == CharacterGo.AliveState.Dead, 30));

        hero.Revive(new Vector2(250, 350), 45, keepPowerCharge: true);
        battle.Step(2);
        Assert.True(hero.IsActiveAndNotDead());
        Assert.Equal((hero.MaxHitpoints, 1, CharacterGo.BrainId.LookForFight), (hero.Hitpoints, hero._specialCharger.ChargeNormalized, hero.CurrentBrainId));
    }

    [Fact]
    public void Without_a_death_to_play_a_body_is_gone_at_once()
    {
        using var battle = Battle.With(Hero(Wizard, 0, 0), Enemy(Pig, 6, 12));
        // The last argument decides whether a death is played. With false the pig skips Dying and
        // is inactive before the battle steps again.
        battle.Enemies[0].DieOnServer(null, CombatMaths.TeamId.None, "test", false);
        Assert.Equal((CharacterGo.AliveState.Dead, false), (battle.Enemies[0].Alive, battle.Enemies[0].IsActive()));
    }

    /// <summary>
    /// A rate of 0.25 over 2000 tries makes 500. Independent draws would stray by about 19 as a
    /// matter of course, so a band of 20 either way asks for something steadier. The count has to
    /// hold even though a critical hit is never followed by another.
    /// </summary>
    [Fact]
    public void Critical_hits_come_about_as_often_as_they_should_and_never_twice_in_a_row()
    {
        using var battle = Battle.With(Hero(Wizard, 3, 2));
        var power = new Game.Battle.PowerDef { CanLandCriticalHit = true, CriticalRate = 0.25f };
        int criticals = 0;
        bool last = false;
        for (int i = 0; i < 2000; i++)
        {
            bool isCritical = battle.Heroes[0].LogAndCheckForCriticalHit(power, 1);
            Assert.False(isCritical && last);
            if (isCritical) criticals++;
            last = isCritical;
        }
        Assert.InRange(criticals, 480, 520);
    }

    [Fact]
    public void Bonuses_and_weakness_change_what_an_attack_does()
    {
        using var battle = Battle.With(Hero(Wizard, 3, 2));
        var hero = battle.Heroes[0];
        var power = new Game.Battle.PowerDef { BaseDamage = 100 };
        // Both are read before any bonus, as the values to compare with.
        float plain = hero.CalculateAttack(power, 1, 1, PowerTags.RegularAttack), health = hero.MaxHitpoints;
        // Half health makes it visible below whether the fraction is kept when the maximum
        // changes.
        hero._health.SetFraction(0.5f);

        var bonus = new Game.Battle.StatBonusDef { DamagePercent = 0.5f, DamageAbs = 10, HitpointsPercent = 1 };
        hero.ApplyPassiveStatBonus(bonus, StatBonusComponent.StatBonusCondition.RegularAbility, false);
        // The regular attack gives 100 * 1.5 + 10 = 160. The special ability stays at 100, because
        // the bonus was applied for regular abilities only.
        Assert.Equal((100, 160, 100), (plain, hero.CalculateAttack(power, 1, 1, PowerTags.RegularAttack),
            hero.CalculateAttack(power, 1, 1, PowerTags.SpecialAbility)));

        hero.ApplyBoostStatBonus(bonus, false, false, false, keepHpFraction: true);
        // The hero stays at half of a doubled maximum, which equals the old maximum. Removing the
        // boost halves both numbers again.
        Assert.Equal((health * 2, health), (hero.MaxHitpoints, hero.Hitpoints));
        hero.RemoveBoostStatBonuses(false, keepHpFraction: true);
        Assert.Equal((health, health / 2), (hero.MaxHitpoints, hero.Hitpoints));
    }
}
