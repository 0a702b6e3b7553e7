/*
 * Answers whether the player can pay for a product, what it surely brings and how its price reads.
 * The methods branch on the kind of price: free, a catalog tag for the platform's store, or game
 * currency.
 */
using Game.Floor;
using Game.Ui;
using Proto;
using PriceCase = Proto.ShopProductV2.PriceOneofCase;

namespace Game.Meta;

/// Prices and contents of the shop's products.
public static class ShopProductV2Extension
{
    public static bool CanPlayerAfford(this ShopProductV2 shopProductV2)
    {
        // Without a shell or a player even free products count as out of reach.
        if (Shell.Instance is null || Rozaru.Player.Get() is null) return false;
        switch (shopProductV2.PriceCase)
        {
            // The store settles real money, so nothing is compared here.
            case PriceCase.Free or PriceCase.CatalogTag: return true;
            case PriceCase.GameCurrencyPrice: return Rozaru.Currency.Get()?.CanAfford(shopProductV2.GameCurrencyPrice) ?? false;
            default:
                EngineConsole.Error($"product {shopProductV2.AnalyticsId} is missing price!");
                return false;
        }
    }

    /// What a purchase brings for sure.
    public static Prize? GetGoods(this ShopProductV2 shopProductV2) => shopProductV2.Prize ?? shopProductV2.ChestContent?.FixedReward;

    /// The button that the label belongs to knows it, too.
    public static void SetProductPriceToText(this ShopProductV2 shopProductV2, LocalizedTextLabel label)
    {
        switch (shopProductV2.PriceCase)
        {
            case PriceCase.Free: label.SetNonLocalizedText(LocalizationEntries.UI_FREE.GetLocalizedStringUpper()); break;
            case PriceCase.CatalogTag: label.SetNonLocalizedText(Rozaru.Orrish.Get()?.GetLocalizedPrice(shopProductV2.CatalogTag) ?? ""); break;
            // Shows the first item of the price, amount before icon; a price without items falls
            // to the empty text below.
            case PriceCase.GameCurrencyPrice when shopProductV2.GameCurrencyPrice.Items is [var price, ..]:
                label.SetNonLocalizedText($"{price.Amount} {Rozaru.Currency.Get()?.GetGameCurrencyDef((CurrencyEnum)price.CurrencyEnumId)?.TextIconAddress}");
                break;
            default: label.SetLocalizationReference(LocalizationEntries.EMPTY); break;
        }
        // Has to follow the switch, as it copies the text just set. A free product clears the
        // button's price, and a label outside a button changes nothing else.
        if (label.Object.GetInParents<ButtonBase>(inactiveToo: true) is { } button) button.Price = shopProductV2.PriceCase == PriceCase.Free ? null : label.Text;
    }
}
