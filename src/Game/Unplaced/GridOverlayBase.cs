/*
 * Obliges each concrete overlay to provide hiding of its areas.
 */
namespace Game.Client;

public abstract partial class GridOverlayBase
{
    public abstract void HideAllAreas(bool immediate);
}
