/*
 * Runs the shipped game records through the local backend to find dungeons, chests or absences
 * that would leave a player stuck. Most tests create a BackendPlayer, change its documents
 * directly to reach a certain state, and then send the requests a game would send.
 * BackendPlayer.Records is shared, so a test that needs other rules clones the world first. Time
 * moves only through Wait and SetClockBack, and Restart stands for a game that was closed in the
 * middle of a battle.
 */
using Economy;
using Proto;
using Proto.Api.Game;
using Proto.GameData.Dungeons;
using Proto.GameData.GameMode;
using Outcome = Proto.Level.GameResult.GameResult.Types.Outcome;

/// Every record that a player can meet works for them, at any level and after any absence.
public class BackendRecordsTests
{
    [Fact]
    public void Every_dungeon_can_be_started_and_won_in_turn()
    {
        var player = new BackendPlayer();
        int nodes = BackendPlayer.Records.World.DungeonAreas.Sum(area => area.Nodes.Count);
        // One step for each node of the map, whether it is fought or traded, so the pointer must
        // have passed all of them at the end.
        for (int i = 0; i < nodes; i++)
        {
            // A start costs 5 energy, which comes back with time. Without the wait the player
            // would run out on the way.
            player.Wait(12);
            var start = player.Start();
            if (start.Error is { Error: Error.InvalidItem })      // somebody trades here
            {
                // The trade completes the node in place of a battle, so the next start meets the
                // following node.
                Assert.Null(player.Ask<GameModeTradeResponse>("gamemode/trade", new GameModeTradeRequest { SlotId = BackendPlayer.Campaign }).Error);
                continue;
            }
            Assert.Null(start.Error);
            Assert.Equal(MostStars, player.End(start).ResolvedGameResult.NewStarCount);
        }
        // After the last node the pointer stands one past the last area, at its first place.
        Assert.Equal((BackendPlayer.Records.World.DungeonAreas.Count, 0), (Latest(player).CurrentDungeonAreaIdx, Latest(player).CurrentDungeonIdx));
        Assert.Null(player.Start().Error);      // the last one stays open
    }

    [Fact]
    public void No_dungeon_on_the_map_holds_less_than_the_one_before_it()
    {
        var records = BackendPlayer.Records;
        // Follows the order of the campaign and leaves out nodes without a dungeon. Loot is the
        // sum of minimum and maximum times the rooms: 10 to 20 gold in three rooms counts as 90.
        // That is twice the average, which does not matter for a comparison.
        var runs = (from area in records.FindByValue<GameMode>(BackendPlayer.Campaign)!.Selector.DungeonAreaIds
                    from node in records.Find<DungeonArea>(area)!.Nodes
                    let dungeon = records.Find<Dungeon>(node.NodeAssetId)
                    where dungeon is not null
                    let loot = records.World.RoomLoot.First(record => record.Header.Guid == dungeon.RoomLoot.LootId)
                    select (Name: dungeon.Header.Source, Loot: loot.ChestContent.GameCurrency.ToDictionary(currency => currency.CurrencyEnumId,
                        currency => (currency.CountMin + currency.CountMax) * dungeon.RoomFlow.RequiredNumberOfRooms))).ToList();
        // Each run is paired with its successor. A currency that the successor lacks altogether
        // fails too, because the lookup throws.
        foreach (var (last, next) in runs.Zip(runs.Skip(1)))
            foreach (var (currency, count) in last.Loot)
                Assert.True(next.Loot[currency] >= count, $"{next.Name} has less of {currency} than {last.Name}.");
    }

    private const int MostStars = 3;

    private static Proto.Player.Progress.GameModePointer Latest(BackendPlayer player) =>
        player.Documents.State.SnapshotUpdate.Progress.SlotProgress[0].Progress.LatestPointer;

    [Fact]
    public void Every_chest_holds_something_for_players_of_any_level()
    {
        // One prize holds a chest of every kind, so a single letter opens them all and the number
        // of rewards shows whether one was dropped.
        var prize = new Prize { ChestPrizes = { BackendPlayer.Records.World.ChestData.Chests.Select(chest => new ChestPrize { Id = chest.Id }) } };
        foreach (int level in (int[])[1, 10, 25, 40])
        {
            var player = new BackendPlayer();
            player.Inventory.Player.Level = level;
            player.Documents.Account.Inbox.Add(new InboxItem { Id = 900, Prize = prize });
            var reply = player.Ask<InboxAcceptResponse>("inbox/accept", new InboxAcceptRequest { InboxId = 900 });
            Assert.Null(reply.Error);
            Assert.Equal(prize.ChestPrizes.Count, reply.ChestsRewards.Count);
        }
    }

