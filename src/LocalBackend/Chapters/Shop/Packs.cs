/*
 * Keeps the player's pack offers in ShopData.ProductPackOffers and describes them for the client.
 * Settle makes the changes: it ends offers whose time is up, starts those from the shop's pack
 * offers that IsDue lets through, then has Draw pick from the bags of each cycle. Both ways lead
 * through Offer, which stores a copy and counts it in the engine records that IsDue reads the next
 * time. Current only reads the stored offers and ends none, so it is as fresh as the last Settle.
 */
using Google.Protobuf.WellKnownTypes;
using Proto;
using Proto.Config;
using Validity = Proto.ProductPackLogic.Types.ValidityMechanism;

namespace LocalBackend;

/// Packs come when the player has got so far, stay for a while, and come again later. Others lie in bags, out of which each cycle draws.
internal sealed class Packs : Chapter
{
    private readonly Offers _offers;
    private readonly OfferConditions _conditions;
    private readonly PackContents _contents;

    public Packs(Session session, Offers offers, OfferConditions conditions, PackContents contents) : base(session) =>
        (_offers, _conditions, _contents) = (offers, conditions, contents);

    public void Settle()
    {
        foreach (var pack in Records.World.ProductPacks?.Packs ?? [])
        {
            // The shop's pack offers are searched before the cycled products. A pack that neither
            // names is passed over, even if an offer of it is still stored.
            if (Records.Shop.PackOffers.Concat(Records.CycledProducts).FirstOrDefault(product => product.ProductId == pack.ProductId) is not { } product) continue;
            var (record, logic) = (RecordOf(pack.ProductId), pack.Logic ?? new());
            var offered = ShopData.ProductPackOffers.FirstOrDefault(offer => offer.ProductId == pack.ProductId);
            // This comes before the check for ended offers, so that a pack whose conditions fail
            // and which has no closing timer goes in the same pass.
            if (offered is not null && !IsValid(logic)) StartToEnd(offered, logic);
            if (offered?.ValidUntil is { } end && end.Seconds <= Now)
            {
                // The end that was set is recorded, not the present time, so a player who comes
                // back late has already waited. With offered set to null, the step below may offer
                // the pack again at once.
                ShopData.ProductPackOffers.Remove(offered);
                (record.LastOfferEnded, offered) = (end.Seconds, null);
                Inventory.NewItems.Offers.Remove(pack.ProductId);
                Session.RenewShop();
            }
            if (offered is null && Records.Shop.PackOffers.Contains(product) && IsDue(pack, product)) Offer(pack, product);
        }
        foreach (var cycle in Records.Shop.CycledOffers) Draw(cycle);
        Local.LastLevel = null;      // it has ended once
    }

    /// Anew in each cycle, which begins at midnight where it lasts a day. As long as nothing suits the player, it is still to come.
    private void Draw(CycledOffers cycle)
    {
        long length = cycle.CycleTime is { Seconds: > 0 and var time } ? time : Calendar.Day;
        // Cycles are cut in the player's local time, then turned back. With an offset of 3600 and
        // a length of 86400, a time of 172000 gives 175600 / 86400 = 2, so the cycle began at
        // 172800 - 3600 = 169200.
        long start = (Calendar.NowOfPlayer + Local.UtcOffset) / length * length - Local.UtcOffset, stay = cycle.ProductExpirationTime?.Seconds ?? 0;
        var records = OfferRecords.CycleOffers;
        var last = records.FirstOrDefault(known => known.CycleId == cycle.CycleId);
        if (last?.LastCycleUpdatedAt >= start) return;

        // Nobody has ever paid money here.
        var table = Records.AppConfiguration.Server?.DisablePersonalizedOffers == true && cycle.NonPersonalizedDrawTable is { } forAll
            ? forAll : cycle.NonSpenderDrawTable;
        // Only the table's first column counts; without one, a single pack comes from the fallback
        // bag. The bag is read anew for each draw because Offer has just taken the last pack out
        // of the choice. A bag that runs empty ends its row early.
        foreach (var row in table?.Columns.FirstOrDefault()?.Rows.ToArray() ?? [new() { BagId = Records.Shop.CycledOfferFallbackBag, Amount = 1 }])
            for (int i = 0; i < row.Amount && PacksIn(row.BagId).ToList() is { Count: > 0 } packs; i++)
            {
                var (pack, product) = Chance.Pick(packs, static entry => entry.Item1.Logic?.BaseWeight is > 0 and var weight ? weight : 1);
                // The end counts from the start of the cycle, not from the draw, so a pack drawn
                // late stays for less time.
                Offer(pack, new(product)
                {
                    Source = ShopProductV2.Types.ProductSource.CycledPackOffer,
                    ValidUntil = Sooner(product.ValidUntil, start + (stay > 0 ? stay : length)),
                });
                // The cycle is marked only once a pack was offered. An empty draw leaves no mark
                // and is tried again at the next Settle.
                if (last is null) records.Add(last = new() { CycleId = cycle.CycleId });
                last.LastCycleUpdatedAt = start;
            }
    }

