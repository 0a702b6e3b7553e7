/*
 * Checks how the backend behaves when the content of a world is changed: packs, vouchers, chests,
 * modifiers, quests, seasons, the wheel, timers and clans. Typically a test edits the world in a
 * callback or passes its own records, builds a BackendPlayer on them, sends requests as a client
 * would, and looks at the reply, the shop or the inventory. Content written as JSON goes through
 * Authored, so its names are resolved by the same reader in each test. The content has to be
 * changed while the player is built; purses and heroes are changed on the finished player. Time
 * passes on the player's own clock, in hours.
 */
using System.Text.Json;
using Economy;
using Engine;
using LocalBackend;
using Proto;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.Config.Protoworld;
using Proto.GameData.Quests;
using Proto.InventoryTransaction;
using Proto.Level.GameResult;
using Proto.Player;
using Outcome = Proto.Level.GameResult.GameResult.Types.Outcome;

namespace Game.Tests.Backend;

/// What owners may write, and the game's own content does without.
public sealed class OwnersRulesTests
{
    private static readonly WorldNames Names = new(Path.Combine(ContentIndex.Default.Folder!, "world"));

    /// By the names that authors use.
    private static T Authored<T>(string json) where T : class, Google.Protobuf.IMessage<T>, new()
    {
        // The reader reports what it can't resolve in this list and does not rely on exceptions
        // alone. Asserting that it is empty makes a misspelt name in a test's JSON fail here, and
        // not later as a rule that seems to have no effect.
        var faults = new List<string>();
        var message = Names.Read("test", JsonDocument.Parse(json).RootElement, "", new T().Descriptor, faults) as T;
        Assert.Empty(faults);
        return message!;
    }

    /// <summary>
    /// Hands the started battle straight to End and insists on no error, so a battle that was
    /// refused stops the test before its real assertions.
    /// </summary>
    private static void Win(BackendPlayer player) => Assert.Null(player.End(player.Start()).Error);

    // Packs

    private static BackendPlayer WithPack(string pack, Action<RawWorld>? change = null) => BackendPlayer.In(world =>
    {
        while (world.ProductPacks.Packs.Count > 1) world.ProductPacks.Packs.RemoveAt(1);
        // The first pack stays because a shop product refers to it by ProductId. Content and Logic
        // are emptied first, since a protobuf merge keeps fields that the new message leaves unset
        // and appends to lists; the old conditions would otherwise mix with the tested ones.
        var only = world.ProductPacks.Packs[0];
        (only.Content, only.Logic) = (null, null);
        // The change runs after the merge, so it sees the finished pack and can look up the
        // product that belongs to it.
        only.MergeFrom(Authored<ProductPackDescriptor>(pack));
        change?.Invoke(world);
    });

    /// <summary>
    /// Gives null when no pack is on offer and throws when there is more than one, so each use also
    /// checks that the single remaining pack isn't offered twice.
    /// </summary>
    private static Prize? OfferedTo(BackendPlayer player) => player.Shop.PackOffers.SingleOrDefault()?.Content.ChestContent.FixedReward;

    /// <summary>
    /// The pack names no hero, only conditions, and the backend has to work out the hero, the gold
    /// for the next level and the essence of the hero's element.
    /// </summary>
    [Fact]
    public void A_pack_brings_cards_and_all_that_their_hero_needs()
    {
        var player = WithPack("""
            { "procedural_content": [{ "hero": { "rarity": "Epic", "hero_level_min": 1, "hero_level_max": 9, "card_amount": 7,
              "add_gold_needed_to_level_up": true, "add_essence_normal": 3, "newer_than": "3600s" } }], "logic": { "end_timer": "3600s" } }
            """);
        var shown = OfferedTo(player)!;
        // Read from the rules and not written as a number, so that the test still holds when the
        // price of the first level is rebalanced.
        int gold = BackendPlayer.Records.Rules.HeroLevelPrice(1, Rarity.Epic)!.Items[0].Amount;
        // Protobuf messages compare by value over all their fields, so an extra reward fails here
        // just as a missing one does.
        Assert.Equal(new Prize
        {
            HeroCards = { new HeroCardStack { Id = CharacterTypeId.PellixGenericWizard, Count = 7 } },
            GameCurrencies = { new GameCurrencyStack { CurrencyEnumId = Currencies.Gold, Count = gold } },
            ElementalTokens = { new ElementalTokenStack { ElementalType = ElementalType.Fire, TokenType = TokenType.Essence, Count = 3 } },
        }, shown);
        // Raises whatever currencies the player holds, so the purchase can't fail for lack of
        // money and the test needn't know the price.
        foreach (var held in player.Inventory.GameCurrencies) held.Count = 5000;
        var bought = player.Ask<PurchaseProductResponse>("purchase_product",
            new PurchaseProductRequest { UniqueProductId = player.Shop.PackOffers[0].Product.UniqueId });
        Assert.Equal(7, Assert.Single(bought.Product.BoughtChest.HeroCards).Count);

        // Two hours exceed both the 3600 seconds of the end timer and those of newer_than: the old
        // offer has run out and no hero qualifies for another.
        player.Wait(2);
        Assert.Null(OfferedTo(player));      // nobody is new any more
    }

