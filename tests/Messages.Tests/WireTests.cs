/*
 * Pins down what the generated messages look like outside the program: their bytes, their JSON,
 * the options in their schema and their conversions to engine values. The tests go through
 * `Schema`, which finds a message by name, so a row of data is enough to cover another one.
 * Expected bytes are written with spaces for reading, which are taken out before comparing.
 */
using Google.Protobuf;
using Proto;
using Proto.Math;
using Proto.Options;

public class WireTests
{
    /// <summary>
    /// In the first row, 0A is field 1 with a length, 02 the length, and 68 69 the letters "hi". A
    /// negative int32 is widened to 64 bits, which is why -1 takes ten bytes, while the unsigned
    /// 4294967295 takes five. Zero is written where the schema tracks presence, as for `absolute`
    /// and `min`; elsewhere it would be left out.
    /// </summary>
    [Theory]
    [InlineData("proto.api.game.HelloRequest", """{ "hello": "hi" }""", "0A 02 68 69")]
    [InlineData("proto.api.game.HelloResponse", """{ "hello": "hi" }""", "12 02 68 69")]
    [InlineData("proto.math.Vec3", """{ "z": 1 }""", "1D 00 00 80 3F")]
    [InlineData("proto.math.ExtraValue", """{ "absolute": 0 }""", "1D 00 00 00 00")]
    [InlineData("proto.game_currency.GameCurrencyPriceItem", """{ "currencyEnumId": "7", "amount": 5 }""", "10 05 18 07")]
    [InlineData("proto.vantor.EnumValue", """{ "id": "300", "assetId": "7" }""", "08 AC 02 19 07 00 00 00 00 00 00 00")]
    [InlineData("proto.config.BotConfig", """{ "useBotPersonalities": true }""", "50 01")]
    [InlineData("proto.ChestReward", """{ "keys": 3 }""", "88 01 03")]
    [InlineData("proto.tick_timer.Config", """{ "tickDuration": 3600, "clock": "PlayerClock", "rule": "Weekly" }""", "10 90 1C 20 01 28 03")]
    [InlineData("proto.data_source.packs.CounterContent", """{ "countPerSegment": [1, 2, 300] }""", "0A 04 01 02 AC 02")]
    [InlineData("proto.data_source.packs.StandardPack", """{ "randomHeroPool": [6000, 2001] }""", "72 04 F0 2E D1 0F")]
    [InlineData("proto.orrish.liveops_calendar.ShopPack", """{ "gemPrice": -1 }""", "30 FF FF FF FF FF FF FF FF FF 01")]
    [InlineData("proto.orrish.liveops_calendar.ShopChest", """{ "gemPrice": 4294967295 }""", "18 FF FF FF FF 0F")]
    [InlineData("proto.options.Schema", """{ "min": "0" }""", "20 00")]
    [InlineData("proto.ui.CanvasSequenceConfig", """{ "objectTemplate": {} }""", "0A 00")]
    public void Messages_travel_as_peers_expect_them(string name, string json, string hex)
    {
        var message = Schema.FromJson(name, json);
        Assert.Equal(hex.Replace(" ", ""), Convert.ToHexString(message.ToByteArray()));
        // The way back is checked by comparing messages, so a field number that is wrong in both
        // directions still fails at the bytes above.
        Assert.Equal(message, Schema.FromHex(name, hex));
    }

    /// <summary>
    /// Reading and writing again must lose nothing that an older schema can't name. Bytes may still
    /// change: unknown fields move behind the known ones, and repeated numbers are packed into one
    /// block.
    /// </summary>
    [Theory]
    [InlineData("proto.data_source.packs.CounterContent", "08 01 08 02", "0A 02 01 02")]                // sent singly, written packed
    [InlineData("proto.api.game.HelloRequest", "98 06 05 0A 01 61", "0A 01 61 98 06 05")]               // a field of a later version
    [InlineData("proto.HeroCardStack", "08 BF 84 3D 10 01", "08 BF 84 3D 10 01")]                       // a hero of a later version
    [InlineData("proto.api.game.HelloRequest", "0A 01 61 0A 01 62", "0A 01 62")]                        // the last one counts
    public void What_a_message_does_not_know_survives(string name, string read, string written) =>
        Assert.Equal(written.Replace(" ", ""), Convert.ToHexString(Schema.FromHex(name, read).ToByteArray()));

    [Fact]
    public void The_schema_says_how_its_data_is_authored()
    {
        Assert.Equal(new WorldOpts { DataFile = "heroes.json", ToClient = true }, OptionsOf("heroes"));
        Assert.Equal(new WorldOpts { DataFile = "ad_banners.json" }, OptionsOf("ad_banners"));
        Assert.Equal(new WorldOpts { DataDir = "export/animals", KeyField = "name" }, OptionsOf("animals"));

        // A field's rules hang on its options as an extension, so they are read from the
        // descriptor and not from a message.
        var chance = Schema.Message("proto.config.BotNamePart").FindFieldByName("chance").GetOptions();
        Assert.Equal(new Proto.Options.Schema.Types.Range { Min = 1, Max = 100 }, chance.GetExtension(JsonSchemaOptionsExtensions.JsonSchema).Range);
        Assert.True(Schema.Message("proto.ServerSideMetaGame").GetOptions().GetExtension(WorldOptionsExtensions.ServerOnly));

        // A field without options gives null here, so a section that lost them fails the
        // comparison instead of throwing.
        static WorldOpts? OptionsOf(string section) =>
            Schema.Message("proto.config.protoworld.RawWorld").FindFieldByName(section).GetOptions()?.GetExtension(WorldOptionsExtensions.World);
    }

    [Fact]
    public void An_authored_record_reads_ids_as_text_and_names_of_its_own()
    {
        // The state is given as 0, its default, and so is missing when the hero is written again.
        var hero = (Proto.Config.Hero)Schema.FromJson("proto.config.Hero", """{ "Id": "BRAMM", "restrictionState": 0 }""");
        Assert.Equal(CharacterTypeId.Bramm, hero.Id);
        Assert.Equal("""{ "Id": "BRAMM" }""", hero.ToString());

        // 64-bit numbers are text in protobuf's JSON, since a double can't hold the largest of
        // them exactly.
        var header = (Proto.Vantor.AssetHeader)Schema.FromJson("proto.vantor.AssetHeader", """{ "id": "18446744073709551615" }""");
        Assert.Equal(ulong.MaxValue, header.Id);
        Assert.Equal("""{ "id": "18446744073709551615" }""", header.ToString());
    }

    [Fact]
    public void Engine_values_stand_for_messages()
    {
        Engine.Vector3 flat = Vec2.Create(1.5f, -2);
        Assert.Equal(new Engine.Vector3(1.5f, -2, 0), flat);

        // The pair is taken as it comes, x as the least and y as the most, even when they are the
        // wrong way round.
        FloatRange range = new Engine.Vector2(5, 1);
        Assert.Equal((5, 1), (range.Min, range.Max));

        // The negative width must come through both conversions without being straightened.
        var area = new Engine.RectInt(2, 3, -10, 20);
        Proto.Math.RectInt message = area;
        Assert.Equal(Proto.Math.RectInt.Create(2, 3, -10, 20), message);
        Assert.Equal(area, (Engine.RectInt)message);

        var sprite = new Proto.Vantor.SpriteRef();
        // The size was never set, and the conversion throws for a missing message rather than
        // inventing a zero size.
        Assert.Throws<NullReferenceException>(() => { Engine.Vector2 size = sprite.HotAreaSize; });
    }
}
