/*
 * Keeps one HomeBaseBuilding for each known element of the backend's city, and gives the lively
 * things on the island their turns to move. It starts asleep; Sleep(false) shows the land and runs
 * the same reconciliation that the player's change event runs, which matches elements to buildings
 * by Uid. While awake, Update follows the camera, hands a few moves round _order and then sorts
 * that list by depth, which also sets the drawing order. A selection holds the camera still from
 * HoldSelected until OnBuildingInfoClose, and those two must stay in balance.
 */
using Engine.Ui;
using Game.Floor;
using Proto.Extensions;
using Proto.Player.PlayerHomeBase;

namespace Game.Meta;

/// The city on its island: keeps what stands there in step with the backend, and hears every touch on it.
public sealed partial class HomeBase : Component
{
    /// A cell in units of the land.
    public const float Cell = 60;

    /// <summary>
    /// Counts only turns in which Live reports a change, so things that stand still or are out of
    /// sight don't use it up.
    /// </summary>
    private const int MovesPerFrame = 3;
    private const float FocusSize = 1.2f;      // of the land, on a building that somebody asked for

    private readonly List<HomeBaseBuilding> _homeBaseObjects = [];
    private readonly Dictionary<ILively, double> _lively = [];      // and when each moved last
    /// <summary>
    /// Serves twice: as the ring that MoveNext walks and as the drawing order that SortByDepth
    /// keeps. AddLively and RemoveHomeObjectLocally change it together with _lively, since MoveNext
    /// looks up in one what it finds in the other.
    /// </summary>
    private readonly List<ILively> _order = [];
    /// <summary>
    /// The index that had the last turn. MoveNext steps on and wraps before it reads, so a list
    /// that has become shorter can't put it out of range.
    /// </summary>
    private int _nextToMove;
    /// <summary>
    /// Seconds spent awake. It stands still during sleep, so waking doesn't look like a long gap to
    /// what lives here.
    /// </summary>
    private double _time;
    private bool _isInitialized;

    public HomeBaseServerRepository Repository { get; } = new();
    public HomeBaseGridController Grid { get; } = new();
    public ScrollAndPinch CameraControl { get; private set; } = null!;
    public IReadOnlyList<HomeBaseBuilding> HomeBaseObjects => _homeBaseObjects;
    [NotAuthored] public HomeBaseUI UI { get; set; } = null!;
    [NotAuthored] public HomeBaseBuilding? LastInteractedObject { get; private set; }

    /// Its dialog is open.
    [NotAuthored] public HomeBaseBuilding? ObjectInSelectionMode { get; private set; }
    /// <summary>
    /// True from the start, or the first Sleep(false) would return early and never show the land.
    /// </summary>
    public bool IsSleeping { get; private set; } = true;
    public bool IsInEditMode { get; private set; }
    public bool CanSelectObject => !IsInEditMode && !ObjectInSelectionMode.Exists() && Rozaru.Modals.Get()?.IsModalOpen() != true;

    protected override void OnCreated()
    {
        Grid.Setup(Rozaru.GameData.Get()?.HomeBaseSettings?.Data);
        // The land has to exist before the camera is added, because the camera is handed _land.
        BuildLand();
        CameraControl = Object.Add<ScrollAndPinch>(camera => camera.Land = _land);
        // These free states lie at the bottom, so that the pushes in HoldSelected have something
        // to revert to.
        CameraControl.PushScrollState(ScrollAndPinch.ScrollState.Free);
        CameraControl.PushZoomState(ScrollAndPinch.ZoomState.Free);
        if (Rozaru.GameData.Get()?.HomeBaseSettings?.Data is { CameraStartPosition: { } start, CameraPitchRange: { } pitch })
            CameraControl.StartAbove(start, pitch.Min);
        Object.Add<AmbientLifeController>().Setup(this);
        BuildOverlay();
        _land.Object.ActiveSelf = false;
        if (Rozaru.Player.Get() is { } player) player.HomeBaseChangedEvent += OnHomeBaseChangedEvent;
    }

    protected override void OnDestroyed()
    {
        if (Rozaru.Player.Get() is { } player) player.HomeBaseChangedEvent -= OnHomeBaseChangedEvent;
        _picture?.Release();
        _props?.Destroy();
    }

    /// Asleep, nothing of the island draws, moves or listens.
    public void Sleep(bool sleep)
    {
        if (sleep == IsSleeping) return;
        IsSleeping = sleep;
        // The flag is already set here, and must be: OnHomeBaseChangedEvent, called last on
        // waking, does nothing while IsSleeping is true. That call also catches up on changes that
        // came in during sleep.
        _land.Object.ActiveSelf = !sleep;
        LoadIsland();
        if (!sleep) PlantWood();
        if (sleep && IsInEditMode) OnFinishEditMode();
        if (!sleep) OnHomeBaseChangedEvent();
    }