    /// <summary>
    /// The number is how many different heroes the filter lets through; 0 means that the pack isn't
    /// offered at all. The last case asks for 86400000 seconds, which is 1000 days, and a player
    /// who has just begun has nothing that old.
    /// </summary>
    [Theory]
    [InlineData("""{ "rarity": "Epic", "card_amount": 1 }""", 2)]                                           // the owned one, and one who was seen
    [InlineData("""{ "rarity": "Epic", "card_amount": 1, "max_cards_needed_to_level_up": 1 }""", 0)]
    [InlineData("""{ "card_amount": 1, "popularity_filter": "MostPopular", "popularity_filter_size": 3 }""", 3)]
    [InlineData("""{ "card_amount": 1, "older_than": "86400000s" }""", 0)]
    public void Packs_of_a_kind_are_for_one_hero_after_the_other(string hero, int heroes)
    {
        var player = WithPack($$"""{ "procedural_content": [{ "hero": {{hero}} }], "logic": { "end_timer": "3600s" } }""");
        var offered = new List<CharacterTypeId?>();
        // One hour per step matches the end timer of 3600 seconds, so each look finds the next
        // offer. Two full rounds are collected: with 3 heroes that makes 6 offers, and with 0 it
        // still makes 2 looks.
        for (int i = 0; i < 2 * Math.Max(1, heroes); i++, player.Wait(1)) offered.Add(OfferedTo(player)?.HeroCards[0].Id);
        if (heroes == 0) Assert.All(offered, static id => Assert.Null(id));
        else Assert.Equal(heroes, offered.Distinct().Count());
        // The second round must repeat the first in the same order. With 3 heroes, offers 1 to 3
        // are compared with offers 4 to 6; with none, both sides are empty.
        Assert.Equal(offered.Take(heroes), offered.Skip(heroes).Take(heroes));
    }

    /// <summary>
    /// A boost lends levels for a time, and the pack sells those same levels for good. The hero
    /// must end up with them and the loan must be gone, or the levels would count twice.
    /// </summary>
    [Fact]
    public void Levels_that_were_only_lent_can_be_kept()
    {
        var player = WithPack("""{ "procedural_content": [{ "unlock_boost": { "hero_id": "TULVE" } }] }""",
            static world => world.MetaGame.Shared.UnlockHeroBoost = new() { HoursDuration = 24, LevelBoosts = { 3 }, DisabledAtHeroLevel = 4 });
        foreach (var held in player.Inventory.GameCurrencies) held.Count = 5000;
        // The loan is put straight into the inventory, with an expiry that can't be reached, so
        // that it is still running when the shop is read.
        player.Inventory.UnlockHeroBoosts.Add(
            new Inventory.Types.UnlockHeroBoost { HeroId = CharacterTypeId.Tulve, LevelsBoosted = 3, ExpireAt = long.MaxValue });
        // The pack's JSON names just the hero. The 3 levels on offer have to come from the boost.
        Assert.Equal(3, OfferedTo(player)!.HeroLevelBoosts.Single().LevelsToBoost);
        player.Ask<PurchaseProductResponse>("purchase_product", new PurchaseProductRequest { UniqueProductId = player.Shop.PackOffers[0].Product.UniqueId });
        Assert.Equal(4, player.Inventory.Heroes.Single(static hero => hero.Id == CharacterTypeId.Tulve).Level);
        Assert.Empty(player.Inventory.UnlockHeroBoosts);
    }

