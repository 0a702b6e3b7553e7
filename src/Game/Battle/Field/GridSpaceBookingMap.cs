/*
 * Keeps timed bookings of cells, at most one per handle, and frees the cells when the time is up.
 * _entryDict knows what each handle asked for and how long it lasts, while the array and the lists
 * know who holds each cell; a booking, an expiry or a new room has to update both sides. BookAt
 * renews, moves or releases a booking, and Tick counts all of them down by one fixed step.
 * _currentGeneration goes up with changes to the cells but not with a mere renewal, so readers can
 * tell whether what they worked out earlier still holds.
 */
using System.Runtime.InteropServices;
using Proto;
using static Game.Battle.GridSpaceBookingMap;
using static Game.Battle.GridSpaceTools;
using static Game.Battle.IGridSpaceBookingMap;

namespace Game.Battle;

public static class GridSpaceBookingMap
{
    /// How many a cell can hold: one; one that counts, with others behind it; any number.
    public enum HandleToCellMapping { Single, Hybrid, Multi }
}

public partial class GridSpaceBookingMap<THandle> : IGridSpaceBookingMap<THandle> where THandle : notnull
{
    private readonly HandleToCellMapping _mapping;
    /// <summary>
    /// Decides for the array whether a cell is free or held by a certain handle. A handle equal to
    /// the default would look like a free cell, so owners must not book with one.
    /// </summary>
    private readonly Func<THandle, THandle, bool> _equalityFn;
    private readonly Dictionary<THandle, GridSpaceMapTimedEntry> _entryDict = [];
    private THandle[]? _singleValueMap;      // the default handle marks a free cell
    private readonly Dictionary<Vector2Int, List<THandle>>? _multiHandlesDict;
    private readonly List<THandle> _removals = [];
    private int _width, _height, _currentGeneration;

    public GridSpaceBookingMap(HandleToCellMapping mapping, RoomLayout roomLayout, Func<THandle, THandle, bool> handleEqualityFn)
    {
        (_mapping, _equalityFn) = (mapping, handleEqualityFn);
        if (mapping != HandleToCellMapping.Single) _multiHandlesDict = [];
        RegenerateMap(roomLayout.GridSpaceWidth, roomLayout.GridSpaceHeight);
    }

    public int CurrentGeneration => _currentGeneration;

    public bool BookAt(LocatedGridShape locatedGridShape, THandle handle, float timeout) =>
        BookAtInternal(BookingType.LocatedGridSpaceShape, Vector2Int.Zero, locatedGridShape, handle, timeout);

    /// Moving to a place that is taken gives up the old one all the same.
    private bool BookAtInternal(BookingType type, Vector2Int cell, LocatedGridShape shape, THandle handle, float timeout)
    {
        // An unknown handle gives a null reference, which must be tested before it is read.
        // Otherwise the reference points into the dictionary, so SetRemainingTime changes the
        // stored struct and not a copy.
        ref var known = ref CollectionsMarshal.GetValueRefOrNullRef(_entryDict, handle);
        bool isKnown = !System.Runtime.CompilerServices.Unsafe.IsNullRef(ref known);
        if (isKnown && known.Matches(type, cell, shape))
        {
            // Renewing leaves cells and generation alone. A timeout of 0 or less is stored as
            // well, and the next Tick then frees the cells.
            known.SetRemainingTime(timeout);
            return true;
        }
        // Refused before anything is touched, so a handle with a booking keeps it.
        if (type == BookingType.LocatedGridSpaceShape ? !shape.IsValid() : !CoordIsValid(cell)) return false;

        _currentGeneration++;
        if (isKnown)
        {
            // Copied first, because Remove empties the slot that the reference points to, and
            // RemoveEntry still needs the old footprint.
            var old = known;
            _entryDict.Remove(handle);
            RemoveEntry(old, handle);
        }
        // With no time to run, the call only releases what the handle had, and that counts as
        // success.
        if (timeout <= 0) return true;
        // Without a single cell there is no entry either, so the handle is left with no booking at
        // all.
        if (!TryAddEntry(type, cell, shape, handle)) return false;
        _entryDict[handle] = GridSpaceMapTimedEntry.Create(type, cell, shape, timeout);
        return true;
    }

    public void Tick()
    {
        _removals.Clear();
        foreach (var (handle, _) in _entryDict)
        {
            // The loop variable would be a copy, so the countdown goes through a reference to the
            // stored entry.
            ref var entry = ref CollectionsMarshal.GetValueRefOrNullRef(_entryDict, handle);
            entry.Tick();
            if (!entry.Expired) continue;
            _removals.Add(handle);
            RemoveEntry(entry, handle);
            _currentGeneration++;
        }
        // Entries leave only now, when no reference into the dictionary is in use any more.
        foreach (var handle in _removals) _entryDict.Remove(handle);
        _removals.Clear();
    }

    /// <summary>
    /// All bookings are lost either way. An unchanged size merely allows the storage to be used
    /// again.
    /// </summary>
    public void OnSetRoomLayout(RoomLayout roomLayout)
    {
        if (roomLayout.GridSpaceWidth == _width && roomLayout.GridSpaceHeight == _height) Clear();
        else RegenerateMap(roomLayout.GridSpaceWidth, roomLayout.GridSpaceHeight);
    }

    private void RegenerateMap(int width, int height)
    {
        (_width, _height) = (width, height);
        _entryDict.Clear();
        _multiHandlesDict?.Clear();
        // Multi gets its lists up front, one per cell, since TryAddEntryAtCoord looks them up
        // without a test. The other modes need the array, row by row.
        if (_mapping != HandleToCellMapping.Multi) _singleValueMap = new THandle[width * height];
        else
            for (int y = 0; y < height; y++)
                for (int x = 0; x < width; x++)
                    _multiHandlesDict!.Add(new Vector2Int(x, y), new List<THandle>(1));
        _currentGeneration++;
    }

    private void Clear()
    {
        _entryDict.Clear();
        // In Multi the array is null, which AsSpan turns into an empty span.
        _singleValueMap.AsSpan().Clear();
        // Hybrid must lose its lists, because an existing list takes precedence over the array
        // when a cell is read. Multi just empties them, as each cell has to keep one.
        if (_mapping == HandleToCellMapping.Hybrid) _multiHandlesDict!.Clear();
        else if (_mapping == HandleToCellMapping.Multi)
            foreach (var handles in _multiHandlesDict!.Values) handles.Clear();
        _currentGeneration++;
    }

    public void DebugDraw(DebugDrawFillType fillType, Color color)
    {
        for (int y = 0; y < _height; y++)
            for (int x = 0; x < _width; x++)
                if (IsBookedAt(new Vector2Int(x, y), out bool hasAny) && hasAny) DebugDrawGridSpaceCell(new Vector2Int(x, y), color, fillType);
    }
}

/// Books for replicated objects.
public sealed class SidGridSpaceBookingMap(HandleToCellMapping mapping, RoomLayout roomLayout)
    : GridSpaceBookingMap<SyncedObjectId>(mapping, roomLayout, static (a, b) => a == b);
