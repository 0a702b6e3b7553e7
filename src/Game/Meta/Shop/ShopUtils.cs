/*
 * Leads a purchase from a product, or its id, to the right seller. The two methods that take an id
 * look the product up and pass it to StartPurchaseLoop, and they fit the buy handler that
 * promotion dialogs expect. Durations are reckoned from the server's time and don't fall below 0,
 * so -1 stays free to mean that there is no date.
 */
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// Starts purchases: those for money go to the platform's store, all others to the backend.
public static partial class ShopUtils
{
    /// Seconds; -1 for what is always there.
    public static long CalcProductExpirationDuration(ShopProductV2? product, Player player) =>
        product?.ValidUntil is { } end ? Math.Max(0, end.Seconds - player.ServerTimeRaw) : -1;

    /// Seconds; -1 when nobody knows.
    public static long CalcProductShelfTime(ShopProductV2? product, Player player) =>
        product?.WhenOffered is { } start ? Math.Max(0, player.ServerTimeRaw - start.Seconds) : -1;

    public static void StartPurchaseLoop(ShopProductV2 product, ProductIapAnalytics? iapAnalytics)
    {
        if (!product.CanPurchase || Shell.Instance is not { } init) return;
        // Real money goes through the queue of game actions and needs neither the shop service nor
        // a check of funds.
        if (product.PriceCase == ShopProductV2.PriceOneofCase.CatalogTag)
        {
            GlobalAudioHandler.Instance?.PlayPurchaseSound(product.PriceCase);
            init.GameActions.Queue(new OrrishIapGameAction(product, iapAnalytics?.IapClientContext));
            init.GameActions.Start(true);
            return;
        }
        if (Rozaru.Shop.Get() is not { } shop) return;
        if (!product.CanPlayerAfford())
        {
            // Stops before the sound, so a purchase that can't be paid isn't heard as one.
            ShopLook.SayWhatIsMissing(product);
            return;
        }
        GlobalAudioHandler.Instance?.PlayPurchaseSound(product.PriceCase);
        shop.PurchaseProduct(product, null);
    }

    public static void StartProductPackPurchaseLoop(string productId, ProductIapAnalytics? iapAnalytics)
    {
        // An unknown id, or a player not yet there, does nothing.
        if (Rozaru.Player.Get()?.MetaGame?.FindProductInfo(productId)?.Product is { } product) StartPurchaseLoop(product, iapAnalytics);
    }

    public static void StartShopPlanPurchaseLoop(string productId, ProductIapAnalytics? iapAnalytics)
    {
        // Plans are searched in the player's shop inventory, not in the product info used for
        // packs.
        if (Rozaru.Player.Get()?.ShopInventoryInfo?.MonthlyPlans.FirstOrDefault(plan => plan.Product?.ProductId == productId)?.Product is { } product)
            StartPurchaseLoop(product, iapAnalytics);
    }

    public static void ShowToastOnIapDisabled(Vector3 position) =>
        TolvenarkFloatingTextManager.Instance?.ShowText("card_toast", position, LocalizationEntries.ERR_IAP_SYSTEM_DISABLED, "iap_disabled");

    /// In the middle of the screen, while the end-of-service rules forbid purchases.
    internal static bool RefuseIfIapIsDisabled()
    {
        // Only a clear yes forbids purchases; without the service they go on. True tells the
        // caller that the toast was shown and to stop.
        if (Rozaru.Sunset.Get()?.ShouldDisableIap() != true) return false;
        ShowToastOnIapDisabled((Vector2)Host.Current.Screen.Size / 2);
        return true;
    }
}
