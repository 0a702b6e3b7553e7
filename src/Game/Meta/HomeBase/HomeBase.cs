using Engine.Ui;
using Proto.GameData.HomeBase;
using Proto.Player.PlayerHomeBase;

namespace Game.Meta;

/// The city on its island: keeps what stands there in step with the backend, and hears every touch on it.
public sealed partial class HomeBase : Component
{
    /// A cell in units of the land, and how much of its depth one sees from above.
    public const float Cell = 60, Flat = 0.7071f;

    private const int MovesPerFrame = 2;
    private static readonly Vector2 LandSize = new(2560, 2000);

    private readonly List<HomeBaseBuilding> _homeBaseObjects = [];
    private readonly Dictionary<ILively, float> _lively = [];      // and when each moved last
    private readonly List<ILively> _order = [];
    private AmbientLifeController _ambientLifeController = null!;
    private ScrollAndPinch _cameraControl = null!;
    private UiRect _land = null!, _gridVisual = null!;
    private int _nextToMove;
    private float _time;
    private bool _isInitialized;

    public HomeBaseServerRepository Repository { get; } = new();
    public HomeBaseGridController Grid { get; } = new();
    public UiRect Land => _land;
    public IReadOnlyList<HomeBaseBuilding> HomeBaseObjects => _homeBaseObjects;
    [NotAuthored] public HomeBaseBuilding? LastInteractedObject { get; private set; }
    public bool IsSleeping { get; private set; } = true;
    public bool IsInEditMode { get; private set; }
    public bool CanSelectObject => !IsInEditMode && Rozaru.Modals.Get()?.IsModalOpen() != true;

    public Action<bool>? OnEditModeChanged { get; set; }

    /// The middle of a footprint on the land.
    public static Vector2 PlaceOf(Vector2Int cell, Vector2Int size) => new((cell.X + size.X / 2f) * Cell, (cell.Y + size.Y / 2f) * Cell * Flat);

    protected override void OnCreated()
    {
        Object.Add<HitArea>();
        Object.Add<ClipArea>();
        _land = Transform.AddRect("Land").Center(new Vector2(0.5f, 0.5f), new Vector2(0, -120), LandSize);
        _land.Object.Add<Image>(image => (image.TakesHits, image.Sprite) = (false, Engine.Assets.LoadNow<Sprite>("Menu/Town/island").Result));
        _cameraControl = Object.Add<ScrollAndPinch>(scroll => scroll.Land = _land);
        Grid.Setup(Rozaru.GameData.Get()?.HomeBaseSettings?.Data);
        BuildGrid();
        _ambientLifeController = Object.Add<AmbientLifeController>();
        _ambientLifeController.Setup(this);
        BuildOverlay();
        _land.Object.ActiveSelf = false;
        if (Rozaru.Player.Get() is { } player) player.HomeBaseChangedEvent += OnHomeBaseChangedEvent;
    }

    protected override void OnDestroyed()
    {
        if (Rozaru.Player.Get() is { } player) player.HomeBaseChangedEvent -= OnHomeBaseChangedEvent;
    }

    private void BuildGrid()
    {
        _gridVisual = _land.AddRect("Grid").Fill();
        var (first, size) = (Grid.First, Grid.Size);
        void Line(Vector2 at, Vector2 length) => _gridVisual.AddRect("Line").Center(new Vector2(0.5f, 0.5f), at, length).Object.Add<Image>(image => (image.TakesHits, image.Color) = (false, Color.White.WithAlpha(0.45f)));
        var middle = PlaceOf(first, size);
        for (int x = 0; x <= size.X; x++) Line(new Vector2((first.X + x) * Cell, middle.Y), new Vector2(2, size.Y * Cell * Flat));
        for (int y = 0; y <= size.Y; y++) Line(new Vector2(middle.X, (first.Y + y) * Cell * Flat), new Vector2(size.X * Cell, 2));
        _gridVisual.Object.ActiveSelf = false;
    }

    /// Asleep, nothing of the island draws, moves or listens.
    public void Sleep(bool sleep)
    {
        if (sleep == IsSleeping) return;
        IsSleeping = sleep;
        _land.Object.ActiveSelf = !sleep;
        if (sleep && IsInEditMode) OnFinishEditMode();
        if (!sleep) OnHomeBaseChangedEvent();
    }

    private void OnHomeBaseChangedEvent()
    {
        if (IsSleeping || Repository.City is not { } city) return;
        foreach (var gone in _homeBaseObjects.Where(known => !known.IsLocalObject && city.CityElements.All(element => element.Uid != known.Uid)).ToList()) RemoveHomeObjectLocally(gone);
        foreach (var element in city.CityElements)
            if (Find(element) is { } known) known.UpdateCityElement(element, false);
            else if (HomeBaseServerRepository.GetHomeBaseObjectConfig(element.ObjectId) is not null) CreateHomeBaseObject(element, false);
        if (_isInitialized) return;
        _isInitialized = true;
        Rozaru.HomeBase.Get()?.OnCityInitialized();
    }

