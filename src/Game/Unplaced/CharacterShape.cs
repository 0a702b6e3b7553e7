/*
 * Places a shape at the character's position for hit tests, directions, bounds and debug drawing.
 * The geometry is done by Shape, which gets Position anew with every call, so the answers follow a
 * moving character.
 */
namespace Game.Battle;

public sealed partial class CharacterShape
{
    public bool IntersectsLine(Vector2 pos, Vector2 dir) => Shape.IntersectsLine(Position, pos, dir);
    public bool IntersectsShape(CharacterShape other) => IntersectsShape(other.Shape, other.Position);
    /// <summary>
    /// Other overloads end here, so a bare shape and a character are tested alike.
    /// </summary>
    public bool IntersectsShape(ShapeBase otherShape, Vector2 otherPos) => Shape.IntersectsShape(Position, otherShape, otherPos);
    public Vector2 GetDirectionFromRimToPoint(Vector2 p) => Shape.GetDirectionFromRimToPoint(Position, p);
    public Vector2 GetDirectionFromRimToRim(CharacterShape other) => Shape.GetDirectionFromRimToRim(Position, other.Shape, other.Position);
    public void GetAABB(out Vector2 topLeft, out Vector2 bottomRight) => Shape.GetAABB(Position, out topLeft, out bottomRight);
    public override void DebugDraw() => DebugDraw(Color.White);
    public void DebugDraw(Color color) => Shape.DebugDraw(Position, color);
}
