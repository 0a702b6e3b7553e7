using Game.Floor;
using Game.Ui;
using Proto;
using Styling = Proto.ProductPopUpStyling.PopUpOneofCase;

namespace Game.Meta;

/// Finds where something can be bought: by itself, or in a pack.
public static partial class ProductFinder
{
    public sealed record ProductInfo(ShopProductV2? product, Action redirectToProductAction, LocalizedKey localizedLocationDescription);

    public static ProductInfo GetProductInfo(HeroSkinId skinId) => GetProductInfoInternal(SkinMatch(skinId));
    public static ProductInfo GetUnlockBoostProductInfo(SpellTypeId spellTypeId) => GetProductInfoInternal(UnlockSpellBoostMatch(spellTypeId));

    public static Func<Prize?, bool> SkinMatch(HeroSkinId skinId) => prize => prize?.HeroSkins.Any(skin => skin.Id == skinId) ?? false;
    public static Func<Prize?, bool> UnlockSpellBoostMatch(SpellTypeId spellTypeId) =>
        prize => prize?.SpellLevelBoosts.Any(boost => boost.SpellId == spellTypeId) ?? false;

    public static ProductInfo GetProductInfoInternal(Func<Prize?, bool> test)
    {
        var shop = Rozaru.Player.Get()?.ShopInventoryInfo;
        if (shop?.ProductsV2.FirstOrDefault(product => test(product.Prize)) is { } alone)
            return new ProductInfo(alone, () => GenericPurchaseProductModal.Open().Setup(alone), LocalizationGlobals.GetLocalizedKey(alone));
        if (shop?.PackOffers.FirstOrDefault(pack => test(pack.Product?.Prize) || test(pack.Content?.ChestContent?.FixedReward)) is not { } offer)
            return new ProductInfo(null, SayUnavailable, LocalizationEntries.UI_PRODUCT_UNAVAILABLE);

        string title = LocalizationGlobals.MetaGame(offer.InfoModalStyling?.BasicInfoModalTemplate?.Title ?? "").GetLocalizedString();
        return new ProductInfo(offer.Product, () => Show(offer), LocalizationEntries.UI_PRODUCT_IN_PACK.CopyWithArguments(title));
    }

    private static void Show(ProductPackClientInfo offer)
    {
        if (MainMenuScene.Instance is null) return;
        var (controller, _) = offer.PopUpStyling is { PopUpCase: Styling.HeroCardPopUpTemplate or Styling.LevelBoostPopUpTemplate } popUp
            ? ProductPackTemplateManager.InstantiatePopUpModal(popUp, null, null)
            : ProductPackTemplateManager.InstantiateInfoModal(offer.InfoModalStyling, null, null);
        if (controller is null) return;
        controller.SetContent(offer.Product, offer.Content, offer.ContentSelection);
        controller.MatchTemplate();
        controller.SetClickBuyHandler(ShopUtils.StartProductPackPurchaseLoop);
    }

    private static void SayUnavailable() =>
        MessageBoxSmallModal.Open().SetLocalizedTitle(LocalizationEntries.MSG_UNAVAILABLE_TITLE).SetLocalizedMessage(LocalizationEntries.MSG_UNAVAILABLE_INFO);
}