    private IEnumerable<(ProductPackDescriptor, ShopProductV2)> PacksIn(string bag) =>
        from product in Records.ProductsIn(bag)
        from pack in Records.World.ProductPacks?.Packs ?? []
        where pack.ProductId == product.ProductId && ShopData.ProductPackOffers.All(offer => offer.ProductId != pack.ProductId) && IsDue(pack, product)
        select (pack, product);

    private ShopOfferEngineRecords OfferRecords => ShopData.OfferEngineRecords ??= new();

    /// <summary>
    /// Makes the record on first asking and returns the stored object itself, so callers may change
    /// it in place.
    /// </summary>
    private ShopOfferEngineRecords.Types.CurrentOfferProductRecord RecordOf(string product)
    {
        var records = OfferRecords.CurrentOffers;
        return records.TryGetValue(product, out var known) ? known : records[product] = new();
    }

    private bool IsDue(ProductPackDescriptor pack, ShopProductV2 product)
    {
        var (record, logic) = (RecordOf(pack.ProductId), pack.Logic ?? new());
        // A missing end doesn't bar the pack, as a comparison with null is false. A MaxOffers of 0
        // sets no limit, and the first offer needs no wait.
        return !(product.ValidUntil?.Seconds <= Now) && (logic.MaxOffers == 0 || record.NumOffersMade < logic.MaxOffers)
            && (record.NumOffersMade == 0 || Now - record.LastOfferEnded >= (logic.MinTimeSinceLastOffer?.Seconds ?? 0))
            && _conditions.Holds(logic.StartTrigger) && logic.StartRequirements.All(_conditions.Holds) && IsValid(logic) && !IsBarred(logic)
            && _contents.Suits(pack);
    }

    private bool IsValid(ProductPackLogic logic) => logic.ValidityMechanism == Validity.None || logic.ValidWhile.All(_conditions.Holds);

    /// By another offer of its kind.
    private bool IsBarred(ProductPackLogic logic)
    {
        var barred = logic.ExclusiveWithCurrentlyOfferedTags;
        return barred.Count > 0 && ShopData.ProductPackOffers.Any(offer => TagsOf(offer.ProductId).Any(barred.Contains));
    }

    private IEnumerable<string> TagsOf(string product) =>
        Records.PackOf(product)?.Logic?.Tags ?? Enumerable.Empty<string>();

    /// <summary>
    /// Runs at each Settle while the pack is invalid, yet doesn't prolong it, since Sooner keeps
    /// the earlier end. With a timer of 600, the end set at 1000 is 1600; at 1100 the candidate
    /// 1700 loses to it. Other mechanisms add 0 seconds and end the offer now.
    /// </summary>
    private void StartToEnd(ShopProductV2 offered, ProductPackLogic logic) =>
        offered.ValidUntil = Sooner(offered.ValidUntil, Now + (logic.ValidityMechanism == Validity.StartEndTimerWhenInvalid ? logic.EndTimer?.Seconds ?? 0 : 0));

    private static Timestamp Sooner(Timestamp? end, long other) => end?.Seconds < other ? end : new Timestamp { Seconds = other };

    private void Offer(ProductPackDescriptor pack, ShopProductV2 product)
    {
        var offer = product.Clone();
        offer.WhenOffered = new Timestamp { Seconds = Now };
        // Under StartEndTimerWhenInvalid the timer waits for StartToEnd; otherwise it runs from
        // the moment of the offer.
        if (pack.Logic is { EndTimer: { Seconds: > 0 } length, ValidityMechanism: not Validity.StartEndTimerWhenInvalid })
            offer.ValidUntil = Sooner(offer.ValidUntil, Now + length.Seconds);
        _contents.Fill(offer, pack);
        ShopData.ProductPackOffers.Add(offer);
        RecordOf(pack.ProductId).NumOffersMade++;
        Session.AddOnceNew(Inventory.NewItems.Offers, pack.ProductId);
        Session.RenewShop();
    }

    public IEnumerable<ProductPackClientInfo> Current()
    {
        foreach (var offer in ShopData.ProductPackOffers)
        {
            // An offer whose pack is unknown or holds nothing is left out of the answer but stays
            // stored.
            if (Records.PackOf(offer.ProductId) is not { } pack || _contents.HeldBy(offer, pack) is not { } content) continue;
            var product = _offers.OfferOf(offer, offer.WhenOffered?.Seconds ?? 0, offer.ValidUntil?.Seconds ?? 0, Math.Max(1, pack.Logic?.StockPerOffer ?? 1));
            if (!_offers.IsForSale(product)) continue;
            if (product.PrizeCase == ShopProductV2.PrizeOneofCase.None && content.ChestContent is { } contents) product.ChestContent = contents;
            yield return new ProductPackClientInfo
            {
                Product = product, Content = content, ContentSelection = Session.PossibleIn(content), ShopStyling = pack.ShopStyling,
                InfoModalStyling = pack.InfoModalStyling,
                PopUpStyling = pack.PopUpStyling, ClientHints = pack.ClientHints,
            };
        }
    }
}
