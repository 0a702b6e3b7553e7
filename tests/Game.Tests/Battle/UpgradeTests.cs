/*
 * Checks how mods, levels, ranks and aspects turn authored definitions into those used in battle.
 * AbilityBuilder and SpellBuilder collect mods and build a result, while definitions can also be
 * modified directly, pass by pass. Two rules run through the tests: the authored definition stays
 * as it was, and what no mod touches is shared with the result by reference. Further tests cover
 * stat bonuses, passives and the conversion of an enum.
 */
using Core;
using Game.Battle;
using ModType = Game.Battle.IModdableDef.ModType;

public class UpgradeTests
{
    /// <summary>
    /// Each call makes new objects, so tests can tell by reference whether something was shared or
    /// copied.
    /// </summary>
    private static AbilityDef Beam() => new()
    {
        PowerTime = 1,
        Triggers = [new()],
        Beam = new() { Power = new() { BaseDamage = 10, SideEffectTimer = 2, SpellModIds = ["a"] }, StartEffects = [new()], DamagePeriodTime = 0.5f },
    };

    private static AbilityDef Build(AbilityDef ability, params AbilityModDef[] mods)
    {
        var builder = new AbilityBuilder(ability);
        foreach (var mod in mods) builder.ApplyMod(mod);
        return builder.Build(out _)!;
    }

    [Fact]
    public void An_ability_is_overridden_then_multiplied_then_added_to()
    {
        var authored = Beam();
        // Only the multiplier, the addition and the extra id are set: 10 * 2 = 20, 2 + 1 = 3, and
        // the power time stays 1.
        var twice = new AbilityModDef { Beam = new() { PowerMod = new() { BaseDamage_Multiplier = 2, SideEffectTimer_Addition = 1,
            AdditionalSpellModIds = ["b"] } } };
        var other = new AbilityModDef { PowerTime = 5,
            Beam = new() { Power = new() { BaseDamage = 30 }, OnlyDamageOnce = SerializableBool3.True, StartEffects = [] } };

        var built = Build(authored, twice);
        Assert.Equal((20, 3, 1), (built.Beam!.Power!.BaseDamage, built.Beam.Power.SideEffectTimer, built.PowerTime));
        Assert.Equal(["a", "b"], built.Beam.Power.SpellModIds!);

        // An override counts first, wherever it stands in the list.
        built = Build(authored, twice, other);
        // The damage is first set to 30 and then doubled to 60, although the doubling mod was
        // applied first. In list order it would end at 30.
        Assert.Equal((60, true, 5), (built.Beam!.Power!.BaseDamage, built.Beam.OnlyDamageOnce, built.PowerTime));
        // An empty list in a beam mod counts as not set, so the authored effects stay, as the very
        // same array.
        Assert.Same(authored.Beam!.StartEffects, built.Beam.StartEffects);

        // The builder must copy before it changes, as the authored ability serves other builds
        // too.
        Assert.Equal((10, 2, 1), (authored.Beam.Power!.BaseDamage, authored.Beam.Power.SideEffectTimer, authored.PowerTime));
    }

    [Fact]
    public void A_mod_imposes_only_what_is_set()
    {
        // Climbs the base types up to ModdableDef<> and returns its type argument, which is the
        // mod's type, or null for a type that isn't moddable.
        static Type? ModOf(Type? type) =>
            type is null
                ? null : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(ModdableDef<>) ? type.GetGenericArguments()[0] : ModOf(type.BaseType);
        var definitions = typeof(PowerDef).Assembly.GetTypes().Where(type => !type.IsAbstract && ModOf(type) is not null).ToArray();
        // Without this the loop below would pass even if reflection found nothing.
        Assert.NotEmpty(definitions);

        foreach (var type in definitions)
        {
            var definition = (IModdableDef)Activator.CreateInstance(type)!;
            // The values differ from 0 and false, so an unset field of the mod that is written
            // through by mistake would be noticed.
            foreach (var field in type.GetFields())
                if (field.FieldType == typeof(float)) field.SetValue(definition, 7f);
                else if (field.FieldType == typeof(int)) field.SetValue(definition, 7);
                else if (field.FieldType == typeof(bool)) field.SetValue(definition, true);
            var before = type.GetFields().Select(field => field.GetValue(definition)).ToArray();

            var mod = (IModdableDef.IModDef)Activator.CreateInstance(ModOf(type)!)!;
            // A freshly made mod goes through all the passes, and none of them may change a field.
            // A new definition is covered without a line here, but it and its mod need
            // constructors without parameters.
            foreach (var pass in Enum.GetValues<ModType>()) definition.Modify(mod, pass);
            Assert.Equal(before, type.GetFields().Select(field => field.GetValue(definition)));
        }
    }

