/*
 * Tests how the player object merges server replies into its copy of the documents. Most tests
 * hand it a SnapshotUpdate or a single document directly and then read its properties, events or
 * generation counters. The rules differ by document: absent parts and empty banner lists change
 * nothing, seen tutorials only add up, and shops are compared by version. The last test goes the
 * whole way, from schedule through request queue and a fake backend to the applied reply.
 */
using Engine;
using Google.Protobuf;
using Proto;
using Proto.Ad;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.LiveOps;
using Game.Tests.App;

/// How replies change the client's copy of the player's documents.
[Collection("Player")]
public class PlayerDocumentsTests
{
    [Fact]
    public void A_disk_that_takes_no_save_game_is_left_alone_for_a_while()
    {
        using var folder = new GameFolder();
        using var made = new MadeUpPlayer();
        string whole = GameFiles.Folder;
        GameFiles.Folder = GameFiles.PathOf("gone");
        // Leaves the folder setting pointing at a directory that is gone, so each write of the
        // save game fails.
        Directory.Delete(GameFiles.Folder);
        Game.Floor.Settings.DefaultServerUrl = "http://127.0.0.1/";
        Game.Floor.Rozaru.SaveGame.SetService(new Game.Floor.SaveGameService(), Game.Floor.Rozaru.Time);
        int tries = 0;
        EngineConsole.Written += Listen;
        // Twenty frames pass in an instant. A failed save that was tried again on the next frame
        // would be counted up to twenty times instead of once.
        for (int frame = 0; frame < 20; frame++) made.Player.Update();
        EngineConsole.Written -= Listen;
        // The folder is a static setting, so it is put back before the assertion can end the test.
        GameFiles.Folder = whole;
        Assert.Equal(1, tries);

        void Listen(string text, string stack, ConsoleKind kind) => tries += text == "Started writing save game" ? 1 : 0;
    }

    [Fact]
    public void An_update_tells_of_each_change_once_and_in_order()
    {
        using var made = new MadeUpPlayer();
        var player = made.Player;
        var told = new List<string>();
        player.HomeBaseChangedEvent += () => told.Add("home");
        player.AppConfigChangedEvent += () => told.Add("configuration");
        player.PlayerClanInfoChangedEvent += (_, now) => told.Add($"clan {now!.ClanInfo.ClanDbKey}");
        player.InventoryChangedEvent += () => told.Add("inventory");
        // Remembers the generation before the update, for comparison afterwards.
        int seen = player.GetSnapshotGeneration(Subsystem.Inventory);

        player.ClientStateSnapshotUpdate(new SnapshotUpdate
        {
            HomeBase = new(), HomeBaseMetadata = new(), AppConfiguration = new(), PlayerClanInfo = new() { ClanInfo = new() { ClanDbKey = "owls" } },
            Inventory = new(),
        }, "test");
        // The order is set by the player, not by the update: the fields above are filled in
        // starting with the home base, which is told last.
        Assert.Equal(["inventory", "clan owls", "configuration", "home"], told);
        // The first call reports the change and moves seen forward through the ref, so the second
        // finds nothing new. Each reader needs a variable of its own.
        Assert.Equal((true, false), (player.HasSnapshotUpdated(Subsystem.Inventory, ref seen), player.HasSnapshotUpdated(Subsystem.Inventory, ref seen)));

        // Fields that are not set mean "unchanged", so no fifth event comes and the clan remains.
        player.ClientStateSnapshotUpdate(new SnapshotUpdate(), "test");
        Assert.Equal((4, "owls"), (told.Count, player.ClanInfo!.ClanDbKey));
    }

    /// Or it would begin again while the backend is still being told of it.
    [Fact]
    public void A_lesson_that_was_seen_stays_seen_whatever_older_answers_say()
    {
        using var made = new MadeUpPlayer();
        // Bits are joined, never replaced: 0110 with 0010 stays 0110, and with 0011 becomes 0111.
        // Both ways in, the snapshot and the single inventory, have to keep to this.
        made.Player.Inventory.TutorialsSeen = 0b0110;
        made.Player.ClientStateSnapshotUpdate(new SnapshotUpdate { Inventory = new() { TutorialsSeen = 0b0010 } }, "test");
        made.Player.UpdateInventoryByServer(new() { TutorialsSeen = 0b0011 }, "test");
        Assert.Equal(0b0111ul, made.Player.Inventory.TutorialsSeen);
    }

