using System.Collections;
using Economy;
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.ClientStateSnapshot;
using Proto.Extensions;
using Proto.GameData.HomeBase;
using Proto.Player.PlayerHomeBase;
using static Proto.Player.PlayerHomeBase.CityElementState;

namespace Game.Meta;

/// Something that stands on the island: a building, an ornament, ruins or what is in the way.
public sealed partial class HomeBaseBuilding : Component, IClicked, IPressed, IReleased, IChoosable, IApplyRewardHandler, IHomeBaseObject
{
    public enum ESelectableState { Idle, Selected, EditMode }

    private HomeBase _homeBase = null!;
    private HomeBaseServerRepository _repository = null!;
    private ESelectableState _currentState;

    public uint Uid => LocalData.Uid;
    public ulong ObjectId => LocalData.ObjectId;
    [NotAuthored] public HomeBaseObject? Config { get; private set; }
    [NotAuthored] public CityElement LocalData { get; private set; } = new();

    /// Placed, but not bought yet.
    [NotAuthored] public bool IsLocalObject { get; private set; }

    /// Where the backend has it; while it is carried about, it shows elsewhere.
    public Vector2Int GridPosition => new(LocalData.Position?.X ?? 0, LocalData.Position?.Y ?? 0);
    public float Yaw => LocalData.Yaw;
    public Vector2Int ShownCell { get; private set; }
    public float ShownYaw { get; private set; }

    /// As it shows: it turns with it.
    public Vector2Int SizeOnGrid => Footprint.SizeOf(Config, ShownYaw);
    public bool CanBeMoved => Config?.CanBeMoved ?? false;
    public bool CanBeDeleted => Config?.CanBeDeleted ?? false;
    public bool CanBeEdited => CanBeMoved || CanBeDeleted;

    /// The middle of its footprint on the ground.
    public Vector2 Place => HomeBaseGridController.TranslateGridToWorld(ShownCell, SizeOnGrid);

    private CityElementMetaData? MetaData => _repository.GetCityElementMeta(this);
    private CityElementState State => MetaData?.State ?? LocalData.State;
    public bool IsUnderConstruction => State.IsUnderConstruction();

    /// Whoever hammers or digs here.
    [NotAuthored] public VillagerController? Worker { get; set; }

    public bool IsReadyToOpen => State.IsInReadyToOpenState();
    public bool IsReadyToCollect => !LocalData.Storage.IsEmpty() && Config?.Type != HomeBaseObjectType.Mine;

    /// The picture of what is made here.
    public string? Goods
    {
        get
        {
            var made = (Config?.Upgrades.ElementAtOrDefault(LocalData.UpgradeLevel)?.Mine?.Yields.FirstOrDefault()?.Yield
                ?? LocalData.Storage)?.GameCurrencies.FirstOrDefault();
            return made is null || IsUnderConstruction ? null : Rozaru.Currency.Get()?.GetGameCurrencyDef(made.CurrencyEnumId)?.DisplayedSprite?.Address;
        }
    }

    /// Finished work calls. So does a mine that is full, and everything else as soon as there is something to fetch.
    public static int GetBadgeCount(CityElement element, CityElementMetaData? data)
    {
        int count = data?.State.IsInReadyToOpenState() == true ? 1 : 0;
        if (element.Storage.IsEmpty()) return count;
        bool isDigging = HomeBaseServerRepository.SecondsLeft(data?.ProductionTimer) > 0
            && HomeBaseServerRepository.GetHomeBaseObjectConfig(element.ObjectId)?.Type == HomeBaseObjectType.Mine;
        return isDigging ? count : count + 1;
    }

    public Vector3 RewardWorldPoint => Transform.Position;

    /// Goods have no counter: they fly into the store.
    public Vector3 RewardFallbackCollectWorldPoint => _homeBase.UI.StorageButtonTransform.Position;

    public static Vector2Int SizeOf(HomeBaseObject? config) => new(config?.Size?.X ?? 1, config?.Size?.Y ?? 1);

    public void Setup(HomeBase homeBase, CityElement element, bool isLocal)
    {
        (_homeBase, _repository) = (homeBase, homeBase.Repository);
        LayOut();
        UpdateCityElement(element, isLocal);
    }

    public void UpdateCityElement(CityElement element, bool isLocal)
    {
        var before = LocalData;
        (LocalData, IsLocalObject) = (element, isLocal);
        if (Config is null || before.ObjectId != element.ObjectId) Config = HomeBaseServerRepository.GetHomeBaseObjectConfig(element.ObjectId);
        if (_currentState != ESelectableState.EditMode)
        {
            ReturnToPlace();
            if (!isLocal) TakeCells();
        }
        ShowModel();
        if (before.State is not (ConstructionReady or UpgradeReady) || before.State == element.State) return;
        PlayPlacementEffectOnBuilding();
        if (before.State == UpgradeReady) Rozaru.HomeBase.Get()?.OnCityElementUpgraded(this);
    }

    public void ReturnToPlace()
    {
        SetVisualRotation(Yaw);
        SetVisualPosition(GridPosition);
    }

    /// Where it shows.
    public void TakeCells()
    {
        _homeBase.Grid.TryRemoveObjectFromGrid(this);
        _homeBase.Grid.PlaceObjectToGrid(ShownCell, this);
    }

    /// With something new in hand, no other comes first.
    bool IChoosable.CanBeChosen => !_homeBase.HoldsNewObject;

    public void OnPress(PointerEvent pointer) => _homeBase.OnPressObject(this, pointer);
    public void OnRelease(PointerEvent pointer) => _homeBase.OnReleaseObject(pointer);
    public void OnClick(PointerEvent pointer) => OnTouch();

    /// Of its own walls, or of a sign over them.
    public void OnTouch() => _homeBase.OnClickObject(this);

    /// What a tap does. False: nothing came of it.
    public bool OnSelect()
    {
        if (_repository.IsAsking || Config is not { } config) return false;
        if (config.Type == HomeBaseObjectType.Obstacle) _homeBase.CameraControl.CenterToObject(Place, false);
        if (IsUnderConstruction) return config.Type == HomeBaseObjectType.Obstacle;
        Hop();
        if (IsReadyToOpen)
        {
            _homeBase.CameraControl.CenterToObject(Place, false);
            return _repository.ReadyToOpenCityElement(this, this);
        }
        if (IsReadyToCollect) return _repository.CollectCityElement(this, this, onNoRoom: () => _homeBase.Select(this));
        if (config.Type == HomeBaseObjectType.Decoration) return true;
        if (config.Type != HomeBaseObjectType.Obstacle) return _homeBase.Select(this);
        if (MetaData?.CanBeCleared != true)
        {
            if (LocalizationGlobals.GetRequirementsTexts(config.Upgrades.ElementAtOrDefault(LocalData.UpgradeLevel)?.RequirementIds ?? []) is [var first, ..])
                TolvenarkFloatingTextManager.ShowToastText("requirement", first);
            return false;
        }
        _homeBase.SelectObstacle(this);
        return true;
    }

    /// The town may still glide to it: what flies out would set out beside it.
    public void OnceInView(Action then)
    {
        Shell.Instance!.StartRoutine(Wait());

        IEnumerator Wait()
        {
            while (_homeBase.Exists() && _homeBase.CameraControl.IsOnItsWay) yield return null;
            then();
        }
    }

    /// For the dialog that offers to end it.
    public TimerSpeedUpModal.Info DescribeWait(LocalizedKey? action) =>
        new() { SpriteRef = Config?.Icon, ObjectName = LocalizedKey.FromTextRef(Config?.Name), ActionText = action };
}
