/*
 * Works out wall distances and islands anew after the map has changed. UpdateDistanceField first
 * sweeps for the nearest wall while joined cells agree on their lowest index, then LabelIslands
 * turns those indices into numbers from 1, and ConnectTo measures the way to each island. The
 * order matters, as ConnectTo compares finished numbers. Results lie in _distMap,
 * _islandConnections and, as signed whole distances, in _map.
 */
namespace Game.Battle;

/// Knows for every cell the way to the nearest wall, the island it belongs to, and the way to every island.
public sealed partial class AStar
{
    public struct DistCell
    {
        public int sqDist;
        public bool inside;      // blocked
        public short dx, dy;      // to the nearest cell of the other kind
        public int island;      // 0 where blocked
    }

    public struct IslandDistCell
    {
        public int sqDist;
        public short dx, dy;      // to the nearest cell of the island
    }

    public void UpdateDistanceFieldIfDirty()
    {
        if (_mapDirty) UpdateDistanceField();
    }

    public void UpdateDistanceField()
    {
        DistanceMapGeneration++;
        _distMap ??= new DistCell[_map.Length];
        for (int i = 0; i < _map.Length; i++)
        {
            bool isBlocked = _map[i] < 0;
            // MaxXyDist squared means nothing found yet. An offset built on 16383 both ways has
            // about twice that square, so it never wins in a sweep. Index 0 lies in the blocked
            // ring, so no free cell starts with island 0.
            _distMap[i] = new DistCell { sqDist = MaxXyDist * MaxXyDist, dx = MaxXyDist, dy = MaxXyDist, inside = isBlocked, island = isBlocked ? 0 : i };
        }
        Sweep(new WallSweep(_distMap, _fixedIslands));
        LabelIslands();
        Log.Pathfinder?.Log($"AStar, found {_islandCount} islands");
        for (int i = 0; i < _islandCount; i++) ConnectTo(i);
        _mapDirty = false;
    }

    /// Each island goes by its first cell until here.
    private void LabelIslands()
    {
        int next = 1;
        for (int y = 0; y < Height; y++)
            for (int x = 0, i = IndexOf(0, y); x < Width; x++, i++)
            {
                ref var cell = ref _distMap![i];
                int distance = (int)MathF.Sqrt(cell.sqDist);
                // The other kind is at least one step away, so free cells get 1 or more and the
                // sign still tells the kinds apart: offset (2, 1) has the square 5 and gives 2, or
                // -2 in a wall.
                _map[i] = (short)(cell.inside ? -distance : distance);
                // The first cell holds its own index and draws the next number. Others hold a
                // lower index, which the row order has already renumbered: of 65 and 66, cell 65
                // gets 1 and 66 reads it there.
                if (cell.island >= 1) cell.island = cell.island == i ? next++ : _distMap[cell.island].island;
            }
        _islandCount = next - 1;
    }

    private void ConnectTo(int island)
    {
        if (_islandConnections.Count <= island) _islandConnections.Add(new IslandDistCell[_map.Length]);
        var field = _islandConnections[island];
        for (int i = 0; i < field.Length; i++)
            field[i] = new IslandDistCell { sqDist = _distMap![i].island == island + 1 ? 0 : MaxXyDist * MaxXyDist, dx = MaxXyDist, dy = MaxXyDist };
        Sweep(new IslandSweep(field));
    }

    private interface ISweep
    {
        /// Learns from the neighbour at that offset.
        void Update(int cell, int neighbour, int ox, int oy);
    }

    /// Up and down once, each row there and back.
    private void Sweep<T>(T sweep) where T : struct, ISweep
    {
        // Works in place, so what one cell learns travels on through the cells after it. The ring
        // makes the neighbours of edge cells valid indices.
        for (int y = 0; y < Height; y++)
        {
            int first = IndexOf(0, y), last = IndexOf(Width - 1, y);
            for (int i = first; i <= last; i++)
            {
                sweep.Update(i, i - 1, -1, 0);
                sweep.Update(i, i - Stride, 0, -1);
                sweep.Update(i, i - Stride - 1, -1, -1);
                sweep.Update(i, i - Stride + 1, 1, -1);
            }
            for (int i = last; i >= first; i--) sweep.Update(i, i + 1, 1, 0);
        }
        for (int y = Height - 1; y >= 0; y--)
        {
            int first = IndexOf(0, y), last = IndexOf(Width - 1, y);
            for (int i = last; i >= first; i--)
            {
                sweep.Update(i, i + 1, 1, 0);
                sweep.Update(i, i + Stride, 0, 1);
                sweep.Update(i, i + Stride + 1, 1, 1);
                sweep.Update(i, i + Stride - 1, -1, 1);
            }
            for (int i = first; i <= last; i++) sweep.Update(i, i - 1, -1, 0);
        }
    }

    private readonly struct WallSweep(DistCell[] field, int[] fixedIslands) : ISweep
    {
        public void Update(int cell, int neighbour, int ox, int oy)
        {
            ref var own = ref field[cell];
            ref readonly var other = ref field[neighbour];
            // A neighbour of another kind or fixed island is itself the goal. Otherwise the way
            // leads on through it: (-1, 0) to a neighbour holding (-2, 1) gives (-3, 1), square
            // 10.
            if (own.inside == other.inside && fixedIslands[cell] == fixedIslands[neighbour])
            {
                own.island = Math.Min(own.island, other.island);
                (ox, oy) = (ox + other.dx, oy + other.dy);
            }
            int sqDist = ox * ox + oy * oy;
            if (sqDist < own.sqDist) (own.sqDist, own.dx, own.dy) = (sqDist, (short)ox, (short)oy);
        }
    }

    /// Walls don't count.
    private readonly struct IslandSweep(IslandDistCell[] field) : ISweep
    {
        public void Update(int cell, int neighbour, int ox, int oy)
        {
            ref var own = ref field[cell];
            if (own.sqDist < 1) return;
            ref readonly var other = ref field[neighbour];
            // The island's own cells keep MaxXyDist in dx and dy, so theirs must not be added.
            if (other.sqDist >= 1) (ox, oy) = (ox + other.dx, oy + other.dy);
            int sqDist = ox * ox + oy * oy;
            if (sqDist < own.sqDist) (own.sqDist, own.dx, own.dy) = (sqDist, (short)ox, (short)oy);
        }
    }
}
