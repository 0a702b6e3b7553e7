/*
 * Books grid cells for handles over a limited time; bookings can be sought by cell or by handle.
 */
namespace Game.Battle;

public partial interface IGridSpaceBookingMap<THandle>
{
    bool IsBookedAt(Vector2Int gridSpaceCoord, out bool hasAny);

    /// A time-out of 0 releases. Seconds.
    bool BookAt(Vector2Int gridSpaceCoord, THandle handle, float timeout);

    bool ContainsHandle(THandle handle);
}
