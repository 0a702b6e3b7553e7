/*
 * Shows a custom area by restarting its fade timer with the given duration; an unknown id is
 * ignored.
 */
namespace Game.Client;

public sealed partial class InteractionAreas
{
    public void ShowFor(int customAreaId, float duration)
    {
        if (_areas.TryGetValue(customAreaId, out var area)) area.FadeTimerValue = duration;
    }
}
