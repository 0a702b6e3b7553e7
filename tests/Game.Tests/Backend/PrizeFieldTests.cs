/*
 * Checks that granting, mailing, showing and adding up prizes covers each field of the Prize
 * message that isn't deprecated. Each walks the message's descriptor and builds one prize per
 * field, with ExampleOf filling in values recursively as JSON for the protobuf parser. The tests
 * send these prizes through the inbox, through login and restart, through the making of cards and
 * through Prizes.Together. Failures are gathered as sentences for AssertNone, so a failing test
 * names all the fields it found forgotten.
 */
using System.Text.Json.Nodes;
using Economy;
using Game.Client;
using Game.Meta;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using LocalBackend;
using Proto;
using Proto.Api.Game;
using Proto.Extensions;
using EnumType = Proto.GameData.GameDataEnums.Types.EnumType;
using InboxItem = Proto.InboxItem;

/// What a prize can hold is read off the message itself, so that nobody forgets a new field: each is granted once, and looked for.
[Collection("Player")]
public class PrizeFieldTests
{
    private static readonly CharacterTypeId[] Heroes = [CharacterTypeId.CorvanGenericPaladin, CharacterTypeId.Orvik];      // owned from the start, and unknown
    private static readonly SpellTypeId[] Spells = [SpellTypeId.Fireball, BackendPlayer.Records.World.Spells.Spells_[^1].TypeId];
    private static readonly ulong[] Balances = [Currencies.Gold, Currencies.Energy];

    /// Everything that a new player can be given, once with what they own and once with something new.
    private static IEnumerable<(FieldDescriptor Field, Prize Prize)> Each() =>
        from field in Prize.Descriptor.Fields.InDeclarationOrder()
        where field.GetOptions()?.Deprecated != true
        let value = field.IsRepeated ? new JsonArray(ExampleOf(field, 0), ExampleOf(field, 1)) : ExampleOf(field, 0)
        select (field, JsonParser.Default.Parse<Prize>(new JsonObject { [field.Name] = value }.ToJsonString()));

