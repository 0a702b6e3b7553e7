/*
 * Defines what a booking map offers and the timed entry it stores per handle. An owner calls
 * BookAt again before its time runs out, and Tick, called once per fixed step, lets the others
 * expire. GridSpaceMapTimedEntry is a mutable struct, so its time has to be changed in place in
 * the map's storage and not on a copy.
 */
using Proto;
using static Game.Battle.GridSpaceTools;

namespace Game.Battle;

/// <summary>
/// Stands apart from the generic interface so that BookingType can be named without a handle type.
/// </summary>
public interface IGridSpaceBookingMap
{
    enum BookingType { SingleGridSpaceCell, LocatedGridSpaceShape }
}

/// Who has reserved which cells of a room. A booking runs out unless its owner renews it.
public partial interface IGridSpaceBookingMap<THandle> : IGridSpaceBookingMap
{
    /// Grows whenever booked cells change.
    int CurrentGeneration { get; }

    /// <summary>
    /// The result tells whether the cell lies on the grid, not whether somebody holds it.
    /// </summary>
    bool GetHandleAt(Vector2Int gridSpaceCoord, out THandle handle);
    bool GetAllHandlesAt(Vector2Int gridSpaceCoord, out IEnumerable<THandle>? handles);

    /// <summary>
    /// The timeout is in seconds and replaces what was left of the old one; it isn't added.
    /// </summary>
    bool BookAt(LocatedGridShape locatedGridShape, THandle handle, float timeout);

    void Tick();
    void OnSetRoomLayout(RoomLayout roomLayout);
    void DebugDraw(DebugDrawFillType fillType, Color color);
}

/// One booking.
public struct GridSpaceMapTimedEntry
{
    public IGridSpaceBookingMap.BookingType BookingType;
    public Vector2Int GridSpaceCoord;
    public LocatedGridShape LocatedGridShape;
    public float RemainingTime;      // seconds

    /// <summary>
    /// Leaves BookingType at its zero value, which is SingleGridSpaceCell. Reordering the enum
    /// would change what this constructor makes.
    /// </summary>
    public GridSpaceMapTimedEntry(Vector2Int gridSpaceCoord, float duration) => (GridSpaceCoord, RemainingTime) = (gridSpaceCoord, duration);

    public GridSpaceMapTimedEntry(LocatedGridShape locatedGridShape, float duration) =>
        (BookingType, LocatedGridShape, RemainingTime) = (IGridSpaceBookingMap.BookingType.LocatedGridSpaceShape, locatedGridShape, duration);

    /// <summary>
    /// Only the place that fits the type is stored, and the other argument is dropped. An unknown
    /// type throws.
    /// </summary>
    public static GridSpaceMapTimedEntry Create(IGridSpaceBookingMap.BookingType type, Vector2Int cell, LocatedGridShape shape, float duration) => type switch
    {
        IGridSpaceBookingMap.BookingType.SingleGridSpaceCell => new GridSpaceMapTimedEntry(cell, duration),
        IGridSpaceBookingMap.BookingType.LocatedGridSpaceShape => new GridSpaceMapTimedEntry(shape, duration),
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "Nothing is booked this way."),
    };

    public readonly bool Expired => RemainingTime <= 0;
    public void SetRemainingTime(float time) => RemainingTime = time;
    /// <summary>
    /// With a step of 0.02 s, a booking of 0.05 s goes to 0.03, 0.01 and -0.01, and so expires on
    /// the third tick.
    /// </summary>
    public void Tick() => RemainingTime -= Dt.Fixed;

    /// <summary>
    /// Compares the place alone and ignores the time, so that BookAtInternal can tell a renewal
    /// from a move.
    /// </summary>
    public readonly bool Matches(IGridSpaceBookingMap.BookingType type, Vector2Int cell, LocatedGridShape shape) =>
        type == BookingType && (type == IGridSpaceBookingMap.BookingType.SingleGridSpaceCell ? cell == GridSpaceCoord : shape.Equals(LocatedGridShape));
}
