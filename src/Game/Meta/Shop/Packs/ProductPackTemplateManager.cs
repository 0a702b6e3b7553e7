/*
 * Turns the styling messages of an offer into live controllers, either as a banner under a given
 * parent or inside a dialog. The oneof case picks the controller type and its usual asset, and
 * Instantiate loads it and hands over the template. Dialogs take one of two ways: the basic ones
 * already hold a controller when opened, while the others get theirs loaded into an open host.
 * Both end in Finish, which applies styling, analytics and the close button. Content is not set
 * here; the caller does that and then calls MatchTemplate.
 */
using Game.Floor;
using Game.Ui;
using Google.Protobuf;
using Proto;
using Banner = Proto.ProductShopStyling.BannerOneofCase;
using PopUp = Proto.ProductPopUpStyling.PopUpOneofCase;

namespace Game.Meta;

/// Makes the view that the backend chose for an offer.
public static class ProductPackTemplateManager
{
    public static ProductUiTemplateControllerBase? InstantiateBanner(ProductShopStyling styling, Transform parent)
    {
        // A new kind of banner needs its own arm here, since a case without one gives null. The
        // generic banner has no usual asset and so depends on the address in the styling.
        var made = styling.BannerCase switch
        {
            Banner.BasicTemplate => Make<BasicProductPackBanner>("PackBanners/BasicProductPackBanner", styling.BasicTemplate),
            Banner.GoldPackTemplate => Make<GoldPackBanner>("PackBanners/GoldPackBanner", styling.GoldPackTemplate),
            Banner.GemPackTemplate => Make<GemPackBanner>("PackBanners/GemPackBanner", styling.GemPackTemplate),
            Banner.CardPackTemplate => Make<CardFocusedBanner>("PackBanners/CardPackBanner", styling.CardPackTemplate),
            Banner.LevelBoostPackTemplate => Make<LevelBoostTemplateController>("PackBanners/LevelBoostPackBanner", styling.LevelBoostPackTemplate),
            Banner.GenericBanner => Make<GenericBannerController>("", styling.GenericBanner),
            _ => null,
        };
        // A failed load gives null here too, so the styling is skipped and the caller gets null.
        made?.SetCommonStyling(styling.Common);
        return made;

        ProductUiTemplateControllerBase? Make<T>(string usual, IMessage template) where T : ProductUiTemplateControllerBase =>
            Instantiate<T>(styling.ObjectTemplate, usual, template, parent);
    }

    public static ProductUiTemplateControllerBase? InstantiatePopupController(ProductPopUpStyling styling, Transform parent)
    {
        // BasicPopUpTemplate has no arm and would give null: its controller is made by the dialog,
        // so InstantiatePopUpModal handles that case before it comes here.
        var made = styling.PopUpCase switch
        {
            PopUp.LargePopUpTemplate => Make<LargeImageProductPopupController>("PackPopups/PopupModalLargeTemplate", styling.LargePopUpTemplate),
            PopUp.HeroCardPopUpTemplate => Make<HeroCardPopupController>("PackPopups/HeroCardPopup", styling.HeroCardPopUpTemplate),
            PopUp.LevelBoostPopUpTemplate => Make<LevelBoostPopupController>("PackPopups/LevelBoostPopup", styling.LevelBoostPopUpTemplate),
            PopUp.GenericPopUp => Make<GenericPopupController>("", styling.GenericPopUp),
            PopUp.ShopPlan => Make<ShopPlanPopupController>("", styling.ShopPlan),
            _ => null,
        };
        made?.SetCommonStyling(styling.Common);
        return made;

        ProductUiTemplateControllerBase? Make<T>(string usual, IMessage template) where T : ProductUiTemplateControllerBase =>
            Instantiate<T>(styling.ObjectTemplate, usual, template, parent);
    }