    private void OnHomeBaseChangedEvent()
    {
        if (IsSleeping || Repository.GetCity() is not { } city) return;
        // Local objects are spared, since the backend doesn't know them yet and would seem to have
        // dropped them. The copy by ToList is needed because RemoveHomeObjectLocally takes items
        // out of the list that is being searched.
        foreach (var gone in _homeBaseObjects.Where(known => !known.IsLocalObject && city.CityElements.All(element => element.Uid != known.Uid)).ToList())
            RemoveHomeObjectLocally(gone);
        foreach (var element in city.CityElements)
            if (Find(element) is { } known) known.UpdateCityElement(element, false);
            else if (HomeBaseServerRepository.GetHomeBaseObjectConfig(element.ObjectId) is not null) CreateHomeBaseObject(element, false);
        if (_isInitialized) return;
        _isInitialized = true;
        Rozaru.HomeBase.Get()?.OnCityInitialized();
    }

    /// <summary>
    /// Null in gives null out, so callers may pass on an element they didn't find. An object that
    /// isn't bought yet is not found by its Uid.
    /// </summary>
    public HomeBaseBuilding? Find(CityElement? element) =>
        element is null ? null : _homeBaseObjects.Find(known => !known.IsLocalObject && known.Uid == element.Uid);

    private HomeBaseBuilding CreateHomeBaseObject(CityElement element, bool isLocal)
    {
        var type = HomeBaseServerRepository.GetHomeBaseObjectConfig(element.ObjectId)?.Type ?? default;
        var template = Engine.Assets.LoadNow<Template>(HomeBaseConfig.GetBasicTemplate(type).Address).Result!;
        var made = template.Instantiate<HomeBaseBuilding>(_standing, building => building.Object.Name = $"Element {element.Uid}");
        // Setup gives the building its home and data before it joins the lists, as Update could
        // otherwise ask an unprepared one to live. Listeners are told last, when Find already
        // knows it.
        made.Setup(this, element, isLocal);
        _homeBaseObjects.Add(made);
        AddLively(made);
        Rozaru.HomeBase.Get()?.OnCityElementAdded(made);
        return made;
    }

    public void RemoveHomeObjectLocally(HomeBaseBuilding building)
    {
        // Edit mode lets go first and the object is destroyed last, so the listeners in between
        // still get a living building whose cells are already free.
        if (_objectInEditMode == building) ClearEditModeObject();
        Grid.TryRemoveObjectFromGrid(building);
        Rozaru.HomeBase.Get()?.OnCityElementRemoved(building);
        _homeBaseObjects.Remove(building);
        _lively.Remove(building);
        _order.Remove(building);
        if (LastInteractedObject == building) LastInteractedObject = null;
        building.Object.Destroy();
    }

    /// Makes something that lives on the island, without being built there.
    public T AddLively<T>(string name) where T : Component, ILively, new()
    {
        var made = _standing.AddRect(name).Object.Add<T>();
        AddLively(made);
        return made;
    }

    private void AddLively(ILively lively)
    {
        // Counting from now keeps the first turn from getting all the time since the island first
        // woke.
        _lively[lively] = _time;
        _order.Add(lively);
    }

    protected override void Update()
    {
        if (IsSleeping) return;
        _time += Clock.UnscaledDelta;
        UpdateHold();
        FollowEye();
        ShowSea();
        // Behind an open dialog the sea and the camera go on, but nothing gets a turn and nothing
        // is sorted.
        if (Rozaru.Modals.Get()?.IsModalOpen() == true) return;
        int moves = MovesPerFrame;
        // At most one turn per thing and frame. With 40 things of which 35 are out of sight, it
        // passes over those and stops after the third that moved. An empty list skips the loop,
        // which also spares MoveNext a modulo by zero.
        for (int tries = _order.Count; tries > 0 && moves > 0; tries--)
            if (MoveNext()) moves--;
        SortByDepth();
    }

    /// Those that are out of sight wait until they come back.
    private bool MoveNext()
    {
        var next = _order[_nextToMove = (_nextToMove + 1) % _order.Count];
        var place = Transform.PointToLocal((Vector2)next.Transform.Position);
        // The margin beyond the view is two cells sideways (120) and three up and down (180), so
        // that something tall or wide isn't stopped while part of it still shows.
        if (!next.Transform.Object.ActiveSelf || MathF.Abs(place.X) > Rect.Width / 2 + Cell * 2 || MathF.Abs(place.Y) > Rect.Height / 2 + Cell * 3)
            return false;
        // After ten seconds out of sight it gets 0.5, not 10, and so goes on from about where it
        // was instead of leaping.
        bool hasMoved = next.Live((float)Math.Min(0.5, _time - _lively[next]));
        _lively[next] = _time;
        return hasMoved;
    }

