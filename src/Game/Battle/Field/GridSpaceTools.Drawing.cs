/*
 * Draws rectangles of grid cells as outlines in world space, with an optional pattern inside to
 * tell several maps apart. A single cell is drawn as a rectangle of one by one, so
 * DebugDrawGridSpaceRect does the work for both.
 */
namespace Game.Battle;

/// Shows cells while the battle is being worked on.
public static partial class GridSpaceTools
{
    public enum DebugDrawFillType { None, Cross, Circle, CrossHair, Diamond, CrossHatch }
    public static Vector2 GetGridSpaceRectCenterDrawPos(RectInt rect) => LevelGo.FromGridSpaceTile(rect.Center);

    public static void DebugDrawGridSpaceCell(Vector2Int gridSpacePos, Color col, DebugDrawFillType fillType) =>
        DebugDrawGridSpaceRect(new RectInt(gridSpacePos, Vector2Int.One), col, fillType);

    public static void DebugDrawGridSpaceRect(RectInt rect, Color col, DebugDrawFillType fillType)
    {
        // Both corners are converted to world space first, and the patterns are built from the
        // centre and the half extents there.
        Vector2 min = LevelGo.FromGridSpaceTile((Vector2)rect.Min), max = LevelGo.FromGridSpaceTile((Vector2)rect.Max), center = (min + max) / 2,
            half = (max - min) / 2;
        Vector2 up = new(0, half.Y), right = new(half.X, 0);
        DebugTools.Draw2DRect(center, half * 2, col);

        if (fillType is DebugDrawFillType.Cross or DebugDrawFillType.CrossHatch)
        {
            DebugTools.DrawLine(min, max, col);
            // These are the two corners that min and max leave out, which makes the second
            // diagonal.
            DebugTools.DrawLine(center - right + up, center + right - up, col);
        }
        // CrossHatch gets the diagonals above and this diamond as well.
        if (fillType is DebugDrawFillType.Diamond or DebugDrawFillType.CrossHatch)
            DebugTools.DrawPolygon(col, center + up, center + right, center - up, center - right);
        if (fillType is DebugDrawFillType.Circle or DebugDrawFillType.CrossHair) DebugTools.DrawEllipse(center, half.X, half.Y, col);
        // CrossHair is the circle from the line before plus the two axes below, and None ends here
        // with just its outline.
        if (fillType != DebugDrawFillType.CrossHair) return;
        DebugTools.DrawLine(center - up, center + up, col);
        DebugTools.DrawLine(center - right, center + right, col);
    }
}
