using Engine.Ui;
using Game.Client;
using Proto;

namespace Game.Meta;

public sealed partial class HeroesPanel
{
    private const int MostPlaces = 5;
    private const float CardWidth = 131, CardGap = 8, TeamCardScale = CardWidth / 160;
    private const float TeamHeight = 318, TabsHeight = 110, Margin = 12, ToolsHeight = 84;
    private const float TeamLeft = 28, TeamTop = 94;      // of the cards, in their panel

    private Transform _teamRow = null!, _heroesList = null!, _spellsList = null!;
    private SceneObject _heroesView = null!, _spellsView = null!, _elementFilter = null!, _heroTypeFilter = null!;
    private LocalizedTextLabel _sortText = null!;
    private Label _power = null!;
    private TabStrip _tabs = null!;

    private sealed class TabStrip : PanelTabController<Tab>;

    private void BuildLook()
    {
        BuildTeam();
        const float tabsTop = TopBarHeight + TeamHeight + 16;
        var list = Kit.Frame(Rect, "panel").Rect.Fill(Margin, NavigationHeight - 40, Margin, tabsTop + TabsHeight - 28);
        var strip = Rect.AddRect("Tabs").Top(TabsHeight, tabsTop, 44);
        _tabs = ShopTabs.Build<TabStrip, Tab>(strip, 0.84f, LocalizationEntries.UI_HEROES, LocalizationEntries.UI_SPELLS);
        _tabs.GetTabButton(Tab.Heroes)!.Badge!.AddNewGetter(() => Rozaru.Player.Get()?.MetaGame?.HeroesNewCount() ?? 0);
        _tabs.GetTabButton(Tab.Heroes)!.Badge!.AddInfoGetter(() => Rozaru.Player.Get()?.MetaGame?.HeroesCountToUpgrade() ?? 0);
        BuildTools(list);
        (_heroesView, _heroesList) = BuildList(list);
        (_spellsView, _spellsList) = BuildList(list);
        _tabs.OnInit(ShowTab, Tab.Heroes);
        _tabs.SwitchTab(Tab.Heroes);
    }

