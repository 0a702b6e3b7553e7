namespace Game.Battle;

/// Finds out which cells around a place are free for a character.
public abstract partial class CharacterGo
{
    [Flags]
    public enum PlacementMapBlocker
    {
        Nothing = 0, PermanentOccupancy = 1, TemporaryOccupancy = 2, InvalidPathfinder = 4, BlockedPathfinder = 8,
        NotPlayerPathfinderIsland = 16, StampedPathfinder = 32, NotCurrentPathfinderIsland = 64, HeroPlacements = 128, Scaffolds = 256,

        SafeForCharacterMovement = InvalidPathfinder | BlockedPathfinder | StampedPathfinder | NotCurrentPathfinderIsland | Scaffolds,
        PutDownHeroes = PermanentOccupancy | InvalidPathfinder | BlockedPathfinder | StampedPathfinder | Scaffolds,
        SlingshotEnd = PutDownHeroes,
        PlacingHeroes = InvalidPathfinder | BlockedPathfinder | NotPlayerPathfinderIsland | StampedPathfinder | HeroPlacements | Scaffolds,
    }

    /// Over the whole room.
    public PlacementMap? CreatePlacementMap(Vector2 worldPos, PlacementMapBlocker blockMask) => CurrentRoom is { } room
        ? CreatePlacementMapInternal(worldPos, blockMask, room)
        : null;

    public PlacementMap? CreatePlacementMap(Vector2 worldPos, PlacementMapBlocker blockMask, RectInt mapGridSpaceRect) =>
        CreatePlacementMapInternal(worldPos, blockMask, mapGridSpaceRect);

    /// Over the footprint and so many cells around it.
    public PlacementMap? CreatePlacementMap(Vector2 worldPos, PlacementMapBlocker blockMask, int gridSpaceBorder)
    {
        var border = new Vector2Int(gridSpaceBorder, gridSpaceBorder);
        return CreatePlacementMapInternal(worldPos, blockMask, new RectInt(GetGridSpacePositionForWorldPosition(worldPos) - border, GridSpaceShape.Size + border * 2));
    }

    /// An attack may end in a wall or on a scaffold: there is no way on foot from there, nor to there.
    public void LeaveBlockedCells()
    {
        const int border = 2;      // cells
        const PlacementMapBlocker blockers = PlacementMapBlocker.PutDownHeroes & ~PlacementMapBlocker.PermanentOccupancy;
        if (IsDead() || ScaffoldComponent.StandingOnScaffoldStack || !StandsOnBlockedCells(blockers)) return;
        if (CreatePlacementMap(Position, blockers, border)?.FindClosestValidBlock(GridSpaceShape.Size, out var block) != true) return;
        JumpToPosition(LevelGo.FromGridSpaceTile(block.Center), false, -1);
    }

    private bool StandsOnBlockedCells(PlacementMapBlocker blockMask)
    {
        var cells = LocatedGridSpaceShape.GetBoundingRect();
        for (int y = cells.YMin; y < cells.YMax; y++)
            for (int x = cells.XMin; x < cells.XMax; x++)
                if (IsBlockedFor(new Vector2Int(x, y), blockMask, null, NoIsland)) return true;
        return false;
    }

    private RectInt? CurrentRoom => LevelGo?.GameMode?.GetCurrentRoomLayout() is { } room
        ? new RectInt(0, 0, room.GridSpaceWidth, room.GridSpaceHeight)
        : null;

    private PlacementMap? CreatePlacementMapInternal(Vector2 worldPos, PlacementMapBlocker blockMask, RectInt mapGridSpaceRect)
    {
        if (CurrentRoom is not { } room) return null;

        Vector2Int min = MathTools.Clamp(mapGridSpaceRect.Min, room.Min, room.Max), max = MathTools.Clamp(mapGridSpaceRect.Max, room.Min, room.Max);
        var map = new PlacementMap(new RectInt(min, max - min));
        map.AnchorTo(LevelGo.ToGridSpaceSubTile(worldPos), new RectInt(GetGridSpacePositionForWorldPosition(worldPos), GridSpaceShape.Size), 3);

        if (blockMask.HasFlag(PlacementMapBlocker.HeroPlacements)) BlockOtherPlacements(map);
        var player = GetOwningPlayer();
        int ownIsland = IslandUnderneath;
        for (int y = min.Y; y < max.Y; y++)
            for (int x = min.X; x < max.X; x++)
            {
                var cell = new Vector2Int(x, y);
                if (IsBlockedFor(cell, blockMask, player, ownIsland)) map.Block(new RectInt(cell, Vector2Int.One));
            }
        return map;
    }

    private void BlockOtherPlacements(PlacementMap map)
    {
        foreach (var player in LevelScene.Registry.AllPlayers)
            foreach (var (character, placement) in player.CharacterPlacementStates.Placements)
                if (character != this) map.Block(placement.Rectangle);
    }

    private const int NoIsland = int.MinValue;

    private int IslandUnderneath
    {
        get
        {
            var (pathfinder, tile) = (LevelGo!.PathFinder!, LevelGo.ToPathFinderTile(Position));
            return pathfinder.IsValidCoordinate(tile) ? pathfinder.IslandId(tile) : NoIsland;
        }
    }

    private bool IsBlockedFor(Vector2Int cell, PlacementMapBlocker blockMask, PlayerGo? player, int ownIsland)
    {
        var level = LevelGo!;
        if ((blockMask & PlacementMapBlocker.PermanentOccupancy) != 0 && IsBookedByOther(level.PermanentOccupancyBookings, cell)) return true;
        if ((blockMask & PlacementMapBlocker.TemporaryOccupancy) != 0 && IsBookedByOther(level.TempOccupancyBookings, cell)) return true;
        if ((blockMask & PlacementMapBlocker.Scaffolds) != 0 && level.ScaffoldStacks.GetStackAt(cell) is { IsStanding: true }) return true;

        var (pathfinder, tile) = (level.PathFinder!, LevelGo.GridSpaceToPathfinderTile(cell));
        if (!pathfinder.IsValidCoordinate(tile)) return (blockMask & PlacementMapBlocker.InvalidPathfinder) != 0;
        if ((blockMask & PlacementMapBlocker.BlockedPathfinder) != 0 && pathfinder.IsBlocked(tile)) return true;
        if ((blockMask & PlacementMapBlocker.StampedPathfinder) != 0 && pathfinder.IsCellStamped(tile)) return true;
        if ((blockMask & PlacementMapBlocker.NotPlayerPathfinderIsland) != 0 && player is not null && pathfinder.IslandId(tile) != player.MainPathfinderIsland) return true;
        return (blockMask & PlacementMapBlocker.NotCurrentPathfinderIsland) != 0 && pathfinder.IslandId(tile) != ownIsland;
    }

    private bool IsBookedByOther(IGridSpaceBookingMap<SyncedObjectId>? bookings, Vector2Int cell) =>
        bookings is not null && bookings.GetHandleAt(cell, out var holder) && holder != SyncedObjectId.Invalid && holder != SyncedObjectId;
}
