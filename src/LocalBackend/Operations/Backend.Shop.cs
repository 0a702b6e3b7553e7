using System.Globalization;
using Google.Protobuf;
using Google.Protobuf.WellKnownTypes;
using Proto;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.Config;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;
using Price = Proto.ShopProductV2.PriceOneofCase;

namespace LocalBackend;

/// Products cost the game's currencies, or nothing. What is sold for money goes another way.
public sealed partial class Backend
{
    private const string SeasonPassProduct = "season_pass";

    private void DefineShop()
    {
        On(Operations.PurchaseProduct, Purchase);
        On(Operations.ShopInventory, _ => new() { ShopInventory = DescribeShop() });
        DefineStore();
        DefineAdverts();
    }

    private Shop Shop => _world.World.Shop ?? new();
    private Proto.Player.ShopData ShopData => _documents.Shop;

    /// Clients take a shop only with a higher number.
    private void RenewShop() => Inventory.ShopInventoryVersion++;

    private void SettleShop()
    {
        if (ShopData.DailyDealsRefreshedAt != Today * Day)
        {
            ShopData.DailyDealsRefreshedAt = Today * Day;
            ShopData.DailyDealsV2.Clear();
            ShopData.DailyDealsV2.Add(DrawDailyOffers());
            foreach (string old in Local.Purchases.Keys.Where(key => StartOf(key) is > 0 and var start && start < Now - 40 * Day).ToList()) Local.Purchases.Remove(old);
            RenewShop();
        }
        foreach (var plan in ShopData.PurchasedShopPlans.ToList()) SettlePlan(plan);
    }

    /// Missed days are paid together.
    private void SettlePlan(PurchasedShopPlan plan)
    {
        long rate = Math.Max(1, plan.TickRate?.Seconds ?? Day);
        int due = (int)Math.Min((Now - plan.LastTickTime) / rate, plan.TicksRemaining);
        if (due <= 0) return;
        plan.LastTickTime += due * rate;
        plan.TicksRemaining -= due;
        plan.SuccessfulTicks += due;
        if (_world.World.ShopPlans?.Plans.FirstOrDefault(known => known.ProductId == plan.ProductId) is { } descriptor)
        {
            var styling = descriptor.InboxStyling ?? new();
            Post(new InboxItem
            {
                Type = styling.Type, Icon = styling.Icon, Title = TextOf(styling.Title), Message = TextOf(plan.TicksRemaining > 0 ? styling.Message : styling.MessageLast), AnalyticsReason = styling.AnalyticsReason,
                Prize = Together(Enumerable.Range(0, due).Select(_ => DrawFrom(descriptor.TickContent ?? new()))),
            });
        }
        if (plan.TicksRemaining == 0) ShopData.PurchasedShopPlans.Remove(plan);
        RenewShop();
    }

    // The day's own offers

