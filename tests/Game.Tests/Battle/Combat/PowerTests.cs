/*
 * Checks what a power does to its target: defence, critical hits, areas, armour, chains of powers,
 * booked damage and harvests. Each test sets up a Duel, shaping the fighters through their
 * definitions where needed, and mostly reads the loss that Hit answers. Modifiers of 1 and round
 * hitpoints let the expected numbers be worked out by hand. Bookings are asked about through
 * Combat instead, and depend on the order of calls and on the time that passes.
 */
using Engine;
using Game.Battle;
using static Game.Battle.Combat;
using static Game.Battle.CombatMaths;

public class PowerTests
{
    /// Attack type, defence, resistance, and what gets through of 100.
    [Theory]
    [InlineData(AttackType.Normal, 500, 0, 40)]
    [InlineData(AttackType.Magical, 0, 1000, 25)]
    [InlineData(AttackType.Psychic, 1000, 0, 100)]          // the weaker defence counts
    public void Defence_takes_its_share(AttackType type, float defense, float resistance, float lost)
    {
        // The rows fit 1000 / (1000 + 3 * defence): 500 lets 40 % through, 1000 a quarter. Psychic
        // damage meets the lower of the two values, here 0.
        using var duel = new Duel(foe: def => (def.Defense, def.MagicalResistance) = (defense, resistance));
        Assert.Equal(lost, duel.Hit(duel.Hero, duel.Foe, new PowerDef { BaseDamage = 100, TypeOfAttack = type }), 0.01f);
        // Direct damage and the share of maximum health pass the defence by: 50 + 0.05 * 1000 =
        // 100, on top of what is left of the base damage.
        var power = new PowerDef { BaseDamage = 100, DirectDamage = 50, DamageFractionOfMaxHp = 0.05f, TypeOfAttack = type };
        Assert.Equal(100 + lost, duel.Hit(duel.Hero, duel.Foe, power), 0.01f);
    }

    [Fact]
    public void A_character_does_not_defend_itself_against_itself()
    {
        using var duel = new Duel(foe: def => def.Defense = 1000, level: 11);
        // Against itself BaseSelfDamage takes the place of BaseDamage. Level 11 makes it 100 *
        // 1.1^10 = 259.37, and the defence of 1000, which would leave a quarter, isn't applied.
        Assert.Equal(259.37f, duel.Hit(duel.Foe, duel.Foe, new PowerDef { BaseDamage = 1, BaseSelfDamage = 100 }), 0.01f);
    }

    [Fact]
    public void Critical_hits_come_at_their_rate_and_set_off_what_bonuses_add()
    {
        // The large health leaves room for 400 hits, about 45,700 in all.
        using var duel = new Duel(foe: def => (def.Health, def.CriticalResistance) = (100_000, 0.5f));
        duel.Hero.ApplyPassiveStatBonus(new StatBonusDef { OnCriticalHitPower = { new PowerDef { DirectDamage = 7 } } },
            StatBonusComponent.StatBonusCondition.Always, false);
        var power = new PowerDef { BaseDamage = 100, CanLandCriticalHit = true, CriticalRate = 0.25f, CriticalDamage = 1 };
        float lost = 0;
        for (int i = 0; i < 400; i++) lost += duel.Hit(duel.Hero, duel.Foe, power);
        // The plain part is 400 * 100. A critical hit adds 100, halved by the resistance, and the
        // bonus power's 7, so dividing by 57 gives the number of critical hits: about 100 at a
        // rate of 0.25.
        Assert.InRange((lost - 40_000) / (50 + 7), 90, 110);
    }

    [Fact]
    public void Who_is_held_by_the_player_takes_nothing()
    {
        using var duel = new Duel();
        duel.Hero.Blackboard.BeingPickedUp = true;
        Assert.Equal(0, duel.Hit(duel.Foe, duel.Hero, 100));
    }

    [Fact]
    public void An_area_hits_the_opponents_in_its_circle()
    {
        using var duel = new Duel(foes: 3);
        var foes = duel.Foes;
        var power = new PowerDef { BaseDamage = 100, IsAoe = true, RangeFilter = AreaCategory.Large };          // radius 275; they stand 200 apart
        // No target is named, so the aim's position is the centre. The foes stand 0, 200 and 400
        // from it, and the radius reaches the first two.
        duel.Combat.ResolvePower(duel.Hero, 1, 1, null, AimResult.Create(foes[0].Position, Vector2.Up, 0, CatchArea.None), power, 0, PowerTags.None);
        Assert.Equal([900, 900, 1000], foes.Select(foe => foe.Hitpoints));
        Assert.Equal(1000, duel.Hero.Hitpoints);
    }

