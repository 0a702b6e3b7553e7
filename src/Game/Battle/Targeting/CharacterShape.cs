/*
 * Ties a shape and an offset to a character and answers questions of geometry for the place where
 * the character is now. The shape doesn't know where it stands, so the tests and distances hand it
 * the current Position with each call. Nothing has to be updated when the character moves.
 */
using static Game.Battle.SizeComponent;

namespace Game.Battle;

/// A hit shape that goes where its character goes.
public sealed partial class CharacterShape(CharacterGo character, ShapeBase shape, Vector2 offset) : CharacterComponentBase(character)
{
    public ShapeBase Shape { get; } = shape;
    public Vector2 Offset { get; } = offset;
    public Vector2 Position => _character.Position + Offset;

    /// <summary>
    /// Reads the shape from the character's SizeComponent by the kind of hit test. The default kind
    /// is what a Query uses for its precise spatial filters.
    /// </summary>
    public static CharacterShape Of(CharacterGo character, HitTest hitTest = HitTest.Shape) => character.SizeComponent.Shape[hitTest];

    /// <summary>
    /// Position is where this shape stands and pos belongs to the tested figure. Both are vectors,
    /// so the compiler won't notice if they are swapped.
    /// </summary>
    public bool IntersectsCircle(Vector2 pos, float radius) => Shape.IntersectsCircle(Position, pos, radius);
    public bool IntersectsLineSegment(Vector2 pos, Vector2 dir, float width, float length) => Shape.IntersectsLineSegment(Position, pos, dir, width, length);
    public bool IntersectsCone(Vector2 pos, Vector2 dir, float angle, float minWidth, float length) =>
        Shape.IntersectsCone(Position, pos, dir, angle, minWidth, length);
    public bool ContainsPoint(Vector2 p) => Shape.ContainsPoint(Position, p);

    public Vector2 GetClosestPointOnRim(Vector2 p, float distanceFromRim = 0) => Shape.GetClosestPointOnRim(Position, p, distanceFromRim);
    public Vector2 GetFurthestPointOnRim(Vector2 p, float distanceFromRim = 0) => Shape.GetFurthestPointOnRim(Position, p, distanceFromRim);

    /// Below 0 inside.
    public float GetDistanceToRim(Vector2 p) => Shape.GetDistanceToRim(Position, p);

    /// Below 0 where they overlap.
    public float GetDistanceToShape(CharacterShape other) => Shape.GetDistanceToShape(Position, other.Shape, other.Position);

    public float EnclosingCircleRadius() => Shape.EnclosingCircleRadius();
    public float InscribedCircleRadius() => Shape.InscribedCircleRadius();
}
