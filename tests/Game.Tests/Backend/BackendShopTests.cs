/*
 * Checks the shop of the local backend over days and levels: deals, packs, chests, vouchers, the
 * weekend market and payments. Most tests look at player.Shop, buy through Buy and compare the
 * reply or the inventory afterwards. Rules are altered with WithRules or Changed, which work on a
 * clone of the shared world. A product is bought by its UniqueId, so a test can keep a product
 * from an earlier shop and send it again after waiting, to see whether the backend still honours
 * it. Where money is involved, a Backend that sells for money is created directly and needs a
 * login first.
 */
using LocalBackend;
using Proto;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.Player.Progress;

/// What the shop offers from day to day.
public sealed class BackendShopTests
{
    private static ShopProductV2 DealOf(ShopInventoryInfo shop, int index) =>
        shop.ScheduledDeals.First(deal => deal.CycleId == ScheduledDealCycleId.Daily).Products[index];

    /// <summary>
    /// Sends only the UniqueId, so the backend alone decides about price, stock and validity, even
    /// for a product that has left the shop.
    /// </summary>
    private static PurchaseProductResponse Buy(BackendPlayer player, ShopProductV2 product) =>
        player.Ask<PurchaseProductResponse>("purchase_product", new PurchaseProductRequest { UniqueProductId = product.UniqueId });

    [Fact]
    public void Deals_change_at_midnight_and_can_be_had_again()
    {
        var player = new BackendPlayer();
        // Both are taken before the day changes, because their old ids are needed after midnight.
        var (free, offer) = (DealOf(player.Shop, 0), player.Shop.ProductsV2.First(product => product.UiId == "daily_offer_0"));
        Assert.Null(Buy(player, free).Error);
        Assert.Equal(Error.ProductConstraintsNotSatisfiedError, Buy(player, free).Error?.Error);
        // With plenty of every held currency, only the stock can be the reason for a refusal.
        foreach (var held in player.Inventory.GameCurrencies) held.Count = 5000;
        // A stock of two allows two purchases, and the third is refused.
        var pair = player.Shop.ScheduledDeals.SelectMany(deal => deal.Products).First(product => product.MaxProductStock == 2);
        Assert.Equal([null, null, Error.ProductConstraintsNotSatisfiedError], Enumerable.Range(0, 3).Select(_ => Buy(player, pair).Error?.Error));

        player.Wait(24);
        var shop = player.Shop;
        Assert.Equal(Error.ProductExpiredError, Buy(player, offer).Error?.Error);
        Assert.True(DealOf(shop, 0).CanPurchase);
        // The deal in the same place is a new one with its own id, which is why it can be bought
        // although yesterday's was used up.
        Assert.NotEqual(free.UniqueId, DealOf(shop, 0).UniqueId);
    }

    [Fact]
    public void A_bargain_of_the_day_costs_less_than_usual()
    {
        // Gives every daily offer the same kind of price and adds up what the shop then asks.
        // Comparing sums covers the whole day at once.
        int PriceAs(Proto.Config.DailyOffer.Types.Price price) => WithRules(world =>
        {
            foreach (var offer in world.DailyOffers.Offers) offer.Price = price;
        }).Shop.ProductsV2.Where(product => product.UiId.StartsWith("daily_offer", StringComparison.Ordinal))
            .Sum(product => product.GameCurrencyPrice.Items[0].Amount);
        Assert.True(PriceAs(Proto.Config.DailyOffer.Types.Price.Discounted) < PriceAs(Proto.Config.DailyOffer.Types.Price.Regular));
    }

    [Theory]
    [InlineData("silver_chest", "royal_chest")]
    [InlineData("clan_silver_chest", "clan_royal_chest")]
    [InlineData("week_chest", "month_chest")]
    [InlineData("week_lessons", "month_lessons")]
    public void Who_buys_the_larger_one_gets_as_much_of_everything_for_the_same_price(string small, string large)
    {
        foreach (int level in new[] { 1, 10, 20 })      // from which chests hold more
        {
            var (few, many) = (ForThePrice(small, level), ForThePrice(large, level));
            // The larger product must hold every kind that the smaller one has. A missing kind
            // fails as well, because the lookup throws.
            Assert.All(few, thing => Assert.True(many[thing.Key] >= thing.Value, $"{thing.Key} at level {level}: {many[thing.Key]} < {thing.Value}"));
        }
    }

