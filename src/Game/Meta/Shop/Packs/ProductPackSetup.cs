/*
 * Connects views to offers: SetOffer fills a banner in the shop, and its two click handlers open a
 * dialog that Fill completes in the same way. A banner's buy button leads to a dialog first, and
 * the buy button of that dialog starts the purchase loop. The handlers get only a product id and
 * look the offer up again at the click, so an offer that has gone by then opens nothing.
 */
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// Binds a banner to its offer, and opens what its buttons lead to.
public static class ProductPackSetup
{
    public static void SetOffer(ProductUiTemplateControllerBase banner, ProductPackClientInfo? offer)
    {
        if (offer is null) return;
        // Has to come before MatchTemplate, which draws from the product and content set here.
        banner.SetContent(offer.Product, offer.Content, offer.ContentSelection);
        banner.MatchTemplate();
        // Null leaves the banner without an info handler, both when there is no info styling and
        // when the hints want the pop-up to serve as info.
        banner.SetClickInfoHandler(offer.InfoModalStyling is not null && offer.ClientHints?.UsePopupModalAsInfoModal != true ? OnClickInfo : null);
        banner.SetClickBuyHandler(OnClickBuy);
    }

    private static ProductPackClientInfo? Find(string productId) => Rozaru.Player.Get()?.MetaGame?.FindProductInfo(productId);

    public static void OnClickInfo(string productId, ProductIapAnalytics iapAnalytics)
    {
        if (Find(productId) is { } offer) Fill(ProductPackTemplateManager.InstantiateInfoModal(offer.InfoModalStyling, null, iapAnalytics).Controller, offer);
    }

    public static void OnClickBuy(string productId, ProductIapAnalytics iapAnalytics)
    {
        if (Find(productId) is not { } offer) return;
        // The pop-up goes first unless the hints prefer the info dialog. With that hint and no
        // info styling, the code falls through to the error below, even if a pop-up styling
        // exists.
        if (offer.PopUpStyling is { } popUp && offer.ClientHints?.UseInfoModalAsPurchaseModal != true)
        {
            Fill(ProductPackTemplateManager.InstantiatePopUpModal(popUp, null, iapAnalytics).Controller, offer);
            return;
        }
        if (offer.InfoModalStyling is not null)
        {
            Fill(ProductPackTemplateManager.InstantiateInfoModal(offer.InfoModalStyling, null, iapAnalytics).Controller, offer);
            return;
        }
        Log.Shop?.Error($"Product {productId} is missing styling setup for the info modal");
        MessageBoxSmallModal.Open().SetMessage_DevOnly("Purchase", "Purchase product?")
            .SetClickHandler(() => ShopUtils.StartProductPackPurchaseLoop(productId, iapAnalytics));
    }

    private static void Fill(ProductUiTemplateControllerBase? controller, ProductPackClientInfo offer)
    {
        // The manager gives no controller when it could not make the view, and has logged the
        // error itself in its own failure branches.
        if (controller is null) return;
        controller.SetContent(offer.Product, offer.Content, offer.ContentSelection);
        controller.MatchTemplate();
        controller.SetClickBuyHandler(ShopUtils.StartProductPackPurchaseLoop);
    }
}
