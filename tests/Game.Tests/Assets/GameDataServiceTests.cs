/*
 * Builds a small game configuration in memory and checks how GameDataService indexes and answers
 * for it. Configuration supplies the records, some of which share ids or boosts on purpose, and
 * each test constructs its own service from a fresh copy, so changes made in one test do not reach
 * another. Lookups by guid, id and enumeration value are compared, then boost chains, names, quest
 * points and the text form of ids. One test takes the other way in, through a template that the
 * engine loads.
 */
using Engine;
using Game.Floor;
using Proto.Config.Protoworld;
using Proto.GameData;
using Proto.GameData.Boosts;
using Proto.GameData.Currency;
using Proto.GameData.Quests;
using Proto.Vantor;

public class GameDataServiceTests
{
    /// <summary>
    /// The guid follows from the id, so "guid2" is record 2. Records share the default source,
    /// which is why even a currency prints as FireBoost.
    /// </summary>
    private static AssetHeader Header(ulong id, string source = "boosts/FireBoost.asset") => new() { Id = id, Guid = "guid" + id, Source = source };

    private static GameConfiguration Configuration()
    {
        var world = new RawWorld();
        // Value 5 leads to currency 2 through its AssetId. Value 6 differs from it only in the
        // case of its name and leads to no record.
        world.Enums.Add(new EnumDefinition
        {
            Header = Header(1), EnumType = (int)GameDataEnums.Types.EnumType.Currency,
            Entries = { new EnumValue { Id = 5, Name = "Gold", AssetId = 2 }, new EnumValue { Id = 6, Name = "gold" } },
        });
        world.Currencies.Add(new Currency { Header = Header(2) });
        world.Boosts.Add(new Boost { Header = Header(10) });
        world.Boosts.Add(new Boost { Header = Header(11) });
        // Boost 99 has no record, so the service must cope with a chain that names an unknown
        // boost.
        world.BoostChains.Add(new BoostChain { Header = Header(20), BoostIds = { 10, 99, 11 } });
        // Shares id 10 with a boost and boost 11 with the chain above, and is added after both.
        world.BoostChains.Add(new BoostChain { Header = Header(10), BoostIds = { 11 } });
        return new GameConfiguration { World = world };
    }

    [Fact]
    public void A_record_is_found_by_guid_by_id_and_by_the_value_that_names_it()
    {
        var data = new GameDataService(Configuration(), useLocalFiles: false, logger: null);

        Assert.True(data.GetAssetRawByGuid<Currency>("guid2", out var currency));
        Assert.True(data.GetAssetRaw<Currency>(data.GuidToId("guid2"), out var same));
        Assert.True(data.GetAssetRaw<Currency>(GameDataEnums.Types.EnumType.Currency, (CurrencyEnum)5, out var named));
        Assert.Same(currency, same);
        Assert.Same(currency, named);

        // Id 2 exists but belongs to a currency, so the requested type has to match as well.
        Assert.False(data.GetAssetRaw<Boost>(2, out _));
        Assert.False(data.GetAssetRaw<Currency>(GameDataEnums.Types.EnumType.Villager, 5, out _));
        Assert.Equal("77", data.GetPrintableName(77));
        Assert.Equal("FireBoost [guid2]", data.GetPrintableName(2));
    }

    [Fact]
    public void The_later_record_wins_a_shared_id_and_the_later_chain_a_shared_boost()
    {
        var data = new GameDataService(Configuration(), useLocalFiles: false, logger: null);
        // The chain took id 10 in the common index, while the set of boosts still knows its own
        // record 10.
        Assert.False(data.GetAssetRaw<Boost>(10, out _));
        Assert.True(data.BoostAssets.GetRaw(10, out var first));
        Assert.True(data.BoostAssets.GetRaw(11, out var last));
        // Boost 11 stands in chains 20 and 10. The later one answers, where it is first, hence
        // index 0.
        Assert.True(data.BoostTools.GetChainForBoost(last, out var chain, out int index));
        Assert.Equal((10ul, 0), (chain.Header.Id, index));
        Assert.True(data.BoostTools.GetChainForBoost(first, out _, out index));
        Assert.Equal(0, index);
    }

    [Fact]
    public void Names_of_enumeration_values_are_exact()
    {
        var enums = new GameDataService(Configuration(), useLocalFiles: false, logger: null).Enums;
        Assert.True(enums.GetEnumValueId(GameDataEnums.Types.EnumType.Currency, "gold", out var id));
        Assert.True(id == 6ul);
        Assert.False(enums.GetEnumValueId(GameDataEnums.Types.EnumType.Currency, "GOLD", out _));
        // A failed lookup still fills the name with a text that can be shown.
        Assert.False(enums.GetEnumValueName(GameDataEnums.Types.EnumType.Currency, 7, out string name));
        Assert.Equal("(Unknown enum value)", name);
    }

    /// <summary>
    /// Eight bytes make 64 bits, or eleven characters of six bits without padding. The lowest byte
    /// goes first: 1 starts with the bits 000000 010000, which are A and Q.
    /// </summary>
    [Theory]
    [InlineData(0ul, "AAAAAAAAAAA")]
    [InlineData(1ul, "AQAAAAAAAAA")]
    [InlineData(ulong.MaxValue, "__________8")]
    public void Ids_travel_as_eleven_characters(ulong id, string text)
    {
        Assert.Equal(text, VantorTools.Base64EncodeUrlSafe(id));
        Assert.Equal(id, VantorTools.Base64DecodeUrlSafe(text));
    }

    public sealed class Purse : Component
    {
        public CurrencyEnumRef Currency = new();
    }

    [Fact]
    public void A_template_refers_to_the_value_of_an_enumeration()
    {
        using var content = new ContentFolder(("Purse.template", "/Purse\n    Purse Currency = { CurrentValue = 5 }"));
        var purse = Assets.LoadNow<Template>("Purse").Result!.Instantiate().Get<Purse>()!;
        Assert.True((CurrencyEnum)purse.Currency == 5ul);
        Assert.Equal("Enum Value Id '5'", purse.Currency.ToString());
    }

    [Fact]
    public void A_quest_without_points_is_worth_nothing()
    {
        var configuration = Configuration();
        // Points belong to quests by position. The third quest has no entry and must give 0
        // instead of running past the end of the list.
        configuration.World.QuestGroups.Add(new QuestGroup { Header = Header(30), QuestIds = { 1, 2, 3 }, TotalizerPoints = { 10, 20 } });
        var data = new GameDataService(configuration, useLocalFiles: false, logger: null);
        Assert.True(data.QuestGroupAssetSet.GetWrapper(30, out var group));
        Assert.Equal([10, 20, 0], new ulong[] { 1, 2, 3 }.Select(quest => group.GetTotalizerPoints(quest)));
    }
}
