using Game.Client;
using static Game.Meta.CardLayoutOption;
using static Game.Meta.CardUtils;

namespace Game.Meta;

/// How the city's dialogs show goods.
internal static class HomeBaseCards
{
    public static readonly CardViewSettings
        Plain = Goods(CardSetup.FormatType.Plain, ActionOnClick.GoodsAndResourcesInfoModal),
        WithAfford = Goods(CardSetup.FormatType.PlainWithAfford, ActionOnClick.GoodsAndResourcesInfoModal),
        Stored = Goods(CardSetup.FormatType.Plain, ActionOnClick.CurrencyInfoModal);      // nobody asks for an amount of it

    private static CardViewSettings Goods(CardSetup.FormatType amount, ActionOnClick click) => new()
    {
        OptionsByCardType = { [CardType.GameCurrency] = [ShowCardName(false), ShowAmount(true), AmountFormatType(amount), SetActionOnClick(click)],
            [CardType.Chest] = [ShowAmount(true)] },
    };
}