    /// <summary>
    /// A missing content and one that is present but empty must be treated alike: both fall back to
    /// the prize of the shop product.
    /// </summary>
    [Theory]
    [InlineData("{}")]
    [InlineData("""{ "content": {} }""")]
    public void A_pack_without_contents_brings_what_its_product_says(string pack)
    {
        // The product is found through the ProductId of the one pack that is left, which works
        // because this runs after the other packs were removed.
        var player = WithPack(pack, static world =>
            world.Shop.PackOffers.First(product => product.ProductId == world.ProductPacks.Packs[0].ProductId).Prize = new() { Keys = 3 });
        foreach (var held in player.Inventory.GameCurrencies) held.Count = 5000;
        // Assert.Single makes sure that the pack is on offer at all before it is bought, so an
        // empty shop fails with a clear message.
        Assert.Null(player.Ask<PurchaseProductResponse>("purchase_product",
            new PurchaseProductRequest { UniqueProductId = Assert.Single(player.Shop.PackOffers).Product.UniqueId }).Error);
        Assert.Equal(3, player.Inventory.Rewards.DailyModeKeys);
    }

    /// <summary>
    /// The columns are the trigger, the battles won beforehand and whether the offer appears. The
    /// level moss_floor_02 is not reached with one victory but with two, so the trigger has to look
    /// at which level ended and not just that one did.
    /// </summary>
    [Theory]
    [InlineData("""{ "did_win": true }""", 1, true)]
    [InlineData("""{ "did_win": true }""", 0, false)]
    [InlineData("""{ "level": "moss_floor_02" }""", 1, false)]
    [InlineData("""{ "level": "moss_floor_02" }""", 2, true)]
    public void A_pack_comes_when_its_level_has_ended(string level, int victories, bool comes)
    {
        var player = WithPack($$"""
            { "procedural_content": [{ "hero": { "card_amount": 1 } }],
              "logic": { "end_timer": "3600s", "start_trigger": { "on_campaign_level_ended": {{level}} } } }
            """);
        for (int i = 0; i < victories; i++) Win(player);
        Assert.Equal(comes, OfferedTo(player) is not null);
        // Two hours outlast the end timer of one hour. The trigger is an event and not a state, so
        // the victory of before must not bring the pack back.
        player.Wait(2);
        Assert.Null(OfferedTo(player));      // until it ends again
    }

    [Fact]
    public void What_weighs_more_is_drawn_more_often()
    {
        var player = BackendPlayer.In(static world =>
        {
            // Replacing Logic as a whole also drops triggers and timers from the content, so that
            // the weights decide: 1000 for one pack against 1 for each other.
            foreach (var pack in world.ProductPacks.Packs) pack.Logic = new() { BaseWeight = pack.ProductId == "bag_nix" ? 1000 : 1, StockPerOffer = 1 };
        });
        int drawn = 0;
        // Adds up the offers of the heavy pack over 12 days, one look a day. A total of 12 means
        // one such offer a day on average.
        for (int day = 0; day < 12; day++, player.Wait(24)) drawn += player.Shop.PackOffers.Count(static offer => offer.Product.ProductId == "bag_nix");
        Assert.Equal(12, drawn);
    }

    // Vouchers

    private static Func<(Error? Error, int Keys)> Voucher(BackendPlayer player) => () =>
    {
        // The code is sent in small letters while the record holds it in capitals, so each use
        // also checks that case doesn't matter. The result is a function because some tests redeem
        // the same code repeatedly.
        var reply = player.Ask<AcceptVoucherResponse>("voucher/accept", new AcceptVoucherRequest { VoucherCode = "cup" });
        return (reply.Error?.Error, reply.Prize?.Keys ?? 0);
    };

    /// <summary>
    /// Puts one voucher into new records built over the shared world. The optional start is written
    /// as month and day, as in 12-01, and therefore comes round again each year.
    /// </summary>
    private static BackendPlayer WithVoucher(string payouts, string from = "") =>
        new(records: new GameRecords(BackendPlayer.Records.World) { Vouchers = [new("CUP", from, "", Authored<VoucherPayouts>(payouts))] });

