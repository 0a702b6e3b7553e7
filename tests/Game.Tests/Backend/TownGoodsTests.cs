/*
 * Tests the economy of the town on a simulated backend: loot bonuses, prices on the notice board,
 * storage with a limited number of cells, production over time, the ground that buildings cover,
 * and upgrades. Many tests let Settle make a player with a full purse and empty shelves, then
 * build through Town, move the clock with Wait and call Visit before they use what was built. They
 * then compare the player's balances with what still lies in an element's storage. Where a state
 * would be slow to reach, they write it straight into the player's documents.
 */
using LocalBackend;
using Proto;
using Proto.Api.Game;
using Proto.GameData.HomeBase;
using Proto.GameData.Perks;
using Proto.Player.PlayerHomeBase;

namespace Game.Tests.Backend;

/// What the town gives, and where it lies.
public sealed class TownGoodsTests
{
    private const ulong Gold = 122041453678029, Nails = 86180287509249, HoneyCake = 74085692669953, Honey = 242229343017546;

    /// <summary>
    /// A fifth of 100 gold adds 20. A quarter of 10 is 2.5: two are certain, and the drawn number
    /// settles the half, with 499 still winning a third piece and 500 not. The nails stay at 1,
    /// since the bonus names gold alone.
    /// </summary>
    [Theory]
    [InlineData(100, 0.2f, 0, 120)]
    [InlineData(10, 0.25f, 499, 13)]       // two and a half: by luck three
    [InlineData(10, 0.25f, 500, 12)]
    public void A_perk_adds_its_share_to_the_gold_of_every_room(int lies, float share, int drawn, int found)
    {
        var chest = new ChestReward
            { GameCurrencies = { new GameCurrencyStack { CurrencyEnumId = Gold, Count = lies }, new GameCurrencyStack { CurrencyEnumId = Nails, Count = 1 } } };
        var run = new GameplayConfig.Types.PlacementRpgParams { GeneratedLoot = { [7] = chest } };
        DungeonLoot.Enrich(run, [new ExtraLootBonus { CurrencyEnumId = Gold, ExtraValue = new() { Percent = share } }], (_, _) => drawn);
        Assert.Equal([found, 1], run.GeneratedLoot[7].GameCurrencies.Select(stack => stack.Count));
    }

    /// What people ask for is never bought for less than they pay, nor what it is made of.
    [Fact]
    public void Gold_makes_no_gold_on_the_notice_board()
    {
        var world = BackendPlayer.Records.World;
        // What can't be bought directly gets a price so high that it can't be the cheap way. The
        // division leaves room to multiply it by a count of up to a hundred within an int.
        int PriceOf(ulong currency) =>
            world.Currencies.Single(record => record.Header.Id == currency).DirectBuyCost?.GameCurrencies.Single(cost => cost.CurrencyEnumId == Gold).Count
                ?? int.MaxValue / 100;
        foreach (var board in world.HomeBaseObjects.Select(record => record.RequestBoard).OfType<RequestBoard>())
            foreach (var wish in board.ResourcesConfig)
            {
                // The best case for the player: the highest gold rate times the highest random
                // modifier. Max throws on an empty list, so each wish needs a conversion into
                // gold.
                float paid = wish.Conversions.Where(way => way.CurrencyEnumId == Gold).Max(way => way.ConversionRate) * board.OutputRandomModifier.Max;
                var made = world.Recipes.Select(recipe => recipe.ResourcesExchange)
                    .Where(work => work.OutputResources.GameCurrencies[0].CurrencyEnumId == wish.CurrencyEnumId);
                // Each recipe that makes the wish is priced by its ingredients, and the direct
                // price is appended, so that a good without a recipe is checked, too.
                Assert.All(made.Select(work => work.InputResources.GameCurrencies.Sum(cost => cost.Count * PriceOf(cost.CurrencyEnumId)))
                    .Append(PriceOf(wish.CurrencyEnumId)), price => Assert.True(price > paid, $"{wish.CurrencyEnumId}: {price} for {paid}"));
            }
    }

