/*
 * Shows the build menu with two tabs over one shared grid of cards. Build makes the frame, and
 * Setup, called once the modal is open, sorts the available objects into the tabs, makes enough
 * cards for the fuller one and picks the tab to begin with. From then on each tab change goes
 * through OnTabChanged, which refills the same cards. Choosing a card passes its id to the
 * callback and closes the modal.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.GameData.HomeBase;

namespace Game.Meta;

/// What can be built next, with its price: buildings, and what makes the city pretty. Whoever opened it looks for a place.
[Dialog("HomeBase/AddBuildingModal", TapOutsideToClose = true, UseDefaultFade = false)]
public sealed partial class AddBuildingModal : Modal
{
    public enum EAddBuildingTabs { Building, Decors }

    private const float Appearing = 0.45f;                                                            // seconds
    private const float Top = 250, Bottom = 40, TabsHeight = 106, Edge = 6;              // logical units

    private readonly Dictionary<EAddBuildingTabs, List<AddBuildingCell.CellData>> _buildingsByTabs = [];
    /// <summary>
    /// Shared by both tabs and as long as the fuller one needs. Cards are hidden and filled again,
    /// not destroyed, when the tab changes.
    /// </summary>
    private readonly List<AddBuildingCell> _localCellsPool = [];
    private AddBuildingTabController _tabController = null!;
    private Action<ulong>? _onSelected;
    private UiRect _list = null!;
    private ScrollView _scroll = null!;

    public static AddBuildingModal Open() => UIModalService.Open<AddBuildingModal>();

    protected override void Build()
    {
        var screen = Transform.AddRect("Screen").Fill();
        var fade = screen.Object.Add<CanvasGroup>();
        fade.Alpha = 0;
        fade.FadeTo(1, Appearing).SetTime(TweenTime.Unscaled);
        // The panel begins at 250 + 106 - 22 = 334, while the tabs reach down to 356, so the two
        // overlap by 22 and look joined.
        var panel = Kit.Frame(screen, "panel").Rect.Fill(16, Bottom, 16, Top + TabsHeight - 22);
        _scroll = Kit.Scroll(panel, 0);
        _scroll.Rect.Fill(24, 34, 24, 34);
        _list = _scroll.Content!;
        // The scroll content comes with a column layout. It has to go before the grid is added, or
        // both would arrange the same cards.
        _list.Object.Get<Column>()!.Destroy();
        _list.Object.Add<Grid>(grid => (grid.Columns, grid.Cell, grid.Spacing, grid.Padding, grid.Alignment, grid.FitsHeight) =
            (3, new Vector2(AddBuildingCell.Width, AddBuildingCell.Height), new Vector2(14, 18), new Vector4(4, 12, 4, 14), new Vector2(0.5f, 1), true));
        _tabController = TabStrips.Build<AddBuildingTabController, EAddBuildingTabs>(screen.AddRect("Tabs").Top(TabsHeight, Top, 44), 0.84f,
            LocalizationEntries.UI_BUILDINGS_TAB, LocalizationEntries.UI_DECORS_TAB);

        var (cloth, _) = GameKit.Ribbon(screen, 56, 112, LocalizationEntries.MENU_HOME_BUILD);
        cloth.Center(new Vector2(0.5f, 1), new Vector2(0, -176), new Vector2(480, 116));
        var close = GameKit.Icon(screen, "close");
        close.Rect.Center(Vector2.One, new Vector2(-62, -180), close.Rect.Size);
        CloseButton = close;
    }

    public void Setup(HomeBaseServerRepository repository, ulong suggestedBuildingId, Action<ulong> onSelectCallback)
    {
        _onSelected = onSelectCallback;
        // Fresh lists for each tab, so a second Setup doesn't add to the first, and a tab with
        // nothing in it still has an entry to look up.
        foreach (var tab in Enum.GetValues<EAddBuildingTabs>()) _buildingsByTabs[tab] = [];
        var first = EAddBuildingTabs.Building;
        foreach (var entry in repository.GetAvailableObjectsToBuild())
        {
            // Leaves out ids without a config and the base itself, which isn't something to build
            // here.
            if (HomeBaseServerRepository.GetHomeBaseObjectConfig(entry.ObjectId) is not { Type: not HomeBaseObjectType.Base } config) continue;
            var tab = config.Type == HomeBaseObjectType.Decoration ? EAddBuildingTabs.Decors : EAddBuildingTabs.Building;
            bool isSuggested = entry.ObjectId == suggestedBuildingId;
            // The suggested building goes to the front of its tab; the others keep the order of
            // the repository.
            _buildingsByTabs[tab].Insert(isSuggested ? 0 : _buildingsByTabs[tab].Count, new(entry.ObjectId, config, entry, isSuggested));
            // The modal opens on the tab that holds the suggestion, or on buildings if nothing
            // matches.
            if (isSuggested) first = tab;
        }
        int most = _buildingsByTabs.Values.Max(entries => entries.Count);
        // With nothing to build the modal closes at once, and the callback isn't called.
        if (most == 0)
        {
            Close();
            return;
        }
        while (_localCellsPool.Count < most) _localCellsPool.Add(AddBuildingCell.Create(_list, OnSelectToBuild));
        // The cards must exist by now, because OnTabChanged fills only those already in the pool.
        _tabController.OnInit(OnTabChanged, first);
        _tabController.SwitchTab(first);
    }

    private void OnTabChanged(EAddBuildingTabs tab)
    {
        TabStrips.Join(_tabController, tab, Edge);
        _scroll.Position = Vector2.Zero;
        var entries = _buildingsByTabs[tab];
        // With 8 buildings and 3 decors there are 8 cards; on the decor tab the first 3 are filled
        // and the other 5 are hidden.
        for (int i = 0; i < _localCellsPool.Count; i++)
            if (i < entries.Count) _localCellsPool[i].Setup(entries[i], i);
            else _localCellsPool[i].Object.ActiveSelf = false;
    }

    private void OnSelectToBuild(AddBuildingCell cell)
    {
        // The choice is reported first, while the modal is still open.
        _onSelected?.Invoke(cell.Data.Id);
        Close();
    }
}

public sealed class AddBuildingTabController : PanelTabController<AddBuildingModal.EAddBuildingTabs>;
