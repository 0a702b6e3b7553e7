/*
 * Hides the overlay by disabling its current areas, which stay registered in _currentAreas.
 */
namespace Game.Client;

public sealed partial class SimpleGridOverlay
{
    public override void HideAllAreas(bool immediate)
    {
        foreach (var area in _currentAreas.Values) area.SetEnabled(false, immediate);
    }
}
