using Engine.Ui;
using Game.Battle.Definitions;
using Game.Client;
using Proto;
using ListState = Proto.Config.Hero.Types.ListState;

namespace Game.Meta;

/// The heroes page: the team above, all heroes and spells that the player has or could have below.
public sealed partial class HeroesPanel : InventorySubPanelBase
{
    public enum Tab { Heroes, Spells }

    // Authored
    public Template? TeamCard { get; set; }
    public Template? ListCard { get; set; }

    private static int _heroSortIndex, _spellSortIndex;

    private readonly List<SceneObject> _freePlaces = [];
    private readonly List<CardBasic> _teamCards = [], _heroesCards = [], _spellsCards = [];
    private ElementalType _currentElementFilter;      // 0 shows all
    private HeroRoleType _currentHeroTypeFilter;

    public override MenuPanel TutorialPanelId => MenuPanel.Heroes;

    private static SaveGame.Types.Options? Options => Rozaru.SaveGame.Get()?.Load().Options;

    protected override void OnCreated()
    {
        base.OnCreated();
        _heroSortIndex = (int)Math.Min(Options?.HeroSortIndex ?? 0, SortingTools.DefaultHeroSorters.Length - 1u);
        _spellSortIndex = (int)Math.Min(Options?.SpellSortIndex ?? 0, SortingTools.DefaultSpellSorters.Length - 1u);
        BuildLook();
    }

    public override int GetBadgeNewCount() => Rozaru.Player.Get()?.MetaGame?.HeroesNewCount() ?? 0;
    public override int GetBadgeInfoCount() => Rozaru.Player.Get()?.MetaGame is { } rules ? rules.HeroesCountToUpgrade() + rules.HeroesCountToUnlock() : 0;

    public override void OnPlayerInventoryChanged()
    {
        if (Rozaru.Player.Get() is not { MetaGame: { } rules } player) return;
        ShowTeam(player);
        PopulateHeroes(player, rules);
        PopulateSpells(player, rules);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        if (Rozaru.Player.Get() is { } player) ShowTeam(player);
    }

    /// The heroes that the player has chosen, the leader first.
    public static List<CharacterTypeId> TeamOf(Player player)
    {
        int slot = (int)(player.Inventory?.Teams?.ActiveSlot ?? SavedLoadout.Types.SavedLoadoutSlot.One);
        return slot < player.SavedLoadouts.Count ? [.. player.SavedLoadouts[slot].Heroes.Select(hero => hero.HeroId)] : [];
    }

    private void ShowTeam(Player player)
    {
        var team = TeamOf(player);
        Show(_teamCards, TeamCard, _teamRow, team.Select(CardOf), [], team.Count, OnHeroClick);
        for (int i = 0; i < _freePlaces.Count; i++) _freePlaces[i].ActiveSelf = i >= team.Count && i < TeamSelectorUi.TeamHeroCount();
        _power.SetNumber((long)MetaGameTools.CalcHeroesPower([.. team], team.FirstOrDefault(), null, null, true));
    }

    /// Owned heroes as the player sorts them, then those he has cards of, then those that a level brings.
    private void PopulateHeroes(Player player, MetaGameTools rules)
    {
        var order = Comparer<Proto.Player.Inventory.Types.Hero?>.Create(SortingTools.HeroSorters[SortingTools.DefaultHeroSorters[_heroSortIndex]]);
        var owned = player.Inventory.Heroes.Where(hero => IsListed(hero.Id) && PassesFilters(hero.Id)).Order(order).Select(hero => CardOf(hero.Id)).ToList();
        rules.GetUncollectedHeroIds(out var uncollected, Rarity.Invalid);
        rules.GetLockedHeroIds(out var locked, Rarity.Invalid);
        Show(_heroesCards, ListCard, _heroesList, owned.Concat(InOrder(uncollected.Distinct().Where(IsListed).Select(CardOf))),
            InOrder(locked.Where(IsListed).Select(CardOf), card => rules.GetPlayerLevelToUnlockHero(((HeroCardSetup)card).HeroId)), owned.Count, OnHeroClick);
    }

    private void PopulateSpells(Player player, MetaGameTools rules)
    {
        var order = Comparer<Proto.Player.Inventory.Types.Spell?>.Create(SortingTools.SpellSorters[SortingTools.DefaultSpellSorters[_spellSortIndex]]);
        var owned = player.Inventory.Spells.Where(spell => IsMade(spell.TypeId)).Order(order).Select(spell => CardOf(spell.TypeId)).ToList();
        rules.GetUncollectedSpellIds(out var uncollected, Rarity.Invalid);
        rules.GetLockedSpellIds(out var locked, Rarity.Invalid);
        Show(_spellsCards, ListCard, _spellsList, owned.Concat(InOrder(uncollected.Where(id => IsMade(id) && player.Inventory.FindSpell(id) is null).Select(CardOf))),
            InOrder(locked.Where(IsMade).Select(CardOf), card => rules.GetPlayerLevelToUnlockSpell(((SpellCardSetup)card).SpellId)), owned.Count, OnSpellClick);
    }

