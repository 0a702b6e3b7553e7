/*
 * Turns a prize, price, chest or list of perks into card views. Each public Fill goes through the
 * generic one, which clears the old cards, works out whether cards answer taps, has the matching
 * CreateCards make the new ones and at last sets the callbacks for inspecting. CreateCards first
 * lists CardSetups and then has a view made for them through GetCardView, which subclasses supply.
 * The views are held in _cardObjects, which the next Fill empties.
 */
using Game.Client;
using Proto;
using Proto.GameCurrency;
using Proto.GameData.Perks;
using static Game.Meta.CardLayoutOption;
using static Game.Meta.CardUtils;
using ChestContents = Proto.Chest.Types.ChestContents;

namespace Game.Meta;

/// Shows a reward or a price as a row or grid of cards.
public abstract class CardCollection : Component
{
    /// Cards say what they are when they are tapped.
    public static readonly CardViewSettings CardSettingsWithToast = new()
    {
        OptionsByCardType =
        {
            [CardType.GameCurrency] = [ShowCardName(false), SetActionOnClick(ActionOnClick.ToastText)],
            [CardType.Hero] = [SetActionOnClick(ActionOnClick.ToastText)],
            [CardType.Spell] = [SetActionOnClick(ActionOnClick.ToastText)],
            [CardType.Chest] = [ShowAmount(false), SetActionOnClick(ActionOnClick.ToastText)],
            [CardType.HeroSkin] = [SetActionOnClick(ActionOnClick.ToastText)],
            [CardType.PlayerIcon] = [SetActionOnClick(ActionOnClick.ToastText), SpecialGraphicsMode(SpecialGraphics.PlayerIcon)],
            [CardType.PlayerIconFrame] = [SetActionOnClick(ActionOnClick.ToastText)],
            [CardType.Unknown] = [SetActionOnClick(ActionOnClick.ToastText)],
            [CardType.Perk] = [SetActionOnClick(ActionOnClick.ToastText)],
        },
    };

    /// <summary>
    /// Has no click action for any type, so Fill sets _answersTouch to false with these.
    /// </summary>
    public static readonly CardViewSettings CardSettings = new()
    {
        OptionsByCardType =
        {
            [CardType.GameCurrency] = [ShowCardName(false)],
            [CardType.Hero] = [],
            [CardType.Spell] = [],
            [CardType.Chest] = [ShowAmount(false)],
            [CardType.HeroSkin] = [ShowCardName(true)],
            [CardType.PlayerIcon] = [ShowCardName(true), SpecialGraphicsMode(SpecialGraphics.PlayerIcon)],
            [CardType.PlayerIconFrame] = [ShowCardName(false)],
            [CardType.Unknown] = [],
            [CardType.Perk] = [ShowCardName(true)],
        },
    };

    [Authored] private protected CardSpriteSettings? _cardSettings;

    /// <summary>
    /// The views of the last Fill, owned here: ClearCards destroys them.
    /// </summary>
    private protected List<CardBasic> _cardObjects = [];
    private protected bool _answersTouch;      // cards that do nothing let taps through to what lies below

    public int GetCardCount() => _cardObjects.Count;
    /// <summary>
    /// Gives null for an index out of range, negative ones included.
    /// </summary>
    public CardBasic? GetCardAtIndex(int i) => i >= 0 && i < _cardObjects.Count ? _cardObjects[i] : null;

    /// Each gives the number of cards.
    public int Fill(Prize? prize, CardViewSettings settings) => Fill(prize, settings, CreateCards);
    public int Fill(GameCurrencyPrice? price, CardViewSettings settings) => Fill(price, settings, CreateCards);
    public int Fill(ChestContents? chestContents, CardViewSettings settings) => Fill(chestContents, settings, CreateCards);
    public int Fill(ChestReward? chestReward, CardViewSettings settings) => Fill(chestReward, settings, CreateCards);
    public int Fill(IList<Perk>? perks, CardViewSettings settings) => Fill(perks, settings, CreateCards);

    /// <summary>
    /// The source's type picks the overload of CreateCards that arrives here as create.
    /// </summary>
    private int Fill<T>(T? source, CardViewSettings settings, Func<T, CardViewSettings, int> create) where T : class
    {
        // Comes before the null check, so that filling with null empties the collection.
        ClearCards();
        if (source is null) return 0;
        // Looks through the settings for all card types, not just those about to be shown: one
        // type with a click action is enough. It is set before create, so GetCardView can already
        // go by it.
        _answersTouch = settings.OptionsByCardType.Values.Any(options => Array.Exists(options,
            option => option.type == CardLayoutOption.Type.ActionOnClick && option.value is not ActionOnClick.None));
        int count = create(source, settings);
        // Needs the finished views, so it follows create.
        OverrideToastForAllCards();
        return count;
    }

    protected virtual void ClearCards()
    {
        foreach (var card in _cardObjects)
        {
            // Taken out of the parent before it is destroyed, so it no longer counts among the
            // children there.
            card.Transform.SetParent(null, keepWorld: false);
            card.Object.Destroy();
        }
        // A new list instead of Clear: whoever still holds the old one sees it unchanged.
        _cardObjects = [];
    }

    /// <summary>
    /// The overloads differ in the generator that lists the setups. A subclass can override one to
    /// change how that kind of source is shown.
    /// </summary>
    protected virtual int CreateCards(Prize prize, CardViewSettings settings) =>
        CreateCards(settings, cards => GenerateCardsFromPrize(prize, _cardSettings, cards));
    protected virtual int CreateCards(GameCurrencyPrice price, CardViewSettings settings) =>
        CreateCards(settings, cards => GenerateCardsFromPrice(price, _cardSettings, cards));
    protected virtual int CreateCards(ChestContents chestContents, CardViewSettings settings) =>
        CreateCards(settings, cards => GenerateCardsFromChestContents(chestContents, _cardSettings, cards));
    protected virtual int CreateCards(ChestReward chestReward, CardViewSettings settings) =>
        CreateCards(settings, cards => GenerateCardsFromChestReward(chestReward, _cardSettings, cards));
    /// <summary>
    /// Perks are listed without the sprite settings that the other sources pass on.
    /// </summary>
    protected virtual int CreateCards(IList<Perk> perks, CardViewSettings settings) =>
        CreateCards(settings, cards => GenerateCardsFromStatBonus(perks, null, cards));

    /// <summary>
    /// Shared by the overloads above: list fills an empty list with setups, and the views are made
    /// from that.
    /// </summary>
    private int CreateCards(CardViewSettings settings, Action<List<CardSetup>> list)
    {
        var cards = new List<CardSetup>();
        list(cards);
        // Gets _cardObjects to put the views in; ClearCards has just replaced it with an empty
        // list.
        GenerateCardViews(cards, settings, GetCardView, _cardObjects);
        // Counts the setups listed, whereas GetCardCount counts the views.
        return cards.Count;
    }

    /// A fresh one to fill.
    protected abstract CardBasic GetCardView();

    /// What can be looked at closely opens instead of saying its name.
    private void OverrideToastForAllCards()
    {
        // A callback goes before the click action in CardBasic.OnClick, so for these three types
        // it replaces the toast. Other types keep the action from their options.
        foreach (var card in _cardObjects)
            if (card.CardSetup.CardType is CardType.Hero or CardType.Spell or CardType.Chest)
                card.SetOnClickCallback(tapped => tapped.CardSetup.OpenInspectModalInExamineMode());
    }
}
