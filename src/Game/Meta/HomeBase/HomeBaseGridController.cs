using Proto.GameData.HomeBase;

namespace Game.Meta;

/// The cells of the city: who stands where, and where there is room.
public sealed class HomeBaseGridController
{
    private const int FarthestSearch = 19;      // cells

    private readonly Dictionary<Vector2Int, HomeBaseBuilding> _gridOccupiedPositions = [];

    /// The lowest cell, and how many there are on each side.
    public Vector2Int First { get; private set; }
    public Vector2Int Size { get; private set; }

    public void Setup(HomeBaseSettings? settings)
    {
        var (size, middle) = (settings?.GridSize ?? new() { X = 24, Y = 24 }, settings?.GridCenter ?? new());
        (First, Size) = (new Vector2Int(middle.X - size.X / 2, middle.Y - size.Y / 2), new Vector2Int(size.X, size.Y));
    }

    public bool IsInGridBounds(Vector2Int cell) => cell.X >= First.X && cell.Y >= First.Y && cell.X < First.X + Size.X && cell.Y < First.Y + Size.Y;

    public void PlaceObjectToGrid(Vector2Int cell, HomeBaseBuilding building)
    {
        foreach (var local in CellsOf(building.SizeOnGrid)) _gridOccupiedPositions[cell + local] = building;
    }

    public bool TryRemoveObjectFromGrid(HomeBaseBuilding building)
    {
        var taken = _gridOccupiedPositions.Where(entry => entry.Value == building).Select(entry => entry.Key).ToList();
        foreach (var cell in taken) _gridOccupiedPositions.Remove(cell);
        return taken.Count > 0;
    }

    /// `invalidLocalCells` get those of its own cells that don't fit.
    public bool CanPlaceObjectToGrid(Vector2Int cell, HomeBaseBuilding building, List<Vector2Int> invalidLocalCells)
    {
        invalidLocalCells.Clear();
        foreach (var local in CellsOf(building.SizeOnGrid))
            if (!IsFree(cell + local, building)) invalidLocalCells.Add(local);
        return invalidLocalCells.Count == 0;
    }

    public bool CanPlaceObjectToGrid(Vector2Int cell, HomeBaseBuilding building) => CellsOf(building.SizeOnGrid).All(local => IsFree(cell + local, building));
    public bool CanPlaceToGrid(Vector2Int cell, Vector2Int size) => CellsOf(size).All(local => IsFree(cell + local, null));

    private bool IsFree(Vector2Int cell, HomeBaseBuilding? except) => IsInGridBounds(cell) && (!_gridOccupiedPositions.TryGetValue(cell, out var other) || other == except);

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

    /// People walk where nothing stands, and on paths.
    public bool CanWalk(Vector2Int cell) => IsInGridBounds(cell) && (!_gridOccupiedPositions.TryGetValue(cell, out var building) || building.IsRoad);

    public List<Vector2Int> GetAllAvailableSpawnPoints() => [.. CellsOf(Size).Select(local => First + local).Where(CanWalk)];
}
