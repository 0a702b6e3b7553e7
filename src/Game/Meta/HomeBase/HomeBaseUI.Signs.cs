using Engine.Ui;

namespace Game.Meta;

public sealed partial class HomeBaseUI
{
    private readonly Dictionary<HomeBaseBuilding, BuildingUI> _buildingUis = [];
    private readonly List<HomeBaseBuilding> _gone = [];

    private void UpdateSigns()
    {
        foreach (var building in _homeBase.HomeBaseObjects)
        {
            if (building.IsLocalObject) continue;
            if (!_buildingUis.TryGetValue(building, out var signs)) _buildingUis[building] = signs = new BuildingUI(building, Repository, RootObjectsUi);
            signs.Update(Repository.GetCityElementMeta(building));
        }
        foreach (var building in _buildingUis.Keys)
            if (!building.Exists()) _gone.Add(building);
        foreach (var building in _gone)
        {
            _buildingUis[building].Clear();
            _buildingUis.Remove(building);
        }
        _gone.Clear();
    }
}
