namespace Engine.Figures;

using System.Numerics;

/// A solid in its place in a room. Flat ones are part of the ground.
internal sealed record RoomSolid(Surface Surface, Paint Paint, float Line, string? Pattern, float Tile, bool Flat)
{
    /// Patterns are laid on from above or from the side.
    public Vector2 PlaceInPattern(Vector3 position, Vector3 normal)
    {
        if (MathF.Abs(normal.Y) > 0.6f) return new Vector2(position.X, position.Z) / Tile;
        return new Vector2(MathF.Abs(normal.X) > MathF.Abs(normal.Z) ? position.Z : position.X, -position.Y) / Tile;
    }
}
