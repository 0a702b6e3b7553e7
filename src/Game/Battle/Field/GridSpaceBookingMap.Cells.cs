/*
 * Puts handles into the cells of a room's grid, takes them out again and answers who holds a cell.
 * Single keeps one handle per cell in _singleValueMap, Multi keeps a list per cell in
 * _multiHandlesDict, and Hybrid starts a list once a second handle arrives. In Hybrid the array
 * mirrors the first handle of that list, so both have to change together. TryAddEntry and
 * RemoveEntry walk a footprint cell by cell and leave _entryDict to their callers, BookAtInternal
 * and Tick.
 */
using static Game.Battle.GridSpaceBookingMap;
using static Game.Battle.IGridSpaceBookingMap;

namespace Game.Battle;

/// Which handles the cells hold.
public partial class GridSpaceBookingMap<THandle>
{
    /// <summary>
    /// A negative coordinate turns into a huge uint, so one comparison per axis rejects both ends:
    /// -1 becomes 4294967295.
    /// </summary>
    private bool CoordIsValid(Vector2Int cell) => (uint)cell.X < (uint)_width && (uint)cell.Y < (uint)_height;
    private int IndexOf(Vector2Int cell) => cell.Y * _width + cell.X;
    private bool IsFree(THandle handle) => _equalityFn(handle, default!);

    /// False only when no cell at all could be had.
    private bool TryAddEntry(BookingType type, Vector2Int cell, LocatedGridShape shape, THandle handle)
    {
        if (type == BookingType.SingleGridSpaceCell) return TryAddEntryAtCoord(cell, handle);
        bool any = false;
        // The walk goes on after a refusal as well as after a success, so a footprint may end up
        // with just some of its cells.
        foreach (var within in shape.AllPointsWithin) any |= TryAddEntryAtCoord(within, handle);
        return any;
    }

    private bool TryAddEntryAtCoord(Vector2Int cell, THandle handle)
    {
        if (!CoordIsValid(cell)) return false;
        if (_mapping == HandleToCellMapping.Multi)
        {
            // The indexer can be used without a test, as RegenerateMap gives each cell its list in
            // this mode.
            _multiHandlesDict![cell].Add(handle);
            return true;
        }
        ref var holder = ref _singleValueMap![IndexOf(cell)];
        if (IsFree(holder))
        {
            holder = handle;
            return true;
        }
        if (_mapping == HandleToCellMapping.Single) return false;
        // The new list starts with the present holder, which goes on counting: A and then B gives
        // [A, B], with A still in the array.
        if (!_multiHandlesDict!.TryGetValue(cell, out var handles)) _multiHandlesDict.Add(cell, handles = new List<THandle>(2) { holder });
        handles.Add(handle);
        return true;
    }

    private void RemoveEntry(in GridSpaceMapTimedEntry entry, THandle handle)
    {
        if (entry.BookingType == BookingType.SingleGridSpaceCell) RemoveEntryFromCoord(entry.GridSpaceCoord, handle);
        else
            foreach (var within in entry.LocatedGridShape.AllPointsWithin) RemoveEntryFromCoord(within, handle);
    }

    private void RemoveEntryFromCoord(Vector2Int cell, THandle handle)
    {
        if (!CoordIsValid(cell)) return;
        if (_multiHandlesDict is not null && _multiHandlesDict.TryGetValue(cell, out var handles))
        {
            handles.Remove(handle);
            if (_mapping == HandleToCellMapping.Multi) return;
            // When A leaves [A, B], B moves up into the array. When B leaves too, the cell turns
            // free and its list goes, so the next booking starts with the array again.
            _singleValueMap![IndexOf(cell)] = handles.Count > 0 ? handles[0] : default!;
            if (handles.Count == 0) _multiHandlesDict.Remove(cell);
            return;
        }
        ref var holder = ref _singleValueMap![IndexOf(cell)];
        // Somebody else may hold this cell, since in Single a footprint can be booked without
        // getting all its cells.
        if (_equalityFn(holder, handle)) holder = default!;
    }

    public bool IsBookedAt(Vector2Int gridSpaceCoord, out bool hasAny)
    {
        hasAny = false;
        if (!CoordIsValid(gridSpaceCoord)) return false;
        hasAny = TryGetHandles(gridSpaceCoord, out var handles) ? handles!.Count > 0 : !IsFree(_singleValueMap![IndexOf(gridSpaceCoord)]);
        return true;
    }

    /// <summary>
    /// False means outside the grid. A free cell gives true together with the default handle.
    /// </summary>
    public bool GetHandleAt(Vector2Int gridSpaceCoord, out THandle handle)
    {
        handle = default!;
        if (!CoordIsValid(gridSpaceCoord)) return false;
        if (!TryGetHandles(gridSpaceCoord, out var handles)) handle = _singleValueMap![IndexOf(gridSpaceCoord)];
        else if (handles!.Count > 0) handle = handles[0];
        return true;
    }

    /// <summary>
    /// A list is handed out as it is, not copied, so changing the bookings of that cell during
    /// enumeration makes the enumeration throw. Where there is no list, a free cell yields one
    /// default handle.
    /// </summary>
    public bool GetAllHandlesAt(Vector2Int gridSpaceCoord, out IEnumerable<THandle>? handles)
    {
        handles = null;
        if (!CoordIsValid(gridSpaceCoord)) return false;
        handles = TryGetHandles(gridSpaceCoord, out var known) ? known : GetEnumeratorForHandle(_singleValueMap![IndexOf(gridSpaceCoord)]);
        return true;
    }

    private bool TryGetHandles(Vector2Int cell, out List<THandle>? handles)
    {
        handles = null;
        return _multiHandlesDict is not null && _multiHandlesDict.TryGetValue(cell, out handles);
    }

    private static IEnumerable<THandle> GetEnumeratorForHandle(THandle handle)
    {
        // An iterator runs when it is enumerated, so the warning comes then and not at the call of
        // GetAllHandlesAt.
        Log.Level?.Warning("Allocating an enumerator to get all values for a single entry in a GridSpaceBookingMap - Consider restructuring and not calling GetAllHandlesAt()");
        yield return handle;
    }
}
