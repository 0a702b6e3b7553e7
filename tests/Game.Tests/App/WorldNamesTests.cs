/*
 * Checks that world files may refer to texts, rooms and currencies by name, and that a wrong name
 * or a number used twice is told with its place and a suggestion. Each test lays the Known files
 * and its own into a ContentFolder, then either reads the world through Read or collects what
 * ContentCheck.FindFaults says.
 */
using System.Text.RegularExpressions;
using Engine;
using LocalBackend;
using Proto.Config.Protoworld;

namespace Game.Tests.App;

/// Authored data names its texts, records and currencies where messages have numbers.
public sealed class WorldNamesTests
{
    private const string Quest = "world/export/quests/tidy_up.json", Dungeon = "world/export/dungeons/old_cellar.json";

    /// <summary>
    /// The ids 1 and 27 are taken here, which makes 2 the first free number in the tests below. The
    /// entry HoneyCake is written honey_cake where it is referred to.
    /// </summary>
    private static readonly (string Address, string Text)[] Known =
    [
        ("texts/languages.setup", "Tables =\n    - Name = MetaGameTexts, Metadata = [MirethalTableMetadata { Id = 2 }]\n"),
        ("texts/en/MetaGameTexts.texts", "quest:tidy_up = Tidy up\n"),
        ("world/export/enums/currency.json", """{ "id": 1, "entries": [{ "id": 700, "name": "HoneyCake" }] }"""),
        ("world/export/rooms/cellar.json", """{ "id": 27 }"""),
    ];

    [Fact]
    public void Names_mean_the_same_as_their_numbers()
    {
        var named = Read(
            (Quest, """{ "id": 12, "prize": { "game_currencies": [{ "currency": "honey_cake", "count": 3 }] }, "goal_text": "quest:tidy_up" }"""),
            (Dungeon, """{ "id": 13, "room_chains": [{ "rooms": [{ "room": "cellar" }] }] }"""));
        // The same two records in their long form. The guids are the ids in hexadecimal: 12 is c,
        // 13 is d and room 27 is 1b (16 + 11). The source is the file's name in another spelling:
        // tidy_up becomes TidyUp.
        var numbered = Read(
            (Quest, $$"""
                {
                    "header": { "id": "12", "guid": "0000000000000000000000000000000c", "source": "export/quests/TidyUp.asset" },
                    "prize": { "game_currencies": [{ "currency_enum_id": "700", "count": 3 }] }, "goal_text_ref": { "table_id": 2, "key_id": "{{TextTable.NumberOf("quest:tidy_up")}}" }
                }
                """),
            (Dungeon, """
                {
                    "header": { "id": "13", "guid": "0000000000000000000000000000000d", "source": "export/dungeons/OldCellar.asset" },
                    "room_chains": [{ "rooms": [{ "room_id": "0000000000000000000000000000001b" }] }]
                }
                """));
        Assert.Equal(numbered, named);
        // Two worlds that had both lost the prize would be equal too, so the number is checked by
        // itself.
        Assert.Equal(700ul, Assert.Single(named.Quests).Prize.GameCurrencies[0].CurrencyEnumId);
    }

    /// <summary>
    /// Each row adds one faulty file to Known. In the last, the dungeon takes id 1 from
    /// currency.json, and the fault is told at the dungeon.
    /// </summary>
    [Theory]
    [InlineData(Quest, """{ "id": 12, "prize": { "game_currencies": [{ "currency": "hony_cake" }] } }""",
        """prize.game_currencies[0].currency "hony_cake" is not in content/world/export/enums/currency; did you mean "honey_cake"?""")]
    [InlineData(Quest, """{ "id": 12, "goal_text": "quest:tidyup" }""",
        """goal_text "quest:tidyup" is not in content/texts/en; did you mean "quest:tidy_up"?""")]
    [InlineData(Quest, """{ "id": 12, "goal_txt": "quest:tidy_up" }""", """goal_txt is no field of QuestDefinition; did you mean "goal_text"?""")]
    [InlineData(Dungeon, """{ "id": 13, "room_chains": [{ "rooms": [{ "room": "celar" }] }] }""",
        """room_chains[0].rooms[0].room "celar" is not in content/world/export/rooms; did you mean "cellar"?""")]
    [InlineData(Dungeon, """{ "room_chains": [] }""", "id is missing; 2 is free.")]
    [InlineData(Dungeon, """{ "id": 1 }""", "id 1 is that of content/world/export/enums/currency.json, too; 2 is free for the newer one.")]
    public void A_wrong_name_says_where_and_what(string file, string text, string fault)
    {
        using var content = new ContentFolder([.. Known, (file, text)]);
        Assert.Contains(ContentCheck.FindFaults(content.Host), found => found.StartsWith($"content/{file}: {fault}", StringComparison.Ordinal));
    }

    [Fact]
    public void Each_new_record_is_told_a_number_of_its_own()
    {
        // Number 1 belongs to currency.json, so both quests that claim it and the one without an
        // id need a new one. Being told 2 three times would only lead to the next clash.
        using var content = new ContentFolder([.. Known, (Quest, """{ "id": 1 }"""), ("world/export/quests/water_plants.json", """{ "id": 1 }"""),
            ("world/export/quests/wind_clock.json", "{}")]);
        // Faults without a free number give an empty group and drop out. The numbers are sorted as
        // text, which is right while they have one digit.
        var told = ContentCheck.FindFaults(content.Host).Select(static fault => Regex.Match(fault, @"(\d+) is free").Groups[1].Value).Where(static number => number != "");
        Assert.Equal(["2", "3", "4"], told.Order());
    }

    /// <summary>
    /// The quest uses the text and the currency of the broken files. Those names can't be resolved
    /// then, but complaints about them would only hide the real cause.
    /// </summary>
    [Theory]
    [InlineData("world/export/enums/currency.json", "[,")]
    [InlineData("world/export/rooms/cellar.json", "[,")]
    [InlineData("texts/en/MetaGameTexts.texts", "quest:tidy_up = {Tidy up")]
    public void A_file_that_cannot_be_read_is_named_alone(string file, string text)
    {
        // The sound version is left out first, so that each address occurs once.
        using var content = new ContentFolder([.. Known.Where(known => known.Address != file), (file, text),
            (Quest, """{ "id": 12, "prize": { "game_currencies": [{ "currency": "honey_cake" }] }, "goal_text": "quest:tidy_up" }""")]);
        Assert.StartsWith($"content/{file}:1: ", Assert.Single(ContentCheck.FindFaults(content.Host)));
    }

    /// <summary>
    /// The record is found by its name "otter", not by its file's name "first".
    /// </summary>
    [Fact]
    public void Records_that_go_by_a_field_of_theirs_are_found_by_it()
    {
        var world = Read(("world/export/animals/first.json", """{ "id": 14, "name": "otter", "age": 3 }"""));
        Assert.Equal(3, world.Animals["otter"].Age);
    }

    private static RawWorld Read(params (string Address, string Text)[] files)
    {
        // The folder is disposed when Read returns, so the world must not need its files
        // afterwards.
        using var content = new ContentFolder([.. Known, .. files]);
        var faults = new List<string>();
        var world = WorldReader.Read(new WorldNames(Path.Combine(content.Path, "world")), faults);
        // Faults fail the test here, before a half-read world is compared.
        Nothing.IsWrong(faults);
        return world;
    }
}
