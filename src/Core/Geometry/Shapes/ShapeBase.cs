/*
 * Sets the questions that a hit shape answers and builds two of them from the others.
 * `ContainsPoint` relies on the sign of `GetDistanceToRim` unless a shape overrides it, and
 * `GetDistanceToShape` compares the rim points that two shapes report towards each other's centre.
 */
using Engine;

namespace Core;

/// A hit shape. It has no place of its own: every question says where it is, as `selfPos`.
public abstract partial class ShapeBase
{
    public abstract void DebugDraw(Vector2 selfPos, Color color);

    public abstract bool IntersectsCircle(Vector2 selfPos, Vector2 pos, float radius);
    public abstract bool IntersectsLine(Vector2 selfPos, Vector2 pos, Vector2 dir);
    public abstract bool IntersectsLineSegment(Vector2 selfPos, Vector2 pos, Vector2 dir, float width, float length);
    public abstract bool IntersectsCone(Vector2 selfPos, Vector2 conePos, Vector2 coneDir, float angle, float minWidth, float length);
    public virtual bool ContainsPoint(Vector2 selfPos, Vector2 p) => GetDistanceToRim(selfPos, p) <= 0;

    /// <summary>
    /// A positive `offsetResultFromRim` moves the result outwards from the centre, a negative one
    /// inwards.
    /// </summary>
    public abstract Vector2 GetClosestPointOnRim(Vector2 selfPos, Vector2 p, float offsetResultFromRim = 0);
    public abstract Vector2 GetFurthestPointOnRim(Vector2 selfPos, Vector2 p, float offsetResultFromRim = 0);

    /// Below 0 inside.
    public abstract float GetDistanceToRim(Vector2 selfPos, Vector2 p);

    public abstract float EnclosingCircleRadius();
    public abstract float InscribedCircleRadius();

    /// Below 0 where they overlap.
    public virtual float GetDistanceToShape(Vector2 selfPos, ShapeBase otherShape, Vector2 otherPos)
    {
        bool meets = Meets(selfPos, otherShape, otherPos, out var fromRimToRim);
        // Circles of radius 2 and 1 give 2 when their centres are 5 apart, and -0.5 when they are
        // 2.5 apart.
        return meets ? -fromRimToRim.Length : fromRimToRim.Length;
    }

    public abstract ShapeBase Clone();

    private bool Meets(Vector2 selfPos, ShapeBase otherShape, Vector2 otherPos, out Vector2 fromRimToRim)
    {
        Vector2 own = GetClosestPointOnRim(selfPos, otherPos), other = otherShape.GetClosestPointOnRim(otherPos, selfPos);
        fromRimToRim = other - own;
        // Both shapes are asked, because when a small circle lies within a large one, only the
        // small one's rim point may be contained.
        return ContainsPoint(selfPos, other) || otherShape.ContainsPoint(otherPos, own);
    }
}
