using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.GameData.Features;

namespace Game.Meta;

/// The heroes page: the team that fights above, and below it heroes, spells and all teams as tabs.
public sealed partial class HeroesRootPanel : InventorySubPanelBase
{
    public enum EHeroesPanelTabs { Heroes, Items, Teams }

    private HeroesPanelTabController _tabController = null!;
    private HeroesPanel _heroesPanel = null!;
    private ItemsPanel _itemsPanel = null!;
    private TeamsPanel _teamsPanel = null!;
    private UIElementId _centerToElementId;

    private static bool IsUnlocked => Rozaru.Features.Get()?.IsFeatureUnlockedAndEnabled(FeatureId.Heroes) == true;

    /// What a tutorial points at stands among the heroes.
    public override UIElementId CenterToElementId
    {
        get => _centerToElementId;
        set
        {
            if (_tabController.CurrentTab != EHeroesPanelTabs.Heroes) _tabController.SwitchTab(EHeroesPanelTabs.Heroes);
            _centerToElementId = value;
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        BuildLook();
        foreach (var panel in (MainMenuPanelBase[])[_heroesPanel, _itemsPanel, _teamsPanel]) AddPanelBaseAsTab(panel);
        _tabController.OnInit(SetHeroesTab, EHeroesPanelTabs.Heroes);
        Mark(EHeroesPanelTabs.Heroes, UIElementId.ElementMainmenuHeroespanelHeroesTab);
        Mark(EHeroesPanelTabs.Items, UIElementId.ElementMainmenuHeroespanelSpellsTab);
        Mark(EHeroesPanelTabs.Teams, UIElementId.ElementLoadoutLoadoutStorage);

        void Mark(EHeroesPanelTabs tab, UIElementId id) => TutorialUiElement.Mark(_tabController.GetTabButton(tab)!.Object, id);
    }

    public override void OnInit(int rootIndex, MainMenuScene menuScene, MainMenuSubPanelBookmark? bookmark)
    {
        base.OnInit(rootIndex, menuScene, bookmark);
        _tabController.SwitchTab(EHeroesPanelTabs.Heroes);
    }

    public override int GetBadgeNewCount() => IsUnlocked ? _heroesPanel.GetBadgeNewCount() : 0;
    public override int GetBadgeInfoCount() => IsUnlocked ? _heroesPanel.GetBadgeInfoCount() + _itemsPanel.GetBadgeInfoCount() : 0;

    public void SetHeroesTab(EHeroesPanelTabs tab)
    {
        SetCurrentPanelBaseTab((int)tab);
        ShowTab(tab);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        ShowTeam();
    }

    public override void OnPlayerInventoryChanged() => ShowTeam();

    /// The heroes that the player has chosen, in their places.
    public static List<CharacterTypeId> TeamOf(Player player) => [.. player.ActiveTeam?.Heroes.Select(hero => hero.HeroId) ?? []];

    private void ShowTeam()
    {
        if (Rozaru.Player.Get() is not { MetaGame: not null } player) return;
        var team = TeamOf(player);
        var node = new LinkedList<CardSetup>(team.Select(CollectionPanel.CardOf)).First;
        for (int i = 0; i < _teamCards.Count; i++, node = node?.Next)
        {
            _teamCards[i].Object.ActiveSelf = node is not null;
            _freePlaces[i].ActiveSelf = node is null && i < TeamSelectorUi.TeamHeroCount();
            if (node is not null) _teamCards[i].Setup(node, CardLayoutOption.LevelUpArrowMode(CardLayoutOption.ELevelUpArrowMode.OnlyWhenUpdateIsAvailable));
        }
        var spell = new LinkedList<CardSetup>(SpellsAlong.Of(player).Select(CollectionPanel.CardOf)).First;
        for (int i = 0; i < _spellCards.Count; i++, spell = spell?.Next)
        {
            _spellCards[i].Object.ActiveSelf = spell is not null;
            _freeSpellPlaces[i].ActiveSelf = spell is null;
            if (spell is not null) _spellCards[i].Setup(spell, CardLayoutOption.ShowCardName(false));
        }
        _power.SetNumber(MetaGameTools.CalcShownPower(team, player.ActiveTeam?.HeroLeader ?? 0));
    }
}
