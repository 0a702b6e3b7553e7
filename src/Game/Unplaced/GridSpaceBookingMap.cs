/*
 * Adds simple access to the booking map: its stride, which equals its width, and handle lookup.
 */
using static Game.Battle.IGridSpaceBookingMap;

namespace Game.Battle;

public partial class GridSpaceBookingMap<THandle>
{
    public int Stride => _width;
    public bool ContainsHandle(THandle handle) => _entryDict.ContainsKey(handle);

    /// <summary>
    /// A single cell has no shape, so Invalid is passed.
    /// </summary>
    public bool BookAt(Vector2Int gridSpaceCoord, THandle handle, float timeout) =>
        BookAtInternal(BookingType.SingleGridSpaceCell, gridSpaceCoord, LocatedGridShape.Invalid, handle, timeout);
}
