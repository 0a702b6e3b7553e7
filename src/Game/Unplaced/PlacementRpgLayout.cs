/*
 * Records requests for a UI visibility refresh as a flag, so repeated ones merge; the reason only
 * goes to the log.
 */
namespace Game.Client;

public sealed partial class PlacementRpgLayout
{
    public void RequestUiVisibilityRefresh(string debugReason)
    {
        Log.GameMode?.Log($"Requested a UI visibility refresh because '{debugReason}'");
        _uiVisibilityRefreshRequested = true;
    }

    /// <summary>
    /// Hands out the live list, so changes by a caller show up here.
    /// </summary>
    public List<UiRect> MapClickAreas => _mapClickAreas;
}
