/*
 * Plays out blows between a hero and a foe and compares what side effects do to damage, healing,
 * speed, targeting and control with numbers worked out by hand. A test opens a Duel, puts an
 * effect on with Put, then strikes with Hit or lets time pass with Wait. Where the size of a blow
 * counts, Author comes first and overwrites the multipliers, so that the expected numbers do not
 * hang on the game's balance. Hit returns the hitpoints lost, so healing comes back negative.
 */
using Game.Battle;
using static Game.Battle.Combat;
using static Game.Battle.CombatMaths.SideEffectId;
using SideEffectId = Game.Battle.CombatMaths.SideEffectId;

/// Every side effect does in a battle what it says.
public class SideEffectTests
{
    /// Factors on: walking, attacking speed, damage dealt, damage taken, healing.
    [Theory]
    [InlineData(Vulnerable, 1, 1, 1, 1.75, 1)]
    [InlineData(Dazed, 0.4, 0.8, 1, 1, 1)]
    [InlineData(Enraged, 1, 1.25, 1.5, 1, 1)]
    [InlineData(Protected, 1, 1, 1, 0, 1)]
    [InlineData(Taunted, 1, 1, 0.9, 1, 1)]
    [InlineData(Slowed, 0.5, 1, 1, 1, 1)]
    [InlineData(Weakened, 1, 1, 0.54, 1, 1)]                // (100 - 10) * 0.6
    [InlineData(Chilled, 0.7, 0.65, 0.85, 1, 1)]
    [InlineData(HealingCurse, 1, 1, 1, 1, 0.3)]
    [InlineData(Fortitude, 1, 1, 1.2, 1, 1)]
    [InlineData(Trapped, 0.1, 1, 1, 1.3, 1)]
    [InlineData(Speed, 1.6, 1, 1, 1, 1)]
    [InlineData(Frailty, 1, 1, 0.45, 1.9, 1)]
    public void It_changes_how_a_character_fights(SideEffectId effect, float walk, float attackSpeed, float dealt, float taken, float healed)
    {
        using var duel = new Duel();
        Author(duel);
        var (hero, foe) = (duel.Hero, duel.Foe);
        // Both speeds are read before the effect is put on. The last assertion divides by them, so
        // the hero's own base speed drops out and the factor of the effect remains.
        float speed = hero.CalculateWalkSpeedMultiplier(), attacking = hero.CalculateAttackSpeedMultiplier(false);
        duel.Put(hero, effect, source: foe);

        // Compares the whole set of flags, so an effect that drags another one along fails here
        // too.
        Assert.Equal(effect, hero.SideEffectComponent.ActiveSideEffects);
        // Foe strikes hero, which measures damage taken: Vulnerable gives 1.75 * 100 = 175,
        // Protected gives 0. Fortitude can stay at 100 although it doubles defence, because this
        // hero brings none to double.
        Assert.Equal(taken * 100, duel.Hit(foe, hero, 100), 0.01f);
        Assert.Equal(dealt * 100, duel.Hit(hero, foe, 100), 0.01f);
        // The hero is brought down to half first, since nobody can be healed above full health.
        // With HealingCurse 50 becomes 0.3 * 50 = 15, which Hit reports as -15. The source is
        // null, so no healer's own factors come in.
        Assert.Equal(-healed * 50, duel.Hit(null, Hurt(hero), new PowerDef { DirectHealing = 50 }), 0.01f);
        // Unlike the blows above this has no tolerance: the quotients must be the very floats of
        // the row.
        Assert.Equal((walk, attackSpeed), (hero.CalculateWalkSpeedMultiplier() / speed, hero.CalculateAttackSpeedMultiplier(false) / attacking));
    }

    /// <summary>
    /// The order of the steps is what counts: rage multiplies, weakness subtracts and then
    /// multiplies, cold multiplies last. 100 * 1.5 = 150, less 10 is 140, times 0.6 is 84.
    /// Subtracting before the rage would give 90 * 1.5 * 0.6 = 81.
    /// </summary>
    [Fact]
    public void Weakness_comes_off_what_rage_has_added_and_cold_takes_its_share_of_both()
    {
        using var duel = new Duel();
        Author(duel);
        duel.Put(duel.Hero, Enraged, source: duel.Foe);
        duel.Put(duel.Hero, Weakened, source: duel.Foe);
        Assert.Equal((100 * 1.5f - 10) * 0.6f, duel.Hit(duel.Hero, duel.Foe, 100), 0.01f);
        duel.Put(duel.Hero, Chilled, source: duel.Foe);
        // The first two effects are still on, so cold works on the 84 from above: 84 * 0.85 =
        // 71.4.
        Assert.Equal((100 * 1.5f - 10) * 0.6f * 0.85f, duel.Hit(duel.Hero, duel.Foe, 100), 0.01f);
    }

