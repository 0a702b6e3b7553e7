/*
 * Fills card views from card models and sends currency flying from cards to its counter.
 * GenerateCardViews takes the models one by one; for each, the caller's factory makes a view,
 * ConfigureCardViews sets it up, and only then does it join the output. The options come from a
 * CardViewSettings by card type. A type that is missing there logs a warning and the view is set
 * up with null options.
 */
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using static Game.Meta.CardLayoutOption;

namespace Game.Meta;

/// Turns what is won, paid or stored into rows of cards. Screens show them in the order in which they come.
public static partial class CardUtils
{
    /// The wishes that a view gets for each kind of card.
    public sealed class CardViewSettings
    {
        public Dictionary<CardType, CardLayoutOption[]> OptionsByCardType { get; init; } = [];
    }

    /// <summary>
    /// An empty array says that a type is known and has no wishes, which keeps FindOptions from
    /// warning. The settings are shared, so changing an entry reaches the views that are set up
    /// later.
    /// </summary>
    public static readonly CardViewSettings DefaultCardSettings = new()
    {
        OptionsByCardType =
        {
            [CardType.Hero] = [],
            [CardType.Spell] = [],
            [CardType.Chest] = [ShowAmount(false)],
            [CardType.HeroSkin] = [ShowCardName(true)],
            [CardType.PlayerIcon] = [ShowCardName(true), ShowAmount(false), SpecialGraphicsMode(SpecialGraphics.PlayerIcon)],
            [CardType.PlayerIconFrame] = [ShowCardName(true), ShowAmount(false)],
            [CardType.GameCurrency] = [ShowCardName(false)],
            [CardType.Unknown] = [],
        },
    };

    /// For chests that are opened card by card.
    public static readonly CardViewSettings OpenChestCardSettings = new()
    {
        OptionsByCardType = new[] { CardType.Hero, CardType.Spell, CardType.PlayerIcon, CardType.PlayerIconFrame, CardType.GameCurrency, CardType.Unknown }
            .ToDictionary(type => type, _ => new[] { CardNameFormat(NameFormat.UpperCase) }),
    };

    /// <summary>
    /// Defaults come first and the additions after them: HeroSkin with ShowAmount(false) gives
    /// ShowCardName(true), ShowAmount(false). With no additions the shared default array itself is
    /// returned, so callers must not write to it.
    /// </summary>
    public static CardLayoutOption[] GetDefaultCardLayoutOption(CardType cardType, params CardLayoutOption[] additionalOptions) =>
        FindOptions(DefaultCardSettings, cardType) is not { Length: > 0 } known
            ? additionalOptions : additionalOptions.Length == 0 ? known : [.. known, .. additionalOptions];

    private static CardLayoutOption[]? FindOptions(CardViewSettings settings, CardType cardType)
    {
        if (settings.OptionsByCardType.TryGetValue(cardType, out var options)) return options;
        EngineConsole.Warning($"Missing card options for {cardType}");
        return null;
    }

    // Views

    public static void GenerateCardViews<M>(IEnumerable<CardSetup> cardSources, CardViewSettings cardSettings, Func<M> viewFactory,
        ICollection<M> cardObjectsOut) where M : CardBasic
    {
        foreach (var card in cardSources) GenerateCardView(card, cardSettings, viewFactory, cardObjectsOut);
    }

    public static void GenerateCardView<M>(CardSetup cardSource, CardViewSettings cardSettings, Func<M> viewFactory,
        ICollection<M> cardObjectsOut) where M : CardBasic
    {
        var view = viewFactory();
        ConfigureCardViews(cardSource, cardSettings, view, null);
        cardObjectsOut.Add(view);
    }

    /// <summary>
    /// Takes a view that already exists, so a card placed by an author can be filled here along
    /// with its arrangement, which GenerateCardView leaves null.
    /// </summary>
    public static void ConfigureCardViews<M>(CardSetup cardSource, CardViewSettings cardSettings, M view,
        CardArrangement? cardArrangement) where M : CardBasic =>
        view.Setup(cardSource, cardArrangement, FindOptions(cardSettings, cardSource.CardType));

    /// From each card to the counter of its currency.
    public static void SpawnDoobers(CardCollection collection)
    {
        // Cards of other kinds, and places without a card, are passed over.
        for (int i = 0; i < collection.GetCardCount(); i++)
            if (collection.GetCardAtIndex(i) is { CardSetup.CardType: CardType.GameCurrency } card)
                FlyToCounter(card.Rect, card.CardSetup.GameCurrencyType, card.CardSetup.Amount);
    }

    internal static void FlyToCounter(UiRect from, CurrencyEnum currency, int amount)
    {
        // Receive has to come before the effect, because the flight's target is read from the
        // counter it returns; the same counter is told in the effect's callback. Without a counter
        // the flight goes to (0, 0, 100).
        var counter = Rozaru.TopBar.Get()?.Receive(currency);
        // Without a doober service the arguments are not evaluated, so no sprite is loaded. With
        // one, the load blocks the caller, and a currency without a picture address flies with a
        // null sprite.
        Rozaru.Doobers.Get()?.PlayEffect(new DooberService.DooberConfig
        {
            sprite = Rozaru.Currency.Get()?.GetGameCurrencyDef(currency)?.DisplayedSprite is { Address.Length: > 0 } picture
                ? Shell.Instance?.LoadSpriteBlocking(picture.Address) : null,
            source = (Vector2)from.PointToWorld(from.Area.Center),
            target = counter?.CurrencyIconWorldPosition ?? new Vector3(0, 0, 100),
            amount = amount,
            canvasSortOrder = UiSortingOrder.DoobersAboveModals,
        }, _ => counter?.LetArrive());
    }
}
