using Proto;
using static Game.Meta.CardLayoutOption;
using static Game.Meta.CardUtils;

namespace Game.Meta;

/// How the city's dialogs show goods.
internal static class HomeBaseCards
{
    public static readonly CardViewSettings
        Plain = Goods(CardSetup.FormatType.Plain),
        WithAfford = Goods(CardSetup.FormatType.PlainWithAfford);

    private static CardViewSettings Goods(CardSetup.FormatType amount) => new()
    {
        OptionsByCardType = { [CardType.GameCurrency] = [ShowCardName(false), ShowAmount(true), AmountFormatType(amount), SetActionOnClick(ActionOnClick.GoodsAndResourcesInfoModal)], [CardType.Chest] = [ShowAmount(true)] },
    };
}