    [Fact]
    public void What_finds_no_shelf_stays_where_it_is_and_is_not_sold()
    {
        var (player, town) = Settle();
        uint bench = town.Build("Workbench")!.Uid;
        player.Wait(1);
        town.Visit();
        Assert.True(town.Make("Nails"));
        player.Wait(1);
        foreach (var shelf in Enumerable.Range(0, 8))
            player.Inventory.GameCurrencyStorages[0].Cells.Add(new Proto.Player.GameCurrencyStorage.GameCurrencyStorage.Types.Cell { CurrencyEnumId = HoneyCake,
                Count = 10 });

        // The nail has to show up both in the answer and still on the bench. A visit before this
        // would have fetched it while there was room.
        var collected = player.Ask<HomeBaseObjectCollectResponse>("home_base/object/collect", new HomeBaseObjectCollectRequest { ElementUid = bench });
        Assert.Equal(1, Assert.Single(collected.NotStored).Count);
        Assert.Equal(1, town.Find("Workbench")!.Storage.GameCurrencies[0].Count);

        int gold = player[Gold];
        var bought = player.Ask<BuyCurrencyResponse>("currency/buy",
            new BuyCurrencyRequest { RequestedCurrencies = new() { Items = { new Proto.GameCurrency.GameCurrencyPriceItem { CurrencyEnumId = Nails,
                Amount = 3 } } } });
        Assert.Equal((Error.CurrencyNotStored, gold, 0), (bought.Error.Error, player[Gold], player[Nails]));
    }

    [Fact]
    public void Goods_without_a_shelf_wait_until_there_is_one()
    {
        var (player, town) = Settle();
        town.Build("NoticeBoard");
        player.Wait(1);
        town.Visit();
        var store = player.Inventory.GameCurrencyStorages[0];
        // Ten cakes fill a cell, so this takes up the whole store. The 25 nails need three cells
        // and find none; they are kept waiting, and the balance stays 0.
        Receive(player, new() { GameCurrencies = { Pile(HoneyCake, 10 * (int)store.CellsMaxCount) } });
        Receive(player, new() { GameCurrencies = { Pile(Nails, 25) } });
        Assert.Equal(0, player[Nails]);

        // Whoever gives cakes away has room again, for one pile after the other.
        foreach (int there in new[] { 10, 20, 25 })
        {
            // Each round gives ten cakes away and so frees one cell, which takes more of the
            // waiting nails: ten, ten, then the last five. The request pays in keys, which leaves
            // the freed cell to the nails.
            town.Find("NoticeBoard")!.Requests[0] = new()
            {
                CanFulfill = true, InputResources = new() { GameCurrencies = { Pile(HoneyCake, 10) } }, OutputResources = new() { Keys = 1 },
            };
            player.Ask<HomeBaseObjectFulfillRequestResponse>("home_base/object/fulfill",
                new HomeBaseObjectFulfillRequestRequest { ElementUid = town.Find("NoticeBoard")!.Uid });
            player.Ask<GameCurrencyStorageTryRemoveOverflowResponse>("storage_remove_overflow",
                new GameCurrencyStorageTryRemoveOverflowRequest { StorageUid = store.Uid });
            Assert.Equal(there, player[Nails]);
        }
        Assert.Equal(3, town.Find("NoticeBoard")!.Totalizer.Points);

        // The third cell of nails holds 5 of its 10, so a visit brings in 5 of these 15 and leaves
        // 10.
        town.Find("NoticeBoard")!.Storage = new() { GameCurrencies = { Pile(Nails, 15) } };
        town.Visit();
        Assert.Equal((30, 10), (player[Nails], town.Find("NoticeBoard")!.Storage.GameCurrencies[0].Count));
    }

    [Fact]
    public void Hives_that_are_hurried_are_full_at_once()
    {
        var (player, town) = Settle();
        town.Build("Beehives");
        player.Wait(1);
        town.Visit();
        // No time passes between the visit and this request, so the whole 36 honey come from the
        // hurrying.
        player.Ask<TimerSpeedUpResponse>("timer/speed_up", new TimerSpeedUpRequest { TimerUid = town.Find("Beehives")!.ProducingTimer.Uid,
            SpeedUpType = TimerSpeedUpRequest.Types.SpeedUpType.ForCurrency });
        Assert.Equal(12 * 3, town.Find("Beehives")!.Storage.GameCurrencies[0].Count);
    }

