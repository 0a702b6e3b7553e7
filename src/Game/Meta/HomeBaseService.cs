using Game.Backend;

namespace Game.Meta;

/// Tells what happens in the player's city to whoever lives there.
public sealed class HomeBaseService : PlayerDataService
{
    public event Action? CityInitialized;
    public event Action<bool>? EditModeStateChanged;
    public event Action<HomeBaseBuilding>? CityElementAdded, CityElementUpdated, CityElementRemoved, CityElementUpgraded;

    public void OnCityInitialized() => CityInitialized.SafeInvokeComponentDelegates();
    public void OnEditModeStateChanged(bool enter) => EditModeStateChanged.SafeInvokeComponentDelegates(enter);
    public void OnCityElementAdded(HomeBaseBuilding building) => CityElementAdded.SafeInvokeComponentDelegates(building);
    public void OnCityElementUpdated(HomeBaseBuilding building) => CityElementUpdated.SafeInvokeComponentDelegates(building);
    public void OnCityElementRemoved(HomeBaseBuilding building) => CityElementRemoved.SafeInvokeComponentDelegates(building);
    public void OnCityElementUpgraded(HomeBaseBuilding building) => CityElementUpgraded.SafeInvokeComponentDelegates(building);

    public override void OnDestroyService()
    {
        (EditModeStateChanged, CityElementAdded, CityElementUpdated, CityElementRemoved, CityElementUpgraded) = (null, null, null, null, null);
        base.OnDestroyService();
    }
}