    /// <summary>
    /// Insertion sort, largest Depth first, so that what stands nearer is drawn over what is behind
    /// it. Depths 5, 9, 7 become 9, 5, 7 and then 9, 7, 5. Equal depths are not swapped, so
    /// neighbours in one row don't flicker.
    /// </summary>
    private void SortByDepth()
    {
        bool wasSorted = true;
        for (int i = 1; i < _order.Count; i++)      // they are nearly in order, for nobody runs
            for (int at = i; at > 0 && _order[at - 1].Depth < _order[at].Depth; at--)
            {
                (_order[at - 1], _order[at]) = (_order[at], _order[at - 1]);
                wasSorted = false;
            }
        if (wasSorted) return;
        // Each is sent to the end in turn, which leaves the siblings in the order of the list. The
        // edited building gets buried by this and has to be raised again.
        foreach (var lively in _order) lively.Transform.SiblingIndex = int.MaxValue;
        RaiseEdited();
    }

    private void RaiseEdited()
    {
        if (_objectInEditMode is null) return;
        Marks.Parent!.SiblingIndex = int.MaxValue;
        _objectInEditMode.Transform.SiblingIndex = int.MaxValue;
    }

    // What others ask of the city

    /// Asleep too: the button to the city shows it. Its narrators call as its buildings do.
    public int CalculateBadgeCount()
    {
        int count = Rozaru.Player.Get()?.MetaGame?.CalculateQuestLineBadgeCount() ?? 0;
        var known = Repository.MetaData?.ElementsMetadata;
        if (Repository.GetCity() is not { } city) return count;
        // Reads the repository's data and not the buildings, which may not have been made yet. A
        // building with finished work and goods to fetch counts twice: with 2 from the quest lines
        // that makes 4.
        foreach (var element in city.CityElements.Each()) count += HomeBaseBuilding.GetBadgeCount(element, known?.GetValueOrDefault(element.Uid));
        return count;
    }

    public void FocusOnCityElement(CityElement? element, bool instant)
    {
        // Also forgets the last one when the element isn't found; the camera then stays where it
        // is.
        LastInteractedObject = Find(element);
        if (LastInteractedObject is { } building) CameraControl.CenterToObject(building.Place, instant, FocusSize);
    }

    public bool SelectCityElement(CityElement? element)
    {
        // OnSelect would open or collect in these states instead of showing the dialog, so a
        // request from elsewhere is turned down before the camera moves.
        if (Find(element) is not { } building || building.IsUnderConstruction || building.IsReadyToOpen || building.IsReadyToCollect) return false;
        FocusOnCityElement(element, true);
        return building.OnSelect();
    }

    public bool EditCityElement(CityElement? element, bool switchToMultiAdd)
    {
        if (Find(element) is not { CanBeEdited: true } building) return false;
        SetObjectToEditMode(building, switchToMultiAdd);
        return true;
    }

    public void OpenAddBuilding(ulong suggested)
    {
        var list = AddBuildingModal.Open();
        UI.GiveWay(list);
        list.Setup(Repository, suggested, OnAddBuildingAction);
    }

    /// Opens its dialog, and brings it into the middle meanwhile.
    public bool Select(HomeBaseBuilding building)
    {
        LastInteractedObject = building;
        // If no dialog opens, this leaves before HoldSelected, for nobody would come to revert the
        // camera states.
        if (!UI.ShowBuildingDetailUi(building)) return false;
        CameraControl.SetCameraGoalObject(building.Place, FocusSize);
        HoldSelected(building);
        return true;
    }

    /// The same for what is in the way: it is cleared where it lies.
    public void SelectObstacle(HomeBaseBuilding building)
    {
        CameraControl.CenterToObject(building.Place, false, FocusSize);
        UI.ShowObstacleCleanUi(building);
        HoldSelected(building);
    }

    private void HoldSelected(HomeBaseBuilding building)
    {
        // Pushes one scroll and one zoom state, which OnBuildingInfoClose takes back once each.
        ObjectInSelectionMode = building;
        CameraControl.PushScrollState(ScrollAndPinch.ScrollState.Disabled);
        CameraControl.PushZoomState(ScrollAndPinch.ZoomState.Disabled);
        building.SwitchToState(HomeBaseBuilding.ESelectableState.Selected);
    }

    public void OnBuildingInfoClose(bool resetCameraFocus)
    {
        // Tests for null and not Exists: a building destroyed behind its dialog must still give
        // the camera back. A second close finds null and reverts nothing twice.
        if (ObjectInSelectionMode is null) return;
        if (ObjectInSelectionMode.Exists()) ObjectInSelectionMode.SwitchToState(HomeBaseBuilding.ESelectableState.Idle);
        ObjectInSelectionMode = null;
        if (resetCameraFocus) CameraControl.ResetFocus();
        CameraControl.RevertScrollState();
        CameraControl.RevertZoomState();
    }
}