    /// <summary>
    /// The two flags say whether the voucher is accepted by a new player, and by one who has won a
    /// level, played three PvP battles and just bought something.
    /// </summary>
    [Theory]
    [InlineData("""{ "max_pvp_levels_played": 2 }""", true, false)]
    [InlineData("""{ "min_pvp_levels_played": 3 }""", false, true)]
    [InlineData("""{ "unlocked_campaign_level": "moss_floor_02" }""", false, true)]
    [InlineData("""{ "locked_campaign_level": "moss_floor_02" }""", true, false)]
    [InlineData("""{ "min_duration_since_last_iap": "86400s" }""", true, false)]
    public void A_voucher_knows_what_the_player_has_done(string filter, bool before, bool after)
    {
        // A new player for each pass, so that redeeming the voucher in the first can't influence
        // the second.
        foreach (bool hasPlayed in new[] { false, true })
        {
            var player = WithVoucher($$"""{ "filter": {{filter}}, "payouts": [{ "prize": { "keys": 1 } }] }""");
            if (hasPlayed)
            {
                Win(player);
                // Three plays are one above the allowed maximum of 2 and exactly the required
                // minimum of 3, which also checks that the minimum is inclusive.
                player.Documents.State.SnapshotUpdate.Progress.Pvp = new() { Plays = 3 };
                // Bought at this very moment, so the required 86400 seconds since the last
                // purchase have not passed. A player without purchases meets that condition.
                player.Documents.Shop.PastPurchases.Add(new ShopData.Types.PastPurchase { Timestamp = player.GetUtcNow().ToUnixTimeSeconds() });
            }
            Assert.Equal((hasPlayed ? after : before) ? null : Error.VoucherRequirementNotMet, Voucher(player)().Error);
        }
    }

    /// <summary>
    /// Stock is counted for each payout. The first has 5 - 4 = 1 left and the second 2, so the code
    /// brings 1 + 2 = 3 keys, then 2, and then an error.
    /// </summary>
    [Fact]
    public void Of_a_voucher_only_so_much_is_given_as_there_is()
    {
        var player = WithVoucher("""
            { "payouts": [{ "stock_initial": 5, "stock_taken": 4, "prize": { "keys": 1 } }, { "stock_initial": 2, "prize": { "keys": 2 } }] }
            """, "12-01");
        var accept = Voucher(player);
        foreach (var expected in new (Error?, int)[] { (null, 3), (null, 2), (Error.VoucherNoStock, 0) })      // each Christmas
        {
            Assert.Equal(expected, accept());
            // A year later the voucher is open again to the same player. What was taken before
            // still counts, so the stock isn't refilled.
            player.Wait(365 * 24);
        }
    }

    // Chests

    private static List<CharacterTypeId> Bought(Action<ServerSideMetaGame.Types.ChestGeneratorRules> change, CharacterTypeId finished = 0)
    {
        // Buys the first daily deal and lists the heroes in its chest, in the chest's order, on
        // which one test relies.
        var player = BackendPlayer.In(world =>
        {
            // Ten cards for 1 to 9 different heroes leave the number of heroes open, so what
            // differs between the calls comes from the changed rules.
            foreach (var deal in world.ScheduledDeals.Deals)
                deal.Content = new() { RareHeroes = new() { MinCards = 10, MaxCards = 10, MinUnique = 1, MaxUnique = 9, UniqueChance = 1 } };
            change(world.MetaGame.ChestGeneratorRules ??= new());
        });
        // A hero at high level and rank is added before the shop is read, so that the deal is made
        // with that hero already in the inventory.
        if (finished != 0) player.Inventory.Heroes.Add(new Inventory.Types.Hero { Id = finished, Level = 30, StarRank = 5, SpecialAbilityLevel = 5 });
        var deal = player.Shop.ScheduledDeals.First(static deal => deal.CycleId == ScheduledDealCycleId.Daily).Products[0];
        return [.. player.Ask<PurchaseProductResponse>("purchase_product", new PurchaseProductRequest { UniqueProductId = deal.UniqueId })
            .Product.BoughtChest.HeroCards.Select(static cards => cards.Id)];
    }

    [Fact]
    public void Who_buys_a_chest_finds_enough_in_it_and_new_ones_first()
    {
        // Two heroes without any rule are the measure for the lines below. A minimum pool of 4
        // raises that to 4, also when one hero is already finished, and a certain chance of new
        // cards puts an unowned hero first.
        Assert.Equal(2, Bought(static _ => { }).Count);
        Assert.Equal(4, Bought(static rules => rules.StoreChestMinHeroPoolSize = 4).Count);
        Assert.Equal(4, Bought(static rules => rules.StoreChestMinHeroPoolSize = 4, finished: CharacterTypeId.OswennaGenericArcher).Count);
        Assert.Equal(CharacterTypeId.OswennaGenericArcher,
            Bought(static rules => rules.NewHeroCardBoostRare = new() { MinCardCount = { 10 }, NewCardChance = 1 })[0]);
    }

    // The rest

