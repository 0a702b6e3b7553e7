/*
 * Searches a rectangle of cells for the place of a given size with the lowest total cost. AnchorTo
 * must come first, because it writes all cells and would wipe out earlier blocks; Block then takes
 * cells out, and FindClosestValidBlock tries each position. Coordinates are those of the world
 * rectangle, which need not start at 0, and IndexOf shifts them into the array. Until AnchorTo has
 * run the cells hold 0, and no place can be found.
 */
namespace Game.Battle;

/// Finds the nearest free place for a footprint. Each usable cell has its cost, above 0; all others are out of question.
public sealed partial class PlacementMap(RectInt worldCoords)
{
    public static readonly RectInt ZeroBlock = default;
    /// <summary>
    /// Readers test for values above 0, so this has to stay at 0 or below.
    /// </summary>
    private const float Blocked = -2;

    private readonly float[] _map = new float[worldCoords.Width * worldCoords.Height];
    private readonly RectInt _worldCoords = worldCoords;
    private int _numIterations;

    /// Every cell costs its way to the point, in cells.
    public void AnchorTo(Vector2 interactionBias, RectInt input, int numIterations)
    {
        // Measured from the middle of the cell: with the point at (0, 0), cell (1, 0) has its
        // middle at (1.5, 0.5) and costs about 1.58.
        for (int y = _worldCoords.YMin; y < _worldCoords.YMax; y++)
            for (int x = _worldCoords.XMin; x < _worldCoords.XMax; x++)
                Write(x, y, (new Vector2(x + 0.5f, y + 0.5f) - interactionBias).Length);
        _numIterations = numIterations;
    }

    /// <summary>
    /// Cells of the block that lie outside the map are skipped, so it may stick out over the edge.
    /// </summary>
    public void Block(RectInt input)
    {
        for (int y = input.YMin; y < input.YMax; y++)
            for (int x = input.XMin; x < input.XMax; x++)
                SafeWrite(x, y, Blocked);
    }

    /// <summary>
    /// The caller must keep the cell inside. An x beyond the right edge can hit a cell of the next
    /// row without any error.
    /// </summary>
    public void Write(int x, int y, float value) => _map[IndexOf(x, y)] = value;

    public bool SafeWrite(int x, int y, float value)
    {
        if (!IsInside(x, y)) return false;
        Write(x, y, value);
        return true;
    }

    public bool SafeRead(int x, int y, out float value)
    {
        bool isInside = IsInside(x, y);
        // The 0 for a cell outside reads as unusable, as in a blocked one.
        value = isInside ? _map[IndexOf(x, y)] : 0;
        return isInside;
    }

    public bool IsUnblockedAt(Vector2Int pos) => SafeRead(pos.X, pos.Y, out float value) && value > 0;

    /// <summary>
    /// An empty rectangle passes, whereas CalcBlockScore gives 0 for it.
    /// </summary>
    public bool IsUnblockedAt(RectInt rect)
    {
        for (int y = rect.YMin; y < rect.YMax; y++)
            for (int x = rect.XMin; x < rect.XMax; x++)
                if (!IsUnblockedAt(new Vector2Int(x, y))) return false;
        return true;
    }

    /// 0 where the block doesn't fit.
    public float CalcBlockScore(RectInt input)
    {
        float score = 0;
        for (int y = input.YMin; y < input.YMax; y++)
            for (int x = input.XMin; x < input.XMax; x++)
            {
                // One unusable cell rules out the whole block at once; merely added up, its
                // negative value would vanish among the costs of the others.
                if (!SafeRead(x, y, out float value) || value <= 0) return 0;
                score += value;
            }
        return score;
    }

    /// <summary>
    /// All candidates have the same size, so their sums compare like mean distances to the point.
    /// </summary>
    public bool FindClosestValidBlock(Vector2Int size, out RectInt block)
    {
        block = ZeroBlock;
        float best = float.MaxValue;
        for (int y = _worldCoords.YMin; y < _worldCoords.YMax; y++)
            for (int x = _worldCoords.XMin; x < _worldCoords.XMax; x++)
            {
                var candidate = new RectInt(new Vector2Int(x, y), size);
                float score = CalcBlockScore(candidate);
                // A score of 0 means no fit, which also covers candidates that stick out over the
                // edge. Among equal scores the first one stays, that is the lowest row and then
                // the lowest x.
                if (score <= 0 || score >= best) continue;
                (block, best) = (candidate, score);
            }
        return block.Width > 0;
    }

    private bool IsInside(int x, int y) => x >= _worldCoords.XMin && x < _worldCoords.XMax && y >= _worldCoords.YMin && y < _worldCoords.YMax;
    /// <summary>
    /// In a map that starts at (-2, 1) and is 5 wide, cell (0, 2) has index 2 + 5 * 1 = 7.
    /// </summary>
    private int IndexOf(int x, int y) => x - _worldCoords.XMin + _worldCoords.Width * (y - _worldCoords.YMin);
}