    /// <summary>
    /// The held shop has version 2. A snapshot must be strictly newer to replace it, while the
    /// reply to a purchase may also be equal; version 1 is refused by both.
    /// </summary>
    [Theory]
    [InlineData(1u, false, false)]
    [InlineData(2u, false, true)]       // bought from the shop that is held: its stock has changed
    [InlineData(3u, true, true)]
    public void An_older_shop_never_replaces_a_newer_one(uint version, bool comesWithAnUpdate, bool comesAfterAPurchase)
    {
        using var made = new MadeUpPlayer();
        Assert.Equal((comesWithAnUpdate, comesAfterAPurchase),
            (IsTaken(shop => made.Player.ClientStateSnapshotUpdate(new SnapshotUpdate { ShopInventory = shop }, "test")),
                IsTaken(shop => made.Player.UpdateShopInventoryByServer(shop, "test"))));

        bool IsTaken(Action<ShopInventoryInfo> put)
        {
            // Set afresh for each way in, as the first call may already have replaced the shop.
            made.Player.Snapshot.ShopInventory = new ShopInventoryInfo { SourceShopInventoryVersion = 2 };
            var shop = new ShopInventoryInfo { SourceShopInventoryVersion = version };
            put(shop);
            // Compares references, which tells whether this very object was taken even when the
            // versions are equal.
            return made.Player.ShopInventoryInfo == shop;
        }
    }

    /// Until then, the shop counts no new packs.
    [Fact]
    public void A_shop_is_out_of_date_until_the_next_one_comes()
    {
        using var made = new MadeUpPlayer();
        // The inventory names shop version 3 while no such shop is held, which raises the flag; a
        // shop whose source version is 3 lowers it again.
        made.Player.UpdateInventoryByServer(new() { ShopInventoryVersion = 3 }, "test");
        Assert.True(made.Player.InventoryShopVersionChanged);
        made.Player.ClientStateSnapshotUpdate(new SnapshotUpdate { ShopInventory = new() { SourceShopInventoryVersion = 3 } }, "test");
        Assert.False(made.Player.InventoryShopVersionChanged);
    }

    [Fact]
    public void An_empty_list_of_banners_clears_nothing()
    {
        using var made = new MadeUpPlayer();
        var (player, banner) = (made.Player, new AdBanner());
        player.ClientStateSnapshotUpdate(new SnapshotUpdate { AdBanners = new() { AdBanners_ = { banner } } }, "test");
        // Neither an empty message nor an empty list counts as "no banners"; the one received
        // before stays.
        player.ClientStateSnapshotUpdate(new SnapshotUpdate { AdBanners = new() }, "test");
        player.SetAvailableAdBanners([], "test");
        Assert.Equal([banner], player.AdBanners);
    }

    [Fact]
    public void Only_the_first_deal_of_a_cycle_and_its_first_free_product_count()
    {
        using var made = new MadeUpPlayer();
        // Free, in stock and purchasable: the conditions a product meets to count as new.
        var free = new ShopProductV2 { Free = true, ProductStock = 1, CanPurchase = true };
        made.Player.UpdateShopInventoryByServer(new ShopInventoryInfo
        {
            ScheduledDeals =
            {
                new ScheduledDealClientInfo { CycleId = ScheduledDealCycleId.Daily },
                new ScheduledDealClientInfo { CycleId = ScheduledDealCycleId.Daily, Products = { free } },
                new ScheduledDealClientInfo { CycleId = ScheduledDealCycleId.Weekly, Products = { new ShopProductV2 { ProductStock = 1 }, free } },
                new ScheduledDealClientInfo { CycleId = ScheduledDealCycleId.Monthly,
                    Products = { new ShopProductV2 { Free = true, CanPurchase = true }, free } },
            },
        }, "test");
        // Daily fails because its first deal is empty and the second is not looked at. Weekly
        // skips the paid product and finds the free one. Monthly stops at its first free product,
        // which has no stock, although a good one follows.
        Assert.Equal((false, true, false), (made.Player.NewItemsScheduledDealsDaily, made.Player.NewItemsScheduledDealsWeekly,
            made.Player.NewItemsScheduledDealsMonthly));
    }