    [Fact]
    public void Without_upgrades_there_is_nothing_to_build()
    {
        var (authored, other) = (Beam(), Beam());
        var builder = new AbilityBuilder(authored);
        // With no mods the authored object itself comes back, so a caller must not write to the
        // result.
        Assert.Same(authored, builder.Build(out bool changed));
        Assert.False(changed);

        builder.OverrideAbility(other);
        // An override alone counts as a change, though the result is again the given object and no
        // copy.
        Assert.Same(other, builder.Build(out changed));
        Assert.True(changed);

        // A mod for a kind that the ability doesn't have leaves its kind shared.
        Assert.Same(authored.Beam, Build(authored, new AbilityModDef { RangedCombat = new() { FlightPathWidth = 5 } }).Beam);
    }

    /// <summary>
    /// Levels count from 0 and ranks from 1, so level 1 and rank 2 take the first entry of their
    /// lists, and numbers beyond the end take the last. Entries replace each other: at level 9 the
    /// damage is 10 * 3 = 30, not 10 * 2 * 3.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 10, 1)]
    [InlineData(1, 1, 20, 1)]
    [InlineData(9, 1, 30, 1)]       // no further step
    [InlineData(1, 2, 20, 3)]
    [InlineData(2, 9, 30, 4)]       // of level and rank together
    public void A_special_ability_grows_with_level_and_star_rank(int level, int rank, float damage, float powerTime)
    {
        static SpecialAbilityLevelDef Stronger(float factor) => new() { Mod = new() { Beam = new() { PowerMod = new() { BaseDamage_Multiplier = factor } } } };
        var hero = new CharacterDef
        {
            SpecialAbility = Beam(),
            SpecialAbilityUpgrades = [Stronger(2), Stronger(3)],
            StarRankSpecialAbilityUpgrades = [new() { Mod = new() { PowerTime = 3 } }, new() { Mod = new() { PowerTime = 4 } }],
        };
        var builder = new AbilityBuilder(hero.SpecialAbility);
        hero.ApplySpecialAbilityUpgrades(builder, level, rank);
        var built = builder.Build(out _)!;
        Assert.Equal((damage, powerTime), (built.Beam!.Power!.BaseDamage, built.PowerTime));
    }

    [Fact]
    public void Lists_of_powers_and_empty_lists_follow_their_own_rules()
    {
        var spell = new IncantationAbilityDef { Powers = [new() { BaseDamage = 1 }, new() { BaseDamage = 2 }] };
        var second = spell.Powers[0];
        // Power mods belong to powers by position. A null keeps its power as the same object, here
        // the first, and the next one sets the second power's damage to 7.
        spell.Modify(new IncantationAbilityDef.ModDef { PowerMods = [null, new() { BaseDamage = 7 }] }, ModType.Override);
        Assert.Same(second, spell.Powers![0]);
        Assert.Equal(7, spell.Powers[1].BaseDamage);

        var twins = new GeminiAbilityDef { StartEffects = [new()] };
        twins.Modify(new GeminiAbilityDef.ModDef { StartEffects = [] }, ModType.Override);
        // Here an empty list does count and clears the effects, unlike in a beam mod.
        Assert.Empty(twins.StartEffects!);

        var summon = new SummonDef { Count = 3, Overrides = [new()] };
        summon.Modify(new SummonDef.ModDef { Count = 0, Overrides = [] }, ModType.Override);
        // For a summon a count of 0 is a real value and is imposed, while an empty list of
        // overrides is ignored.
        Assert.Equal((0, 1), (summon.Count, summon.Overrides!.Length));
    }

    [Fact]
    public void A_spell_is_overridden_then_added_to_then_multiplied()
    {
        var authored = new SpellDef
        {
            ManaCost = 4,
            Arrow = new() { Power = new() { BaseDamage = 10 } },
            Moving = new() { CatchArea = new() { LineWidth = 50, LineLength = 400 } },
            Mods = [new() { Id = "wide", ManaCost = 0, Arrow = new() { NumArrows = 12 }, Moving = new() { CatchArea = new() { LineWidth = 90 } } },
                new() { Id = "dear", ManaCost = 3 }],
        };
        var builder = new SpellBuilder(authored);
        Assert.Same(authored, builder.Build());

        builder.ApplyMod(authored.GetSpellMod("wide"));
        var built = builder.Build();
        // A mana cost of 0 in a mod means not set, so 4 remains, and the arrow's delay keeps its
        // default of 0.3. The builder also leaves the catch area at 50, though the mod says 90.
        Assert.Equal((4, 12, 0.3f, 50f), (built.ManaCost, built.Arrow!.numArrows, built.Arrow.arrowDelay, built.Moving!.CatchArea!.LineWidth));
        // The width of 90 comes in by this way only. "dear" has no catch area and is passed over
        // for "wide".
        Assert.Equal(90, Targeting.GetCatchAreaForSpell(authored, ["dear", "wide"]).LineWidth);

        // The builder can be used further after a build, and this cost replaces the 4 and isn't
        // added to it.
        builder.ApplyMod(authored.GetSpellMod("dear"));
        Assert.Equal(3, builder.Build().ManaCost);
        // The sync id is the mod's position in the list, with -1 for an unknown id. Position 2 is
        // just past the two mods and gives null.
        Assert.Equal((1, -1, null), (authored.GetSpellModSyncId("dear"), authored.GetSpellModSyncId("?"), authored.GetSpellModId(2)));
    }

