/*
 * Decides whether a target or a place counts as hit. The spatial filters answer for a bare point
 * and for a shape at a point, and can be cloned; the compound one asks its parts in turn until one
 * agrees.
 */
namespace Game.Battle;

public sealed class AnyTargetFilter : TargetingFilter
{
    public override bool Accept(CharacterGo? source, CharacterGo candidate) => true;
}

/// In any of several places. Only its own precision counts, not that of its parts.
public sealed class CompoundSpatialFilter(params ISpatialFilter[] filters) : SpatialFilterBase
{
    public override bool Contains(ShapeBase shape, Vector2 p)
    {
        // Without parts nothing is contained.
        foreach (var filter in filters)
            if (filter.Contains(shape, p)) return true;
        return false;
    }

    public override bool Contains(Vector2 p)
    {
        foreach (var filter in filters)
            if (filter.Contains(p)) return true;
        return false;
    }

    /// <summary>
    /// Clones the parts too, so the two compounds share no filter objects unless a part's own Clone
    /// returns itself.
    /// </summary>
    public override CompoundSpatialFilter Clone() => new(Array.ConvertAll(filters, filter => filter.Clone()));
}

/// A strip along a line. Without a width it is the bare line.
public sealed class LineFilter(Vector2 startPos, Vector2 dir, float length, float width) : SpatialFilterBase
{
    /// <summary>
    /// Derives direction and length from the end points: (0, 0) to (30, 40) gives direction (0.6,
    /// 0.8) and length 50.
    /// </summary>
    public LineFilter(Vector2 start, Vector2 end, float width) : this(start, (end - start).Normalized, (end - start).Length, width) { }

    public override bool Contains(ShapeBase shape, Vector2 p) => shape.IntersectsLineSegment(p, startPos, dir, width, length);
    /// <summary>
    /// A circle of radius 0 stands for the point.
    /// </summary>
    public override bool Contains(Vector2 p) => GeomTools.CircleLineSegmentIntersection(p, 0, startPos, dir, width, length);
    public override LineFilter Clone() => new(startPos, dir, length, width);
}

public sealed class ShapeFilter(ShapeBase shape, Vector2 position, bool cloneShape = true) : SpatialFilterBase
{
    /// <summary>
    /// With cloneShape false the filter shares the caller's shape, and later changes to it show
    /// here.
    /// </summary>
    private readonly ShapeBase _shape = cloneShape ? shape.Clone() : shape;

    public override bool Contains(ShapeBase shape, Vector2 p) => _shape.IntersectsShape(position, shape, p);
    public override bool Contains(Vector2 p) => _shape.ContainsPoint(position, p);
    /// <summary>
    /// Passes false, so the clone shares this filter's shape rather than copying it; the shape must
    /// therefore not be changed through either one.
    /// </summary>
    public override ShapeFilter Clone() => new(_shape, position, false);
}
