/*
 * Breaks a small sound world in one place at a time and checks that ContentCheck.FindFaults tells
 * the author what players could never reach, buy, finish or learn. Sound holds the whole world by
 * file; FaultsOf swaps the text of one file, writes all of them to a ContentFolder and returns the
 * faults. The tests compare whole messages, so the wording of a fault and the path in front of it
 * are part of what is checked.
 */
using Engine;

namespace Game.Tests.App;

/// What no player could ever get to is told to its author.
public sealed class WorldRuleTests
{
    /// <summary>
    /// These paths are keys of Sound and also appear in the expected messages after "content/", so
    /// a moved file needs a change here alone.
    /// </summary>
    private const string Shop = "world/backend/shop.json", Banners = "world/ad_banners.json", Reminders = "world/backend/reminders.json",
        Condition = "world/export/requirements/mill_1.json", Vouchers = "world/backend/vouchers.json",
        Modifiers = "world/backend/modifiers.json", Chests = "world/chests.json",
        Area = "world/export/dungeon_areas/moss.json";
    /// <summary>
    /// Some of these files are blamed for a break made in another: a quest line for its quest, a
    /// spell for the prize that brought it, a hero for its backstory.
    /// </summary>
    private const string Quest = "world/export/quests/build.json", Raid = "world/export/quests/raid.json",
        Quests = "world/export/quest_config/all.json", Tale = "world/export/quest_lines/tale.json",
        Hall = "world/export/home_base/objects/hall.json", Mill = "world/export/home_base/objects/mill.json",
        Heroes = "world/heroes.json", Stories = "world/hero_backstories.json", Rules = "world/metagamerules.json", Buildings = "world/export/enums/home_base_object.json",
        Spells = "world/spells.json", Fireball = "world/export/player_spells/fireball.json";

