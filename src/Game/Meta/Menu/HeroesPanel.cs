using Engine.Ui;
using Proto;

namespace Game.Meta;

/// The heroes page: the team above, all that the player could meet below.
public sealed partial class HeroesPanel : InventorySubPanelBase
{
    public enum Tab { Heroes, Spells, Gear }

    // Authored
    public Template? TeamCard { get; set; }
    public Template? ListCard { get; set; }

    private readonly List<SceneObject> _freePlaces = [];
    private readonly List<CardBasic> _teamCards = [], _listCards = [];

    // Look
    private Transform _teamRow = null!, _list = null!;
    private Label _power = null!;
    private SceneObject _heroesView = null!, _emptyView = null!;
    private AsyncImageLoader _emptyPicture = null!;
    private TabStrip _tabs = null!;
    private LocalizedTextLabel _emptyText = null!;

    public override MenuPanel TutorialPanelId => MenuPanel.Heroes;

    protected override void OnCreated()
    {
        base.OnCreated();
        BuildLook();
    }

    public override int GetBadgeInfoCount() => Rozaru.Player.Get()?.MetaGame?.HeroesCountToUpgrade() ?? 0;

    public override void OnPlayerInventoryChanged()
    {
        if (Rozaru.Player.Get() is not { MetaGame: { } rules } player) return;
        var team = TeamOf(player);
        Show(_teamCards, TeamCard, _teamRow, team);
        for (int i = 0; i < _freePlaces.Count; i++) _freePlaces[i].ActiveSelf = i >= team.Count;
        Show(_listCards, ListCard, _list, [.. rules.KnownHeroes.OrderBy(hero => player.Inventory.FindHero(hero) is null)]);
        _power.SetNumber((long)MetaGameTools.CalcHeroesPower([.. team], team.FirstOrDefault(), null, null, true));
    }

    /// The heroes that the player has chosen, the leader first.
    public static List<CharacterTypeId> TeamOf(Player player)
    {
        int slot = (int)(player.Inventory?.Teams?.ActiveSlot ?? SavedLoadout.Types.SavedLoadoutSlot.One);
        return slot < player.SavedLoadouts.Count ? [.. player.SavedLoadouts[slot].Heroes.Select(hero => hero.HeroId)] : [];
    }

    /// Cards stay and show other heroes.
    private static void Show(List<CardBasic> cards, Template? template, Transform parent, List<CharacterTypeId> heroes)
    {
        if (template is null) return;
        while (cards.Count < heroes.Count) cards.Add(template.Instantiate<CardBasic>(parent));
        for (int i = 0; i < cards.Count; i++)
        {
            cards[i].Object.ActiveSelf = i < heroes.Count;
            if (i >= heroes.Count) continue;
            cards[i].Setup(CardSetup.CreateHeroCardFromInventory(heroes[i], CardSetup.NotSet, CardSetup.FormatType.Unspecified, null),
                CardLayoutOption.SetActionOnClick(CardLayoutOption.ActionOnClick.ToastText), CardLayoutOption.LevelUpArrowMode(CardLayoutOption.ELevelUpArrowMode.OnlyWhenUpdateIsAvailable));
            (cards[i] as CardsPanelCard)?.SetMode(ModeOf(heroes[i]));
            var hero = heroes[i];
            cards[i].SetOnClickCallback(_ => InspectHeroFullScreenModal.Open().SetHero(NodeOf(hero, heroes)));
        }
    }

    private static LinkedListNode<CardSetup>? NodeOf(CharacterTypeId hero, List<CharacterTypeId> heroes)
    {
        var list = new LinkedList<CardSetup>(heroes.Select(id => CardSetup.CreateHeroCardFromInventory(id, CardSetup.NotSet, CardSetup.FormatType.Unspecified, null)));
        return list.Find(list.First(card => card is HeroCardSetup other && other.HeroId == hero));
    }

    private static CardsPanelCard.Mode ModeOf(CharacterTypeId hero) =>
        hero.GetInventoryHero() is not null ? CardsPanelCard.Mode.Collected
        : hero.GetInventoryHeroCards() is not null ? CardsPanelCard.Mode.Uncollected
        : CardsPanelCard.Mode.Locked;
}
