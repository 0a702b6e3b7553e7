using System.Collections;
using Proto.Player.PlayerHomeBase;

namespace Game.Meta;

public sealed partial class HomeBase
{
    private const float ViewportDelay = 5;      // seconds

    /// Goes to the side that the player has chosen, once the city had time to settle.
    public IEnumerator SetCameraViewport()
    {
        yield return Wait.Seconds(ViewportDelay);
        if (HomeBaseUI.SavedYaw is not 0 and var yaw) SetCameraYaw(yaw, true);
    }
}

public sealed partial class GameCurrencyStorageModal
{
    /// Folds what found no room away, and out again.
    public void OnOverflownCurrenciesClicked() => _overflownCurrenciesPanel.ActiveSelf = !_overflownCurrenciesPanel.ActiveSelf;
}

public sealed partial class AddBuildingModal
{
    private const float Width = 736;
}

public partial interface IHomeBaseObject
{
    uint Uid { get; }
    ulong ObjectId { get; }
    CityElement LocalData { get; }

    /// Placed, but not bought yet.
    bool IsLocalObject { get; }

    float Yaw { get; }
}
