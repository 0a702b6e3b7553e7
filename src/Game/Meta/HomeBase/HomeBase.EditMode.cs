using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// Holding a building lifts it up; then it is carried, turned, taken down or set beside its like.
public sealed partial class HomeBase
{
    [Flags]
    public enum Direction { None = 0, Up = 1, Right = 2, Down = 4, Left = 8 }

    // What the ring and the buttons of the page need around a building.
    private const float RoomBeside = 220, RoomAbove = 330, RoomBelow = 450;

    public static readonly IReadOnlyDictionary<Direction, Vector2Int> DirectionVectorOffsets = new Dictionary<Direction, Vector2Int>
    {
        [Direction.Up] = new(0, 1), [Direction.Right] = new(1, 0), [Direction.Down] = new(0, -1), [Direction.Left] = new(-1, 0),
    };

    private readonly List<Vector2Int> _invalidCells = [];
    private UIEditModeOverlay _editModeOverlay = null!;
    private Image _editModeFillImage = null!;
    private HomeBaseBuilding? _objectToSelect, _objectInEditMode;
    private PointerEvent? _finger;
    private float _holdDuration;
    private bool _isDraggingObject;
    private Vector2Int _dragObjectStartCell;
    private Vector2Int _dragStartCell;

    /// Neither bought nor let go yet.
    public bool HoldsNewObject => _objectInEditMode?.IsLocalObject == true;

    private static HomeBaseConfig HomeBaseConfig => HomeBaseServerRepository.HomeBaseConfig;

