/*
 * Converts world positions to pathfinder coordinates and asks the pathfinder how far a straight
 * move gets.
 */
namespace Game.Battle;

public sealed partial class LevelGo
{
    public static float PathfinderTileSizeAvg => (PathfinderTileSizeX + PathfinderTileSizeY) / 2;

    public static Vector2 ToPathFinderSubTile(Vector2 pos) => new(ToPathFinderSubTileX(pos.X), ToPathFinderSubTileY(pos.Y));

    /// <summary>
    /// The result is where the traced line ends, converted back from tile coordinates, so it need
    /// not equal target. The return value is true whatever the trace met.
    /// </summary>
    public bool CorrectPositionBetter(Vector2 from, Vector2 target, out Vector2 result)
    {
        _pathFinder.TraceLine(ToPathFinderTile(from), ToPathFinderTile(target), false, out var end, false);
        result = FromPathFinderTile(end);
        return true;
    }

    /// <summary>
    /// A gameplay config without a Dev section counts as dev mode off.
    /// </summary>
    public bool IsDevMode() => LevelScene.GameplayConfig.Dev?.DevMode ?? false;

    /// <summary>
    /// The fraction is kept: with tiles 0.5 wide, an x of 1.25 gives 2.5.
    /// </summary>
    public static float ToPathFinderSubTileX(float x) => x / PathfinderTileSizeX;

    public static float ToPathFinderSubTileY(float y) => y / PathfinderTileSizeY;
}