    /// On average, of each kind.
    private static Dictionary<string, float> ForThePrice(string id, int level)
    {
        var product = BackendPlayer.Records.Products.First(product => product.ProductId == id);
        var things = product.Prize.GameCurrencies.ToDictionary(static stack => $"{stack.CurrencyEnumId}", static stack => (float)stack.Count);
        foreach (var chest in product.Prize.ChestPrizes)
        {
            // Takes the last tier in the list that the level reaches, so these contents have to be
            // listed in rising order of level.
            var inside = BackendPlayer.Records.World.ChestData.Chests.First(known => known.Id == chest.Id).Contents.Last(tier => tier.AvailableAtPlayerLevel <= level);
            foreach (var (name, group) in new[] { ("common heroes", inside.CommonHeroes), ("rare heroes", inside.RareHeroes), ("epic heroes", inside.EpicHeroes),
                ("common spells", inside.CommonSpells), ("rare spells", inside.RareSpells), ("epic spells", inside.EpicSpells) })
                if (group is not null) things[name] = (group.MinCards + group.MaxCards) / 2f;
            foreach (var stack in inside.ElementalReward.Stacks) things[$"{stack.TokenType}"] = (stack.MinTokens + stack.MaxTokens) / 2f;
            foreach (var range in inside.GameCurrency) things[$"{range.CurrencyEnumId}"] = (range.CountMin + range.CountMax) / 2f;
        }
        // Dividing by the price makes products of different size comparable: 10 to 20 cards for 50
        // are 15 / 50 = 0.3 cards for each unit paid.
        return things.ToDictionary(static thing => thing.Key, thing => thing.Value / product.GameCurrencyPrice.Items[0].Amount);
    }

    [Fact]
    public void Packs_come_with_the_players_level_leave_and_come_again()
    {
        var player = new BackendPlayer();
        Assert.Empty(player.Shop.PackOffers);
        player.Inventory.Player.Level = 4;
        var pack = Assert.Single(player.Shop.PackOffers).Product;
        // Looking at the shop also lists the new pack among the new items of the inventory.
        Assert.Contains(pack.ProductId, player.Inventory.NewItems.Offers);
        // One hour more than three days, so that the pack has certainly run out.
        player.Wait(3 * 24 + 1);
        Assert.Empty(player.Shop.PackOffers);
        player.Wait(4 * 24);
        // Seven days and an hour after the first look a pack is there again, as a new offer with
        // an id of its own.
        Assert.NotEqual(pack.UniqueId, Assert.Single(player.Shop.PackOffers).Product.UniqueId);
    }

    [Fact]
    public void A_bag_brings_another_pack_each_day_until_midnight()
    {
        var player = new BackendPlayer();
        player.Inventory.Player.Level = 8;
        var drawn = new List<string>();
        for (int day = 0; day < 14; day++, player.Wait(24))
        {
            // Ordinary packs may be on offer at this level too, so the one from the bag is picked
            // by its source.
            var pack = Assert.Single(player.Shop.PackOffers, offer => offer.Product.Source == ShopProductV2.Types.ProductSource.CycledPackOffer).Product;
            Assert.Equal(player.GetUtcNow().Date.AddDays(1), pack.ValidUntil.ToDateTime());
            // Set anew each day, so that the purchases of earlier days cannot make this one fail.
            player.Inventory.GameCurrencies.First(held => held.CurrencyEnumId == Economy.Currencies.Gems).Count = 100;
            Assert.Null(Buy(player, pack).Error);
            // Checked before today's pack is added, so it is compared with the three days before
            // it.
            Assert.DoesNotContain(pack.ProductId, drawn.TakeLast(3));
            drawn.Add(pack.ProductId);
        }
        // Keeping the last three away could be done with four packs in turn. At least five
        // different ones show that the bag holds more than that.
        Assert.True(drawn.Distinct().Count() > 4, string.Join(", ", drawn));
    }

