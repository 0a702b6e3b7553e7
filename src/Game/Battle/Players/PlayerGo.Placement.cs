/*
 * Works out the cells that a hero covers around a world position or a grid cell, sized by its
 * GridShape or else UnitSquare.
 */
namespace Game.Battle;

/// The cells that a hero takes where it is put down.
public sealed partial class PlayerGo
{
    private static readonly Vector2 Middle = new(0.5f, 0.5f);

    public GridSpaceOccupancy CreateHeroPlacement(CharacterGo character, Vector2 worldPos)
    {
        var shape = character.Def.GridShape ?? GridShapeDef.UnitSquare;
        // Width 2 at 5.3 gives 4.3, so cells 4 and 5.
        int x = (int)MathF.Round(LevelGo.ToGridSpaceSubTileX(worldPos.X) - shape.Width * 0.5f),
            y = (int)MathF.Round(LevelGo.ToGridSpaceSubTileY(worldPos.Y) - shape.Height * 0.5f);
        return new GridSpaceOccupancy(new RectInt(x, y, shape.Width, shape.Height), Middle);
    }

    public static GridSpaceOccupancy CreateHeroPlacementFromGridCellPos(CharacterGo character, Vector2Int cell)
    {
        var shape = character.Def.GridShape ?? GridShapeDef.UnitSquare;
        // Halves round down: cell 5 starts at 4 for width 2 or 3.
        return new GridSpaceOccupancy(new RectInt(cell.X - shape.Width / 2, cell.Y - shape.Height / 2, shape.Width, shape.Height), Middle);
    }
}
