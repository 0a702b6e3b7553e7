/*
 * Fills banners, product lists and amount labels of the shop, and finds or promotes products. A
 * banner takes its texts and image address from a BannerPresentation, a product list gets its
 * titles after the shared setup, and a promotion is built from a product's id. The helpers are
 * independent, except that the search for a hero's boost product is built on UnlockBoostMatch.
 */
using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Proto;
using Proto.Math;
using Proto.Shop;
using static Game.Floor.LocalizationEntries;

namespace Game.Meta;

public abstract partial class BaseTimedBanner
{
    /// For developers: forces a state by its number.
    public void DebugSetState(int state) => ChangeState((ModeState)state);

    public sealed partial class ModeParams
    {
        public void SetBannerPresentation(BannerPresentation presentation)
        {
            Subtitle = LocalizationGlobals.MetaGame(presentation.SubTitle);
            // Null stands for no description, as an empty string is no key to look up.
            Description = presentation.Description.Length > 0 ? LocalizationGlobals.MetaGame(presentation.Description) : null;
            BannerOffsets = presentation.Offsets;
            // The word "empty" asks for no title on purpose, while a title left blank shows up as
            // "Undefined!!!".
            Title = presentation.Title == "empty" ? EMPTY : LocalizationGlobals.MetaGame(presentation.Title.Length > 0 ? presentation.Title : "Undefined!!!");
            BannerImageAddress = Globals.GetEventBannerImageAddress(presentation.Image);
        }
    }
}

public sealed partial class GenericProductScrollModal
{
    public void SetupStandard(LocalizedKey title, LocalizedKey description, IEnumerable<ShopProductV2> products, string eventId, long endTime)
    {
        SetupShared(eventId, endTime);
        // The products get a callback that does nothing.
        _productScrollView.Setup(products, (_, _) => { }, eventId);
        SetTitleTextEnabled(true);
        SetDescriptionTextEnabled(true);
        _titleText.SetLocalizationReference(title, null);
        _descriptionText.SetLocalizationReference(description);
    }

    public void SetupTopBar() { }
}

public sealed partial class ProductDisplay
{
    /// <summary>
    /// Answers false for every product and sets both results to null, so callers get no message to
    /// show.
    /// </summary>
    public bool GetProductUnlockMessage(ShopProductV2 product, out LocalizedKey? locKey, out object[]? locParams)
    {
        (locKey, locParams) = (null, null);
        return false;
    }
}

public static partial class ProductFinder
{
    public static ProductInfo GetUnlockBoostProductInfo(CharacterTypeId heroId) => GetProductInfoInternal(UnlockBoostMatch(heroId));
    /// <summary>
    /// Gives a test to search products with: true if a boost in the prize is for this hero. A null
    /// prize doesn't match.
    /// </summary>
    public static Func<Prize?, bool> UnlockBoostMatch(CharacterTypeId heroId) => prize => prize?.HeroLevelBoosts.Any(boost => boost.HeroId == heroId) ?? false;
}

public sealed partial class ProductResourceCounter
{
    /// <summary>
    /// Passes the same number twice, as a range whose ends are equal.
    /// </summary>
    public void SetAmount(int amount, Color textColor, Color shadowColor) => SetAmount(amount, amount, textColor, shadowColor);
}

public abstract partial class ProductUiTemplateControllerBase
{
    private Action<string>? _onHoldHandler;

    public void SetOnHoldHandler(Action<string>? handler) => _onHoldHandler = handler;

    public void OnHoldHandler() { }
}

public sealed partial class PurchaseChestModal
{
    public void SetAmountText(IntRange minMaxRange, Label amountText, string prefix)
    {
        var (least, most) = (minMaxRange.Min, minMaxRange.Max);
        // The label's parent is switched, so that whatever surrounds the number goes with it when
        // both ends are 0.
        amountText.Transform.Parent!.Object.ActiveSelf = least != 0 || most != 0;
        // With the prefix "x", 5 to 5 reads x5 and 5 to 8 reads x5-8.
        amountText.Text = least == most ? $"{prefix}{least}" : $"{prefix}{least}-{most}";
    }
}

public sealed partial class ShopPanel
{
    public override bool ShowsEnergyInUpperPosition() => true;
}

public static partial class ShopUtils
{
    private const float OwnBackdrop = -1;      // the dialog's own alpha

    /// <summary>
    /// Null if there is no meta game or it doesn't know the product. Otherwise the placement is
    /// made up here, so none has to be configured.
    /// </summary>
    public static GameActionBase? ForceCreatePromotion(Player player, string productId) =>
        player.MetaGame?.FindProductInfo(productId) is null ? null
        : CreateActionFromProductPlacement(player, new ProductPlacement { ProductId = productId, PlacementAnalyticsId = "test" }, OwnBackdrop);
}