    [Fact]
    public void A_factor_makes_more_of_what_is_fetched_and_nothing_of_what_stays()
    {
        var (player, town) = Settle();
        uint hives = town.Build("Beehives")!.Uid;
        player.Wait(1);
        town.Visit();
        foreach (var held in player.Inventory.GameCurrencies)
            held.Modifiers.Add(new Proto.Player.Inventory.Types.GameCurrency.Types.Modifier { Modifier_ = new() { RewardMultiplier = new() { Multiplier = 3,
                ValidForTypes = { Proto.InventoryTransaction.InventoryTransactionType.HomeBaseCollect } } } });
        player.Inventory.GameCurrencyStorages[0].CellsMaxCount = (uint)player.Inventory.GameCurrencyStorages[0].Cells.Count + 1;      // room for ten
        town.Find("Beehives")!.Storage = new() { GameCurrencies = { Pile(Honey, 20), Pile(HoneyCake, 5) } };

        int before = player[Honey];
        player.Ask<HomeBaseObjectCollectResponse>("home_base/object/collect", new HomeBaseObjectCollectRequest { ElementUid = hives });
        // Honey takes no shelf, so all 20 come in as 60. Cakes have room for ten: three fetched
        // make 9, a fourth would make 12, so two stay behind, and they stay as 2, not as 6.
        Assert.Equal((60, 9), (player[Honey] - before, player[HoneyCake]));
        Assert.Equal(Pile(HoneyCake, 2), town.Find("Beehives")!.Storage.GameCurrencies.Single());
    }

    [Fact]
    public void What_a_workshop_could_make_once_it_still_makes()
    {
        // Takes the first recipe from the second upgrade entry, so that at UpgradeLevel 1 the
        // bench has to go by what an earlier level could make. This proves something only while
        // that recipe is Nails. Settle is no help here, since it makes a player with the unchanged
        // world.
        var player = BackendPlayer.In(world =>
            world.HomeBaseObjects.Single(kind => kind.Header.Source.EndsWith("Workbench.asset")).Upgrades[1].Factory.AvailableRecipesIds.RemoveAt(0));
        player.Inventory.Player.Level = 12;
        foreach (var held in player.Inventory.GameCurrencies) held.Count = 5000;
        var town = new Town(player);
        town.Build("Workbench");
        player.Wait(1);
        town.Visit();
        town.Find("Workbench")!.UpgradeLevel = 1;
        Assert.True(town.Make("Nails"));
    }

    /// Has what building takes, and empty shelves.
    private static (BackendPlayer Player, Town Town) Settle()
    {
        // Only currencies that the player already holds get 5000. Cakes and nails are set to 0
        // because they take up cells, which the tests fill themselves.
        var player = new BackendPlayer();
        player.Inventory.Player.Level = 12;
        foreach (var held in player.Inventory.GameCurrencies) held.Count = held.CurrencyEnumId is HoneyCake or Nails ? 0 : 5000;
        return (player, new Town(player));
    }

    private static GameCurrencyStack Pile(ulong goods, int count) => new() { CurrencyEnumId = goods, Count = count };

    private static void Receive(BackendPlayer player, Prize prize)
    {
        player.Documents.Account.Inbox.Add(new InboxItem { Id = 900, Prize = prize });
        player.Ask<InboxAcceptResponse>("inbox/accept", new InboxAcceptRequest { InboxId = 900 });
    }

