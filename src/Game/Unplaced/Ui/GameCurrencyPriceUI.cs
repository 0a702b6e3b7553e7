/*
 * Writes a price into one label, an icon and an amount for each item, and colours an amount red
 * when the balance is below it.
 */
using System.Text;
using Engine.Ui;
using Game.Floor;
using Proto.GameCurrency;

namespace Game.Ui;

/// What something costs, in red where the player has too little.
public sealed class GameCurrencyPriceUI : Component
{
    [Authored] private Label _priceText = null!;

    public void Setup(GameCurrencyPrice price)
    {
        var text = new StringBuilder();
        foreach (var item in price.Items)
        {
            // Without a currency service the balance counts as 0, so a positive amount shows red;
            // a balance equal to the amount is enough.
            bool canAfford = (Rozaru.Currency.Get()?.GetGameCurrencyBalance(item.CurrencyEnumId) ?? 0) >= item.Amount;
            text.Append(Rozaru.Currency.Get()?.GetGameCurrencyDef(item.CurrencyEnumId)?.TextIconAddress).Append(' ')
                .Append(canAfford ? $"{item.Amount}" : $"<color=red>{item.Amount}</color>").Append("  ");
        }
        _priceText.Text = text.ToString();
    }
}