    private static bool IsListed(CharacterTypeId id) => NewCharacterAssets.Instance?.GetCharacterAsset(id, true) is not null && World.GetHeroDef(id) is { Visibility: not ListState.Unlisted };
    private static bool IsMade(SpellTypeId id) => NewCharacterAssets.Instance?.GetSpellAsset(id) is not null;

    private bool PassesFilters(CharacterTypeId id) => World.GetHeroDef(id) is { } hero
        && (_currentElementFilter == 0 || hero.ElementalType == _currentElementFilter) && (_currentHeroTypeFilter == 0 || hero.RoleType == _currentHeroTypeFilter);

    private static CardSetup CardOf(CharacterTypeId hero) => CardSetup.CreateHeroCardFromInventory(hero, CardSetup.NotSet, CardSetup.FormatType.Cross, null);
    private static CardSetup CardOf(SpellTypeId spell) => CardSetup.CreateSpellCardFromInventory(spell, CardSetup.NotSet, CardSetup.FormatType.Cross, null);

    private static IEnumerable<CardSetup> InOrder(IEnumerable<CardSetup> cards, Func<CardSetup, int>? level = null) =>
        cards.OrderBy(card => level?.Invoke(card) ?? 0).ThenBy(card => card.GetSortParameter(), StringComparer.InvariantCulture);

    /// Cards stay and show others. Pages of heroes and spells go from one known card to the next.
    private static void Show(List<CardBasic> cards, Template? template, Transform parent, IEnumerable<CardSetup> known, IEnumerable<CardSetup> locked, int owned, Action<CardBasic> clicked)
    {
        if (template is null) return;
        int count = 0;
        for (var node = new LinkedList<CardSetup>(known).First; node is not null; node = node.Next)
        {
            bool isOwned = count < owned;
            var card = Next();
            card.Setup(node, CardLayoutOption.LevelUpArrowMode(isOwned ? CardLayoutOption.ELevelUpArrowMode.OnlyWhenUpdateIsAvailable : CardLayoutOption.ELevelUpArrowMode.Hidden));
            (card as CardsPanelCard)?.SetMode(isOwned ? CardsPanelCard.Mode.Collected : CardsPanelCard.Mode.Uncollected);
        }
        foreach (var setup in locked)
        {
            var card = Next();
            card.Setup(setup, CardLayoutOption.LevelUpArrowMode(CardLayoutOption.ELevelUpArrowMode.Hidden));
            (card as CardsPanelCard)?.SetMode(CardsPanelCard.Mode.Locked);
        }
        for (int i = count; i < cards.Count; i++) cards[i].Object.ActiveSelf = false;

        CardBasic Next()
        {
            if (count == cards.Count)
            {
                cards.Add(template.Instantiate<CardBasic>(parent));
                cards[count].SetOnClickCallback(clicked);
            }
            cards[count].Object.ActiveSelf = true;
            return cards[count++];
        }
    }

    private static void OnHeroClick(CardBasic card)
    {
        if (!SayLocked(card, LocalizationEntries.MSG_REACH_LEVEL_TO_UNLOCK_HERO)) InspectHeroFullScreenModal.Open()?.SetHero(card.CardSetupNode);
    }

    private static void OnSpellClick(CardBasic card)
    {
        if (!SayLocked(card, LocalizationEntries.MSG_REACH_LEVEL_TO_UNLOCK_SPELL)) InspectSpellModal.Open()?.SetSpell(card.CardSetupNode);
    }

    private static bool SayLocked(CardBasic card, LocalizedKey message)
    {
        if (card is not CardsPanelCard { CurrentMode: CardsPanelCard.Mode.Locked } locked) return false;
        if (locked.UnlockedAtLevel != int.MaxValue) TolvenarkFloatingTextManager.ShowToastText("reach_level", message, locked.UnlockedAtLevel);
        return true;
    }

    private void OnSortClicked()
    {
        if (_tabs.CurrentTab == Tab.Spells) _spellSortIndex = (_spellSortIndex + 1) % SortingTools.DefaultSpellSorters.Length;
        else _heroSortIndex = (_heroSortIndex + 1) % SortingTools.DefaultHeroSorters.Length;
        if (Options is { } options) (options.HeroSortIndex, options.SpellSortIndex) = ((uint)_heroSortIndex, (uint)_spellSortIndex);
        Rozaru.SaveGame.Get()?.Save();
        ShowSorting();
        OnPlayerInventoryChanged();
    }

    private void Filter(ElementalType element, HeroRoleType role)
    {
        (_currentElementFilter, _currentHeroTypeFilter) = (element, role);
        OnPlayerInventoryChanged();
    }
}
