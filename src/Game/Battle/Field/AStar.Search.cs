namespace Game.Battle;

/// Finds the cheapest way. Booked cells may be crossed, but at a price that makes any detour worth while.
public sealed partial class AStar
{
    private const float BookedCost = 101;

    /// Ends as near to the target as the start's island allows. A failed search stays at the start.
    public Path FindPath(Vector2Int from, Vector2Int to, float preferredDist, bool enforceRadius, bool quiet, string debugReason,
        SyncedObjectId bookingToIgnore)
    {
        UpdateDistanceFieldIfDirty();
        Array.Clear(_done);
        Array.Fill(_distsToStart, MaxDist);
        Array.Fill(_estDistsStartToEnd, MaxDist);

        int start = IndexOf(ClampInside(from)), end = IndexOf(ClampInside(to));
        _cameFrom[start] = 0;      // a cell of the ring, which ends every way back
        bool isPossible = true;
        if (_map[start] < 0)
        {
            isPossible = MoveToOtherKind(start, out int free) && (_map[free] >= 0 || free == end);
            if (isPossible)
            {
                _cameFrom[free] = start;
                start = free;
            }
        }
        if (isPossible && _map[end] < 0) isPossible = MoveToOtherKind(end, out end) && _map[end] >= 0;
        if (isPossible && _distMap![start].island != _distMap[end].island && _distMap[start].island > 0)
        {
            var way = _islandConnections[_distMap[start].island - 1][end];
            end += way.dx + (way.dy << StrideShift);
        }
        if (isPossible && Search(start, end, bookingToIgnore)) return BuildPath(end);

        Log.Pathfinder?.Warning($"AStar.FindPath failed. from={CellOf(start) + Vector2Int.One} to={CellOf(end) + Vector2Int.One} radius={preferredDist}{(enforceRadius ? "(enforced)" : "")} - Debug Reason '{debugReason}'");
        return BuildEmptyPath(start);
    }

    /// False where all cells are of one kind.
    private bool MoveToOtherKind(int index, out int moved)
    {
        ref readonly var cell = ref _distMap![index];
        moved = index;
        if (cell.dx == MaxXyDist) return false;
        moved += cell.dx + (cell.dy << StrideShift);
        return true;
    }

    private bool Search(int start, int end, SyncedObjectId bookingToIgnore)
    {
        var open = _sharedPendingSet;
        open.Clear();
        open.Add(-1);      // the heap's root has the place 1
        open.Add(start);
        int endX = end & StrideMask, endY = end >> StrideShift;
        _distsToStart[start] = 0;
        _estDistsStartToEnd[start] = MathTools.OctileDistance(start & StrideMask, start >> StrideShift, endX, endY);

        while (open.Count > 1)
        {
            int i = Pop(open);
            if (_done[i]) continue;      // reached more cheaply since
            if (i == end) return true;
            _done[i] = true;

            int island = _distMap![i].island;
            foreach (ref readonly var direction in directions.AsSpan())
            {
                int n = i + direction.dx + (direction.dy << StrideShift);
                if (_done[n] || _map[n] < 0 || _distMap[n].island != island) continue;
                float cost = direction.cost + _distsToStart[i];
                if (cost >= _distsToStart[n]) continue;      // a booking makes it no cheaper
                if (_bookingMap is not null && GetBookingAt(CellOf(n)) is var booking && booking != SyncedObjectId.Invalid && booking != bookingToIgnore)
                {
                    cost = direction.cost * BookedCost + _distsToStart[i];
                    if (cost >= _distsToStart[n]) continue;
                }
                _cameFrom[n] = i;
                _distsToStart[n] = cost;
                _estDistsStartToEnd[n] = cost + MathTools.OctileDistance(n & StrideMask, n >> StrideShift, endX, endY);
                Insert(open, n);
            }
        }
        return false;
    }

    // The keys of cells that wait twice change in place, so both walks go all the way.

    private void Insert(List<int> heap, int index)
    {
        heap.Add(index);
        for (int p = heap.Count - 1; p >= 2; p /= 2)
            if (_estDistsStartToEnd[heap[p]] < _estDistsStartToEnd[heap[p / 2]]) (heap[p], heap[p / 2]) = (heap[p / 2], heap[p]);
    }

    private int Pop(List<int> heap)
    {
        int top = heap[1];
        heap[1] = heap[^1];
        heap.RemoveAt(heap.Count - 1);
        SiftDown(heap, 1);
        return top;
    }

    private void SiftDown(List<int> heap, int p)
    {
        for (int c = 2 * p; c < heap.Count; p = c, c *= 2)
        {
            if (c + 1 < heap.Count && _estDistsStartToEnd[heap[c + 1]] < _estDistsStartToEnd[heap[c]]) c++;
            if (_estDistsStartToEnd[heap[p]] > _estDistsStartToEnd[heap[c]]) (heap[p], heap[c]) = (heap[c], heap[p]);
        }
    }
}