    /// <summary>
    /// Index i picks the variant, 0 or 1, and is passed down unchanged, so a repeated part inside a
    /// message gets a single element. The arms run from special to general: the last enum arm skips
    /// the first value, which is zero in proto3 and would look unset. 64-bit ids are written as
    /// text, the form that protobuf's JSON uses for them.
    /// </summary>
    private static JsonNode ExampleOf(FieldDescriptor field, int i) => field.FieldType switch
    {
        FieldType.Message => new JsonObject(field.MessageType.Fields.InDeclarationOrder().Where(IsFilled).Select(part => KeyValuePair.Create(part.Name,
            part.IsRepeated ? new JsonArray(ExampleOf(part, i)) : (JsonNode?)ExampleOf(part, i)))),
        FieldType.Enum when field.EnumType.ClrType == typeof(CharacterTypeId) => (int)Heroes[i],
        FieldType.Enum when field.EnumType.ClrType == typeof(SpellTypeId) => (int)Spells[i],
        FieldType.Enum when field.EnumType.ClrType == typeof(HeroSkinId) => (int)BackendPlayer.Records.World.HeroSkins.HeroSkins_[i].Id,
        FieldType.Enum => field.EnumType.Values[i + 1].Number,
        FieldType.UInt64 when field.Name.Contains("currency", StringComparison.Ordinal) => $"{Balances[i]}",
        FieldType.UInt64 when field.Name.Contains("icon", StringComparison.Ordinal) => $"{BackendPlayer.Records.ValuesOf(field.Name.Contains("frame")
            ? EnumType.PlayerIconFrame : EnumType.PlayerIcon).Reverse().ElementAt(i).Id}",
        FieldType.String => BackendPlayer.Records.World.ChestData.Chests[i].Id,
        _ => 900 + i,
    };

    /// <summary>
    /// Only the first member of a oneof is filled, since the JSON parser rejects a message that
    /// sets two of them. This applies to the parts of nested messages; the prize's own fields are
    /// filtered in Each.
    /// </summary>
    private static bool IsFilled(FieldDescriptor part) => part.GetOptions()?.Deprecated != true && part.FieldType != FieldType.Bool
        && (part.FieldType != FieldType.Message || part.MessageType.Name != nameof(TimeRange))
        && (part.ContainingOneof is null || part.ContainingOneof.Fields[0] == part);

    [Fact]
    public void Each_has_its_place_among_what_the_player_has()
    {
        AssertNone(from each in Each()
                   where !Changes(new InboxItem { Prize = each.Prize })
                   select $"Prize.{each.Field.Name} gives the player nothing: Session.Grant forgets it.");
        // A prize whose chest form is empty has nothing that a chest could carry, and is passed
        // over here.
        AssertNone(from each in Each()
                   where each.Prize.Boxed().CalculateSize() > 0 && !Changes(new InboxItem { Chest = each.Prize.Boxed() })
                   select $"Prize.{each.Field.Name} gives the player nothing out of a letter's chest: Mailbox forgets it.");

        // The first empty letter lets the backend make whatever changes come with a first request;
        // the second proves that accepting by itself alters nothing. Only then can a difference
        // after the real letter be put down to its prize.
        static bool Changes(InboxItem letter)
        {
            var player = new BackendPlayer();
            player.Inventory.Rewards.ArenaModeKeyPool = 0;      // full at first
            Accept(new InboxItem());
            var before = player.Documents.State.Clone();
            Accept(new InboxItem());
            Assert.Equal(before, player.Documents.State);
            Accept(letter);
            return !before.Equals(player.Documents.State);

            void Accept(InboxItem letter)
            {
                player.Documents.Account.Inbox.Add(new InboxItem(letter) { Id = 900 });
                Assert.Null(player.Ask<InboxAcceptResponse>("inbox/accept", new InboxAcceptRequest { InboxId = 900 }).Error);
            }
        }
    }

    /// <summary>
    /// Login and restart may neither drop, change nor add a letter. The clone is taken before
    /// either of them runs, as the live inbox would only be compared with itself.
    /// </summary>
    [Fact]
    public void Letters_with_any_of_them_stay_where_they_are()
    {
        var player = new BackendPlayer();
        player.Documents.Account.Inbox.Clear();
        player.Documents.Account.Inbox.Add(Each().Select((each, i) => new InboxItem { Id = 900 + i, Prize = each.Prize }));
        var letters = player.Documents.Account.Inbox.Clone();
        player.Login();
        player.Restart();
        Assert.Equal(letters, player.Documents.Account.Inbox);
    }

    /// Chests hold no chests, refills are seen at their counter, and passes are sold alone.
    private static readonly string[] NeverInChests = ["chest_prizes", "game_currency_multiples", "season_pass_ids"];

    [Fact]
    public void Each_has_its_card_unless_the_check_knows_that_it_has_none()
    {
        using var player = new MadeUpPlayer();
        player.Has(MadeUpPlayer.Gold, 10);
        AssertNone(Each().SelectMany(each => Forgotten(each.Prize, each.Field.Name).Select(what => $"Prize.{each.Field.Name} {what}")));

        // The first two checks hold PrizeRule.HasNoCard against the cards made, in both
        // directions. The chest checks come after the break for fields that chests leave out, and
        // compare numbers: two cards from the prize but one from its chest is reported.
        static IEnumerable<string> Forgotten(Prize prize, string name)
        {
            var (cards, inChest) = (new List<CardSetup>(), new List<CardSetup>());
            CardUtils.GenerateCardsFromPrize(prize, null, cards);
            CardUtils.GenerateCardsFromChestReward(prize.Boxed(), null, inChest);
            if (cards.Count > 0 && PrizeRule.HasNoCard(prize)) yield return "has a card: PrizeRule.HasNoCard says that it has none.";
            if (cards.Count == 0 && !PrizeRule.HasNoCard(prize)) yield return "has no card: CardUtils.GenerateCardsFromPrize forgets it.";
            if (NeverInChests.Contains(name)) yield break;
            if (inChest.Count != cards.Count) yield return "is not in opened chests: ChestReward has no field of that name.";
            else if (cards.Count > 0 && name != "game_currencies" && RewardManager.HaveOnlyNonChestReward(prize))
                yield return "shows no card when it comes alone: BoxedPrize.HasCards forgets it.";
        }
    }

    /// <summary>
    /// The cast unboxes the value, so a field that isn't repeated has to be an int32 or the test
    /// throws. Its example is 900, and two prizes together must hold 1800.
    /// </summary>
    [Fact]
    public void Two_of_each_are_twice_as_much() => AssertNone(
        from each in Each()
        where !each.Field.IsRepeated
            && !Equals(each.Field.Accessor.GetValue(Prizes.Together([each.Prize, each.Prize])), 2 * (int)each.Field.Accessor.GetValue(each.Prize))
        select $"Prize.{each.Field.Name} counts once: Prizes.Together forgets it.");

    /// Says all of it, where other asserts cut long texts.
    private static void AssertNone(IEnumerable<string> forgotten)
    {
        string all = string.Join('\n', forgotten);
        if (all.Length > 0) Assert.Fail(all);
    }
}
