namespace Game.Battle;

/// A strip along a line. Without a width it is the bare line.
public sealed class LineFilter(Vector2 startPos, Vector2 dir, float length, float width) : SpatialFilterBase
{
    public LineFilter(Vector2 start, Vector2 end, float width) : this(start, (end - start).Normalized, (end - start).Length, width) { }

    public override bool Contains(ShapeBase shape, Vector2 p) => shape.IntersectsLineSegment(p, startPos, dir, width, length);
    public override bool Contains(Vector2 p) => GeomTools.CircleLineSegmentIntersection(p, 0, startPos, dir, width, length);
    public override LineFilter Clone() => new(startPos, dir, length, width);
}
