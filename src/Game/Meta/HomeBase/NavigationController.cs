/*
 * Keeps a walkable map of the city for whoever strolls there. Buildings enter or leave `_areas`,
 * and Regenerate builds a new WalkGrid from them; GetPoint and FindPath read only that grid, so
 * they answer by the last Regenerate and have no ground before the first.
 */
using Game.Floor;
using Proto.GameData.HomeBase;

namespace Game.Meta;

/// Where one can walk in the city. Buildings change it at once, people hear of that with the next `Regenerate`.
public sealed class NavigationController(HomeBaseGridController grid)
{
    private const int Tries = 30;

    private readonly Dictionary<IHomeBaseObject, (RectInt Cells, NavigationAreaType Type)> _areas = [];
    private WalkGrid _ground = new();

    public void Regenerate()
    {
        Log.HomeBase?.Log("NavMesh Regenerate Start");
        _ground = new WalkGrid();
        // The whole city is opened first, and the areas then close or retype their own cells.
        _ground.Open(new RectInt(grid.First.X, grid.First.Y, grid.Size.X, grid.Size.Y), (int)NavigationAreaType.Walkable);
        foreach (var (cells, type) in _areas.Values)
            if (type == NavigationAreaType.NotWalkable) _ground.Close(cells);
            else _ground.Open(cells, (int)type);
        Log.HomeBase?.Log("NavMesh Regenerate Done");
    }

    public void AddOrUpdateArea(IHomeBaseObject building)
    {
        // The first upgrade decides for all levels. An id of 0 means no area, and a missing asset
        // leaves an earlier entry as it was.
        ulong id = building.Config?.Upgrades.FirstOrDefault()?.NavigationAreaAssetId ?? 0;
        if (id == 0 || Rozaru.GameData.Get() is not { } data) return;
        if (data.GetAssetRaw<NavigationArea>(id, out var area)) _areas[building] = (new RectInt(building.GridPosition, building.SizeOnGrid), area.Type);
        else Log.HomeBase?.Warning($"NavMeshNavigation: missing navigation area asset id {id}");
    }

    public void RemoveArea(IHomeBaseObject building) => _areas.Remove(building);

    /// A place near by that can be walked on.
    public bool GetPoint(Vector2 origin, float range, out Vector2 result)
    {
        // Tries up to 30 random places within `range`, each allowed to shift to a free spot close
        // by. If all fail, the result is false and the point is only the default.
        for (int tries = 0; tries < Tries; tries++)
            if (_ground.NearestFree(origin + Rng.InsideUnitCircle * range, out result, farthest: 1)) return true;
        result = default;
        return false;
    }

    public bool FindPath(Vector2 from, Vector2 to, List<Vector2> path) => _ground.FindPath(from, to, path);
}
