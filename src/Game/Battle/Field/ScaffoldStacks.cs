/*
 * Keeps a room's scaffold stacks in a list, with an index from each covered cell to its stack, and
 * mirrors them from server to clients. On the server a stack from CreateScaffoldStack counts only
 * once AddStack registers it; AddStack and ClearAllStacks also raise _syncToClient. The next
 * PackUpdate then sends the full set ahead of the updates of single stacks, and UnpackUpdate
 * rebuilds its own set from it. Updates are matched to stacks by their place in the list, so both
 * sides must keep the same order.
 */
namespace Game.Battle;

/// The stacks of scaffolds in a room, by the cells that they cover. Clients get the whole set whenever it changes.
public sealed class ScaffoldStacks(LevelGo levelGo)
{
    private readonly LevelGo _levelGo = levelGo;
    private readonly List<ScaffoldStack> _stacks = [];
    private readonly Dictionary<Vector2Int, ScaffoldStack> _stacksByGsCoord = [];
    private int _nextPathfinderIslandId = 1;
    private bool _syncToClient;

    public int CreatePathfinderIslandId() => _nextPathfinderIslandId++;
    public ScaffoldStack CreateScaffoldStack() => new(_levelGo, CreatePathfinderIslandId(), _levelGo.CreateCombatDesirabilityHandle());
    public ScaffoldStack? GetStackAt(Vector2Int cell) => _stacksByGsCoord.GetValueOrDefault(cell);

    public void AddStack(ScaffoldStack stack)
    {
        _levelGo.AssertIsServer();
        Register(stack);
        _syncToClient = true;
    }

    private void Register(ScaffoldStack stack)
    {
        _stacks.Add(stack);
        MapCells(stack);
    }

    private void MapCells(ScaffoldStack stack)
    {
        if (!stack.LocatedGridSpaceShape.IsValid()) return;
        // Where two stacks cover one cell, the one mapped last owns it. Cells are only added or
        // overwritten here; Clear alone takes them out.
        foreach (var cell in stack.LocatedGridSpaceShape.AllPointsWithin) _stacksByGsCoord[cell] = stack;
    }

    public void ClearAllStacks(string debugReason)
    {
        _levelGo.AssertIsServer();
        Log.Level?.Log($"Clearing all scaffold stacks because '{debugReason}'", _levelGo);
        Clear();
        _syncToClient = true;
    }

    private void Clear()
    {
        foreach (var stack in _stacks) stack.Clear();
        _stacks.Clear();
        _stacksByGsCoord.Clear();
    }

    public void Tick()
    {
        foreach (var stack in _stacks) stack.Tick();
    }

    public void PackSpawn(TypedBinaryWriter writer)
    {
        writer.WriteInt(_stacks.Count);
        foreach (var stack in _stacks) stack.PackSpawn(writer);
    }

    public void UnpackSpawn(TypedBinaryReader reader)
    {
        for (int left = reader.ReadCount(); left > 0; left--)
        {
            var stack = CreateScaffoldStack();
            stack.UnpackSpawn(reader);
            stack.TakeAwaitedCharacters();
            Register(stack);
        }
    }

    public void PackUpdate(TypedBinaryWriter writer)
    {
        writer.WriteBool(_syncToClient);
        if (_syncToClient) PackSpawn(writer);
        _syncToClient = false;
        writer.WriteInt(_stacks.Count);
        foreach (var stack in _stacks) stack.PackUpdate(writer);
    }

    public void UnpackUpdate(TypedBinaryReader reader)
    {
        if (reader.ReadBool())
        {
            Clear();
            UnpackSpawn(reader);
        }
        int count = reader.ReadCount();
        // The count follows any rebuild, so both sides should agree by now. Reading on with a
        // different count would leave the reader at the wrong place for whatever comes next.
        if (count != _stacks.Count) throw new NetworkStreamException($"An update for {count} scaffold stacks, but there are {_stacks.Count}");
        foreach (var stack in _stacks)
        {
            stack.UnpackUpdate(reader);
            // MapCells skips a stack whose shape is not valid, so the cells are mapped again when
            // TakeAwaitedCharacters returns true.
            if (stack.TakeAwaitedCharacters()) MapCells(stack);
        }
    }
}
