/*
 * Sells the shop's products for game currencies and hands out what was bought. Purchase looks the
 * product up with Find, takes the price and calls HandOut, which counts the purchase, gathers
 * plan, pack or plain content with any bonus, and grants it all through Give. Find and HandOut
 * don't look at how a product is paid for, so they also serve products that cost money. Refusals
 * are thrown as exceptions, which is why the checks stand before the payment.
 */
using Google.Protobuf;
using Proto;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.Extensions;
using static LocalBackend.Refusal;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;
using Contents = Proto.ProductContent.ContentOneofCase;
using Price = Proto.ShopProductV2.PriceOneofCase;
using PurchasedProduct = Proto.Api.Game.PurchasedProduct;
using Recipient = Proto.ProductBonus.Types.Recipient;
using Resource = Proto.ProductBonus.Types.Resource;

namespace LocalBackend;

/// Products cost the game's currencies, or nothing. What is sold for money goes another way.
internal sealed class Purchases : Chapter
{
    private readonly Replies _replies;
    private readonly Packs _packs;
    private readonly PackContents _contents;
    private readonly Banners _banners;
    private readonly ShopWindow _window;

    public Purchases(Session session, Replies replies, Packs packs, PackContents contents, Banners banners, ShopWindow window) : base(session)
    {
        (_replies, _packs, _contents, _banners, _window) = (replies, packs, contents, banners, window);
        On(Operations.PurchaseProduct, Purchase);
    }

    /// <summary>
    /// The order matters: nothing is paid until the product is found and its kind of price
    /// accepted, and the changes are gathered last, so that they include the payment and the goods.
    /// A free product has no GameCurrencyPrice and skips the payment.
    /// </summary>
    private PurchaseProductResponse Purchase(PurchaseProductRequest request)
    {
        var product = Find(request.UniqueProductId);
        Require(product.PriceCase is Price.Free or Price.GameCurrencyPrice, Error.MisconfiguredProductError, "It has no price in the game's currencies.");
        if (product.GameCurrencyPrice is { } price) Session.Pay(price);
        var bought = HandOut(product);
        (bought.SnapshotUpdate, bought.NewInventory) = (_replies.Changes(SnapshotUpdate.ShopInventoryFieldNumber), Inventory);
        return new() { Product = bought };
    }

    /// What can be bought now, for money or not.
    public ShopProductV2 Find(ByteString uniqueId)
    {
        // The offers are built anew for each call and compared by unique id, so an id from an
        // older view of the shop matches only while the same offer still stands. The first match
        // wins, and later sources aren't built once one is found.
        var product = _window.Plans().Select(plan => plan.Product).Concat(_packs.Current().Select(pack => pack.Product)).Concat(_window.Products())
            .Concat(_window.ScheduledDeals().SelectMany(deal => deal.Products)).Concat(_banners.Products())
            .FirstOrDefault(product => product.UniqueId == uniqueId) ?? throw new Refusal(Error.ProductExpiredError, "This isn't on offer.");
        Require(Local.Clan is not null || !product.UiId.StartsWith("clan_", StringComparison.Ordinal), Error.NotUnlocked, "This is for members of a clan.");
        Require(product.CanPurchase, Error.ProductConstraintsNotSatisfiedError, "It is sold out.");
        return product;
    }

    /// Whatever it was paid with.
    public PurchasedProduct HandOut(ShopProductV2 product)
    {
        // Purchases are counted per unique id, and only where stock is limited; a MaxProductStock
        // of 0 leaves no trace. ShopWindow.Settle clears old counts away.
        if (product.MaxProductStock > 0)
            Local.Purchases[product.UniqueId.ToStringUtf8()] = Local.Purchases.GetValueOrDefault(product.UniqueId.ToStringUtf8()) + 1;
        Inventory.NewItems.Offers.Remove(product.ProductId);
        var content = Records.World.ShopPlans?.Plans.FirstOrDefault(plan => plan.ProductId == product.ProductId) is { } plan
            ? Begin(plan, product.AnalyticsId) : ContentOf(product);
        var bought = new PurchasedProduct();
        // A bonus without an end time holds, since a comparison with null is false.
        if (product.ProductBonus is { } bonus && !(bonus.EndTime?.Seconds <= Now))
        {
            content = Prizes.Together([content, ShareOf(bonus)]);
            if (bonus.Recipient == Recipient.OnlySelf || Local.Clan is not null) bought.AppliedProductBonus.Add(bonus);
        }
        Session.RenewShop();
        // A product with a plain prize shows the buyer beforehand what comes. Drawn content isn't
        // known, so Give shows a chest for it even if it holds only currencies.
        bought.BoughtChest = Give(content, isKnown: product.Prize is not null);
        bought.AdBannerProgresses = _banners.DescribeShops();
        return bought;
    }