    [Fact]
    public void Videos_run_out_and_pause()
    {
        using var made = new MadeUpPlayer();
        var player = made.Player;
        const PlacementId id = (PlacementId)3;
        player.SetAvailableAdPlacements(new AdPlacementStatus { AvailablePlacements = { new AdPlacementStatus.Types.Placement { Id = id },
            new AdPlacementStatus.Types.Placement { Id = id, Stock = 2 } } }, skipRegistering: true);
        // The first placement has a stock of 0, so the reduction goes to the second, from 2 to 1.
        player.ReduceAdPlacementStock(id);
        Assert.True(player.IsAdPlacementAllowed(id, out var allowed));
        Assert.Equal((1u, 0u), (allowed.Stock, player.GetAdPlacementStock(id)));      // the stock is that of the first one

        // A pause blocks showing only; the configuration can still be looked up, and the stock is
        // the same afterwards.
        player.PauseAdPlacements(true);
        Assert.Equal((false, true), (player.IsAdPlacementAllowed(id, out _), player.GetPlacementConfig(id, out _)));
        player.PauseAdPlacements(false);
        player.ReduceAdPlacementStock(id);
        // One reduction more than there is stock. The count is unsigned, so going below 0 would
        // wrap to a huge number and allow the placement again.
        player.ReduceAdPlacementStock(id);
        Assert.False(player.IsAdPlacementAllowed(id, out _));
    }

    [Fact]
    public void A_refresh_asks_for_what_is_due_or_has_no_time_and_keeps_the_rest()
    {
        using var backend = new FakeBackend(200,
            [2, .. new SnapshotRefreshResponse { SnapshotUpdate = new() { Inventory = new() { FeaturesMask = 7 } } }.ToByteArray()]);
        using var made = new MadeUpPlayer(server: backend.Address);
        var player = made.Player;
        // Asking for the generation makes the subsystem known without giving it a time, which is
        // why it travels with the next request.
        player.GetSnapshotGeneration(Subsystem.ActiveGameModes);
        player.ScheduleSnapshotRefresh(Subsystem.HomeBaseMetaData, made.Now + 500);
        // The later time must not push back the earlier one, so 500 stays in force.
        player.ScheduleSnapshotRefresh(Subsystem.HomeBaseMetaData, made.Now + 900);
        player.ScheduleSnapshotRefresh(Subsystem.Shop, made.Now - 1);

        // Not due yet, so nothing is queued, not even for the subsystem that has no time.
        player.CheckScheduledSubsystemSnapshotRefresh(Subsystem.HomeBaseMetaData);
        Assert.Equal(0, player.APIClient.GetQueueSize());
        player.CheckScheduledSubsystemSnapshotRefresh(Subsystem.Shop);
        player.CheckScheduledSubsystemSnapshotRefresh(Subsystem.Shop);      // one at a time
        Assert.Equal(1, player.APIClient.GetQueueSize());
        // The queue moves only when the client is updated, and it is empty once the reply has been
        // handled.
        Assert.True(Host.Current.RunUntil(() =>
        {
            player.APIClient.Update();
            return player.APIClient.GetQueueSize() == 0;
        }));
        Assert.Equal([Subsystem.ActiveGameModes, Subsystem.Shop], SnapshotRefreshRequest.Parser.ParseFrom(backend.Requests[0]).SubsystemsToUpdate);
        // The reply carries an inventory nobody asked for, and it is applied all the same.
        Assert.Equal(7u, player.Inventory.FeaturesMask);
        Assert.InRange(player.GetSnapshotSubsystemState(Subsystem.HomeBaseMetaData).scheduledRefresh, made.Now + 490, made.Now + 500);
        // The answered subsystem loses its schedule, or it would remain due and be requested
        // again.
        Assert.Equal(0, player.GetSnapshotSubsystemState(Subsystem.Shop).scheduledRefresh);
    }
}
