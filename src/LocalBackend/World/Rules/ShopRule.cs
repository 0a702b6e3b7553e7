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
        foreach (var pack in world.World.ProductPacks?.Packs ?? [])
            if (pack.Logic?.StartTrigger?.OnCampaignLevelEnded is { } level)
                yield return $"content/world/backend/product_packs.json: {pack.ProductId} waits for the level \"{level.LevelRef}\", which nobody tells; it would never come.";
        var placements = world.World.Shop?.PlacementConfig;
        foreach (var rule in new[] { placements?.TriggerLogin, placements?.TriggerWinCampaign, placements?.TriggerWinLevelChallenge })
            foreach (var selection in rule?.Selections ?? [])
                if (!Promotions.KnownPools.Contains(selection.Pool))
                    yield return $"content/world/backend/shop.json: placement_config: {selection.Pool} holds nothing here; expected {string.Join(" or ", Promotions.KnownPools)}.";
    }

    /// The shop leaves such products out.
    protected override IEnumerable<string> FindLost(AuthoredWorld world)
    {
        foreach (var (place, product) in world.All<ShopProductV2>())
        {
            string at = $"{place} ({product.ProductId})";
            bool isDrawn = product.PrizeGenerator == ShopProductV2.Types.PrizeGenerator.PrizeGenDailyOffer;
            if (product.PriceCase == Price.CatalogTag && !product.DevelopersOnly)
                yield return $"{at} is sold for money; expected developers_only, as players have no store.";
            if (product.PriceCase == Price.IsPpReference || product.PriceCase == Price.None && !isDrawn) yield return $"{at} has no price: nobody can buy it.";
            if (!isDrawn && product.ProductId != ShopWindow.SeasonPassProduct && !world.Records.Brings(product))
                yield return $"{at} brings nothing{(product.PrizeCase == Contents.UseCustomPrize ? ", as no pack, plan or deal has its content" : "")}.";
        }
    }
}