    [Fact]
    public void A_cast_takes_its_aspect_and_the_mods_that_the_spell_has()
    {
        var spell = new SpellDef
        {
            Instant = new() { Power = new() { BaseDamage = 10 } },
            Mods = [new() { Id = "late", Instant = new() { Delay = 2 } }],
            Aspects = [new() { Mod = new() { ManaCost = 3 } }, new() { Override = new() { Instant = new() { Power = new() { BaseDamage = 50 } } } }],
        };
        // With 3 the second aspect's override counts, and the delay of "late" is laid over it, so
        // mods must come after the aspect. "lost" isn't among the spell's mods and is skipped.
        var cast = SpellBuilder.BuildCast(spell, 3, ["lost", "late"]);
        Assert.Equal((50, 2), (cast.Instant!.Power!.BaseDamage, cast.Instant.Delay));
        Assert.Equal(3, SpellBuilder.BuildCast(spell, 1, null).ManaCost);
        // With 0 no aspect applies, and the only id is unknown, so the spell itself comes back
        // without a copy.
        Assert.Same(spell, SpellBuilder.BuildCast(spell, 0, ["lost"]));
    }

    [Fact]
    public void Bonuses_add_up_with_their_powers()
    {
        var power = new PowerDef();
        var bonus = new Game.Battle.StatBonusDef { DamagePercent = 0.25f, HitpointsAbs = 10, OnCriticalHitPower = { power } };
        var sum = Game.Battle.StatBonusDef.Empty;
        // The number is a factor: 0 adds nothing, and 3 gives 0.25 * 3 = 0.75 and 10 * 3 = 30,
        // with the power listed three times.
        sum.AddBonuses(bonus, 0);
        Assert.True(sum.IsEmpty());
        sum.AddBonuses(bonus, 3);
        Assert.Equal((0.75f, 30, 3), (sum.DamagePercent, sum.HitpointsAbs, sum.OnCriticalHitPower.Count));
        // The numbers are equal, but powers count as the same only if they are the same object.
        Assert.False(bonus.IsEquivalent(new() { DamagePercent = 0.25f, HitpointsAbs = 10, OnCriticalHitPower = { new() } }));
        // The stored whole and fractional parts are joined into one number: 2 + 0.5.
        Assert.Equal(2.5f, new Game.Battle.StatBonusDef(new Proto.StatBonusDef { SummonLevelAddAbs = 2,
            SummonLevelFractionalAddAbs = 0.5f }).SummonLevelAddAbs);
    }

    /// <summary>
    /// The index counts from 0, and an entry holds the whole bonus of its level: index 1 gives 0.2,
    /// not 0.1 + 0.2.
    /// </summary>
    [Theory]
    [InlineData(0, 0.1f)]
    [InlineData(1, 0.2f)]
    [InlineData(4, 0.2f)]           // the last entry serves all levels above
    public void A_passive_gives_the_bonus_of_its_level(int levelIndex, float damage)
    {
        var passive = new PassiveDef { StatBonuses = [new() { DamagePercent = 0.1f }, new() { DamagePercent = 0.2f }] };
        Assert.Equal(damage, PassiveBonuses.GetSquadPassiveStatBonuses(passive, levelIndex, Proto.CharacterTypeId.Tulve, ownerIsLeader: false,
            []).DamagePercent);
    }

    /// <summary>
    /// Stored and battle values are two separate enums, matched by a conversion and not by a cast.
    /// The stored number 3 ends as MaximizeTargetCount.
    /// </summary>
    [Theory]
    [InlineData(Proto.AimAssistDef.Types.TargetSelectionType.MaximizeTargetCount, Game.Battle.AimAssistDef.TargetSelectionType.MaximizeTargetCount)]
    [InlineData(Proto.AimAssistDef.Types.TargetSelectionType.GroundBelowMyFeet, Game.Battle.AimAssistDef.TargetSelectionType.GroundBelowMyFeet)]
    [InlineData((Proto.AimAssistDef.Types.TargetSelectionType)3, Game.Battle.AimAssistDef.TargetSelectionType.MaximizeTargetCount)]
    public void Aim_selections_keep_their_meaning(Proto.AimAssistDef.Types.TargetSelectionType stored, Game.Battle.AimAssistDef.TargetSelectionType meant) =>
        Assert.Equal(meant, Game.Battle.AimAssistDef.ConvertTargetSelectionType(stored));
}
