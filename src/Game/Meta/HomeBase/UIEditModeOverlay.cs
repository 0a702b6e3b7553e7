/*
 * Holds what the ring is doing: which building it serves, which buttons that building allows and
 * whether the basic buttons or the copies are showing. Init must come first, then Setup for each
 * building; EnableAcceptButton tells it whether the present cell will do, and FinishEditMode hides
 * it. Clicks and presses change nothing of the building here: they are passed on to HomeBase
 * together with the building.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Direction = Game.Meta.HomeBase.Direction;

namespace Game.Meta;

/// The ring around a building that is carried about, with what can be done to it.
public sealed partial class UIEditModeOverlay : Component, IPressed, IReleased
{
    /// <summary>
    /// Filled once in OnCreated; later code only changes the buttons in it.
    /// </summary>
    private readonly Dictionary<Direction, CurrencyPaymentButton> _acceptAndCreateButtons = [];
    private HomeBase _homeBase = null!;
    /// <summary>
    /// FinishEditMode leaves this set, so it does not tell whether the ring is showing.
    /// Object.ActiveSelf does.
    /// </summary>
    private HomeBaseBuilding? _homeBaseObject;

    private bool IsMultiAddUiActive => _multiAddUiRoot.ActiveSelf;

    public void Init(HomeBase homeBase) => _homeBase = homeBase;

    public void Setup(HomeBaseBuilding building, bool switchToMultiAdd)
    {
        _homeBaseObject = building;
        bool canAddMultiple = building.Config?.CanAddMultiple ?? false;
        _deleteButton.Object.ActiveSelf = !building.IsLocalObject && building.CanBeDeleted;
        _rotateButton.Object.ActiveSelf = building.CanBeMoved;
        _multiAddButton.Object.ActiveSelf = canAddMultiple;
        // What is there already moves for nothing; what is new has its price on the button.
        _placeButton.Object.ActiveSelf = !building.IsLocalObject;
        // The cross follows the same rule as the price: OnlyWhenMeant is on only for a building
        // that is still new.
        _acceptButton.Object.ActiveSelf = _closeButton.OnlyWhenMeant = building.IsLocalObject;
        SetupAcceptButtonPrice(building);
        ShowMultiAdd(canAddMultiple && switchToMultiAdd);
        // Read before the ring is switched on. When it goes straight from one building to another,
        // it only moves there and does not grow in again.
        bool isNew = !Object.ActiveSelf;
        Object.ActiveSelf = true;
        if (isNew) Appear();
        else Follow();
    }

    private void SetupAcceptButtonPrice(HomeBaseBuilding building)
    {
        var construction = building.Config?.Upgrades.FirstOrDefault()?.CostAndTime;
        bool isFree = !building.IsLocalObject || Rozaru.SaveGame.Get()?.Load().Dev?.EnableHomeBaseDeveloperMapEditor == true;
        // A null price stands for free. Otherwise money and goods of the first upgrade, the
        // construction, are put together in one price, and the copies cost the same.
        var price = isFree ? null : construction?.Cost + construction?.InputResources;
        _acceptButton.Setup(price, false);
        foreach (var button in _acceptAndCreateButtons.Values) button.Setup(price, false);
    }

    private void ShowMultiAdd(bool show) => (_basicUiRoot.ActiveSelf, _multiAddUiRoot.ActiveSelf) = (!show, show);

    public void EnableAcceptButton(bool enable, Vector2Int cell)
    {
        _acceptButton.Button.Interactable = _placeButton.Interactable = enable;
        _placeButton.SetDimmed(!enable);
        // Hops on every call that enables, also when the button was enabled before.
        if (enable) Hop(_placeButton.Transform);
        if (_homeBaseObject is not { } building) return;
        foreach (var (direction, button) in _acceptAndCreateButtons)
        {
            var (way, size) = (HomeBase.DirectionVectorOffsets[direction], building.SizeOnGrid);
            // A copy stands one whole building further on: from cell (4, 5), with size 2 by 3 and
            // way (1, 0), it is tried at (6, 5). If the building's own cell will not do, no copy
            // can be bought either.
            button.Button.Interactable = enable && _homeBase.Grid.CanPlaceObjectToGrid(cell + new Vector2Int(way.X * size.X, way.Y * size.Y), building);
        }
    }

    public void FinishEditMode() => Object.ActiveSelf = false;

    private void OnAcceptClick(Direction direction)
    {
        if (_homeBaseObject is { } building) _homeBase.OnEditModeAcceptAction(building, direction);
    }

    private void OfferMore()
    {
        ShowMultiAdd(true);
        // Setup gave these buttons their price earlier, so it is read again as they come into
        // sight.
        foreach (var button in _acceptAndCreateButtons.Values) button.Button.ReadPriceAnew();
    }

    private void OnCloseClick()
    {
        // Among the copies the cross only goes back to the basic buttons; a second press then
        // undoes the edit.
        if (IsMultiAddUiActive) ShowMultiAdd(false);
        else if (_homeBaseObject is { } building) _homeBase.OnEditModeUndoAction(building);
    }

    private void OnRotateClick()
    {
        if (_homeBaseObject is { } building) _homeBase.OnEditModeRotateAction(building);
    }

    private void OnDeleteClick()
    {
        var box = MessageBoxSmallModal.Open().SetLocalizedTitle(LocalizationEntries.UI_BUILDING_REMOVE_TITLE)
            .SetLocalizedMessage(LocalizationEntries.UI_BUILDING_REMOVE_BODY)
            .SetLocalizedButtonText(LocalizationEntries.UI_REMOVE).SetLocalizedButton2Text(LocalizationEntries.UI_CANCEL)
            .SetOkButtonColor(Color.Red);
        // The building is looked up when the answer comes, not when the box opens.
        box.SetClickHandler(() => { if (_homeBaseObject is { } building) _homeBase.OnEditModeDeleteAction(building); });
    }

    /// Inside of the ring, the finger takes the building.
    public void OnPress(PointerEvent pointer) => _homeBase.SwitchToDraggingMode(pointer);
    public void OnRelease(PointerEvent pointer) => _homeBase.OnReleaseObject(pointer);
}
