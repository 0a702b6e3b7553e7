/*
 * Handles the ground a battle is fought on: booking of grid cells, formations, value maps, shapes
 * on the grid and collision lines. CombatPositionBookings finds the map that belongs to a
 * character and books there under the character's id. GridSpaceBookingMap then passes the single
 * cell on to its general booking routine. Formations are searched in list order, either by name or
 * by how many slots they have in front, middle and back.
 */
using static Game.Battle.IGridSpaceBookingMap;

namespace Game.Battle;

public sealed partial class CombatPositionBookings
{
    /// <summary>
    /// False can mean that there is no map for this character or that the map refused the booking.
    /// </summary>
    public bool BookAt(Vector2Int gridSpaceCoord, CharacterGo source, float timeout) =>
        MapOf(source)?.BookAt(gridSpaceCoord, source.SyncedObjectId, timeout) ?? false;
}

public sealed partial class Formations
{
    /// <summary>
    /// Returns null if no formation has this name. If several do, the first in the list wins.
    /// </summary>
    public PatternSetup? GetFormation(string name) => AllFormations.Find(setup => setup.Config == name);

    /// <summary>
    /// The counts must match exactly: a request for 2, 1 and 0 does not find a formation with a
    /// spare slot at the back.
    /// </summary>
    public PatternSetup? GetFormation(int countFront, int countMiddle, int countBack) => AllFormations.Find(setup =>
        setup.HasRequirement(SlotType.Front, countFront) && setup.HasRequirement(SlotType.Middle, countMiddle)
            && setup.HasRequirement(SlotType.Back, countBack));

    /// <summary>
    /// Both limits belong to the range. If lower is above upper, no value fits.
    /// </summary>
    public static bool InRange(float value, float lower, float upper) => lower <= value && value <= upper;

    public sealed partial record PatternSetup
    {
        /// <summary>
        /// A slot type without an entry counts as 0, so a requirement of 0 is met by a missing list
        /// as well as by an empty one.
        /// </summary>
        public bool HasRequirement(SlotType type, int count) => (Offsets.GetValueOrDefault(type)?.Count ?? 0) == count;
    }
}

public partial class GridSpaceBookingMap<THandle>
{
    public int Stride => _width;
    public bool ContainsHandle(THandle handle) => _entryDict.ContainsKey(handle);

    /// <summary>
    /// A single cell is fully given by its coordinate, so the shape argument is filled with
    /// Invalid.
    /// </summary>
    public bool BookAt(Vector2Int gridSpaceCoord, THandle handle, float timeout) =>
        BookAtInternal(BookingType.SingleGridSpaceCell, gridSpaceCoord, LocatedGridShape.Invalid, handle, timeout);
}

public static partial class GridSpaceTools
{
    public static Vector2 GetGridSpaceCellCenterDrawPos(Vector2Int gridSpacePos) => LevelGo.FromGridSpaceTile(gridSpacePos);
}

public partial class GridSpaceValueMap<TValue, THandle>
{
    public int CurrentGeneration => _currentGeneration;
    public int Stride => _width;
}

public partial interface IGridSpaceBookingMap<THandle>
{
    bool IsBookedAt(Vector2Int gridSpaceCoord, out bool hasAny);

    /// A time-out of 0 releases. Seconds.
    bool BookAt(Vector2Int gridSpaceCoord, THandle handle, float timeout);

    bool ContainsHandle(THandle handle);
}

public partial interface IGridSpaceValueMap<TValue, THandle>
{
    /// Grows when the map is emptied, not with its values.
    int CurrentGeneration { get; }
}

public partial struct LocatedGridShape
{
    public static LocatedGridShape Invalid => default;

    public partial struct PositionEnumerator
    {
        /// <summary>
        /// Stands one cell before the first, so that the first step forward lands on XMin, YMin.
        /// Starting on that cell itself would leave it out.
        /// </summary>
        public void Reset() => _current = new Vector2Int(_source.XMin - 1, _source.YMin);
    }
}

public static partial class ObjectLayers
{
    public const int Default = 0, CharacterPoseCamera = 31;
}

public sealed partial class SimpleCollision
{
    public CollisionLine AddLine(Vector2 start, Vector2 end)
    {
        var line = new CollisionLine(start, end);
        _lines.Add(line);
        return line;
    }
}

public sealed partial class PlacementMap
{
    /// <summary>
    /// Sets every cell to its default value in place, so the map keeps its size and nothing is
    /// allocated.
    /// </summary>
    public void Clear() => _map.AsSpan().Clear();
}
