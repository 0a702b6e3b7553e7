/*
 * Checks how character, spell and passive files become usable definitions, and how the content
 * rules name what is wrong with them. Most tests write a small content folder, which brings a host
 * of its own, and either import it into a registry or run a rule over it. Archer and Fireball are
 * the sound starting point, and the fault tests break one piece of the archer at a time. The last
 * test runs the same rule over the real content.
 */
using Engine;
using Game.Battle;
using Proto;

public class CastTests
{
    /// <summary>
    /// Holds just enough to pass the rule. The fault test replaces pieces of this text literally,
    /// spaces included, so rewording it means changing the InlineData as well: a piece that isn't
    /// found leaves the archer sound, and the expected fault never comes.
    /// </summary>
    private const string Archer = """
        {
          "typeId": "OswennaGenericArcher", "visualVariations": [{ "mesh": "archer.json" }],
          "Def": {
            "Health": 900, "RunSpeed": 220, "Projectiles": [{ "SpriteName": "arrow" }],
            "RegularAttack": { "Pose": "", "InitialDelayPose": "", "RangedCombat": { "ProjectileIndex": 0, "Power": { "SpellId": "Fireball" } }, "AimAssist": [{}], "AimFilters": {}, "TargetFilters": {} }
          }
        }
        """;
    /// <summary>
    /// The archer's shot names this spell for its power, and the spell's own projectile uses the
    /// same arrow picture.
    /// </summary>
    private const string Fireball =
        """{ "Def": { "Id": "Fireball", "Instant": { "Power": { "BaseDamage": 300 } }, "Projectiles": [{ "SpriteName": "arrow" }] } }""";

    /// <summary>
    /// The other files are what the two records refer to: picture, mesh, texts and a passive. The
    /// bank knows the event moan, but no record for it is written, which one of the fault cases
    /// relies on.
    /// </summary>
    private static ContentFolder Content(string archer = Archer, string fireball = Fireball) => new(
        ("characters/archer.json", archer), ("spells/fireball.json", fireball), ("ProjectileAtlas/arrow.svg", "<svg/>"), ("archer.json", "{}"),
        ("sounds/Game.bank", "Events = [{ Names = [moan] }]"),
        ("texts/en/MetaGameTexts.texts", "hro:oswenna_generic_archer = Tansy\nspl:fireball = Fireball\nspl:fireball_desc = Burns.\npas:gifted_strike = Gifted\npas:gifted_strike_desc = Hits harder."),
        ("passives/all.json", """{ "Passives": [{ "Id": "GiftedStrike", "Trigger": "Creation" }] }"""));

    [Fact]
    public void The_registry_finds_the_cast()
    {
        using var content = Content();
        var registry = NewCharacterAssets.Import(content.Host.Part<AssetStore>().Index);
        Nothing.IsWrong(registry.ImportErrors);
        // Import only reads and gathers errors. Init follows before anything is looked up, in the
        // registry or in World.
        registry.Init();

        var archer = registry.GetCharacterDef(CharacterTypeId.OswennaGenericArcher, "")!;
        // The file gives no WalkSpeed, so 100 is the default.
        Assert.Equal((900, 100f), (archer.Health, archer.WalkSpeed));
        Assert.NotNull(archer.AnimationTable![Game.Battle.AnimationId.Stand]);
        // Projectiles are found by the id of their owner, a dot and their index. Characters and
        // spells share this one table.
        Assert.NotNull(registry.GetProjectileDef("OswennaGenericArcher.0"));
        Assert.NotNull(registry.GetProjectileDef("Fireball.0"));
        Assert.NotNull(registry.GetSpellAsset(SpellTypeId.Fireball));
        // An id without a spell gives null and does not throw.
        Assert.Null(registry.GetSpellAsset(0));
        Assert.NotNull(World.GetPassiveDef(PassiveId.GiftedStrike));

        // Case does not matter in a name, but underscores do: the second spelling is not
        // recognised and comes out as GenericForTest.
        Assert.Equal(CharacterTypeId.WoodenScaffoldHeight1, NewCharacterAssets.CharacterTypeIdConverter("wOOdenScaffoldHeight1"));
        Assert.Equal(CharacterTypeId.GenericForTest, NewCharacterAssets.CharacterTypeIdConverter("WOODEN_SCAFFOLD_HEIGHT_1"));
    }