    [Theory]
    [InlineData(Frozen)]
    [InlineData(Frightened)]
    [InlineData(Stunned)]
    public void Crowd_control_takes_a_character_over_until_it_is_over(SideEffectId effect)
    {
        using var duel = new Duel();
        duel.Put(duel.Foe, effect, 1);
        Assert.Equal(CharacterGo.BrainId.ExternalInfluence, duel.Foe.CurrentBrainId);
        Assert.True(duel.Foe.AbilityIsBlocked(duel.Foe.RegularAttack!, true));
        // The effect was put on for 1 second; the 0.2 beyond it leave time for the update that
        // gives the character back.
        duel.Wait(1.2f);
        Assert.False(duel.Foe.SideEffectComponent.HasSideEffect(CrowdControl));
        Assert.False(duel.Foe.ShouldHandleExternalInfluences());
    }

    [Fact]
    public void Revenge_reflects_melee_hits()
    {
        // The high defence sets the blow apart from what gets through: 100 are struck and 25
        // arrive. A reflection of half therefore costs the hero 50 if it is taken from the blow,
        // and 12.5 if it is taken from the damage.
        using var duel = new Duel(foe: def => def.Defense = 1000);
        Author(duel);
        duel.Put(duel.Foe, Revenge);
        Assert.Equal(25, duel.Hit(duel.Hero, duel.Foe, 100, PowerTags.Melee), 0.01f);
        Assert.Equal(950, duel.Hero.Hitpoints, 0.01f);          // half of the blow, not of what got through
        // The same blow without the Melee tag. The hero's hitpoints stay at 950, so it is the tag
        // that decides about the reflection.
        duel.Hit(duel.Hero, duel.Foe, 100, PowerTags.Projectile);
        Assert.Equal(950, duel.Hero.Hitpoints, 0.01f);
    }

    [Fact]
    public void Vampirism_heals_by_a_share_of_the_damage()
    {
        using var duel = new Duel();
        Author(duel);
        duel.Put(duel.Hero, Vampirism);
        // Healing needs a wound to show: half of 1000 hitpoints is 500, and a quarter of the 100
        // damage dealt brings it to 525.
        Hurt(duel.Hero);
        duel.Hit(duel.Hero, duel.Foe, 100);
        Assert.Equal(525, duel.Hero.Hitpoints, 0.01f);
    }

    [Fact]
    public void Fortitude_doubles_defence()
    {
        using var duel = new Duel(foe: def => def.Defense = 500);
        Author(duel);
        // Both results fit damage * 1000 / (1000 + 3 * defence): 500 lets 40 of 100 through, and
        // the doubled 1000 lets 25 through. Twice the defence thus does not halve the damage.
        Assert.Equal(40, duel.Hit(duel.Hero, duel.Foe, 100), 0.01f);
        duel.Put(duel.Foe, Fortitude);
        Assert.Equal(25, duel.Hit(duel.Hero, duel.Foe, 100), 0.01f);
    }

    [Fact]
    public void Nobody_aims_at_the_untargetable()
    {
        using var duel = new Duel();
        // The foe has to be found first, or its absence further down would prove nothing about the
        // effect.
        Assert.Contains(duel.Foe, duel.Scene.Registry.QueryAllCharacters(true).NotUntargetable().Resolve());
        duel.Put(duel.Foe, Untargetable);
        Assert.DoesNotContain(duel.Foe, duel.Scene.Registry.QueryAllCharacters(true).NotUntargetable().Resolve());
    }

    /// <summary>
    /// The heroes taunt one after another with no Wait in between, so the earlier taunts have not
    /// run out when the next begins. The latest must win, and as the three take turns, a choice by
    /// distance or order could not pass.
    /// </summary>
    [Fact]
    public void A_taunt_chooses_the_target()
    {
        using var duel = new Duel(heroes: 3);
        // A blind foe finds no target, so its sight is given back before the sweeps.
        duel.Foe.Blackboard.Blind = false;
        foreach (var hero in duel.Heroes)
        {
            duel.Put(duel.Foe, Taunted, 2, hero);
            duel.Foe.TargetFinder.InstantTargetSweep();
            Assert.Same(hero, duel.Foe.TargetFinder.BestFoundTarget);
        }
    }