    private IEnumerable<ShopProductV2> DrawDailyOffers()
    {
        const int offers = 5;      // with the free chest, two shelves
        var all = _world.World.DailyOffers ?? new();
        var fitting = all.Offers.Where(offer => Inventory.Player.Level >= offer.MinPlayerLevel && Inventory.Player.Level <= offer.MaxPlayerLevel).ToList();
        for (ulong i = 0; i < offers && fitting.Count > 0; i++)
        {
            ulong luck = HashOf((ulong)Today, i);
            var offer = fitting.Count <= offers - (int)i ? fitting[0] : fitting[(int)(luck % (ulong)fitting.Count)];
            fitting.Remove(offer);
            var prize = new Prize();
            float price;
            if (offer.Hero is { } hero)
            {
                var pool = (_world.World.Heroes?.Heroes_ ?? []).Where(record => record.Rarity == hero.Rarity && !record.WorkInProgress && IsIn(hero.Pool, FindHero(record.Id) is not null, CardsOf(record.Id) > 0 || Inventory.HeroesNotOwned.Contains(record.Id), prize => prize.HeroUnlocks.Contains(record.Id)))
                    .Select(record => (record.Id, Rank: FindHero(record.Id)?.StarRank ?? 0)).ToList();
                if (Ranked(pool, hero.PoolFilter) is not { Count: > 0 } ranked) continue;
                prize.HeroCards.Add(new HeroCardStack { Id = ranked[(int)(luck / 7 % (ulong)ranked.Count)].Id, Count = (int)hero.Count });
                price = hero.Count * PriceOf(hero.Rarity, all.HeroPrices);
            }
            else if (offer.Spell is { } spell)
            {
                var pool = (_world.World.Spells?.Spells_ ?? []).Where(record => record.Rarity == spell.Rarity && !record.WorkInProgress && IsIn(spell.Pool, FindSpell(record.TypeId) is not null, Inventory.SpellIdsNotOwned.Contains(record.TypeId), prize => prize.SpellIdUnlocks.Contains(record.TypeId)))
                    .Select(record => (Id: record.TypeId, Rank: FindSpell(record.TypeId)?.Level ?? 0)).ToList();
                if (Ranked(pool, spell.PoolFilter) is not { Count: > 0 } ranked) continue;
                prize.SpellCards.Add(new SpellCardStack { TypeId = ranked[(int)(luck / 7 % (ulong)ranked.Count)].Id, Count = (int)spell.Count });
                price = spell.Count * PriceOf(spell.Rarity, all.SpellPrices);
            }
            else continue;

            price *= offer.Price switch { DailyOffer.Types.Price.Discounted => all.PriceModifiers.Discounted, DailyOffer.Types.Price.Expensive => all.PriceModifiers.Expensive, _ => all.PriceModifiers.Regular };
            bool isGems = offer.Currency == DailyOffer.Types.Currency.Gems;
            if (isGems) price *= all.GoldToGemsConversion;
            yield return new ShopProductV2
            {
                ProductId = $"daily_offer_{i}", AnalyticsId = "daily_offer", RefreshesDaily = true, MaxProductStock = 1, Prize = prize,
                GameCurrencyPrice = new() { Items = { new Proto.GameCurrency.GameCurrencyPriceItem { CurrencyEnumId = isGems ? Economy.Currencies.Gems : Economy.Currencies.Gold, Amount = Rounded(price, all.PriceRounding) } } },
            };
        }

        bool IsIn(DailyOffer.Types.Pool? pool, bool isOwned, bool isUnlocked, Func<Prize, bool> unlocks) =>
            pool is null || pool.Owned && isOwned || pool.Unlocked && isUnlocked && !isOwned || pool.UnlocksAtNextLevel && ComesWithin(1, unlocks);
        static float PriceOf(Rarity rarity, DailyOffers.Types.Prices? prices) => rarity switch { Rarity.Rare => prices?.Rare ?? 0, Rarity.Epic => prices?.Epic ?? 0, _ => prices?.Common ?? 0 };
    }

    private static List<(T Id, int Rank)> Ranked<T>(List<(T Id, int Rank)> pool, DailyOffer.Types.Filter filter)
    {
        int ranks = filter switch
        {
            DailyOffer.Types.Filter.HighestRank or DailyOffer.Types.Filter.LowestRank => 1, DailyOffer.Types.Filter.Highest3Ranks or DailyOffer.Types.Filter.Lowest3Ranks => 3,
            DailyOffer.Types.Filter.Highest5Ranks or DailyOffer.Types.Filter.Lowest5Ranks => 5, _ => int.MaxValue,
        };
        bool isLowest = filter is DailyOffer.Types.Filter.LowestRank or DailyOffer.Types.Filter.Lowest3Ranks or DailyOffer.Types.Filter.Lowest5Ranks;
        var kept = pool.Select(item => item.Rank).Distinct().OrderBy(rank => isLowest ? rank : -rank).Take(ranks).ToHashSet();
        return pool.FindAll(item => kept.Contains(item.Rank));
    }

    private static int Rounded(float price, IEnumerable<DailyOffers.Types.PriceRounding> bands)
    {
        if (bands.FirstOrDefault(band => price >= band.Low && price < band.High) is { } band)
            price = band.RoundingCase switch
            {
                DailyOffers.Types.PriceRounding.RoundingOneofCase.NearestMultiple => MathF.Round(price / band.NearestMultiple) * band.NearestMultiple,
                DailyOffers.Types.PriceRounding.RoundingOneofCase.UpToMultiple => MathF.Ceiling(price / band.UpToMultiple) * band.UpToMultiple,
                DailyOffers.Types.PriceRounding.RoundingOneofCase.DownToMultiple => MathF.Floor(price / band.DownToMultiple) * band.DownToMultiple,
                _ => price,
            } + band.Add;
        return Math.Max(1, (int)MathF.Ceiling(price));
    }

    // What is on offer

    private static long StartOf(string uniqueId) => long.TryParse(uniqueId.AsSpan(uniqueId.LastIndexOf('@') + 1), CultureInfo.InvariantCulture, out long start) ? start : 0;

