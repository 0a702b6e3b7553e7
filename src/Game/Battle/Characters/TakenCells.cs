/*
 * Answers whether a cell is closed to one character, for a chosen set of blockers. The constructor
 * looks up the islands once, from where the character stands then, and Contains compares cell
 * after cell with them. Bookings, scaffolds and the pathfinder are read anew at each question, but
 * after the character moves a new instance is needed for its island.
 */
using Blocker = Game.Battle.CharacterGo.PlacementMapBlocker;

namespace Game.Battle;

/// Where a character can't stand, by what counts as in its way.
internal readonly struct TakenCells
{
    private readonly LevelGo _level;
    private readonly SyncedObjectId _character;
    private readonly Blocker _blockers;
    /// <summary>
    /// Null means that this island sets no limit.
    /// </summary>
    private readonly int? _ownIsland, _playersIsland;

    public TakenCells(CharacterGo character, Blocker blockers)
    {
        (_level, _character, _blockers) = (character.LevelGo!, character.SyncedObjectId, blockers);
        var (pathfinder, tile) = (_level.PathFinder!, LevelGo.ToPathFinderTile(character.Position));
        // Off the map the smallest integer stands in for the island, so that ordinary island ids
        // differ from it and their cells count as taken.
        if (Counts(Blocker.NotCurrentPathfinderIsland)) _ownIsland = pathfinder.IsValidCoordinate(tile) ? pathfinder.IslandId(tile) : int.MinValue;
        // Stays null without an owning player, and the rule then closes nothing.
        if (Counts(Blocker.NotPlayerPathfinderIsland)) _playersIsland = character.GetOwningPlayer()?.MainPathfinderIsland;
    }

    public bool Contains(Vector2Int cell)
    {
        if (Counts(Blocker.PermanentOccupancy) && IsBookedByOther(_level.PermanentOccupancyBookings, cell)) return true;
        if (Counts(Blocker.TemporaryOccupancy) && IsBookedByOther(_level.TempOccupancyBookings, cell)) return true;
        if (Counts(Blocker.Scaffolds) && _level.ScaffoldStacks.GetStackAt(cell) is { IsStanding: true }) return true;

        var (pathfinder, tile) = (_level.PathFinder!, LevelGo.GridSpaceToPathfinderTile(cell));
        // Ends the question here, because the lookups below need a valid tile.
        if (!pathfinder.IsValidCoordinate(tile)) return Counts(Blocker.InvalidPathfinder);
        if (Counts(Blocker.BlockedPathfinder) && pathfinder.IsBlocked(tile)) return true;
        if (Counts(Blocker.StampedPathfinder) && pathfinder.IsCellStamped(tile)) return true;
        return _playersIsland is { } players && pathfinder.IslandId(tile) != players || _ownIsland is { } own && pathfinder.IslandId(tile) != own;
    }

    private bool Counts(Blocker blocker) => (_blockers & blocker) != 0;

    /// <summary>
    /// The character's own booking doesn't stand in its way.
    /// </summary>
    private bool IsBookedByOther(IGridSpaceBookingMap<SyncedObjectId>? bookings, Vector2Int cell) =>
        bookings is not null && bookings.GetHandleAt(cell, out var holder) && holder != SyncedObjectId.Invalid && holder != _character;
}
