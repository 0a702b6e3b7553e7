/*
 * Imports the authored characters once for the class and checks them against the rules that
 * battles rely on: complete heroes, stars that do not weaken, and a formation for each team. A
 * small healer written inline shows in which order rank and level upgrades are applied, apart from
 * the authored numbers. The last tests break content on purpose, in a character file or in a
 * temporary content folder, and look for the fault text that comes back.
 */
using Engine;
using Game.Battle;
using Proto;

/// The cast as it is authored below content/.
public class StarterCastTests
{
    private static readonly NewCharacterAssets Cast = NewCharacterAssets.Import(ContentIndex.Default);

    private static IEnumerable<CharacterDef> Heroes => Cast.AllCharacterAssets.Where(asset => asset.IsHero).Select(asset => asset.Def);

    [Fact]
    public void The_registry_has_a_role_for_everybody()
    {
        using var host = new Host();
        Cast.Init();

        Assert.All(Heroes, hero => Assert.True(hero is { RegularAttack: not null, SpecialAbility: not null, HeroFormation: not null, Slingshot: not null,
            StarHealth: not null }, hero.CharTypeId));

        var summoner = Cast.GetCharacterDef(CharacterTypeId.MagicWizardPig, "")!;
        // The summoner's special ability names whom it calls. That character has to be in the
        // registry too, and must have less health than its summoner.
        var called = summoner.SpecialAbility!.GetPowerDef()!.Summon!.CharacterId;
        Assert.True(Cast.GetCharacterDef(called, "")!.Health < summoner.Health);
    }

    [Fact]
    public void No_star_makes_a_hero_weaker()
    {
        const int Most = 5;
        Assert.All(Heroes, hero =>
        {
            var power = hero.RegularAttack!.GetPowerDef()!;
            for (int star = 2; star <= Most; star++)
            {
                // Each star is compared with the one before it, from 2 against 1 up to 5 against
                // 4, at level 1. Hitpoints must grow strictly, while damage may stay the same.
                Assert.True(CombatMaths.CalculateScaledHitpoints(hero, 1, star, null) > CombatMaths.CalculateScaledHitpoints(hero, 1, star - 1, null),
                    $"{hero.CharTypeId}, star {star}");
                Assert.True(CombatMaths.CalculateScaledDamage(power, 1, star) >= CombatMaths.CalculateScaledDamage(power, 1, star - 1),
                    $"{hero.CharTypeId}, star {star}");
            }
        });
    }

    /// <summary>
    /// Shared by the cases below, so applying upgrades must leave it unchanged. The level steps add
    /// 1 and then 1.5 to the authored timer of 2, and the rank's single step brings a whole new
    /// power.
    /// </summary>
    private static readonly CharacterDef Healer = new DefinitionReader("healer").Read<CharacterDef>("""
        {
          "SpecialAbility": { "Incantation": { "Powers": [{ "Healing": 100, "SideEffectId": "HealDebuffs", "SideEffectTimer": 2 }], "CatchArea": { "CircleRadius": 200 } } },
          "SpecialAbilityUpgrades": [
            { "Mod": { "Incantation": { "PowerMods": [{ "SideEffectTimer_Addition": 1 }] } } },
            { "Mod": { "Incantation": { "CatchArea": { "CircleRadius": 230 }, "PowerMods": [{ "SideEffectTimer_Addition": 1.5 }] } } }
          ],
          "StarRankSpecialAbilityUpgrades": [{ "Mod": { "Incantation": { "Powers": [{ "Healing": 150, "Armor": 60, "SideEffectTimer": 2 }] } } }]
        }
        """)!;

    /// <summary>
    /// Rank 1 is still the authored ability, and rank 2 brings the first replacement. Level steps
    /// do not pile up: at the last one the timer is 2 + 1.5 = 3.5 and not 4.5, since only the
    /// highest step reached counts. Levels and ranks beyond the lists stay at their last entry.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 100, 0, 2)]       // as authored
    [InlineData(1, 1, 100, 0, 3)]
    [InlineData(0, 2, 150, 60, 2)]      // the rank replaces the power,
    [InlineData(1, 2, 150, 60, 3)]      // and the level adds to what it has put there
    [InlineData(9, 9, 150, 60, 3.5)]    // no further steps
    public void The_rank_replaces_before_the_level_adds(int level, int rank, float healing, float armour, float immune)
    {
        var builder = new AbilityBuilder(Healer.SpecialAbility);
        Healer.ApplySpecialAbilityUpgrades(builder, level, rank);
        var light = builder.Build(out _)!.GetPowerDef()!;
        Assert.Equal((healing, armour, immune), (light.Healing, light.Armor, light.SideEffectTimer));
    }

    [Fact]
    public void The_text_of_a_step_tells_what_it_changes()
    {
        Assert.Equal([1f], Healer.NumbersOf(Healer.SpecialAbilityUpgrades![0]));
        // The radius goes from 200 to 230, which is 15 percent more; the timer's addition is given
        // as it stands.
        Assert.Equal([15f, 1.5f], Healer.NumbersOf(Healer.SpecialAbilityUpgrades[1]));      // percent, then seconds
    }