    /// A pack that was paid for is handed out even if its offer has ended meanwhile.
    private Prize? ContentOf(ShopProductV2 product)
    {
        // A chest named by the pack comes first, then the pack's chest content, then the product's
        // own, and last its plain prize. The result is null if there is none of them.
        var content = Records.PackOf(product.ProductId) is { } pack ? _contents.HeldBy(product, pack) : null;
        if (content?.ContentCase == Contents.ChestId) return new Prize { ChestPrizes = { new ChestPrize { Id = content.ChestId } } };
        return (content?.ChestContent ?? product.ChestContent) is { } chest ? Session.DrawFrom(chest, isSold: true) : product.Prize;
    }

    /// The buyer's. The other members of the clan are played: they need nothing.
    private static Prize ShareOf(ProductBonus bonus)
    {
        // The cap is applied before the cast, so that a huge bonus is cut down rather than wrapped
        // around.
        int count = (int)Math.Min(bonus.BonusValue, Session.MostOfACurrency);
        var share = new Prize();
        if (bonus.Recipient is not (Recipient.OnlySelf or Recipient.AllClanMembers)) return share;
        switch (bonus.BonusResource)
        {
            case Resource.Gems: share.AddCurrency(Economy.Currencies.Gems, count); break;
            case Resource.Gold: share.AddCurrency(Economy.Currencies.Gold, count); break;
            case Resource.Energy: share.AddCurrency(Economy.Currencies.Energy, count); break;
            case Resource.EnergyMultiple:
                share.GameCurrencyMultiples.Add(new GameCurrencyMultiple { CurrencyEnumId = Economy.Currencies.Energy, Multiple = count }); break;
            case Resource.Keys: share.Keys = count; break;
        }
        return share;
    }

    /// Answers what it pays at once.
    public Prize Begin(ShopPlanDescriptor plan, string analyticsId)
    {
        // The first tick falls due one TickRate after the purchase, as LastTickTime starts at now;
        // ShopWindow.SettlePlan pays it. What is returned here is only drawn, and the caller has
        // to grant it.
        ShopData.PurchasedShopPlans.Add(new PurchasedShopPlan
        {
            ProductId = plan.ProductId, AnalyticsId = analyticsId, TotalTicks = plan.Logic.Ticks, TicksRemaining = plan.Logic.Ticks,
            TickRate = plan.Logic.TickRate, LastTickTime = Now, Activated = true, Slot = plan.Logic.Slot,
        });
        return Session.DrawFrom(plan.PurchaseContent ?? new(), isSold: true);
    }

    /// Only one chest is opened for a purchase: it holds everything. Currencies alone need none where the buyer knows them.
    public ChestReward? Give(Prize? content, bool isKnown = true)
    {
        var payout = Session.Grant(content, Kind.ShopV2, ChestSource.Purchase);
        var given = payout.Prize;
        // A message with nothing but default values has a size of 0, so this finds chests that
        // hold something besides a changed limit.
        bool holdsChest = payout.ChestRewards.Any(static chest => chest.Unboxed().CalculateSize() > 0);      // one may only change a currency's limit
        if (!holdsChest && (isKnown ? !given.HasCards() : given.Boxed().CalculateSize() == 0)) return null;
        var all = Session.Boxed(given, ChestSource.Purchase);
        foreach (var chest in payout.ChestRewards)
        {
            // MergeFrom appends lists but overwrites plain numbers, so the keys are added by hand.
            // With 2 keys so far and 3 in the chest, the merge leaves 3 and the sum puts back 5.
            int keys = all.Keys;
            all.MergeFrom(chest);
            all.Keys = keys + chest.Keys;
        }
        return all;
    }
}