    /// <summary>
    /// With no looks at all, the old model becomes the only one. Beside a look called skin it is
    /// added as a second, default one. Where a default look exists, that keeps its own mesh and the
    /// old model is not shown.
    /// </summary>
    [Theory]
    [InlineData("", "old.json")]
    [InlineData("skin", "old.json")]
    [InlineData("", "new.json", "new.json")]        // it has a default look already
    public void A_single_model_becomes_the_default_look(string id, string shown, string? mesh = null)
    {
        var record = new ImportCharacterAsset { mesh = new("old.json") };
        if (id.Length > 0 || mesh is not null) record.visualVariations = [new() { id = id, mesh = new(mesh ?? "skin.json") }];
        // The second call must change nothing: with skin there are 2 looks afterwards, not 3.
        record.Migrate();
        record.Migrate();
        Assert.Equal(shown, record.ToAsset("", []).GetVisualVariationOrDefault("").mesh!.Address);
        Assert.Equal(id.Length > 0 ? 2 : 1, record.visualVariations!.Count);
    }

    /// <summary>
    /// Each case gives a piece of the archer's text, what to put in its place, and the fault that
    /// must follow. The two sounds differ: sigh is in no bank, while moan is in the bank but lacks
    /// its record.
    /// </summary>
    [Theory]
    [InlineData("\"Health\": 900", "\"Health\": 0", "Def.Health 0 is dead.")]
    [InlineData("\"Fireball\"", "\"Freeze\"", "Def.RegularAttack.RangedCombat.Power.SpellId Freeze has no file in content/spells/.")]
    [InlineData("\"ProjectileIndex\": 0", "\"ProjectileIndex\": 1", "Def.RegularAttack.RangedCombat.ProjectileIndex 1 is none of the 1 Projectiles.")]
    [InlineData("\"AimFilters\": {}, ", "", "Def.RegularAttack.AimFilters is missing: the attack never starts.")]
    [InlineData("\"SpriteName\": \"arrow\"", "\"SpriteName\": \"arow\"",
        "Def.Projectiles[0].SpriteName: No asset is called \"ProjectileAtlas/arow\"; did you mean \"ProjectileAtlas/arrow\"?")]
    [InlineData("\"Pose\": \"\"", "\"Pose\": \"\", \"AbilityEffect\": \"boom\"", "Def.RegularAttack.AbilityEffect: No asset is called \"boom\".")]
    [InlineData("\"Health\": 900", "\"Health\": 900, \"DeathSound\": \"sigh\"", "Def.DeathSound \"sigh\" is no event of the banks in content/sounds.")]
    [InlineData("\"Health\": 900", "\"Health\": 900, \"DeathSound\": \"moan\"", "Def.DeathSound \"moan\" has no record; expected content/AudioEvents/moan.event.")]
    [InlineData("\"mesh\": \"archer.json\"", "", "visualVariations[0].mesh is missing: nothing shows the character.")]
    [InlineData("OswennaGenericArcher", "Nobody", "typeId \"Nobody\" is no CharacterTypeId.")]
    public void The_check_names_what_keeps_a_character_from_its_work(string part, string broken, string fault)
    {
        using var content = Content(Archer.Replace(part, broken));
        // The whole list is compared, so one broken piece must give exactly one fault, with no
        // others in its wake.
        Assert.Equal(["content/characters/archer.json: " + fault], new CastRule().FindFaults(content.Host));
    }