    private void BuildOverlay()
    {
        _editModeOverlay = Transform.AddRect("Edit").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero).Object.Add<UIEditModeOverlay>();
        _editModeOverlay.Init(this);
        _editModeFillImage = Kit.Picture(Transform, "clock", 1);
        _editModeFillImage.Rect.SizeDelta = new Vector2(96, 96);
        (_editModeFillImage.Kind, _editModeFillImage.TakesHits, _editModeFillImage.Object.ActiveSelf) = (ImageKind.Filled, false, false);
    }

    public void OnPressObject(HomeBaseBuilding building, PointerEvent pointer)
    {
        if (IsInEditMode)
        {
            if (building == _objectInEditMode) SwitchToDraggingMode(pointer);
            return;
        }
        if (!CanSelectObject) return;
        (_objectToSelect, _finger, _holdDuration) = (building, pointer, 0);
    }

    /// A press that was called off ends, too, while its finger carries on.
    public void OnReleaseObject(PointerEvent pointer) { if (pointer == _finger && !pointer.IsDown) LetGo(); }

    private void LetGo()
    {
        CancelDraggingObject();
        ClearObjectToSelect();
        _finger = null;
        KeepInView();
    }

    /// What is edited has its buttons around it: they have to be in reach.
    private void KeepInView()
    {
        if (_objectInEditMode is not { } building) return;
        var (place, reach) = (CalcWorldPosition(building), Rect.Size / 2);
        if (MathF.Abs(place.X) > reach.X - RoomBeside || place.Y > reach.Y - RoomAbove || place.Y < RoomBelow - reach.Y)
            CameraControl.CenterToObject(building.Place, false);
    }

    public void OnClickObject(HomeBaseBuilding building)
    {
        if (IsInEditMode)
        {
            if (building != _objectInEditMode && building.CanBeEdited) SetObjectToEditMode(building, false);
            return;
        }
        if (!CanSelectObject) return;
        LastInteractedObject = building;
        building.OnSelect();
    }

    private void ClearObjectToSelect()
    {
        _objectToSelect = null;
        SetOnHoldFillAmount(null, 0);
    }

    /// Above what a finger rests on.
    private void SetOnHoldFillAmount(HomeBaseBuilding? held, float fill)
    {
        (_editModeFillImage.Object.ActiveSelf, _editModeFillImage.Fill) = (fill > 0, fill);
        if (held is not null) _editModeFillImage.Rect.AnchoredPosition = CalcWorldPosition(held) + new Vector2(0, 110);
    }

    private void UpdateHold()
    {
        if (_finger is { IsDown: false }) LetGo();
        if (_isDraggingObject && _finger is { } dragging) Drag(dragging);
        if (_objectToSelect is not { } candidate || _finger is not { } finger) return;
        _holdDuration += Clock.UnscaledDelta;
        bool canStillBeTap = _holdDuration <= HomeBaseConfig.ClickDuration,
            hasMoved = finger.Way.Length > Interface.Current.Pointers.DragThreshold;
        if (CameraControl.IsPinched || canStillBeTap && hasMoved)
        {
            ClearObjectToSelect();
            return;
        }
        if (canStillBeTap) return;
        finger.CancelClick();
        if (!candidate.CanBeEdited) return;
        SetOnHoldFillAmount(candidate,
            Maths.Clamp01((_holdDuration - HomeBaseConfig.ClickDuration) / (HomeBaseConfig.HoldDuration - HomeBaseConfig.ClickDuration)));
        if (_holdDuration < HomeBaseConfig.HoldDuration) return;
        SetObjectToEditMode(candidate, false);
        SwitchToDraggingMode(finger);
    }

    /// From the middle of the view, in its units: the middle of its footprint, or so far above.
    public Vector2 CalcWorldPosition(HomeBaseBuilding building, float height = 0) =>
        _land.AnchoredPosition + (building.Rect.AnchoredPosition + new Vector2(0, height)) * _land.LocalScale.X;

    public void SwitchToDraggingMode(PointerEvent finger)
    {
        if (_objectInEditMode is not { CanBeMoved: true } building) return;
        (_isDraggingObject, _finger) = (true, finger);
        (_dragStartCell, _dragObjectStartCell) = (CellUnder(finger), building.ShownCell);
        CameraControl.PushScrollState(ScrollAndPinch.ScrollState.Edges);
    }

    private void CancelDraggingObject()
    {
        if (!_isDraggingObject) return;
        _isDraggingObject = false;
        CameraControl.RevertScrollState();
    }

    private void Drag(PointerEvent finger)
    {
        finger.CancelClick();
        CameraControl.ScrollAtEdge(finger.Position);
        // Out at sea, its buttons would be out of reach.
        var cell = Grid.Within(_dragObjectStartCell + CellUnder(finger) - _dragStartCell, _objectInEditMode!.SizeOnGrid);
        if (cell != _objectInEditMode.ShownCell) CarryTo(_objectInEditMode, cell);
    }

    private Vector2Int CellUnder(PointerEvent finger) => HomeBaseGridController.TranslateWorldToGrid(CameraControl.PlanePosition(finger.Position));

    private void CarryTo(HomeBaseBuilding building, Vector2Int cell)
    {
        building.SetVisualPosition(cell);
        bool fits = Grid.CanPlaceObjectToGrid(cell, building, _invalidCells);
        building.UpdatePositionValidity(_invalidCells);
        _editModeOverlay.EnableAcceptButton(fits, cell);
        UI.ShowWhetherItFits(fits);
    }

    public void SetObjectToEditMode(HomeBaseBuilding building, bool switchToMultiAdd)
    {
        if (_objectInEditMode is { } other) OnEditModeUndoAction(other);
        if (!building.Exists()) return;
        ClearObjectToSelect();
        TryToStartEditMode();
        (_objectInEditMode, LastInteractedObject) = (building, building);
        UI.ShowEditHint(building);
        building.SwitchToState(HomeBaseBuilding.ESelectableState.EditMode);
        RaiseEdited();
        _editModeOverlay.Setup(building, switchToMultiAdd);
        CarryTo(building, building.ShownCell);
        if (_finger is null) KeepInView();
    }

    public void TryToStartEditMode()
    {
        if (!IsInEditMode) SetEditMode(true);
    }

    private static void ShowNoRoom() =>
        TolvenarkFloatingTextManager.ShowToastText("free_place", LocalizedKey.FromTextRef(Rozaru.GameData.Get()?.HomeBaseSettings?.Data?.NoSpaceText));

    /// Back to what the backend knows: what wasn't accepted stands where it was.
    public void OnFinishEditMode()
    {
        if (_objectInEditMode is { } building) OnEditModeUndoAction(building);
        _editModeOverlay.FinishEditMode();
        if (IsInEditMode) SetEditMode(false);
    }

    private void SetEditMode(bool isOn)
    {
        IsInEditMode = isOn;
        _gridVisual.Object.ActiveSelf = isOn;
        _woodInFront.FadeTo(isOn ? 0.4f : 1, 0.2f);      // something may go behind it
        UI.ShowEditHint(_objectInEditMode);
        if (isOn) UI.ShowEditModeUi();
        else UI.FinishEditMode();
        Rozaru.HomeBase.Get()?.OnEditModeStateChanged(isOn);
    }

    private void ClearEditModeObject(bool keepsRing = false)
    {
        CancelDraggingObject();
        if (!keepsRing) _editModeOverlay.FinishEditMode();
        var building = _objectInEditMode;
        _objectInEditMode = null;
        if (building?.IsLocalObject != true) UI.ShowEditHint(null);      // what is new waits for the backend, and then nothing is moved any more
        if (building.Exists()) building!.SwitchToState(HomeBaseBuilding.ESelectableState.Idle);
    }

    /// It stays where it was put while the backend thinks, and goes back when that refuses. False: nobody was asked.
    public bool OnEditModeAcceptAction(HomeBaseBuilding building, Direction direction)
    {
        var (cell, yaw) = (building.ShownCell, building.ShownYaw);
        if (!Grid.CanPlaceObjectToGrid(cell, building)) return false;
        bool isSent = building.IsLocalObject
            ? Repository.BuyObject(building, cell, yaw, uid => OnBought(building, uid, direction), () => ThrowAway(building))
            : Repository.UpdateCityElement(building, cell, yaw, null, () => PutBack(building));
        if (!isSent) return false;
        building.TakeCells();      // its old ones are free at once: the next copy may go there
        ClearEditModeObject(keepsRing: direction != Direction.None);      // who paves taps on at once
        building.SetVisualRotation(yaw);
        building.SetVisualPosition(cell);
        building.PlayPlacementEffectOnBuilding();
        Rozaru.HomeBase.Get()?.OnCityElementUpdated(building);
        if (!building.IsLocalObject && direction != Direction.None) AddBeside(building, direction);
        return true;
    }

    private void PutBack(HomeBaseBuilding building)
    {
        if (!building.Exists()) return;
        building.ReturnToPlace();
        building.TakeCells();
    }

    /// What the backend has sent stands there already.
    private void OnBought(HomeBaseBuilding building, uint uid, Direction direction)
    {
        if (building.Exists()) RemoveHomeObjectLocally(building);
        if (IsSleeping) return;
        LastInteractedObject = _homeBaseObjects.Find(known => known.Uid == uid);
        LastInteractedObject?.PlayPlacementEffectOnBuilding();
        if (direction != Direction.None && LastInteractedObject is { } bought) AddBeside(bought, direction);
        else OnFinishEditMode();      // the ring would stay around what is gone
    }

    private void AddBeside(HomeBaseBuilding building, Direction direction)
    {
        var (way, size) = (DirectionVectorOffsets[direction], building.SizeOnGrid);
        var (step, view) = (new Vector2Int(way.X * size.X, way.Y * size.Y), CameraControl.PlaceAhead);
        AddBuildingAction(building.ObjectId, building.ShownCell + step, building.ShownYaw, isCopy: true);
        CameraControl.CenterToObject(view + step, false);      // the next tap finds its button where the last one did
    }

    public void OnEditModeUndoAction(HomeBaseBuilding building)
    {
        ClearEditModeObject();
        if (building.IsLocalObject) ThrowAway(building);
        else building.ReturnToPlace();
    }

    /// It was never bought.
    private void ThrowAway(HomeBaseBuilding building)
    {
        if (_objectInEditMode is null) _editModeOverlay.FinishEditMode();
        RemoveHomeObjectLocally(building);
        UI.ShowEditHint(_objectInEditMode);
    }

    public void OnEditModeRotateAction(HomeBaseBuilding building)
    {
        building.SetVisualRotation(building.ShownYaw + 90);
        CarryTo(building, building.ShownCell);
    }

    public void OnEditModeDeleteAction(HomeBaseBuilding building)
    {
        if (!Repository.DeleteCityElement(building, null, () => { if (building.Exists()) building.Object.ActiveSelf = true; })) return;
        ClearEditModeObject();
        building.Object.ActiveSelf = false;      // gone for good once the backend agrees
    }

    private void OnAddBuildingAction(ulong objectId)
    {
        var size = HomeBaseBuilding.SizeOf(HomeBaseServerRepository.GetHomeBaseObjectConfig(objectId));
        var start = HomeBaseGridController.TranslateWorldToGrid(CameraControl.PlaceInView);
        if (Grid.FindBestFreePlace(start, size, out var cell)) AddBuildingAction(objectId, cell, 0);
        else ShowNoRoom();
    }

    /// A copy keeps the buttons for the next one: paths and fences are laid one after another.
    private void AddBuildingAction(ulong objectId, Vector2Int cell, float yaw, bool isCopy = false)
    {
        var building = CreateHomeBaseObject(new() { ObjectId = objectId, Position = new() { X = cell.X, Y = cell.Y }, Yaw = yaw }, true);
        LastInteractedObject = building;
        if (building.CanBeEdited) SetObjectToEditMode(building, isCopy);
        else if (!OnEditModeAcceptAction(building, Direction.None)) RemoveHomeObjectLocally(building);
    }
}
