/*
 * Builds a shop action for a product id from a hand-made placement.
 */
using Game.Backend;
using Game.Floor;
using Proto.Shop;

namespace Game.Meta;

public static partial class ShopUtils
{
    private const float OwnBackdrop = -1;      // the dialog's own alpha

    /// <summary>
    /// Null when the player has no MetaGame or it finds no info for productId.
    /// </summary>
    public static GameActionBase? ForceCreatePromotion(Player player, string productId) =>
        player.MetaGame?.FindProductInfo(productId) is null ? null
        : CreateActionFromProductPlacement(player, new ProductPlacement { ProductId = productId, PlacementAnalyticsId = "test" }, OwnBackdrop);
}
