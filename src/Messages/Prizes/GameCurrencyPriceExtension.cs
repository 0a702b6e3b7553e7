using Proto.GameCurrency;

namespace Proto.Extensions.GameCurrency;

public static class GameCurrencyPriceExtension
{
    public static bool IsEmpty(this GameCurrencyPrice? price) => price is null || price.Items.All(item => item.Amount < 1);
}