    private void BuildTeam()
    {
        var team = Kit.Frame(Rect, "panel");
        team.Rect.Top(TeamHeight, TopBarHeight, Margin);
        var title = GameKit.Print(team.Transform, 36, MenuTexts.YourTeam);
        title.Rect.Top(56, 34, 40);
        title.Align = TextAlign.Left;
        var power = team.Transform.AddRect("Power").Top(48, 38, 40);
        power.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(10, 0), new Vector2(1, 0.5f)));
        var sign = Kit.Picture(power, "role-attack", 0.6f);
        sign.KeepsAspect = true;
        sign.Object.Add<LayoutElement>(element => element.Preferred = sign.Rect.Size);
        _power = Kit.Print(power, "0", 36);
        _power.Wraps = false;
        _teamRow = team.Transform.AddRect("Cards").Place(new Vector2(0, 1), new Vector2(TeamLeft, -TeamTop), new Vector2(840, 204));
        _teamRow.LocalScale = Vector3.One * TeamCardScale;
        _teamRow.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(CardGap / TeamCardScale, 0), new Vector2(0, 0.5f)));

        for (int i = 0; i < MostPlaces; i++) AddFreePlace(team.Transform, i);
        _teamRow.SiblingIndex = int.MaxValue;
        if (TeamSelectorUi.TeamHeroCount() >= MostPlaces - 1) return;
        var change = GameKit.Button(team.Transform, "neutral", LocalizationEntries.UI_EDIT, OpenTeams, 34);
        change.Rect.Place(new Vector2(1, 1), new Vector2(-34, -TeamTop - 26), new Vector2(230, 110));
        change.Name = "Change team";
    }

    private void OpenTeams() => PushStack<TeamsPanel>();

    /// Seen where the team has nobody yet.
    private void AddFreePlace(Transform team, int index)
    {
        var place = Kit.Frame(team, "row");
        place.Rect.Place(new Vector2(0, 1), new Vector2(TeamLeft + index * (CardWidth + CardGap), -TeamTop), new Vector2(CardWidth, 160));
        var plus = Kit.Picture(place.Transform, "plus");
        place.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (plus.Object, 0.94f)).OnClick.AddListener(OpenTeams);
        _freePlaces.Add(place.Object);
    }

    private void BuildTools(UiRect frame)
    {
        var tools = frame.AddRect("Tools").Top(ToolsHeight, 42, 30);
        tools.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(8, 0), new Vector2(0, 0.5f)));
        var sort = GameKit.Button(tools, "neutral", LocalizationEntries.EMPTY, OnSortClicked, 28);
        sort.Name = "Sort";
        _sortText = sort.Object.GetInChildren<LocalizedTextLabel>()!;
        Place(sort.Rect);
        _elementFilter = AddFilter<ElementalType>(tools, LocalizationEntries.UI_SORT_BY_ELEMENT, LocalizationGlobals.GetLocalizedKey, element => Filter(element, _currentHeroTypeFilter));
        _heroTypeFilter = AddFilter<HeroRoleType>(tools, LocalizationEntries.UI_SORT_BY_ROLE, LocalizationGlobals.GetLocalizedKey, role => Filter(_currentElementFilter, role));
    }

    private static void Place(UiRect tool)
    {
        tool.SizeDelta = new Vector2(218, ToolsHeight);
        tool.Object.Add<LayoutElement>(element => element.Preferred = tool.SizeDelta);
    }

    /// The first value stands for all.
    private static SceneObject AddFilter<T>(UiRect tools, LocalizedKey caption, Func<T, LocalizedKey> name, Action<T> chosen) where T : struct, Enum
    {
        var values = Enum.GetValues<T>();
        var button = Kit.Button(tools, "neutral", " ", null, 28);
        Place(button.Rect);
        var choice = button.Object.Add<DropDown>(made => (made.Button, made.Label, made.MakeList) = (button, button.Object.GetInChildren<Label>()!, Kit.Choices));
        choice.Options.AddRange(values.Select((value, index) => (index == 0 ? LocalizationEntries.UI_ALL : name(value)).GetLocalizedString()));
        choice.SetSilently(0);
        choice.Label.Text = caption.GetLocalizedString();      // says more than "All"
        choice.Changed += index =>
        {
            if (index == 0) choice.Label.Text = caption.GetLocalizedString();
            chosen(values[index]);
        };
        return button.Object;
    }

    private static (SceneObject View, Transform List) BuildList(UiRect frame)
    {
        var scroll = Kit.Scroll(frame, 20);
        scroll.Rect.Fill(26, 44, 26, 46 + ToolsHeight);
        scroll.Content!.Object.Get<Column>()!.Destroy();
        scroll.Content.Object.Add<Grid>(grid => (grid.Columns, grid.Cell, grid.Spacing, grid.Padding, grid.FitsHeight) = (4, new Vector2(160, 254), new Vector2(10, 24), new Vector4(0, 40, 0, 16), true));
        return (scroll.Object, scroll.Content);
    }

    private void ShowTab(Tab tab)
    {
        (_heroesView.ActiveSelf, _spellsView.ActiveSelf) = (tab == Tab.Heroes, tab == Tab.Spells);
        (_elementFilter.ActiveSelf, _heroTypeFilter.ActiveSelf) = (tab == Tab.Heroes, tab == Tab.Heroes);
        ShowSorting();
        ShopTabs.Join(_tabs, tab, 6);
    }

    private void ShowSorting() => _sortText.SetLocalizationReference(_tabs.CurrentTab == Tab.Spells
        ? LocalizationGlobals.GetLocalizedKey(SortingTools.DefaultSpellSorters[_spellSortIndex])
        : LocalizationGlobals.GetLocalizedKey(SortingTools.DefaultHeroSorters[_heroSortIndex]));
}