    /// The night's work is done in the morning, and what had begun when somebody looked in goes on.
    [Fact]
    public void Who_looks_in_often_has_as_much_as_who_comes_once()
    {
        const int hoursOfBees = 12;      // then the hives are full
        // Plays the same stretch of time in the given number of steps and puts what was gained
        // into one string, so that a failed comparison shows which good differs.
        string After(double hours, int visits)
        {
            var (player, town) = Settle();
            town.Build("Workbench");
            town.Build("Beehives");
            player.Wait(1);
            town.Visit();
            for (int i = 0; i < 2; i++) Assert.True(town.Make("Nails"));
            // Energy and keys start from nothing, with the key timer set to now, so that what they
            // reach comes from the time waited.
            player.Inventory.GameCurrencies.Single(held => held.CurrencyEnumId == Economy.Currencies.Energy).Count = 0;
            (player.Inventory.Rewards.ArenaModeKeyPool, player.Inventory.Rewards.ArenaModeTimerStarted) = (0, 1);
            player.Inventory.Rewards.ArenaModeTimer = player.GetUtcNow().ToUnixTimeSeconds();
            player.Ask<PurchaseProductResponse>("purchase_product",
                new PurchaseProductRequest { UniqueProductId = player.Shop.MonthlyPlans[0].Product.UniqueId });
            for (int i = 0; i < visits; i++)
            {
                player.Wait(hours / visits);
                // Full hives stop, so whoever empties them more often would have more honey. From
                // twelve hours on, the steps in between therefore only log in, and the town is
                // visited once at the end.
                if (hours < hoursOfBees || i == visits - 1) town.Visit();
                else player.Login();
            }
            int milk = player.Documents.Account.Inbox.Where(letter => letter.Type == InboxItem.Types.Type.ShopPlanReward)
                .Sum(letter => letter.Prize.GameCurrencies[0].Count);
            return $"{player[Economy.Currencies.Energy]} energy, {player.Inventory.Rewards.ArenaModeKeyPool} keys, "
                + $"{player[Nails]} nails, {player[Honey]} honey, {milk} for milk";
        }
        // 31 steps cut 1.9 hours into pieces of under four minutes and 73 hours into pieces of
        // over two hours, so work is met at many unfinished points.
        foreach (double hours in new[] { 1.9, 11.9, 73 }) Assert.Equal(After(hours, 1), After(hours, 31));
    }

    [Fact]
    public void Whatever_is_turned_takes_its_ground_along()
    {
        var (player, town) = Settle();
        var (bench, lantern) = (town.Build("Bench")!.Uid, town.Build("Lantern")!.Uid);
        CityElement At(uint uid) => town.Elements.First(element => element.Uid == uid);
        var (x, y) = (At(bench).Position.X, At(bench).Position.Y);
        Error? Put(uint uid, int right, int up, float yaw = 0) => player.Ask<HomeBaseObjectUpdateResponse>("home_base/object/update",
            new HomeBaseObjectUpdateRequest { ElementUid = uid, Position = new() { X = x + right, Y = y + up }, Yaw = yaw }).Error?.Error;

        // Unturned, the bench covers its own cell and the one to the right; turned by 90, its own
        // and the one above. So the lantern is refused first on the right, then above, and is let
        // in on the right.
        Assert.Equal(Error.InvalidData, Put(lantern, 1, 0));
        Assert.Null(Put(bench, 0, 0, 90));
        Assert.Equal(Error.InvalidData, Put(lantern, 0, 1));
        Assert.Null(Put(lantern, 1, 0));

        // In a town from before it may have no room: there it turns back.
        player.Restart();
        Assert.Equal(90, At(bench).Yaw);
        (At(lantern).Position.X, At(lantern).Position.Y) = (x, y + 1);
        // The lantern was put on the turned bench's second cell without a request, and the restart
        // settles that by turning the bench.
        player.Restart();
        Assert.Equal(0, At(bench).Yaw);

        // That may take the room of another one, which turns back, too.
        At(bench).Yaw = 90;
        (At(lantern).Position.X, At(lantern).Position.Y) = (x - 1, y + 2);
        // Cloned after the yaw was set, so both benches are turned. The second covers (x - 1, y +
        // 1) and (x - 1, y + 2), where the lantern lies, and turns back. It then covers (x, y +
        // 1), which the first one holds, so that one has to turn back as well.
        var second = At(bench).Clone();
        (second.Uid, second.Position.X, second.Position.Y) = (lantern + 1, x - 1, y + 1);
        player.Documents.State.SnapshotUpdate.HomeBase.Cities[0].CityElements.Add(second);
        player.Restart();
        Assert.Equal((0, 0), (At(bench).Yaw, At(second.Uid).Yaw));
    }

