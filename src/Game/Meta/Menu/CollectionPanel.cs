using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// A page of cards: what the player has, and below it what he could have.
public abstract class CollectionPanel : InventorySubPanelBase
{
    private const int Columns = 4;

    private readonly List<CardsPanelCard> _collected = [], _uncollected = [];
    private SceneObject _uncollectedHeadline = null!, _nothingText = null!;
    private Transform _portraitRootCollected = null!, _portraitRootUncollected = null!;
    private Template _cardTemplate = null!;

    private protected ScrollView Scroll { get; private set; } = null!;

    internal static CardSetup CardOf(CharacterTypeId hero) => CardSetup.CreateHeroCardFromInventory(hero, CardSetup.NotSet, CardSetup.FormatType.Cross, null);
    internal static CardSetup CardOf(SpellTypeId spell) => CardSetup.CreateSpellCardFromInventory(spell, CardSetup.NotSet, CardSetup.FormatType.Cross, null);

    internal static string NameOf(CardSetup card) => card is HeroCardSetup hero ? hero.HeroId.ToString() : ((SpellCardSetup)card).SpellId.ToString();

    private protected void BuildList(LocalizedKey nothing)
    {
        _cardTemplate = Engine.Assets.LoadNow<Template>("Cards/HeroCardWithBar").Result!;
        Scroll = Kit.Scroll(Rect, 12);
        Scroll.Rect.Fill(0, 0, 0, HeroListTools.Height + 4);
        var none = GameKit.Print(Scroll.Content!, 32, nothing, isSecond: true);
        none.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, 160));
        _nothingText = none.Object;
        _portraitRootCollected = AddGrid("Collected");
        var headline = GameKit.Print(Scroll.Content!, 34, LocalizationEntries.UI_UNCOLLECTED_HEROES);
        headline.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, 56));
        _uncollectedHeadline = headline.Object;
        _portraitRootUncollected = AddGrid("Uncollected");
    }

    private UiRect AddGrid(string name)
    {
        var place = Scroll.Content!.AddRect(name);
        place.Object.Add<Grid>(grid =>
            (grid.Columns, grid.Cell, grid.Spacing, grid.Padding) = (Columns, new Vector2(160, 254), new Vector2(10, 24), new Vector4(0, 16, 0, 16)));
        return place;
    }

    /// Pages of heroes and spells go from one known card to the next.
    private protected void Show(IReadOnlyCollection<CardSetup> owned, IEnumerable<CardSetup> uncollected, IEnumerable<CardSetup> locked)
    {
        var known = Chain(owned.Concat(uncollected));
        Fill(_collected, _portraitRootCollected, known.Take(owned.Count).Select(node => (node, CardsPanelCard.Mode.Collected)));
        Fill(_uncollected, _portraitRootUncollected,
            known.Skip(owned.Count).Select(node => (node, CardsPanelCard.Mode.Uncollected))
                .Concat(Chain(locked).Select(node => (node, CardsPanelCard.Mode.Locked))));
        _nothingText.ActiveSelf = owned.Count == 0;
        _uncollectedHeadline.ActiveSelf = _uncollected.Exists(card => card.Object.ActiveSelf);
    }

    private static List<LinkedListNode<CardSetup>> Chain(IEnumerable<CardSetup> cards)
    {
        var chain = new LinkedList<CardSetup>();
        return [.. cards.Select(chain.AddLast)];
    }

    /// Cards stay and show others.
    private void Fill(List<CardsPanelCard> cards, Transform parent, IEnumerable<(LinkedListNode<CardSetup>, CardsPanelCard.Mode)> shown)
    {
        int count = 0;
        foreach (var (node, mode) in shown)
        {
            if (count == cards.Count)
            {
                cards.Add(_cardTemplate.Instantiate<CardsPanelCard>(parent));
                cards[count].SetOnClickCallback(OnCardClick);
            }
            var card = cards[count++];
            card.Object.ActiveSelf = true;
            card.Setup(node, CardLayoutOption.LevelUpArrowMode(mode == CardsPanelCard.Mode.Collected
                ? CardLayoutOption.ELevelUpArrowMode.OnlyWhenUpdateIsAvailable : CardLayoutOption.ELevelUpArrowMode.Hidden),
                CardLayoutOption.ShowCardName(DebugGlobals.ShowHeroesNames));
            card.SetMode(mode);
            card.Name = NameOf(node.Value);
            MarkAlong(card, mode == CardsPanelCard.Mode.Collected && ComesAlong(node.Value));
        }
        for (int i = count; i < cards.Count; i++) cards[i].Object.ActiveSelf = false;
    }

    /// Those are framed, and have a tick.
    private protected virtual bool ComesAlong(CardSetup card) => false;

    private static void MarkAlong(CardsPanelCard card, bool comesAlong)
    {
        var mark = card.Transform.Find("Along");
        if (mark is null && comesAlong)
        {
            var frame = Kit.Picture(card.Transform, "select");
            frame.Name = "Along";
            frame.Kind = ImageKind.Sliced;
            frame.Rect.Fill(-6, 46, -6, -6);      // the next card's frame is near
            var tick = Kit.Picture(frame.Transform, "check");
            tick.Rect.Center(Vector2.One, new Vector2(-24, -24), tick.Rect.Size * (60 / tick.Rect.Height));
            mark = frame.Transform;
        }
        if (mark is not null) mark.Object.ActiveSelf = comesAlong;
    }

    private protected abstract void OnCardClick(CardBasic card);

    private protected static IEnumerable<CardSetup> InOrder(IEnumerable<CardSetup> cards, Func<CardSetup, int>? level = null) =>
        cards.OrderBy(card => level?.Invoke(card) ?? 0).ThenBy(card => card.GetSortParameter(), StringComparer.InvariantCulture);

    /// The card of one who must be found yet says which level brings him.
    private protected static bool SayLocked(CardBasic card, LocalizedKey message)
    {
        if (card is not CardsPanelCard { CurrentMode: CardsPanelCard.Mode.Locked } locked) return false;
        TolvenarkFloatingTextManager.ShowToastText("reach_level", message, locked.UnlockedAtLevel);
        return true;
    }

    private protected CardsPanelCard? FindCard(Func<CardSetup, bool> isIt) =>
        _collected.Concat(_uncollected).FirstOrDefault(card => card.Object.ActiveSelf && isIt(card.CardSetup));
}