    [Fact]
    public void What_players_would_get_in_vain_is_a_fault()
    {
        // Many things here can be read but would do nothing for a player, such as a larger area
        // for a hero whose power has none. The pig's 801 health is set one above the boss's 800,
        // the smallest step that breaks that rule.
        using var content = new ContentFolder(
            ("characters/archer.json", """
                { "typeId": "OswennaGenericArcher", "IsHero": true, "Def": { "Health": 900, "TargetableSpecialAbilityType": "None",
                  "RegularAttack": { "CloseCombat": { "Power": {} } }, "SpecialAbility": { "GoldenFist": { "Power": { "HealingFractionOfMaxHp": 0.1 } } } } }
                """),
            ("world/heroes.json", """{ "Heroes": [{ "Id": "OSWENNA_GENERIC_ARCHER", "Passives": ["INCREASED_CATCH_AREA"] }] }"""),
            ("characters/boss.json", """{ "typeId": "Bootolf", "Def": { "Health": 800, "Traits": ["Boss"] } }"""),
            ("characters/pig.json", """{ "typeId": "ShieldlessPig", "Def": { "Health": 801 } }"""),
            ("spells/lightning.json", """{ "Def": { "Id": "Lightning", "ChainMagic": { "Power": {} } } }"""),
            ("world/spells.json", """{ "spells": [{ "type_id": "LIGHTNING" }] }"""),
            ("boosts/addresses.txt", "label World/Boosts = boosts"),
            ("boosts/all.json", """
                { "Boosts": [
                  { "IdToMatchWithBoostAsset": "horn", "Effect": { "StatBonus": { "AbilityAreaSizePercent": 0.1 } } },
                  { "IdToMatchWithBoostAsset": "power", "GenerateForAllHeroes": true }] }
                """),
            ("passives/all.json", """
                { "Passives": [
                  { "Id": "IncreasedCatchArea", "Trigger": "Creation", "StatBonuses": [{ "AbilityAreaSizePercent": 0.1 }] },
                  { "Id": "HealingGift", "Trigger": "RoomStart", "EffectAppliesTo": "Squad" }, { "Id": "FieldTriage", "Trigger": "DebuffReceived" },
                  { "Id": "DazeStrike", "Trigger": "HeroPerformedCriticalHit", "PowerDefs": [{ "SideEffectId": "Dazed", "SideEffectTimer": 1 }] }] }
                """));
        // Two rules look at the same folder, and their faults are searched as one list.
        var faults = new CastRule().FindFaults(content.Host).Concat(new Game.Client.SpellPageRule().FindFaults(content.Host)).ToList();
        // Parts of messages are looked for, and further faults are allowed. A new fault in this
        // content therefore does not fail the test, but a missing one does.
        foreach (var fault in new[]
        {
            "archer.json: Def.Slingshot is missing",
            "archer.json: Def.TargetableSpecialAbilityType None", "archer.json: Def.RegularAttack has no CanLandCriticalHit",
            "archer.json: Def.SpecialAbility has a HealingFractionOfMaxHp", "OswennaGenericArcher.Passives bring a larger area",
            "OswennaGenericArcher has no picture of the power; expected content/Cards/oswennagenericarcher_special_attack.svg.",
            "OswennaGenericArcher has no record in export/boosts with \"readable_id\": \"power_OswennaGenericArcher\"",
            "pig.json: Def.Health 801 is more than the 800", "spells.json: Lightning is only a chain",
            "all.json: horn.Effect.StatBonus.AbilityAreaSizePercent does nothing",
            "HealingGift.EffectAppliesTo Squad finds nobody", "FieldTriage.DebuffTypes is missing", "DazeStrike.PowerDefs should say",
            "lightning.json: nothing on the spell's page has a number.",
        })
            Assert.Contains(faults, found => found.Contains(fault));
    }

    [Fact]
    public void A_multiplier_that_is_left_out_of_the_battle_rules_is_a_fault()
    {
        // heroSpecialAbilities is there without its multiplier, and lastStand has one. Only the
        // first may be reported, as the list must match exactly.
        using var content = new ContentFolder(("world/export/battle_rules/standard.json",
            """{ "heroSpecialAbilities": { "heroInitialCharge": 0.2 }, "lastStand": { "damage_multiplier": 0.5 } }"""));
        Assert.Equal(["content/world/export/battle_rules/standard.json: heroSpecialAbilities.heroChargeRateMultiplier is missing, and counts as 0; write 1 for no change."],
            new MultiplierRule().FindFaults(content.Host));
    }

    [Fact]
    public void Every_file_of_the_real_cast_is_fine()
    {
        // A host without a folder of its own reads the real content, so this fails when a shipped
        // character or something it refers to is broken.
        using var host = new Host();
        Nothing.IsWrong(new CastRule().FindFaults(host));
    }
}
