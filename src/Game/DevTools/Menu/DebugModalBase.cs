using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.DevTools;

/// The base of the developers' menus: pages of buttons, switches and sliders, searched by words and narrowed to what fits the place where the menu was opened.
public abstract partial class DebugModalBase<T> : Modal where T : struct, Enum
{
    public const float DefaultWidth = 280, DefaultHeight = 60;      // logical units

    private const float TopHeight = 330;

    public static readonly Color DefaultColor = ColorTools.FromHex(0xFF72E034);

    private static readonly Vector4 LayoutPadding = new(8, 8, 8, 8);
    private static readonly Vector2 LayoutElementsOffset = new(8, 8);

    private readonly Dictionary<TemplateType, List<Component>> _templates = new()
    {
        [TemplateType.NormalButton] = [], [TemplateType.CheckBox] = [], [TemplateType.Slider] = [], [TemplateType.Title] = [],
    };
    private readonly Dictionary<T, DebugPage> _pages = [];
    private readonly Dictionary<T, ScalingButton> _pageTabs = [];
    private readonly List<Component> _shownElements = [];
    private readonly HashSet<string> _tags = [];
    private UiRect _buttonGroup = null!;
    private ScrollView _tabScroll = null!;
    private LocalizedTextLabel _optionText = null!, _searchToleranceText = null!, _filterStringText = null!, _searchInProgressText = null!;
    private ScalingButton _filterToggle = null!;
    private T _currentPage;
    private bool _pagesSetup, _useFilters = true, _pendingRelayout;
    private float _searchTolerance = 0.6f;
    private string _searchString = "";

    protected T CurrentPage => _currentPage;

    protected override void Build()
    {
        UseDefaultFade = false;
        var content = Transform.AddRect("Content").Fill();
        GameKit.Cover(content, new Color(0.12f, 0.12f, 0.16f, 0.97f));
        CloseButton = GameKit.Icon(content, "close");
        CloseButton.Rect.Place(Vector2.One, new Vector2(-8, -8), new Vector2(96, 96));

        var search = Kit.Field(content, "", "Search");
        search.Rect.Place(new Vector2(0, 1), new Vector2(8, -8), new Vector2(380, 90));
        search.Changed += text => OnSearch(text, false);
        _searchToleranceText = GameKit.Text(content, 22);
        _searchToleranceText.Rect.Place(new Vector2(0, 1), new Vector2(400, -8), new Vector2(240, 30));
        var tolerance = Kit.Slider(content, _searchTolerance, value =>
        {
            SetSearchTolerance(value);
            OnSearch(_searchString, true);
        });
        tolerance.Rect.Place(new Vector2(0, 1), new Vector2(400, -40), new Vector2(240, 60));

        _filterToggle = MakeSwitch(content);
        _filterToggle.OnClick.AddListener(OnFilterToggled);
        _filterToggle.Rect.Place(new Vector2(0, 1), new Vector2(8, -110), new Vector2(200, 90));
        SetText(_filterToggle, "Filter");
        _filterStringText = GameKit.Text(content, 22);
        _filterStringText.Rect.Place(new Vector2(0, 1), new Vector2(220, -130), new Vector2(540, 50));
        _searchInProgressText = GameKit.Text(content, 28);
        _searchInProgressText.SetNonLocalizedText("Searching all pages");
        _searchInProgressText.Rect.Top(60, 230);
        _optionText = GameKit.Text(content, 22);
        _optionText.Rect.Bottom(40, 4);

        _tabScroll = Kit.Strip(content.AddRect("Tabs").Top(100, 210), 8);
        _buttonGroup = Kit.Scroll(content.AddRect("Elements").Fill(0, 44, 0, TopHeight)).Content!.AddRect("Flow");
        _searchInProgressText.Object.ActiveSelf = false;
        SetSearchTolerance(_searchTolerance);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        BuildFilteringTags();
        SetupPages();
        FilterTabs();
        Rebuild();
        if (_pageTabs.TryGetValue(_currentPage, out var tab)) tab.SetDimmed(true);
        _filterToggle.SetToggle(_useFilters);
        SetFilterText();
    }

    protected override void Update()
    {
        base.Update();
        if (!_pendingRelayout) return;
        _pendingRelayout = false;
        _buttonGroup.SetWidth(((UiRect)_buttonGroup.Parent!).Width);
        LayoutTools.LayoutMixedElementsHorizontally(_buttonGroup, LayoutPadding, LayoutElementsOffset, LayoutTools.LayoutElementsAlignment.Center);
    }

