/*
 * Describes a character's place as a rectangle of whole cells plus a relative point within it.
 * Collision tests use just the rectangle, while the world position comes from both.
 */
namespace Game.Battle;

/// The cells that a character takes, and where it stands in them: 0 to 1 along each axis.
public readonly record struct GridSpaceOccupancy(RectInt Rectangle, Vector2 RelativePosition)
{
    public static GridSpaceOccupancy Zero => default;

    public int Width => Rectangle.Width;

    /// <summary>
    /// A rectangle at (4, 2) of 2 by 2 cells with a relative position of (0.5, 0.5) gives (5, 3) on
    /// the grid, which is then converted to world space.
    /// </summary>
    public Vector2 ResolveToWorldSpace(LevelGo? level) => LevelGo.FromGridSpaceTile(Rectangle.Position + RelativePosition * Rectangle.Size);

    public bool HasGridCellCollisionWith(RectInt rect) => Rectangle.Overlaps(rect);
    public bool HasGridCellCollisionWith(GridSpaceOccupancy other) => Rectangle.Overlaps(other.Rectangle);
    public bool IsContainedBy(RectInt rect) => MathTools.Contains(rect, Rectangle);

    public void Serialize(TypedBinaryWriter writer)
    {
        writer.WriteInt(Rectangle.X);
        writer.WriteInt(Rectangle.Y);
        writer.WriteInt(Rectangle.Width);
        writer.WriteInt(Rectangle.Height);
        writer.WriteVector2(RelativePosition);
    }

    /// <summary>
    /// Arguments are evaluated from left to right, so the reads follow the order of Serialize: X,
    /// Y, width, height, then the relative position. Both methods must change together.
    /// </summary>
    public static GridSpaceOccupancy Deserialize(TypedBinaryReader reader) =>
        new(new RectInt(reader.ReadInt(), reader.ReadInt(), reader.ReadInt(), reader.ReadInt()), reader.ReadVector2());
}
