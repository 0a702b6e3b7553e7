using Google.Protobuf.WellKnownTypes;
using Proto;
using Validity = Proto.ProductPackLogic.Types.ValidityMechanism;

namespace LocalBackend;

/// Packs come when the player has got so far, stay for a while, and come again later.
internal sealed class Packs : Chapter
{
    private readonly Offers _offers;
    private readonly OfferConditions _conditions;

    public Packs(Session session, Offers offers, OfferConditions conditions) : base(session) => (_offers, _conditions) = (offers, conditions);

    public void Settle()
    {
        foreach (var pack in Records.World.ProductPacks?.Packs ?? [])
        {
            if (Records.Shop.PackOffers.FirstOrDefault(product => product.ProductId == pack.ProductId) is not { } product) continue;
            var (record, logic) = (RecordOf(pack.ProductId), pack.Logic ?? new());
            var offered = ShopData.ProductPackOffers.FirstOrDefault(offer => offer.ProductId == pack.ProductId);
            if (offered is not null && !IsValid(logic)) StartToEnd(offered, logic);
            if (offered?.ValidUntil is { } end && end.Seconds <= Now)
            {
                ShopData.ProductPackOffers.Remove(offered);
                (record.LastOfferEnded, offered) = (end.Seconds, null);
                Inventory.NewItems.Offers.Remove(pack.ProductId);
                Session.RenewShop();
            }
            if (offered is null && !(product.ValidUntil?.Seconds <= Now) && IsDue(logic, record)) Offer(pack, product, record);
        }
    }

    private ShopOfferEngineRecords.Types.CurrentOfferProductRecord RecordOf(string product)
    {
        var records = (ShopData.OfferEngineRecords ??= new()).CurrentOffers;
        return records.TryGetValue(product, out var known) ? known : records[product] = new();
    }

    private bool IsDue(ProductPackLogic logic, ShopOfferEngineRecords.Types.CurrentOfferProductRecord record) =>
        (logic.MaxOffers == 0 || record.NumOffersMade < logic.MaxOffers)
        && (record.NumOffersMade == 0 || Now - record.LastOfferEnded >= (logic.MinTimeSinceLastOffer?.Seconds ?? 0))
        && _conditions.Holds(logic.StartTrigger) && logic.StartRequirements.All(_conditions.Holds) && IsValid(logic) && !IsBarred(logic);

    private bool IsValid(ProductPackLogic logic) => logic.ValidityMechanism == Validity.None || logic.ValidWhile.All(_conditions.Holds);

    /// By another offer of its kind.
    private bool IsBarred(ProductPackLogic logic)
    {
        var barred = logic.ExclusiveWithCurrentlyOfferedTags;
        return barred.Count > 0 && ShopData.ProductPackOffers.Any(offer => TagsOf(offer.ProductId).Any(barred.Contains));
    }

    private IEnumerable<string> TagsOf(string product) =>
        Records.World.ProductPacks.Packs.FirstOrDefault(pack => pack.ProductId == product)?.Logic?.Tags ?? Enumerable.Empty<string>();

    private void StartToEnd(ShopProductV2 offered, ProductPackLogic logic)
    {
        if (logic.ValidityMechanism == Validity.StartEndTimerWhenInvalid)
            offered.ValidUntil ??= new Timestamp { Seconds = Now + (logic.EndTimer?.Seconds ?? 0) };
        else offered.ValidUntil = new Timestamp { Seconds = Now };
    }

    private void Offer(ProductPackDescriptor pack, ShopProductV2 product, ShopOfferEngineRecords.Types.CurrentOfferProductRecord record)
    {
        var offer = product.Clone();
        offer.WhenOffered = new Timestamp { Seconds = Now };
        if (pack.Logic is { EndTimer: { Seconds: > 0 } length, ValidityMechanism: not Validity.StartEndTimerWhenInvalid }
            && !(offer.ValidUntil?.Seconds < Now + length.Seconds))
            offer.ValidUntil = new Timestamp { Seconds = Now + length.Seconds };
        ShopData.ProductPackOffers.Add(offer);
        record.NumOffersMade++;
        Session.AddOnceNew(Inventory.NewItems.Offers, pack.ProductId);
        Session.RenewShop();
    }

    public IEnumerable<ProductPackClientInfo> Current()
    {
        foreach (var offer in ShopData.ProductPackOffers)
        {
            if (Records.World.ProductPacks?.Packs.FirstOrDefault(pack => pack.ProductId == offer.ProductId) is not { } pack) continue;
            var product = _offers.OfferOf(offer, offer.WhenOffered?.Seconds ?? 0, offer.ValidUntil?.Seconds ?? 0, Math.Max(1, pack.Logic?.StockPerOffer ?? 1));
            if (!_offers.IsForSale(product)) continue;
            if (product.PrizeCase == ShopProductV2.PrizeOneofCase.None && pack.Content?.ChestContent is { } contents) product.ChestContent = contents;
            yield return new ProductPackClientInfo
            {
                Product = product, Content = pack.Content, ContentSelection = Session.PossibleIn(pack.Content), ShopStyling = pack.ShopStyling,
                InfoModalStyling = pack.InfoModalStyling,
                PopUpStyling = pack.PopUpStyling, ClientHints = pack.ClientHints,
            };
        }
    }
}