    [Fact]
    public void What_owners_withdraw_is_gone_and_another_list_of_prices_counts()
    {
        var records = Changed(world =>
        {
            world.Shop.WithdrawnProducts.Add("gold_bag");
            // The price is stored under the name of a list and counts only when the configuration
            // names the same list, as it does below.
            world.Shop.ShopProducts.First(product => product.ProductId == "gold_sack").AlternativePrices["sale"] = new() { GemPrice = 7 };
        });
        var shop = new BackendPlayer(records: new GameRecords(records.World) { People = records.People, AppConfiguration = new() { AlternativePrices = "sale" } })
            .Shop.ProductsV2;
        Assert.DoesNotContain(shop, product => product.ProductId == "gold_bag");
        Assert.Equal(7, shop.Single(product => product.ProductId == "gold_sack").GameCurrencyPrice.Items.Single().Amount);
    }

    private static BackendPlayer WithRules(Action<Proto.Config.Protoworld.RawWorld> change) => new(records: Changed(change));

    /// <summary>
    /// Works on a clone, because the shared records serve the other tests too. The change is made
    /// before GameRecords is constructed, so whatever it derives from the world already includes
    /// it. Of the other properties only People is carried over.
    /// </summary>
    private static GameRecords Changed(Action<Proto.Config.Protoworld.RawWorld> change)
    {
        var world = BackendPlayer.Records.World.Clone();
        change(world);
        return new GameRecords(world) { People = BackendPlayer.Records.People };
    }

    [Fact]
    public void Who_authors_half_a_rule_keeps_nobody_out()
    {
        var player = WithRules(world =>
        {
            // A requirement without a condition and a banner without a shop must neither stop the
            // login nor lock anything.
            foreach (var requirement in world.Requirements) requirement.ClearCondition();
            world.AdBanners.AdBanners_[0].ShopInfo = null;
        });
        Assert.Equal(0ul, player.Inventory.FeaturesMask & player.Inventory.NewItems.Features);
        Assert.NotEmpty(player.Shop.ProductsV2);
    }

