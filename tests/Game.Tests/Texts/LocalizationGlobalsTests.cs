/*
 * Checks the mapping from game values, times and requirements to text keys. Most tests compare a
 * key's "table/entry" form, which needs no language; those on requirements resolve the text for a
 * made-up player whose world holds a RequirementsConfig. The first test ties the
 * LocalizationEntries fields to the real tables, and the last ties the backend's conditions to
 * their texts, so both fail when one side gains something the other lacks.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Engine;
using Game.Battle;
using Game.Floor;
using Proto;
using Proto.GameData.Requirement;
using Proto.Ui;
using Proto.Vantor;
using static Game.Floor.LocalizationEntries;
using StatType = Game.Client.StatsOutputTools.StatsOutputData.StatType;

public class LocalizationGlobalsTests
{
    [Fact]
    public void Every_key_has_its_field_and_its_text()
    {
        using var host = new Host();
        var fields = typeof(LocalizationEntries).GetFields().Where(field => field.FieldType == typeof(LocalizedKey)).ToList();
        // Assert.All passes on an empty list, so this floor makes sure that reflection really
        // found the keys.
        Assert.True(fields.Count > 2900);
        Assert.All(fields, field =>
        {
            var entry = field.GetValue(null)!.ToString()!.Split('/', 2)[1];
            // The field name follows from the entry: everything but letters and digits becomes an
            // underscore, then all is upper case, so elm:fire needs the field ELM_FIRE.
            Assert.Equal(field.Name, Regex.Replace(entry, "[^A-Za-z0-9]", "_").ToUpperInvariant());
            Assert.True(Texts.Has(Table(field), entry), entry);
        });
        // Checks one direction: each table to preload must exist, but a table may exist without
        // being preloaded.
        Assert.Empty(PreloadTables.Except(Texts.Tables.Select(table => table.Name)));

        static string Table(FieldInfo field) => field.GetValue(null)!.ToString()!.Split('/')[0];
    }

    /// <summary>
    /// Values without a text of their own, such as Legendary or two side effects combined, end at
    /// GeneralTexts/empty. Others build the entry from the value without checking it: the unnamed
    /// skin 99 becomes skin:99_title. Several errors can share one general message.
    /// </summary>
    public static TheoryData<LocalizedKey, string> Values => new()
    {
        { LocalizationGlobals.GetLocalizedKey(ElementalType.Neutral), "MetaGameTexts/elm:" },
        { LocalizationGlobals.GetLocalizedKey(ElementalType.Fire), "MetaGameTexts/elm:fire" },
        { LocalizationGlobals.GetLocalizedKey(Rarity.Legendary), "GeneralTexts/empty" },
        { LocalizationGlobals.GetLocalizedKey(HeroRoleType.RoleTank), "MetaGameTexts/misc:role_tank" },
        { LocalizationGlobals.GetLocalizedKey(StatType.SummonLevel), "MetaGameTexts/sts:level" },
        { LocalizationGlobals.GetLocalizedKey(StatType.SideEffectProtectionPiercing), "GeneralTexts/empty" },
        { LocalizationGlobals.GetLocalizedKey(CombatMaths.SideEffectId.Weakened), "MetaGameTexts/sts:se_ueakened" },
        { LocalizationGlobals.GetLocalizedKey(CombatMaths.SideEffectId.Dazed | CombatMaths.SideEffectId.Frozen), "GeneralTexts/empty" },
        { LocalizationGlobals.GetLocalizedKey(ErrorBroker.ClientErrorCode.OrrishLoginError), "GeneralTexts/err:login" },
        { LocalizationGlobals.GetLocalizedKey(ErrorBroker.ClientErrorCode.NetworkError), "GeneralTexts/err:client_error" },
        { LocalizationGlobals.GetLocalizedKey(Session.Error.Timeout), "GeneralTexts/err:server_error" },
        { LocalizationGlobals.GetLocalizedKey(Error.MisconfiguredProductError), "GeneralTexts/err:purchase_error" },
        { LocalizationGlobals.GetHeroSkinTitle(HeroSkinId.Default), "GeneralTexts/skin:default_title" },
        { LocalizationGlobals.GetHeroSkinTitle((HeroSkinId)99), "GeneralTexts/skin:99_title" },
        { LocalizationGlobals.GetLocalizedKeyForQuestCount(CharacterTrait.Goblins, 10), "MetaGameTexts/que:trait_goblins" },
        { LocalizationGlobals.GetDifficultyLocalizedKey(4), "MetaGameTexts/misc:difficulty_normal" },
        { LocalizationGlobals.GetBannedReasonLocalizedKey("Cheating"), "GeneralTexts/msg:banned_account" },
    };

    [Theory]
    [MemberData(nameof(Values))]
    public void Values_have_their_texts(LocalizedKey key, string expected) => Assert.Equal(expected, key.ToString());

    [Fact]
    public void Tables_fall_back_once()
    {
        // The second argument steps in when the first is Invalid or, like 7, no table at all. A
        // known table is used whatever the fallback is.
        Assert.Equal("MetaGameTexts", LocalizationGlobals.GetTable(LocalizationTable.Invalid, LocalizationTable.Metagame));
        Assert.Equal("GeneralTexts", LocalizationGlobals.GetTable((LocalizationTable)7, LocalizationTable.General));
        Assert.Equal("AlmanacTexts", LocalizationGlobals.GetTable(LocalizationTable.Almanac, LocalizationTable.Invalid));
    }

    /// <summary>
    /// Smaller units are cut off, not rounded: 3661 seconds are 1 hour, 1 minute and 1 second, and
    /// the short form drops the second. The long form still counts 172799 seconds as 47 hours, but
    /// 266461 as 3 days, 2 hours and 1 minute. Below zero just the remainder is left, so -90 gives
    /// -30.
    /// </summary>
    [Theory]
    [InlineData(0, "seconds 0", "seconds 0")]
    [InlineData(-90, "seconds -30", "seconds -30")]
    [InlineData(60, "minutes_seconds 1 0", "minutes_seconds 1 0")]
    [InlineData(3661, "hours_minutes 1 1", "hour_minutes_seconds 1 1 1")]
    [InlineData(86399, "hours_minutes 23 59", "hour_minutes_seconds 23 59 59")]
    [InlineData(172799, "day_hours 1 23", "hour_minutes_seconds 47 59 59")]
    [InlineData(266461, "day_hours 3 2", "day_hour_minutes 3 2 1")]
    public void Times_show_their_largest_units(long seconds, string two, string three)
    {
        // The call must stand first in the string, because it fills the arguments that the second
        // part joins.
        Assert.Equal("GeneralTexts/time:" + two, $"{LocalizationGlobals.ToLocalizedTimeFormat(seconds, out var arguments)} {string.Join(' ', arguments)}");
        Assert.Equal("GeneralTexts/time:" + three, $"{LocalizationGlobals.ToLocalizedTimeFormat3(seconds, out arguments)} {string.Join(' ', arguments)}");
    }

    [Fact]
    public void Requirements_say_what_is_missing()
    {
        static RequirementsConfig.Types.RequirementTypeConfig Goal(string text) => new() { GoalTextRef = new TextRef { RawText = text } };
        // The ids are handed out while the world is being built, so the callback copies them out
        // for the assertions.
        ulong level = 0, line = 0;
        using var player = new MadeUpPlayer(made =>
        {
            made.World.RequirementsConfig.Add(new RequirementsConfig
            {
                Header = made.Header(), MissingConfigTextRef = new TextRef { RawText = "missing" }, HeroAtLevelConfig = Goal("level {0}: {1}"),
                DungeonCompleted = Goal("dungeon {0} of {1}"), NumberHeroConfigTextRef = new TextRef { RawText = "{0} heroes" },
            });
            var requirements = new[]
            {
                new Requirement { Header = made.Header(), HeroAtLevel = new() { MinLevel = 5, Count = 3 } },
                new Requirement { Header = made.Header(), QuestLineCompleted = new() },
            };
            made.World.Requirements.Add(requirements);
            (level, line) = (requirements[0].Header.Id, requirements[1].Header.Id);
        });

        // Id 1 belongs to no requirement and is skipped in the list. The hero count is a text of
        // its own, "3 heroes", put into {1} of the goal. The quest line has no goal text in this
        // config and falls back to "missing".
        Assert.Equal(["level 5: 3 heroes", "missing"], LocalizationGlobals.GetRequirementsTexts([level, 1, line]).Select(key => key.GetLocalizedString()));
        Assert.Same(EMPTY, LocalizationGlobals.GetRequirementText(1));
        // A condition that names no dungeon leaves the second argument empty instead of failing.
        Assert.Equal("dungeon 1 of ", LocalizationGlobals.GetRequirementText(new Requirement { DungeonCompleted = new() }).GetLocalizedString());
        Assert.Equal("missing", LocalizationGlobals.GetRequirementText(new Requirement { PlayerAtLevel = new() { MinLevel = 5 } }).GetLocalizedString());
    }

    /// A new kind of condition needs both, or nobody ever meets it, and nobody is told.
    [Fact]
    public void The_backend_measures_every_condition_and_the_player_reads_what_it_is()
    {
        var config = BackendPlayer.Records.World.RequirementsConfig[0];
        // The player gets the backend's own config, so the texts checked below are the ones that
        // go with its conditions.
        using var player = new MadeUpPlayer(made => made.World.RequirementsConfig.Add(config));
        var backend = new LocalBackend.Session(BackendPlayer.Records);
        backend.Use(new BackendPlayer().Documents);
        string missing = LocalizedKey.FromTextRef(config.MissingConfigTextRef).GetLocalizedString();
        // The conditions come from the message descriptor, so one added to the schema is tested
        // without a change here.
        foreach (var condition in Requirement.Descriptor.Oneofs[0].Fields)
        {
            var requirement = new Requirement();
            // Parsing no bytes gives an empty message of the right type, and setting it selects
            // that case of the oneof.
            condition.Accessor.SetValue(requirement, condition.MessageType.Parser.ParseFrom([]));
            Assert.True(backend.Measure(requirement).Target >= 0);
            // The quest line is exempt: it alone may show the text for a missing config.
            if (condition.Name != "quest_line_completed") Assert.NotEqual(missing, LocalizationGlobals.GetRequirementText(requirement).GetLocalizedString());
        }
    }
}