    [Theory]
    [InlineData(InventoryTransactionType.Reward, 6)]
    [InlineData(InventoryTransactionType.InsideOfChest, 3)]
    public void More_keys_come_on_the_ways_that_the_factor_names(InventoryTransactionType way, int keys)
    {
        // The factor applies just to the listed ways. An inbox gift counts as a Reward, so 3 keys
        // become 3 * 2 = 6, while a factor for InsideOfChest leaves them at 3.
        var modifier = new Modifier { ModifierType = ModifierType.KeysMultiplier, Value = 2, IncludeIn = { way } };
        // The span runs over the turn of the year, from December to the end of January, so its end
        // is a smaller month and day than its start.
        var player = new BackendPlayer(records: new GameRecords(BackendPlayer.Records.World) { Modifiers = [new("", "12-01", "01-31", modifier)] });
        player.Documents.Account.Inbox.Add(new InboxItem { Id = 900, Prize = new() { Keys = 3 } });
        player.Ask<InboxAcceptResponse>("inbox/accept", new InboxAcceptRequest { InboxId = 900 });
        Assert.Equal(keys, player.Inventory.Rewards.DailyModeKeys);
    }

    /// <summary>
    /// The same contents come once by the id of a chest and once written into the pack itself. Both
    /// ways must lead to the same result.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_only_changes_a_currency_opens_no_empty_chest(bool isChest)
    {
        const string contents = """{ "fixed_reward": { "game_currency_caps": [{ "currency": "energy", "absolute_new_cap": 50 }] } }""";
        var player = WithPack(isChest ? """{ "content": { "chest_id": "purse" } }""" : $$"""{ "content": { "chest_content": {{contents}} } }""",
            static world => world.ChestData.Chests.Add(new Chest { Id = "purse", Contents = { Authored<Chest.Types.ChestContents>(contents) } }));
        foreach (var held in player.Inventory.GameCurrencies) held.Count = 5000;
        var reply = player.Ask<PurchaseProductResponse>("purchase_product",
            new PurchaseProductRequest { UniqueProductId = player.Shop.PackOffers[0].Product.UniqueId });
        // No error and no chest: the purchase went through, but there is nothing to unpack, since
        // a new cap is neither a card nor a currency.
        Assert.Equal((null, null), (reply.Error, reply.Product.BoughtChest));
        Assert.Equal(50, player.Inventory.GameCurrencies.Single(static held => held.CurrencyEnumId == Currencies.Energy).Cap);
    }

    [Fact]
    public void Heroes_who_cost_no_cards_join_who_never_had_one()
    {
        // With the requirements cleared, a hero can be unlocked by a player who has no card stack
        // for that hero; a missing stack must not count as a refusal.
        var player = BackendPlayer.In(static world => world.MetaGame.Shared.HeroUnlock.HeroUnlockRequirements.Clear());
        Assert.Null(player.Ask<HeroUnlockResponse>("hero_unlock", new HeroUnlockRequest { HeroId = CharacterTypeId.Bramm }).Error);
        Assert.Contains(player.Inventory.Heroes, static hero => hero.Id == CharacterTypeId.Bramm);
    }

    /// <summary>
    /// The battle has 4 spiders and 1 goblin. A quest that names no trait counts 4 + 1 = 5, and one
    /// that names another mode or another dungeon counts 0, whatever was killed.
    /// </summary>
    [Theory]
    [InlineData("""{ "character_trait": "SPIDERS" }""", 4)]
    [InlineData("""{ "character_trait": "SPIDERS", "any_game_mode_slots": ["daily_damage"] }""", 0)]
    [InlineData("""{ "character_trait": "SPIDERS", "dungeon": "moss_floor_02" }""", 0)]
    [InlineData("""{ "any_game_mode_slots": ["campaign"] }""", 5)]
    public void Foes_count_where_the_quest_wants_them(string about, int counted)
    {
        var quest = new QuestDefinition { MetaData = Authored<QuestDefinition.Types.MetaData>(about) };
        var result = new BattleResult(Outcome.Won, 1, 3, 0, false, 0,
            [new KillCount { EnemyTrait = { CharacterTrait.Spiders }, Count = 4 }, new KillCount { EnemyTrait = { CharacterTrait.Goblins }, Count = 1 }],
            0, new());
        // The player is passed as null, so this kind of quest has to reach its number from the
        // quest and the battle alone.
        Assert.Equal(counted, QuestKind.All[QuestType.EnemiesWithTraitKilled].WorthOf!(null!, quest,
            new Deed.BattleEnded(new LastStartedGameMode { SlotId = BackendPlayer.Campaign, DungeonId = 1 }, result)));
    }

