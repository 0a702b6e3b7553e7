/*
 * Sets how cards look and fills views with them. Options are tagged values made by factory
 * methods, and ConfigureCardViews finds those that fit each card's type. ProductContentArea notes
 * its sprite settings and then fills itself from a prize.
 */
using Game.Client;
using Game.Floor;
using Proto;
using Proto.Ui;

namespace Game.Meta;

public sealed partial class CardLayoutOption
{
    /// <summary>
    /// Pairing tag and value here keeps the value's type in step with its tag.
    /// </summary>
    public static CardLayoutOption ShowToastOnClick(bool show) => new(Type.ShowToastOnClick, show);
    public static CardLayoutOption CenterImageIfNoText(bool center) => new(Type.CenterImageIfNoText, center);
    public static CardLayoutOption AmountFormat(LocalizedKey format) => new(Type.AmountFormat, format);
}

public static partial class CardUtils
{
    /// As many as there are of both.
    public static void ConfigureCardViews<M>(IEnumerable<CardSetup> cardSources, CardViewSettings cardSettings,
        IReadOnlyList<M> cardObjects) where M : CardBasic
    {
        // Zip stops at the shorter side: five cards and three views set up three views, and with
        // more views than cards the spare ones stay as they were.
        foreach (var (card, view) in cardSources.Zip(cardObjects)) view.Setup(card, FindOptions(cardSettings, card.CardType));
    }
}

public sealed partial class ProductContentArea
{
    // With a grid that the backend wishes for
    public int Fill(Prize? prize, GridLayoutSetup? layout, CardSpriteSettings? looks, CardUtils.CardViewSettings settings)
    {
        // Stored before the other overload runs, as that one does not get it as an argument. A
        // null replaces earlier settings too.
        _cardSettings = looks;
        return Fill(prize, layout, settings);
    }
}