    /// <summary>
    /// The numbers sit right at their limits, so that one step breaks them. Wood is capped at 50,
    /// which the second level of the mill asks for in full. A dungeon on the road costs 10, so a
    /// full purse pays for 5, the target of raid. That quest brings the 4 Fireball cards which
    /// level 2 needs. At most 2 mills can be owned, the target of build. The hall's second level
    /// waits for a mill, while the mill waits for nothing, so both can be built.
    /// </summary>
    private static readonly Dictionary<string, string> Sound = new()
    {
        ["world/export/enums/currency.json"] = """{ "id": 1, "enum_type": 1, "entries": [{ "id": 11, "name": "wood", "asset": "currencies/wood" }] }""",
        ["world/export/currencies/wood.json"] = """{ "id": 11, "initial_cap": 50 }""",
        [Buildings] = """
            { "id": 2, "enum_type": 2, "entries": [
              { "id": 21, "name": "hall", "asset": "home_base/objects/hall" }, { "id": 22, "name": "mill", "asset": "home_base/objects/mill" }] }
            """,
        [Hall] = """{ "id": 21, "max_owned": 1, "upgrades": [{}, { "requirements": ["mill_1"] }] }""",
        [Mill] = """
            { "id": 22, "size": { "x": 1, "y": 1 }, "max_owned": 2, "upgrades": [{ "cost_and_time": { "cost": { "game_currencies": [{ "currency": "wood", "count": 40 }] } } },
              { "cost_and_time": { "input_resources": { "game_currencies": [{ "currency": "wood", "count": 50 }] } } }] }
            """,
        [Condition] = """{ "id": 31, "building_at_level": { "object": "mill", "min_level": 1, "count": 1 } }""",
        ["world/export/requirements/hall_2.json"] = """{ "id": 32, "building_at_level": { "object": "hall", "min_level": 2, "count": 1 } }""",
        [Quest] = """{ "id": 41, "type": "QUEST_TYPE_BUILDING_BUILD", "target": 2, "meta_data": { "home_base_object": "mill" }, "chained": "rise" }""",
        ["world/export/quests/rise.json"] = """{ "id": 43, "type": "QUEST_TYPE_BUILDING_BUILD", "target": 1, "meta_data": { "home_base_object": "hall" } }""",
        ["world/export/enums/game_mode_slot.json"] = """
            { "id": 3, "enum_type": 5, "entries": [
              { "id": 31, "name": "Road", "asset": "game_modes/road" }, { "id": 32, "name": "Arena", "asset": "game_modes/arena" }] }
            """,
        ["world/export/game_modes/arena.json"] = """{ "id": 72 }""",
        ["world/export/game_modes/road.json"] = """{ "id": 71, "cost": { "items": [{ "currency": "wood", "amount": 10 }] } }""",
        [Raid] = """
            { "id": 42, "type": "QUEST_TYPE_DUNGEONS_COMPLETED", "target": 5, "prize": { "spell_cards": [{ "type_id": "FIREBALL", "count": 4 }] } }
            """,
        [Quests] = """{ "id": 52, "daily_quests": "day", "home_base_quest_lines": ["tale"] }""",
        [Tale] = """{ "id": 53, "quest_groups": ["day"] }""",
        ["world/export/quest_groups/day.json"] = """{ "id": 51, "quests": ["build", "raid"], "totalizer_points": [1, 1] }""",
        [Heroes] = """{ "Heroes": [{ "Id": "TULVE", "Passives": ["TOUGHNESS"] }] }""",
        [Stories] = """{ "hero_backstories": [{ "hero": "TULVE" }] }""",
        [Rules] = """
            { "shared": { "passive_rules": { "hero_level_requirements": [3, 8], "max_level": 1, "passives_per_hero": 1, "skill_one_level_up_cost": [{ "essence": 5 }] } } }
            """,
        [Spells] = """{ "spells": [{ "type_id": "FIREBALL", "rarity": "Common" }] }""",
        [Fireball] = """{ "id": 81, "spell": "FIREBALL" }""",
        [Area] = """{ "id": 91, "nodes": [{ "node_type": "Trade" }], "progression_spline": { "spline": { "nodes": [{}] } } }""",
        ["world/export/season_passes/stars.json"] = """{ "id": 61, "entries": [{ "id": 1 }, { "id": 2 }] }""",
        [Shop] = """{ "weekly_deals": [{ "product_id": "cup", "free": true, "prize": { "keys": 1 } }] }""",
        [Vouchers] = """{ "vouchers": [{ "code": "cup", "payouts": { "payouts": [{ "prize": { "keys": 1 } }] } }] }""",
        ["world/export/dungeons/cellar.json"] = """{ "id": 95 }""",
        [Modifiers] = """
            [{ "from": "12-24", "until": "01-01",
              "modifier": { "modifier_type": "GOLD_MULTIPLIER", "value": 2, "include_in": ["INVENTORY_TRANSACTION_TYPE_REWARD"] } }]
            """,
        [Chests] = """{ "Chests": [{ "Id": "box", "Contents": [{ "fixed_reward": { "keys": 1 } }] }] }""",
        [Banners] = """{ "ad_banners": [{ "id": "fair", "action_type": "SHOP", "shop_info": {} }] }""",
        [Reminders] = """[{ "trigger_condition": { "state": [{ "times_interacted": { "type": "PLAYER_INTERACTION_ARENA_START" } }] } }]""",
    };

