/*
 * Builds the card model for an amount of game currency, joining the name and sprite of the
 * currency's definition with the count in the player's inventory.
 */
using Game.Backend;
using Game.Client;
using Game.Floor;
using static Game.Floor.LocalizationEntries;

namespace Game.Meta;

public sealed class CurrencyCardModel : CardSetup
{
    public static CurrencyCardModel Create(int amount, CurrencyEnum type, CardConfig? cardConfig, FormatType formatType, int amountRangeMax)
    {
        var currency = Rozaru.Currency.Get()?.GetGameCurrencyDef(type);
        var name = LocalizedKey.FromTextRef(currency?.DisplayedNameV2);
        // A missing definition leaves the sprite null, and a missing inventory or entry counts as
        // 0 owned. CardsOwned is what the player holds, Amount what this card stands for.
        return new CurrencyCardModel
        {
            CardType = CardType.GameCurrency,
            SpriteRef = currency?.DisplayedSprite,
            Config = cardConfig,
            LocalizedName = name,
            ToastLocalizedText = name,
            Amount = amount,
            AmountRangeMax = amountRangeMax,
            AmountFormatType = formatType,
            LevelText = UI_YOUR_TIMED_CURRENCY.CopyWithArguments(name.GetLocalizedString()),
            CardsOwned = LocalInventory?.GetGameCurrency(type)?.Count ?? 0,
            GameCurrencyType = type,
            FrameRarity = type == InventoryExtension.GameCurrencyEnumIdGems ? Proto.Rarity.Epic : Proto.Rarity.Invalid,
        };
    }
}
