using Proto.GameData.HomeBase;

namespace Game.Meta;

/// The cells of the city: who stands where, and where there is room. On the ground, a cell is one unit wide; x leads to the right, y away from the jetty.
public sealed class HomeBaseGridController
{
    private const int FarthestSearch = 19;      // cells
    private const ulong RoadNavigationAreaId = 0x88B1C202558C42ED;

    private readonly Dictionary<Vector2Int, IHomeBaseObject> _gridOccupiedPositions = [];

    /// The lowest cell, and how many there are on each side.
    public Vector2Int First { get; private set; }
    public Vector2Int Size { get; private set; }

    public void Setup(HomeBaseSettings? settings)
    {
        var (size, middle) = (settings?.GridSize ?? new() { X = 24, Y = 24 }, settings?.GridCenter ?? new());
        Setup(new Vector2Int(middle.X - size.X / 2, middle.Y - size.Y / 2), new Vector2Int(size.X, size.Y));
    }

    public void Setup(Vector2Int first, Vector2Int size) => (First, Size) = (first, size);

    public bool IsInGridBounds(Vector2Int cell) => cell.X >= First.X && cell.Y >= First.Y && cell.X < First.X + Size.X && cell.Y < First.Y + Size.Y;

    /// The nearest cell from which such a footprint lies within the grid.
    public Vector2Int Within(Vector2Int cell, Vector2Int size) => MathTools.Clamp(cell, First, First + Size - size);

    /// The middle of a footprint on the ground.
    public static Vector2 TranslateGridToWorld(Vector2Int cell, Vector2Int size) => new(cell.X + size.X / 2f, cell.Y + size.Y / 2f);
    public static Vector2Int TranslateWorldToGrid(Vector2 place) => Vector2Int.Floor(place);

    public void PlaceObjectToGrid(Vector2Int cell, IHomeBaseObject building)
    {
        foreach (var local in CellsOf(building.SizeOnGrid)) _gridOccupiedPositions[cell + local] = building;
    }

    public bool TryRemoveObjectFromGrid(IHomeBaseObject building)
    {
        var taken = _gridOccupiedPositions.Where(entry => entry.Value == building).Select(entry => entry.Key).ToList();
        foreach (var cell in taken) _gridOccupiedPositions.Remove(cell);
        return taken.Count > 0;
    }

    /// `invalidLocalCells` get those of its own cells that don't fit.
    public bool CanPlaceObjectToGrid(Vector2Int cell, IHomeBaseObject building, List<Vector2Int> invalidLocalCells)
    {
        invalidLocalCells.Clear();
        foreach (var local in CellsOf(building.SizeOnGrid))
            if (!IsFree(cell + local, building)) invalidLocalCells.Add(local);
        return invalidLocalCells.Count == 0;
    }

    public bool CanPlaceObjectToGrid(Vector2Int cell, IHomeBaseObject building) => CellsOf(building.SizeOnGrid).All(local => IsFree(cell + local, building));
    public bool CanPlaceToGrid(Vector2Int cell, Vector2Int size) => CellsOf(size).All(local => IsFree(cell + local, null));

    private bool IsFree(Vector2Int cell, IHomeBaseObject? except) =>
        IsInGridBounds(cell) && (!_gridOccupiedPositions.TryGetValue(cell, out var other) || other == except);

    private static IEnumerable<Vector2Int> CellsOf(Vector2Int size)
    {
        for (int x = 0; x < size.X; x++)
            for (int y = 0; y < size.Y; y++) yield return new Vector2Int(x, y);
    }

    /// The nearest square around the start that has room, from its lowest corner on.
    public bool FindBestFreePlace(Vector2Int start, Vector2Int size, out Vector2Int position)
    {
        position = start;
        if (CanPlaceToGrid(start, size)) return true;
        for (int reach = 1; reach <= FarthestSearch; reach++)
            for (int x = -reach; x <= reach; x++)
                for (int y = -reach; y <= reach; y++)
                {
                    position = start + new Vector2Int(x, y);
                    if (CanPlaceToGrid(position, size)) return true;
                }
        return false;
    }

    public static bool IsRoad(IHomeBaseObject building) => building.Config?.Upgrades.FirstOrDefault()?.NavigationAreaAssetId == RoadNavigationAreaId;

    /// People appear where nothing stands, and on paths; in a grid of odd size not in its last row and column.
    public List<Vector2Int> GetAllAvailableSpawnPoints() =>
        [.. CellsOf(new Vector2Int(Size.X / 2 * 2, Size.Y / 2 * 2)).Select(local => First + local)
            .Where(cell => !_gridOccupiedPositions.TryGetValue(cell, out var building) || IsRoad(building))];
}
