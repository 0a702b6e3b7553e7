namespace Game.Battle;

/// Regions that no path joins.
public sealed partial class AStar
{
    /// From 0; -1 where blocked.
    public int IslandId(int x, int y)
    {
        UpdateDistanceFieldIfDirty();
        return _distMap![IndexOf(x, y)].island - 1;
    }

    public int IslandId(Vector2Int pos) => IslandId(pos.X, pos.Y);
    public int IslandId_Safe(int x, int y) => IsValidCoordinate(x, y) ? IslandId(x, y) : -1;
    public int IslandId_Safe(Vector2Int pos) => IslandId_Safe(pos.X, pos.Y);

    /// Cells of different numbers are never joined; 0 is the ground.
    public void SetFixedIsland(Vector2Int pos, int islandId)
    {
        _fixedIslands[IndexOf(pos)] = islandId;
        _mapDirty = true;
    }

    public void SetBlocked(int x, int y, bool blocked)
    {
        if (!IsValidCoordinate(x, y)) return;
        _map[IndexOf(x, y)] = (short)(blocked ? -1 : 0);
        _mapDirty = true;
    }

    /// Only rectangles that lie inside as a whole.
    public void SetRectBlocked(int x, int y, int width, int height, bool blocked)
    {
        if (x < 0 || y < 0 || x + width > Width || y + height > Height) return;
        for (int row = y; row < y + height; row++)
            for (int column = x; column < x + width; column++)
                SetBlocked(column, row, blocked);
        _mapDirty = true;
    }
}
