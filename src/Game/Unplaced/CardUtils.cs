/*
 * Fills card views from their sources by position, choosing options by card type. Surplus views
 * aren't touched, so hiding them is up to the caller.
 */
using Game.Client;

namespace Game.Meta;

public static partial class CardUtils
{
    /// As many as there are of both.
    public static void ConfigureCardViews<M>(IEnumerable<CardSetup> cardSources, CardViewSettings cardSettings,
        IReadOnlyList<M> cardObjects) where M : CardBasic
    {
        foreach (var (card, view) in cardSources.Zip(cardObjects)) view.Setup(card, FindOptions(cardSettings, card.CardType));
    }
}
