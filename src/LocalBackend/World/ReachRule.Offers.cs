/*
 * Yields what keeps a single shop product from being bought or from being worth it. The checks on
 * price and on contents are independent, so one product can have two faults. FindFaults puts the
 * product's place before each text.
 */
using Proto;
using Contents = Proto.ShopProductV2.PrizeOneofCase;
using Price = Proto.ShopProductV2.PriceOneofCase;

namespace LocalBackend;

internal sealed partial class ReachRule
{
    /// Of what is sold, wherever it stands. The shop leaves such products out.
    private IEnumerable<string> FaultsOf(ShopProductV2 product)
    {
        // A product drawn as a daily offer may lack a price and contents of its own, but a price
        // by reference is a fault even then.
        bool isDrawn = product.PrizeGenerator == ShopProductV2.Types.PrizeGenerator.PrizeGenDailyOffer;
        if (product.PriceCase == Price.CatalogTag && !product.DevelopersOnly)
            yield return $"({product.ProductId}) is sold for money; expected developers_only, as players have no store.";
        if (product.PriceCase == Price.IsPpReference || product.PriceCase == Price.None && !isDrawn)
            yield return $"({product.ProductId}) has no price: nobody can buy it.";
        if (!isDrawn && product.ProductId != ShopWindow.SeasonPassProduct && !_records.Brings(product))
            yield return $"({product.ProductId}) brings nothing{(product.PrizeCase == Contents.UseCustomPrize ? ", as no pack, plan or deal has its content" : "")}.";
    }
}