    public HomeBaseBuilding? Find(CityElement? element) => element is null ? null : _homeBaseObjects.Find(known => !known.IsLocalObject && known.Uid == element.Uid);

    private HomeBaseBuilding CreateHomeBaseObject(CityElement element, bool isLocal)
    {
        var made = _land.AddRect($"Element {element.Uid}").Object.Add<HomeBaseBuilding>();
        made.Setup(this, element, isLocal);
        _homeBaseObjects.Add(made);
        AddLively(made);
        Rozaru.HomeBase.Get()?.OnCityElementAdded(made);
        return made;
    }

    public void RemoveHomeObjectLocally(HomeBaseBuilding building)
    {
        if (_objectInEditMode == building) ClearEditModeObject();
        Grid.TryRemoveObjectFromGrid(building);
        Rozaru.HomeBase.Get()?.OnCityElementRemoved(building);
        _homeBaseObjects.Remove(building);
        _lively.Remove(building);
        _order.Remove(building);
        if (LastInteractedObject == building) LastInteractedObject = null;
        building.Object.Destroy();
    }

    public void AddLively(ILively lively)
    {
        _lively[lively] = _time;
        _order.Add(lively);
    }

    protected override void Update()
    {
        if (IsSleeping) return;
        _time += Clock.UnscaledDelta;
        UpdateHold();
        if (Rozaru.Modals.Get()?.IsModalOpen() == true) return;
        for (int i = 0; i < MovesPerFrame && _order.Count > 0; i++) MoveNext();
        SortByDepth();
    }

    /// Those that are out of sight wait until they come back.
    private void MoveNext()
    {
        for (int tries = 0; tries < _order.Count; tries++)
        {
            var next = _order[_nextToMove = (_nextToMove + 1) % _order.Count];
            var place = Transform.PointToLocal((Vector2)next.Transform.Position);
            if (MathF.Abs(place.X) > Rect.Width / 2 + Cell * 2 || MathF.Abs(place.Y) > Rect.Height / 2 + Cell * 3) continue;
            next.Live(MathF.Min(0.5f, _time - _lively[next]));
            _lively[next] = _time;
            return;
        }
    }

    private void SortByDepth()
    {
        bool isSorted = true;
        for (int i = 1; i < _order.Count && isSorted; i++) isSorted = _order[i - 1].Depth >= _order[i].Depth;
        if (isSorted) return;
        var sorted = _order.OrderByDescending(lively => lively.Depth).ToList();
        _order.Clear();
        _order.AddRange(sorted);
        foreach (var lively in _order) lively.Transform.SiblingIndex = int.MaxValue;
        _objectInEditMode?.Transform.SiblingIndex = int.MaxValue;
    }

    // What others ask of the city

    public int CalculateBadgeCount()
    {
        if (!IsSleeping) return _homeBaseObjects.Sum(building => building.GetBadgeCount());
        return Repository.MetaData?.ElementsMetadata.Values.Count(data => data.State.IsInReadyToOpenState()) ?? 0;
    }

    public void FocusOnCityElement(CityElement? element, bool instant)
    {
        LastInteractedObject = Find(element);
        if (LastInteractedObject is { } building) _cameraControl.CenterTo(building.Rect.AnchoredPosition, instant);
    }

    public bool SelectCityElement(CityElement? element)
    {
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

    public void OpenAddBuilding(ulong suggested) => AddBuildingModal.Open().Setup(Repository, suggested, OnAddBuildingAction);

    /// The dialog that fits its kind. The clan's hall leads to the clan.
    public bool ShowBuildingDetailUi(HomeBaseBuilding building)
    {
        LastInteractedObject = building;
        if (building.Config?.Type == HomeBaseObjectType.Clan)
        {
            if (MainMenuScene.Instance is { } menu && menu.CanGoToPanelWithToastText(MenuPanel.Clan)) menu.GoToPanel(MenuPanel.Clan);
            return false;
        }
        BuildingDetailModal modal = building.Config?.Type switch
        {
            HomeBaseObjectType.Base or HomeBaseObjectType.Ruins => BaseBuildingDetailModal.Open(),
            HomeBaseObjectType.Mine => MineBuildingDetailModal.Open(),
            HomeBaseObjectType.Factory => FactoryBuildingDetailModal.Open(),
            HomeBaseObjectType.OrderBoard => RequestBoardBuildingDetailModal.Open(),
            HomeBaseObjectType.Passive => PassiveBuildingDetailModal.Open(),
            _ => HomeBaseObjectInfoModal.Open(),
        };
        building.SwitchToState(HomeBaseBuilding.ESelectableState.Selected);
        modal.OnClosedCallback += () => { if (building.Exists()) building.SwitchToState(HomeBaseBuilding.ESelectableState.Idle); };
        modal.Setup(Repository, building);
        return true;
    }
}
