/*
 * Checks what the shop sells and the banners that lead there. `FindFaults` looks at banners and at
 * the pools of the placements, which are wrong by themselves. `FindLost` joins two checks that
 * need all files: `Goods` asks of each product whether it can be paid for and brings something,
 * and `Names` compares the ids in shop.json and app_configuration.json with those that exist. Both
 * only yield messages and change nothing in the world.
 */
using Engine;
using Proto;
using Proto.Config.Protoworld;
using Proto.LiveOps;
using Contents = Proto.ShopProductV2.PrizeOneofCase;
using Price = Proto.ShopProductV2.PriceOneofCase;

namespace LocalBackend;

/// What is sold, wherever it stands, can be bought, and what announces it leads there.
internal sealed class ShopRule : WorldRule
{
    protected override IEnumerable<string> FindFaults(AuthoredWorld world)
    {
        foreach (var (at, banner) in world.All<AdBanner>())
            if (banner is { ActionType: AdBanner.Types.ActionType.Shop, ShopInfo: null }) yield return $"{at} is a SHOP without shop_info: nobody can visit it.";
        foreach (var (at, shop) in world.All<AdBanner.Types.ShopInfo>())
            foreach (var product in shop.Products.Where(static product => product.Prize is { } prize && PrizeRule.CardsIn(prize) > 1))
                yield return $"{at} ({product.ProductId}) brings several things, and the shop of a banner shows only the first; sell them apart.";
        var placements = world.World.Shop?.PlacementConfig;
        // A missing shop, configuration or trigger ends up as an empty list here, so only
        // selections that are written down are checked.
        foreach (var rule in new[] { placements?.TriggerLogin, placements?.TriggerWinCampaign, placements?.TriggerWinLevelChallenge })
            foreach (var selection in rule?.Selections ?? [])
                if (!Promotions.KnownPools.Contains(selection.Pool))
                    yield return $"content/world/backend/shop.json: placement_config: {selection.Pool} holds nothing here; expected {string.Join(" or ", Promotions.KnownPools)}.";
    }

    protected override IEnumerable<string> FindLost(AuthoredWorld world) => Goods(world).Concat(Names(world.Records));

    /// The shop leaves such products out.
    private static IEnumerable<string> Goods(AuthoredWorld world)
    {
        // Only packs with content count: an empty pack neither overrides what a product says nor
        // sets off the message below.
        var packs = (world.World.ProductPacks?.Packs ?? []).Where(static pack => pack.Content is not null).Select(static pack => pack.ProductId).ToHashSet();
        foreach (var (place, product) in world.All<ShopProductV2>())
        {
            string at = $"{place} ({product.ProductId})";
            if (product.PrizeCase is Contents.Prize or Contents.ChestContent && packs.Contains(product.ProductId))
                yield return $"{at} says what it brings, but only its content in product_packs.json counts.";
            // Products drawn for the daily offer are excused from having a price or bringing
            // something by themselves; their ids are checked against packs and bags in `Names`.
            bool isDrawn = product.PrizeGenerator == ShopProductV2.Types.PrizeGenerator.PrizeGenDailyOffer;
            if (product.PriceCase == Price.CatalogTag && !product.DevelopersOnly)
                yield return $"{at} is sold for money; expected developers_only, as players have no store.";
            // `&&` binds tighter than `||`: a product with `IsPpReference` is reported even if it
            // is drawn, one without any price only if it isn't.
            if (product.PriceCase == Price.IsPpReference || product.PriceCase == Price.None && !isDrawn) yield return $"{at} has no price: nobody can buy it.";
            if (!isDrawn && product.ProductId != ShopWindow.SeasonPassProduct && !world.Records.Brings(product))
                yield return $"{at} brings nothing{(product.PrizeCase == Contents.UseCustomPrize ? ", as no pack, plan or deal has its content" : "")}.";
        }
    }

    /// What is drawn anew each cycle, and what owners say of goods by their ids.
    private static IEnumerable<string> Names(GameRecords records)
    {
        const string file = "content/world/backend/shop.json";
        // Without product_packs.json the set of packs is empty, and every drawn product is then
        // reported as having no pack.
        var (shop, packs) = (records.Shop, records.World.ProductPacks?.Packs.Select(static pack => pack.ProductId).ToHashSet() ?? []);
        string[] drawn = [.. records.CycledProducts.Select(static product => product.ProductId)];
        // The checks follow the chain of a draw: bags name products and pools, the rows of the
        // draw tables name bags, and a drawn product needs both a pack and a bag that reaches it,
        // directly or through a pool, as `ProductsIn` resolves it. Tables that are left out count
        // as having no columns. The last two checks are for withdrawn products and for the one set
        // of alternative prices, if any is chosen.
        return
        [
            .. shop.CycledOfferBags.SelectMany(bag => Unknown(bag.Products, drawn, $"{file}: cycled_offer_bags \"{bag.Id}\": product", "in cycled_offer_pool or product_pools")),
            .. shop.CycledOfferBags.SelectMany(bag => Unknown(bag.Pools, shop.ProductPools.Select(static pool => pool.Id), $"{file}: cycled_offer_bags \"{bag.Id}\": pool", "in product_pools")),
            .. Unknown(shop.CycledOffers.SelectMany(static cycle => cycle.DrawTables.Append(cycle.NonSpenderDrawTable).Append(cycle.NonPersonalizedDrawTable))
                .SelectMany(static table => table?.Columns ?? []).SelectMany(static column => column.Rows).Select(static row => row.BagId),
                shop.CycledOfferBags.Select(static bag => bag.Id), $"{file}: cycled_offers: bag_id", "in cycled_offer_bags"),
            .. drawn.Where(product => !packs.Contains(product)).Select(product => $"{file}: \"{product}\" is never offered: product_packs.json has no pack for it."),
            .. drawn.Except(shop.CycledOfferBags.SelectMany(bag => records.ProductsIn(bag.Id)).Select(static product => product.ProductId))
                .Select(product => $"{file}: \"{product}\" is never drawn: none of the cycled_offer_bags has it."),
            .. Unknown(shop.WithdrawnProducts, records.Products.Select(static product => product.ProductId), $"{file}: withdrawn_products", "sold anywhere"),
            .. Unknown(records.AppConfiguration.AlternativePrices is { Length: > 0 } set ? [set] : [],
                records.Products.SelectMany(static product => product.AlternativePrices.Keys),
                "content/world/backend/app_configuration.json: alternative_prices", "among the alternative_prices of any product"),
        ];

        // `Except` works on sets, so a name that is wrong in five rows is told once. With "a",
        // "b", "b" named and "a" known, only "b" comes out, followed by the nearest known name.
        static IEnumerable<string> Unknown(IEnumerable<string> named, IEnumerable<string> known, string at, string where) =>
            named.Except(known).Select(name => $"{at} \"{name}\" is not {where}{Spelling.DidYouMean(Spelling.Nearest(name, known))}");
    }
}
