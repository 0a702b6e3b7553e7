/*
 * Each tick decides whether a character may book cells and with which type, then renews the
 * booking. Temporary and permanent bookings are in two maps of the level, and the type and cell of
 * the last successful booking are remembered so that it can be released. Moving resets the timer
 * that leads from temporary to permanent.
 */
namespace Game.Battle;

/// Books the cells under a character, so that the others avoid them: for a moment while it moves, for good once it stands.
public abstract partial class CharacterGo
{
    public enum OccupancyType { None, Temporary, Permanent }

    public void TickOccupancy()
    {
        if (!BooksOccupancyNow())
        {
            if (_currentOccupancyType != OccupancyType.None) ReleaseOccupancy();
            return;
        }

        _permanentOccupancyTimer = IsMoving() ? 0 : _permanentOccupancyTimer + Dt.Fixed;
        var wanted = _permanentOccupancyTimer >= TIME_NOT_MOVING_FOR_PERMANENT_OCCUPANCY ? OccupancyType.Permanent : OccupancyType.Temporary;
        // A change of type means another map, so the old booking is released first; otherwise the
        // cells would be in both until it lapsed.
        if (_currentOccupancyType != OccupancyType.None && _currentOccupancyType != wanted) ReleaseOccupancy();
        BookOccupancy(wanted, GridSpacePosition);
    }

    /// <summary>
    /// In the placement mode cells are booked only in battle and in the transition after a win;
    /// other modes have no such limit.
    /// </summary>
    private bool BooksOccupancyNow() => _def.BooksOccupancy && IsActiveAndNotDead() && !ScaffoldComponent.ActingAsScaffold
        && (LevelGo?.GameMode is not GameModePlacementRpg run
            || run.CurrentState is IPlacementStateHandler.State.Battle or IPlacementStateHandler.State.RoomTransitionAfterWin);

    /// Lapses by itself unless it is renewed within three steps.
    public void BookOccupancy(OccupancyType type, Vector2Int gridSpacePos)
    {
        // The fields change only when the map accepts the booking, so they describe one that was
        // really made.
        if (BookingsFor(type)?.BookAt(new LocatedGridShape(gridSpacePos, GridSpaceShape), SyncedObjectId, 3 * Dt.Fixed) == true)
            (_currentOccupancyType, _gridSpaceOccupancyPos) = (type, gridSpacePos);
    }

    public void ReleaseOccupancy()
    {
        // A duration of 0 ends the booking. The remembered cell is used because the character may
        // stand elsewhere by now. With type None there is no map and nothing is booked.
        BookingsFor(_currentOccupancyType)?.BookAt(new LocatedGridShape(_gridSpaceOccupancyPos, GridSpaceShape), SyncedObjectId, 0);
        (_currentOccupancyType, _gridSpaceOccupancyPos) = (OccupancyType.None, Vector2Int.Zero);
    }

    private IGridSpaceBookingMap<SyncedObjectId>? BookingsFor(OccupancyType type) => type switch
    {
        OccupancyType.Temporary => LevelGo?.TempOccupancyBookings,
        OccupancyType.Permanent => LevelGo?.PermanentOccupancyBookings,
        _ => null,
    };
}
