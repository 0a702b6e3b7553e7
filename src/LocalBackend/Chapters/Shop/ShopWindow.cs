/*
 * Puts together what the shop shows: standing products, daily deals, scheduled deals and monthly
 * plans, with the packs taken from Packs. Settle does the work that time brings, which is to draw
 * new deals once a day, forget old purchase counts, pay the due ticks of bought plans and renew
 * the shop when a product comes or goes. The listing methods build their offers anew from the
 * records and ShopData at each call. Describe joins them into the client's answer, and Purchases
 * searches the same lists, so what is shown and what can be bought agree.
 */
using Proto;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.Config;
using Proto.GameData.Features;
using Generator = Proto.ShopProductV2.Types.PrizeGenerator;

namespace LocalBackend;

/// What the shop has on offer, and how long.
internal sealed class ShopWindow : Chapter
{
    /// <summary>
    /// Matched against the ids in the records. The product on offer has the season's id appended,
    /// so a bought pass doesn't equal this constant.
    /// </summary>
    public const string SeasonPassProduct = "season_pass";

    private readonly Offers _offers;
    private readonly DailyDeals _deals;
    private readonly Packs _packs;

    public ShopWindow(Session session, Offers offers, DailyDeals deals, Packs packs) : base(session)
    {
        (_offers, _deals, _packs) = (offers, deals, packs);
        On(Operations.ShopInventory, _ => new() { ShopInventory = Describe() });
    }

    public void Settle()
    {
        // The stored value is the start of a day, not the time of the refresh, so the block runs
        // once for each day however often Settle is called.
        if (ShopData.DailyDealsRefreshedAt != Calendar.Today * Calendar.Day)
        {
            ShopData.DailyDealsRefreshedAt = Calendar.Today * Calendar.Day;
            ShopData.DailyDealsV2.Clear();
            ShopData.DailyDealsV2.Add(_deals.Draw());
            Local.DrawnProducts.Clear();
            Local.DrawnProducts.Add(Records.Products.Where(product => product.PrizeGenerator == Generator.PrizeGenDailyOffer)
                .Select(product => _deals.DrawFor(product.ProductId)).OfType<ShopProductV2>());
            // Keys without a positive start stay for good. The others go 40 days after their
            // start, which is longer than any month, so the count for a monthly deal isn't
            // forgotten while the deal runs.
            foreach (string old in Local.Purchases.Keys.Where(key => Offers.StartOf(key) is > 0 and var start && start < Now - 40 * Calendar.Day).ToList())
                Local.Purchases.Remove(old);
            Session.RenewShop();
        }
        // The copy is needed because SettlePlan removes plans that have run out.
        foreach (var plan in ShopData.PurchasedShopPlans.ToList()) SettlePlan(plan);
        // Only moments after LatestMoment and up to now count, so a change that lies further back
        // doesn't renew the shop again.
        if (Moments().Any(moment => moment > Local.LatestMoment && moment <= Now)) Session.RenewShop();
    }

    /// When products come or go by themselves.
    public IEnumerable<long> Moments() =>
        Records.Products.SelectMany(product => new[] { product.WhenOffered?.Seconds ?? 0, product.ValidUntil?.Seconds ?? 0 });

