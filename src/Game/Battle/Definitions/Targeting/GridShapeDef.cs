namespace Game.Battle.Definitions;

/// The cells of the placement grid that a character occupies.
public sealed partial class GridShapeDef
{
    public enum Shape { Rectangle }

    public static readonly GridShapeDef UnitSquare = new() { Width = 1, Height = 1 };

    public Shape ShapeType;
    public int Width, Height;
}
