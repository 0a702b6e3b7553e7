namespace Game.Meta;

/// Says where a currency comes from. Nothing shows it yet.
public static class GoodsAndResourcesInfoModal
{
    public static void Show(CurrencyEnum currencyEnumId, int requiredAmount) { }
}
