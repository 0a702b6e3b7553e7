/*
 * Builds the row of tools above a hero list and turns a set of heroes into the ids to show. Create
 * makes a sort button and two filter drop-downs, and each choice ends in Tell, which raises
 * Changed so that the owner can call Choose again. The filters belong to one instance, but the
 * sort index is static and also kept in the save game's options. A list that comes back into view
 * therefore needs ShowSorting to bring its label up to date.
 */
using Engine.Ui;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Hero = Proto.Player.Inventory.Types.Hero;
using ListState = Proto.Config.Hero.Types.ListState;

namespace Game.Meta;

/// The buttons above a list of heroes: its order, and which element and role it shows.
public sealed class HeroListTools : Component
{
    public const float Height = 84;      // logical units

    /// <summary>
    /// Shared by all instances, so a click in one list changes the order that Choose gives in the
    /// others. It must stay a valid index into DefaultHeroSorters.
    /// </summary>
    private static int _heroSortIndex;

    private LocalizedTextLabel _sortText = null!;
    private DropDown _elementFilter = null!, _heroTypeFilter = null!;
    private ElementalType _currentElementFilter;      // 0 shows all
    private HeroRoleType _currentHeroTypeFilter;

    public event Action? Changed;

    /// <summary>
    /// Null when there is no save game service or no options, so reading falls back to index 0 and
    /// writing is skipped.
    /// </summary>
    private static SaveGame.Types.Options? Options => Rozaru.SaveGame.Get()?.Load().Options;

    public static HeroListTools Create(UiRect parent)
    {
        var tools = AddRow(parent).Object.Add<HeroListTools>();
        tools._sortText = AddSort(tools.Rect, tools.OnSortClicked);
        tools._elementFilter = AddFilter<ElementalType>(tools.Rect, LocalizationEntries.UI_ELEMENT_FILTER, LocalizationGlobals.GetLocalizedKey,
            element => Kit.Piece(InspectHeroFullScreenModal.SignOf(element)), chosen => tools._currentElementFilter = chosen, tools.Tell);
        tools._heroTypeFilter = AddFilter<HeroRoleType>(tools.Rect, LocalizationEntries.UI_ROLE_FILTER, LocalizationGlobals.GetLocalizedKey,
            role => NewCharacterAssets.Instance?.GetHeroTypeIconSprite(role), chosen => tools._currentHeroTypeFilter = chosen, tools.Tell);
        // Limits a saved index to the last sorter: with 4 sorters a stored 9 becomes 3. This must
        // come before ShowSorting, which indexes the array without a check.
        _heroSortIndex = (int)Math.Min(Options?.HeroSortIndex ?? 0, SortingTools.DefaultHeroSorters.Length - 1u);
        tools.ShowSorting();
        return tools;
    }

    public static UiRect AddRow(UiRect parent)
    {
        var row = parent.AddRect("Tools").Top(Height);
        row.Object.Add<Row>(made => (made.Spacing, made.Alignment) = (new Vector2(8, 0), new Vector2(0, 0.5f)));
        return row;
    }

    /// <summary>
    /// The label starts empty, so the caller has to write the name of the order into the label it
    /// gets back.
    /// </summary>
    public static LocalizedTextLabel AddSort(UiRect row, Action clicked)
    {
        var sort = GameKit.Button(row, "neutral", LocalizationEntries.EMPTY, clicked, 28);
        sort.Name = "Sort";
        TutorialUiElement.Mark(sort.Object, UIElementId.ElementLoadoutSorting);
        Place(sort.Rect);
        return sort.Object.GetInChildren<LocalizedTextLabel>()!;
    }

    private static void Place(UiRect tool)
    {
        tool.SizeDelta = new Vector2(222, Height);
        tool.Object.Add<LayoutElement>(element => element.Preferred = tool.SizeDelta);
    }