    [Fact]
    public void The_trapped_are_pulled_but_not_knocked_back()
    {
        using var duel = new Duel();
        var (foe, from) = (duel.Foe, duel.Foe.Position);
        // One power carries both movements: a push of 100 and a pull towards the hero of 0.2 s *
        // 300 = 60 at most. The limits of 50 and 30 below lie under these, so the test asks for
        // the direction and not for an exact place.
        var push = new PowerDef
        {
            KnockBackDistance = 100, KnockBackSpeed = 400, KnockBackDirection = Game.Battle.CombatMaths.DirectionType.SourceCharacterAngle,
            PullPower = new() { Time = 0.2f, Speed = 300, TargetIsSourceCharacter = true },
        };
        duel.Hit(duel.Hero, foe, push);
        duel.Wait(1);
        Assert.True(foe.Position.Y > from.Y + 50, $"{foe.Position} should be further away than {from}");

        (from, _) = (foe.Position, 0);
        // The starting point was just taken anew, where the first push left the foe; measured from
        // the old one the pull could be hidden by that push.
        duel.Put(foe, Trapped);
        duel.Hit(duel.Hero, foe, push);
        duel.Wait(1);
        Assert.True(foe.Position.Y < from.Y - 30, $"{foe.Position} should be nearer than {from}");
    }

    [Fact]
    public void A_cleansing_ends_debuffs_and_keeps_them_off()
    {
        using var duel = new Duel();
        var effects = duel.Hero.SideEffectComponent;
        duel.Put(duel.Hero, Slowed);
        duel.Put(duel.Hero, Speed);
        // Slowed and Speed are on already, so this shows that the cleansing tells debuffs from
        // buffs and works on what was there before it.
        duel.Put(duel.Hero, HealDebuffs, 2);
        duel.Wait(0.1f);
        Assert.Equal(Speed | HealDebuffs, effects.ActiveSideEffects);
        // The cleansing still has most of its 2 seconds left, so the stun is turned away instead
        // of being put on and removed later.
        duel.Put(duel.Hero, Stunned);
        Assert.False(effects.HasSideEffect(Stunned));
        // Outlasts the 2 seconds of HealDebuffs. The same stun then takes hold, so it was the
        // cleansing that kept it off and not an immunity.
        duel.Wait(2.1f);
        duel.Put(duel.Hero, Stunned);
        Assert.True(effects.HasSideEffect(Stunned));
    }

    /// <summary>
    /// Three curses of the hero's side lie on one foe, at levels 2, 5 and 5. On its death one
    /// creature appears and not three, so the strongest curse wins and a tie does not summon twice.
    /// </summary>
    [Fact]
    public void The_highest_curse_of_a_side_summons()
    {
        using var duel = new Duel();
        var summon = new SummonDef { CharacterId = Proto.CharacterTypeId.ShieldlessPig, LevelAdd = 1 };
        foreach (float level in new[] { 2f, 5f, 5f })
            duel.Foe.SideEffectComponent.TriggerSideEffect(0, level, null, duel.Hero.Team,
                new SideEffectDef { SideEffectId = SummonCurse, SideEffectTimer = 9, SideEffectParams = new() { Summon = summon } }, true);
        int before = duel.Characters.Count;
        // Far more than the foe's hitpoints, for the curse takes effect when its bearer dies.
        duel.Hit(duel.Hero, duel.Foe, 2000);
        duel.Wait(0.1f);
        Assert.Equal(before + 1, duel.Characters.Count);
        // The newest character has level 5 of the strongest curse plus LevelAdd 1 = 6, and fights
        // for the side that laid the curse.
        Assert.Equal((6, true), (duel.Characters[^1].Level,
            Game.Battle.CombatMaths.IsTeamInMask(duel.Characters[^1].Team, Game.Battle.CombatMaths.TeamId.AllPlayerA)));
    }