    /// The latest contents that the player has reached count, wherever they stand, and who is excluded stays out though somebody included them.
    [Fact]
    public void A_chest_holds_what_its_filters_let_in_for_the_players_level()
    {
        // Both heroes need the same rarity. Otherwise they would not compete in one group of
        // cards, and the exclusion would not be put to the test.
        var (wanted, excluded) = (CharacterTypeId.DravekGenericBarbarian,
            BackendPlayer.Records.World.Heroes.Heroes_.First(hero =>
                hero.Id != CharacterTypeId.DravekGenericBarbarian && hero.Rarity == RarityOf(CharacterTypeId.DravekGenericBarbarian)).Id);
        var world = BackendPlayer.Records.World.Clone();
        // At level 7 the tier for 99 is out of reach and the one for 5 beats the one for 0. The
        // order is mixed so that neither the first nor the last entry is right by chance.
        world.ChestData.Chests.Add(new Chest { Id = "test", Contents = { Cards(99, excluded), Cards(5, wanted, excluded), Cards(0, excluded) } });
        var player = new BackendPlayer(records: new LocalBackend.GameRecords(world) { NewAccount = BackendPlayer.Records.NewAccount });
        player.Inventory.Player.Level = 7;
        // Twenty equal chests make it unlikely that a wrong hero stays hidden by luck.
        player.Documents.Account.Inbox.Add(new InboxItem { Id = 900,
            Prize = new() { ChestPrizes = { Enumerable.Repeat(new ChestPrize { Id = "test" }, 20) } } });

        var opened = player.Ask<InboxAcceptResponse>("inbox/accept", new InboxAcceptRequest { InboxId = 900 }).ChestsRewards;
        Assert.Equal(20, opened.Count);
        Assert.All(opened, chest => Assert.Equal((wanted, 5), (Assert.Single(chest.HeroCards).Id, chest.ChestLevel)));

        // The first hero decides the rarity and is let in. Those after it are both included and
        // excluded, so they must not appear.
        static Chest.Types.ChestContents Cards(int level, params CharacterTypeId[] heroes)
        {
            var group = new Chest.Types.ContentGroup { MinCards = 1, MaxCards = 1,
                Filter = new() { IncludedHeroes = { heroes }, ExcludedHeroes = { heroes.Skip(1) } } };
            var contents = new Chest.Types.ChestContents { AvailableAtPlayerLevel = level };
            return RarityOf(heroes[0]) switch
            {
                Rarity.Common => new(contents) { CommonHeroes = group }, Rarity.Rare => new(contents) { RareHeroes = group },
                _ => new(contents) { EpicHeroes = group },
            };
        }
    }

    private static Rarity RarityOf(CharacterTypeId hero) => BackendPlayer.Records.World.Heroes.Heroes_.First(record => record.Id == hero).Rarity;

    [Fact]
    public void A_year_away_costs_nothing_and_time_never_runs_back()
    {
        var player = new BackendPlayer();
        player.End(player.Start());
        // Taken after the battle, to show further down that energy was not full before the long
        // wait.
        int energy = player[Currencies.Energy];
        player.Wait(365 * 24);
        player.Login();
        // Energy fills up to 30 and stops there, however long the absence.
        Assert.Equal(30, player[Currencies.Energy]);
        Assert.InRange(energy, 20, 29);
        Assert.Contains(player.Documents.Account.Inbox, letter => letter.Title.Ref.Name.Entry == "inbox:back_month");
        Assert.Contains(player.Documents.Account.Inbox, letter => letter.Title.Ref.Name.Entry == "inbox:season");      // what was reached on the way

        long now = player.Login().ServerNow;
        player.Start();
        // The backend keeps the latest time it has seen. The clock now stands two days behind it,
        // and the energy just spent must not come back through that.
        player.SetClockBack(48);
        Assert.Equal(now, player.Login().ServerNow);
        Assert.Equal(25, player[Currencies.Energy]);
        player.Wait(1);      // goes on while the game runs
        // One hour counts from the time that was held, although the clock itself is still 47 hours
        // behind.
        Assert.Equal(now + 3600, player.Login().ServerNow);
    }

    /// <summary>
    /// The inventories are compared by value, so any difference in what the battle or the chest
    /// brought makes the test fail. Anything random that does not draw from the seed would show up
    /// here.
    /// </summary>
    [Fact]
    public void The_same_seed_brings_the_same_luck()
    {
        static Proto.Player.Inventory Play()
        {
            var player = new BackendPlayer(seed: 77);
            player.End(player.Start());
            player.Ask<ConsumeRewardResponse>("consume_reward",
                new ConsumeRewardRequest { RewardType = ConsumeRewardType.CampaignChest, GameModeSlotId = BackendPlayer.Campaign });
            return player.Inventory;
        }
        Assert.Equal(Play(), Play());
    }

    /// <summary>
    /// The restarted game reports the match id if the battle had appeared, and an empty one if not.
    /// Without an id the 5 energy are returned and no letter is sent.
    /// </summary>
    [Theory]
    [InlineData(true, 25, 1)]
    [InlineData(false, 30, 0)]      // it never appeared
    public void A_battle_that_was_cut_short_costs_only_who_saw_it(bool wasSeen, int energy, int letters)
    {
        var player = new BackendPlayer();
        var battle = player.Start(isFirst: false, slot: BackendPlayer.DailyDamage);
        player.Restart();
        Assert.Equal(25, player[Currencies.Energy]);
        // Sent twice, because a repeated report must neither return the energy again nor write a
        // second letter.
        for (int i = 0; i < 2; i++) player.Ask<GameModeEndResponse>("gamemode/end", new GameModeEndRequest { MatchId = wasSeen ? battle.MatchId : "" });
        Assert.Equal(energy, player[Currencies.Energy]);
        Assert.Equal(letters, player.Documents.Account.Inbox.Count(letter => letter.Title.Ref.Name.Entry == "inbox:cut_short"));
    }

    [Theory]
    [InlineData("", 25)]
    [InlineData("updated", 30)]      // nobody can go on with it
    public void Who_gives_a_battle_up_pays_unless_the_game_was_updated_meanwhile(string build, int energy)
    {
        var player = new BackendPlayer();
        var battle = player.Start(slot: BackendPlayer.DailyDamage);
        // Has to change before the restart, so that the battle was started under one build and is
        // given up under another. Only then do the 5 energy come back.
        player.Build = build;
        player.Restart();
        player.Ask<GameModeEndResponse>("gamemode/end", new GameModeEndRequest { MatchId = battle.MatchId, GameResult = new() { Outcome = Outcome.Abort } });
        Assert.Equal(energy, player[Currencies.Energy]);
    }
}
