/*
 * Passes the currency and the required amount on to `_good`, which does the showing.
 */
namespace Game.Meta;

public sealed partial class CurrencyInfoModal
{
    public void Setup(CurrencyEnum currencyEnumId, int requiredAmount) => _good.Show(currencyEnumId, requiredAmount);
}