    /// Every building reaches its top for somebody who waits and pays, and works on after it was raised.
    [Fact]
    public void The_town_can_be_finished()
    {
        var player = new BackendPlayer();
        var town = new Town(player);
        player.Inventory.Player.Level = 60;
        void FillPurse()
        {
            foreach (var held in player.Inventory.GameCurrencies) held.Count = held.Cap > 0 ? held.Cap : 100_000;
        }
        foreach (string name in BackendPlayer.Records.World.HomeBaseObjects.Where(kind => kind.MaxOwned == 1 && !kind.ExcludeFromShop)
            .Select(kind => Path.GetFileNameWithoutExtension(kind.Header.Source)))
        {
            FillPurse();
            Assert.True(town.Find(name) is not null || town.Build(name) is not null, $"{name} can't be built.");
        }
        // Twelve rounds of 72 hours have to do for all levels. Each fills the purse, visits, and
        // then raises what can be paid, the base first, so that its cost is met before the others
        // draw on the same purse.
        for (int step = 0; step < 12; step++)
        {
            player.Wait(72);
            FillPurse();
            town.Visit();
            foreach (var element in town.Elements.OrderBy(element => Town.KindOf(element).Type == HomeBaseObjectType.Base ? 0 : 1).ToList())
                if (Town.KindOf(element).Type != HomeBaseObjectType.Obstacle && Town.NextOf(element)?.CostAndTime is { } work
                    && town.CanPay(work.Cost + work.InputResources))
                    town.Upgrade(element);
        }
        var standing = town.Elements.Where(element => Town.KindOf(element).Type != HomeBaseObjectType.Obstacle).ToList();
        Assert.All(standing, element => Assert.True(Town.NextOf(element) is null, $"{Town.Describe(element)} isn't at its top."));

        foreach (var held in player.Inventory.GameCurrencies) held.Count = 1000;
        player.Inventory.GameCurrencyStorages[0].Cells.Clear();
        town.Visit();
        Assert.All(BackendPlayer.Records.World.Recipes.Take(Town.KindOf(town.Find("Workbench")!).Upgrades[^1].Factory.MaxQueueDepth),
            recipe => Assert.True(town.Make(Path.GetFileNameWithoutExtension(recipe.Header.Source))));
        player.Wait(72);
        // Login rather than a visit, which would carry off the goods that the next check looks
        // for.
        player.Login();
        Assert.All(town.Elements.Where(element => Town.KindOf(element).Type is HomeBaseObjectType.Mine or HomeBaseObjectType.Factory),
            element => Assert.True(element.Storage?.GameCurrencies.Count > 0, $"{Town.Describe(element)} makes nothing any more."));
        Assert.All(town.Elements.Where(element => Town.KindOf(element).Type == HomeBaseObjectType.OrderBoard),
            element => Assert.Contains(element.Requests, request => request.CanFulfill));
    }

    [Fact]
    public void Who_wins_the_battle_for_what_is_in_the_way_clears_it_and_gets_what_it_leaves()
    {
        const ulong renown = 235196847367741;
        var player = new BackendPlayer();
        player.Inventory.Player.Level = 12;
        player.Login();
        var town = new Town(player);
        uint nest = town.Find("Nest")!.Uid;

        var start = player.Ask<GameModeStartResponse>("gamemode/start",
            new GameModeStartRequest { RequestType = GameModeStartRequest.Types.RequestType.HomeBaseObject, HomeBaseElementUid = nest });
        Assert.Null(start.Error);
        // No rooms and no lives left is a defeat, after which the nest must still be there to be
        // fought again.
        player.End(start, rooms: 0, livesLeft: 0);
        Assert.Equal(CityElementState.Idle, town.Find("Nest")!.State);

        start = player.Ask<GameModeStartResponse>("gamemode/start",
            new GameModeStartRequest { RequestType = GameModeStartRequest.Types.RequestType.HomeBaseObject, HomeBaseElementUid = nest });
        player.End(start);
        Assert.Equal(CityElementState.ClearReady, town.Find("Nest")!.State);
        // Read after the battle, so that the 60 are what clearing alone gives.
        int before = player[renown];
        town.Visit();
        Assert.Null(town.Find("Nest"));
        Assert.Equal(before + 60, player[renown]);
    }
}
