/*
 * Turns a promoted product into an action that opens its dialog. CreateActionFromProductPlacement
 * looks for the product among the packs and then among the monthly plans, and wraps PromotePack or
 * PromotePlan in the action. Those two create the dialog from a template, fill it and match it to
 * the template. Finish then does what both share: analytics, the handler for buying and the fade.
 */
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Shop;
using Location = Proto.IAPClientContext.Types.IAPContextLocation;

namespace Game.Meta;

/// Offers that come to the player by themselves.
public static partial class ShopUtils
{
    /// None for what can't be bought now.
    public static GameActionBase? CreateActionFromProductPlacement(Player player, ProductPlacement promotion, float customAlpha)
    {
        var shop = player.ShopInventoryInfo;
        // A pack that is found but can't be bought ends the search with null; the plans aren't
        // tried.
        if (shop?.PackOffers.FirstOrDefault(offer => offer.Product?.ProductId == promotion.ProductId) is { } pack)
            return pack.Product.CanPurchase ? new GameActionCreateModal(() => PromotePack(pack, promotion.PlacementAnalyticsId, customAlpha), true) : null;
        // Plans need the styling of the monthly card, so without it none is promoted.
        if (shop?.PlacementConfig?.MonthlyCardPopup is not { } styling) return null;
        return shop.MonthlyPlans.FirstOrDefault(offer => offer.Product?.ProductId == promotion.ProductId) is { } plan
            ? new GameActionCreateModal(() => PromotePlan(plan, styling, promotion.PlacementAnalyticsId, customAlpha), true) : null;
    }

    private static Modal? PromotePack(ProductPackClientInfo pack, string placementId, float customAlpha)
    {
        var analytics = new ProductPromotionAnalytics(pack, placementId);
        (ProductUiTemplateControllerBase? controller, Modal? dialog) =
            pack.PopUpStyling is { } popUp ? ProductPackTemplateManager.InstantiatePopUpModal(popUp, analytics, null) : (null, null);
        // The info dialog is the second choice, for packs without a popup styling or whose popup
        // gave no dialog.
        if (dialog is null && pack.InfoModalStyling is { } info) (controller, dialog) = ProductPackTemplateManager.InstantiateInfoModal(info, analytics, null);
        // A dialog without a controller is returned as it is, unfilled; with neither, the result
        // is null.
        if (controller is null || dialog is null) return dialog;
        controller.SetPromotionAnalytics(analytics);
        controller.SetContent(pack.Product, pack.Content, pack.ContentSelection);
        controller.MatchTemplate();
        return Finish(controller, dialog, StartProductPackPurchaseLoop, customAlpha);
    }

    private static Modal? PromotePlan(ShopPlanClientInfo plan, ProductPopUpStyling styling, string placementId, float customAlpha)
    {
        var analytics = new ProductPromotionAnalytics(plan.Product.AnalyticsId, placementId);
        var (controller, dialog) = ProductPackTemplateManager.InstantiatePopUpModal(styling, analytics, null);
        // The plan's content needs this kind of controller; with another one the dialog is
        // returned before anything is set.
        if (controller is not ShopPlanPopupController popup || dialog is null) return dialog;
        popup.SetContent(plan.Product, null, null);
        popup.SetPromotionAnalytics(analytics);
        popup.SetPlanContent(plan.Descriptor_);
        popup.MatchTemplate();
        return Finish(popup, dialog, StartShopPlanPurchaseLoop, customAlpha);
    }

    private static Modal Finish(ProductUiTemplateControllerBase controller, Modal dialog, Action<string, ProductIapAnalytics> buy, float customAlpha)
    {
        controller.IapAnalytics.SetIapLocation(Location.IapContextPromotionPopup);
        controller.IapAnalytics.SetUpForModal(dialog);
        controller.SetClickBuyHandler(buy);
        // A negative value keeps the dialog's own fade; 0 is a real value and is applied.
        if (customAlpha >= 0) dialog.SetCustomFadeoutAlpha(customAlpha);
        return dialog;
    }
}
