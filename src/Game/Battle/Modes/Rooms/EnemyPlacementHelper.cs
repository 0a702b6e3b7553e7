/*
 * Collects the enemies and scaffolds of a room and works out their cells in one go. The Add
 * methods only store inputs and mark the results as stale; Build then groups enemies by equal
 * rectangles, spreads each group over its cells, stacks scaffolds in the same way and matches
 * enemies to stacks. GetPlacement builds when needed, whereas GetScaffoldStacks hands out what the
 * last Build left. The inputs are never cleared, so a helper serves one room.
 */
using Proto;
using Entry = Proto.EnemyLayout.Types.Entry;
using Scaffold = Proto.EnemyLayout.Types.Scaffold;

namespace Game.Battle;

/// Gives the enemies of a room their cells, and finds out who stands on which scaffolds. Equal entries are one.
public sealed class EnemyPlacementHelper(RoomLayout layout, EnemyTypeResolver resolver)
{
    private const float CircleRadius = 0.3f;        // share of the cells that several enemies have to themselves

    /// Scaffolds on the same cells, the lowest first.
    public sealed class ScaffoldStackSetup
    {
        public readonly List<Scaffold> Scaffolds = [];
        public readonly List<Entry> EnemiesOnTop = [];

        /// <summary>
        /// The first scaffold speaks for the stack, since Build only adds scaffolds with an equal
        /// rectangle.
        /// </summary>
        public RectInt GetGridSpaceRect() => Scaffolds.Count == 0 ? default : Scaffolds[0].GetGridSpaceRect();
    }

    private bool _needsRebuild;
    private readonly List<Entry> _inputs = [];
    private readonly List<Scaffold> _inputScaffolds = [];
    private readonly List<(RectInt Cells, List<Entry> Entries)> _sharedGridSpaceRectangles = [];
    /// <summary>
    /// Entries are found by their contents, so an equal copy works as a key, but an entry must not
    /// change once it has been added.
    /// </summary>
    private readonly Dictionary<Entry, GridSpaceOccupancy> _resultsDict = [];
    private readonly List<ScaffoldStackSetup> _resultScaffolds = [];

    public void Add(Entry entry)
    {
        _inputs.Add(entry);
        _needsRebuild = true;
    }

    public void Add(IEnumerable<Entry> entries)
    {
        foreach (var entry in entries) Add(entry);
    }

    public void AddScaffold(Scaffold scaffold)
    {
        _inputScaffolds.Add(scaffold);
        _needsRebuild = true;
    }

    public void AddScaffolds(IEnumerable<Scaffold> scaffolds)
    {
        foreach (var scaffold in scaffolds) AddScaffold(scaffold);
    }

    public void Add(EnemyLayout enemyLayout)
    {
        Add(enemyLayout.Entries);
        AddScaffolds(enemyLayout.Scaffolds);
    }

    public bool GetPlacement(Entry entry, out GridSpaceOccupancy placement)
    {
        if (_needsRebuild) Build();
        return _resultsDict.TryGetValue(entry, out placement);
    }

    /// <summary>
    /// Call Build, or GetPlacement, after the last addition: this doesn't rebuild by itself. The
    /// list is the helper's own, and the next Build empties and refills it.
    /// </summary>
    public IReadOnlyList<ScaffoldStackSetup> GetScaffoldStacks() => _resultScaffolds;

    public void Build()
    {
        _sharedGridSpaceRectangles.Clear();
        _resultsDict.Clear();
        _resultScaffolds.Clear();

        // Only exactly equal rectangles share a group. Enemies whose cells merely overlap are in
        // different groups and don't move aside for each other.
        foreach (var entry in _inputs)
        {
            var cells = GetGridSpaceRectForEnemy(entry);
            int group = _sharedGridSpaceRectangles.FindIndex(shared => shared.Cells == cells);
            if (group >= 0) _sharedGridSpaceRectangles[group].Entries.Add(entry);
            else _sharedGridSpaceRectangles.Add((cells, [entry]));
        }
        // Needs a pass of its own, because a place in the circle depends on the final size of the
        // group.
        foreach (var (cells, entries) in _sharedGridSpaceRectangles)
            for (int i = 0; i < entries.Count; i++) _resultsDict[entries[i]] = new GridSpaceOccupancy(cells, CalculateRelativePosition(i, entries.Count));

        // Scaffolds pile up in the order in which they were added, so the lowest has to be added
        // first.
        foreach (var scaffold in _inputScaffolds)
        {
            var stack = FindStack(scaffold.GetGridSpaceRect());
            if (stack is null) _resultScaffolds.Add(stack = new ScaffoldStackSetup());
            stack.Scaffolds.Add(scaffold);
        }
        // An enemy stands on a stack only if both cover exactly the same cells. The stacks must be
        // complete by now, or enemies would find none.
        foreach (var (entry, placement) in _resultsDict) FindStack(placement.Rectangle)?.EnemiesOnTop.Add(entry);
        _needsRebuild = false;
    }

    private ScaffoldStackSetup? FindStack(RectInt cells) => _resultScaffolds.Find(stack => stack.GetGridSpaceRect() == cells);

    private RectInt GetGridSpaceRectForEnemy(Entry entry)
    {
        // Only absolute positions can be placed. The exception leaves Build before the stale mark
        // is removed, so the next GetPlacement tries again and throws again.
        if (entry.PositionCase != Entry.PositionOneofCase.AbsolutePosition)
            throw new ArgumentOutOfRangeException(nameof(entry.PositionCase), entry.PositionCase, "Invalid enemy position case");
        var shape = NewCharacterAssets.Instance?.GetCharacterDef(resolver.Resolve(entry), "")?.GridShape ?? GridShapeDef.UnitSquare;
        // The last allowed cell leaves room for the whole shape: in a layout 8 wide, a shape 2
        // wide starts at 6 at most, so X = 7 becomes 6 and X = -1 becomes 0.
        return new RectInt(KeepInside(entry.AbsolutePosition.X, layout.GridSpaceWidth - shape.Width),
            KeepInside(entry.AbsolutePosition.Y, layout.GridSpaceHeight - shape.Height), shape.Width, shape.Height);
    }

    private static int KeepInside(int cell, int last) => cell < 0 ? 0 : Math.Min(cell, last);

    /// Several enemies on the same cells stand in a circle.
    public static Vector2 CalculateRelativePosition(int i, int n)
    {
        var middle = new Vector2(0.5f, 0.5f);
        if (n < 2) return middle;
        // The angle starts at -30 degrees, so that two enemies stand on a slant and not side by
        // side: for n = 2 they get about (0.76, 0.35) and (0.24, 0.65).
        float angle = MathF.Tau * i / n - MathF.PI / 6;
        return middle + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * CircleRadius;
    }
}
