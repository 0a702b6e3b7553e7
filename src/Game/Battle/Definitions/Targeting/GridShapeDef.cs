namespace Game.Battle;

/// The cells of the placement grid that a character occupies.
public sealed class GridShapeDef
{
    public enum Shape { Rectangle }

    public static readonly GridShapeDef UnitSquare = new() { Width = 1, Height = 1 };

    public Shape ShapeType;
    public int Width, Height;

    public Vector2Int Size => new(Width, Height);

    /// For cells within the size.
    public bool OccupiesAt(Vector2Int relativePos) => ShapeType == Shape.Rectangle;

    public bool OccupiesAt_Safe(Vector2Int relativePos) =>
        relativePos is { X: >= 0, Y: >= 0 } && relativePos.X < Width && relativePos.Y < Height && OccupiesAt(relativePos);

    public bool EquivalentTo(GridShapeDef other) => ShapeType == other.ShapeType && Size == other.Size;
}