    [Fact]
    public void Names_that_need_no_waiting_change_for_free()
    {
        // A waiting time of 0 means no waiting. Four free changes in a row, with no time passing
        // between them, would fail if the rule still remembered the last one.
        var player = BackendPlayer.In(static world => world.PlayerProfileSettings[0].PlayerNameSettings.ChangeNameFreeWaitTime = 0);
        foreach (string name in new[] { "Ada", "Ida", "Eda", "Oda" })
            Assert.Null(player.Ask<ChangePlayerNameResponse>("player/change_name", new ChangePlayerNameRequest { NewName = name, Free = true }).Error);
    }

    [Fact]
    public void A_trophy_road_that_goes_on_keeps_its_gifts()
    {
        var player = BackendPlayer.In(static world =>
        {
            // Set for all seasons, so it holds for whichever one ends during the wait.
            foreach (var season in world.Seasons) season.Season.ResetTrophyProgression = false;
        });
        player.Inventory.Player.MaxTrophies = 100;
        player.Wait(31 * 24);
        player.Login();
        // The season's letter is recognised by the name its title refers to. Letters whose title
        // has no reference pass the check.
        Assert.DoesNotContain(player.Documents.Account.Inbox, static letter => letter.Title.Ref?.Name?.Entry == "inbox:season");
        // Looked up by the player's clock after the wait, so this is the first step of the season
        // running then, and the 100 trophies of before must still be enough for it.
        uint first = BackendPlayer.Records.SeasonAt(player.GetUtcNow().ToUnixTimeSeconds())!.TrophyProgress.Items[0].Id;
        Assert.Null(player.Ask<ConsumeTrophyProgressRewardResponse>("tp/consume", new ConsumeTrophyProgressRewardRequest { Id = first }).Error);
    }

    [Fact]
    public void The_wheel_pays_for_each_day()
    {
        var player = BackendPlayer.In(static world =>
        {
            foreach (var spin in world.DailySpins)
                spin.TickPayout = new() { GameCurrencies = { new GameCurrencyStack { CurrencyEnumId = Currencies.SpinTicket, Count = 2 } } };
        });
        // Read beforehand because the player may own tickets already. One login after three days
        // then has to pay for all of them: 3 * 2 = 6.
        int before = player[Currencies.SpinTicket];
        player.Wait(3 * 24);
        player.Login();
        Assert.Equal(before + 6, player[Currencies.SpinTicket]);
    }

    [Fact]
    public void What_would_cost_a_gem_is_hurried_for_free()
    {
        foreach (bool isSet in new[] { true, false })
        {
            // The limit for hurrying free of charge follows from this price: up to 600 seconds
            // when it is one gem, and 60 seconds when nothing is set.
            var player = BackendPlayer.In(world => world.TimersSettings[0].AutoFreeSkipTimer =
                isSet ? new() { GameCurrencies = { new GameCurrencyStack { CurrencyEnumId = Currencies.Gems, Count = 1 } } } : null);
            player.Inventory.Player.Level = 12;
            foreach (var held in player.Inventory.GameCurrencies) held.Count = 5000;
            var town = new Town(player);
            foreach (string building in new[] { "Workbench", "TrainingYard" }) Assert.NotNull(town.Build(building));
            // Compares two booleans, so it checks both directions: a timer within the limit must
            // be free, and a longer one must not be.
            Assert.All(player.Inventory.DurationTimers.Timers_.Values,
                timer => Assert.Equal(timer.FinishAt - timer.StartTime <= (isSet ? 600 : 60), timer.CanSkipForFree));
        }
    }

    [Fact]
    public void The_liveliest_clan_is_offered_first()
    {
        // Each call builds a new player on a world with other weights and asks for the list as it
        // comes, without sorting it here.
        List<ClanShortInfo> Offered(ClanRules.Types.ActivityWeights? weights) =>
            [.. BackendPlayer.In(world => world.ClanRules.ActivityWeights = weights)
                .Ask<ClanInfoListResponse>("clan_info_list", new ClanInfoListRequest()).Clans];
        var usual = Offered(null);
        var largest = Offered(new() { MemberCount = 1 });
        // OrderByDescending is stable, so clans of equal size keep their usual order, and the
        // backend has to keep it too.
        Assert.Equal(usual.OrderByDescending(static clan => clan.MemberCount), largest);
        // Without this the test would prove nothing if the usual order happened to be the one by
        // size.
        Assert.NotEqual(usual, largest);
        Assert.NotEqual(usual, Offered(new() { PrevWeekChatMsgs = 1, PrevWeekWinsContrSpread = 1 }));
    }
}
