/*
 * Converts between world positions, grid cells and pathfinder cells by dividing or multiplying by
 * the one tile size, axis by axis. Two things tell the similar methods apart: how a position is
 * cut to a whole cell, and whether a cell turns into its corner or its middle.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// World positions, cells of the grid and cells of the pathfinder. All cells are of one size; positions below 0 are
/// rounded down to the grid's and towards 0 to the pathfinder's.
public sealed partial class LevelGo
{
    public static float PathfinderTileSizeX => GridSpaceTileSize.X;
    public static float PathfinderTileSizeY => GridSpaceTileSize.Y;

    private const float EnvironmentCollisionShare = 0.45f;      // of a cell
    public static float EnvironmentCollisionSizeX => EnvironmentCollisionShare * PathfinderTileSizeX;
    public static float EnvironmentCollisionSizeY => EnvironmentCollisionShare * PathfinderTileSizeY;
    public static float EnvironmentCollisionSizeAvg => (EnvironmentCollisionSizeX + EnvironmentCollisionSizeY) / 2;

    /// <summary>
    /// Floor keeps cells equally wide across 0: with a tile size of 1, -0.5 falls into cell -1 and
    /// 0.5 into cell 0.
    /// </summary>
    public static int ToGridSpaceTileX(float x) => (int)MathF.Floor(x / GridSpaceTileSize.X);
    public static int ToGridSpaceTileY(float y) => (int)MathF.Floor(y / GridSpaceTileSize.Y);
    public static Vector2Int ToGridSpaceTile(Vector2 pos) => new(ToGridSpaceTileX(pos.X), ToGridSpaceTileY(pos.Y));

    /// <summary>
    /// Keeps the fraction: 2.25 is a quarter of the way into cell 2.
    /// </summary>
    public static float ToGridSpaceSubTileX(float x) => x / GridSpaceTileSize.X;
    public static float ToGridSpaceSubTileY(float y) => y / GridSpaceTileSize.Y;
    public static Vector2 ToGridSpaceSubTile(Vector2 pos) => new(ToGridSpaceSubTileX(pos.X), ToGridSpaceSubTileY(pos.Y));

    public static float FromGridSpaceTileX(float x) => x * GridSpaceTileSize.X;
    public static float FromGridSpaceTileY(float y) => y * GridSpaceTileSize.Y;

    /// A place between the grid's lines: (1, 0) is the lower left corner of that cell.
    public static Vector2 FromGridSpaceTile(Vector2 pos) => new(FromGridSpaceTileX(pos.X), FromGridSpaceTileY(pos.Y));

    /// The middle of the cell.
    public static Vector2 FromGridSpaceTile(Vector2Int cell) => new((cell.X + 0.5f) * GridSpaceTileSize.X, (cell.Y + 0.5f) * GridSpaceTileSize.Y);

    /// <summary>
    /// The cast drops the fraction, so with a tile size of 1 both -0.5 and 0.5 give cell 0.
    /// </summary>
    public static int ToPathFinderTileX(float x) => (int)(x / PathfinderTileSizeX);
    public static int ToPathFinderTileY(float y) => (int)(y / PathfinderTileSizeY);
    public static Vector2Int ToPathFinderTile(Vector2 pos) => new(ToPathFinderTileX(pos.X), ToPathFinderTileY(pos.Y));

    /// <summary>
    /// Adds half a cell to reach the middle: index 3 with a tile size of 2 gives 7.
    /// </summary>
    public static float FromPathFinderTileX(float x) => (x + 0.5f) * PathfinderTileSizeX;
    public static float FromPathFinderTileY(float y) => (y + 0.5f) * PathfinderTileSizeY;
    /// <summary>
    /// Unlike FromGridSpaceTile, this adds the half for a Vector2 too, so whole numbers give
    /// middles, not corners.
    /// </summary>
    public static Vector2 FromPathFinderTile(Vector2 pos) => new(FromPathFinderTileX(pos.X), FromPathFinderTileY(pos.Y));
    public static Vector2 FromPathFinderTile(Vector2Int cell) => new(FromPathFinderTileX(cell.X), FromPathFinderTileY(cell.Y));

    public static int GridSpaceToPathfinderTileX(float x) => ToPathFinderTileX(FromGridSpaceTileX(x));
    public static int GridSpaceToPathfinderTileY(float y) => ToPathFinderTileY(FromGridSpaceTileY(y));
    public static Vector2Int GridSpaceToPathfinderTile(Vector2Int cell) => new(GridSpaceToPathfinderTileX(cell.X), GridSpaceToPathfinderTileY(cell.Y));
    public static RectInt GridSpaceToPathfinderTile(RectInt rect) => new(GridSpaceToPathfinderTile(rect.Position), GridSpaceToPathfinderTile(rect.Size));

    /// <summary>
    /// Goes by way of the cell's middle, so rounding can't tip it over an edge: cell -1 becomes
    /// -0.5 tiles, which floors back to -1.
    /// </summary>
    public static Vector2Int PathfinderToGridSpaceTile(Vector2Int cell) => ToGridSpaceTile(FromPathFinderTile(cell));
}