    /// <summary>
    /// Two applications, of 1 and 2 seconds, run side by side. After 1.5 s the second still holds.
    /// The second spent with Combat disabled does not count, and 0.6 s more make 2.1, past the end.
    /// Had the times been added up to 3, the effect would still be there.
    /// </summary>
    [Fact]
    public void Every_application_runs_out_by_itself()
    {
        using var duel = new Duel();
        var effects = duel.Foe.SideEffectComponent;
        duel.Put(duel.Foe, Slowed, 1);
        duel.Put(duel.Foe, Slowed, 2);
        duel.Wait(1.5f);
        Assert.True(effects.HasSideEffect(Slowed));
        duel.Combat.Enabled = false;        // time stands still
        duel.Wait(1);
        Assert.True(effects.HasSideEffect(Slowed));
        duel.Combat.Enabled = true;
        duel.Wait(0.6f);
        Assert.False(effects.HasSideEffect(Slowed));
    }

    /// Resistance, least time, and seconds that are left of ten.
    [Theory]
    [InlineData(0, 0, 10)]
    [InlineData(20, 0, 5)]
    [InlineData(60, 0, 2.5)]
    [InlineData(60, 4, 4)]
    public void Resistance_shortens_it(float resistance, float least, float left)
    {
        // The rows fit time / (1 + resistance / 20): 10 s become 5 at 20 and 2.5 at 60. The least
        // time then lifts the result, from 2.5 to 4 in the last row.
        using var duel = new Duel(foe: def => def.MagicalResistance = resistance);
        duel.Foe.SideEffectComponent.TriggerSideEffect(0, 1, null, 0,
            new PowerDef { SideEffectId = Slowed, SideEffectTimer = 10, SideEffectMinTime = least }, false);
        // No time has passed since the effect began, so the debug text shows the full shortened
        // duration.
        Assert.Equal($"Slowed ({left:0.0}s), ", duel.Foe.SideEffectComponent.GetDebugString());
    }

    [Fact]
    public void Some_are_immune()
    {
        // Two ways to be immune: the foe lists Stunned itself, while the hero is of the Building
        // archetype and shrugs off Slowed without any list.
        using var duel = new Duel(foe: def => def.SideEffectImmunities = [Stunned], hero: def => def.ArcheType = ArcheType.Building);
        duel.Put(duel.Foe, Stunned);
        duel.Put(duel.Hero, Slowed);
        Assert.Equal((None, None), (duel.Foe.SideEffectComponent.ActiveSideEffects, duel.Hero.SideEffectComponent.ActiveSideEffects));
    }

    /// <summary>
    /// Halves the hitpoints and returns the same character, so that it can stand inside the
    /// argument list of a Hit.
    /// </summary>
    private static CharacterGo Hurt(CharacterGo character)
    {
        character.SetHitpointsFraction(0.5f, "Test");
        return character;
    }

    /// <summary>
    /// Writes the multipliers into the rules of this duel. They belong together with the rows and
    /// sums above: whoever changes one here must work out the expected numbers again, such as 0.54
    /// for Weakened from (100 - 10) * 0.6. The zero of Protected has no entry here.
    /// </summary>
    private static void Author(Duel duel)
    {
        var rules = duel.Rules;
        (rules.EnragedDamageMultiplier, rules.EnragedAttackSpeedMultiplier, rules.SlowedMoveSpeedMultiplier) = (1.5f, 1.25f, 0.5f);
        (rules.DazedMoveSpeedMultiplier, rules.DazedAttackSpeedMultiplier, rules.VulnerableDamageMultiplier, rules.TauntedDamageMultiplier) =
            (0.4f, 0.8f, 1.75f, 0.9f);
        (rules.WeakenedDamageSubtraction, rules.WeakenedDamageMultiplier, rules.HealingCurseMultiplier) = (10, 0.6f, 0.3f);
        (rules.ChilledMoveSpeedMultiplier, rules.ChilledAttackSpeedMultiplier, rules.ChilledAttackDamageMultiplier) = (0.7f, 0.65f, 0.85f);
        (rules.RevengeReflectedDamageMultiplier, rules.VampirismConversionPercent) = (0.5f, 0.25f);
        (rules.FortitudeDamageMultiplier, rules.FortitudeDefenseMultiplier, rules.SpeedMoveSpeedMultiplier) = (1.2f, 2, 1.6f);
        (rules.TrappedMoveSpeedMultiplier, rules.TrappedDamageMultiplier, rules.FrailtyDamageDealtMultiplier, rules.FrailtyDamageTakenMultiplier) =
            (0.1f, 1.3f, 0.45f, 1.9f);
    }
}