    /// Only what the catalogue of assets has: an address of the backend is no path.
    private static ProductUiTemplateControllerBase? Instantiate<T>(string wanted, string usual, IMessage template,
        Transform parent) where T : ProductUiTemplateControllerBase
    {
        // An address in the styling wins over the usual one. Protobuf strings are never null, so
        // testing the length is enough.
        string address = wanted.Length > 0 ? wanted : usual;
        // With neither address there is nothing to load. The template is set right after loading,
        // so a caller never receives a controller of this kind without one.
        return address.Length == 0 ? null : AssetAddressTools.LoadAndInstantiateTemplateBlocking<T>(address, parent)?.SetTemplate(template);
    }

    public static (ProductUiTemplateControllerBase? Controller, Modal? Dialog) InstantiatePopUpModal(ProductPopUpStyling styling,
        ProductPromotionAnalytics? promotionAnalytics, ProductIapAnalytics? iapAnalytics)
    {
        // The basic dialog builds its controller while it opens, so it has no template yet and
        // Finish must be given one.
        if (styling.PopUpCase == PopUp.BasicPopUpTemplate)
        {
            var basic = ProductPackUiTemplateModal.Open("Shop/BasicProductPopUpModal");
            return Finish(basic, basic.GetTemplateController<BasicProductPackPopUpController>(), styling.BasicPopUpTemplate, styling.Common, promotionAnalytics,
                iapAnalytics);
        }
        var host = ProductPackUiTemplateModal.Open("Shop/ProductPackModal");
        // The host has to be open first, because its content rect is the parent of the new view.
        if (InstantiatePopupController(styling, host.TemplateParent) is not { } made)
        {
            // Otherwise an empty dialog would stay on the screen.
            host.Close();
            Log.Shop?.Error("Unable to create product pop up modal");
            return (null, null);
        }
        host.SetTemplateController(made);
        // The template is null because Instantiate has set it already.
        return Finish(host, made, null, styling.Common, promotionAnalytics, iapAnalytics);
    }

    public static (ProductUiTemplateControllerBase? Controller, Modal? Dialog) InstantiateInfoModal(ProductInfoModalStyling? styling,
        ProductPromotionAnalytics? promotionAnalytics, ProductIapAnalytics? iapAnalytics)
    {
        // Covers a missing styling as well as one without the basic template. It is tested before
        // anything opens, so no dialog has to be closed again.
        if (styling?.BasicInfoModalTemplate is not { } template)
        {
            Log.Shop?.Error("Unable to create product info modal");
            return (null, null);
        }
        var dialog = ProductPackUiTemplateModal.Open("Shop/BasicProductPackInfoModal");
        return Finish(dialog, dialog.GetTemplateController<BasicProductPackInfoModalController>(), template, null, promotionAnalytics, iapAnalytics);
    }

    /// <summary>
    /// The last step for an opened dialog. Null arguments mean "leave as it is", so one method
    /// serves both the views that have their template and those that still need it.
    /// </summary>
    private static (ProductUiTemplateControllerBase?, Modal?) Finish(ProductPackUiTemplateModal dialog, ProductUiTemplateControllerBase? controller,
        IMessage? template, CommonShopStyling? common, ProductPromotionAnalytics? promotionAnalytics, ProductIapAnalytics? iapAnalytics)
    {
        // Stands before the controller check, so that closing is reported even for a dialog whose
        // controller is missing.
        if (promotionAnalytics is not null) dialog.SetPromotionAnalytics(promotionAnalytics);
        // The dialog stays open and is still returned; callers have to check the controller by
        // itself.
        if (controller is null) return (null, dialog);
        if (template is not null) controller.SetTemplate(template);
        if (common is not null) controller.SetCommonStyling(common);
        if (iapAnalytics is not null) controller.SetIapAnalytics(iapAnalytics);
        // Swaps the content only where the dialog's close button is a ScalingButton; any other
        // kind keeps its look.
        if (controller.CloseButtonAlt is { } other && dialog.CloseButton is ScalingButton close) close.SetButtonContent(other);
        if (controller.ModalCloseButtonPos is { } marker) dialog.MoveCloseButton(marker);
        // Zero means the view has no wish of its own, and the dialog keeps its usual fade.
        if (controller.ModalFadeOutCanvasAlpha > 0) dialog.SetCustomFadeoutAlpha(controller.ModalFadeOutCanvasAlpha);
        return (controller, dialog);
    }
}
