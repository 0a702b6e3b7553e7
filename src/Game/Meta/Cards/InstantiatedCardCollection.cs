using Engine.Ui;
using Game.Client;
using Game.Floor;
using static Game.Meta.CardUtils;
using ChestContents = Proto.Chest.Types.ChestContents;

namespace Game.Meta;

/// Fills cards that were placed by hand with what a chest can hold. A place for something that it can't hold stays hidden.
public sealed class InstantiatedCardCollection : CardCollection
{
    [Authored] private bool _clickableCards = true;

    private readonly List<CardInstanceFront> _children = [];

    public bool ClickableCards => _clickableCards;

    /// Outside the game, for whoever sets them out.
    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (Shell.Instance is null) ShowPlaceholders();
    }

    private void ShowPlaceholders()
    {
        ClearCards();
        Fill(CardSettings, place => place.CardProxy?.Proto is { } thing ? CreatePlaceholderCard(thing, _cardSettings ?? new()) : null);
        foreach (var view in _cardObjects)
            foreach (var image in view.Object.GetAllInChildren<Image>()) image.Alpha = 1;
    }

    /// The places belong to whoever put them there.
    protected override void ClearCards() => _cardObjects = [];

    protected override int CreateCards(ChestContents chestContents, CardViewSettings settings) =>
        Fill(settings, place => CreateCard(place.CardProxy?.Proto, _cardSettings, chestContents));

    private int Fill(CardViewSettings settings, Func<CardInstanceFront, CardSetup?> create)
    {
        if (_children.Count == 0) Object.GetAllInChildren(_children, false);      // what wakes as one has no active places before
        foreach (var place in _children)
        {
            var card = create(place);
            place.Object.ActiveSelf = card is not null;
            if (card is null) continue;
            var view = place.GetCardInstance();
            ConfigureCardViews(card, settings, view, place.Arrangement?.Proto);
            _cardObjects.Add(view);
        }
        return _cardObjects.Count;
    }

    protected override CardBasic GetCardView() => throw new NotSupportedException("These cards are placed by hand.");
}
