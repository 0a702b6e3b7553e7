using Game.Floor;
using Proto;
using PriceCase = Proto.ShopProductV2.PriceOneofCase;

namespace Game.Meta;

/// Prices of the shop's products.
public static class ShopProductV2Extension
{
    public static bool CanPlayerAfford(this ShopProductV2 shopProductV2)
    {
        if (Shell.Instance is null || Rozaru.Player.Get() is null) return false;
        switch (shopProductV2.PriceCase)
        {
            case PriceCase.Free or PriceCase.CatalogTag: return true;
            case PriceCase.GameCurrencyPrice: return Rozaru.Currency.Get()?.CanAfford(shopProductV2.GameCurrencyPrice) ?? false;
            default:
                EngineConsole.Error($"product {shopProductV2.AnalyticsId} is missing price!");
                return false;
        }
    }

    public static void SetProductPriceToText(this ShopProductV2 shopProductV2, LocalizedTextLabel label)
    {
        switch (shopProductV2.PriceCase)
        {
            case PriceCase.None: label.SetLocalizationReference(LocalizationEntries.EMPTY); break;
            case PriceCase.Free: label.SetNonLocalizedText(LocalizationEntries.UI_FREE.GetLocalizedStringUpper()); break;
            case PriceCase.CatalogTag: label.SetNonLocalizedText(Rozaru.Orrish.Get()?.GetLocalizedPrice(shopProductV2.CatalogTag) ?? ""); break;
            case PriceCase.GameCurrencyPrice:
                var price = shopProductV2.GameCurrencyPrice.Items[0];
                label.SetNonLocalizedText($"{price.Amount} {Rozaru.Currency.Get()?.GetGameCurrencyDef((CurrencyEnum)price.CurrencyEnumId)?.TextIconAddress}");
                break;
            default: throw new ArgumentOutOfRangeException(nameof(shopProductV2), shopProductV2.PriceCase, "A product that only refers to a price shows none.");
        }
    }
}
