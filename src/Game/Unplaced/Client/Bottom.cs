using Engine.Ui;

namespace Game.Client;

public sealed partial class BottomLayoutDef
{
    // Death flash

    public void FlashDeathOverlay()
    {
        _deathFlashTimer = 0;
        _deathOverlay.Object.ActiveSelf = true;
        _deathOverlay.Alpha = 1;
    }

    // Places of the screen

    /// The corners of the room's touch area; all of the camera's part without one.
    public void GetWorldCorners(Span<Vector3> corners) => (_mapClickAreas is [var first, ..] ? first : _cameraArea).GetWorldCorners(corners);

    public bool IsScreenPointInMapArea(Vector2 screenPoint)
    {
        foreach (var area in _mapClickAreas)
            if (PlacementRpgLayout.IsScreenPointInArea(screenPoint, area)) return true;
        return _mapClickAreas.Count == 0 && !Interface.Current.Pointers.IsOverInterface(screenPoint);
    }
}