    [Fact]
    public void Armour_holds_the_blow_that_breaks_it()
    {
        using var duel = new Duel(foe: def => def.Armor = 30);
        // The first blow takes the 30 of armour and its other 70 are lost; the second finds no
        // armour and costs health in full.
        Assert.Equal(30, duel.Hit(duel.Hero, duel.Foe, 100));
        Assert.Equal(100, duel.Hit(duel.Hero, duel.Foe, 100));
    }

    /// A bonus power that hits critically sets off the next one, for ever.
    [Fact]
    public void Powers_that_set_off_themselves_come_to_an_end()
    {
        using var duel = new Duel(foe: def => def.Health = 100_000);
        var endless = new PowerDef { BaseDamage = 1, CanLandCriticalHit = true, CriticalRate = 10 };
        // The bonus is the very power that sets it off, and its rate makes each hit critical, so
        // the chain can't end by chance.
        duel.Hero.ApplyPassiveStatBonus(new StatBonusDef { OnCriticalHitPower = { endless } }, StatBonusComponent.StatBonusCondition.Always, false);
        Assert.InRange(duel.Hit(duel.Hero, duel.Foe, endless), 2, 20);
        // Cutting the chain off is logged as an error. It has to be taken here, or the duel would
        // fail the test when disposed.
        Assert.Contains("without end", Assert.Single(duel.TakeErrors()));
    }

    [Fact]
    public void Damage_on_its_way_dooms_its_target()
    {
        using var duel = new Duel(foes: 2);
        var (combat, foe) = (duel.Combat, duel.Foe);
        // Answers the ticket by which the booking can be removed later.
        uint Book(float damage) => combat.BookDamage(duel.Hero, foe, new PowerDef { BaseDamage = damage }, PowerTags.None);

        uint first = Book(1000);
        Assert.False(combat.IsBookedToDie(foe));            // a point is left for rounding
        // 1000 booked against 1000 hitpoints isn't enough because of the spare point; 1002 is.
        uint second = Book(2);
        Assert.True(combat.IsBookedToDie(foe));
        Assert.True(combat.IsBookedBy(duel.Hero, foe));
        // This leaves 2 booked, far too little to kill, though the hero still has a booking on the
        // foe.
        combat.RemoveBooking(first);
        Assert.False(combat.IsBookedToDie(foe));
        combat.RemoveBooking(second);
        Assert.False(combat.IsBookedBy(duel.Hero, foe));

        Book(2000);
        // The ticket isn't used here, so the booking has to lapse by itself: it still holds after
        // 2 seconds and is gone after 3.2.
        duel.Wait(2);
        Assert.True(combat.IsBookedToDie(foe));
        duel.Wait(1.2f);                                    // whatever it was, it doesn't arrive any more
        Assert.False(combat.IsBookedToDie(foe));
        // A foe's damage to a hero isn't booked, so there is no ticket for it.
        Assert.Equal(INVALID_TICKET, combat.BookDamage(duel.Foe, duel.Hero, new PowerDef { BaseDamage = 10 }, PowerTags.None));
    }

    /// Of the attack's three hits it takes 80, 20 and nothing, half of it as health.
    [Fact]
    public void A_harvest_heals_up_to_its_cap()
    {
        using var duel = new Duel();
        // Half health leaves room for the healing to show.
        duel.Hero.SetHitpointsFraction(0.5f, "Test");
        PowerDef Scythe(float damage) => new()
        {
            BaseDamage = damage,
            Harvest = new HarvesterDef
            {
                Product = HarvestReceiverDef.HarvestResourceType.Hitpoints, DamageConversionFraction = 0.5f, ConvertedDamageCap = 100,
                Receiver = HarvesterDef.ReceiverType.Self,
                ForcedReceiverDef = new HarvestReceiverDef(),
            },
        };
        // The shared cluster makes the three hits one attack, so they draw on one cap of 100.
        foreach (float damage in new[] { 80, 50, 50 }) duel.Hit(duel.Hero, duel.Foe, Scythe(damage), cluster: 7);
        duel.Wait(4);           // it flies
        // 500 + 0.5 * 100 = 550. Without the cap the 180 damage would heal 90 and reach 590, which
        // lies outside the range.
        Assert.InRange(duel.Hero.Hitpoints, 549.9f, 580);       // the cap grows with the hero's rarity, where its record is known
    }
}
