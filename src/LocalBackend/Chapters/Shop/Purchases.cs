using Proto;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using static LocalBackend.Refusal;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;
using Price = Proto.ShopProductV2.PriceOneofCase;

namespace LocalBackend;

/// Products cost the game's currencies, or nothing. What is sold for money goes another way.
internal sealed class Purchases : Chapter
{
    private readonly Replies _replies;
    private readonly Packs _packs;
    private readonly Banners _banners;
    private readonly ShopWindow _window;

    public Purchases(Session session, Replies replies, Packs packs, Banners banners, ShopWindow window) : base(session)
    {
        (_replies, _packs, _banners, _window) = (replies, packs, banners, window);
        On(Operations.PurchaseProduct, Purchase);
    }

    private PurchaseProductResponse Purchase(PurchaseProductRequest request)
    {
        var plan = _window.Plans().FirstOrDefault(plan => plan.Product.UniqueId == request.UniqueProductId);
        var pack = _packs.Current().FirstOrDefault(pack => pack.Product.UniqueId == request.UniqueProductId);
        var product = plan?.Product
            ?? pack?.Product ?? _window.Products().Concat(_window.ScheduledDeals().SelectMany(deal => deal.Products)).Concat(_banners.Products())
                .FirstOrDefault(product => product.UniqueId == request.UniqueProductId);
        if (product is null) throw new Refusal(Error.ProductExpiredError, "This isn't on offer.");
        Require(Local.Clan is not null || !product.UiId.StartsWith("clan_", StringComparison.Ordinal), Error.NotUnlocked, "This is for members of a clan.");
        Require(product.CanPurchase, Error.ProductConstraintsNotSatisfiedError, "It is sold out.");
        Require(product.PriceCase is Price.Free or Price.GameCurrencyPrice, Error.MisconfiguredProductError, "It has no price in the game's currencies.");
        if (product.GameCurrencyPrice is { } price) Session.Pay(price);
        var bought = HandOut(product, plan, pack);
        return new() { Product = new() { BoughtChest = bought, SnapshotUpdate = _replies.Changes(SnapshotUpdate.ShopInventoryFieldNumber),
            NewInventory = Inventory, AdBannerProgresses = _banners.DescribeShops() } };
    }

    /// Whatever it was paid with.
    public ChestReward? HandOut(ShopProductV2 product, ShopPlanClientInfo? plan, ProductPackClientInfo? pack)
    {
        if (product.MaxProductStock > 0)
            Local.Purchases[product.UniqueId.ToStringUtf8()] = Local.Purchases.GetValueOrDefault(product.UniqueId.ToStringUtf8()) + 1;
        if (plan is not null) Begin(plan.Descriptor_, product.AnalyticsId);
        Inventory.NewItems.Offers.Remove(product.ProductId);
        var content = plan is not null
            ? Session.DrawFrom(plan.Descriptor_.PurchaseContent ?? new())
            : (pack?.Content?.ChestContent ?? product.ChestContent) is { } chest ? Session.DrawFrom(chest) : product.Prize;
        Session.RenewShop();
        return BoughtChest(Session.Grant(content, Kind.ShopV2, ChestSource.Purchase));
    }

    public void Begin(ShopPlanDescriptor plan, string analyticsId) => ShopData.PurchasedShopPlans.Add(new PurchasedShopPlan
    {
        ProductId = plan.ProductId, AnalyticsId = analyticsId, TotalTicks = plan.Logic.Ticks, TicksRemaining = plan.Logic.Ticks, TickRate = plan.Logic.TickRate,
        LastTickTime = Now, Activated = true, Slot = plan.Logic.Slot,
    });

    /// Only one chest is opened for a purchase: it holds everything. Currencies alone need none.
    private ChestReward? BoughtChest(Payout payout)
    {
        var given = payout.Prize;
        if (payout.ChestRewards.Count == 0
            && given.HeroCards.Count + given.SpellCards.Count + given.ElementalTokens.Count + given.HeroSkins.Count + given.PlayerIconsV2.Count
                + given.PlayerIconFramesV2.Count + given.HeroLevelBoosts.Count + given.SpellLevelBoosts.Count == 0)
            return null;
        var all = Session.Boxed(given, ChestSource.Purchase);
        foreach (var chest in payout.ChestRewards)
        {
            int keys = all.Keys;
            all.MergeFrom(chest);
            all.Keys = keys + chest.Keys;
        }
        return all;
    }
}