    [Fact]
    public void Every_team_has_a_formation()
    {
        var root = new DefinitionReader("formations").Read<FormationsRoot>(ContentIndex.Default.Find(World.FormationsText)!.ReadText())!;
        var formations = new Formations(root.Configurations!, root.Patterns!);
        var rows = Heroes.Select(hero => hero.HeroFormation!.SlotType).ToArray();
        // Bit n of team says whether hero n is in it, so team 5, binary 101, holds heroes 0 and 2.
        // Counting from 1 leaves out the empty team, and sets of more than five are skipped.
        for (int team = 1; team < 1 << rows.Length; team++)
        {
            if (int.PopCount(team) > 5) continue;
            int Count(Formations.SlotType row) => rows.Where((of, hero) => of == row && (team >> hero & 1) == 1).Count();
            Assert.NotNull(formations.GetFormation(Count(Formations.SlotType.Front), Count(Formations.SlotType.Middle), Count(Formations.SlotType.Back)));
        }
    }

    /// <summary>
    /// The first two cases stay valid JSON, and the fault names the path to the field. The third
    /// breaks the JSON itself, so only the line can be told.
    /// </summary>
    [Theory]
    [InlineData("\"Health\"", "\"Helth\"", ": Def.Helth is no field of CharacterDef; did you mean \"Health\"?")]
    [InlineData("\"ShortMelee\"", "\"ShortMele\"",
        ": Def.RegularAttack.AimFilters.AttackReachPreset \"ShortMele\" is no AttackReachPreset; did you mean \"ShortMelee\"?")]
    [InlineData("\"Def\": {", "\"Def\": [", ":9: ")]
    public void A_broken_file_says_where_and_what(string part, string broken, string fault)
    {
        const string file = "characters/odo.json";
        var reader = new DefinitionReader(file);
        reader.Read<ImportCharacterAsset>(ContentIndex.Default.Find(file)!.ReadText().Replace(part, broken));
        // Exactly one fault may come back. If the part to replace is no longer in the authored
        // file, nothing gets broken and the test fails here.
        Assert.StartsWith(file + fault, Assert.Single(reader.Faults));
    }

    [Fact]
    public void Data_of_the_world_fits_its_section_and_leaves_nothing_out()
    {
        // The temporary folder holds only this one file and is disposed before the faults are
        // returned.
        static List<string> Faults(string text)
        {
            using var content = new ContentFolder(("world/bot/bot_gameplay.json", text));
            return ContentCheck.FindFaults(content.Host);
        }
        Assert.Contains(Faults("""{ "calibraton": {} }"""), fault => fault.StartsWith("content/world/bot/bot_gameplay.json: ") && fault.Contains("calibraton"));
        Assert.Contains(Faults("""{ "personality_templates": { "templates": [{ "id": "cc_noob" }] } }"""),
            fault => fault.StartsWith("content/world/bot/bot_gameplay.json: personality_templates.templates[0].base_personality is missing: "));
    }

    [Fact]
    public void What_the_world_names_is_there()
    {
        // A file may carry more than one fault. The currency table points to asset 2999, which no
        // record has, and shares its id 1001 with the other table; the room repeats unique_index 4
        // and also has no boss; the dungeon asks for one room but lists two.
        using var content = new ContentFolder(
            ("world/export/currencies/gold.json",
                """{ "header": { "id": "2002" }, "text_icon_address": "gold", "displayed_sprite": { "address": "Kit[gold]" } }"""),
            ("world/export/enums/currency.json", """{ "header": { "id": "1001" }, "entries": [{ "id": "7", "asset_id": "2999" }] }"""),
            ("world/export/enums/other.json", """{ "header": { "id": "1001" } }"""),
            ("world/export/rooms/cellar.json", """{ "id": 1002, "enemy_layout": { "entries": [{ "unique_index": 4 }, { "unique_index": 4 }] } }"""),
            ("world/export/dungeons/cellar.json", """
                {
                  "id": 1003, "room_chains": [{ "rooms": [{ "room": "cellar" }, { "room": "cellar" }] }],
                  "room_flow": { "required_number_of_rooms": 1, "start_room": "START_ROOM_SELECTION_INDEX", "next_room": "NEXT_ROOM_SELECTION_IN_SEQUENCE" }
                }
                """),
            ("world/export/dungeon_areas/house.json", """{ "id": 1004, "nodes": [{ "node_type": "Dungeon", "node": "cellar" }] }"""));
        var faults = ContentCheck.FindFaults(content.Host);
        // Looks for parts of the texts, so their order and any further faults do not matter.
        foreach (var fault in new[]
        {
            "gold.json: text_icon_address: \"gold\" names no picture", "gold.json: displayed_sprite.address: No asset is called \"Kit[gold]\"",
            "asset 2999 is no record.", "id 1001 is that of",
            "enemy_layout.entries has the unique_index 4 more than once.", "required_number_of_rooms is 1, but there are 2 rooms",
            "rooms/cellar.json: has 0 foes with is_boss; expected is one", "house.json: the node of content/world/export/dungeons/cellar.json has no title",
        })
            Assert.Contains(faults, found => found.Contains(fault));
    }
}