    /// The first value stands for all.
    private static DropDown AddFilter<T>(UiRect row, LocalizedKey caption, Func<T, LocalizedKey> name, Func<T, Sprite?> sign, Action<T> chosen,
        Action changed) where T : struct, Enum
    {
        // Enum.GetValues sorts by unsigned value, so a member with value 0 comes first.
        // PassesFilters relies on that, because it takes 0 as no filter.
        var values = Enum.GetValues<T>();
        var button = Kit.Button(row, "neutral", " ", null, 28);
        Place(button.Rect);
        var choice = button.Object.Add<DropDown>(made =>
            (made.Button, made.Label, made.MakeList) = (button, button.Object.GetInChildren<Label>()!, MakeList));
        choice.Options.AddRange(values.Select((value, index) => (index == 0 ? LocalizationEntries.UI_ALL : name(value)).GetLocalizedString()));
        choice.SetSilently(0);
        choice.Label.Text = caption.GetLocalizedString();      // says more than "All"
        choice.Changed += index =>
        {
            // Puts the caption back in place of the bare word for all. The choice is stored before
            // the change is told, so a listener that calls Choose at once gets the new filter.
            if (index == 0) choice.Label.Text = caption.GetLocalizedString();
            chosen(values[index]);
            changed();
        };
        return choice;

        SceneObject MakeList(UiRect parent, IReadOnlyList<string> options, Action<int> choose)
        {
            var list = Kit.Choices(parent, options, choose);
            var rows = list.GetInChildren<Column>()!.Transform.Children;
            // Row 0 is the entry for all and gets no sign. The other rows match `values` by index,
            // because the options were added in the same order.
            for (int i = 1; i < rows.Count; i++)
            {
                var picture = rows[i].AddRect("Sign").Center(new Vector2(0, 0.5f), new Vector2(44, 3), new Vector2(52, 52));
                picture.Object.Add<Image>(image => (image.Sprite, image.KeepsAspect, image.TakesHits) = (sign(values[i]), true, false));
            }
            return list;
        }
    }

    /// <summary>
    /// Looks up Changed at the time of the click, so those who subscribe after Create are told too.
    /// </summary>
    private void Tell() => Changed.Tell();

    private void OnSortClicked()
    {
        // Wraps round: with 3 sorters, index 2 goes to 0. The index goes into the options before
        // Save so that the new one is written.
        _heroSortIndex = (_heroSortIndex + 1) % SortingTools.DefaultHeroSorters.Length;
        if (Options is { } options) options.HeroSortIndex = (uint)_heroSortIndex;
        Rozaru.SaveGame.Get()?.Save();
        ShowSorting();
        Tell();
    }

    /// Another list may have been sorted meanwhile.
    public void ShowSorting() => _sortText.SetLocalizationReference(LocalizationGlobals.GetLocalizedKey(SortingTools.DefaultHeroSorters[_heroSortIndex]));

    public List<CharacterTypeId> Choose(IEnumerable<Hero> heroes)
    {
        // The comparer is looked up on each call, so it follows a sort index that another list has
        // changed. Heroes that compare equal keep their incoming order, as Order is stable.
        var order = Comparer<Hero?>.Create(SortingTools.HeroSorters[SortingTools.DefaultHeroSorters[_heroSortIndex]]);
        return [.. heroes.Where(hero => IsListed(hero.Id) && PassesFilters(hero.Id)).Order(order).Select(hero => hero.Id)];
    }

    /// <summary>
    /// Needs both a character asset and a definition marked as listed; a hero that lacks either is
    /// left out, whatever the filters say.
    /// </summary>
    public static bool IsListed(CharacterTypeId id) =>
        NewCharacterAssets.Instance?.GetCharacterAsset(id, true) is not null && World.GetHeroDef(id) is { Visibility: ListState.Listed };

    /// <summary>
    /// Both filters must match, and a hero without a definition fails even when both show all.
    /// </summary>
    private bool PassesFilters(CharacterTypeId id) => World.GetHeroDef(id) is { } hero
        && (_currentElementFilter == 0 || hero.ElementalType == _currentElementFilter)
        && (_currentHeroTypeFilter == 0 || hero.RoleType == _currentHeroTypeFilter);
}