    /// <summary>
    /// A row names the file, the part to replace, its replacement and the fault, and last the
    /// blamed file if that is another one. With a target of 6, raid would need 6 x 10 = 60 wood
    /// from a purse of 50. With 51 wood for the first level of the mill, the second is cheaper at
    /// 50. With hall_2 as a condition of its first level, the mill waits for the hall, which waits
    /// for the mill. With 3 cards instead of 4, Fireball stays below level 2, and the blame goes to
    /// the spells file.
    /// </summary>
    [Theory]
    [InlineData(Mill, "\"count\": 50", "\"count\": 51", "upgrades[1].cost_and_time asks for 51 of wood, of which nobody can have more than 50.")]
    [InlineData(Mill, "\"count\": 40", "\"count\": 51", "upgrades[1] costs 50 of wood, less than the 51 of the level before.")]
    [InlineData(Raid, "\"target\": 5", "\"target\": 6", "target 6 asks for more dungeons in a day than a full purse pays.")]
    [InlineData(Raid, "\"count\": 4", "\"count\": 0", "Fireball is in no prize: nobody ever gets it.", Spells)]
    [InlineData(Raid, "DUNGEONS_COMPLETED", "INVALID",
        "type Invalid is counted by nobody: it would stand at 0 for ever. Its entry in QuestKind.All says how.")]
    [InlineData(Raid, "\"count\": 4", "\"count\": 3",
        "Fireball never gets to level 2, which asks for 4 cards: all prizes together bring 3, and no chest or offer has Common ones.", Spells)]
    [InlineData(Raid, "\"count\": 4", "\"count\": -4", "prize.spell_cards[0].count is -4; expected is 0 or more.")]
    [InlineData(Mill, "\"x\": 1", "\"x\": 0", "size should be one cell at least, each way.")]
    [InlineData(Mill, "50 }] } } }", "50 }] } }, \"mine\": { \"yields\": [{ \"yield\": { \"keys\": 1 }, \"duration\": 60 }] } }",
        "upgrades[1].mine.yields[0].yield holds more than game_currencies, which can never be fetched from the building.")]
    [InlineData(Mill, "50 }] } } }", "50 }] } }, \"mine\": {} }", "upgrades[1].mine.yields is missing: the building never makes anything.")]
    [InlineData(Area, "{ \"nodes\": [{}] }", "{}", "progression_spline has 0 points for 1 nodes: the last would lie on one another on the map.")]
    [InlineData(Fireball, "FIREBALL", "HEAL", "Fireball has no record in export/player_spells: nobody can cast it.", Spells)]
    [InlineData(Mill, "[{ \"cost", "[{ \"requirements\": [\"hall_2\"], \"cost", "upgrades[0].requirements: hall_2 can never be met before.")]
    [InlineData(Quest, "\"target\": 2", "\"target\": 3", "target 3 is never reached; content/" + Mill + " allows 2.")]
    [InlineData("world/export/quest_groups/day.json", "\"build\", ", "", "no group of quest_groups has this quest: nobody is ever offered it.", Quest)]
    [InlineData(Quests, "\"tale\"", "",
        "nobody tells this line: neither home_base_quest_lines of quest_config nor a week of backend/themed_weeks.json has it.", Tale)]
    [InlineData(Raid, "DUNGEONS_COMPLETED", "HEROES_LEVELED_UP",
        "waits for content/" + Raid + ", and there isn't always anything to do for HeroesLeveledUp: it would never end.", Tale)]
    [InlineData("world/export/season_passes/stars.json", "\"id\": 2", "\"id\": 1", "entries has the id 1 more than once: only one of them can be collected.")]
    [InlineData(Condition, """, "building_at_level": { "object": "mill", "min_level": 1, "count": 1 }""", "", "has no condition: it is never met.")]
    [InlineData(Shop, "\"free\": true, ", "", "weekly_deals[0] (cup) has no price: nobody can buy it.")]
    [InlineData(Shop, "\"free\": true", "\"is_pp_reference\": true", "weekly_deals[0] (cup) has no price: nobody can buy it.")]
    [InlineData(Shop, "\"free\": true", "\"catalog_tag\": \"cup\"",
        "weekly_deals[0] (cup) is sold for money; expected developers_only, as players have no store.")]
    [InlineData(Shop, "\"keys\": 1", "", "weekly_deals[0] (cup) brings nothing.")]
    [InlineData(Banners, ", \"shop_info\": {}", "", "ad_banners[0] is a SHOP without shop_info: nobody can visit it.")]
    [InlineData(Banners, "\"shop_info\": {}", "\"shop_info\": { \"products\": [{ \"product_id\": \"jar\", \"free\": true, \"prize\": { \"keys\": 1, "
        + "\"spell_cards\": [{ \"type_id\": \"FIREBALL\", \"count\": 1 }], \"hero_cards\": [{ \"id\": \"TULVE\", \"count\": 1 }] } }] }",
        "ad_banners[0].shop_info (jar) brings several things, and the shop of a banner shows only the first; sell them apart.")]
    [InlineData(Shop, "weekly_deals", "cycled_offer_pool", "\"cup\" is never drawn: none of the cycled_offer_bags has it.")]
    [InlineData(Reminders, "ARENA_START", "ARENA_RACE_START", "[0].trigger_condition.state[0].times_interacted waits for ArenaRaceStart, which nobody counts; "
        + "expected ExpeditionStart or CampaignNormalStart or ArenaStart or ActiveEventAnyModeStart.")]
    [InlineData(Vouchers, "{ \"payouts\"", "{ \"filter\": { \"locked_campaign_level\": \"cellar\" }, \"payouts\"", "CUP asks for a level that is on no map.")]
    [InlineData(Modifiers, "TYPE_REWARD", "TYPE_GEAR_SALVAGE",
        "[0].modifier.include_in: nothing is ever received by GearSalvage; expected Reward or InsideOfChest or ShopV2 or HomeBaseCollect.")]
    [InlineData(Chests, "[{ ", "[{ \"AvailableAtPlayerLevel\": 3, ", "box has nothing for players below level 3.")]
    [InlineData("world/export/season_passes/stars.json", "\"id\": 2", "\"id\": 2, \"free_reward\": { \"arena_key_pool\": 3 }",
        "entries[1].free_reward brings nothing that has a card: the gift would be an empty box.")]
    [InlineData(Quest, "\"target\": 2", "\"target\": 2, \"chained_quest_transfer_type\": \"PROGRESS_TRANSFER_TYPE_ALL\"",
        "hands its count on to content/world/export/quests/rise.json, which counts something else.")]
    [InlineData(Heroes, "\"TOUGHNESS\"", "\"TOUGHNESS\", \"PRECISION\"", "Tulve has 2 passives; pages show the 1 of passives_per_hero.")]
    [InlineData(Heroes, "\"TOUGHNESS\"", "\"TOUGHNESS\", \"TOUGHNESS\"", "Tulve has the passive Toughness more than once: nobody can learn it again.")]
    [InlineData(Stories, "TULVE", "BRAMM", "Tulve has no entry in hero_backstories.json: \"Story\" would open nothing.", Heroes)]
    [InlineData(Rules, "\"passives_per_hero\": 1", "\"passives_per_hero\": 2",
        "passive_rules: nobody can learn passive 2 to level 1; it lacks a hero level or a cost.")]
    [InlineData(Buildings, "objects/mill", "objects/hall", "no entry of content/" + Buildings + " names it: nobody ever gets it.", Mill)]
    public void What_nobody_gets_to_is_a_fault(string file, string part, string broken, string fault, string? told = null)
    {
        // Without a blamed file of its own, the fault is expected at the file that was broken.
        string expected = $"content/{told ?? file}: {fault}";
        // Shows that the fault comes from the break and not from the world around it. Other faults
        // wouldn't fail this line, as only the expected one is looked for.
        Assert.DoesNotContain(expected, FaultsOf(file, Sound[file]));
        // Replace does nothing when the part isn't found, and the row then fails here, so a change
        // to Sound can't silently empty a test. It also changes each occurrence: "[{ " in the
        // chests file puts the level on the chest and on its content alike. The match is on the
        // whole message, but further faults may stand beside it.
        Assert.Contains(expected, FaultsOf(file, Sound[file].Replace(part, broken)));
    }

