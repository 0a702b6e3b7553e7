/*
 * Sells products for money in up to three calls. Announce records the product as pending under the
 * store's name for it, Delay marks that record as waiting, and Complete trades it for a payment id
 * and hands the product out. The pending records and the used payment ids are both kept in
 * ShopData. Complete needs an earlier Announce, since it grants the product recorded there and not
 * one named by its own request.
 */
using System.Globalization;
using Proto;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.Config;
using static LocalBackend.Refusal;
using Content = Proto.Config.PurchaseBonusConfig.ContentOneofCase;
using Price = Proto.ShopProductV2.PriceOneofCase;

namespace LocalBackend;

/// What is sold for money, for developers who simulate a store. Players have none: everything here is refused.
internal sealed class MoneyPurchases : Chapter
{
    /// <summary>
    /// Limits the list that new payment ids are compared with; the oldest leave first.
    /// </summary>
    private const int PastPurchasesKept = 50;

    private readonly Replies _replies;
    private readonly ShopWindow _window;
    private readonly Purchases _purchases;

    public MoneyPurchases(Session session, Replies replies, ShopWindow window, Purchases purchases) : base(session)
    {
        (_replies, _window, _purchases) = (replies, window, purchases);
        On(Operations.QueueIAPProduct, Announce);
        On(Operations.PurchaseIAPProduct, Complete);
        On(Operations.NotifyIAPProductDelayed, Delay);
    }

    private void RequireStore() => Require(Session.SellsForMoney, Error.TemporarilyDisabled, "This doesn't exist offline.");

    /// <summary>
    /// The newest record of that name, or null if nothing was announced.
    /// </summary>
    private Proto.Player.ShopData.Types.PendingPurchase? PendingOf(string virtualProductId) =>
        ShopData.PendingRealPurchases.LastOrDefault(pending => pending.VirtualProductId == virtualProductId);

    private QueueIAPProductResponse Announce(QueueIAPProductRequest request)
    {
        RequireStore();
        var product = _purchases.Find(request.UniqueProductId);
        Require(product.PriceCase == Price.CatalogTag, Error.ProductConstraintsNotSatisfiedError, "It isn't sold for money.");
        Require(request.PlatformIapId is { Length: > 0 and < 200 }, Error.MisconfiguredProductError, "The store's product has no name.");
        // Must come before the removal below: a delayed purchase may still be completed, and
        // replacing its record would lose the product it stands for.
        Require(PendingOf(request.PlatformIapId) is not { IsDelayed: true }, Error.WaitingForDelayedPendingPurchase,
            "It was bought before, and is on its way.");
        // One that isn't delayed gives way to the new announcement, so a store name has no more
        // than one pending record.
        if (PendingOf(request.PlatformIapId) is { } abandoned) ShopData.PendingRealPurchases.Remove(abandoned);
        // Keeps the product itself, so Complete needn't find it in a shop that may have changed
        // since.
        ShopData.PendingRealPurchases.Add(new Proto.Player.ShopData.Types.PendingPurchase { UniqueProductId = product.UniqueId, Timestamp = Now,
            VirtualProductId = request.PlatformIapId, Product = product });
        return new() { Payload = new() { ProductId = product.ProductId, UniqueProductId = product.UniqueId.ToBase64(), VirtualProductId = request.PlatformIapId,
            Timestamp = Now.ToString(CultureInfo.InvariantCulture) } };
    }

    private NotifyIAPProductDelayedResponse Delay(NotifyIAPProductDelayedRequest request)
    {
        RequireStore();
        // A name that nobody announced changes nothing and gets the same empty reply.
        if (PendingOf(request.VirtualProductId) is { } pending) (pending.IsDelayed, pending.DelayedTimeStamp) = (true, Now);
        return new();
    }

    /// Each payment is granted once, however often it is reported.
    private PurchaseIAPProductResponse Complete(PurchaseIAPProductRequest request)
    {
        RequireStore();
        // Looks at used payments before pending ones, so a repeated report is refused even if the
        // same product has been announced anew.
        Require(request.PurchaseId is { Length: > 0 and < 200 } && !ShopData.PastPurchases.Any(past => past.ReceiptId == request.PurchaseId),
            Error.ReceiptForUnknownProduct, "This payment was used before.");
        if (PendingOf(request.VirtualProductId) is not { } pending) throw new Refusal(Error.ReceiptForUnknownProduct, "Nobody has announced this purchase.");
        // One announcement serves one payment. The record goes and the payment id is noted before
        // anything is handed out; another payment needs another Announce.
        ShopData.PendingRealPurchases.Remove(pending);
        ShopData.PastPurchases.Add(new Proto.Player.ShopData.Types.PastPurchase { Timestamp = Now, ReceiptId = request.PurchaseId });
        while (ShopData.PastPurchases.Count > PastPurchasesKept) ShopData.PastPurchases.RemoveAt(0);

        var bought = _purchases.HandOut(pending.Product);
        bought.AppliedPurchaseBonuses.Add(_window.QualifyingConfigs().Select(GrantBonus));
        // Changes only if a bonus was given, and after all of them were; a purchase without one
        // leaves the state as it was.
        if (bought.AppliedPurchaseBonuses.Count > 0) ShopData.FirstPurchaseBonusState = PurchaseBonusState.Retracted;
        // The inventory and the shop are put into the reply last, so they show the product and its
        // bonuses as already granted.
        _replies.Changes(SnapshotUpdate.ShopInventoryFieldNumber);
        (bought.NewInventory, bought.ShopInventory) = (Inventory, _window.Describe());
        return new() { Product = bought };
    }

    private Proto.Api.Game.PurchasedProduct.Types.PurchaseBonus GrantBonus(PurchaseBonusConfig bonus)
    {
        // A bonus whose plan isn't in the records comes back with its client info alone, and still
        // counts as applied.
        var given = new Proto.Api.Game.PurchasedProduct.Types.PurchaseBonus { BonusClientInfo = bonus.ClientInfo };
        if (bonus.ContentCase == Content.ChestId) given.BonusChest = Session.Open(bonus.ChestId, ChestSource.Purchase);
        else if (bonus.ContentCase == Content.ChestPrize) given.BonusChest = Session.Open(bonus.ChestPrize, ChestSource.Purchase);
        else if (Records.World.ShopPlans?.Plans.FirstOrDefault(plan => plan.ProductId == bonus.ShopPlanId) is { } plan)
        {
            (given.BonusPlan, given.BonusChest) = (plan, _purchases.Give(_purchases.Begin(plan, bonus.AnalyticsId)));
        }
        return given;
    }
}