    /// Once known by the moment when a day began, which another time zone changes.
    private void KnowOffersByDate()
    {
        foreach (var (key, count) in Local.Purchases.ToList())
        {
            long start = StartOf(key);
            string product = key[..Math.Max(0, key.LastIndexOf('@'))];
            if (start <= 0 || Shop.PackOffers.Any(pack => pack.ProductId == product)) continue;
            Local.Purchases.Remove(key);
            Local.Purchases[NameOf(product, (start + Local.UtcOffset + Day / 2) / Day * Day)] = count;
        }
        ShopData.DailyDealsRefreshedAt += Local.UtcOffset;
    }

    private static string NameOf(string product, long from) => string.Create(CultureInfo.InvariantCulture, $"{product}@{from}");

    /// One offer of a product: what was bought of it is kept under its name and start, which for a date is its midnight in UTC wherever the player is.
    private ShopProductV2 OfferOf(ShopProductV2 product, long from, long to, int stock)
    {
        string id = NameOf(product.ProductId, from);
        int left = stock - Local.Purchases.GetValueOrDefault(id);
        var offer = product.Clone();
        offer.UniqueId = ByteString.CopyFromUtf8(id);
        offer.MaxProductStock = stock;
        offer.ProductStock = stock == 0 ? 0 : left > 0 ? left : -1;      // -1 shows it as sold out
        offer.CanPurchase = stock == 0 || left > 0;
        if (to > 0) offer.ValidUntil = new Timestamp { Seconds = to };
        return offer;
    }

    private IEnumerable<ShopProductV2> Products()
    {
        foreach (var product in Shop.ShopProducts)
        {
            if (product.DevelopersOnly && !SellsForMoney) continue;
            if (product.ProductId != SeasonPassProduct)
            {
                yield return product.RefreshesDaily ? OfferOf(product, Today * Day, NextMidnight, product.MaxProductStock) : OfferOf(product, 0, 0, product.MaxProductStock);
                continue;
            }
            if (SeasonId.Length == 0 || Progress.SeasonProgress.TryGetValue(SeasonId, out var season) && season.PaidForPass) continue;
            var pass = product.Clone();
            pass.ProductId = $"{SeasonPassProduct}_{SeasonId}";
            pass.Prize = new Prize { SeasonPassIds = { SeasonId } };
            yield return OfferOf(pass, 0, 0, 1);
        }
        foreach (var product in ShopData.DailyDealsV2)
        {
            var offer = OfferOf(product, Today * Day, NextMidnight, 1);
            offer.UiId = product.ProductId;      // the place that it stands on
            yield return offer;
        }
    }

    private IEnumerable<ScheduledDealClientInfo> ScheduledDeals()
    {
        long week = WeekOf(Today);
        var month = new DateTimeOffset(Date.Year, Date.Month, 1, 0, 0, 0, TimeSpan.Zero);
        var daily = Date.DayOfWeek switch
        {
            DayOfWeek.Monday => Shop.DailyDealsMonday, DayOfWeek.Tuesday => Shop.DailyDealsTuesday, DayOfWeek.Wednesday => Shop.DailyDealsWednesday, DayOfWeek.Thursday => Shop.DailyDealsThursday,
            DayOfWeek.Friday => Shop.DailyDealsFriday, DayOfWeek.Saturday => Shop.DailyDealsSaturday, _ => Shop.DailyDealsSunday,
        };
        yield return Deal(ScheduledDealCycleId.Daily, daily, Today, Today + 1);
        yield return Deal(ScheduledDealCycleId.Weekly, Shop.WeeklyDeals, FirstDayOf(week), FirstDayOf(week + 1));
        yield return Deal(ScheduledDealCycleId.Monthly, Shop.MonthlyDeals, month.ToUnixTimeSeconds() / Day, month.AddMonths(1).ToUnixTimeSeconds() / Day);

        ScheduledDealClientInfo Deal(ScheduledDealCycleId cycle, IEnumerable<ShopProductV2> products, long firstDay, long nextDay) => new()
        {
            CycleId = cycle, Products = { products.Select(product => OfferOf(product, firstDay * Day, StartOfDay(nextDay), Math.Max(1, _world.World.ScheduledDeals?.Deals.FirstOrDefault(deal => deal.ProductId == product.ProductId)?.StockPerOffer ?? 1))) },
        };
    }

    private IEnumerable<ShopPlanClientInfo> Plans()
    {
        foreach (var product in Shop.MonthlyPlans)
        {
            if (_world.World.ShopPlans?.Plans.FirstOrDefault(plan => plan.ProductId == product.ProductId) is not { } descriptor) continue;
            var offer = OfferOf(product, 0, 0, 0);
            offer.CanPurchase = ShopData.PurchasedShopPlans.Count(plan => plan.ProductId == product.ProductId) < Math.Max(1, Shop.MonthlyPlanMaxStackCount);
            yield return new ShopPlanClientInfo { Product = offer, Descriptor_ = descriptor };
        }
    }

