namespace Game.Meta;

public sealed partial class HomeBaseUI
{
    private readonly Dictionary<HomeBaseBuilding, BuildingUI> _buildingUis = [];
    private const float HighestLift = 90;      // logical units

    private readonly List<HomeBaseBuilding> _gone = [];
    private readonly List<UIFollowWorldObject> _signs = [];

    private void UpdateSigns()
    {
        for (int i = 0; i < _homeBase.HomeBaseObjects.Count; i++)      // every frame: no enumerator
        {
            var building = _homeBase.HomeBaseObjects[i];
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
        KeepApart();
    }

    /// The lower one stays where it is, the other hangs above it.
    private void KeepApart()
    {
        _signs.Clear();
        foreach (var child in RootObjectsUi.Children)
            if (child.Object.Get<UIFollowWorldObject>() is { } sign) _signs.Add(sign);
        _signs.Sort(static (one, other) => one.Place.Y.CompareTo(other.Place.Y));
        for (int i = 0; i < _signs.Count; i++)
        {
            float lift = 0;
            for (int below = 0; below < i; below++)
            {
                var (sign, other) = (_signs[i], _signs[below]);
                var way = sign.Place - other.Place;
                float room = (sign.Rect.Height + other.Rect.Height) / 2;
                if (MathF.Abs(way.X) < (sign.Rect.Width + other.Rect.Width) / 2 && way.Y + lift - other.Lift < room) lift = room - way.Y + other.Lift;
            }
            _signs[i].Lift = lift < HighestLift ? lift : 0;      // farther up, nobody would know whose it is
        }
    }
}
