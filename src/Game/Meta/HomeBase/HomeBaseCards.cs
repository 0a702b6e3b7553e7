using Engine.Ui;
using Game.Client;
using static Game.Meta.CardLayoutOption;
using static Game.Meta.CardUtils;

namespace Game.Meta;

/// How the city's dialogs show goods.
internal static class HomeBaseCards
{
    public static readonly Vector2 Size = new(106, 135);

    public static readonly CardViewSettings
        Plain = Goods(CardSetup.FormatType.Plain, ActionOnClick.GoodsAndResourcesInfoModal),
        WithAfford = Goods(CardSetup.FormatType.PlainWithAfford, ActionOnClick.GoodsAndResourcesInfoModal),
        Stored = Goods(CardSetup.FormatType.Plain, ActionOnClick.CurrencyInfoModal),      // nobody asks for an amount of it
        InTheWorks = Goods(CardSetup.FormatType.Plain, ActionOnClick.None);               // a touch hurries it

    /// A place for one card in somebody else's row.
    public static ProductContentArea CreatePlace(UiRect parent, Vector2 anchor, Vector2 at, float height)
    {
        float scale = height / Size.Y;
        var place = parent.AddRect("Card").Place(anchor, at, Size);
        place.LocalScale = new Vector3(scale, scale, 1);
        return ProductContentArea.Create(place);
    }

    /// The first of what comes out, for places with room for one.
    public static void FillFirst(this ProductContentArea place, Proto.Prize? prize, CardViewSettings settings) =>
        place.Fill(new Proto.Prize { GameCurrencies = { prize?.GameCurrencies.Take(1) ?? [] } }, settings);

    private static CardViewSettings Goods(CardSetup.FormatType amount, ActionOnClick click) => new()
    {
        OptionsByCardType = { [CardType.GameCurrency] = [ShowCardName(false), ShowAmount(true), AmountFormatType(amount), SetActionOnClick(click)],
            [CardType.Chest] = [ShowAmount(true)] },
    };
}