    /// Missed days are paid together.
    private void SettlePlan(PurchasedShopPlan plan)
    {
        // At least 1, as the next line divides by it. A plan without a rate ticks once a day.
        long rate = Math.Max(1, plan.TickRate?.Seconds ?? Calendar.Day);
        int due = (int)Math.Min((Now - plan.LastTickTime) / rate, plan.TicksRemaining);
        var descriptor = Records.World.ShopPlans?.Plans.FirstOrDefault(known => known.ProductId == plan.ProductId);
        // If the records are whole and still don't know the plan, its ticks are used up without a
        // message, and the plan goes away in the end.
        if (due <= 0 || descriptor is null && !Records.IsWhole) return;      // what its days bring can't be read: they wait
        // The time moves on by whole ticks, not to now, so the rest counts towards the next one.
        // With a rate of 86400 and 200000 seconds gone, 2 ticks are due, the time moves by 172800
        // and 27200 seconds remain.
        plan.LastTickTime += due * rate;
        // This must come before the message is written, which picks the closing text when no ticks
        // remain.
        plan.TicksRemaining -= due;
        plan.SuccessfulTicks += due;
        if (descriptor is not null)
        {
            var styling = descriptor.InboxStyling ?? new();
            Session.Post(new InboxItem
            {
                Type = styling.Type, Icon = styling.Icon, Title = Session.TextOf(styling.Title),
                Message = Session.TextOf(plan.TicksRemaining > 0 ? styling.Message : styling.MessageLast), AnalyticsReason = styling.AnalyticsReason,
                Prize = Prizes.Together(Enumerable.Range(0, due).Select(_ => Session.DrawFrom(descriptor.TickContent ?? new(), isSold: true))),
            });
        }
        if (plan.TicksRemaining == 0) ShopData.PurchasedShopPlans.Remove(plan);
        Session.RenewShop();
    }

    /// Nobody buys tickets before there is a wheel.
    private bool IsOfUse(ShopProductV2 product) => Session.HasFeature(FeatureId.DailySpin)
        || product.Prize?.GameCurrencies.Any(stack => stack.CurrencyEnumId == Economy.Currencies.SpinTicket) != true;

    /// <summary>
    /// Filtering happens after the offers are made, because IsForSale judges the finished offer and
    /// not the record.
    /// </summary>
    public IEnumerable<ShopProductV2> Products() => AllProducts().Where(_offers.IsForSale);

    private IEnumerable<ShopProductV2> AllProducts()
    {
        foreach (var product in Records.Shop.ShopProducts.Where(IsOfUse))
        {
            if (product.ProductId != SeasonPassProduct)
            {
                // A product that refreshes daily is bound to the present day; the others get 0 for
                // start and end, which stands for no bounds of their own here.
                yield return product.RefreshesDaily
                    ? _offers.OfferOf(product, Calendar.Today * Calendar.Day, Calendar.NextMidnight, product.MaxProductStock)
                    : _offers.OfferOf(product, 0, 0, product.MaxProductStock);
                continue;
            }
            // Without a season there is no pass to sell, and one that is paid for isn't shown
            // again. A season without any progress yet still offers it.
            if (Session.SeasonId.Length == 0 || Progress.SeasonProgress.TryGetValue(Session.SeasonId, out var season) && season.PaidForPass) continue;
            // The record is shared by all later calls, so the season's id and prize go into a
            // copy.
            var pass = product.Clone();
            pass.ProductId = $"{SeasonPassProduct}_{Session.SeasonId}";
            pass.Prize = new Prize { SeasonPassIds = { Session.SeasonId } };
            yield return _offers.OfferOf(pass, 0, 0, 1);
        }
        foreach (var product in ShopData.DailyDealsV2)
        {
            // Each deal can be bought once a day. The copy is marked as purchasable before OfferOf
            // sees it, and the stored deal stays as it was drawn.
            var offer = _offers.OfferOf(new(product) { CanPurchase = true }, Calendar.Today * Calendar.Day, Calendar.NextMidnight, 1);
            offer.UiId = product.ProductId;      // the place that it stands on
            yield return offer;
        }
    }