    [Fact]
    public void Offers_end_when_they_say_so_and_bring_something()
    {
        // Several odd products are put into one catalogue, each checked separately below. The
        // local function has to stand inside the lambda, as it searches the cloned world.
        var records = Changed(world =>
        {
            // Noon of the day on which a new player starts, less than four hours ahead. The bag
            // can therefore still be bought at first and is gone after the wait below.
            Product("gold_bag").ValidUntil = new() { Seconds = new DateTimeOffset(2026, 12, 23, 12, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds() };
            // Remains visible in the shop but refuses to be bought, unlike the barrel on the next
            // line, which is not shown at all.
            Product("gold_sack").CanPurchase = false;
            Product("gold_barrel").UseCustomPrize = true;
            // Without a price of its own the chest has its price and contents drawn by the
            // generator.
            Product("silver_chest").ClearPrice();
            Product("silver_chest").PrizeGenerator = ShopProductV2.Types.PrizeGenerator.PrizeGenDailyOffer;
            // Setting the tag replaces the former price. The Wednesday list is used because the
            // clock of a new player stands on a Wednesday.
            world.Shop.MonthlyPlans[0].CatalogTag = world.Shop.DailyDealsWednesday[1].CatalogTag = "gem_few";

            ShopProductV2 Product(string id) => world.Shop.ShopProducts.First(product => product.ProductId == id);
        });
        var player = new BackendPlayer(records: records);
        player.Inventory.GameCurrencies.First(held => held.CurrencyEnumId == Economy.Currencies.Gems).Count = 1000;
        player.Inventory.GameCurrencies.First(held => held.CurrencyEnumId == Economy.Currencies.Gold).Count = 100000;
        Assert.Null(Find("gold_barrel"));
        Assert.Equal(Error.ProductConstraintsNotSatisfiedError, Buy(player, Find("gold_sack")!).Error?.Error);
        // This player has no store, so nothing that costs real money may turn up among plans or
        // deals either.
        Assert.DoesNotContain(player.Shop.MonthlyPlans.Select(plan => plan.Product).Concat(player.Shop.ScheduledDeals.SelectMany(deal => deal.Products)),
            product => product.PriceCase == ShopProductV2.PriceOneofCase.CatalogTag);

        var drawn = Find("silver_chest")!;
        var bought = Buy(player, drawn).Product.BoughtChest;
        // The cards shown before the purchase must be the ones received, not a second draw. Both
        // lists are compared element by element.
        Assert.Equal((drawn.Prize.HeroCards, drawn.Prize.SpellCards), (bought.HeroCards, bought.SpellCards));

        var bag = Find("gold_bag")!;
        // The purchase may raise the version by one. Only a rise of more than one proves that the
        // expiry was counted too.
        uint version = player.Inventory.ShopInventoryVersion;
        Assert.Null(Buy(player, bag).Error);
        player.Wait(4);
        Assert.Null(Find("gold_bag"));
        Assert.True(player.Inventory.ShopInventoryVersion > version + 1);      // who holds an older shop asks for this one
        Assert.Equal(Error.ProductExpiredError, Buy(player, bag).Error?.Error);

        // The same records with a store: here the plan with the tag is offered and can be
        // announced for payment. The login comes first, since it creates the player whose shop is
        // asked for.
        var store = new Backend(new MemoryStore(), records) { SellsForMoney = true };
        store.Ask<LoginResponse>("login", new LoginRequest { OrrishAccessToken = "ada.1" });
        var plan = store.Ask<ShopInventoryResponse>("shop_inventory", new ShopInventoryRequest()).ShopInventory.MonthlyPlans[0].Product;
        Assert.Null(store.Ask<QueueIAPProductResponse>("iap/queue",
            new QueueIAPProductRequest { UniqueProductId = plan.UniqueId, PlatformIapId = "tag" }).Error);

        ShopProductV2? Find(string id) => player.Shop.ProductsV2.FirstOrDefault(product => product.ProductId == id);
    }

    [Fact]
    public void Whoever_buys_a_surprise_is_told_what_came()
    {
        var player = WithRules(world =>
        {
            foreach (var deal in world.ScheduledDeals.Deals)
            {
                var gold = new GameCurrencyStack { CurrencyEnumId = Economy.Currencies.Gold, Count = 70 };
                // The reward is fixed, so the reply must report exactly these 70 gold, although
                // the product is no chest.
                deal.Content = new() { FixedReward = new() { GameCurrencies = { gold } } };
            }
        });
        Assert.Equal(70, Assert.Single(Buy(player, DealOf(player.Shop, 0)).Product.BoughtChest.GameCurrencies).Count);
    }

    [Fact]
    public void Chests_bring_no_cards_for_those_who_have_learnt_everything()
    {
        var player = new BackendPlayer();
        var rares = BackendPlayer.Records.World.Heroes.Heroes_.Where(hero => hero.Rarity == Rarity.Rare).Select(hero => hero.Id).ToList();
        // Removed first, so that no hero is held twice after the next line. The copy is needed
        // because the collection changes during the loop.
        foreach (var known in player.Inventory.Heroes.Where(hero => rares.Contains(hero.Id)).ToList()) player.Inventory.Heroes.Remove(known);
        player.Inventory.Heroes.Add(rares.Select(id => new Proto.Player.Inventory.Types.Hero { Id = id, Level = 30, StarRank = 5, SpecialAbilityLevel = 5 }));
        // The heroes were added in the order of rares, so this is the last of them and the only
        // rare one with something left to learn.
        player.Inventory.Heroes[^1].StarRank = 4;
        player.Inventory.GameCurrencies.First(held => held.CurrencyEnumId == Economy.Currencies.Gems).Count = 1000;
        for (int i = 0; i < 5; i++)
        {
            var chest = Buy(player, player.Shop.ProductsV2.First(product => product.ProductId == "royal_chest")).Product.BoughtChest;
            // Of all rare heroes only the unfinished one may get cards. Intersecting leaves out
            // heroes of other rarities, which the chest may hold as well.
            Assert.Equal([rares[^1]], chest.HeroCards.Select(cards => cards.Id).Intersect(rares));
        }
    }

    /// <summary>
    /// A new player owns TULVE at level 1 and does not own ORVIK. The fourth case shows that all
    /// requirements must hold, since the level alone would do. In the last one the condition fails
    /// from the start and the mechanism removes the pack at once.
    /// </summary>
    [Theory]
    [InlineData("""{ "start_trigger": { "unlocked_hero": "TULVE" } }""", true)]
    [InlineData("""{ "start_trigger": { "unlocked_hero": "ORVIK" } }""", false)]
    [InlineData("""{ "start_trigger": { "on_campaign_level_ended": { "level_ref": "moss" } } }""", false)]      // nobody tells
    [InlineData("""{ "start_requirements": [{ "player_level_at_least": { "level": 1 } }, { "does_not_own_hero": "TULVE" }] }""", false)]
    [InlineData("""{ "start_requirements": [{ "owns_hero_at_level": { "character_id": "TULVE", "level_range_min": 1, "level_range_max": 1 }, "currency_less_than": { "currency_enum_id": "122041453678029", "threshold": 100000 } }] }""", true)]
    [InlineData("""{ "start_requirements": [{ "owns_hero_rarity_at_least": { "rarity": "Epic", "threshold": 2 } }] }""", false)]
    [InlineData("""{ "valid_while": [{ "player_level_at_most": { "level": 0 } }], "validity_mechanism": "ImmediatelyStartEndTimerAndRemoveWhenInvalid" }""",
        false)]
    public void A_pack_waits_for_those_it_is_meant_for(string logic, bool comes)
    {
        var player = WithRules(world =>
        {
            while (world.ProductPacks.Packs.Count > 1) world.ProductPacks.Packs.RemoveAt(1);
            // Only one pack is left and its whole logic is replaced, so the number of offers, one
            // or none, depends on the given rule alone.
            world.ProductPacks.Packs[0].Logic = ProductPackLogic.Parser.ParseJson(logic);
        });
        Assert.Equal(comes, player.Shop.PackOffers.Count == 1);
    }

    [Fact]
    public void What_is_bought_is_what_was_shown_and_the_bonus_comes_along()
    {
        var player = WithRules(world =>
        {
            while (world.ProductPacks.Packs.Count > 1) world.ProductPacks.Packs.RemoveAt(1);
            (world.ProductPacks.Packs[0].Logic, world.ProductPacks.Packs[0].Content) = (new(), new() { ChestId = "royal" });
            var products = world.Shop.ShopProducts;
            var chest = products.First(product => product.ProductId == "free_chest");
            // The bonus is put on a free chest, so that no price disturbs the count of gems below.
            chest.ProductBonus = new() { BonusResource = ProductBonus.Types.Resource.Gems, BonusValue = 7, Recipient = ProductBonus.Types.Recipient.OnlySelf };
            products.First(product => product.ProductId == "royal_chest").WhenOffered = new() { Seconds = 1798200000 };      // some days later
        });
        player.Inventory.GameCurrencies.First(held => held.CurrencyEnumId == Economy.Currencies.Gems).Count = 1000;
        var pack = Assert.Single(player.Shop.PackOffers);
        // The contents of the chest are already drawn while the pack is only on show.
        Assert.NotEmpty(pack.ContentSelection.Heroes);
        Assert.Equal("royal", Buy(player, pack.Product).Product.BoughtChest.ChestId);

        int gems = player[Economy.Currencies.Gems];
        var gift = Buy(player, player.Shop.ProductsV2.First(product => product.ProductId == "free_chest")).Product;
        // At least 7 more, because the chest may bring gems of its own.
        Assert.True(player[Economy.Currencies.Gems] >= gems + 7);
        Assert.Single(gift.AppliedProductBonus);

        // A product can be seen before its time. Its id stays valid over the wait, so the same
        // object is bought a week later.
        var early = player.Shop.ProductsV2.First(product => product.ProductId == "royal_chest");
        Assert.Equal(Error.ProductConstraintsNotSatisfiedError, Buy(player, early).Error?.Error);
        player.Wait(7 * 24);
        Assert.Null(Buy(player, early).Error);
    }

    [Fact]
    public void A_pack_leaves_when_it_is_no_longer_meant_for_the_player_and_keeps_its_kind_away()
    {
        var player = WithRules(world =>
        {
            var (first, second) = (world.ProductPacks.Packs[0], world.ProductPacks.Packs[1]);
            world.ProductPacks.Packs.Remove(world.ProductPacks.Packs[2]);
            // Holds while the level is at most 1. Once that ends, a timer of 7200 seconds, or two
            // hours, runs before the pack leaves, and a maximum of one offer keeps it from
            // returning.
            first.Logic = ProductPackLogic.Parser.ParseJson("""{ "tags": ["town"], "valid_while": [{ "player_level_at_most": { "level": 1 } }], "validity_mechanism": "StartEndTimerWhenInvalid", "end_timer": "7200s", "max_offers": 1 }""");
            // Must wait as long as anything tagged "town" is on offer, so only one of the two is
            // seen at a time.
            second.Logic = ProductPackLogic.Parser.ParseJson("""{ "exclusive_with_currently_offered_tags": ["town"] }""");
        });
        string first = Assert.Single(player.Shop.PackOffers).Product.ProductId;
        player.Wait(100);
        // A hundred hours change nothing, because the timer does not run while the condition
        // holds.
        Assert.Equal(first, Assert.Single(player.Shop.PackOffers).Product.ProductId);
        player.Inventory.Player.Level = 2;
        // The condition is broken now, but the two hours have only begun.
        Assert.Equal(first, Assert.Single(player.Shop.PackOffers).Product.ProductId);
        // Three hours are more than the timer allows. The first pack goes and the place is free
        // for another.
        player.Wait(3);
        Assert.NotEqual(first, Assert.Single(player.Shop.PackOffers).Product.ProductId);
    }

    [Fact]
    public void Who_joins_or_is_learnt_begins_stronger_for_a_while()
    {
        var player = WithRules(world =>
        {
            // The boosts need this switch as well as the rules below.
            var rules = world.MetaGame.Shared;
            (rules.ClientFeatures ??= new()).HeroUnlockBoostEnabled = true;
            // Every rarity gets the same 3 levels, so the test does not depend on which one the
            // hero has. Spells get 2, which tells the two rules apart.
            rules.UnlockHeroBoost = new() { HoursDuration = 24, LevelBoosts = { 3 }, RareLevelBoosts = { 3 }, EpicLevelBoosts = { 3 },
                DisabledAtHeroLevel = 2 };
            rules.UnlockSpellBoost = new() { HoursDuration = 24, LevelBoosts = { 2 }, RareLevelBoosts = { 2 }, EpicLevelBoosts = { 2 },
                DisabledAtSpellLevel = 2 };
        });
        // Spells that a new account starts with count as just learnt.
        Assert.All(player.Inventory.Spells,
            spell => Assert.Equal(2, player.Inventory.UnlockSpellBoosts.Single(boost => boost.SpellId == spell.TypeId).LevelsBoosted));

        // The cards are given directly, as the player must hold enough of them to unlock the hero.
        player.Inventory.HeroCards.Add(new Proto.Player.Inventory.Types.HeroCards { Id = CharacterTypeId.Orvik, CardsOwned = 15 });
        Assert.Null(player.Ask<HeroUnlockResponse>("hero_unlock", new HeroUnlockRequest { HeroId = CharacterTypeId.Orvik }).Error);
        Assert.Equal(3, Assert.Single(player.Inventory.UnlockHeroBoosts).LevelsBoosted);
        // The hero's own level rises from 1 to 2, without the 3 boosted ones. Level 2 is also
        // where the rule ends the boost, so it is gone right after.
        Assert.Equal(2, player.Ask<HeroLevelUpResponse>("hero_levelup", new HeroLevelUpRequest { HeroId = CharacterTypeId.Orvik }).Hero.Level);
        Assert.Empty(player.Inventory.UnlockHeroBoosts);
    }

    [Fact]
    public void A_voucher_pays_all_that_it_promises_to_those_it_is_for()
    {
        var player = new BackendPlayer();
        // Uses the same code each time. The refused attempt must not use the voucher up, because
        // the second one has to pay.
        AcceptVoucherResponse Try() => player.Ask<AcceptVoucherResponse>("voucher/accept", new AcceptVoucherRequest { VoucherCode = "twelve" });
        Assert.Equal(Error.VoucherRequirementNotMet, Try().Error.Error);
        player.Inventory.Player.Level = 12;
        Assert.Equal([12, 1200], Try().Prize.GameCurrencies.Select(stack => stack.Count));

        // Voucher.Read works on files, so a world with nothing but this list is written to a
        // temporary folder.
        string world = Directory.CreateTempSubdirectory("vouchers").FullName;
        var faults = new List<string>();
        Directory.CreateDirectory(Path.Combine(world, "backend"));
        // The first voucher has two payouts of 1 and 2 keys, which must be added up to 3. The
        // second asks for three played levels that a new player does not have.
        File.WriteAllText(Path.Combine(world, "backend", "vouchers.json"),
            """{ "vouchers": [{ "code": "two", "payouts": { "payouts": [{ "prize": { "keys": 1 } }, { "prize": { "keys": 2 } }] } }, { "code": "never", "payouts": { "filter": { "min_pvp_levels_played": 3 } } }] }""");
        var vouchers = Voucher.Read(new WorldNames(world), faults);
        // Deleted before the faults are checked, so that a failed check leaves no folder behind.
        Directory.Delete(world, recursive: true);
        Nothing.IsWrong(faults);
        player = new BackendPlayer(records: new GameRecords(BackendPlayer.Records.World) { Vouchers = vouchers });
        Assert.Equal(3, player.Ask<AcceptVoucherResponse>("voucher/accept", new AcceptVoucherRequest { VoucherCode = "two" }).Prize.Keys);
        Assert.Equal(Error.VoucherRequirementNotMet,
            player.Ask<AcceptVoucherResponse>("voucher/accept", new AcceptVoucherRequest { VoucherCode = "never" }).Error.Error);
    }

    [Fact]
    public void The_flea_market_is_there_at_weekends_and_sells_out()
    {
        var player = new BackendPlayer();
        var gift = Assert.Single(Market()).Products.First(product => product.ProductId == "market_gift");
        Assert.Equal(Error.ProductExpiredError, Buy(player, gift).Error?.Error);      // it is only Wednesday
        // Three days after Wednesday is Saturday, when the gift that was only shown before can be
        // had.
        player.Wait(3 * 24);
        Assert.Null(Buy(player, gift).Error);
        Assert.Equal(Error.ProductConstraintsNotSatisfiedError, Buy(player, gift).Error?.Error);
        Assert.False(Market()[0].Products.First(product => product.ProductId == "market_gift").CanPurchase);
        player.Wait(2 * 24);
        // Two days later it is Monday, and the market already shows the gift of the next weekend
        // under a new id.
        Assert.NotEqual(gift.UniqueId, Market()[0].Products.First(product => product.ProductId == "market_gift").UniqueId);

        IList<AdBannerProgress> Market()
        {
            // The login brings the progress of the banners up to date, so every call sees the
            // market as it is at that moment.
            player.Login();
            return [.. player.Documents.State.SnapshotUpdate.Progress.AdBanners.Progress.Where(shop => shop.AdBannerId == "flea_market")];
        }
    }

    [Fact]
    public void A_payment_is_granted_once_and_only_where_there_is_a_store()
    {
        var player = new BackendPlayer();
        // Without a store, products with a catalogue tag are hidden and announcing a payment is
        // refused.
        Assert.DoesNotContain(player.Shop.ProductsV2, product => product.PriceCase == ShopProductV2.PriceOneofCase.CatalogTag);
        Assert.Equal(Error.TemporarilyDisabled, player.Ask<QueueIAPProductResponse>("iap/queue", new QueueIAPProductRequest()).Error.Error);

        var store = new Backend(new MemoryStore(), BackendPlayer.Records) { SellsForMoney = true };
        store.Ask<LoginResponse>("login", new LoginRequest { OrrishAccessToken = "ada.1" });
        var gems = store.Ask<ShopInventoryResponse>("shop_inventory", new ShopInventoryRequest())
            .ShopInventory.ProductsV2.First(product => product.ProductId == "gem_few");
        // VirtualProductId has to match the PlatformIapId announced below, which is how the
        // payment finds its product. The PurchaseId stays the same for all attempts.
        var payment = new PurchaseIAPProductRequest { PurchaseId = "paid", VirtualProductId = "virtual" };
        Assert.Equal(Error.ReceiptForUnknownProduct, Pay().Error.Error);      // nobody has announced it
        store.Ask<QueueIAPProductResponse>("iap/queue", new QueueIAPProductRequest { UniqueProductId = gems.UniqueId, PlatformIapId = "virtual" });
        Assert.NotNull(Pay().Product.NewInventory);
        // Announced again, so the refusal that follows can only come from the purchase id that was
        // already granted.
        store.Ask<QueueIAPProductResponse>("iap/queue", new QueueIAPProductRequest { UniqueProductId = gems.UniqueId, PlatformIapId = "virtual" });
        Assert.Equal(Error.ReceiptForUnknownProduct, Pay().Error.Error);

        PurchaseIAPProductResponse Pay() => store.Ask<PurchaseIAPProductResponse>("iap/purchase2", payment);
    }
}
