/*
 * Gives each placed building of the city its own BuildingUI and keeps the signs over the city from
 * covering one another. HomeBaseUI.Update calls UpdateSigns each frame while the city is awake. It
 * refreshes the signs, drops those whose building is gone, and then has KeepApart set every sign's
 * Lift anew from its Place.
 */
namespace Game.Meta;

public sealed partial class HomeBaseUI
{
    private readonly Dictionary<HomeBaseBuilding, BuildingUI> _buildingUis = [];
    private const float HighestLift = 125;      // logical units

    /// <summary>
    /// Filled and emptied within one UpdateSigns call, so that nothing is removed from the
    /// dictionary while its keys are walked. A field, like the list of signs, to avoid a new list
    /// per frame.
    /// </summary>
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
            // With a sign at height 100 and room 40 between the centres, one at 110 gets 100 + 0 +
            // 40 - 110 + 0.1 = 30.1. The extra 0.1 makes each round climb, so the loop ends.
            float lift = 0;
            while (lift < HighestLift && FindInWay(i, lift) is { } other)
                lift = other.Place.Y + other.Lift + RoomFor(_signs[i], other).Y - _signs[i].Place.Y + 0.1f;
            _signs[i].Lift = lift < HighestLift ? lift : 0;      // farther up, nobody would know whose it is
        }
    }

    /// <summary>
    /// Only looks at signs sorted before this one, whose Lift is already settled for this frame.
    /// </summary>
    private UIFollowWorldObject? FindInWay(int sign, float lift)
    {
        var place = _signs[sign].Place + new Vector2(0, lift);
        for (int i = 0; i < sign; i++)
        {
            var (way, room) = (place - _signs[i].Place - new Vector2(0, _signs[i].Lift), RoomFor(_signs[sign], _signs[i]));
            if (MathF.Abs(way.X) < room.X && MathF.Abs(way.Y) < room.Y) return _signs[i];
        }
        return null;
    }

    private static Vector2 RoomFor(UIFollowWorldObject sign, UIFollowWorldObject other) => (sign.Rect.Size + other.Rect.Size) / 2;
}
