/*
 * Converts a grid cell to a drawing position through LevelGo.
 */
namespace Game.Battle;

public static partial class GridSpaceTools
{
    public static Vector2 GetGridSpaceCellCenterDrawPos(Vector2Int gridSpacePos) => LevelGo.FromGridSpaceTile(gridSpacePos);
}