    public IEnumerable<ScheduledDealClientInfo> ScheduledDeals()
    {
        long week = Calendar.WeekOf(Calendar.Today);
        // The date is taken as UTC so that dividing by a day gives whole day numbers like those of
        // Calendar.Today. For February 1970 the first day is 31 and the next month begins on day
        // 59.
        var month = new DateTimeOffset(Calendar.Date.Year, Calendar.Date.Month, 1, 0, 0, 0, TimeSpan.Zero);
        var daily = Calendar.Date.DayOfWeek switch
        {
            DayOfWeek.Monday => Records.Shop.DailyDealsMonday, DayOfWeek.Tuesday => Records.Shop.DailyDealsTuesday,
            DayOfWeek.Wednesday => Records.Shop.DailyDealsWednesday, DayOfWeek.Thursday => Records.Shop.DailyDealsThursday,
            DayOfWeek.Friday => Records.Shop.DailyDealsFriday, DayOfWeek.Saturday => Records.Shop.DailyDealsSaturday, _ => Records.Shop.DailyDealsSunday,
        };
        yield return Deal(ScheduledDealCycleId.Daily, daily, Calendar.Today, Calendar.Today + 1);
        yield return Deal(ScheduledDealCycleId.Weekly, Records.Shop.WeeklyDeals, Calendar.FirstDayOf(week), Calendar.FirstDayOf(week + 1));
        yield return Deal(ScheduledDealCycleId.Monthly, Records.Shop.MonthlyDeals, month.ToUnixTimeSeconds() / Calendar.Day,
            month.AddMonths(1).ToUnixTimeSeconds() / Calendar.Day);

        ScheduledDealClientInfo Deal(ScheduledDealCycleId cycle, IEnumerable<ShopProductV2> products, long firstDay, long nextDay) =>
            new() { CycleId = cycle, Products = { products.Where(IsOfUse).Select(product =>
            {
                var deal = Records.World.ScheduledDeals?.Deals.FirstOrDefault(deal => deal.ProductId == product.ProductId);
                // A deal that is unknown or names no stock can be bought once. Its own content,
                // where it has some, takes the place of the product's.
                var offer = _offers.OfferOf(product, firstDay * Calendar.Day, Calendar.StartOfDay(nextDay), Math.Max(1, deal?.StockPerOffer ?? 1));
                if (deal?.Content is { } content) offer.ChestContent = content;
                return offer;
            }).Where(_offers.IsForSale) } };
    }

    public IEnumerable<ShopPlanClientInfo> Plans()
    {
        foreach (var product in Records.Shop.MonthlyPlans)
        {
            // A plan without a descriptor is left out, as neither its slot nor its content would
            // be known.
            if (Records.World.ShopPlans?.Plans.FirstOrDefault(plan => plan.ProductId == product.ProductId) is not { } descriptor) continue;
            var offer = _offers.OfferOf(product, 0, 0, 0);
            if (!_offers.IsForSale(offer)) continue;
            // A full slot leaves the plan in the list but bars buying it, and Purchases.Find then
            // refuses it. With a limit of 2, two running plans in a slot block a third until one
            // has used up its ticks. A limit of 0 means none.
            offer.CanPurchase &= Records.Shop.MonthlyPlanMaxStackCount == 0
                || ShopData.PurchasedShopPlans.Count(plan => plan.Slot == descriptor.Logic.Slot) < Records.Shop.MonthlyPlanMaxStackCount;
            yield return new ShopPlanClientInfo { Product = offer, Descriptor_ = descriptor };
        }
    }

    public ShopInventoryInfo Describe() => new()
    {
        ProductsV2 = { Products() }, PackOffers = { _packs.Current() }, QualifyingPurchaseBonuses = { QualifyingBonuses() },
        ScheduledDeals = { ScheduledDeals() },
        MonthlyPlans = { Plans() }, PurchasedPlans = { ShopData.PurchasedShopPlans }, MonthlyPlanMaxStackCount = Records.Shop.MonthlyPlanMaxStackCount,
        DailyOffersNextRefreshAt = Calendar.NextMidnight, ScheduledDealsNextRefreshAt = Calendar.NextMidnight,
        PlacementConfig = Records.Shop.PlacementConfig?.Client ?? new(), SourceShopInventoryVersion = Inventory.ShopInventoryVersion,
    };

    // The gift of the first purchase

    public IEnumerable<PurchaseBonusConfig> QualifyingConfigs() =>
        Session.SellsForMoney && ShopData.FirstPurchaseBonusState != PurchaseBonusState.Retracted ? Records.Shop.FirstPurchaseBonuses : [];

    /// <summary>
    /// Empty whenever QualifyingConfigs is: when nothing is sold for money, or the state of the
    /// bonus is Retracted.
    /// </summary>
    private IEnumerable<AssignedPurchaseBonus> QualifyingBonuses() =>
        QualifyingConfigs().Select(bonus => new AssignedPurchaseBonus { CatalogTag = bonus.CatalogTag, ClientInfo = bonus.ClientInfo });
}
