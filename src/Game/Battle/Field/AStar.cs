namespace Game.Battle;

/// The pathfinder of a level: which cells are blocked, how far the nearest wall is, and how to get from one cell to another.
/// Cells are kept in rows of a power of two with a ring of blocked ones around them, so that neighbours need no checks.
public sealed partial class AStar
{
    public const int GuardSize = 1, MaxXyDist = 16383, HardBlocked = -1000;
    private const float MaxDist = float.MaxValue;

    public readonly record struct Direction(int dx, int dy, float cost);

    private static readonly Direction[] directions =
    [
        new(1, 0, 1), new(-1, 0, 1), new(0, 1, 1), new(0, -1, 1),
        new(1, 1, MathTools.Sqrt2), new(1, -1, MathTools.Sqrt2), new(-1, 1, MathTools.Sqrt2), new(-1, -1, MathTools.Sqrt2),
    ];

    private readonly IGridSpaceBookingMap<SyncedObjectId>? _bookingMap;
    private int _lastBookingMapGeneration;

    public readonly int Width, Height, Stride;
    private readonly int StrideShift, StrideMask;

    /// Free cells hold their way to the nearest wall, blocked ones the way out, below 0.
    private readonly short[] _map;
    private bool _mapDirty = true;
    private readonly int[] _fixedIslands;
    private DistCell[]? _distMap;
    private readonly List<IslandDistCell[]> _islandConnections = [];      // may hold more than there are islands now
    private int _islandCount;
    private readonly Dictionary<DfStampOwner, DistanceFieldStamp> _activeDfStamps = [];

    // What a search writes to
    private readonly bool[] _done;
    private readonly int[] _cameFrom;
    private readonly float[] _distsToStart, _estDistsStartToEnd;
    private readonly List<int> _sharedPendingSet = new(4096);

    public AStar(int width, int height, IGridSpaceBookingMap<SyncedObjectId>? bookingMap)
    {
        (Width, Height, _bookingMap) = (width, height, bookingMap);
        while (1 << StrideShift < width + 2 * GuardSize) StrideShift++;
        Stride = 1 << StrideShift;
        StrideMask = Stride - 1;

        int length = (height + 2 * GuardSize) * Stride;
        _map = new short[length];
        Array.Fill(_map, (short)HardBlocked);
        for (int y = 0; y < height; y++) _map.AsSpan(IndexOf(0, y), width).Clear();
        _fixedIslands = new int[length];
        _done = new bool[length];
        _cameFrom = new int[length];
        _distsToStart = new float[length];
        _estDistsStartToEnd = new float[length];
    }

    /// Paths that were found under another one are out of date.
    public int DistanceMapGeneration { get; set; }

    private int IndexOf(int x, int y) => x + GuardSize + (y + GuardSize << StrideShift);
    private int IndexOf(Vector2Int cell) => IndexOf(cell.X, cell.Y);
    private Vector2Int CellOf(int index) => new((index & StrideMask) - GuardSize, (index >> StrideShift) - GuardSize);
    private Vector2Int ClampInside(Vector2Int p) => new(Math.Clamp(p.X, 0, Width - 1), Math.Clamp(p.Y, 0, Height - 1));

    /// For cells of the grid and those right beside it.
    public bool IsBlocked(int x, int y) => _map[IndexOf(x, y)] < 0;
    public bool IsBlocked(Vector2Int p) => IsBlocked(p.X, p.Y);
    public int WallDist(int x, int y) => _map[IndexOf(x, y)];

    public bool IsValidCoordinate(int x, int y) => (uint)x < (uint)Width && (uint)y < (uint)Height;
    public bool IsValidCoordinate(Vector2Int p) => IsValidCoordinate(p.X, p.Y);

    /// May answer with a cell right beside the grid.
    public Vector2Int ClampCoordinate(Vector2Int p) => new(Math.Clamp(p.X, 0, Width), Math.Clamp(p.Y, 0, Height));

    public void UpdateBookings()
    {
        if (_bookingMap is null) return;
        if (_bookingMap.CurrentGeneration > _lastBookingMapGeneration) DistanceMapGeneration++;
        _lastBookingMapGeneration = _bookingMap.CurrentGeneration;
    }

    public SyncedObjectId GetBookingAt(Vector2Int pfTile) =>
        _bookingMap is not null && _bookingMap.GetHandleAt(LevelGo.PathfinderToGridSpaceTile(pfTile), out var handle) ? handle : SyncedObjectId.Invalid;
}