    private ShopInventoryInfo DescribeShop() => new()
    {
        ProductsV2 = { Products() }, PackOffers = { Packs() }, QualifyingPurchaseBonuses = { QualifyingBonuses() }, ScheduledDeals = { ScheduledDeals() }, MonthlyPlans = { Plans() }, PurchasedPlans = { ShopData.PurchasedShopPlans }, MonthlyPlanMaxStackCount = Shop.MonthlyPlanMaxStackCount,
        DailyOffersNextRefreshAt = NextMidnight, ScheduledDealsNextRefreshAt = NextMidnight, PlacementConfig = Shop.PlacementConfig?.Client ?? new(), SourceShopInventoryVersion = Inventory.ShopInventoryVersion,
    };

    // Buying

    private PurchaseProductResponse Purchase(PurchaseProductRequest request)
    {
        var plan = Plans().FirstOrDefault(plan => plan.Product.UniqueId == request.UniqueProductId);
        var pack = Packs().FirstOrDefault(pack => pack.Product.UniqueId == request.UniqueProductId);
        var product = plan?.Product ?? pack?.Product ?? Products().Concat(ScheduledDeals().SelectMany(deal => deal.Products)).Concat(ProductsOfOpenBannerShops()).FirstOrDefault(product => product.UniqueId == request.UniqueProductId);
        if (product is null) throw new Refusal(Error.ProductExpiredError, "This isn't on offer.");
        Require(Local.Clan is not null || !product.UiId.StartsWith("clan_", StringComparison.Ordinal), Error.NotUnlocked, "This is for members of a clan.");
        Require(product.CanPurchase, Error.ProductConstraintsNotSatisfiedError, "It is sold out.");
        Require(product.PriceCase is Price.Free or Price.GameCurrencyPrice, Error.MisconfiguredProductError, "It has no price in the game's currencies.");
        if (product.GameCurrencyPrice is { } price) Pay(price);
        var bought = HandOut(product, plan, pack);
        return new() { Product = new() { BoughtChest = bought, SnapshotUpdate = Changes(SnapshotUpdate.ShopInventoryFieldNumber), NewInventory = Inventory, AdBannerProgresses = DescribeBannerShops() } };
    }

    /// Whatever it was paid with.
    private ChestReward? HandOut(ShopProductV2 product, ShopPlanClientInfo? plan, ProductPackClientInfo? pack)
    {
        if (product.MaxProductStock > 0) Local.Purchases[product.UniqueId.ToStringUtf8()] = Local.Purchases.GetValueOrDefault(product.UniqueId.ToStringUtf8()) + 1;
        if (plan is not null) Begin(plan.Descriptor_, product.AnalyticsId);
        Inventory.NewItems.Offers.Remove(product.ProductId);
        var content = plan is not null ? DrawFrom(plan.Descriptor_.PurchaseContent ?? new()) : (pack?.Content?.ChestContent ?? product.ChestContent) is { } chest ? DrawFrom(chest) : product.Prize;
        RenewShop();
        return BoughtChest(Grant(content, Kind.ShopV2, ChestSource.Purchase));
    }

    private void Begin(ShopPlanDescriptor plan, string analyticsId) => ShopData.PurchasedShopPlans.Add(new PurchasedShopPlan
    {
        ProductId = plan.ProductId, AnalyticsId = analyticsId, TotalTicks = plan.Logic.Ticks, TicksRemaining = plan.Logic.Ticks, TickRate = plan.Logic.TickRate,
        LastTickTime = Now, Activated = true, Slot = plan.Logic.Slot,
    });

    /// Only one chest is opened for a purchase: it holds everything. Currencies alone need none.
    private ChestReward? BoughtChest(Payout payout)
    {
        var given = payout.Prize;
        if (payout.ChestRewards.Count == 0 && given.HeroCards.Count + given.SpellCards.Count + given.ElementalTokens.Count + given.HeroSkins.Count + given.PlayerIconsV2.Count + given.PlayerIconFramesV2.Count + given.HeroLevelBoosts.Count + given.SpellLevelBoosts.Count == 0) return null;
        var all = Boxed(given, ChestSource.Purchase);
        foreach (var chest in payout.ChestRewards)
        {
            int keys = all.Keys;
            all.MergeFrom(chest);
            all.Keys = keys + chest.Keys;
        }
        return all;
    }
}