    public override void OnBackPressed() => OnClosePressed();

    // Pages

    public DebugPage AddPage(string title, T page, bool showOptions)
    {
        var made = new DebugPage(page, title, showOptions);
        AddPageTab(made, title);
        return made;
    }

    public void AddPageTab(DebugPage page, string title)
    {
        _pages.Add(page.PageId, page);
        var tab = GameKit.Button(_tabScroll.Content!, "neutral", textSize: 24);
        tab.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(200, 90));
        SetText(tab, title);
        tab.OnClick.AddListener(() =>
        {
            SetPage(page.PageId, true);
            tab.SetDimmed(true);
        });
        _pageTabs.Add(page.PageId, tab);
    }

    /// Menus add their pages and call this last: it adds what the dialog or the scene below has, and opens there.
    protected virtual void SetupPages()
    {
        _pagesSetup = true;
        string title = "";
        object? context = TopModal;
        if (context is IDebugModalContext<T>) title = TopModal!.ModalName;
        else if ((context = Host.Scenes.Active?.FindFirstRootComponent<SceneRoot>()) is Component root) title = root.Object.Name;
        if (context is not IDebugModalContext<T> contributor) return;

        var page = new DebugPage(GetContextEnumValue(), title);
        if (!contributor.AddElements(page)) return;
        AddPageTab(page, title);
        _currentPage = page.PageId;
    }

    protected virtual T GetContextEnumValue() => throw new NotImplementedException($"{GetType().Name} has no page for the place where it is opened.");

    public virtual void SetPage(T newPage, bool build)
    {
        if (newPage.Equals(_currentPage)) return;
        if (_pagesSetup && _pageTabs.TryGetValue(_currentPage, out var tab)) tab.SetDimmed(false);
        _currentPage = newPage;
        if (_pagesSetup && build) Rebuild();
    }

    public virtual void Rebuild()
    {
        var place = _tabScroll.Position;
        var page = _pages.GetValueOrDefault(_currentPage);
        _optionText.Enabled = page?.ShowOptionText == true;
        ShowElements(page?.Elements ?? []);
        _tabScroll.Position = place;
    }

    // Widgets

    private void ShowElements(IReadOnlyList<DebugElement> elements)
    {
        foreach (var widget in _shownElements) widget.Object.ActiveSelf = false;
        if (_pages.TryGetValue(_currentPage, out var page)) page.Elements.ForEach(static element => element.Reset());
        _shownElements.Clear();
        foreach (var element in elements)
        {
            if (_useFilters && !element.FulfilsFilter(_tags)) continue;
            var widget = GetTemplate(element.TemplateType);
            widget.Transform.SiblingIndex = _shownElements.Count - 1;
            element.Setup(widget);
        }
        _pendingRelayout = true;
    }

    /// One that nobody shows now, or a new one.
    private Component GetTemplate(TemplateType type)
    {
        var widget = _templates[type].FindLast(static made => !made.Object.ActiveSelf);
        if (widget is null) _templates[type].Add(widget = Make(type));
        widget.Object.ActiveSelf = true;
        _shownElements.Add(widget);
        return widget;
    }

    private Component Make(TemplateType type)
    {
        float row = _buttonGroup.Width - LayoutPadding.X - LayoutPadding.Z - LayoutElementsOffset.X;
        if (type == TemplateType.Slider) return DebugSliderWidget.Create(_buttonGroup, new Vector2(row, 90));
        if (type == TemplateType.Title)
        {
            var title = GameKit.Text(_buttonGroup, 30);
            title.Rect.Place(new Vector2(0, 1), Vector2.Zero, new Vector2(row, DefaultHeight));
            return title;
        }
        var button = type == TemplateType.CheckBox ? MakeSwitch(_buttonGroup) : GameKit.Button(_buttonGroup, "neutral", textSize: 24);
        button.Rect.SizeDelta = new Vector2(DefaultWidth, 90);
        button.Object.GetInChildren<LocalizedTextLabel>()!.SmallestSize = 16;      // names of the code can be long
        return button;
    }

    /// Bears a tick while it is on.
    private static ScalingButton MakeSwitch(Transform parent)
    {
        var button = GameKit.Button(parent, "neutral", textSize: 24);
        var check = Kit.Picture(button.Transform, "check", 0.5f);
        check.Rect.Center(Vector2.One, new Vector2(-22, -22), check.Rect.SizeDelta);
        (button.ToggleOnObject, button.ToggleOffObject) = (check.Object, button.Transform.AddRect("Off").Object);
        return button;
    }
}
