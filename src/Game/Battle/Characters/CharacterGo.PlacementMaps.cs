/*
 * Builds maps of free cells and uses them to move a character off cells where it may not stand. A
 * mask of blockers says what counts as taken, and TakenCells tests single cells against it.
 * LeaveBlockedCells and StandApart first test the footprint and build a map only when it is
 * blocked, then take the closest block that fits. CreatePlacementMapInternal does the building for
 * both public overloads and cuts the map to the current room.
 */
namespace Game.Battle;

/// Finds out which cells around a place are free for a character.
public abstract partial class CharacterGo
{
    /// <summary>
    /// Each single blocker has a bit of its own, so masks can be joined with | and reduced with
    /// &amp; ~. A new one must take an unused bit.
    /// </summary>
    [Flags]
    public enum PlacementMapBlocker
    {
        Nothing = 0, PermanentOccupancy = 1, TemporaryOccupancy = 2, InvalidPathfinder = 4, BlockedPathfinder = 8,
        NotPlayerPathfinderIsland = 16, StampedPathfinder = 32, NotCurrentPathfinderIsland = 64, HeroPlacements = 128, Scaffolds = 256,

        /// <summary>
        /// The masks differ in whom they heed: this one ignores bookings, PutDownHeroes heeds
        /// permanent ones only, and PlacingHeroes goes by the placements of heroes instead.
        /// </summary>
        SafeForCharacterMovement = InvalidPathfinder | BlockedPathfinder | StampedPathfinder | NotCurrentPathfinderIsland | Scaffolds,
        PutDownHeroes = PermanentOccupancy | InvalidPathfinder | BlockedPathfinder | StampedPathfinder | Scaffolds,
        SlingshotEnd = PutDownHeroes,
        PlacingHeroes = InvalidPathfinder | BlockedPathfinder | NotPlayerPathfinderIsland | StampedPathfinder | HeroPlacements | Scaffolds,
    }

    public PlacementMap? CreatePlacementMap(Vector2 worldPos, PlacementMapBlocker blockMask, RectInt mapGridSpaceRect) =>
        CreatePlacementMapInternal(worldPos, blockMask, mapGridSpaceRect);

    /// Over the footprint and so many cells around it.
    public PlacementMap? CreatePlacementMap(Vector2 worldPos, PlacementMapBlocker blockMask, int gridSpaceBorder)
    {
        var border = new Vector2Int(gridSpaceBorder, gridSpaceBorder);
        // The border is taken off the lowest cell and added twice to the size. A 1x1 footprint
        // with a border of 2 gives a 5x5 map.
        return CreatePlacementMapInternal(worldPos, blockMask,
            new RectInt(GetGridSpacePositionForWorldPosition(worldPos) - border, GridSpaceShape.Size + border * 2));
    }

    /// An attack may end in a wall or on a scaffold: there is no way on foot from there, nor to there.
    public void LeaveBlockedCells()
    {
        const int border = 2;      // cells
        // Permanent bookings are taken out of the mask, so another character on the same cells is
        // no reason to jump, nor does it rule out a landing place.
        const PlacementMapBlocker blockers = PlacementMapBlocker.PutDownHeroes & ~PlacementMapBlocker.PermanentOccupancy;
        if (IsDead() || ScaffoldComponent.StandingOnScaffoldStack || !StandsOnBlockedCells(blockers)) return;
        // Without a room, or without a fitting block within the border, the character stays where
        // it is.
        if (CreatePlacementMap(Position, blockers, border)?.FindClosestValidBlock(GridSpaceShape.Size, out var block) != true) return;
        JumpToPosition(LevelGo.FromGridSpaceTile(block.Center), false, -1);
    }

    /// Who is new in the room has cells of its own: neither the summoner's nor those of others who come with it.
    public void StandApart()
    {
        const int border = 2;      // cells
        // Whoever books no cells needs none of its own, and other archetypes are left where they
        // were put.
        if (!_def.BooksOccupancy || ArcheType != ArcheType.Character) return;
        // Temporary bookings count here, since one that came a moment ago has only such a booking
        // from this method.
        var blockers = PlacementMapBlocker.PutDownHeroes | PlacementMapBlocker.TemporaryOccupancy;
        if (LevelGo!.ScaffoldStacks.GetStackAt(GridSpacePosition) is not { IsStanding: true })      // a tower is an island by itself
            blockers |= PlacementMapBlocker.NotCurrentPathfinderIsland;
        if (StandsOnBlockedCells(blockers)
            && CreatePlacementMap(Position, blockers, border)?.FindClosestValidBlock(GridSpaceShape.Size, out var block) == true)
            SetInitialPosition(LevelGo.FromGridSpaceTile(block.Center));
        // Booked even when no free block was found. The booking lapses after three steps unless
        // TickOccupancy renews it.
        BookOccupancy(OccupancyType.Temporary, GridSpacePosition);      // before the next one comes
    }

    private bool StandsOnBlockedCells(PlacementMapBlocker blockMask)
    {
        // One taken cell of the bounding rectangle is enough. The upper bounds are excluded, so a
        // 2x2 footprint at (4, 4) tests cells 4 and 5 each way.
        var (cells, taken) = (LocatedGridSpaceShape.GetBoundingRect(), new TakenCells(this, blockMask));
        for (int y = cells.YMin; y < cells.YMax; y++)
            for (int x = cells.XMin; x < cells.XMax; x++)
                if (taken.Contains(new Vector2Int(x, y))) return true;
        return false;
    }

    private RectInt? CurrentRoom => LevelGo?.GameMode?.GetCurrentRoomLayout() is { } room
        ? new RectInt(0, 0, room.GridSpaceWidth, room.GridSpaceHeight)
        : null;

    private PlacementMap? CreatePlacementMapInternal(Vector2 worldPos, PlacementMapBlocker blockMask, RectInt mapGridSpaceRect)
    {
        // No map without a room to bound it; callers must expect null.
        if (CurrentRoom is not { } room) return null;

        // Clamping both corners cuts off what lies outside the room. In a room 20 cells wide, a
        // map from -2 to 3 becomes 0 to 3. One wholly outside ends up with no width or no height.
        Vector2Int min = MathTools.Clamp(mapGridSpaceRect.Min, room.Min, room.Max), max = MathTools.Clamp(mapGridSpaceRect.Max, room.Min, room.Max);
        var map = new PlacementMap(new RectInt(min, max - min));
        // The anchor is worked out from the place asked for, not from the clamped corners.
        map.AnchorTo(LevelGo.ToGridSpaceSubTile(worldPos), new RectInt(GetGridSpacePositionForWorldPosition(worldPos), GridSpaceShape.Size), 3);

        // Placements of heroes are blocked as whole rectangles; the loop below then goes cell by
        // cell.
        if (blockMask.HasFlag(PlacementMapBlocker.HeroPlacements)) BlockOtherPlacements(map);
        var taken = new TakenCells(this, blockMask);
        for (int y = min.Y; y < max.Y; y++)
            for (int x = min.X; x < max.X; x++)
            {
                var cell = new Vector2Int(x, y);
                if (taken.Contains(cell)) map.Block(new RectInt(cell, Vector2Int.One));
            }
        return map;
    }

    private void BlockOtherPlacements(PlacementMap map)
    {
        // Goes through the placements of all players, not just the owner's. The character's own is
        // left out, so that it does not block itself.
        foreach (var player in LevelScene.Registry.AllPlayers)
            foreach (var (character, placement) in player.CharacterPlacementStates.Placements)
                if (character != this) map.Block(placement.Rectangle);
    }
}
