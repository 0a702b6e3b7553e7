using Game.Floor;
using Game.Ui;

namespace Game.DevTools;

public abstract partial class DebugModalBase<T>
{
    private readonly record struct SearchResult(float Priority, DebugElement Element);

    private Modal? TopModal => Rozaru.Modals.Get()?.GetTopModal(true, ModalName);

    /// Where the menu was opened. They don't follow what opens later.
    private void BuildFilteringTags()
    {
        _tags.Clear();
        if (Host.Scenes.Active is { } scene) _tags.Add(scene.Name);
        if (TopModal is { } top) _tags.Add(top.ModalName);
    }

    private void OnFilterToggled()
    {
        _useFilters = !_useFilters;
        _filterToggle.SetToggle(_useFilters);
        FilterTabs();
        Rebuild();
        SetFilterText();
    }

    private void SetFilterText() => _filterStringText.SetNonLocalizedText("Current Filters: " + (_useFilters ? string.Join(',', _tags) : ""));

    private void SetSearchTolerance(float tolerance)
    {
        _searchTolerance = tolerance;
        _searchToleranceText.SetNonLocalizedText($"Tolerance: {tolerance}");
    }

    /// A page without anything to show has no tab. When that was the open one, the next that is left opens.
    private void FilterTabs()
    {
        foreach (var (id, tab) in _pageTabs) tab.Object.ActiveSelf = !_useFilters
            || _pages[id].FulfilsFilter(_tags) && !_pages[id].AreAllChildrenFiltered(_tags);
        var next = _currentPage;
        for (int i = Enum.GetValues<T>().Length; i > 0 && !(_pageTabs.TryGetValue(next, out var tab) && tab.Object.ActiveSelf); i--)
            next = EnumTools.CycleOne(next);
        SetPage(next, true);
    }

    /// Over all pages, the best match of each last. Nothing to search for shows the open page again.
    public void OnSearch(string searchString, bool force)
    {
        string text = searchString.ToLowerInvariant();
        if (!force && text == _searchString) return;
        _searchString = text;
        _tabScroll.Object.ActiveSelf = text.Length == 0;
        _searchInProgressText.Object.ActiveSelf = text.Length > 0;
        if (text.Length == 0)
        {
            Rebuild();
            return;
        }

        var words = text.Split((char[]?)null);
        var found = new List<DebugElement>();
        foreach (var page in _pages.Values)
        {
            var results = page.Elements.Where(element => element.ShowInSearch && (!_useFilters || element.FulfilsFilter(_tags)))
                .Select(element => new SearchResult(Score(element, words), element)).Where(result => result.Priority > _searchTolerance)
                .OrderBy(static result => result.Priority).ToList();
            if (results.Count == 0) continue;
            found.Add(new DebugTitle(page.PageTitle));
            found.AddRange(results.Select(static result => result.Element));
        }
        ShowElements(found);
    }

    private static float Score(DebugElement element, string[] words) =>
        words.Sum(word => element.TitleSearchStrings.Aggregate(0f, (best, title) => MathF.Max(best, StringTools.LevenshteinDistance(title, word))))
            / words.Length;
}
