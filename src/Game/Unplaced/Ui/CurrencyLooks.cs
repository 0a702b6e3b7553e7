/*
 * Looks up a currency's config by converting the reference to its enum.
 */
using Game.Floor;

namespace Game.Ui;

public abstract partial class CurrencyLooks<TConfig>
{
    public TConfig? GetCurrencyConfig(CurrencyEnumRef currency) => GetCurrencyConfig((CurrencyEnum)currency);
}