    /// <summary>
    /// With the name misspelt, no group holds the quest "build" any more. Telling its author that
    /// nobody is offered it would be a false trail, since the cause is the group's file.
    /// </summary>
    [Fact]
    public void What_cannot_be_read_makes_nothing_else_look_lost()
    {
        const string group = "world/export/quest_groups/day.json";
        // The prefix has no closing slash, so it takes in the quests, their groups, the lines and
        // the config. Faults from elsewhere in the world don't matter here.
        string[] world = [.. FaultsOf(group, Sound[group].Replace("build", "biuld")).Where(static fault => fault.StartsWith("content/world/export/quest"))];
        // Equality with a single entry proves both halves: the misspelling is told, and neither
        // build.json nor the line that tells the group is called lost.
        Assert.Equal([$"content/{group}: quests[0] \"biuld\" is not in content/world/export/quests; did you mean \"build\"?"], world);
    }

    /// <summary>
    /// The file must be a key of Sound. With any other path the text would be ignored and the sound
    /// world checked instead.
    /// </summary>
    private static List<string> FaultsOf(string file, string text)
    {
        // Each call writes a folder of its own, so the sound and the broken run of a row can't
        // mix. It is removed on return, when the list of faults is already complete.
        using var content = new ContentFolder([.. Sound.Select(known => (known.Key, known.Key == file ? text : known.Value))]);
        return ContentCheck.FindFaults(content.Host);
    }
}
